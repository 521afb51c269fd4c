/*
 * Plays a tower of floors in which the player climbs by winning fights against invented people and
 * guards. Requests and the regular `beat` work on one shared `State` and answer with bodies and
 * pushes. Fights begun by either side go through `fight`, which sets score and health and, when
 * the floor changes, has `floor` replace everybody around the player. `close` ranks the score and
 * mails the prize, so it needs the score as it stood. Quitting keeps the score, but `open` starts
 * afresh if the player is outside.
 */
import { bagOf } from '@sandbox/Bag';
import { anyOf, chance } from '@sandbox/chance';
import { fightReport } from '@sandbox/fights/fightReport';
import { REFUSED } from '@sandbox/growth';
import { defineSandbox, onlyKept, type Player, type Reply } from '@sandbox/module';
import { alone } from '@sandbox/modules/common/common-npcs';
import { entitle } from '@sandbox/modules/growth/fashion';
import { mailPrize } from '@sandbox/modules/social/mail';
import { abroad, ownLook, person } from '@sandbox/people';
import { roomiest } from '@sandbox/roomiest';
import { pointsAt } from '@sandbox/standings';
import { midnight, now, secondsLeft } from '@sandbox/timeLeft';
import { ChannelType } from '@/common/config/ChannelType';
import type { GridPos } from '@/common/map/GridPos';
import { toPairList } from '@/framework/helpers/rewards';
import { ClimbMapConst, ClimbRankAwardConst, ClimbRankConst } from '@/game/module/contest/climb/ClimbConst';
import type { ClimbBody, ClimbNpcVo } from '@/game/module/contest/climb/ClimbModel';
import type { Climber, ClimberRecord } from '@/game/module/contest/climb/ClimbPlayVo';
import { climbContent, floors, goals, settings } from './climbContent';

type Pushes = NonNullable<Reply['pushes']>;

/** In seconds: how long the tower is open once it is opened, and how long the player is left in peace. */
const LENGTH = 1800;
/**
 * Counted from `foughtAt`, which entering and each fight set anew. A win costs 180 health, which
 * is nine steps of `RECOVERY` at ten seconds each, so about 90 seconds restore it well within this
 * time.
 */
const PEACE = 180;
const HEALTH = 1000;
/** What the player recovers every so many seconds, so that he holds out against those who attack him. */
const RECOVERY = 20;
const BREATH = 10;
/**
 * `floor` hands out this very object as the player's cell. `cell` must therefore be replaced as a
 * whole and never changed in place, or the entrance itself would move.
 */
const ENTRANCE = { x: 7, y: 11 };

/**
 * Times are in seconds on the clock of `now()`. A 0 in `returnsAt` or `opensAt` means no waiting,
 * in `unlocksAt` that no box is being unlocked, and in `closesAt` that the tower has been closed.
 */
interface State {
  opensAt: number;
  closesAt: number;
  /** When the player may enter again, when he has last fought, and when his box opens. */
  returnsAt: number;
  foughtAt: number;
  unlocksAt: number;
  /** When he next recovers some health. */
  healsAt: number;
  isInside: boolean;
  f: number;
  p: number;
  hp: number;
  takes: number[];
  bget: number;
  cell: { x: number; y: number };
  /**
   * The order counts: on the top floor `told` takes the first one for the holder of the title.
   * Newcomers go to the end.
   */
  others: ClimberRecord[];
  guards: ClimbNpcVo[];
}

/**
 * x runs from 2 to `colMax - 1` and y from 3 to `rowMax - 2`. `near` holds its steps to the same
 * limits, so change them together.
 */
const anywhere = () => ({ x: 2 + chance(ClimbMapConst.colMax - 2), y: 3 + chance(ClimbMapConst.rowMax - 4) });

/** One of the cells at most two away. */
function near({ x, y }: GridPos): GridPos {
  // The draw shifts the cell by -2 to 2. From x = 3 a shift of -2 would give 1, which the lower
  // limit lifts to 2.
  const step = (at: number, first: number, last: number) =>
    Math.min(last, Math.max(first, at + chance(5) - 2));
  return { x: step(x, 2, ClimbMapConst.colMax - 1), y: step(y, 3, ClimbMapConst.rowMax - 2) };
}

/**
 * Numbers both messages and the guards who replace beaten ones. It starts far above the numbers
 * `floor` gives to guards, such as 203 for the third on floor 2, so they don't collide.
 */
