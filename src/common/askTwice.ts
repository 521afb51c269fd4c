import { App } from '@/framework/App';
import type { Answer } from '@/framework/module/rows';

/**
 * Asks the server, and once more if no reply comes and the answer is still wanted. After a lost connection the screens
 * do that, in `comeBack`.
 */
export async function askTwice(ask: () => Promise<Answer>, isWanted: () => boolean): Promise<Answer> {
  const answer = await ask();
  const isMissed = answer.lost && !answer.repeated && App.Socket.isConnecting();
  return isMissed && isWanted() ? ask() : answer;
}
