/*
 * Runs an exploration of a lattice of cells, where a move may start a small game, spring a trap or
 * lead to a fight. `move` sets the event off, the game requests go through `playing`, which
 * accepts them only while the matching event runs under the player, and `finish` closes the cell,
 * adds points and uncovers its neighbours. The boss on the last cell ends the run through
 * `endRun`, which turns points into tokens, a grade and reward boxes. Energy limits how many runs
 * and sweeps can start; it is credited lazily, whenever `rested` is called.
 */
import { bagOf } from '@sandbox/Bag';
import { chance, shuffled } from '@sandbox/chance';
import { fightReport } from '@sandbox/fights/fightReport';
import { findFor } from '@sandbox/giving';
import { paying, REFUSED, range, SHORT } from '@sandbox/growth';
import type { Answer } from '@sandbox/module';
import {
  type Body,
  defineSandbox,
  type GuardedVisit,
  type Opening,
  type Player,
  type Row,
} from '@sandbox/module';
import { alone } from '@sandbox/modules/common/common-npcs';
import { ownLook, person } from '@sandbox/people';
import { CollectType } from '@/framework/helpers/CollectType';
import { getXPairs, toPairList } from '@/framework/helpers/rewards';
import {
  cellOfKey,
  ENDED_WITH_BOXES,
  type RuinsCell,
  RuinsEventType,
  RuinsMapData,
  RuinsSeverType,
  RuinsType,
} from '@/game/module/adventure/ruins/RuinsConst';
import { Lattice } from '@/game/module/adventure/shared/Lattice';
import {
  DISCOUNTS,
  EVENTS,
  EXCHANGES,
  eventRow,
  GRADES,
  QUIZ,
  rightAnswer,
  ruinsContent,
  TOKEN,
  TRAP_DAMAGE,
} from './ruinsContent';

const { boss, shop, reply, code, dice, qiyu, card, chess, guess, jiguan } = RuinsEventType;
/**
 * A cell goes from covered (`one`) to uncovered (`two`), while its event runs it is `three`, and
 * once done it is `five`.
 */
const { one, two, three, five } = RuinsSeverType;
/**
 * Keys are written as row, then column, so y comes before x.
 */
const [START, END] = ['1:3', '9:3'];
const MOST_ENERGY = 8;
/** The time in which a point of energy comes back. */
const REST = 1_800_000;
/**
 * Counts whole half hours on the clock, so energy comes back at fixed moments and not half an hour
 * after it was spent.
 */
const restsSoFar = () => Math.floor(Date.now() / REST);
/** Another one in each run. */
const codeOf = ({ told: { sucTimes } }: State) => {
  const runs = Object.values(sucTimes).reduce((sum, times) => sum + times, 0);
  // Gives 47 for the first run and 23 for the second, always between 10 and 70. The sum changes
  // only when a run ends, so the code holds throughout a run.
  return 10 + ((37 * (runs + 1)) % 61);
};
const lootFor = (player: Player) => [{ k: TOKEN, v: 10 }, ...findFor(player)];
/**
 * The squares of the board are numbered row by row from 0: three rows, three columns, two
 * diagonals.
 */
const LINES = [
  [0, 1, 2],
  [3, 4, 5],
  [6, 7, 8],
  [0, 3, 6],
  [1, 4, 7],
  [2, 5, 8],
  [0, 4, 8],
  [2, 4, 6],
];
const lattice = new Lattice(RuinsMapData, 1);

/** What all games begin with: another one each time. */
const newGames = () => ({
  cupPoint: chance(3),
  pswTimes: 6,
  cards: shuffled([...range(1, 6), ...range(1, 6)]),
  cardUse: [] as number[],
  cardTimes: 0,
  cardFast: 8,
  goBangArr: [0, 0, 0, 0, 0, 0, 0, 0, 0],
  books: shuffled(range(1, QUIZ.length)).slice(0, 3),
  bookNum: 0,
  bookSuc: 0,
  adventureID: 1,
  storeShop: Object.keys(DISCOUNTS).map(Number),
  storeExchange: [] as number[],
});

