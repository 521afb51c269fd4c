import type { Rich } from '@/engine/text/Rich';
import { ImmmatchConfig } from './ImmmatchConfig';
import type { MatchLine } from './ImmmatchConst';

/** The title of the records. */
export const RECORDS = 13815;

/** The type of those that the bracket leaves out. */
export const PRELIMINARY = 1;

export function newestFirst(lines: readonly MatchLine[]): Rich[] {
  return lines.toSorted((one, other) => other.ct - one.ct).map((line) => ImmmatchConfig.getLogText(line));
}
