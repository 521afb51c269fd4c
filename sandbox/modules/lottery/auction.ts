/*
 * Holds an auction in rounds, in which made-up bidders compete with the player. One market per
 * player carries everything: the phase and its end, the highest bid on each sale, what the player
 * has paid, and who is about to answer him. Requests start the clock and place bids, while each
 * beat lets the others bid or, if nobody did, moves the round on. When a round is settled, prizes
 * and returned stones go out by mail.
 */
import { bagOf } from '@sandbox/Bag';
import { anyOf, chance } from '@sandbox/chance';
import { eventState, runEvents, runsFor } from '@sandbox/events';
import { REFUSED, SHORT } from '@sandbox/growth';
import type { Body, Change, Player, Reply } from '@sandbox/module';
import { defineSandbox } from '@sandbox/module';
import { mailTo } from '@sandbox/modules/social/mail';
import { ownLook, person, withPower } from '@sandbox/people';
import { timeLeft } from '@sandbox/timeLeft';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ItemIds } from '@/common/config/ItemIds';
import { toPairList } from '@/framework/helpers/rewards';

const ID = ActivityIds.AuctionAct;
const { gold } = ItemIds;
const STEP = 10;
const ROUND = 30 * 60_000;
/** How long the others take to answer a bid, and how often one of them outbids another. */
const THINKING = 6000;
const PAUSE = 30_000;
/** How many times its starting price a sale is worth to them. */
const WORTH = 3;
/** How long the hammer's verdict stands before the next round is announced, and how long that waits. */
const VERDICT = 20_000;
const WAIT = 5 * 60_000;

const ITEMS = ['1011:1', '1207:1', '1010:2', '1206:2', '1613:1', '1007:5', '1411:1'];
/**
 * Ids run on through both rounds, so bids of one round can't be mistaken for those of the other.
 * Starting prices go 100, 134, 168 and so on.
 */
const SALES = ITEMS.map((item, index) => ({ id: index + 1, item, start: 100 + index * 34 }));
const ROUNDS = [SALES.slice(0, 4), SALES.slice(4)];

interface Bid {
  id: number;
  p: number;
  fVO: { aid: number; n: string; bl?: number; sc: number };
}

interface Market {
  /** The round, whether it is still to come, and when this phase ends. */
  round: number;
  isWaiting: boolean;
  /**
   * 0 until the player first looks in; till then the round neither runs out nor draws bids from
   * the others.
   */
  end: number;
  /**
   * What the player has paid for each sale in total, over all his bids.
   */
  p: Record<number, number>;
  a: Record<number, Bid>;
  /** The sales in which somebody will outbid the player, and when. */
  rivals: Record<number, number>;
  /** When they bid next among themselves. */
  next: number;
}

const marketOf = (player: Player) => eventState<Market>(player, ID);
/**
 * Rounds down to whole stones: 134 becomes 147, and 147 becomes 161.
 */
const raised = (price: number) => Math.floor((price * (100 + STEP)) / 100);
const rivalBid = (id: number, p: number, player: Player, who = id): Bid => ({
  id,
  p,
  fVO: withPower({ ...person(who), bl: 1 + (who % 5) }, player),
});

/**
 * The key tells the phase, `n` for a round still to come and `c` for the current one. Before the
 * clock has started, the full length of a round is shown.
 */
function tell({ round = 1, isWaiting, end, p, a }: Partial<Market>): Body {
  const cd = end ? timeLeft(end) : ROUND;
  return { [isWaiting ? 'n' : 'c']: `1:${round}`, cd, p, a: Object.values(a ?? {}) };
}

const isOver = ({ end }: Market) => end > 0 && end <= Date.now();

/** Lets those bid whose time has come; true if anybody did. */
function outbid(market: Market, now: number, player: Player): boolean {
  if (isOver(market)) return false;
  const due = Object.keys(market.rivals)
    .map(Number)
    .filter((id) => market.rivals[id]! <= now);
  // A rival's entry is removed once he has answered, and only the player's first bid on a sale
  // creates one, so each sale gets a single answer of this kind.
  for (const id of due) {
    market.a[id] = rivalBid(id, raised(market.a[id]!.p), player);
    delete market.rivals[id];
  }
  return due.length > 0;
}

