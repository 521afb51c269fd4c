import { goWithScreen } from '@/common/popup/goWithScreen';
import { removeTweens } from '@/engine/motion/tween';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { BaseView } from '@/framework/view/BaseView';
import { FourConfig } from './FourConfig';
import { lampZone } from './lampZone';

const LIT = 13559;
/** The rim of the bar. */
const RIM = 2;
/** Frames until the first zone shows, and milliseconds for which the last lamp burns before it is reported. */
const FIRST_ZONE = 3;
const LAST_LAMP = 500;

/** The lamps: a bar fills while the button is held, and must stop in a zone three times over. */
export class LightLampView extends skinned(BaseView, 'LightLampViewSkin') {
  /** The lamps that are lit. */
  count = 0;
  #state: 'idle' | 'held' | 'over' = 'idle';

  override open(xy: string): void {
    this.setResGp('release_four');
    super.open(xy);
    void goWithScreen(this);
    this.count = 0;
    this.#state = 'idle';
    this.commDlg.setCloseBtnVisible(false);
    this.commDlg.setRectBgClick(false);
    const timer = App.TimerManager.doFrame(FIRST_ZONE, 1, () => this.#layZone(), this);
    this.own(() => timer !== undefined && App.TimerManager.removeByHandler(timer));
    this.listen(this.btn, 'pointerdown', () => this.#press());
    this.listen(this.btn, 'pointerup', () => this.#release());
    this.listen(this.btn, 'pointerupoutside', () => this.#release());
  }

  #layZone(): void {
    const { start, width } = lampZone(
      FourConfig.getInitPair('lampRange'),
      FourConfig.getInitPair('lampLength'),
    );
    Object.assign(this.sxz_img_red, { x: start + RIM, width });
    this.dw_bar_a.width = 0;
    this.#moveArrow();
  }

  #moveArrow(): void {
    this.fb_img_jt03.x = this.dw_bar_a.x + this.dw_bar_a.width;
  }

  #press(): void {
    if (this.#state === 'over') return;
    this.#state = 'held';
    const width = this.sxz_bar_d.width - 2 * RIM;
    removeTweens(this.dw_bar_a);
    this.tween(this.dw_bar_a, { onChange: () => this.#moveArrow() })
      .set({ width: 0 })
      .to({ width }, (width / FourConfig.getInitNumber('lampSpeed')) * 1000);
  }

  #release(): void {
    if (this.#state !== 'held') return;
    this.#state = 'over';
    removeTweens(this.dw_bar_a);
    const offset = this.fb_img_jt03.x - this.sxz_img_red.x;
    if (offset >= 0 && offset <= this.sxz_img_red.width) this.#light();
    else void this.#report(false);
  }

  #light(): void {
    const lamps = [this.gp0, this.gp1, this.gp2];
    this.clip(lamps[this.count++] ?? this.gp2, 'sxz_mc_hmtx', { x: -38, y: -82, playNum: -1 });
    toast(LIT);
    this.#layZone();
    if (this.count < lamps.length) this.#state = 'idle';
    // Three lamps are reported also when the popup is closed before their time.
    else
      this.after(
        LAST_LAMP,
        this.own(() => void this.#report(true)),
      );
  }

  /** The popup has no other way out, so any answer ends it. */
  async #report(isPassed: boolean): Promise<void> {
    await this.applyFunc(ProtoType.FOUR_LAMP_REQ, Number(isPassed), isPassed);
    this.closeSelf();
  }
}
