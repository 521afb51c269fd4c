/*
 * Puts the celebration together from the shared parts for holidays: how it looks, which state it
 * keeps, and for each tab the page, its requests and its popups. Pages send a request by its id
 * with plain arguments; the row of the same name here turns them into the body and may say what
 * follows the answer. Calendar, odds and the result of a game are made here from ready-made pages,
 * while the other screens have files of their own.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { dayState } from '@/common/activity/signIn';
import { tellResult } from '@/common/fight/playThenResult';
import { ItemUtils } from '@/common/ItemUtils';
import { drawRow } from '@/common/lottery/drawRow';
import { oddsPopup, signInPage } from '@/common/pages/pages';
import { canPay } from '@/common/shortage';
import { registerComponents } from '@/engine/ui/registry';
import { toNumber } from '@/framework/helpers/rewards';
import type { RequestRow } from '@/framework/module/rows';
import { setById } from '@/framework/module/rules';
import { trRich } from '@/framework/tr';
import type { DrawnBody } from '@/game/module/festival/shared/DrawnBody';
import { FULL_PAGE } from '@/game/module/festival/shared/holiday/HolidayRecord';
import { holiday } from '@/game/module/festival/shared/holiday/holiday';
import { holidayGame } from '@/game/module/festival/shared/holiday/holidayGame';
import { ofRun } from '@/game/module/festival/shared/holiday/holidayRows';
import { holidaySignIn } from '@/game/module/festival/shared/holiday/holidaySignIn';
import { luckyOdds, OFFERING } from '@/game/module/festival/shared/holiday/luckyPrizes';
import type { DropMap } from './CartRound';
import { CelebrateConfig } from './CelebrateConfig';
import { CelebrateLoginMaxDay } from './CelebrateConst';
import { CelebrateDrawPanel } from './CelebrateDrawPanel';
import { CelebrateDrawRankView } from './CelebrateDrawRankView';
import { CelebrateDrawView } from './CelebrateDrawView';
import { type CelebrateEvent, celebrateState, celebrateVisits } from './CelebrateEvent';
import { CelebrateGameView } from './CelebrateGameView';
import { CelebrateMainView } from './CelebrateMainView';
import { isDrawRed, packsPart, shopTab } from './celebrateOffers';
import { taskTab } from './celebrateTasks';

registerComponents('celebrate', { CelebrateDrawPanel });

const SIGN_IN = { day: 14643, toCome: 14644, claim: 14645, catchUp: 14646 };
const ODDS = { title: 14694, note: 14672, chance: 14693 };
const RESULT = { score: 14689, kinds: 14690, colour: 0xfbf0ca };

const calendar = holidaySignIn({
  view: 'CelebrateLoginView',
  // The calendar has room for seven days, so rows for later days are left out even if the settings
  // have them.
  rows: (event) =>
    ofRun(CelebrateConfig.login)(event).filter(({ days }) => toNumber(days) <= CelebrateLoginMaxDay),
  claim: 'CHRISTMASTWO_LOGINTAKE_REQ',
  catchUp: 'CHRISTMASTWO_RETROACTIVE_REQ',
  texts: SIGN_IN,
  // The price of making up for a day is checked before the request is sent.
  mayPay: (price) => canPay(price, OFFERING),
});

/** A day is marked where the player could make up for it now. */
const CelebrateLoginView = signInPage((event: CelebrateEvent) => {
  const content = calendar.content(event);
  // All four have to hold: the event runs, the day is over, it was missed, and its price is at
  // hand. With `ad` at 3, a missed day 2 can be marked, but day 3 can't.
  const canMakeUp = (day: number) =>
    !event.isEnd() &&
    event.state.ad > day &&
    dayState(day, event.state) === 'missed' &&
    ItemUtils.isAllItemsEnough(content.days.find((row) => row.day === day)?.price);
  return {
    ...content,
    // Set after the spread, so this look wins over one that the content might bring.
    dayLook: (day) => ({ title: `hlsd_fonts_d${day}t_png`, glows: true, isMissed: canMakeUp(day) }),
  };
});