interface State {
  /**
   * The part that is sent to the client as it stands. `rests`, `best` and `cells` stay outside it.
   */
  told: {
    fid: number;
    curGrid: string;
    point: number;
    energy: number;
    blood: number;
    skipTimes: number;
    buffMap: Record<number, number>;
    gradeId: number;
    rewardTimes: number;
    canSweeps: number[];
    sucTimes: Record<number, number>;
    exchange: Record<number, number>;
  };
  games: ReturnType<typeof newGames>;
  /** What `restsSoFar` was when energy last came back, and the most points of a run on each floor. */
  rests: number;
  best: Record<number, number>;
  /** The state of each cell, by key. */
  cells: Record<string, number>;
  /** The player is told of his run when he logs in. */
  greets?: boolean;
}

/**
 * The lattice may name places that don't exist on the map; only keys listed in `EVENTS` remain.
 */
const around = (key: string) =>
  lattice
    .diagonalsOf(cellOfKey(key))
    .map(({ x, y }) => `${y}:${x}`)
    .filter((near) => near in EVENTS);

function cellOf({ cells }: State, key: string): RuinsCell {
  const type = key === START ? RuinsType.start : key === END ? RuinsType.end : RuinsType.plain;
  // A cell without an entry counts as covered, which is why `begin` can simply empty the record.
  return { key, type, event: EVENTS[key], state: cells[key] ?? one };
}

/** The energy that there is by now, and the time until more comes. */
function rested(state: State): { energy: number; nextCd: number } {
  // Not a mere reading: it credits the energy due. That is why starting a run or a sweep calls it
  // before looking at the energy.
  const { told, rests } = state;
  // Moves on even when the energy is full, so time spent at the limit isn't saved up. With energy
  // 5 and two half hours gone it becomes 7; with five gone it stops at 8.
  state.rests = restsSoFar();
  told.energy = Math.min(MOST_ENERGY, told.energy + state.rests - rests);
  return { energy: told.energy, nextCd: told.energy < MOST_ENERGY ? REST - (Date.now() % REST) : 0 };
}

/**
 * `rested` must follow `told` in the spread, so that its fresh energy replaces the older value.
 */
const whole = (state: State) => ({
  ...state.told,
  ...rested(state),
  ...state.games,
  gid: state.told.curGrid,
  grids: Object.keys(EVENTS).map((key) => cellOf(state, key)),
});

function begin(state: State, fid: number): void {
  Object.assign(state.told, { fid, curGrid: START, point: 0, blood: 100, skipTimes: 2, buffMap: {} });
  state.cells = {};
  // Has to come after the resets, because it closes the start cell and uncovers the cells around
  // the new position.
  finish(state, 0);
}

/** Ends the event of a cell, and uncovers those around the player. */
function finish(state: State, points = 30, key = state.told.curGrid) {
  // Looks around the player and not around `key`. The two differ for a trap, which goes off while
  // the player stays where he was.
  const near = around(state.told.curGrid);
  // Only cells without a state are uncovered, so finished ones don't open again.
  for (const hidden of near) state.cells[hidden] ??= two;
  state.cells[key] = five;
  state.told.point += points;
  return {
    point: state.told.point,
    upGrids: [...new Set([key, ...near])].map((changed) => cellOf(state, changed)),
  };
}

function endRun({ told, best }: State, player: Player) {
  const { fid } = told;
  best[fid] = Math.max(best[fid] ?? 0, told.point);
  // Takes the last grade whose threshold is reached. If none is, the index -1 becomes 0 and is
  // raised to grade 1. The grade is also the number of boxes to open.
  const gradeId = Math.max(1, GRADES.findLastIndex(({ under }) => told.point >= under) + 1);
  const resultOb = [{ k: TOKEN, v: told.point }];
  // Set only the first time a floor is completed, which is when sweeping it becomes possible.
  const upSweep = told.canSweeps.includes(fid) ? undefined : fid;
  if (upSweep) told.canSweeps.push(fid);
  told.sucTimes[fid] = (told.sucTimes[fid] ?? 0) + 1;
  // A `fid` of 0 means that no run is under way.
  Object.assign(told, { fid: 0, gradeId, rewardTimes: gradeId });
  bagOf(player).give(resultOb);
  return {
    state: ENDED_WITH_BOXES,
    resultOb,
    gradeId,
    rewardTimes: gradeId,
    upSweep,
    sucTimes: told.sucTimes,
  };
}

