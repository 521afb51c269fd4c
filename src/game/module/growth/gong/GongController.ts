/*
 * Wires the methods, unique skills and secret arts into the framework around one shared GongModel.
 * Loading the module registers its components by name; constructing the controller assigns the
 * views to their layers, declares the requests and the push, and adds the ways in from jumps and
 * the bottom menu. Each request lists how its body is built from the caller's arguments, and some
 * add a toast or a view to close. A refused unlock comes back to #offerSlot, which compares the
 * model with the config and may open GongTipView.
 */
import { BottomBtnIds } from '@/common/config/BottomBtnIds';
import { ItemConfig } from '@/common/config/ItemConfig';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { menuButtons } from '@/common/hubs/menuButtons';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { toNumber } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { LayerManager } from '@/framework/view/layers';
import { GongArtFace } from './GongArtFace';
import { GongChoiceItem } from './GongChoiceItem';
import { GongType } from './GongConst';
import { GongIcon } from './GongIcon';
import { GongItem } from './GongItem';
import { GongJueXueConfComp } from './GongJueXueConfComp';
import { GongJueXueConfView } from './GongJueXueConfView';
import { GongJueXueSelectView } from './GongJueXueSelectView';
import { GongMainView } from './GongMainView';
import { GongMfView } from './GongMfView';
import { GongMifaConfComp } from './GongMifaConfComp';
import { GongMifaConfView } from './GongMifaConfView';
import { GongMifaSelectView } from './GongMifaSelectView';
import { GongModel } from './GongModel';
import { GongRaise } from './GongRaise';
import { GongSkillView } from './GongSkillView';
import { GongTipView } from './GongTipView';
import { GongView } from './GongView';
import { GongZsView } from './GongZsView';
import { MethodConfig } from './MethodConfig';

const ARRANGED = 12784;

registerComponents('gong', {
  GongArtFace,
  GongChoiceItem,
  GongIcon,
  GongItem,
  GongJueXueConfComp,
  GongMifaConfComp,
  GongRaise,
});

/** Methods that give attributes, and the unique skills and secret arts that the player fights with. */
export class GongController extends BaseController<GongModel> {
  constructor() {
    super(ControllerConst.Gong, new GongModel());
    this.views(LayerManager.UI_Main, {
      GongMainView,
      GongView,
      GongSkillView,
      GongZsView,
      GongTipView,
      GongMfView,
    });
    this.views(LayerManager.UI_Popup, {
      GongJueXueConfView,
      GongJueXueSelectView,
      GongMifaConfView,
      GongMifaSelectView,
    });
    this.requests({
      METHOD_LOAD_REQ: { load: '加载功法信息完成' },
      METHOD_UNLOCK_REQ: {
        // The first argument, itemid, is taken up again by the toast and the refusal below, so
        // neither depends on the answer carrying it.
        body: (itemid: number, cid: number) => ({ itemid, cid }),
        toast: (_body, [itemId]: [number]) => `已参悟${ItemConfig.getItemName(itemId)}`,
        // A refusal that comes late opens nothing, as the player may have turned to something else
        // by then.
        refused: (_body, [itemId]: [number], { isLate }) => !isLate && this.#offerSlot(itemId),
      },
      METHOD_UPGRADE_REQ: { body: (id: number) => ({ id }), repeats: true },
      METHOD_FORGET_REQ: { body: (id: number) => ({ id }) },
      METHOD_UP_MOVE_REQ: { body: (mid: number) => ({ mid }), repeats: true },
      METHOD_UP_MIFA_REQ: { body: (mid: number) => ({ mid }), repeats: true },
      METHOD_EXTEND_REQ: {},
      METHOD_SWITCHMIFA_REQ: { body: (id: number) => ({ id }), close: ViewConst.GongMifaSelectView },
      METHOD_AUTO_REQ: { repeats: true },
      METHOD_ARR_REQ: {
        // p is the round and mid the unique skill, in the order in which GongJueXueSelectView
        // passes them. Swapped arguments would still be two numbers, so the types would not catch
        // it.
        body: (p: number, mid: number) => ({ p, mid }),
        toast: ARRANGED,
        close: ViewConst.GongJueXueSelectView,
      },
      METHOD_ARR_CHANGE_REQ: { body: (p1: number, p2: number) => ({ p1, p2 }) },
      METHOD_ARR_OFF_REQ: { body: (p: number | undefined) => ({ p }) },
      METHOD_OFFMIFA_REQ: { body: (t: number) => ({ t }) },
    });
    this.pushes({ METHOD_PUSH: {} });
    ViewMapUtils.jumps.set(ViewMapingIndex.GongZsView, ViewConst.GongZsView);
    menuButtons.set(BottomBtnIds.GONGFA, {
      picture: 'gf',
      popupOf: BottomBtnIds.CULTIVATE,
      view: ViewConst.GongMainView,
    });
  }

  /** A book whose method finds all slots taken leads to the next slot, while there is one to buy. */
  #offerSlot(itemId: number): void {
    const { model } = this;
    const method = MethodConfig.getBaseGongDataById(toNumber(ItemConfig.getItemData(itemId)?.param));
    // In three cases a further slot would not help: the item leads to no method, the method
    // belongs to a collection and takes no slot, or it is learned already.
    if (!method || Number(method.type2) !== GongType.SKILL || model.getHasGong(method.id)) return;
    // With an initNum of 3 and one slot bought the capacity is 4, so the fourth method in a slot
    // makes this true.
    const isFull = model.getGongSkillDataByType().length >= model.capacity;
    // When cellNum has reached getGongSkillTimes there is no further slot to offer, and no view
    // opens.
    if (isFull && model.cellNum < MethodConfig.getGongSkillTimes())
      App.ViewManager.open(ViewConst.GongTipView);
  }
}
