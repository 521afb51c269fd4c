/*
 * Draws a posed skeleton with one sprite for each slot. `begin` builds the sprites and picks the
 * animation, `showAt` turns a position into a time, and both end in `#pose`, which lets the data
 * work out the bones and then copies the result to the sprites. Children must keep the order of
 * the slots, as `#pose` finds them by index.
 */
import { Container, Matrix, Sprite } from 'pixi.js';
import type { SkeletonResource } from '../loader/readResource';
import { boxed } from '../ui/Box';
import { played } from './played';
import { SharedData } from './SharedData';
import { pictureAt, type SkeletonAnimation, SkeletonData } from './SkeletonData';
import type { SkeletonJson } from './SkeletonJson';

/** The data of all skeletons. */
export const skeletonData = new SharedData<SkeletonData>('_ske_json', (resource) => {
  const { data, sheet } = resource as SkeletonResource;
  return new SkeletonData(data as SkeletonJson, sheet);
});

const place = new Matrix();

/**
 * Shows pictures that hang on moving bones: `new Skeleton('yi_db_sxcg001').play('bf_1', 1)`. Without a name the
 * first animation plays. The file is described in docs/skeleton.md.
 */
export class Skeleton extends played(boxed(Container), skeletonData) {
  #data: SkeletonData | undefined;
  #animation: SkeletonAnimation | undefined;

  constructor(source = '') {
    super();
    this.eventMode = 'none';
    this.source = source;
  }

  protected override get pace(): number {
    return 1;
  }

  protected override begin(data: SkeletonData | undefined, name: string): number {
    if (data !== this.#data) {
      this.#data = data;
      for (const child of this.removeChildren()) child.destroy();
      for (const { blend } of data?.slots ?? []) {
        this.addChild(new Sprite({ anchor: 0.5, blendMode: blend }));
      }
    }
    this.#animation = data?.animations.get(name) ?? data?.animations.values().next().value;
    this.#pose(0);
    return this.#animation?.duration ?? 0;
  }

  protected override showAt(position: number, over: boolean): void {
    const duration = this.#animation?.duration ?? 0;
    // At position 2000 of a 1000 ms animation the remainder is 0, the first pose, so the end needs
    // `duration` itself.
    this.#pose(over || !duration ? duration : position % duration);
  }

  #pose(time: number): void {
    const data = this.#data;
    if (!data) return;
    // Skeletons with the same data share its bones and alphas, so they are written anew here and
    // read out before another one poses them.
    data.pose(this.#animation, time);
    data.slots.forEach((slot, index) => {
      const sprite = this.children[index] as Sprite;
      sprite.setFromMatrix(place.appendFrom(slot.place, data.bones[slot.bone]!));
      sprite.alpha = data.alpha(index);
      sprite.texture = slot.texture;
    });
    // Must come after the loop above, which puts back each slot's own texture.
    for (const pictures of this.#animation?.pictures ?? []) {
      (this.children[pictures.slot] as Sprite).texture = pictureAt(pictures, time);
    }
  }
}
