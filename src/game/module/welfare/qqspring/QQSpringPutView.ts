/*
 * Shows the withdrawn amount in a popup that closes by a tap outside, its button or its closing
 * label, while a tap on the share group passes the share event to `openHostPage`.
 */
import { openHostPage } from '@/common/openHostPage';
import { skinned } from '@/engine/ui/Component';
import { FireEventType } from '@/platform/FireEventType';
import { SpringPopup } from './SpringPopup';

/** Announces a withdrawal, and offers to tell friends of it. */
export class QQSpringPutView extends skinned(SpringPopup, 'QQSpringPutViewSkin') {
  override open(money: number): void {
    super.open();
    this.moneyLb.text = money;
    this.closeBy(this.outsideRect, this.closeBtn);
    this.link(this.closeLb, () => this.closeSelf());
    this.link(this.shareGp, () => openHostPage(FireEventType.SHAREGAME));
  }
}
