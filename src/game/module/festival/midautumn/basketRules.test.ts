/*
 * Checks the rules of the basket game without a view, on moons that are plain points and kinds
 * that fill in only the fields a case needs.
 */
import { expect, test, vi } from 'vitest';
import { caughtMoon, Haul, placeMoons } from './basketRules';
import type { MoonRow } from './MidAutumnConfig';

const kind = (more: Partial<MoonRow>) => ({ id: 1, radius: 30, integral: 40, ...more }) as MoonRow;

test('moons take each place once and lie from the top down; a kind without places left is logged', () => {
  const logged = vi.spyOn(console, 'error').mockImplementation(() => {});
  // Asks for three moons with two places, so the third finds none and is logged.
  const moons = placeMoons([['7', kind({ coordinate: '1,90;2,10', generate: 3 })]]);
  expect(moons.map(({ y }) => y)).toEqual([10, 90]);
  expect(logged).toHaveBeenCalledExactlyOnceWith('月满中秋游戏配置的坐标数量不足', '7');
});

test('the basket takes the nearer of two moons, and one that it just touches', () => {
  const [far, near] = [50, 20].map((x) => ({ x, y: 0, data: kind({}) }));
  expect(caughtMoon([far!, near!], { x: 0, y: 0 }, 20)).toBe(near);
  expect(caughtMoon([far!], { x: 0, y: 0 }, 20)).toBe(far);
  // One point further away makes the distance 51, just over the reach of 20 + 30.
  expect(caughtMoon([far!], { x: -1, y: 0 }, 20)).toBeUndefined();
});

test('a moon at the cap brings only what is left', () => {
  const haul = new Haul(50);
  // The second moon would make 80 and is cut to 50, yet the map counts both.
  expect([haul.add(kind({})), haul.add(kind({})), haul.isFull, haul.moonMap]).toEqual([
    40,
    10,
    true,
    { 1: 2 },
  ]);
});
