/*
 * Runs two treasure hunts on common ground: draws paid with a key or a ticket, rewards at set
 * numbers of draws, and packs bought with items or money. `packsOf` describes the packs of each,
 * from which come the template texts, the `buy` handlers and the deliveries in `paid`. Both draw
 * requests end in `hunted`, which counts, rewards and records. They differ in their free draw, one
 * by the day and one by the clock, and in how much of the purchase counts an answer names.
 */
import { entries } from '@sandbox/art/look';
import { bagOf } from '@sandbox/Bag';
import { eventState, runEvents } from '@sandbox/events';
import { paying } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { type Answer, defineSandbox, type Player } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { counted, delivering, giftPairs, granting, products, tierText } from '@sandbox/offers';
import { timeLeft } from '@sandbox/timeLeft';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { type ItemPair, toPairList } from '@/framework/helpers/rewards';
import { drawn, ownWin, PRIZES, poolsText, renewing, weighed, winners, written } from './draws';

const { TreasureLibAct: LIBRARY, XhmbAct: KING } = ActivityIds;
const own = itemIds('lottery', 'TreasureLibAct');
const [KEY, TICKET] = [own(1), 60094];
const items = sampleItems([[KEY, '宝库钥匙', 8, 'key gold', '可开启一次仙尊宝库。']]);

const TIERS = [10, 30, 60, 100, 200];
const EIGHT = PRIZES.slice(0, 8);
const FREE_EVERY = 8 * 3_600_000;

/**
 * One type serves both hunts, but each state holds only its own part: `fn` belongs to the library,
 * `freeAt` to the king's hunt. `cBuy` counts item packs by their place, `sBuy` money packs by
 * product.
 */
interface Hunt extends Record<'cBuy' | 'sBuy', Record<string, number>> {
  lt: number;
  /**
   * The tiers already rewarded, by their number of draws.
   */
  ex: number[];
  fn: number;
  freeAt: number;
}

/**
 * The order of the fields is part of the format, since `textsOf` joins their values as they stand:
 * the first pack of the king's hunt reads `79000:60,60094:1,5`. A field added or moved here
 * changes the template.
 */
const packsOf = (id: number, ticket: number, pid: number) => ({
  id,
  forItems: [
    { price: '79000:60', reward: `${ticket}:1`, limit: 5 },
    { price: '79001:5000', reward: `${ticket}:1;1004:2`, limit: 1 },
  ],
  forMoney: { pid, limit: 3, reward: `${ticket}:10;1007:2` },
});
type Packs = ReturnType<typeof packsOf>;
/**
 * The two product ids must differ, as `paid` tells by them alone which hunt a payment belongs to.
 */
const [LIBRARY_PACKS, KING_PACKS] = [packsOf(LIBRARY, KEY, own(2)), packsOf(KING, TICKET, own(3))];

const textsOf = ({ forItems, forMoney }: Packs) => ({
  rank: forItems.map((pack) => Object.values(pack).join(',')).join('|'),
  more: Object.values(forMoney).join(','),
  desc: tierText(TIERS),
});

/** The king's hunt names only the pack that was bought, the library all of them. */
const told = (id: number, counts: Record<string, number>, pack: unknown) =>
  id === KING ? { [String(pack)]: counts[String(pack)] } : counts;

/** The draws that the king's hunt counts once the player has this reward: one for each ticket, and the free one. */
function drawsWith(player: Player, id: number, reward = ''): { num?: number } {
  // The library's answers carry no `num`. For the king's hunt, 3 tickets in the bag, a reward of
  // `60094:1;1004:2` and a free draw that is due make 3 + 1 + 1 = 5.
  if (id !== KING) return {};
  const coming = toPairList(reward).find(({ k }) => k === TICKET)?.v ?? 0;
  const isFree = eventState<Hunt>(player, KING).freeAt <= Date.now();
  return { num: bagOf(player).count(TICKET) + coming + Number(isFree) };
}

/**
 * Makes the handler for the item packs of one hunt, which the request names by their place from 0.
 */
