/*
 * Sets up the two-year jubilee, with a bakery that the shared jubilee code doesn't have. Gifts,
 * draw tasks and cake rewards are arrays that serve both as tables and as the rows the answers
 * look up by id. Materials from the gifts go into makeCake, which fills a progress bar and counts
 * finished cakes, and takeCake pays for reaching a number of them. The bakery's state lies in the
 * holiday's progress beside the rest, so it must be seeded there before either function runs.
 */
import { entries } from '@sandbox/art/look';
import { REFUSED } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { sampleItems } from '@sandbox/modules/common/common-items';
import type { HolidayServer } from '@sandbox/modules/festival/holidays/HolidayServer';
import { WORDS } from '@sandbox/modules/festival/holidays/holidays';
import { DRAW_PRICE, holidayItems, ofTheRun } from '@sandbox/modules/festival/holidays/holidayTables';
import { usualAnswers } from '@sandbox/modules/festival/holidays/sampleHoliday';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ItemIds } from '@/common/config/ItemIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { CollectType } from '@/framework/helpers/CollectType';
import { toPairList } from '@/framework/helpers/rewards';
import { CERTAIN_IN, JubileeServer, prizeRows, THANKS } from './JubileeServer';
import { jubileeAnswers, ON_INK, sampleJubilee } from './sampleJubilee';

const { ticket, coin, product } = holidayItems('TwoYear');
const own = itemIds('festival', 'TwoYear');
/**
 * The product of the draw gift and the items of the bakery draw on one numbering: 4 is the
 * product, 5 the cake, and MATERIALS takes 6 to 9. A new id must avoid these.
 */
const [drawProduct, cake] = [own(4), own(5)];
const { gold } = ItemIds;
const { Day, Forever } = CollectType;
const { thank, choose, draw } = jubileeAnswers('TwoYear');

/** The materials of a cake, with the per cent of one that each makes. */
const MATERIALS = [
  { id: own(6), name: '灵麦粉', look: 'wheat gold', percent: 5 },
  { id: own(7), name: '仙禽蛋', look: 'big-egg paper', percent: 10 },
  { id: own(8), name: '百花蜜', look: 'honey-jar amber', percent: 20 },
  { id: own(9), name: '朱果', look: 'strawberry red', percent: 50 },
] as const;

/**
 * Gives both the rows for item_base and the pictures, which the jubilee below has to take in
 * together. The type on the callback keeps each material a tuple of the shape sampleItems expects,
 * where a plain array would lose the places of its fields.
 */
const items = sampleItems(
  [
    [cake, '周年蛋糕', 10, 'cake-slice pink', '亲手做成的生辰蛋糕。'],
    ...MATERIALS.map(({ id, name, look }): Parameters<typeof sampleItems>[0][number] => [
      id,
      name,
      5,
      look,
      '制作周年蛋糕的食材，周年礼包中可得。',
    ]),
  ],
  `二周年庆:${ActivityIds.TwoYear}`,
);

/**
 * The sequence picks the picture of the pack and is not the id by which it is bought.
 */
const pack = (
  sequence: number,
  type: number,
  reward: string,
  cost: string,
  limittype: number,
  limitnum: number,
) => ({
  icon: `eznq_img_lb${sequence}_png`,
  sequence,
  type,
  reward,
  cost,
  limittype,
  limitnum,
});

/**
 * Ids go by place, not by sequence: gift 2 of the sales is the second row, whose sequence is 3.
 * That row's cost holds the product for the client's table; when the money is paid, sampleJubilee
 * empties the cost so that no item is charged. The daily pack has no cost, which the table alone
 * shows as -1.
 */
const GIFTS = [
  pack(2, 1, `${ticket}:5;${own(8)}:3;${own(9)}:2`, `${gold}:100`, Forever, 5),
  pack(3, 2, `${ticket}:20;${own(9)}:6;1010:1`, `${product}`, Forever, 2),
  pack(1, 1, `${own(6)}:4;${own(7)}:3;${own(9)}:1`, '', Day, 1),
] as const;

/**
 * No message buys this. It is delivered when its product is paid for, and counted as row 1 under
 * lg, apart from the gifts, up to 3 times.
 */
