import type { FightReport } from '@/common/fight/FightReport';
import type { Look } from '@/common/figure/look';
import type { ItemPair } from '@/framework/helpers/rewards';

export const NcwState = { notOpen: 0, start: 1, end: 2 } as const;

/** Food and battle keys, by their places in the setting `icon`. */
export const NcwItemType = { grass: 0, war: 1 } as const;
export type NcwItemType = (typeof NcwItemType)[keyof typeof NcwItemType];

/** The areas of a block, and the mines of an area. */
export const BLOCK = 5;
export const AREA = 5;

/** A player with his server, his power and his guild. */
export interface Miner {
  vo: Look & { sid?: number; sc?: number };
  lvo?: { id?: number; n?: string };
}

/** A held mine as the server tells of it, with times in milliseconds. */
export interface MineRecord {
  mid: number;
  /** The holder's role id, and the holder. */
  aid: number;
  fv: Miner;
  /** What is left of the occupation and of the protection, and what extensions have added. */
  tcd?: number;
  fcd?: number;
  at?: number;
}

export interface BattleRecord {
  /** When it was fought, in seconds. */
  ct: number;
  vo: Miner;
  fvo: Miner;
  /** Whether the side `vo` won, and whether it stands first. */
  win?: boolean | number;
  c?: boolean | number;
}

export interface MineBody {
  s?: number;
  /** Mines, changed mines, and the ids of freed ones. */
  m?: MineRecord[];
  um?: MineRecord[];
  rm?: number[];
  /** All detection windows by role id, and single ones to set. */
  sm?: Record<number, number>;
  usm?: Record<number, number>;
  frst?: FightReport;
  ob?: ItemPair[];
}

/** The text that names what the player lacks. */
export const SHORT_OF = 13933;
