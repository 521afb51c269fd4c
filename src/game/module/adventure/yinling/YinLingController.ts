/*
 * Wires spirit guiding into the rest of the game. The constructor registers the views, the four
 * requests with their bodies and follow-ups, and the server's update push; #offer then enters the
 * feature in shared registries for gates, world buildings, world events and exchange shops. Those
 * registries hold callbacks that read the model or the config when called, so they see the state
 * of that moment. The requests go by YINLING names here but are sent as DIVERSION messages.
 */
import { NewShopType } from '@/common/config/NewShopType';
import { tellLateFight } from '@/common/fight/playThenResult';
import { gates } from '@/common/gates';
import { shopRoutes } from '@/common/hubs/shopRoutes';
import { worldBuildings, worldEvents } from '@/common/hubs/worldBuildings';
import { ExchangeType } from '@/common/popup/exchange/ExchangeType';
import { exchangeShops } from '@/common/popup/exchange/exchangeShops';
import type { Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { toast } from '@/framework/toast';
import { LayerManager } from '@/framework/view/layers';
import { YinLingConfig } from './YinLingConfig';
import { YinLingHelpView } from './YinLingHelpView';
import { YinLingModel } from './YinLingModel';
import { YinLingView } from './YinLingView';
import type { YinLingBody } from './YinLingVo';

const APPLIED = 9119;
const EXCHANGE_TITLE = 9120;
const REFUSED = 9123;

/** Spirit guiding: a boss for each day of seven, events that drift over the worlds, and an exchange. */
export class YinLingController extends BaseController<YinLingModel> {
  constructor() {
    super(ControllerConst.YinLing, new YinLingModel());
    this.views(LayerManager.UI_Main, { YinLingView, YinLingHelpView });
    this.requests<YinLingBody>({
      YINLING_LOAD_REQ: { message: 'DIVERSION_LOAD_REQ', load: '加载引灵信息完成', gains: 'ob' },
      YINLING_SHOP_REQ: {
        message: 'DIVERSION_SHOP_REQ',
        // num may be left out, as the exchange below does, and is then undefined in the body.
        body: (sid: Numeric, num?: number) => ({ sid, num }),
        gains: 'ob',
      },
      YINLING_APPLY_REQ: {
        message: 'DIVERSION_APPLY_REQ',
        body: (state: number) => ({ state }),
        replay: 'rst',
        outcome: tellLateFight,
        silent: true,
        refused: () => toast(REFUSED),
        // A reply without ap counts as 0, so the toast appears only when the reply itself reports
        // a positive ap.
        after: ({ ap = 0 }) => {
          if (ap > 0) toast(APPLIED);
        },
      },
      YINLING_EVENT_REQ: {
        message: 'DIVERSION_EVENT_REQ',
        body: (uuid: Numeric) => ({ uuid }),
        lateGains: 'ob',
      },
    });
    // Announced under the id of the load reply, so listeners handle an update just as they do a
    // fresh load.
    this.pushes({
      DIVERSION_UPDATE_PUSH: { checked: true, notifyAs: ProtoType.DIVERSION_LOAD_RES, gains: 'ob' },
    });
    this.#offer();
    shopRoutes.set(NewShopType.STAR, { request: ProtoType.YINLING_SHOP_REQ, bought: () => 0 });
  }

  #offer(): void {
    // It is open to all: a day's realm only decides between joining and challenging.
    gates.set(ViewConst.YinLingView, {});
    worldBuildings.set('fuStarBtn', { view: ViewConst.YinLingView });
    // Gives undefined while there is no event. Otherwise meet() keeps the uuid of the event found
    // in this call, even if the model has moved on by the time it is used.
    worldEvents.set(this.id, () => {
      const state = this.model.yinLingData;
      const event = state.getEpsData();
      return (
        event && {
          effect: 'yinLing',
          secondsLeft: state.getCD(event.cd),
          meet: () => this.send(ProtoType.YINLING_EVENT_REQ, event.uuid),
        }
      );
    });
    exchangeShops.set(ExchangeType.YINLING, {
      title: EXCHANGE_TITLE,
      // A function, so the table is read when the rows are asked for and not while the controller
      // is being built.
      rows: () =>
        YinLingConfig.shop.map(({ id, reward, dedicate }) => ({
          id,
          reward,
          dedicate,
          num: 0,
          hasExchange: 0,
        })),
      exchange: (id) => void this.send(ProtoType.YINLING_SHOP_REQ, id),
    });
  }
}
