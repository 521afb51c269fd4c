/*
 * Lays out five towers of 64 floors, decides the climbs and reports how far a player is. Floors,
 * keepers and puzzle boards are built once at load from a few short lists, and the same rows feed
 * the tables and the request handlers. Progress is a single list of cleared floor ids, from which
 * height, next floor and standing are reckoned. A won fight or a solved puzzle ends in clear,
 * which books the floor and pays its reward; a puzzle stays in the state between its start and the
 * turn that solves it.
 */
import { entries } from '@sandbox/art/look';
import { bagOf } from '@sandbox/Bag';
import { fightReport } from '@sandbox/fights/fightReport';
import { byId, initTable, numbered, REFUSED, range } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { canBeat, guardianLevels, LEVELS_OF_A_REALM, levelOf } from '@sandbox/levelOf';
import { defineSandbox, type Player, type Reply } from '@sandbox/module';
import npcs, { alone, type MonsterName } from '@sandbox/modules/common/common-npcs';
import { person, powerOfRole } from '@sandbox/people';
import { standings } from '@sandbox/standings';
import { Told } from '@sandbox/Told';
import { ItemIds } from '@/common/config/ItemIds';
import { RankIds } from '@/common/rank/RankIds';
import { toPairList } from '@/framework/helpers/rewards';
import { type BoardCell, traceFlow } from '@/game/module/adventure/tower/board';
import { FLOORS_A_TOWER, GameType, Tower } from '@/game/module/adventure/tower/TeavenlyTowerConst';

const TOP = 64;
/** Each so many floors of the first tower a puzzle takes the place of the keeper. */
const PUZZLES = 4;
const FURTHER = [2, 3, 4, 5];
/**
 * Index 0 is tower 1, as in LOOKS and KEEPERS, so the three lists must keep the same order.
 */
const NAMES = ['通天塔', '锻造塔', '神灵塔', '仙灵塔', '元魂塔'];
const LOOKS = [
  ['pagoda', 'day'],
  ['iron-pagoda', 'volcano'],
  ['stupa', 'dusk'],
  ['watch-post', 'forest'],
  ['star-tower', 'night'],
] as const;
/** Who keeps the floors of each tower, by turns. */
const KEEPERS: readonly MonsterName[][] = [
  ['guard', 'lion', 'golem', 'eagle'],
  ['fireImp', 'golem', 'fireGod'],
  ['guard', 'deity', 'lion'],
  ['fox', 'snake', 'hydra'],
  ['ghost', 'skeleton', 'demon'],
];
/**
 * Weekdays by tower, Monday 1 to Sunday 7. The table, the help text and TOWER_QUERY_REQ read the
 * same lists.
 */
const DAYS: Record<number, number[]> = { 2: [1, 3, 5], 3: [2, 4, 6], 4: [1, 4, 7], 5: [3, 6, 7] };
const YIELDS: Record<number, number[]> = {
  1: [1003, 1203],
  2: [1203, 1204, 1206],
  3: [1107, 1109],
  4: [1007, 1008, 1010],
  5: [1303, 1305],
};

/** What the top floor brings besides. */
const SUMMIT = `${ItemIds.gold}:500`;

/** The channels of every puzzle, by `MapType`. */
const BOARD = ['21221', '12112', '22121', '11221', '21122'];
/**
 * The row, counted from 1, where the flow comes in on the left; EXIT is the row where it must
 * leave on the right.
 */
const ENTRANCE = 2;
const EXIT = 4;

/**
 * The ids of the first tower equal its floor numbers, which climbed relies on.
 */
const firstOf = (type: number) => (type === Tower.TDTower ? 1 : type * FLOORS_A_TOWER + 1);

/** From which level on the first tower and the further ones let players in. */
const [OPENS, FURTHER_OPENS] = [6, 40];
const npcId = itemIds('adventure', 'tower');
/**
 * Floors stay below 100, so the numbers of two towers don't collide: floor 64 of tower 1 is 164,
 * floor 1 of tower 2 is 201.
 */
const groupOn = (tower: number, floor: number) => npcId(100 * tower + floor);

/** The higher a floor lies, the further its keeper has come. The lowest are for who has just been let in. */
const keepers = KEEPERS.flatMap((names, index) => {
  /** How many have kept a floor up to this one. */
  const met = (floor: number) => (index ? floor : floor - Math.floor(floor / PUZZLES));
  // On the first tower puzzles don't count: 64 floors have 48 keepers, and floor 4 has the same
  // count as floor 3, namely 3.
  const levelAt = guardianLevels(index ? FURTHER_OPENS : OPENS, met(TOP));
  // Puzzle floors get a row as well, so a tower fills exactly TOP rows and the first TOP are those
  // of the first tower, which floorsUpTo needs. Names go round: with four of them, floor 5 has the
  // first again.
  return range(1, TOP).map((floor) => ({
    ...{ id: groupOn(index + 1, floor), floor, level: levelAt(met(floor)) },
    name: names[(floor - 1) % names.length]!,
  }));
});

