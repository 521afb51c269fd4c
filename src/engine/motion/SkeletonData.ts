import { type BLEND_MODES, Matrix, type Spritesheet, Texture } from 'pixi.js';
import { Ease, type EaseFunction, type EaseName } from './Ease';

/** A place in the parent's measure: points, degrees, factors. */
interface PlaceJson {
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
  /** The bone that carries the picture; the one of the same name unless given. */
  bone?: string;
  /** A frame of the sheet; the slot's name unless given, empty for nothing. */
  picture?: string;
  alpha?: number;
  blend?: BLEND_MODES;
}

/** `[time, value, ease?]` and `[time, x, y, ease?]`. The ease is that of the way to this key. */
type Key<Values extends unknown[]> = [time: number, ...values: Values, ease: EaseName] | [number, ...Values];
type NumberKey = Key<[number]>;
type PointKey = Key<[number, number]>;

export interface AnimationJson {
  /** Milliseconds. */
  duration: number;
  /** Added to the bone's own place; `scale` multiplies it. */
  bones?: Record<string, { move?: PointKey[]; rotate?: NumberKey[]; scale?: PointKey[] }>;
  /** In place of the slot's own values. */
  slots?: Record<string, { alpha?: NumberKey[]; picture?: [time: number, picture: string][] }>;
}

/** The file of a skeleton; docs/skeleton.md describes it. */
export interface SkeletonJson {
  bones: BoneJson[];
  slots: SlotJson[];
  animations: Record<string, AnimationJson>;
}

/** One row of numbers over time: a coordinate of a bone or the alpha of a slot. */
interface Curve {
  /** Where the value goes in the pose. */
  at: number;
  times: number[];
  values: number[];
  eases: EaseFunction[];
}

interface Pictures {
  slot: number;
  times: number[];
  textures: Texture[];
}

export interface SkeletonAnimation {
  duration: number;
  curves: Curve[];
  pictures: Pictures[];
}

export interface Slot {
  bone: number;
  /** From the bone to the picture's middle. */
  place: Matrix;
  texture: Texture;
  blend: BLEND_MODES;
}

/** What a pose holds for each bone, then one alpha for each slot. */
const X = 0;
const Y = 1;
const ROTATION = 2;
const SCALE_X = 3;
const SCALE_Y = 4;
const BONE_SIZE = 5;

const RADIANS = Math.PI / 180;

/** A skeleton read from its file, ready to be posed; all that show it share one. */
export class SkeletonData {
  readonly slots: readonly Slot[];
  readonly animations = new Map<string, SkeletonAnimation>();
  /** Each bone's place after `pose`, seen from the skeleton. Valid until the next pose. */
  readonly bones: readonly Matrix[];
  readonly #parents: number[];
  readonly #rest: Float64Array;
  readonly #pose: Float64Array;
  readonly #boneIndex = new Map<string, number>();
  readonly #slotIndex = new Map<string, number>();
  readonly #sheet: Spritesheet;

