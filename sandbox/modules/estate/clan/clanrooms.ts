/*
 * Runs the treasure shop of the clan and the multipliers of its protection rooms, and supplies two
 * rankings. The shop has a state of its own, while rooms and disciples belong to the clan's state
 * and are changed there. On loading, the module registers its shop record with `clanParts` and its
 * scores with `standings`, so other modules can show them without importing this one. Purchases
 * and renewals pass through `paying`, and `newDay` decides which purchase counts are forgotten.
 */
import { initTable, levels, paying, REFUSED, range } from '@sandbox/growth';
import { defineSandbox, type Opening, type Player } from '@sandbox/module';
import { standings } from '@sandbox/standings';
import { ItemIds } from '@/common/config/ItemIds';
import { RankIds } from '@/common/rank/RankIds';
import { getXPairs, toPairList } from '@/framework/helpers/rewards';
import { clanOf, clanParts, flourish, pupilNews, pupilOf, pupilRecord, withClan } from './state';
import { Goods, universalOf } from './tables';

const { stone, wood, FAIRYJADE: JADE, ClanPrestige: FAME } = ItemIds;
/**
 * The price of each multiplier. The table gets the same entries joined as
 * `2,item:count;3,item:count;5,item:count`, so the handler and the client agree.
 */
const MULTIPLIERS: Record<number, string> = { 2: `${stone}:500`, 3: `${Goods.dew}:2`, 5: `${JADE}:20` };
const RENEWAL = `${JADE}:10`;
const ORDINARY = [
  Goods.gift,
  Goods.herb,
  Goods.dew,
  Goods.pill,
  Goods.ginseng,
  wood,
  Goods.power,
  Goods.token,
];
const SECRET = [Goods.ticket, Goods.crystal, universalOf(4), universalOf(5)];
/**
 * Ids 1 to 8 are the ordinary goods and 9 to 12 the secret ones; the reset relies on this split.
 * Id 11 is the third secret good: one piece for 120 prestige, five per week, unlocked at level 2.
 */
const goods = levels(1, ORDINARY.length + SECRET.length, (id) => {
  const secret = id - ORDINARY.length;
  const row =
    secret > 0
      ? {
          type: 2,
          reward: `${SECRET[secret - 1]}:1`,
          dedicate: `${FAME}:${secret * 40}`,
          limit: secret,
          num: 5,
          unlock: Math.max(1, secret - 1),
        }
      : {
          type: 1,
          reward: `${ORDINARY[id - 1]}:5`,
          dedicate: `${stone}:${id * 100}`,
          limit: 2,
          num: 1,
          unlock: 1,
        };
  return { id, sort: id, ...row };
});
/**
 * One entry per span of places, falling evenly: the first place gets 20 of the item and 400
 * prestige, places 2 to 3 get 15 and 320, and places 11 to 50 get 5 and 160.
 */
const awards = (item: number) =>
  ['1-1', '2-3', '4-10', '11-50']
    .map((places, index) => `${places},${item}:${20 - index * 5};${FAME}:${400 - index * 80}`)
    .join('|');

interface Shop {
  /**
   * How often the ordinary goods were renewed today; `buy` counts purchases by the id of the good.
   */
  n: number;
  buy: Record<number, number>;
}

/** Whether the purchases of a good begin anew today: every day, each Monday or on the first of the month. */
function renews(limit = 0): boolean {
  // Runs once the new day has begun, so `today` is the day that starts. Limit 1, and an unknown
  // good with the default 0, match no case and keep their counts.
  const today = new Date(Date.now());
  const isMonday = today.getDay() === 1;
  return limit === 2 || (limit === 3 && isMonday) || (limit === 4 && today.getDate() === 1);
}

/**
 * The six goods on display follow from `n` alone, so they needn't be stored. Each renewal moves
 * the window by three: first 1 to 6, then 4 to 8 and 1. With eight goods, six places can't show
 * one twice.
 */
const shopRecord = (shop: Shop) => ({
  ...shop,
  spids: range(0, 5).map((place) => 1 + ((place + shop.n * 3) % ORDINARY.length)),
});

/** A visit while two disciples practise, the second at thrice the pace. */
const practising = (...open: Opening) => ({
  open,
  // `flourish` has to come first, since it replaces the rooms and the disciples that are changed
  // afterwards.
  given: (_shop: Shop, player: Player) => {
    const clan = clanOf(player);
    const end = Date.now() + 600_000;
    flourish(clan);
    Object.assign(clan, {
      ss: ['d1', 'd2', ''].map((uid, id) => ({ id, uid })),
      rs: [
        { name: '石敢当', lv: 2 },
        { name: '花想容', lv: 5 },
      ],
    });
    Object.assign(clan.pupils[0]!.ends, { elt: end });
    Object.assign(clan.pupils[1]!, { r: 3, ends: { ccd: 0, elt: end, edl: end } });
  },
});

// `clanRecord` merges this into the clan's own record, so a field added to the shop must not bear
// the name of one there.
clanParts.push((player) => shopRecord(player.stateOf<Shop>('clanrooms')));

standings.set(RankIds.clan, (player) => clanOf(player).lv);
// The best disciple counts. The 0 stands in for a clan without disciples, where the maximum of
// nothing would be -Infinity.
standings.set(RankIds.Disciple, (player) =>
  Math.max(0, ...clanOf(player).pupils.map((pupil) => pupilRecord(pupil).score)),
);

