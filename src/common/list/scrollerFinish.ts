import type { Scroller } from '@/engine/ui/Scroller';

/** Ends a running throw, leaving the content where it is. Cells that hold a scroller of their own call it. */
export function scrollerFinish(scroller: Scroller): void {
  scroller.stop();
}
