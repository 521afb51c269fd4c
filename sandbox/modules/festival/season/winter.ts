/*
 * Sets up the winter event, in which players catch snow for coins and build a snowman from
 * materials. `build` uses up materials, raises the player's count and pays coins, and that count
 * decides both the ranking and which stages `takeStages` hands out. Stages already taken are
 * remembered in `alls`, next to the count in the event's state. The catching game, the sign-in,
 * the tasks and the shop are left to the shared holiday code, which gets its tables and limits
 * from here.
 */
import { bagOf } from '@sandbox/Bag';
import { eventState } from '@sandbox/events';
import { REFUSED } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { standings } from '@sandbox/standings';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { RankIds } from '@/common/rank/RankIds';
import { toPairList } from '@/framework/helpers/rewards';
import type { HolidayServer } from '../holidays/HolidayServer';
import { holidayItems, ofTheRun } from '../holidays/holidayTables';
import { type HolidayAnswer, sampleHoliday, usualAnswers } from '../holidays/sampleHoliday';
import { DAYS, placeRewards, rankingOn } from './season';

const ID = ActivityIds.WarmAct;
const PLAYS = 3;
const { ticket, coin } = holidayItems('WarmAct');
const own = itemIds('festival', 'WarmAct');
const { signIn, catchUp, task, shop } = usualAnswers;

/** The materials of the snowman; the first is the event's ticket. */
const materials = [ticket, own(4), own(5), own(6), own(7)];
/**
 * Only four of the five materials are described here, as the first is the ticket from
 * `holidayItems`, named under `ticket` further down.
 */
const items = sampleItems([
  [own(4), '胡萝卜', 6, 'carrot orange', '可以做雪人的鼻子。'],
  [own(5), '小礼帽', 6, 'top-hat purple', '可以做雪人的帽子。'],
  [own(6), '棉手套', 6, 'winter-gloves red', '可以给雪人戴上。'],
  [own(7), '小扫帚', 6, 'broom amber', '可以给雪人拿着。'],
]);

/**
 * The place counted from 1 is the stage's id in `alls`. Reordering the stages would change which
 * ones count as taken.
 */
const stages = [
  { num: 3, reward: `${coin}:20;1002:5` },
  { num: 10, reward: `${coin}:50;1007:2` },
  { num: 25, reward: '1010:1;1206:1' },
  { num: 50, reward: '1011:1;1207:1' },
];
/**
 * The cast is needed because an empty list alone would not tell the compiler that it holds
 * numbers. The count starts at 2, one short of the first stage.
 */
const begun = { snowman: 2, alls: [] as number[] };
const snowmanOf = ({ player }: Pick<HolidayServer, 'player'>) => eventState<typeof begun>(player, ID);

// The ranking counts materials used, whichever they were.
standings.set(RankIds.WarmAct, (player) => snowmanOf({ player }).snowman);

const build: HolidayAnswer = (server, { id, count }) => {
  const [k, v] = [Number(id), Number(count)];
  // Paying stands last because it spends: an unknown material or a bad count is turned down before
  // the bag is touched. `!(v > 0)` also catches NaN, which `v <= 0` would let through.
  if (!materials.includes(k) || !(v > 0) || !bagOf(server.player).pay([{ k, v }])) return REFUSED;
  // Each material adds one, and one coin comes back for it. Three carrots lift a new snowman from
  // 2 to 5 and bring 3 coins, which opens the first stage.
  snowmanOf(server).snowman += v;
  return server.give([{ k: coin, v }], { snowman: snowmanOf(server).snowman });
};

/** Takes the stage of the `id`, or without one all that wait. */
const takeStages: HolidayAnswer = (server, { id }) => {
  const { snowman, alls } = snowmanOf(server);
  // Stages get their ids before filtering, since positions shift afterwards. With a count of 12
  // and stage 1 taken, only stage 2 is due. An `id` narrows this to one stage but does not get
  // round the other two conditions.
  const due = stages
    .map((stage, place) => ({ ...stage, id: place + 1 }))
    .filter((stage) => stage.num <= snowman && !alls.includes(stage.id) && (!id || stage.id === id));
  // Nothing due is a refusal, so asking twice for the same stage pays once.
  if (!due.length) return REFUSED;
  // Added to the list in place, so the reply below carries the new ids as well.
  alls.push(...due.map((stage) => stage.id));
  return server.give(
    due.flatMap(({ reward }) => toPairList(reward)),
    { alls },
  );
};

/**
 * The place of a material sets both its `snowman` field and its text, from 13574 on, so
 * `materials` and those texts have to keep the same order. Both requests for stages lead to
 * `takeStages`, which tells them apart by the `id` alone.
 */
