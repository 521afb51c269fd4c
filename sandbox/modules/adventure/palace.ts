/*
 * Runs palaces of two maze layers, explored one move at a time. Selecting a palace makes a run in
 * `dvo`; each move extends its roads, and the cell where the player stops decides whether a chest,
 * a guard or the exit answers. Health and boons pass from one layer to the next, and the last exit
 * ends the run and records the palace as passed. A sweep is the timed alternative: it gives the
 * same loot without a run, and neither a run nor another sweep can begin until its reward is
 * collected. Layer indexes such as 32, for palace 3 and layer 2, link the mazes, guards and
 * tables.
 */
import { entries } from '@sandbox/art/look';
import type { PlaceName } from '@sandbox/art/settings';
import { bagOf } from '@sandbox/Bag';
import { fightReport } from '@sandbox/fights/fightReport';
import { findFor } from '@sandbox/giving';
import { initTable, numbered, paying, REFUSED, range } from '@sandbox/growth';
import { defineSandbox, type Player, type Reply } from '@sandbox/module';
import { alone, type MonsterName } from '@sandbox/modules/common/common-npcs';
import { renew, trade } from '@sandbox/modules/player/shop';
import { timeLeft } from '@sandbox/timeLeft';
import { ItemIds } from '@/common/config/ItemIds';
import { type GridPos, isSameCell } from '@/common/map/GridPos';
import { MapMoveSt } from '@/common/map/MapMoveSt';
import { toPairList } from '@/framework/helpers/rewards';
import { DiGongMapPosType } from '@/game/module/adventure/palace/DiGongConst';
import type { MazeCell, PalaceRun } from '@/game/module/adventure/palace/DiGongDataVo';
import { applyBoon, boonsFor, readMoves, runBuffs } from './maps';

const { exit, res, monster, chest } = DiGongMapPosType;

/**
 * The layers of a palace: the way down leads from the top to the bottom, then from there to the top. Cells stand at the
 * odd places, walls between them. Entrance, exit, guards, chests.
 */
const mazes = [
  [
    '###############',
    '#E . m#. . . .#',
    '# ### # ##### #',
    '#.#c#. . .#c .#',
    '# # # ### ### #',
    '#. .#. .#. . .#',
    '# ##### # ### #',
    '#. . .#. M .#.#',
    '### # ##### # #',
    '#. .#. . .#.#.#',
    '# ####### # # #',
    '#. . c#. .#. .#',
    '# ##### ##### #',
    '#. . . . . .#X#',
    '# ##### #######',
    '#. .#. . . . c#',
    '###############',
  ],
  [
    '###############',
    '#c . . . .#. .#',
    '####### ##### #',
    '#X#. . . . . .#',
    '# ####### #####',
    '#. . . . .#c .#',
    '# ### # ##### #',
    '#.#. .#. . . .#',
    '# # ##### #####',
    '#.#. M .#. . .#',
    '# ##### ##### #',
    '#. c#. . .#. .#',
    '# ######### ###',
    '#. .#. . . . c#',
    '# ### ### #####',
    '#. .#. . m . E#',
    '###############',
  ],
];
/**
 * Letters missing here, such as the plain '.', get type 0 in `cellsOf`.
 */
const types: Record<string, number> = {
  E: DiGongMapPosType.enter,
  X: exit,
  m: res,
  M: monster,
  c: chest,
};
/** Layers are keyed by ten times their palace and their number. */
const letterOf = (index: number, { x, y }: GridPos, across = 0, down = 0) =>
  mazes[(index % 10) - 1]?.[2 * y + 1 + down]?.[2 * x + 1 + across] ?? '#';

/**
 * Reads `guardOf` and `palaceOf`, constants defined further down, so it mustn't be called while
 * the module is still loading.
 */
function cellsOf(index: number): MazeCell[] {
  // A text of 15 by 17 characters holds 7 by 8 cells, hence 56 places. Place 8 is x 1, y 1, found
  // at column 3 of row 3.
  return range(0, 55).map((place) => {
    const cell = { x: place % 7, y: Math.floor(place / 7) };
    const side = (across: number, down: number) => Number(letterOf(index, cell, across, down) !== '#');
    // A side is 1 where the character next to the cell isn't a wall. On layer 1 the chest at x 1,
    // y 1 has walls on three sides, so only `d` is 1.
    const sides = { l: side(-1, 0), r: side(1, 0), u: side(0, -1), d: side(0, 1) };
    const letter = letterOf(index, cell);
    // Every cell gets a `nid`, even an empty one; it's the type that tells whether a guard stands
    // there.
    return { ...cell, ...sides, type: types[letter] ?? 0, nid: guardOf(index, letter) };
  });
}