const DRAW_GIFT = {
  name: '气球礼包',
  price: drawProduct,
  reward: `${ticket}:30;1206:1`,
  cost: '',
  limittype: Forever,
  limitnum: 3,
};

/**
 * The place plus one is the id in ms. The login task names no message to count, and its record
 * starts out finished, so its reward can be taken at once.
 */
const DRAW_TASKS = [
  { mode: 1, count: 1, describe: '登录 {0} 天', reward: `${ticket}:2`, getlink: '' },
  {
    mode: 1,
    count: 3,
    describe: '论剑 {0} 场',
    reward: `${ticket}:3`,
    getlink: `去论剑:${ViewMapingIndex.ArenaView}`,
    by: 'COMPETITIVE_MATCH_REQ',
  },
  {
    mode: 1,
    count: 10,
    describe: '钓起 {0} 尾鱼',
    reward: `${ticket}:3;${own(7)}:2`,
    getlink: '',
    by: 'FISHING_PULL_REQ',
  },
] as const;

/**
 * The reward stands in the field named recharge. Each num is a total of cakes ever made, and
 * taking a reward uses none up: after 5 cakes both the first and the second row are open.
 */
const CAKES = [
  { num: 1, recharge: `${coin}:30;${ticket}:1` },
  { num: 5, recharge: `${coin}:100;1007:2` },
  { num: 20, recharge: '1010:1;1206:1' },
];

/**
 * The bar, prg, is a fraction from 0 to below 1, mak counts finished cakes, and tks lists the
 * rewards taken. From 60 per cent the starting supplies add 20 + 30 + 40 + 50, which makes 200,
 * exactly two cakes.
 */
const bakery = { prg: 0.6, mak: 0, tks: [] as number[] };
/**
 * The cast is true just because the jubilee below spreads bakery into its progress.
 */
const bakeryOf = ({ progress }: HolidayServer) => progress as typeof progress & typeof bakery;

function makeCake(server: HolidayServer, materialId: number) {
  const state = bakeryOf(server);
  const material = MATERIALS.find(({ id }) => id === materialId);
  // The material is looked up before paying, so an id that is no material can't be used up.
  if (!material || !server.pay(`${materialId}:1`)) return REFUSED;
  // Counting in whole per cents keeps float errors out of the bar: 0.55 times 100 is slightly more
  // than 55. A bar at 0.6 with a material of 50 gives 110, so one cake is done and 0.1 is left
  // over.
  const percent = Math.round(state.prg * 100) + material.percent;
  state.prg = (percent % 100) / 100;
  if (percent >= 100) state.mak += 1;
  // One cake at most comes of a step, as a bar below 100 plus at most 50 stays under 200. The
  // reply carries the bar and the count even when no cake is finished.
  return server.give(percent >= 100 ? [{ k: cake, v: 1 }] : [], { prg: state.prg, mak: state.mak });
}

function takeCake(server: HolidayServer, id: number) {
  const { mak, tks } = bakeryOf(server);
  const row = CAKES[id - 1];
  // Refuses an id without a row, a total not yet reached, and a reward already in tks, so each is
  // given once.
  if (!row || mak < row.num || tks.includes(id)) return REFUSED;
  tks.push(id);
  return server.give(toPairList(row.recharge), { tks });
}

/**
 * In the settings a material's share is a fraction, 5 per cent being written as 0.05, the same
 * scale as prg. The rows of ms must follow DRAW_TASKS in order and number.
 */
