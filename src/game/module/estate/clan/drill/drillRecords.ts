import type { Reward } from '@/framework/helpers/rewards';

export interface Defender {
  tid: number;
  score?: number;
  alias?: string;
}

/** A clan in the list of opponents. */
export interface Opponent {
  /** Its rank; none or 0 while it has none. */
  r?: number;
  isSelf?: boolean;
  cn?: string;
  clv?: number;
  /** The score of its defence, and its defenders by team. */
  scs?: number;
  fs?: Record<number, Defender[]>;
  /** A robot has its bonus, a player the level of his drill hall. */
  isNpc?: boolean;
  exAttr?: number;
  ywtlv?: number;
}

/** One team's bout: score and templates of the attacker and of the defender, and whether the attacker won. */
export interface Bout {
  cs?: number;
  ctid?: number[];
  ds?: number;
  dtid?: number[];
  isWin: boolean;
}

export interface BattleRecord {
  /** The player attacked. */
  isFighter: boolean;
  /** The attacker won. */
  isWin: boolean;
  /** The change of rank. */
  p?: number;
  acn: string;
  aclv?: number;
  dcn: string;
  dclv?: number;
  /** The defender was a robot. */
  isNpc?: boolean;
  details?: Bout[];
}

/** Uids by the number of the team. */
export type Formation = Record<number, string[]>;

/** How an attack ended: the change of rank, the reward and an extra one, and who won each bout. */
export interface FightResult {
  isWin?: boolean;
  p?: number;
  ob?: Reward;
  pr?: Reward;
  fs?: { v?: boolean }[];
}

export interface DrillBody extends FightResult {
  list?: Opponent[];
  /** Opponents that have changed, and new records. */
  modify?: Opponent[];
  ur?: BattleRecord[];
  /** The opponent that was asked about. */
  enemy?: Opponent;
}
