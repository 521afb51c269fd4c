import type { Answer } from '@/framework/module/rows';
import { LayerManager } from '@/framework/view/layers';

/**
 * Whether a mode that asks the server before it opens may do so: not if the answer is no or comes too late, nor when the
 * player has turned to another screen meanwhile.
 */
export async function letsIn(request: Promise<Answer> | null): Promise<boolean> {
  const screen = topScreen();
  const answer = await request;
  return answer?.ok === true && topScreen() === screen;
}

function topScreen() {
  return LayerManager.UI_Main.children.at(-1);
}
