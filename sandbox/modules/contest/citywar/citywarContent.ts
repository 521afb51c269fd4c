/*
 * Turns the buildings and roads of the siege into the table rows, texts and pictures of a city
 * war. The tables for cities, map and roads are derived from those two lists, and the city
 * pictures follow the order of the buildings, so a change there reaches them together. `rules` and
 * `tasks` are exported as well as written into tables, which gives importing code and the tables
 * the same figures. Roads and tasks are numbered from 1 by their place in the list, so one
 * inserted in the middle renumbers those after it.
 */
import { entries } from '@sandbox/art/look';
import { initTable } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import type { SandboxModule } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { ItemIds } from '@/common/config/ItemIds';
import { buildings, roads, TROOPS } from './Siege';

/**
 * The sample item, `puppetItem` in `citywar_init` and the supplies all take the id from here, so
 * they follow when the number changes.
 */
export const PUPPET = itemIds('contest', 'Citywar')(1);
/**
 * A city yields five of this item for each step of its type: type 3 gives the reward '1301:15'.
 * The same id is written out as a plain number in `tasks` and `PRIZES`, which don't follow a
 * change made here.
 */
export const PRODUCE = 1301;

/** Who attacks from elsewhere reads where he has to go. */
export const NOT_HERE = { state: 422 };
/** A beaten foe is back in his camp, where nobody fights. */
export const FLED = { state: 423 };

/**
 * Spread first into `citywar_init`, so a key written again further down in that table would win
 * over the one here. Prices are an item id and an amount joined by a colon, which makes
 * `fightPrice` ten gold. The full strength comes from the siege itself, so that the table can't
 * differ from it.
 */
export const rules = {
  food: 200,
  fightTimes: 60,
  hp: TROOPS,
  hpCost: 1,
  collectTime: 20,
  puppetLimit: 3,
  fightPrice: `${ItemIds.gold}:10`,
  foodPrice: `${ItemIds.gold}:1`,
};

/** What counts for each task, and its row. */
export const tasks = [
  { deed: 'move', count: 1, txt: '行军{0}次', reward: '1003:2;1301:5' },
  { deed: 'win', count: 3, txt: '击败敌盟道友{0}次', reward: '1007:1;1203:2' },
  { deed: 'claim', count: 3, txt: '收取城池产出{0}次', reward: '1008:1' },
  { deed: 'win', count: 20, txt: '击败敌盟道友{0}次', reward: '1009:1;1204:2' },
] as const;

/**
 * Read by the type of a city less one: type 2 gets '1007:1;1301:10' and type 4 the last entry. A
 * fifth type would need an entry here and a fifth tone for `kfzk_img_jz*_png`, or both lookups
 * would give undefined.
 */
const PRIZES = ['', '1007:1;1301:10', '1008:2;1204:3', '1011:1;1009:2;1205:3'];

/**
 * One call yields both the table row and the picture of the puppet. The rows go into `item_base`
 * and the pictures are spread into `pictures`, so an item added to this list shows up in both.
 */
const items = sampleItems([[PUPPET, '替身傀儡', 5, 'scarecrow amber', '城战中放在所驻的城池，替主人迎战。']]);

/**
 * The outer key is the y of a city, the inner one its x with the letter x before it. A city with
 * id 5 at x 3 and y 2 ends up as `mapRows[2].x3 = 5`. Cells without a city have no key.
 */
const mapRows: Record<number, Record<string, number>> = {};
// The row is copied before the new column is added, so that cities sharing a y don't push each
// other out. For the first city of a row the spread of undefined adds nothing. If two cities had
// the same cell, the later one would replace the earlier.
for (const { id, x, y } of buildings) mapRows[y] = { ...mapRows[y], [`x${x}`]: id };

/** The tables, texts and pictures of the city war. */
export const citywarContent: Pick<
  SandboxModule,
  'tables' | 'texts' | 'titles' | 'pictures' | 'groups' | 'supplies'
