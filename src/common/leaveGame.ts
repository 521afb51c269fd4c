import type { Undo } from '@/framework/view/Lifetime';

/** Asks whether the game that is under way may be left. */
let ask: (() => Promise<boolean>) | undefined;

/** A game is under way: until the returned function is called, whoever leads elsewhere has the player asked first. */
export function guardGame(mayLeave: () => Promise<boolean>): Undo {
  ask = mayLeave;
  return () => {
    if (ask === mayLeave) ask = undefined;
  };
}

export const isGameUnderWay = () => ask !== undefined;

/** Leads elsewhere, as to another tab: at once, or when the player agrees to leave the game that he is playing. */
export function leaveGame(go: () => void): void {
  if (ask) void ask().then((leaves) => leaves && go());
  else go();
}
