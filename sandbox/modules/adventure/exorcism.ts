/*
 * Runs the stages of a normal and a hard mode, which share one set of functions and differ by a
 * type passed along. fight records the best stars of a stage, sweep pays once a day for the
 * unbroken run of perfect stages, and claim hands out chapter boxes by the stars collected there.
 * All three work on the Mode that modeOf picks and name their news through keysOf, so state and
 * reply keys stay matched. Stage rows are computed once and serve both as rules and as tables.
 */
import { entries } from '@sandbox/art/look';
import { bagOf } from '@sandbox/Bag';
import { fightReport } from '@sandbox/fights/fightReport';
import { initTable, numbered, REFUSED, range } from '@sandbox/growth';
import { canBeatLevel, guardianLevels, LEVELS_OF_A_REALM, levelOf } from '@sandbox/levelOf';
import { defineSandbox, onlyKept, type Player, type Reply } from '@sandbox/module';
import { alone, lookOf, type MonsterName, nameOf } from '@sandbox/modules/common/common-npcs';
import realms from '@sandbox/modules/common/common-realms';
import { standings } from '@sandbox/standings';
import type { FightReport } from '@/common/fight/FightReport';
import { RankIds } from '@/common/rank/RankIds';
import { type ItemPair, toPairList } from '@/framework/helpers/rewards';
import { ExorcismBoxStar2, ExorcismPlayType } from '@/game/module/adventure/exorcism/ExorcismConst';

const { Normal, Forever } = ExorcismPlayType;
const CHAPTERS = 8;
const POINTS = 6;
const PERFECT = 3;
/** From which level on the chapters of a mode let players in, counted from 1. */
const opensAt = (type: number, chapter: number) => chapter * 4 * type;
/** How far the monsters of the hard mode have come. */
export const hardLevel = guardianLevels(opensAt(Forever, 1), CHAPTERS * POINTS);

/** Who is met, in the order of their pictures: those of the odd chapters, then those of the even ones. */
const foes: readonly MonsterName[] = [
  ...(['fox', 'snake', 'boar', 'spider', 'bat', 'skeleton'] as const),
  ...(['wolf', 'scorpion', 'ghost', 'eagle', 'ogre', 'hydra'] as const),
];
/**
 * Odd chapters use places 1 to 6, even ones 7 to 12: chapter 2, point 3 is place 9, the ghost. The
 * same number picks the picture and, less one, the entry in foes.
 */
const placeOf = (chapter: number, point: number) => point + (chapter % 2 ? 0 : POINTS);

const stagesOf = (type: number) =>
  numbered(
    range(1, CHAPTERS * POINTS).map((id) => {
      // Stage ids run through all chapters: id 8 is chapter 2, point 2. Taking 1 off before the
      // remainder keeps id 6 at point 6 instead of 0.
      const [chapter, point] = [Math.ceil(id / POINTS), ((id - 1) % POINTS) + 1];
      return {
        id,
        chapter,
        point,
        next: id < CHAPTERS * POINTS ? id + 1 : '',
        level: opensAt(type, chapter),
        icon: `cmwd_img_yao${placeOf(chapter, point)}_png`,
        firstreward: `1007:${type};1203:${chapter + 1};1301:${id * 2}`,
        sweepreward: point % 3 ? '' : `1003:${id};1202:${id * type};1301:${id * 3}`,
      };
    }),
  );

const stages: Record<number, ReturnType<typeof stagesOf>> = {
  [Normal]: stagesOf(Normal),
  [Forever]: stagesOf(Forever),
};

/**
 * The realm at which the first hard chapter opens, looked up for the text that announces it, so
 * that the text follows opensAt.
 */
const hardFrom = realms.tables!.cultivation_boundary![stages[Forever]![1]!.level]!;

const boxes = [Normal, Forever].flatMap((type) =>
  range(1, CHAPTERS).map((chapter) => ({
    type,
    chapter,
    star1: `1003:${chapter * 5};1301:10`,
    star2: `1007:${chapter};1204:3`,
    star3: `1009:${type};1205:3;1303:${chapter * 5}`,
  })),
);

interface Mode {
  /** The stars of the stages from the first on, and the thresholds claimed by chapter. */
  stars: number[];
  /**
   * The star thresholds whose boxes have been taken, by chapter; a chapter without an entry has
   * none taken.
   */
  claimed: Record<number, number[]>;
  /**
   * 1 once the daily sweep has been taken, 0 after the change of day.
   */
  swept: number;
}

