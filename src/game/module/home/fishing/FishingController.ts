/*
 * Sets fishing up in one constructor: its three screens, its requests, and its entries in
 * registries shared with other modules, such as jumps, gates, item counts and exchange shops. The
 * views send through the request names declared here, and news about the bag flows back into
 * `fishingData`, where the bag's screen and the item counts read it. The configuration has to be
 * loaded before the controller is built, since the gate's level is read at once.
 */
import { itemUpdates } from '@/common/bag/itemUpdates';
import { DataIdKind } from '@/common/config/DataIdKind';
import { GuideFingerIds } from '@/common/config/GuideFingerIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { screensWithoutMenu } from '@/common/frame/homeBars';
import { gates } from '@/common/gates';
import { guide } from '@/common/guidedScreens';
import { worldBuildings } from '@/common/hubs/worldBuildings';
import { holdings } from '@/common/item/holdings';
import { ExchangeType } from '@/common/popup/exchange/ExchangeType';
import { exchangeShops } from '@/common/popup/exchange/exchangeShops';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { registerComponents } from '@/engine/ui/registry';
import type { Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { LayerManager } from '@/framework/view/layers';
import { FishingBagView } from './FishingBagView';
import { FishingConfig } from './FishingConfig';
import { FishingConst } from './FishingConst';
import { FishingGameView } from './FishingGameView';
import { FishingItem } from './FishingItem';
import { FishingModel } from './FishingModel';
import { FishingView } from './FishingView';
import type { FishNews } from './FishingVo';

const SHOP = 9097;
const EXCHANGED = 134;
const ROD_CHANGED = 3137;

registerComponents('fishing', { FishingItem });

/** Fishing: places, a game with the fish that bite, a bag for them and a shop that takes them. */
export class FishingController extends BaseController<FishingModel> {
  constructor() {
    super(ControllerConst.Fishing, new FishingModel());
    this.views(LayerManager.UI_Main, { FishingView, FishingGameView, FishingBagView });
    // The keys from `FishingConst` differ from the `message` that stands under them: callers use
    // `FISHING_LAGOU_REQ`, while the message is `FISHING_PULL_REQ`. Renaming one side must leave
    // the other as it is.
    this.requests(
      {
        FISHING_LOAD_REQ: { load: '加载钓鱼信息完成' },
        [FishingConst.FISHING_GO_REQ]: {
          message: 'FISHING_ENTER_REQ',
          body: (map: number) => ({ map }),
          // On the way to one place there is none to another: each costs a cast.
          oneAtATime: true,
        },
        [FishingConst.FISHING_ESC_REQ]: { message: 'FISHING_EXIT_REQ' },
        // The game shows what was caught.
        [FishingConst.FISHING_LAGOU_REQ]: {
          message: 'FISHING_PULL_REQ',
          // 1 when the fish was caught, 0 when it got away. The game view passes the gains of the
          // answer to `showItems` itself, hence `gains: false` below.
          body: (suc: number) => ({ suc }),
          // The next fish may be on the hook before a slow server has told of the last one.
          repeats: true,
          gains: false,
          lateGains: 'ob',
        },
        FISHING_EXCHANGE_REQ: { body: (id: Numeric) => ({ id }), toast: EXCHANGED },
        FISHING_USE_REQ: { body: (id: number, cid: number) => ({ id, cid }), toast: ROD_CHANGED },
        FISHING_SWEAP_REQ: { body: (map: number) => ({ map }) },
      },
      { gains: 'ob' },
    );
    // Shared by the push and by `itemUpdates`, so both kinds of news change the bag in the same
    // way.
    const take = (news: FishNews) => this.model.fishingData.updateBag(news);
    this.pushes<FishNews>({ FISHING_PUSH_RES: { checked: true, merge: take } });
    itemUpdates.set('Fishing', { keys: ['fc', 'rfc'], take });

    holdings.counts.set(DataIdKind.FISHING, (id) => this.model.fishingData.getBagFishNum(id));
    ViewMapUtils.jumps.set(ViewMapingIndex.FishingView, ViewConst.FishingView);
    // A fixed number, taken once from the first place in `openLv`. With "1,8001:1;20,8002:1" it
    // would be 1; without places it is 0.
    gates.set(ViewConst.FishingView, { level: FishingConfig.getLowFishLv() });
    worldBuildings.set('fishBtn', { view: ViewConst.FishingView });
    guide<FishingView>(ViewConst.FishingView, {
      fingers: {
        // With no cell in the list yet there is no button either, and the finger gets `undefined`.
        [GuideFingerIds.fish_spot]: ({ itemList }) => (itemList.cellAt(0) as FishingItem | undefined)?.goBtn,
      },
    });
    exchangeShops.set(ExchangeType.FISHING, {
      title: SHOP,
      // Read from the table when the shop asks, unlike the gate's level above.
      rows: () =>
        FishingConfig.exchange.rows.map(({ index, goods, price }) => ({
          id: index,
          reward: goods,
          dedicate: price,
          num: 0,
        })),
      // The `id` is the row's `index` from `rows`, which goes to the server unchanged.
      exchange: (id) => void this.applyFunc(ProtoType.FISHING_EXCHANGE_REQ, id),
    });
    screensWithoutMenu.add(ViewConst.FishingGameView);
  }
}
