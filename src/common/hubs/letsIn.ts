import { App } from '@/framework/App';
import type { Answer } from '@/framework/module/rows';

const used = new WeakSet<object>();

/**
 * The body of a reply after which a page opens. Nothing when the server refuses or takes too long, when the player has
 * turned to another page meanwhile, or when an earlier tap has got it.
 */
export async function letsIn<Body extends object>(
  request: Promise<Answer<Body> | null> | null,
): Promise<Body | undefined> {
  const { mainScreen } = App.ViewManager;
  const answer = await request;
  if (!answer?.ok || App.ViewManager.mainScreen !== mainScreen || used.has(answer.body)) return undefined;
  used.add(answer.body);
  return answer.body;
}
