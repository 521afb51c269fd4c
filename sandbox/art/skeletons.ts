/*
 * Builds small animated skeletons in code, each with the cells it shows, and picks one by name or
 * by a wished icon. A builder returns cells and a skeleton together. Slots find their cells by
 * name, so a cell and the slot or `picture` that refers to it must be renamed together. The cells
 * then go to `sheetOf`, while the skeleton waits as an object until `data` is called with the
 * sheet it should point to. Key times count in the same unit as `duration`, and looping movements
 * end on the values they start with.
 */
import type { NumberKey, PointKey, SkeletonJson } from '@/engine/motion/SkeletonJson';
import { faceOnFigure, figureSize, placed, SCALE } from './figures/figure';
import { personOf } from './figures/Person';
import { restingParts, shoulderOf } from './figures/robe';
import { seatedParts } from './figures/seated';
import { starPath } from './kinds/marks';
import { palette } from './palette';
import { hero } from './pictogram';
import type { PictureWish } from './pictures';
import { type Cell, type Sheet, sheetOf } from './sheet';

/** A skeleton with the pictures that hang on it. */
export interface SkeletonArt {
  data(sheet: string): string;
  sheet: Sheet;
}

/**
 * The skeleton comes without its `sheet`, because that is only known when `data` is called.
 */
interface Parts {
  cells: Cell[];
  skeleton: Omit<SkeletonJson, 'sheet'>;
}

/**
 * The body is drawn around 0 0 and moved to the middle of the cell: in one of 260 by 260 it is
 * shifted by 130 both ways. What reaches further than half the size from 0 0 is cut off by the
 * sheet.
 */
const cell = (name: string, width: number, height: number, body: string): Cell => ({
  name,
  width,
  height,
  draw: () => `<g transform="translate(${width / 2} ${height / 2})">${body}</g>`,
});

/**
 * Sets the number of star bones and slots and also divides the circle, 45 degrees for each. An
 * even number keeps long and short flights alternating where the circle closes.
 */
const stars = 8;

