/*
 * Joins the event's parts into one sandbox: its own replies for signing in, tasks, fireworks,
 * tiers, shop and packs, next to those of the hunt and of sharing. They all read and write the one
 * progress object of the player. Payments and spending raise the totals that claimTier() compares
 * with its targets, and finished tasks raise the num that opens the fireworks. Whatever changes
 * outside a request's own reply, such as a payment or a new day, goes out as
 * ACTIVITY_REFRESH_PUSH.
 */
import { entries } from '@sandbox/art/look';
import { runEvents, runsFor } from '@sandbox/events';
import { changed, paying, REFUSED } from '@sandbox/growth';
import { defineSandbox, type GuardedVisit, type Opening, type Player, type Reply } from '@sandbox/module';
import { countPayment, countSpending } from '@sandbox/offers';
import { ItemIds } from '@/common/config/ItemIds';
import { CollectType } from '@/framework/helpers/CollectType';
import { getXPairs, toPairList } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { freshHunt, huntReplies } from './hunt';
import { countDeed, firstProgress, ID, progress, redBag } from './progress';
import { answerRequest, awaitAnswer, rainRedBags, sharingReplies } from './sharing';
import {
  FIGHTS,
  GRADES,
  items,
  KNOT,
  PRODUCT,
  settings,
  signRewards,
  supplies,
  tables,
  tasks,
} from './tables';
import { texts } from './texts';

const MAIN: Opening = ['NewyearMainView'];
/**
 * The row of newyear_gift that only paid() can hand out; buyPack() refuses it to a plain request.
 */
const PAID_PACK = 5;

/**
 * Serves both today's sign-in and the paid renewal of a missed day. For a day outside 1 to now, or
 * one already signed, paying() gets false in place of a price. At the start, with now at 3 and
 * days at [1], day 3 can be signed and day 2 renewed.
 */
function signIn(player: Player, day: number, price: string): Reply {
  const { days, now } = progress(player);
  return paying(player, day >= 1 && day <= now && !days.includes(day) && price, () => {
    days.push(day);
    return { days, ob: toPairList(signRewards[day - 1]) };
  });
}

/**
 * The total names both the field of the state and the table newyear_recharge or newyear_consume,
 * so callers must pass the list that belongs to it: a wrong pair would mark tiers of the other
 * kind as claimed.
 */
function claimTier(
  player: Player,
  id: number,
  total: 'recharge' | 'consume',
  list: 'recGot' | 'costGot',
): Reply {
  const state = progress(player);
  const tier = tables[`newyear_${total}`][id];
  // Reaching the target exactly is enough. Claiming does not lower the total, so one total can
  // open several tiers, each of them once.
  if (!tier || state[total] < tier.target || state[list].includes(id)) return REFUSED;
  state[list].push(id);
  return paying(player, [], () => ({ [list]: state[list], ob: toPairList(tier.reward) }));
}

/** A row of the shop (`ae`) or an exchange of cards (`cs`). */
function exchange(player: Player, key: 'ae' | 'cs', id: number, count: number): Reply {
  const counts = progress(player)[key];
  const row = (key === 'ae' ? tables.newyear_shop : tables.newyear_card)[id];
  const had = counts[id] ?? 0;
  // Written as !(count > 0) because NaN must be refused too, and count <= 0 would let it through.
  // The limit applies to the whole amount: with 3 had and a num of 5, asking for 3 more is
  // refused, not cut to 2. Rows of type Never have no limit.
  if (!row || !(count > 0) || (row.type !== CollectType.Never && had + count > row.num)) return REFUSED;
  // Price and goods go through getXPairs() with the same count, so they grow together.
  return paying(player, getXPairs(toPairList(row.dedicate), count), () => {
    counts[id] = had + count;
    return { [key]: counts, ob: getXPairs(toPairList(row.reward), count) };
  });
}

function buyPack(player: Player, index: number, isPaid = false): Reply {
  const { ab } = progress(player);
  const pack = tables.newyear_gift[index];
  // The last test wants both sides to agree: a request for pack 5 has isPaid false against true
  // and is refused, and so is a payment for any other pack.
  if (!pack || (ab[index] ?? 0) >= pack.limit || isPaid !== (index === PAID_PACK)) return REFUSED;
  return paying(player, pack.cost ?? '', () => {
    ab[index] = (ab[index] ?? 0) + 1;
    return { ab, ob: toPairList(pack.reward) };
  });
}

/**
 * These views draw a running hunt, so each visit first puts a fresh one in place, whatever the
 * player had before.
 */
const inHunt = (open: Opening, cause?: string): GuardedVisit<unknown> => ({
  open,
  cause,
  given: (_state, player) => {
    progress(player).mapVo = freshHunt();
  },
});

