/*
 * Runs a contest that alternates between a running and a settling stage, in which fights win or
 * lose stars and stars make up steps and grades. The stage functions change the state and push the
 * news, and beat moves from one to the next when the time is up. Replies and pushes share one
 * report, which also refills the tries and turns the total of stars into a step and a rest. When a
 * new contest begins, the player is paid for the old one first, then the counts of that contest
 * are cleared; his stars stay.
 */
import { entries } from '@sandbox/art/look';
import { fightReport } from '@sandbox/fights/fightReport';
import { initTable, numbered, paying, REFUSED, range, USED_UP } from '@sandbox/growth';
import { isNewcomer } from '@sandbox/levelOf';
import { strong } from '@sandbox/markup';
import { type Change, defineSandbox } from '@sandbox/module';
import { mailTo } from '@sandbox/modules/social/mail';
import { abroad, beats, matchFor, person } from '@sandbox/people';
import { standings } from '@sandbox/standings';
import { Told, Until } from '@sandbox/Told';
import { hoursAhead, timeLeft } from '@sandbox/timeLeft';
import { ItemIds } from '@/common/config/ItemIds';
import { RankIds } from '@/common/rank/RankIds';
import { initAwards2 } from '@/framework/helpers/awards';
import { itemVotoPair, toPairList } from '@/framework/helpers/rewards';
import { CrossmacthState } from '@/game/module/contest/crossmacth/CrossmacthConst';
import { HOUR, MINUTE } from './contestants';

/**
 * With three stars a step, the total runs from 0 to 44. The crossmatch_rank table has one row for
 * each step, so both must grow together.
 */
const STEPS = 15;
const STARS = 3;
const RECOVERY = 10 * MINUTE;

/**
 * The code reads its limits and rewards from here and the client gets them as crossmatch_init, so
 * both go by the same values. Each part of cumulativeWin is a number of wins and, after the comma,
 * what they bring.
 */
const settings = {
  cumulativeWin: '3,1003:5;1301:10|6,1007:2;1203:5|10,1009:1;1204:3;1303:5',
  adoreReward: `${ItemIds.stone}:5000;1003:2`,
  titleShow: 'qxdf_fonts_wang_png',
  rankingListShow: 10,
  waitTime: 3,
  challengeTime: 5,
  challengeBuyLimte: 3,
  challengeCost: `${ItemIds.gold}:20`,
};
/**
 * Each grade spans three steps, so these five cover the 15 steps exactly.
 */
const types = ['黄阶', '玄阶', '地阶', '天阶', '仙阶'];

interface State {
  told: Told;
  /**
   * A value of CrossmacthState, or 0 for a contest that is about to open.
   */
  st: number;
  /** When this state ends, and when the next try comes back. */
  endsAt: number;
  /**
   * Has a meaning only while fn is below challengeTime.
   */
  tryAt: number;
  /** All stars won, through all steps. */
  stars: number;
  /**
   * Fights in this contest. It picks the next opponent, and a letter is sent only if it is above
   * 0. It never goes to the client.
   */
  marches: number;
  /**
   * Wins in this contest, for the rewards of cumulativeWin.
   */
  wn: number;
  /**
   * The numbers of wins whose reward has been taken in this contest.
   */
  wgs: number[];
  /**
   * Tries left, free and bought together, so it can stand above challengeTime.
   */
  fn: number;
  hbn: number;
  /**
   * When this contest began. It also serves as the contest's mark for mbt.
   */
  firT: number;
  /**
   * The firT of the contest in which the worship reward was last taken, or 0.
   */
  mbt: number;
}

/**
 * Steps count from 1: 14 stars are step 5 with 2 stars over, and 15 are step 6 with none.
 */
const stepOf = ({ stars }: State) => Math.floor(stars / STARS) + 1;
// The key must be the one under which this module's state is kept, as the standing is read from
// there.
standings.set(RankIds.Crossmacth, (player) => stepOf(player.stateOf<State>('crossmacth')));

function report(state: State) {
  // Must run before the state is taken apart below, or the reply would carry the old number of
  // tries. Bought tries can lift fn above the limit, and then nothing comes back until it has
  // fallen below it.
  for (; state.fn < settings.challengeTime && state.tryAt <= Date.now(); state.tryAt += RECOVERY) state.fn++;
  // What is named here stays out of the plain part: the total of stars goes out as r and exp, the
  // times as countdowns, and marches and told are not for the client.
  const { endsAt, tryAt, stars, marches: _marches, told: _told, ...plain } = state;
  const left = new Until(endsAt, timeLeft);
  return {
    ...plain,
    ...{
      r: stepOf(state),
      exp: stars % STARS,
      firv: abroad(person(0)),
      stCd: left,
      endCd: left,
      rwCd: left,
    },
    fnCd: new Until(state.fn < settings.challengeTime ? tryAt : 0, timeLeft),
  };
}

const news = (state: State) => state.told.news(report(state));