/** Light that opens, turns and throws stars: a level gained, a thing awakened. */
function burst(): Parts {
  // Twelve rays 30 degrees apart fill the circle. Their lengths alternate between 124 and 100,
  // which stays inside the 130 from the middle to the edge of the cell.
  const rays = Array.from(
    { length: 12 },
    (_, index) =>
      `<path transform="rotate(${index * 30})" d="M0 0L-9 -${index % 2 ? 100 : 124}H9Z" fill="url(#glow)"/>`,
  );
  // The star is drawn once; the eight star slots share this cell through `picture`.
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
  // These names join bones, slots and both kinds of timelines, so they are made in one place.
  const names = Array.from({ length: stars }, (_, index) => `star${index + 1}`);
  // Pairs of bone name and timelines, for `Object.fromEntries` below. Star 1 flies to 125, 0; star
  // 2, at 45 degrees with the shorter reach of 90, to 64, 64.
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
  // Runs beside the flights: a star is fully visible at 100, when it sets off, and gone at 900,
  // when it arrives.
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

/** A part of a figure: what of it is drawn, in points from the middle of the face, and where its middle lies there. */
function limb(name: string, [left, top, right, bottom]: readonly number[], drawing: string) {
  // The box must hold four numbers in the order left, top, right, bottom. The cell's size is
  // rounded to whole pixels, but the middle returned below is not.
  const [width, height] = [right! - left!, bottom! - top!];
  const cell: Cell = {
    name,
    width: Math.round(width * SCALE),
    height: Math.round(height * SCALE),
    // Shifts the drawing so that the upper left corner of the box falls on 0 0 of the cell. Parts
    // of the drawing outside the box are cut off.
    draw: () => placed(drawing, -left! * SCALE, -top! * SCALE),
  };
  // The box -44, 104, 44, 252 is 88 by 148 points, so its middle is 0, 178.
  return { cell, x: left! + width / 2, y: top! + height / 2 };
}

/**
 * A robe that breathes and whose sleeves sway; it lies on a figure as the plain picture of the robe does. Who wears it
 * may also `sit` with crossed legs.
 */
function robe(name: string): Parts {
  const person = personOf(name);
  const { behind, boots, skirt, torso, arms, front, mantle, held: carried } = restingParts(person);
  const { body, sleeve, palm, seal } = seatedParts(person);
  const { x, y } = shoulderOf(person);
  // How far the face lies below the middle of the figure, negative when above it. The `robe` bone
  // is put there, so positions measured from the face can be used on it directly.
  const face = faceOnFigure(person).y - figureSize[1] / 2;
  // Both poses go on one sheet whose frames are keyed by name, so no two limbs may share a name.
  // The boxes of the arms start 16 above the shoulder and move with it. The left and right sleeves
  // have the same box because the right bone mirrors its picture.
  const [stands, sits] = [
    {
      back: limb('back', [-130, -20, 130, 342], behind + boots + skirt + torso),
      front: limb('front', [-44, 104, 44, 252], front),
      left: limb('left', [-130, y - 16, 20, y + 206], arms[0]),
      right: limb('right', [-130, y - 16, 20, y + 206], arms[1]),
      held: limb('held', [-76, -12, 130, 214], carried),
      mantle: limb('mantle', [-120, 10, 120, 110], mantle),
    },
    {
      trunk: limb('trunk', [-142, 34, 142, 202], body),
      leftArm: limb('arm', [-142, y - 16, 0, 208], sleeve),
      palm: limb('palm', [-40, 126, 40, 172], palm),
      seal: limb('seal', [-142, y - 16, 20, 208], seal),
    },
  ];
  type Part = ReturnType<typeof limb>;
  // The bone's origin is the face, as is that of the limbs, so only the scale is applied.
  const onTrunk = (part: Part) => ({
    bone: 'robe',
    picture: part.cell.name,
    x: part.x * SCALE,
    y: part.y * SCALE,
  });
  // Turns a position measured from the face into one measured from the left shoulder at -x, y.
  // With x = 30, a middle at -55 becomes -25. The right bone sits at +30 and mirrors, which puts
  // the same part at 55, so one formula serves both sides.
  const onShoulder = (part: Part, bone: string) => ({
    bone,
    picture: part.cell.name,
    x: (part.x + x) * SCALE,
    y: (part.y - y) * SCALE,
  });
  const standing = [
    { name: 'back', ...onTrunk(stands.back) },
    { name: 'front', ...onTrunk(stands.front) },
    { name: 'left', ...onShoulder(stands.left, 'left') },
    { name: 'right', ...onShoulder(stands.right, 'right') },
  ];
  // Kept out of `standing` because its slot comes after the mantle's; sitting still swaps it out
  // with the standing pictures.
  const held = { name: 'held', ...onTrunk(stands.held) };
  // Slot and picture names can differ: the slot `leftArm` shows the cell `arm`. The swap therefore
  // uses `slot.picture`, not the slot's name.
  const sitting = [
    { name: 'trunk', ...onTrunk(sits.trunk) },
    { name: 'leftArm', ...onShoulder(sits.leftArm, 'left') },
    { name: 'palm', ...onTrunk(sits.palm) },
    { name: 'seal', ...onShoulder(sits.seal, 'right') },
  ];
  // Starts and ends at 0, so that a repeat shows no jump: 1.2 degrees over 3600 peaks at 1800.
  const sway = (degrees: number, time: number): NumberKey[] => [
    [0, 0],
    [time / 2, degrees, 'sineInOut'],
    [time, 0, 'sineInOut'],
  ];
  // Inside `robe` this hides the outer function `breathing`, which makes rings of light. The
  // sleeves turn by opposite degrees, and their bones hang on `robe`, whose scale changes with the
  // breath.
  const breathing = (duration: number, degrees: number, width: number, height: number) => ({
    duration,
    bones: {
      robe: {
        scale: [
          [0, 1, 1],
          [duration / 2, width, height, 'sineInOut'],
          [duration, 1, 1, 'sineInOut'],
        ] satisfies PointKey[],
      },
      left: { rotate: sway(degrees, duration) },
      right: { rotate: sway(-degrees, duration) },
    },
  });
  /** Shows these pictures in place of those that others show. */
  const swapped = Object.fromEntries([
    ...[...standing, held].map((slot) => [slot.name, { picture: [[0, '']] }]),
    ...sitting.map((slot) => [slot.name, { picture: [[0, slot.picture]] }]),
  ]);
  // The mantle has no entry in `swapped`, so it is shown in both poses.
  return {
    cells: [...Object.values(stands), ...Object.values(sits)].map(({ cell }) => cell),
    skeleton: {
      bones: [
        { name: 'robe', y: face },
        { name: 'left', parent: 'robe', x: -x * SCALE, y: y * SCALE },
        { name: 'right', parent: 'robe', x: x * SCALE, y: y * SCALE, scaleX: -1 },
      ],
      slots: [
        ...standing,
        ...sitting.map((slot) => ({ ...slot, picture: '' })),
        { name: 'mantle', ...onTrunk(stands.mantle) },
        held,
      ],
      animations: {
        stand: breathing(3600, 1.2, 1.018, 1.004),
        sit: { ...breathing(4200, 0.9, 1.01, 1.006), slots: swapped },
      },
    },
  };
}

/** A hand that taps on the middle; rings run out from there. */
function hand(): Parts {
  const cells = [
    cell(
      'hand',
      120,
      130,
      `<g transform="rotate(-24)"><path d="M-14 -2V-46Q-14 -56 -5 -56Q4 -56 4 -46V-12Q12 -17 18 -10Q26 -14 31 -6Q40 -8 42 2V24Q42 48 18 50H4Q-10 50 -18 36L-34 12Q-38 4 -30 1Q-24 -1 -14 10Z" fill="${palette.white}" stroke="${palette.ink}" stroke-width="3.5" stroke-linejoin="round"/><path d="M4 -12V6M18 -8V8M31 -4V10" stroke="${palette.ink}" stroke-width="2.5" stroke-linecap="round"/></g>`,
    ),
    cell('ring', 120, 120, `<circle r="52" fill="none" stroke="${palette.gold}" stroke-width="6"/>`),
  ];
  // The slot's offset brings the fingertip, not the middle of the hand, near the middle of the
  // ring. The hand arrives at 350, and only then does the ring appear and grow. By 1000 the ring
  // has faded out, which hides its return to the small size when the tap repeats.
  return {
    cells,
    skeleton: {
      bones: [{ name: 'ring' }, { name: 'hand' }],
      slots: [{ name: 'ring' }, { name: 'hand', x: 34, y: 72 }],
      animations: {
        tap: {
          duration: 1000,
          bones: {
            hand: {
              move: [
                [0, 14, 20],
                [350, 0, 0, 'quadOut'],
                [600, 0, 0],
                [1000, 14, 20, 'sineInOut'],
              ],
            },
            ring: {
              scale: [
                [0, 0.2, 0.2],
                [350, 0.2, 0.2],
                [1000, 1.1, 1.1, 'quadOut'],
              ],
            },
          },
          slots: {
            ring: {
              alpha: [
                [0, 0],
                [350, 0],
                [400, 1],
                [1000, 0],
              ],
            },
          },
        },
      },
    },
  };
}

/** A pictogram that hovers in its light. */
function hovering(icon: string, { tone, size }: PictureWish): Parts {
  // Only the wished height counts, as the cell is square. A side above 4096 makes `sheetOf` throw.
  const side = size?.[1] ?? 400;
  // Gives keys at 0, 1400 and 2800 with y at 0, -14 and 0. The last time must stay equal to the
  // duration below.
  const move: [number, number, number, 'sineInOut'][] = [0, -14, 0].map((y, step) => [
    step * 1400,
    0,
    y,
    'sineInOut',
  ]);
  return {
    cells: [cell('hero', side, side, hero(icon, 0, 0, side * 0.73, tone))],
    skeleton: {
      bones: [{ name: 'hero' }],
      slots: [{ name: 'hero' }],
      animations: { stand: { duration: 2800, bones: { hero: { move } } } },
    },
  };
}

/** A ring of light that breathes around somebody's feet. */
function possession(): Parts {
  // The glow is 148 by 52, which leaves one pixel on each side in the cell of 150 by 54.
  const ring = `<ellipse rx="74" ry="26" fill="url(#glow)"/><ellipse rx="56" ry="16" fill="none" stroke="${palette.gold}" stroke-width="3"/>`;
  return breathing(ring, 150, 54);
}

/** The same around a tab of this size. */
function tabLight(width: number, height: number): Parts {
  const rim = (stroke: number, opacity: number) =>
    `<rect x="${-width / 2}" y="${1 - height / 2}" width="${width}" height="${height}" rx="10" fill="none" stroke="${palette.gold}" stroke-width="${stroke}" opacity="${opacity}"/>`;
  // A wide faint rim under a narrow full one looks like a glow. The wide stroke reaches 6 beyond
  // the tab and the rim lies 1 lower, so the 9 added on each side are enough to keep it uncut.
  return breathing(rim(12, 0.3) + rim(4, 1), width + 18, height + 18);
}

/**
 * The ring must be drawn around 0 0, since `cell` centres it. Its light never goes below half, and
 * it ends at the strength it starts with.
 */
function breathing(ring: string, width: number, height: number): Parts {
  const alpha: NumberKey[] = [
    [0, 0.5],
    [900, 1, 'sineInOut'],
    [1800, 0.5, 'sineInOut'],
  ];
  return {
    cells: [cell('ring', width, height, ring)],
    skeleton: {
      bones: [{ name: 'ring' }],
      slots: [{ name: 'ring', blend: 'add' }],
      animations: { breathe: { duration: 1800, slots: { ring: { alpha } } } },
    },
  };
}

/**
 * The first match wins: an icon goes before any name, and a name that starts with `yf_` gets a
 * robe even if it ends in `szdj`. Unknown names get the burst. The builders name their animations
 * differently, so this choice also decides which ones can be played.
 */
function partsOf(name: string, wish: PictureWish): Parts {
  if (wish.icon) return hovering(wish.icon, wish);
  if (name.startsWith('zd_db_')) return possession();
  if (name === 'bwsx_db_kxj') return tabLight(194, 54);
  if (name === 'zmqd_db_dltx_1') return tabLight(220, 60);
  if (/^yf_/.test(name)) return robe(name);
  return /szdj$/.test(name) ? hand() : burst();
}

/** The stand-in for a skeleton, chosen by its name. */
export function skeletonOf(name: string, wish: PictureWish = {}): SkeletonArt {
  const { cells, skeleton } = partsOf(name, wish);
  // `shrinks` puts 16 pixels between cells and rounds the sheet up to multiples of 16. The hand's
  // two cells, each 120 wide and at most 130 high, make a sheet of 256 by 144.
  return {
    data: (sheet) => JSON.stringify({ sheet, ...skeleton }),
    sheet: sheetOf(cells, { meta: { shrinks: true } }),
  };
}
