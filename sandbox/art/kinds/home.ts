/*
 * Builds the layers of a home screen as strings of SVG markup, one function to a layer. The table
 * at the end ties each function to a size and sample names; a function gets the name, the size and
 * a source of chance in its sketch. Parts of the name choose the variant: "xian" switches colours,
 * and a number picks a range, a ring or a realm. Chance is drawn in sequence, so one more call to
 * random shifts whatever the same function draws after it. Gradients such as glow, halo, shade and
 * gold, and the filter soft, are only referred to here, so the SVG around a fragment must hold
 * them.
 */
import { thinCloud } from '../clouds';
import type { Kind, Sketch } from '../Kind';
import { round } from '../measures';
import { mountain, paintOf } from '../mountains';
import { hues, mix, palette, type ToneName } from '../palette';
import { brush } from '../svg';

/** The two worlds that the home screen shows, in layers: what is far moves less than what is near. */

const fade = (id: string, colour: string, ...stops: [at: number, opacity: number][]) =>
  `<linearGradient id="${id}" x1="0" y1="0" x2="0" y2="1">${stops.map(([at, opacity]) => `<stop offset="${at}" stop-color="${colour}" stop-opacity="${opacity}"/>`).join('')}</linearGradient>`;

/** Evening over the mortal world, morning over that of the immortals. */
function sky({ name, width, height, random }: Sketch): string {
  const isHigh = /xian/.test(name);
  // Both lists need five colours, since the next statement pairs them by index with five fixed
  // offsets; a sixth would get no offset.
  const colours = isHigh
    ? ['#56748c', '#a9a6b4', '#ecc3a6', '#fbe6bf', '#fdf3dc']
    : ['#172a31', '#2d4a50', '#5b8080', '#a3bfb4', '#4b6c6b'];
  const stops = colours.map(
    (colour, index) => `<stop offset="${[0, 0.24, 0.46, 0.66, 1][index]}" stop-color="${colour}"/>`,
  );
  // The high sky has no stars and so draws no chance for them: its streaks start from an earlier
  // place in the random sequence than those of the evening.
  const stars = Array.from({ length: isHigh ? 0 : 46 }, () => {
    // The power of 1.5 crowds the stars towards the top: a draw of 0.5 becomes 0.35, which puts
    // the star at about 163 of 1280 instead of 230. None is lower than 36% of the height, where
    // the sky grows light.
    const [x, y] = [random() * width, random() ** 1.5 * height * 0.36];
    return `<circle cx="${round(x)}" cy="${round(y)}" r="${round(0.6 + random() * 1.3)}" fill="${palette.cream}" opacity="${round(0.25 + random() * 0.6)}"/>`;
  });
  // The streaks keep to a band from 14% to 44% of the height. Their centres may lie anywhere
  // across the width, so the long ones run over the sides.
  const streaks = Array.from({ length: 5 }, () => {
    const [x, y, reach] = [
      random() * width,
      height * (0.14 + random() * 0.3),
      width * (0.16 + random() * 0.22),
    ];
    return `<ellipse cx="${round(x)}" cy="${round(y)}" rx="${round(reach)}" ry="${round(4 + random() * 9)}" fill="${isHigh ? '#fff6e2' : '#9dbdb6'}" opacity="${isHigh ? 0.5 : 0.16}" filter="url(#soft)"/>`;
  });
  return `<linearGradient id="sky" x1="0" y1="0" x2="0" y2="1">${stops.join('')}</linearGradient><rect width="${width}" height="${height}" fill="url(#sky)"/>${stars.join('')}${streaks.join('')}`;
}

/** The moon, or the sun over the immortals, with its halo. */
function moon({ name, width, height }: Sketch): string {
  // All radii follow the width. At 720 the disc has a radius of 144, the inner halo 245 and the
  // outer one 360, which just touches the sides.
  const [x, y, radius] = [width / 2, height / 2, width * 0.2];
  // Either "ri" or "xian" anywhere in the name makes it a sun, which is warmer in colour and has
  // no seas.
  const isSun = /ri|xian/.test(name);
  const face = isSun ? '#fff2cf' : '#fdf6dc';
  // Places and sizes are shares of the radius, chosen so that no spot crosses the rim: the one
  // that reaches farthest ends at about 0.65 of it.
  const seas = `<g fill="#d9d3b4" opacity=".5"><circle cx="${x - radius * 0.3}" cy="${y - radius * 0.2}" r="${radius * 0.2}"/><circle cx="${x + radius * 0.25}" cy="${y + radius * 0.3}" r="${radius * 0.26}"/><circle cx="${x + radius * 0.2}" cy="${y - radius * 0.42}" r="${radius * 0.12}"/></g>`;
  return `<circle cx="${x}" cy="${y}" r="${width / 2}" fill="url(#glow)" opacity=".75"/><circle cx="${x}" cy="${y}" r="${radius * 1.7}" fill="url(#glow)"/><circle cx="${x}" cy="${y}" r="${radius}" fill="${face}"/>${isSun ? '' : seas}`;
}

