import { Rectangle, type Spritesheet, Texture } from 'pixi.js';
import { expect, test, vi } from 'vitest';
import { resources } from '@/engine/loader/resources';
import { layOutNow } from '@/engine/ui/Box';
import { Group } from '@/engine/ui/Group';
import { FightPopup } from './FightPopup';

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
    expect(popups.map(({ x }) => x)).toEqual([156, 300, 564]);
  });
});
