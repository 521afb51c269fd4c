/*
 * Shows the sweep reward of one mode and sends the request that takes it. Opening fixes the mode
 * and its sweep point; each refresh draws from these and asks the model just whether the reward
 * was taken.
 */
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { ExorcismStage } from './ExorcismConfig';
import { ExorcismPlayType } from './ExorcismConst';
import type { ExorcismModel } from './ExorcismModel';
import { hasFreeGrid } from './hasFreeGrid';

const NO_POINT = 1758;
const NORMAL_POINT = 1759;
const HARD_POINT = 1760;

/** The reward of the furthest sweep point, to be taken once. */
export class ExorcismSweepView extends skinned(BaseView<ExorcismModel>, 'ExorcismSweepViewSkin') {
  playType: number = ExorcismPlayType.Normal;
  /** The sweep point as it was at the opening. */
  currData: ExorcismStage | undefined;

  override open(playType: number): void {
    super.open(playType);
    this.playType = playType;
    // Kept from here on, so stars won while the view is open don't change the reward it shows.
    this.currData = this.model.getSweepChapter(playType);
  }

  override refresh(): void {
    const point = this.currData;
    const tip = this.#isHard ? HARD_POINT : NORMAL_POINT;
    this.tipLb.textFlow = point ? trRich(tip, point.chapter, point.point) : trRich(NO_POINT);
    this.rewardRow.show(strToCommIconRenderData(point?.sweepreward));
    // Follows the model, so a swept flag set back to 0 makes the button usable again.
    this.btn2.setUsable(point !== undefined && !this.model.hasSwept(this.playType));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.btn2, () => {
      // With a full bag nothing is sent; the check shows its own toast.
      if (hasFreeGrid())
        void this.applyFunc(this.#isHard ? ProtoType.EXORCISM_HARD_SWEEP_REQ : ProtoType.EXORCISM_SWEEP_REQ);
    });
  }

  get #isHard(): boolean {
    return this.playType === ExorcismPlayType.Forever;
  }
}