/** A pine as a brush sets it down: a bent trunk and flat clouds of needles. */
export function pine(x: number, y: number, size: number, colour: string, flip = 1): string {
  // A pad is drawn around its own 0 and then moved, with rx as half its width and a nearly flat
  // underside, so one shape serves for all four.
  const pad = (dx: number, dy: number, rx: number) =>
    `<path d="M${-rx} 0Q${-rx * 0.7} ${-rx * 0.5} 0 ${-rx * 0.46}Q${rx * 0.8} ${-rx * 0.46} ${rx} 0Q0 ${rx * 0.2} ${-rx} 0Z" transform="translate(${dx} ${dy})"/>`;
  // The foot of the trunk is at 0 and the crown about 60 units above it, so x and y say where the
  // tree stands, and size 0.36 makes it some 21 high. A flip of -1 mirrors it through a negative
  // horizontal scale. Multiplying before round and dividing after it keeps two more decimals,
  // which such small scales need.
  return `<g transform="translate(${round(x)} ${round(y)}) scale(${round(size * flip * 100) / 100} ${round(size * 100) / 100})" fill="${colour}"><path d="M-3 2Q-6 -16 4 -28Q10 -38 6 -52L9 -52Q15 -38 8 -26Q0 -14 4 2Z"/>${pad(8, -52, 17)}${pad(-6, -38, 15)}${pad(20, -34, 14)}${pad(-12, -22, 11)}</g>`;
}

/** A hall with curved roofs, so small that only its outline and its lit windows are seen. */
function pagoda(x: number, y: number, size: number, colour: string, light: string): string {
  // Storeys go up by 17 and narrow by 4 on either side: half widths are 20, 16 and 12, and floors
  // 0, -17 and -34. A wall is 11.5 high but starts 11 above its floor, and the roof below rises
  // 18, so the parts overlap and leave no gap.
  const storey = (index: number) => {
    const half = 20 - index * 4;
    const floor = -index * 17;
    return `<rect x="${-half * 0.62}" y="${floor - 11}" width="${half * 1.24}" height="11.5"/><path d="M${-half - 4} ${floor - 9}Q${-half * 0.6} ${floor - 12} ${-half * 0.4} ${floor - 18}H${half * 0.4}Q${half * 0.6} ${floor - 12} ${half + 4} ${floor - 9}Z"/><rect x="-3" y="${floor - 8}" width="6" height="6" fill="${light}"/>`;
  };
  // The mast starts at -50, inside the top roof that ends at -52, and reaches -62: the whole is 62
  // times size high. Walls and roofs take the colour of the group, while the windows set their
  // own.
  return `<g transform="translate(${round(x)} ${round(y)}) scale(${size})" fill="${colour}">${[0, 1, 2].map(storey).join('')}<path d="M-1 -50V-62H1V-50Z"/></g>`;
}

/** How a range looks by the number at its name's end: 1 is farthest. */
const ranges: readonly [peaks: number, colour: string, rim: string, tallest: number][] = [
  [6, '#7fa09a', '#c6d8cd', 0.9],
  [5, '#4d7371', '#9dbdb2', 0.94],
  [4, '#27474a', '#6f9690', 0.8],
];

