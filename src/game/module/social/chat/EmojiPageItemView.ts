/*
 * Fills a list with one page of emoji and passes each tapped row to the callback from the
 * constructor, which stays the same when the page is refilled.
 */
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { BasePart } from '@/framework/view/BasePart';
import type { EmojiRow } from './ChatConfig';

/** A page of the picker. */
export class EmojiPageItemView extends skinned(BasePart, 'EmojiPageItemSkin') {
  constructor(pick: (emoji: EmojiRow) => void) {
    super();
    this.listen(this.list, 'itemtap', ({ item }: ItemTap) => pick(item as EmojiRow));
  }

  refreshDatas(emojis: readonly EmojiRow[]): void {
    setList(this.list, emojis);
  }
}
