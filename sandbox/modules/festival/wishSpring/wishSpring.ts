/*
 * Runs the spring festival on a state per player, reached through wishOf: sign-in, missions, a
 * shop and gift packs, a wheel, a hall of red packets and a small game. Replies check their
 * conditions, change that state and answer with the changed fields, often through giving, which
 * carries the reward. Missions move apart from the replies: sees counts requests and spending,
 * beat counts time online, and paid counts a bought pack. After a change to packets, hall must
 * rebuild redMap, as grabbing reads it.
 */
import { entries } from '@sandbox/art/look';
import { bagOf } from '@sandbox/Bag';
import { eventState, runEvents, runsFor } from '@sandbox/events';
import { giving } from '@sandbox/giving';
import { byId, changed, initTable, REFUSED } from '@sandbox/growth';
import { defineSandbox, type Player, type Reply } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { spentSince } from '@sandbox/modules/lottery/draws';
import { person } from '@sandbox/people';
import { standings } from '@sandbox/standings';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ItemIds } from '@/common/config/ItemIds';
import type { Look } from '@/common/figure/look';
import { RankIds } from '@/common/rank/RankIds';
import { CollectType } from '@/framework/helpers/CollectType';
import { toPairList } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { below, takeAny } from '@/game/module/festival/shared/game/chance';
import { dailyOf, lasting } from '../holidays/HolidayServer';
import { detailOf, grabOf, packet, redMapOf } from './redPackets';
import * as tables from './tables';
import { texts } from './texts';

const ID = ActivityIds.WishSpring;
const { init, TICKET, COIN, PRODUCT } = tables;

/**
 * The places give uids 1 to 4. Rows 1 and 3 hold 8 and 20 shares, so the third and fourth packets
 * start out empty.
 */
const packets = [packet(1, 3, person(1)), packet(2, 5, person(2)), packet(1, 8, person(4)), packet(3, 20)];
/**
 * By mission id from 1. Missions 1, 2 and 8 start finished, and the first counts as claimed too,
 * which leaves two to claim.
 */
const progress = [1, 1, 150, 0, 0, 0, 0, 2, 12, 200];

/** The missions that count a request, and those that count seconds online and what is spent. */
const DEEDS: Readonly<Record<string, readonly number[]>> = {
  CHUNJIE_SEND_REQ: [2],
  CHUNJIE_DRAW_REQ: [4, 9],
  CHUNJIE_GODEND_REQ: [5],
  CHUNJIE_REDPACKETREWARD_REQ: [6],
  CHUNJIE_BUYGIFTS_REQ: [7],
};
/**
 * Mission ids, as in DEEDS; a change of order in tables.mission has to be followed here.
 */
const [ONLINE, SPENT] = [3, 10];

/** The third day, one of them missed, and something to claim everywhere. */
const first = {
  nowDay: 3,
  logins: [1, 3],
  loginTake: [1],
  missions: tables.mission.map(({ id, count }) => ({
    id,
    p: progress[id - 1]!,
    f: Number(progress[id - 1]! >= count),
    g: Number(id === 1),
  })),
  big: false,
  rp: { 1: 2, 2: 1 } as Record<number, number>,
  sn: 0,
  rn: 0,
  redMap: redMapOf(packets),
  gifts: {} as Record<number, number>,
  sp: {} as Record<number, number>,
  ps: [1, 4, 5, 6, 2, 7, 8, 9],
  ts: 12,
  t: 120,
  n: 0,
  ds: 0,
  gRids: [] as number[],
  /** What only the server knows. */
  packets,
  isPlaying: false,
};

const wishOf = (player: Player) => eventState<typeof first>(player, ID);
// The board ranks by ds, the best single game, whereas the score rewards go by the total t.
standings.set(RankIds.WishSpringGame, (player) => wishOf(player).ds);
const lookOf = (player: Player): Look => {
  const { n = '', ge = 1, ics = [] } = player.stateOf<Look>('avatar');
  return { n, ge, ics };
};
const pay = (player: Player, price: string) => bagOf(player).pay(toPairList(price));

/** Counts something for these missions, and gives those that are further now. */
function count(player: Player, ids: readonly number[], times = 1) {
  // Finished missions are passed over, so none is told again after it is full, and a times of 0 or
  // NaN moves nothing.
  const grown = wishOf(player).missions.filter(({ id, f }) => times > 0 && !f && ids.includes(id));
  for (const mission of grown) {
    const { count } = tables.mission[mission.id - 1]!;
    // Mission 9 at 12 of 30 stands at 22 after ten draws and at 30, not 32, after ten more. The
    // cap is what lets the next line test for equality.
    mission.p = Math.min(count, mission.p + times);
    mission.f = Number(mission.p === count);
  }
  return grown;
}