/** The protection rooms, the treasure shop and the rankings of the clan. */
export default defineSandbox<Shop>({
  state: () => ({ n: 0, buy: {} }),
  newDay: (shop) => {
    // On a Monday that isn't the first of the month, ids 1 to 8, 10 and 11 start again, while 9
    // and 12 keep their counts.
    const kept = Object.entries(shop.buy).filter(([id]) => !renews(goods[Number(id)]?.limit));
    return { CLAN_PUSH: { c: shopRecord(Object.assign(shop, { n: 0, buy: Object.fromEntries(kept) })) } };
  },
  tables: {
    clan_shop: goods,
    clan_init: initTable({
      shopTimes: 5,
      shopFree: 2,
      shopItem: RENEWAL,
      shopHave: `${stone}|${FAME}`,
      roomTotal: 6,
      practiceBase: '10,10',
      practiceItem: Object.entries(MULTIPLIERS).join(';'),
      clanRank: awards(Goods.ticket),
      pupilRank: awards(Goods.pill),
    }),
  },
  replies: {
    CLAN_SHOP_REQ: ({ id, num }, shop, player) => {
      const [good, count] = [goods[Number(id)], Number(num)];
      const bought = (shop.buy[Number(id)] ?? 0) + count;
      // Goods of limit 1 may be bought without end. For the others the earlier purchases count
      // too: with 3 of 5 bought, a request for 3 more is refused as a whole.
      if (!good || (good.limit > 1 && bought > good.num)) return REFUSED;
      return paying(player, getXPairs(toPairList(good.dedicate), count), () => {
        shop.buy[good.id] = bought;
        return { c: { buy: shop.buy }, ob: getXPairs(toPairList(good.reward), count) };
      });
    },
    // Two renewals a day are free, the next three cost `RENEWAL`, and a sixth is refused. These
    // numbers must match `shopTimes` and `shopFree` in the table.
    CLAN_RESET_REQ: (_request, shop, player) =>
      paying(player, shop.n < 5 && (shop.n < 2 ? '' : RENEWAL), () => {
        // Forgets the ordinary purchases alone; the limits of the secret goods outlast a renewal.
        // `n` rises before the record is built, so the reply already shows the new selection.
        for (const id of range(1, ORDINARY.length)) delete shop.buy[id];
        shop.n++;
        return { c: shopRecord(shop) };
      }),
    CLAN_EXERCISEEAT_REQ: ({ id, multiple }, _shop, player) => {
      // The request names a room, not a disciple. An unknown or empty room leads to nobody and is
      // refused.
      const pupil = pupilOf(player, clanOf(player).ss.find((room) => room.id === id)?.uid);
      if (!pupil) return REFUSED;
      return paying(player, MULTIPLIERS[Number(multiple)], () => {
        pupil.r = Number(multiple);
        // The multiplier lasts exactly as long as the practice in progress.
        pupil.ends.edl = pupil.ends.elt;
        return { ud: pupilNews(pupil) };
      });
    },
  },
  texts: {
    33: '兑换',
    1405: '每周结算，奖励送到信箱',
    1406: '名次',
    1408: '宗门',
    1409: '品阶',
    1410: '评分',
    1413: '宗门榜',
    1414: '弟子榜',
    1524: '每日结算，奖励送到信箱',
    12432: '寻常货',
    12433: '秘藏',
    12434: '拥有',
    12435: '次数每日重置',
    12436: '剩余刷新 {0}/{1}',
    12437: '剩余免费 {0}/{1}',
    12438: '已售罄',
    12439: '珍宝阁{0}级开启',
    12440: '珍宝阁',
    12441: '寻常货每日可刷新五次，前两次免费。<br/>秘藏随珍宝阁的等级开启。',
    12454: '练功房',
    12456: '弟子入室闭关，时满自行出关',
    12457: '{0}出关，修为已至{1}',
    12459: '练功房{0}级开启',
    12455: '每名弟子每日可闭关一次。<br/>闭关期间可使用道具，令所得修为加倍。',
    12460: '空闲',
    12461: '弟子正在闭关，不可打扰',
    12462: '修为+{0}/{1}秒',
    12684: '修为×{0}',
  },
  titles: { zm_fonts_title_lgf_png: '练功房', zm_fonts_title_zbg_png: '珍宝阁' },
  pictures: {
    zm_img_lgfbg_jpg: { kind: 'backdrop', place: 'cave', tone: 'cyan' },
    zm_img_zbgbg_jpg: { kind: 'backdrop', place: 'library', tone: 'amber' },
    zm_img_lgfbanner_png: { kind: 'banner', tone: 'cyan', icon: 'meditation', text: '闭关潜修' },
    zm_img_zbgbanner_png: { kind: 'banner', tone: 'amber', icon: 'locked-chest', text: '奇珍异宝' },
    'zm_fonts_bs*_png': (multiple) => ({ kind: 'tag', tone: 'red', text: `${multiple}倍` }),
    zm_font_ysq_png: { kind: 'stamp', text: '已售罄' },
    zm_mc_lgftx: { motion: 'halo', tone: 'blue', size: [180, 180] },
    zm_mc_lgftx2: { motion: 'halo', tone: 'gold', size: [180, 180] },
  },
  visits: [
    practising('ClanProtectView'),
    practising('ClanProtectAddView', 0, { uid: 'd1' }),
    withClan('ClanTreasureView'),
    withClan('ClanRankView'),
    withClan('ClanRankAwardView', RankIds.clan),
  ],
});
