/*
 * Defines the whole festival as one object for holiday(): the season's shared settings, this
 * festival's own, and five tabs. Each tab joins a view to its config rows or page and to the
 * requests that it may send. The state starts from wheelState, whose fields the turntable page and
 * its red dot read. The turntable tab declares both the choice of the centre prize and the draw,
 * so its page and popup send through the same entry.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { limitLine, unchecked } from '@/common/activity/offers';
import { drawRow } from '@/common/lottery/drawRow';
import { canPay, says } from '@/common/shortage';
import { toPair } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { showsResult } from '@/game/module/festival/shared/game/showsResult';
import { FULL_PAGE } from '@/game/module/festival/shared/holiday/HolidayRecord';
import { holiday } from '@/game/module/festival/shared/holiday/holiday';
import { holidayGame } from '@/game/module/festival/shared/holiday/holidayGame';
import { holidayPacks } from '@/game/module/festival/shared/holiday/holidayPacks';
import { ofRun } from '@/game/module/festival/shared/holiday/holidayRows';
import { SEASON, SEASON_LOOK } from '@/game/module/festival/shared/season/season';
import { seasonSignIn } from '@/game/module/festival/shared/season/seasonSignIn';
import { seasonTasks } from '@/game/module/festival/shared/season/seasonTasks';
import { NydActConfig } from './NydActConfig';
import { NydActHotpotView } from './NydActHotpotView';
import { NydActIntegRewardView } from './NydActIntegRewardView';
import { NydActRankMainView } from './NydActRankMainView';
import { NydActTurntableSelView } from './NydActTurntableSelView';
import { NydActTurntableView } from './NydActTurntableView';
import { wheelState } from './NydEvent';

const TEXTS = { short: 13665, points: 13663, price: 11157 };

/**
 * Turns the price text into a pair before asking whether it can be paid; the sign-in tab takes
 * this as its check.
 */
function mayPay(price: string): boolean {
  return canPay(toPair(price), says(TEXTS.short));
}

/** The new year's day with a turntable and a hot pot. */
export const nydAct = holiday({
  ...SEASON,
  name: 'NydAct',
  id: ActivityIds.NydAct,
  config: NydActConfig,
  main: 'NydActMainView',
  group: 'release_1140',
  look: {
    ...SEASON_LOOK,
    title: 'com_fonts_hdyd_png',
    background: 'hdyd_img_bg_jpg',
    banner: 'hdyd_img_banner_jpg',
    help: 13664,
  },
  keys: { r: 'recharge', c: 'consume', pids: 'takes', n: 'gameTimes' },
  state: wheelState,
  // A function, so the limit is read from the settings when it is asked for and not while this
  // module loads.
  plays: () => NydActConfig.getInitNumber('hotpotLimit'),
  tabs: [
    seasonSignIn({
      view: 'NydActLoginView',
      rows: ofRun(NydActConfig.sign),
      claim: 'YUANDAN_LOGINTAKE_REQ',
      catchUp: 'YUANDAN_RETROACTIVE_REQ',
      // Day 3 gives hdyd_fonts_d3_png when selected and hdyd_fonts_w3_png otherwise, so both
      // pictures must exist for each day.
      dayLook: (day, _signIn, isSelect) => ({
        background: isSelect ? 'hdyd_img_dlxz_png' : 'hdyd_img_dl_png',
        title: `hdyd_fonts_${isSelect ? 'd' : 'w'}${day}_png`,
      }),
      // The highest day logged: logins of 1, 2 and 4 give 4. The leading 0 answers for an empty
      // list, where Math.max alone would give -Infinity.
      today: ({ logins }) => Math.max(0, ...logins.map(Number)),
      mayPay,
    }),
    seasonTasks({
      view: 'NydActTaskView',
      rows: ofRun(NydActConfig.present),
      claim: 'YUANDAN_PRESENTREWARD_REQ',
    }),
    {
      view: 'NydActTurntableView',
      page: NydActTurntableView,
      banner: FULL_PAGE,
      popups: { NydActTurntableSelView },
      requests: {
        YUANDAN_CHOOSEPOOL_REQ: {
          // The choice view makes its button usable only once an id is chosen.
          body: (id: number | undefined) => ({ id }),
          close: ViewConst.NydActTurntableSelView,
          // The choice is made once.
          oneAtATime: true,
        },
        YUANDAN_DRAW_REQ: { ...drawRow },
      },
      // Draws left are enough, whether or not the centre prize is chosen yet.
      isRed: ({ state }) => state.ts > 0,
    },
    holidayPacks({
      view: 'NydActGiftView',
      rows: ofRun(NydActConfig.giftbag),
      buy: 'YUANDAN_BUYGIFTS_REQ',
      style: { priceText: TEXTS.price, check: unchecked, checksBag: true, limit: limitLine },
    }),
    holidayGame({
      view: 'NydActHotpotView',
      page: NydActHotpotView,
      popups: { NydActIntegRewardView, NydActRankMainView },
      requests: {
        YUANDAN_HOTPOTSTART_REQ: {},
        YUANDAN_HOTPOTSAVE_REQ: { body: (s: number) => ({ s }), repeats: true },
        YUANDAN_HOTPOTREWARD_REQ: {
          // The argument is sent as s; the points shown come from the first entry of the reply,
          // not from what was sent.
          body: (s: number) => ({ s }),
          ...showsResult(([points]: [number]) => ({ text: trRich(TEXTS.points, points) })),
        },
      },
    }),
  ],
});