interface State {
  normal: Mode;
  hard: Mode;
}

/** The most rounds for each number of stars. */
const EVALUATION = '15:1;10:2;6:3';

/** A victory that takes longer still brings the first star. */
function starsFor({ ws = [] }: FightReport): number {
  // Adds up the rounds over all parts of the report; missing lists count as none.
  const rounds = ws.reduce((sum, { rs = [] }) => sum + rs.length, 0);
  // Keeps the stars of every limit that was met, and the highest wins: 8 rounds meet 15 and 10 but
  // not 6, which gives 2 stars. With 20 rounds the list is empty and the 1 below remains.
  const earned = toPairList(EVALUATION).flatMap(({ k, v }) => (rounds <= Number(k) ? v : []));
  return Math.max(1, ...earned);
}

const starsOf = ({ stars }: Mode) => stars.reduce((sum, star) => sum + star, 0);
standings.set(RankIds.Exorcism, (player) => starsOf(player.stateOf<State>('exorcism').normal));
standings.set(RankIds.ExorcismForever, (player) => starsOf(player.stateOf<State>('exorcism').hard));

const newMode = (): Mode => ({ stars: [], claimed: {}, swept: 0 });
/**
 * Anything other than Forever falls back to the normal mode, here as in keysOf, so both always
 * speak of the same mode.
 */
const modeOf = (state: State, type: unknown) => (type === Forever ? state.hard : state.normal);
const records = ({ stars }: Mode) => stars.map((star, index) => ({ id: index + 1, star }));
const claims = ({ claimed }: Mode) =>
  Object.entries(claimed).map(([cid, als]) => ({ cid: Number(cid), als }));

/** Under which keys the server tells of each mode. */
const keys = {
  [Normal]: { stages: 'es', claims: 'esvs', swept: 'sp', bound: 'mid' },
  [Forever]: { stages: 'hes', claims: 'hevs', swept: 'hsp', bound: 'hmid' },
};
const keysOf = (type: unknown) => keys[type === Forever ? Forever : Normal];

/**
 * Merges both modes into one flat object, which works because their keys differ. The bound is the
 * number of stages passed.
 */
const told = (state: State) =>
  Object.assign(
    {},
    ...[Normal, Forever].map((type) => {
      const [mode, key] = [modeOf(state, type), keysOf(type)];
      return {
        ...{ [key.stages]: records(mode), [key.claims]: claims(mode) },
        ...{ [key.swept]: mode.swept, [key.bound]: mode.stars.length },
      };
    }),
  );

function giving(player: Player, ob: ItemPair[], news: object): Reply {
  return { body: { ...news, ob }, pushes: bagOf(player).give(ob).news() };
}

/** Those of the hard mode grow with its stages, and who stands a whole realm above the player wins. */
function fight(type: number, id: unknown, state: State, player: Player): Reply {
  const mode = modeOf(state, type);
  const { stars } = mode;
  const stage = stages[type]?.[Number(id)];
  const before = stars[Number(id) - 1] ?? 0;
  // A stage can be fought if it was passed before or comes right after the last one passed, which
  // keeps stars free of gaps. A stage with three stars is closed.
  if (!stage || stage.id > stars.length + 1 || before >= PERFECT) return REFUSED;
  const name = foes[placeOf(stage.chapter, stage.point) - 1]!;
  const isHard = type === Forever;
  const level = hardLevel(stage.id);
  const foe = { npc: alone(name), ...(isHard && { name: `魔化${nameOf(name)}`, level }) };
  const ground = isHard ? 'wilds_volcano' : 'wilds_dusk';
  // A lost fight returns early, so neither stars nor rewards change. Only the hard mode can end
  // this way.
  if (isHard && !canBeatLevel(player, level)) {
    return { body: { rst: fightReport(player, { foe, ground, won: false }) } };
  }
  const rst = fightReport(player, { foe, ground });
  const star = starsFor(rst);
  // Keeps the better result, so a slower second victory takes no star away.
  stars[stage.id - 1] = Math.max(before, star);
  const key = keysOf(type);
  // Built after the new star is stored, since records and the length are read from the same array.
  const news = { [key.stages]: records(mode), [key.bound]: stars.length };
  // A victory brings at least one star, so before is 0 only on the first one; improving the stars
  // later pays nothing more.
  return giving(player, before ? [] : toPairList(stage.firstreward), { ...news, rst, star });
}

