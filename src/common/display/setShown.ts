import type { Box } from '@/engine/ui/Box';
import { strayTaps } from '@/engine/ui/StrayTaps';

/** Shows a part, or hides it so that its neighbours close up. Quick taps that follow the one in there go nowhere else. */
export function setShown(part: Box, isShown: boolean): void {
  if (part.visible && !isShown && strayTaps.hasTapped(part)) strayTaps.guardGone(part);
  part.visible = isShown;
  part.includeInLayout = isShown;
}
