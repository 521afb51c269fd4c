import type { Box } from '@/engine/ui/Box';

/** Shows a part, or hides it so that its neighbours close up. */
export function setShown(part: Box, isShown: boolean): void {
  part.visible = isShown;
  part.includeInLayout = isShown;
}
