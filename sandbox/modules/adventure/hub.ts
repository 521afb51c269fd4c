/*
 * Turns three short lists (mode cards, buildings and worlds) into the tables, texts, pictures and
 * visits of the adventure hub. A card feeds two outputs, a playcollection_play row keyed by its
 * PlayId and a picture named after the same id, so that one entry keeps row and picture in step.
 * The mode's name also looks up its rewards and its help flag. All this is worked out when the
 * module loads; there is no state here and no reply to a request.
 */
import type { PictureWish } from '@sandbox/art/pictures';
import { itemIds } from '@sandbox/itemIds';
import { defineSandbox, type Opening } from '@sandbox/module';
import { ItemIds } from '@/common/config/ItemIds';
import { PlayId } from '@/common/hubs/PlayId';
import { PlayType } from '@/common/hubs/PlayType';

/**
 * Short names for the second column of the cards. The visits at the end walk the values of
 * PlayType itself instead, so a type added there is visited without a change here.
 */
const { LUNHUI, PVP, WMZZ, YMLF } = PlayType;

/**
 * Read by position in two places: the table row skips name, icon and place, while the picture
 * skips list and desc. A new or moved element means changing both destructurings. The mode has to
 * be spelled as in PlayId, since it is the key into both PlayId and rewards.
 */
type Card = [
  mode: keyof typeof PlayId,
  list: number,
  name: string,
  icon: string,
  place: PictureWish['place'],
  desc: string,
];

/** Those of a list stand in the order in which a player's level opens them. */
const cards: Card[] = [
  [
    'ExorcismView',
    LUNHUI,
    '降妖伏魔',
    'talisman+bestial-fangs',
    'dusk',
    '逐关降妖，集星可开宝箱；三星通过的关卡每日可扫荡。',
  ],
  ['TeavenlyTower', LUNHUI, '通天塔', 'pagoda', 'heaven', '一层一重天，登得越高所得越厚，不限次数。'],
  [
    'Trial',
    LUNHUI,
    '仙盟试炼',
    'three-friends',
    'forest',
    '与道友组队闯关，两人以上方能取胜；每关奖励每日一次。',
  ],
  [
    'SwordValley',
    LUNHUI,
    '葬剑谷',
    'sword-altar',
    'autumn',
    '破守卫、取宝物，最后战胜谷心剑灵；每日有免费次数。',
  ],
  ['DiGong', LUNHUI, '幽冥地宫', 'dungeon-gate', 'cave', '在迷宫里斩尽守卫，便可再下一层；所得可兑换宝物。'],
  ['Ruins', LUNHUI, '蛮古遗迹', 'ruined-hall', 'desert', '耗体力入内，过机关、斗妖兽，攒够探索值可开宝箱。'],
  ['Empyrean', LUNHUI, '九重天', 'sun-cloud', 'day', '率众逐关直上九霄，集星领奖；每日有免费次数。'],
  [
    'ArenaPlus',
    PVP,
    '斗法天梯',
    'crossed-swords',
    'mountains',
    '胜过名次在前的对手，便取而代之；按名次发奖。',
  ],
  ['Climb', PVP, '九霄之巅', 'mountain-shrine', 'winter', '{0} {1} 败敌便登高一层，先到塔顶为魁首。'],
  ['Battlefield', PVP, '绝地求仙', 'sword-and-buckler', 'battlefield', '八人入场，拾取宝物，战到最后一人。'],
  ['Crossmacth', PVP, '跨服论道', 'podium-winner', 'town', '与他界高手一较高下，胜则得星晋段。'],
  [
    'Warfare',
    WMZZ,
    '阵营之战',
    'flying-flag',
    'battlefield',
    '三界争夺灵矿与村落，占住便得气运，按气运发奖。',
  ],
  [
    'XianmoBattle',
    WMZZ,
    '仙魔战场',
    'duality-mask',
    'volcano',
    '占灵坛、采灵物、败敌手都得战功，战功多的一阵获胜。',
  ],
  ['Wjbz', WMZZ, '万界霸主', 'mianguan', 'night', '先夺三十二席之一，再逐轮对决，胜者瓜分奖池。'],
  ['FieldBoss', YMLF, '野外妖首', 'wolf-head', 'forest', '妖首每个小时出没一次，先到者先得。'],
  ['GrandHunt', YMLF, '古墓狩猎', 'tombstone', 'cave', '猎杀妖兽，伤害越高积分越多，按积分排名发奖。'],
  ['WorldBoss', YMLF, '世界妖王', 'spiked-dragon-head', 'volcano', '妖王每两个小时现世，众道友合力讨伐。'],
  ['crusade', YMLF, '讨伐魔神', 'oni', 'night', '魔神每日降临一个小时，伤害越高积分越多，按积分发奖。'],
];

/**
 * Modes whose row gets help 1; the rest get 0, such as ArenaPlus and Climb. These are plain
 * strings, so the compiler doesn't check their spelling, whereas rewards must have an entry for
 * each key of PlayId.
 */
