/*
 * Sets up six events whose tiers open as a count rises. Most answers to claims come from
 * `claimTier`, which is told the targets and the names of the fields to use. A payment passes
 * through `paid`, which first adds it to the counts, then lets `reachDay` see whether the day is
 * complete and `paySingle` send a letter, and at last joins the news into one push. Draws are
 * counted in `sees`, and `newDay` clears the daily event.
 */
import type { Look } from '@sandbox/art/look';
import { eventRecords, eventState, runEvents, runsFor } from '@sandbox/events';
import { changed, range } from '@sandbox/growth';
import type { Answer, Body, Player, Reply } from '@sandbox/module';
import { defineSandbox } from '@sandbox/module';
import { storeProduct } from '@sandbox/modules/player/recharge';
import { mailTo } from '@sandbox/modules/social/mail';
import {
  banner,
  claimTier,
  countPayment,
  gift,
  giftPairs,
  granting,
  inHub,
  tierText,
  visitPage,
} from '@sandbox/offers';
import { ActivityIds } from '@/common/activity/ActivityIds';

const { LingBaoAct, CHARGESTONE, DailyRechargeAct, SingleRecharge, LCXIANLIAct, LXXIANLIAct } = ActivityIds;

const DRAWS = [10, 30, 60, 100];
const TOTALS = [60, 300, 680, 1280, 3280, 6480, 10000];
/**
 * The lowest target is 1, so any whole payment reaches it. The event starts at 300, with the first
 * two tiers open.
 */
const DAILY = [1, 300, 680];
/**
 * Matched exactly, not as thresholds: a payment of 50 brings nothing. The place in the list picks
 * the gift.
 */
const SINGLE = [6, 30, 68, 128];
/**
 * Its length is also the number of days that `claimAll` asks for.
 */
const DAYS = [1, 2, 3, 4, 5];
/** What has to be recharged on each of them. */
const DAILY_COST = 60;

/**
 * `num` starts at 30, half of `DAILY_COST`, so the day in progress still lacks 30.
 */
const days = (name: string, icon: Look, reached: number) => ({
  atmp: { name, reward: tierText(DAYS), cost: `${DAILY_COST}` },
  state: {
    days: reached,
    num: 30,
    alGet: [],
    costMap: Object.fromEntries(range(1, reached).map((day) => [day, DAILY_COST])),
    isSuper: 0,
  },
  icon,
  ...inHub(),
});
/** Counts the day in progress once enough is recharged on it. */
function reachDay(player: Player, id: number): Body {
  const state = eventState<ReturnType<typeof days>['state']>(player, id);
  // The entry in `costMap` keeps a day from counting twice. With `days` at 4 and an entry for day
  // 4, a payment that lifts `num` to 60 makes it 5; the next finds no entry for day 5 and changes
  // nothing.
  if (state.num >= DAILY_COST && state.costMap[state.days]) state.days += 1;
  return { id, days: state.days };
}
/** The reward of a single payment comes by letter, once for each amount. */
function paySingle(player: Player, price: number): Reply['pushes'] {
  const { g } = eventState<{ g: number[] }>(player, SingleRecharge);
  const runs = eventRecords(player).some(({ id }) => id === SingleRecharge);
  // A product without a known price arrives as NaN, which is not in `SINGLE` and ends here too.
  if (!runs || !SINGLE.includes(price) || g.includes(price)) return undefined;
  // Noted before the letter is made, so a second payment of 30 sends none. The amount 6 is in `g`
  // from the start.
  g.push(price);
  const content = `道友单笔充值${price}元，好礼随信奉上。`;
  const r = giftPairs(SINGLE.indexOf(price));
  return {
    ...mailTo(player, { title: '单笔充值', cn: '执事长老来信{0}', content, r }),
    ACTIVITY_REFRESH_PUSH: { id: SingleRecharge, g },
  };
}
/**
 * The keys name, in this order, the field of the request, the count in the state and the list of
 * tiers taken.
 */
const claimDay = (id: number) => claimTier(id, { targets: DAYS, keys: ['day', 'days', 'alGet'] });
const claimAll =
  (id: number): Answer<unknown> =>
  (_request, _state, player) => {
    const state = eventState<{ days: number; isSuper: number }>(player, id);
    // The gift is passed only when all five days are reached and `isSuper` is still 0. The count
    // rises inside the function, so it changes only if `granting` calls it, and the answer carries
    // the new value 1.
    return granting(player, state.days >= DAYS.length && !state.isSuper && gift(5), () => ({
      isSuper: ++state.isSuper,
    }));
  };

