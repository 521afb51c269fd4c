/*
 * Builds the tables, texts, titles and pictures that the client needs for the battle royale out of
 * a few short lists. Rows are numbered by their position, so the order of a list is part of the
 * data: table rows and picture names count from the same index plus one. The request handlers read
 * some of these lists directly too, such as the settings and the reward for each place, so a
 * change here reaches both what is shown and how the game is played.
 */
import { entries, type Look, wishOf } from '@sandbox/art/look';
import { uniqueSkills } from '@sandbox/fights/arts';
import { initTable, numbered, range } from '@sandbox/growth';
import type { SandboxModule } from '@sandbox/module';
import { AttrId } from '@/common/config/AttrId';
import {
  BattlefieldFieldText,
  BattlefieldPorpText,
  BattlefieldPorpType as Kind,
} from '@/game/module/contest/battlefield/BattlefieldConst';
import { mapRows, plan, zoneRows } from './ground';

/** The seconds of a game. */
export const GAME_LENGTH = 360;

/**
 * Becomes the table wanxian_init and is read by the request handlers as well: openLv decides when
 * a newcomer hears of a period, joinNum caps the games in one, and quitTime is in seconds,
 * multiplied by 1000 where it is used. protectTime follows the game's length and is in
 * milliseconds: (360 - 40) * 1000 = 320000. helpRelevant pairs each help picture with the id of
 * its text, so 14102 and 14103 have to exist among the texts.
 */
export const settings = {
  openDay: 3,
  openLv: 25,
  joinNum: 5,
  playerNum: 8,
  poisonSurround: 15,
  invisible: 0.45,
  envenom: 0.1,
  quitTime: 30,
  helpRelevant: 'wxzc_img_help1_jpg:14102;wxzc_img_help2_jpg:14103',
  moveSpeed: 0.3,
  modelSize: 1,
  monsterSize: 0.7,
  itemSize: 0.54,
  trapSize: 0.6,
  attackRange: 100,
  pickupLimits: 90,
  // Who sees a robot come has a second to get away.
  robotDistance: 350,
  protectTime: (GAME_LENGTH - 40) * 1000,
  skillMax: 4,
  propMax: 2,
};

/**
 * The position is the slot, and equipment runs through the list once for each grade, so a new
 * order would change the ids of the pieces. The second piece of the second grade, 紫金冠, gets
 * quality 4, type 2, the attributes 240, 16 and 12, and id 1 * 4 + 1 + 1 = 6. The pictures go the
 * other way: id 6 finds its icon at (6 - 1) % 4 = 1 and is purple because it is above 4.
 */
const gear: [name: string, icon: string, attribute: number][] = [
  ['剑', 'jian', AttrId.GONGJI],
  ['冠', 'jade-crown', AttrId.QIXUE],
  ['甲', 'lamellar-armour', AttrId.FANGYU],
  ['带', 'belt', AttrId.SPEED],
];

/** Four plain pieces, then four fine ones. */
export const equipment = ['青木', '紫金'].flatMap((stuff, grade) =>
  gear.map(([name, , attribute], slot) => ({
    name: stuff + name,
    quality: 2 + 2 * grade,
    type: slot + 1,
    attribute: [
      `${attribute}:${120 * (grade + 1)}`,
      `${AttrId.GENGU}:${8 * (grade + 1)}`,
      ...(grade ? [`${AttrId.BAOJI}:12`] : []),
    ].join(';'),
    icon: `wxzc_equip_${grade * gear.length + slot + 1}_png`,
  })),
);

/** Some of those that players learn elsewhere, so that a fight shows what was picked up. */
export const skills = (
  [
    ['烈焰掌', '以真火灼烧对手，造成 180% 伤害。'],
    ['寒冰刺', '凝冰为刺，造成 150% 伤害。'],
    ['奔雷剑', '引天雷入剑，造成 200% 伤害。'],
    ['旋风斩', '剑气卷起旋风，造成 160% 伤害。'],
  ] as const
).map(([name, describe]) => ({ ...uniqueSkills.find((skill) => skill.name === name)!, describe }));

