import { skinned } from '@/engine/ui/Component';
import { BasePart } from '@/framework/view/BasePart';
import type { SectsTimeVo } from './SectsTimeVo';

/** A bar that fills while a task or a training runs, with the time left. */
export class SectTimeBar extends skinned(BasePart, 'SectTimeBarSkin', { textId: 0 }) {
  /** Shows a time of so many seconds in all, or hides itself where there is none. */
  show(time: SectsTimeVo | undefined, seconds: number): void {
    this.beginScope();
    this.visible = time !== undefined;
    if (!time) return;
    const maximum = seconds * 1000;
    Object.assign(this.bar, { maximum, value: maximum - time.getCd() });
    this.tween(this.bar).to({ value: maximum }, time.getCd());
    this.countdown(this.timeLb, time.cd, { format: 1 });
  }
}
