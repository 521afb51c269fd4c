/*
 * Connects the tournament to the server, the model and the rest of the game. The constructor files
 * the views, requests, pushes and entrances, after which replies and pushes flow into the model,
 * from which the screens draw. A load or the start of the seats stage initialises the model first,
 * while other stage pushes add to what it holds. Entering waits for a load unless the model is
 * current. Fights take their own way: the player's own is played with its result, one against him
 * is offered as a replay.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { chatChannels, contestChats } from '@/common/chat/chatChannels';
import { ChannelType } from '@/common/config/ChannelType';
import { confirm } from '@/common/confirm';
import { playThenResult } from '@/common/fight/playThenResult';
import { gates, isOpen } from '@/common/gates';
import { letsIn } from '@/common/hubs/letsIn';
import { PlayId } from '@/common/hubs/PlayId';
import { playCards } from '@/common/hubs/playCards';
import { timedModes } from '@/common/timedModes';
import { joinRich } from '@/engine/text/Rich';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import type { Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { services } from '@/framework/services';
import { tr, trRich } from '@/framework/tr';
import { LayerManager } from '@/framework/view/layers';
import { WjbzAwardView } from './WjbzAwardView';
import { WjbzCheerItem } from './WjbzCheerItem';
import { WjbzCheerView } from './WjbzCheerView';
import { WjbzConfig } from './WjbzConfig';
import { type WjbzBody, WjbzStage } from './WjbzConst';
import { WjbzFightforView } from './WjbzFightforView';
import { WjbzFund } from './WjbzFund';
import { WjbzFundView } from './WjbzFundView';
import { WjbzMainView } from './WjbzMainView';
import { WjbzModel } from './WjbzModel';
import { WjbzReportItem } from './WjbzReportItem';
import { WjbzSeatItem } from './WjbzSeatItem';
import { WjbzTree } from './WjbzTree';
import { WjbzZhanquView } from './WjbzZhanquView';
import '@/game/module/contest/shared/CheerBar';

const NOT_OPEN = 3336;
const HELP = 11625;
const CHEERED = 11651;
const BEATEN = 11780;
const SEAT_WON = 11781;
const LOST = 12357;
const ATTACKED = 11691;
const ATTACK_WON = 11690;
const ATTACK_LOST = 11689;

/** States of replies: no tournament runs; the seats have changed meanwhile. */
const CLOSED = 666;
const OUTDATED = 858;

// Runs as the module loads, before a controller can be constructed; the larger screens are filed
// as views in the constructor instead.
registerComponents('wjbz', { WjbzFund, WjbzTree, WjbzSeatItem, WjbzReportItem, WjbzCheerItem });

/** The tournament between servers: a fight for 32 seats, group games, and the bracket of their winners. */
export class WjbzController extends BaseController<WjbzModel> {
  constructor() {
    super(ControllerConst.Wjbz, new WjbzModel());
    this.views(LayerManager.UI_Main, {
      WjbzMainView,
      WjbzFightforView,
      WjbzCheerView,
      WjbzAwardView,
      WjbzZhanquView,
      WjbzFundView,
    });
    this.requests<WjbzBody>(
      {
        OVERLORD_QUERY_REQ: { load: '加载Wjbz数据完成' },
        OVERLORD_LOAD_REQ: {
          // A load goes through `#startWith`, so its body lands in an initialised model and isn't
          // mixed with older data.
          merge: (body) => this.#startWith(body),
          states: { [CLOSED]: NOT_OPEN },
        },
        OVERLORD_FIGHT_REQ: {
          // If the seats have changed meanwhile, the reply's body still updates the model, so the
          // screen can show the new holders.
          body: (pos: number) => ({ pos }),
          // Nobody keeps two seats: a second would cost him the first.
          oneAtATime: true,
          outcome: showFight,
          states: { [OUTDATED]: (body) => this.model.updateData(body) },
        },
        OVERLORD_FIGHT_CD_REQ: {},
        OVERLORD_WORSHIP_REQ: {},
        OVERLORD_CHEER_REQ: {
          body: (pos: number, cost: string) => ({ pos, cost }),
          oneAtATime: true,
          toast: CHEERED,
          close: ViewConst.LingBaoAttrUpView,
        },
        OVERLORD_VIEW_RPT_REQ: {
          body: (fid: Numeric | undefined) => ({ fid }),
          merge: false,
          notify: false,
          replay: 'rpt',
        },
        OVERLORD_ALL_FIGHT_REQ: {},
        OVERLORD_ALL_WORSHIP_REQ: {},
      },
      { gains: false },
    );
    // `OVERLORD_STAGE_PUSH` needs its own merge because it may begin a new tournament.
    // `OVERLORD_FIGHT_PUSH` leaves the model alone and only leads to the question in
    // `offerReplay`.
    this.pushes<WjbzBody>(
      {
        OVERLORD_STAGE_PUSH: { merge: (body) => this.#takeStage(body) },
        OVERLORD_CHEER_PUSH: {},
        OVERLORD_WORSHIP_PUSH: {},
        OVERLORD_PUSH: {},
        OVERLORD_FIGHT_PUSH: { merge: false, notify: false, after: offerReplay },
      },
      { gains: false },
    );
    this.#fileEntrances();
    contestChats.set(ViewConst.WjbzMainView, [ChannelType.wjbzCrossSer]);
  }

  /**
   * The model is only interrupted here; `initData` waits for the next load or seats stage.
   */
  override onReset(): void {
    this.model.interrupt();
  }

  #fileEntrances(): void {
    const level = WjbzConfig.getInitValue('openLv');
    const enter = () => void this.#enter();
    // Both `#enter` and `isOffered` ask this gate through `isOpen`, so it must be filed under the
    // same view id.
    gates.set(ViewConst.WjbzMainView, { level, day: WjbzConfig.getInitValue('openDay') });
    playCards.set(PlayId.Wjbz, { level, help: [HELP], enter });
    timedModes.set(ActivityIds.WJBZ, {
      picture: 'hd_btn_wjbz_png',
      // Functions, so that the times are read from the model whenever they are asked for, not once
      // at construction.
      opensIn: () => this.model.start.seconds(),
      closesIn: () => this.model.remain.seconds(),
      isOffered: () => {
        const { start, remain } = this.model;
        // `advTime` is in minutes and the countdown in seconds: 10 would offer the mode from 600
        // seconds before the start.
        const isNear = start.seconds() <= WjbzConfig.getInitNumber('advTime') * 60;
        return isOpen(ViewConst.WjbzMainView) && (isNear || remain.left() > 0);
      },
      enter,
    });
    chatChannels.set(ChannelType.wjbzCrossSer, {
      // Closed only while the main screen is open and the stage is negative, that is finished or
      // closed; stage 0 doesn't count.
      isClosed: () => this.model.s < 0 && App.ViewManager.isOpen(ViewConst.WjbzMainView),
    });
  }

