import type { FightReport } from '@/common/fight/FightReport';
import type { GridPos } from '@/common/map/GridPos';
import type { ItemPair } from '@/framework/helpers/rewards';
import type { LatticeSizes } from '@/game/module/adventure/shared/Lattice';

/** Whose turn it is. */
export const ShenmoPhase = { player: 1, monsters: 2, choice: 3 } as const;

/** What a step of the player or of a monster does. */
export const EventType = { move: 1, fight: 2, explosion: 3, hide: 4, fail: 5, exit: 6, speak: 7 } as const;

/** The marks of the player's own cell, and of those that he can reach. */
export const ApertrueType = { yellow: 1, blue: 2 } as const;

/** The chapter of who has played them all. */
export const NO_CHAPTER = -1;

export const ShenmoMapData: LatticeSizes = {
  colMax: 10,
  rowMax: 10,
  gWidth: 140,
  gHight: 120,
  deviation: 70,
  bgWidth: 1550,
  bgHeight: 1700,
};

export interface ShenmoMonster {
  /** Its NPC group. */
  npcId: number;
  uid: string;
  isBoss?: boolean;
  isBoomer?: boolean;
}

export interface ShenmoCell extends GridPos {
  mons?: ShenmoMonster;
}

export interface ShenmoMapEvent {
  /** One of `EventType`. */
  action: number;
  /** The monster that acts; the player without one. */
  uid?: string;
  pos?: GridPos;
  rst?: FightReport;
  /** What an explosion takes. */
  cut?: number;
  txt?: number;
}

export interface ShenmoRun {
  map: { entrance: GridPos; exit: GridPos; cells: readonly ShenmoCell[] };
}

export interface ShenmoBody {
  /** The chapter; -1 once all are played. */
  now?: number;
  /** What the player does and what the monsters do, in steps that are played one by one. */
  player?: readonly ShenmoMapEvent[];
  mons?: readonly ShenmoMapEvent[];
  hp?: number;
  thp?: number;
  vo?: ShenmoRun;
  ob?: readonly ItemPair[];
  /**
   * The buffs on offer. `cd` isn't shown: when the time for the choice is over, the server chooses and says so with
   * `SHENMO_BUFF_PUSH`.
   */
  waiting?: readonly number[];
  cd?: number;
}
