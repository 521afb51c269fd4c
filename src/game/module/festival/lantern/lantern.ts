/*
 * Declares the lantern event as one `holiday` record, from its config, state and greeting down to
 * its tabs and the requests they send. The tile and riddle tabs spell out their request bodies and
 * the rule for their red dot, while the task and sign-in tabs come from shared season builders
 * that are given rows and request names. The state in `event.state` decides the riddle dot and,
 * through `firstClaimable`, the greeting. The reply to a guess goes through `showVerdict`, which
 * turns it into a result with its rewards.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { tellResult } from '@/common/fight/playThenResult';
import { App } from '@/framework/App';
import type { Numeric } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { ReplyBody, RequestRow } from '@/framework/module/rows';
import { trRich } from '@/framework/tr';
import { FULL_PAGE } from '@/game/module/festival/shared/holiday/HolidayRecord';
import { holiday } from '@/game/module/festival/shared/holiday/holiday';
import { playsLeft } from '@/game/module/festival/shared/holiday/holidayGame';
import { ofRun } from '@/game/module/festival/shared/holiday/holidayRows';
import { SEASON } from '@/game/module/festival/shared/season/season';
import { firstClaimable, seasonSignIn } from '@/game/module/festival/shared/season/seasonSignIn';
import { seasonTasks } from '@/game/module/festival/shared/season/seasonTasks';
import { type LanternEvent, lanternOwn, lanternState } from './LanternEvent';
import { YuanxiaoShopView } from './pointsShop';
import { Yuanxiao2048View } from './Yuanxiao2048View';
import { YuanxiaoCdmMidiView } from './YuanxiaoCdmMidiView';
import { YuanxiaoCdmRewardView } from './YuanxiaoCdmRewardView';
import { YuanxiaoCdmView } from './YuanxiaoCdmView';
import { YuanxiaoConfig } from './YuanxiaoConfig';
import { YuanxiaoGiftView } from './YuanxiaoGiftView';
import { YuanxiaoMainView } from './YuanxiaoMainView';
import { YuanxiaoRankMainView } from './YuanxiaoRankMainView';
import { YuanxiaoView } from './YuanxiaoView';

const RIGHT = 13852;
const WRONG = 13853;

/** What the reply to a guess brings. */
export interface VerdictBody extends ReplyBody {
  /** Whether the riddle is solved. */
  result?: boolean | number;
}

/**
 * `result` is tested for truth, since it may be a boolean or a number: true and 1 give the text
 * for a right answer, while false, 0 or a missing field give the other. `ob` is handed on in both
 * cases.
 */
function showVerdict({ result, ob }: VerdictBody): void {
  tellResult({ descText: trRich(result ? RIGHT : WRONG), rewardList: ob });
}

/** The lanterns rise by themselves once after the login, if a day's reward waits. */
function showYuanxiaoView({ own, state }: LanternEvent): void {
  // The flag is set only when the view really opens. If no reward waits yet, it stays unset and a
  // later call can still greet. The comparison with `undefined` is strict, so that a result of 0
  // would count as claimable.
  if (own.hasGreeted || firstClaimable(state) === undefined) return;
  own.hasGreeted = true;
  App.ViewManager.open(ViewConst.YuanxiaoView);
}

/** The lantern event, with tiles to merge and riddles to guess. Its tabs stand in the order of `YuanxiaoType`. */
export const lantern = holiday({
  ...SEASON,
  name: 'Yuanxiao',
  id: ActivityIds.Yuanxiao,
  config: YuanxiaoConfig,
  main: 'YuanxiaoView',
  mainView: YuanxiaoView,
  look: { title: 'hxyx_fonts_title_png' },
  keys: { tiems: 'gameTimes' },
  state: lanternState,
  own: lanternOwn,
  // The setting is read when the function is called, not while this module loads.
  plays: () => YuanxiaoConfig.getInitNumber('freeTimes'),
  staysWhenGone: true,
  greets: showYuanxiaoView,
  screens: { YuanxiaoMainView },
  tabs: [
    {
      view: 'Yuanxiao2048View',
      page: Yuanxiao2048View,
      banner: FULL_PAGE,
      popups: { YuanxiaoShopView, YuanxiaoRankMainView },
      requests: {
        YUANXIAO_START_REQ: { body: (free: boolean) => ({ free }) },
        YUANXIAO_SETTLE_REQ: { body: (point: number) => ({ point }), repeats: true },
        YUANXIAO_END_REQ: {},
        YUANXIAO_SHOP_REQ: { body: (id: number, count: number) => ({ id, count }) },
      },
      isRed: (event) => playsLeft(event) > 0,
    },
    {
      view: 'YuanxiaoCdmView',
      page: YuanxiaoCdmView,
      banner: FULL_PAGE,
      popups: { YuanxiaoCdmMidiView, YuanxiaoCdmRewardView },
      requests: {
        YUANXIAO_GUESS_REQ: {
          // The arguments come by position, in the order in which the caller lists them after the
          // request. The rewards of this reply are shown by `showVerdict`, so a change to
          // `outcome` must keep them visible.
          body: (free: boolean, uid: Numeric, answer: string) => ({ free, uid, answer }),
          gains: false,
          outcome: showVerdict,
        } satisfies RequestRow<VerdictBody>,
        YUANXIAO_REFRESH_REQ: {},
      },
      // Both parts are needed. With `cdmNum` at 0 the dot stays off though riddles are open, and
      // with 3 it stays off once each puzzle has a `guess`. An empty list of puzzles gives no dot
      // either.
      isRed: ({ state }) => state.cdmNum > 0 && state.puzzles.some(({ guess }) => !guess),
    },
    seasonTasks({
      view: 'YuanxiaoTaskView',
      rows: ofRun(YuanxiaoConfig.present),
      claim: 'YUANXIAO_STAGETAKE_REQ',
    }),
    {
      view: 'YuanxiaoGiftView',
      page: YuanxiaoGiftView,
      requests: { YUANXIAO_BUYGIFTS_REQ: { body: (id: number) => ({ id }) } },
    },
    seasonSignIn({
      view: 'YuanxiaoLoginView',
      rows: ofRun(YuanxiaoConfig.login),
      claim: 'YUANXIAO_LOGINTAKE_REQ',
      catchUp: 'YUANXIAO_RETROACTIVE_REQ',
      // Day 3 reads 'hxyx_fonts_d3_png', so each day of the login rows needs an image of that
      // name.
      dayLook: (day) => ({ title: `hxyx_fonts_d${day}_png` }),
    }),
  ],
});
