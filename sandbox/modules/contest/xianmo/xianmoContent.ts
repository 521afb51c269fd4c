/*
 * Builds the sandbox's data for the Xianmo battle map: tables, interface texts, title words and
 * picture recipes. The ground starts as a few shapes: groundAt turns the rim, walls and
 * strongholds into one value per cell, and grid asks it for each cell while the module loads. The
 * map table, the small map and the four map quarters all come from that one grid, so data and
 * pictures agree.
 */
import { figureRow } from '@sandbox/art/figures/figureRow';
import { entries } from '@sandbox/art/look';
import { initTable, numbered } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import type { SandboxModule } from '@sandbox/module';
import type { GridPos } from '@/common/map/GridPos';
import { XianmoMapConst } from '@/game/module/contest/xianmo/XianmoConst';

/**
 * One id keys the skin, the monster and the monster group and also serves as the monster's model,
 * so these rows find one another.
 */
export const BOSS = itemIds('contest', 'Xianmo')(1);
/** Who has left has to wait before he may come back. */
export const JUST_LEFT = { state: 424 };

/**
 * Becomes the battle_init table. Spots are written as 'x,y' text, as in battle_refresh; '20,17'
 * shares its column with strongholds 5 and 7 and its row with 6 and 8.
 */
export const settings = {
  openLv: 29,
  openDay: 2,
  bossSize: 1.2,
  attackRange: 130,
  moveSpeed: 320,
  modelSize: 0.9,
  dropTime: 3,
  bossSpot: '20,17',
  noownerCells: 50,
  scoreCount: '0,0|25,2|50,4',
  winReward: '1009:2;1205:3;1303:20',
  loseReward: '1008:1;1204:2;1302:10',
};

/** The middle of each stronghold, by its id. */
export const strongholds: Record<number, GridPos> = {
  5: { x: 20, y: 6 },
  6: { x: 5, y: 17 },
  7: { x: 20, y: 29 },
  8: { x: 35, y: 17 },
};

/** Where things grow, from point 1 on. */
export const spots: GridPos[] = [
  [10, 8],
  [14, 5],
  [7, 12],
  [17, 14],
  [23, 14],
  [17, 20],
  [23, 20],
  [30, 8],
  [10, 26],
  [30, 26],
  [26, 29],
  [33, 22],
].map(([x = 0, y = 0]) => ({ x, y }));

/** Left, top, right and bottom of each wall. */
const walls = [
  [12, 7, 12, 12],
  [9, 14, 13, 14],
  [15, 10, 18, 10],
  [22, 10, 28, 10],
  [28, 11, 28, 15],
  [12, 19, 12, 23],
  [12, 24, 18, 24],
  [22, 24, 25, 24],
  [27, 20, 31, 20],
  [28, 22, 28, 27],
] as const;

/**
 * The grid and its rim follow these sizes, but strongholds, walls and spots are fixed coordinates
 * that do not move along when a size changes.
 */
const { colMax, rowMax } = XianmoMapConst;

/** The value of a cell: 0 for walls and the rim, a stronghold's id in it, else 1. */
export function groundAt({ x, y }: GridPos): number {
  // Cells count from 1, and the rim is uneven: one column on the left, two rows at the top, two
  // columns on the right and three rows at the bottom.
  const isRim = x < 2 || y < 3 || x >= colMax - 1 || y > rowMax - 3;
  // Blocked cells are settled before the strongholds are looked at, so a wall that ran through a
  // stronghold would stay a wall. Both ends of a wall belong to it.
  if (isRim || walls.some(([left, top, right, bottom]) => x >= left && x <= right && y >= top && y <= bottom))
    return 0;
  // A stronghold is a rough disc around its middle. For id 5 at 20,6 the cell 22,7 is about 2.24
  // away and gets 5, while 22,8 is about 2.83 away and stays 1.
  const within = Object.entries(strongholds).find(
    ([, middle]) => Math.hypot(x - middle.x, y - middle.y) < 2.5,
  );
  return Number(within?.[0] ?? 1);
}

/**
 * Built at load time, so the constants groundAt reads must be declared above. The array counts
 * from 0 and the map from 1: grid[0][0] is cell 1,1.
 */
