import type { Random } from '../random';

/** A light that shows for a moment, or as long as what it stands for. */
export interface LightClip {
  /** What it reaches, around the point at which it plays. */
  reach: readonly [left: number, top: number, right: number, bottom: number];
  frames: number;
  frameRate: number;
  /** How finely it is drawn: 1 is point by point. Soft light needs less, and then it loads fast. */
  detail: number;
  /** The side of the empty square in whose middle it lies, where the game expects one. */
  canvas?: number;
  /** One moment; `at` runs from 0 up to 1, and `random` gives the same numbers for each. */
  draw(at: number, random: Random): string;
}

export type LightClips = Record<string, LightClip>;