> = {
  tables: {
    tips_tips: {
      [NOT_HERE.state]: { value: '须先前往对手所在之城，方可进攻' },
      [FLED.state]: { value: '对手已败退回营' },
    },
    item_base: items.rows,
    citywar_init: initTable({
      ...rules,
      icon: [
        'kfzk_icon_lc_png:粮草:行军与补充兵力都要消耗粮草，随时间恢复。',
        'kfzk_icon_zl_png:战令:每次进攻消耗一枚战令，随时间恢复。',
        'kfzk_icon_bl_png:兵力:以粮草补充兵力。兵力耗尽将退回大营。',
      ].join(';'),
      hpWarning: 0.2,
      extraIcon: '1.5:kfzk_img_bs1_png;2:kfzk_img_bs2_png',
      overload: '8,0.1;12,0.2;16,0.4',
      legionAdd: 0.1,
      legionAdd2: 0.2,
      puppetItem: PUPPET,
      openTime: '6,10:00',
      endTime: '7,22:00',
      jizhanTime: 3600,
    }),
    citywar_build: Object.fromEntries(
      buildings.map(({ id, type, name }) => [
        id,
        {
          id,
          type,
          name,
          grid: '2,2',
          resource: `kfzk_img_jz${id}_png`,
          reward: `${PRODUCE}:${type * 5}`,
          rankreward: PRIZES[type - 1],
        },
      ]),
    ),
    citywar_map: mapRows,
    citywar_road: Object.fromEntries(roads.map((ends, index) => [index + 1, { city: ends.join(',') }])),
    citywar_task: Object.fromEntries(tasks.map(({ deed: _, ...row }, index) => [index + 1, row])),
  },
  supplies: `${PUPPET}:2`,
  groups: { release_citywar: [] },
  texts: {
    857: '战报',
    1050: '提示',
    1717: '暂无归属',
    10155: '再次挑战',
    11038: '剩余 {0}',
    11778: '{0}已达上限',
    11892: '请先加入仙盟',
    11979: '战事任务',
    11980: '当前阶段：{0}',
    11981: '争夺',
    11982: '结算',
    11983: '激战',
    11984: '占领：{0}',
    11985: '产出',
    11986: '{0}/时',
    11987: '本盟占领 +{0}%',
    11988: '本盟独驻 +{0}%',
    11989: '城中拥挤，产出 -{0}%（{1}/{2}人）',
    11990: '隐藏本盟道友',
    11991: '上一页',
    11992: '下一页',
    11993: '开战：周{0}',
    11994: '是否消耗 {0} 粮草，前往{1}？',
    11995: '激战：周{0}',
    11996:
      '各仙盟沿道路行军，争夺城池。行军消耗粮草，进攻消耗战令，二者随时间恢复。<br/>驻守城池可定时获得产出，驻军最多的仙盟占领该城。<br/>兵力耗尽将退回大营。结束时按占领的城池发放奖励。',
    11997: '结算：周{0}',
    11998: '不能进攻本盟道友',
    11999: '激战之中，结束时的占领者获得此城奖励',
    12000: '前往',
    12001: '任务完成后，请及时领取奖励',
    12002: '城池',
    12003: '本盟占领：{0}',
    12004: '城战结束时，奖励发给占领城池的仙盟',
    12005: '{0}兵力 {1}',
    12008: '城池归属',
    12009: '大营之中不可交战',
    12010: '战斗结果',
    12011: '我方{0}兵力 {1}，剩余 {2}',
    12012: '兵力耗尽，已退回大营休整',
    12013: '兵力',
    12014: '进攻一次',
    12015: '进攻五次',
    12016: '本盟尚未占领城池',
    12019: '行军途中，请稍候',
    12052: '道友已离开城战',
    12216: '傀儡',
    12217: '是否放出替身傀儡，代你迎战？',
    12218: '傀儡兵力耗尽或道友离开此城后，傀儡消失',
    12219: '今日已使用 {0}/{1}',
    12220: '傀儡兵力 {0}',
    12221: '傀儡正代其迎战',
    12356: '我方兵力 {0}，剩余 {1}<br/>{2}兵力 {3}，剩余 {4}',
    12367: '<font color="{0}" stroke="2" strokecolor="0xfef4cd">{1}/{2}</font>',
  },
  titles: { kfzk_fonts_title_png: '仙盟城战', kfzk_fonts_bz_png: '城战霸主' },
  pictures: {
    ...items.pictures,
    ...entries(
      {
        kfzk_btn_ph_png: ['排行', 'podium gold'],
        kfzk_btn_zb_png: ['战报', 'tied-scroll paper'],
        kfzk_btn_rw_png: ['任务', 'checklist jade'],
      },
      { kind: 'badge' },
    ),
    kfzk_fonts_bz_png: { kind: 'word', size: [280, 88], tone: 'gold' },
    'kfzk_img_bjt*_jpg': { kind: 'ground', place: 'desert', size: [750, 750] },
    kfzk_img_jsbj_jpg: { kind: 'scene', place: 'battlefield', size: [720, 1050] },
    'kfzk_img_jz*_png': {
      kind: 'beast',
      icon: buildings.map(({ icon }) => icon),
      tone: buildings.map(({ type }) => (['jade', 'blue', 'purple', 'red'] as const)[type - 1]!),
    },
    'kfzk_img_bs*_png': { kind: 'tag', text: ['1.5倍', '2倍'], tone: 'red', size: [96, 42] },
    kfzk_img_dz_png: { kind: 'stamp', text: '独驻' },
    kfzk_img_lxd_png: { kind: 'bar', tone: 'bronze', size: [28, 12] },
    kfzk_img_qp_png: { kind: 'item', icon: 'plain-arrow', tone: 'gold' },
    kfzk_img_yan_png: { kind: 'shine', tone: 'gray', size: [320, 200] },
    kfzk_img_lizi_png: { kind: 'embers' },
    kfzk_img_smd_png: { kind: 'item', icon: 'plain-circle', tone: 'gray' },
    kfzk_img_smd2_png: { kind: 'item', icon: 'plain-circle', tone: 'gold' },
    kfzk_img_smjdt_png: { kind: 'bar', tone: 'gray', size: [10, 52] },
    kfzk_img_smjdt2_png: { kind: 'bar', tone: 'gold', size: [10, 52] },
    kfzk_btn_sj_png: { kind: 'seal', icon: 'hourglass', tone: 'jade' },
    kfzk_icon_lc_png: { kind: 'item', icon: 'wheat', tone: 'amber' },
    kfzk_icon_zl_png: { kind: 'item', icon: 'flying-flag', tone: 'red' },
    kfzk_icon_bl_png: { kind: 'item', icon: 'plumed-helmet', tone: 'cyan' },
    'kfzk_bar_lv*_png': { kind: 'bar', tone: 'jade' },
    kfzk_bar_red_png: { kind: 'bar', tone: 'red' },
    kfzk_bar_yellow_png: { kind: 'bar', tone: 'gold' },
    citywar2: { motion: 'halo', tone: 'red', size: [200, 200] },
    citywar1_5: { motion: 'halo', tone: 'gold', size: [180, 180] },
    straw: { motion: 'bob', icon: 'scarecrow', tone: 'amber', size: [80, 80] },
  },
};
