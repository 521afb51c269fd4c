import type { Container } from 'pixi.js';
import { type KeyframeRow, playKeyframes } from '@/engine/motion/playKeyframes';
import { Image } from '@/engine/ui/Image';

const CLOUD = 'zjm_mc_baiyun_001_png';
/** The point of the picture that stands at a cloud's place. */
const MIDDLE = { x: 318.5, y: 118 };

type Key = readonly [seconds: number, alpha: number, x: number];

/** Each cloud's size and height, and its way in ten seconds. One takes over where another leaves. */
const CLOUDS: readonly (readonly [scale: number, y: number, first: Key, second: Key, last: Key])[] = [
  [0.7, 340, [0, 0, -103], [5.6, 0.5, 73], [10, 0.5, 223]],
  [0.7, 340, [0, 0.5, 226], [5.6, 0.5, 358], [10, 0, 355]],
  [0.55, 100, [0, 0, -103], [5.6, 0.5, 73], [10, 0.5, 223]],
  [0.55, 100, [0, 0.5, 226], [4, 0.5, 358], [10, 0, 556]],
  [1, 484, [0, 0, -39], [5.6, 0.25, 137], [10, 0.25, 290]],
  [1, 484, [0, 0.25, 290], [4, 0.25, 422], [10, 0, 620]],
  [1, 605, [0, 0, -62], [3.75, 0, -62], [10, 0.1, 143]],
  [1, 605, [0, 0.1, 143], [7.8, 0.1, 400], [10, 0.06, 473]],
  [1, 605, [0, 0.06, 473], [3.6, 0, 576], [10, 0, 576]],
];

/** Lets clouds drift through a group, which is best 520 points wide, until the function it returns is called. */
export function showCloudEff(group: Container): () => void {
  const images = CLOUDS.map(([scale, y]) => {
    const image = new Image(CLOUD);
    image.includeInLayout = false;
    image.eventMode = 'none';
    image.pivot.copyFrom(MIDDLE);
    image.scale.set(scale);
    image.y = y;
    return group.addChild(image);
  });
  const rows = CLOUDS.map(([, , first, second, last], index): KeyframeRow => {
    const step = ([from]: Key, [to, alpha, x]: Key) => [(to - from) * 1000, { alpha, x }] as const;
    return [index, { alpha: first[1], x: first[2] }, step(first, second), step(second, last)];
  });
  playKeyframes(images, rows, { loop: true });
  return () => {
    for (const image of images) image.destroy();
  };
}
