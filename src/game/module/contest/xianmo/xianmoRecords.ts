import type { FightReport } from '@/common/fight/FightReport';
import type { FlyerLook } from '@/common/figure/Mitsurugi';
import type { GridPos } from '@/common/map/GridPos';
import type { Reward } from '@/framework/helpers/rewards';
import type { Contestant } from '@/game/module/contest/shared/Contestant';

export type RoleSummary = Contestant & FlyerLook;

/** A role on the map, as the server tells it. */
export interface PlayerRecord {
  aid: number;
  /** His camp, one of `XianmoCamp`. */
  country: number;
  vo: RoleSummary;
  /** The most blood, and how much is left. */
  thp: number;
  hp: number;
  /** His kills. */
  k: number;
  /** Milliseconds until he revives; above 0 while he is dead. */
  lcd: number;
  /** Where he stands or walks to; of one who is dead, where he revives. */
  p: GridPos;
}

export type PlayerChange = Partial<PlayerRecord> & { aid: number };

/** What can be gathered: its row of `battle_refresh`, and its kind. */
export interface PointRecord {
  i: number;
  c: number;
}

/** Role `i` gathers point `r` for `cd` milliseconds more. */
export interface GatheringRecord {
  i: number;
  r: number;
  cd: number;
}

export interface StrongholdRecord {
  /** Its id, 5 to 8. */
  i: number;
  /** The hold value: positive towards the immortals. */
  c?: number;
  /** 1 while it changes by `n` a second. */
  h?: number;
  n?: number;
}

/** Whom a role pursues. */
export interface Pursuit {
  t: number;
}

export interface BossRecord {
  /** His group of NPCs. */
  id: number;
  /** The camp that can't attack him. */
  c: number;
  hp: number;
  thp: number;
}

export interface EndRecord {
  /** The camp that has won. */
  v: number;
  ss?: { r: number; vo: RoleSummary; s?: number }[];
}

/** A camp and its points. */
export interface CampPoints {
  c: number;
  p?: number;
}

/** A player's place, name and points. */
export interface PlayerPoints {
  r: number;
  n: string;
  p?: number;
}

export interface RankRow {
  r: number;
  cvo: RoleSummary;
  /** His camp and his points. */
  xmzy: number;
  xmjf?: number;
}

/** Role `i` attacks role `t`, or the boss. */
export interface Attack {
  /** One of `XianmoFightKind`. */
  bt: number;
  i: number;
  t?: number;
}

export interface FightResult {
  /** Who has won and who has lost. */
  wid?: number;
  fid?: number;
  /** The damage done to the boss. */
  dmg?: number;
  /** The points gained, those in all, and the player's place. */
  np?: number;
  p?: number;
  r?: number;
  /** The player's kills in a row and the rows that he has ended, and what each has brought. */
  hk?: number;
  ek?: number;
  kob?: Reward;
  eob?: Reward;
}

/** The keys of replies and pushes; `docs/wire/xianmo.md` says which message has which. */
export interface XianmoBody {
  s?: number;
  ocd?: number;
  rcd?: number;
  ecd?: number;
  pcd?: number;
  players?: PlayerRecord[];
  lvo?: PointRecord[];
  cig?: GatheringRecord[];
  avo?: StrongholdRecord[];
  fs?: Record<number, Pursuit>;
  bs?: BossRecord;
  cls?: EndRecord;
  cvo?: CampPoints[];
  rvo?: PlayerPoints[];
  upfs?: Record<number, Pursuit>;
  upcig?: GatheringRecord[];
  /** Who has come, and the ids of those who have left. */
  en?: PlayerRecord[];
  qs?: number[];
  /** Who walks, and where to. */
  i?: number;
  p?: GridPos;
  /** The points that have been gathered. */
  rl?: PointRecord[];
  /** A fight and what it has changed; its report and result reach the attacker alone. */
  atk?: Attack;
  ups?: PlayerChange[];
  rst?: FightReport;
  res?: FightResult;
  /** How a fight has ended in which the player was attacked. */
  def?: FightResult;
  buffs?: number[];
  /** The player's points and place. */
  jf?: number;
  r?: number;
  as?: RankRow[];
  me?: { r: number; xmjf?: number };
}
