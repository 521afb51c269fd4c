/*
 * Answers the requests of a dungeon with seven chapters and supplies the tables, texts, pictures
 * and preset visits that go with it. One drawn plan and the list of chapters feed both the map
 * table and the rules, so what a cell shows and what it gives share a source. A run starts with
 * DRAGON_FIGHT_REQ and lives in state.dvo; each step of a move pays food, then meet settles a new
 * cell and note may log it. The exit or a lost fight clears dvo. What was taken is kept outside
 * the run, so a second run on the same day finds it gone.
 */
import type { PictureWish } from '@sandbox/art/pictures';
import { bagOf } from '@sandbox/Bag';
import { fightReport } from '@sandbox/fights/fightReport';
import { findFor } from '@sandbox/giving';
import { initTable, REFUSED, range, SHORT } from '@sandbox/growth';
import { canBeat, LEVELS_OF_A_REALM, levelOf } from '@sandbox/levelOf';
import { defineSandbox, onlyKept, type Player, type Reply } from '@sandbox/module';
import { alone, lookOf, type MonsterName, nameOf, packOf } from '@sandbox/modules/common/common-npcs';
import { logged } from '@sandbox/modules/home/log';
import { ItemIds } from '@/common/config/ItemIds';
import { LogType } from '@/common/log/LogType';
import { type GridPos, isSameCell } from '@/common/map/GridPos';
import { MapMoveSt } from '@/common/map/MapMoveSt';
import { MapPosType } from '@/common/map/MapPosType';
import { toPairList } from '@/framework/helpers/rewards';
import type { Treasure } from '@/game/module/adventure/dragon/DragonDataVo';
import { cellsWith, letterOn, mapRows, type Plan, planOf, readMoves } from './maps';

const TREASURE_MAP = 1414;
/**
 * One fixed uid is enough, because a chest adds a map only when the bag holds none. The grids and
 * bag.maps share it.
 */
const MAP_UID = 'map1';
const DIG_COST = 20;
/**
 * Charged for each cell of a move. The chapter table and the help text read the same constant, so
 * the price told and the price taken stay equal.
 */
const STEP_COST = 5;
/** What may hold a secret. */
const [STELE, HOLLOW] = [1, 2];

/** Entry, exit, food, chests full and empty. A treasure map leads to the T. */
const things = {
  E: `${MapPosType.enter}|1|`,
  X: `${MapPosType.exit}|2|`,
  f: `${MapPosType.res}|3|${ItemIds.food}:30`,
  c: `${MapPosType.chest}|5|`,
  e: `${MapPosType.chest}|5|`,
};

/**
 * Letters get their meaning in legendOf. T has no entry there, as it only marks where a used
 * treasure map points. Counted from one, the drawing has E at column 2, row 2, T at column 7, row
 * 3 and X at column 10, row 10.
 */
const plan: Plan = [
  '...........',
  '.E.f.c..h..',
  '......Tm...',
  '.h.m.....c.',
  '.....s.....',
  '.e.....f...',
  '....M....m.',
  '.f.....c...',
  '...m.......',
  '.D...h.M.X.',
  '...........',
];

/** One for each realm, from the first on. The foes are of the realm that is recommended; the last of them beats who comes a whole realm too early. */
type Foes = readonly [m: MonsterName, M: MonsterName, D: MonsterName];
/**
 * Other code reads these fields by position, [2] for the place and [4] for the foes, so inserting
 * one in the middle shifts them. A chapter's id is its index plus one.
 */
const chapters: [name: string, icon: string, place: PictureWish['place'], rec: string, foes: Foes][] = [
  ['青竹林', 'bamboo', 'forest', '炼气', ['fox', 'snake', 'boar']],
  ['落霞谷', 'sunset', 'autumn', '筑基', ['bat', 'wolf', 'scorpion']],
  ['黄沙古道', 'camel', 'desert', '结丹', ['ghost', 'eagle', 'ogre']],
  ['寒潭洞', 'cave-entrance', 'cave', '元婴', ['hydra', 'tiger', 'suanni']],
  ['赤焰山', 'volcano', 'volcano', '化神', ['condor', 'flameBull', 'deity']],
  ['雪隐峰', 'peaks', 'winter', '炼虚', ['iceBear', 'iceDragon', 'iceApe']],
  ['登天台', '3d-stairs', 'heaven', '合体', ['goldEagle', 'cloudDeer', 'skyDragon']],
];
/**
 * Paired with chapters by index. A chapter without a scene would have the word "undefined" at the
 * head of its description.
 */
