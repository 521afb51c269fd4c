/*
 * Runs a war of three camps for one player, from the wait before it to the prizes after it. The
 * requests let him enter, join or found a team, fly, occupy and fight, while the beat starts and
 * ends the war, moves the others, pays for a held building and sends attackers. Both work on the
 * same `War` and `Team` objects and describe each change as pushes. Clocks are absolute seconds,
 * and a `startsAt` of 0 means that the war is already on. Points pass through `score`, which
 * credits player and camp together, and `begin` must have set the clocks before anything else
 * makes sense.
 */
import { bagOf } from '@sandbox/Bag';
import { anyOf, chance } from '@sandbox/chance';
import { fightReport } from '@sandbox/fights/fightReport';
import { NO_WAR, REFUSED, SHORT } from '@sandbox/growth';
import { type Body, defineSandbox, onlyKept, type Player, type Reply } from '@sandbox/module';
import { say } from '@sandbox/modules/social/chat';
import { mailPrize } from '@sandbox/modules/social/mail';
import { ownLook, ownPower } from '@sandbox/people';
import { pointsAt } from '@sandbox/standings';
import { hoursAhead, now, secondsLeft } from '@sandbox/timeLeft';
import { ChannelType } from '@/common/config/ChannelType';
import type { GridPos } from '@/common/map/GridPos';
import { toPair, toPairList } from '@/framework/helpers/rewards';
import { WarfareBuildType, WarfareRankType } from '@/game/module/contest/warfare/WarfareConst';
import type { Dot, Fighter, Team, WarPlayer } from '@/game/module/contest/warfare/warfareRecords';
import { buildingAt, buildings, fighter, homeOf, War } from './War';
import { BOX, INVITATION, prizes, REVIVAL, tasks, warfareContent } from './warfareContent';

type Pushes = NonNullable<Reply['pushes']>;
/**
 * Derived from the tasks, so `State.deeds` needs a counter for each kind of deed that a task asks
 * for.
 */
type Deed = (typeof tasks)[number]['deed'];

/** The player's camp. */
const CAMP = 1;
/**
 * In seconds: the war, the wait of a beaten team, of which the replay takes a part, and how long the player holds a
 * building before he is attacked.
 */
const LENGTH = 1800;
const DEAD = 30;
const PEACE = 50;
/** Who stands near the player in strength and has no team when the war begins. */
const UNTEAMED = [1, 2, 4, 5, 7, 8];

/**
 * `team` is the very object that stands in `war.teams`, so a change to it is seen in both places.
 * `qy` counts the player's own points, apart from those of his camp in `war.scores`.
 */
interface State {
  war: War;
  /** When the war starts, when its preparation is over and when it ends. */
  startsAt: number;
  readyAt: number;
  endsAt: number;
  isInside: boolean;
  team?: Team;
  /** Where the player stands while he has no team. */
  point: GridPos;
  qy: number;
  deeds: Record<Deed, number>;
  /**
   * When the building was taken or last attacked; the next attack is measured from here.
   */
  heldSince: number;
  /**
   * When the held building pays next.
   */
  paysAt: number;
  beats: number;
}

/**
 * `team: undefined` is written out on purpose: `begin` copies this over an existing state, and a
 * missing key would leave the old team in place.
 */
const fresh = (player: Player): State => ({
  ...{
    war: new War(player),
    startsAt: 0,
    readyAt: 0,
    endsAt: 0,
    isInside: false,
    team: undefined,
    point: homeOf(CAMP),
  },
  ...{ qy: 0, deeds: { hold: 0, win: 0, box: 0 }, heldSince: 0, paysAt: 0, beats: 0 },
});

/**
 * Sends either the time to the start or, once that has passed, what is left of the preparation and
 * of the war, never both.
 */
const clocks = ({ startsAt, readyAt, endsAt }: State) =>
  secondsLeft(startsAt)
    ? { start: secondsLeft(startsAt) }
    : { ready: secondsLeft(readyAt), remain: secondsLeft(endsAt) };

function ownFighter(player: Player): Fighter {
  return { ...ownLook(player), sname: `S${player.server}`, sc: ownPower(player) };
}

const ownRecord = ({ team, point }: State, player: Player): WarPlayer => ({
  vo: ownFighter(player),
  c: CAMP,
  tuid: team?.uid,
  point,
});

