import { setList } from '@/common/list/setList';
import { Component, skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import type { EmojiRow } from './ChatConfig';

/** A page of the picker. */
export class EmojiPageItemView extends skinned(Component, 'EmojiPageItemSkin') {
  constructor(pick: (emoji: EmojiRow) => void) {
    super();
    this.list.on('itemtap', ({ item }: ItemTap) => pick(item as EmojiRow));
  }

  refreshDatas(emojis: readonly EmojiRow[]): void {
    setList(this.list, emojis);
  }
}