const grid = Array.from({ length: rowMax }, (_, y) =>
  Array.from({ length: colMax }, (_cell, x) => groundAt({ x: x + 1, y: y + 1 })),
);

/**
 * Draws one text line per row: 0 becomes '#', 1 becomes '.', and a stronghold's id falls outside
 * the two-character string and is written as its own digit.
 */
const planOf = (rows: number[][]) =>
  rows.map((row) => row.map((cell) => '#.'[cell] ?? cell).join('')).join('\n');

/**
 * Gives the first half for 0 and the second for 1. The length has to be even: of five entries the
 * halves would hold 1-2 and 3-4, and the fifth would be in neither.
 */
const half = <Entry>(list: Entry[], which: number) =>
  list.slice((which * list.length) / 2).slice(0, list.length / 2);

/**
 * The first list belongs to camp type 1 and gets the ids 0 to 3, the second to type 2 with 10 to
 * 13. More than ten lines in the first would run into the second's ids.
 */
const stories = [
  ['天柱倾折，魔气自裂隙涌出。', '四座灵坛是人间最后的屏障。', '诸位仙友，随我守坛！', '此战，只进不退。'],
  [
    '万年封印，今日终于松动。',
    '仙门占尽灵脉，何曾问过我等？',
    '夺下四坛，天地便换主人。',
    '众魔听令，出阵！',
  ],
];

/**
 * Five wins give '1204:5;1301:50'.
 */
export const streakReward = (kills: number) => `1204:${kills};1301:${kills * 10}`;