/**
 * Gives a change that can be used by beat, the named stages and the visits alike. Object.assign
 * changes the state itself and returns it, so the news already shows the new stage and its end.
 */
function stage(st: number, length = 6 * HOUR): Change<State> {
  return (state) => ({ MATCH_PUSH: news(Object.assign(state, { st, endsAt: Date.now() + length })) });
}
const run = stage(CrossmacthState.running);

const settling = stage(CrossmacthState.settling, 10 * MINUTE);

/** The next contest begins, and a letter brings what the player's grade was worth in the last one. */
const next: Change<State> = (state, player) => {
  // From stars to reward takes two tables: 14 stars are step 5, whose row names grade 2, and that
  // grade brings 100 gold, 1003:3 and 1203:2.
  const { crossmatch_rank: steps, crossmatch_ranktype: grades } = player.tables;
  const { name, weekreward } = grades?.[Number(steps?.[stepOf(state)]?.ranktype)] ?? {};
  const content = `上期论道已毕，道友段位为${name}。\n奖励随信奉上。`;
  const letter = { title: '跨服论道', cn: '执事长老来信{0}', content, r: toPairList(String(weekreward)) };
  // Must be decided before marches is cleared below. Who has not fought gets no letter.
  const prize = state.marches > 0 && mailTo(player, letter);
  // A new firT also opens the worship reward again, since mbt is now older. The stars are left as
  // they are.
  Object.assign(state, { marches: 0, wn: 0, wgs: [], firT: Date.now() });
  return { ...run(state, player), ...prize };
};

const beat: Change<State> = (state, player) => {
  // A closed contest stays closed until a stage is set by hand. While time is left, nothing
  // changes either.
  if (state.st === CrossmacthState.closed || timeLeft(state.endsAt)) return undefined;
  // A contest that was about to open goes the same way as one that has been settled, which means
  // that it starts running.
  return (state.st === CrossmacthState.running ? settling : next)(state, player);
};