const scenes = [
  '竹影深深，灵狐时隐时现，正宜初入仙途者历练。',
  '霞光终日不散，入夜便有血翼蝠成群出洞。',
  '驼铃早绝，黄沙之下埋着旧日商队的宝箱。',
  '洞中寒气刺骨，九头妖蛇在潭底盘踞百年。',
  '山火千年不熄，珍宝与凶兽都藏在焰光之后。',
  '风雪掩去来路，冰原巨兽循着足迹而至。',
  '石阶直入云端，守台神兽只放有缘人过去。',
];

/** The group of a cell with a monster. */
function groupOn(letter: string | undefined, chapter: number): number | undefined {
  // A letter that is no monster has index -1, which finds no foe, so the result is undefined. In
  // chapter 3 the letter M has index 1 and leads to the pack of the eagle.
  const foe = chapters[chapter - 1]![4]['mMD'.indexOf(letter ?? '.')];
  return foe && packOf(foe);
}

/** Where trees stand that are old enough to be hollow. */
const isWooded = (chapter: number) => ['forest', 'autumn'].includes(chapters[chapter - 1]![2] ?? '');

/**
 * The second part of each value is a key of dragon_icon; for food and herbs the third is the
 * reward that meet hands out. Herbs differ by chapter: chapter 2 has 1102:3. For a monster the
 * group fills both parts.
 */
const legendOf = (chapter: number) => ({
  ...things,
  s: `${MapPosType.secret}|${isWooded(chapter) ? 7 : 6}|`,
  h: `${MapPosType.res}|4|${1100 + chapter}:3`,
  ...Object.fromEntries(
    [...'mMD'].map((letter) => {
      const group = groupOn(letter, chapter);
      return [letter, `${MapPosType.monster}|${group}|${group}`];
    }),
  ),
});

/**
 * Indexed by chapter id minus one. The rules and the dragon_map table must read the same plans, or
 * the player would meet something other than what the map shows.
 */
const plans = chapters.map((_, index) => planOf(index + 1, plan, 'mMD'));
/**
 * Used by the chapter table and by the claim, so both name the same reward. Chapter 2 gives
 * 1003:3, 1202:5 and 20 gold.
 */
const firstReward = (chapter: number) =>
  `${1001 + chapter}:3;${1200 + chapter}:5;${ItemIds.gold}:${chapter * 10}`;

interface Run {
  id: number;
  p: GridPos;
  /**
   * Cells already entered in this run. Crossing one again costs food but triggers nothing.
   */
  roads: GridPos[];
  /**
   * Secrets found and not yet answered, oldest first, as STELE or HOLLOW.
   */
  sts: number[];
  /**
   * Keyed "x_y": 1 for a cell that still has something, 0 for one emptied earlier today. It is
   * fixed when the run starts; within the run, roads prevents a second taking.
   */
  rrs: Record<string, number>;
  tre?: Treasure;
}

interface State {
  /**
   * Runs started today.
   */
  n: number;
  /**
   * Chapters passed, each listed once. Passing one opens the next.
   */
  ps: number[];
  /**
   * Chapters whose first reward has been claimed.
   */
  fgs: number[];
  /**
   * The run under way. Undefined means that a new one may start.
   */
  dvo?: Run;
  /** What was taken today, by chapter and cell. */
  taken: Record<number, GridPos[]>;
}

/** Food, herbs and chests give something once a day. */
function newRun(id: number, taken: readonly GridPos[] = []): Run {
  const plan = plans[id - 1]!;
  const isThere = (cell: GridPos) => Number(!taken.some((other) => isSameCell(other, cell)));
  // The key has to be built just as meet builds it, or a cell taken today would give its content
  // again.
  const rrs = Object.fromEntries(
    cellsWith(plan, 'fhce').map((cell) => [`${cell.x}_${cell.y}`, isThere(cell)]),
  );
  return { id, p: cellsWith(plan, 'E')[0]!, roads: [], sts: [], rrs };
}

function whole({ n, ps, fgs, dvo }: State) {
  // The first chapter is open from the start, and each other one once its predecessor is passed.
  // With ps of 1 and 2, os is 1, 2, 3 and pId is 3.
  const os = chapters.map((_, index) => index + 1).filter((id) => id === 1 || ps.includes(id - 1));
  return { n, ps, fgs, dvo, os, pId: os.at(-1) };
}