/**
 * Progress stops at the goal, so five wins for a goal of three show as 3 with `f` 1. The ids are
 * positions counted from 1, which `score` uses to find the task again.
 */
const missions = ({ deeds }: State) =>
  tasks.map(({ deed, count }, index) => ({
    id: index + 1,
    p: Math.min(count, deeds[deed]),
    f: Number(deeds[deed] >= count),
  }));

/** Everything on the map. */
function picture(state: State, player: Player) {
  const { war, qy, paysAt } = state;
  // The player is not among the loners, so his record is added here, also while he is in a team.
  const pvo = [...war.loners, ownRecord(state, player)];
  const own = { aid: player.aid, c: CAMP, qy, mvo: missions(state), rewardCd: secondsLeft(paysAt) };
  return { ...clocks(state), ...own, tvo: war.teams, pvo, map: { dots: war.dots }, country: war.ranking };
}

function ranking(state: State, player: Player) {
  const others = Array.from({ length: 12 }, (_, index) => ({
    act: fighter(index * 3, player),
    qy: pointsAt(12 - index, 35),
  }));
  const own = { act: ownFighter(player), qy: state.qy };
  // `own` is put in last and the sort is stable, so on equal points the player ranks behind the
  // others.
  const sorted = [...others, own].sort((one, other) => other.qy - one.qy);
  const as = sorted.map((row, index) => ({ ...row, r: index + 1 }));
  // Looked up in `sorted`, which still holds the original object; the rows of `as` are copies, and
  // a search for `own` there would fail.
  return { as, me: as[sorted.indexOf(own)] };
}

/** The player has done something that brings points and counts for his tasks. */
function score(state: State, player: Player, points: number, ...deeds: Deed[]): Pushes {
  // The counters go up first, because the next line compares them with the goals.
  for (const deed of deeds) state.deeds[deed]++;
  // Equality, not "at least": a task counts as done at the one moment its goal is reached, so its
  // points and reward are given once, however often the deed is repeated.
  const done = tasks.filter(({ deed, count }) => deeds.includes(deed) && count === state.deeds[deed]);
  const isTouched = ({ id }: { id: number }) => deeds.includes(tasks[id - 1]!.deed);
  // Starts from the points of the deed and adds those of the tasks it completes. A deed worth 10
  // that completes a task worth 20 brings 30.
  const gain = done.reduce((sum, { point }) => sum + point, points);
  const rewards = done.map(({ reward }) => reward);
  const ob = [...(deeds.includes('box') ? [BOX] : []), ...rewards].flatMap(toPairList);
  // Player and camp gain the same amount, and both must be raised before the pushes below read
  // them.
  state.qy += gain;
  state.war.scores[CAMP - 1]! += gain;
  return {
    WARFARE_MISSION_PUSH: { mvo: missions(state).filter(isTouched), aid: player.aid, qy: state.qy, ob },
    WARFARE_SCORE_PUSH: { country: state.war.ranking },
    ...bagOf(player).give(ob).news(),
  };
}

function join(state: State, player: Player, wanted?: Team): Reply {
  const vo = ownFighter(player);
  // A new team already contains the player and stands where he stood, so he is added by hand just
  // to an existing one.
  const team = wanted ?? state.war.newTeam([vo], CAMP, state.point);
  if (wanted) wanted.vos.push({ vo, blood: 100 });
  else state.war.teams.push(team);
  // Has to precede the pushes: `ownRecord` takes the uid of the team from the state.
  state.team = team;
  const pushes = {
    WARFARE_PLAYER_PUSH: { update: ownRecord(state, player) },
    WARFARE_TEAM_PUSH: { update: team },
  };
  return { body: { vo: team }, pushes };
}

/**
 * A team is open to the player if it is of his camp and has fewer than three members. Otherwise
 * the result is undefined, which callers take as a refusal or as entering alone.
 */
const openTeam = ({ war }: State, uid: unknown) =>
  war.teams.find((team) => team.uid === uid && team.c === CAMP && team.vos.length < 3);