/** The cross-server match: of three opponents the third is stronger than the player, if there is anybody. */
export default defineSandbox<State>({
  // The tries are full, so the tryAt of 0 is not looked at before the first fight sets it. As firT
  // lies 72 hours back and mbt is 0, the worship reward can be taken from the start.
  state: (player) => ({
    told: new Told(),
    ...{ st: 0, endsAt: hoursAhead(1), tryAt: 0, marches: 0, wgs: [] },
    ...(isNewcomer(player) ? { stars: 0, wn: 0 } : { stars: 14, wn: 2 }),
    ...{ fn: settings.challengeTime, hbn: 0, firT: Date.now() - 72 * HOUR, mbt: 0 },
  }),
  veteran: run,
  beat,
  stages: {
    跨服论道: {
      关闭: stage(CrossmacthState.closed),
      将开: stage(0),
      开战: run,
      结算: settling,
    },
  },
  newDay: (state) => ({ MATCH_PUSH: news(Object.assign(state, { hbn: 0 })) }),
  replies: {
    MATCH_LOAD_REQ: (_request, state) => ({ body: state.told.all(report(state)) }),
    MATCH_REFRESHNUM_REQ: (_request, state) => ({ body: news(state) }),
    MATCH_MARCH_REQ: (_request, state, player) => {
      if (!state.fn) return USED_UP;
      return paying(player, state.st === CrossmacthState.running && '', () => {
        const turn = state.marches++;
        // The turns 0 to 5 ask for the opponents 4, 5, 2, 7, 8 and 1. The numbers 0 to 3 come up
        // at each third turn, and those are the stronger ones.
        const foe = matchFor(player, turn % 3 < 2 ? 4 + (turn % 6) : turn % 4);
        const tfv = abroad(foe);
        const won = beats(player, tfv.aid);
        // Compares the count before this fight. With a bought try on top, going from 6 to 5 starts
        // no clock, but going from 5 to 4 does.
        if (state.fn-- === settings.challengeTime) state.tryAt = Date.now() + RECOVERY;
        // A loss at 0 stars costs nothing, and a win at 44 adds nothing, so the step stays between
        // 1 and 15.
        state.stars = Math.max(0, Math.min(STEPS * STARS - 1, state.stars + (won ? 1 : -1)));
        state.wn += Number(won);
        const ob = toPairList(`${ItemIds.stone}:${won ? 2000 : 500}`);
        const rst = fightReport(player, { foe: tfv, won, ground: 'paving_night' });
        // Built after the changes above, so the step in tr is the one after the fight.
        return { ...news(state), tfv, tr: report(state).r, ob, rst };
      });
    },
    MATCH_WINREWARD_REQ: ({ tag }, state, player) => {
      const tier = initAwards2(settings.cumulativeWin).find(({ value }) => value === tag);
      // The wins must have been reached, and each number of wins pays once in a contest. Six wins
      // open the rewards for 3 and 6, not the one for 10.
      if (!tier || state.wn < tier.value || state.wgs.includes(tier.value)) return REFUSED;
      state.wgs.push(tier.value);
      return paying(player, '', () => ({ wgs: state.wgs, ob: itemVotoPair(tier.items) }));
    },
    MATCH_BUYFREENUM_REQ: (_request, state, player) =>
      paying(player, state.hbn < settings.challengeBuyLimte && settings.challengeCost, () =>
        news(Object.assign(state, { hbn: state.hbn + 1, fn: state.fn + 1 })),
      ),
    MATCH_MBREWARD_REQ: (_request, state, player) =>
      paying(player, state.mbt < state.firT && '', () => {
        // Taking the reward makes both times equal, which shuts it until the next contest sets a
        // later firT.
        state.mbt = state.firT;
        return { mbt: state.mbt, ob: toPairList(settings.adoreReward) };
      }),
  },
  tables: {
    crossmatch_init: initTable(settings),
    crossmatch_ranktype: numbered(
      types.map((name, index) => ({
        ...{ name, icon: `qxdf_img_grade${index + 1}_png`, attackwin: 1, attacklose: 1 },
        weekreward: `${ItemIds.gold}:${50 * (index + 1)};1003:${index + 2};1203:${index + 1}`,
      })),
    ),
    crossmatch_rank: numbered(
      range(0, STEPS - 1).map((step) => ({ ranktype: Math.floor(step / 3) + 1, rank: 3 - (step % 3) })),
    ),
    crossmatch_kingreward: numbered(
      ['1,1', '2,2', '3,3', '4,10'].map((ranking, index) => ({
        ranking,
        reward: `1009:${4 - index};1205:${8 - index};1303:20`,
      })),
    ),
  },
  texts: {
    1293: '获得奖励',
    1412: '我的名次：未上榜',
    7108: '{0} 后恢复一次',
    10417: '虚位以待',
    10465: '{0}',
    10532: '行囊已满，请先整理',
    10550: '胜则得一星，败则失一星，三星晋一段。每期按段位发放奖励。',
    10551: '{0} 秒后开战',
    10552: '剩余次数 {0}',
    10553: '胜场 {0}/{1}',
    10554: '论道魁首',
    10555: '膜拜',
    10556: '十强',
    10557: '段位奖励',
    10558: '每期结算时按名次发放奖励',
    10559: `我的段位：${strong('{0}')}`,
    10560: `我的星数：${strong('{0}')}`,
    10563: '胜场奖励',
    10564: '奖励已领完',
    10565: `累计获胜 ${strong('{0}')} 场可领`,
    10566: '{0} 后结算',
    10567: '{0} 后开启',
    10568: '已膜拜',
    10569: '活动尚未开启',
    10570: '无段位',
    10572: '{0}年{1}月{2}日夺魁',
    10573: '每期结算时按段位发放奖励',
    11652: '你击败了 {0}',
    11653: '夺得第 {0} 席',
    12354: '星数 +{0}，当前段位 {1}',
    12358: '星数 -{0}，当前段位 {1}',
  },
  titles: { qxdf_fonts_title_png: '跨服论道', qxdf_fonts_wang_png: '独步诸天' },
  pictures: {
    ...entries({
      qxdf_btn_mobai_png: ['膜拜', 'prayer amber'],
      qxdf_btn_paihang_png: ['排行榜', 'podium gold'],
    }),
    qxdf_img_bg_jpg: { tone: 'blue', place: 'stairs' },
    qxdf_img_rival_png: { kind: 'figure' },
    qxdf_img_baox_png: { kind: 'item', icon: 'chest', tone: 'gold' },
    qxdf_img_xjld_png: { kind: 'shine', size: [136, 136] },
    qxdf_img_xjad_png: { kind: 'shine', tone: 'gray', size: [136, 136] },
    qxdf_fonts_wang_png: { kind: 'word', tone: 'gold', size: [300, 80] },
    'qxdf_img_grade*_png': {
      kind: 'skill',
      icon: ['round-shield', 'shield', 'medal', 'gem-pendant', 'mianguan'],
      tone: ['bronze', 'paper', 'gold', 'jade', 'purple'],
    },
    jsjm_img_zdsl_png: { kind: 'word', text: '战斗胜利', tone: 'gold', size: [440, 130] },
    jsjm_img_tzsb_png: { kind: 'word', text: '挑战失败', tone: 'gray', size: [440, 130] },
    crossmacth1: { motion: 'halo', size: [200, 200] },
    crossmacth2: { motion: 'burst', size: [200, 200] },
  },
  visits: [
    { open: ['CrossmacthView'], given: run },
    { open: ['CrossmacthView'], given: settling },
    ['CrossmacthMobaiView'],
    ['CrossmacthRankView'],
    {
      open: ['CrossmacthResultView', { rst: { v: 1 }, ob: [{ k: 1003, v: 2 }], r: 5, exp: 2 }],
      cause: 'nothing: a march ends in the common result',
    },
    ['CrossmacthResultView', { rst: { v: 1 }, cvo: { ...person(3), alias: 'S4.' }, pos: 7 }],
  ],
});
