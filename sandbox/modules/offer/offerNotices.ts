/*
 * Sets up eight events, most of them small notices with a banner, and the few claims and counters
 * they need. Payments enter through paid, which raises the cycle's remain and then lets rebate add
 * up money for its one letter. Spending enters through sees, which feeds the cost that the red
 * packet is worked out from. Claims check the event state first and change it in the callback
 * given to granting.
 */
import { eventState, runEvents, runsFor } from '@sandbox/events';
import { changed } from '@sandbox/growth';
import { defineSandbox, type Player } from '@sandbox/module';
import { storeProduct } from '@sandbox/modules/player/recharge';
import { mailTo } from '@sandbox/modules/social/mail';
import { banner, countPayment, countSpending, gift, gold, granting, inHub, visitPage } from '@sandbox/offers';
import { EntryId } from '@/common/activity/ActEnterConfig';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ItemIds } from '@/common/config/ItemIds';

const {
  RECHARGEREBATE,
  XHCZAct,
  XFHBAct,
  TunnelEver,
  FirstRechargeAct,
  JUESHIGFACT,
  XiYingGongCe,
  MARRIAGEACT,
} = ActivityIds;

/**
 * Used both as the price shown in the table and as the amount that each claim takes off remain.
 */
const CYCLE = 300;
/** How much of what is spent comes back, in per cent. */
const SHARE = 15;
/** What has to be recharged for the rebate, in money, and how many times as much it is. */
const [REBATED, TIMES] = [648, 2];
/**
 * Turns the rebate from money into gold: 2 * 648 * 10 = 12960.
 */
const STONES_PER_UNIT = 10;

/** Counts a payment. The one that reaches the sum brings the rebate by letter. */
function rebate(productId: string, player: Player) {
  // While the event does not run for the player, payments are not added to paid either.
  if (!runsFor(player, TunnelEver)) return undefined;
  const state = eventState<{ paid: number }>(player, TunnelEver);
  // Kept from before the addition, because the letter depends on crossing the sum, not on being
  // above it.
  const before = state.paid;
  // A product the store does not know adds 0.
  state.paid += Number(storeProduct(productId)?.price ?? 0);
  // From 600, a payment of 68 leads to 668 and sends the letter. The next one starts at 668 and
  // stops here, so the letter goes out once. Landing on exactly 648 counts as reaching it.
  if (before >= REBATED || state.paid < REBATED) return undefined;
  return mailTo(player, {
    title: '充值盛典',
    cn: '坊市掌柜来信{0}',
    content: `道友已充值满${REBATED}元，返利随信奉上。`,
    r: [gold(TIMES * REBATED * STONES_PER_UNIT)],
  });
}

