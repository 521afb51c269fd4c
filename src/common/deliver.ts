import type { Answer } from '@/framework/module/rows';
import { unsent } from '@/framework/module/unsent';
import { isOnline, onReturn, whenOnline } from './whenOnline';

/**
 * Sends what the player has earned. If the connection is lost before the answer, it is sent again as soon as the game
 * goes on, so the server must count it once. Resolves to the answer.
 */
export async function deliver(send: () => Promise<Answer> | null): Promise<Answer> {
  const answer = (await send()) ?? unsent;
  if (!answer.lost || isOnline()) return answer;
  return new Promise((resolve) => onReturn(() => resolve(deliver(send))));
}

/**
 * Tells of what the player has earned outside the game, such as a watched advert, once he is back and the connection
 * stands. It may have died meanwhile without a sign: what is lost with it is sent again, unless `counted` has changed, by
 * which the server shows that it knows already.
 */
export function deliverEarned(counted: () => unknown, send: () => Promise<Answer> | null): void {
  whenOnline(() => {
    const before = counted();
    void deliver(() => (counted() === before ? send() : null));
  });
}
