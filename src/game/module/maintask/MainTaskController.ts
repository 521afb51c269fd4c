/*
 * Sets up the main quest at construction: its model, its view on the main UI layer, the requests
 * it may send and the push it listens to. Replies and the push name the same field, `ob`, for
 * gains.
 */
import { homePieces } from '../../../common/frame/homePieces';
import { ControllerConst } from '../../../framework/ids/ControllerConst';
import { BaseController } from '../../../framework/module/BaseController';
import { LayerManager } from '../../../framework/view/layers';
import { MainTaskItem } from './MainTaskItem';
import { MainTaskModel } from './MainTaskModel';
import { MainTaskView } from './MainTaskView';

/** The main quest. Some of its tasks are done by looking at something, which other modules report here. */
export class MainTaskController extends BaseController<MainTaskModel> {
  constructor() {
    super(ControllerConst.MainTask, new MainTaskModel());
    this.views(LayerManager.UI_Main, { MainTaskView });
    this.requests(
      {
        MISSION_LOAD_REQ: { load: '加载MainTask数据完成' },
        MISSION_CLAIM_REQ: {},
        MISSION_CLAIM_REWARD_REQ: { body: ['id'] },
        MISSION_CHAPTER_REWARD_REQ: { body: ['id'] },
        ACT_VIEW_REQ: { body: ['actid'] },
        WAITRESS_VIEW_REQ: {},
        ACHIEVE_YUJIAN_REQ: {},
      },
      { gains: 'ob' },
    );
    this.pushes({ MISSION_PUSH: { gains: 'ob' } });
    // The home screen gets a factory and not an item, so each call makes a fresh one, and none is
    // made before it is asked for.
    homePieces.mainTask = () => new MainTaskItem();
  }
}
