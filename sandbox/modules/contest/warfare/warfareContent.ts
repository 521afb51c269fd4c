/*
 * Turns the building list and a few local arrays into the tables, texts and pictures of the camp
 * war. At load, `buildings` feeds two tables: one row of properties per building id, and a map
 * that leads from a cell to that id. Task rows are keyed by their place in `tasks` counted from 1
 * and lose their `deed`, which stays with the exported array, so reordering the tasks renumbers
 * them. Prizes are folded into one string of ranks and rewards. Camp order 1, 2, 3 has to agree
 * between the names, the badges and the seal pictures.
 */
import { entries } from '@sandbox/art/look';
import { initTable } from '@sandbox/growth';
import type { SandboxModule } from '@sandbox/module';
import { ChatShowType } from '@/common/chat/ChatMessage';
import { ShareType } from '@/common/chat/chatChannels';
import { ItemIds } from '@/common/config/ItemIds';
import { buildings } from './War';

/**
 * Written as item and count with a colon between, so this is twenty of the gold item. The init
 * table passes it on as `fhCost`, which means the price shown from that table follows any change
 * made here.
 */
export const REVIVAL = `${ItemIds.gold}:20`;
/**
 * One piece of item 1003, in the same form of item and count. It becomes the `award` of every
 * building row, whatever the building's type, so a richer box for one kind of building needs a
 * change in that mapping and not here.
 */
export const BOX = '1003:1';
/**
 * The key of the single `talk_share` row below. That row holds the invitation twice, with markup
 * and as plain text, and `{0}` takes the team's name in both, so the two wordings have to be
 * changed together.
 */
export const INVITATION = 24;

/** What counts for each task, and its row. */
export const tasks = [
  { deed: 'hold', count: 1, txt: '占领{0}座建筑', point: 20, reward: '1003:2;1301:5' },
  { deed: 'win', count: 1, txt: '击败{0}支敌队', point: 30, reward: '1007:1;1203:2' },
  { deed: 'box', count: 3, txt: '驻守获得{0}个宝箱', point: 40, reward: '1008:1' },
  { deed: 'win', count: 5, txt: '击败{0}支敌队', point: 100, reward: '1009:1;1204:2' },
] as const;

/**
 * The map as the client's table wants it: the outer key is y, the inner key is x with the letter
 * in front, and the value is the building's id. Rows without a building have no entry at all, so a
 * lookup has to allow for a missing row.
 */
const mapRows: Record<number, Record<string, number>> = {};
for (const { id, cells } of buildings) {
  // Just the first cell places a building; its other cells leave no mark in this table. The order
  // of `cells` therefore matters, and a building with an empty list would throw here while the
  // module loads.
  const { x, y } = cells[0]!;
  // Copying the row first keeps the buildings already put on the same y. With ids 4 and 5 at (3,
  // 8) and (6, 8), row 8 grows from `{ x3: 4 }` to `{ x3: 4, x6: 5 }`. The first time, the row is
  // undefined and spreads to nothing. If two buildings shared a first cell, the later one would
  // replace the earlier.
  mapRows[y] = { ...mapRows[y], [`x${x}`]: id };
}

/**
 * In the order of the camp numbers in `text`: sun for 天界, mountains for 地界, yin-yang for 人界. The
 * three camp badges spell out the same pairs by hand, so a new icon has to be entered there as
 * well.
 */
const CAMP_ICONS = ['sun', 'mountains', 'yin-yang'];
/**
 * Runs parallel to the icons, so both lists need the same length and order. `as const` keeps the
 * exact tone names for the type check but makes the tuple readonly, which is why the seal entry
 * spreads it into a new array.
 */
const CAMP_TONES = ['gold', 'purple', 'cyan'] as const;

/** What the best players get. */
export const prizes = [
  { rank: '1-1', reward: '1011:1;1205:5;1303:50' },
  { rank: '2-2', reward: '1009:3;1205:3' },
  { rank: '3-3', reward: '1009:2;1205:2' },
  { rank: '4-10', reward: '1008:3;1204:5' },
  { rank: '11-50', reward: '1007:2;1301:20' },
];

