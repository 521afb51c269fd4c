/*
 * Answers the requests of a grid adventure in four chapters and supplies its tables, texts and
 * pictures. All replies work on one saved state: opening a chapter spends an entry and lays out
 * its puzzle cells, moves spend energy and set the player's cell, and the cell requests look at
 * the type of that cell before they act. A cell that has been used is closed in the state, so the
 * same request does not match there again. A run ends through the end request or when health
 * reaches zero, and both set the chapter id back to 0. Spent entries come back one by one on a
 * timer.
 */
import type { ToneName } from '@sandbox/art/palette';
import type { PlaceName } from '@sandbox/art/settings';
import { fightReport } from '@sandbox/fights/fightReport';
import { findFor } from '@sandbox/giving';
import { initTable, levels, numbered, paying, REFUSED, range } from '@sandbox/growth';
import {
  type Body,
  defineSandbox,
  type GuardedVisit,
  onlyKept,
  type Player,
  type Reply,
} from '@sandbox/module';
import { ItemIds } from '@/common/config/ItemIds';
import { toPairList } from '@/framework/helpers/rewards';
import {
  CellType,
  cellText,
  GridState,
  MapEnd,
  PuzzleStage,
  readCell,
} from '@/game/module/adventure/four/FourConst';
import type { MapPoint } from '@/game/module/adventure/four/FourModel';
import { cellsWith, letterOn, mapRows, planOf, readMoves } from './maps';

/**
 * Cells are written as column:row counted from 1, so the W in the first column of the seventh row
 * is 1:7, the place that the visits below use. A dot and the T have no entry among the letters, so
 * such a cell has no type of its own.
 */
const plan = [
  '..#c..#.X',
  '.R#.#.M..',
  '..f.#..#.',
  '#.##.R.#C',
  '.m..t..#.',
  '.#.#.##..',
  'W.L.D..PT',
  '.#s#.#w#.',
  'E...c....',
];
/** The letters of the plan: type, picture, data. On the T a treasure appears. */
const things: Record<string, [type: number, icon?: string, data?: number, tone?: ToneName]> = {
  '#': [CellType.obs, 'stone-pile'],
  E: [CellType.enter, 'wooden-door'],
  X: [CellType.exit, 'magic-portal', undefined, 'cyan'],
  R: [CellType.realPos, 'yin-yang'],
  f: [CellType.falsePos, 'yin-yang'],
  m: [CellType.npc, undefined, 1],
  M: [CellType.jyNpc, undefined, 2],
  t: [CellType.trap, undefined, 0.15],
  c: [CellType.chest, 'chest', undefined, 'bronze'],
  C: [CellType.seniorChest, 'locked-chest', undefined, 'gold'],
  s: [CellType.spring, 'well', 0.3, 'blue'],
  w: [CellType.walk, 'cloud-boot', 10, 'cyan'],
  B: [CellType.bz, 'cut-diamond', undefined, 'rose'],
  P: [CellType.cbt, 'treasure-map'],
  W: [CellType.tcJg, 'brush-scroll'],
  L: [CellType.lpJg, 'compass'],
  D: [CellType.ddJg, 'old-lantern'],
};
/** What blocks the way is of the land of its chapter. */
const iconOf = (type: number, chapter: number) =>
  type === CellType.obs ? `sxz_icon_obs${chapter}_png` : `sxz_icon_${type}_png`;
/**
 * The position gives the chapter id, counted from 1. Plans and riddles are read at id - 1, so they
 * must keep the same order as this list.
 */
