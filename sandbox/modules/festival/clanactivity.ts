/*
 * Sets up the clan celebration on top of the shared FestivalServer. The usual festival tables are
 * extended with a ticket price, a certain prize and two more packs, then reshaped into the
 * clanactivity tables. Requests for draws, tasks and tiers go to a FestivalServer built on those
 * same tables, so what is listed and what is given come from one source. The state begins with
 * firstProgress and is kept by player under ID.
 */
import { eventState, runEvents } from '@sandbox/events';
import { itemIds } from '@sandbox/itemIds';
import type { Opening, Player } from '@sandbox/module';
import { defineSandbox } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ItemIds } from '@/common/config/ItemIds';
import { CollectType } from '@/framework/helpers/CollectType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { counting } from './festivals/counting';
import { FestivalServer, firstProgress, type Progress } from './festivals/FestivalServer';
import { festivalTables } from './festivals/festivalTables';

const ID = ActivityIds.ClanAct;
/**
 * Passed on as certainIn: the server counts draws since the last best prize, and the 50th takes
 * its prize from the first pool group alone. Winning from that group sooner sets the count back to
 * 0.
 */
const MUST = 50;
const own = itemIds('festival', 'ClanAct');
const ticket = own(1);
const usual = festivalTables(ID, ticket, ItemIds.prestige, own(3));
/**
 * Type 2 makes FestivalServer.pack refuse the pack unless it is called as paid.
 * CollectType.Forever keeps the purchases from being cleared with the daily ones, so the limit of
 * 3 lasts.
 */
const forMoney = { type: 2, kind: CollectType.Forever, limit: 3 };
/**
 * The usual tables are spread first so that the fields below replace theirs. prices has a single
 * entry, so a draw without enough tickets has no other way to pay. A pack is looked up by the
 * first matching id, so ids 5 and 6 must not be reused with another meaning.
 */
const tables = {
  ...usual,
  certainIn: MUST,
  prices: [`${ticket}:1`],
  packs: [
    { ...forMoney, id: 5, name: '弟子礼包', reward: `${ticket}:3;1004:2`, price: `${own(4)}` },
    { ...forMoney, id: 6, name: '长老礼包', reward: `${ticket}:12;1207:1`, price: `${own(5)}` },
    ...usual.packs,
  ],
};
/** What the offers cost, by their products. */
const MONEY: Readonly<Record<string, number>> = { [own(3)]: 68, [own(4)]: 6, [own(5)]: 30 };
const items = sampleItems(
  [[ticket, '庆典请柬', 9, 'envelope red', '可在宗门庆典中抽奖。']],
  `宗门庆典:${ID}`,
);
/**
 * Takes in the packs for money from the usual tables too. Their price is a product id, which must
 * have an entry in MONEY for the sum to be known.
 */
const offers = tables.packs.filter(({ type }) => type === 2);
/**
 * Keyed by a task's mode, not its id. A task whose mode is absent here would get no text in
 * clanactivity_richang.
 */
const TASKS: Readonly<Record<number, string>> = {
  1: '登录 {0} 天',
  2: '庆典抽奖 {0} 次',
  3: '论剑 {0} 场',
  570: '在线 {0} 秒',
};

/**
 * A new server for each request is enough, since it keeps no progress of its own and works on the
 * record that eventState finds for the player.
 */
const serverOf = (player: Player) => new FestivalServer(ID, tables, player);
/** The draws, and those since the last of the best prizes. */
const counted = ({ total, times }: Progress) => ({ tl: total, ts: times });
/** A tier's id is what it asks for. */
const tiers = (rewards: object) =>
  Object.fromEntries(
    Object.entries(rewards).map(([count, reward]) => [count, { id: Number(count), count, reward }]),
  );
/**
 * Flattens the weighted groups into one list. Only the first group is marked best, the same group
 * that the certain prize comes from. Order counts, as the first five rewards go to bestShow.
 */
const prizes = tables.pool.flatMap((group, place) =>
  Object.entries(group).map(([reward, weight]) => ({ reward, weight, best: Number(place === 0) })),
);

