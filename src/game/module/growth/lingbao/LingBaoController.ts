/*
 * Ties the treasures' screens, requests and menu entry to the framework. Loading the module
 * registers the small components, and constructing the controller creates the model and registers
 * everything else. Screens send their requests by protocol name, and the table here turns their
 * arguments into message bodies and says which requests exclude one another. The entry to the main
 * screen is set up at the end, with its gate, jump, guide finger and menu button.
 */
import { BottomBtnIds } from '@/common/config/BottomBtnIds';
import { GuideFingerIds } from '@/common/config/GuideFingerIds';
import { guide } from '@/common/guidedScreens';
import { menuButtons } from '@/common/hubs/menuButtons';
import { playerSources } from '@/common/playerSources';
import '@/game/module/growth/shared/components';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { gates } from '@/common/gates';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { LayerManager } from '@/framework/view/layers';
import { LingBaoActiveView } from './LingBaoActiveView';
import { LingBaoAmountPicker } from './LingBaoAmountPicker';
import { LingBaoAttrItem } from './LingBaoAttrItem';
import { LingBaoAttrUpView } from './LingBaoAttrUpView';
import { LingBaoBookAttrItem } from './LingBaoBookAttrItem';
import { LingBaoBookAttrView } from './LingBaoBookAttrView';
import { LingBaoBookLvUpView } from './LingBaoBookLvUpView';
import { LingBaoBookView } from './LingBaoBookView';
import { LingBaoConfig } from './LingBaoConfig';
import { LingBaoResultType } from './LingBaoConst';
import { LingBaoFacts } from './LingBaoFacts';
import { LingBaoFlyUpSucItem } from './LingBaoFlyUpSucItem';
import { LingBaoFlyUpSucView } from './LingBaoFlyUpSucView';
import { LingBaoFlyUpView } from './LingBaoFlyUpView';
import { LingBaoGetAndStarView } from './LingBaoGetAndStarView';
import { LingBaoIconView } from './LingBaoIconView';
import { LingBaoJiLianView } from './LingBaoJiLianView';
import { LingBaoLvUpView } from './LingBaoLvUpView';
import { LingBaoMainView } from './LingBaoMainView';
import { LingBaoModel } from './LingBaoModel';
import { LingBaoNotActiveView } from './LingBaoNotActiveView';
import { LingBaoPieceSlots } from './LingBaoPieceSlots';
import { LingBaoSelectSuiPianView } from './LingBaoSelectSuiPianView';
import { LingBaoStarItem } from './LingBaoStarItem';
import { LingBaoStarUpView } from './LingBaoStarUpView';
import { LingBaoTuJianUpView } from './LingBaoTuJianUpView';
import { LingBaoVoItem } from './LingBaoVoItem';

// Runs on import, so these parts are registered before the constructor adds the screens that can
// use them.
registerComponents('lingbao', {
  LingBaoAmountPicker,
  LingBaoAttrItem,
  LingBaoBookAttrItem,
  LingBaoFacts,
  LingBaoFlyUpSucItem,
  LingBaoIconView,
  LingBaoPieceSlots,
  LingBaoStarItem,
  LingBaoVoItem,
});

