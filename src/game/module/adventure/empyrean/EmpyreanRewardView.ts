/*
 * Lists the items of one star box and lets the caller decide, through `isReached`, whether the
 * button can be used.
 */
import { skinned } from '@/engine/ui/Component';
import type { GoalAward } from '@/framework/helpers/awards';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';
import type { EmpyreanModel } from './EmpyreanModel';

/** What a star box holds, with the button that claims it. */
export class EmpyreanRewardView extends skinned(BaseView<EmpyreanModel>, 'EmpyreanRewardViewSkin') {
  override open(box: GoalAward, isReached: boolean): void {
    super.open(box, isReached);
    this.rewardRow.show(strToCommIconRenderData(box.items));
    this.btn.setUsable(isReached);
    // The chapter is read on the tap, so the box must belong to the chapter that `cid` names then.
    this.tap(this.btn, () => void this.applyFunc(ProtoType.EMPYREAN_REWARD_REQ, box.value, this.model.cid));
  }
}
