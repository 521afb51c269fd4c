import { likeness } from './pictogram';
import type { PictureWish } from './pictures';
import { type Cell, type Sheet, sheetOf } from './sheet';

const CELL = 200;
/** The cells lie in a square of 400, whose middle is the hole. */
const CUT_FROM = { x: 100, y: 20, width: 400, height: 400 };

/** By the name of a part: its frames, and where the pictogram is as `at` runs from 0 to 1. */
type Parts = Record<string, readonly [frames: number, transform: (at: number) => string]>;

const MOTIONS = {
  peek: {
    add: [4, (at) => `translate(0 ${140 * (1 - at)})`],
    stand: [8, (at) => `rotate(${Math.sin(at * Math.PI * 2) * 5})`],
    remove: [4, (at) => `translate(0 ${140 * at})`],
    die: [6, (at) => `translate(0 ${30 + 70 * at}) scale(1.1 ${0.7 - 0.4 * at})`],
  },
  strike: {
    add: [3, (at) => `translate(${20 - 20 * at} ${30 * at - 45}) rotate(${20 - 80 * at}) scale(.8)`],
  },
} satisfies Record<string, Parts>;

/** What comes out of a hole and goes back, or the hammer that strikes it. */
export function holeSheet(
  name: string,
  motion: keyof typeof MOTIONS,
  { icon = '', tone }: PictureWish,
): Sheet {
  const parts: Parts = MOTIONS[motion];
  const drawn = Object.entries(parts).map(([part, [frames, transform]]) => ({
    part,
    cells: Array.from(
      { length: frames },
      (_, index): Cell => ({
        name: `${name}_${part}_${index + 1}`,
        width: CELL,
        height: CELL,
        cutFrom: CUT_FROM,
        draw: () =>
          `<g transform="translate(100 125) ${transform((index + 1) / frames)}">${likeness(icon, 0, 0, 150, tone)}</g>`,
      }),
    ),
  }));
  const animations = Object.fromEntries(
    drawn.map(({ part, cells }) => [part, cells.map((cell) => cell.name)]),
  );
  return sheetOf(
    drawn.flatMap(({ cells }) => cells),
    { animations, meta: { frameRate: 20 } },
  );
}
