/*
 * Sets up the three-year jubilee and exports the module that sampleJubilee makes of it. The rows
 * of gifts, shop and missions are written once and used several times: as tables for the client,
 * as limits, sales or missions for the shared code, and by the answers that charge and reward. A
 * message carries the id of a row, the answer looks up that row, and a JubileeServer made for the
 * message checks and books it. The mole game goes through the holiday's own start, save and settle
 * instead.
 */
import { REFUSED } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { WORDS } from '@sandbox/modules/festival/holidays/holidays';
import { DRAW_PRICE, holidayItems, ofTheRun } from '@sandbox/modules/festival/holidays/holidayTables';
import type { MissionRow } from '@sandbox/modules/festival/holidays/missions';
import { usualAnswers } from '@sandbox/modules/festival/holidays/sampleHoliday';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ItemIds } from '@/common/config/ItemIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { CollectType } from '@/framework/helpers/CollectType';
import { CERTAIN_IN, JubileeServer, prizeRows, THANKS } from './JubileeServer';
import { jubileeAnswers, ON_INK, sampleJubilee } from './sampleJubilee';

/**
 * The product is what gift 2 is sold as, and best is the prize that the shop has for 600 coins and
 * 200 gold.
 */
const { ticket, coin, product, best } = holidayItems('ThreeYear');
/**
 * Sold for money as well, but as row 2 of the shop, so it needs an id of its own beside the
 * product of the gifts.
 */
const shopProduct = itemIds('festival', 'ThreeYear')(4);
const { gold } = ItemIds;
const { Never, Day, Forever } = CollectType;
/**
 * These look up the ticket and coin again by the name given here, so it must be the same name as
 * above. A draw is charged as the single price with a count; the ten-draw prices in the settings,
 * tenCost and tenBuy, are what the client is told and are not read by the answer.
 */
const { thank, choose, draw } = jubileeAnswers('ThreeYear');

/**
 * Goes to the settings and to the start answer alike, so that the client stops calling a game free
 * at the same count at which the server begins to charge.
 */
const FREE_GAMES = 2;
const GAME_COST = `${gold}:20`;

/**
 * The last four fields are what JubileeServer.buy reads as an Offer; type is there for the tables.
 */
const offer = (type: number, reward: string, cost: string, limittype: number, limitnum: number) => ({
  type,
  reward,
  cost,
  limittype,
  limitnum,
});

/**
 * A gift's id is its place plus one, and the sales below rely on it: gift 2 is the row with the
 * product. Its cost is empty because money pays for it, and the daily gift's because it is free.
 * Being constant, the tuple lets GIFTS[1] be used without a check for undefined.
 */
const GIFTS = [
  {
    giftname: '祈愿小礼',
    buy: `${gold}:60`,
    ...offer(1, `${ticket}:4;${coin}:10`, `${gold}:60`, Forever, 3),
  },
  { giftname: '祈愿豪礼', buy: product, ...offer(2, `${ticket}:30;1010:1;1206:1`, '', Forever, 2) },
  { giftname: '每日心意', buy: '', ...offer(3, `${ticket}:1`, '', Day, 1) },
] as const;

/**
 * Ids go by place here too. A cost may join several items with a semicolon, as the third row does
 * with coins and gold. The limit of 0 in the last row doesn't block it, since buy skips the
 * comparison for Never.
 */
const SHOP = [
  offer(1, '1007:1', `${coin}:10`, Forever, 3),
  { buy: shopProduct, ...offer(2, '1608:1', '', Forever, 1) },
  offer(1, `${best}:1`, `${coin}:600;${gold}:200`, Forever, 1),
  offer(1, '1601:1', `${coin}:5`, Never, 0),
] as const;

/**
 * The type is also the number of tickets in the reward: a task of type 3 brings 3 tickets and 20
 * coins. Moving a task to another type therefore changes what it pays.
 */
const task = (
  type: number,
  describe: string,
  count: number,
  getlink: string,
  counts: Pick<MissionRow, 'amount' | 'by'> = {},
) => ({
  type,
  describe,
  count,
  getlink,
  mode: 1,
  reward: `${ticket}:${type};${coin}:20`,
  ...counts,
});

