/*
 * Ties the sword screens, the requests and the model together and makes the feature known to the
 * rest of the game. A request turns its arguments into a message body, the reply is merged into
 * the model, and where a popup follows, `after` opens it from the updated state. The constructor
 * also sets the opening conditions, the source of the sword figure, the jump target and the menu
 * button. All of it hangs on the one `SwordModel` created here.
 */
import { BottomBtnIds } from '@/common/config/BottomBtnIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { figureSources } from '@/common/figure/figureSources';
import { gates } from '@/common/gates';
import { menuButtons } from '@/common/hubs/menuButtons';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { toast } from '@/framework/toast';
import { LayerManager } from '@/framework/view/layers';
import { SwordActiveView } from './SwordActiveView';
import { SwordCardItem } from './SwordCardItem';
import { SwordConfig } from './SwordConfig';
import { SwordFetterUpgradeView } from './SwordFetterUpgradeView';
import { SwordFetterView } from './SwordFetterView';
import { SwordFigure } from './SwordFigure';
import { SwordGetView } from './SwordGetView';
import { SwordMainView } from './SwordMainView';
import { SwordMasterCuilianView } from './SwordMasterCuilianView';
import { type SwordBody, SwordModel, type SwordVo } from './SwordModel';
import { SwordPartsItem } from './SwordPartsItem';
import { SwordRaiseView } from './SwordRaiseView';
import { SwordSkillView } from './SwordSkillView';
import { SwordStarUpPanel } from './SwordStarUpPanel';
import { SwordStarUpView } from './SwordStarUpView';
import { SwordUnrealItem } from './SwordUnrealItem';
import { SwordUnrealStarUpView } from './SwordUnrealStarUpView';
import { SwordUnrealView } from './SwordUnrealView';
import '@/game/module/growth/shared/components';

const SKIN_WORN = 12311;

registerComponents('sword', {
  SwordCardItem,
  SwordFigure,
  SwordPartsItem,
  SwordStarUpPanel,
  SwordUnrealItem,
});

/** Sword spirits: activated from pieces, raised in four ways, joined in fetters and dressed in skins. */
export class SwordController extends BaseController<SwordModel> {
  constructor() {
    super(ControllerConst.Sword, new SwordModel());
    const screens = App.ViewManager;
    // Full screens and popups go to separate layers; a new view has to be listed in one of these
    // two calls.
    this.views(LayerManager.UI_Main, { SwordMainView, SwordRaiseView, SwordUnrealView, SwordFetterView });
    this.views(LayerManager.UI_Popup, {
      SwordActiveView,
      SwordStarUpView,
      SwordUnrealStarUpView,
      SwordFetterUpgradeView,
      SwordGetView,
      SwordSkillView,
      SwordMasterCuilianView,
    });
    // What a popup compares with is noted as the reply is taken in.
    let swordBefore: SwordVo;
    // Shared between `merge` and `after` of the skin star request: the first writes the old star
    // before the update, the second hands it to the popup.
    let starBefore = 0;
    // Passes on `upsvo` alone, so other fields of a tempering or awakening reply do not reach
    // `updateData`.
    const takeSword = ({ upsvo }: SwordBody) => this.model.updateData({ upsvo });
    this.requests<SwordBody>({
      SWORD_LOAD_REQ: { load: '加载御剑数据完成' },
      SWORD_ACTIVE_REQ: {
        body: (tid: number) => ({ tid }),
        // The second parameter holds the arguments of the original call, which is how the popup
        // learns the sword without reading it from the reply.
        after: (_body, [tid]: [number]) => screens.open(ViewConst.SwordGetView, tid),
      },
      SWORD_LEVELUP_REQ: { body: (tid: number, flag: number) => ({ tid, flag }) },
      SWORD_STAR_REQ: {
        body: (tid: number, useAll: number) => ({ tid, useAll }),
        // The key carries the sword's id: swords 3 and 5 give "star 3" and "star 5" and do not
        // hold each other up.
        oneAtATime: (tid: number) => `star ${tid}`,
        merge: (body, [tid]: [number]) => {
          // A copy is taken before the update. With a mere reference the popup could show the new
          // values on both sides if the model changes the object in place.
          swordBefore = { ...this.model.sword(tid) };
          this.model.updateData(body);
        },
        // The sword is read from the model again here, after `merge`, and so stands at its new
        // star beside the noted copy.
        after: (_body, [tid]: [number]) =>
          screens.open(ViewConst.SwordStarUpView, swordBefore, this.model.sword(tid)),
      },
      SWORD_ACTHUANHUA_REQ: {
        body: (tid: number) => ({ tid }),
        // The extra `true` marks the id as that of a skin; the activation of a sword opens the
        // same view without it.
        after: (_body, [id]: [number]) => screens.open(ViewConst.SwordGetView, id, true),
      },
      SWORD_FETTER_REQ: { body: (gid: number) => ({ gid }) },
      SWORD_GOWAR_REQ: { body: (tid: number) => ({ tid }) },
      SWORD_PUTHUAN_REQ: {
        // `_putsOn` is not sent. It is accepted so that `after` can find it among the arguments
        // and show the message only when a skin is put on, not when it is taken off.
        body: (tid: number, _putsOn: boolean) => ({ tid }),
        after: (_body, [, putsOn]) => putsOn && toast(SKIN_WORN),
      },
      SWORD_HUANSTAR_REQ: {
        body: (tid: number) => ({ tid }),
        merge: (body, [id]: [number]) => {
          // Must come before `updateData`, since afterwards the model would already answer with
          // the new star.
          starBefore = this.model.getUnrealStar(id);
          this.model.updateData(body);
        },
        after: (_body, [id]: [number]) => screens.open(ViewConst.SwordUnrealStarUpView, id, starBefore),
      },
      SWORD_CUILIAN_REQ: { body: (tid: number, pos: number) => ({ tid, pos }), merge: takeSword },
      SWORD_WAKE_REQ: { body: (id: number) => ({ id }), merge: takeSword },
    });
    gates.set(ViewConst.SwordMainView, {
      day: SwordConfig.getInitValue('openDay'),
      level: SwordConfig.getInitValue('openLv'),
    });
    // A given lineup is answered by the lineup model, a missing one by this model's current sword.
    // Both are looked up at the time of the call, so a change of sword needs no new registration.
    figureSources.sword = (lineup) =>
      lineup
        ? App.ControllerManager.getControllerModel(ControllerConst.Lineup).getSwordId(lineup)
        : this.model.swordId;
    ViewMapUtils.jumps.set(ViewMapingIndex.SwordMainView, ViewConst.SwordMainView);
    menuButtons.set(BottomBtnIds.SWORD, {
      picture: 'jl',
      popupOf: BottomBtnIds.CULTIVATE,
      view: ViewConst.SwordMainView,
      litBy: [],
      // A function rather than a value, so the red point follows the model whenever it is asked
      // for.
      isRed: () => this.model.getAllRedPoint(),
    });
  }
}
