/*
 * Renders two moments of each light to pixels: the strongest alpha must exceed 140 at about 35% of
 * its frames, and stay below 90 in its last frame unless LASTING names the light.
 */
import { createCanvas, loadImage } from '@napi-rs/canvas';
import { expect, test } from 'vitest';
import { seeded } from '../random';
import { svg } from '../svg';
import type { LightClip } from './LightClip';
import { lightClips } from './lightClips';

/** The highest opacity that a moment of it has anywhere. */
async function opacityOf({ reach: [left, top, right, bottom], draw }: LightClip, at: number) {
  const [width, height] = [right - left, bottom - top];
  const drawing = `<g transform="translate(${-left} ${-top})">${draw(at, seeded('test'))}</g>`;
  expect(drawing).not.toMatch(/NaN|undefined/);
  const context = createCanvas(width, height).getContext('2d');
  context.drawImage(await loadImage(Buffer.from(svg(width, height, drawing))), 0, 0);
  const { data } = context.getImageData(0, 0, width, height);
  let most = 0;
  // Each pixel has four bytes, and alpha is the last, so a dark light counts as much as a bright
  // one.
  for (let index = 3; index < data.length; index += 4) most = Math.max(most, data[index]!);
  return most;
}

const LASTING = ['shield', 'dizzy', 'dazed', 'bound'];

test.each(Object.entries(lightClips))(
  'the light of %s is seen, and has all but gone at its end',
  async (name, clip) => {
    // The last moment is never 1: with 17 frames it is 16/17, the same one that the sheet draws
    // last.
    const moments = Array.from({ length: clip.frames }, (_, frame) => frame / clip.frames);
    expect(await opacityOf(clip, moments[Math.floor(clip.frames * 0.35)]!)).toBeGreaterThan(140);
    if (!LASTING.includes(name)) expect(await opacityOf(clip, moments.at(-1)!)).toBeLessThan(90);
  },
);
