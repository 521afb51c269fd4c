/*
 * These tests build sheets by name and read them back as the game would, as JSON of frames and
 * animations, or as the drawn picture searched as text. They check that the actions asked for
 * exist and point at real frames, that canvases agree in size, and that frames lie far enough
 * apart to be shrunk. No wish is passed to the figure sheets, so their sizes are the defaults.
 */
import { expect, test } from 'vitest';
import type { SkeletonJson } from '@/engine/motion/SkeletonJson';
import { palette } from '../palette';
import { skeletonOf } from '../skeletons';
import { figureSheet } from './figureClips';

interface SheetFile {
  frames: Record<
    string,
    {
      frame: { x: number; y: number; w: number; h: number };
      spriteSourceSize: object;
      sourceSize: { w: number };
    }
  >;
  animations: Record<string, string[]>;
  meta: { size: { w: number; h: number }; shrinks?: boolean; scale: string };
}

const fileOf = (name: string): SheetFile => JSON.parse(figureSheet(name)!.data('picture'));

test.each([
  ['orlithnan_stand', 'stand'],
  ['orlithnv_attack', 'attack attacked die attack1 attack2'],
  ['gw_linghu_move2', 'stand move move_u move_d move_r move_ru move_rd'],
  ['flight_nv', 'stand_u stand_d stand_r stand_ru stand_rd'],
  ['sword_nan', 'stand_u stand_d stand_r stand_ru stand_rd'],
  ['yj_qing_1_14_stand', 'stand_u stand_d stand_r stand_ru stand_rd'],
  ['yj_qing_1_fight', 'stand move show'],
])('%s has the actions that figures play', (name, actions) => {
  // Further actions may be there. No file draws attack1, for instance: it borrows the frames of
  // attack.
  const { animations, frames } = fileOf(name);
  expect(Object.keys(animations)).toEqual(expect.arrayContaining(actions.split(' ')));
  expect(
    Object.values(animations)
      .flat()
      .every((frame) => frame in frames),
  ).toBe(true);
});

test('flyer and sword lie on one canvas; effects are none of the figures', () => {
  const widths = ['flight_nan', 'sword_nan'].map((name) => {
    const { frames, meta } = fileOf(name);
    // Frames are measured in pixels, so dividing by the scale gives the canvas in points.
    return Object.values(frames)[0]!.sourceSize.w / Number(meta.scale);
  });
  expect(widths).toEqual([768, 768]);
  // Without a known ending or an icon in the wish, a name yields no sheet.
  expect(figureSheet('jyan_mc_tx')).toBeUndefined();
});

test.each(['orlithnv_stand', 'orlithnan_attack'])(
  '%s stands for all players, so it has neither hair nor eyes',
  (name) => {
    const drawing = figureSheet(name)!.picture();
    expect([palette.hair, 'var(--blink'].filter((part) => drawing.includes(part))).toEqual([]);
  },
);

test('every part of a moving robe has its picture', () => {
  const { data, sheet } = skeletonOf('yf_f_3');
  const { slots, animations } = JSON.parse(data('sheet')) as SkeletonJson;
  const { frames } = JSON.parse(sheet.data('picture')) as SheetFile;
  const sitting = Object.values(animations.sit!.slots!).flatMap(({ picture = [] }) => picture);
  // A slot without a picture of its own shows the one named like it; empty names show nothing and
  // are dropped below.
  const shown = [...slots.map(({ name, picture = name }) => picture), ...sitting.map(([, name]) => name)];
  expect(shown.filter((name) => name && !(name in frames))).toEqual([]);
});

test('who is shown enlarged has the pixels for it, in the size of the others', () => {
  const [child, beast] = ['lt_nan2_stand2', 'gw_linghu_stand'].map(fileOf);
  const canvasOf = ({ frames, meta }: SheetFile) =>
    Object.values(frames)[0]!.sourceSize.w / Number(meta.scale);
  expect([canvasOf(child!), canvasOf(beast!)]).toEqual([500, 500]);
  expect(child!.meta.scale).toBe('2');
});

test.each([
  ['clothes', () => skeletonOf('yf_f_3').sheet],
  ['a figure', () => figureSheet('gw_linghu_stand')!],
])('the smaller copies that %s needs in lists are exact, and no frame is in another', (_, sheet) => {
  const { frames, meta } = JSON.parse(sheet().data('picture')) as SheetFile;
  // Sides divisible by 16 can be halved four times and stay whole.
  expect([meta.shrinks, meta.size.w % 16, meta.size.h % 16]).toEqual([true, 0, 0]);
  const places = Object.values(frames).map(({ frame }) => frame);
  // With a at 0 and a size of 100, a neighbour that begins at 115 is too near and one at 116 is
  // not. Both axes must be near to count.
  const isNear = (a: number, size: number, b: number) => b > a - 16 && b < a + size + 16;
  const met = places.filter((one) =>
    places.some((other) => other !== one && isNear(one.x, one.w, other.x) && isNear(one.y, one.h, other.y)),
  );
  expect(met).toEqual([]);
});

test.each(['zd_nan2_attack', 'gw_linghu_attack'])('%s presses nobody flat, not even who falls', (name) => {
  const heights = [
    ...figureSheet(name)!
      .picture()
      .matchAll(/<use [^>]*scale\(\S+ (\S+?)\)/g),
  ].map(([, tall]) => Number(tall));
  // The least of no numbers is Infinity, which would pass the next check.
  expect(heights.length).toBeGreaterThan(0);
  expect(Math.min(...heights)).toBeGreaterThan(0.75);
});
