/*
 * Holds plain data keyed by attribute ids: which attributes there are, and what a piece of
 * equipment gives of them. A row with a `turn` column points by id to another attribute in the
 * list, as GONGJI does to ZHENYUAN with a value of 3. Whatever id the gear function returns has a
 * row here too, so its points can be weighed in power.
 */
import { AttrId } from '@/common/config/AttrId';
import type { Row } from './module';

/** Id, name, short name, and what one point is worth in power; then whatever else its row says. */
export const attributes: [id: number, name: string, uiname: string, power: number, columns?: Row][] = [
  [AttrId.ZHENYUAN, '真元', '元', 4, { tips: '真元越浑厚，攻击越高。' }],
  [AttrId.GENGU, '根骨', '骨', 4, { tips: '根骨越强健，防御越高。' }],
  [AttrId.TIPO, '体魄', '体', 4, { tips: '体魄越健壮，气血越多。' }],
  [AttrId.MINJIE, '敏捷', '敏', 4, { tips: '身手越敏捷，闪避越高。' }],
  [AttrId.DONGCHA, '洞察', '察', 4, { tips: '洞察越敏锐，暴击越高。' }],
  [AttrId.GANWU, '感悟', '悟', 3, { tips: '感悟越深，修炼越快。' }],
  [AttrId.LINGXING, '灵性', '灵', 3, { tips: '灵性越足，灵气来得越快。' }],
  [
    AttrId.XIULIAN_SPEED,
    '修炼速度',
    '修速',
    0,
    { turn: AttrId.GANWU, value: 1.5, tips: '随感悟增长，修炼所得的修为更多。' },
  ],
  [
    AttrId.LINGLI_GET,
    '灵力获取',
    '灵速',
    0,
    { turn: AttrId.LINGXING, value: 1.5, tips: '随灵性增长，灵气来得更快。' },
  ],
  [
    AttrId.GONGJI,
    '攻击',
    '攻击',
    1,
    { turn: AttrId.ZHENYUAN, value: 3, path: 1, tips: '随真元增长，出手更重。' },
  ],
  [
    AttrId.FANGYU,
    '防御',
    '防御',
    1,
    { turn: AttrId.GENGU, value: 2, path: 1, tips: '随根骨增长，所受的伤害更少。' },
  ],
  [
    AttrId.QIXUE,
    '气血',
    '气血',
    0.1,
    { turn: AttrId.TIPO, value: 20, path: 1, tips: '随体魄增长，耗尽便落败。' },
  ],
  [
    AttrId.SHANBI,
    '闪避',
    '闪避',
    1,
    { turn: AttrId.MINJIE, value: 1, path: 1, tips: '随敏捷增长，更易避开攻击。' },
  ],
  [AttrId.BAOJI, '暴击', '暴击', 1, { turn: AttrId.DONGCHA, value: 1, tips: '随洞察增长，更易打出暴击。' }],
  [AttrId.SPEED, '速度', '速度', 2, { value: 2, tips: '随境界增长，快者先出手。' }],
  [AttrId.CHUANTOU, '穿透', '穿透', 500, { show: 0, tips: '无视敌方这一份防御。' }],
  [AttrId.GEDAN, '格挡', '格挡', 500, { show: 0, tips: '有此几率挡下攻击，少受伤害。' }],
];

/** What a piece of equipment adds, by its quality and position. */
export function gearAttributes(quality = 1, kind = 1) {
  // Quality 4 and kind 1 give 1200 QIXUE, 100 GONGJI and 1 CHUANTOU, worth 120, 100 and 500 in
  // power. An even kind gives FANGYU instead of GONGJI. Rounding up keeps CHUANTOU at 1 through
  // quality 4, and makes it 2 at quality 5.
  return [
    { k: AttrId.QIXUE, v: quality * 300 },
    { k: kind % 2 ? AttrId.GONGJI : AttrId.FANGYU, v: quality * 25 },
    { k: AttrId.CHUANTOU, v: Math.ceil(quality / 4) },
  ];
}
