/*
 * Connects the tasks of the day with the rest of the game, all in the constructor. It binds the
 * model to its requests and its push, then enters the page, the points, the guide's fingers and
 * the jump in registries that other modules share. The page and the popup send by request name,
 * and the `body` functions here turn their arguments into fields.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activities } from '@/common/activity/activities';
import { GuideFingerIds } from '@/common/config/GuideFingerIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { enter } from '@/common/gates';
import { guide } from '@/common/guidedScreens';
import type { ArenaRewardTips } from '@/common/popup/reward/ArenaRewardTips';
import { rewardTipsSources } from '@/common/popup/reward/rewardTipsSources';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { registerComponents } from '@/engine/ui/registry';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { LayerManager } from '@/framework/view/layers';
import { DailyTaskActivePoint } from './DailyTaskActivePoint';
import { DailyTaskItem } from './DailyTaskItem';
import { DailyTaskModel } from './DailyTaskModel';
import { DailyTaskView } from './DailyTaskView';

registerComponents('dailytask', { DailyTaskItem });

/** The tasks of the day. They are the first page in the list of events. */
export class DailyTaskController extends BaseController<DailyTaskModel> {
  constructor() {
    super(ControllerConst.DailyTask, new DailyTaskModel());
    this.views(LayerManager.UI_Popup, { DailyTaskActivePoint });
    this.requests({
      DAILY_LOAD_REQ: { load: '加载日常任务数据' },
      DAILY_REWARD_REQ: { body: (tid: number) => ({ tid }), gains: 'ob' },
      DAILY_ADVERTISE_REWARD_REQ: {
        // The popup passes these in this order: the gift's id, 2 if the gift itself was already
        // taken or else 1, and 1 or 0 for whether the advert was watched.
        body: (tid: number, type: number, ad: number) => ({ tid, type, ad }),
        gains: 'ob',
      },
    });
    this.pushes({ DAILY_PUSH: {} });
    activities.set(ActivityIds.DAILY, {
      controllerId: ControllerConst.DailyTask,
      view: { viewId: ViewConst.DailyTaskView, view: DailyTaskView },
    });
    // A function, so that whoever calls it gets the points of that moment and not those from when
    // the controller was built.
    rewardTipsSources.taskPoints = (ofWeek) => (ofWeek ? this.model.aw : this.model.ad);
    guide<DailyTaskView>(ViewConst.DailyTaskView, {
      fingers: { [GuideFingerIds.gift_first]: ({ dayBar }) => dayBar.boxesGp.children[0] },
    });
    guide<ArenaRewardTips>(ViewConst.ArenaRewardTips, {
      fingers: { [GuideFingerIds.gift_take]: ({ okBtn }) => okBtn },
    });
    // The same finger as for `ArenaRewardTips`: the page opens one popup or the other, depending
    // on whether the platform has adverts.
    guide<DailyTaskActivePoint>(ViewConst.DailyTaskActivePoint, {
      fingers: { [GuideFingerIds.gift_take]: ({ receiveLb }) => receiveLb },
    });
    ViewMapUtils.jumps.set(ViewMapingIndex.DailyTask, () => enter(ViewConst.ActivityMain, ActivityIds.DAILY));
  }
}
