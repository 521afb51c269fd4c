/*
 * Sets up the lucky draw for the holiday: its prices, prizes, texts and two popups, one for the
 * odds and one for the rewards that a number of draws brings. The prize rows feed both the draw
 * and the odds, and `totals` both the draw and its popup, so each pair shows the same data. The
 * popups are opened by name, so the keys in `popups` must match `oddsView` and `totalsView`.
 */
import { claimableFirst, wordedRow } from '@/common/activity/goalRows';
import { SettingIds } from '@/common/config/SettingIds';
import { showDrawn } from '@/common/lottery/showDrawn';
import { goalsPopup, oddsPopup } from '@/common/pages/pages';
import { canPay } from '@/common/shortage';
import { tr, trRich } from '@/framework/tr';
import { FULL_PAGE, type HolidayEvent } from '@/game/module/festival/shared/holiday/HolidayRecord';
import { holidayDraw } from '@/game/module/festival/shared/holiday/holidayDraw';
import { ofRun, readAs } from '@/game/module/festival/shared/holiday/holidayRows';
import { holidayTotals } from '@/game/module/festival/shared/holiday/holidayTotals';
import { luckyOdds, OFFERING, wonPrizes } from '@/game/module/festival/shared/holiday/luckyPrizes';
import { SpringtideConfig } from './SpringtideConfig';
import { SpringtideDrawPanel } from './SpringtideDrawPanel';

const TEXTS = { skip: 14720, total: 14721, one: 14724, ten: 14725, note: 14726 };
const ODDS = { title: 14727, chance: 14729, note: 14731 };
const TOTALS = { title: 14732, below: 14734, reached: 14735, claim: 14736, wait: 14737, note: 14738 };

/**
 * A function of the event, not a list: the odds popup calls it with the event that it shows.
 */
const prizes = ofRun(SpringtideConfig.lucky);

/**
 * Renames `num` to `times`, under which the totals expect the number of draws.
 */
const totals = holidayTotals({
  rows: readAs(ofRun(SpringtideConfig.luckyNum), ({ num, reward }) => ({ times: num, reward })),
  claim: 'SPRINGTIDE_DRAWREWARD_REQ',
  text: 14733,
});

/**
 * Rows are worded first and then sorted, so that those to claim stand at the top.
 */
const SpringtideDrawTotalView = goalsPopup((event: HolidayEvent) => ({
  title: tr(TOTALS.title),
  note: trRich(TOTALS.note),
  rows: claimableFirst(totals.goals(event).map((goal) => wordedRow(TOTALS, goal))),
}));

const SpringtideDrawRewardView = oddsPopup((event: HolidayEvent) => luckyOdds(prizes(event), ODDS));

/** The lucky draw, whose reply names the prizes by their rows. */
export const springtideDraw = holidayDraw({
  view: 'SpringtideDrawView',
  Panel: SpringtideDrawPanel,
  banner: FULL_PAGE,
  hero: 'syhc_img_hero_png',
  prizes: readAs(prizes, (prize) => ({ ...prize, reward: prize.item })),
  draw: ['SPRINGTIDE_DRAW_REQ', 'n', 't'],
  // Any count but 1 gets the price for ten, so another size of draw would need its own case here.
  price: (count) =>
    count === 1
      ? { ticket: SpringtideConfig.drawItemOne, currency: SpringtideConfig.drawGoldOne }
      : { ticket: SpringtideConfig.drawItemTen, currency: SpringtideConfig.drawGoldTen },
  totals,
  oddsView: 'SpringtideDrawRewardView',
  totalsView: 'SpringtideDrawTotalView',
  popups: { SpringtideDrawRewardView, SpringtideDrawTotalView },
  // The headline counts down to the certain prize but stops at 1: with a limit of 50, 48 draws
  // leave 2, and 50 still show 1.
  shows: ({ state }) => ({
    headline: `再抽 ${Math.max(SpringtideConfig.drawMax - state.times, 1)} 次至幸运上限`,
    line: trRich(TEXTS.total, state.total),
    note: trRich(TEXTS.note),
    skipText: trRich(TEXTS.skip),
  }),
  rules: () => ({
    may: ({ cost }) => canPay(cost, OFFERING),
    label: ({ count }) => tr(count === 1 ? TEXTS.one : TEXTS.ten),
    skipId: SettingIds.Springtide,
    // Looks the prizes up in the whole table, not in the event's selection used for the odds.
    result: (body) => showDrawn(wonPrizes(SpringtideConfig.lucky, body)),
  }),
});
