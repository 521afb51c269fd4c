/*
 * Draws one row of the money list. Its three texts arrive ready made from `rowOf` in
 * `QQSpringDetailView`, so the cell only hands them to its labels.
 */
import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';

export interface MoneyRow {
  titleStr: Rich;
  timeStr: Rich;
  moneyStr: Rich;
}

/** An amount that was earned or withdrawn. */
export class QQSpringDetailItem extends skinned(BaseCell<MoneyRow>, 'QQSpringDetailItemSkin') {
  protected override dataChanged(): void {
    this.titleLb.textFlow = this.data.titleStr;
    this.timeLb.textFlow = this.data.timeStr;
    this.moneyLb.textFlow = this.data.moneyStr;
  }
}