/** Steep mountains that dissolve into the mist at their feet. */
function peaks({ name, width, height, random }: Sketch): string {
  // The digit must be the very last character; a name that ends in anything else counts as range
  // 1.
  const number = Number(/(\d)$/.exec(name)?.[1] ?? 1);
  const [count, colour, rim, tallest] = ranges[number - 1] ?? ranges[0]!;
  const isHigh = /xian/.test(name);
  // These colours stand in the order of the ranges above, so another range needs an entry here
  // too.
  const body = isHigh ? ['#c9b7b8', '#a78f9c', '#7d6f86'][number - 1]! : colour;
  const shine = isHigh ? '#fff0d8' : rim;
  // Each peak keeps to the middle 60% of its own slot, so the list runs from left to right and no
  // two share a place. With five peaks on 1040, a slot is 208 wide and the first peak lies between
  // 42 and 166.
  const list = Array.from({ length: count }, (_, index) => {
    const x = ((index + 0.2 + random() * 0.6) / count) * width;
    // The middle stays lower, since that is where the player stands.
    const open = 1 - 0.42 * Math.max(0, 1 - Math.abs(x - width / 2) / (width * 0.24));
    // A top is a distance from the upper edge, so smaller is higher. In range 2, at a height of
    // 520, open is 1 away from the middle and tops lie between 31 and 197; right in the middle it
    // is 0.58, and they lie between 237 and 333.
    const top = height * (1 - tallest * open * (0.66 + 0.34 * random()));
    return { x, top, half: (width / count) * (0.62 + random() * 0.3) };
  });
  const highest = Math.min(...list.map(({ top }) => top));
  // Only the fill of this paint is replaced below. The rest of it is still used, so its
  // definitions have to stay in the output.
  const [definitions, paint] = paintOf(`range${number}`, body, shine, [highest, height * 0.86]);
  // They dissolve below, where the mist is a picture of its own.
  const shapes = list
    .toSorted((one, other) => one.top - other.top)
    .map(({ x, top, half }) =>
      mountain(
        { x, top, half: half * 1.2, foot: height, lean: 0 },
        height,
        true,
        { ...paint, fill: 'url(#body)' },
        random,
      ),
    );
  // The farthest range is too small for trees. On the others each peak gets one just below its top
  // and a smaller, mirrored one down its right side, growing with the range number: 0.72 for the
  // upper tree of range 2, 1.08 for that of range 3.
  const trees =
    number === 1
      ? ''
      : list
          .flatMap(({ x, top, half }) => [
            pine(x - half * 0.06, top + 6, number * 0.36, isHigh ? '#6b5f78' : '#16302f'),
            pine(x + half * 0.3, top + height * 0.17, number * 0.3, isHigh ? '#6b5f78' : '#16302f', -1),
          ])
          .join('');
  // Takes the leftmost peak that is neither before the middle nor near the sides. In range 2 this
  // is the second of five: it lies between 24% and 36% of the width, so 14% to 26% from the
  // middle, while the first is more than 34% away.
  const outer = list.filter(
    ({ x }) => Math.abs(x - width / 2) > width * 0.12 && Math.abs(x - width / 2) < width * 0.34,
  )[0];
  const hall =
    number === 2 && outer
      ? pagoda(outer.x - outer.half * 0.02, outer.top + 8, 1.15, isHigh ? '#5d5068' : '#16302f', '#ffdf8e')
      : '';
  // The gradient has no units set, so its offsets are shares of the box of each shape it fills: a
  // peak is nearly solid down to 45% of its own height and gone at its foot. Trees and hall come
  // after the mountains, or these would cover them.
  return `${definitions}${fade('body', body, [0, 1], [0.45, 0.96], [0.78, 0.5], [1, 0])}${shapes.join('')}${trees}${hall}`;
}

/** A bank of mist, thick in its middle. */
function mistBank({ name, width, height, random }: Sketch): string {
  const colour = /xian/.test(name) ? '#fffaf0' : '#e6efe6';
  // Dividing by 12 and not by 13 lets the puffs run evenly from 10% to 90% of the width, with the
  // seventh right in the middle.
  const puffs = Array.from({ length: 13 }, (_, index) => {
    const x = width * (0.1 + (index / 12) * 0.8);
    // This is 0 at both ends and 1 in the middle, so the opacity grows from 0.35 to 0.85 and the
    // puffs there may be up to three times as tall.
    const edge = Math.sin((index / 12) * Math.PI);
    return `<ellipse cx="${round(x)}" cy="${round(height * (0.42 + random() * 0.2))}" rx="${round(width * (0.06 + random() * 0.07))}" ry="${round(height * (0.1 + 0.2 * edge * random()))}" fill="url(#puff)" opacity="${round(0.35 + 0.5 * edge)}"/>`;
  });
  return `<radialGradient id="puff"><stop offset="0" stop-color="${colour}"/><stop offset=".5" stop-color="${colour}" stop-opacity=".6"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient><ellipse cx="${width / 2}" cy="${height * 0.52}" rx="${width / 2}" ry="${height * 0.34}" fill="url(#puff)" opacity=".8"/>${puffs.join('')}`;
}

