/*
 * Sells three bags for money and gives tiered rewards for three measures of progress. Progress is
 * not stored but worked out by reachedBy whenever it is needed, so tiers follow the player's
 * level, fabao and bag as they stand. Claims go into rids and bought bags into ropen, and the two
 * are independent: claiming a tier does not look at ropen. After requests, sees uses told to push
 * progress when there is news of it.
 */
import { bagOf } from '@sandbox/Bag';
import { byId, REFUSED } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { levelOf, TOP_LEVEL } from '@sandbox/levelOf';
import { defineSandbox, type Player } from '@sandbox/module';
import { Told } from '@sandbox/Told';
import { ItemIds } from '@/common/config/ItemIds';
import { toPairList } from '@/framework/helpers/rewards';

/**
 * Both the tables and the payment handler number bags from 1 here, while BAGS is indexed from 0.
 */
const product = itemIds('offer', 'GiftBag');
/** How much gold the store gives for a unit of money. */
const GOLD_RATE = 10;

const BAGS = [
  {
    name: '境界',
    icon: 'meditation',
    tone: 'cyan',
    price: 30,
    kind: 1,
    test: '境界达到{0}',
    targets: [10, 60, 100, TOP_LEVEL],
  },
  {
    name: '法宝',
    icon: 'gourd',
    tone: 'purple',
    price: 68,
    kind: 2,
    test: '拥有{0}件法宝',
    targets: [2, 4, 6],
  },
  {
    name: '功德',
    icon: 'lotus',
    tone: 'amber',
    price: 98,
    kind: 3,
    test: '功德达到{0}',
    targets: [500, 1000, 2000],
  },
] as const;

/** The gold that a bag brings at once, and how many times that of the store it is. */
const rebateOf = (bag: number) => 10 + bag * 5;
/**
 * The first bag gives 30 * 10 * 10 = 3000 gold, the second 68 * 10 * 15 = 10200.
 */
const goldOf = (bag: number) => BAGS[bag]!.price * GOLD_RATE * rebateOf(bag);

/**
 * Ids are the bag's number times 100 plus the step, so the first bag has 100 to 103 and the second
 * starts at 200. That keeps them unique while a bag has at most 100 targets.
 */
const TIERS = BAGS.flatMap(({ kind, test, targets }, bag) =>
  targets.map((conditions, step) => ({
    id: (bag + 1) * 100 + step,
    type: product(bag + 1),
    type2: kind,
    conditions,
    test,
    reward: `${ItemIds.gold}:${100 * (step + 1)};1007:${step + 1}`,
  })),
);

/** How far the player has come, by the kind of each bag. */
const reachedBy = (player: Player) => ({
  1: levelOf(player),
  2: player.stateOf<{ fvs: { act: number }[] }>('fabao').fvs.filter(({ act }) => act).length,
  3: bagOf(player).count(ItemIds.vir),
});

interface State {
  told: Told;
  /**
   * Ids of the tiers already claimed.
   */
  rids: number[];
  /**
   * Product ids of the bags bought, not their indexes.
   */
  ropen: number[];
}

/** The blessing altar. Its tiers are for everybody who has grown that far; a bag that is bought brings gold at once. */
export default defineSandbox<State>({
  tables: {
    giftbag_icon: byId(
      BAGS.map(({ name }, index) => ({
        id: index + 1,
        type: product(index + 1),
        lv: 1,
        icon: `qft_icon${index + 1}_png`,
        name: `qft_name${index + 1}_png`,
        rebate: `${rebateOf(index)}倍返利`,
        txt: `购得${name}礼包，立得<font color="0xfbe9b0">${goldOf(index)}仙石</font>`,
      })),
    ),
    giftbag_reward: byId(TIERS),
    sandbox_product: byId(
      BAGS.map(({ name, price }, index) => ({
        id: product(index + 1),
        name: `${name}礼包`,
        price,
        money: price,
      })),
    ),
  },
  state: () => ({ told: new Told(), rids: [], ropen: [] }),
  veteran: (state) => {
    state.ropen = [product(1)];
  },
  yesterday: (state, player) => {
    const reached = reachedBy(player);
    state.ropen = BAGS.map((_bag, index) => product(index + 1));
    // Tiers already reached are marked as claimed, so only further progress opens a new one.
    state.rids = TIERS.filter(({ type2, conditions }) => reached[type2] >= conditions).map(({ id }) => id);
  },
  replies: {
    GIFTBAG_LOAD_REQ: (_request, { told, rids, ropen }, player) => ({
      body: { rids, ropen, ...told.all({ t: reachedBy(player) }) },
    }),
    GIFTBAG_CLAIM_REWARD_REQ: ({ id }, { rids }, player) => {
      const tier = TIERS.find((row) => row.id === id);
      // Progress is measured again at the claim, so the client's own view of it does not count.
      if (!tier || reachedBy(player)[tier.type2] < tier.conditions || rids.includes(tier.id)) return REFUSED;
      rids.push(tier.id);
      const ob = toPairList(tier.reward);
      return { body: { rids, ob }, pushes: bagOf(player).give(ob).news() };
    },
  },
  sees: (_request, _body, { told }, player) => {
    // Without news of t the result is undefined or another falsy value, and no update is sent.
    const news = told.news({ t: reachedBy(player) });
    return news.t && { GIFTBAG_UPDATE_RES: news };
  },
  paid: (productId, { ropen }, player) => {
    // The product id arrives as text, while product gives the ids stored in the tables, hence the
    // conversion.
    const bag = BAGS.findIndex((_bag, index) => product(index + 1) === Number(productId));
    // Payments for other products are left to other modules.
    if (bag < 0) return undefined;
    ropen.push(Number(productId));
    const gold = [{ k: ItemIds.gold, v: goldOf(bag) }];
    // The update carries the whole list of bought bags, beside the bag's own news about the gold.
    return { ...bagOf(player).give(gold).news(), GIFTBAG_UPDATE_RES: { ropen } };
  },
  texts: { 9158: '领奖不再亮红点', 9250: '以下奖励达成条件即可领取，不必购买礼包' },
  titles: { qft_fonts_title_png: '祈福礼包' },
  pictures: {
    qft_img_bg_jpg: { kind: 'backdrop', place: 'palace', tone: 'amber' },
    'qft_icon*_png': {
      kind: 'skill',
      icon: BAGS.map(({ icon }) => icon),
      tone: BAGS.map(({ tone }) => tone),
    },
    'qft_name*_png': { kind: 'word', text: BAGS.map(({ name }) => name), size: [96, 36] },
    'fb_img_banner0*_png': {
      kind: 'banner',
      icon: 'star-altar',
      tone: BAGS.map(({ tone }) => tone),
      text: BAGS.map(({ name }) => `${name}礼包`),
    },
  },
  visits: [['GiftBagMainView']],
});
