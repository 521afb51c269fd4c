/*
 * Runs the server's side of a battle royale that is open for a period at a time: it answers the
 * client's requests and sends pushes from a regular beat. The state moves from a notice to an open
 * hour and on to a short silence, and the beat turns each over once its time is up. A search
 * during the open hour leads to a Match, which holds the game itself. Requests of a running game
 * share one wrapper that runs a step, tells what it changed and settles the game once the player
 * has a place. Settled games leave records, whose points give his rank and the prize mailed at the
 * end.
 */
import { bagOf } from '@sandbox/Bag';
import { fightReport } from '@sandbox/fights/fightReport';
import { REFUSED, range } from '@sandbox/growth';
import { isNewcomer, levelOf } from '@sandbox/levelOf';
import { type Body, defineSandbox, type Player, type Reply } from '@sandbox/module';
import { mailPrize } from '@sandbox/modules/social/mail';
import { abroad, ownLook, person } from '@sandbox/people';
import { pointsAt } from '@sandbox/standings';
import { hoursAhead, timeLeft } from '@sandbox/timeLeft';
import { toPairList } from '@/framework/helpers/rewards';
import {
  BattlefieldItemType as Item,
  NONE,
  BattlefieldStateType as Period,
} from '@/game/module/contest/battlefield/BattlefieldConst';
import type {
  BattlefieldBody,
  Contender,
  GameRecord,
} from '@/game/module/contest/battlefield/battlefieldRecords';
import { content, monsters, places, settings } from './content';
import { Match } from './Match';

type Pushes = NonNullable<Reply['pushes']>;

/**
 * In milliseconds: how long a period is open, how long after it nothing is said of the next, how early that is announced,
 * and how long the search for a game takes.
 */
const PERIOD = 3_600_000;
const SILENCE = 60_000;
const NOTICE = 1_800_000;
const SEARCH = 1500;
const PAGE = 10;

/**
 * A period is told by s, which also decides what closesAt means: the end of the open hour or, once
 * the period is shut, the end of the silence that isDue waits for.
 */
export interface RoyaleState {
  s: number;
  opensAt: number;
  closesAt: number;
  /** When the player may join again, and when the search finds him a game. */
  barredUntil: number;
  foundAt: number;
  /**
   * Games entered in this period, counted on entering and not on matching. A new search is refused
   * once it reaches settings.joinNum.
   */
  t: number;
  r: GameRecord[];
  match?: Match;
}
const pointsOf = ({ r }: RoyaleState) => r.reduce((sum, { p = 0 }) => sum + p, 0);

const self = (player: Player): Contender => ({ ...ownLook(player), alias: `S${player.server}` });

/**
 * Must stay in falling order of points: the ranking puts the player in by index, at trk - 1,
 * without sorting.
 */
const rivals: { cvo: Contender; wxjf: number }[] = range(0, 23).map((index) => ({
  cvo: abroad(person(index * 3)),
  wxjf: pointsAt(24 - index, 19),
}));

function standing(state: RoyaleState): BattlefieldBody {
  const tt = pointsOf(state);
  // No points give 0, which means unranked. A rival with as many points stands before the player:
  // with three rivals at or above his total he is fourth.
  const trk = tt && 1 + rivals.filter(({ wxjf }) => wxjf >= tt).length;
  const times = { scd: timeLeft(state.opensAt), ccd: state.s === Period.open ? timeLeft(state.closesAt) : 0 };
  return { s: state.s, t: state.t, mcd: timeLeft(state.barredUntil), tt, trk, ...times };
}

function setPeriod(state: RoyaleState, s: number, wait = 0): Pushes {
  const opensAt = Date.now() + wait;
  Object.assign(state, { s, opensAt, closesAt: opensAt + (s === Period.shut ? SILENCE : PERIOD) });
  if (s !== Period.open) state.foundAt = 0;
  // A new notice or opening wipes the last period's games. While a match is still running the
  // counters stay, since its result has yet to be added to them.
  if (!state.match && s !== Period.shut) Object.assign(state, { t: 0, r: [], barredUntil: 0 });
  return { WAN_XIAN_PUSH: standing(state) };
}