function move(state: State, gid: string, isSkipped: boolean, player: Player): Row {
  const { told } = state;
  // A finished cell has no event any more, so it is entered like a plain one.
  const event = state.cells[gid] === five ? undefined : EVENTS[gid];
  // A trap hurts but doesn't let the player in; health never drops below 10. The cell is finished
  // for no points, so the next move can enter it.
  if (event === jiguan && !isSkipped) {
    told.blood = Math.max(10, told.blood - TRAP_DAMAGE);
    return { gid, blood: told.blood, ...finish(state, 0, gid) };
  }
  // Must be set before any call of `finish` below, which uncovers the cells around this position.
  told.curGrid = gid;
  const moved = { gid, curGrid: gid, skipTimes: isSkipped ? --told.skipTimes : told.skipTimes };
  // The cell stays in state `three` until the game itself calls `finish`. The boss isn't included,
  // and a skip doesn't avoid his fight.
  if (event && event !== boss && !isSkipped) {
    state.games = newGames();
    state.cells[gid] = three;
    return { ...moved, ...state.games, upGrids: [cellOf(state, gid)] };
  }
  // A trap that is named among the changed cells springs, so a finished cell isn't.
  if (state.cells[gid] === five)
    return { ...moved, upGrids: finish(state, 0).upGrids.filter(({ key }) => key !== gid) };
  if (event !== boss) return { ...moved, ...finish(state, 0) };
  told.buffMap[1] = 0.25;
  const rst = fightReport(player, {
    foe: { group: alone('golem') },
    ground: 'wilds_desert',
    won: true,
  });
  // `finish` is spread before `endRun`, so the 30 points for the boss are already in the total
  // that is graded and paid out.
  return {
    ...moved,
    rst,
    ob: lootFor(player),
    buffMap: told.buffMap,
    getBuff: { k: 1 },
    ...finish(state),
    ...(gid === END && endRun(state, player)),
  };
}

/**
 * While this holds, moves are refused, so a player can't walk away from a game that has begun.
 */
const isRunning = ({ told, cells }: State) => cells[told.curGrid] === three;

/** The reply to a move in a game, which is refused unless that game runs. */
const playing =
  (event: number, play: (request: Body, state: State, player: Player) => Row): Answer<State> =>
  (request, state, player) =>
    paying(player, isRunning(state) && EVENTS[state.told.curGrid] === event && [], () =>
      play(request, state, player),
    );

function putPiece({ index }: Body, state: State, player: Player): Row {
  const board = state.games.goBangArr;
  const lineOf = (piece: number) => LINES.find((line) => line.every((square) => board[square] === piece));
  board[Number(index)] = 1;
  // The opponent takes the last free square, unless the player has just won or the board is full.
  // Pieces on 4, 0 and 2 are answered on 8, 7 and 6, which completes the bottom row.
  if (!lineOf(1) && board.includes(0)) board[board.lastIndexOf(0)] = 2;
  // 1 is a win, 2 a defeat and 3 a draw. While it is undefined the game goes on, and the reply
  // holds nothing but the board.
  const goBangRes = lineOf(1) ? 1 : lineOf(2) ? 2 : board.includes(0) ? undefined : 3;
  const end = goBangRes && {
    goBangRes,
    goBangSucKeys: lineOf(goBangRes),
    ob: goBangRes === 2 ? undefined : lootFor(player),
    ...finish(state),
  };
  return { goBangArr: board, ...end };
}

/** A visit in a run whose player stands on a cell, its event in this state. */
const standingOn = (key: string, cellState: number, open: Opening): GuardedVisit<State> => ({
  open,
  given: (state) => {
    begin(state, 1);
    // Walks down column 3 and ends on the wanted cell: '4:4' is reached by way of '2:3' and '3:3'.
    // Each step earns the usual 30 points, so '5:3' leaves 120.
    for (const row of range(2, cellOfKey(key).y)) {
      state.told.curGrid = row === cellOfKey(key).y ? key : `${row}:3`;
      finish(state);
    }
    Object.assign(state.told, {
      blood: 80,
      buffMap: { 1: 0.25, 2: 0.1 },
      gradeId: 2,
      rewardTimes: open[0].match(/Box|Result/) ? 2 : 0,
    });
    // Comes last, because `finish` has marked the cell as done.
    state.cells[key] = cellState;
    state.greets = true;
  },
});

const gameOn = (key: string, view: Opening[0]): GuardedVisit<State> => ({
  ...standingOn(key, three, [view, eventRow(EVENTS[key] ?? 0)]),
  cause: 'a cell whose event runs',
});

