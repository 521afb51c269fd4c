import type { FederatedPointerEvent } from 'pixi.js';
import { clock } from '../clock';

/** When on the clock the finger moved or tapped, not when a busy client heard of it. */
export function timeOf({ nativeEvent }: FederatedPointerEvent): number {
  const { timeStamp } = nativeEvent as Partial<Event>;
  return timeStamp ? clock.momentOf(timeStamp) : clock.now();
}