/** The rock on which the player sits, with a lantern and an old pine. */
function terrace({ name, width, height, random }: Sketch): string {
  const isHigh = /xian/.test(name);
  const [rock, dark, moss, light] = isHigh
    ? ['#8d7f92', '#5d5068', '#c9a97c', '#fdf0cf']
    : ['#37565a', '#162a2e', '#5f8f74', '#9fc3a8'];
  // The room above the rim is for the lantern: at a height of 420 the top is at 151, the lantern
  // stands at 177 and its glow reaches up to 81.
  const [middle, top] = [width / 2, height * 0.36];
  // An open line from left to right. It is used three times: closed by the underside as the rock,
  // closed by a flatter curve as the moss, and alone as the bright rim. The underside must
  // therefore start where this ends and return to where it starts.
  const edge = `M${width * 0.08} ${top + 34}C${width * 0.14} ${top + 4} ${width * 0.3} ${top - 10} ${middle} ${top - 12}S${width * 0.86} ${top + 2} ${width * 0.92} ${top + 32}`;
  const under = `C${width * 0.9} ${height * 0.72} ${width * 0.74} ${height * 0.84} ${width * 0.66} ${height}H${width * 0.3}C${width * 0.24} ${height * 0.82} ${width * 0.12} ${height * 0.74} ${width * 0.08} ${top + 34}Z`;
  // A crack starts at least 34 below the top, under the rim, and goes down in two bends. At a
  // height of 420 the lowest possible end is about 395, still inside the picture.
  const cracks = Array.from({ length: 16 }, () => {
    const [x, y] = [width * (0.2 + random() * 0.6), top + 34 + random() * height * 0.2];
    return `M${round(x)} ${round(y)}l${round((random() - 0.5) * 18)} ${round(26 + random() * 60)}l${round((random() - 0.5) * 26)} ${round(14 + random() * 26)}`;
  });
  const grass = Array.from({ length: 60 }, () => {
    // One draw gives both x and y, so that the blades follow the arch of the rim: the sine lifts
    // those in the middle by 26 and those at the ends hardly at all.
    const at = random();
    const x = width * (0.1 + at * 0.8);
    const y = top + 18 - Math.sin(at * Math.PI) * 26 + random() * 12;
    return `M${round(x)} ${round(y)}q${round((random() - 0.5) * 8)} -8 ${round((random() - 0.5) * 14)} ${round(-9 - random() * 10)}`;
  });
  const lantern = (x: number, y: number) =>
    `<g transform="translate(${x} ${y})"><circle cy="-34" r="62" fill="url(#glow)" opacity=".75"/><path d="M-13 0H13L9 -8H-9Z M-5 -8H5V-22H-5Z M-14 -22H14V-26H-14Z M-20 -46Q-8 -52 0 -62Q8 -52 20 -46Z" fill="${dark}" stroke="${moss}" stroke-opacity=".5"/><rect x="-11" y="-46" width="22" height="20" rx="3" fill="#ffdf8e"/><path d="M-4 -46V-26M4 -46V-26" stroke="${dark}" stroke-width="1.6"/></g>`;
  return `${fade('rock', rock, [0, 1], [0.6, 1], [1, 0.2])}<path d="${edge}${under}" fill="url(#rock)"/><path d="${edge}L${width * 0.86} ${top + 44}Q${middle} ${top + 74} ${width * 0.14} ${top + 44}Z" fill="${moss}" opacity=".85"/><path d="${edge}" fill="none" stroke="${light}" stroke-width="3" stroke-opacity=".7"/><path d="${cracks.join('')}" fill="none" stroke="${dark}" stroke-opacity=".5" stroke-width="3" stroke-linecap="round" stroke-linejoin="round"/><path d="${grass.join('')}" fill="none" stroke="${light}" stroke-opacity=".55" stroke-width="2" stroke-linecap="round"/>${lantern(width * 0.8, top + 26)}`;
}

