/**
 * How a figure holds itself. Its drawing names the joints, and clips turn them, in degrees; everywhere else they rest.
 */
export interface Bends {
  /** How far the arm, paw or weapon that strikes is lifted, and the one on the other side. */
  arm?: number;
  off?: number;
  /** What the striking hand holds. */
  blade?: number;
  /** How far the point of a sword is raised that looks at the ground ahead. */
  point?: number;
  /** How far one pair of legs is ahead of the other. */
  step?: number;
  head?: number;
  /** How far somebody bows from the waist. */
  waist?: number;
  /** 1 closes the eyes. */
  blink?: number;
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

/** What goes along when somebody bows. */
export const bowing = (drawing: string) => joint('waist', 0, 126, drawing);

export const bent = (bends: Bends) =>
  Object.entries(bends)
    .map(([name, degrees]) => `--${name}:${degrees.toFixed(1)}`)
    .join(';');
