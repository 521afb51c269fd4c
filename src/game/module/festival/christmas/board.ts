/** The cells of the ring, counted from 1. */
export const MAX_CHESS = 38;

/** No move is longer than a die's highest throw. */
const LONGEST_MOVE = 6;

/** The cells that the token steps on, on its way to a target. What looks like a long way is a short one across the start. */
export function stepsBetween(start: number, target: number): number[] {
  const ahead = (target - start + MAX_CHESS) % MAX_CHESS;
  const behind = MAX_CHESS - ahead;
  const [count, direction] = behind <= LONGEST_MOVE ? [behind, -1] : [ahead, 1];
  return Array.from(
    { length: count },
    (_, step) => ((start - 1 + direction * (step + 1) + MAX_CHESS) % MAX_CHESS) + 1,
  );
}
