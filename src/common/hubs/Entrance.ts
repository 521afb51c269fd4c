import { App } from '@/framework/App';
import { isOpen } from '../gates';

/** What a module says of its way in from a screen that leads to many: a building, a place, an icon. */
export interface Entrance {
  /** The screen behind it. The entrance is shut while the gate of that screen is. */
  view: number;
  /** What a tap does once the gate is open, if not simply to open that screen. */
  enter?(): void;
  /** Whether something waits for the player there. */
  isRed?(): unknown;
}

/** Whether something waits behind an entrance that the player can use. */
export function isEntranceRed(entrance: Entrance | undefined): boolean {
  return Boolean(entrance?.isRed && isOpen(entrance.view) && entrance.isRed());
}

/** Leads in, or tells why the player can't enter yet. */
export function useEntrance(entrance: Entrance | undefined): void {
  if (!entrance || !isOpen(entrance.view, true)) return;
  if (entrance.enter) entrance.enter();
  else App.ViewManager.open(entrance.view);
}