const chapters: [name: string, icon: string, place: PlaceName, desc: string][] = [
  ['青龙阵', 'dragon-head', 'forest', '东方木气所聚，林深藤密，地刺时起时伏。'],
  ['白虎阵', 'tiger-head', 'desert', '西方金气肃杀，黄沙之下暗藏锋刃。'],
  ['朱雀阵', 'condor-emblem', 'volcano', '南方离火不熄，一步踏错便是烈焰。'],
  ['玄武阵', 'turtle', 'sea', '北方玄水幽深，暗流之中机关重重。'],
];
const plans = chapters.map((_, index) => planOf(index + 1, plan, 'mM'));
/** What the words and the compass ask in each chapter. */
const riddles = [
  { grid: '一?一意.;.想...;.?在人为;.成...', option: '马心天事如水', answer: '心,事' },
  { grid: '画?点睛.;.腾...;.?头蛇尾;.跃...', option: '牛龙马凤虎鱼', answer: '龙,虎' },
  { grid: '惊?动地.;.长...;.?大物博;.久...', option: '日山天水地月', answer: '天,地' },
  { grid: '春?得意.;.调...;.?过天晴;.顺...', option: '花风云雪雨月', answer: '风,雨' },
];
const compasses = [
  { desc: '南方之火是何卦？万物萌发是何门？', compose: '3,2' },
  { desc: '西方之泽是何卦？万物寂灭是何门？', compose: '2,6' },
  { desc: '东方之雷是何卦？盛夏美景是何门？', compose: '4,5' },
  { desc: '北方之水是何卦？万物休养是何门？', compose: '6,1' },
];
/** Three slides from the whole picture. */
const SHUFFLED = [1, 0, 3, 4, 2, 5, 7, 8, 6];
/**
 * Entries that may be spent before one has to recover; opening a chapter and sweeping one draw on
 * the same number.
 */
const ENTRIES = 5;
/**
 * Thirty minutes in milliseconds, the time for one entry to come back.
 */
const RECOVERY = 1_800_000;
/**
 * Full health. Wounds and healing are percentages of this number, not of what is left.
 */
const HEALTH = 10_000;

/**
 * Grows with the chapter: for id 3 it gives 600, 3 and 2 of its three items. The end reply, the
 * sweep and the reward table share it, so what is shown and what is paid stay equal.
 */
const loot = (id: number) => `${ItemIds.GY}:${id * 200};1203:${id};1003:2`;

/**
 * What is kept for one player. The run fields are rewritten by begin; ts, cg and recoversAt
 * outlive a run.
 */
interface State {
  /**
   * The chapter under way, counted from 1, or 0 when there is none. Most checks hang on this zero.
   */
  id: number;
  p: string;
  /**
   * Steps left: a move takes one for each cell it passes, and a move longer than this is refused
   * whole.
   */
  e: number;
  hp: number;
  thp: number;
  en: number;
  /**
   * Points that differ from the plan or carry puzzle data, by cell text. A cell that is absent
   * here is read from the plan.
   */
  m: Record<string, MapPoint>;
  r: string[];
  /**
   * Entries spent, not entries left.
   */
  ts: number;
  /**
   * The highest chapter finished by its exit. The next one may be opened, and those up to it may
   * be swept.
   */
  cg: number;
  recoversAt: number;
  /** The real positions that are open. The client is only told how many. */
  opened: string[];
}

/**
 * The state as the client may see it: the open positions and the absolute time are taken out, and
 * the rest is cloned so that the reply shares no points or cells with the live state.
 */
function whole({ recoversAt, opened: _opened, ...state }: State) {
  // Zero means that nothing is recovering. While an entry is spent the value stays at least 1,
  // even if the timer has already run out, so the two cases can be told apart.
  return { ...structuredClone(state), rcd: state.ts ? Math.max(1, recoversAt - Date.now()) : 0 };
}

/**
 * The timer starts with the first spent entry alone. Later entries leave it running, since
 * recovery moves it on step by step.
 */
function useEntry(state: State): void {
  if (!state.ts++) state.recoversAt = Date.now() + RECOVERY;
}

/**
 * Starts a chapter from its entrance with full energy and health, and drops all points of the run
 * before. It spends no entry; a caller who must charge for it calls useEntry as well.
 */
function begin(state: State, id = 1): void {
  const lines = plans[id - 1]!;
  const points = cellsWith(lines, 'WLDP').map((cell): MapPoint => {
    const t = things[letterOn(lines, cell)!]![0];
    // The picture puzzle waits until a real position is opened; the three other kinds can be begun
    // at once and carry the chapter id and a count of tries.
    const puzzle =
      t === CellType.cbt
        ? { ts: PuzzleStage.sealed, o: SHUFFLED }
        : { ts: PuzzleStage.ready, cid: id, cts: 0 };
    return { p: cellText(cell), s: GridState.OPEN, t, ...puzzle };
  });
  const m = Object.fromEntries(points.map((point) => [point.p, point]));
  const p = cellText(cellsWith(lines, 'E')[0]!);
  Object.assign(state, { id, p, r: [p], e: 60, hp: HEALTH, thp: HEALTH, en: 0, m, opened: [] });
}

