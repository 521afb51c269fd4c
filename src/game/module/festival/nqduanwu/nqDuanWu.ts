/*
 * Declares the whole event as one settings object that `holiday` turns into its pages: sign-in,
 * tasks, packs, the race, the draw, and a shop beside them. Server data arrives under the short
 * names in `keys` and is read by the long ones, as `ts` becomes `state.times`. Rows come from the
 * tables of `NQDuanWuConfig`, narrowed by `ofRun`; only the sign-in days choose their reader when
 * asked. The object is built while the module loads, so whatever depends on settings or state sits
 * in functions that run later.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { SignIn } from '@/common/activity/signIn';
import { SettingIds } from '@/common/config/SettingIds';
import { GameUtils } from '@/common/GameUtils';
import { perDraw } from '@/common/lottery/drawPrice';
import type { DayLook } from '@/common/pages/SignInDayItem';
import { isAmong } from '@/framework/helpers/isAmong';
import { toPair } from '@/framework/helpers/rewards';
import { tr, trRich } from '@/framework/tr';
import { showsResult } from '@/game/module/festival/shared/game/showsResult';
import { type AnyHoliday, FULL_PAGE } from '@/game/module/festival/shared/holiday/HolidayRecord';
import { holiday } from '@/game/module/festival/shared/holiday/holiday';
import { holidayDraw } from '@/game/module/festival/shared/holiday/holidayDraw';
import { holidayGame } from '@/game/module/festival/shared/holiday/holidayGame';
import { holidayPacks } from '@/game/module/festival/shared/holiday/holidayPacks';
import { ofRun, readAs, whole } from '@/game/module/festival/shared/holiday/holidayRows';
import { fromStore, holidayShop } from '@/game/module/festival/shared/holiday/holidayShop';
import { holidaySignIn } from '@/game/module/festival/shared/holiday/holidaySignIn';
import { holidayTasks } from '@/game/module/festival/shared/holiday/holidayTasks';
import { holidayTotals } from '@/game/module/festival/shared/holiday/holidayTotals';
import { NQDuanWuConfig } from './NQDuanWuConfig';
import { NQDuanWuGameView } from './NQDuanWuGameView';
import { NQDuanWuLotteryPanel } from './NQDuanWuLotteryPanel';
import { NQDuanWuRankView } from './NQDuanWuRankView';

/**
 * Ids of texts for `tr` and `trRich`. They must stand above `nqDuanWu`, because `TEXTS.total` is
 * read while that object is being built, and a `const` can't be read before its own line has run.
 */
const TEXTS = { mileage: 14244, drawOne: 14240, drawTen: 14241, total: 12452 };

