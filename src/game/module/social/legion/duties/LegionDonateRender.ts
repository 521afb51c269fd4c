import { ItemConfig } from '@/common/config/ItemConfig';
import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { toNumber, toPair } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { Scope } from '@/framework/view/Scope';
import type { DonateRow } from '../LegionConfig';

const GAIN = 1019;
const ACTIVITY = 1020;
const SOME_LEFT = 1021;
const NONE_LEFT = 1022;
const CRITICAL = 1095;

const PICTURES = ['xm_img_lmjx_png', 'xm_img_ytjx_png', 'xm_img_jsjx_png', 'xm_img_xsjx_png'];

export interface DonateData {
  donateConf: DonateRow;
  donateNum: number;
  donateNumMax: number;
  isOver: boolean;
  costNum: number;
  /** The factor of a lucky donation, until the cell has announced it. */
  showBj: number;
  donateCB(kind: DonateData): void;
}

/** One way to donate. */
export class LegionDonateRender extends skinned(BaseCell<DonateData>, 'LegionDonateRenderSkin') {
  /** Outlasts a drawing: news of the guild follow a donation at once. */
  readonly #announcement = new Scope();
  /** What a donation cost when it was last drawn. */
  #cost: number | undefined;

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.donateBtn, () => this.data.donateCB(this.data));
  }

  protected override dataChanged(): void {
    const { donateConf, donateNum, donateNumMax, isOver, costNum, showBj } = this.data;
    // Who taps on hasn't seen yet that the next one costs more.
    if (this.#cost !== undefined && costNum > this.#cost) strayTaps.guard(this.donateBtn);
    this.#cost = costNum;
    const gain = toPair(donateConf.reward);
    const left = donateNumMax - donateNum;
    this.bgImg.source = PICTURES[this.itemIndex] ?? '';
    this.gainLb.textFlow = trRich(GAIN, ItemConfig.getItemName(gain.k), gain.v);
    this.activityLb.textFlow = trRich(ACTIVITY, donateConf.active);
    this.countLb.textFlow = trRich(left > 0 ? SOME_LEFT : NONE_LEFT, left, donateNumMax);
    this.costText.visible = !isOver;
    this.costText.setPrice({ k: toNumber(donateConf.costtype), v: costNum });
    this.donateBtn.setUsable(!isOver);
    if (!showBj) return;
    this.data.showBj = 0;
    this.criticalLb.textFlow = trRich(CRITICAL, showBj);
    this.#announcement.begin();
    this.#announcement
      .tween(this.criticalLb)
      .set({ y: 77, alpha: 1 })
      .to({ y: 57 }, 300)
      .to({ y: 42, alpha: 0 }, 200);
  }

  protected override leaveStage(): void {
    super.leaveStage();
    this.#announcement.end();
  }
}