export default sampleHoliday({
  controller: 'WarmAct',
  id: ID,
  main: 'WarmActMainView',
  tabs: [
    ['WarmActLoginView', '签到', 'calendar'],
    ['WarmActGameView', '接雪', 'snowflake-2'],
    ['WarmActTaskView', '任务', 'scroll-unfurled'],
    ['WarmActShopView', '商店', 'shop'],
    ['WarmActSnowmanView', '雪人', 'snowman'],
  ],
  popups: ['WarmActRankMainView'],
  buttons: { key: 'Icon' },
  days: 5,
  ranking: rankingOn(RankIds.WarmAct),
  init: [
    'winter_init',
    {
      gameTime: 30,
      gameChance: PLAYS,
      dropSpeed: 210,
      changeItem: coin,
      exchange1: '1:1',
      exchange2: '1:10',
      exchange3: '1:3',
      ...Object.fromEntries(
        materials.map((item, place) => [`snowman${place + 1}`, `${item},1,${13574 + place}`]),
      ),
    },
  ],
  usual: { signIn: 'winter_sign', tasks: 'winter_gift', shop: 'winter_shop' },
  tables: {
    item_base: items.rows,
    winter_sonwman: ofTheRun(stages),
    winter_rank: placeRewards,
    winter_game: ofTheRun([
      { time: '30,21', snowball: 4, snowflake: 6 },
      { time: '20,11', snowball: 6, snowflake: 7 },
      { time: '10,1', snowball: 8, snowflake: 8 },
    ]),
  },
  keys: { nums: 'gameTimes' },
  progress: begun,
  answers: {
    WINTER_LOGINTAKE_REQ: signIn,
    WINTER_RETROACTIVE_REQ: catchUp,
    WINTER_GIFT_REQ: task,
    WINTER_SHOP_REQ: shop,
    // The same number goes out as `gameChance`, so the chances shown and the limit passed here
    // agree.
    WINTER_START_REQ: (server) => server.start(PLAYS),
    WINTER_SAVETEMPDATA_REQ: (server) => server.save(),
    WINTER_SETTLE_REQ: (server, { nums }) => server.settle(`${coin}:${nums}`),
    WINTER_SONWMAN_REQ: build,
    WINTER_ALLS_REQ: takeStages,
    WINTER_ONEALLS_REQ: takeStages,
  },
  supplies: `${coin}:30;${materials.map((item) => `${item}:2`).join(';')}`,
  name: '温暖冬日',
  slogan: '瑞雪迎冬',
  scene: { place: 'winter', tone: 'cyan' },
  emblem: 'snowman',
  art: {
    title: 'com_fonts_wnyd_png',
    background: 'wnyd_img_bg_jpg',
    banner: 'wnyd_img_banner_jpg',
    hero: ['wnyd_img_snowman_png', 'snowman paper'],
  },
  ticket: ['雪团', 'stone-sphere paper'],
  coin: ['冰晶', 'snowflake-1 cyan'],
  delicacy: ['炉火暖羹', 'fire-bowl red'],
  texts: {
    13563:
      '每日签到可领奖励，漏签可以补签。<br/>接雪花赢取冰晶，在商店兑换好物。<br/>用材料堆雪人，每到一个阶段都有奖励。',
    13570: '堆雪人次数',
    13571:
      '按住左右按钮移动竹篮，接住雪花可得积分。被雪球砸中会失去一颗爱心，爱心用尽则游戏结束。坚持的时间和剩下的爱心也计入积分。',
    13572: '共得 {0} 积分',
    13573: '坚持时间：{0}<br/>剩余爱心：{1}<br/>接到雪花：{2}',
    13574: '雪团：滚得越圆，雪人越胖',
    13575: '胡萝卜：雪人最爱的红鼻子',
    13576: '小礼帽：戴上便有几分体面',
    13577: '棉手套：雪人也怕冻手',
    13578: '小扫帚：各人自扫门前雪',
    13580: '接雪花',
    13581: '我的次数：{0}',
  },
  groups: { release_1138: ['wnyd_img_bg_jpg'] },
  pictures: {
    ...items.pictures,
    'wnyd_img_mp*_png': { kind: 'caption', tone: 'ink', text: DAYS },
    wnyd_img_game_png: { kind: 'hero', icon: 'snowing', tone: 'cyan' },
    wnyd_img_gamebg_jpg: { kind: 'backdrop', place: 'winter', size: [672, 760] },
    wnyd_img_catcher_png: { kind: 'item', icon: 'basket', tone: 'amber' },
    wnyd_img_love_png: { kind: 'item', icon: 'hearts', tone: 'red' },
    wnyd_img_xhdt_png: { kind: 'item', icon: 'snowflake-2', tone: 'cyan', size: [45, 45] },
    wnyd_mc_xqgd: { motion: 'spin', icon: 'stone-sphere', tone: 'paper', size: [80, 80] },
    wnyd_mc_xqbz: { motion: 'burst', tone: 'paper', size: [200, 200] },
  },
});
