import type { Box } from '@/engine/ui/Box';
import { Pressable } from '@/engine/ui/Pressable';
import { strayTaps } from '@/engine/ui/StrayTaps';

/** Shows a part, or hides it so that its neighbours close up. Quick taps that were meant for a button go nowhere else then. */
export function setShown(part: Box, isShown: boolean): void {
  if (part instanceof Pressable && part.visible && !isShown && strayTaps.hasTapped(part))
    strayTaps.guardGone(part);
  part.visible = isShown;
  part.includeInLayout = isShown;
}