export default defineSandbox({
  tables: {
    ...runEvents({
      [ID]: {
        icon: 'pagoda gold',
        atmp: { name: '宗门庆典' },
        state: { ...firstProgress(tables) },
        // Adds tl and ts under the names used here, read from the player's progress at the time of
        // telling.
        tell: (state, player) => ({ ...state, ...counted(eventState<Progress>(player, ID)) }),
      },
    }),
    item_base: items.rows,
    sandbox_product: Object.fromEntries(
      offers.map(({ name, price }) => [
        price,
        { id: Number(price), name: `庆典${name}`, price: MONEY[price], money: MONEY[price] },
      ]),
    ),
    clanactivity_init: {
      must: { value: `${MUST}` },
      consume: { value: `${ticket}:1` },
      bestShow: {
        value: prizes
          .map(({ reward }) => reward)
          .slice(0, 5)
          .concat('1004:1')
          .join(';'),
      },
    },
    clanactivity_jackpot: Object.fromEntries(prizes.entries()),
    clanactivity_cumulative: tiers(tables.targets),
    clanactivity_tired: tiers(tables.recharge),
    clanactivity_tehui: Object.fromEntries(
      offers.map((offer) => [offer.id, { ...offer, recharge: offer.price }]),
    ),
    clanactivity_richang: Object.fromEntries(
      tables.tasks.map(({ id, mode, count, reward, jump }) => [
        id,
        { mode, count, txt2: TASKS[mode], point: reward, connect: jump },
      ]),
    ),
  },
  supplies: `${ticket}:12`,
  replies: {
    // The counts are read after the draw has changed them. Reading them first would send old
    // numbers: a tl of 12 instead of 13 after one draw from the starting state.
    CLANCELEBRATION_DRWA_REQ: ({ num }, _state, player) => {
      const reply = serverOf(player).draw(Number(num));
      return { ...reply, body: { ...reply.body, ...counted(eventState<Progress>(player, ID)) } };
    },
    ACT_CLANCELEBRATION_GET_REQ: ({ tid }, _state, player) => serverOf(player).task(Number(tid)),
    // The id of a tier is the amount it asks for, so it serves directly as the key in
    // tables.targets and is compared with the total of draws.
    CLANCELEBRATION_GETCUMULATIVE_REQ: ({ id }, _state, player) =>
      serverOf(player).tier('targets', Number(id)),
    // Works the same way against the recharged amount, and keeps its own list of taken tiers.
    CLANCELEBRATION_GETRECHARGE_REQ: ({ id }, _state, player) =>
      serverOf(player).tier('recharge', Number(id)),
    CLANCELEBRATION_ACTEND_REQ: () => undefined,
  },
  ...counting({ id: ID, tables }),
  texts: {
    10800: '抽{0}次',
    10801: '累计抽取 <font color="0x833f03">{0}</font> 次',
    10802: '抽奖',
    10803: '累充',
    11138: '剩余 {0}',
    11158: '领取',
    11210: '庆典特惠，限量供应',
    11211: '特惠',
    11212: '日常',
    11216: '日常任务每日重置',
    11217: '活动即将结束',
    11878: '剩余 {0}',
  },
  titles: { zmqd_fonts_title_png: '宗门庆典' },
  pictures: {
    ...items.pictures,
    zmqd_img_bg_jpg: { kind: 'backdrop', tone: 'red', place: 'mountains' },
    zmqd_img_banner_jpg: { kind: 'banner', icon: 'pagoda', tone: 'red', text: '开宗立派', size: [720, 272] },
    zmqd_img_hero_png: { kind: 'hero', icon: 'pagoda', tone: 'gold' },
  },
  visits: [
    ['ClanactivityMainView'],
    ...(['ClanactivityTeHuiView', 'ClanChangeView', 'ClanactivityRiChangView'] as const).map(
      (page): Opening => ['ClanactivityMainView', ViewConst[page]],
    ),
    { open: ['ClanRewardView'], within: ['ClanactivityMainView'] },
  ],
});