let lastId = 8_000_000;
const notice = (msg: string) => ({
  msgs: [{ id: ++lastId, t: ChannelType.system, st: Math.floor(now()), wo: 1, msg }],
});

/** Who is on a floor when the player gets there. */
function floor(f: number): Pick<State, 'f' | 'cell' | 'others' | 'guards'> {
  const here: Pick<State, 'cell' | 'others' | 'guards'> = { cell: ENTRANCE, others: [], guards: [] };
  // Floor 1 gets six people, floor 2 five, and so on. Each is added before the next cell is
  // sought, so that `freeCell` knows of those already placed.
  for (let index = 0; index < 7 - f; index++) {
    const { x: sx, y: sy } = freeCell(here);
    // Of a hundred people every third is a woman; here they come by turns.
    const turn = f * 6 + index;
    // On floor 1 the turns 6, 7 and 8 give persons 18, 22 and 24, whose remainders by three are 0,
    // 1 and 0. Six turns are set aside for each floor, so no two floors start with the same
    // person.
    here.others.push({ fv: person(turn * 3 + (turn % 2)), sx, sy, fcd: 0 });
  }
  for (const index of [1, 2, 3]) here.guards.push({ i: f * 100 + index, f, ...freeCell(here) });
  return { f, ...here };
}

/** A cell away from all who are on the floor. */
function freeCell(
  { cell, others, guards }: Pick<State, 'cell' | 'others' | 'guards'>,
  from?: GridPos,
): GridPos {
  // Whoever moves is still in these lists, so his present cell counts as taken too.
  return roomiest(from ? () => near(from) : anywhere, [
    cell,
    ...guards,
    ...others.map(({ sx = 0, sy = 0 }) => ({ x: sx, y: sy })),
  ]);
}

/**
 * A function, because each new start needs arrays of its own and people placed anew.
 */
const fresh = (): State => ({
  ...{ opensAt: 0, closesAt: 0, returnsAt: 0, foughtAt: 0, unlocksAt: 0, healsAt: 0 },
  ...{ isInside: false, p: 0, hp: HEALTH, takes: [], bget: 0, ...floor(1) },
});

const isOpen = ({ opensAt, closesAt }: State) => !secondsLeft(opensAt) && secondsLeft(closesAt) > 0;

/**
 * `closesAt` is already set while the opening is awaited, so `ccd` is held at 0 until then. After
 * `open(state, 120)` this gives s 0, scd 120 and ccd 0, and two minutes later s 1, scd 0 and ccd
 * 1800.
 */
const clocks = (state: State): ClimbBody => ({
  s: Number(isOpen(state)),
  scd: secondsLeft(state.opensAt),
  ccd: isOpen(state) ? secondsLeft(state.closesAt) : 0,
  ncd: secondsLeft(state.returnsAt),
});

/** Every body names who holds the top title: the player once he has opened the box. */
function told({ f, bget, others }: State, player: Player, body: ClimbBody = {}): ClimbBody {
  const holder = bget ? player.aid : others[0]?.fv.aid;
  return { ...body, k: f === floors.length ? holder : undefined };
}

function picture({ f, p, hp, takes, bget, cell, others, guards }: State, player: Player): ClimbBody {
  // The player isn't kept among `others`, so he is added here from his own cell.
  const pvs = [...others, { fv: ownLook(player), sx: cell.x, sy: cell.y }];
  return { f, p, hp, thp: HEALTH, takes, bget, pvs, nvs: guards, bvs: [] };
}

/** Who flies off or fights while he unlocks the box has to begin anew. */
const leftBox = ({ unlocksAt }: State, { aid }: Player) => (unlocksAt ? { ulk: aid, rm: 1 } : undefined);

