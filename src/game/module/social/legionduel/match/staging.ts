import { LegionDuelConfig } from '../LegionDuelConfig';
import { LEADER_BOUT, LegionDuelMatchStateType, TEAMS } from '../LegionDuelConst';
import type { LegionDuelModel } from '../LegionDuelModel';
import type { LegionDuelBoutVo, LegionDuelFighterVo, LegionDuelSideVo } from '../records';
import { present } from '../records';
import type { Sight } from './Sight';

const { conduct, rest, end } = LegionDuelMatchStateType;

export const SIDES = ['left', 'right'] as const;
export type DuelSide = (typeof SIDES)[number];

/** A fighter stands, fights, lies beaten, or is knocked off the arena. */
export type Pose = 'stand' | 'move' | 'die' | 'fly';

/** Somebody on the arena. */
export interface Staged {
  fighter: LegionDuelFighterVo;
  /** He fights for the other guild. */
  isFoe: boolean;
  pose: Pose;
  hp: number;
  /** For a team: how many wait behind him, and his wins in a row. */
  waiting: number | undefined;
  streak: number;
  hasBuff: boolean;
  /** He has just won the leaders' games. */
  triumphs: boolean;
}

/** The share of the running fight that is still to go, in whole attacks. */
function shareToGo(duel: LegionDuelModel): number {
  const { attackTime, attackNum } = LegionDuelConfig;
  return Math.min(1, Math.ceil(duel.getDuelTime() / attackTime) / attackNum);
}

/** Who stands on the leaders' place and on those of the three teams. Animated, the losers are still there. */
export function stageArena(sight: Sight, isAnimated: boolean): Record<DuelSide, Staged | undefined>[] {
  const { duel, match, isOfLeaders } = sight;
  const { leaderGames } = LegionDuelConfig;
  const isFighting = match.st === conduct;
  const isOver =
    match.st === end || (match.st === rest && duel.rvo.length >= (isOfLeaders ? leaderGames : TEAMS.length));
  const toGo = isFighting ? shareToGo(duel) : 0;
  const showsBuff = !isOfLeaders || (isOver && duel.rvo.length >= leaderGames);
  const fights = [0, ...TEAMS].map((place) => fightAt(sight, place, isAnimated));
  // Who has won the most games may have lost the last.
  const leader = SIDES.find((side) => match.winLid && match[side]?.lid === match.winLid);
  const own = SIDES.find((side) => match[side]?.leaderAid === duel.cvo?.leaderAid) ?? 'left';
  const winners = fights.map((fight, place) => (!place && leader) || winnerOf(fight));

  return fights.map((fight, place) => {
    const isFought = isOfLeaders === (place === 0);
    const hasBoth = SIDES.every((side) => present(fight?.[side]));
    const poseOf = (wins: boolean): Pose => {
      if (!isFought) return 'stand';
      if (isFighting) return isOfLeaders || hasBoth ? 'move' : 'stand';
      if (wins) return 'stand';
      return isOfLeaders && !isOver ? 'die' : 'fly';
    };
    const staged = (side: DuelSide): Staged | undefined => {
      const fighter = present(fight?.[side]);
      if (!fighter) return undefined;
      const { hp = 0, thp = 0, stk = 0 } = fighter;
      const wins = winners[place] === side;
      return {
        fighter,
        isFoe: side !== own,
        pose: poseOf(wins),
        hp: (thp - hp) * toGo + hp,
        waiting: place ? waitingBehind(fighter, match[side], place) : undefined,
        // The server has counted the fight that still runs.
        streak: place ? stk - Number(!isOfLeaders && isFighting && wins) : 0,
        hasBuff: showsBuff && side === winners[0],
        triumphs:
          isOfLeaders &&
          !place &&
          isAnimated &&
          isOver &&
          Boolean(match.winLid) &&
          match[side]?.lid === match.winLid,
      };
    };
    return { left: staged('left'), right: staged('right') };
  });
}

function winnerOf(fight: LegionDuelBoutVo | undefined): DuelSide {
  const left = present(fight?.left);
  return !present(fight?.right) || (left && fight?.win === left.vo?.aid) ? 'left' : 'right';
}

function waitingBehind(
  { vo }: LegionDuelFighterVo,
  guild: LegionDuelSideVo | undefined,
  team: number,
): number {
  const members = guild?.ms?.filter(({ t }) => t === team) ?? [];
  return Math.max(0, members.length - 1 - members.findIndex((member) => member.vo?.aid === vo?.aid));
}

/** Only the live match is staged. */
function fightAt(sight: Sight, place: number, isAnimated: boolean): LegionDuelBoutVo | undefined {
  const { fvo: match, rvo } = sight.duel;
  if (!sight.isSame || !match || match.isb) return undefined;
  if (!place) {
    const isPlayed =
      sight.isNow && sight.isOfLeaders && (rvo.length < LegionDuelConfig.leaderGames || isAnimated);
    if (isPlayed) return rvo.at(-1);
    const victor = (guild?: LegionDuelSideVo) =>
      guild?.lid === match.winLid ? guild?.ms?.find(({ vo }) => vo?.aid === guild.leaderAid) : undefined;
    const winner = match.winLid === match.left?.lid ? match.left : match.right;
    return { left: victor(match.left), right: victor(match.right), win: winner?.leaderAid };
  }
  if (sight.isOfLeaders) {
    const first = (guild?: LegionDuelSideVo) => guild?.ms?.find(({ t }) => t === place);
    return { left: first(match.left), right: first(match.right) };
  }
  const fight = rvo.find(({ bout, idx }) => bout !== LEADER_BOUT && idx === place);
  if (isAnimated || !fight?.win) return fight;
  return fight.left?.vo?.aid === fight.win ? { ...fight, right: {} } : { ...fight, left: {} };
}
