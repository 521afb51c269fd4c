import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';

export interface QjbmTextData {
  text: Rich;
  addNum: number;
}

/** A total of the meridians, with what the next step adds to it. */
export class QjbmTextItem extends skinned(BaseCell<QjbmTextData>, 'QjbmTextItemSkin') {
  protected override dataChanged(): void {
    const { text, addNum } = this.data;
    this.attributeLb.textFlow = text;
    this.addLb.text = addNum ? `${addNum}↑` : '';
  }
}
