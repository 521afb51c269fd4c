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
  const hurt = (x: number) => {
    show.showBloodFly(unit(x), FlyFontIds.dodge);
    clock.advance(16);
    return Math.round(layer.children.at(-1)!.y);
  };
  expect([hurt(200), hurt(200), hurt(200), hurt(500)]).toEqual([400, 438, 476, 400]);
  clock.advance(2000);
  expect(hurt(200)).toBe(400);
  clock.system();
});