function quit(state: State, player: Player): Pushes {
  const { team, war } = state;
  if (!team) return {};
  team.vos = team.vos.filter(({ vo }) => vo.aid !== player.aid);
  // The first of those who remain leads on, and 0 says that nobody is left. The lines below use
  // that 0 to tell a dissolved team from a smaller one.
  team.leader = team.vos[0]?.vo.aid ?? 0;
  if (!team.leader) war.teams = war.teams.filter((other) => other !== team);
  // The local `team` still refers to the old team, which the pushes describe. A building is
  // released just when the team is empty; otherwise the others keep it.
  Object.assign(state, { team: undefined, point: homeOf(CAMP) });
  return {
    WARFARE_RESOURCE_PUSH: team.leader ? [] : war.release(team),
    WARFARE_TEAM_PUSH: team.leader ? { update: team } : { rmUid: team.uid },
    WARFARE_PLAYER_PUSH: { update: ownRecord(state, player) },
  };
}

/** A team as it fights: somebody of it with the others at his side. */
function troopOf({ vos }: Team, aid: number) {
  // Falls back to the first member if the given one is not in the team. The rest become his
  // company.
  const { vo } = vos.find((member) => member.vo.aid === aid) ?? vos[0]!;
  return { ...vo, company: vos.flatMap((member) => (member.vo === vo ? [] : member.vo)) };
}

/** The own team meets another one; the loser is sent home. The player wins unless he is badly hurt. */
function fight(state: State, player: Player, own: Team, foe: Team, defends: boolean): Pushes {
  const { war } = state;
  // Decided by the first member's blood. A fresh team wins at 100 and at 65, is then down to 30
  // and loses the third fight, after which it is back at 100.
  const won = own.vos[0]!.blood > 30;
  const troops = { team: troopOf(own, player.aid).company, foe: troopOf(foe, foe.leader) };
  const loser = won ? foe : own;
  // Place and lost building are read before the loser is sent home, because afterwards `own.point`
  // may lie in the camp.
  const place = buildingAt(own.point)?.name;
  const lost = defends && !won ? war.dotAt(own.point) : undefined;
  // Comes before `isFreed` is worked out: the last team to leave sets the building's country to 0.
  const released = war.release(loser);
  loser.point = homeOf(loser.c ?? CAMP);
  for (const member of own.vos) member.blood = won ? Math.max(10, member.blood - 35) : 100;
  // Whether an attack has emptied the building. If two teams held it, the first victory drives out
  // one, the country stays and the outcome is 2; after the second it is 1 and the own team moves
  // in.
  const isFreed = !defends && !war.dotAt(own.point)?.country;
  const outcome = won ? { state: isFreed ? 1 : 2, fills: [troops.foe.n, place] } : { state: 3 };
  const dot = war.dotAt(own.point);
  const isTaken = won && isFreed && dot !== undefined;
  if (isTaken) hold(state, own, dot);
  // After a lost defence the foe takes the building, which the own team has already left through
  // `release`.
  if (lost) war.hold(foe, lost);
  return {
    WARFARE_FIGHT_PUSH: {
      ...outcome,
      rst: fightReport(player, { ...troops, won, defends, ground: 'wilds_battlefield' }),
    },
    WARFARE_RESOURCE_PUSH: released,
    WARFARE_REWARD_PUSH: { rewardCd: secondsLeft(state.paysAt) },
    WARFARE_TEAM_PUSH: [{ update: foe }, { update: { ...own, rcd: won ? 0 : DEAD } }],
    ...(won && score(state, player, 25, 'win', ...(isTaken ? ['hold' as const] : []))),
  };
}

/**
 * Used for the player's team, as it also starts the two clocks for attack and pay. The other teams
 * go through `war.hold` alone. Ids count from 1, hence the index.
 */
function hold(state: State, team: Team, dot: Required<Dot>): void {
  state.war.hold(team, dot);
  state.heldSince = now();
  state.paysAt = now() + buildings[dot.tid - 1]!.cd;
}

