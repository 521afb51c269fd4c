import type { Undo } from '@/framework/view/Lifetime';

const keepers = new Set<object>();
const waiting = new Set<() => void>();

/**
 * Lets the amounts that follow what the player owns stay as they are until the returned function is called: they would
 * tell how something ends while it is still being played.
 */
export function keepAmounts(): Undo {
  const keeper = {};
  keepers.add(keeper);
  return () => {
    keepers.delete(keeper);
    if (keepers.size) return;
    const due = [...waiting];
    waiting.clear();
    for (const update of due) update();
  };
}

/** Whether an amount may be brought up to date now; if not, `update` is called when it may. */
export function mayUpdateAmount(update: () => void): boolean {
  if (keepers.size) waiting.add(update);
  return !keepers.size;
}