/** The points are paid for once, when the period ends in which they were won. */
function closePeriod(state: RoyaleState, player: Player): Pushes {
  if (state.s !== Period.open) return setPeriod(state, Period.shut);
  const { trk = 0 } = standing(state);
  const rows = Object.values(player.tables.wanxian_totalrank ?? {});
  return { ...setPeriod(state, Period.shut), ...mailPrize(player, '绝地求仙', trk, rows) };
}

/** Ends the game if it is over for the player. */
function settle(state: RoyaleState, player: Player): Pushes {
  // Places count from 1, and a missing match counts as 0. Place 3 takes places[2] with 80 points,
  // while 0 looks up index -1, finds nothing and leaves the game running.
  const row = places[(state.match?.place ?? 0) - 1];
  if (!row) return {};
  const ending = state.match?.ending;
  state.match = undefined;
  // The record goes in before standing is called below, so that the result already counts this
  // game in the total and the rank.
  state.r.push({ r: row.rank, p: row.integral });
  const ob = toPairList(row.reward);
  const result = { ...standing(state), rk: row.rank, att: row.integral, ob };
  return {
    WAN_XIAN_PUSH_MAP_REFRESH: ending,
    WAN_XIAN_PUSH_SETTLE: result,
    ...bagOf(player).give(ob).news(),
  };
}

/** A request of a running game. What its step has changed is told in the reply, unless the step refuses. */
const inGame =
  (step: (request: Body, match: Match, player: Player) => Reply | boolean) =>
  (request: Body, state: RoyaleState, player: Player): Reply => {
    const { match } = state;
    match?.begin();
    const outcome = match && step(request, match, player);
    if (!outcome) return REFUSED;
    const { body, pushes } = outcome === true ? ({} as Reply) : outcome;
    // The news is gathered before settle may drop the match, and keys of the step's own body win
    // over those of the news. A step that ends the game has its settlement in the same reply.
    return { body: { ...match.news(), ...body }, pushes: { ...pushes, ...settle(state, player) } };
  };

const pick = (kind: number) =>
  inGame(({ uid, pos }, match) => {
    const object = match.object(uid, kind);
    if (object) match.pick(object, Number(pos));
    return Boolean(object);
  });

/** Whether the next period is to be announced: some time after the last, and to a newcomer once he may join. */
const isDue = ({ s, closesAt }: RoyaleState, player: Player) =>
  s === Period.not ? levelOf(player) >= settings.openLv : s === Period.shut && !timeLeft(closesAt);

/**
 * One beat does one thing: changes of period go first, then a finished search, and a running game
 * gets its turn last. Closing a period doesn't end a match, which plays on through the silence.
 */
function beat(state: RoyaleState, player: Player): Pushes | undefined {
  const { match } = state;
  if (isDue(state, player)) return setPeriod(state, Period.ready, NOTICE);
  if (state.s === Period.ready && !timeLeft(state.opensAt)) return setPeriod(state, Period.open);
  if (state.s === Period.open && !timeLeft(state.closesAt)) return closePeriod(state, player);
  if (state.foundAt && !timeLeft(state.foundAt)) {
    // Cleared first, or the next beat would find the search due again and replace the match.
    state.foundAt = 0;
    state.match = new Match(player.aid, self(player), pointsOf(state));
    return { WAN_XIAN_PUSH: { p: state.match.fighters } };
  }
  // The clock stands.
  if (match?.isWaiting) return { WAN_XIAN_PUSH: { ecd: match.timeLeft } };
  if (!match?.hasBegun) return undefined;
  // Each step is followed at once by its own call of news, so that a push carries what that step
  // changed. When nothing has changed the push gets an empty list.
  const told = (step: () => void) => {
    step();
    return [match.news()].filter((news) => Object.keys(news).length);
  };
  // Settle is evaluated after the steps above it, so a place gained in one of them ends the game
  // in this beat. Its map refresh then replaces the one of the same name.
  return {
    WAN_XIAN_PUSH_ROBOT_MOVE: told(() => match.roam()),
    WAN_XIAN_PUSH_REFRESH: told(() => match.forage()),
    WAN_XIAN_PUSH_POISON: told(() => match.announcePoison()),
    WAN_XIAN_PUSH_POISON_HURT: told(() => match.suffer()),
    // The last of the game's own news, so that why it ends is told after all else.
    WAN_XIAN_PUSH_MAP_REFRESH: told(() => match.replenish()),
    ...settle(state, player),
  };
}

