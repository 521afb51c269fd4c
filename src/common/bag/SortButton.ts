import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import type { Countdown } from '@/framework/module/Countdown';
import { BasePart } from '@/framework/view/BasePart';

/** The pie moves this often, in milliseconds. */
const PACE = 100;
const TOP = -Math.PI / 2;
const TURN = Math.PI * 2;

/** The button that puts a bag in order. It rests after each time, under a pie that shrinks with the time left. */
export class SortButton extends skinned(BasePart, 'SortButtonSkin') {
  /** Lets it rest until the time is up. A rest lasts `full` seconds in all; the pie begins whole without them. */
  cool(time: Countdown, full = time.seconds()): void {
    this.beginScope();
    const stop = this.every(PACE, () => show());
    const show = () => {
      const seconds = time.seconds();
      this.sortBtn.enabled = seconds === 0;
      this.sortBtn.labelDisplay.visible = seconds === 0;
      this.restGp.visible = seconds > 0;
      this.timeLb.text = `${seconds}s`;
      if (seconds) this.#drawPie(Math.min(1, time.left() / (full * 1000)));
      else stop();
    };
    show();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.shadeImg.mask = this.pie;
  }

  #drawPie(share: number): void {
    const { width, height } = this;
    const [x, y] = [width / 2, height / 2];
    // The component has a `moveTo` of its own.
    this.pie.context
      .clear()
      .moveTo(x, y)
      .arc(x, y, Math.max(width, height), TOP + (1 - share) * TURN, TOP + TURN)
      .fill(Palette.white);
  }
}
