/*
 * Joins the hunt's model to the server's messages, to its screens and to the hubs that lead into
 * it. Replies and pushes are merged into the model, and some message names are registered again
 * with functions that add something before sending: the points held, a time stamp or a flag on the
 * box. A fight is replayed before its gains are shown. When the hunt ends for a player who is on
 * the map, the ranking is fetched anew from its first page, and that reply opens the podium.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { contestChats } from '@/common/chat/chatChannels';
import { ChannelType } from '@/common/config/ChannelType';
import type { FightReport } from '@/common/fight/FightReport';
import { playThenResult } from '@/common/fight/playThenResult';
import { gates } from '@/common/gates';
import { PlayId } from '@/common/hubs/PlayId';
import { playCards } from '@/common/hubs/playCards';
import { timedModes } from '@/common/timedModes';
import { clock } from '@/engine/clock';
import { type Rich, rich } from '@/engine/text/Rich';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import type { Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import type { RequestTaking } from '@/framework/module/functionTypes';
import type { Answer } from '@/framework/module/rows';
import { unsent } from '@/framework/module/unsent';
import { services } from '@/framework/services';
import { trRich } from '@/framework/tr';
import { LayerManager } from '@/framework/view/layers';
import { GrandHuntCollectBar } from './GrandHuntCollectBar';
import { GrandHuntConfig } from './GrandHuntConfig';
import { GrandHuntConst, GrandHuntStateType } from './GrandHuntConst';
import { GrandHuntMainView } from './GrandHuntMainView';
import { type GrandHuntBody, GrandHuntModel } from './GrandHuntModel';
import { GrandHuntRankView } from './GrandHuntRankView';
import { GrandHuntRewardView } from './GrandHuntRewardView';

registerComponents('grandhunt', { GrandHuntCollectBar });

const CLOSED = 10569;
const HELP = 13230;
const UNRANKED = 13238;
const RESULT = 13252;
const FINAL_POINTS = 13260;
const TO_RANKING = 13262;

const PAGE = 18;
const PODIUM = 3;

/** The hunt in the tomb: for a while all players share one map with its monsters and boxes. */
export class GrandHuntController extends BaseController<GrandHuntModel> {
  constructor() {
    super(ControllerConst.GrandHunt, new GrandHuntModel());
    this.views(LayerManager.UI_Main, { GrandHuntMainView });
    this.views(LayerManager.UI_Popup, { GrandHuntRankView, GrandHuntRewardView });
    this.requests<GrandHuntBody>({
      DUNGEON_LOADSTATE_REQ: { load: '加载帝陵探宝完成' },
      DUNGEON_ENTER_REQ: { repeats: true },
      DUNGEON_QUIT_REQ: {},
      DUNGEON_MOVE_REQ: { body: (x: number, y: number) => ({ x, y }), repeats: true },
      DUNGEON_ATKMONSTER_REQ: {
        body: (id: Numeric, _points: number) => ({ id }),
        // The replay of a second fight would take the place of the first, whose points it would claim too.
        oneAtATime: true,
        // The second argument holds the points from the moment of sending, since a push may raise
        // the model's own before the reply comes. Sent at 120 and answered with 150, the fight
        // shows a gain of 30.
        merge: (body, [, before = this.model.t]) => {
          if (body.fr) this.#showFight(body, body.fr, Number(before));
          this.model.updateData(body);
        },
        // With a fight to replay the gains are held back here, because #showFight hands them to
        // the result that follows it.
        gains: ({ fr, ob }) => !fr && ob,
      },
      DUNGEON_LOOKRANK_REQ: {
        body: (currPage: number, _isFinal: boolean) => ({ currPage, size: PAGE }),
        // The counter moves by single steps. If the ranking was cleared while page 3 was under
        // way, the counter stands at 0 and that reply doesn't push it to 3, so the next look still
        // asks for page 1.
        merge: (body, [page]: [page?: number]) => {
          if (page === this.model.currPage + 1) this.model.currPage = page;
          this.model.updateRank(body);
        },
        after: (_body, [, isFinal]) => isFinal && this.#showPodium(),
      },
      // The shortest page there is brings his place. Its row says too little for a list that is being read.
      [GrandHuntConst.ASK_OWN_PLACE]: {
        message: 'DUNGEON_LOOKRANK_REQ',
        body: () => ({ currPage: 1, size: 1 }),
        merge: ({ as, me }) => this.model.updateRank(this.model.currPage ? { me } : { as, me }),
      },
      // Who has left the map gives the box up, also when the reply comes late: nobody else could open it.
      DUNGEON_BOXBEGIN_REQ: {
        body: (p: string) => ({ p }),
        outcome: () => isOnMap() || this.model.breakBox(),
      },
      DUNGEON_BOXEND_REQ: { body: (p: string) => ({ p }), gains: 'ob' },
      DUNGEON_BOXBREAK_REQ: { body: (p: string) => ({ p }) },
    });
    this.pushes<GrandHuntBody>(
      { DUNGEON_PUSH: {}, DUNGEON_PUSH_REFRESH: { notify: (body) => [body] } },
      { checked: true, merge: (body) => this.#follow(body) },
    );
    // The points travel as an extra argument that the body leaves out; they are there for the
    // merge above.
    this.registerFunc(ProtoType.DUNGEON_ATKMONSTER_REQ, (id: Numeric) =>
      this.send(ProtoType.DUNGEON_ATKMONSTER_REQ, id, this.model.t),
    );
    this.registerFunc(ProtoType.DUNGEON_LOOKRANK_REQ, this.#look);
    this.registerFunc(GrandHuntConst.DUNGEON_CLEAR_RANK, () => this.model.clearRank());
    this.registerFunc(GrandHuntConst.END_HUNT, this.#end);
    this.#registerBoxes();
    this.#offer();
    const channel = ChannelType.grandHunt;
    contestChats.set(ViewConst.GrandHuntMainView, [channel, false, ViewConst.GrandHuntMainView, channel]);
  }

  #offer(): void {
    const gate = {
      level: GrandHuntConfig.getInitValue('openLv'),
      day: GrandHuntConfig.getInitValue('openDay'),
    };
    const enter = () => this.model.checkOpen();
    gates.set(ViewConst.GrandHuntMainView, { ...gate, obstacle: () => this.#obstacle() });
    playCards.set(PlayId.GrandHunt, {
      ...gate,
      enter,
      help: [HELP],
      rank: { picture: 'hw_btn_pm_png', open: () => App.ViewManager.open(ViewConst.GrandHuntRankView) },
      openRewards: () => App.ViewManager.open(ViewConst.GrandHuntRewardView),
      cooldown: () => this.model.getJoinTime(),
    });
    timedModes.set(ActivityIds.GrandHunt, {
      picture: 'hd_btn_dltb_png',
      // The model counts in milliseconds and the hubs get seconds. Rounding up keeps a rest of 200
      // ms at 1, so the count reaches 0 no sooner than the time itself.
      opensIn: () => Math.ceil(this.model.getNowTime() / 1000),
      closesIn: () => Math.ceil(this.model.getLeftTime() / 1000),
      isOffered: () => this.model.s !== GrandHuntStateType.shut,
      // When its time is up the map lets nobody in, even before the server says that it is over.
      awaitsReturn: () =>
        this.model.isInGame &&
        this.model.getLeftTime() > 0 &&
        !App.ViewManager.isMainScreen(ViewConst.GrandHuntMainView),
      enter,
    });
  }

  #obstacle(): number | Rich | undefined {
    // The closed hunt is named before the waiting time, and undefined means that the way is free.
    // A wait of 1 ms still counts as a full second, so nobody gets in early.
    if (this.model.getLeftTime() <= 0) return CLOSED;
    const wait = Math.ceil(this.model.getJoinTime() / 1000);
    return wait > 0 ? rich(`${wait}秒后方可再次进入`) : undefined;
  }

  #registerBoxes(): void {
    this.registerFunc(ProtoType.DUNGEON_BOXBEGIN_REQ, (p: string) => {
      // Beginning and breaking off stamp the time before the request leaves, whatever the answer;
      // ending an opening leaves the stamp as it was.
      this.model.lastTime = clock.now();
      return this.send(ProtoType.DUNGEON_BOXBEGIN_REQ, p);
    });
    this.registerFunc(ProtoType.DUNGEON_BOXBREAK_REQ, (p: string) => {
      this.model.lastTime = clock.now();
      return this.#closeBox(ProtoType.DUNGEON_BOXBREAK_REQ, p, 'isBreak');
    });
    this.registerFunc(ProtoType.DUNGEON_BOXEND_REQ, (p: string) =>
      this.#closeBox(ProtoType.DUNGEON_BOXEND_REQ, p, 'isEnd'),
    );
  }

  /** The box wears the flag until the request has ended, in whatever way. */
  async #closeBox(
    request: RequestTaking<[p: string]>,
    p: string,
    flag: 'isEnd' | 'isBreak',
  ): Promise<Answer> {
    // The box is looked up once and kept over the wait, so the flag comes off the same object that
    // got it, even if the map has dropped the box meanwhile.
    const box = this.model.panelDataMap.box.get(p);
    // Has to be set before sending: GrandHuntCollectBar passes over a box with either flag, and so
    // doesn't count or collect it again while the request runs.
    if (box) box[flag] = true;
    const answer = await this.send(request, p);
    if (box) {
      box[flag] = false;
      box.isRefused = !answer.ok;
    }
    return answer;
  }

  /** Asks for the next page of the ranking, if there is one. */
  async #look(isFinal = false): Promise<Answer> {
    const { currPage, allPage } = this.model;
    // An allPage of 0 means that no page count is known yet, so the request goes out. At page 3 of
    // 3 nothing is sent.
    if (allPage && currPage >= allPage) return unsent;
    return this.send(ProtoType.DUNGEON_LOOKRANK_REQ, currPage + 1, isFinal);
  }