/** In the order of their kinds, so that each one's id is its kind. */
const consumables: [
  name: string,
  describe: string,
  look: Look,
  effect?: 'stays' | 'passes',
  value?: number,
][] = [
  ['隐身符', '隐去身形，十五秒内无人可见。', 'talisman+invisible blue'],
  ['神行符', '十五秒内飞行速度提高五成。', 'talisman+wingfoot mint', 'stays', 0.5],
  ['天眼符', '十五秒内小地图显示所有对手。', 'talisman+third-eye gold', 'passes'],
  ['金钟罩', '十五秒内抵挡一次陷阱或毒雾。', 'ringing-bell amber', 'stays'],
  ['铁甲丹', '十五秒内防御大增。', 'pill+beast-shield bronze', 'stays'],
  ['狂暴丹', '十五秒内攻击大增。', 'pill+fist red', 'stays'],
  ['不灭符', '十五秒内不能攻击，也不受攻击。', 'talisman+aura gold', 'stays'],
  ['捕仙夹', '在脚下布置陷阱，踩中者损失三成气血。', 'wolf-trap orange', undefined, 0.3],
  ['遁地符', '立即遁往一处无毒之地。', 'talisman+magic-portal purple', 'passes'],
  ['还魂香', '重获新生。', 'incense jade', 'passes'],
];

/** What the server tells like a consumable that took effect: how a life was lost or the game ended. */
export const turns = {
  lostLife: consumables.length + 1,
  lostLast: consumables.length + 2,
  timeUp: consumables.length + 3,
  alone: consumables.length + 4,
};
/**
 * In the order of the numbers in turns, since each tip gets the id turns.lostLife plus its index.
 * With ten consumables these are 11 to 14, right behind the consumables in the same table. Their
 * type is 0, as they are no items.
 */
const turnTips = [
  '毒雾攻心，失去一条性命，已在别处重生',
  '毒雾攻心，性命耗尽，就此出局',
  '时辰已到，以余下性命定名次',
  '对手尽数出局，你留到了最后',
];

/**
 * A monster on the ground names its row here by tid, counted from 1: tid 2 is fought as npcid
 * 1002. consumablesid is a kind of consumable and, because the consumables stand in the order of
 * their kinds, also the id of its row.
 */
export const monsters = [
  { name: '灵狐', npcid: 1001, consumablesid: Kind.speed },
  { name: '精英月狮', npcid: 1002, consumablesid: Kind.attack },
  { name: '<font color="0xee9a82">首领赤鳞妖王</font>', npcid: 1003, consumablesid: Kind.invincible },
];

/**
 * One row for each of the eight places, because settle takes a place without a row for a game that
 * is still running. Points fall from 100 for the first to 30 for the last. The second place gets
 * 1009:1;1301:35 and the eighth 1008:1;1301:5.
 */
export const places = range(1, settings.playerNum).map((rank) => ({
  rank,
  integral: 110 - rank * 10,
  reward: `${rank <= 3 ? 1009 : 1008}:1;1301:${(9 - rank) * 5}`,
}));

/**
 * In the order in which zoneAt numbers the zones, row by row from the top left. The fifth is the
 * middle one, which POISON_ORDER leaves out.
 */
const zones = ['落霞岭', '寒鸦渡', '听风崖', '枯藤林', '问仙台', '沉星泽', '白骨原', '忘忧谷', '断魂坡'];
/**
 * For the first seven consumables, whose effects last for a while, so the text has room for the
 * seconds left. The trap and the two after it have no such text.
 */
const buffs = ['隐身', '神行', '天眼', '护盾', '铁甲', '狂暴', '无敌'];

/**
 * The last two filled fields depend on the effect: one that passes ends in 1:1, as for id 3, and
 * one that stays in 0:-1, as for id 2. A consumable without an effect doesn't get here and has no
 * special at all.
 */
const special = (id: number, effect: string) =>
  `wxzc_mc_buff${id}:180:180:0:-20:1:1:0:${Number(effect === 'passes')}:${effect === 'passes' ? 1 : -1}::`;