/** The branch of an old pine that reaches into the picture from the left. */
function bough({ name, width, height, random }: Sketch): string {
  const [bark, needles, shine] = /xian/.test(name)
    ? ['#6a5266', '#c98f9c', '#f6d3cd']
    : ['#14282a', '#1f4641', '#3f7a68'];
  // Places are shares of the picture, but reach is in plain units: in a larger picture the pads
  // would move apart without growing.
  const pads: [x: number, y: number, reach: number][] = [
    [0.2, 0.2, 74],
    [0.46, 0.34, 80],
    [0.68, 0.5, 66],
    [0.3, 0.52, 60],
    [0.86, 0.64, 48],
  ];
  const tuft = ([x, y, reach]: (typeof pads)[number]) => {
    const needle = Array.from({ length: 46 }, () => {
      // Angles from half a turn to a full one have a negative sine, which is upwards in SVG, so
      // the needles fan out above the pad. Halving their height keeps them about as flat as the
      // pad itself.
      const angle = Math.PI * (1 + random());
      const far = reach * (0.5 + 0.5 * random());
      return `M0 0L${round(Math.cos(angle) * far)} ${round(Math.sin(angle) * far * 0.5)}`;
    });
    return `<g transform="translate(${width * x} ${height * y})"><path d="M${-reach} 2Q${-reach * 0.7} ${-reach * 0.5} 0 ${-reach * 0.52}Q${reach * 0.8} ${-reach * 0.5} ${reach} 2Q0 ${reach * 0.16} ${-reach} 2Z" fill="${needles}"/><path d="${needle.join('')}" stroke="${shine}" stroke-opacity=".5" stroke-width="1.6" stroke-linecap="round"/></g>`;
  };
  // The bark begins and ends on the left edge, between 10% and 26% of the height, so that the
  // branch seems to come from outside. The pads follow it and hide parts of it.
  return `<path d="M0 ${height * 0.1}Q${width * 0.3} ${height * 0.24} ${width * 0.5} ${height * 0.44}T${width * 0.9} ${height * 0.7}L${width * 0.88} ${height * 0.72}Q${width * 0.6} ${height * 0.6} ${width * 0.44} ${height * 0.5}T0 ${height * 0.26}Z" fill="${bark}"/>${pads.map(tuft).join('')}`;
}

/** A floating isle of the immortals with a palace on it. */
function isle({ width, height, random }: Sketch): string {
  const [middle, top] = [width / 2, height * 0.52];
  const rock = `M${width * 0.08} ${top}Q${middle} ${top - 22} ${width * 0.92} ${top}C${width * 0.84} ${top + 40} ${width * 0.66} ${top + 50} ${width * 0.58} ${height * 0.94}Q${middle} ${height} ${width * 0.43} ${height * 0.9}C${width * 0.36} ${top + 56} ${width * 0.16} ${top + 40} ${width * 0.08} ${top}Z`;
  // The trees stand at 16%, 33%, 50%, 67% and 84% of the width, every other one mirrored. The
  // middle one is behind the palace, which is drawn later.
  const trees = Array.from({ length: 5 }, (_, index) =>
    pine(width * (0.16 + index * 0.17), top + 2, 0.4 + random() * 0.25, '#8f7f6a', index % 2 ? 1 : -1),
  );
  // The palace grows with the width: at 320 its scale is 2.13, which makes it 132 high and leaves
  // about 20 free above it in a picture of 300. The id "rock" is used by the terrace too, so the
  // two must not share one SVG document.
  return `${fade('rock', '#a08fa2', [0, 1], [0.7, 0.9], [1, 0.3])}<path d="${rock}" fill="url(#rock)"/><path d="M${width * 0.08} ${top}Q${middle} ${top - 22} ${width * 0.92} ${top}Q${middle} ${top + 26} ${width * 0.08} ${top}Z" fill="#cdbb92"/>${trees.join('')}${pagoda(middle, top - 4, width / 150, '#7d5f6b', '#fff0c0')}<path d="M${width * 0.3} ${top + 12}q-4 60 2 ${height * 0.4}" fill="none" stroke="#fffaf0" stroke-width="5" stroke-opacity=".7" stroke-linecap="round"/>`;
}

