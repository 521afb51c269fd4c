import { bagOf } from '@sandbox/Bag';
import { byId } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { isNewcomer } from '@sandbox/levelOf';
import { defineSandbox } from '@sandbox/module';
import { ItemIds } from '@/common/config/ItemIds';
import { toPairList } from '@/framework/helpers/rewards';

const product = itemIds('offer', 'GiftBag');
/** The server's tip for a reward of a bag that isn't bought. */
const UNBOUGHT = 2701;

const BAGS = [
  {
    name: '境界',
    icon: 'meditation',
    tone: 'cyan',
    price: 30,
    kind: 1,
    test: '境界达到{0}',
    targets: [1, 10, 30, 60],
  },
  {
    name: '法宝',
    icon: 'gourd',
    tone: 'purple',
    price: 68,
    kind: 2,
    test: '拥有{0}件法宝',
    targets: [3, 8, 15],
  },
  {
    name: '功德',
    icon: 'lotus',
    tone: 'amber',
    price: 98,
    kind: 3,
    test: '功德达到{0}',
    targets: [100, 500, 2000],
  },
] as const;

const TIERS = BAGS.flatMap(({ kind, test, targets }, bag) =>
  targets.map((conditions, step) => ({
    id: (bag + 1) * 100 + step,
    type: product(bag + 1),
    type2: kind,
    conditions,
    test,
    reward: `${ItemIds.gold}:${300 * (step + 1)};1007:${step + 1}`,
  })),
);

/** The blessing altar. Only the tiers of a bag that is bought can be claimed. */
export default defineSandbox({
  tables: {
    tips_tips: { [UNBOUGHT]: { value: '购得礼包后方可领取' } },
    giftbag_icon: byId(
      BAGS.map(({ name }, index) => ({
        id: index + 1,
        type: product(index + 1),
        lv: 1,
        icon: `qft_icon${index + 1}_png`,
        name: `qft_name${index + 1}_png`,
        rebate: `${10 + index * 5}倍返利`,
        txt: `购得${name}礼包，每有精进，<font color="0xfbe9b0">皆有厚赐</font>`,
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
  state: (player) => ({
    rids: [] as number[],
    t: (isNewcomer(player) ? {} : { 1: 12, 2: 2, 3: 160 }) as Record<number, number>,
    ropen: [] as number[],
  }),
  veteran: (state) => {
    state.ropen = [product(1)];
  },
  replies: {
    GIFTBAG_LOAD_REQ: (_request, state) => ({ body: state }),
    GIFTBAG_CLAIM_REWARD_REQ: ({ id }, { rids, t, ropen }, player) => {
      const tier = TIERS.find((row) => row.id === id);
      if (!tier || (t[tier.type2] ?? 0) < tier.conditions || rids.includes(tier.id)) return { state: 400 };
      if (!ropen.includes(tier.type)) return { state: UNBOUGHT };
      rids.push(tier.id);
      const ob = toPairList(tier.reward);
      return { body: { rids, ob }, pushes: bagOf(player).give(ob).news() };
    },
  },
  paid: (productId, { ropen }) => {
    if (!TIERS.some(({ type }) => type === Number(productId))) return undefined;
    ropen.push(Number(productId));
    return { GIFTBAG_UPDATE_RES: { ropen } };
  },
  texts: { 9158: '不再提醒', 9250: '购买礼包后，达成条件即可领取奖励' },
  titles: { qft_fonts_title_png: '祈福台' },
  pictures: {
    qft_img_bg_jpg: { kind: 'backdrop', place: 'heaven' },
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
