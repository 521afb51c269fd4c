import { type Rich, rich } from '@/engine/text/Rich';
import type { Label } from '@/engine/ui/Label';
import { trRich } from '@/framework/tr';
import { setShown } from '../display/setShown';

/** What is read somewhere: the id of a text, a plain text or a rich one. */
export type Wording = number | string | Rich;

/** What one key takes that raises the same thing on and on: the cost beside it is that of one step. */
export const ONE_KEY_NOTE = '一键升级将连续升级，直至材料用尽或满级';

export function richOf(wording: Wording | undefined): Rich {
  return typeof wording === 'number' ? trRich(wording) : rich(wording);
}

/** Writes on a label; with nothing to say it hides and its neighbours close up. */
export function say(label: Label, wording: Wording | undefined): void {
  label.textFlow = richOf(wording);
  setShown(label, wording !== undefined && wording !== '');
}