/** The player wins unless he is badly hurt. Each win leads a floor up, whoever has attacked, and each defeat one down. */
function fight(state: State, player: Player, foe: Climber | undefined, defends = false): ClimbBody {
  // The limit lies above the 180 that a win costs, so a win leaves at least some health: 201
  // becomes 21. Without recovery, 1000 lasts for five wins and leaves 100, and the sixth fight is
  // lost. A defeat restores full health.
  const won = state.hp > 200;
  const fr = fightReport(player, {
    foe: foe ?? { group: alone('guard') },
    won,
    defends,
    ground: 'paving_heaven',
  });
  // Reckoned from the floor on which the fight took place, before any move: a win on floor 3
  // brings 40 points, a defeat 5.
  const pa = won ? 10 + state.f * 10 : 5;
  const f = Math.min(floors.length, Math.max(1, state.f + (won ? 1 : -1)));
  const moves = f !== state.f;
  // Has to be read before `unlocksAt` is cleared below, or nobody would hear that the unlocking
  // was broken off.
  const ub = leftBox(state, player);
  // At either end of the tower the floor may stay the same. `Object.assign` then ignores the
  // false, and people and guards remain. Otherwise they are replaced and the player stands at the
  // entrance, which is what `picture` reads afterwards.
  Object.assign(
    state,
    { p: state.p + pa, hp: won ? state.hp - 180 : HEALTH, foughtAt: now(), unlocksAt: 0 },
    moves && floor(f),
  );
  return { ...(moves ? picture(state, player) : { p: state.p, hp: state.hp }), fr, pa, fcd: 3, ub };
}

/** Who leaves, or has attacked in vain, is on another floor. */
function leave(state: State, { fv }: ClimberRecord): ClimbBody {
  state.others = state.others.filter((other) => other.fv !== fv);
  return { rp: fv.aid };
}

/** Somebody comes to the floor, if it isn't full. */
function arrive(state: State): ClimbBody | undefined {
  const fv = person(50 + chance(40));
  // The persons drawn here, 50 to 89, overlap with those `floor` places, so somebody already
  // present is turned away.
  if (state.others.length >= 7 - state.f || state.others.some((other) => other.fv.aid === fv.aid))
    return undefined;
  const { x: sx, y: sy } = freeCell(state);
  const up = { fv, sx, sy };
  state.others.push(up);
  return { up };
}

/** He flies a little way, so that he can be caught. */
function move(state: State, other: ClimberRecord): ClimbBody {
  const { x, y } = freeCell(state, { x: other.sx ?? 0, y: other.sy ?? 0 });
  Object.assign(other, { sx: x, sy: y });
  // The state holds the new cell at once, while the message gives it as the goal of the flight.
  return { up: { fv: other.fv, ex: x, ey: y } };
}

/** A guard goes his round. */
function patrol(state: State): ClimbBody {
  const guard = anyOf(state.guards);
  if (!guard) return {};
  const cell = freeCell(state, guard);
  Object.assign(guard, cell);
  return { news: [{ i: guard.i, ...cell }] };
}

function attack(state: State, player: Player, foe: Climber | undefined, after: () => ClimbBody): Reply {
  const before = state.f;
  const body = fight(state, player, foe);
  const climbed = notice(`${ownLook(player).n}登上了${floors[state.f - 1]}天`);
  return {
    body: told(state, player),
    pushes: {
      CLIMB_PUSH: told(state, player, { ...body, ...(state.f === before && after()) }),
      CLIMB_SYSNOTICE_PUSH: state.f > before ? climbed : [],
    },
  };
}

function open(state: State, wait: number): Pushes {
  // Outside the tower, score, taken rewards and box are wiped for the new round. A player inside
  // keeps them.
  if (!state.isInside) Object.assign(state, fresh());
  // The wait is added to the closing time as well, so a tower announced 120 seconds ahead closes
  // after 1920 and is still open for the full half hour.
  Object.assign(state, { opensAt: wait && now() + wait, closesAt: now() + wait + LENGTH });
  return { CLIMB_STATE_PUSH: clocks(state) };
}

/** It is open all day, as its card says. */
function openForToday(state: State): Pushes {
  open(state, 0);
  // `midnight()` is in milliseconds, the state in seconds. The clocks are made again below because
  // those returned by `open` still had the half hour.
  state.closesAt = midnight() / 1000;
  return { CLIMB_STATE_PUSH: clocks(state) };
}

function close(state: State, player: Player): Pushes {
  const ahead = [0, 1, 2, 3].filter((index) => pointsOf(index) > state.p);
  // Must be settled before `closesAt` is cleared. Who has no points gets no rows. The place runs
  // from 1 to 5, as just four rivals are counted: with two of them ahead it is 3.
  const isPaid = state.closesAt > 0 && state.p > 0;
  const rows = isPaid ? Object.values(player.tables.climb_rankreward ?? {}) : [];
  Object.assign(state, { opensAt: 0, closesAt: 0, isInside: false });
  return {
    CLIMB_CLOSE_PUSH: clocks(state),
    ...mailPrize(player, '九霄之巅', ahead.length + 1, rows),
  };
}

