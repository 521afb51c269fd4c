/*
 * Lists the milestones in cultivated years with a button to claim each. A refresh reads the years
 * once, has the tiers put in order and turns them into rows that carry their own claim.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import type { TierData } from '@/common/activity/TierItem';
import { tiersInOrder } from '@/common/activity/tiers';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import type { CultivationAwdEvent } from './cultivationAwdAct';

const CLAIM = 3320;
const YEARS = 3331;

/**
 * Asks the Cultivation model on each call, so the number is never kept here.
 */
export function cultivatedYears(): number {
  return App.ControllerManager.getControllerModel(ControllerConst.Cultivation).getCurXLYear();
}

/** The milestones, those that can be claimed first. */
export class CultivationAwdActView extends skinned(
  ActivityPage<CultivationAwdEvent>,
  'CultivationAwdActSkin',
) {
  override refresh(): void {
    const { event } = this;
    const reached = cultivatedYears();
    // The same number orders the tiers and goes into the rows, so order and display agree.
    this.tierList.items = tiersInOrder(event.state.tgs, reached, event.state.alGet).map(
      (tier): TierData => ({
        ...tier,
        event,
        reached,
        title: trRich(YEARS, tier.t),
        texts: { claim: CLAIM, go: CLAIM },
        checksEnd: false,
        // The milestone's years, not its place in the list, tell the server which reward is meant,
        // so sorting cannot shift the claim.
        claim: () => void this.applyFunc(ProtoType.ACT_AVAYEAR_AWARD_REQ, tier.t),
      }),
    );
  }
}
