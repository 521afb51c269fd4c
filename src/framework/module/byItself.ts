let isRunning = false;

/**
 * Runs what the client does by itself. When the server doesn't know a request that is sent here, the player reads
 * nothing of it: he hasn't asked for anything. What follows an `await` no longer counts.
 */
export function byItself<Result>(act: () => Result): Result {
  const outer = isRunning;
  isRunning = true;
  try {
    return act();
  } finally {
    isRunning = outer;
  }
}

export const isByItself = () => isRunning;