/** What one of the best has scored in a day. */
const pointsOf = (index: number) => pointsAt(15 - index, 17);

/** The tower of the nine heavens, in which others fly about and now and then attack the player. */
export default defineSandbox<State>({
  ...climbContent,
  // The tower is open from the start until midnight, without waiting for the first new day.
  state: () => ({ ...fresh(), closesAt: midnight() / 1000 }),
  newDay: openForToday,
  stages: { 九霄之巅: { 闭塔: close, 预告: (state) => open(state, 120), 开塔: (state) => open(state, 0) } },
  unsent: {
    ...onlyKept(...['wp', 'boxR', 'r', 'o', 'win', 'aid'].map((key) => `ClimbModel.${key}`)),
    'CrossRankRow.xdjf': 'rows of the immortal match have it in place of `clp`',
  },
  replies: {
    CLIMB_STATE_REQ: (_request, state) => ({ body: clocks(state) }),
    CLIMB_LOAD_REQ: (_request, state, player) => {
      if (!isOpen(state) || secondsLeft(state.returnsAt)) return REFUSED;
      // Setting `foughtAt` gives a newcomer the full time of peace before anybody attacks him.
      Object.assign(state, { isInside: true, foughtAt: now() });
      const avo = { ...person(5), id: person(5).aid };
      const said = {
        id: ++lastId,
        t: ChannelType.climb,
        st: Math.floor(now()),
        msg: '塔顶见！',
        sAct: { avo },
      };
      const chat = { tms: [{ msgs: [said] }], sms: [notice('九霄之巅已经开启，先登塔顶者为魁首')] };
      return { body: told(state, player, { ...clocks(state), ...picture(state, player), ...chat }) };
    },
    CLIMB_MOVE_REQ: ({ ex, ey }, state, player) => {
      const ub = leftBox(state, player);
      state.unlocksAt = 0;
      // Only the goal is passed on here. The player's cell changes when CLIMB_REFRESH_REQ reports
      // where he is.
      const move = { id: player.aid, ex: Number(ex), ey: Number(ey), ub };
      return { body: told(state, player), pushes: { CLIMB_MOVE_PUSH: told(state, player, move) } };
    },
    CLIMB_REFRESH_REQ: ({ x, y }, state, player) => {
      state.cell = { x: Number(x), y: Number(y) };
      return { body: told(state, player) };
    },
    CLIMB_ATKNPC_REQ: ({ npcUid }, state, player) => {
      const guard = state.guards.find(({ i }) => i === npcUid);
      if (!guard) return REFUSED;
      return attack(state, player, undefined, () => {
        const rn = guard.i;
        // The old number is kept in `rn` before the same guard gets a new number and cell, so the
        // floor still has its three guards.
        return { rn, news: [Object.assign(guard, freeCell(state), { i: ++lastId })] };
      });
    },
    CLIMB_ATKAVA_REQ: ({ target }, state, player) => {
      const other = state.others.find(({ fv }) => fv.aid === target);
      return other ? attack(state, player, other.fv, () => ({ up: { fv: other.fv, fcd: 20 } })) : REFUSED;
    },
    CLIMB_POINTREWARD_REQ: ({ goal }, state, player) => {
      // Rewards are taken in order: with one taken, only goal 2 is accepted. Past the last goal
      // there is no reward, and the request is refused.
      const [points = 0, reward] = goals[state.takes.length] ?? [];
      if (!reward || goal !== state.takes.length + 1 || state.p < points) return REFUSED;
      state.takes.push(Number(goal));
      const ob = toPairList(reward);
      return { body: told(state, player, { takes: state.takes, ob }), pushes: bagOf(player).give(ob).news() };
    },
    CLIMB_UNLOCKBOX_REQ: (_request, state, player) => {
      if (state.f < floors.length || state.bget) return REFUSED;
      state.unlocksAt = now() + settings.dropTime;
      // `dropTime` is in seconds, `cd` in milliseconds. The box itself is opened by `beat` once
      // the time is up, and asking again before that starts the time anew.
      return { body: told(state, player, { ub: { ulk: player.aid, cd: settings.dropTime * 1000 } }) };
    },
    CLIMB_RANK_REQ: ({ size, type }, state, player) => {
      // The four of the day are the same rivals whom `close` counts. The week has 14, with their
      // points tripled.
      const [count, times] = type === ClimbRankConst.WEEK ? [14, 3] : [4, 1];
      const rows = Array.from({ length: count }, (_, index) => ({
        cvo: abroad(person(index * 2)),
        clp: pointsOf(index) * times,
      }));
      const own = { cvo: { ...ownLook(player), alias: `S${player.server}` }, clp: state.p };
      const sorted = [...rows, own].sort((one, other) => other.clp - one.clp);
      const as = sorted.map((row, index) => ({ ...row, r: index + 1 }));
      // The player's own row is looked up in the whole list, so he gets his place even when `size`
      // cuts him off.
      return {
        body: told(state, player, { as: as.slice(0, Number(size)), me: as[sorted.indexOf(own)], tp: 1 }),
      };
    },
    CLIMB_QUIT_REQ: (_request, state) => {
      // Floor, score and health stay for his return, but a box being unlocked is given up.
      Object.assign(state, { isInside: false, unlocksAt: 0, returnsAt: now() + settings.awaitTime });
      return { body: clocks(state) };
    },
  },
  beat: (state, player) => {
    // The first case that applies ends the beat, so their order is their priority. Closing comes
    // first because it also concerns a player outside. `close` sets `closesAt` to 0, which keeps
    // the next beat from paying again.
    if (state.closesAt && !secondsLeft(state.closesAt)) return close(state, player);
    if (!state.isInside) return undefined;
    if (state.unlocksAt && !secondsLeft(state.unlocksAt)) {
      // Set before `told` is called, so that the message already names the player as holder of the
      // title.
      Object.assign(state, { unlocksAt: 0, bget: 1 });
      const reward = toPairList(settings.dropReward);
      // The first entry is only a line of text to show. The bag gets `reward` without it.
      const ob = [{ v: '登顶九霄，得称号“名动九州”！' }, ...reward];
      const opened = told(state, player, { bget: 1, ob, ub: { ulk: player.aid, rm: 1 } });
      const news = { ...bagOf(player).give(reward).news(), ...entitle(player, settings.topTitle) };
      return {
        CLIMB_BOXREWRAD_PUSH: opened,
        CLIMB_SYSNOTICE_PUSH: notice(`${ownLook(player).n}开启塔顶宝箱，成为塔顶魁首`),
        ...news,
      };
    }
    const other = anyOf(state.others);
    // Nobody attacks while the box is being unlocked. The fight renews `foughtAt`, so the next
    // attack has to wait as well.
    if (other && now() > state.foughtAt + PEACE && !state.unlocksAt) {
      const body = fight(state, player, other.fv, true);
      return { CLIMB_PUSH: told(state, player, { ...body, ...(body.fr?.v !== 1 && leave(state, other)) }) };
    }
    if (state.hp < HEALTH && !secondsLeft(state.healsAt)) {
      // The cap turns 990 into 1000 and not 1010. `healsAt` starts at 0, so the first recovery
      // comes without delay.
      Object.assign(state, { hp: Math.min(HEALTH, state.hp + RECOVERY), healsAt: now() + BREATH });
      return { CLIMB_PUSH: told(state, player, { hp: state.hp }) };
    }
    const last = state.others.at(-1);
    const isFull = state.others.length >= 7 - state.f;
    // A full floor loses its last one, which spares the title holder at the front as long as
    // others are there. Otherwise somebody may come.
    const acts = [
      last && isFull ? () => leave(state, last) : arrive,
      patrol,
      ...(other ? [() => move(state, other)] : []),
    ];
    // Three beats in four bring nothing. `arrive` may also return undefined, and then no push is
    // sent.
    const news = chance(4) ? undefined : anyOf(acts)?.(state);
    return news && { CLIMB_PUSH: told(state, player, news) };
  },
  visits: [
    { open: ['ClimbMainView'], given: (state) => void open(state, 0) },
    {
      open: ['ClimbMainView'],
      given: (state) => {
        // Opening has to come first, since it resets the state of a player outside and would wipe
        // the floor and score set next.
        open(state, 0);
        Object.assign(state, floor(floors.length), { p: 140, takes: [1], hp: 460 });
      },
    },
    { open: ['ScoreShowView'], within: ['ClimbMainView'], given: (state) => void open(state, 0) },
    ['ClimbWeekRankView'],
    ['ClimbDayRankAwardView'],
    ['ClimbWeekRankAwardView', ClimbRankAwardConst.DayAward],
    ['ClimbWeekRankAwardView', ClimbRankAwardConst.WeedAward],
    ['ClimbScoreRankAwardView', '45/60'],
  ],
});