/**
 * The place plus one is the id under which the progress keeps a mission, so a row added or moved
 * here needs the same change in ms. Both recharge rows watch one amount, which is why they start
 * at the same 60: enough for the fourth row, short of the fifth's 680.
 */
const MISSIONS = [
  task(1, '论剑 {0} 场', 3, `去论剑:${ViewMapingIndex.ArenaView}`, { by: 'COMPETITIVE_MATCH_REQ' }),
  task(1, '登录 {0} 天', 1, '-1'),
  task(1, '炼丹 {0} 枚', 5, `:${ViewMapingIndex.DanFangMainView}`, { by: 'PRODUCT_ALCPRO_REQ' }),
  task(2, '累计充值 {0} 仙石', 60, `去充值:${ViewMapingIndex.Recharge}`, { amount: 'recharge' }),
  task(2, '累计充值 {0} 仙石', 680, `去充值:${ViewMapingIndex.Recharge}`, { amount: 'recharge' }),
  task(3, '累计消耗 {0} 仙石', 1000, '-1', { amount: 'consume' }),
];

/**
 * Each window becomes a visit within the main view, and each popup a visit within its window, so a
 * popup has to stand under the window that opens it. The ms rows must agree with MISSIONS: f is 1
 * where p has reached the count, and g stays 0 until the reward is taken.
 */