/** A chest holds a treasure map for a player who has none. */
function openChest(run: Run, player: Player) {
  const bag = bagOf(player);
  // Must be read before the give below, which puts the map into the bag and would make the count
  // positive.
  const findsMap = !bag.count(TREASURE_MAP);
  const ob = [
    ...findFor(player),
    ...toPairList(`${ItemIds.stone}:${200 * run.id}${findsMap ? `;${TREASURE_MAP}:1` : ''}`),
  ];
  bag.give(ob);
  // Ties the map to the chapter in which it was found. DRAGON_TREUSE_REQ accepts it only in a run
  // of that chapter.
  if (findsMap) bag.maps = [{ uuid: MAP_UID, did: run.id }];
  // The grid for the map exists only after the give, so the uid can't be set earlier.
  for (const grid of bag.grids) if (grid.tid === TREASURE_MAP) grid.uid = MAP_UID;
  return { ob };
}

/** What happens on a cell that is entered for the first time. */
function meet(letter: string | undefined, state: State, run: Run, player: Player): object {
  const bag = bagOf(player);
  // Compares with 0 exactly: cells without an entry, such as monsters and the exit, yield
  // undefined and have to go on.
  if (run.rrs[`${run.p.x}_${run.p.y}`] === 0) return {};
  // Storing run.p itself is fine, because a move replaces that object and doesn't change it. An
  // empty chest is noted here as well.
  if ('fhce'.includes(letter ?? '.')) (state.taken[run.id] ??= []).push(run.p);
  if (letter === 'f' || letter === 'h') bag.give(toPairList(legendOf(run.id)[letter].split('|')[2]));
  if (letter === 's') {
    // In every other chapter somebody else was there before him.
    if (run.id % 2 === 0) return { su: 2 };
    // The secret waits here for DRAGON_SECRET_REQ. The code then runs on to the group check, which
    // finds no monster and returns an empty outcome.
    run.sts = [isWooded(run.id) ? HOLLOW : STELE];
  }
  // Who has yet to pass his first chapter finds no chest empty.
  if (letter === 'c' || (letter === 'e' && !state.ps.length)) return openChest(run, player);
  // Somebody else was there before him.
  if (letter === 'e') return { su: 2 };
  if (letter === 'X') {
    // The Set keeps a chapter that is passed again from being listed twice.
    state.ps = [...new Set([...state.ps, run.id])];
    state.dvo = undefined;
    return { st: MapMoveSt.win };
  }
  const group = groupOn(letter, run.id);
  if (!group) return {};
  // Only D can defeat the player. The fights with m and M are reported as won whatever the
  // player's strength.
  const won = letter !== 'D' || canBeat(player, alone(chapters[run.id - 1]![4][2]));
  const rst = fightReport(player, { foe: { group }, won });
  if (!won) {
    state.dvo = undefined;
    return { st: MapMoveSt.lose, rst };
  }
  // Gives 1, 2 or 3 for m, M or D. An M in chapter 2 therefore yields 400 stones and 1202:4.
  const might = 1 + 'mMD'.indexOf(letter ?? '');
  const ob = toPairList(`${ItemIds.stone}:${100 * run.id * might};${1200 + run.id}:${2 * might}`);
  bag.give(ob);
  return { rst, ob };
}

/** Enters in the log what is worth telling of a cell: a strong foe, whoever has won, and the way out. */
function note(letter: string | undefined, run: Run, player: Player, isOver: boolean): Reply['pushes'] {
  // Has to run after meet, since isOver is read from whether the run still exists. For D, that is
  // how a defeat gets 605 and a victory 601.
  const [place, , , , foes] = chapters[run.id - 1]!;
  if (letter === 'X') return logged(player, LogType.EXPERIENCE, 604, place);
  if (letter !== 'M' && letter !== 'D') return undefined;
  const foe = nameOf(foes['mMD'.indexOf(letter)]!);
  return logged(player, LogType.EXPERIENCE, isOver ? 605 : 601, place, foe);
}

/**
 * Preset for the visits: a run in the first chapter with five cells behind it. The player stands
 * on 5,4, one cell from the treasure on 5,3.
 */
const underWay = (state: State) => {
  state.dvo = { ...newRun(1), tre: { tid: TREASURE_MAP, pv: { x: 5, y: 3 } } };
  state.dvo.roads = [3, 4, 5].map((x) => ({ x, y: 2 })).concat([3, 4].map((y) => ({ x: 5, y })));
  state.dvo.p = { x: 5, y: 4 };
};

