import type { Gate } from '@/common/gates';
import type { Wording } from '@/common/growth/wording';
import type { Rich } from '@/engine/text/Rich';
import type { PetVo } from '@/game/module/growth/pet/PetVo';
import type { Placed, RecordPath } from './LineupRecord';

/** Something that the player owns and can put into a slot. */
export interface Piece {
  tid: number;
  /** What the list is ordered by, the highest first. */
  order: readonly number[];
  power?: number;
  /** Moves, secret arts and formations: the heading of their row, its two lines, and the note beside the heading. */
  heading?: Wording;
  lines?: readonly [first: Wording, second?: Wording, aside?: Wording];
  pet?: PetVo;
  /** What stands below the list while it is selected; `pos` is its slot, or -1. */
  describe?(pos: number): Rich;
}

/** A piece in the list of a line-up. */
export interface Choice extends Piece {
  type: number;
  name: string;
  icon: string;
  /** The slot that holds it, or -1; and the picture of that slot. */
  pos: number;
  pendant: string;
}

/** How the pieces of a system are chosen. */
export interface ChoiceRules {
  /** The system's name unless given. */
  title?: number;
  subtitle?: number;
  cells: 'arts' | 'pieces' | 'pets';
  /** The button for a piece that isn't placed, and for one that is. Without the second it hides then. */
  labels: readonly [put: number, remove?: number];
  /** Which one is selected at first; unless given the one in the slot, or else the first. */
  first?(choices: readonly Choice[], slot: number): number;
  /** Unless given, the piece takes the slot. */
  put?(placed: Placed, slot: number, tid: number): Placed;
  /** Unless given, the slot is dropped. False where a piece can only be replaced. */
  remove?: false | ((placed: Placed, slot: number) => Placed);
  closes?: 'placing' | 'always';
}

/** One of the ways to grow, as battle arrays see it. */
export interface LineupSystem {
  name: string;
  path: RecordPath;
  /** The picture of each slot. */
  pendants: readonly string[];
  /** The screen that its slots open. */
  view: number;
  gate?(): Pick<Gate, 'day' | 'level' | 'ascension'>;
  /** The realm level that unlocks a slot. */
  lockLevel?(slot: number): number | undefined;
  /** Whether its own module has opened a slot. */
  isSlotOpen?(slot: number): boolean;
  /** Offers a closed slot to the player; false when there is nothing to offer. */
  offerSlot?(slot: number): boolean;
  /** What an empty slot reads, and the toast in place of a screen with nothing to choose. */
  emptyText?: number;
  nothingText?: number;
  pieces(slot: number): Piece[];
  lookOf(tid: number): { name?: string | undefined; icon?: string | undefined } | undefined;
  choice: ChoiceRules;
}