/** A ring of light that opens or closes around something. */
const halo = ({ width, height }: Sketch) =>
  `<circle cx="${width / 2}" cy="${height / 2}" r="${width / 2}" fill="url(#halo)"/>`;

/** What a figure leaves on the ground. */
const shadow = ({ width, height }: Sketch) =>
  `<ellipse cx="${width / 2}" cy="${height / 2}" rx="${width / 2}" ry="${height / 2}" fill="url(#shade)"/>`;

/** Trigrams in a ring. */
function runes({ name, width, random }: Sketch): string {
  // Only the width counts, so the picture has to be square for the ring to sit in its middle.
  const middle = width / 2;
  const count = /2$/.test(name) ? 12 : 8;
  const signs = Array.from({ length: count }, (_, index) => {
    // Three bars, stacked inwards from 0.86 of the radius, lie between the two circles at 0.97 and
    // 0.64. Chance makes each whole or broken, so the signs have no fixed order and may repeat.
    const bars = [0, 1, 2].map((line) => {
      const y = -middle * 0.86 + line * middle * 0.075;
      return random() < 0.5 ? `M-9 ${round(y)}H9` : `M-9 ${round(y)}H-2M2 ${round(y)}H9`;
    });
    return `<path transform="rotate(${(index / count) * 360})" d="${bars.join('')}"/>`;
  });
  const small = /2$/.test(name) ? 0.76 : 1;
  // The group moves 0 to the centre first, which is why the signs can turn and the whole can
  // shrink without naming a centre. At a width of 150 the outer circle has a radius of 73, or 55
  // when the name ends in 2.
  return `<g transform="translate(${middle} ${middle}) scale(${small})" fill="none" stroke="${palette.goldLight}"><circle r="${middle * 0.97}" stroke-width="2"/><circle r="${middle * 0.64}" stroke-width="1.5" stroke-dasharray="3 7"/><g stroke-width="3.4">${signs.join('')}</g></g>`;
}

/**
 * The lotus on which somebody sits with crossed legs: the petals before the lap, or, when the name ends so, those
 * behind it with the seat that they hold.
 */
function lotusSeat({ name, width, height }: Sketch): string {
  const [x, floor] = [width / 2, height - 12];
  const [deep, rose, pale, line] = ['#b8497c', '#ea9dbd', '#fdeaf0', '#8c3560'];
  // Place counts from the middle, negative to the left. A petal at 1.7 in a picture of 560 by 200
  // is moved 143 sideways, tilted by 63 degrees and raised by 29, so the row curves up at its
  // ends. The leaf is scaled before it is tilted, and both happen around its foot.
  const petal = (place: number, rise: number, tall: number, wide: number, tone: string) => {
    const turn = place * 37;
    const base = `translate(${round(x + place * width * 0.15)} ${round(floor - rise - place * place * height * 0.05)}) rotate(${round(turn)}) scale(${round(wide * 100) / 100} ${round(tall * 100) / 100})`;
    const leaf = 'M0 4C-34 -6 -44 -58 -4 -106Q0 -112 4 -106C44 -58 34 -6 0 4Z';
    return `<g transform="${base}"><path d="${leaf}" fill="${tone}" stroke="${line}" stroke-width="1.6" stroke-linejoin="round"/><path d="${leaf}" fill="url(#petalTip)"/><path d="M-6 -8C-24 -26 -28 -60 -5 -96C-16 -62 -14 -30 -6 -8Z" fill="#fff" opacity=".4"/><path d="M0 -4V-92M-8 -10Q-20 -42 -8 -80M8 -10Q20 -42 8 -80" fill="none" stroke="${deep}" stroke-opacity=".28" stroke-width="1.2" stroke-linecap="round"/></g>`;
  };
  // Places must be listed from the outside in, so that the inner petals overlap the outer. Place 0
  // is its own mirror and is drawn once.
  const row = (places: readonly number[], rise: number, tall: number, wide: number, tone: string) =>
    places
      .map(
        (place) =>
          petal(-place, rise, tall, wide, tone) + (place ? petal(place, rise, tall, wide, tone) : ''),
      )
      .join('');
  // Rises and scales are written for a height of 200, and this adapts them to others.
  const size = height / 200;
  const tips = `<linearGradient id="petalTip" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${deep}" stop-opacity=".55"/><stop offset=".4" stop-color="${deep}" stop-opacity=".08"/><stop offset="1" stop-color="#fff" stop-opacity=".3"/></linearGradient>`;
  // Both halves use the same middle, floor and size, so they fit together when laid over each
  // other at equal size. Each is a picture of its own and needs the gradient of the tips.
  if (/back/.test(name)) {
    return [
      tips,
      row([1.7, 1.32, 0.94, 0.48, 0], 50 * size, 1.24 * size, 1.2 * size, rose),
      // The seat, and the shadow of who sits there.
      `<ellipse cx="${x}" cy="${floor - 66 * size}" rx="${width * 0.37}" ry="${34 * size}" fill="#f6dc8f" stroke="#a9711f" stroke-width="1.6"/>`,
      `<ellipse cx="${x}" cy="${floor - 60 * size}" rx="${width * 0.36}" ry="${30 * size}" fill="#5d2340" opacity=".5"/>`,
    ].join('');
  }
  // From back to front the rows get lower and shorter. The places of the last fall in the gaps of
  // the row behind: 0.28 between 0 and 0.56, 0.84 between 0.56 and 1.12.
  return [
    tips,
    `<ellipse cx="${x}" cy="${floor - 9}" rx="${width * 0.27}" ry="11" fill="${deep}" stroke="${line}" stroke-width="1.6"/>`,
    row([1.84, 1.4], 22 * size, 1.04 * size, 1.06 * size, rose),
    row([1.7, 1.12, 0.56, 0], 14 * size, 0.86 * size, size, mix(rose, pale, 0.5)),
    row([1.4, 0.84, 0.28], 4 * size, 0.62 * size, 0.92 * size, pale),
  ].join('');
}

