import type { Answer } from '@/framework/module/rows';
import type { Scope } from '@/framework/view/Scope';

/** Only a game that `waitsForSettlement` is ever unsettled, after the server has refused that. */
export type GamePhase = 'idle' | 'asking' | 'counting' | 'playing' | 'settling' | 'unsettled';

/** The clock has run out, the game has ended by its own rules, or its screen has closed. */
export type GameEnd = 'time' | 'limit' | 'closed';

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
  /** The server has agreed: sets up a new game. */
  prepare?: (answer: Answer) => void;
  countIn?: CountInStep;
  /** The count-in is over. */
  begin?: () => void;
  /** Asked when the play begins. A game without one keeps its own time in the shell's scope. */
  clock?: () => GameClock;
  /** Runs at every tick, counted from 1, before the time is found up and before the score is reported. */
  tick?: (ticks: number) => void;
  /** What the game has brought so far, as the steps below take it; with the reason when it ends. */
  score: (why?: GameEnd) => Score;
  /** Reports the score so far; the row of that request says `repeats`. */
  save?: (score: Score) => void;
  /**
   * Sends the final score, at first with the game still as it was. If the connection is lost before the answer, it is
   * called again with the same score as soon as the player is back.
   */
  settle: (score: Score, why: GameEnd) => Promise<Answer> | null;
  /** Right after that, with the shell's scope ended: clears the field. */
  ended?: (why: GameEnd) => void;

  /** Closing the screen while the start waits for its reply settles too. */
  settlesUnanswered?: boolean;
  /** No other game starts until the server has taken the settlement; else an answer will do. */
  waitsForSettlement?: boolean;
  /**
   * Where the game waits for it: the server has taken the settlement, and the screen is still open. The answer isn't ok
   * where the first one was lost with the connection, since the server refuses to settle a game twice, nor where it came
   * too late; see `settledLate`.
   */
  settled?: (answer: Answer) => void;
  /** Where the game waits for it: a settlement that was refused or lost is sent again when the screen closes. */
  settlesAgain?: boolean;
}