/** Soul treasures: activated from pieces, raised by level, star and ascension, and collected in a book. */
export class LingBaoController extends BaseController<LingBaoModel> {
  constructor() {
    super(ControllerConst.LingBao, new LingBaoModel());
    this.views(LayerManager.UI_Main, {
      LingBaoMainView,
      LingBaoNotActiveView,
      LingBaoGetAndStarView,
      LingBaoActiveView,
      LingBaoAttrUpView,
      LingBaoBookView,
      LingBaoLvUpView,
      LingBaoBookAttrView,
      LingBaoBookLvUpView,
      LingBaoJiLianView,
      LingBaoStarUpView,
      LingBaoSelectSuiPianView,
      LingBaoTuJianUpView,
      LingBaoFlyUpView,
      LingBaoFlyUpSucView,
    });
    // The parameters of each `body` are what the caller passes after the protocol, in the same
    // order. Changing them means changing the callers too, such as `train`, which passes treasure,
    // item, amount and side.
    this.requests({
      SOULTREASURE_LOAD_REQ: { load: '加载LingBao数据完成' },
      SOULTREASURE_ACTIVE_REQ: {
        body: (tid: number) => ({ tid }),
        after: (_body, [tid]: [number]) => {
          // The treasure is found by the id that was sent, since the reply's body isn't used here.
          const vo = this.model.getLingBaoVoById(tid);
          App.ViewManager.open(ViewConst.LingBaoGetAndStarView, { type: LingBaoResultType.obtained, vo });
        },
      },
      SOULTREASURE_STAR_REQ: {
        body: (tid: number, param: string) => ({ tid, param }),
        // Ascension uses the same key, so for treasure 12 both requests are "pieces 12" and a star
        // and an ascension can't spend its pieces at once. Keep the two texts equal.
        oneAtATime: (tid: number) => `pieces ${tid}`,
      },
      SOULTREASURE_BOOK_REQ: { body: (tid: number) => ({ tid }) },
      SOULTREASURE_ONE_LEVEL_REQ: {
        body: (tid: number, itemId: number) => ({ tid, itemId }),
        repeats: true,
        // Passes on the treasure's id alone and leaves out the item.
        notify: (_body, [tid]) => [tid],
      },
      // The most that is useful is worked out anew only by the reply.
      SOULTREASURE_SACRIFICE_REQ: {
        body: (tid: number, itemId: number, num: number) => ({ tid, itemId, num }),
        // The key has no item in it, so a different item for the same treasure is held back as
        // well.
        oneAtATime: (tid: number) => `sacrifice ${tid}`,
      },
      SOULTREASURE_BREACH_REQ: { body: (tid: number) => ({ tid }) },
      SOULTREASURE_ATTR_REQ: {
        // The side isn't sent. It is accepted only because the key below needs it.
        body: (tid: number, itemId: number, num: number, _side: number) => ({ tid, itemId, num }),
        // Each side has its own key: "training 12 3" doesn't hold back "training 12 4".
        oneAtATime: (tid: number, _itemId: number, _num: number, side: number) => `training ${tid} ${side}`,
      },
      SOULTREASURE_IMMO_REQ: {
        body: (tid: number, cost: string) => ({ tid, cost }),
        oneAtATime: (tid: number) => `pieces ${tid}`,
      },
      SOULTREASURE_FUSHEN_REQ: { body: (tid: number) => ({ tid }) },
    });
    this.pushes({ SOULTREASURE_PUSH: {} });
    // Both limits are read here once, so the settings have to be loaded before the controller is
    // constructed.
    gates.set(ViewConst.LingBaoMainView, {
      day: LingBaoConfig.getInitValue('openDay'),
      level: LingBaoConfig.getInitValue('openLv'),
    });
    ViewMapUtils.jumps.set(ViewMapingIndex.LingBaoMainView, ViewConst.LingBaoMainView);
    guide<LingBaoMainView>(ViewConst.LingBaoMainView, {
      fingers: { [GuideFingerIds.treasure_others]: ({ tabList }) => tabList.cellAt(1) },
    });
    menuButtons.set(BottomBtnIds.LINGBAO, {
      picture: 'lb',
      popupOf: BottomBtnIds.CULTIVATE,
      view: ViewConst.LingBaoMainView,
      litBy: [],
      // Having ascended counts as 1 and not having ascended as 0. A setting of 0 therefore shows
      // the button to everybody, and 1 only to those who have ascended.
      isShown: () => LingBaoConfig.getInitNumber('imm') <= Number(playerSources.hasAscended()),
      // A function, so that the model is asked whenever the mark is needed and not just at
      // registration.
      isRed: () => this.model.getAllRedPoint(),
    });
  }
}
