/*
 * Runs the exploration, where teams occupy points, gather until their time is up and may lose the
 * point to somebody else. A point belongs either to a made-up person in state.held or to a
 * player's team with team.out set; pointsOf merges both, and counts, refusals and pushes build on
 * it. The replies carry out what the player asks, while goOn lets time act and reports one
 * happening per call at most. Harvest and remaining time are worked out from out.since, so read
 * them before out is cleared, and build pushes after the state has changed.
 */
import { bagOf } from '@sandbox/Bag';
import { paying, REFUSED } from '@sandbox/growth';
import type { Player, Reply, SandboxModule } from '@sandbox/module';
import { person } from '@sandbox/people';
import { ItemIds } from '@/common/config/ItemIds';
import { getXPairs, type ItemPair } from '@/framework/helpers/rewards';
import { battle, SNATCH_STYLE } from './battle';
import { type HeldPoint, type Modes, type Team, unitsOf, unitsOfPerson } from './holdings';
import { areas, Event, HEALING, PRICE, REPAIRS, REVIVAL } from './modeTables';

/** Seconds that a team stays out, and after which one in the last area is robbed. */
const STAY = 600;
/**
 * Seconds in the last area before goOn lets a team be robbed.
 */
const SAFE = 20;
/** Seconds in which a team gathers another portion. */
const PORTION = 60;
/**
 * An index among the made-up people, as in HeldPoint.holder.
 */
const ROBBER = 12;

const seconds = () => Math.floor(Date.now() / 1000);
/**
 * Whole seconds out, held at STAY so that the remaining time can't fall below zero. A team at home
 * gives 0, and so does one in its first second.
 */
const timeOut = ({ out }: Team) => (out ? Math.min(STAY, Math.floor((Date.now() - out.since) / 1000)) : 0);
const areaName = (eid: number) => areas[eid - 1]?.name;

function harvestOf(team: Team): ItemPair[] {
  // Area ids count from 1. A team at home falls back to 0, finds no area and so has an empty
  // harvest.
  const yields = areas[(team.out?.eid ?? 0) - 1]?.yields;
  // The first portion is there at once: 0 seconds give 4 goods and 10 YueLi, 150 seconds give
  // three portions, 12 and 30, and the full 600 give eleven.
  const portions = 1 + Math.floor(timeOut(team) / PORTION);
  return yields
    ? [
        { k: yields, v: 4 * portions },
        { k: ItemIds.YueLi, v: 10 * portions },
      ]
    : [];
}

function teamRecord(t: number, team: Team) {
  const { eid = 0, rid = 0 } = team.out ?? {};
  return { t, sm: team.sm, eid, rid, cd: team.out ? STAY - timeOut(team) : 0, reward: harvestOf(team) };
}

const teamsOf = ({ teams }: Modes) => Object.entries(teams).map(([t, team]) => [Number(t), team] as const);

/** The exploration as the client is told of it. */
export function exploreRecord(state: Modes) {
  return {
    ...state.explore,
    bl: Object.fromEntries(teamsOf(state).map(([t, team]) => [t, teamRecord(t, team)])),
  };
}

export function pointsOf(state: Modes, player: Player) {
  // Other holders have no stored start, so one is invented from their index at each call. Holder
  // 12 has always been out for 204 seconds, with 396 left and four portions, and such a point
  // never runs out by itself.
  const others = state.held.map(({ holder, ...place }) => {
    const team = { sm: {}, out: { ...place, since: Date.now() - holder * 17_000 } };
    return { ...teamRecord(1, team), n: person(holder).n, us: unitsOfPerson(holder) };
  });
  const { n } = player.stateOf<{ n: string }>('avatar');
  // The player's own points carry b: 1, and their beasts show the blood kept in hps.
  const own = teamsOf(state)
    .filter(([, { out }]) => out)
    .map(([t, team]) => ({
      ...teamRecord(t, team),
      b: 1,
      n,
      us: unitsOf(player, team.sm, state.explore.hps),
    }));
  return [...others, ...own];
}

function countsOf(state: Modes, player: Player) {
  const points = pointsOf(state, player);
  return Object.fromEntries(
    areas.map((_area, index) => [index + 1, points.filter(({ eid }) => eid === index + 1).length]),
  );
}

/** The push that tells how a point stands now, with what else has changed. */
function pointNews(state: Modes, player: Player, { eid, rid }: Omit<HeldPoint, 'holder'>, more: object = {}) {
  // Looks the point up in the state as it is now, so callers change held and team.out first. If
  // nobody is found there, the point is reported as freed.
  const points = pointsOf(state, player).filter((point) => point.eid === eid && point.rid === rid);
  const change = points.length ? { points } : { freed: { [eid]: rid } };
  return { MACHINEPLAY_EXPLORE_PUSH: { ...change, rs: countsOf(state, player), ...more } };
}