  #showFight(
    { dmg = 0, t = this.model.t, r, ob }: GrandHuntBody,
    fr: FightReport,
    pointsBefore: number,
  ): void {
    const gained = t - pointsBefore;
    const result = () => ({
      isSucceed: true,
      text: trRich(RESULT, dmg, gained, t, r || this.model.r || trRich(UNRANKED)),
      textPoint: 380,
    });
    void playThenResult(fr, { background: 'zd_bg_zdcj09_jpg', result, gains: ob });
  }

  #follow(body: GrandHuntBody): void {
    // The end comes before the merge. Once the model is no longer open the map closes itself on
    // the next update, and #end would not find the player there any more. A body without a state
    // leaves the model's in force.
    if ((body.s ?? this.model.s) !== GrandHuntStateType.open) this.#end();
    this.model.updateData(body);
  }

  /** Whoever is on the map at the end is shown the best three. */
  #end(): void {
    const wasThere = this.model.isInGame && isOnMap();
    // Cleared at once, because the map's own clock and the server's push can both report the end.
    // The second call finds it false and returns, so the podium is asked for once.
    this.model.isInGame = false;
    if (!wasThere) return;
    // The best three stand on the first page, so the pages read so far are forgotten before
    // looking.
    this.model.clearRank();
    void this.#look(true);
  }

  /** It would cover a last fight that is still being replayed, whose result then opens over it. */
  #showPodium(): void {
    // The slice is a list of its own. Clearing or reloading the ranking during a replay doesn't
    // empty the podium.
    const best = this.model.as.slice(0, PODIUM);
    services.tellAfterFight(() =>
      App.ViewManager.open(
        ViewConst.WarfareRankFinalView,
        best.map(({ r, cvo, dljf = 0 }) => ({ s: dljf, r, vo: cvo, params: FINAL_POINTS })),
        'xmdz_fonts_jfpm_png',
        TO_RANKING,
        () => App.ViewManager.open(ViewConst.GrandHuntRankView),
      ),
    );
  }
}

const isOnMap = () => App.ViewManager.isOpen(ViewConst.GrandHuntMainView);
