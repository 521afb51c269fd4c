import type { SkeletonJson } from '../../src/engine/motion/SkeletonJson';
import { starPath } from './kinds/marks';
import { drawFigure } from './kinds/people';
import { palette } from './palette';
import { type Cell, type Sheet, sheetOf } from './sheet';

/** A skeleton with the pictures that hang on it. */
export interface SkeletonArt {
  data(sheet: string): string;
  sheet: Sheet;
}

interface Parts {
  cells: Cell[];
  skeleton: Omit<SkeletonJson, 'sheet'>;
}

const cell = (name: string, width: number, height: number, body: string): Cell => ({
  name,
  width,
  height,
  draw: () => `<g transform="translate(${width / 2} ${height / 2})">${body}</g>`,
});

const stars = 8;

/** Light that opens, turns and throws stars: a level gained, a thing awakened. */
function burst(): Parts {
  const rays = Array.from(
    { length: 12 },
    (_, index) =>
      `<path transform="rotate(${index * 30})" d="M0 0L-9 -${index % 2 ? 100 : 124}H9Z" fill="url(#glow)"/>`,
  );
  const cells = [
    cell('rays', 260, 260, `<circle r="128" fill="url(#glow)"/>${rays.join('')}`),
    cell(
      'ring',
      220,
      220,
      `<circle r="96" fill="none" stroke="${palette.gold}" stroke-width="7"/><circle r="96" fill="none" stroke="${palette.cream}" stroke-width="2.5"/>`,
    ),
    cell('star', 40, 40, `<path d="${starPath(4, 19, 4.5)}" fill="${palette.cream}"/>`),
  ];
  const names = Array.from({ length: stars }, (_, index) => `star${index + 1}`);
  const flights = names.map((name, index) => {
    const angle = (index / stars) * Math.PI * 2;
    const reach = index % 2 ? 90 : 125;
    const [x, y] = [Math.round(Math.cos(angle) * reach), Math.round(Math.sin(angle) * reach)];
    return [
      name,
      {
        move: [
          [100, 0, 0],
          [900, x, y, 'quadOut'],
        ],
        scale: [
          [100, 0.2, 0.2],
          [350, 1, 1],
          [900, 0.3, 0.3],
        ],
        rotate: [
          [0, 0],
          [900, 90],
        ],
      },
    ];
  });
  const fades = names.map((name) => [
    name,
    {
      alpha: [
        [0, 0],
        [100, 1],
        [600, 1],
        [900, 0],
      ],
    },
  ]);
  return {
    cells,
    skeleton: {
      bones: ['rays', 'ring', ...names].map((name) => ({ name })),
      slots: [
        { name: 'rays', blend: 'add' },
        { name: 'ring', blend: 'add' },
        ...names.map((name) => ({ name, picture: 'star' })),
      ],
      animations: {
        burst: {
          duration: 1000,
          bones: {
            rays: {
              scale: [
                [0, 0.2, 0.2],
                [300, 1.1, 1.1, 'backOut'],
                [1000, 1.2, 1.2],
              ],
              rotate: [
                [0, 0],
                [1000, 40],
              ],
            },
            ring: {
              scale: [
                [0, 0.1, 0.1],
                [450, 1.25, 1.25, 'cubicOut'],
              ],
            },
            ...Object.fromEntries(flights),
          },
          slots: {
            rays: {
              alpha: [
                [0, 0],
                [150, 1],
                [550, 0.9],
                [1000, 0],
              ],
            },
            ring: {
              alpha: [
                [0, 1],
                [250, 1],
                [500, 0],
              ],
            },
            ...Object.fromEntries(fades),
          },
        },
      },
    },
  };
}

/** A robe in a light wind; it lies on a figure as the plain picture of the robe does. */
function robe(name: string): Parts {
  const [width, height] = [360, 640];
  const cells = [{ name: 'robe', width, height, draw: () => drawFigure(name, width, height, ['clothes']) }];
  return {
    cells,
    skeleton: {
      bones: [{ name: 'robe' }],
      slots: [{ name: 'robe' }],
      animations: {
        stand: {
          duration: 3000,
          bones: {
            robe: {
              scale: [
                [0, 1, 1],
                [1500, 1.012, 1.004, 'sineInOut'],
                [3000, 1, 1, 'sineInOut'],
              ],
            },
          },
        },
      },
    },
  };
}

/** The stand-in for a skeleton, chosen by its name. */
export function skeletonOf(name: string): SkeletonArt {
  const { cells, skeleton } = /cloth|figure|robe|^(fs|fz)_/.test(name) ? robe(name) : burst();
  return { data: (sheet) => JSON.stringify({ sheet, ...skeleton }), sheet: sheetOf(cells) };
}
