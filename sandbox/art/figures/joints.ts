/**
 * How a figure holds itself. Its drawing names the joints, and clips turn them, in degrees; everywhere else they rest.
 */
export interface Bends {
  /** How far the arm, paw or weapon that strikes is lifted, and the one on the other side. */
  arm?: number;
  off?: number;
  /** What the striking hand holds. */
  blade?: number;
  /** How far one pair of legs is ahead of the other. */
  step?: number;
  head?: number;
  /** Hair, tails, robes and whatever else swings. */
  tail?: number;
  /** By how many hundredths a long robe is lifted. */
  hem?: number;
}

/**
 * A part of a drawing that turns around this point, clockwise where the bend is positive. In a part that is mirrored it
 * turns the other way, as with a negative share; a small share makes it turn less.
 */
export const joint = (name: keyof Bends, x: number, y: number, drawing: string, share = 1) =>
  `<g style="transform-origin:${x}px ${y}px;transform:rotate(calc(${share}deg*var(--${name})))">${drawing}</g>`;

export const bent = (bends: Bends) =>
  Object.entries(bends)
    .map(([name, degrees]) => `--${name}:${degrees.toFixed(1)}`)
    .join(';');
