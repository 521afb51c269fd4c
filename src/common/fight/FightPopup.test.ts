/*
 * Checks where a fight pop-up stands while its font loads and while it changes size, and which
 * look a change of blood gets. A made-up font with a single digit, 40 wide, lets the expected
 * places be worked out by hand.
 */
import { Rectangle, type Spritesheet, Texture } from 'pixi.js';
import { expect, test, vi } from 'vitest';
import { clock } from '@/engine/clock';
import { resources } from '@/engine/loader/resources';
import { layOutNow } from '@/engine/ui/Box';
import { Group } from '@/engine/ui/Group';
import { bloodLook, FightFonts, FightPopup, popupMotions } from './FightPopup';
import { FlyFontIds } from './FightReport';

const digit = new Texture({ source: Texture.WHITE.source, orig: new Rectangle(0, 0, 40, 50) });
const font = { textures: { 1: digit } } as unknown as Spritesheet;

test('a long number keeps inside its layer, also when its font comes later', async () => {
  vi.spyOn(resources, 'getResAsync').mockResolvedValue(font);
  const layer = new Group();
  layer.setSize(720, 1280);
  const places = [60, 300, 700];
  const popups = places.map((x) => {
    new FightPopup(layer, { x, y: 200 }, { font: 'digits', text: '111111' });
    return layer.children.at(-1)!;
  });
  expect(popups.map(({ x }) => x)).toEqual(places);
  await vi.waitFor(() => {
    layOutNow();
    // Six digits are 240 wide, half of that 120, and 120 * 1.3 = 156 at the overshoot. So x stays
    // between 156 and 720 - 156 = 564.
    expect(popups.map(({ x }) => x)).toEqual([156, 300, 564]);
  });
});

test('a sign that is stamped on keeps inside its layer while it is still large', async () => {
  vi.spyOn(resources, 'getResAsync').mockResolvedValue(font);
  clock.manual();
  const layer = new Group();
  layer.setSize(720, 1280);
  new FightPopup(layer, { x: 600, y: 200 }, { font: 'digits', text: '1111' }, popupMotions.effect);
  const popup = layer.children.at(-1)!;
  const rights: number[] = [];
  await vi.waitFor(() => {
    clock.advance(16);
    // The pop-up moves left only once the font has given the text its width.
    expect(popup.x).toBeLessThan(600);
  });
  for (let frame = 0; frame < 20; frame++) {
    clock.advance(16);
    // Four digits are 160 wide, so 80 * scale is what reaches right of the middle: 160 at the
    // first scale of 2.
    rights.push(popup.x + 80 * popup.scale.x);
  }
  expect(Math.max(...rights)).toBeLessThanOrEqual(720);
  expect(popup.x).toBe(600);
});

// A dodge has no font, so its 123 is dropped.
test.each([
  ['a plain hit', bloodLook(0, 123), { font: FightFonts.hurt, text: '-123' }],
  ['a heal', bloodLook(0, 123, true), { font: FightFonts.heal, text: '+123' }],
  ['a dodge', bloodLook(FlyFontIds.dodge, 123), { picture: 'zd_fonts_shanbicg_png' }],
])('%s reads as its kind', (_kind, look, expected) => {
  expect(look).toEqual(expected);
});
