/*
 * Ties the floor store to the rest of the game. The constructor declares the screens, the requests
 * with the bodies they send, and what follows an answer; it also hands other modules the hooks by
 * which they ask about goods, learned items and dragon rows. Answers and hooks share the one
 * `ShopModel` made here, and the callbacks read it when they run, so they see what the latest
 * answer left there. Cricket fights end in `#tellResult`, which chooses between the result screen
 * and a toast.
 */
import { SectExchangeItem } from '@/common/cell/SectExchangeItem';
import { GuideFingerIds } from '@/common/config/GuideFingerIds';
import { MainiconIds } from '@/common/config/MainiconIds';
import { NewShopType } from '@/common/config/NewShopType';
import { ShopType } from '@/common/config/ShopType';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { DEFEAT, playThenResult } from '@/common/fight/playThenResult';
import { guide } from '@/common/guidedScreens';
import { shopRoutes } from '@/common/hubs/shopRoutes';
import { sideIcons } from '@/common/hubs/sideIcons';
import { holdings } from '@/common/item/holdings';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import type { Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { LayerManager } from '@/framework/view/layers';
import { NewShopItemView } from './NewShopItemView';
import { NewShopView } from './NewShopView';
import { endOf, PlayQQResultView } from './PlayQQResultView';
import { QuQuItem } from './QuQuItem';
import { QuQuView } from './QuQuView';
import type { ExchangeBody, StoreBody } from './ShopBodies';
import { ShopBuyView } from './ShopBuyView';
import { PlayMode } from './ShopConst';
import { ShopFightView } from './ShopFightView';
import { ShopIcon } from './ShopIcon';
import { ShopMainView } from './ShopMainView';
import { ShopModel } from './ShopModel';
import { StoreConfig } from './StoreConfig';

registerComponents('shop', { NewShopItemView, QuQuItem, ShopIcon });

/** The floor store with its visitors and crickets, and the hub of all exchange shops. */
export class ShopController extends BaseController<ShopModel> {
  constructor() {
    super(ControllerConst.Shop, new ShopModel());
    this.views(LayerManager.UI_Main, { Shop: ShopMainView, QuQuView, DragonStore: NewShopView });
    this.views(LayerManager.UI_Popup, { ShopBuy: ShopBuyView, ShopFight: ShopFightView, PlayQQResultView });
    this.requests<StoreBody>({
      STORE_LOAD_REQ: { load: '加载商店信息完成' },
      STORE_BUY_REQ: {
        body: (type: number, gid: number, num: number) => ({ type, gid, num }),
        gains: 'ob',
      },
      STORE_OPTRED_REQ: {
        // Nothing of the answer is used: the mark is put out here, and from then on `#seeNews` of
        // the main view returns before it asks again.
        merge: () => {
          this.model.red = 0;
        },
      },
      STORE_NPC_REQ: {
        body: (npc: Numeric, roh: number) => ({ npc, roh }),
        // Whom the player helps he doesn't fight.
        gains: ({ report, ob }) => !report && ob,
        // With a report, `gains` yields nothing and `ob` is shown as the reward list of the
        // battle's result. Without one, `gains` hands out `ob` and this does nothing, so no reward
        // is told twice.
        outcome: ({ report, ob }) => {
          const result = (isSucceed: boolean) => ({
            isSucceed,
            failText: trRich(DEFEAT),
            rewardList: ob,
          });
          if (report) void playThenResult(report, { result });
        },
      },
      STORE_DRAGON_REQ: { body: (gid: Numeric, num: number) => ({ gid, num }), gains: 'ob' },
      STORE_PALYQQ_REQ: {
        body: (t: number) => ({ t }),
        // Each fight costs something, also on a screen that is opened anew.
        oneAtATime: 'fight',
        // `mode` is the first argument, the `t` that was sent. With 2 this answer already decides
        // the fight; with 1 the player still has to choose, and the result is told after
        // STORE_SELECTQQ_REQ.
        outcome: (_body, [mode], { isLate }) => mode === PlayMode.QUICK && this.#tellResult(isLate),
        lateGains: prizeOf,
      },
      STORE_SELECTQQ_REQ: {
        body: (i: number) => ({ i, tip: 0 }),
        oneAtATime: 'fight',
        outcome: (_body, _args, { isLate }) => this.#tellResult(isLate),
        lateGains: prizeOf,
      },
    });
    this.requests<ExchangeBody>({
      SHOP_LOAD_REQ: { replace: true },
      SHOP_BUY_REQ: { body: (gid: Numeric, num: number) => ({ gid, num }), gains: 'ob' },
      SHOP_REFRESH_REQ: { body: (sid: number) => ({ sid }), replace: true },
    });
    this.pushes({ STORE_PUSH: {}, SHOP_PUSH: {} }, { checked: true });

    holdings.goods = (itemId) => StoreConfig.isCanBuy(itemId);
    // Asks the model on each call, because `learned` is filled only by answers that come later.
    SectExchangeItem.isLearned = (itemId) => this.model.isLearnById(itemId);
    ViewMapUtils.jumps.set(ViewMapingIndex.Shop, ViewConst.Shop);
    guide<ShopMainView>(ViewConst.Shop, {
      fingers: { [GuideFingerIds.shop_2]: ({ storeTabs }) => storeTabs.getTabBtn(2) },
    });
    ViewMapUtils.jumps.set(ViewMapingIndex.Recharge, () => App.ViewManager.open(ViewConst.Shop, ShopType.CZ));
    sideIcons.set(MainiconIds.fs, { view: ViewConst.Shop, isRed: () => this.model.red });
    shopRoutes.set(NewShopType.DRAGONSTOR, {
      request: ProtoType.STORE_DRAGON_REQ,
      bought: (id) => this.model.getDsHasExchange(id),
      // Dragon rows are counted apart from the `bought` of the exchange shops. A row with a limit
      // of 5 is over once 5 were had; a row with a limit of 0 is never over.
      isOver: (id) => this.model.getDsHasExchangeOver(id),
    });
  }

  override onReset(): void {
    // The model gets a new countdown instead of a stopped one, so read `model.watch` afresh and
    // don't keep the object.
    this.model.destroyObserveTimer();
  }

  /** The reward waits behind the result, so it comes even if the player has left the game meanwhile. */
  #tellResult(isLate = false): void {
    // Both ways read `qqVo`, so the answer has to be in the model before this runs.
    if (isLate) toast(endOf(this.model.qqVo)[1]);
    else App.ViewManager.open(ViewConst.PlayQQResultView);
  }
}

/**
 * A fight's prize lies inside `crickets`, not in the `ob` at the top of the body. It is undefined
 * if the answer brings no fight or no prize.
 */
function prizeOf({ crickets }: StoreBody): unknown {
  return crickets?.ob;
}
