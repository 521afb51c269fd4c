import { type BLEND_MODES, Matrix, type Spritesheet, Texture } from 'pixi.js';
import { Curve, keyAt } from './Curve';
import type { AnimationJson, NumberKey, PlaceJson, PointKey, SkeletonJson } from './SkeletonJson';

/** Where a bone's numbers stand in a pose, which holds those of all bones, then one alpha for each slot. */
const X = 0;
const Y = 1;
const ROTATION = 2;
const SCALE_X = 3;
const SCALE_Y = 4;
const BONE_SIZE = 5;

const add = (rest: number, key: number): number => rest + key;
const multiply = (rest: number, key: number): number => rest * key;

/** What the columns of a bone's keys change, and how. */
const BONE_KEYS = {
  move: [
    { at: X, combine: add },
    { at: Y, combine: add },
  ],
  rotate: [{ at: ROTATION, combine: add }],
  scale: [
    { at: SCALE_X, combine: multiply },
    { at: SCALE_Y, combine: multiply },
  ],
};

interface Slot {
  bone: number;
  /** From the bone to the middle of the picture. */
  place: Matrix;
  texture: Texture;
  blend: BLEND_MODES;
}

export interface SkeletonAnimation {
  duration: number;
  /** Each with the place in the pose that it changes. */
  curves: { at: number; curve: Curve }[];
  pictures: { slot: number; times: number[]; textures: Texture[] }[];
}

/** A skeleton read from its file and ready to be posed; all who show it share one. */
export class SkeletonData {
  readonly slots: readonly Slot[];
  readonly animations = new Map<string, SkeletonAnimation>();
  /** Where the last pose put the bones, seen from the skeleton. */
  readonly bones: readonly Matrix[];
  readonly #parents: number[];
  readonly #rest: Float64Array;
  readonly #pose: Float64Array;
  readonly #sheet: Spritesheet;

  /** Throws when a name in the file stands for nothing. */
  constructor({ bones, slots, animations }: SkeletonJson, sheet: Spritesheet) {
    this.#sheet = sheet;
    const boneNames = bones.map(({ name }) => name);
    this.#parents = bones.map(({ parent }, index) =>
      parent ? find(boneNames.slice(0, index), parent, 'bone above') : -1,
    );
    this.bones = bones.map(() => new Matrix());
    this.slots = slots.map((slot) => ({
      bone: find(boneNames, slot.bone ?? slot.name, 'bone'),
      place: setPlace(new Matrix(), numbersOf(slot), 0),
      texture: this.#picture(slot.picture ?? slot.name),
      blend: slot.blend ?? 'normal',
    }));
    this.#rest = Float64Array.from([...bones.flatMap(numbersOf), ...slots.map(({ alpha = 1 }) => alpha)]);
    this.#pose = this.#rest.slice();
    const slotNames = slots.map(({ name }) => name);
    for (const [name, animation] of Object.entries(animations)) {
      this.animations.set(name, this.#readAnimation(animation, boneNames, slotNames));
    }
  }

  /** Moves the bones to where the animation has them at this time. */
  pose(animation: SkeletonAnimation | undefined, time: number): void {
    const pose = this.#pose;
    pose.set(this.#rest);
    for (const { at, curve } of animation?.curves ?? []) pose[at] = curve.at(time);
    this.bones.forEach((bone, index) => {
      setPlace(bone, pose, index * BONE_SIZE);
      const parent = this.bones[this.#parents[index]!];
      if (parent) bone.prepend(parent);
    });
  }

  /** A slot's alpha in the last pose. */
  alpha(slot: number): number {
    return this.#pose[this.bones.length * BONE_SIZE + slot]!;
  }

  #readAnimation(
    { duration, bones = {}, slots = {} }: AnimationJson,
    boneNames: string[],
    slotNames: string[],
  ): SkeletonAnimation {
    const result: SkeletonAnimation = { duration, curves: [], pictures: [] };
    const addCurve = (
      keys: (NumberKey | PointKey)[],
      column: number,
      at: number,
      combine: (rest: number, key: number) => number,
    ): void => {
      const rest = this.#rest[at]!;
      result.curves.push({ at, curve: new Curve(keys, column, (key) => combine(rest, key)) });
    };
    for (const [name, keys] of Object.entries(bones)) {
      const bone = find(boneNames, name, 'bone') * BONE_SIZE;
      for (const [kind, columns] of Object.entries(BONE_KEYS)) {
        const rows = keys[kind as keyof typeof BONE_KEYS];
        if (!rows?.length) continue;
        for (const [index, { at, combine }] of columns.entries())
          addCurve(rows, index + 1, bone + at, combine);
      }
    }
    for (const [name, { alpha, picture }] of Object.entries(slots)) {
      const slot = find(slotNames, name, 'slot');
      if (alpha?.length) addCurve(alpha, 1, this.bones.length * BONE_SIZE + slot, (_, key) => key);
      if (!picture?.length) continue;
      const textures = picture.map(([, frame]) => this.#picture(frame));
      result.pictures.push({ slot, times: picture.map(([time]) => time), textures });
    }
    return result;
  }

  #picture(name: string): Texture {
    if (!name) return Texture.EMPTY;
    const texture = this.#sheet.textures[name];
    if (!texture) throw new Error(`no picture "${name}" in the sheet`);
    return texture;
  }
}

/** The picture that a slot shows at a time. */
export function pictureAt({ times, textures }: SkeletonAnimation['pictures'][number], time: number): Texture {
  return textures[keyAt(times, time)]!;
}

function find(names: readonly string[], name: string, kind: string): number {
  const index = names.indexOf(name);
  if (index < 0) throw new Error(`no ${kind} "${name}"`);
  return index;
}

function numbersOf({ x = 0, y = 0, rotation = 0, scaleX = 1, scaleY = 1 }: PlaceJson): number[] {
  return [x, y, rotation, scaleX, scaleY];
}

function setPlace(matrix: Matrix, numbers: ArrayLike<number>, at: number): Matrix {
  const rotation = (numbers[at + ROTATION]! * Math.PI) / 180;
  const [x, y] = [numbers[at + X]!, numbers[at + Y]!];
  return matrix.setTransform(x, y, 0, 0, numbers[at + SCALE_X]!, numbers[at + SCALE_Y]!, rotation, 0, 0);
}
