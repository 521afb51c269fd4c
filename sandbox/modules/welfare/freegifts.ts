/*
 * Runs a group of free gifts as events, each with its own state, and answers the requests that
 * claim them. Gifts in tiers go through giveTier, which remembers what is taken; the fortune is
 * drawn once a day and can be drawn again for a better grade. The online gift needs no request:
 * beat compares the stored round with the next one, and when they differ it announces the new
 * round and sends a letter if the old one has just struck. A new day resets the draw but keeps the
 * number of days drawn.
 */
import { startsAhead } from '@sandbox/account/Accounts';
import { eventState, runEvents, runsFor } from '@sandbox/events';
import { giving } from '@sandbox/giving';
import { changed, REFUSED } from '@sandbox/growth';
import { defineSandbox, type Player } from '@sandbox/module';
import { satFor } from '@sandbox/modules/player/avatar';
import { mailTo } from '@sandbox/modules/social/mail';
import { timeLeft } from '@sandbox/timeLeft';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ItemIds } from '@/common/config/ItemIds';
import { toPairList } from '@/framework/helpers/rewards';
import { FOR_GOOD, giveTier } from './eventGift';

const { TtzlAct, OnlineGiftAct, FATE, CULTIVATION_AWD, ShengYeVIP, BdflAct } = ActivityIds;

/**
 * The keys are the tiers a player may ask for. Which are open to him stands in ca: the first from
 * the start, the second once cards.ts has seen the forever card paid.
 */
const tiers = { 1: '1007:1', 2: '1207:1' };
/**
 * The keys are numbers of days on which a fortune was drawn, not days of the calendar.
 */
const days = { 1: '79001:2000', 3: '1002:5', 5: '1004:3', 7: '1205:2', 15: '1007:1' };
const years = {
  10: '79001:1000;1002:2',
  100: '79000:30;1004:2',
  1000: '79000:100;1205:2',
  10000: '1007:2;1011:1',
};

/** When whoever is online gets a gift, and what it holds. */
const rounds = [
  ['12:30:00', '79001:2000;1002:3'],
  ['20:00:00', '79000:20;1004:2;1205:1;1601:1'],
] as const;
/** He needn't be there to the second. */
const MINUTE = 60_000;

/** The next round, whether that is today, and its moment. */
function nextRound() {
  // The times of today in local time, in the order of rounds. That order has to be ascending,
  // because the first moment still ahead is taken as the next.
  const moments = rounds.map(([time]) => {
    const [hour = 0, minute] = time.split(':').map(Number);
    return new Date(Date.now()).setHours(hour, minute, 0, 0);
  });
  // Strictly later: at 12:30:00 sharp the first round no longer counts as ahead, and the second is
  // next. That change is what lets beat notice that the round has struck.
  const place = moments.findIndex((moment) => moment > Date.now());
  // After the last round of the day, the first of tomorrow is next. s is 0 for tomorrow and 1 for
  // today, and r counts from 1.
  if (place < 0) return { r: 1, s: 0, at: moments[0]! + 1440 * MINUTE };
  return { r: place + 1, s: 1, at: moments[place]! };
}
type Round = ReturnType<typeof nextRound>;

/**
 * Writes a record as the text the event tables use: tiers with '#' and '|' become
 * 1#1007:1|2#1207:1.
 */
const joined = (rewards: object, within: string, between: string) =>
  Object.entries(rewards)
    .map((entry) => entry.join(within))
    .join(between);
const fortuneOf = (player: Player) =>
  eventState<{ times: number; days: number; ty: number; dr: number; watchs: number }>(player, FATE);

/** What a fortune brings, by its grade from the best one down: as much as up to an hour of sitting. */
function worthOf(ty: number, player: Player): string {
  // Grade 1 is the best. It brings (5 - 1) / 4, the full hour, and 1000 - 200 = 800 stones; grade
  // 3 brings half an hour and 400 stones. Cultivation is rounded up to a whole number.
  return `${ItemIds.exp}:${Math.ceil((satFor(60, player) * (5 - ty)) / 4)};${ItemIds.stone}:${1000 - 200 * ty}`;
}