/** How many floors of the first tower are behind who has come so far and plays daily: the next keeper is a match for him. */
export const floorsUpTo = (level: number) =>
  keepers.slice(0, TOP).filter((keeper) => keeper.level + LEVELS_OF_A_REALM <= level).length;

/**
 * A floor brings as many of each item as its number: floor 10 of the first tower gives
 * 1003:10;1203:10. The top floor has no `nextid` and adds SUMMIT.
 */
const floorsOf = (dragontype: number) =>
  range(1, TOP).map((floor) => {
    const id = firstOf(dragontype) + floor - 1;
    return {
      id,
      dragontype,
      type: dragontype === Tower.TDTower && floor % PUZZLES === 0 ? GameType.GAME : GameType.FIGHT,
      mons: String(groupOn(dragontype, floor)),
      ...(floor < TOP && { nextid: id + 1 }),
      reward: [
        ...(YIELDS[dragontype] ?? []).map((item) => `${item}:${floor}`),
        ...(floor === TOP ? [SUMMIT] : []),
      ].join(';'),
    };
  });

const heavenly = floorsOf(Tower.TDTower);
const further = FURTHER.flatMap(floorsOf);
const floorOf = (id: unknown) => [...heavenly, ...further].find((floor) => floor.id === id);
const perTower = <Value>(value: (type: number) => Value) =>
  Object.fromEntries(FURTHER.map((type) => [type, value(type)]));
/**
 * An array inside a template is joined by commas, which gives 2:1,3,5;3:2,4,6 and so on.
 */
const listing = (lists: Record<number, number[]>) =>
  FURTHER.map((type) => `${type}:${lists[type]}`).join(';');

/**
 * Five rows for a puzzle floor, with the same channels on each: floor 4 has the ids 401 to 405.
 * The mark `|1` goes to the first cell of row 2 and the last of row 4.
 */
const boardRows = heavenly
  .filter(({ type }) => type === GameType.GAME)
  .flatMap(({ id: chapter }) =>
    BOARD.map(([x1, x2, x3, x4, x5], index) => {
      const marked = (cell: string | undefined, row: number) => (index + 1 === row ? `${cell}|1` : cell);
      return {
        id: chapter * 100 + index + 1,
        chapter,
        x1: marked(x1, ENTRANCE),
        x2,
        x3,
        x4,
        x5: marked(x5, EXIT),
      };
    }),
  );

interface State {
  told: Told;
  pass: number[];
  puzzle?: { id: number; map: BoardCell[] } | undefined;
}

/**
 * A count is enough for the height, because floors are cleared from the bottom up and clear books
 * an id once.
 */
const heightIn = ({ pass }: State, type: number) =>
  pass.filter((id) => floorOf(id)?.dragontype === type).length;
const towerBoards: [board: number, tower: number][] = [
  [RankIds.tower, Tower.TDTower],
  [RankIds.DZTower, Tower.DZTower],
  [RankIds.SLTower, Tower.SLTower],
  [RankIds.XLTower, Tower.XLTower],
  [RankIds.YHTower, Tower.YHTower],
];
// Runs on import. A board gets a function, which reckons the height from the player's state when
// it is called.
for (const [board, tower] of towerBoards) {
  standings.set(board, (player) => heightIn(player.stateOf<State>('tower'), tower));
}

/** How many of a hundred people have cleared fewer floors. */
const surpassed = (floors: number) => Math.floor(40 + (59 * floors) / TOP);

/**
 * With 6 floors cleared this is the seventh. After the top it stays on the top floor, so 63 and 64
 * cleared look alike here, and `ap` and `apMap` tell them apart.
 */
const nowIn = (state: State, type: number) => firstOf(type) + Math.min(TOP - 1, heightIn(state, type));

const progress = (state: State) => ({
  pass: state.pass,
  now: nowIn(state, Tower.TDTower),
  ap: heightIn(state, Tower.TDTower) === TOP,
  nowMap: perTower((type) => nowIn(state, type)),
  apMap: perTower((type) => heightIn(state, type) === TOP),
});

