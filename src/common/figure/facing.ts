import { MathUtils } from '@/framework/helpers/MathUtils';

/** Where a figure on a map looks: eight ways to go, and two to stand. */
export const DaDHeroDir = {
  up: 1,
  down: 2,
  left: 3,
  right: 4,
  leftUp: 5,
  leftDown: 6,
  rightUp: 7,
  rightDown: 8,
  rSand: 9,
  lSand: 10,
} as const;

/** Clockwise from 0 degrees. */
const around = [
  DaDHeroDir.right,
  DaDHeroDir.rightDown,
  DaDHeroDir.down,
  DaDHeroDir.leftDown,
  DaDHeroDir.left,
  DaDHeroDir.leftUp,
  DaDHeroDir.up,
  DaDHeroDir.rightUp,
];

/** How clips name a direction. Those to the left are the ones to the right, mirrored. */
interface Facing {
  /** The end of the label; none when the figure stands. */
  pose?: 'u' | 'd' | 'r' | 'ru' | 'rd';
  isMirrored?: boolean;
}

const facings: Readonly<Record<number, Facing>> = {
  [DaDHeroDir.up]: { pose: 'u' },
  [DaDHeroDir.down]: { pose: 'd' },
  [DaDHeroDir.right]: { pose: 'r' },
  [DaDHeroDir.left]: { pose: 'r', isMirrored: true },
  [DaDHeroDir.rightUp]: { pose: 'ru' },
  [DaDHeroDir.leftUp]: { pose: 'ru', isMirrored: true },
  [DaDHeroDir.rightDown]: { pose: 'rd' },
  [DaDHeroDir.leftDown]: { pose: 'rd', isMirrored: true },
  [DaDHeroDir.lSand]: { isMirrored: true },
};

export const facingOf = (direction: number): Facing => facings[direction] ?? {};

/** The direction nearest to an angle in degrees; 90 is down. */
export function directionAt(angle: number): number {
  const steps = (MathUtils.getInstance().getAngleIn360(angle) - 22.5) / 45;
  return around[Math.ceil(steps) % 8]!;
}