const grade = { tid: GRADES[0].tid, totalNum: GRADES[0].total, money: { i: ItemIds.gold, c: GRADES[0].sum } };
const pages = ['SignIn', 'Task', 'Buy', 'Copy', 'Exchange', 'RedBag'] as const;
const popups: Opening[] = [
  ['NewyearRewardView'],
  ['NewyearCollectView'],
  ['NewyearGetView'],
  ['NewyearRedSendView', grade],
  ['NewyearComSendView', { type: 1, redBagData: grade }],
  ['NewyearRedBagOpenView', redBag(1, 1, 0, 2)],
  ['NewyearRedBagRecordView', redBag(4, 1, 0, 5)],
];

export default defineSandbox<unknown>({
  tables: {
    ...runEvents({
      [ID]: {
        atmp: {
          name: '欢度新春',
          reward: signRewards
            .map((item, place) => `${place + 1},${item},newyear_img_qd${place + 1}_png`)
            .join('|'),
          more: tasks
            .map((task) => [task.id, task.target, task.reward, task.happy, task.connect, task.text])
            .join('|'),
        },
        icon: 'circling-fish red',
        state: firstProgress,
      },
    }),
    ...tables,
  },
  supplies,
  texts,
  replies: {
    ...huntReplies,
    ...sharingReplies,
    ACT_HAPPY_SIGN_REQ: (_request, _state, player) => signIn(player, progress(player).now, ''),
    ACT_HAPPY_RENEW_REQ: ({ index }, _state, player) => signIn(player, Number(index), settings.subscribe),
    ACT_HAPPY_TASKREWARD_REQ: ({ id }, _state, player) => {
      const state = progress(player);
      // The id is compared as it comes, without Number(), so an id sent as text matches neither
      // list and is refused.
      const [record, task] = [
        state.mvos.find((each) => each.id === id),
        tasks.find((each) => each.id === id),
      ];
      // Here f says that the task is done and g that its reward was taken, so a reward needs f set
      // and g still 0.
      if (!task || !record?.f || record.g) return REFUSED;
      // Marked before the reply is built, since the same record goes back in mdys and must already
      // show the claim.
      record.g = 1;
      state.num += task.happy;
      return paying(player, [], () => ({ mdys: [record], num: state.num, ob: toPairList(task.reward) }));
    },
    ACT_HAPPY_FIREWORKS_REQ: ({ id }, _state, player) => {
      const state = progress(player);
      const next = state.take + 1;
      const firework = tables.newyear_fireworks[next];
      // Fireworks go strictly in order, and num is compared but not spent. With xq at 40 the first
      // needs 40 and the second 80, so the starting 30 falls short until a task adds its happy.
      if (!firework || id !== next || state.num < next * state.xq) return REFUSED;
      return paying(player, [], () => ({ take: ++state.take, ob: toPairList(firework.reward) }));
    },
    ACT_HAPPY_RECHARGE_REQ: ({ id }, _state, player) => claimTier(player, Number(id), 'recharge', 'recGot'),
    ACT_HAPPY_CONSUME_REQ: ({ id }, _state, player) => claimTier(player, Number(id), 'consume', 'costGot'),
    ACT_HAPPY_BUGGIFT_REQ: ({ index }, _state, player) => buyPack(player, Number(index)),
    ACT_HAPPY_SHOP_REQ: ({ id, num }, _state, player) => exchange(player, 'ae', Number(id), Number(num)),
    ACT_HAPPY_CARDSHOP_REQ: ({ tid, num }, _state, player) =>
      exchange(player, 'cs', Number(tid), Number(num)),
  },
  paid: (productId, _state, player) => {
    // Other products only add to the recharge total, through countPayment(). The pack's own
    // payment does not pass there, which is why the total is raised by hand below.
    if (productId !== String(PRODUCT)) return countPayment(productId, player, { [ID]: 'recharge' });
    const { body, pushes } = buyPack(player, PAID_PACK, true);
    const state = progress(player);
    state.recharge += 680;
    // The pack's body travels inside the push, because a payment has no reply of its own here to
    // carry it.
    return { ...pushes, ACTIVITY_REFRESH_PUSH: { id: ID, ...body, recharge: state.recharge } };
  },
  sees: (request, _body, _state, player) => {
    // Both fallbacks are needed: countSpending() may return nothing, or an object without this
    // push.
    const { ACTIVITY_REFRESH_PUSH: spending = [] } = countSpending(player, { [ID]: 'consume' }) ?? {};
    // Only this request counts as a deed for FIGHTS. Once the task is done, countDeed() returns an
    // empty list, so no further news comes from it.
    const mdys = request === 'COMPETITIVE_MATCH_REQ' ? countDeed(player, FIGHTS) : [];
    // flat() accepts spending as a single entry or a list and drops the empty lists, so news is
    // empty exactly when there is nothing to tell.
    const news = [spending, mdys.length ? { id: ID, mdys } : []].flat();
    return news.length && runsFor(player, ID) ? { ACTIVITY_REFRESH_PUSH: news } : undefined;
  },
  beat: (_state, player) => awaitAnswer(player),
  // The void drops the new length that push() returns, so the hook itself returns undefined.
  veteran: (_state, player) => void progress(player).moneyVos.push(redBag(5, 2, 3, 3)),
  stages: {
    欢度新春: {
      平静: () => undefined,
      红包雨: (_state, player) => rainRedBags(player),
      有人赠福: (_state, player) => answerRequest(player),
    },
  },
  newDay: (_state, player) => {
    const state = progress(player);
    // The day stops at the last sign-in reward, so now remains a valid day for signIn(). In the
    // shop and the card exchange only row 2 starts again: { 1: 1, 2: 3 } becomes { 1: 1, 2: 0 }.
    // Both are built as new objects, so the stored counts are not touched before changed() gets
    // them.
    const news = {
      now: Math.min(signRewards.length, state.now + 1),
      begNum: 0,
      ae: { ...state.ae, 2: 0 },
      cs: { ...state.cs, 2: 0 },
    };
    return { ACTIVITY_REFRESH_PUSH: { id: ID, ...changed(state, news) } };
  },
  titles: { newyear_fonts_title_png: '欢度新春', newyear_fonts_map_png: '驱赶年兽' },
  pictures: {
    ...items.pictures,
    ...entries({ newyear_btn_jifu_png: ['集福', 'card-exchange red'] }),
    newyear_img_bg_jpg: { kind: 'backdrop', tone: 'red' },
    newyear_img_banner_jpg: {
      kind: 'banner',
      size: [720, 272],
      tone: 'red',
      icon: 'circling-fish',
      text: '福满新春',
    },
    newyear_map_jpg: { kind: 'ground', place: 'autumn', size: [1200, 1200] },
    newyear_img_nian_png: { kind: 'hero', icon: 'horned-reptile', tone: 'amber' },
    newyear_img_yanhua_png: { kind: 'hero', icon: 'firework-rocket', tone: 'orange' },
    newyear_img_fu_png: { kind: 'seal', text: '福', tone: 'gold' },
    com_img_dhjt_left_png: { kind: 'arrow' },
    newyear_btn_kai_png: { kind: 'goldCoin' },
    ghxc_btn_fa_png: { kind: 'seal', text: '发', tone: 'gold', size: [80, 80] },
    ghxc_btn_xkai_png: { kind: 'seal', text: '开', tone: 'gold', size: [80, 80] },
    'newyear_img_tile*_png': {
      kind: 'hero',
      icon: ['calendar', 'firework-rocket', 'present', 'horned-reptile', 'shop', 'red-packet'],
      tone: ['amber', 'orange', 'pink', 'gold', 'mint', 'rose'],
    },
    'newyear_img_qd*_png': {
      kind: 'item',
      icon: ['rooster', 'sitting-dog', 'pig', 'sheep', 'cow', 'horse-head', 'paper-lantern'],
      tone: 'red',
    },
    'newyear_img_lb*_png': {
      kind: 'hero',
      icon: ['present', 'swap-bag', 'basket', 'dumpling-bao', 'open-treasure-chest'],
      tone: ['pink', 'amber', 'mint', 'paper', 'gold'],
    },
    'newyear_img_guai*_png': {
      kind: 'beast',
      icon: ['triceratops-head', 'horned-reptile', 'horned-reptile'],
      tone: ['cyan', 'red', 'purple'],
    },
    newyear_bz: { motion: 'burst', tone: 'red', size: [80, 80] },
    newyear_fhz: { motion: 'halo', tone: 'gold', size: [144, 144] },
  },
  visits: [
    MAIN,
    ...pages.map((page): Opening => ['NewyearMainView', ViewConst[`Newyear${page}View`]]),
    inHunt(['NewyearMapView']),
    inHunt(['NewyearCopyTips', 2, [{ k: KNOT, v: 2 }]], 'a move that drives a monster off'),
    inHunt(['NewyearResultView'], 'the move that ends a hunt'),
    ...popups.map((open) => ({ open, within: MAIN })),
    {
      open: ['NewyearRedDropView', redBag(1, 1, 0, 2), redBag(5, 2, 3, 3)],
      cause: 'a push with new red bags',
    },
  ],
});
