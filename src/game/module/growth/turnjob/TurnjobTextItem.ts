/*
 * Writes an attribute's name, its value and an optional gain into three labels.
 */
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';

export interface TurnjobTextData {
  nameStr: string;
  value: number;
  add?: number | undefined;
}

/** An attribute with what the last roll added to it. */
export class TurnjobTextItem extends skinned(BaseCell<TurnjobTextData>, 'TurnjobTextItemSkin') {
  protected override dataChanged(): void {
    const { nameStr, value, add } = this.data;
    this.attributeLb.text = nameStr;
    this.valueLb.text = `+${value}`;
    // A gain of 0 is treated like a missing one: the label is emptied instead of showing +0.
    this.addLb.text = add ? `+${add}` : '';
  }
}