  /** Other loads, such as that after a lost connection, open nothing. */
  async #enter(): Promise<void> {
    if (!isOpen(ViewConst.WjbzMainView, true)) return;
    // While the tournament is closed, the data is only queried again, and this tap opens no
    // screen.
    if (this.model.s === WjbzStage.closed) {
      void this.send(ProtoType.OVERLORD_QUERY_REQ);
      return;
    }
    // A current model skips the request. Otherwise the load has to be answered and let in before
    // the screen may open.
    if (!this.model.isCurrent && !(await letsIn(this.send(ProtoType.OVERLORD_LOAD_REQ)))) return;
    // Checked after the wait, since the screen may have been opened while the load was under way.
    if (!App.ViewManager.isOpen(ViewConst.WjbzMainView)) App.ViewManager.open(ViewConst.WjbzMainView);
  }

  #startWith(body: WjbzBody): void {
    // Has to come before the update: the other way round it would initialise over the data that
    // has just arrived.
    this.model.initData();
    this.model.updateData(body);
  }

  #takeStage(body: WjbzBody): void {
    // The seats stage, 6, is the first of the countdown and so begins a tournament: what is left
    // of the last one goes before the new body is taken.
    if (body.s === WjbzStage.seats) {
      this.model.forgetLast();
      this.#startWith(body);
    } else this.model.updateData(body);
    // Comes after both branches, so that the seats are set on the model as the new stage left it.
    // `pos` counts as given even when it is 0, as only undefined and null are ruled out.
    this.model.setSeats(body.result, body.pos !== undefined && body.pos !== null);
  }
}

function showFight({ fvo }: WjbzBody): void {
  if (!fvo) return;
  const { rpt, cvo, pos } = fvo;
  // Names the beaten opponent and the seat. It is built for a lost fight too; `isSucceed` tells
  // which of the two texts applies.
  const succeedText = joinRich([trRich(BEATEN, cvo.n), trRich(SEAT_WON, pos)]);
  void playThenResult(rpt, {
    result: { isSucceed: Number(rpt.v) === 1, succeedText, failText: trRich(LOST) },
  });
}

/** Somebody has fought the player for his seat, perhaps for one that he is still to see himself win. */
function offerReplay({ fvo }: WjbzBody): void {
  if (!fvo) return;
  const { rpt, cvo, pos } = fvo;
  // The report, opponent and place are held by this callback, so the question stays about this
  // fight even if it is asked later.
  services.tellAfterFight(async () => {
    const watches = await confirm({
      title: tr(ATTACKED),
      contStr: trRich(rpt.v ? ATTACK_WON : ATTACK_LOST, `${cvo.alias ?? ''}${cvo.n}`, pos),
      // A replay that ends by itself doesn't take the news with it.
      about: App.ViewManager.getOpenView(ViewConst.HomeBase),
    });
    // Played without the result texts that `showFight` passes, since the question has already told
    // how the fight went.
    if (watches) void playThenResult(rpt);
  });
}
