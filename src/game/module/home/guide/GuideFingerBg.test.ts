/*
 * Lays the cover over a stage of 720 by 1280 and probes single points: whether the drawn dark
 * contains them and, for holes in the shape of the part, whether the cover takes touches there.
 */
import '@test/theme';
import '@/common/components';
import { Rectangle } from 'pixi.js';
import { expect, test } from 'vitest';
import { GuideFingerBg } from './GuideFingerBg';

test('the hole is as long and as high as the part, and is cut at the edge of the stage', () => {
  const cover = new GuideFingerBg({ step: 1, group: 1, shadow: 1 });
  cover.setSize(720, 1280);
  const { context } = cover.darkShape;
  const isDark = (x: number, y: number) => context.containsPoint({ x, y });
  // The second part spans x from -6 to 92 and y from 1176 to 1286. Its hole is fitted to 3..92 and
  // 1176..1277, so the middle, 1231, still lies in it.
  for (const [part, inside, beside] of [
    [new Rectangle(235, 1080, 250, 68), [240, 480], [220, 500]],
    [new Rectangle(-6, 1176, 98, 110), [10, 85], [100, 120]],
  ] as const) {
    cover.follow(part);
    const { x, y, width, height } = context.bounds;
    expect([x, y, width, height]).toEqual([0, 0, 720, 1280]);
    const middle = part.y + part.height / 2;
    expect(inside.map((at) => [isDark(at, middle), cover.containsPoint({ x: at, y: middle })])).toEqual([
      [false, false],
      [false, false],
    ]);
    expect(beside.map((at) => [isDark(at, middle), cover.containsPoint({ x: at, y: middle })])).toEqual([
      [true, true],
      [true, true],
    ]);
    expect(isDark(part.x + part.width / 2, part.y - 10)).toBe(true);
  }
});

test('a step may ask for a round hole of its own size and place', () => {
  const cover = new GuideFingerBg({ step: 1, group: 1, shadow: 1, circlescale: '1.5', circleoffsety: 20 });
  cover.setSize(720, 1280);
  cover.follow(new Rectangle(300, 600, 100, 100));
  const isDark = (x: number, y: number) => cover.darkShape.context.containsPoint({ x, y });
  // The radius is 40 * 1.5 = 60 round (350, 670). The first two points are 55 away; the third is
  // 65 away, and the last about 64, in a corner that a square hole would open.
  expect([isDark(350, 725), isDark(405, 670), isDark(350, 605), isDark(395, 715)]).toEqual([
    false,
    false,
    true,
    true,
  ]);
});