/** A team that has gone out. */
const departed = (t: number, team: Team) => {
  const { eid, rid, cd } = teamRecord(t, team);
  return { [t]: { eid, rid, cd, reward: harvestOf(team) } };
};

/** A team that is at home. */
const returned = (t: number) => ({ [t]: { cd: 0, reward: [] } });

const bloodsOf = ({ explore: { hps } }: Modes, { sm }: Team) =>
  Object.fromEntries(Object.values(sm).flatMap((uid) => (uid in hps ? [[uid, hps[uid]]] : [])));

function note(state: Modes, t: number, event: object): void {
  // The newest entry goes first, and the list is created with the first event of a team.
  state.events[t] = [{ ...event, t: seconds() }, ...(state.events[t] ?? [])];
}

/** A team comes home with a share of its harvest. */
function comeHome(state: Modes, player: Player, t: number, share: number) {
  const team = state.teams[t];
  const place = team?.out;
  if (!place) return undefined;
  // The harvest has to be taken before out is cleared on the next line, or it would be empty. The
  // share is 1 for a full stay and 0.5 when the player calls the team back.
  const ob = getXPairs(harvestOf(team), share);
  team.out = undefined;
  note(state, t, { ty: Event.gained, aw: ob });
  return {
    body: { ob, sjyVo: { bl: returned(t) } },
    pushes: { ...bagOf(player).give(ob).news(), ...pointNews(state, player, place) },
  };
}

/** Somebody takes the point of a team that is out, and hurts its beasts. */
export function rob(
  state: Modes,
  player: Player,
  [t, team] = teamsOf(state).find(([, { out }]) => out) ?? [],
): Reply['pushes'] {
  // Without a given team the first one that is out is taken; if there is none, the default is an
  // empty pair and nothing happens.
  if (!t || !team?.out) return undefined;
  const { eid, rid } = team.out;
  const args = [person(ROBBER).n, areaName(eid)];
  // The team leaves without its harvest being given to the bag.
  team.out = undefined;
  for (const uid of Object.values(team.sm)) state.explore.hps[uid] = 0.8;
  // Healing counts from the robbery, so time that passed before it doesn't mend the new wounds.
  state.healedAt = Date.now();
  // Earlier points of the robber are dropped, which leaves him with this one alone.
  state.held = [...state.held.filter(({ holder }) => holder !== ROBBER), { eid, rid, holder: ROBBER }];
  state.snatches.unshift({ id: Event.robbed, args, time: seconds(), aid: person(ROBBER).aid });
  note(state, t, { ty: Event.robbed, args });
  return pointNews(
    state,
    player,
    { eid, rid },
    { sjyVo: { bl: returned(t) }, bloods: bloodsOf(state, team) },
  );
}

function heal(state: Modes): void {
  const { hps } = state.explore;
  const steps = Math.floor((Date.now() - state.healedAt) / (HEALING[0] * 1000));
  // Moves on by whole steps and keeps the rest for later. After 75 seconds two steps of 30 are
  // used, 15 seconds carry over, and a share of 0.8 becomes 0.9.
  state.healedAt += steps * HEALING[0] * 1000;
  for (const [uid, share] of Object.entries(hps)) {
    // A beast at 0 doesn't heal with time and stays down until it is revived through the treat
    // request. Rounding to two digits keeps floating-point remainders out of the shares.
    if (share > 0) hps[Number(uid)] = Math.min(1, Number((share + (steps * HEALING[1]) / 100).toFixed(2)));
  }
}

/** What happens to the teams that are out: one is done, one is robbed, the others gather. */
export function goOn(state: Modes, player: Player): Reply['pushes'] {
  // Finished teams come before exposed ones, because a team that has completed its stay in the
  // last area meets both conditions and would otherwise lose its harvest.
  const done = teamsOf(state).find(([, team]) => timeOut(team) >= STAY);
  const home = done && comeHome(state, player, done[0], 1);
  if (home) return { ...home.pushes, MACHINEPLAY_STOP_PUSH: home.body };
  const exposed = teamsOf(state).find(([, team]) => team.out?.eid === areas.length && timeOut(team) >= SAFE);
  if (exposed) return rob(state, player, exposed);
  // Zero is a multiple of PORTION too, so the first test leaves out teams at home and those that
  // have just set out.
  const gathering = teamsOf(state).find(([, team]) => timeOut(team) && timeOut(team) % PORTION === 0);
  if (!gathering) return undefined;
  const { t, cd, reward } = teamRecord(...gathering);
  return { MACHINEPLAY_EXPLORE_PUSH: { gathered: { t, cd, reward } } };
}

