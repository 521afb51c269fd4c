/*
 * Builds the configuration tables of the guild: its levels, jobs, skills, donations, missions,
 * demons and banquet. Short lists are written by hand, and the rows are worked out from them, with
 * ids taken from the order of the entries. Some of the results are exported by themselves as well
 * as put into `tables`, so both uses share the same rows. The demons tie several tables together,
 * since their ids also key the monsters, groups and looks.
 */
import { beastRow } from '@sandbox/art/figures/figureRow';
import { BOSS_LEAVES } from '@sandbox/fights/fightReport';
import { initTable, levels, mounting, numbered, range } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import npcs, { alone, nameOf } from '@sandbox/modules/common/common-npcs';
import { ChatShowType } from '@/common/chat/ChatMessage';
import { ShareType } from '@/common/chat/chatChannels';
import { AttrId } from '@/common/config/AttrId';
import { ItemIds } from '@/common/config/ItemIds';
import { TipsHelpID } from '@/common/config/TipsHelpID';
import { LegionPower } from '@/game/module/social/legion/LegionConst';

const { gold, stone, wood, iron, Spirit, LegionGold } = ItemIds;

/**
 * The help on demons in `tables` takes `monsterTimes` from here but writes other numbers out in
 * words: three further tries, as many as `monsterBuy` has prices, and rewards down to place 40,
 * where `monsterRank` ends. Change those texts along with the values.
 */
export const settings = {
  leagueOpen: 12,
  leagueName: '2,6',
  leagueEnounce: 40,
  leagueNotice: 80,
  defaultEnounce: '同修大道，共证长生。',
  defaultFlag: 1,
  foundCost: `${gold}:200`,
  leagueRename: `${gold}:100`,
  lvLimit: 150,
  impeactOffline: 4320,
  impeachTime: 1440,
  monsterBuy: `${Spirit}:1000;${Spirit}:2000;${Spirit}:4000`,
  monsterTimes: 3,
  monsterRank: `1-1,${LegionGold}:500;1205:3|2-3,${LegionGold}:300;1204:3|4-10,${LegionGold}:200;1203:3|11-40,${LegionGold}:100`,
  missionBuy: `${gold}:10;${gold}:20;${gold}:40`,
  quickMission: `${gold}:30`,
  donateReward: `20,${LegionGold}:50|60,${LegionGold}:100;1003:2|120,${LegionGold}:200;1007:1|200,${LegionGold}:400;1009:1`,
};

/**
 * Level 1 needs 0 `exp` and level 5 needs 400, while `number` grows from 20 to 40. `postion1`
 * rises from 1 to 2 at level 3, and `postion3` runs from 4 to 8.
 */
export const guildLevels = levels(1, 5, (level) => ({
  level,
  exp: (level - 1) * 100,
  number: 15 + level * 5,
  ...{ postion1: level > 2 ? 2 : 1, postion2: 2, postion3: 3 + level },
}));

const { recruit, auditing, kickout, appoint, setJoin, changenotice, upgradelv, legwarsign } = LegionPower;
/**
 * The order sets `positionid`, counted from 1, and with it the pay and the icon, so a new job in
 * the middle would shift those after it. The first job takes whatever LegionPower holds; a power
 * added there must be given to the others by hand.
 */
const jobs: [name: string, powers: string[]][] = [
  ['盟主', Object.values(LegionPower)],
  ['副盟主', [recruit, auditing, kickout, appoint, setJoin, changenotice, upgradelv, legwarsign]],
  ['长老', [recruit, auditing, kickout]],
  ['护法', [recruit]],
  ['弟子', []],
];
/**
 * Jobs count from 1: the first gets 100, the fifth 20. A sixth would get 0.
 */
export const payOf = (job: number) => 120 - job * 20;

const { GONGJI, FANGYU, QIXUE, SHANBI, BAOJI } = AttrId;
/**
 * Name, attribute and base gain. The place in the list, counted from 1, is the skill's id both in
 * `skills` and in `legion_skilltype`, so the two stay in step.
 */
const skillKinds = [
  ['破军诀', GONGJI, 120],
  ['玄武诀', FANGYU, 90],
  ['长生诀', QIXUE, 1200],
  ['踏云诀', SHANBI, 100],
  ['惊雷诀', BAOJI, 100],
] as const;
/**
 * Ten rows for each kind, one kind after another. `unlock` goes up every second level: 1 for
 * levels 1 and 2, 5 for levels 9 and 10. The cost rises from 40 to 400.
 */
export const skills = skillKinds.flatMap(([, attribute, gain], index) =>
  range(1, 10).map((lv) => ({
    skillid: index + 1,
    lv,
    unlock: Math.ceil(lv / 2),
    cost: `${LegionGold}:${lv * 40}`,
    attr: `${attribute}:${gain * mounting(lv)}`,
  })),
);

/** What each kind costs, and the activity that a donation adds. */
const donationKinds = [
  [wood, '300;700', 20],
  [iron, '300;700', 25],
  [Spirit, '300;700', 30],
  [gold, '20;40;60', 40],
] as const;
/**
 * The reward is twice the activity, so the last kind, with 40, brings 80.
 */
export const donations = donationKinds.map(([costtype, cost, active], index) => ({
  id: index + 1,
  ...{ costtype, cost, active },
  reward: `${LegionGold}:${active * 2}`,
}));