/** Now and then one of the others takes a building from another camp, or one that nobody holds. */
function conquer(
  { war, team: own, point }: State,
  free: readonly Team[],
): { dot: Required<Dot>; teams: Team[] } | undefined {
  const team = anyOf(free);
  const dot = anyOf(war.dots);
  // Goes on just when `chance(4)` gives 0, so most beats bring no conquest.
  if (!team || !dot || chance(4)) return undefined;
  const { type, country } = buildings[dot.tid - 1]!;
  const { cunzhuang } = WarfareBuildType;
  // Mines and the altar are open to every camp, a village to its own, and a base to nobody.
  const isOpen = type > cunzhuang || (type === cunzhuang && country === team.c);
  // Where the player is or flies to, he has the first say.
  if (!isOpen || dot.country === team.c || (own && war.dotAt(own.point) === dot)) return undefined;
  // A copy is needed. If the building is empty, nothing is released, and `hold` would push the new
  // team into the same list, so that it came out twice in the result.
  const beaten = [...dot.occupied];
  for (const other of beaten) {
    war.release(other);
    other.point = war.freeCell(homeOf(other.c ?? 1), other, point);
  }
  // Follows the releases, since the first in the list becomes the protector.
  war.hold(team, dot);
  return { dot, teams: [team, ...beaten] };
}

/** A second of the others: some fly on, and those who reach a building of their own or of nobody hold it. */
function othersMove(state: State, player: Player): Pushes {
  const { war } = state;
  // A function and not a list, because a conquest changes who holds a building: the winner must
  // not fly on, while the beaten may. It is asked again after the conquest.
  const freeTeams = () => war.teams.filter((team) => team.leader !== player.aid && !war.heldBy(team));
  const conquest = secondsLeft(state.readyAt) ? undefined : conquer(state, freeTeams());
  const free = freeTeams();
  // Now and then some go out of sight, until they next move. The player's own team never does, whoever leads it.
  const isQuiet = chance(6) > 0;
  // Two free teams vanish from the player's map, one through each kind of push. They remain in
  // `war.teams`, so a later update brings them back.
  const [hidden, lost] = isQuiet ? [] : free.filter((team) => team !== state.team);
  const gone = isQuiet ? [] : war.loners.map(({ vo }) => vo.aid);
  // A team that is being hidden must not move in the same push, or it would be shown again at
  // once.
  const movers = free.filter((team) => team !== hidden && team !== lost && !chance(4));
  const dots = movers.flatMap((team) => {
    const dot = war.dotAt(team.point);
    const isPoint = dot && buildings[dot.tid - 1]!.type > WarfareBuildType.cunzhuang;
    if (
      isPoint &&
      !secondsLeft(state.readyAt) &&
      [0, team.c].includes(dot.country) &&
      dot.occupied.length < 2
    ) {
      war.hold(team, dot);
      return [{ dot }];
    }
    // Reached by movers that take no building, be it because of the preparation, a foreign holder
    // or two teams already inside.
    team.point = war.freeCell(team.point, team, state.point);
    return [];
  });
  const loner = war.loners[chance(war.loners.length)]!;
  loner.point = war.freeCell(homeOf(loner.c ?? 1), loner, state.point);
  // A camp earns one point per team in each building it holds, on every such beat: two teams in
  // one mine give 2. The scores are counted each time but pushed on every fifth beat.
  for (const { country, occupied } of war.dots) if (country) war.scores[country - 1]! += occupied.length;
  return {
    WARFARE_BATCH_PUSH: {
      up: [
        { excludeAids: [], playerPush: { update: loner } },
        ...gone.slice(0, 1).map((rmAid) => ({ playerPush: { rmAid } })),
      ],
      rp: gone.slice(1, 2),
      ut: [
        ...[...movers, ...(conquest?.teams ?? [])].map((update) => ({
          excludeAids: [],
          teamPush: { update },
        })),
        ...(hidden ? [{ teamPush: { rmUid: hidden.uid } }] : []),
      ],
      rt: lost ? [lost.uid] : [],
    },
    WARFARE_RESOURCE_PUSH: [...(conquest ? [{ dot: conquest.dot }] : []), ...dots],
    WARFARE_SCORE_PUSH: ++state.beats % 5 ? [] : { country: war.ranking },
  };
}

function begin(state: State, player: Player, wait: number, preparation: number): Pushes {
  const startsAt = now() + wait;
  // Outside the war everything starts anew, while a player who is inside keeps his map, team and
  // points. It precedes the clocks, which it would otherwise set to 0.
  if (!state.isInside) Object.assign(state, fresh(player));
  // With a wait of 120 and a preparation of 30, the war starts in 120 seconds, fights begin after
  // 150 and it ends after 1920. Without a wait `startsAt` becomes 0, so the beat does not see a
  // start still to come.
  Object.assign(state, {
    startsAt: wait && startsAt,
    readyAt: startsAt + preparation,
    endsAt: startsAt + LENGTH,
  });
  return { WARFARE_PUSH: clocks(state) };
}

