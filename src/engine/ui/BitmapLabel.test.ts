/*
 * Checks the label against a small spritesheet made in memory, with no image file needed. The
 * first test follows where the sprites stand as text, size and alignment change; the second holds
 * back the answers of the resource loader to control the order in which fonts arrive. Positions
 * are read from the visible children alone, since the label hides sprites it doesn't need.
 */
import { type Sprite, Spritesheet, Texture, TextureSource } from 'pixi.js';
import { expect, it, vi } from 'vitest';
import { resources } from '../loader/resources';
import { BitmapLabel } from './BitmapLabel';

/** A font whose digits are 10 wide and 20 high; the comma is 4 wide and 6 high. */
async function font(): Promise<Spritesheet> {
  const frames = Object.fromEntries(
    [...'0123456789,'].map((character, index) => {
      const frame = character === ',' ? { x: 100, y: 0, w: 4, h: 6 } : { x: index * 10, y: 0, w: 10, h: 20 };
      return [character, { frame }];
    }),
  );
  const texture = new Texture({ source: new TextureSource({ width: 128, height: 32 }) });
  const sheet = new Spritesheet({ texture, data: { frames, meta: { scale: 1 } } });
  await sheet.parse();
  return sheet;
}

function shown(label: BitmapLabel) {
  return label.children
    .filter((child) => child.visible)
    .map((child) => [child.x, child.y, (child as Sprite).texture]);
}

it('writes with the pictures of its font', async () => {
  const sheet = await font();
  const { textures } = sheet;
  const label = new BitmapLabel('1,x2', sheet);
  // The font has no x, so it takes no room: 10 + 4 + 10 = 24.
  expect([label.width, label.height]).toEqual([24, 20]);
  label.setSize(42, 30);
  label.textAlign = 'center';
  label.verticalAlign = 'bottom';
  label.validateNow();
  // Centring leaves (42 − 24) / 2 = 9 on the left. All characters share the bottom edge at 30, so
  // the comma, 6 high, starts at 24.
  expect(shown(label)).toEqual([
    [9, 10, textures['1']],
    [19, 24, textures[',']],
    [23, 10, textures['2']],
  ]);
  label.text = 7;
  label.validateNow();
  expect(shown(label)).toEqual([[16, 10, textures['7']]]);
  // Ten digits in the room of four.
  label.text = '7777777777';
  label.setSize(40, 20);
  label.textAlign = 'left';
  label.validateNow();
  // A line of 100 in a width of 40 is scaled by 0.4, so digits are 4 apart and 8 high. The label
  // is still aligned to the bottom, hence 20 − 8 = 12.
  expect(shown(label).map(([x, y]) => [x, y])).toEqual(Array.from({ length: 10 }, (_, i) => [4 * i, 12]));
});

it('shows as soon as its font is there, and only the font asked for last', async () => {
  const sheet = await font();
  const waiting: Record<string, (sheet: Spritesheet | undefined) => void> = {};
  vi.spyOn(resources, 'getRes').mockReturnValue(undefined);
  vi.spyOn(resources, 'getResAsync').mockImplementation(
    (name) => new Promise((resolve) => (waiting[name] = resolve as never)),
  );
  const label = new BitmapLabel('12', 'old_fnt');
  label.font = 'new_fnt';
  expect(label.width).toBe(0);
  waiting.new_fnt!(sheet);
  // Gives the waiting label its turn to go on after the promise has resolved.
  await Promise.resolve();
  expect(label.width).toBe(20);
  // Had this late answer been accepted, the label would have lost its font and measured 0.
  waiting.old_fnt!(undefined);
  await Promise.resolve();
  expect(label.width).toBe(20);
});