/** Lists of tiers, each with some to claim. Payments in the store count towards them. */
export default defineSandbox({
  tables: runEvents({
    [LingBaoAct]: {
      atmp: { name: '灵宝有礼', reward: tierText(DRAWS) },
      state: { total: 32, hasGot: [] },
      icon: 'flaming-pearl purple',
      ...inHub(),
    },
    [CHARGESTONE]: {
      atmp: { name: '累充送礼', reward: tierText(TOTALS) },
      state: { r: 320, hasGot: [] },
      icon: 'crystal-cluster cyan',
      ...inHub(),
    },
    [DailyRechargeAct]: {
      atmp: { name: '每日充值', reward: tierText(DAILY, (target, place) => `${place + 1},${target}`) },
      state: { rg: 300, ag: [] },
      icon: 'sunrise orange',
    },
    [SingleRecharge]: {
      atmp: { name: '单笔充值', reward: tierText(SINGLE) },
      state: { g: [6] },
      icon: 'copper-coins gold',
      ...inHub(),
    },
    [LCXIANLIAct]: days('连充仙礼', 'calendar red', 4),
    [LXXIANLIAct]: days('连续献礼', 'stairs-goal jade', 5),
  }),
  replies: {
    ACT_LINGBAO_GET_REQ: claimTier(LingBaoAct, { targets: DRAWS, keys: ['num', 'total', 'hasGot'] }),
    ACT_ACCRECHARGE_REQ: claimTier(CHARGESTONE, {
      targets: TOTALS,
      keys: ['id', 'r', 'hasGot'],
      isSilent: true,
    }),
    ACT_DAILYRECHARGE_REWARD_REQ: claimTier(DailyRechargeAct, { targets: DAILY, keys: ['tag', 'rg', 'ag'] }),
    KEEP_RECHARGE_CLAIM_REQ: claimDay(LCXIANLIAct),
    KEEP_RECHARGE_CLASUP_REQ: claimAll(LCXIANLIAct),
    ACT_KEEP_REBATE_REQ: claimDay(LXXIANLIAct),
    ACT_KEEP_REBATE_CLASUP_REQ: claimAll(LXXIANLIAct),
  },
  sees: (request, { num }, _state, player) => {
    if (request !== 'LBSTORE_LOTTERY_REQ' || !runsFor(player, LingBaoAct)) return undefined;
    const draws = eventState<{ total: number }>(player, LingBaoAct);
    // `Number` keeps this an addition: from 32, ten draws give 42, whereas a string would be
    // joined on as 3210.
    const news = changed(draws, { total: draws.total + Number(num) });
    return { ACTIVITY_REFRESH_PUSH: { id: LingBaoAct, ...news } };
  },
  // Both fields go together: with `rg` kept, tiers would still be reached, and with `ag` kept,
  // those taken yesterday would stay closed.
  newDay: (_state, player) => ({
    ACTIVITY_REFRESH_PUSH: {
      id: DailyRechargeAct,
      ...changed(eventState(player, DailyRechargeAct), { rg: 0, ag: [] }),
    },
  }),
  paid: (productId, _state, player) => {
    const keys = { [CHARGESTONE]: 'r', [DailyRechargeAct]: 'rg', [LCXIANLIAct]: 'num' };
    // Has to run first, since `reachDay` reads the `num` that is raised here. If nothing is
    // counted, no letter is sent either.
    const news = countPayment(productId, player, keys)?.ACTIVITY_REFRESH_PUSH;
    if (!news) return undefined;
    const single = paySingle(player, Number(storeProduct(productId)?.price));
    // Without a letter the empty list vanishes in `flat`, which also opens `news` if that is a
    // list.
    const ofEvents = [news, reachDay(player, LCXIANLIAct), single?.ACTIVITY_REFRESH_PUSH ?? []];
    // `single` has a refresh push of its own; the joined list, which contains it, must come later
    // to replace it.
    return { ...single, ACTIVITY_REFRESH_PUSH: ofEvents.flat() };
  },
  texts: {
    3320: '领取',
    3337: '送{0}',
    3338: '累计充值{0}仙石（{1}/{2}）',
    3339: '充值愈多，所赠愈厚',
    3351: '领取奖励',
    11488: '抽取灵宝 <font color="0x833f03">{0}</font> 次',
    11489: '<font color="0x4c773a">{0}{1}</font>',
    12122: '前往充值',
    12123: '今日已充值 <font color="0x4c773a">{0}</font> 仙石',
    12124: '任意充值',
    12125: '充{0}仙石',
    13034: '活动已结束',
    13489: '单笔充值达到指定金额，即有好礼',
    13490: '剩余时间：{0}',
    13491: '单笔充值{0}元',
    13492: '去充值',
    13493: '奖励自动送到信箱，每档限得一次',
  },
  pictures: {
    lbhd_img_banner_jpg: banner('flaming-pearl purple', '灵宝现世'),
    lcsl_img_banner_jpg: banner('crystal-cluster cyan', '聚石成山'),
    mrcz_img_banner_jpg: banner('sunrise orange', '日进斗金', 'popup'),
    dbcz_img_banner_jpg: banner('copper-coins amber', '一掷千金'),
    lcxl_img_banner_jpg: banner('calendar red', '日日有礼'),
    lxxl_img_banner_jpg: banner('stairs-goal jade', '步步登高'),
  },
  visits: [
    visitPage('ChargeStone', CHARGESTONE),
    visitPage('LingBaoActView', LingBaoAct),
    ['DailyRechargeActMainView', DailyRechargeAct],
    visitPage('SingleRechargeView', SingleRecharge),
    visitPage('LcXianliAct', LCXIANLIAct),
    visitPage('LxXianliAct', LXXIANLIAct),
  ],
});