export function sweep(type: number, state: State, player: Player): Reply {
  const mode = modeOf(state, type);
  // Counts the perfect stages from the first on. The 0 at the end makes sure that something is
  // found even if all stages are perfect, where findIndex would give -1.
  const run = [...mode.stars, 0].findIndex((star) => star < PERFECT);
  // Rounds down to the last stage with a sweep reward: stars 3, 3, 3, 3, 2 make a run of 4, which
  // pays for stage 3. A run below 3 leads to stage 0, which does not exist, and is refused.
  const reward = stages[type]?.[run - (run % 3)]?.sweepreward;
  if (mode.swept || !reward) return REFUSED;
  mode.swept = 1;
  return giving(player, toPairList(reward), { [keysOf(type).swept]: mode.swept });
}

/**
 * Goes through the boxes of one mode and takes those that are reached, not yet taken and accepted
 * by isMeant, which stands for either one box or all. A type without boxes yields nothing and is
 * refused.
 */
function claim(
  type: unknown,
  state: State,
  player: Player,
  isMeant: (chapter: number, needed: number) => boolean,
): Reply {
  const mode = modeOf(state, type);
  const { stars, claimed } = mode;
  const ob: ItemPair[] = [];
  for (const row of boxes.filter((box) => box.type === type)) {
    // The stars of this chapter alone: chapter 2 covers indexes 6 to 11. Stages not yet passed are
    // simply missing and add nothing.
    const earned = stars
      .slice((row.chapter - 1) * POINTS, row.chapter * POINTS)
      .reduce((sum, star) => sum + star, 0);
    for (const { column, needed } of ExorcismBoxStar2) {
      // Read anew for each threshold, because the entry is replaced whenever a box of the same
      // chapter is taken.
      const taken = claimed[row.chapter] ?? [];
      if (!isMeant(row.chapter, needed) || earned < needed || taken.includes(needed)) continue;
      claimed[row.chapter] = [...taken, needed];
      ob.push(...toPairList(row[column]));
    }
  }
  return ob.length ? giving(player, ob, { [keysOf(type).claims]: claims(mode) }) : REFUSED;
}

const given = ({ normal }: State) =>
  void Object.assign(normal, { stars: [3, 3, 3, 3, 2], claimed: { 1: [6] } });

/**
 * Brings a mode as far as who has come so far and plays daily: the next monster is a match for him. What the stars bring
 * is claimed.
 */
function keepUp(mode: Mode, player: Player, levelAt: (stage: number) => number): void {
  // True for a stage whose level lies at least a whole realm below the player's.
  const isBehind = (stage: number) => levelAt(stage) + LEVELS_OF_A_REALM <= levelOf(player);
  // The filtered numbers serve only for their count, which relies on levels that do not fall from
  // stage to stage; otherwise the stars would land on the wrong ones.
  mode.stars = range(1, CHAPTERS * POINTS)
    .filter(isBehind)
    .map(() => PERFECT);
  const claimed = ExorcismBoxStar2.map(({ needed }) => needed);
  // Only chapters passed in full count: 20 stages make three, and the boxes of the fourth stay
  // open.
  const chapters = range(1, Math.floor(mode.stars.length / POINTS));
  // All chapters share one array here. That holds because claim puts a new array in place of the
  // old one and never changes it.
  mode.claimed = Object.fromEntries(chapters.map((chapter) => [chapter, claimed]));
}