export const missions = numbered(
  [
    ['巡视山门', '沿山门走上一圈，莫让宵小混入。'],
    ['照看灵田', '灵稻将熟，须得有人驱鸟除虫。'],
    ['抄录经卷', '藏经阁的旧卷虫蛀，须重抄一份。'],
    ['护送商队', '盟中商队要过黑风岭，缺个护卫。'],
    ['镇守矿脉', '矿脉深处有异响，速去查看。'],
    ['修补大阵', '护山大阵有一处阵眼松动了。'],
  ].map(([name, des], index) => {
    // Runs from 1 to 5 and starts over, so the sixth mission has quality 1 again. Quality 3 means
    // 60 seconds, 60 LegionGold and 1500 stone; the seconds in the text come from the same number
    // as `time`.
    const quality = (index % 5) + 1;
    return {
      name,
      des: `${des}需${quality * 20}秒`,
      quality,
      time: quality * 20,
      reward: `${LegionGold}:${quality * 20};${stone}:${quality * 500}`,
    };
  }),
);

/**
 * The order decides each one's id, level, reward and pictures, as well as its turn in `byGroup`.
 */
export const raiders = ['foxDemon', 'suanni', 'seaDragon', 'deepSpider', 'chaosDemon'] as const;
/** How high they are, which are more than monsters of the wild. */
export const RAIDER_HEIGHT = 220;
const groupOf = itemIds('social', 'Legion');

/**
 * The first is level 20 and brings 100 LegionGold, the fifth level 100 and 500. The last item of
 * the reward is one more than the id: 2 for the first, 6 for the fifth.
 */
export const demons = raiders.map((raider, index) => ({
  id: index + 1,
  name: nameOf(raider),
  lv: 20 * (index + 1),
  npcid: groupOf(index + 1),
  icon: `xm_demon_icon_${index + 1}_png`,
  model: `xm_demon_large_${index + 1}_png`,
  reward: `${LegionGold}:${100 * (index + 1)};${wood}:${200 * (index + 1)};${iron}:${200 * (index + 1)};1003:${index + 2}`,
}));

/**
 * Makes a table with one row for each demon, keyed by its `npcid`. `npc_monster` uses that id as
 * its model too, and `skin_skin` has a row under the same key. `index` finds the matching entry of
 * `raiders`.
 */
const byGroup = <Made>(make: (group: number, index: number) => Made) =>
  Object.fromEntries(demons.map(({ npcid }, index) => [npcid, make(npcid, index)]));

/**
 * Steps by the number of guests, the last without an upper end. The help on the banquet tells of
 * the same steps, at five and at ten, in fixed words, so the two must be changed together.
 */
export const banquet = [
  { condition: '1,4', reward: `${LegionGold}:50` },
  { condition: '5,9', reward: `${LegionGold}:100;1003:2` },
  { condition: '10', reward: `${LegionGold}:200;1007:1;1003:5` },
];

export const tables = {
  legion_init: initTable(settings),
  legion_flag: levels(1, 8, (id) => ({ id, icon: `xm_flag_${id}_png`, sequence: id })),
  legion_lv: guildLevels,
  legion_power: numbered(
    jobs.map(([name, powers], index) => ({
      positionid: index + 1,
      name,
      icon: `xm_job_${index + 1}_png`,
      dailyadd: payOf(index + 1),
      ...Object.fromEntries(
        Object.values(LegionPower).map((power) => [power, Number(powers.includes(power))]),
      ),
    })),
  ),
  legion_skilltype: numbered(
    skillKinds.map(([name], index) => ({ id: index + 1, name, icon: `xm_skill_${index + 1}_png` })),
  ),
  legion_skill: numbered(skills),
  legion_donate: numbered(donations),
  legion_mission: missions,
  legion_monster: numbered(demons),
  npc_group: byGroup((pos3) => ({ pos3 })),
  npc_monster: byGroup((id, index) => ({
    ...npcs.tables?.npc_monster?.[alone(raiders[index]!)],
    id,
    model: id,
  })),
  skin_skin: byGroup((_group, index) => beastRow(`gw_yaomo${index + 1}`, RAIDER_HEIGHT)),
  tips_help: {
    [TipsHelpID.LegionDemons]: {
      value: `伏魔每日一场，由盟主或副盟主开启，历时十分钟；${demons.length}首妖魔依次现身，前一首伏诛，后一首方才现身。<br/>每人可挑战${settings.monsterTimes}次，用尽后还可购买三次；每战得仙盟币三十。<br/>${BOSS_LEAVES}<br/>时限一到，出战之人可领击杀奖励：击杀越多，奖励越厚。<br/>另依伤害排名发放奖励，前四十名皆有所得。`,
    },
    [TipsHelpID.LegionGongXiu]: {
      value:
        '共修每日一场，历时一分钟，其间加入即可。<br/>人数越多，所得越丰：五人以上奖励翻倍，十人以上另有清灵丹。<br/>结束之后，记得领取奖励。',
    },
  },
  legion_banquet: numbered(banquet),
  legion_monnotes: numbered([
    { content: '<font color="0x4c773a">{0}</font> 对 <font color="0xbf4949">{1}</font> 造成了 {2} 点伤害' },
    { content: '<font color="0x4c773a">{0}</font> 斩杀了 <font color="0xbf4949">{1}</font>' },
  ]),
  talk_notice: {
    1701: {
      content: '<font color="0xa9711f">{0}</font>广纳贤才，<font color="0x2f7766" u="1">申请加入</font>',
      content2: '{0}广纳贤才',
      showtype: ChatShowType.system,
      type: ShareType.legShare,
      isclose: 1,
    },
  },
  tips_tips: { 1075: { value: '招贤令刚刚发过，请稍候' } },
};