const opened = (state: RoyaleState) => void setPeriod(state, Period.open);

function playing(state: RoyaleState, player: Player): void {
  opened(state);
  const match = new Match(player.aid, self(player), 0);
  match.holdStill();
  for (const [t, tid] of [
    [Item.equip, 6],
    [Item.skill, 3],
    [Item.prop, 2],
  ])
    match.pick({ uid: 0, t, tid }, NONE);
  // Called for its effect: what was picked up above counts as told and doesn't turn up again in
  // the first reply.
  match.news();
  Object.assign(state, { t: 2, match });
}

function played(state: RoyaleState): void {
  opened(state);
  // Set after the opening, which empties the records. The points are 70, 100, 90, 50 and 80, 390
  // in all, and five games use up settings.joinNum.
  Object.assign(state, { t: 5, r: [4, 1, 2, 6, 3].map((r) => ({ r, p: places[r - 1]!.integral })) });
}

const onGround = (t: number, tid: number) => ({ uid: 1, t, tid, x: 15, y: 15 });
const FULL = 'picking something up with no room for it';

/** A battle royale against four robots and two players, in which the poison closes in from the corners. */
export default defineSandbox<RoyaleState>({
  ...content,
  // Home shows it whatever the level, so who begins isn't told of the next one.
  state: (player) => ({
    ...(isNewcomer(player) ? { s: Period.not, opensAt: 0 } : { s: Period.ready, opensAt: hoursAhead(2) }),
    ...{ closesAt: 0, barredUntil: 0, foundAt: 0, t: 0, r: [] },
  }),
  veteran: opened,
  stages: {
    绝地求仙: {
      休战: closePeriod,
      预告: (state) => setPeriod(state, Period.ready, 120_000),
      开战: (state) => setPeriod(state, Period.open),
      毒雾遍地: ({ match }) => {
        match?.poisonAll();
        return match && { WAN_XIAN_PUSH_POISON: match.news() };
      },
    },
  },
  beat,
  unsent: { 'PlayerFacts.isBuckle': 'the client sets it for those whom the poison hurts' },
  replies: {
    WAN_XIAN_LOAD_STATE_REQ: (_request, state) => ({
      body: { ...standing(state), ecd: 0, ...(state.match?.isEntered && state.match.picture) },
    }),
    WAN_XIAN_MATCH_REQ: (_request, state) => {
      if (state.s !== Period.open || state.t >= settings.joinNum || timeLeft(state.barredUntil))
        return REFUSED;
      state.foundAt = Date.now() + SEARCH;
      return {};
    },
    WAN_XIAN_UNMATCH_REQ: (_request, state) => {
      state.foundAt = 0;
      return {};
    },
    WAN_XIAN_ENTER_REQ: (_request, state) => {
      if (!state.match) return REFUSED;
      state.match.enter();
      return { body: { t: ++state.t, ...state.match.picture } };
    },
    WAN_XIAN_QUIT_REQ: (_request, state) => {
      // Looks at the match before it is dropped: leaving a game bars the player for 30 * 1000
      // milliseconds. No record is written, so a game left early brings no points.
      if (state.match) state.barredUntil = Date.now() + settings.quitTime * 1000;
      state.match = undefined;
      return { body: standing(state) };
    },
    WAN_XIAN_MOVE_REQ: inGame(({ st }, match) => match.move(String(st))),
    WAN_XIAN_FOLLOW_REQ: inGame(({ aid, robot }, match) => {
      const other = match.fighter(aid);
      if (other) match.follow(robot ? other : match.own, robot ? match.own : other);
      return Boolean(other);
    }),
    WAN_XIAN_ATK_PLAYER_REQ: inGame(({ aid, robot }, match, player) => {
      const other = match.fighter(aid);
      if (!other) return false;
      const won = match.duel(other);
      const foe = { ...other.fv, aid: other.fv.aid ?? other.aid };
      const frst = fightReport(player, {
        foe,
        won,
        size: 1,
        arts: match.arts,
        defends: Boolean(robot),
        ground: 'wilds_forest',
      });
      const v = won ? 1 : -1;
      return robot
        ? { pushes: { WAN_XIAN_PUSH: { frst, atked: { k: aid, v } } } }
        : { body: { frst, fr: v } };
    }),
    WAN_XIAN_ATK_MONSTER_REQ: inGame(({ uid }, match, player) => {
      const monster = match.object(uid, Item.npc);
      if (!monster) return false;
      const foe = { npc: monsters[Number(monster.tid) - 1]!.npcid };
      const { arts } = match;
      const won = match.hunt(monster);
      return { body: { frst: fightReport(player, { foe, won, size: 1, arts, ground: 'wilds_forest' }) } };
    }),
    WAN_XIAN_PICK_EQUIP_REQ: pick(Item.equip),
    WAN_XIAN_PICK_SKILL_REQ: pick(Item.skill),
    WAN_XIAN_PICK_ITEM_REQ: pick(Item.prop),
    WAN_XIAN_USE_ITEM_REQ: inGame(({ pos }, match) => match.use(Number(pos))),
    WAN_XIAN_LOSE_ITEM_REQ: inGame(({ pos }, match) => match.discard(Number(pos))),
    WAN_XIAN_ON_TRAP_REQ: inGame(({ uid, aid }, match) => {
      const [trap, fighter] = [match.object(uid, Item.trap), aid === NONE ? match.own : match.fighter(aid)];
      if (trap && fighter) match.tread(trap, fighter);
      return true;
    }),
    WAN_XIAN_LOAD_RECORD_REQ: (_request, { r }) => ({ body: { r } }),
    WAN_XIAN_LOAD_RANK_REQ: ({ page }, state, player) => {
      const { tt: wxjf = 0, trk = 0 } = standing(state);
      // A copy, because splice would otherwise put the player into the list that later requests
      // read.
      const rows = [...rivals];
      if (trk) rows.splice(trk - 1, 0, { cvo: self(player), wxjf });
      const currPage = Number(page);
      // Numbered after the player is in, so that his row agrees with trk. Pages start at 1: page 2
      // shows rows 11 to 20, and 24 or 25 rows make three pages.
      const as = rows
        .map((row, index) => ({ ...row, r: index + 1 }))
        .slice((currPage - 1) * PAGE, currPage * PAGE);
      return { body: { as, currPage, allPage: Math.ceil(rows.length / PAGE), me: { r: trk, wxjf } } };
    },
  },
  visits: [
    { open: ['BattlefieldMatchView'], given: played },
    ['BattlefieldMatchView'],
    { open: ['BattlefieldMatchShowView'], given: playing, cause: 'the push that has found a game' },
    { open: ['BattlefieldMainView'], given: playing },
    {
      open: ['BattlefieldMainView'],
      given: (state, player) => {
        playing(state, player);
        state.match?.poisonAll();
      },
    },
    ['BattlefieldHelpView'],
    { open: ['BattlefieldRecordView'], given: played },
    { open: ['BattlefieldRankView'], given: played },
    ['BattlefieldRewardView'],
    ['BattlefieldSingleView'],
    {
      open: ['BattlefieldEquipView', onGround(Item.equip, 1), 5],
      given: playing,
      cause: 'a tap on a worn piece beside another for its slot',
    },
    { open: ['BattlefieldSkillView', onGround(Item.skill, 1), [2, 3, 4]], given: playing, cause: FULL },
    { open: ['BattlefieldPropView', onGround(Item.prop, 8), [2, 4]], given: playing, cause: FULL },
    ['BattlefieldEquipDetailsView', 6],
    { open: ['BattlefieldPropDetailsView', 2], given: playing },
  ],
});
