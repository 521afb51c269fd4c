/*
 * Builds the sandbox content of the ruins adventure: config tables, interface texts, titles and
 * placeholder pictures. Constants and small builders come first, and ruinsContent at the end turns
 * them into rows, so a value such as the token id or the trap damage is written once. The same
 * list of event kinds feeds both the event rows and their pictures, while EVENTS decides which
 * cells exist on a floor. Nothing here keeps state or handles requests; apart from the helpers
 * that make rows, it is plain data computed once on import.
 */
import { entries } from '@sandbox/art/look';
import { initTable, numbered, range } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import type { SandboxModule } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { ItemIds } from '@/common/config/ItemIds';
import { CollectType } from '@/framework/helpers/CollectType';
import { RuinsEventType } from '@/game/module/adventure/ruins/RuinsConst';

/**
 * These kinds are used both in EVENTS, for what lies on a cell, and in the events list below, for
 * how it looks. The last, jiguan, is the one kind that eventRow treats differently: it takes
 * health and gives no exploration points.
 */
const { boss, shop, reply, code, dice, qiyu, card, chess, guess, jiguan } = RuinsEventType;

/**
 * The item row, the token_id in ruins_init and the prices in EXCHANGES all take the id from here,
 * so they stay in step if it changes.
 */
export const TOKEN = itemIds('adventure', 'Ruins')(1);
const token = sampleItems([
  [
    TOKEN,
    '蛮古令',
    4,
    'plaque+stone-tablet amber',
    '蛮古遗迹中拾得的令牌，可在遗迹商店换物。',
    { link: '蛮古遗迹:0' },
  ],
]);

/** Every floor has these cells, by key: the entrance at the top, a line of games below it, the last boss at its end. */
export const EVENTS: Record<string, number | undefined> = {
  '1:3': undefined,
  '2:3': dice,
  '3:3': guess,
  '4:3': code,
  '5:3': card,
  '6:3': chess,
  '7:3': reply,
  '8:3': qiyu,
  '9:3': boss,
  '2:4': jiguan,
  '3:2': shop,
  '3:4': undefined,
  '4:4': shop,
  '5:2': jiguan,
  '5:4': dice,
  '6:4': boss,
  '7:2': code,
  '8:4': undefined,
};

/**
 * Each kind used in EVENTS needs a row here, since eventRow looks it up by type and takes the
 * first match; a second row of the same type would never be found. The icon is read only for the
 * pictures at the end, and eventRow skips it. Only the lock and the dice have settings, which go
 * into the row as unparsed text.
 */
const events: [type: number, name: string, icon: string, text: string, settings?: string][] = [
  [boss, '遗迹守卫', 'rock-golem', '石像睁开了眼睛。'],
  [shop, '神秘商贩', 'shop', '一位商贩在断墙下摆开了摊子。'],
  [reply, '古碑问道', 'stone-tablet', '碑上浮现出几道问题。'],
  [code, '密码石锁', 'dial-padlock', '石门上有一把转轮锁。', '10,70;'],
  [dice, '骰盅赌局', 'rolling-dices', '骷髅摇着骰盅，邀你猜个大小。', '3-10,11-18|30,10'],
  [qiyu, '遗迹奇遇', 'old-lantern', '前方一点灯火，忽明忽暗。'],
  [card, '翻牌寻对', 'card-random', '十二张石牌两两成对，入局须全部翻出方可离开。'],
  [chess, '三子残局', 'tic-tac-toe', '一缕残魂等你对弈。'],
  [guess, '三仙归洞', 'jeweled-chalice', '看清宝珠在哪只盅下。'],
  [jiguan, '上古机关', 'wolf-trap', '地砖松动，踏上去怕要受伤。'],
];

/** What a sprung trap costs. */
export const TRAP_DAMAGE = 20;

/**
 * Makes the table row of one event kind on floor fid. A kind without an entry in events makes the
 * destructuring throw, because find then returns undefined. The reward and the trap share the
 * value field, and desc says which is meant: eventRow(jiguan, 2) gives value 20 with the text
 * about lost health, eventRow(dice) gives value 30 with the text about points gained. Kinds
 * without settings get an empty event string, so the field is present in each row.
 */
