import type { Answer } from '@/framework/module/rows';
import type { Scope } from '@/framework/view/Scope';

/** A start is overdue when it has got no answer in time; a late one still begins the game. */
export type GamePhase = 'idle' | 'asking' | 'overdue' | 'counting' | 'playing';

/** Plays a count-in within the scope, and calls back at its end. */
export type CountInStep = (scope: Scope, done: () => void) => void;

export interface GameClock {
  /** Milliseconds from tick to tick. */
  tick: number;
  /** The tick at which the time is up; without it the game ends by its own rules. */
  length?: number;
  /** The score so far is reported every so many ticks, but never at the one that ends the game. */
  savesEvery?: number;
}

/** What a game tells its `GameShell`, in the order in which it happens. */
export interface GameSteps<Score> {
  /** The checks of the start button, with their toasts; see `mayPlay`. */
  mayStart?: () => boolean;
  /** Sends the start request. */
  start: () => Promise<Answer> | null;
  /** The id of the reply to it, with which the game begins. */
  started: number;
  /** The server has agreed: sets up a new game. */
  prepare?: () => void;
  countIn?: CountInStep;
  /** The count-in is over. */
  begin?: () => void;
  /** Asked when the play begins. A game without one keeps its own time in the shell's scope. */
  clock?: () => GameClock;
  /** Runs at every tick, counted from 1, before the time is found up and before the score is reported. */
  tick?: (ticks: number) => void;
  /** What the game has brought so far, as the steps below take it. */
  score: () => Score;
  /** Reports the score so far; the row of that request says `repeats`. */
  save?: (score: Score) => void;
  /** Sends the final score. If the connection is lost before the answer, it is sent again when the player is back. */
  settle: (score: Score) => Promise<Answer> | null;
  /** Right after that, with the shell's scope ended: clears the field. */
  ended?: () => void;
  /**
   * Whether the screen leaves something to settle when it closes, where that isn't just a game that is under way. Where it
   * may be a start that waits for its answer, the row of that request says `repeats`: the next game needs one of its own.
   */
  isOwed?: (phase: GamePhase) => boolean;
}
