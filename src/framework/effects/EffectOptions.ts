import type { BLEND_MODES } from 'pixi.js';
import type { MovieClip } from '@/engine/motion/MovieClip';

/** Where an effect stands and how it plays. */
export interface EffectOptions<Clip = MovieClip> {
  x?: number;
  y?: number;
  /** The point of the clip, in its own points, that stands at x and y: the top left corner unless given. */
  offsetX?: number;
  offsetY?: number;
  /** Its middle stands there. */
  centred?: boolean;
  scaleX?: number;
  scaleY?: number;
  /** Both scales at once. */
  scale?: number;
  alpha?: number;
  /** "add" for a glow. */
  blendMode?: BLEND_MODES;
  /** The place among the container's children; on top unless given. */
  childIndex?: number;
  /** How many times it plays; for ever unless it is above 0. */
  playNum?: number;
  /** Leaves the effect in the container after its plays. */
  unRemove?: boolean;
  /** The part of the clip that plays, such as a figure's "stand"; all of it unless given. */
  actionName?: string;
  /** The animation that plays where no action is given. */
  aniName?: string;
  /** Frames a second of a movie clip, in place of its own. */
  frameRate?: number;
  /** Called after the last play, but not when the effect is removed before. */
  callBack?: () => void;
  /** Called with the effect when its data is there. */
  completeFunc?: (effect: Clip) => void;
  /** What both functions are called on. */
  thisObj?: unknown;
  /** For highlights: the size of what is highlighted, where it isn't the target's own. */
  width?: number;
  height?: number;
}

/** Where a highlight lies on a badge: around its disc, above the name. */
export const ON_BADGE: EffectOptions = { y: 42 };

type Argument<Name, Clip> = Name extends keyof EffectOptions ? EffectOptions<Clip>[Name] | null : unknown;

/** Options as one record or as single arguments in the order of these names; null leaves one out. */
export type EffectArguments<Names extends readonly string[], Clip = MovieClip> =
  [options?: EffectOptions<Clip>] | { -readonly [Index in keyof Names]?: Argument<Names[Index], Clip> };

export function readOptions<Clip>(names: readonly string[], given: readonly unknown[]): EffectOptions<Clip> {
  const [first] = given;
  if (typeof first === 'object' && first) return first;
  const options: Record<string, unknown> = {};
  given.forEach((value, index) => {
    if (value !== null && names[index]) options[names[index]] = value;
  });
  return options;
}