export const eventRow = (kind: number, fid = 1) => {
  const [type, name, , text, event = ''] = events.find(([type]) => type === kind)!;
  const icon = `mgyj_img_event${type}_png`;
  return {
    type,
    fid,
    name,
    icon,
    icon2: 'mgyj_img_done_png',
    text,
    ...(type === jiguan
      ? { desc: '触发后气血减少 {0}', value: TRAP_DAMAGE }
      : { desc: '可得探索值 {0}', value: 30 }),
    btnlb: '前往',
    event,
  };
};

/**
 * The bands must join without gaps: a score of 99 is in the first, 100 in the second, 200 in the
 * third. Below 30 no band applies. Position sets the rest, so the third band gets frequency 3 and
 * the picture mgyj_fonts_grade3_png, whose words are in titles; a fourth band would need a title
 * of its own there.
 */
export const GRADES = [
  [30, 99],
  [100, 199],
  [200, 9999],
].map(([under = 0, goup], index) => ({
  under,
  goup,
  frequency: index + 1,
  evaluate: `mgyj_fonts_grade${index + 1}_png`,
}));

/**
 * Prices are written as item id, colon, amount, always in tokens. The CollectType of a row goes
 * with its num, as with 5 by the day for the first and 1 by the week for the third.
 */
export const EXCHANGES = [
  { id: 1, level: 1, reward: 1004, value: 5, num: 5, type: CollectType.Day, dedicate: `${TOKEN}:20` },
  { id: 2, level: 1, reward: 1101, value: 10, num: 99, type: CollectType.Never, dedicate: `${TOKEN}:10` },
  { id: 3, level: 1, reward: 1205, value: 1, num: 1, type: CollectType.Week, dedicate: `${TOKEN}:120` },
  { id: 4, level: 100, reward: 1403, value: 1, num: 1, type: CollectType.Forever, dedicate: `${TOKEN}:900` },
];

/**
 * Keyed by the item's own id rather than by position, which is why this table goes into
 * ruinsContent without numbered. Prices rise with the place in the list and the reduced one is
 * always half: 1003 costs 100 instead of 200 stones, 1203 costs 200 instead of 400, 1303 costs 300
 * instead of 600.
 */
export const DISCOUNTS = Object.fromEntries(
  [1003, 1203, 1303].map((id, index) => [
    id,
    {
      id,
      num: 2,
      discount: 5,
      original: `${ItemIds.stone}:${200 * (index + 1)}`,
      dedicate: `${ItemIds.stone}:${100 * (index + 1)}`,
    },
  ]),
);

/** What the stone tablet asks, each with the right answer and a wrong one. */
export const QUIZ = [
  ['筑基之后，是哪一重境界？', '结丹', '化神'],
  ['五行之中，何者克火？', '水', '木'],
  ['四象之中，镇守东方的是？', '青龙', '白虎'],
  ['五行之中，木生何物？', '火', '金'],
  ['四象之中，镇守北方的是？', '玄武', '朱雀'],
  ['八卦之中，哪一卦为天？', '乾', '坤'],
  ['十二时辰，以哪一时为首？', '子时', '午时'],
  ['二十四节气，以哪一个为首？', '立春', '冬至'],
] as const;

/** Which of its two answers is right, for a question by its number. */
export const rightAnswer = (question: number) => 1 + (question % 2);

/**
 * Turns the keys of EVENTS into rows with one column for each x. The test is for the key, not its
 * value, so a cell that holds undefined still exists: 3:4 gives '1', as does the entrance 1:3.
 * Reading the value instead would remove those cells from the map. Row 1 has only x3 filled, row 3
 * has x2, x3 and x4. The floor number changes nothing but the floor field.
 */
const squares = (floor: number) =>
  range(1, 9).map((y) => ({
    floor,
    y,
    ...Object.fromEntries(range(2, 4).map((x) => [`x${x}`, `${y}:${x}` in EVENTS ? '1' : ''])),
  }));

/**
 * Floors open at 1, 100 and 130, and each map is four picture names joined by semicolons,
 * beginning with mgyj_map_1_1_jpg for the first. Event rows are laid out floor by floor, ten to a
 * floor, so reordering events also moves their place in ruins_event. In the event picture the
 * icons follow the order of events, but the ten tones beside them are written by hand and need an
 * entry for each new kind. Word pictures such as mgyj_fonts_sheng_png take their wording from
 * titles under the same key.
 */
