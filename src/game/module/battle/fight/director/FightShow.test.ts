import { expect, test } from 'vitest';
import { FlyFontIds } from '@/common/fight/FightReport';
import { clock } from '@/engine/clock';
import { Group } from '@/engine/ui/Group';
import type { FightGameObject } from '../component/FightGameObject';
import type { FightScreen } from './FightScreen';
import { FightShow } from './FightShow';

test('numbers that come together stand one below the other, clear of the bar, and the next starts at the top again', () => {
  clock.manual();
  const layer = new Group();
  const show = new FightShow({ getToastLayer: () => layer } as Partial<FightScreen> as FightScreen);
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
  // Neighbours share a line as long as their numbers are short.
  clock.advance(2000);
  const blows = [321, 4321, 7654321].map((blood, index) => hurt(95 + 121 * index, FlyFontIds.plain, blood));
  expect(blows).toEqual([400, 400, 438]);
  clock.system();
});
