import { round } from '../measures';

/**
 * How a figure holds itself. Its drawing names the joints, and clips turn them, in degrees; everywhere else they rest.
 */
export interface Bends {
  /** How far the arm, paw or weapon that strikes is lifted, and the one on the other side. */
  arm?: number;
  off?: number;
  /** How far the forearms of those arms are bent further than at rest. */
  elbow?: number;
  fold?: number;
  /** What the striking hand holds. */
  blade?: number;
  /** How far the point of the sword in that hand is raised. */
  point?: number;
  /** How far one pair of legs is ahead of the other. */
  step?: number;
  head?: number;
  /** How far somebody bows from the waist. */
  waist?: number;
  /** How far a breath raises chest and shoulders. */
  breath?: number;
  /** 1 closes the eyes. */
  blink?: number;
  /** Hair, tails, robes and whatever else swings. */
  tail?: number;
  /** By how many hundredths a long robe is lifted. */
  hem?: number;
  /** 1 is on the knees. */
  kneel?: number;
}

/**
 * A part of a drawing that turns around this point, clockwise where the bend is positive. In a part that is mirrored it
 * turns the other way, as with a negative share; a small share makes it turn less.
 */
export const joint = (name: keyof Bends, x: number, y: number, drawing: string, share = 1) =>
  `<g style="transform-origin:${x}px ${y}px;transform:rotate(calc(${share}deg*var(--${name})))">${drawing}</g>`;

/** What goes along when somebody bows. */
export const bowing = (drawing: string) => joint('waist', 0, 126, drawing);

/** What a breath raises. */
export const breathing = (drawing: string) =>
  `<g style="transform:translateY(calc(-1px*var(--breath,0)))">${drawing}</g>`;

export const bent = (bends: Bends) =>
  Object.entries(bends)
    .map(([name, degrees]) => `--${name}:${round(degrees)}`)
    .join(';');
