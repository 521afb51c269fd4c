import { removeTweens } from '@/engine/motion/tween';
import { Palette } from '@/engine/Palette';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { Label } from '@/engine/ui/Label';
import { BaseView } from '@/framework/view/BaseView';
import { XianmoConfig } from '../XianmoConfig';
import { XianmoUtils } from '../XianmoUtils';

/** In milliseconds: until the first line, from one to the next, for its fading in, and until the player may go on. */
const LEAD = 500;
const PACE = 1300;
const FADE = 1000;
const READING = 6000;
const BLINK = 450;

/** The story with which a camp goes into battle, line by line. A tap shows all of it, the next one closes it. */
export class XianmoPlotView extends skinned(BaseView, 'XianmoPlotViewSkin') {
  override open(camp: number): void {
    super.open(camp);
    this.continueLb.visible = false;
    this.campImg.source = XianmoUtils.getRoleCampSource(camp);
    XianmoConfig.getCampOpenning(camp).forEach(({ des }, index) => {
      const line = this.contentGp.addChild(new Label());
      Object.assign(line, { size: 32, width: 620, lineSpacing: 16, alpha: 0, color: Palette.cream });
      line.textAlign = 'center';
      line.textFlow = new Rich(des);
      this.own(() => line.destroy());
      this.tween(line)
        .wait(PACE * index + LEAD)
        .to({ alpha: 1 }, FADE);
    });
    this.after(READING, () => this.#offerToGoOn());
    this.tap(this.rect, () => (this.continueLb.visible ? this.closeSelf() : this.#showAll()));
  }

  #showAll(): void {
    for (const line of this.contentGp.children) {
      removeTweens(line);
      line.alpha = 1;
    }
    this.#offerToGoOn();
  }

  #offerToGoOn(): void {
    if (this.continueLb.visible) return;
    this.continueLb.visible = true;
    this.tween(this.continueLb, { loop: true })
      .set({ alpha: 0 })
      .to({ alpha: 1 }, BLINK)
      .to({ alpha: 0 }, BLINK);
  }
}