/** The type of the player's cell, while it isn't used up. */
function typeHere({ id, p, m, opened }: State): number | undefined {
  // No run, a closed point and an opened position all give no type, which is what stops a second
  // claim on the same cell.
  if (!id || m[p]?.s === GridState.CLOSE || opened.includes(p)) return undefined;
  // The stored point goes before the plan. That is how the treasure cell gets a type: its letter
  // has none, but solving the picture stores one.
  return m[p]?.t ?? things[letterOn(plans[id - 1]!, readCell(p)) ?? '']?.[0];
}

/**
 * Merges the fields into the point, stores it and returns it in the shape of an update, so that
 * state and reply cannot drift apart.
 */
function change(state: State, p: string, fields: Partial<MapPoint>) {
  // For a cell not stored yet the type is taken from where the player stands, not from p. A caller
  // who changes some other cell must pass the type or be sure that the point is stored.
  const point = state.m[p] ?? { p, s: GridState.OPEN, t: typeHere(state) ?? CellType.road };
  state.m[p] = { ...point, ...fields };
  return { um: { [p]: state.m[p] } };
}

const useUp = (state: State) => change(state, state.p, { s: GridState.CLOSE });

/**
 * Takes a percentage of full health, and a negative one heals. From 7000, 20 leaves 5000, while
 * -40 would give 11000 and is cut to 10000.
 */
function hurt(state: State, percent: number) {
  state.hp = Math.max(0, Math.min(HEALTH, state.hp - (HEALTH * percent) / 100));
  // Death ends the run at once. Whatever needs the chapter or the type of the cell has to be read
  // before this call.
  if (!state.hp) state.id = 0;
  return { hp: state.hp, id: state.id };
}

/** The reply to a request that only some types of cells take. */
const on =
  (types: readonly number[], reply: (request: Body, state: State, player: Player) => Body) =>
  (request: Body, state: State, player: Player): Reply =>
    paying(player, types.includes(typeHere(state) ?? -1) && [], () => reply(request, state, player));

/**
 * Closes the puzzle whether it was solved or not, so there is a single verdict for each; a prize
 * is found just for a pass.
 */
const settle = (state: State, player: Player, jgPass: boolean) => ({
  ...useUp(state),
  jgPass,
  ob: jgPass ? findFor(player) : [],
});

/**
 * A run in progress, for display: begin goes first because it would overwrite the cell, energy and
 * health set here. The walked cells are picked from the open ground of one corner, and the count
 * of open positions is set without marking any as opened.
 */
const underWay = (state: State) => {
  begin(state);
  const r = cellsWith(plan, '.')
    .filter(({ x, y }) => x < 7 && y > 2)
    .map(cellText);
  Object.assign(state, { p: '5:6', r, e: 41, hp: 7000, en: 1 });
};

