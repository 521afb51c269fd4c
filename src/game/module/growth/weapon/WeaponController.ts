/*
 * Joins the weapon module to the rest of the game. Loading it registers the cell components;
 * constructing the controller creates the model, assigns views to layers, describes the requests,
 * and hooks the model into the shared registries for bag updates, item counts, gates, jumps and
 * menu buttons. Views send through applyFunc with a request id and arguments, which the body
 * functions here turn into the fields of the message.
 */
import { itemUpdates } from '@/common/bag/itemUpdates';
import { BottomBtnIds } from '@/common/config/BottomBtnIds';
import { DataIdKind } from '@/common/config/DataIdKind';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { gates } from '@/common/gates';
import { menuButtons } from '@/common/hubs/menuButtons';
import { holdings } from '@/common/item/holdings';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { registerComponents } from '@/engine/ui/registry';
import type { ItemVo } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import type { ReplyBody } from '@/framework/module/rows';
import { toast } from '@/framework/toast';
import { LayerManager } from '@/framework/view/layers';
import { gateOf } from '@/game/module/growth/shared/gateOf';
import { WeaponActiveView } from './WeaponActiveView';
import { WeaponAttrItem } from './WeaponAttrItem';
import { WeaponBagView } from './WeaponBagView';
import { WeaponCard } from './WeaponCard';
import { WeaponConfig } from './WeaponConfig';
import { WeaponDetailView } from './WeaponDetailView';
import { WeaponFetterRaiseView } from './WeaponFetterRaiseView';
import { WeaponFetterView } from './WeaponFetterView';
import { WeaponGradeSelectView } from './WeaponGradeSelectView';
import { WeaponMainItem } from './WeaponMainItem';
import { WeaponMainView } from './WeaponMainView';
import { WeaponModel } from './WeaponModel';
import { WeaponRaiseView } from './WeaponRaiseView';

// Done when the module loads, thus before the controller is built and can open a view that uses
// these parts.
registerComponents('weapon', { WeaponAttrItem, WeaponCard, WeaponMainItem });

const BY_MAIL = 2;
const SENT_BY_MAIL = 9130;

/** What a reply brings besides the keys of the state. */
export interface WeaponBody extends ReplyBody {
  /** 2 when the gains have found no room in the bag and were sent by mail. */
  bom?: number;
}

/** Divine weapons: activated by their item, raised in five ways, and joined in fetters. */
export class WeaponController extends BaseController<WeaponModel> {
  constructor() {
    super(ControllerConst.Weapon, new WeaponModel());
    this.views(LayerManager.UI_Main, { WeaponMainView, WeaponRaiseView, WeaponBagView, WeaponFetterView });
    this.views(LayerManager.UI_Popup, {
      WeaponActiveView,
      WeaponDetailView,
      WeaponGradeSelectView,
      WeaponFetterRaiseView,
    });
    // The body functions take their parameters in the order in which views pass them:
    // WEAPON_AWAKEUP_REQ sent with 7 and 2 becomes id 7 and c 2. A change of order here must be
    // made in the views as well.
    this.requests<WeaponBody>(
      {
        WEAPON_LOAD_REQ: { load: '加载神兵数据完成' },
        WEAPON_ACT_REQ: { body: (tid: number) => ({ tid }) },
        WEAPON_LV_REQ: { body: (tid: number, type: number) => ({ tid, type }) },
        WEAPON_STR_REQ: { body: (tid: number) => ({ tid }) },
        // Other spares, ticked while an attempt is on its way, would be used up by a second one.
        WEAPON_REFINE_REQ: {
          body: (tid: number, rms: string) => ({ tid, rms }),
          // The key holds the weapon's id, so an attempt on weapon 5 doesn't block one on weapon
          // 6, while a second one on 5 has to wait for the first to end.
          oneAtATime: (tid: number) => `refining ${tid}`,
          // The id comes from the arguments of the request, not from the reply.
          notify: (_body, [tid]) => [tid],
        },
        WEAPON_POLISHTYPE_REQ: { body: (tid: number) => ({ tid }) },
        WEAPON_POLISHVAL_REQ: { body: (tid: number) => ({ tid }) },
        WEAPON_AWAKEUP_REQ: { body: (id: number, c: number) => ({ id, c }) },
        // What is on its way stays ticked until the reply, and would be taken from the others again.
        WEAPON_RESOLVE_REQ: { body: (items: string) => ({ items }), oneAtATime: true },
        WEAPON_FET_ACT_REQ: { body: (gid: number) => ({ gid }) },
        WEAPON_FET_LV_REQ: { body: (gid: number) => ({ gid }) },
      },
      {
        // With bom 2 this gives false, so that gains sent by mail aren't reported as received in
        // the bag; with another value or none it gives ob.
        gains: ({ bom, ob }) => bom !== BY_MAIL && ob,
        after: ({ bom }) => bom === BY_MAIL && toast(SENT_BY_MAIL),
      },
    );
    // The callbacks registered from here on read the model when they are called, so they answer
    // with its state at that moment.
    itemUpdates.set('Weapon', { keys: ['wi'], take: ({ wi }) => this.model.updateBag(wi as ItemVo[]) });
    holdings.counts.set(DataIdKind.Weapon, (itemId) => this.model.getItemNum(itemId));
    gates.set(ViewConst.WeaponMainView, gateOf(WeaponConfig.init));
    ViewMapUtils.jumps.set(ViewMapingIndex.WeaponMainView, ViewConst.WeaponMainView);
    menuButtons.set(BottomBtnIds.SHENGBING, {
      picture: 'sb',
      popupOf: BottomBtnIds.CULTIVATE,
      view: ViewConst.WeaponMainView,
      isRed: () => this.model.getAllRed(),
    });
  }
}
