/*
 * Shows the amount handed to `open` in a popup that closes by its button or by a tap outside.
 */
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { SpringPopup } from './SpringPopup';

const AMOUNT = 13597;

/** Announces the cash that a task has brought. */
export class QQSpringGetView extends skinned(SpringPopup, 'QQSpringGetViewSkin') {
  override open(money: number): void {
    super.open();
    this.moneyLb.textFlow = trRich(AMOUNT, money);
    this.closeBy(this.outsideRect, this.okBtn);
  }
}