function results(state: State, player: Player) {
  const cr = state.war.ranking.as.map(({ r, c, qy }) => ({ r, c, s: qy }));
  const best = ranking(state, player).as.slice(0, 3);
  return { cr, lr: best.map(({ r, act, qy }) => ({ r, vo: act, s: qy })) };
}

function end(state: State, player: Player): Pushes {
  // A war ended while still being waited for gives neither results nor prizes.
  const wasOn = !secondsLeft(state.startsAt);
  // Somebody without points has no place, whatever row the ranking would give him.
  const place = state.qy ? (ranking(state, player).me?.r ?? 0) : 0;
  // Built before `begin`, which throws away the points and the map that results and prizes are
  // read from.
  const told = {
    ...(wasOn && state.isInside && { WARFARE_CLOSE_PUSH: results(state, player) }),
    ...(wasOn && mailPrize(player, '阵营之战', place, prizes)),
  };
  // Lets `begin` make a fresh state. The next war then starts after as long a break as a war
  // lasts.
  state.isInside = false;
  return { ...told, ...begin(state, player, LENGTH, 0) };
}

/** A request that only a captain may make, and only once the preparation is over. */
const asCaptain =
  (answer: (request: Body, state: State, player: Player, team: Team) => Reply) =>
  (request: Body, state: State, player: Player) =>
    state.team?.leader === player.aid && !secondsLeft(state.readyAt)
      ? answer(request, state, player, state.team)
      : REFUSED;

/** The player is in the middle of a war, and has read the guide. */
function inside(state: State, player: Player): void {
  // Sets the clocks and may replace the whole state, so the sample values have to follow it.
  begin(state, player, 0, 0);
  Object.assign(state, {
    isInside: true,
    point: state.war.freeCell({ x: 12, y: 18 }),
    qy: 160,
    deeds: { hold: 1, win: 2, box: 1 },
  });
  player.stateOf<{ s: string[] }>('setting').s.push('WarfareFirst');
}

/**
 * Built without a player, when the module is loaded, to supply the visits at the end with a
 * building and a ranking.
 */
const sample = new War();
const podium = [0, 1, 2].map((index) => ({ r: index + 1, vo: fighter(index), s: pointsAt(12 - index, 35) }));

