/*
 * Builds the nearest layer of a landscape as one string of SVG. The exported function derives
 * three shades from the setting, gives them to whichever drawing hangs from above, and then closes
 * the bottom with two cloud heaps or three rocks. All chance comes from the generator passed in,
 * and the pieces draw from it in a fixed order, hanging part first, so an extra call in one piece
 * changes the ones after it. The fragments refer to gradients such as #glow and #red by id, which
 * the surrounding picture has to define.
 */
import { cloudHeap } from './clouds';
import { round } from './measures';
import { mountain, paintOf } from './mountains';
import { mix, palette } from './palette';
import type { Random } from './random';
import type { Setting } from './settings';

/** What stands or hangs between the onlooker and a land, at the sides of the picture, where nothing lies on it. */

/** What grows on a branch: how it is shaped, how large and how thick it grows. */
const leaves = {
  pine: ['M-30 3Q-24 -10 -10 -12Q2 -19 14 -13Q28 -11 31 2Q4 9 -30 3Z', 0.95, 5],
  blossom: [
    'M0 -2C-5 -9 -1 -13 3 -10C8 -14 12 -9 8 -5C13 -2 10 4 5 2C4 8 -3 7 -2 1C-8 1 -7 -5 0 -2Z',
    1.05,
    16,
  ],
  maple: ['M0 9L-2 3L-10 5L-7 0L-13 -5L-6 -5L-6 -11L-1 -7L2 -14L4 -7L10 -9L8 -3L14 1L7 3L7 8L2 4Z', 0.9, 12],
  bamboo: ['M0 0Q7 14 1 42Q-7 16 0 0Z', 1, 12],
} as const;

export type Leaf = keyof typeof leaves;

/**
 * All three are plain strings, so the compiler does not notice a swapped order; the functions
 * below unpack them by position.
 */
type Shades = readonly [bark: string, dark: string, light: string];

/** A branch that reaches into the picture from its left edge, and leans down as it grows thinner. */
function branch(width: number, leaf: Leaf, colours: Shades, random: Random): string {
  const [shape, size, count] = leaves[leaf];
  const [bark, dark, light] = colours;
  const scale = width / 720;
  // Start and end of six twigs, in the units of a picture 720 wide; the scale on the group fits
  // them to the real width.
  const twigs = [
    [60, 26, 108, -18],
    [118, 52, 174, 22],
    [150, 74, 168, 118],
    [206, 104, 262, 92],
    [232, 122, 282, 164],
    [34, 16, 40, 78],
  ] as const;
  const bearing = twigs.flatMap(([fromX, fromY, x, y]) =>
    Array.from({ length: count }, () => {
      // Runs from 0.35 to 1.1 of the twig, so its base stays bare and a few leaves sit just beyond
      // the tip.
      const far = 0.35 + random() * 0.75;
      const spread = leaf === 'pine' ? 16 : 30;
      // Pine tufts tilt by at most 8 degrees and bamboo leaves by 55 to either side, while the
      // others turn freely. Whichever case is taken uses one random number, so the sequence
      // advances equally for all.
      const turn =
        leaf === 'bamboo' ? (random() - 0.5) * 110 : leaf === 'pine' ? (random() - 0.5) * 16 : random() * 360;
      const [left, top] = [
        fromX + (x - fromX) * far + (random() - 0.5) * spread,
        fromY + (y - fromY) * far + (random() - 0.5) * spread,
      ];
      // The size varies from 0.7 to 1.3 times the leaf's own. The power lowers the share given to
      // mix, for example from 0.25 to 0.125, so low shares are more frequent than high ones.
      return `<path transform="translate(${round(left)} ${round(top)}) rotate(${round(turn)}) scale(${(size * (0.7 + random() * 0.6)).toFixed(2)})" d="${shape}" fill="${mix(dark, light, random() ** 1.5)}"/>`;
    }),
  );
  const wood = twigs.map(
    ([fromX, fromY, x, y]) => `M${fromX} ${fromY}Q${(fromX + x) / 2 + 8} ${(fromY + y) / 2 - 8} ${x} ${y}`,
  );
  // Order is depth here: the bough, then the twigs, then the leaves that cover their joints.
  return `<g transform="scale(${scale.toFixed(3)})"><path d="M-10 -14Q60 14 120 48T236 122L232 126Q170 100 112 64T-10 14Z" fill="${bark}"/><path d="${wood.join('')}" fill="none" stroke="${bark}" stroke-width="4" stroke-linecap="round"/>${bearing.join('')}</g>`;
}

