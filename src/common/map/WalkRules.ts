import type { GridPos } from './GridPos';

/**
 * How the walk goes on when the mode has dealt with a stop: along the rest of its way; not before the next touch, with
 * that way still lit; or not at all, since the server has refused or not answered: the map is then drawn anew from
 * what the server knows.
 */
export type WalkOn = 'go' | 'stay' | 'back';

/** A stop with more to it than sending the cells. */
export interface Halt {
  /** Whether the walk waits for what comes of it and then goes on, or ends here. */
  waits: boolean;
  /** Asks the player first. A no takes the marker back to the cell before, where the walk ends. */
  ask?(): Promise<boolean>;
  /** Runs as soon as the cells are sent. A walk that waits, waits for this too. */
  sent?(): Promise<WalkOn> | undefined;
}

/** What happens on a cell: go on; send the cells and end; send them, wait, then go on. */
export type Arrival = 'go' | 'stop' | 'wait' | Halt;

/** What steps use up. */
export interface StepCost {
  /** Whether the next step can be paid. If not it says so to the player, and the walk ends. */
  canPay(): boolean;
  pay(): void;
  /** The last step was taken back. */
  refund(): void;
}

/** What a mode says of the walk on its map. */
export interface WalkRules {
  /** Whether a touch that begins on a cell draws a way. One on any cell does unless given. */
  canAim?(cell: GridPos): boolean;
  /** No tap stops a walk that goes on after a wait. Unless given, one does. */
  readonly resumesToEnd?: boolean;
  /** What happens on a cell. A tap during the step has asked for a stop, which only a question goes before. */
  arrive(cell: GridPos, isStopping: boolean): Arrival;
  /** Sends the walked cells, as in "4:5;5:5", and shows what came of them. A walk that waits goes on after that. */
  send(moves: string): Promise<WalkOn>;
  /** What stands between two cells in that text; ";" unless given. */
  separator?: string;
  cost?: StepCost;
}