/** The ruins. */
export default defineSandbox<State>({
  ...ruinsContent,
  supplies: `${TOKEN}:200`,
  firstSupplies: '',
  state: () => ({
    told: {
      fid: 0,
      curGrid: START,
      point: 0,
      energy: MOST_ENERGY,
      blood: 100,
      skipTimes: 0,
      buffMap: {},
      gradeId: 0,
      rewardTimes: 0,
      canSweeps: [],
      sucTimes: {},
      exchange: {},
    },
    games: newGames(),
    rests: restsSoFar(),
    best: {},
    cells: {},
  }),
  sees: (request, _body, state) =>
    state.greets && request === 'PALACE_LOAD_REQ' ? { RUINS_PUSH: whole(state) } : undefined,
  newDay: ({ told }) => {
    // Counts of the other exchange types are kept.
    for (const { id } of EXCHANGES.filter(({ type }) => type === CollectType.Day)) delete told.exchange[id];
    return { RUINS_PUSH: { energy: (told.energy = MOST_ENERGY), nextCd: 0, exchange: told.exchange } };
  },
  replies: {
    RUINS_LOAD_REQ: (_request, state) => ({
      // Without a run no floor is named.
      body: { ...state.told, fid: state.told.fid || undefined, ...rested(state) },
    }),
    RUINS_RECORD_REQ: (_request, state) => (state.told.fid ? { body: whole(state) } : REFUSED),
    RUINS_OPEN_REQ: ({ fid }, state) => {
      // Checked on the credited energy, so a point that has just come back can be used at once.
      if (!rested(state).energy) return SHORT;
      state.told.energy--;
      begin(state, Number(fid));
      return { body: whole(state) };
    },
    RUINS_SWEEP_REQ: ({ fid }, state, player) => {
      if (!rested(state).energy) return SHORT;
      return paying(player, state.told.canSweeps.includes(Number(fid)) && [], () => {
        state.told.energy--;
        return { ...rested(state), ob: lootFor(player) };
      });
    },
    // Finished cells lead to each one that is uncovered.
    RUINS_MOVE_REQ: ({ gid, skip }, state, player) =>
      paying(
        player,
        !isRunning(state) && gid !== state.told.curGrid && String(gid) in state.cells && [],
        () => move(state, String(gid), Boolean(skip), player),
      ),
    RUINS_EXCHANGE_REQ: ({ id, num }, { told: { exchange } }, player) => {
      const row = EXCHANGES[Number(id) - 1];
      if (!row) return REFUSED;
      return paying(player, getXPairs(toPairList(row.dedicate), Number(num)), () => {
        // The count goes up by the number bought, just as the price and the reward are multiplied
        // by it.
        exchange[row.id] = (exchange[row.id] ?? 0) + Number(num);
        return { exchange, ob: [{ k: row.reward, v: row.value * Number(num) }] };
      });
    },
    RUINS_STORE_REQ: ({ id }, { games: { storeExchange } }, player) =>
      paying(player, !storeExchange.includes(Number(id)) && DISCOUNTS[Number(id)]?.dedicate, () => {
        // The list is part of `games`, so the next event that starts empties it and each offer can
        // be bought once more.
        storeExchange.push(Number(id));
        return { storeExchange, ob: [{ k: Number(id), v: 2 }] };
      }),
    RUINS_CLOSE_REQ: playing(shop, (_request, state) => finish(state)),
    RUINS_ADVENTURE_REQ: playing(qiyu, (_request, state, player) => ({
      ob: lootFor(player),
      ...finish(state),
    })),
    RUINS_GUESS_REQ: playing(dice, ({ type }, state) => {
      const guessNum = range(1, 3).map(() => 1 + chance(6));
      // A sum of 11 or more is type 1, 10 or less is type 0: 4, 3, 3 gives 0 and 4, 4, 3 gives 1.
      const guessType = Number(guessNum.reduce((sum, eyes) => sum + eyes) > 10);
      return { guessType, guessNum, ...finish(state, Number(type) === guessType ? 30 : 10) };
    }),
    RUINS_CUP_REQ: playing(guess, ({ index }, state, player) => ({
      ob: index === state.games.cupPoint ? lootFor(player) : findFor(player),
      ...finish(state, index === state.games.cupPoint ? 30 : 10),
    })),
    RUINS_PSW_REQ: playing(code, ({ psw }, state) => {
      const pswTimes = --state.games.pswTimes;
      const secret = codeOf(state);
      const isOpen = psw === secret;
      // The game ends with the right code or with the sixth try. The results 2 and 3 stand for
      // opened and failed.
      if (isOpen || !pswTimes)
        return { pswTimes, pswResult: isOpen ? 2 : 3, ...finish(state, isOpen ? 30 : 0) };
      // A hint for the next try: 1 if the guess was too low, 0 if too high. Against 47, 30 gives 1
      // and 60 gives 0.
      return { pswTimes, pswResult: Number(Number(psw) < secret) };
    }),
    RUINS_BOOK_REQ: playing(reply, ({ answer }, state) => {
      const { games } = state;
      // Compared before `bookNum` moves on, as it still points at the question being answered.
      const isTrue = answer === rightAnswer(games.books[games.bookNum] ?? 0);
      games.bookSuc += Number(isTrue);
      const isLast = ++games.bookNum === games.books.length;
      return {
        isTrue,
        bookNum: games.bookNum,
        bookSuc: games.bookSuc,
        ...(isLast && finish(state)),
      };
    }),
    RUINS_CARD_REQ: playing(card, ({ first, second }, state, player) => {
      const { cards, cardUse } = state.games;
      const [k, v] = [Number(first), Number(second)];
      const isPair = cards[k] === cards[v];
      if (isPair) cardUse.push(k, v);
      // With the last pair, the full loot replaces the single token, because its `ob` is spread
      // later.
      return {
        cardRes: { k, v },
        cardUse,
        cardTimes: ++state.games.cardTimes,
        ...(isPair && { ob: [{ k: TOKEN, v: 1 }] }),
        ...(cardUse.length === cards.length && { ob: lootFor(player), ...finish(state) }),
      };
    }),
    RUINS_GOBANG_REQ: playing(chess, putPiece),
    // The count is lowered before `rewardShow` looks at it, so the list of prizes appears only
    // with the last box.
    RUINS_REWARD_REQ: (_request, { told }, player) =>
      paying(player, told.rewardTimes > 0 && [], () => ({
        ob: toPairList('1203:2'),
        rewardTimes: --told.rewardTimes,
        rewardShow: told.rewardTimes
          ? undefined
          : range(1, 11).map((v) => ({ k: [1003, 1004, 1101][v % 3], v })),
      })),
    RUINS_RANK_REQ: ({ fid, currPage, size }, { best }, player) => {
      const [floor, page, length] = [Number(fid), Number(currPage), Number(size)];
      const places = range(1, 39).map((place) => ({
        act: person(place + floor * 7),
        tsz: 300 * floor - place * 5,
      }));
      const tsz = best[floor] ?? 0;
      // Ties count as ahead, so the player stands behind equals. On floor 1 the others score from
      // 295 down to 105; with 200 points 20 are ahead, which makes rank 21.
      const ahead = places.filter((other) => other.tsz >= tsz).length;
      // Without a score the player isn't listed, and his own rank is sent as 0.
      if (tsz) places.splice(ahead, 0, { act: ownLook(player), tsz });
      const as = places.map((place, index) => ({ ...place, r: index + 1 }));
      return {
        body: {
          as: as.slice((page - 1) * length, page * length),
          currPage,
          allPage: Math.ceil(as.length / length),
          me: { r: tsz && ahead + 1, tsz },
        },
      };
    },
  },
  visits: [
    standingOn('3:3', five, ['RuinsView']),
    standingOn('5:3', five, ['RuinsMapView']),
    standingOn('3:3', five, ['RuinsEventView', eventRow(code), '4:3']),
    standingOn('5:3', five, ['RuinsBossView', eventRow(boss), '6:4']),
    gameOn('2:3', 'RuinsDiceView'),
    gameOn('3:3', 'RuinsGuessView'),
    gameOn('4:3', 'RuinsCodeView'),
    gameOn('5:3', 'RuinsCardView'),
    gameOn('6:3', 'RuinsPlayChessView'),
    gameOn('7:3', 'RuinsReplyView'),
    gameOn('8:3', 'RuinsQiYuView'),
    gameOn('4:4', 'RuinsShopView'),
    ['RuinsShopView'],
    ['RuinsBuyView', EXCHANGES[0]],
    { ...standingOn('5:3', five, ['RuinsResultView', [{ k: TOKEN, v: 110 }]]), cause: 'the end of a run' },
    { ...standingOn('5:3', five, ['RuinsBoxView']), cause: 'the end of a run' },
    ['RuinsRankView'],
  ],
});