function readyTeam(state: Modes, t: unknown): Team | undefined {
  // A team can go out if it exists, is at home and has at least one beast.
  const team = state.teams[Number(t)];
  return team && !team.out && Object.keys(team.sm).length ? team : undefined;
}

export const exploreReplies: SandboxModule<Modes>['replies'] = {
  MACHINEPLAY_EXPLORE_REFRESH_REQ: (_request, state) => {
    // Blood is brought up to date when the client asks for it; no other reply here calls heal.
    heal(state);
    return { body: { hps: state.explore.hps } };
  },
  MACHINEPLAY_EXPLORE_RESNUM_REQ: (_request, state, player) => ({ body: { rs: countsOf(state, player) } }),
  MACHINEPLAY_EXPLORE_RESPOINT_REQ: ({ eid }, state, player) => ({
    body: { points: pointsOf(state, player).filter((point) => point.eid === eid) },
  }),
  MACHINEPLAY_EXPLORE_DISPATCH_REQ: ({ t, eid, rid }, state, player) => {
    const team = readyTeam(state, t);
    // A point is taken whoever holds it, so two of the player's own teams can't share one either.
    if (!team || pointsOf(state, player).some((point) => point.eid === eid && point.rid === rid))
      return REFUSED;
    team.out = { eid: Number(eid), rid: Number(rid), since: Date.now() };
    note(state, Number(t), { ty: Event.sent, args: [areaName(team.out.eid)] });
    return { body: { sjyVo: { bl: departed(Number(t), team) } }, pushes: pointNews(state, player, team.out) };
  },
  MACHINEPLAY_EXPLORE_SNATCH_REQ: ({ t, eid, rid }, state, player) => {
    const { explore } = state;
    const team = readyTeam(state, t);
    const point = state.held.find((one) => one.eid === eid && one.rid === rid);
    if (!team || !point || explore.rn <= 0) return REFUSED;
    const { rst, win, shares } = battle(
      SNATCH_STYLE,
      unitsOf(player, team.sm, explore.hps),
      unitsOfPerson(point.holder),
    );
    // The attempt is used up and the wounds are kept whether the fight was won or lost.
    explore.rn--;
    for (const { p, share } of shares) explore.hps[team.sm[p] ?? 0] = share;
    if (win) {
      // The old holder has to go before the pushes are built, or the point would be listed twice.
      // After a defeat the team stays at home and the point keeps its holder.
      state.held = state.held.filter((one) => one !== point);
      team.out = { eid: point.eid, rid: point.rid, since: Date.now() };
      note(state, Number(t), { ty: Event.snatched, args: [person(point.holder).n] });
    }
    const bl = win ? { bl: departed(Number(t), team) } : {};
    return {
      body: { rst, sjyVo: { rn: explore.rn, ...bl }, bloods: bloodsOf(state, team) },
      pushes: win ? pointNews(state, player, point) : {},
    };
  },
  MACHINEPLAY_EXPLORE_STOP_REQ: ({ t }, state, player) => comeHome(state, player, Number(t), 0.5) ?? REFUSED,
  MACHINEPLAY_EXPLORE_RECORD_REQ: ({ t }, { events }) => ({ body: { records: events[Number(t)] ?? [] } }),
  MACHINEPLAY_EXPLORE_SNATCHRECORD_REQ: (_request, { snatches }) => ({ body: { records: snatches } }),
  MACHINEPLAY_EXPLORE_REVENGE_REQ: ({ aid }, { held }) => {
    const point = held.find(({ holder }) => person(holder).aid === aid);
    return point ? { body: { eid: point.eid, rid: point.rid } } : REFUSED;
  },
  MACHINEPLAY_EXPLORE_TREAT_REQ: ({ uid }, { explore: { hps } }, player) => {
    const share = hps[Number(uid)] ?? 1;
    // Takes the first repair row that covers the missing blood: a share of 0.8 lacks 20 and costs
    // 100 stone, 0.45 lacks 55 and costs 200. A share of 0 costs REVIVAL instead.
    const cost = share > 0 ? REPAIRS.find(([most]) => most >= Math.round(100 - share * 100))?.[1] : REVIVAL;
    // A beast without a record counts as whole, and a whole beast passes false in place of a
    // price.
    return paying(player, share < 1 && cost, () => {
      hps[Number(uid)] = 1;
      return { bloods: { [Number(uid)]: 1 } };
    });
  },
  MACHINEPLAY_EXPLORE_BUY_REQ: (_request, { explore }, player) =>
    paying(player, explore.rbn > 0 && PRICE, () => ({ sjyVo: { rn: ++explore.rn, rbn: --explore.rbn } })),
};
