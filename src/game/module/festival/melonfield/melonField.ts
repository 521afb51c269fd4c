/*
 * Declares the summer event as one `holiday` call: its look, its shared record, five tabs and a
 * shop. Each tab comes from a builder or a plain object, and is given config rows and the names of
 * its requests. The `taken` handler then settles what a reply does to the record, above all to the
 * digs in `state.progress`. Three fields of `own` carry facts between calls: `mole` and `waiting`
 * tell `taken` which dig a reply belongs to, and `gotState` tells `latestOpenDay` whether it has
 * already searched.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { claimedLast } from '@/common/activity/goalRows';
import { limitLine } from '@/common/activity/offers';
import { askCount } from '@/common/activity/shopRows';
import { dayState, type SignIn, todayOrShown } from '@/common/activity/signIn';
import { SettingIds } from '@/common/config/SettingIds';
import { GameUtils } from '@/common/GameUtils';
import { perDraw } from '@/common/lottery/drawPrice';
import { totalRow } from '@/common/pages/DuanWuTotalView';
import { canPay, says } from '@/common/shortage';
import { CollectType } from '@/framework/helpers/CollectType';
import { toNumber, toPair, toPairList } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { Rule } from '@/framework/module/Rule';
import { tr } from '@/framework/tr';
import { FULL_PAGE } from '@/game/module/festival/shared/holiday/HolidayRecord';
import { holiday } from '@/game/module/festival/shared/holiday/holiday';
import { holidayDraw } from '@/game/module/festival/shared/holiday/holidayDraw';
import { playsLeft } from '@/game/module/festival/shared/holiday/holidayGame';
import { holidayPacks } from '@/game/module/festival/shared/holiday/holidayPacks';
import { ofRun, readAs } from '@/game/module/festival/shared/holiday/holidayRows';
import { fromStore, holidayShop } from '@/game/module/festival/shared/holiday/holidayShop';
import { holidaySignIn } from '@/game/module/festival/shared/holiday/holidaySignIn';
import { holidayTasks } from '@/game/module/festival/shared/holiday/holidayTasks';
import { holidayTotals } from '@/game/module/festival/shared/holiday/holidayTotals';
import { CATCH_LIST, catchTotals } from './catchTotals';
import { NO_DIGS, readRecord } from './digRules';
import { MelonCutPanel, WHOLE_MELON } from './MelonCutPanel';
import { huntState, melonEvent, melonOwn } from './MelonEvent';
import { MelonFieldSummerConfig as Config } from './MelonFieldSummerConfig';
import { MelonFieldSummerGameView } from './MelonFieldSummerGameView';
import { MelonSignInPanel } from './MelonSignInPanel';

/**
 * `checkPurchase` hands `short` to `canPay` for a price of a single item. Whether the event has
 * ended is asked first, so an ended event refuses a price of several items too.
 */
const TEXTS = { draws: 14196, drawTotal: 14197, short: 3562 };

/** The replies that bring the reward of a day. */
const TAKES_DAY: readonly number[] = [ProtoType.YUEXIA_LOGINTAKE_RES, ProtoType.YUEXIA_RETROACTIVE_RES];

/** The banner's line belongs to the calendar. */
const NO_LINE = { desc: undefined };

/**
 * Made once and used twice: the draw tab takes it as its `totals`, and the event's own `totals`
 * falls back to it for a list other than `CATCH_LIST`.
 */
const drawTotals = holidayTotals({
  rows: ofRun(Config.totalreward1),
  claim: 'YUEXIA_GETS_REQ',
  text: TEXTS.drawTotal,
});

/** Goes back to the latest day that is not taken, once after each day that is. */
function latestOpenDay(signIn: SignIn, dayCount: number, shown?: number): number {
  // With 5 as the latest day, days 4 and 5 claimed and day 3 not, the walk stops at 3, sets
  // `gotState` and returns 3; later calls then return what `todayOrShown` gives. If all five are
  // claimed the walk reaches 0, `gotState` stays false and the latest day is returned, so the next
  // call searches again.
  const { own } = melonEvent();
  const latest = todayOrShown(signIn, dayCount, shown);
  if (own.gotState) return latest;
  let open = latest;
  while (open > 0 && dayState(open, signIn) === 'claimed') open--;
  own.gotState = open > 0;
  return open || latest;
}

/** A price of several items is left to the dialog that asks for the count. */
const checkPurchase = (price: string) =>
  !melonEvent().isEnd(true) && (toPairList(price).length > 1 || canPay(price, says(TEXTS.short)));