/** The tables, texts and pictures of the camp war. */
export const warfareContent: Pick<SandboxModule, 'tables' | 'texts' | 'titles' | 'pictures' | 'groups'> = {
  tables: {
    warfare_init: initTable({
      mapMoveTime: 150,
      openLv: 28,
      rankReward: prizes.map(({ rank, reward }) => `${rank},${reward}`).join('|'),
      rankCamp: '1-1,1009:2;1205:3;1303:20|2-2,1008:2;1204:3|3-3,1007:2;1203:3',
      text: '1,天界;2,地界;3,人界',
      res: [1, 2, 3].map((camp) => `${camp},sjfz_img_zy${camp}_png`).join(';'),
      fhCost: REVIVAL,
      flightSize: 0.8,
    }),
    warfare_build: Object.fromEntries(
      buildings.map(({ id, name, type, country, point, cd }) => [
        id,
        {
          type,
          country,
          name,
          point,
          cd,
          grid: '2,2',
          resource: `sjfz_img_jz${type}_png`,
          award: BOX,
          number: 3,
          scale: 1,
        },
      ]),
    ),
    warfare_map: mapRows,
    warfare_task: Object.fromEntries(
      tasks.map(({ deed: _, ...row }, index) => [index + 1, { type: 1, ...row }]),
    ),
    talk_share: {
      [INVITATION]: {
        content: '阵营之战正缺人手，<font color="0x2f7766" u="1">加入{0}的队伍</font>',
        content2: '阵营之战正缺人手，加入{0}的队伍',
        showtype: ChatShowType.share,
        type: ShareType.warfare,
        isclose: 1,
      },
    },
  },
  groups: { release_warfare: [] },
  texts: {
    10329: '个人榜',
    10763: '创建队伍',
    11032: '气运 +{0}',
    11033: '{0}',
    11034: '未完成',
    11035: '任务',
    11036: '战场任务',
    11037: '我的气运：{0}',
    11039: '组队',
    11040: '回大营',
    11041: '锁定镜头',
    11042: '归属：{0}',
    11043: '气运 {0}',
    11045: '可向队长申请带队',
    11046: '驻守队伍',
    11047: '阵营',
    11048: '占领建筑、击败敌队均可获得气运',
    11050: '气运 {0}',
    11051: '排名奖励将送到信箱',
    11052: '战况',
    11053: '队伍已被击溃，{0} 秒后复活',
    11054: '立即复活',
    11055: '驻守收益',
    11056: '每 {0} 秒结算一次',
    11057: '气运 +{0}',
    11058: '{0} × {1}',
    11059: '你已被请离队伍',
    11065: '是否花费{0}立即复活？',
    11066: '收起',
    11067: '{0} 秒后才能再加入队伍',
    11069: '只有队长才能带队回营',
    11070: '不能进入敌方大营',
    11071: '不能进入敌方村落',
    11072: '道友还没有队伍',
    11074: '{0} 秒后才能再次申请',
    11075: '气运榜',
    11076: '气运',
    11077: '离开将放弃正在驻守的建筑，是否继续？',
    11078: '此处无人驻守，是否占领？',
    11079: '此处已被{0}占领，是否进攻？',
    11080: '是否离开战场？若已组队，将同时退出队伍。',
    11081: '此处由本阵营占领，是否一同驻守？',
    11082: '备战 {0}',
    11083: '{0}申请担任队长，是否同意？',
    11084: '队长申请',
    11085: '道友已经在队伍中',
    11086: '虚位以待',
    11088: '是否离开队伍？',
    11089: '孤身出营凶险，是否自建一队前往？',
    11090:
      '天、地、人三界争夺战场上的灵矿与封神台。<br/>至多三人一队，由队长带队行动。<br/>驻守建筑可定时获得气运与宝箱，结束时按个人与阵营的气运发放奖励。<br/>每场历时半个小时，落幕半个小时后再开。',
    11091: '击败了{0}的队伍，夺得{1}',
    11092: '击败了{0}的队伍',
    11093: '是否离开当前队伍，加入这支队伍？',
    11094: '道友已在这支队伍中',
    11095: '队伍正驻守此处',
    11096: '只有队长才能带队移动',
    11097: '已在大营之中',
    11099: '阵营之战·气运 +{0}',
    11101: '三界各据一方，结队方可出营。#每队至多三人，由队长带队行动；点空位可在频道中招募队友。',
    11102: '点击地图，御剑前往。#到达无人的建筑即可占领，驻守期间定时获得气运与宝箱。',
    11103: '进攻敌方驻守的建筑。#击退全部守军即可夺下；战败的队伍回到大营等待复活。',
    11104: '战罢按个人与阵营的气运论功行赏。',
  },
  titles: {
    sjfz_fonts_title_png: '阵营之战',
    sjfz_fonts_zbjs_png: '战罢论功',
    sjfz_fonts_bfph_png: '气运三甲',
    sjfz_fonts_rwwc_png: '任务完成',
  },
  pictures: {
    ...entries(
      {
        warfareIcon_png: ['阵营之战', 'flying-flag red'],
        sjfz_btn_dw_png: ['队伍', 'three-friends jade'],
      },
      { kind: 'badge' },
    ),
    ...entries(
      {
        sjfz_img_ltian_png: ['天界', 'sun gold'],
        sjfz_img_ldi_png: ['地界', 'mountains purple'],
        sjfz_img_lren_png: ['人界', 'yin-yang cyan'],
      },
      { kind: 'badge' },
    ),
    sjfz_fonts_zbjs_png: { kind: 'word', size: [360, 110], tone: 'gold' },
    sjfz_fonts_bfph_png: { kind: 'word', size: [360, 110], tone: 'gold' },
    sjfz_fonts_rwwc_png: { kind: 'word', size: [360, 110], tone: 'gold' },
    'sjfz_fonts_d*_png': {
      kind: 'word',
      size: [150, 64],
      text: ['第一', '第二', '第三'],
      tone: ['gold', 'cyan', 'bronze'],
    },
    'sjfz_bg_sjdt_0*_jpg': { kind: 'ground', place: 'forest', size: [1396, 1396] },
    'sjfz_img_zy*_png': { kind: 'seal', icon: CAMP_ICONS, tone: [...CAMP_TONES] },
    'sjfz_img_jz*_png': {
      kind: 'beast',
      icon: ['city-gate', 'huts-village', 'crystal-growth', 'crystal-shrine'],
      tone: ['red', 'amber', 'purple', 'gold'],
    },
    'sjfz_img_ydt*_jpg': {
      kind: 'banner',
      size: [616, 400],
      place: 'battlefield',
      icon: ['three-friends', 'watch-post', 'crossed-swords', 'laurels-trophy'],
      text: ['结队出营', '占地驻守', '攻城拔寨', '论功行赏'],
    },
    'sjfz_img_bfph*_png': { kind: 'medal' },
    sjfz_img_wdwz_png: { kind: 'item', icon: 'position-marker', tone: 'red' },
    sjfz_img_zw_png: { kind: 'hero', icon: 'broken-shield', tone: 'gray' },
    sjfz_img_shz_png: { kind: 'seal', text: '守将', tone: 'red' },
    sjfz_img_zj_png: { kind: 'seal', text: '援军', tone: 'jade' },
    sjfz_img_dzbq_png: { kind: 'seal', icon: 'mianguan', tone: 'gold' },
    sjfz_img_dybq_png: { kind: 'seal', icon: 'jian', tone: 'jade' },
    sjfz_img_ywc_png: { kind: 'stamp', text: '已完成' },
    sjfz_img_rwd_png: { kind: 'band', tone: 'ink' },
    sjfz_btn_xq_png: { kind: 'seal', icon: 'magnifying-glass', tone: 'jade' },
    sjfz_btn_lk_png: { kind: 'seal', icon: 'exit-door', tone: 'red' },
    sjfz_btn_yq_png: { kind: 'seal', icon: 'health-normal', tone: 'jade' },
  },
};