/** The camp war, on whose map the others fly about, hold buildings, and attack one that the player holds for long. */
export default defineSandbox<State>({
  ...warfareContent,
  state: (player) => {
    // Divided by 1000, as the clocks here are in seconds. Ready and start coincide, so this first
    // war has no preparation.
    const startsAt = hoursAhead(0.75) / 1000;
    return { ...fresh(player), startsAt, readyAt: startsAt, endsAt: startsAt + LENGTH };
  },
  veteran: (state, player) => void begin(state, player, 0, 0),
  stages: {
    阵营之战: {
      休战: end,
      预告: (state, player) => begin(state, player, 120, 30),
      备战: (state, player) => begin(state, player, 0, 30),
      开战: (state, player) => begin(state, player, 0, 0),
    },
  },
  unsent: {
    ...onlyKept('WarfareBody.skipUid'),
    'TeamPush.isKick': 'nobody puts the player out of his team',
  },
  replies: {
    WARFARE_QUERY_REQ: (_request, state, player) => ({
      body: state.isInside ? picture(state, player) : clocks(state),
    }),
    WARFARE_LOAD_REQ: ({ uid }, state, player) => {
      // Entering is possible from the start to the end, the preparation included.
      if (secondsLeft(state.startsAt) || !secondsLeft(state.endsAt)) return NO_WAR;
      state.isInside = true;
      // The uid may name a team to join on the way in. If it is full, gone or of another camp, the
      // player still enters, just without a team. The pushes of `join` are not needed, since the
      // picture already contains their result.
      const wanted = !state.team && openTeam(state, uid);
      if (wanted) join(state, player, wanted);
      return { body: picture(state, player) };
    },
    WARFARE_LEAVE_REQ: (_request, state, player) => {
      // The pushes are dropped because the player no longer looks at the map. His points and the
      // war itself stay until the next `begin`, so he can come back.
      quit(state, player);
      state.isInside = false;
      return {};
    },
    WARFARE_CREATE_REQ: (_request, state, player) => (state.team ? REFUSED : join(state, player)),
    WARFARE_JOIN_REQ: ({ uid }, state, player) => {
      const wanted = !state.team && openTeam(state, uid);
      return wanted ? join(state, player, wanted) : REFUSED;
    },
    WARFARE_QUIT_REQ: (_request, state, player) => ({ body: { joincd: 5 }, pushes: quit(state, player) }),
    WARFARE_KICK_REQ: ({ aid }, { team }, player) => {
      if (team?.leader !== player.aid) return REFUSED;
      team.vos = team.vos.filter(({ vo }) => vo.aid !== aid);
      return { pushes: { WARFARE_TEAM_PUSH: { update: team } } };
    },
    WARFARE_APPLY_REQ: (_request, { team }, player) => {
      if (!team) return REFUSED;
      team.leader = player.aid;
      return { body: { applycd: 30 }, pushes: { WARFARE_TEAM_PUSH: { update: team } } };
    },
    WARFARE_APPLY_JUDGE_REQ: ({ uid, agree }, { team }) => {
      if (!team) return REFUSED;
      // `uid` is the aid of the one who asked, as WARFARE_SHARE_REQ fills both fields with it. If
      // the player declines, the team is pushed unchanged.
      if (agree) team.leader = Number(uid);
      return { pushes: { WARFARE_TEAM_PUSH: { update: team } } };
    },
    // Somebody answers the invitation at once; the second one wants to lead.
    WARFARE_SHARE_REQ: (_request, { team }, player) => {
      if (!team || team.vos.length >= 3) return REFUSED;
      const free = UNTEAMED.map((index) => fighter(index, player)).filter(
        ({ aid }) => !team.vos.some((member) => member.vo.aid === aid),
      );
      // Never empty: of six candidates at most two can be in a team that still has room.
      const vo = anyOf(free)!;
      // `push` returns the new size, so it is the third member who asks for the lead, and just if
      // the player has it.
      const asks = team.vos.push({ vo, blood: 100 }) === 3 && team.leader === player.aid;
      const avo = { ...ownFighter(player), id: player.aid };
      const svo = { tid: INVITATION, fills: [avo.n ?? ''], wvo: { uid: team.uid } };
      const apply = asks ? { aid: vo.aid, uid: vo.aid, cd: 10 } : undefined;
      return {
        pushes: {
          ...say(ChannelType.crossSer, { sAct: { avo }, svo }),
          WARFARE_TEAM_PUSH: { update: team, apply },
        },
      };
    },
    WARFARE_MOVE_REQ: ({ x, y, create }, state, player) => {
      const point = { x: Number(x), y: Number(y) };
      // The team is founded before the point changes, so it comes into being where the player
      // stood and then flies.
      const founded = create && !state.team ? join(state, player).pushes : undefined;
      const { team } = state;
      if (!team) {
        state.point = point;
        return { pushes: { WARFARE_PLAYER_PUSH: { update: ownRecord(state, player) } } };
      }
      // A copy, because the next line moves the team. The first update shows it at the old place
      // and the second at the new one. Both are listed here since `moved` overwrites the team push
      // that comes with `founded`.
      const before = founded ? [{ update: { ...team } }] : [];
      team.point = point;
      // Flying off gives up a held building. `release` finds it by the team and not by the place,
      // so the new point does no harm.
      const moved = {
        WARFARE_RESOURCE_PUSH: state.war.release(team),
        WARFARE_TEAM_PUSH: [...before, { update: team }],
      };
      return { pushes: { ...founded, ...moved }, pushesFirst: true };
    },
    WARFARE_OCCUPY_REQ: asCaptain((_request, state, player, team) => {
      const dot = state.war.dotAt(team.point);
      // Refuses open ground, a team that already holds a building, and one that belongs to another
      // camp; that has to be fought for first.
      if (!dot || state.war.heldBy(team) || ![0, CAMP].includes(dot.country)) return REFUSED;
      hold(state, team, dot);
      const held = {
        WARFARE_RESOURCE_PUSH: { dot },
        WARFARE_REWARD_PUSH: { rewardCd: secondsLeft(state.paysAt) },
      };
      return { pushes: { ...held, ...score(state, player, 10, 'hold') } };
    }),
    WARFARE_FIGHT_REQ: asCaptain(({ uid }, state, player, team) => {
      // The foe is sought just among those who hold the building where the own team stands, so a
      // uid from elsewhere on the map finds nobody.
      const foe = state.war.dotAt(team.point)?.occupied.find((other) => other.uid === uid);
      return foe && foe.c !== CAMP ? { pushes: fight(state, player, team, foe, false) } : REFUSED;
    }),
    WARFARE_REVIVE_REQ: (_request, { team }, player) => {
      const bag = bagOf(player);
      if (!team) return REFUSED;
      // Paying ends the wait by sending `rcd` 0 on a copy; the team itself stores no such field.
      return bag.pay([toPair(REVIVAL)])
        ? { pushes: { ...bag.news(), WARFARE_TEAM_PUSH: { update: { ...team, rcd: 0 } } } }
        : SHORT;
    },
    WARFARE_LOAD_RANK_REQ: ({ type }, state, player) => ({
      body: type === WarfareRankType.person ? ranking(state, player) : { country: state.war.ranking },
    }),
  },
  beat: (state, player) => {
    if (state.endsAt && !secondsLeft(state.endsAt)) return end(state, player);
    // Happens once per war, as `startsAt` is set to 0 right away.
    if (state.startsAt && !secondsLeft(state.startsAt)) {
      // The player has grown since the others were chosen.
      Object.assign(state, { startsAt: 0, war: new War(player) });
      return { WARFARE_PUSH: clocks(state) };
    }
    if (!state.isInside) return undefined;
    const { team, war } = state;
    // The player has to lead the team. In a building held under another captain there are neither
    // boxes nor attacks for him, and the others just move on.
    const held = team?.leader === player.aid && war.heldBy(team);
    if (!team || !held) return othersMove(state, player);
    // No foe may enter a village.
    const isOpen = buildings[held.tid - 1]!.type > WarfareBuildType.cunzhuang;
    // Any team of another camp that holds nothing may attack, wherever it is.
    const foe = isOpen && war.teams.find((other) => other.c !== CAMP && !war.heldBy(other));
    if (foe && now() > state.heldSince + PEACE) {
      // Set before the fight, so even after a successful defence the next attack waits another
      // fifty seconds.
      state.heldSince = now();
      return fight(state, player, team, foe, true);
    }
    // A beat does one thing: a fight or a box takes the place of the others' moves.
    if (secondsLeft(state.paysAt)) return othersMove(state, player);
    const { cd, point } = buildings[held.tid - 1]!;
    // Counts from now. With a `cd` of 15 a mine brings a box and 3 * 10 = 30 points every fifteen
    // seconds or so, the altar 40.
    state.paysAt = now() + cd;
    return { WARFARE_REWARD_PUSH: { rewardCd: cd }, ...score(state, player, point, 'box') };
  },
  visits: [
    { open: ['WarfareMapView'], given: inside },
    {
      open: ['WarfareMapView'],
      // The order matters: `inside` may replace the state, `join` creates the team, and `hold`
      // needs it. The fourth building is the village of the player's own camp, so no attack
      // interrupts the view.
      given: (state, player) => {
        inside(state, player);
        join(state, player);
        hold(state, state.team!, state.war.dots[3]!);
      },
    },
    { open: ['WarfareTeamView'], given: inside },
    { open: ['WarfareTaskView'], given: inside },
    { open: ['WarfareRewardView'], given: inside },
    { open: ['WarfareRankView'], given: inside },
    { open: ['WarfareBattleView', sample.dots[6]], cause: "a captain lands on another camp's building" },
    { open: ['WarfareDieTips', 60], cause: 'the own team is beaten' },
    { open: ['WarfareTaskEffView'], cause: 'a task is done' },
    ['WarfareGuideView'],
    {
      open: [
        'WarfareFinalView',
        { cr: sample.ranking.as.map(({ r, c, qy }) => ({ r, c, s: qy })), lr: podium },
      ],
      cause: 'the end of the war',
    },
    ['WarfareRankFinalView', podium],
  ],
});
