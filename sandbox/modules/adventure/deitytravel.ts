import { entries } from '@sandbox/art/look';
import { bagOf } from '@sandbox/Bag';
import { DEFEAT, fightReport } from '@sandbox/fights/fightReport';
import { initTable, levels, numbered, REFUSED } from '@sandbox/growth';
import { canBeatLevel, LEVELS_OF_A_REALM, levelOf } from '@sandbox/levelOf';
import { defineSandbox } from '@sandbox/module';
import { alone, type MonsterName } from '@sandbox/modules/common/common-npcs';
import { standings } from '@sandbox/standings';
import { RankIds } from '@/common/rank/RankIds';
import { getXPairs, toPairList } from '@/framework/helpers/rewards';

const STAGES = 24;
/** By how much each boss surpasses the one before. */
const LEVELS_A_STAGE = 6;
/** Who waits at the end of the stages, each of them at two. */
const BOSSES: readonly MonsterName[] = [
  ...(['foxDemon', 'boar', 'tiger', 'scorpion', 'hydra', 'suanni'] as const),
  ...(['flameBull', 'seaDragon', 'iceApe', 'deepSpider', 'skyDragon', 'chaosDemon'] as const),
];
const MINUTE = 60_000;
const PLACES = ['spring', 'forest', 'autumn', 'winter'] as const;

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

const stages = levels(1, STAGES, (id) => {
  const land = Math.floor((id - 1) / 2) + 1;
  return {
    id,
    name: id,
    outreward: `1301:${1 + Math.floor(id / 2)};1202:${1 + Math.floor(id / 4)};1003:1`,
    clearreward: `1007:1;1203:${id + 1};1302:${id * 2}`,
    scenarioup: `sy_img_up${((land - 1) % PLACES.length) + 1}_jpg`,
    scenariodown: `sy_img_down${((land - 1) % PLACES.length) + 1}_jpg`,
    monster: id < 5 ? '1001,1002' : '1001,1002,1003',
  };
});

interface State {
  /** Since when the party has gathered; 0 until it sets out. */
  since: number;
  now: number;
  as: boolean;
}

const idle = ({ since }: State) => (since ? Math.floor((Date.now() - since) / 1000) : -1);

function gathered(state: State) {
  const periods = Math.floor(Math.min(idle(state) / 60, settings.rewardLimit) / settings.rewardTime);
  return periods > 0
    ? getXPairs(toPairList(stages[state.now < 0 ? STAGES : state.now]?.outreward), periods)
    : [];
}

standings.set(RankIds.DrityTravel, (player) => {
  const { now } = player.stateOf<State>('deitytravel');
  return now < 0 ? STAGES : now - 1;
});

const given = (state: State) => void Object.assign(state, { since: Date.now() - 150 * MINUTE, now: 3 });

/** The idle adventure. Its bosses grow with the stages, and one who stands a whole realm above the player wins. */
export default defineSandbox<State>({
  state: () => ({ since: 0, now: 1, as: false }),
  // The party has gathered since he last looked, and its box is full. It stands before a boss who is a match for him.
  yesterday: (state, player) => {
    state.since = Date.now() - settings.rewardLimit * MINUTE;
    state.now = Math.floor((levelOf(player) - LEVELS_OF_A_REALM) / LEVELS_A_STAGE) + 1;
  },
  replies: {
    OUTBOARD_LOAD_REQ: (_request, state) => ({
      body: { ld: idle(state), now: state.now, as: state.as, rd: gathered(state) },
    }),
    OUTBOARD_START_REQ: (_request, state) => {
      if (state.since) return REFUSED;
      state.since = Date.now();
      return { body: { ld: 0 } };
    },
    OUTBOARD_LOOK_REQ: (_request, state) => ({ body: { rd: gathered(state) } }),
    OUTBOARD_DRAW_REQ: (_request, state, player) => {
      const ob = gathered(state);
      if (!ob.length) return REFUSED;
      state.since = Date.now();
      return { body: { ld: 0, ob }, pushes: bagOf(player).give(ob).news() };
    },
    OUTBOARD_ATK_REQ: (_request, state, player) => {
      const stage = stages[state.now];
      if (!state.since || !stage) return REFUSED;
      const level = stage.id * LEVELS_A_STAGE;
      const won = canBeatLevel(player, level);
      const fr = fightReport(player, {
        foe: { group: alone(BOSSES[Math.ceil(stage.id / 2) - 1]!), level },
        won,
        ground: 'wilds_day',
      });
      if (!won) return { body: { fr } };
      const ob = toPairList(stage.clearreward);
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
      '开始云游后，每十分钟都有收获，最多积攒八个小时。<br/>战胜首领可前往下一关，收获随之增加。<br/>首领一关强过一关，若高出你一个大境界，便须先突破再战。',
    11976: '自动出售装备',
    11977: '云游所得的低阶装备将自动出售',
    11978: '已通过全部关卡',
    12047: '下一关',
    12353: DEFEAT,
    13328: '收获装满时提醒我',
  },
  titles: { sy_fonts_title_png: '云游四海' },
  pictures: {
    ...entries({ sy_btn_paihang_png: ['排行', 'podium gold'] }),
    sy_img_box_png: { kind: 'chest', tone: 'gold' },
    'sy_img_up*_jpg': { kind: 'road', place: [...PLACES], size: [720, 440] },
    'sy_img_down*_jpg': { kind: 'verge', place: [...PLACES], size: [720, 190] },
  },
  visits: [
    ['DeityTravelView'],
    { open: ['DeityTravelView'], given },
    { open: ['DeityTravelGjjlView'], given },
    ['DeityTravelRankingView'],
  ],
});