export default sampleJubilee({
  controller: 'ThreeYear',
  id: ActivityIds.ThreeYear,
  main: 'ThreeYearMainView',
  windows: {
    ThreeYearLoginView: [],
    ThreeYearDrawView: ['ThreeYearDrawSelectView', 'ThreeYearDrawRatioView', 'ThreeYearDrawGiftView'],
    ThreeYearShopView: [],
    ThreeYearTaskView: [],
    ThreeYearRatioView: [],
    ThreeYearBagView: [],
    ThreeYearGameView: [],
  },
  init: [
    'anniversaryrd_init',
    {
      Icon: '庆典签到:sznqd_btn_rk1_png;祈愿灵树:sznqd_btn_rk2_png',
      blessCost: `${ticket}:1`,
      tenCost: `${ticket}:10`,
      blessBuy: DRAW_PRICE,
      tenBuy: `${gold}:200`,
      certainNum: CERTAIN_IN,
      show: coin,
      gameTimes: FREE_GAMES,
      gameCost: GAME_COST,
      increase: `${coin}:2`,
      decrease: `${coin}:3`,
      time: 30,
      pathway: `每日任务:${ViewMapingIndex.DailyTask};坊市:${ViewMapingIndex.Shop}`,
      alcSuccess: '0.1',
      forSuccess: '0.15',
      robSuccess: '0.05',
      alcJump: ViewMapingIndex.DanFangMainView,
      forJump: ViewMapingIndex.LianQiMainView,
      robJump: ViewMapingIndex.ArenaView,
    },
  ],
  usual: { signIn: 'anniversaryrd_sign' },
  tables: {
    anniversaryrd_bless: ofTheRun(prizeRows(coin), { item: 'reward' }),
    anniversaryrd_gift: ofTheRun(GIFTS, { reward: 'giftreward' }),
    anniversaryrd_shop: ofTheRun(SHOP, { reward: 'item' }),
    anniversaryrd_mission: ofTheRun(MISSIONS),
    anniversaryrd_thanksgiving: ofTheRun(THANKS),
    anniversaryrd_hamster: ofTheRun([
      { slot: '0,10', spacetime: 1, hamsterweight: 9, maroonweight: 1, standtime: 1.5 },
      { slot: '10,20', spacetime: 0.7, hamsterweight: 8, maroonweight: 2 },
      { slot: '20,30', spacetime: 0.5, hamsterweight: 7, maroonweight: 3, standtime: 0.8 },
    ]),
  },
  keys: { gn: 'gameTimes' },
  progress: {
    ms: [
      { id: 1, p: 1, f: 0, g: 0 },
      { id: 2, p: 1, f: 1, g: 0 },
      { id: 3, p: 0, f: 0, g: 0 },
      { id: 4, p: 60, f: 1, g: 0 },
      { id: 5, p: 60, f: 0, g: 0 },
      { id: 6, p: 200, f: 0, g: 0 },
    ],
  },
  missions: ['ms', MISSIONS],
  limits: { gifts: GIFTS, stores: SHOP },
  sales: [
    ['gifts', 2, GIFTS[1], product],
    ['stores', 2, SHOP[1], shopProduct],
  ],
  answers: {
    ANNIVERSARYRD_LOGINTAKE_REQ: usualAnswers.signIn,
    ANNIVERSARYRD_RETROACTIVE_REQ: usualAnswers.catchUp,
    ANNIVERSARYRD_REWARD_REQ: thank,
    ANNIVERSARYRD_SAVE_REQ: choose,
    ANNIVERSARYRD_DRAW_REQ: draw,
    // An id of 0, or one past the end, finds no row, and buy refuses an undefined offer. No count
    // is passed, so one is bought.
    ANNIVERSARYRD_BUYGIFTS_REQ: (server, { id }) =>
      new JubileeServer(server).buy('gifts', Number(id), GIFTS[Number(id) - 1]),
    // A message without n gives NaN, not the default of 1, and buy refuses it.
    ANNIVERSARYRD_SHOP_REQ: (server, { id, n }) =>
      new JubileeServer(server).buy('stores', Number(id), SHOP[Number(id) - 1], Number(n)),
    // For an unknown id the reward is undefined, but mission finds no record and refuses before
    // using it.
    ANNIVERSARYRD_MISSIONREWARD_REQ: (server, { id }) =>
      new JubileeServer(server).mission(Number(id), MISSIONS[Number(id) - 1]?.reward),
    // The order matters: while gameTimes is 0 or 1 the payment is never tried. From 2 on a game
    // costs 20 gold, and a failed payment refuses the start. Games may be bought without end,
    // hence the infinite limit.
    ANNIVERSARYRD_MOUSESTART_REQ: (server) =>
      server.progress.gameTimes < FREE_GAMES || server.pay(GAME_COST)
        ? server.start(Number.POSITIVE_INFINITY)
        : REFUSED,
    ANNIVERSARYRD_MOUSESAVE_REQ: (server) => server.save(),
    // The s of the message is taken as coins, not as moles hit: 14 settles for 14 coins, and a
    // missing s for 0.
    ANNIVERSARYRD_MOUSEREWARD_REQ: (server, { s }) => server.settle(`${coin}:${Number(s) || 0}`),
  },
  name: '三周年庆',
  slogan: '三载同行',
  scene: { tone: 'purple', place: 'night' },
  emblem: 'pagoda',
  prefix: 'sznqd',
  entryIcons: [
    'calendar amber',
    'fruit-tree jade',
    'shop orange',
    'scroll-unfurled blue',
    'ruyi green',
    'swap-bag red',
    'toy-mallet pink',
  ],
  banners: {
    qd: ['日日有礼', 'calendar'],
    rw: ['勤修得赏', 'scroll-unfurled'],
    sd: ['珍品云集', 'shop'],
    jc: ['鸿运当头', 'ruyi'],
    fd: ['感恩相伴', 'love-letter'],
  },
  ticket: ['祈愿绸', 'spinning-ribbons red'],
  coin: ['三载金铢', 'copper-coins gold'],
  delicacy: ['三仙酥', 'croissant amber'],
  texts: {
    14940: '剩余 {0}',
    14941: '活动已结束',
    14942: '三周年庆已落幕',
    14943: '三周年庆',
    14944: [
      '1. 每日登录可领取签到奖励，漏签可花费仙石补签。',
      `2. 先选定大奖再祈愿，${CERTAIN_IN}次之内必得。`,
      '3. 打地鼠、做任务可得三载金铢，在庆典商店兑换好物。',
      '4. 庆典期间炼丹、炼器更易成功。',
    ].join('\n'),
    14945: '第{0}天',
    14950: '祈愿{0}次',
    14951: ON_INK.enough,
    14952: ON_INK.short,
    14953: '选择大奖',
    14954: '更换大奖不影响已累计的祈愿次数',
    14955: '关闭',
    14956: '确认选择',
    14957: '奖励预览',
    14958: '幸运奖励',
    14959: '普通奖励',
    14960: '{0}%',
    14961: '其余概率为所选大奖',
    14962: '祈愿礼包',
    14963: '剩余 <font color="0x4c773a">{0}</font>/{1}',
    14964: '剩余 <font color="0xbf4949">{0}</font>/{1}',
    14965: '{0}元',
    14966: '每日心意于每日零点重置',
    14967: WORDS.note,
    14968: '兑换',
    14969: '{0}元',
    14970: WORDS.limited,
    14971: '每日任务',
    14972: WORDS.recharge,
    14973: WORDS.consume,
    14974: WORDS.reached,
    14975: WORDS.below,
    14976: '领取',
    14977: '前往',
    14978: '未达成',
    14979: '炼丹',
    14980: '炼器',
    14981: '论剑',
    14982: '成功率 <font color="0x4fdd67">+{0}%</font>',
    14983: '前往',
    14988: '巧打地鼠',
    14989:
      '地鼠偷走了庆典的金铢！趁它探头时点击地洞，打中一只可得2枚金铢。小心混在其中的爆竹，误中会失去3枚。每局30秒，越往后越快。',
    14990: '开始游戏',
    14991: '免费次数：{0}',
    14992: '打中地鼠 {0} 只，误中爆竹 {1} 个',
    14993: '已经选定这份大奖了',
    14994: '免费',
    14995: '确认更换',
    14996: '跳过动画',
    14997: '请先选择大奖',
    14999: WORDS.unlimited,
    15000: '{0} +{1}',
    15001: '{0} -{1}',
    15002: '退出游戏',
    15003: '现在退出将按当前所得结算，确定退出吗？',
    15004: '继续游戏',
    15005: '退出',
    15006: '地鼠还在路上，请稍候',
    15007: '更换',
    15008: ON_INK.enough,
    15009: ON_INK.short,
    15010: '打中地鼠 {0} 只，误中爆竹 {1} 个，一无所获',
  },
  pictures: {
    sznqd_img_caidai_png: { kind: 'item', icon: 'sparkles', tone: 'pink', size: [110, 110] },
    sznqd_img_caiqi_png: { kind: 'item', icon: 'party-flags', tone: 'red', size: [130, 130] },
    sznqd_img_shu_png: { kind: 'hero', icon: 'oak', tone: 'jade', size: [820, 820] },
    sznqd_img_fd_png: { kind: 'hero', icon: 'swap-bag', tone: 'red' },
    sznqd_img_ds_png: { kind: 'hero', icon: 'mole', tone: 'bronze' },
    sznqd_img_caodi_jpg: { kind: 'ground', place: 'spring' },
    fb_btn_yqld_png: { kind: 'button', tone: 'gold' },
    fb_btn_yqhd_png: { kind: 'panel', size: [202, 48] },
    img_sznqd_jp_png: { kind: 'tag', text: '大奖', tone: 'red' },
    img_sznqd_xy_png: { kind: 'tag', text: '幸运', tone: 'purple' },
    znqd_mc_3zn_yh: { motion: 'burst', size: [460, 460] },
    znqd_mc_3zn_rq: { motion: 'bob', icon: 'air-balloon', tone: 'orange', size: [84, 84] },
    '3zn_mc_xys_xx': { motion: 'rising', size: [200, 320] },
    szn_mc_zds: { motion: 'peek', icon: 'mole', tone: 'bronze' },
    szn_mc_zds_zd: { motion: 'peek', icon: 'firecrackers', tone: 'red' },
    szn_mc_zds_cq: { motion: 'strike', icon: 'toy-mallet', tone: 'gold' },
  },
});