/** Once the player has looked in, one of the others now and then bids on something that he doesn't bid on. */
function compete(market: Market, now: number, player: Player): boolean {
  if (market.isWaiting || !market.end || isOver(market)) return false;
  // The first call only sets the time, so the others hold back for one pause before they begin.
  market.next ||= now + PAUSE;
  if (now < market.next) return false;
  market.next = now + PAUSE;
  const prices = (ROUNDS[market.round - 1] ?? []).flatMap(({ id, start }) => {
    const price = raised(market.a[id]?.p ?? start);
    // Leaves out what the player has paid for and what would go beyond the limit. From a start of
    // 100, a bid of 250 may rise to 275, but 275 would become 302 and stays.
    return market.p[id] || price > WORTH * start ? [] : [{ id, price }];
  });
  const sale = anyOf(prices);
  if (sale) market.a[sale.id] = rivalBid(sale.id, sale.price, player, chance(60));
  return Boolean(sale);
}

/** Sends what was won and the stones of who was outbid. The next round is announced, if there is one. */
function settle(market: Market, player: Player): Reply['pushes'] {
  const letters = (ROUNDS[market.round - 1] ?? []).flatMap(({ id, item }) => {
    const paid = market.p[id];
    if (!paid) return [];
    const hasWon = market.a[id]?.fVO.aid === player.aid;
    const content = hasWon ? '道友出价最高，拍得之物随信奉上。' : '此件为他人所得，道友的出价如数奉还。';
    const r = hasWon ? toPairList(item) : [{ k: gold, v: paid }];
    return mailTo(player, { title: '黑市拍卖', cn: '黑市掌柜来信{0}', content, r })?.MAIL_PUSH ?? [];
  });
  const isLast = market.round === ROUNDS.length;
  // Cleared only after the letters are made from `p`. It also stops the last round, which has no
  // successor, from being settled again.
  Object.assign(market, { p: {}, rivals: {}, next: 0 });
  if (!isLast) Object.assign(market, { round: market.round + 1, isWaiting: true, end: Date.now() + WAIT });
  return { MAIL_PUSH: letters, ACTIVITY_REFRESH_PUSH: { id: ID, ...tell(market) } };
}

/** What the end of a round, or of the wait for it, brings. */
function goOn(market: Market, player: Player, now: number): Reply['pushes'] {
  if (!market.end) return undefined;
  if (market.isWaiting && now > market.end) {
    Object.assign(market, { isWaiting: false, end: now + ROUND });
    return { ACTIVITY_REFRESH_PUSH: { id: ID, ...tell(market) } };
  }
  const isDue = !market.isWaiting && now > market.end + VERDICT;
  // In the last round there is something to settle only while the player has stones in it; after
  // that it simply stays over.
  const isOpen = market.round < ROUNDS.length || Object.keys(market.p).length > 0;
  return isDue && isOpen ? settle(market, player) : undefined;
}

const phase =
  (round: number, isWaiting: boolean, time: number): Change<unknown> =>
  (_state, player) => {
    const market = Object.assign(marketOf(player), { round, isWaiting, end: Date.now() + time });
    return { ACTIVITY_REFRESH_PUSH: { id: ID, ...tell(market) } };
  };

