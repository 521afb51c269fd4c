/*
 * Checks where floating numbers settle when several are shown close together, and that they keep
 * off the plates of other units. Each test drives a manual clock, shows numbers through stub units
 * and reads the newest child of the layer. The results depend on the order of calls, since numbers
 * still showing take up room for later ones.
 */
import { expect, test } from 'vitest';
import { FlyFontIds } from '@/common/fight/FightReport';
import { clock } from '@/engine/clock';
import { Group } from '@/engine/ui/Group';
import type { FightGameObject } from '../component/FightGameObject';
import type { FightScreen } from './FightScreen';
import { FightShow } from './FightShow';

const shown = (units: readonly FightGameObject[] = []) => {
  const layer = new Group();
  layer.setSize(720, 1280);
  // Only the text layer is stubbed, which is enough for floating numbers; hits, bullets and shocks
  // would need more of the screen.
  const screen = { getToastLayer: () => layer } as Partial<FightScreen> as FightScreen;
  return { layer, show: new FightShow(screen, () => units) };
};

test('numbers that come together stand one below the other, clear of the bar, and the next starts at the top again', () => {
  clock.manual();
  const { layer, show } = shown();
  const unit = (x: number) =>
    ({ figure: { getBloodFlyPoint: () => ({ x, y: 400 }) }, lendNamePlace: () => {} }) as FightGameObject;
  const hurt = (x: number, font: number = FlyFontIds.dodge, blood?: number) => {
    show.showBloodFly(unit(x), font, blood);
    clock.advance(16);
    return Math.round(layer.children.at(-1)!.y);
  };
  expect([hurt(200), hurt(200), hurt(200), hurt(500)]).toEqual([400, 438, 476, 400]);
  clock.advance(2000);
  expect(hurt(200)).toBe(400);
  // The second rises into the place of the first, which has gone before it.
  clock.advance(700);
  expect(hurt(200)).toBe(438);
  clock.advance(800);
  expect(hurt(200)).toBe(476);
  // Neighbours share a line as long as their numbers find room there.
  clock.advance(2000);
  const blows = [321, 4321, 7654321, 54321].map((blood, index) =>
    hurt(95 + 121 * Math.min(index, 2), FlyFontIds.plain, blood),
  );
  expect(blows).toEqual([400, 400, 400, 438]);
  clock.system();
});

test('a number covers the name of nobody but its own unit', () => {
  clock.manual();
  const unit = (x: number, y: number) =>
    ({
      isAlive: true,
      plate: { x, y: y - 14 },
      figure: { getBloodFlyPoint: () => ({ x, y }) },
      lendNamePlace: () => {},
    }) as FightGameObject;
  const [struck, beside] = [unit(216, 400), unit(95, 400)];
  const { layer, show } = shown([struck, beside]);
  const place = (font: number, blood: number) => {
    show.showBloodFly(struck, font, blood);
    clock.advance(400);
    const { x, y } = layer.children.at(-1)!;
    clock.advance(2000);
    return [x, y];
  };
  expect(place(FlyFontIds.plain, 321)).toEqual([216, 400]);
  expect(place(FlyFontIds.block, 4321)).toEqual([276, 400]);
  // The plate beside lies at y 386 and claims 38 either way, up to 424. This number is too wide
  // for any step aside at 400, and 438 is clear.
  expect(place(FlyFontIds.baoji, 7654321)[1]).toBe(438);
  clock.system();
});