/** The stages of the exorcism in both modes. */
export default defineSandbox<State>({
  state: () => ({ normal: newMode(), hard: newMode() }),
  veteran: ({ normal }) => {
    normal.stars = [3, 3, 3, 3, 3, 2, 3];
  },
  yesterday: ({ normal, hard }, player) => {
    // In the normal mode all six stages of a chapter have the same level, so whole chapters are
    // passed at once; the hard mode goes stage by stage.
    keepUp(normal, player, (stage) => opensAt(Normal, Math.ceil(stage / POINTS)));
    keepUp(hard, player, hardLevel);
  },
  newDay: (state) => {
    state.normal.swept = state.hard.swept = 0;
    return { EXORCISM_PUSH: told(state) };
  },
  unsent: onlyKept('ExorcismModel.pt'),
  replies: {
    EXORCISM_LOAD_REQ: (_request, state) => ({ body: told(state) }),
    EXORCISM_FIGHT_REQ: ({ id }, state, player) => fight(Normal, id, state, player),
    EXORCISM_HARD_FIGHT_REQ: ({ id }, state, player) => fight(Forever, id, state, player),
    EXORCISM_SWEEP_REQ: (_request, state, player) => sweep(Normal, state, player),
    EXORCISM_HARD_SWEEP_REQ: (_request, state, player) => sweep(Forever, state, player),
    EXORCISM_STAR_REQ: ({ type, cid, star }, state, player) =>
      claim(type, state, player, (chapter, needed) => chapter === cid && needed === star),
    EXORCISM_STARREWARD_REQ: ({ t }, state, player) => claim(t, state, player, () => true),
  },
  tables: {
    exorcism_init: initTable({ openLv: 4, starEva: EVALUATION }),
    exorcism_chapter: stagesOf(Normal),
    exorcism_hardmode: stagesOf(Forever),
    exorcism_star: numbered(boxes),
  },
  texts: {
    1412: '我的名次：未上榜',
    1750: '第{0}章',
    1754: '首通奖励',
    1755: '第{0}关',
    1756: '挑战',
    1758: '从第一关起连续三星通关，<br/>到达扫荡点后即可每日扫荡',
    1759: '已三星通关至 <font color="0x833f03">{0}-{1}</font>，每日可领取',
    1760: '已三星通关至困难 <font color="0x833f03">{0}-{1}</font>，每日可领取',
    1764: '行囊已满，请先整理',
    1768: '降妖榜',
    1769: '名次',
    1770: '道友',
    1771: '星数',
    1772: '我的星数：',
    1773: '战力 {0}',
    1775: '请先通过前面的关卡',
    11952: `困难关卡自${hardFrom.boundaryrank}${hardFrom.boundarylv}起，逐关开启，妖魔一关强过一关`,
    11953: '困难关卡已通过 {0} 关',
    11954: '星级条件',
    11956: '通过经典 {0}-{1} 后开启',
    13273: '星级奖励',
    13274: '每日扫荡',
    13275: '第{0}章集齐{1}星 <font color="{2}">（{3}/{4}）</font>',
    13276: '{0} 回合内获胜，得 {1} 星',
  },
  titles: { cmwd_fonts_title_png: '降妖伏魔' },
  pictures: {
    ...entries({
      cmwd_btn_paihang_png: ['排行', 'podium gold'],
      cmwd_btn_pingji_png: ['星级奖励', 'star-medal amber'],
      cmwd_btn_saodang_png: ['扫荡', 'magic-broom jade'],
    }),
    cmwd_img_bg_jpg: { kind: 'scene', place: 'dusk' },
    cmwd_img_bg2_jpg: { kind: 'scene', place: 'volcano' },
    cmwd_img_wanmei_png: { kind: 'stamp', text: '完美通关' },
    cmwd_btn_left_png: { kind: 'seal', icon: 'previous-button', tone: 'gold' },
    cmwd_btn_right_png: { kind: 'seal', icon: 'next-button', tone: 'gold' },
    cmwd_btn_jd_png: { kind: 'button', text: '经典', tone: 'gold', size: [140, 62] },
    cmwd_btn_jd2_png: { kind: 'button', text: '经典', tone: 'jade', size: [140, 62] },
    cmwd_btn_kn_png: { kind: 'button', text: '困难', tone: 'jade', size: [140, 62] },
    cmwd_btn_kn2_png: { kind: 'button', text: '困难', tone: 'gold', size: [140, 62] },
    ...Object.fromEntries(
      foes.map((name, index) => [`cmwd_img_yao${index + 1}_png`, { kind: 'beast', ...lookOf(name) }]),
    ),
  },
  visits: [
    { open: ['ExorcismView'], given, idle: { foreverBtn: 'its mode is shown already' } },
    { open: ['ExorChapterView', 5, Normal], given },
    ['ExorChapterView', 1, Forever],
    { open: ['ExorcismSweepView', Normal], given },
    ['ExorcismSweepView', Forever],
    { open: ['ExorcismPJView', Normal], given },
    ['ExorcismRankView', Normal],
  ],
});