/** An auction in which somebody answers the player's first bid on each sale. */
export default defineSandbox({
  tables: runEvents({
    [ID]: {
      icon: 'gavel bronze',
      atmp: {
        name: '黑市拍卖',
        param: `${STEP}`,
        cost: ROUNDS.map((sales, index) => {
          const lots = sales.map(({ id, item, start }) => `${id},${item},${gold}:${start},0`);
          return `1,${index + 1},12:00,12:30#${lots.join('|')}`;
        }).join(';'),
      },
      state: (player: Player) => ({
        ...{ round: 1, isWaiting: false, end: 0, p: {}, rivals: {}, next: 0 },
        a: { 2: rivalBid(2, 147, player) },
      }),
      tell,
    },
  }),
  replies: {
    BLACK_MARKET_CD_REQ: (_request, _state, player) => {
      const market = marketOf(player);
      // The first look starts the clock, and later ones leave it running.
      market.end ||= Date.now() + ROUND;
      // With infinity as the time, all waiting rivals answer at once when the player opens the
      // page, whatever time they had left.
      outbid(market, Number.POSITIVE_INFINITY, player);
      return { body: tell(market) };
    },
    BLACK_MARKET_OFFER_REQ: (request, _state, player) => {
      const [market, bag, id, amount] = [
        marketOf(player),
        bagOf(player),
        Number(request.id),
        Number(request.p),
      ];
      const sale = ROUNDS[market.round - 1]?.find((lot) => lot.id === id);
      if (!sale || market.isWaiting || isOver(market)) return REFUSED;
      const total = amount + (market.p[id] ?? 0);
      // The total counts, not the new amount. Who has paid 110 and was outbid at 121 needs 133, so
      // 23 more are enough.
      if (total < raised(market.a[id]?.p ?? sale.start)) return { state: 1011, body: { ua: market.a[id] } };
      // Paid after the checks and before the market changes, so a refused bid costs nothing and an
      // unpaid one leaves no trace.
      if (!bag.pay([{ k: gold, v: amount }])) return SHORT;
      // Has to come before `p` is set, or no bid would look like the first.
      if (!market.p[id]) market.rivals[id] = Date.now() + THINKING;
      market.p[id] = total;
      market.a[id] = { id, p: total, fVO: { aid: player.aid, n: ownLook(player).n, sc: 0 } };
      return { body: { p: market.p, ua: market.a[id] }, pushes: bag.news() };
    },
  },
  beat: (_state, player) => {
    if (!runsFor(player, ID)) return undefined;
    const [market, now] = [marketOf(player), Date.now()];
    // The first of these that acts ends the beat, so an answer to the player goes before bids
    // among the others, and the round moves on only in a beat without bids.
    return outbid(market, now, player) || compete(market, now, player)
      ? { ACTIVITY_REFRESH_PUSH: { id: ID, a: Object.values(market.a) } }
      : goOn(market, player, now);
  },
  stages: {
    黑市拍卖: { 开拍: phase(1, false, ROUND), 落槌: phase(1, false, 0), 等待下一轮: phase(2, true, ROUND) },
  },
  texts: {
    12866: '你已是最高出价者',
    12867: '有人抢先出价，请重新竞拍',
    12868: '出价成功',
    12869: '本轮拍卖已结束',
    12870: '本轮拍卖尚未开始',
    12871: '每次出价须比现价高出一成。\n是否花费 {0} {2}竞拍{1}？',
    12872: '竞拍',
    12873: '取消',
    12874: '出价',
    12875: '竞拍',
    12876: '最高出价者',
    12877: '当前最高价',
    12878: '起拍价',
    12879: '拍得之物与未中的出价，均送到信箱',
    12880: '距下轮开拍 {0}',
    12881: '本轮剩余 {0}',
    12882: '活动剩余 {0}',
    12883:
      '1. 首次出价比起拍价高出一成，此后比当前最高价高出一成。\n2. 再次出价只需补足差额。\n3. 本轮结束时，价高者得。',
    12884: '{0}{1}',
    12885: '{0}',
    12886: '得主',
    12887: '虚位以待',
    12888: '已结束',
    12889: '是否再追加 {0} {2}竞拍{1}？',
    12890: '这是你自己',
  },
  titles: { hspm_fonts_title_png: '黑市拍卖' },
  groups: { release_1111: ['hspm_img_bg_jpg'] },
  pictures: {
    hspm_img_bg_jpg: { kind: 'backdrop', place: 'hall', tone: 'purple' },
    hspm_img_hero_png: { kind: 'hero', icon: 'banging-gavel', tone: 'gold' },
  },
  visits: [
    ['AuctionActMainView'],
    {
      open: ['AuctionActTipView', 1, { k: gold, v: 100 }, { k: 1011, v: 1 }],
      within: ['AuctionActMainView'],
    },
  ],
});
