import { strayTaps } from '@/engine/ui/StrayTaps';
import type { BaseButton } from './BaseButton';

/** Lets a button offer something else. Who taps on means what it said before, and hasn't seen what this one costs. */
export function relabel(button: BaseButton, label: string): void {
  if (label !== button.label && strayTaps.hasTapped(button)) strayTaps.guardGone(button);
  button.label = label;
}
