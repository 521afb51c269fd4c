import { screenOf } from '@/common/frame/screenOf';
import { skinned } from '@/engine/ui/Component';
import { Countdown } from '@/framework/module/Countdown';
import { trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import { wishEvent } from './WishEvent';

const TIME_LEFT = 13682;
const OVER = 3377;

/** What the large screens of the event stand in: its backdrop, their title, the time left. It closes its screen. */
export class WishSpringFrame extends skinned(BasePart, 'WishSpringFrameSkin', { title: '' }) {
  constructor() {
    super();
    for (const part of [this.closeBtn, this.closeRect]) this.tap(part, () => screenOf(this)?.closeSelf());
  }

  protected override enterStage(): void {
    super.enterStage();
    const time = () => wishEvent().actData?.time ?? new Countdown(0);
    this.countdown(this.timeLb, time, { textId: TIME_LEFT, format: 7, endText: trRich(OVER) });
  }
}