const CelebrateDrawShowView = oddsPopup((event: CelebrateEvent) =>
  luckyOdds(ofRun(CelebrateConfig.draw)(event), ODDS),
);

/** The winter celebration, with a lucky draw, its ranking, and a cart that drops gifts. */
export const celebrate = holiday({
  name: 'Celebrate',
  id: ActivityIds.Celebrate,
  config: CelebrateConfig,
  main: 'CelebrateMainView',
  mainView: CelebrateMainView,
  isPopup: true,
  group: 'release_1157',
  look: {
    title: 'hlsd_fonts_title_png',
    background: 'hlsd_img_bg_jpg',
    banner: 'hlsd_img_banner_jpg',
    help: 14641,
    helpTitle: 14640,
    time: { textId: 14642 },
  },
  buttons: { separator: ',' },
  state: celebrateState,
  own: celebrateVisits,
  keys: {
    m: 'recharge',
    co: 'consume',
    pids: 'takes',
    lg: 'gifts',
    sp: 'stores',
    n: 'gameTimes',
    ts: 'times',
  },
  rules: { as: setById('r') },
  // A function, so the number is read from the settings when it is asked for.
  plays: () => CelebrateConfig.gameNum,
  darkAtEnd: true,
  // Besides the event's own reasons to glow, it glows until the main view was opened once, but not
  // after the end.
  show: (event) => ({ showEff: event.getActEff() || (!event.own.main && !event.isEnd()) }),
  tabs: [
    { ...calendar, page: CelebrateLoginView },
    {
      view: 'CelebrateDrawView',
      page: CelebrateDrawView,
      banner: FULL_PAGE,
      isRed: isDrawRed,
      requests: {
        CHRISTMASTWO_DRAW_REQ: {
          // The order is that of the call in the draw view: first how many draws, then the way of
          // paying.
          body: (n: number, t: number) => ({ n, t }),
          ...drawRow,
        } satisfies RequestRow<DrawnBody>,
        CHRISTMASTWO_LOADRANK_REQ: { body: (currPage: number, size: number) => ({ currPage, size }) },
      },
      popups: { CelebrateDrawRankView, CelebrateDrawShowView },
    },
    taskTab,
    shopTab,
    holidayGame({
      view: 'CelebrateGameView',
      page: CelebrateGameView,
      requests: {
        CHRISTMASTWO_START_REQ: {},
        CHRISTMASTWO_SAVE_REQ: { body: (n: number) => ({ n }), repeats: true },
        CHRISTMASTWO_END_REQ: {
          // Only the score is sent. The drops are passed along all the same, because `outcome`
          // gets the same arguments and needs them for the result.
          body: (n: number, _drops: DropMap) => ({ n }),
          // Compared with undefined, so that a game which ended with 0 still shows its result.
          outcome: (_body, [score, dropMap]: [score?: number, dropMap?: DropMap]) =>
            score !== undefined && showResult(score, dropMap),
        },
      },
    }),
  ],
  parts: [packsPart],
});

/**
 * Kinds that were never hit are missing from the map and count as 0. Sizes are added up: 2 big
 * houses, 1 small one and 3 stockings are told as 3 houses, 0 yetis and 3 stockings.
 */
function showResult(
  score: number,
  { bigHouse = 0, smallHouse = 0, bigYeti = 0, smallYeti = 0, sock = 0 }: DropMap = {},
): void {
  tellResult({
    text: trRich(RESULT.score, score),
    textColor: RESULT.colour,
    textPoint: 330,
    descText: trRich(RESULT.kinds, smallHouse + bigHouse, smallYeti + bigYeti, sock),
    descColor: RESULT.colour,
    descTextY: 400,
  });
}
