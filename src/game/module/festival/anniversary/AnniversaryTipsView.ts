/*
 * Shows the opening splash with the time of the event and a button to the main view. On opening,
 * the picture unrolls over about 1.65 seconds, and the content takes taps once that is done. If
 * the event is taken away meanwhile, the splash tells the player, unless the main view is open to
 * do so.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { showClip } from '@/game/module/festival/shared/game/clips';
import type { AnniversaryEvent } from './AnniversaryEvent';

const TIME = { textId: 13401, endText: 13402 };
const GONE = 13476;

/** The splash that announces the anniversary and leads to it. */
export class AnniversaryTipsView extends skinned(ActivityPage<AnniversaryEvent>, 'AnniversaryTipsViewSkin') {
  override open(): void {
    super.open();
    for (const part of [this.closeRect, this.closeBtn]) this.tap(part, () => this.closeSelf());
    this.tap(this.goBtn, () => {
      App.ViewManager.open(ViewConst.AnniversaryMainView);
      this.closeSelf();
    });
    // Shows the event's time, or the end text in its place.
    this.showTime(this.timeLb, TIME);
    this.#unroll();
  }

  override updateByModel(model: BaseModel, ...args: unknown[]): void {
    // Tested before the base class handles the update, because that may close the view.
    if (!this.event.isExist && !App.ViewManager.isOpen(ViewConst.AnniversaryMainView)) toast(GONE);
    super.updateByModel(model, ...args);
  }

  #unroll(): void {
    const { contentGp, bgImg1, bgImg2, closeBtn } = this;
    const fireworks = [this.fireGp1, this.fireGp2];
    const late = [this.bgImg3, this.timeLb, this.goBtn];
    // Taps and fireworks are switched together, so both wait for the end of the unrolling.
    const setReady = (isReady: boolean) => {
      contentGp.interactiveChildren = isReady;
      for (const group of fireworks) group.visible = isReady;
    };
    setReady(false);
    showClip(this.scope, this.fireGp1, 'znqd_mc_yh1');
    showClip(this.scope, this.fireGp2, 'znqd_mc_yh2');
    for (const part of [bgImg1, bgImg2, closeBtn, ...late]) part.alpha = 0;
    // The background starts flat, turns visible at 490 to 500 ms and unrolls until 1110 ms.
    bgImg1.scaleY = 0;
    this.tween(bgImg1).wait(490).to({ alpha: 1 }, 10).to({ scaleY: 1 }, 610);
    this.tween(bgImg2).to({ alpha: 1 }, 550);
    for (const part of late) this.tween(part).wait(1100).to({ alpha: 1 }, 550);
    // Ends at 1100 + 550 = 1650 ms, together with the late parts, so nothing is still fading when
    // taps are let through.
    this.tween(closeBtn)
      .wait(1100)
      .to({ alpha: 1 }, 550)
      .call(() => setReady(true));
  }
}
