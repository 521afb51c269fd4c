/*
 * Runs an idle adventure: loot gathers by the clock while the party is out, and beating the boss
 * of a stage leads to the next. No timer runs, since `gathered` works the loot out from `since`
 * whenever a request needs it. The party must have set out before a fight or a draw is accepted. A
 * draw starts the time anew and a victory moves `now` on, neither touching the other. The stage
 * rows are both the table for the client and the source of the rewards here.
 */
import { entries } from '@sandbox/art/look';
import type { PlaceName } from '@sandbox/art/settings';
import { bagOf } from '@sandbox/Bag';
import { DEFEAT, fightReport } from '@sandbox/fights/fightReport';
import { initTable, levels, numbered, REFUSED, range } from '@sandbox/growth';
import { guardianLevels, isMatchFor, levelOf } from '@sandbox/levelOf';
import { defineSandbox } from '@sandbox/module';
import { alone, type MonsterName, nameOf } from '@sandbox/modules/common/common-npcs';
import { realmAt } from '@sandbox/modules/common/common-realms';
import { standings } from '@sandbox/standings';
import { RankIds } from '@/common/rank/RankIds';
import { getXPairs, toPairList } from '@/framework/helpers/rewards';

/** The lands, each of so many stages: who waits at their end, and who is met on the way. */
const LANDS: readonly [place: PlaceName, boss: MonsterName, ...foes: MonsterName[]][] = [
  ['spring', 'foxDemon', 'fox', 'snake'],
  ['forest', 'boar', 'snake', 'spider'],
  ['autumn', 'tiger', 'bat', 'wolf'],
  ['desert', 'scorpion', 'eagle', 'skeleton'],
  ['marsh', 'hydra', 'snake', 'ghost'],
  ['dusk', 'suanni', 'lion', 'wolf'],
  ['volcano', 'flameBull', 'fireImp', 'condor'],
  ['sea', 'seaDragon', 'hydra', 'eagle'],
  ['winter', 'iceApe', 'snowWolf', 'iceBear'],
  ['cave', 'deepSpider', 'bat', 'skeleton'],
  ['heaven', 'skyDragon', 'goldEagle', 'cloudDeer'],
  ['battlefield', 'chaosDemon', 'demon', 'ogre'],
];
const STAGES_A_LAND = 6;
/**
 * Twelve lands make 72 stages. `bossLevel` spreads over this number, so another land shifts the
 * boss levels in between.
 */
const STAGES = LANDS.length * STAGES_A_LAND;
/**
 * Stages count from 1: 1 to 6 lie in land 1, and 7 is the first of land 2. Lands count from 1 too,
 * hence the `- 1` wherever `LANDS` is read.
 */
const landOf = (stage: number) => Math.ceil(stage / STAGES_A_LAND);
const MINUTE = 60_000;

const settings = {
  openLv: 8,
  rewardTime: 10,
  rewardLimit: 480,
  moveTime: 3,
  monsterTime: 2,
  speedUp: 1,
  speedDown: 3,
  txtCD: 9,
  txtTime: 4,
};

/** How far the boss of a stage has come: the first is no higher than who sets out. */
export const bossLevel = guardianLevels(settings.openLv, STAGES);

/** The stage whose boss is a match for who has come so far. */
export const stageOf = (level: number) =>
  range(1, STAGES).filter((stage) => bossLevel(stage) <= level).length;

/**
 * Rewards grow with the stage: stage 3 yields 1301:2;1202:1;1003:1 for each period and
 * 1007:1;1203:4;1302:6 for its boss. The upper picture is one for each stage, the lower one is
 * shared by a land.
 */
const stages = levels(1, STAGES, (id) => {
  const land = landOf(id);
  const [, , ...foes] = LANDS[land - 1]!;
  return {
    id,
    name: id,
    outreward: `1301:${1 + Math.floor(id / 2)};1202:${1 + Math.floor(id / 4)};1003:1`,
    clearreward: `1007:1;1203:${id + 1};1302:${id * 2}`,
    scenarioup: `sy_img_up${id}_jpg`,
    scenariodown: `sy_img_down${land}_jpg`,
    monster: foes.map(alone).join(),
  };
});

interface State {
  /** Since when the party has gathered; 0 until it sets out. */
  since: number;
  /**
   * The stage whose boss comes next, from 1; -1 once the last one is beaten.
   */
  now: number;
  as: boolean;
}

/**
 * Seconds since the party set out, or -1 if it hasn't, which `gathered` turns into no loot.
 */
const idle = ({ since }: State) => (since ? Math.floor((Date.now() - since) / 1000) : -1);

function gathered(state: State) {
  // Only full periods of ten minutes count, and no more than 480 minutes: 95 minutes make 9
  // periods, and 48 is the most.
  const periods = Math.floor(Math.min(idle(state) / 60, settings.rewardLimit) / settings.rewardTime);
  // The whole time is paid at the rate of the present stage, so a victory also raises what had
  // gathered before it. After the last stage its rate stays in force.
  return periods > 0
    ? getXPairs(toPairList(stages[state.now < 0 ? STAGES : state.now]?.outreward), periods)
    : [];
}