/**
 * Serves both a plain claim and the last step of a make-up day. logins keeps growing with each new
 * day, so the day is also held to the seven rows of the sign table.
 */
function signIn(player: Player, day: number): Reply {
  const { logins, loginTake } = wishOf(player);
  if (!logins.includes(day) || loginTake.includes(day) || day > tables.sign.length) return REFUSED;
  loginTake.push(day);
  return giving(player, tables.sign[day - 1]!.reward, { logins, loginTake });
}

/**
 * Sells a row of the shop or of the gift packs; key names both the record of what was bought and
 * the field of the reply. A paid product comes with isPaid, as its price is no list of items to
 * take from the bag.
 */
function sell(
  player: Player,
  row: (typeof tables.shop)[number] | undefined,
  key: 'gifts' | 'sp',
  isPaid = false,
): Reply {
  const had = wishOf(player)[key];
  // Tested before pay, so a sold-out row costs nothing.
  if (!row || (row.limittype !== CollectType.Never && (had[row.id] ?? 0) >= row.limitnum)) return REFUSED;
  if (!isPaid && !pay(player, row.price)) return REFUSED;
  had[row.id] = (had[row.id] ?? 0) + 1;
  return giving(player, row.item, { [key]: had });
}

/** Top prizes stand at the top and at the bottom. */
function newPool(): number[] {
  const [best = [], others = []] = [1, 2].map((kind) =>
    tables.turntable.filter(({ type }) => type === kind).map(({ id }) => id),
  );
  // Slots 0 and 4 take from the top prizes, the other six from the rest, the layout that first.ps
  // has too. The draw relies on it, as it picks by slot.
  return Array.from({ length: 8 }, (_, slot) => takeAny(slot % 4 ? others : best)!);
}

/**
 * Call it after each change to packets: it renews x and y for this player, and the next grab is
 * judged by them. What it returns is the hall's part of the state, ready for a reply or push.
 */
function hall(player: Player) {
  const wish = wishOf(player);
  wish.redMap = redMapOf(wish.packets, player.aid);
  const { redMap, rp, sn, rn } = wish;
  return { redMap, rp, sn, rn };
}

const items = sampleItems(
  [
    [TICKET, '祈福香', 9, 'incense amber', '恭贺新春期间可用来祈福。'],
    [COIN, '福字', 6, 'tied-scroll red', '可在恭贺新春的兑换处换取年货。'],
  ],
  `恭贺新春:${ID}`,
);

