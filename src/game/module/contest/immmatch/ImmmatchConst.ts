import type { Numeric } from '@/framework/helpers/rewards';
import type { Contestant } from '@/game/module/contest/shared/Contestant';

/** The stages of the immortal match. */
export const ImmmatchType = { close: 0, notOpen: 1, prelim: 2, elim: 3 } as const;

/** The tabs of its rewards: by points, by placing, for single fights. */
export const ImmmatchRewardType = { jf: 0, js: 1, qt: 2 } as const;

/** The rounds of the bracket count from 0, the last 32, to this one. */
export const FINAL = 4;

/** What the matches of a round offer. */
export const RoundMode = { replay: -1, betting: 0, fighting: 1 } as const;

/** Somebody to fight in the preliminaries, with his points `sc` and his rank `r`. */
export interface Opponent {
  fvo?: Contestant & { sc?: number };
  r?: number;
}

/** A match of the bracket. */
export interface Match {
  id: number;
  r: number;
  lvo?: Contestant;
  rvo?: Contestant;
  /** Whether the left one has won; missing before the fight. */
  isWin?: boolean | null;
  /** Which side the player has backed, and the cheers of all. */
  lb?: boolean | number;
  rb?: boolean | number;
  ln?: number;
  rn?: number;
  /** The id of its replay. */
  frst?: Numeric;
}

/** A record: its type, whether it was won, its time in seconds and the values of its text. */
export interface MatchLine {
  t: number;
  w?: boolean | number;
  ct: number;
  f?: readonly Numeric[];
}

/** The text that names a cheer item of which there are too few. */
export const TOO_FEW = 13822;