export const ruinsContent: Pick<SandboxModule, 'tables' | 'texts' | 'titles' | 'pictures'> = {
  tables: {
    item_base: token.rows,
    ruins_init: initTable({ openLv: 22, skip_events: 2, token_id: TOKEN }),
    ruins_floor: numbered(
      [1, 100, 130].map((open, index) => ({
        open,
        map: range(1, 4)
          .map((part) => `mgyj_map_${index + 1}_${part}_jpg`)
          .join(';'),
      })),
    ),
    ruins_event: numbered(range(1, 3).flatMap((fid) => events.map(([type]) => eventRow(type, fid)))),
    ruins_exchangeshop: numbered(EXCHANGES),
    ruins_discountstore: DISCOUNTS,
    ruins_conversation: numbered(
      QUIZ.map(([question, right, wrong], index) => {
        // QUIZ lists the right answer first, so the order is settled here by the same rightAnswer
        // that is exported; sorting them any other way would make the two disagree. Question 1
        // gives 1 + 1 = 2, so the right answer goes second; question 2 gives 1 + 0 = 1, so it goes
        // first.
        const [first, second] = rightAnswer(index + 1) === 1 ? [right, wrong] : [wrong, right];
        // The first question becomes '1,化神|2,结丹': each option carries the number that rightAnswer
        // speaks of.
        return { question, option: `1,${first}|2,${second}` };
      }),
    ),
    ruins_grade: numbered(GRADES),
    ruins_square: numbered(range(1, 3).flatMap(squares)),
    ruins_buff: numbered([{ name: '攻击' }, { name: '防御' }]),
    ruins_adventure: numbered([
      { question: '一盏古灯忽明忽暗，灯中似有人语。', option: '1,擦拭灯身;2,注入灵力;3,转身离去' },
    ]),
    ruins_flop: numbered(range(1, 6).map((id) => ({ icon: `mgyj_img_flop${id}_png` }))),
  },
  texts: {
    11519: '剩余次数：{0}',
    12314: '数字大了',
    12315: '数字小了',
    12316: '请输入密码',
    12319: '至少输入两位数字',
    12326: '体力：{0}',
    12327: '气血',
    12328: '探索：{0}',
    12329: '遗迹排行',
    12330: '探索值达到 {0}，可开宝箱 {1} 次',
    12332: '持有',
    12333: '遗迹商店',
    12334: '每次探索可跳过 {0} 个事件',
    12335: '获胜可得探索值 {0}',
    12336: '密码在 {0} 与 {1} 之间',
    12337: '押大',
    12338: '押小',
    12339: '三枚骰子，猜大还是猜小？',
    12340: '猜中得探索值 {0}，猜错得 {1}',
    12341: '囊中',
    12343: '第 {0}/{1} 题',
    12344: '已答对 {0} 题',
    12345: '下一题',
    12346: '探索评价',
    12347: '获得',
    12348: '开启宝箱',
    12349: '可开宝箱 {0} 次',
    12350: '评价越高，可开的宝箱越多',
    12351: '剩余次数 {0}/{1}',
    12352: '守卫拦住了去路，唯有一战。',
    12363: '石锁应声而开',
    12364: '次数用尽，石锁沉入了地下',
    12377: '超出了密码的范围',
    12378: '离开后商贩便会消失，可得探索值 {0}',
    12380: '离开遗迹',
    12382: '还有宝箱可以开启',
    12442: '再小一些',
    12443: '再大一些',
    12704: '按单次探索的最高探索值排名',
    12720: '盯紧宝珠，待盅停下再选',
    12721: '翻出两张相同的石牌即可消去，六对消尽方可离开',
    12722: '最快：{0}',
    12723: '{0} 次',
    12724: '已翻：',
    12725: '我方',
    12726: '残魂',
  },
  titles: {
    mgyj_fonts_title_png: '蛮古遗迹',
    mgyj_fonts_result_png: '探索结束',
    mgyj_fonts_1c_png: '第一层',
    mgyj_fonts_2c_png: '第二层',
    mgyj_fonts_3c_png: '第三层',
    mgyj_fonts_da_png: '大',
    mgyj_fonts_xiao_png: '小',
    mgyj_fonts_sheng_png: '胜',
    mgyj_fonts_fu_png: '负',
    mgyj_fonts_ping_png: '平',
    mgyj_fonts_grade1_png: '初窥门径',
    mgyj_fonts_grade2_png: '登堂入室',
    mgyj_fonts_grade3_png: '洞彻古今',
  },
  pictures: {
    ...token.pictures,
    ...entries({
      mgyj_btn_box_png: ['宝箱', 'locked-chest gold'],
      mgyj_btn_phb_png: ['排行', 'podium amber'],
      mgyj_btn_shop_png: ['商店', 'trade jade'],
    }),
    mgyj_fonts_result_png: { kind: 'word', tone: 'gold', size: [440, 130] },
    mgyj_fonts_sheng_png: { kind: 'word' },
    mgyj_fonts_fu_png: { kind: 'word', tone: 'gray' },
    mgyj_fonts_ping_png: { kind: 'word' },
    mgyj_img_bg_jpg: { kind: 'backdrop', place: 'desert' },
    mgyj_img_hero_png: { kind: 'hero', icon: 'ruined-hall', tone: 'amber' },
    mgyj_btn_rk_png: { kind: 'banner', size: [672, 168], icon: 'temple-gate', place: 'desert' },
    mgyj_btn_wjs_png: { kind: 'banner', size: [672, 168], icon: 'padlock', place: 'night' },
    'mgyj_map_*_jpg': { kind: 'ground', size: [1100, 1000], place: ['ruins', 'cave', 'winter'] },
    mgyj_img_gz_png: { kind: 'plinth', place: 'ruins' },
    mgyj_img_gz2_png: { kind: 'plinth', place: 'ruins', tone: 'gold' },
    mgyj_img_glow_png: { kind: 'shine', size: [40, 40], tone: 'amber' },
    mgyj_img_start_png: { kind: 'token', icon: 'stairs', tone: 'paper' },
    mgyj_img_end_png: { kind: 'token', icon: 'dungeon-gate', tone: 'purple' },
    mgyj_img_done_png: { kind: 'item', icon: 'footprint', tone: 'paper' },
    'mgyj_img_event*_png': {
      kind: 'token',
      size: [180, 180],
      icon: events.map(([, , icon]) => icon),
      tone: ['red', 'gold', 'jade', 'blue', 'orange', 'purple', 'rose', 'cyan', 'amber', 'gray'],
    },
    'mgyj_img_flop*_png': {
      kind: 'item',
      icon: ['fox', 'tiger', 'turtle', 'sea-dragon', 'snake', 'deer'],
      tone: ['orange', 'amber', 'green', 'blue', 'purple', 'red'],
    },
    mgyj_img_kp_png: { kind: 'card', icon: 'yin-yang', tone: 'jade' },
    mgyj_img_kp2_png: { kind: 'panel', size: [126, 166] },
    mgyj_img_tz1_png: { kind: 'cup' },
    mgyj_img_tz2_png: { kind: 'liftedCup' },
    mgyj_img_prize_png: { kind: 'item', size: [150, 90], icon: 'gem-pendant', tone: 'cyan' },
    mgyj_img_own_png: { kind: 'item', icon: 'plain-circle', tone: 'red' },
    mgyj_img_foe_png: { kind: 'item', icon: 'cross-mark', tone: 'blue' },
    mgyj_img_zq_png: { kind: 'item', icon: 'check-mark', tone: 'green' },
    mgyj_img_cw_png: { kind: 'item', icon: 'cross-mark', tone: 'red' },
    mgyj_img_bx_png: { kind: 'item', icon: 'locked-chest', tone: 'amber' },
    mgyj_img_bx2_png: { kind: 'item', icon: 'open-chest', tone: 'gold' },
    'ruinsHuo*': { motion: 'bob', icon: 'flame', tone: 'orange', size: [70, 70] },
    'ruins_f*': { motion: 'rising', tone: 'cyan', size: [200, 200] },
    ruinsGuangXiao: { motion: 'halo', tone: 'gold', size: [240, 240] },
    ruinsBtn: { motion: 'halo', tone: 'gold', size: [160, 160] },
    ruinsJiGuan: { motion: 'burst', tone: 'red', size: [200, 200] },
    ruinsCardQuan: { motion: 'ripples', tone: 'gold', size: [160, 160] },
    ruinsCardBz: { motion: 'burst', tone: 'gold', size: [180, 180] },
    ruinsChess: { motion: 'halo', tone: 'gold', size: [148, 148] },
    ruinsGuang1: { motion: 'halo', tone: 'gold', size: [160, 160] },
    ruinsGuang2: { motion: 'burst', tone: 'gold', size: [200, 418] },
  },
};
