import type { Look } from '@/common/figure/look';
import type { Numeric } from '@/framework/helpers/rewards';

/** The player's guild in the duel. */
export interface LegionDuelGuildVo {
  flagId?: number;
  legName?: string;
  leaderName?: string;
  leaderAid?: number;
  /** Its camp. */
  type?: number;
  teams?: Readonly<Record<number, readonly { n: string }[] | undefined>>;
  myTeam?: number;
}

export interface LegionDuelFighterVo {
  vo?: Look & { aid?: number };
  /** His team. */
  t?: number;
  /** His hit points when the current fight is over, and in all. */
  hp?: number;
  thp?: number;
  /** His wins in a row, and his combat power. */
  stk?: number;
  s?: number;
}

/** One guild in a match. */
export interface LegionDuelSideVo
  extends Pick<LegionDuelGuildVo, 'flagId' | 'legName' | 'leaderName' | 'leaderAid'> {
  lid?: number;
  /** The fights that it has won. */
  num?: number;
  ms?: readonly LegionDuelFighterVo[];
}

/** A match in a list. */
export interface LegionDuelMatchVo {
  left?: LegionDuelSideVo;
  right?: LegionDuelSideVo;
  /** The guild that has won. */
  win?: number;
  /** A match of the peak is for this place and the next. */
  rk?: number;
}

/** A match as it is fought. */
export interface LegionDuelFightVo extends Omit<LegionDuelMatchVo, 'win'> {
  /** Its `LegionDuelTeamType`, round and `LegionDuelMatchStateType`. */
  type?: number;
  r?: number;
  st?: number;
  /** The current bout, and the last that can be looked at. */
  bout?: number;
  mb?: number;
  /** The guild has no opponent. */
  isb?: boolean;
  /** The guild whose leader has won. */
  winLid?: number;
}

/** One fight of a bout. */
export interface LegionDuelBoutVo {
  /** The team, or the number of the leaders' game. */
  idx?: number;
  /** Its report. */
  rid?: Numeric;
  bout?: number;
  left?: LegionDuelFighterVo;
  right?: LegionDuelFighterVo;
  /** The role that has won. */
  win?: number;
  date?: number;
  /** The wins of both fighters. */
  lwn?: number;
  rwn?: number;
}

/** A round with its time and its matches. */
export interface LegionDuelCourseVo {
  type: number;
  r: number;
  t: number;
  ds: readonly LegionDuelMatchVo[];
}

/** How a round has ended; the first match is the player's. */
export interface LegionDuelRoundResultVo {
  type: number;
  r: number;
  upds: readonly LegionDuelMatchVo[];
}

/** A guild's place, flag, name, wins, losses and points. */
export interface LegionDuelRankVo {
  r: number;
  f: number;
  ln: string;
  w?: number;
  l?: number;
  p?: number;
}

/** One of the first three at the end: flag, guild and leader. */
export interface LegionDuelStandingVo {
  fvo: { fid: number; ln: string; n: string };
}

/** A side or a fighter, unless it is empty: that is how the server says that there is none. */
export function present<Somebody extends object>(somebody: Somebody | undefined): Somebody | undefined {
  return somebody && Object.keys(somebody).length ? somebody : undefined;
}
