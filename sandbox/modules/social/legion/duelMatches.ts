import { range } from '@sandbox/growth';
import type { Player } from '@sandbox/module';
import { person, powerOfRole } from '@sandbox/people';
import type { Look } from '@/common/figure/look';
import { LegionJob } from '@/game/module/social/legion/LegionConst';
import { LEADER_BOUT, LegionDuelMatchStateType } from '@/game/module/social/legionduel/LegionDuelConst';
import type { LegionDuelBoutVo } from '@/game/module/social/legionduel/records';
import type { Guild } from './Guild';
import { sampleGuild } from './guilds';

const { conduct, rest, end } = LegionDuelMatchStateType;

export const LEADER_GAMES = 3;
/** The milliseconds of a fight, and of a pause. */
export const GAME_TIME = 21_000;
const HP = 1000;

/** Where a match stands: its bout, its state, and how many games the leaders have begun. */
interface Moment {
  bout: number;
  st: number;
  games: number;
}

/** A match from its first fight to its end; each moment lasts as long as a fight. */
export const course: readonly Moment[] = [
  ...range(1, LEADER_GAMES).map((games) => ({ bout: LEADER_BOUT, st: conduct, games })),
  { bout: LEADER_BOUT, st: rest, games: LEADER_GAMES },
  { bout: 1, st: conduct, games: LEADER_GAMES },
  { bout: 1, st: rest, games: LEADER_GAMES },
  { bout: 2, st: conduct, games: LEADER_GAMES },
  { bout: 2, st: end, games: LEADER_GAMES },
];

/** Some of them by their places. */
export const moments = { leadersFight: 0, leadersRest: 3, teamsFight: 4, teamsRest: 5, over: 7 } as const;

const fighter = (vo: Look & { aid: number }, t: number, player: Player) => ({
  vo,
  t,
  hp: HP,
  thp: HP,
  s: powerOfRole(vo.aid, player),
});

/** Another guild in a match, with two fighters in each team. */
export function rivalSide(index: number, player: Player) {
  const { id, fid, n, lava } = sampleGuild(index);
  const teams = range(0, 5).map((place) =>
    fighter(person(50 + ((index * 6 + place) % 48)), (place % 3) + 1, player),
  );
  return {
    lid: id,
    flagId: fid,
    legName: n,
    leaderName: lava.n,
    leaderAid: lava.aid,
    ms: [fighter(lava, 0, player), ...teams],
  };
}

export type SampleSide = ReturnType<typeof rivalSide>;

/** The player's guild. The others are spread over the teams; he is in the one that he has chosen, if any. */
export function ownSide({ card, members, me }: Guild, myTeam: number, player: Player): SampleSide {
  const leader = members.find(({ j }) => j === LegionJob.Leader) ?? me;
  const others = members.filter((member) => member !== leader && member !== me);
  const ms = [
    fighter(leader.avo, 0, player),
    ...(myTeam ? [fighter(me.avo, myTeam, player)] : []),
    ...others.map(({ avo }, place) => fighter(avo, (place % 3) + 1, player)),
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

/** The fights of a bout, of a match that began at that moment. The left side loses each second one of three. */
export function fightsOf(
  left: SampleSide,
  right: SampleSide,
  { bout, games }: Omit<Moment, 'st'>,
  began: number,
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
    const place = course.findIndex(
      (moment) => moment.bout === bout && (!isOfLeaders || moment.games === idx),
    );
    const winner = (leftWins ? one : other) ?? one ?? other;
    return {
      ...{ idx, bout, rid: `${bout}:${idx}`, date: Math.floor((began + place * GAME_TIME) / 1000) },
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
  const running = Number(st === conduct);
  const isOfLeaders = bout === LEADER_BOUT;
  const fights = isOfLeaders ? games - running : LEADER_GAMES + 3 * (bout - running);
  const lost = Math.floor((fights + 1) / 3);
  return {
    bout,
    mb: bout,
    st,
    winLid: isOfLeaders && fights < LEADER_GAMES ? 0 : left.lid,
    left: { ...left, num: fights - lost },
    right: { ...right, num: lost },
  };
}