/** The corner of a roof with a lantern below it. */
function eaves(width: number, [bark, dark, light]: Shades): string {
  // The last two rows end higher to follow the upturned corner: row 6 ends at 47.2, row 7 at 42.4
  // and row 8 at 37.6.
  const tiles = Array.from(
    { length: 9 },
    (_, index) =>
      `M${-10 + index * 24} ${-40 + index * 2}Q${index * 25} ${index * 3} ${8 + index * 25} ${34 + index * 2.2 - (index > 6 ? (index - 6) * 7 : 0)}`,
  );
  return `<g transform="scale(${(width / 720).toFixed(3)})"><path d="M-10 -46H150Q196 12 246 22Q226 44 176 50Q80 50 -10 44Z" fill="${dark}"/><path d="${tiles.join('')}" fill="none" stroke="${light}" stroke-opacity=".5" stroke-width="5"/><path d="M-10 44Q80 50 176 50Q226 44 246 22Q232 58 178 63Q80 64 -10 60Z" fill="${bark}"/><path d="M-10 46Q80 52 176 52Q226 46 246 22" fill="none" stroke="${palette.gold}" stroke-width="3" stroke-opacity=".8"/><path d="M150 62V84M150 150V178" stroke="${bark}" stroke-width="3"/><circle cx="150" cy="116" r="92" fill="url(#glow)" opacity=".6"/><path d="M134 86H166Q188 116 166 146H134Q112 116 134 86Z" fill="url(#red)"/><path d="M142 86Q128 116 142 146M158 86Q172 116 158 146M150 86V146" fill="none" stroke="${palette.goldLight}" stroke-width="1.6" stroke-opacity=".7"/><path d="M136 82H164V89H136ZM136 143H164V150H136Z" fill="${palette.gold}"/></g>`;
}

/** Stone that hangs from the roof of a cave, longest at its sides. */
function stalactites(width: number, height: number, [bark, dark, light]: Shades, random: Random): string {
  const cones = Array.from({ length: 17 }, (_, index) => {
    const [x, side] = [(width * index) / 16, Math.abs(index - 8) / 8];
    const half = width * (0.03 + random() * 0.03);
    // The square keeps the middle open. At index 8 a cone is 0.049 to 0.091 of the height long, at
    // either end 0.168 to 0.312.
    const long = height * (0.07 + 0.17 * side ** 2) * (0.7 + random() * 0.6);
    // Maps shares of this cone's half width and length to picture coordinates; the -0.1 used below
    // puts the broad top above the picture's edge, out of sight.
    const at = (across: number, down: number) => `${round(x + half * across)} ${round(long * down)}`;
    return `<path d="M${at(-1.3, -0.1)}L${at(-0.3, 0.6)}L${at(0, 1)}L${at(0.4, 0.5)}L${at(1.3, -0.1)}Z" fill="${index % 2 ? dark : bark}"/><path d="M${at(-1, -0.1)}L${at(-0.25, 0.56)}L${at(0, 1)}L${at(-0.1, -0.1)}Z" fill="${light}" opacity=".25"/>`;
  });
  return cones.join('');
}

/** Above it hangs in from the side that lies away from the light; below, rocks or clouds close the corners. */
export function foreground(
  width: number,
  height: number,
  setting: Setting,
  random: Random,
  isRight: boolean,
): string {
  const { ridges, mist, hanging, leaf: colours } = setting;
  const near = mix(ridges[2], '#07141a', 0.42);
  const shades = [near, mix(ridges[2], '#07141a', 0.2), colours ?? mix(ridges[1], mist, 0.2)] as const;
  const above =
    hanging === 'eaves'
      ? eaves(width, shades)
      : hanging && hanging !== 'stalactites'
        ? branch(width, hanging, shades, random)
        : '';
  // The hanging pieces are drawn from the left edge. For the other side this mirrors them, so at a
  // width of 720 a point at x 60 lands at 660.
  const side = isRight ? '' : `translate(${width} 0) scale(-1 1) `;
  // Stalactites already span the whole width, so they skip the mirroring and the drop of a tenth
  // of the height. With nothing hanging, the empty string passes through and no empty group is
  // written.
  const hung =
    hanging === 'stalactites'
      ? stalactites(width, height, shades, random)
      : above && `<g transform="${side}translate(0 ${round(height * 0.1)})">${above}</g>`;
  if (setting.isAloft) {
    const heap = (x: number, y: number, wide: number) =>
      `<g transform="translate(${round(width * x)} ${round(height * y)})" opacity=".92">${cloudHeap(width * wide, width * wide * 0.42, random)}</g>`;
    return hung + heap(-0.24, 0.76, 0.7) + heap(0.56, 0.8, 0.74);
  }
  const foot = height * 1.02;
  const [definitions, paint] = paintOf('near', near, mix(near, mist, 0.3), [height * 0.78, height * 1.02]);
  // Centre, half width and top as shares of the picture. The broadest and highest rock stands on
  // the same side as the hanging piece, and the second closes the opposite corner.
  const rocks = [
    [isRight ? 0.02 : 0.98, 0.36, 0.8],
    [isRight ? 1 : 0, 0.3, 0.86],
    [isRight ? 0.26 : 0.74, 0.24, 0.9],
  ] as const;
  const stones = rocks.map(([x, half, top]) =>
    mountain({ x: width * x, half: width * half, top: height * top, foot }, height, true, paint, random),
  );
  // The definitions have to be written out along with the stones, which share the one paint made
  // from them.
  return `${hung}${definitions}${stones.join('')}`;
}