  /** Throws when a name in the file stands for nothing. */
  constructor(json: SkeletonJson, sheet: Spritesheet) {
    this.#sheet = sheet;
    this.#parents = json.bones.map(({ name, parent }, index) => {
      const above = parent ? find(this.#boneIndex, parent, 'bone') : -1;
      this.#boneIndex.set(name, index);
      return above;
    });
    this.bones = json.bones.map(() => new Matrix());
    this.slots = json.slots.map((slot, index) => {
      this.#slotIndex.set(slot.name, index);
      return {
        bone: find(this.#boneIndex, slot.bone ?? slot.name, 'bone'),
        place: matrixOf(slot),
        texture: this.#picture(slot.picture ?? slot.name),
        blend: slot.blend ?? 'normal',
      };
    });
    this.#rest = Float64Array.from([
      ...json.bones.flatMap(({ x = 0, y = 0, rotation = 0, scaleX = 1, scaleY = 1 }) => [
        x,
        y,
        rotation,
        scaleX,
        scaleY,
      ]),
      ...json.slots.map(({ alpha = 1 }) => alpha),
    ]);
    this.#pose = this.#rest.slice();
    for (const [name, animation] of Object.entries(json.animations)) {
      this.animations.set(name, this.#readAnimation(animation));
    }
  }

  /** Puts the bones where the animation has them at this time. */
  pose(animation: SkeletonAnimation | undefined, time: number): void {
    const pose = this.#pose;
    pose.set(this.#rest);
    for (const curve of animation?.curves ?? []) pose[curve.at] = valueAt(curve, time);
    this.bones.forEach((matrix, index) => {
      const at = index * BONE_SIZE;
      const rotation = pose[at + ROTATION]! * RADIANS;
      place(matrix, pose[at + X]!, pose[at + Y]!, rotation, pose[at + SCALE_X]!, pose[at + SCALE_Y]!);
      const parent = this.bones[this.#parents[index]!];
      if (parent) matrix.prepend(parent);
    });
  }

  /** A slot's alpha in the last pose. */
  alpha(slot: number): number {
    return this.#pose[this.bones.length * BONE_SIZE + slot]!;
  }

  #readAnimation({ duration, bones = {}, slots = {} }: AnimationJson): SkeletonAnimation {
    const curves: Curve[] = [];
    const pictures: Pictures[] = [];
    const rest = this.#rest;
    const curve = (keys: AnyKey[], column: number, at: number, value: (key: number) => number) => {
      curves.push({
        at,
        times: keys.map((key) => key[0]),
        values: keys.map((key) => value(key[column] as number)),
        eases: keys.map((key) => easeOf(key.at(-1))),
      });
    };
    for (const [name, { move, rotate, scale }] of Object.entries(bones)) {
      const bone = find(this.#boneIndex, name, 'bone') * BONE_SIZE;
      const add = (keys: AnyKey[], column: number, at: number) =>
        curve(keys, column, at, (key) => rest[at]! + key);
      const multiply = (keys: AnyKey[], column: number, at: number) =>
        curve(keys, column, at, (key) => rest[at]! * key);
      if (move) {
        add(move, 1, bone + X);
        add(move, 2, bone + Y);
      }
      if (rotate) add(rotate, 1, bone + ROTATION);
      if (scale) {
        multiply(scale, 1, bone + SCALE_X);
        multiply(scale, 2, bone + SCALE_Y);
      }
    }
    for (const [name, { alpha, picture }] of Object.entries(slots)) {
      const slot = find(this.#slotIndex, name, 'slot');
      if (alpha) curves.push(readCurve(alpha, 1, this.bones.length * BONE_SIZE + slot));
      if (picture) {
        const textures = picture.map(([, frame]) => this.#picture(frame));
        pictures.push({ slot, times: picture.map(([time]) => time), textures });
      }
    }
    return { duration, curves, pictures };
  }

  #picture(name: string): Texture {
    if (!name) return Texture.EMPTY;
    const texture = this.#sheet.textures[name];
    if (!texture) throw new Error(`no picture "${name}" in the sheet`);
    return texture;
  }
}

/** The last key that the time has reached; 0 before the first. */
export function keyAt(times: readonly number[], time: number): number {
  let index = times.length - 1;
  while (index > 0 && times[index]! > time) index--;
  return index;
}

function valueAt({ times, values, eases }: Curve, time: number): number {
  const index = keyAt(times, time);
  const next = index + 1;
  const start = values[index]!;
  if (next === times.length || time <= times[index]!) return start;
  const part = (time - times[index]!) / (times[next]! - times[index]!);
  return start + (values[next]! - start) * eases[next]!(part);
}

function readCurve(keys: (NumberKey | PointKey)[], column: number, at: number): Curve {
  return {
    at,
    times: keys.map((key) => key[0]),
    values: keys.map((key) => key[column] as number),
    eases: keys.map((key) => easeOf(key.at(-1))),
  };
}

function easeOf(name: unknown): EaseFunction {
  if (typeof name !== 'string') return Ease.linear;
  if (Object.hasOwn(Ease, name)) return Ease[name as EaseName];
  throw new Error(`no ease "${name}"`);
}

function find(indices: ReadonlyMap<string, number>, name: string, kind: string): number {
  const index = indices.get(name);
  if (index === undefined) throw new Error(`no ${kind} "${name}" before it is used`);
  return index;
}

function matrixOf({ x = 0, y = 0, rotation = 0, scaleX = 1, scaleY = 1 }: PlaceJson): Matrix {
  return place(new Matrix(), x, y, rotation * RADIANS, scaleX, scaleY);
}

function place(
  matrix: Matrix,
  x: number,
  y: number,
  rotation: number,
  scaleX: number,
  scaleY: number,
): Matrix {
  return matrix.setTransform(x, y, 0, 0, scaleX, scaleY, rotation, 0, 0);
}
