import type { FederatedPointerEvent } from 'pixi.js';
import { clock } from '../clock';

/** When the finger moved or tapped, not when a busy client heard of it. */
export function timeOf({ nativeEvent }: FederatedPointerEvent): number {
  return (nativeEvent as Partial<Event>).timeStamp || clock.now();
}