/** What shines behind somebody: its colour by the realm, which the number in the name tells. */
const auras: readonly ToneName[] = [
  'mint',
  'jade',
  'cyan',
  'blue',
  'purple',
  'pink',
  'amber',
  'orange',
  'gold',
];

/** The light around who meditates. Each realm adds to it: a ring, petals, pearls, flames. */
function aureole({ name, width, height }: Sketch): string {
  // Takes the last number in the name, even with letters after it: "zjm_aureole_7_png" gives 7.
  // Without a number the realm is 1.
  const realm = Number(/(\d+)\D*$/.exec(name)?.[1] ?? 1);
  // Realms count from 1 and the list from 0. Those beyond the ninth stay gold.
  const [light, colour] = hues[auras[Math.min(realm, auras.length) - 1]!];
  const reach = width / 2;
  // Each shape is drawn pointing straight up from 0 and then turned, so this works only inside the
  // group that moves 0 to the centre.
  const around = (count: number, shape: (index: number) => string) =>
    Array.from(
      { length: count },
      (_, index) => `<g transform="rotate(${round((index / count) * 360)})">${shape(index)}</g>`,
    ).join('');
  // A stroke 3 wider and much fainter lies beneath the ring and softens its edge.
  const ring = (share: number, thick: number, opacity: number) =>
    `<circle r="${round(reach * share)}" fill="none" stroke="${light}" stroke-width="${thick + 3}" stroke-opacity="${opacity * 0.35}"/><circle r="${round(reach * share)}" fill="none" stroke="${colour}" stroke-width="${thick}" stroke-opacity="${opacity}"/>`;
  // The count grows by two with each realm up to the sixth: 14 petals at realm 3, where they first
  // show, and 20 from realm 6 on.
  const petals = around(
    8 + 2 * Math.min(6, realm),
    () =>
      `<path d="M0 ${-reach * 0.58}C-15 ${-reach * 0.64} -13 ${-reach * 0.73} 0 ${-reach * 0.79}C13 ${-reach * 0.73} 15 ${-reach * 0.64} 0 ${-reach * 0.58}Z" fill="${light}" fill-opacity=".42" stroke="${colour}" stroke-width="1.6" stroke-opacity=".9"/>`,
  );
  const pearls = around(
    16,
    (index) =>
      `<circle cy="${-reach * 0.84}" r="${index % 2 ? 3 : 5}" fill="${light}" stroke="${colour}" stroke-width="1.4"/>`,
  );
  // Flames start at 0.86 of the reach, and their tips end in turn at 0.99 and 0.95, leaning to
  // either side. The parts lie in bands from the inside out: ring 0.56, petals up to 0.79, ring
  // 0.82, pearls 0.84, then these.
  const flames = around(
    12,
    (index) =>
      `<path d="M-9 ${-reach * 0.86}Q-7 ${-reach * 0.92} ${index % 2 ? 4 : -4} ${-reach * (index % 2 ? 0.95 : 0.99)}Q7 ${-reach * 0.92} 9 ${-reach * 0.86}Q0 ${-reach * 0.89} -9 ${-reach * 0.86}Z" fill="${colour}" fill-opacity=".75"/>`,
  );
  // Parts stay once they have come: petals from realm 3, the second ring from 4, pearls from 5,
  // flames from 7. Realm 1 has just the first ring, and faintly. The glow also strengthens, from
  // 0.27 at realm 1 to 0.51 at realm 9.
  return `<radialGradient id="aura"><stop offset="0" stop-color="${light}" stop-opacity=".85"/><stop offset=".55" stop-color="${colour}" stop-opacity="${round(24 + 3 * Math.min(realm, 9)) / 100}"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient><g transform="translate(${reach} ${height / 2})"><circle r="${reach}" fill="url(#aura)"/>${[
    ring(0.56, 2.4, realm > 1 ? 0.9 : 0.4),
    realm > 2 ? petals : '',
    realm > 3 ? ring(0.82, 1.6, 0.8) : '',
    realm > 4 ? pearls : '',
    realm > 6 ? flames : '',
  ].join('')}</g>`;
}