// Ranks by stages passed, which is one less than the stage he stands before, or all 72 at the end.
standings.set(RankIds.DrityTravel, (player) => {
  const { now } = player.stateOf<State>('deitytravel');
  return now < 0 ? STAGES : now - 1;
});

/**
 * 150 minutes show 15 periods of loot at stage 3.
 */
const given = (state: State) => void Object.assign(state, { since: Date.now() - 150 * MINUTE, now: 3 });

/** The idle adventure. Its bosses grow with the stages, and lose against who has come as far as they. */
export default defineSandbox<State>({
  state: () => ({ since: 0, now: 1, as: false }),
  // The party has gathered since he last looked, and its box is full. It stands before a boss who is a match for him.
  yesterday: (state, player) => {
    state.since = Date.now() - settings.rewardLimit * MINUTE;
    // At level 12 this is stage 3, as the first four bosses have levels 8, 10, 12 and 14.
    state.now = stageOf(levelOf(player));
  },
  replies: {
    OUTBOARD_LOAD_REQ: (_request, state) => ({
      body: { ld: idle(state), now: state.now, as: state.as, rd: gathered(state) },
    }),
    OUTBOARD_START_REQ: (_request, state) => {
      // A second start would throw away the loot gathered so far.
      if (state.since) return REFUSED;
      state.since = Date.now();
      return { body: { ld: 0 } };
    },
    // Only shows the loot; the time runs on.
    OUTBOARD_LOOK_REQ: (_request, state) => ({ body: { rd: gathered(state) } }),
    OUTBOARD_DRAW_REQ: (_request, state, player) => {
      const ob = gathered(state);
      if (!ob.length) return REFUSED;
      // The unfinished period is lost with it: a draw after 95 minutes pays 9 periods and drops
      // the other 5 minutes.
      state.since = Date.now();
      return { body: { ld: 0, ob }, pushes: bagOf(player).give(ob).news() };
    },
    OUTBOARD_ATK_REQ: (_request, state, player) => {
      const stage = stages[state.now];
      // After the last victory `now` is -1, which has no row, so further fights are refused.
      if (!state.since || !stage) return REFUSED;
      const level = bossLevel(stage.id);
      const won = isMatchFor(player, level);
      const [place, boss] = LANDS[landOf(stage.id) - 1]!;
      const fr = fightReport(player, {
        foe: { group: alone(boss), level },
        won,
        ground: `wilds_${place}`,
      });
      // A defeat costs nothing: stage and gathered time stay, and he may try again at once.
      if (!won) return { body: { fr } };
      const ob = toPairList(stage.clearreward);
      // Must follow the reading of the reward, which belongs to the stage just beaten.
      state.now = stage.id < STAGES ? stage.id + 1 : -1;
      return { body: { fr, ob, now: state.now }, pushes: bagOf(player).give(ob).news() };
    },
    OUTBOARD_AUTOSELL_REQ: ({ as }, state) => {
      state.as = Boolean(as);
      return { body: { as: state.as } };
    },
  },
  tables: {
    outboard_init: initTable(settings),
    outboard_adventure: stages,
    outboard_text: numbered(
      [
        '前方妖气甚重，小心为上。',
        '山高水长，正好修行。',
        '又是满载而归的一天！',
        '何方小妖，也敢拦路？',
      ].map((txt) => ({ txt })),
    ),
  },
  texts: {
    10353: '关卡',
    11964: '云游收获',
    11965: '通关奖励',
    11966: '开始云游',
    11967: '挑战首领',
    11968: '境界',
    11969: '已通过第{0}关',
    11970: '云游的收获已经装满，是否前去领取？',
    11971: '满载而归',
    11972: '最远到达：<font color="0x833f03">第{0}关</font>',
    11974: '还没有收获，稍后再来',
    11975:
      '开始云游后，每十分钟都有收获，最多积攒八个小时。<br/>战胜首领可前往下一关，收获随之增加。<br/>首领一关强过一关，境界写在途中的横幅上：你的境界不低于他，或战力胜过同境之人，便能取胜。',
    11976: '自动出售装备',
    11977: '云游所得的低阶装备将自动出售',
    11978: '已通过全部关卡',
    12047: '挑战下一关',
    12353: DEFEAT,
    13328: '收获装满时提醒我',
  },
  titles: { sy_fonts_title_png: '云游四海' },
  pictures: {
    ...entries({ sy_btn_paihang_png: ['排行', 'podium gold'] }),
    sy_img_box_png: { kind: 'chest', tone: 'gold' },
    // A banner tells who waits at the end of the stage, and how far he has come.
    'sy_img_up*_jpg': (stage) => {
      const [place, boss] = LANDS[landOf(Number(stage)) - 1]!;
      // Takes the level from `bossLevel`, as the fight does, so the banner names the realm that he
      // really has to match.
      const text = `${nameOf(boss)} ${realmAt(bossLevel(Number(stage)))}`;
      return { kind: 'road', place, text, size: [720, 440] };
    },
    'sy_img_down*_jpg': { kind: 'verge', place: LANDS.map(([place]) => place), size: [720, 190] },
  },
  visits: [
    ['DeityTravelView'],
    { open: ['DeityTravelView'], given },
    { open: ['DeityTravelGjjlView'], given },
    ['DeityTravelRankingView'],
  ],
});
