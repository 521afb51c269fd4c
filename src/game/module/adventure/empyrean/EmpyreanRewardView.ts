import { skinned } from '@/engine/ui/Component';
import type { GoalAward } from '@/framework/helpers/awards';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';
import type { EmpyreanModel } from './EmpyreanModel';

/** What a star box holds, with the button that claims it. */
export class EmpyreanRewardView extends skinned(BaseView<EmpyreanModel>, 'EmpyreanRewardViewSkin') {
  #isReached = () => false;

  override open(box: GoalAward, isReached: boolean): void {
    super.open(box, isReached);
    this.rewardRow.show(strToCommIconRenderData(box.items));
    // The crawl may end while the popup is open.
    const { cid } = this.model;
    this.tap(this.btn, () => void this.applyFunc(ProtoType.EMPYREAN_REWARD_REQ, box.value, cid));
    // The step that is under way may bring the stars that are missing.
    this.#isReached = () => isReached || this.model.getStars(cid) >= box.value;
  }

  override refresh(): void {
    this.btn.setUsable(this.#isReached());
  }
}
