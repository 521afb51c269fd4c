/*
 * Ties the formation to the rest of the game when the controller is built: it creates the model,
 * registers the views by layer, describes the requests, and sets the opening conditions, the jump
 * and the menu button. The views send their requests by the names described here, and the
 * arguments they pass go in order to `body`. The menu button asks the gate and the model anew at
 * each call.
 */
import { BottomBtnIds } from '@/common/config/BottomBtnIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { gates, isOpen } from '@/common/gates';
import { menuButtons } from '@/common/hubs/menuButtons';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { registerComponents } from '@/engine/ui/registry';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { LayerManager } from '@/framework/view/layers';
import { CircleAwakeSkillView } from './CircleAwakeSkillView';
import { CircleConfig } from './CircleConfig';
import { CircleInjectView } from './CircleInjectView';
import { CircleLook } from './CircleLook';
import { CircleMainView } from './CircleMainView';
import { CircleModel } from './CircleModel';
import { CirclePurgatoryView } from './CirclePurgatoryView';
import { CircleSoarDetailView } from './CircleSoarDetailView';
import { CircleSoarSkillView } from './CircleSoarSkillView';
import { CircleStageLookView } from './CircleStageLookView';
import { CircleStageShowView } from './CircleStageShowView';

// Runs as the module loads, ahead of any controller being built.
registerComponents('circle', { CircleLook });

/** The magic formation: its grade and stage, and five types that are cultivated, awakened and sent out. */
export class CircleController extends BaseController<CircleModel> {
  constructor() {
    super(ControllerConst.Circle, new CircleModel());
    this.views(LayerManager.UI_Main, { CircleMainView });
    this.views(LayerManager.UI_Popup, {
      CircleInjectView,
      CirclePurgatoryView,
      CircleAwakeSkillView,
      CircleStageLookView,
      CircleStageShowView,
      CircleSoarDetailView,
      CircleSoarSkillView,
    });
    this.requests({
      CIRCLE_LOAD_REQ: { load: '加载法阵数据完成' },
      // As many props as are useful go at once; what is left of them would be wasted before the reply.
      CIRCLE_CULTIVATION_REQ: {
        // Here `id` is the main attribute of a type, as it is for going out, whereas awakening
        // sends the type's own number as `t`.
        body: (id: number, num: number) => ({ id, num }),
        // The key leaves out the number of props, so a second tap with another count still falls
        // under the same key, while another type has its own.
        oneAtATime: (id: number) => `cultivation ${id}`,
      },
      CIRCLE_GOOUT_REQ: { body: (id: number) => ({ id }) },
      CIRCLE_GRADE_UP_REQ: { repeats: true },
      CIRCLE_EYE_CONDENSED_REQ: {},
      CIRCLE_CONDENSED_REQ: {},
      CIRCLE_AWAKE_REQ: { body: (t: number) => ({ t }) },
      CIRCLE_SPIRIT_REQ: {},
      CIRCLE_GOD_REQ: {},
      CIRCLE_IMMORTAL_REQ: { body: (type: number) => ({ type }) },
    });
    // These values are read once, in the constructor, so the settings must be filled before that.
    gates.set(ViewConst.CircleMainView, {
      level: CircleConfig.getInitValue('openLv'),
      day: CircleConfig.getInitValue('openDay'),
      ascension: CircleConfig.getInitValue('imm'),
    });
    ViewMapUtils.jumps.set(ViewMapingIndex.CircleMainView, ViewConst.CircleMainView);
    menuButtons.set(BottomBtnIds.CIRCLE, {
      picture: 'fz',
      popupOf: BottomBtnIds.CULTIVATE,
      view: ViewConst.CircleMainView,
      litBy: [],
      isShown: () => isOpen(ViewConst.CircleMainView),
      // Joins the same five checks that light the tabs, so a new tab's check has to be added to
      // `getAllRed` too, or the button stays dark for it.
      isRed: () => this.model.getAllRed(),
    });
  }
}
