/*
 * Ties the deities to the rest of the game: their model, their views, the requests they send, and
 * the conditions and menu button of the main view. Views ask for a request by its name with plain
 * arguments, and the `body` given here turns those into the message. Gate, jump and menu button
 * all refer to the same main view, so that its opening conditions stand in one place.
 */
import { BottomBtnIds } from '@/common/config/BottomBtnIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { gates, isOpen } from '@/common/gates';
import { menuButtons } from '@/common/hubs/menuButtons';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { LayerManager } from '@/framework/view/layers';
import { GodAttrView } from './GodAttrView';
import { GodConfig } from './GodConfig';
import { GodDiagram } from './GodDiagram';
import { GodGetView } from './GodGetView';
import { GodLvView } from './GodLvView';
import { GodMainView } from './GodMainView';
import { GodModel } from './GodModel';
import { GodSkillIcon } from './GodSkillIcon';
import { GodSkillItem } from './GodSkillItem';
import { GodSkillView } from './GodSkillView';
import { GodSpiritStarItem } from './GodSpiritStarItem';

// Runs when the module is loaded, before any controller has been constructed.
registerComponents('god', { GodDiagram, GodSkillIcon, GodSkillItem, GodSpiritStarItem });

/** Deities: put together from pieces, fed experience, and sent to war. */
export class GodController extends BaseController<GodModel> {
  constructor() {
    super(ControllerConst.God, new GodModel());
    this.views(LayerManager.UI_Main, { GodMainView });
    this.views(LayerManager.UI_Popup, { GodLvView, GodSkillView, GodGetView, GodAttrView });
    // The order of the parameters is the order in which views pass them: feeding a deity sends its
    // id, the item and the type, in that order.
    this.requests({
      GOD_LOAD_REQ: { load: '加载神灵数据完成' },
      GOD_ACT_PIECE_REQ: { body: (gid: number) => ({ gid }) },
      GOD_ACT_REQ: {
        // Once activation is done, `after` takes the deity's id from the arguments of the request
        // and opens the greeting for it.
        body: (gid: number) => ({ gid }),
        after: (_body, [gid]: [number]) => App.ViewManager.open(ViewConst.GodGetView, gid),
      },
      GOD_PIECE_LV_UP_REQ: { body: (gid: number, pid: number) => ({ gid, pid }), repeats: true },
      GOD_PIECE_ONE_UP_REQ: { body: (gid: number) => ({ gid }) },
      GOD_PIECE_STAR_UP_REQ: { body: (gid: number, pid: number) => ({ gid, pid }) },
      GOD_LV_UP_REQ: { body: (gid: number, iid: number, type: number) => ({ gid, iid, type }) },
      GOD_WAR_REQ: { body: (gid: number) => ({ gid }) },
    });
    gates.set(ViewConst.GodMainView, {
      day: GodConfig.getInitValue('openDay'),
      level: GodConfig.getInitValue('openLv'),
      ascension: GodConfig.getInitValue('imm'),
    });
    ViewMapUtils.jumps.set(ViewMapingIndex.GodMainView, ViewConst.GodMainView);
    menuButtons.set(BottomBtnIds.GOD, {
      picture: 'sl',
      popupOf: BottomBtnIds.CULTIVATE,
      view: ViewConst.GodMainView,
      litBy: [],
      // Both are functions, so the gate and the red mark are worked out when the menu asks, not
      // once at start.
      isShown: () => isOpen(ViewConst.GodMainView),
      isRed: () => this.model.getAllRed(),
    });
  }
}
