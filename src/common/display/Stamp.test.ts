/*
 * Shows one stamp in a tapped row and one in another, and expects a running tween for the first
 * alone.
 */
import '@test/theme';
import { expect, test, vi } from 'vitest';
import { liveTweens } from '@/engine/motion/TweenChain';
import { Cell } from '@/engine/ui/Cell';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { Stamp } from './Stamp';

test('a stamp comes down in the row that the player has tapped, and stands there in all others', () => {
  const [tapped, other] = [new Cell(), new Cell()];
  vi.spyOn(strayTaps, 'hasTapped').mockImplementation((part) => part === tapped);
  const falls = [tapped, other].map((row) => {
    const stamp = row.addChild(new Stamp());
    // Only the change from hidden to shown can start the fall, so the stamp is hidden first.
    stamp.visible = false;
    stamp.visible = true;
    return liveTweens().has(stamp);
  });
  expect(falls).toEqual([true, false]);
});