/** The puzzle maps. */
export default defineSandbox<State>({
  state: () => ({
    id: 0,
    p: '',
    e: 0,
    hp: 0,
    thp: 0,
    en: 0,
    m: {},
    r: [],
    ts: 0,
    cg: 0,
    recoversAt: 0,
    opened: [],
  }),
  newDay: (state) => {
    // The recovery time can stay as it is, because the next spent entry finds a zero and sets it
    // anew.
    state.ts = 0;
    return { FOUR_PUSH: { ts: 0 } };
  },
  unsent: onlyKept('FourModel.pts'),
  replies: {
    FOUR_LOAD_REQ: (_request, state) => ({ body: whole(state) }),
    FOUR_OPEN_REQ: ({ id }, state) => {
      // Refused during a run, with no entry left, or for a chapter more than one beyond the last
      // finished: with cg at 1, chapter 2 opens and chapter 3 does not.
      if (state.id || state.ts >= ENTRIES || Number(id) > state.cg + 1) return REFUSED;
      useEntry(state);
      begin(state, Number(id));
      return { body: whole(state) };
    },
    FOUR_MOVE_REQ: ({ moves }, state) => {
      // Without a run there is no path, and a path that cannot be read is refused in the same way,
      // before anything is changed.
      const ur = state.id ? readMoves(moves, readCell(state.p))?.map(cellText) : undefined;
      if (!ur || ur.length > state.e) return REFUSED;
      // The set keeps a cell that is crossed twice from being listed twice; the energy is still
      // paid for both crossings.
      Object.assign(state, { p: ur.at(-1), e: state.e - ur.length, r: [...new Set([...state.r, ...ur])] });
      // Stopping on a puzzle that is ready begins it. The cell must be set by now, and a picture
      // that is still sealed stays so. When nothing begins, the spread below adds nothing.
      const begun =
        state.m[state.p]?.ts === PuzzleStage.ready && change(state, state.p, { ts: PuzzleStage.begun });
      return { body: { p: state.p, e: state.e, ur, ...begun } };
    },
    FOUR_MONSTER_REQ: on([CellType.npc, CellType.jyNpc], (_request, state, player) => {
      // The order in this reply matters. The ground of the fight needs the chapter id, and closing
      // the cell needs its type, but a deadly wound clears the id; so the wound comes last.
      const group = typeHere(state) === CellType.npc ? 1 : 2;
      return {
        rst: fightReport(player, { foe: { group }, ground: `wilds_${chapters[state.id - 1]![2]}` }),
        ob: findFor(player),
        ...useUp(state),
        ...hurt(state, 20),
      };
    }),
    FOUR_BOX_REQ: on([CellType.chest, CellType.seniorChest], (_request, state, player) => ({
      ...useUp(state),
      ob: findFor(player),
    })),
    FOUR_TRAP_REQ: on([CellType.trap], ({ v }, state) => ({ ...useUp(state), ...hurt(state, Number(v)) })),
    FOUR_WATER_REQ: on([CellType.spring], ({ v }, state) => ({
      ...useUp(state),
      ...hurt(state, -Number(v)),
    })),
    FOUR_WALK_REQ: on([CellType.walk], ({ v }, state) => {
      state.e += Number(v);
      return { ...useUp(state), e: state.e };
    }),
    FOUR_EYE_OPEN_REQ: on([CellType.realPos], (_request, state) => {
      // The cell is listed as opened instead of closed, so the same position cannot be counted
      // again.
      state.opened.push(state.p);
      // The first opened position finds the sealed picture and makes it ready. Later ones find
      // none, and the reply then carries just the count.
      const sealed = Object.values(state.m).find(({ ts }) => ts === PuzzleStage.sealed);
      return { en: ++state.en, ...(sealed && change(state, sealed.p, { ts: PuzzleStage.ready })) };
    }),
    FOUR_TREASURE_REQ: on([CellType.bz], (_request, state) => ({
      ...useUp(state),
      ob: toPairList('1203:5'),
    })),
    FOUR_EVENT_CLOSE_REQ: on([CellType.tcJg, CellType.lpJg, CellType.ddJg], (_request, state) =>
      useUp(state),
    ),
    FOUR_WORD_CHECK_REQ: on([CellType.tcJg], ({ answer }, state, player) =>
      settle(state, player, answer === riddles[state.id - 1]?.answer),
    ),
    FOUR_COMPASS_CHECK_REQ: on([CellType.lpJg], ({ pass }, state, player) =>
      pass === undefined
        ? change(state, state.p, { cts: (state.m[state.p]?.cts ?? 0) + 1 })
        : settle(state, player, pass === true),
    ),
    FOUR_LAMP_REQ: on([CellType.ddJg], ({ pass }, state, player) => settle(state, player, pass === true)),
    FOUR_MAP_MOVE_REQ: on([CellType.cbt], ({ i }, state) => {
      // The order holds nine pieces with 0 for the gap, and the whole picture is 1 to 8 followed
      // by 0.
      const order = state.m[state.p]?.o ?? [];
      const moved = order[Number(i)] ?? 0;
      // Swaps the chosen piece with the gap and builds a new list, so the shared starting order is
      // not touched. From 1,0,3,4,2,5,7,8,6 index 4 gives 1,2,3,4,0,5,7,8,6. An index without a
      // piece, or that of the gap, changes nothing.
      return change(state, state.p, { o: order.map((piece) => (piece === moved ? 0 : piece || moved)) });
    }),
    FOUR_MAP_END_REQ: on([CellType.cbt], ({ t }, state) => {
      // Any other ending puts the pieces back to their starting order and leaves the puzzle ready
      // for another try.
      if (t !== MapEnd.solved) return change(state, state.p, { ts: PuzzleStage.ready, o: SHUFFLED });
      // The treasure is stored on the T and the picture is closed; both points go out in one
      // update. The type is passed here because the T is not the player's cell.
      const treasure = cellText(cellsWith(plans[state.id - 1]!, 'T')[0]!);
      return { um: { ...change(state, treasure, { t: CellType.bz }).um, ...useUp(state).um } };
    }),
    // Leaving without t is allowed anywhere during a run and pays nothing. With t the player must
    // stand on the exit.
    FOUR_END_REQ: ({ t }, state, player) =>
      paying(player, state.id > 0 && (!t || typeHere(state) === CellType.exit) && [], () => {
        // The prize is worked out while the id still names the chapter; it is cleared two steps
        // further down.
        const ob = t ? toPairList(loot(state.id)) : [];
        // Finishing an earlier chapter again must not lower the record.
        if (t) state.cg = Math.max(state.cg, state.id);
        state.id = 0;
        return { id: 0, cg: state.cg, ob };
      }),
    // Pays the loot of a finished chapter without a walk. It costs an entry like opening does, and
    // is refused while a run is under way.
    FOUR_SWEEP_REQ: ({ id }, state, player) =>
      paying(player, !state.id && state.ts < ENTRIES && Number(id) <= state.cg && [], () => {
        useEntry(state);
        return { ...whole(state), ob: toPairList(loot(Number(id))) };
      }),
    FOUR_RECOVER_REQ: (_request, state) => {
      // Gives back an entry for each full period that has passed. With three spent and the timer
      // forty minutes overdue, two come back, one stays spent and the next is due in twenty
      // minutes.
      for (; state.ts && state.recoversAt <= Date.now(); state.ts--) state.recoversAt += RECOVERY;
      return { body: whole(state) };
    },
  },
  tables: {
    four_init: initTable({
      openLv: 60,
      gossipChance: 3,
      lampRange: '0.3,0.8',
      lampLength: '0.15,0.25',
      lampSpeed: 260,
      trapTime: '2,3',
    }),
    four_chapter: numbered(
      chapters.map(([name, , , desc], index) => ({
        id: index + 1,
        name,
        desc,
        bgimg: `sxz_img_zhen${index + 1}_png`,
        recommend: `${8 + index * 4}万`,
      })),
    ),
    four_map: mapRows(plans, () =>
      Object.fromEntries(
        Object.entries(things).map(([letter, [type, , data]]) => [
          letter,
          data ? `${type}|${data}` : `${type}`,
        ]),
      ),
    ),
    four_event: numbered(
      range(1, 4).flatMap((chapter) =>
        Object.values(things).flatMap(([type, icon]) =>
          icon ? { chapter, type, icon: iconOf(type, chapter) } : [],
        ),
      ),
    ),
    four_reward: levels(1, 4, (chapter) => ({ chapter, reward: loot(chapter) })),
    four_word: numbered(riddles.map(({ grid, option }) => ({ grid, option }))),
    four_divination: numbered(compasses),
    four_picture: numbered(
      range(1, 4).flatMap((chapter) =>
        range(1, 9).map((num) => ({ chapter, num, picture: `sxz_img_pintu${num}_png` })),
      ),
    ),
  },
  texts: {
    13494: '朱雀翎',
    13495: '玄武甲',
    13497: '青龙鳞',
    13498: '白虎牙',
    13504: '按住蓄火',
    13505: '按住蓄火，箭头走到红色一段时松手',
    13506: '连点三盏即可解开，失手一次便告失败',
    13507: '点灯机关',
    13519: '阵法简介',
    13520: '推荐战力：<font color="0x833f03">{0}</font>',
    13534: '体力 {0}',
    13535: '阵眼 {0}/{1}',
    13536: '{0}%',
    13540: '还可验证 <font color="0x4c773a">{0}</font> 次',
    13543: '罗盘机关',
    13544: '转动外盘',
    13545: '转动内盘',
    13546: '把答案转到箭头之下',
    13547: '卦象不合，再想一想',
    13548: '阵眼尚未寻齐，出口不开',
    13549: '这处阵眼是假的',
    13550: '此处似有一张残图，眼下还看不真切',
    13551: '寻得一处阵眼后，残图才会显形',
    13552: '机关尚在沉睡',
    13553: '机关还被阵法封着',
    13554: '发现一处机关，要试着解开吗？错过便不再有。',
    13555: '破解',
    13556: '发现一张打乱的藏宝图，要把它拼好吗？',
    13557: '拼图',
    13558: '去路隐在迷雾之中',
    13559: '点亮了一盏灯',
    13560: '藏宝原图',
    13561: '入阵',
  },
  titles: { sxz_fonts_title_png: '四象阵' },
  pictures: {
    ...Object.fromEntries(
      chapters.flatMap(([, icon, place], index) => [
        [`sxz_img_zhen${index + 1}_png`, { kind: 'entrance', icon, place }],
        [`sxz_map_${index + 1}_jpg`, { kind: 'ground', size: [1200, 1200], place }],
      ]),
    ),
    ...Object.fromEntries(
      Object.values(things).flatMap(([type, icon, , tone = 'amber']) =>
        icon
          ? [[`sxz_icon_${type}_png`, { kind: 'token', icon, tone: type >= CellType.cbt ? 'purple' : tone }]]
          : [],
      ),
    ),
    'sxz_icon_obs*_png': { kind: 'wall', place: chapters.map(([, , place]) => place) },
    sxz_bg_sixiang_jpg: { kind: 'backdrop', place: 'palace', tone: 'jade' },
    sxz_fonts_jy_png: { kind: 'tag', text: '精英', tone: 'red' },
    zm_img_pstb_png: { kind: 'item', icon: 'sparkles', tone: 'gold' },
    sxz_img_deng_png: { kind: 'item', icon: 'candle-holder', tone: 'gray' },
    sxz_img_xj06_png: { kind: 'item', icon: 'burning-embers', tone: 'red', size: [100, 70] },
    'sxz_img_gua*_png': { kind: 'word', text: [...'乾兑离震巽坎艮坤'], size: [64, 64] },
    'sxz_img_men*_png': { kind: 'word', text: [...'休生伤杜景死惊开'], size: [64, 64] },
    'sxz_img_pintu*_png': {
      kind: 'tile',
      size: [170, 170],
      place: ['winter', 'winter', 'winter', 'forest', 'forest', 'forest', 'desert', 'desert', 'desert'],
      icon: [
        'sun',
        'peaks',
        'moon',
        'pine-tree',
        'pagoda',
        'waterfall',
        'camel',
        'cactus',
        'open-treasure-chest',
      ],
    },
    sxz_img_tcdk_png: { kind: 'frame', tone: 'gray' },
    sxz_img_tcd1_png: { kind: 'frame', tone: 'bronze' },
    sxz_img_tcd2_png: { kind: 'frame', tone: 'jade' },
    'four_fonts_*': { text: riddles.map(({ grid, option }) => grid + option).join('') },
    sxz_mc_dc: { motion: 'bob', icon: 'spikes', tone: 'red', size: [127, 122] },
    sxz_mc_bz: { motion: 'ripples', tone: 'red', size: [280, 266] },
    sxx_mc_hy0: { motion: 'bob', icon: 'fire', tone: 'red', size: [96, 100] },
    sxz_mc_dhcx: { motion: 'spin', icon: 'vortex', tone: 'blue', size: [118, 106] },
    sxz_mc_hmtx: { motion: 'bob', icon: 'flame', tone: 'orange', size: [76, 100] },
  },
  visits: [
    {
      open: ['FourView'],
      // One chapter finished and one entry spent, so that the view has a chapter to sweep and a
      // countdown to show.
      given: (state) => void Object.assign(state, { cg: 1, ts: 1, recoversAt: Date.now() + RECOVERY }),
    },
    { open: ['FourTipsView', 1], within: ['FourView'] },
    { open: ['FourMapView'], given: underWay },
    ...(
      [
        ['FillVacancyView', '1:7'],
        ['BaGuaView', '3:7'],
        ['LightLampView', '5:7'],
        ['TreasureMapView', '8:7'],
      ] as const
    ).map(
      ([view, p]): GuardedVisit<State> => ({
        open: [view, p],
        cause: 'a walk stops on its cell',
        // The cell is set after begin, which puts the player at the entrance. No move is made, so
        // the puzzle keeps the stage that begin gave it.
        given: (state) => {
          begin(state);
          state.p = p;
        },
      }),
    ),
    ['TreasureMapOdView', range(1, 9).map((num) => ({ type: 0, source: `sxz_img_pintu${num}_png` }))],
  ],
});
