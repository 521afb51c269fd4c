import type { FightReport } from '@/common/fight/FightReport';
import type { FlyerLook } from '@/common/figure/Mitsurugi';
import type { GridPos } from '@/common/map/GridPos';
import type { ItemPair } from '@/framework/helpers/rewards';
import type { Countdown } from '@/framework/module/Countdown';

/** A player's look, with the name of his server. */
export type Contender = FlyerLook & { alias?: string };

/** The buffs of a player: shield, hiding, attack, defence, speed, invincibility. */
export const BUFF_TIMES = ['scd', 'icd', 'acd', 'dcd', 'spcd', 'nacd'] as const;
export type BuffTime = (typeof BUFF_TIMES)[number];

/** How long an object is kept for its owner, and how long it lies there. */
export const OBJECT_TIMES = ['pcd', 'dcd'] as const;
type ObjectTime = (typeof OBJECT_TIMES)[number];

interface PlayerFacts {
  aid: number;
  fv?: Contender;
  /** The cell that he stands on or walks to, as "x,y". */
  st?: string;
  hp?: number;
  thp?: number;
  /** His lives, his shield, and his points of the period. */
  b?: number;
  s?: number;
  tt?: number;
  /** What has just happened to him, until it is shown: a consumable took effect, he revived, poison hurt him. */
  ui?: number;
  rev?: number;
  isBuckle?: boolean;
}

interface ObjectFacts {
  uid: number;
  /** One of `BattlefieldItemType`, and its row in the table of that kind. */
  t?: number;
  tid?: number;
  st?: string;
  /** Who dropped or laid it. */
  aid?: number;
}

/** Entries are what the server sends, with times in milliseconds; the model keeps them with cells and countdowns. */
export interface PlayerEntry extends PlayerFacts, Partial<Record<BuffTime, number>> {}
export type BattlefieldPlayer = PlayerFacts &
  GridPos &
  Partial<Record<BuffTime, Countdown>> & { isRobot: boolean };
export interface ObjectEntry extends ObjectFacts, Partial<Record<ObjectTime, number>> {}
export type MapObject = ObjectFacts & GridPos & Partial<Record<ObjectTime, Countdown>>;

/** A game that the player has played: his place and points. */
export interface GameRecord {
  r: number;
  p?: number;
}

export interface RankRow {
  r: number;
  /** Nobody for a place that is free. */
  cvo?: Contender;
  wxjf?: number;
}

export interface RankPage {
  as?: RankRow[];
  currPage?: number;
  allPage?: number;
  me?: RankRow;
}

/** Any reply or push; `BattlefieldModel` tells what the keys mean that it keeps. */
export interface BattlefieldBody extends RankPage {
  s?: number;
  scd?: number;
  ccd?: number;
  t?: number;
  mcd?: number;
  r?: GameRecord[];
  tt?: number;
  trk?: number;
  ecd?: number;
  /** All objects, changed ones, removed ones; the same for players. */
  m?: ObjectEntry[];
  um?: ObjectEntry[];
  rm?: number[];
  p?: PlayerEntry[];
  up?: PlayerEntry[];
  raid?: number[];
  ps?: number[];
  pn?: number;
  fl?: Record<number, number>;
  e?: Record<number, number>;
  i?: number[];
  sk?: number[];
  k?: number;
  eycd?: number;
  att?: number;
  rk?: number;
  ob?: ItemPair[];
  /** A fight, who attacked the player and how it ended for him, or how his own attack ended. */
  frst?: FightReport;
  atked?: { k: number; v: number };
  fr?: number;
  /** Who trod on the trap `rm[0]`. */
  taid?: number;
}

export const cellText = ({ x, y }: GridPos): string => `${x},${y}`;

export function readCell(text: string): GridPos {
  const [x = 0, y = 0] = text.split(',').map(Number);
  return { x, y };
}