/** The lesser and the greater guard of each palace. */
const guards: readonly (readonly [MonsterName, MonsterName])[] = [
  ['ghost', 'skeleton'],
  ['snowWolf', 'iceGiant'],
  ['fireImp', 'fireGod'],
  ['forestSpider', 'forestHydra'],
  ['demon', 'boneKing'],
];
/**
 * The order gives the palace its number. `guards` and `stone` are lists in the same order, so a
 * new palace needs an entry in each.
 */
const palaces: [name: string, icon: string, place: PlaceName, lv: number][] = [
  ['黄泉宫', 'dungeon-gate', 'cave', 11],
  ['寒狱宫', 'frozen-block', 'winter', 31],
  ['炎罗宫', 'fire-shrine', 'volcano', 91],
  ['森罗宫', 'evil-tree', 'forest', 111],
  ['无间宫', 'death-skull', 'night', 131],
];
/** The stone that each is built of. */
const stone = ['desert', 'sea', 'volcano', 'forest', 'heaven'] satisfies PlaceName[];
/**
 * Has to equal the number of mazes. With more layers than mazes, `newLayer` would read nothing but
 * walls and fail to find an entrance.
 */
const LAYERS = 2;
const STEP_DOWN = 100;
const COST = `${ItemIds.stone}:${STEP_DOWN}`;
const LOOT = toPairList(`${ItemIds.GY}:200;1203:2`);
const SWEEP_TIME = 20_000;

interface State {
  ps: number[];
  shops: Record<number, number>;
  dvo?: PalaceRun;
  ulsw?: boolean;
  /**
   * The number of the palace being swept, or 0 for none.
   */
  sdc: number;
  /**
   * The moment at which the sweep will be done, set in advance when it starts.
   */
  sweptAt: number;
}

/**
 * Turns a layer index into a position in the lists: 31 and 32 both give 2, the third palace.
 */
const palaceOf = (index: number) => Math.floor(index / 10) - 1;
/**
 * Any letter but 'M' gives the lesser guard.
 */
const guardOf = (index: number, letter: string) => alone(guards[palaceOf(index)]![letter === 'M' ? 1 : 0]);

function newLayer(index: number, before?: PalaceRun): PalaceRun {
  const maps = cellsOf(index);
  const { x, y } = maps.find(({ type }) => type === DiGongMapPosType.enter)!;
  const news = { index, p: { x, y }, roads: [{ x, y }], deals: [], maps };
  // The order of the spreads matters. `before` overrides the full health and the empty boons, so
  // these carry over, and `news` then replaces everything tied to the old layer.
  return { hp: 10_000, thp: 10_000, bs: [], ...before, ...news };
}

const runOf = ({ dvo }: State) => ({ dvo, index: dvo?.index ?? 0 });

function sweepOf({ sdc, sweptAt }: State) {
  // A `swcd` of -1 stands for no sweep, as 0 would look like one that is finished.
  return { sdc, ...(sdc ? { swcd: timeLeft(sweptAt), swOb: LOOT } : { swcd: -1 }) };
}

function whole(state: State) {
  const { ps, shops, ulsw } = state;
  return { ps, shops, ulsw, os: range(1, palaces.length), ...runOf(state), ...sweepOf(state) };
}

function takeExit(state: State, run: PalaceRun, player: Player): Reply {
  const isLast = run.index % 10 === LAYERS;
  const reply = paying(player, COST, () => {
    // The set keeps a palace that is passed again from being listed twice.
    if (isLast) state.ps = [...new Set([...state.ps, Math.floor(run.index / 10)])];
    // Leaving the last layer clears the run, which lets the next palace be selected; otherwise 31
    // leads to 32.
    state.dvo = isLast ? undefined : newLayer(run.index + 1, run);
    return { st: MapMoveSt.win, index: state.dvo?.index ?? 0, ps: isLast ? state.ps : undefined, ob: LOOT };
  });
  // The next layer comes by itself.
  if (!reply.state && state.dvo) reply.pushes = { ...reply.pushes, PALACE_DATA_PUSH: { dvo: state.dvo } };
  return reply;
}

