/*
 * Checks which names stay visible, before and after a figure moves.
 */
import { expect, test } from 'vitest';
import { Group } from '@/engine/ui/Group';
import { keepNamesApart } from './keepNamesApart';

const at = (x: number, y: number) => {
  const nameGp = new Group();
  nameGp.setSize(100, 30);
  return { x, y, nameGp };
};

test('of names that would lie over each other the first shows, and one that is hidden hides no other', () => {
  // Each name is 100 by 30. The third is 70 from the hidden second but 150 from the first, so it
  // shows.
  const figures = [at(0, 0), at(80, 10), at(150, 10), at(0, 30)];
  keepNamesApart(figures);
  expect(figures.map(({ nameGp }) => nameGp.visible)).toEqual([true, false, true, true]);
  figures[0]!.x = 500;
  keepNamesApart(figures);
  expect(figures.map(({ nameGp }) => nameGp.visible)).toEqual([true, true, false, false]);
});
