import { Phase } from './Phase';

const phase = new Phase();

/**
 * Runs what the client does by itself. When the server doesn't know a request that is sent here, the player reads
 * nothing of it: he hasn't asked for anything. Why it refuses one he reads once, however often that is sent again. What
 * follows an `await` no longer counts.
 */
export function byItself<Result>(act: () => Result): Result {
  return phase.during(act);
}

export const isByItself = () => phase.holds;