/** The chapter dungeon. A player has those of the realms behind him that he has left, but not the last. */
export default defineSandbox<State>({
  state: (player) => {
    const realms = Math.floor((levelOf(player) - 1) / LEVELS_OF_A_REALM);
    // Stops one short of the last chapter, so that even the strongest player still has one to
    // pass.
    const ps = range(1, Math.min(realms, chapters.length - 1));
    // Someone with passed chapters starts with two runs counted, a beginner with none. The first
    // and the last passed chapter stay unclaimed: ps of 1 to 4 gives fgs of 2 and 3.
    return { n: ps.length && 2, ps, fgs: ps.slice(1, -1), taken: {} };
  },
  veteran: (state) => {
    state.ps = chapters.map((_, index) => index + 1);
  },
  // Object.assign changes the state itself and returns it, so the push already carries the new
  // count. A run under way goes on.
  newDay: (state) => ({ DRAGON_PUSH: whole(Object.assign(state, { n: 0, taken: {} })) }),
  unsent: onlyKept('DragonRun.ap'),
  replies: {
    DRAGON_LOAD_REQ: (_request, state) => ({ body: whole(state) }),
    DRAGON_FIGHT_REQ: ({ cid }, state) => {
      // One run at a time, and only in an open chapter.
      if (state.dvo || !whole(state).os.includes(Number(cid))) return REFUSED;
      state.n++;
      state.dvo = newRun(Number(cid), state.taken[Number(cid)]);
      return { body: { dvo: state.dvo }, pushes: { DRAGON_PUSH: whole(state) } };
    },
    DRAGON_MOVE_REQ: ({ moves }, state, player) => {
      const run = state.dvo;
      const cells = run && readMoves(moves, run.p);
      if (!run || !cells) return REFUSED;
      let outcome = {};
      let log: Reply['pushes'];
      for (const cell of cells) {
        // Food is paid before the step. With 12 food and three cells to go, two steps are made,
        // the third fails, and the player stays on the second cell with dr set to 1.
        if (!bagOf(player).pay([{ k: ItemIds.food, v: STEP_COST }])) {
          outcome = { dr: 1 };
          break;
        }
        run.p = cell;
        if (run.roads.some((road) => isSameCell(road, cell))) continue;
        run.roads.push(cell);
        const letter = letterOn(plans[run.id - 1]!, cell);
        outcome = meet(letter, state, run, player);
        // Most cells aren't worth an entry; the fallback then keeps the push of an earlier cell in
        // the same move.
        log = note(letter, run, player, !state.dvo) ?? log;
      }
      // The full state is pushed only when the run has ended, as that is when the open chapters
      // may have changed.
      const pushes = { ...bagOf(player).news(), ...(!state.dvo && { DRAGON_PUSH: whole(state) }), ...log };
      // The outcome is spread after the defaults so that its st or dr replaces them.
      return { body: { st: MapMoveSt.stop, dr: 0, ...outcome, dvo: state.dvo }, pushes };
    },
    DRAGON_SECRET_REQ: ({ st }, { dvo }, player) => {
      // Taking the secret off the list settles it whether the player tries it or leaves. The test
      // relies on STELE and HOLLOW both being other than zero.
      if (!dvo?.sts.shift()) return REFUSED;
      const ob = st ? toPairList('1107:1') : undefined;
      return {
        body: { st: MapMoveSt.stop, dvo, ob },
        pushes: bagOf(player)
          .give(ob ?? [])
          .news(),
      };
    },
    DRAGON_TREUSE_REQ: ({ uid }, { dvo }, player) => {
      const bag = bagOf(player);
      // Everything is checked before the map is paid, so a map from another chapter stays in the
      // bag.
      if (!bag.maps.some((map) => map.uuid === uid && map.did === dvo?.id) || !dvo) return REFUSED;
      bag.pay([{ k: TREASURE_MAP, v: 1 }]);
      bag.maps = [];
      dvo.tre = { tid: TREASURE_MAP, pv: cellsWith(plans[dvo.id - 1]!, 'T')[0]! };
      return { body: { tre: dvo.tre }, pushes: bag.news() };
    },
    DRAGON_TRESELL_REQ: ({ uid, ci }, _state, player) => {
      const bag = bagOf(player);
      const others = bag.maps.filter(({ uuid }) => uuid !== uid);
      // The uid is tested first, so an unknown one takes nothing from the bag. Slots are counted
      // from one in the request and from zero in takeFrom.
      if (others.length === bag.maps.length || !bag.takeFrom(Number(ci) - 1, TREASURE_MAP, 1)) {
        return REFUSED;
      }
      bag.maps = others;
      const ob = [{ k: ItemIds.stone, v: Number(player.tables.item_base?.[TREASURE_MAP]?.sell) }];
      return { body: { ob }, pushes: bag.give(ob).news() };
    },
    DRAGON_TRE_REQ: (_request, { dvo }, player) => {
      const bag = bagOf(player);
      if (!dvo?.tre) return REFUSED;
      if (!bag.pay([{ k: ItemIds.stone, v: DIG_COST }])) return SHORT;
      // The stones are gone even when the spot is wrong. The treasure stays, so the player can
      // walk on and dig again.
      if (!isSameCell(dvo.p, dvo.tre.pv)) return { body: { bsuc: false }, pushes: bag.news() };
      dvo.tre = undefined;
      const ob = toPairList('1206:1;1010:2');
      return { body: { bsuc: true, bom: 1, ob }, pushes: bag.give(ob).news() };
    },
    DRAGON_TREGIVEUP_REQ: (_request, { dvo }) => {
      if (!dvo?.tre) return REFUSED;
      // The map itself was used up when the treasure was marked, so nothing goes back to the bag.
      dvo.tre = undefined;
      return {};
    },
    DRAGON_FIRSTRW_REQ: ({ cid }, { ps, fgs }, player) => {
      const chapter = Number(cid);
      if (!ps.includes(chapter) || fgs.includes(chapter)) return REFUSED;
      // Marks the claim in the state's own list, which makes a second request for this chapter
      // fail the check above.
      fgs.push(chapter);
      const ob = toPairList(firstReward(chapter));
      return { body: { fgs, ob }, pushes: bagOf(player).give(ob).news() };
    },
  },
  tables: {
    dragon_init: initTable({ mapMoveTime: 300, rewardTime: '0:1|5:0.7|10:0.4|15:0' }),
    dragon_chapter: Object.fromEntries(
      chapters.map(([name, , place, rec], index) => {
        const id = index + 1;
        // The image names built from the id have to match the keys under titles and pictures. The
        // last chapter has no successor and gets -1 as nextid.
        const row = {
          ...{ id, name, rec, cost: STEP_COST, nextid: id < chapters.length ? id + 1 : -1 },
          ...{ nameimg: `fb_fonts_zj${id}_png`, icon: `fb_img_zj${id}_png`, bgimg: `fb_img_zjbg${id}_png` },
          ...{
            bgmap: `fb_map_zj${id}_jpg`,
            bgfighting: `zd_bg_wilds_${place}_jpg`,
            firstreward: firstReward(id),
          },
          desc: `${scenes[index]}带足粮食，寻得出口便算过关；若败给妖兽，便要退出秘境。`,
        };
        return [id, row];
      }),
    ),
    dragon_map: mapRows(plans, legendOf),
    dragon_icon: {
      ...Object.fromEntries(range(1, 7).map((id) => [id, { image: `fb_icon_${id}_png`, zoom: 0.85 }])),
      ...Object.fromEntries(
        chapters.flatMap(([, , , , foes]) =>
          foes.map((foe) => [packOf(foe), { image: `fb_icon_${alone(foe)}_png`, zoom: 1.1 }]),
        ),
      ),
    },
    dragon_des: {
      [STELE]: { type: 1, name: '无名石碑', des: '碑上字迹斑驳，隐有灵光。可要上前参详？' },
      [HOLLOW]: { type: 2, name: '幽深树洞', des: '洞中似有异香传出。可要伸手一探？' },
    },
    treasure_init: initTable({ digImg: `${ItemIds.stone}_png` }),
    treasure_dig: { [TREASURE_MAP]: { cost: DIG_COST } },
    treasure_distance: {
      1: { range: '0,2', desc: '近在咫尺' },
      2: { range: '3,6', desc: '不远之处' },
      3: { range: '7,20', desc: '远处' },
    },
  },
  texts: {
    202: '每步消耗 {0} {1}',
    203: '跳过战斗',
    204: '粮食不足，可在洞府仓库派人耕作',
    209: '有所收获',
    211: '今日探索渐多，收获略减',
    212: '今日探索已多，收获大减',
    213: '今日已无所获，明日再来',
    217: '参详',
    218: '一试',
    219: '离开',
    222: '一无所获',
    223: '此处的机缘早已被人取走。',
    224: '持有终身卡，每场战斗便可自动跳过。是否前往查看？',
    226: '确定（{0}）',
    227: '机缘巧合之下，你得到了',
    229: '结丹十重起，可元神出窍代为探索',
    806: '推荐境界 {0}',
    807: '通关前一处开启',
    808: '历尽诸境，方见仙门',
    810: '择一处秘境探索',
    811: '正在探索 <font color="0x4fdd67">{0}</font>',
    813: '通关{0}后开启',
    1054: '宝藏在{0}方向，{1}',
    1078: '挖掘 {0}',
    1754: '首通奖励',
    3002: '{0}',
    3003: '{0}',
    3213: '前往探索',
    3214: '请先走完{0}',
    3215: '推荐境界：{0}',
    3222: '每处宝物一日只能取一次',
    3223: '本次收获略减；每处宝物一日只能取一次',
    3224: '本次收获大减；每处宝物一日只能取一次',
    3225: '本次探索再无收获',
    3226: '今日已探索 <font color="0x4c773a">{0}</font> 次，满 5 次后收获渐减',
    3295: '先通关一处秘境，元神方识得路',
    3308: '元神正在{0}神游，不可亲往',
    9235: `按住地图选定去处，松手即行；途中再点一下便停。<br/>每走一步消耗粮食${STEP_COST}份，迷雾随行而散；途中也能拾得粮食。<br/>踏上出口即告通关并离开，宝箱与药草请先取尽。<br/>首次通关可领奖励。在行囊中使用藏宝图，便可在此挖宝。`,
    9262: '宝藏就埋在这片秘境之中',
    9264: '挖到宝藏了！',
    9265: '灵石不足',
    11697: '此处的收获今日已经取过',
  },
  titles: {
    fb_fonts_mijing_png: '秘境',
    ...Object.fromEntries(chapters.map(([name], index) => [`fb_fonts_zj${index + 1}_png`, name])),
  },
  pictures: {
    fb_img_mijing_jpg: { kind: 'backdrop', place: 'gorge', tone: 'cyan' },
    ...Object.fromEntries(
      chapters.flatMap(([text, icon, place], index) => [
        [
          `fb_img_zj${index + 1}_png`,
          {
            kind: 'card',
            size: [207, 220],
            text,
            icon,
            place,
            tone: ['green', 'orange', 'amber', 'cyan', 'red', 'blue', 'gold'][index],
          },
        ],
        [`fb_img_zjbg${index + 1}_png`, { kind: 'banner', size: [540, 200], icon, place }],
        [`fb_map_zj${index + 1}_jpg`, { kind: 'ground', size: [1200, 1200], place }],
      ]),
    ),
    // The last is a terrace above the clouds.
    [`fb_map_zj${chapters.length}_jpg`]: { kind: 'skyTerrace', size: [1200, 1200], tone: 'blue' },
    'fb_icon_*_png': {
      kind: 'token',
      icon: 'wooden-sign magic-portal bowl-of-rice lotus locked-chest rune-stone tree-door'.split(' '),
      tone: ['bronze', 'cyan', 'amber', 'green', 'gold', 'purple', 'green'],
    },
    ...Object.fromEntries(
      chapters.flatMap(([, , , , foes]) =>
        foes.map((foe) => [`fb_icon_${alone(foe)}_png`, { kind: 'foe' as const, ...lookOf(foe) }]),
      ),
    ),
    li_img_xianjzm_png: {
      kind: 'banner',
      size: [660, 220],
      place: 'heaven',
      icon: 'heaven-gate',
      text: '仙界之门',
    },
    fb_mc_sjqj: { motion: 'bob', icon: 'crossed-swords', tone: 'gold', size: [68, 68] },
    fb_img_xuanzhong_png: { kind: 'selection' },
    fb_btn_chuqiao_png: { kind: 'badge', icon: 'meditation', text: '出窍' },
    fb_btn_jiyuan_png: { kind: 'badge', icon: 'ruyi', text: '机缘' },
    fb_btn_xingnang_png: { kind: 'badge', icon: 'knapsack', text: '行囊' },
  },
  visits: [
    { open: ['DragonView'], given: underWay, opensMore: true },
    {
      open: ['DragonView'],
      // Reaches into the state of another module. The type is only asserted here, so a change to
      // ads over there has to be followed by hand.
      given: (_, player) => {
        player.stateOf<{ ads: unknown[] }>('encounter').ads = [];
      },
    },
    { open: ['DragonTip', 7], within: ['DragonView'] },
    { open: ['DragonMap', 1], given: underWay, cause: 'the chapter that is under way is tapped' },
    ['DragonGetItem', toPairList('1206:1;1010:2'), null, true],
  ],
});