/** Events of one number, and those that only tell of something. */
export default defineSandbox({
  tables: runEvents({
    [RECHARGEREBATE]: {
      atmp: { name: '充值赠礼', reward: `3-60,${gift(3)}`, cost: '0.5' },
      state: { day: 3, claimed: false },
      icon: 'present red',
      ...inHub(),
    },
    [XHCZAct]: {
      atmp: { name: '循环充值', cost: String(CYCLE) },
      state: { remain: 420 },
      icon: 'cycle jade',
      ...inHub(),
    },
    [XFHBAct]: {
      atmp: { name: '消费红包', cost: String(SHARE) },
      state: { cost: 999 },
      // Rounds down to whole gold: the starting cost of 999 gives 149.85, hence 149. SHARE is in
      // per cent, hence the division by 100.
      parting: ({ cost }) => `${ItemIds.gold}:${Math.floor((Number(cost) * SHARE) / 100)}`,
      icon: 'red-packet red',
      ...inHub(),
    },
    [TunnelEver]: {
      atmp: { name: '充值盛典', cost: `${TIMES}`, param: `0,${REBATED}` },
      state: { ty: 1, paid: 0 },
      // Picks ty alone out of the state, leaving out the running sum in paid.
      tell: ({ ty }) => ({ ty }),
      icon: 'coins-pile gold',
    },
    [FirstRechargeAct]: { atmp: { name: '首充双倍' }, icon: 'cut-diamond cyan' },
    [JUESHIGFACT]: { atmp: { name: '绝世珍品' }, icon: 'crystal-shine gold', ...inHub(EntryId.OPENSERVICE) },
    [XiYingGongCe]: {
      atmp: { name: '喜迎公测', cost: '1.5' },
      state: { ap: 33 },
      parting: () => '60100:50',
      icon: 'party-popper rose',
      countsDown: true,
    },
    [MARRIAGEACT]: { atmp: { name: '良缘特惠', cost: '0.8' }, icon: 'lovers pink' },
  }),
  replies: {
    ACT_RECHARGE_GIFTED_REQ: (_request, _state, player) => {
      const state = eventState<{ claimed: boolean }>(player, RECHARGEREBATE);
      // The flag is set in the callback, so a claim that is turned down by the check leaves it
      // false.
      return granting(player, !state.claimed && gift(3), () => changed(state, { claimed: true }));
    },
    CYCLE_TAKE_REQ: (_request, _state, player) => {
      const state = eventState<{ remain: number }>(player, XHCZAct);
      // One claim takes one cycle and keeps the rest. The starting 420 allows a claim and leaves
      // 120, so 180 more must be recharged for the next; a remain of 650 would allow two in a row.
      return granting(player, state.remain >= CYCLE && gift(1), () =>
        changed(state, { remain: state.remain - CYCLE }),
      );
    },
  },
  paid: (productId, _state, player) => {
    // Adds the payment to remain, the field that CYCLE_TAKE_REQ draws from.
    const counted = countPayment(productId, player, { [XHCZAct]: 'remain' });
    // The rebate runs only when countPayment returned something. It mostly returns undefined,
    // which spreads to nothing; when a letter is due, its pushes join those of the count.
    return counted && { ...counted, ...rebate(productId, player) };
  },
  // The field named here must be the one that parting reads for the red packet, or spending would
  // not raise its worth.
  sees: (_request, _body, _state, player) => countSpending(player, { [XFHBAct]: 'cost' }),
  texts: {
    3366: '前往充值',
    10354: '绝世珍品，限时折价',
    10355: '活动期间，坊中标有折扣的珍品低价出售',
    10356: '前往抢购',
    10358: '剩余时间：{0}',
    10650: '返利高达{0}%',
    10651: '活动期间充值满{0}天',
    10652: '前往充值',
    10653: '领取',
    10654: '每日充值{0}仙石（<font color="0x4c773a">{1}/{2}</font>）',
    10655: '达标{0}天即可领取',
    10656: '每日充值{0}仙石（<font color="0xbf4949">{1}/{2}</font>）',
    10657: '每日充值达到指定数额即为达标，达标天数足够后可领取一次奖励。',
    10876: '旧雨重逢，如数奉还',
    10877: '感谢道友一路相伴',
    10878: '测试期间的充值，现已加倍返还',
    10879: '可得返还',
    10880: '测试期间共充值{0}元',
    10881: '活动结束后，返还送到信箱',
    10882: '剩余时间：{0}',
    10989: '剩余时间：{0}',
    10990: '活动期间，婚礼一律{0}折',
    10991: '前往结缘',
    10992: '原价',
    10993: '现价',
    10994: '活动期间，两种婚礼均以折扣价举办。',
    11001: '{0}',
    11002: '{0}',
    12055: '活动期间累计充值达到指定金额，返利以信件送达，限得一次。',
    12056: '返利长期有效，充值即得',
    12057: '充值返利',
    13108: '已消费仙石',
    13109: '返还比例',
    13110: '红包累计',
    13111: '活动结束后，红包送到信箱',
    13112: '剩余时间：{0}',
    13113: '剩余时间：{0}',
    13114: '累计充值达到以下金额，即得返利',
    13151: '剩余时间：{0}',
    13152: '奖励可反复领取，不限次数',
    13153: '每充值{0}仙石即可领取一次',
    13154: '当前进度：{0}/{1}',
    13155: '领取奖励',
    13156: '每充值一定数额的仙石即可领取一次奖励，多出的部分计入下一轮。',
  },
  pictures: {
    czfl_img_banner_jpg: banner('present red', '厚礼相赠', 'page'),
    xhcz_img_banner_jpg: banner('star-swirl jade', '生生不息', 'page'),
    xfhb_img_banner_jpg: banner('red-packet red', '红包天降', 'page'),
    jsgf_img_banner_jpg: banner('crystal-shine blue', '绝世珍品', 'page'),
    czdh_img_banner_jpg: banner('coins-pile amber', '金玉满堂', 'popup'),
    scsb_img_banner_jpg: banner('cut-diamond cyan', '好事成双', 'popup'),
    xygc_img_banner_jpg: banner('party-popper rose', '仙门大开', 'popup'),
    jhzk_img_banner_jpg: banner('lovers pink', '天作之合', 'popupList'),
  },
  visits: [
    visitPage('RchargeRebateAct', RECHARGEREBATE),
    visitPage('XHCZActView', XHCZAct),
    visitPage('XFHBActView', XFHBAct),
    visitPage('JueshiGfActView', JUESHIGFACT, 'OpenServiceAct'),
    ['TunnelEverView', TunnelEver],
    ['FirstRechargeActView', FirstRechargeAct],
    ['XiYingGongCeAct', XiYingGongCe],
    ['MarriageAct', MARRIAGEACT],
  ],
});