/** A round seal that asks to be pressed. */
function talisman({ width, height, text: label }: Sketch): string {
  // At a width of 96 the radius is 44, and the border adds 1.5, so the seal stays just inside its
  // picture.
  const [x, y, radius] = [width / 2, height / 2, width * 0.46];
  return `<circle cx="${x}" cy="${y}" r="${radius}" fill="url(#gold)" stroke="${palette.goldDark}" stroke-width="3"/><circle cx="${x}" cy="${y}" r="${radius * 0.86}" fill="none" stroke="#fff" stroke-opacity=".55" stroke-width="1.6"/>${brush(x, y + radius * 0.24, label, { size: radius * 0.78, fill: palette.brown, spacing: 1 })}`;
}

/**
 * Each size is a width and a height. Many lengths in the functions above are plain units that suit
 * these sizes, so a new size also changes proportions. The check by satisfies holds each entry to
 * Kind and still keeps the exact keys.
 */
export const home = {
  sky: { size: [720, 1280], draw: sky, samples: ['zjm_sky_jpg', 'zjm_sky_xian_jpg'] },
  moon: { size: [720, 720], draw: moon, samples: ['zjm_moon_png', 'zjm_moon_xian_png'] },
  peaks: {
    size: [1040, 520],
    draw: peaks,
    samples: ['zjm_peaks_1_png', 'zjm_peaks_2_png', 'zjm_peaks_3_png', 'zjm_peaks_xian_2_png'],
  },
  mistbank: { size: [1300, 240], draw: mistBank, samples: ['zjm_mistbank_png'] },
  cloud: {
    size: [637, 236],
    draw: ({ width, height, random }) => thinCloud(width, height, random),
    samples: ['zjm_mc_baiyun_001_png'],
  },
  terrace: { size: [760, 420], draw: terrace, samples: ['zjm_terrace_png', 'zjm_terrace_xian_png'] },
  bough: { size: [330, 330], draw: bough, samples: ['zjm_bough_png', 'zjm_bough_xian_png'] },
  halo: { size: [220, 220], draw: halo, samples: ['zjm_halo_png'] },
  shadow: { size: [300, 56], draw: shadow, samples: ['zjm_shadow_png'] },
  lotusSeat: { size: [560, 200], draw: lotusSeat, samples: ['zjm_lotusseat_png', 'zjm_lotusseat_back_png'] },
  aureole: {
    size: [460, 460],
    draw: aureole,
    samples: [1, 2, 3, 5, 7, 9].map((realm) => `zjm_aureole_${realm}_png`),
  },
  runes: { size: [150, 150], draw: runes, samples: ['zjm_runes_1_png', 'zjm_runes_2_png'] },
  talisman: { size: [96, 96], draw: talisman, samples: ['zjm_talisman_png'] },
  isle: { size: [320, 300], draw: isle, samples: ['zjm_isle_png'] },
} satisfies Record<string, Kind>;
