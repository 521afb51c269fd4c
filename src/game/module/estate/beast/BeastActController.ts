/*
 * Connects the server's messages about trial, duel and exploration with the model that they share.
 * The constructor declares the requests, the pushes and two exchange shops. Replies mostly pass
 * through `#take`, which updates the model and sets the countdown for the duel's recovery, while
 * fights go on to `#replay`, which shows the battle before the gains. A second timer asks for
 * fresh blood while the exploration is open, and each reply to it starts the next wait.
 */
import type { ExchangeData } from '@/common/cell/SectExchangeItem';
import { ExchangeType } from '@/common/popup/exchange/ExchangeType';
import { exchangeShops } from '@/common/popup/exchange/exchangeShops';
import { SettleTimer } from '@/common/SettleTimer';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import type { ItemPair, Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { ModuleScope } from '@/framework/module/ModuleScope';
import type { MergeOptions } from '@/framework/module/merge';
import { inPassing } from '@/framework/module/Phase';
import { services } from '@/framework/services';
import { LayerManager } from '@/framework/view/layers';
import { BeastActConfig, type ShopRow } from './BeastActConfig';
import { BeastActModel, type PlayBody } from './BeastActModel';
import { BeastActConst } from './BeastConst';
import { BeastEmbattleView } from './BeastEmbattleView';
import { BeastJDCAwardView } from './duel/BeastJDCAwardView';
import { BeastJDCItem } from './duel/BeastJDCItem';
import { BeastJDCRankView } from './duel/BeastJDCRankView';
import { BeastRecordItem } from './explore/BeastRecordItem';
import { BeastRecordView } from './explore/BeastRecordView';
import { BeastResItem } from './explore/BeastResItem';
import { BeastRevengeItem } from './explore/BeastRevengeItem';
import { BeastRevengeView } from './explore/BeastRevengeView';
import { BeastSJYSelView } from './explore/BeastSJYSelView';
import { BeastTeamItem } from './explore/BeastTeamItem';
import { BeastTeamView } from './explore/BeastTeamView';
import { BeastTeamView2 } from './explore/BeastTeamView2';
import type { ExploreBody } from './explore/ExploreDataVo';
import type { PointPlace } from './explore/Outing';
import { BeastFightView } from './fight/BeastFightView';
import type { LineUp } from './lineUp';
import { BeastSLGAwardView } from './trial/BeastSLGAwardView';

const DUEL_SHOP = 7127;
const EXPLORE_SHOP = 7128;

/**
 * One shape for all replies, each of which brings only some of the keys. `ob` holds the items
 * gained, `sm` a line-up, and `eid` with `rid` names a point in an area.
 */
export interface ReplyBody extends PlayBody, ExploreBody, Partial<PointPlace> {
  ob?: readonly ItemPair[];
  sm?: LineUp;
  records?: readonly object[];
}

registerComponents('beast', { BeastJDCItem, BeastRecordItem, BeastResItem, BeastRevengeItem, BeastTeamItem });

/** The modes in which beasts fight: the trial, the duel and the exploration. */
export class BeastActController extends BaseController<BeastActModel> {
  /**
   * Follows the `rcd` of the duel, which `#take` passes on, and asks the server for the recovery
   * when it is due.
   */
  readonly #recovery = new SettleTimer(() => this.send(ProtoType.MACHINEPLAY_DUEL_RECOVERY_REQ), {
    dueAtZero: true,
  });
  /**
   * Holds the wait until the next request for the teams' blood.
   */
  readonly #healing = new ModuleScope();

  constructor() {
    super(ControllerConst.BeastAct, new BeastActModel());
    this.views(LayerManager.UI_Popup, {
      BeastEmbattleView,
      BeastFightView,
      BeastSLGAwardView,
      BeastJDCRankView,
      BeastJDCAwardView,
      BeastSJYSelView,
      BeastTeamView,
      BeastTeamView2,
      BeastRecordView,
      BeastRevengeView,
    });
    // Serves the requests that have no `merge` of their own. One that has its own must call
    // `#take` itself if its reply can change the duel's countdown.
    const merge = (body: ReplyBody) => this.#take(body);
    // Lists of records stay out of the model and go straight to the listeners, as an empty list if
    // the reply has none.
    const listing = { merge: false, notify: ({ records }: ReplyBody) => [records ?? []] } as const;
    // `gains` is off because `#replay` shows the items itself once the battle is over. Trial and
    // duel share the key `fight`; an entry that needs another key must set it after the spread, as
    // the snatch does.
    const fight = {
      oneAtATime: 'fight',
      gains: false,
      outcome: (body: ReplyBody) => this.#replay(body),
    } as const;
    this.requests<ReplyBody>(
      {
        MACHINEPLAY_LOAD_REQ: {
          load: '加载machineplay数据完成',
          // Only the load replaces, and the model applies that to the exploration alone; the
          // records of trial and duel are merged here as well.
          merge: (body) => {
            this.#take(body, { replace: true });
            // The exploration may have stayed open while the connection was lost.
            this.#awaitHealing();
          },
        },
        MACHINEPLAY_TRIAL_ARRANGE_REQ: { body: (sm: string) => ({ sm }) },
        MACHINEPLAY_TRIAL_CHALLENGE_REQ: { body: (id: number) => ({ id }), ...fight },
        MACHINEPLAY_TRIAL_BUY_REQ: {},
        MACHINEPLAY_DUEL_ARRANGE_REQ: { body: (sm: string) => ({ sm }) },
        MACHINEPLAY_DUEL_REFRESH_REQ: {},
        MACHINEPLAY_DUEL_FIGHT_REQ: { body: (aid: number) => ({ aid }), ...fight },
        MACHINEPLAY_DUEL_EXCHANGE_REQ: { body: (index: Numeric) => ({ index }), gains: 'ob' },
        MACHINEPLAY_DUEL_RECOVERY_REQ: {},
        MACHINEPLAY_EXPLORE_ARRANGE_REQ: {
          body: (t: number, sm: string) => ({ t, sm }),
          // The team's id is taken from the arguments of the request, to file the returned line-up
          // under the right team.
          merge: (body, [teamId]: [number]) => {
            this.#take(body);
            if (body.sm) this.model.sjyVo.updateSm(teamId, body.sm);
          },
        },
        MACHINEPLAY_EXPLORE_EXCHANGE_REQ: { body: (index: Numeric) => ({ index }), gains: 'ob' },
        MACHINEPLAY_EXPLORE_DISPATCH_REQ: {
          body: (t: number, eid: number, rid: number) => ({ t, eid, rid }),
        },
        MACHINEPLAY_EXPLORE_SNATCH_REQ: {
          body: (t: number, eid: number, rid: number) => ({ t, eid, rid }),
          ...fight,
          // Each team may take a point of its own.
          oneAtATime: (t: number) => `team ${t}`,
        },
        MACHINEPLAY_EXPLORE_STOP_REQ: { body: (t: number, stop: boolean) => ({ t, stop }), gains: 'ob' },
        MACHINEPLAY_EXPLORE_SNATCHRECORD_REQ: listing,
        MACHINEPLAY_EXPLORE_REVENGE_REQ: {
          body: (aid: Numeric) => ({ aid }),
          merge: false,
          // A late reply, or one without an area, passes no place on to the listeners.
          notify: ({ eid, rid }, _args, { isLate }) =>
            isLate || !eid ? [] : [{ eid: Number(eid), rid: Number(rid) }],
        },
        MACHINEPLAY_EXPLORE_RECORD_REQ: { body: (t: number) => ({ t }), latest: true, ...listing },
        MACHINEPLAY_EXPLORE_RESPOINT_REQ: {
          body: (eid: number) => ({ eid }),
          // The area comes from the request. A reply without points counts as an empty list for
          // it.
          merge: ({ points }, [area]: [number]) => this.model.sjyVo.setResDict(points ?? [], area),
        },
        MACHINEPLAY_EXPLORE_TREAT_REQ: { body: (uid: Numeric | undefined) => ({ uid }) },
        MACHINEPLAY_EXPLORE_BUY_REQ: {},
        MACHINEPLAY_EXPLORE_REFRESH_REQ: {
          // The reply itself starts the next wait. Once the view is closed no request goes out, so
          // the chain ends until something asks again.
          merge: (body) => {
            this.model.sjyVo.updateData(body);
            this.#awaitHealing();
          },
        },
        MACHINEPLAY_EXPLORE_RESNUM_REQ: {},
      },
      { merge },
    );
    this.pushes<ReplyBody>({
      MACHINEPLAY_PUSH: { merge },
      MACHINEPLAY_EXPLORE_PUSH: {
        merge: false,
        notify: false,
        // The model is updated first, and the points that this has touched go out with the
        // notification. The automatic merge and notification are off so that neither happens
        // twice.
        after: (body) => this.model.notify(ProtoType.MACHINEPLAY_EXPLORE_PUSH, this.model.updateData(body)),
      },
      MACHINEPLAY_STOP_PUSH: { checked: true, notifyAs: ProtoType.MACHINEPLAY_EXPLORE_STOP_RES, gains: 'ob' },
    });
    exchangeShops.set(ExchangeType.beastJDC, {
      title: DUEL_SHOP,
      // The rows are built at each call, so the counts of past exchanges are current.
      rows: () => BeastActConfig.exchange.map((row) => offerOf(row, this.model.jdcVo.getExNum(row.index))),
      exchange: (index) => void this.send(ProtoType.MACHINEPLAY_DUEL_EXCHANGE_REQ, index),
    });
    exchangeShops.set(ExchangeType.beastSJY, {
      title: EXPLORE_SHOP,
      rows: () => BeastActConfig.sjyexchange.map((row) => offerOf(row, this.model.sjyVo.getExNum(row.index))),
      exchange: (index) => void this.send(ProtoType.MACHINEPLAY_EXPLORE_EXCHANGE_REQ, index),
    });
  }

  /** Keeps the teams' blood bars current for as long as the player looks at them. */
  beastActBarReq(): void {
    if (App.ViewManager.isOpen(ViewConst.BeastSJYView))
      void this.send(ProtoType.MACHINEPLAY_EXPLORE_REFRESH_REQ);
  }

  /**
   * Both timers are dealt with here, so that neither goes on asking on the strength of earlier
   * data.
   */
  override onReset(): void {
    this.#recovery.stop();
    this.#healing.begin();
  }

  #take(body: ReplyBody, options?: MergeOptions): void {
    this.model.updateData(body, options);
    // Bodies bring only what has changed, so one without `rcd` leaves the running countdown alone.
    // A value of 0 does count, as the test is for undefined only.
    if (body.jdcVo?.rcd !== undefined) this.#recovery.follow(this.model.jdcVo.rcd);
  }

  /**
   * Waits as long as the `autoTreat` setting says a beast needs to regain blood: "600,10" gives
   * 600 seconds, or 600000 milliseconds. With 0 seconds no wait is started.
   */
  #awaitHealing(): void {
    const { seconds } = BeastActConfig.autoTreat;
    this.#healing.begin();
    if (seconds > 0) this.#healing.every(seconds * 1000, () => this.beastActBarReq(), 1);
  }

  /**
   * Shows the items and announces the end of the fight after the battle view, so that the gains
   * don't give away the result. Without a report, or while `inPassing` holds, there is no view and
   * `end` runs at once. `FightOver` is sent even when nothing was gained.
   */
  #replay({ rst, ob }: ReplyBody): void {
    const end = () => {
      if (ob?.length) services.showItems(ob);
      this.model.notify(BeastActConst.FightOver);
    };
    if (rst && !inPassing.holds) App.ViewManager.open(ViewConst.BeastFightView, rst, end);
    else end();
  }
}

/**
 * Turns a shop row into what the exchange popup reads. `limit` takes the row's `type`, and the
 * number itself goes into `num`: a row with `limitnum` 5 of which 2 are used gives `num` 5 and
 * `hasExchange` 2.
 */
function offerOf({ index, goods, price, type, limitnum }: ShopRow, hasExchange: number): ExchangeData {
  const shows = { isShowResetLb: true, isShowNoLimit: true, isShowCount: true };
  return { id: index, reward: goods, dedicate: price, limit: type, num: limitnum, hasExchange, ...shows };
}