/** A floor pays the first time only. */
function clear(id: number, state: State, player: Player, more: object): Reply {
  if (state.pass.includes(id)) return { body: more };
  // Booked before progress is reckoned, or the reply would still show the old floor.
  state.pass.push(id);
  return {
    body: { ...state.told.news(progress(state)), ...more },
    pushes: bagOf(player)
      .give(toPairList(floorOf(id)?.reward))
      .news(),
  };
}

/**
 * Replaces the whole list, so floors of the further towers are gone too.
 */
const climbed = (floors: number) => (state: State) => {
  state.pass = range(1, floors);
};

/** The five towers; every fourth floor of the first is a puzzle. */
export default defineSandbox<State>({
  state: () => ({ told: new Told(), pass: [] }),
  veteran: climbed(6),
  yesterday: (state, player) => climbed(floorsUpTo(levelOf(player)))(state),
  replies: {
    TOWER_LOAD_REQ: (_request, state) => ({ body: { ...state.told.all(progress(state)), pvo: {} } }),
    TOWER_START_FIGHT_REQ: ({ cid }, state, player) => {
      const floor = floorOf(cid);
      // An unknown id has no type and is refused here too. Only the next floor can be fought,
      // though the top one of a further tower stays open after it is cleared and then pays
      // nothing.
      if (floor?.type !== GameType.FIGHT || floor.id !== nowIn(state, floor.dragontype)) return REFUSED;
      const ground = `indoors_${LOOKS[floor.dragontype - 1]![1]}` as const;
      const group = Number(floor.mons);
      const won = canBeat(player, group);
      const rst = fightReport(player, { foe: { group }, won, ground });
      // Defeat books nothing and can be tried again. After a victory the height is read before
      // clear adds this floor, hence the one more: the very first floor gives 40, the top 99.
      if (!won) return { body: { rst } };
      return clear(floor.id, state, player, { rst, p: surpassed(heightIn(state, floor.dragontype) + 1) });
    },
    TOWER_START_GAME_REQ: ({ cid }, state) => {
      const floor = floorOf(cid);
      // Cleared puzzles may be played again, unlike lower fights: with 7 as the next floor, 4
      // opens and 8 doesn't.
      if (floor?.type !== GameType.GAME || floor.id > nowIn(state, Tower.TDTower)) return REFUSED;
      // How a cell starts depends on its place and the floor alone, so a floor begins the same way
      // each time. Puzzle ids are multiples of 4, which keeps `v` whole, from 1 to 4: the first
      // cell has 3 on floor 4 and 4 on floor 8.
      const map = BOARD.flatMap((row, y) =>
        [...row].map((kind, x) => ({
          x: x + 1,
          y: y + 1,
          pair: { k: Number(kind), v: ((x * 3 + y * 2 + floor.id / 4 + 1) % 4) + 1 },
        })),
      );
      state.puzzle = { id: floor.id, map };
      return { body: { map: { map } } };
    },
    TOWER_SWITCH_REQ: ({ x, y }, state, player) => {
      // Without an open puzzle the map is empty, no channel is found and the turn is refused.
      const { id = 0, map = [] } = state.puzzle ?? {};
      const channel = map.find((cell) => cell.x === x && cell.y === y)?.pair;
      if (!channel) return REFUSED;
      // A turn goes 1, 2, 3, 4 and back to 1, and changes the board kept in the state.
      channel.v = (channel.v % 4) + 1;
      if (traceFlow(map, ENTRANCE).exit !== EXIT) return { body: { map: { map } } };
      state.puzzle = undefined;
      return clear(id, state, player, { map: { map }, isFinish: true });
    },
    TOWER_EXIT_REQ: (_request, state) => {
      state.puzzle = undefined;
      return {};
    },
    TOWER_VIEW_REQ: ({ cid }, _state, player) => {
      const isFight = floorOf(cid)?.type === GameType.FIGHT;
      // The same floor shows the same three people: 64 gives 64, 65 and 66.
      const clears = [40, 25, 31].map((time, index) => {
        const avo = person((Number(cid) + index) % 100);
        return { actVo: { avo: { ...avo, s: powerOfRole(avo.aid, player) } }, isFight, time };
      });
      return { body: { pvo: { [Number(cid)]: clears } } };
    },
    // getDay gives 0 for Sunday, which `|| 7` turns into the 7 of DAYS.
    TOWER_QUERY_REQ: ({ type }) => ({
      body: { isOpen: DAYS[Number(type)]?.includes(new Date(Date.now()).getDay() || 7) },
    }),
  },
  tables: {
    tower_init: initTable({
      name: NAMES.map((name, index) => `${index + 1}:${name}`).join(';'),
      OpenDay: listing(DAYS),
      show: listing(YIELDS),
      openLv: OPENS,
      tzopenLv: FURTHER_OPENS,
      tzseverDate: 3,
      tzimm: 1,
    }),
    npc_monster: byId(
      keepers.map(({ id, name, level }) => ({
        ...npcs.tables?.npc_monster?.[alone(name)],
        ...{ id, level, hptransform: level * 50 },
      })),
    ),
    // One keeps a floor alone, and every third floor is kept by three.
    npc_group: Object.fromEntries(
      keepers.map(({ id, floor }) => [id, { pos3: id, ...(floor % 3 === 0 && { pos2: id, pos4: id }) }]),
    ),
    tower_chapter: byId(heavenly),
    tower_dzchapter: byId(further),
    tower_map: byId(boardRows),
    tower_buff: numbered(
      range(1, 3).map((lv) => ({
        lv,
        all: `${lv * 2}%`,
        needVal: lv * 4,
        buffDesc: '塔中属性再升2%',
      })),
    ),
  },
  texts: {
    176: '挑战',
    1412: '我的名次：未上榜',
    1668: '尚未开启',
    10270: '第{0}层',
    10271: '破阵用时',
    10272: '通关奖励',
    10273: '本层详情',
    10274: '再次破阵',
    10277: '守塔者技高一筹。再突破一两重，或提升战力，便可取胜',
    10278: '通关{0}层',
    10279: '，胜过{0}%的道友',
    10301: '战力 {0}',
    10304: '灵脉未通，破阵失败',
    10344: '我的层数：{0}',
    10402: `通天塔共${TOP}层，不限挑战次数，败了可以再来。<br/>守塔者未高出你一个大境界，或你的战力胜过同境之人，便能取胜，再上一层；每逢第四层是灵脉阵，转动灵脉，将入口与出口接通便可通过。<br/>每层首次通关有奖励，层数越高越丰厚，登顶另得仙石五百。`,
    ...Object.fromEntries(
      FURTHER.map((type) => [
        10426 + type,
        `${NAMES[type - 1]}每逢周${DAYS[type]!.map((day) => '一二三四五六日'[day - 1]).join('、')}开放，共${TOP}层，不限挑战次数。<br/>每层首次通关有奖励，层数越高越丰厚，登顶另得仙石五百。`,
      ]),
    ),
    10532: '行囊已满，请先整理',
    10586: '每日开放',
    10587: '每周{0}开放',
  },
  titles: {
    tdt_fonts_title_png: '通天塔',
    ...Object.fromEntries(NAMES.map((name, index) => [`tdt_fonts_${index + 1}_png`, name])),
  },
  pictures: {
    ...entries({
      tdt_btn_paihang_png: ['排行', 'podium gold'],
      tdt_btn_xq_png: ['详情', 'tied-scroll paper'],
    }),
    tdt_img_bg_jpg: { kind: 'scene', place: 'heaven' },
    ...Object.fromEntries(
      LOOKS.map(([icon, place], index) => [
        `tdt_img_${index + 1}_png`,
        { kind: 'banner', text: NAMES[index], icon, place },
      ]),
    ),
    'tdt_img_t1_*_png': { kind: 'towerStorey', tone: 'amber' },
    'tdt_img_t2_*_png': { kind: 'towerStorey', tone: ['jade', 'orange', 'purple', 'green', 'blue'] },
    'tdt_img_yun*_png': { kind: 'thickCloud', size: [420, 210] },
    'tdt_img_map*_png': (kind) => ({ kind: kind === '1' ? 'straightChannel' : 'bentChannel' }),
    tdt_img_zhen_png: { kind: 'skill', icon: 'maze', tone: 'cyan' },
    tdt_img_tg_png: { kind: 'stamp', text: '已通关' },
    tiaozhuang: { motion: 'halo', tone: 'cyan', size: [120, 120] },
    guaiwan: { motion: 'halo', tone: 'cyan', size: [120, 120] },
  },
  visits: [
    ['TowerOtherView'],
    ['TeavenlyTowerView', Tower.TDTower],
    { open: ['TeavenlyTowerView', Tower.TDTower], given: climbed(7) },
    { open: ['TeavenlyTowerView', Tower.TDTower], given: climbed(TOP) },
    ['TeavenlyTowerView', Tower.SLTower],
    { open: ['TeavenlyTowerGameView', 4], given: climbed(7) },
    { open: ['TeavenlyTowerDetailView', floorOf(4)], given: climbed(7) },
    ['TeavenlyTowerDetailView', floorOf(1)],
    ['TeavenlyTowerRankView', Tower.TDTower],
  ],
});
