/*
 * Shows a star box as a button with the stars it needs, and opens the reward popup on a tap.
 * Whether it is reached or claimed is not stored here but read from the shared crawl model each
 * time.
 */
import { AwardState } from '@/common/activity/AwardState';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import type { GoalAward } from '@/framework/helpers/awards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseCell } from '@/framework/view/BaseCell';
import { crawl } from './crawl';

/** A star box of the chapter that is being crawled. */
export class EmpyreanRewardItem extends skinned(BaseCell<GoalAward>, 'EmpyreanRewardItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    // The getter is read on the tap, so the popup gets the state of that moment rather than of the
    // cell's creation.
    this.tap(this.btn, () => App.ViewManager.open(ViewConst.EmpyreanRewardView, this.data, this.#isReached));
  }

  protected override dataChanged(): void {
    this.numLb.text = this.data.value;
    this.numLb.color = this.#isReached ? Palette.enough : Palette.text;
    this.btn.bgStr = this.#isClaimed ? 'qxzb_img_bx2_png' : 'qxzb_img_bx_png';
    this.btn.enabled = !this.#isClaimed;
    if (this.#isReached && !this.#isClaimed) this.clip(this.effGrp, 'valuables_bx', { x: -80, y: -65 });
  }

  get #isReached(): boolean {
    // The exact number is enough: a box for 6 opens at 6 stars.
    return crawl().getStars(crawl().cid) >= this.data.value;
  }

  get #isClaimed(): boolean {
    return crawl().getChapterBoxRed(crawl().cid, this.data.value) === AwardState.HAVE_GOT;
  }
}
