/*
 * Shows the summed rewards of all uncollected cleared stages and sends the request to sweep them
 * once the player confirms. Both the list and the check of the bag take the rewards from the
 * model.
 */
import { GameUtils } from '@/common/GameUtils';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { TrialConfig } from './TrialConfig';
import type { TrialModel } from './TrialModel';

const SWEEPS_UP_TO = 11388;

/** What the sweep of all cleared stages brings, to be confirmed. */
export class TrialMopUpTips extends skinned(BaseView<TrialModel>, 'TrialMopUpTipsSkin') {
  override refresh(): void {
    const stage = TrialConfig.getNowChapter(this.model.now);
    this.tipLb.textFlow = trRich(SWEEPS_UP_TO, stage?.chapter, stage?.point);
    this.itemList.show(strToCommIconRenderData(this.model.getAllMopUpReward()));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.mopUpBtn, () => {
      // The rewards are summed again at the tap, as the model may have changed since they were
      // shown. With a full bag nothing is sent and the dialog stays open.
      if (GameUtils.isFullBag(this.model.getAllMopUpReward())) return;
      void this.applyFunc(ProtoType.TRIAL_SWEEP_EVERYTHING_REQ);
      this.closeSelf();
    });
  }
}