/** The tables, texts and pictures of the battle royale. */
export const content: Pick<SandboxModule, 'tables' | 'texts' | 'titles' | 'pictures'> = {
  tables: {
    wanxian_init: initTable(settings),
    wanxian_map: numbered(mapRows),
    wanxian_zone: numbered(zoneRows),
    wanxian_equip: numbered(equipment),
    wanxian_skill: numbered(
      skills.map(({ name, describe }, index) => ({ name, describe, icon: `wxzc_skill_${index + 1}_png` })),
    ),
    wanxian_consumables: numbered([
      ...consumables.map(([name, describe, , effect, value], index) => ({
        ...{ id: index + 1, type: index + 1, name, describe, value },
        icon: `wxzc_prop_${index + 1}_png`,
        tips: `${name}已生效`,
        special: effect && special(index + 1, effect),
      })),
      ...turnTips.map((tips, index) => ({ id: turns.lostLife + index, type: 0, tips })),
    ]),
    wanxian_npc: numbered(monsters),
    wanxian_rank: numbered(places),
    wanxian_totalrank: numbered(
      ['1,1', '2,2', '3,3', '4,10', '11,50'].map((rank, index) => ({
        rank,
        reward: `1009:${5 - index};1205:${6 - index};1303:${50 - index * 10}`,
      })),
    ),
  },
  texts: {
    ...Object.fromEntries(zones.map((name, index) => [BattlefieldFieldText[index + 1], name])),
    ...Object.fromEntries(buffs.map((name, index) => [BattlefieldPorpText[index + 1], `${name} {0} 秒`])),
    14091: '战力：{0}',
    14092: '持有：{0}',
    14093: '效用：{0}',
    14094: '道具详情',
    14095: '踩中陷阱，损失 {0}% 气血',
    14096: '身上的装备不比它差',
    14098: '护盾尚在',
    14100: '战场规则',
    14101:
      '开放期间匹配入场，八人同局，留到最后者夺魁。<br/>拾取装备、功法与道具，躲避毒雾，击败对手。<br/>每局按名次获得积分与奖励。<br/>每期开放一个小时，落幕半个小时后再开。',
    14102:
      '点击空地，御剑飞往该处。#点击装备、功法或道具即可拾取。#击败妖兽，可得稀有道具。精英与首领，须先备好装备与功法再战。#点击对手，再点攻击，便会追上去交战。',
    14103:
      '对手也在搜寻，越往后越强，空手者难以取胜。#毒雾自四角逐区蔓延，唯中央无毒；身在毒雾中会不断损失气血。#战败或气血耗尽，失去一条性命，在无毒之处重生。#性命用尽即出局，留到最后者夺魁。',
    14104: '中途离场不得奖励，且 {0} 秒内不能再次匹配，是否离开？',
    14105: '本期战绩',
    14106: '场次',
    14107: '名次',
    14108: '积分',
    14109: '第{0}名',
    14110: '{0} 分',
    14111: '单局奖励',
    14112: '名次',
    14113: '积分',
    14115: '战场排行',
    14116: '道友',
    14117: '虚位以待',
    14118: '我的名次：{0}',
    14119: '我的积分：{0}',
    14120: '未上榜',
    14121: '排行奖励',
    14122: '{0}.{1}',
    14123: '积分 {0}',
    14137: '使用',
    14138: '丢弃',
    14139: '装备对比',
    14140: '品质：{0}',
    14141: '属性',
    14142: '{0} +{1}',
    14143: '替换',
    14144: '替换功法',
    14145: '这件装备已不在了',
    14146: '已学会这门功法',
    14147: '这门功法已不在了',
    14148: '此处已有你的陷阱',
    14150: '这件道具已不在了',
    14152: '功法已满，请选择要舍弃的一门',
    14153: '替换道具',
    14155: '行囊已满，请选择要舍弃的一件',
    14156: '你击败了 {0}.{1}',
    14157: '你不敌 {0}.{1}，失去一条性命',
    14158: '本局第 {0} 名，积分 +{1}',
    14159: '攻击',
    14160: '取消',
    14161: '排行奖励',
    14162: '奖励',
    14163: '奖励在本期结束后送到信箱',
    14164: '第{0}-{1}名',
    14165: '{0} 秒后毒雾笼罩{1}',
    14170: '×{0}',
    14177: '它已经不在了',
    14178: '已穿着同样的装备',
    14179: '行囊中已有这件道具',
    14183: '{0} 秒后才能拾取',
    14185: '你击败了{0}，它留下了{1}',
    14186: '你不敌{0}，负伤而退，未能得到{1}\n先拾取装备与功法，再来一战',
    14187: '你与{0}不分胜负，未能得到{1}',
    14188: '你与 {0}.{1} 不分胜负',
    14189: '对方正处于无敌状态',
    14190: '无敌期间不能攻击',
    14191: '无敌期间不能挑战妖兽',
    14192: '装备了{0}',
    14193: '学会了{0}',
    14194: '获得了{0}',
    14220: '{0}：{1}',
    14221: '中毒 -{0}%',
    14233: '已在隐身之中',
    14234: '狂暴尚未消退',
    14235: '铁甲尚未消退',
    14236: '神行尚未消退',
    14237: '天眼尚未闭合',
  },
  titles: { wxzc_fonts_title_png: '绝地求仙' },
  pictures: {
    ...entries(
      {
        hd_btn_wxzc_png: ['绝地求仙', 'sword-and-buckler purple'],
        wxzc_btn_zj_png: ['战绩', 'tied-scroll paper'],
        wxzc_btn_ph_png: ['排行', 'podium gold'],
        wxzc_btn_jl_png: ['奖励', 'present red'],
      },
      { kind: 'badge' },
    ),
    wxzc_img_bg_jpg: { kind: 'scene', place: 'battlefield' },
    wxzc_img_hero_png: { kind: 'hero', icon: 'sword-and-buckler', tone: 'purple' },
    'wxzc_img_help*_jpg': {
      kind: 'scene',
      size: [624, 600],
      place: ['forest', 'night'],
      icon: ['swap-bag', 'poison-gas'],
    },
    wxzc_map_jpg: { kind: 'groundPlan', place: 'forest', size: [2400, 2400], text: plan },
    wxzc_img_xj_png: { kind: 'item', icon: 'mantrap', tone: 'red', size: [154, 146] },
    wxzc_img_jxjy_png: { kind: 'item', icon: 'scroll-unfurled', tone: 'gray' },
    wxzc_img_xzk_png: { kind: 'selection' },
    wxzc_fonts_zd_png: { kind: 'word', text: '身陷毒雾', tone: 'red' },
    lc_img_jnk_png: { kind: 'frame', tone: 'bronze' },
    xmdz_img_hdb_png: { kind: 'item', icon: 'position-marker', tone: 'gold', size: [16, 20] },
    wxzc_mc_duwu: { motion: 'mist', tone: 'purple', size: [700, 700] },
    wxzc_mc_xjfz: { motion: 'ripples', tone: 'orange', size: [154, 146] },
    wxzc_mc_xjgs: { motion: 'burst', tone: 'red', size: [154, 146] },
    'wxzc_equip_*_png': (id) => ({
      icon: gear[(Number(id) - 1) % gear.length]?.[1],
      tone: Number(id) > gear.length ? 'purple' : 'green',
    }),
    ...Object.fromEntries(
      skills.map(({ look }, index) => [
        `wxzc_skill_${index + 1}_png`,
        { kind: 'skill', size: [100, 100], ...wishOf(look) },
      ]),
    ),
    ...Object.fromEntries(
      consumables.flatMap(([, , look, effect], index) => [
        [`wxzc_prop_${index + 1}_png`, wishOf(look)],
        [
          `wxzc_mc_buff${index + 1}`,
          { motion: effect === 'stays' ? 'halo' : 'rising', tone: wishOf(look).tone, size: [180, 180] },
        ],
      ]),
    ),
  },
};
