import type { BLEND_MODES } from 'pixi.js';
import type { EaseName } from './Ease';

/** The file of a skeleton; docs/skeleton.md describes it. */
export interface SkeletonJson {
  /** The address of the spritesheet with the pictures; the resource loader follows it. */
  sheet?: string;
  bones: BoneJson[];
  slots: SlotJson[];
  animations: Record<string, AnimationJson>;
}

/** Where something is in its parent: points, degrees, factors. */
export interface PlaceJson {
  x?: number;
  y?: number;
  rotation?: number;
  scaleX?: number;
  scaleY?: number;
}

export interface BoneJson extends PlaceJson {
  name: string;
  /** A bone further up in the list; none for a root. */
  parent?: string;
}

export interface SlotJson extends PlaceJson {
  name: string;
  /** The bone that carries the picture; the one of the slot's name unless given. */
  bone?: string;
  /** A frame of the sheet; the slot's name unless given, empty for nothing. */
  picture?: string;
  alpha?: number;
  blend?: BLEND_MODES;
}

export interface AnimationJson {
  /** Milliseconds. */
  duration: number;
  /** `move` and `rotate` are added to the bone's own place, `scale` multiplies it. */
  bones?: Record<string, { move?: PointKey[]; rotate?: NumberKey[]; scale?: PointKey[] }>;
  /** In place of the slot's own alpha and picture. */
  slots?: Record<string, { alpha?: NumberKey[]; picture?: [time: number, picture: string][] }>;
}

/** The ease is that of the way from the key before to this one. */
export type NumberKey = [time: number, value: number, ease?: EaseName];
export type PointKey = [time: number, x: number, y: number, ease?: EaseName];