const buy =
  ({ id, forItems }: Packs): Answer<unknown> =>
  ({ idx }, _state, player) => {
    const [{ cBuy }, pack] = [eventState<Hunt>(player, id), forItems[Number(idx)]];
    // Comes out undefined for a place without a pack and false once the limit is reached, so
    // `granting` gets a reward only for a pack that can still be bought.
    const reward = pack && (cBuy[Number(idx)] ?? 0) < pack.limit && pack.reward;
    // A function, so that the purchase is counted only when `granting` asks for the news.
    const news = () => ({ cBuy: told(id, counted(cBuy, idx), idx), ...drawsWith(player, id, pack?.reward) });
    return granting(player, reward, news, pack?.price);
  };

/** Counts the draws, and puts what the tiers passed bring into the bag. */
function hunted(player: Player, id: number, ob: ItemPair[]) {
  // From 16 draws, ten more make 26 and pass nothing; another ten make 36 and pass 30, the second
  // tier, which brings `giftPairs(1)`. A large batch can pass several tiers at once. `ex` keeps a
  // tier from being rewarded again, so it must grow along with the gifts.
  const hunt = eventState<Hunt>(player, id);
  hunt.lt += ob.length;
  const passed = TIERS.filter((tier) => tier <= hunt.lt && !hunt.ex.includes(tier));
  const ac = passed.flatMap((tier) => giftPairs(TIERS.indexOf(tier)));
  hunt.ex.push(...passed);
  bagOf(player).give(ac);
  return { lt: hunt.lt, ex: hunt.ex, ob, ac, rps: ownWin(player, id, ob[0]) };
}

/**
 * Where both hunts begin. 16 draws have passed the tier of 10, so `ex` must list it, or the next
 * draw would bring its gift.
 */
const start = { lt: 16, ex: [10], cBuy: {}, sBuy: {}, rcos: winners() };

