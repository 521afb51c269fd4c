/*
 * Shows a popup without data of its own, which closes on a tap outside or on its back label.
 */
import { skinned } from '@/engine/ui/Component';
import { SpringPopup } from './SpringPopup';

/** The rules of the campaign. */
export class QQSpringRuleView extends skinned(SpringPopup, 'QQSpringRuleViewSkin') {
  override open(): void {
    super.open();
    this.closeBy(this.outsideRect);
    this.link(this.backLb, () => this.closeSelf());
  }
}
