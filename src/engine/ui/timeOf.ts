import type { FederatedPointerEvent } from 'pixi.js';
import { clock } from '../clock';

/** No client is busy for longer, in milliseconds. What seems older was stamped by another clock than ours. */
const LONGEST_DELAY = 3000;

/** When on the clock the finger moved or tapped, not when a busy client heard of it. */
export function timeOf({ nativeEvent }: FederatedPointerEvent): number {
  const { timeStamp } = nativeEvent as Partial<Event>;
  const now = clock.now();
  const delay = timeStamp ? now - clock.momentOf(timeStamp) : 0;
  return delay > 0 && delay < LONGEST_DELAY ? now - delay : now;
}