/** The treasure library and the hunt for the king's treasure. */
export default defineSandbox({
  tables: {
    item_base: items.rows,
    sandbox_product: products(
      [LIBRARY_PACKS, KING_PACKS].map(({ forMoney }) => [forMoney.pid, '寻宝礼包', 30]),
    ),
    ...runEvents({
      [LIBRARY]: {
        icon: 'city-gate gold',
        atmp: { name: '仙尊宝库', note: `${KEY}:1`, reward: poolsText(), ...textsOf(LIBRARY_PACKS) },
        state: { ...start, fn: 1 },
        // The number of draws goes out twice, as `lt` and as `sn`, here and in the draw's answer.
        tell: (state) => ({ ...state, sn: state.lt }),
      },
      [KING]: {
        icon: 'compass amber',
        atmp: {
          name: '仙皇秘宝',
          note: `1|${EIGHT.map((prize, place) => `${written(prize)},${Number(place < 2)}`).join(';')}|3`,
          ...textsOf(KING_PACKS),
        },
        state: { ...start, freeAt: 0 },
        // `freeAt` is held back and told as the time left in `cd`. Starting from 0, the free draw
        // is due at once.
        tell: ({ freeAt, ...state }, player) => ({
          ...state,
          ...drawsWith(player, KING),
          cd: timeLeft(Number(freeAt)),
        }),
      },
    }),
  },
  supplies: `${KEY}:30;${TICKET}:30`,
  newDay: renewing({ [LIBRARY]: { fn: 1 } }),
  replies: {
    XIANZUNTREASURE_LOTTERY_REQ: ({ num }, _state, player) => {
      const hunt = eventState<Hunt>(player, LIBRARY);
      // Only a single draw can be free, and the free one is used before any key. It is settled
      // once here, so that the price and the lowering of `fn` agree. `newDay` sets `fn` back to 1.
      const isFree = num === 1 && hunt.fn > 0;
      return paying(player, isFree ? [] : `${KEY}:${num}`, () => {
        hunt.fn -= Number(isFree);
        return { ...hunted(player, LIBRARY, drawn(Number(num), weighed())), fn: hunt.fn, sn: hunt.lt };
      });
    },
    XIANZUNTREASURE_BUY_REQ: buy(LIBRARY_PACKS),
    ACT_KINGTREASURE_LOTTERY_REQ: ({ num, isFree }, _state, player) => {
      const hunt = eventState<Hunt>(player, KING);
      // A free draw asked for too early gives `paying` false; it does not fall back on tickets.
      return paying(player, isFree ? hunt.freeAt <= Date.now() && [] : `${TICKET}:${num}`, () => {
        // This comes before `drawsWith` below, which would otherwise still count the free draw in
        // `num`.
        if (isFree) hunt.freeAt = Date.now() + FREE_EVERY;
        // `EIGHT` goes in unweighted, so each prize has a chance of 0.125, the figure that text
        // 11325 shows.
        const body = hunted(player, KING, drawn(Number(num), EIGHT));
        return { ...body, ...drawsWith(player, KING), ...(isFree ? { cd: FREE_EVERY } : {}) };
      });
    },
    ACT_KINGTREASURE_BUY_REQ: buy(KING_PACKS),
  },
  paid: (productId, _state, player) => {
    // Product ids are numbers in the packs but arrive as text, hence the conversion. A payment for
    // anything else is left alone.
    const packs = [LIBRARY_PACKS, KING_PACKS].find(({ forMoney }) => String(forMoney.pid) === productId);
    if (!packs) return undefined;
    const sBuy = counted(eventState<Hunt>(player, packs.id).sBuy, productId);
    const { id, forMoney } = packs;
    // The reward is passed along so that the ten tickets of the king's pack are already counted in
    // `num`.
    const news = { sBuy: told(id, sBuy, productId), ...drawsWith(player, id, forMoney.reward) };
    return delivering(player, id, forMoney.reward, news);
  },
  texts: {
    11303: '寻宝记录',
    11305: '已寻宝 {0} 次',
    11306: '全部奖励',
    11309: '<font color="0x8fd0b6">{0}</font>/{1}',
    11310: '<font color="0xee9a82">{0}</font>/{1}',
    11311: '秘宝详情',
    11312: '秘宝礼包',
    11313: '寻宝奖励',
    11314: '概率 {0}',
    11315: '可购 <font color="0x4c773a">{0}</font>{1}',
    11316: '可购 <font color="0xbf4949">{0}</font>{1}',
    11322: '全部达成',
    11323: '寻宝{0}次奖励',
    11325: EIGHT.map((prize) => `${written(prize)},0.125`).join(';'),
    11330: '是否花费{0}仙石购买此礼包？',
    11331: '本次登录不再提示',
    12182: '<font color="0x8fd0b6">{0}</font>/{1}',
    12183: '<font color="0xee9a82">{0}</font>/{1}',
    12189: '镇库之宝',
    12190: '开启进度',
    12191: '已开启 {0} 次',
    12192: '宝库礼包',
    12193: '还可免费{0}次',
    12194: '宝库钥匙不足，是否前往购买礼包？',
    12195: '1. 每把钥匙可开启一次宝库。\n2. 开启次数达到刻度，奖励自动送达。',
  },
  titles: { xzbk_fonts_title_png: '仙尊宝库', xhmb_fonts_title_png: '仙皇秘宝' },
  groups: { release_treasureLibAct: ['xzbk_img_bg_jpg'] },
  pictures: {
    ...items.pictures,
    ...entries({ xzbk_btn_gift_png: ['礼包', 'present red'], xhmb_btn_gift_png: ['礼包', 'present red'] }),
    xzbk_img_bg_jpg: { kind: 'backdrop', tone: 'bronze', place: 'cave' },
    xzbk_img_hero_png: { kind: 'hero', icon: 'temple-gate', tone: 'gold' },
    xzbk_img_lock_png: { kind: 'item', icon: 'padlock', tone: 'red' },
    xzbk_mc_kaimg: { motion: 'burst', tone: 'gold', size: [400, 400] },
    xhmb_img_bg_jpg: { kind: 'backdrop', tone: 'cyan', place: 'sea' },
    xhmb_img_hero_png: { kind: 'hero', icon: 'sundial', tone: 'amber' },
    zmsd_img_qp_png: { kind: 'dialDisc', tone: 'blue' },
    zmsd_img_qpj_png: { kind: 'dialDisc', tone: 'amber' },
    zmsd_img_qph_png: { kind: 'dialDisc', tone: 'red' },
  },
  visits: [
    ['TreasureLibActMainView', LIBRARY],
    ['XhmbActMainView', KING],
    ['TreasureLibActGiftView'],
    ['XhmbActDesView'],
    ['XhmbActGiftView'],
    ['XhmbActXunBaoView'],
  ],
});
