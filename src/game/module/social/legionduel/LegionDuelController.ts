/*
 * Declares the duel's requests and pushes and merges what they bring into one LegionDuelModel,
 * which the screens read. The two paged lists take a longer path: a screen names only a tab, the
 * model's Pages decides which page comes next, and the answer is filed under the tab and page it
 * was asked for. A round's result and the final standings share one popup, and both wait until a
 * fight that the player watches has ended.
 */
import { askTwice } from '@/common/askTwice';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import type { Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import type { Answer, ServerBody } from '@/framework/module/rows';
import { unsent } from '@/framework/module/unsent';
import { services } from '@/framework/services';
import { LayerManager } from '@/framework/view/layers';
import { LegionDuelConst, LegionDuelMatchType, LegionDuelTeamType } from './LegionDuelConst';
import { LegionDuelModel } from './LegionDuelModel';
import { LegionDuelSide } from './LegionDuelSide';
import { LegionDuelMainView } from './main/LegionDuelMainView';
import { LegionDuelSignPage } from './main/LegionDuelSignPage';
import { LegionDuelTeam } from './main/LegionDuelTeam';
import { LegionDuelTeamPage } from './main/LegionDuelTeamPage';
import { LegionDuelBoutItem } from './match/LegionDuelBoutItem';
import { LegionDuelFightPage } from './match/LegionDuelFightPage';
import { LegionDuelFigure } from './match/LegionDuelFigure';
import { LegionDuelCourseItem } from './popups/LegionDuelCourseItem';
import { LegionDuelCourseItemItem } from './popups/LegionDuelCourseItemItem';
import { LegionDuelCourseView } from './popups/LegionDuelCourseView';
import { LegionDuelMsgItem } from './popups/LegionDuelMsgItem';
import { LegionDuelMsgView } from './popups/LegionDuelMsgView';
import { LegionDuelRankItem } from './popups/LegionDuelRankItem';
import { LegionDuelRankView } from './popups/LegionDuelRankView';
import { LegionDuelResultView } from './popups/LegionDuelResultView';
import { LegionDuelRewardItem } from './popups/LegionDuelRewardItem';
import { LegionDuelRewardView } from './popups/LegionDuelRewardView';
import type { LegionDuelCourseVo, LegionDuelRankVo, LegionDuelRoundResultVo } from './records';

// The shorthand keys make each class name its registered name, so renaming a class renames its
// registration too.
registerComponents('legionduel', {
  LegionDuelBoutItem,
  LegionDuelCourseItem,
  LegionDuelCourseItemItem,
  LegionDuelFightPage,
  LegionDuelFigure,
  LegionDuelMsgItem,
  LegionDuelRankItem,
  LegionDuelRewardItem,
  LegionDuelSide,
  LegionDuelSignPage,
  LegionDuelTeam,
  LegionDuelTeamPage,
});

/**
 * Goes out as `size` with the requests for both lists. Pages never looks at it, so a short page
 * doesn't end a list; without a page count from the server, only an empty page does.
 */
const PAGE = 10;

/**
 * The fields that the handlers below read by name.
 */
export interface DuelBody extends ServerBody {
  courseAs?: readonly LegionDuelCourseVo[];
  rankAs?: readonly LegionDuelRankVo[];
  /**
   * May be absent; Pages.add then keeps the list open until a page arrives without rows.
   */
  allPage?: number;
  rdsvo?: LegionDuelRoundResultVo;
}

/** Guild against guild: the leaders fight first, then three teams a side. */
export class LegionDuelController extends BaseController<LegionDuelModel> {
  constructor() {
    super(ControllerConst.LegionDuel, new LegionDuelModel());
    this.views(LayerManager.UI_Main, { LegionDuelMainView });
    this.views(LayerManager.UI_Popup, {
      LegionDuelMsgView,
      LegionDuelRankView,
      LegionDuelRewardView,
      LegionDuelCourseView,
      LegionDuelResultView,
    });
    // Joining and leaving a team share the key `team`, so a second tap can't start another of the
    // two while one is under way.
    this.requests<DuelBody>({
      LEGIONDUEL_LOADSTATE_REQ: { load: '加载仙盟对决完成' },
      LEGIONDUEL_SIGN_REQ: {},
      LEGIONDUEL_ENTERREADY_REQ: {},
      LEGIONDUEL_QUITREADY_REQ: { repeats: true },
      LEGIONDUEL_ENTERACTIVITY_REQ: {},
      LEGIONDUEL_QUITACTIVITY_REQ: { repeats: true },
      LEGIONDUEL_JOINTEAM_REQ: { body: (idx: number) => ({ idx }), oneAtATime: 'team' },
      LEGIONDUEL_QUITTEAM_REQ: { oneAtATime: 'team' },
      LEGIONDUEL_LOOKGAME_REQ: {
        body: (type: number, currPage: number, size: number) => ({ type, currPage, size }),
        // Files the rows under the tab and page that were asked for. Pages.add drops them when
        // these no longer fit: an answer for tab 1 is ignored once the player has turned to tab 2.
        merge: (body, [tab, page]: [number, number]) => {
          this.model.updateData(body);
          this.model.course.add(tab, page, body.courseAs, body.allPage);
        },
      },
      LEGIONDUEL_LOOKRANK_REQ: {
        body: (type: number, currPage: number, size: number) => ({ type, currPage, size }),
        merge: (body, [tab, page]: [number, number]) => {
          this.model.updateData(body);
          this.model.ranking.add(tab, page, body.rankAs, body.allPage);
        },
      },
      LEGIONDUEL_DETAIL_REQ: {
        body: (type: number | undefined, flag: number, round: number, bout: number) => ({
          type,
          flag,
          round,
          bout,
        }),
        latest: true,
        // Passes on match type, round and bout. A group request for round 2, bout 1 gives [1, 2,
        // 1]. For the peak the requested round is ignored and the live match's is used: with
        // `fvo.r` at 3, bout 1 gives [2, 3, 1].
        notify: (_body, [kind, _flag, round, bout]) =>
          kind === LegionDuelTeamType.peak
            ? [LegionDuelMatchType.peak, this.model.fvo?.r, bout]
            : [LegionDuelMatchType.group, round, bout],
      },
      LEGIONDUEL_REPORT_REQ: { body: (id: Numeric | undefined) => ({ id }), replay: 'rst' },
    });
    this.pushes<DuelBody>(
      {
        LEGIONDUEL_PUSH: {},
        LEGIONDUEL_PUSH_READY: {},
        LEGIONDUEL_PUSH_ACTIVITY: {},
        LEGIONDUEL_PUSH_SIGN: {},
        LEGIONDUEL_PUSH_LEGIONJOINORQUIT: {},
        LEGIONDUEL_PUSH_GAME: {
          // The wins are counted first because countWins builds on the match held so far; run
          // after updateData, it could write over a match that came in the same push.
          merge: (body) => {
            if (body.rdsvo) this.model.countWins(body.rdsvo);
            this.model.updateData(body);
          },
          after: ({ rdsvo }) => {
            // It would cover a fight that the player watches.
            if (rdsvo) services.tellAfterFight(() => App.ViewManager.open(ViewConst.LegionDuelResultView));
          },
        },
        LEGIONDUEL_PUSH_CLOSE: {
          after: ({ cls }) => {
            if (cls) services.tellAfterFight(() => this.#showStandings());
          },
        },
      },
      { checked: true },
    );
    // Clearing forgets the tab as well, so the next request starts at page 1, and an answer that
    // arrives before then matches no tab and is dropped.
    this.registerFunc(LegionDuelConst.LEGIONDUEL_CLEAR_COURSE, () => this.model.course.clear());
    this.registerFunc(LegionDuelConst.LEGIONDUEL_CLEAR_RANK, () => this.model.ranking.clear());
    // Takes the tab alone under the request's own id; #lookOn adds page and size before sending.
    this.registerFunc(ProtoType.LEGIONDUEL_LOOKGAME_REQ, (tab: number) =>
      this.#lookOn('course', ProtoType.LEGIONDUEL_LOOKGAME_REQ, tab),
    );
    this.registerFunc(ProtoType.LEGIONDUEL_LOOKRANK_REQ, (tab: number) =>
      this.#lookOn('ranking', ProtoType.LEGIONDUEL_LOOKRANK_REQ, tab),
    );
  }

  /** The result of a round that is still up goes on to the standings by itself, perhaps before a fight has ended. */
  #showStandings(): void {
    // Both conditions are checked when the delayed call runs, not when the push arrives, so
    // standings that have been shown and forgotten meanwhile open nothing.
    if (this.model.cls && !App.ViewManager.isOpen(ViewConst.LegionDuelResultView))
      App.ViewManager.open(ViewConst.LegionDuelResultView, true);
  }

  /** Screens name only the tab; each request is for the next page. */
  async #lookOn(
    list: 'course' | 'ranking',
    look: typeof ProtoType.LEGIONDUEL_LOOKGAME_REQ | typeof ProtoType.LEGIONDUEL_LOOKRANK_REQ,
    tab: number,
  ): Promise<Answer> {
    // Not a mere lookup: for a new tab it clears the rows and starts at page 1. With two of three
    // pages in it gives 3, with all three in it gives undefined and nothing is sent.
    const page = this.model[list].next(tab);
    if (page === undefined) return unsent;
    // The second function tells whether the page is still wanted. Once page 2 is in, the list
    // waits for page 3, so page 2 isn't asked for again; the same holds after a change of tab.
    return askTwice(
      () => this.send(look, tab, page, PAGE),
      () => this.model[list].waitsFor(tab, page),
    );
  }
}
