/*
 * Shows the picture named by the emoji row in its cell, anew whenever that row changes.
 */
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import type { EmojiRow } from './ChatConfig';

export class EmojiItem extends skinned(BaseCell<EmojiRow>, 'EmojiItemSkin') {
  protected override dataChanged(): void {
    this.emojiImg.source = this.data.imgname;
  }
}
