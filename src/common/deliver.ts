import type { Answer } from '@/framework/module/rows';
import { unsent } from '@/framework/module/unsent';
import { isOnline, onReturn } from './whenOnline';

/**
 * Sends what the player has earned. If the connection is lost before the answer, it is sent again as soon as the game
 * goes on, so the server must count it once. Resolves to the answer.
 */
export async function deliver(send: () => Promise<Answer> | null): Promise<Answer> {
  const answer = (await send()) ?? unsent;
  if (!answer.lost || isOnline()) return answer;
  return new Promise((resolve) => onReturn(() => resolve(deliver(send))));
}
