/*
 * Wires up the recovery of missed rewards: the model, the popup for choosing a grade, the requests
 * and the push. The page itself is entered in the shared `activities` map instead of among the
 * views here.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activities } from '@/common/activity/activities';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { LayerManager } from '@/framework/view/layers';
import { ResRecoveryModel } from './ResRecoveryModel';
import { ResRecoveryRewardShowView } from './ResRecoveryRewardShowView';
import { ResRecoveryView } from './ResRecoveryView';

/** Buys back what the player has missed. Its page is always in the list of events. */
export class ResRecoveryController extends BaseController<ResRecoveryModel> {
  constructor() {
    // `recovery()` in the offers module finds the model by this same controller id.
    super(ControllerConst.ResRecovery, new ResRecoveryModel());
    this.views(LayerManager.UI_Popup, { ResRecoveryRewardShowView });
    this.requests(
      {
        RECOVERED_LOAD_REQ: { load: '加载ResRecovery数据完成' },
        RECOVERED_FIND_REQ: { body: (id: number, c: number) => ({ id, c }) },
        RECOVERED_FINDALL_REQ: { body: (c: number) => ({ c }) },
      },
      { gains: 'ob' },
    );
    // Names its gains by the same key as the requests, so both sources of rewards are declared
    // alike.
    this.pushes({ RECOVERED_PUSH: { gains: 'ob' } });
    activities.set(ActivityIds.RECOVERY, {
      controllerId: ControllerConst.ResRecovery,
      view: { viewId: ViewConst.ResRecoveryView, view: ResRecoveryView },
    });
  }
}
