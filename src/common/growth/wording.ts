import { type Rich, rich, type Words } from '@/engine/text/Rich';
import type { Label } from '@/engine/ui/Label';
import { trRich } from '@/framework/tr';
import { setShown } from '../display/setShown';

/** What is read somewhere: the id of a text, a plain text or a rich one. */
export type Wording = number | Words;

export function richOf(wording: Wording | undefined): Rich {
  return typeof wording === 'number' ? trRich(wording) : rich(wording);
}

/** Writes on a label; with nothing to say it hides and its neighbours close up. */
export function say(label: Label, wording: Wording | undefined): void {
  label.textFlow = richOf(wording);
  setShown(label, wording !== undefined && wording !== '');
}
