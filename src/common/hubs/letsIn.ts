import { App } from '@/framework/App';
import type { Answer } from '@/framework/module/rows';

let last: Promise<Answer> | null;

/**
 * Whether a mode that asks the server before it opens may do so: not if the answer is no or comes too late, nor when the
 * player has turned to another screen meanwhile. Of several taps that wait together the last one counts.
 */
export async function letsIn(request: Promise<Answer> | null): Promise<boolean> {
  const isHere = staysHere();
  last = request;
  const answer = await request;
  return answer?.ok === true && request === last && isHere();
}

/** Tells later whether the player is still where he is now: for a row whose screen must be there when the next news come. */
export function staysHere(): () => boolean {
  const screen = App.ViewManager.mainScreen;
  return () => App.ViewManager.mainScreen === screen;
}
