/*
 * Shows the five entrances, each swaying at its own pace and opening `YuanxiaoMainView` with its
 * section's type. A single table ties type, picture, red dot and pace together; opening uses it
 * for taps and motion, refreshing for the dots.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { type LanternEvent, sectionOf, YuanxiaoType } from './LanternEvent';

/**
 * Points that a lantern moves up and down from its resting height.
 */
const SWAY = 3;

/** The way into the lantern event: five floating lanterns, each of which opens a section. */
export class YuanxiaoView extends skinned(ActivityPage<LanternEvent>, 'YuanxiaoSkin') {
  /**
   * Filled in while the page is constructed, so the skin's parts must exist by the time the parent
   * constructor returns.
   */
  readonly #lanterns = [
    { type: YuanxiaoType.bty, lantern: this.bty0Img, dot: this.btyredImg, pace: 350 },
    { type: YuanxiaoType.cdm, lantern: this.cdm0Img, dot: this.cdmredImg, pace: 450 },
    { type: YuanxiaoType.fld, lantern: this.fld0Img, dot: this.fldredImg, pace: 450 },
    { type: YuanxiaoType.login, lantern: this.nyx0Img, dot: this.nyxredImg, pace: 500 },
    { type: YuanxiaoType.gift, lantern: this.yxl0Img, dot: this.yxlredImg, pace: 400 },
  ];

  override open(): void {
    super.open();
    this.setResGp('release_yuanxiao');
    for (const part of [this.rect, this.closeBtn]) this.tap(part, () => this.closeSelf());
    this.clip(this.tangdiGp, 'hxyx_mc_tft');
    this.clip(this.reqiGp, 'hxyx_mc_rq');
    for (const { type, lantern, pace } of this.#lanterns) {
      // The resting height is read before the tween starts, because the swaying changes
      // `lantern.y`.
      const { y } = lantern;
      this.tap(lantern, () => App.ViewManager.open(ViewConst.YuanxiaoMainView, type));
      this.own(() => lantern.position.set(lantern.x, y));
      // Up 3, down 6 and up 3 again, with double time for the long leg, so the speed stays even
      // and each loop ends where it began. A pace of 350 makes a loop of 1400 ms.
      this.tween(lantern, { loop: true })
        .to({ y: y - SWAY }, pace)
        .to({ y: y + SWAY }, 2 * pace)
        .to({ y }, pace);
    }
  }

  override refresh(): void {
    // A section without a tab shows no dot.
    for (const { type, dot } of this.#lanterns) dot.visible = sectionOf(this.event, type)?.isRed ?? false;
  }
}