export default sampleJubilee({
  controller: 'TwoYear',
  id: ActivityIds.TwoYear,
  main: 'TwoYearMainView',
  windows: {
    TwoYearLoginView: [],
    TwoYearDrawView: [
      'TwoYearDrawSelectView',
      'TwoYearDrawShowView',
      'TwoYearDrawTaskView',
      'TwoYearDrawGiftView',
    ],
    TwoYearGiftView: [],
    TwoYearBagView: [],
    TwoYearTaskView: [],
    TwoYearShopView: [],
    TwoYearCakeView: ['TwoYearCakeMakeView'],
  },
  init: [
    'twoyear_init',
    {
      luckyItem1: `${ticket}:1`,
      luckyItem2: `${ticket}:10`,
      luckyCost1: DRAW_PRICE,
      luckyCost2: `${gold}:200`,
      luckyTop: CERTAIN_IN,
      // Coins, cakes and their materials are all had in the event itself.
      jump1: ActivityIds.TwoYear,
      jump2: ActivityIds.TwoYear,
      jump3: ActivityIds.TwoYear,
      jump4: `每日任务:${ViewMapingIndex.DailyTask};坊市:${ViewMapingIndex.Shop}`,
      cakeItem: cake,
      ...Object.fromEntries(
        MATERIALS.map(({ id, percent }, place) => [`cakeMaterial${place + 1}`, `${id}:${percent / 100},1`]),
      ),
    },
  ],
  usual: { signIn: 'twoyear_sign', tasks: 'twoyear_present', shop: 'twoyear_shop' },
  tables: {
    item_base: items.rows,
    twoyear_thanksgiving: ofTheRun(THANKS),
    twoyear_gift: ofTheRun(
      GIFTS.map((row) => ({ ...row, cost: row.cost || '-1' })),
      { reward: 'giftreward' },
    ),
    twoyear_cake: ofTheRun(CAKES),
    twoyear_lucky: ofTheRun(prizeRows(coin)),
    twoyear_luckymission: ofTheRun(DRAW_TASKS),
    twoyear_luckygift: ofTheRun([DRAW_GIFT], { reward: 'item' }),
  },
  keys: { m: 'recharge', co: 'consume', pids: 'takes' },
  progress: {
    ...bakery,
    ms: [
      { id: 1, p: 1, f: 1, g: 0 },
      { id: 2, p: 1, f: 0, g: 0 },
      { id: 3, p: 0, f: 0, g: 0 },
    ],
  },
  missions: ['ms', DRAW_TASKS],
  limits: { gifts: GIFTS },
  sales: [
    ['gifts', 2, GIFTS[1], product],
    ['lg', 1, DRAW_GIFT, drawProduct],
  ],
  answers: {
    TWOYEAR_LOGINTAKE_REQ: usualAnswers.signIn,
    TWOYEAR_RETROACTIVE_REQ: usualAnswers.catchUp,
    TWOYEAR_PRESENTREWARD_REQ: usualAnswers.task,
    TWOYEAR_SHOP_REQ: usualAnswers.shop,
    TWOYEAR_REWARD_REQ: thank,
    TWOYEAR_SAVE_REQ: choose,
    TWOYEAR_DRAW_REQ: draw,
    TWOYEAR_BUYGIFTS_REQ: (server, { id }) =>
      new JubileeServer(server).buy('gifts', Number(id), GIFTS[Number(id) - 1]),
    // The reward comes from the row, while whether it may be taken is decided by the record in ms
    // with the same id.
    TWOYEAR_MISSIONREWARD_REQ: (server, { id }) =>
      new JubileeServer(server).mission(Number(id), DRAW_TASKS[Number(id) - 1]?.reward),
    // The materialId is the id of an item, unlike the other ids here, which are places in a list.
    TWOYEAR_MAKECAKE_REQ: (server, { materialId }) => makeCake(server, Number(materialId)),
    // The targetId counts the rows of CAKES from 1.
    TWOYEAR_TAKECAKE_REQ: (server, { targetId }) => takeCake(server, Number(targetId)),
  },
  // Enough for the first two cakes.
  supplies: `${own(6)}:4;${own(7)}:3;${own(8)}:2;${own(9)}:1`,
  name: '二周年庆',
  slogan: '两岁相伴',
  scene: { tone: 'red', place: 'town' },
  emblem: 'party-popper',
  prefix: 'eznq',
  entryIcons: [
    'calendar amber',
    'balloons cyan',
    'present purple',
    'swap-bag red',
    'scroll-unfurled blue',
    'shop jade',
    'stairs-cake pink',
  ],
  banners: {
    qd: ['七日同庆', 'calendar'],
    lb: ['生辰贺礼', 'glass-celebration'],
    fd: ['一路有你', 'love-letter'],
    rw: ['积少成多', 'scroll-unfurled'],
    sd: ['周年珍藏', 'shop'],
  },
  ticket: ['彩羽镖', 'dart cyan'],
  coin: ['周年纪念币', 'copper-coin gold'],
  delicacy: ['合欢蜜糕', 'cake-slice rose'],
  texts: {
    14550: '二周年庆',
    14551: [
      '1. 每日登录可领取签到奖励，漏签可花费仙石补签。',
      `2. 先选定大奖再扎气球，${CERTAIN_IN}次之内必得。`,
      '3. 加入食材可推进蛋糕进度，做成的蛋糕越多，奖励越丰厚。',
      '4. 活动结束后，周年商店仍可兑换。',
    ].join('\n'),
    14552: '剩余 {0}',
    14553: '活动已结束',
    14554: '二周年庆已落幕',
    14564: '第{0}天',
    14569: '道友已相伴 <font color="0x833f03">{0}</font> 天，可领取{1}',
    14570: '{0}个{1}、',
    14571: '福袋只能领取一次，相伴越久，礼物越丰厚',
    14572: '<u>{0}</u>',
    14574: '{0}元',
    14582: '+{0}%',
    14585: '蛋糕奖励',
    14586: `做成蛋糕（${WORDS.below}）`,
    14587: `做成蛋糕（${WORDS.reached}）`,
    14588: '领取',
    14589: '未达成',
    14590: '请在活动结束前领取',
    14591: WORDS.recharge,
    14592: WORDS.consume,
    14593: '领取',
    14594: '未达成',
    14595: '彩羽镖不足时，以仙石代替',
    14596: '<u>查看概率</u>',
    14598: '跳过动画',
    14599: ON_INK.short,
    14600: ON_INK.enough,
    14601: '抽取{0}次',
    14604: '选择大奖',
    14605: '更换大奖不影响已累计的次数',
    14608: '请先选择大奖',
    14609: '奖励预览',
    14610: '{0}%',
    14611: '其余概率为所选大奖',
    14612: '气球任务',
    14613: '（{0}/{1}）',
    14614: `（${WORDS.reached}）`,
    14615: '领取',
    14616: '未达成',
    14617: '完成任务可得彩羽镖',
    14618: '气球礼包',
    14619: '礼包仅在活动期间出售',
    14620: '免费',
    14621: WORDS.unlimited,
    14622: '还可兑换 {0} 次',
    14623: '兑换',
    14625: '<font color="0xee9a82">{0}</font>',
    14626: '{0}',
    14627: WORDS.below,
    14628: WORDS.reached,
    14629: '已选定大奖',
    14630: '{0}元',
  },
  pictures: {
    ...items.pictures,
    ...entries({
      znq_btn_cjrw_png: ['任务', 'brush-scroll blue'],
      eznq_btn_dgjl_png: ['奖励', 'open-treasure-chest gold'],
      eznq_btn_hqsc_png: ['食材', 'basket green'],
    }),
    eznq_img_qq_png: { kind: 'hero', icon: 'balloons', tone: 'pink' },
    eznq_img_dg_png: { kind: 'hero', icon: 'stairs-cake', tone: 'pink' },
    eznq_img_fd_png: { kind: 'hero', icon: 'swap-bag', tone: 'gold' },
    eznq_img_ts_png: { kind: 'item', icon: 'sparkles', tone: 'orange', size: [40, 40] },
    'eznq_img_lb*_png': {
      kind: 'item',
      icon: ['basket', 'present', 'open-treasure-chest'],
      tone: ['green', 'purple', 'gold'],
    },
    img_znq_qdd_png: { kind: 'panel', size: [162, 220] },
    img_znq_qdd2_png: { kind: 'panel', size: [162, 220] },
    img_znq_qddxz_png: { kind: 'panel', size: [162, 220] },
    img_znq_qddxz2_png: { kind: 'panel', size: [162, 220] },
    img_znq_lcxy_png: { kind: 'title', text: '累充献礼' },
    img_znq_lxxy_png: { kind: 'title', text: '累消献礼' },
    'img_znq_sz*_png': (digit) => ({ kind: 'numeral', text: digit, size: [48, 64] }),
    img_znq_ssq_png: { kind: 'tag', text: '自选', tone: 'red' },
    img_znq_dj_png: { kind: 'tag', text: '大奖', tone: 'purple' },
    znqd_mc_2zn_qq: { motion: 'burst', tone: 'red', size: [480, 480] },
  },
});