/** What waits on the cell that the player has stopped on. */
function meet(run: PalaceRun, player: Player) {
  const letter = letterOf(run.index, run.p);
  // Cells in `deals` have been dealt with, so walking back to a chest or a guard brings nothing
  // more.
  if (!'mMc'.includes(letter) || run.deals?.some((cell) => isSameCell(cell, run.p))) return {};
  // Stores the very object in `run.p`. That works because a move replaces `run.p` and doesn't
  // alter its coordinates.
  run.deals?.push(run.p);
  if (letter === 'c') return { ob: findFor(player) };
  // Each maze has two guards, so before boons a whole palace takes 6000 of the 10,000 health. The
  // boons on offer wait in `sels` until one is picked.
  Object.assign(run, { hp: run.hp - 1500, sels: boonsFor(player, letter === 'M') });
  const foe = { group: guardOf(run.index, letter) };
  const ground = `indoors_${palaces[palaceOf(run.index)]![2]}` as const;
  return { rst: fightReport(player, { foe, ground, won: true }) };
}

/**
 * Sets up a run in palace 2, layer 1, with the 20 cells of the upper left part already walked.
 */
const underWay = (state: State) => {
  const roads = cellsOf(21).filter(({ x, y }) => x < 5 && y < 4);
  state.dvo = { ...newLayer(21), p: { x: 3, y: 2 }, roads, bs: [1, 3, 1], hp: 7000 };
};