const withHelp = [
  'Warfare',
  'Wjbz',
  'crusade',
  'XianmoBattle',
  'GrandHunt',
  'WorldBoss',
  'FieldBoss',
  'Crossmacth',
  'Battlefield',
];
/** What each mode pays. */
const rewards: Readonly<Record<Card[0], readonly number[]>> = {
  DiGong: [ItemIds.GY, 1203, 1003],
  TeavenlyTower: [1003, 1203, 1206, 1109],
  ExorcismView: [1007, 1203, 1301, 1202],
  Trial: [itemIds('adventure', 'Trial')(1), 1004, 1204, 1002],
  Ruins: [itemIds('adventure', 'Ruins')(1), ItemIds.stone, 1003, 1203],
  SwordValley: [1402, 1403, 1305, 1206, 1007],
  Empyrean: [ItemIds.SJJH, 1003, 1203],
  ArenaPlus: [ItemIds.LunDaoBi, ItemIds.gold, 1003],
  Crossmacth: [ItemIds.stone, ItemIds.gold, 1009, 1003],
  Climb: [1009, 1205, 1303, 1007],
  Battlefield: [1009, 1008, 1205, 1301],
  Warfare: [1009, 1204, 1008, 1301],
  Wjbz: [ItemIds.ZJB, 1009],
  XianmoBattle: [1009, 1008, 1205, 1302],
  WorldBoss: [1007, 1008, 1002, 1202, 1004],
  FieldBoss: [1010, 1009, 1107, 1402, 1305],
  crusade: [1011, 1009, 1205, 1303],
  GrandHunt: [1011, 1402, 1107, 1305],
};

/**
 * The name becomes part of a picture's key: 'lunhui' with 'pagoda' and 'gold' gives
 * li_img_lunhui_png, a golden crag with a pagoda.
 */
const buildings: [name: string, icon: string, tone: PictureWish['tone']][] = [
  ['zhaixing', 'star-tower', 'blue'],
  ['weimian', 'magic-portal', 'purple'],
  ['shijieshu', 'holy-oak', 'green'],
  ['lunhui', 'pagoda', 'gold'],
  ['yaomo', 'oni', 'red'],
  ['zhengzhan', 'city-gate', 'orange'],
  ['chuidiao', 'boat-fishing', 'cyan'],
  ['mijing', 'cave-entrance', 'jade'],
  ['kuangmai', 'gold-mine', 'amber'],
  ['xiandao', 'mountain-shrine', 'gold'],
  ['shenji', 'great-hall', 'amber'],
  ['shenmo', 'well', 'purple'],
  ['sixiang', 'yin-yang', 'blue'],
  ['mulong', 'sea-dragon', 'jade'],
  ['xianjing', 'treasure-map', 'rose'],
];

/**
 * Each world gets two buttons with the same text, a jade one ending in ct and a gold one ending in
 * xz. The case of the suffix matters: fanj has li_btn_fanjXZ_png, but tiang has
 * li_btn_tiangxz_png.
 */
const worlds = { fanj: '凡界', tiang: '仙界', moj: '魔界封印' };

/** The worlds and the lists of modes. */
export default defineSandbox({
  tables: {
    playcollection_play: Object.fromEntries(
      cards.map(([mode, type, , , , desc], sort) => {
        // The id is the row's key and part of its icon's name, which the pictures below build
        // again in the same way, so the two templates must change together. The sort beside it
        // counts through the whole array, not within one list: ArenaPlus, the first of PVP, gets
        // 7. That still keeps the order inside each list.
        const id = PlayId[mode];
        const help = withHelp.includes(mode) ? 1 : 0;
        return [
          id,
          { id, type, sort, help, desc, icon: `ll_img_wanfa${id}_png`, reward: rewards[mode].join(';') },
        ];
      }),
    ),
  },
  texts: {
    316: '来迟一步，机缘已逝',
    801: '此界未开：仙界须先飞升，魔界仍在封印之中',
    9130: '行囊已满，所得已寄往信箱',
    9259: '进入',
    9260: '{0}开启',
  },
  titles: {
    li_fonts_lilian_png: '历练',
    ll_fonts_lhxj_png: '轮回仙境',
    fb_bt_txzz_png: '天下征战',
    fb_bt_xstg_png: '位面之争',
    ll_fonts_ymlf_png: '妖魔来犯',
  },
  pictures: {
    li_img_bg_jpg: { kind: 'backdrop', place: 'pillars', tone: 'jade' },
    ...Object.fromEntries(
      cards.map(([mode, , text, icon, place]) => [
        `ll_img_wanfa${PlayId[mode]}_png`,
        { kind: 'mode', text, icon, place },
      ]),
    ),
    ...Object.fromEntries(
      buildings.map(([name, icon, tone]) => [`li_img_${name}_png`, { kind: 'crag', icon, tone }]),
    ),
    ...Object.fromEntries(
      Object.entries(worlds).flatMap(([name, text]) => [
        [`li_btn_${name}ct_png`, { kind: 'button', text, tone: 'jade', size: [168, 56] }],
        [
          `li_btn_${name}${name === 'fanj' ? 'XZ' : 'xz'}_png`,
          { kind: 'button', text, tone: 'gold', size: [168, 56] },
        ],
      ]),
    ),
    fb_bt_txzz_png: { kind: 'title' },
    fb_bt_xstg_png: { kind: 'title' },
    li_bg_fanjie_jpg: { kind: 'scene', place: 'mountains', size: [720, 1050] },
    li_bg_tianjie_jpg: { kind: 'scene', place: 'heaven', size: [720, 1050] },
    hw_btn_pm_png: { kind: 'seal', icon: 'podium', tone: 'gold' },
    com_btn_zpm_png: { kind: 'seal', icon: 'podium', tone: 'gold' },
    hw_btn_jl_png: { kind: 'seal', icon: 'present', tone: 'red' },
    xs_mc_fxxs: { motion: 'bob', icon: 'flying-crane', tone: 'paper', size: [132, 120] },
  },
  visits: [
    { open: ['Experience'], idle: { btn3: 'the mortal world is shown already' }, opensMore: true },
    { open: ['Heaven'], within: ['Experience'] },
    ...Object.values(PlayType).map((type) => ({ open: ['PlayCollView', type] as Opening, opensMore: true })),
  ],
});