export default defineSandbox({
  tables: {
    ...runEvents({
      [ID]: {
        atmp: { name: '恭贺新春' },
        icon: 'asian-lantern red',
        state: first,
        tell: ({ packets: _kept, isPlaying: _plays, ...said }) => said,
        ranking: {
          board: RankIds.WishSpringGame,
          prizes: Object.fromEntries(tables.godRank.map(({ rank, reward }) => [rank, reward])),
        },
      },
    }),
    chunjie_init: initTable(init),
    chunjie_sign: byId(tables.sign),
    chunjie_mission: byId(tables.mission),
    chunjie_redpacket: byId(tables.redpacket),
    chunjie_giftbag: byId(tables.giftbag),
    chunjie_god: byId(tables.god),
    chunjie_god_reward: byId(tables.godReward),
    chunjie_god_rank: byId(tables.godRank),
    chunjie_turntable: byId(tables.turntable),
    chunjie_shop: byId(tables.shop),
    item_base: items.rows,
    sandbox_product: { [PRODUCT]: { id: PRODUCT, name: '屠苏酒', price: 30, money: 30 } },
  },
  supplies: `${TICKET}:3;${COIN}:30`,
  replies: {
    CHUNJIE_LOGINTAKE_REQ: ({ day }, _state, player) => signIn(player, Number(day)),
    // Pays for a missed day and claims it at once. At first day 2 is the one missing from [1, 3],
    // and it costs 20 gold.
    CHUNJIE_RETROACTIVE_REQ: ({ day }, _state, player) => {
      const { nowDay, logins } = wishOf(player);
      const row = tables.sign[Number(day) - 1];
      // pay stands last, so it takes nothing when another test fails.
      if (!row || row.days > nowDay || logins.includes(row.days) || !pay(player, row.supplement))
        return REFUSED;
      // signIn refuses a day that isn't in logins, so this comes first.
      logins.push(row.days);
      return signIn(player, row.days);
    },
    CHUNJIE_MISSIONREWARD_REQ: ({ id }, _state, player) => {
      const mission = wishOf(player).missions[Number(id) - 1];
      if (!mission?.f || mission.g) return REFUSED;
      mission.g = 1;
      return giving(player, tables.mission[mission.id - 1]!.reward, { missions: [mission] });
    },
    CHUNJIE_BIGREWARD_REQ: (_request, _state, player) => {
      const wish = wishOf(player);
      // Asks for g, not f: each mission of type 1 must have been claimed, not just finished.
      if (wish.big || tables.mission.some(({ id, type }) => type === 1 && !wish.missions[id - 1]?.g))
        return REFUSED;
      wish.big = true;
      return giving(player, init.bigReward, { big: true });
    },
    CHUNJIE_GODREWARD_REQ: ({ id }, _state, player) => {
      const { t, gRids } = wishOf(player);
      const tier = tables.godReward[Number(id) - 1];
      // t starts at 120, so the tier at 100 is open from the start and those at 600 and 2000 are
      // not.
      if (!tier || t < tier.integral || gRids.includes(tier.id)) return REFUSED;
      gRids.push(tier.id);
      return giving(player, tier.reward, { gRids });
    },
    CHUNJIE_SHOP_REQ: ({ id }, _state, player) => sell(player, tables.shop[Number(id) - 1], 'sp'),
    CHUNJIE_BUYGIFTS_REQ: ({ id }, _state, player) =>
      sell(
        player,
        tables.giftbag.find((pack) => pack.id === id && pack.type === 1),
        'gifts',
      ),
    CHUNJIE_DRAW_REQ: ({ n, t }, _state, player) => {
      const wish = wishOf(player);
      // Any n but the number 1 counts as ten, in the price here and in the number of draws below,
      // so the two agree.
      if (!pay(player, init[`${t === 1 ? 'itemDraw' : 'MoneyDraw'}${n === 1 ? 1 : 2}`])) return REFUSED;
      const won = Array.from({ length: n === 1 ? 1 : 10 }, () => {
        // ts runs from 0 to 49. From 12, the 38th draw brings it to 50 % 50 = 0, and that draw
        // gives the prize in slot 0.
        wish.ts = (wish.ts + 1) % init.certain;
        // With below(n) giving 0 to n - 1, the sum is 1 to 3 or 5 to 7, so ordinary draws pass
        // over slots 0 and 4, where the top prizes stand.
        return wish.ps[wish.ts ? 1 + below(3) + 4 * below(2) : 0]!;
      });
      const reward = won.map((id) => tables.turntable[id - 1]!.item).join(';');
      return giving(player, reward, { ts: wish.ts, did: won.at(-1) });
    },
    CHUNJIE_RESET_REQ: (_request, _state, player) => {
      if (!pay(player, `${ItemIds.gold}:${init.refreshCost}`)) return REFUSED;
      wishOf(player).ps = newPool();
      return { body: { ps: wishOf(player).ps }, pushes: bagOf(player).news() };
    },
    CHUNJIE_SEND_REQ: ({ rid }, _state, player) => {
      const [wish, row] = [wishOf(player), Number(rid)];
      if (!wish.rp[row] || wish.sn >= init.redpacketMax) return REFUSED;
      wish.rp[row] -= 1;
      wish.sn += 1;
      // Added at the end and never taken out, which keeps the uids of the others, as a uid is a
      // place.
      wish.packets.push(packet(row, 0, lookOf(player)));
      return { body: hall(player) };
    },
    CHUNJIE_REDPACKETREWARD_REQ: ({ uid }, _state, player) => {
      const wish = wishOf(player);
      // x is what is left, y whether the player has had a share; an unknown uid leaves both
      // undefined and is refused by !x.
      const { x, y } = wish.redMap[Number(uid)] ?? {};
      if (!x || y || wish.rn >= init.redpacketLimit) return REFUSED;
      const kept = wish.packets[Number(uid) - 1]!;
      // Made before the push, since the size of the share depends on the grabs so far. hall runs
      // after it, so the reply shows this grab.
      const grab = grabOf(kept, player.aid, lookOf(player));
      kept.grabs.push(grab);
      wish.rn += 1;
      return giving(player, `${grab.r.k}:${grab.r.v}`, hall(player));
    },
    CHUNJIE_REDPACKETDETAIL_REQ: ({ uid }, _state, player) => {
      const kept = wishOf(player).packets[Number(uid) - 1];
      return kept ? { body: { rdts: detailOf(kept) } } : REFUSED;
    },
    CHUNJIE_GODSTART_REQ: (_request, _state, player) => {
      const wish = wishOf(player);
      if (wish.n >= init.gameChance) return REFUSED;
      Object.assign(wish, { n: wish.n + 1, isPlaying: true });
      return { body: { n: wish.n } };
    },
    CHUNJIE_GODSAVE_REQ: (_request, _state, player) => (wishOf(player).isPlaying ? { body: {} } : REFUSED),
    CHUNJIE_GODEND_REQ: ({ s }, _state, player) => {
      const wish = wishOf(player);
      if (!wish.isPlaying) return REFUSED;
      // A game of 80 with t at 120 and ds at 0 gives 200 and 80. Clearing isPlaying lets one start
      // bring in one score.
      const body = { t: wish.t + Number(s), ds: Math.max(wish.ds, Number(s)) };
      Object.assign(wish, body, { isPlaying: false });
      return { body };
    },
  },
  paid: (productId, _state, player) => {
    const pack = tables.giftbag.find(({ type, price }) => type === 2 && price === String(productId));
    if (!pack) return undefined;
    const { body, pushes } = sell(player, pack, 'gifts', true);
    const missions = count(player, DEEDS.CHUNJIE_BUYGIFTS_REQ!);
    return { ...pushes, ACTIVITY_REFRESH_PUSH: { id: ID, ...body, missions } };
  },
  sees: (request, { n }, _state, player) => {
    if (!runsFor(player, ID)) return undefined;
    // A request without deeds counts for no mission; a draw counts as many times as it asks for.
    const deeds = count(player, DEEDS[request] ?? [], request === 'CHUNJIE_DRAW_REQ' ? Number(n) : 1);
    const missions = [...deeds, ...count(player, [SPENT], spentSince(player, ID))];
    return missions.length ? { ACTIVITY_REFRESH_PUSH: { id: ID, missions } } : undefined;
  },
  // Of the time online it tells each whole minute.
  beat: (_state, player) => {
    if (!runsFor(player, ID)) return undefined;
    // One is added at each beat, told or not. From 150 the first push comes at 180, and the last,
    // at 600, is a whole minute too, so the finish isn't missed.
    const missions = count(player, [ONLINE]).filter(({ p }) => p % 60 === 0);
    return missions.length ? { ACTIVITY_REFRESH_PUSH: { id: ID, missions } } : undefined;
  },
  newDay: (_state, player) => {
    const wish = wishOf(player);
    const nowDay = wish.nowDay + 1;
    // The new day is signed in without a request, and the daily counts of games and packets start
    // over. rp, t, ds and ts aren't named here and so carry on.
    const news = {
      nowDay,
      logins: [...wish.logins, nowDay],
      n: 0,
      sn: 0,
      rn: 0,
      gifts: lasting(wish.gifts, dailyOf(tables.giftbag)),
    };
    return { ACTIVITY_REFRESH_PUSH: { id: ID, ...changed(wish, news) } };
  },
  stages: {
    恭贺新春: {
      天降红包: (_state, player) => {
        // Row 3 with 6 of 20 taken leaves 14 to grab.
        wishOf(player).packets.push(packet(3, 6));
        return { ACTIVITY_REFRESH_PUSH: { id: ID, ...hall(player) } };
      },
      心愿达成: (_state, player) => {
        const { missions } = wishOf(player);
        // g stays as it is, so a claimed mission can't be claimed again.
        for (const mission of missions)
          Object.assign(mission, { p: tables.mission[mission.id - 1]!.count, f: 1 });
        return { ACTIVITY_REFRESH_PUSH: { id: ID, missions } };
      },
    },
  },
  texts,
  groups: { release_1142: ['ghxc_img_bg_jpg'] },
  titles: {
    ghxc_fonts_title_png: '恭贺新春',
    ghxc_fonts_qd_png: '新春签到',
    ghxc_fonts_rw_png: '新春心愿',
    ghxc_fonts_hb_png: '红包大厅',
    ghxc_fonts_mh_png: '新春庙会',
    ghxc_fonts_qf_png: '新春祈福',
    ghxc_fonts_jyb_png: '接元宝',
  },
  pictures: {
    ...items.pictures,
    ...entries({
      ghxc_btn_login_png: ['签到', 'calendar amber'],
      ghxc_btn_task_png: ['心愿', 'scroll-unfurled paper'],
      ghxc_btn_hongbao_png: ['红包', 'red-packet red'],
      ghxc_btn_shop_png: ['庙会', 'shop orange'],
      ghxc_btn_draw_png: ['祈福', 'incense gold'],
      ghxc_btn_exchange_png: ['兑换', 'swap-bag jade'],
      ghxc_btn_big_png: ['大礼', 'open-treasure-chest gold'],
    }),
    'ghxc_fonts_*_png': { kind: 'title' },
    ghxc_img_bg_jpg: { kind: 'backdrop', place: 'market', tone: 'red' },
    ghxc_img_gamebg_jpg: { kind: 'backdrop', tone: 'blue', place: 'night', size: [640, 850] },
    ghxc_img_hero_png: { kind: 'hero', icon: 'asian-lantern', tone: 'gold' },
    ghxc_img_qd_png: { kind: 'hero', icon: 'pagoda', tone: 'amber' },
    ghxc_img_game_png: { kind: 'hero', icon: 'gold-stack', tone: 'gold' },
    'ghxc_img_tw*_png': {
      kind: 'banner',
      size: [500, 200],
      text: ['小吃摊', '玩物摊'],
      icon: ['bowl-of-rice', 'kite'],
      tone: ['amber', 'purple'],
    },
    'ghxc_img_lb*_png': {
      kind: 'item',
      size: [130, 130],
      icon: ['dango', 'dumpling', 'jug', 'rice-cakes', 'firework-rocket', 'paper-lantern', 'paper-windmill'],
      tone: ['red', 'amber', 'jade', 'pink', 'orange', 'gold', 'cyan'],
    },
    ghxc_img_shelf_png: { kind: 'strip', tone: 'bronze' },
    ghxc_img_ysq_png: { kind: 'stamp', text: '已售罄' },
    ghxc_img_dj_png: { kind: 'tag', text: '大奖' },
    ghxc_img_hbtx_png: { kind: 'portrait', icon: 'asian-lantern', tone: 'red' },
    ghxc_img_pot_png: { icon: 'tripod', tone: 'jade', size: [140, 140] },
    ghxc_btn_qiang_png: { kind: 'goldCoin' },
    ghxc_mc_yb_png: { icon: 'gold-bar', tone: 'gold', size: [88, 68] },
    ghxc_mc_mq_png: { icon: 'unlit-bomb', tone: 'red', size: [70, 70] },
    wnyd_img_jt_png: { kind: 'skill', icon: 'play-button', tone: 'amber', size: [128, 128] },
    wnyd_img_jtl_png: { kind: 'skill', icon: 'play-button', tone: 'jade', size: [128, 128] },
    dzrq_mc_cjtx_001_png: { icon: 'sparkles', tone: 'gold', size: [244, 244] },
    dzrq_mc_cjtx_005_png: { icon: 'sun', tone: 'amber', size: [400, 400] },
    zdmx_mc_cs: { motion: 'bob', icon: 'meditation', tone: 'gold', size: [150, 150] },
    ghxc_mc_mqbz: { motion: 'burst', tone: 'red', size: [240, 226] },
    ghxc_mc_yhtx: { motion: 'burst', size: [200, 200] },
    ghxc_mc_qifucj: { motion: 'rising', size: [160, 200] },
    ghxc_mc_lggq: { motion: 'halo', size: [190, 190] },
  },
  visits: [
    ['WishSpringMainView'],
    ['WishSpringLoginView'],
    ['WishSpringTaskView'],
    ['WishSpringRedView'],
    ['WishSpringRedChannelView', 1],
    ['WishSpringRedGetView', first.redMap[3]],
    ['WishSpringRedRecordView', first.redMap[2]],
    ['WishSpringShopView'],
    ['WishSpringDrawView'],
    ['WishSpringDrawShowView'],
    ['WishSpringDrawExchangeView'],
    ['WishSpringGameView'],
    ['WishSpringGameTotalView'],
    ['WishSpringGameCellView'],
    ['WishSpringGameCellView', ViewConst.WishSpringGameRewardView],
  ],
});
