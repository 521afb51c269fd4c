import type { Numeric } from '@/framework/helpers/rewards';
import type { ReplyBody } from '@/framework/module/rows';

/** What the reply to a draw brings that names its prizes by their rows. */
export interface DrawnBody extends ReplyBody {
  /** The ids of the rows, one for each draw. */
  dids?: readonly Numeric[];
}

export function drawnIds({ dids }: DrawnBody): number[] {
  return Array.isArray(dids) ? dids.map(Number) : [];
}
