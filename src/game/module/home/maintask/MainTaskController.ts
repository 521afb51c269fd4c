/*
 * Ties the main quest to the rest of the program, all in the constructor: its model, its screen,
 * the requests it may send and the push it listens to. It also hands the home screen a way to
 * build the task bar, and the tutorial the parts to point at.
 */
import { GuideFingerIds } from '@/common/config/GuideFingerIds';
import { homePieces } from '@/common/frame/homePieces';
import type { GoalItem } from '@/common/goal/GoalItem';
import { guide } from '@/common/guidedScreens';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { LayerManager } from '@/framework/view/layers';
import { MainTaskItem } from './MainTaskItem';
import { MainTaskModel } from './MainTaskModel';
import { MainTaskView } from './MainTaskView';

/** The main quest. Some of its tasks are done by looking at something, which other modules report here. */
export class MainTaskController extends BaseController<MainTaskModel> {
  constructor() {
    super(ControllerConst.MainTask, new MainTaskModel());
    this.views(LayerManager.UI_Main, { MainTaskView });
    // A body function turns the argument of applyFunc into the message: claiming task 11 sends {
    // id: 11 }.
    this.requests(
      {
        MISSION_LOAD_REQ: { load: '加载MainTask数据完成' },
        MISSION_CLAIM_REQ: {},
        MISSION_CLAIM_REWARD_REQ: { body: (id: number) => ({ id }) },
        MISSION_CHAPTER_REWARD_REQ: { body: (id: number) => ({ id }) },
        ACT_VIEW_REQ: { body: (actid: number | undefined) => ({ actid }) },
        WAITRESS_VIEW_REQ: {},
        ACHIEVE_YUJIAN_REQ: {},
      },
      { gains: 'ob' },
    );
    this.pushes({ MISSION_PUSH: { gains: 'ob' } });
    // The bar exists only once the home screen has asked for it. The finger below reads this
    // variable when it is called, so it finds the latest bar, or undefined before there is one.
    let bar: MainTaskItem | undefined;
    homePieces.mainTask = () => {
      bar = new MainTaskItem();
      return bar;
    };
    guide(ViewConst.HomeBase, { fingers: { [GuideFingerIds.main_task]: () => bar } });
    guide<MainTaskView>(ViewConst.MainTaskView, {
      fingers: {
        // The tasks fade in last.
        [GuideFingerIds.task_first]: ({ bodyGp, itemList }) =>
          bodyGp.alpha ? (itemList.cellAt(0) as GoalItem | undefined)?.getBtn : undefined,
        [GuideFingerIds.task_close]: ({ closeBtn }) => closeBtn,
      },
    });
  }
}
