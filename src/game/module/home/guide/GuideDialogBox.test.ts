/*
 * Puts a box on each of the four sides of two sample areas, one square and one wide, and checks
 * that it stays clear of the area and lies in the direction asked for.
 */
import '@test/theme';
import '@/common/components';
import { Rectangle } from 'pixi.js';
import { expect, test } from 'vitest';
import { stage } from '@/engine/Stage';
import { GuideDialogBox } from './GuideDialogBox';

test('the words beside a finger leave what it points at free, whatever its size', () => {
  stage.setSize(720, 1280);
  for (const part of [new Rectangle(250, 620, 100, 100), new Rectangle(240, 700, 250, 68)]) {
    const places = [1, 2, 3, 4].map((side) => {
      const box = new GuideDialogBox(side, '从这里学起');
      box.follow(part);
      expect(part.intersects(new Rectangle(box.x, box.y, box.width, box.height))).toBe(false);
      return [Math.sign(box.x - part.x), Math.sign(box.y - part.y)];
    });
    // Sides 1 and 2 differ in y, 3 and 4 in x.
    expect([places[0]![1], places[1]![1], places[2]![0], places[3]![0]]).toEqual([-1, 1, -1, 1]);
  }
});