/** The tables, texts and pictures of the battle map. */
export const xianmoContent: Pick<SandboxModule, 'tables' | 'texts' | 'titles' | 'pictures'> = {
  tables: {
    tips_tips: { [JUST_LEFT.state]: { value: '刚刚离场，稍候方可再入' } },
    battle_init: initTable(settings),
    battle_map: numbered(grid.map((row) => Object.fromEntries(row.map((cell, x) => [`x${x + 1}`, cell])))),
    battle_refresh: numbered(spots.map(({ x, y }) => ({ spot: `${x},${y}` }))),
    battle_collection: numbered([1, 2, 3].map((kind) => ({ icon: `xmdz_img_coll${kind}_png` }))),
    battle_buff: numbered([
      { icon: 'xmdz_img_buff1_png', name: '乘胜', des: '连胜在身，攻击提高一成' },
      { icon: 'xmdz_img_buff2_png', name: '不屈', des: '败而复起，防御提高一成' },
    ]),
    battle_totalrank: numbered(
      ['1,1', '2,2', '3,3', '4,10', '11,50'].map((rank, index) => ({
        rank,
        reward: `1009:${5 - index};1205:${10 - index * 2};1303:${60 - index * 10}`,
      })),
    ),
    battle_victory: numbered([1, 2, 5, 10].map((wintimes) => ({ wintimes, reward: streakReward(wintimes) }))),
    battle_endreward: numbered([1, 3, 5].map((endtimes) => ({ endtimes, reward: `1008:${endtimes}` }))),
    battle_openning: numbered(
      stories.flatMap((lines, camp) =>
        lines.map((des, line) => ({ id: camp * 10 + line, type: camp + 1, des })),
      ),
    ),
    skin_skin: { [BOSS]: figureRow('gw_shouhu', 240) },
    npc_monster: {
      [BOSS]: { id: BOSS, name: '赤焰魔尊', model: BOSS, level: 60, racetye: 3, hptransform: 9000 },
    },
    npc_group: { [BOSS]: { pos3: BOSS } },
  },
  texts: {
    12842: '个人',
    12844:
      '1. 入场后分属仙、魔两阵，轻触地面即可前往。\n2. 采集灵物、击败敌手、占据灵坛都能获得战功。\n3. 站在灵坛上的人越多，占领越快。\n4. 出手时气血不少于对手的一半便能取胜，每胜一场耗损三成。战败后稍候片刻，在本阵营地复活。\n5. 大战后段守护神现身，只有另一阵可以攻打。\n6. 结束时战功多的一阵获胜。\n7. 落幕半个小时后再开。',
    12846: '胜负',
    12847: '连胜',
    12848: '终结',
    12849: '阵营',
    12851: '道友',
    12852: '战功',
    12853: '战绩',
    12854: '奖励',
    12855: '连胜次数',
    12856: '终结次数',
    12857: '奖励在大战结束后送到信箱',
    12858: '达成时当场发放',
    12859: '{0}次',
    12861: '仙阵',
    12862: '魔阵',
    12863: '你击败了{0}，战功 +{1}\n现有战功 {2}，位列第{3}名',
    12864: '你不敌{0}，战功 +{1}\n现有战功 {2}，位列第{3}名',
    12865: '造成伤害 {0}，战功 +{1}\n现有战功 {2}，位列第{3}名',
    12949: '阵营：{0}',
    12950: '阵营',
    12951: '我的名次：{0}',
    12952: '我的战功：{0}',
    12953: '战功相同时，先达到者居前',
    12956: '大战奖励将送到信箱',
    12957: '查看排行',
    12966: '此处无法通行',
    12967: '不能攻打本阵的守护神',
    12969: '仙魔战场尚未开启',
    12973: '正在采集',
    12974: '{0}连胜奖励',
    12975: '第{0}次终结奖励',
    12979: '已有人在采集',
  },
  titles: {
    xmdz_fonts_title_png: '仙魔战场',
    xmdz_fonts_end_png: '大战落幕',
    xmdz_fonts_top_png: '战功三甲',
  },
  pictures: {
    ...entries({ hd_btn_xmdz_png: ['仙魔战场', 'flying-crane gold'] }),
    'xmdz_bg_map*_jpg': (number) => {
      // Pictures count from 1, quarters from 0. The high bit picks the upper or lower rows and the
      // low bit the left or right columns: picture 3 is quarter 2, the lower left.
      const quarter = Number(number) - 1;
      const rows = half(grid, quarter >> 1).map((row) => half(row, quarter & 1));
      return { kind: 'groundPlan', place: 'battlefield', size: [1440, 1224], text: planOf(rows) };
    },
    xmdz_img_smallmap_png: { kind: 'groundPlan', place: 'battlefield', size: [537, 537], text: planOf(grid) },
    xmdz_fonts_end_png: { kind: 'word', size: [360, 110], tone: 'gold' },
    xmdz_fonts_top_png: { kind: 'word', size: [360, 110], tone: 'gold' },
    xmdz_img_xian_png: { kind: 'seal', icon: 'flying-crane', tone: 'gold', size: [200, 200] },
    xmdz_img_mo_png: { kind: 'seal', icon: 'devil-mask', tone: 'red', size: [200, 200] },
    xmdz_img_kill_png: { kind: 'item', icon: 'sword-brandish', tone: 'orange' },
    xmdz_img_boss_png: { kind: 'seal', icon: 'daemon-skull', tone: 'purple' },
    xmdz_img_me_png: { kind: 'seal', icon: 'position-marker', tone: 'green' },
    'xmdz_img_sign*_png': { kind: 'seal', icon: 'stone-tablet', tone: ['jade', 'cyan', 'blue', 'purple'] },
    'xmdz_img_coll*_png': {
      kind: 'item',
      icon: ['herbs-bundle', 'crystal-cluster', 'ore'],
      tone: ['green', 'cyan', 'gold'],
    },
    'xmdz_img_buff*_png': {
      kind: 'skill',
      icon: ['heavy-fighter', 'beast-shield'],
      tone: ['orange', 'blue'],
    },
    xmdz_mc_xzjd_00_png: { kind: 'skill', icon: 'flying-crane', tone: 'gold', size: [200, 200] },
    xmdz_mc_mzjd_00_png: { kind: 'skill', icon: 'devil-mask', tone: 'red', size: [200, 200] },
    xmdz_mc_xzjd: { motion: 'ripples', tone: 'gold', size: [520, 520] },
    xmdz_mc_mzjd: { motion: 'ripples', tone: 'red', size: [520, 520] },
    xmdz_mc_lianji: { motion: 'halo', tone: 'orange', size: [80, 80] },
    gw_shouhu: { icon: 'ifrit', tone: 'red', size: [240, 240] },
  },
};