/** The summer event in the melon field, with a hunt for moles. */
export const melonField = holiday({
  name: 'MelonFieldSummer',
  id: ActivityIds.MelonFieldSummer,
  config: Config,
  main: 'MelonFieldSummerMainView',
  group: 'release_1150',
  look: {
    title: 'gtyx_fonts_title_png',
    background: 'gtyx_img_bg_jpg',
    banner: 'gtyx_img_banner_jpg',
    line: 11662,
    help: 14200,
    time: { textId: 14050 },
  },
  state: huntState,
  own: melonOwn,
  rules: { progress: new Rule({ take: (held, said) => (said ? readRecord(String(said)) : held) }) },
  // The order matters. The earlier progress is put back first and the wipe to `NO_DIGS` comes
  // after it, so a changed field without its own progress ends up empty even when misses were
  // waiting. With `waiting` at 1 a move reply keeps the record it brought; at 2 the one from
  // `before` returns.
  taken: ({ state, own }, body, messageId, before) => {
    // The misses before it are answered first, on a slow line only after it was sent.
    const isMole = messageId === ProtoType.YUEXIA_MOVE_RES && own.mole?.isSent && !own.waiting;
    // `isMole` already demands a mole that was sent and no miss still waiting, so the reply to an
    // earlier miss can't pass for the catch.
    const isCatch = isMole && own.mole?.isCaught;
    // The reply to a miss brings its own record, which knows nothing of the digs that came after it.
    if (messageId === ProtoType.YUEXIA_MOVE_RES && own.waiting > 1) state.progress = before.progress;
    // The reply to a catch may have come too late, or only the event's record after a lost connection.
    const isOtherField = state.cur !== before.cur || state.catchs !== before.catchs;
    // A changed `cur` or `catchs` wipes the digs only if the body has no progress of its own; a
    // record that came along with the new field is kept.
    if (isCatch || messageId === ProtoType.YUEXIA_START_RES || (isOtherField && !body.progress))
      state.progress = NO_DIGS;
    // Cleared only now, because `isCatch` above still reads the mole. The reply to a miss leaves
    // it in place for its own reply. Dropping `gotState` after a taken day lets `latestOpenDay`
    // search once more.
    if (isMole) own.mole = undefined;
    if (TAKES_DAY.includes(messageId)) own.gotState = false;
  },
  plays: () => Config.getInitNumber('gameTimes'),
  totals: (event, list) => {
    const goals = (list === CATCH_LIST ? catchTotals : drawTotals).goals(event);
    const rows = goals.map((goal) =>
      totalRow({ ...goal, have: Math.min(goal.have, goal.need), glows: false }),
    );
    // Each `have` is cut to its `need` by now, so 14 of 10 is shown as 10 of 10, and no row glows.
    return { rows: claimedLast(rows) };
  },
  tabs: [
    holidaySignIn({
      view: 'MelonFieldSummerLoginView',
      rows: ofRun(Config.login),
      claim: 'YUEXIA_LOGINTAKE_REQ',
      catchUp: 'YUEXIA_RETROACTIVE_REQ',
      Panel: MelonSignInPanel,
      nextDay: latestOpenDay,
      texts: { day: 14053, claim: 14055, catchUp: 14056, toCome: 14054 },
      // The background is the same for each day, but the title needs a picture of its own: day 3
      // asks for `gtyx_fonts_d3t_png`.
      dayLook: (day) => ({ background: 'gtyx_img_fl_png', title: `gtyx_fonts_d${day}t_png` }),
    }),
    {
      ...holidayTasks({
        view: 'MelonFieldSummerGiveView',
        rows: ofRun(Config.present),
        claim: 'YUEXIA_TAKES_REQ',
        texts: { recharge: 14057, consume: 14058, below: 14059, reached: 14060, claim: 14055 },
      }),
      banner: NO_LINE,
    },
    {
      ...holidayPacks({
        view: 'MelonFieldSummerGiftView',
        rows: ofRun(Config.gift),
        buy: 'YUEXIA_GETGIFTS_REQ',
        style: { priceText: 14079 },
      }),
      banner: NO_LINE,
    },
    {
      view: 'MelonFieldSummerGameView',
      page: MelonFieldSummerGameView,
      banner: { ...FULL_PAGE, ...NO_LINE },
      requests: {
        YUEXIA_START_REQ: {},
        YUEXIA_MOVE_REQ: {
          // The arguments come by position, point first. A call without progress sends an empty
          // string, not a missing field.
          body: (point: string, progress = '') => ({ point, progress }),
          gains: false,
          lateGains: 'ob',
        },
        ...catchTotals.requests,
      },
      // One reason is enough: with no plays left and no total to claim, a `cur` above 0 still
      // lights the tab.
      isRed: (event) => catchTotals.isRed(event) || event.state.cur > 0 || playsLeft(event) > 0,
    },
    holidayDraw({
      view: 'MelonFieldSummerBurstView',
      banner: { ...FULL_PAGE, ...NO_LINE },
      Panel: MelonCutPanel,
      hero: WHOLE_MELON,
      prizes: ofRun(Config.lottery),
      draw: ['YUEXIA_LOTTERY_REQ', 'num', 'type'],
      // Both costs are read again whenever a price is asked for, and `perDraw` turns them into the
      // function that is applied to the count.
      price: (count) =>
        perDraw(
          toPair(Config.getInitValue('lotteryCost1')),
          toPair(Config.getInitValue('lotteryCost2')),
        )(count),
      totals: drawTotals,
      // Counts down from the setting: 100 in all and 30 drawn leaves 70.
      shows: ({ state }) => ({
        left: Config.getInitNumber('totalTimes') - state.times,
      }),
      // Whether it is too late, and whether the player can pay, is left to the server.
      rules: () => ({
        event: undefined,
        // Room in the bag is the one thing asked about on this side before a draw.
        may: () => GameUtils.isBagSpace(),
        skipId: SettingIds.Melon,
        again: [],
        label: ({ count }) => tr(TEXTS.draws, GameUtils.parseNumberToChinese(count)),
        costTexts: [12133, 11310],
      }),
    }),
  ],
  shop: holidayShop({
    view: 'MelonFieldSummerShopView',
    // The kind of the limit only words it.
    rows: readAs(ofRun(Config.store), (row) => ({
      ...fromStore(row),
      limittype: toNumber(row.num) > 0 ? CollectType.Forever : CollectType.Never,
    })),
    buy: ['YUEXIA_STORE_REQ', 'count'],
    texts: { title: 13862, held: 11669, note: 11943 },
    style: {
      ask: askCount,
      checksBag: true,
      check: checkPurchase,
      // The `limittype` set on the rows above knows only `Forever`, for a `num` above 0, and
      // `Never`. The wording needs the `type` of the store table, so it is looked up again by id
      // and written after the spread; an id without a row gives undefined.
      limit: (goods) => limitLine({ ...goods, limitType: Config.store.get(goods.id)?.type }),
    },
  }),
});
