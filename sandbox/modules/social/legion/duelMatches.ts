import { range } from '@sandbox/growth';
import { person } from '@sandbox/people';
import type { Look } from '@/common/figure/look';
import { LegionJob } from '@/game/module/social/legion/LegionConst';
import { LEADER_BOUT, LegionDuelMatchStateType } from '@/game/module/social/legionduel/LegionDuelConst';
import type { LegionDuelBoutVo } from '@/game/module/social/legionduel/records';
import type { Guild } from './Guild';
import { sampleGuild } from './guilds';

const { conduct, rest, end } = LegionDuelMatchStateType;

export const LEADER_GAMES = 3;
export const LAST_BOUT = 2;
const HP = 1000;

/** Where a match stands: its bout, its state, and how many games the leaders have begun. */
export interface Moment {
  bout: number;
  st: number;
  games: number;
}

export const moments = {
  leadersFight: { bout: LEADER_BOUT, st: conduct, games: 2 },
  leadersRest: { bout: LEADER_BOUT, st: rest, games: LEADER_GAMES },
  teamsFight: { bout: 1, st: conduct, games: LEADER_GAMES },
  teamsRest: { bout: 1, st: rest, games: LEADER_GAMES },
  over: { bout: LAST_BOUT, st: end, games: LEADER_GAMES },
} satisfies Record<string, Moment>;

const fighter = (vo: Look & { aid: number }, t: number) => ({
  vo,
  t,
  hp: HP,
  thp: HP,
  s: 60_000 + (vo.aid % 50) * 1300,
});

/** Another guild in a match, with two fighters in each team. */
export function rivalSide(index: number) {
  const { id, fid, n, lava } = sampleGuild(index);
  const teams = range(0, 5).map((place) => fighter(person(50 + ((index * 6 + place) % 48)), (place % 3) + 1));
  return {
    lid: id,
    flagId: fid,
    legName: n,
    leaderName: lava.n,
    leaderAid: lava.aid,
    ms: [fighter(lava, 0), ...teams],
  };
}

export type SampleSide = ReturnType<typeof rivalSide>;

/** The player's guild. The others are spread over the teams; he is in the one that he has chosen, if any. */
export function ownSide({ card, members, me }: Guild, myTeam: number): SampleSide {
  const leader = members.find(({ j }) => j === LegionJob.Leader) ?? me;
  const others = members.filter((member) => member !== leader && member !== me);
  const ms = [
    fighter(leader.avo, 0),
    ...(myTeam ? [fighter(me.avo, myTeam)] : []),
    ...others.map(({ avo }, place) => fighter(avo, (place % 3) + 1)),
  ];
  return {
    lid: card.id,
    flagId: card.fid,
    legName: card.n,
    leaderName: leader.avo.n,
    leaderAid: leader.aid,
    ms,
  };
}

/** The fights of a bout. The left side loses each second one of three. */
export function fightsOf(
  left: SampleSide,
  right: SampleSide,
  { bout, games }: Omit<Moment, 'st'>,
): LegionDuelBoutVo[] {
  const isOfLeaders = bout === LEADER_BOUT;
  return range(1, isOfLeaders ? games : 3).map((idx) => {
    const leftWins = idx !== 2;
    const [one, other] = [left, right].map(({ ms }, side) => {
      const wins = leftWins === !side;
      const team = ms.filter(({ t }) => t === (isOfLeaders ? 0 : idx));
      const sent = team[wins || isOfLeaders ? 0 : bout - 1];
      return sent && { ...sent, hp: wins ? HP * 0.4 : 0, stk: wins && !isOfLeaders ? bout : 0 };
    });
    const winner = (leftWins ? one : other) ?? one ?? other;
    return {
      ...{ idx, bout, rid: `${bout}:${idx}`, date: Math.floor(Date.now() / 1000) - 60 },
      ...{
        left: one ?? {},
        right: other ?? {},
        win: winner?.vo.aid,
        lwn: Number(leftWins),
        rwn: Number(!leftWins),
      },
    };
  });
}

/** A match at one of its moments; the left side wins it. */
export function matchOf(left: SampleSide, right: SampleSide, { bout, st, games }: Moment) {
  const decided = 1 + Math.max(0, bout) - Number(st === conduct);
  return {
    bout,
    st,
    winLid: games === LEADER_GAMES ? left.lid : 0,
    left: { ...left, num: decided * 2 || 1 },
    right: { ...right, num: decided },
  };
}