/** The palaces. */
export default defineSandbox<State>({
  state: () => ({ ps: [1], shops: {}, sdc: 0, sweptAt: 0 }),
  newDay: ({ shops }) => ({ PALACE_PUSH: { shops: renew(shops) } }),
  replies: {
    PALACE_LOAD_REQ: (_request, state) => ({ body: whole(state) }),
    PALACE_LOADDATA_REQ: (_request, state) => ({ body: runOf(state) }),
    PALACE_SEL_REQ: ({ cid }, state) => {
      // A run and a sweep exclude each other, and a run under way must end before another palace
      // is entered.
      if (state.dvo || state.sdc) return REFUSED;
      state.dvo = newLayer(Number(cid) * 10 + 1);
      return { body: runOf(state) };
    },
    PALACE_MOVE_REQ: ({ moves }, state, player) => {
      const run = state.dvo;
      const cells = run && readMoves(moves, run.p);
      if (!run || !cells) return REFUSED;
      // The whole path is added to the roads, but only its last cell becomes the position. Guards
      // and chests that are merely passed don't react.
      run.roads?.push(...cells);
      run.p = cells.at(-1) ?? run.p;
      // The exit is handled before `meet`, as it may replace or end the run.
      if (letterOf(run.index, run.p) === 'X') return takeExit(state, run, player);
      // `meet` is spread before `dvo` is copied, so the copy already has the lowered health and
      // the new boons. The maps are left out because they don't change within a layer.
      return paying(player, [], () => ({
        st: MapMoveSt.stop,
        ...meet(run, player),
        dvo: { ...run, maps: undefined },
      }));
    },
    PALACE_SELBUFF_REQ: ({ buff }, { dvo }) => {
      if (!dvo?.sels?.includes(Number(buff))) return REFUSED;
      // Clearing the offer first means that one victory yields one boon; a repeated request is
      // refused.
      dvo.sels = undefined;
      dvo.bs?.push(Number(buff));
      applyBoon(dvo, Number(buff));
      return { body: { sf: buff, dvo } };
    },
    PALACE_SHOP_REQ: ({ gid, num }, { shops }, player) => {
      const reply = trade(gid, num, shops, bagOf(player));
      return { ...reply, body: { ...reply.body, shops } };
    },
    PALACE_UNLOCKSWEEP_REQ: (_request, state) => {
      state.ulsw = true;
      return { body: { ulsw: true } };
    },
    // `sdc` is cleared only when the reward is taken, so a finished sweep still blocks the next
    // one until then.
    PALACE_SWEEP_REQ: ({ cid }, state, player) =>
      paying(player, !state.sdc && `${ItemIds.stone}:200`, () =>
        sweepOf(Object.assign(state, { sdc: Number(cid), sweptAt: Date.now() + SWEEP_TIME })),
      ),
    // Once `sdc` is 0, `sweepOf` no longer reports loot, so the reward is named separately in
    // `ob`.
    PALACE_SWEEPRW_REQ: (_request, state, player) =>
      paying(player, state.sdc > 0 && state.sweptAt <= Date.now() && [], () => ({
        ...sweepOf(Object.assign(state, { sdc: 0 })),
        ob: LOOT,
      })),
  },
  stages: {
    幽冥地宫: {
      // Drops the run and the list of passed palaces. The shop counts and a sweep under way stay.
      每周重置: (state) => ({
        PALACE_PUSH: { ...whole(Object.assign(state, { dvo: undefined, ps: [] })), week: 1 },
      }),
    },
  },
  tables: {
    palace_init: initTable({ openLv: 20 }),
    tips_help: {
      5: {
        value: `每座地宫共${LAYERS}层，点一处看得见的地面便会前往。<br/>斩尽守卫，出口方开；每下一层消耗${STEP_DOWN}灵石，漏开的宝箱不能回取。<br/>战斗会损耗气血，得胜后可选一项增益。<br/>通关过的地宫可以扫荡。`,
      },
    },
    palace_base: numbered(
      palaces.map(([name, , , lv], index) => ({
        ...{ type: index + 1, name, lv, icom: `dg_img_gong${index + 1}_png`, shut: 1 },
        map: range(1, 3)
          .map((look) => `dg_img_floor${index + 1}_${look}_png`)
          .join(),
        obstacles: `dg_img_wall${index + 1}_h_png,dg_img_wall${index + 1}_v_png`,
        border: `dg_img_border${index + 1}_png`,
      })),
    ),
    palace_map: Object.fromEntries(
      range(1, 5).flatMap((type) =>
        range(1, LAYERS).map((layer) => [type * 10 + layer, { type, layer, cost: COST }]),
      ),
    ),
    palace_buff: runBuffs(['破军·增攻', '回春·添血', '金身·强体']),
    palace_icon: Object.fromEntries([1, 2, 5].map((id) => [id, { image: `fb_icon_${id}_png`, zoom: 0.85 }])),
  },
  texts: {
    6163: '境界不足，还进不得{0}',
    9212: '地宫之中迷雾重重。点一处看得见的地面便会前往。斩尽守卫，出口方开；一踏上去便到下一层，漏开的宝箱不能回取。',
    9213: '此层已破，前路更深。',
    9215: '尚有守卫未除，出口不开',
    9216: '这座地宫尚未开启',
    9217: '{0} {1}/{2} 层',
    9218: '下行消耗 {0}',
    9219: '守卫 {0}',
    9220: '未开宝箱 {0}',
    9223: '继续探寻',
    9224: '<font color="{0}">{1}</font>可入',
    9225: '气血',
    9226: '已得增益',
    9228: '当前状态',
    9229: '点选一项增益，再点一次可看详情<br/>不选便确定，则随机得一项',
    9238: '新的一周已至，地宫重置',
    9257: '增益详情',
    9258: '<font color="{0}">跳过战斗</font>',
    10016: '每周可入 {0} 次',
    10017: '不限次数',
    10020: '境界已高，请入更深的地宫',
    10185: '正在扫荡中',
  },
  titles: { dg_fonts_title_png: '幽冥地宫' },
  pictures: {
    ...Object.fromEntries(
      palaces.map(([, icon, place], index) => [
        `dg_img_gong${index + 1}_png`,
        { kind: 'banner', size: [672, 168], icon, place },
      ]),
    ),
    ...entries({
      dg_btn_duihuan_png: ['兑换', 'trade gold'],
      dg_btn_zhuangtai_png: ['状态', 'heart-plus red'],
    }),
    dg_bg_digong_jpg: { kind: 'backdrop', place: 'cave' },
    dg_img_shouling_png: { kind: 'hero', icon: 'dungeon-gate', tone: 'purple' },
    dg_img_ysd_png: { kind: 'stamp', text: '已超越' },
    dg_img_ttg_png: { kind: 'stamp', text: '已通关' },
    dg_img_wjs_png: { kind: 'stamp', text: '未解锁' },
    'dg_img_floor*_png': { kind: 'slab', place: stone },
    'dg_img_wall*_h_png': { kind: 'partition', place: stone },
    'dg_img_wall*_v_png': { kind: 'partition', size: [18, 115], place: stone },
    'dg_img_border*_png': { kind: 'hall', place: stone },
    'dg_buff_*_png': {
      kind: 'skill',
      icon: ['jian', 'gourd', 'shield'],
      tone: ['red', 'green', 'gold'],
    },
  },
  visits: [
    {
      open: ['DiGongView'],
      given: (state) => {
        // The end time is taken when the visit is prepared, so the countdown has its full 20
        // seconds.
        Object.assign(state, { sdc: 2, sweptAt: Date.now() + SWEEP_TIME });
      },
    },
    { open: ['DiGongTipView', 1], within: ['DiGongView'] },
    { open: ['DiGongTipView', 2], within: ['DiGongView'] },
    { open: ['DiGongMapView'], given: underWay },
    { open: ['DiGongBuffView'], given: underWay },
    { open: ['DiGongBuffSelectView', [1, 2, 3]], cause: 'a guard of the palace is beaten' },
    ['DiGongBuffDetailView', { vo: { icon: 'dg_buff_1_png', name: '破军', test: '攻击提升' } }],
    ['DiGongGuideView', LOOT],
  ],
});