/** The dragon-boat event, with a race down the river. */
export const nqDuanWu = holiday({
  name: 'NQDuanWu',
  id: ActivityIds.NQDuanWu,
  config: NQDuanWuConfig,
  main: 'NQDuanWuMainView',
  group: 'release_1151',
  look: { title: 'lzzb_fonts_title_png', background: 'lzzb_img_bg_jpg', banner: 'lzzb_img_banner_jpg' },
  buttons: { usual: '签到;任务;礼包;龙舟;祈福' },
  keys: { sp: 'stores', pids: 'takes', r: 'recharge', c: 'consume', n: 'gameTimes', t: 'total', ts: 'times' },
  // A function, so the setting is looked up when the number is wanted and not while the module
  // loads.
  plays: () => NQDuanWuConfig.getInitNumber('gameTimes'),
  tabs: [
    holidaySignIn({
      view: 'NQDuanWuLoginView',
      rows: daysOf,
      claim: 'DRAGONBOAT_LOGINTAKE_REQ',
      catchUp: 'DRAGONBOAT_RETROACTIVE_REQ',
      event: undefined,
      dayLook,
    }),
    holidayTasks({
      view: 'NQDuanWuGiveView',
      rows: ofRun(NQDuanWuConfig.present),
      claim: 'DRAGONBOAT_PRESENTREWARD_REQ',
      texts: { recharge: 14057, consume: 14058, below: 14059, reached: 14060, claim: 14055 },
    }),
    holidayPacks({
      view: 'NQDuanWuGiftView',
      rows: ofRun(NQDuanWuConfig.gift),
      buy: 'DRAGONBOAT_BUYGIFTS_REQ',
      style: { priceText: 14079 },
    }),
    holidayGame({
      view: 'NQDuanWuGameView',
      page: NQDuanWuGameView,
      popups: { NQDuanWuRankView },
      requests: {
        DRAGONBOAT_DRAGONBOATSTART_REQ: {},
        DRAGONBOAT_DRAGONBOATSAVE_REQ: { body: (n: number, m: number) => ({ n, m }), repeats: true },
        DRAGONBOAT_DRAGONBOATREWARD_REQ: {
          // The race hands over three numbers but only the first two go into the request; the
          // third serves the result text alone. There it is split off from the collected total: 12
          // collected with 4 extra reads "8 + 4", and 12 with no extra reads "12".
          body: (n: number, m: number, _extra: number) => ({ n, m }),
          ...showsResult(([collected, mileage, extra]: [number, number, number]) => ({
            text: trRich(TEXTS.mileage, mileage),
            isNeedIconText: true,
            iconID: NQDuanWuConfig.gameItem,
            iconStr: extra ? `${collected - extra} + ${extra}` : String(collected),
          })),
        },
      },
    }),
    holidayDraw({
      view: 'NQDuanWuLotteryView',
      banner: FULL_PAGE,
      Panel: NQDuanWuLotteryPanel,
      hero: 'zqdw_img_hero_png',
      prizes: ofRun(NQDuanWuConfig.lottery),
      draw: ['DRAGONBOAT_DRAW_REQ', 'n', 't'],
      // Both costs are looked up anew at each call, then `perDraw` makes the price function that
      // is applied to the count at once.
      price: (count) => perDraw(costOf('lotteryCost1'), costOf('lotteryCost2'))(count),
      totals: holidayTotals({
        rows: ofRun(NQDuanWuConfig.totalreward),
        claim: 'DRAGONBOAT_DRAWREWARD_REQ',
        text: TEXTS.total,
      }),
      // Counts down the draws: with `totalTimes` at 100 and 30 in `state.times`, the headline is
      // "70".
      shows: ({ state }) => ({
        headline: String(NQDuanWuConfig.getInitNumber('totalTimes') - state.times),
      }),
      // Whether it is too late, and whether the player can pay, is left to the server.
      rules: () => ({
        event: undefined,
        // Bag space is the one thing checked on this side, and the check doesn't depend on the
        // count.
        may: () => GameUtils.isBagSpace(),
        skipId: SettingIds.NQDuanWu,
        outlasts: 2500,
        again: [],
        // Just a count of 1 gets the single label; whatever else is offered gets the other one.
        label: ({ count }) => tr(count === 1 ? TEXTS.drawOne : TEXTS.drawTen),
        costTexts: [12133, 11310],
      }),
    }),
  ],
  shop: holidayShop({
    view: 'NQDuanWuShopView',
    rows: readAs(ofRun(NQDuanWuConfig.store), fromStore),
    buy: ['DRAGONBOAT_SHOP_REQ', 'n'],
    texts: { title: 14061, held: 14062, note: 14065, unlimited: 14063, limited: 14064 },
    lights: 'running',
  }),
});

/**
 * Function declarations are hoisted, so `nqDuanWu` above can refer to these helpers although they
 * come after it.
 */
function costOf(key: string) {
  return toPair(NQDuanWuConfig.getInitValue(key));
}

/** The days need name no run; those that do count only in theirs. */
function daysOf(event: Pick<AnyHoliday, 'actData'>) {
  const { login } = NQDuanWuConfig;
  // One row with a `paramver` is enough to send the whole table through `ofRun`, rows without one
  // included. If no row has it, or the table is empty, `whole` is used. Either gives back a
  // function of the event, hence the second call.
  return (login.rows.some(({ paramver }) => paramver !== undefined) ? ofRun : whole)(login)(event);
}

/** A lotus, which is open once its day is reached. */
function dayLook(day: number, { ad = 0, loginTake }: SignIn, isSelect: boolean): DayLook {
  // Before the first sign-in `ad` falls back to 0, so day 1 is still closed. With `ad` at 3, day 3
  // is "hwk" and day 4 is "hw". The ending "xz" is added just for the selected day while it is
  // untaken, as in "zqdw_img_hwkxz_png".
  const lotus = day <= ad ? 'hwk' : 'hw';
  return {
    title: `zqdw_fonts_d${day}_png`,
    background: 'zqdw_img_qdd_png',
    picture: `zqdw_img_${lotus}${isSelect && !isAmong(loginTake, day) ? 'xz' : ''}_png`,
  };
}