/** The two-tier gift, the online gift, the day's fortune, the rewards for years, and the popups that greet. */
export default defineSandbox({
  tables: runEvents({
    [TtzlAct]: { atmp: { name: '天庭赠礼', reward: joined(tiers, '#', '|') }, state: { ca: [1], dr: [] } },
    [OnlineGiftAct]: {
      atmp: {
        name: '在线豪礼',
        param: '12:30 与 20:00,0',
        cost: rounds.map(([time, reward], index) => `1,${index + 1},${time},600,${reward}`).join('|'),
      },
      state: nextRound,
      // The moment itself stays on the server; the client gets the time left until it as cd.
      tell: ({ at, ...round }) => ({ ad: 1, ...round, cd: timeLeft(Number(at)) }),
      icon: 'sundial orange',
    },
    [FATE]: {
      atmp: { name: '每日运势', note: '1', more: joined(days, ',', ';') },
      seconds: FOR_GOOD,
      // An account that starts ahead has two days behind it, so its first draw makes three and
      // opens the gift for day 3.
      state: (player) => ({
        times: 0,
        days: startsAhead(player.account.name) ? 2 : 0,
        alGet: [],
        ty: 0,
        dr: 0,
        watchs: 0,
      }),
      icon: 'flaming-pearl purple',
    },
    [CULTIVATION_AWD]: {
      atmp: { name: '修炼年限', order: 5 },
      seconds: FOR_GOOD,
      state: {
        tgs: Object.entries(years).map(([t, reward]) => ({ t: Number(t), rw: toPairList(reward) })),
        alGet: [],
      },
    },
    [ShengYeVIP]: {
      atmp: { name: '贵宾客服' },
      state: {
        sv: {
          pt: 3,
          rg1: 500,
          rg2: 2000,
          ct: 'xianyuan-kefu',
          txt: '达成任一条件，即可获得专属客服。\\n添加后另有见面礼相赠。',
          p: 'vipkf_img_title_png',
          co: 'vipkf_img_code_png',
          aw: '79000:200;1007:1;1206:1',
        },
        m: 648,
        rg: 1280,
        n: 0,
      },
      icon: 'headphones gold',
    },
    [BdflAct]: {
      atmp: { name: '福利公告', param: '999', reward: 'bdfl_img_1_png;bdfl_img_2_png;bdfl_img_3_png' },
      icon: 'scroll-unfurled jade',
    },
  }),
  replies: {
    // ca says which tiers are open and dr which are taken. giveTier looks after dr alone, so ca
    // has to be checked first.
    ACT_TIANTINGGIFT_REWARD_REQ: ({ type }, _state, player) =>
      eventState<{ ca: unknown[] }>(player, TtzlAct).ca.includes(type)
        ? giveTier(player, TtzlAct, 'dr', type, tiers)
        : REFUSED,
    ACT_FORTUNE_BEG_REQ: (_request, _state, player) => {
      const fortune = fortuneOf(player);
      if (fortune.times) return REFUSED;
      // The first draw of a day is always grade 3, which leaves two steps up for drawing again. It
      // is also the one place where days grows.
      const next = { times: 1, days: fortune.days + 1, ty: 3 };
      return giving(player, worthOf(next.ty, player), changed(fortune, next));
    },
    ACT_FORTUNE_AGAIN_REQ: ({ ad }, _state, player) => {
      const fortune = fortuneOf(player);
      // ty is 0 until the first draw of the day, so there is nothing to better before it. One
      // further draw is free; once dr is set, ad is needed.
      if (!fortune.ty || (fortune.dr && !ad)) return REFUSED;
      // A lower grade is better, and 1 is the limit: 3 becomes 2, then 1, and stays there. The new
      // grade is paid in full, on top of what the earlier draws brought.
      const next = { dr: 1, ty: Math.max(1, fortune.ty - 1), watchs: fortune.watchs + Number(ad) };
      return giving(player, worthOf(next.ty, player), changed(fortune, next));
    },
    // With 4 days drawn, the gift for day 3 can be had and that for day 5 is refused here. Day 4
    // passes this check, but giveTier refuses it as it has no reward.
    ACT_FORTUNE_REWARD_REQ: ({ day }, _state, player) =>
      Number(day) > fortuneOf(player).days ? REFUSED : giveTier(player, FATE, 'alGet', day, days),
    ACT_AVAYEAR_AWARD_REQ: ({ tag }, _state, player) =>
      giveTier(player, CULTIVATION_AWD, 'alGet', tag, years),
  },
  // Only the fortune of today waits to be drawn.
  yesterday: (_state, player) => {
    // Marks gifts as taken in the lists that giveTier reads, so a claim for them is refused.
    eventState<{ alGet: number[] }>(player, FATE).alGet = [1];
    eventState<{ alGet: number[] }>(player, CULTIVATION_AWD).alGet = [10, 100, 1000];
  },
  beat: (_state, player) => {
    const round = eventState<Round>(player, OnlineGiftAct);
    // The old values are read out before Object.assign writes the next round over them; the letter
    // below is about the old one.
    const { r, s, at } = round;
    const next = nextRound();
    // Comparing s and at is enough, as another round has another moment. s has to be compared too:
    // at midnight the moment stays the same and only "tomorrow" becomes "today".
    if ((s === next.s && at === next.at) || !runsFor(player, OnlineGiftAct)) return undefined;
    Object.assign(round, next);
    const gift = {
      title: '在线豪礼',
      cn: '执事长老来信{0}',
      content: '道友此刻在线，豪礼随信奉上。',
      r: toPairList(rounds[r - 1]?.[1]),
    };
    // True for one minute from the moment of the round. Whoever comes back at 23:00 finds the
    // round of 20:00 long over and gets no letter, and at midnight the moment is still ahead. In
    // both cases the new round is announced all the same.
    const isDue = !timeLeft(at) && timeLeft(at + MINUTE) > 0;
    return {
      ACTIVITY_REFRESH_PUSH: { id: OnlineGiftAct, r: next.r, s: next.s },
      ...(isDue && mailTo(player, gift)),
    };
  },
  // Opens the draw again. days and alGet are left out on purpose of the count: the gifts for days
  // build on all draws so far.
  newDay: (_state, player) => ({
    ACTIVITY_REFRESH_PUSH: { id: FATE, ...changed(fortuneOf(player), { times: 0, ty: 0, dr: 0, watchs: 0 }) },
  }),
  texts: {
    192: '领取',
    3320: '领取',
    3141: '行囊已满，请先整理',
    3145: '行囊已满，请先整理',
    3331: '修炼满 <font color="0x833f03">{0}</font> 年',
    10582: '{0}天',
    11021: '可领取',
    11564: '限领一次',
    11565: '天庭赠礼',
    11566: '初登天庭即可领取',
    11567: '持有终身卡即可领取',
    11568: '登上天庭后方可领取',
    11569: '购买终身卡后方可领取',
    12359: '单日充值满 {0} 元',
    12360: '累计充值满 {0} 元',
    12361: '查看二维码',
    12362: '尚未达成条件',
    12960: '仙缘天降，每日 {0} 发放。届时在线的道友，皆可获赠：',
    12961: '本轮将于今日 {0} 发放',
    12962: '下一轮将于明日 {0} 发放',
    12963: '知道了',
  },
  titles: { mrys_fonts_title_png: '每日运势' },
  pictures: {
    ttxz_btn_ttzl_png: { icon: 'present', tone: 'gold', text: '天庭赠礼' },
    ttzl_img_dk1_png: { kind: 'hero', icon: 'peach', tone: 'rose' },
    ttzl_img_dk2_png: { kind: 'hero', icon: 'pagoda', tone: 'gold' },
    zxhl_img_hero_png: { kind: 'hero', icon: 'sundial', tone: 'orange' },
    mrys_img_bg_jpg: { kind: 'backdrop', place: 'stars', tone: 'purple' },
    mrys_img_cup_png: { kind: 'hero', icon: 'fortune-sticks', tone: 'amber' },
    xlnf_img_banner_png: { kind: 'banner', icon: 'hourglass', tone: 'jade', text: '岁月有酬' },
    vipkf_img_title_png: { kind: 'banner', icon: 'dove', tone: 'gold', text: '专属客服' },
    vipkf_img_code_png: { kind: 'hero', icon: 'maze', tone: 'paper' },
    vipkf_btn_fz_png: { kind: 'button', tone: 'jade', text: '复制', size: [240, 70] },
    vipkf_btn_hq_png: { kind: 'button', tone: 'gold', text: '获取', size: [240, 70] },
    'bdfl_img_*_png': {
      kind: 'banner',
      size: [600, 234],
      icon: ['sun', 'present', 'pagoda'],
      tone: ['amber', 'red', 'jade'],
      text: ['登录有礼', '升级有赏', '飞升有贺'],
    },
  },
  visits: [
    ['FateView', FATE],
    ['TtzlActView', TtzlAct],
    ['OnlineGiftMainView', OnlineGiftAct],
    { open: ['CultivationAwdAct'], within: ['ActivityMain', CULTIVATION_AWD] },
    ['ShengYeVIPView', ShengYeVIP],
    ['BdflActView', BdflAct],
  ],
});
