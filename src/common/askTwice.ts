import type { Answer } from '@/framework/module/rows';
import { unsent } from '@/framework/module/unsent';
import { isOnline, onReturn } from './whenOnline';

/**
 * Asks the server. If no reply comes, it asks once more, and again after each return from a lost connection, as long as
 * the answer is wanted. Resolves to how the first two tries ended.
 */
export async function askTwice(ask: () => Promise<Answer> | null, isWanted: () => boolean): Promise<Answer> {
  let answer = (await ask()) ?? unsent;
  const isMissed = () => answer.lost && isWanted();
  if (isMissed() && isOnline()) answer = (await ask()) ?? unsent;
  if (isMissed()) onReturn(() => isWanted() && void askTwice(ask, isWanted));
  return answer;
}
