/*
 * Builds SVG markup, as plain strings, for the pieces of small games. The table near the end pairs
 * a default size with a draw function, which takes a sketch and returns what goes inside the
 * picture. Fuse, target, sight, boat and zongzi are drawn around the origin and then moved to the
 * middle, while cup, soil and coin use fixed coordinates that fit their listed sizes. Nothing is
 * kept between calls. Fills and filters such as url(#bronze) are found by id in the document that
 * holds the markup.
 */
import type { Kind, Sketch } from '../Kind';
import { hues, palette } from '../palette';

/** What the games of events are played with, where no pictogram will do. */

/** A piece of fuse that leads to the sides which its text names: 1 is up, and on with the clock. With a tone it is lit. */
function fuse({ width, height, text, tone }: Sketch): string {
  // Only the digits 1 to 4 have an entry here. Text "13" becomes "M0 0V-44M0 0V44", a straight
  // piece from top to bottom. An arm is 44 long, half of the 88 units of a tile, so it reaches the
  // edge and meets the arm of the next tile.
  const arms = [...text].map((side) => `M0 0${['V-44', 'H44', 'V44', 'H-44'][Number(side) - 1]}`).join('');
  const [light, colour] = tone ? hues[tone] : [palette.mist, '#6f8484'];
  const line = (stroke: string, thickness: number, more = '') =>
    `<path d="${arms}" fill="none" stroke="${stroke}" stroke-width="${thickness}" ${more}/>`;
  const glow = tone ? line(colour, 30, 'opacity=".25"') : '';
  // The layers go from wide to narrow: glow 30, cord 16, dashes 5. The disc in the middle fills
  // the notch that two arms leave where they meet at a corner.
  return `<g transform="translate(${width / 2} ${height / 2}) scale(${width / 88})"><rect x="-42" y="-42" width="84" height="84" rx="10" fill="${palette.inkSoft}" opacity=".7"/>${glow}${line(colour, 16)}<circle r="11" fill="${colour}"/>${line(light, 5, 'stroke-dasharray="7 4"')}</g>`;
}

/** A target from the front, in three rings. */
function target({ width, height }: Sketch): string {
  const ring = (share: number, fill: string) =>
    `<circle r="${(width / 2) * share}" fill="${fill}" stroke="${palette.brown}" stroke-width="2.5"/>`;
  return `<g transform="translate(${width / 2} ${height / 2})">${ring(0.97, palette.paper)}${ring(0.6, palette.gold)}${ring(0.24, palette.red)}</g>`;
}

/** The ring that one aims with. */
function sight({ width, height, tone = 'cyan' }: Sketch): string {
  // The 6 units left free hold the outer half of the widest stroke: at width 220 the radius is
  // 104, and a stroke of 10 ends at 109, inside the 110 there are.
  const radius = width / 2 - 6;
  const shape = `<circle r="${radius}"/><path d="M${-radius} 0h${radius / 2}M${radius} 0h${-radius / 2}M0 ${-radius}v${radius / 2}M0 ${radius}v${-radius / 2}"/><circle r="2"/>`;
  // The same shape is drawn twice, wide and then narrow, so that 2 units of the first colour stay
  // visible on both sides of the second.
  return `<g transform="translate(${width / 2} ${height / 2})" fill="none"><g stroke="${hues[tone][2]}" stroke-width="10">${shape}</g><g stroke="${hues[tone][1]}" stroke-width="6">${shape}</g></g>`;
}

/** A river from above, deep in the middle, between shores of sand with foam along them. */
function river({ width, height }: Sketch): string {
  const depths = ['#9ed3cf', '#62b0bd', '#3f8fae', '#347fa3', '#3f8fae', '#62b0bd', '#9ed3cf'];
  // Seven colours need a divisor of 6 to run from 0 to 1; change both together.
  const stops = depths.map((colour, place) => `<stop offset="${place / 6}" stop-color="${colour}"/>`);
  // One repeat sways right for 30 units and left for 30. At height 900 there are 15; rounding up
  // lets the foam run past the lower edge rather than end above it.
  const foam = (x: number) =>
    `<path d="M${x} 0${'q7 15 0 30t0 30'.repeat(Math.ceil(height / 60))}" fill="none" stroke="${palette.white}" stroke-width="4" opacity=".65"/>`;
  return `<linearGradient id="depth">${stops.join('')}</linearGradient><rect width="${width}" height="${height}" fill="#e3d2ac"/><rect x="10" width="${width - 20}" height="${height}" fill="url(#depth)"/>${foam(12)}${foam(width - 12)}`;
}

/** A dragon boat from above, its head up; the oars swing as `at` runs from 0 up to 1. */
export function dragonBoat({ at }: { at: number }): string {
  // A full sine wave: 0 at the start, 12 at a quarter, 0 at half, -12 at three quarters. It ends
  // where it began, so the motion can loop without a jump.
  const stroke = Math.round(Math.sin(at * Math.PI * 2) * 12);
  const crew = [-26, -2, 22, 46].map(
    (y) =>
      `<path d="M-46 ${y + stroke}L-8 ${y}H8L46 ${y + stroke}" fill="none" stroke="${palette.goldLight}" stroke-width="5" stroke-linecap="round"/><circle cy="${y}" r="9" fill="${palette.hair}" stroke="${palette.paper}" stroke-width="3"/>`,
  );
  const edge = `stroke="${palette.brown}" stroke-width="2.5" stroke-linejoin="round"`;
  return `<path d="M0 60L-12 88L0 80L12 88Z" fill="${palette.gold}" ${edge}/><path d="M0 -62C30 -44 30 50 0 74C-30 50 -30 -44 0 -62Z" fill="${palette.red}" ${edge}/>${crew.join('')}<path d="M-9 -86H9L15 -64L25 -42L9 -50L0 -42L-9 -50L-25 -42L-15 -64Z" fill="${palette.gold}" ${edge}/><circle cx="-7" cy="-66" r="3.4" fill="${palette.redDark}"/><circle cx="7" cy="-66" r="3.4" fill="${palette.redDark}"/>`;
}

/** Rice in a leaf, tied with a string. */
function zongzi({ width, height }: Sketch): string {
  const edge = `stroke="${hues.green[2]}" stroke-width="3" stroke-linejoin="round"`;
  return `<g transform="translate(${width / 2} ${height / 2}) scale(${width / 80})"><path d="M0 -35Q8 -35 35 22Q38 32 26 32H-26Q-38 32 -35 22Q-8 -35 0 -35Z" fill="${palette.white}" ${edge}/><path d="M-19 -9L32 29Q30 32 26 32H-26Q-38 32 -35 22ZM19 -9L35 22Q38 32 26 32L0 6Z" fill="${hues.green[1]}" ${edge}/><path d="M-31 17Q0 25 31 17" fill="none" stroke="${palette.red}" stroke-width="4"/></g>`;
}

/** A cup that stands upside down over what it hides, or tilts to show it. */
function cup(isLifted: boolean): string {
  const edge = `stroke="${palette.brown}" stroke-width="4" stroke-linejoin="round"`;
  // Lifted, this ellipse is dark and painted last, as one looks into the cup. Standing, it is
  // painted first, and the body's lower curve, which dips to 171, covers its lowest point at 170.
  const hollow = `<ellipse cx="100" cy="160" rx="68" ry="${isLifted ? 22 : 10}" fill="${isLifted ? palette.hair : 'url(#bronze)'}" ${edge}/>`;
  const bands = `<path d="M41 74Q100 94 159 74M36 132Q100 152 164 132" fill="none" stroke="${palette.goldLight}" stroke-width="7"/>`;
  const body = `<path d="M48 42Q100 18 152 42L168 160Q100 ${isLifted ? 138 : 182} 32 160Z" fill="url(#bronze)" ${edge}/><ellipse cx="100" cy="40" rx="34" ry="8" fill="${palette.gold}" opacity=".5"/>`;
  return isLifted
    ? `<g transform="rotate(-24 100 100)" filter="url(#drop)">${body}${bands}${hollow}</g>`
    : `<g filter="url(#drop)">${hollow}${body}${bands}</g>`;
}

export const games = {
  cup: { size: [200, 200], draw: () => cup(false), samples: ['x_cup_png'] },
  liftedCup: { size: [200, 200], draw: () => cup(true), samples: ['x_liftedcup_png'] },
  fuse: { size: [88, 88], needs: 'text', draw: fuse, samples: ['x_fuse_png'] },
  butt: { size: [220, 220], draw: target, samples: ['x_butt_png'] },
  sight: { size: [220, 220], draw: sight, samples: ['x_sight_png'] },
  waterway: { size: [528, 900], draw: river, samples: ['x_waterway_png'] },
  dragonBoat: {
    size: [104, 184],
    draw: ({ width, height }) =>
      `<g transform="translate(${width / 2} ${height / 2})">${dragonBoat({ at: 0 })}</g>`,
    samples: ['x_dragonboat_png'],
  },
  soil: {
    size: [200, 120],
    // Any tone but red gives brown earth.
    draw: ({ tone }) => soil(tone === 'red'),
    samples: ['x_soil_png'],
  },
  goldCoin: {
    size: [150, 150],
    draw: () =>
      '<circle cx="75" cy="75" r="72" fill="#e2b04a" stroke="#a9711f" stroke-width="5"/><circle cx="75" cy="75" r="58" fill="#f3d27c"/>',
    samples: ['x_goldcoin_png'],
  },
  zongzi: { size: [80, 80], draw: zongzi, samples: ['x_zongzi_png'] },
} satisfies Record<string, Kind>;

/** A mound of earth with a hollow in it. */
function soil(isRed: boolean): string {
  const [light, dark] = isRed ? ['#cf6240', '#8c3420'] : ['#a07a4a', '#654724'];
  return `<ellipse cx="100" cy="68" rx="96" ry="48" fill="${dark}"/><ellipse cx="100" cy="58" rx="92" ry="44" fill="${light}"/><ellipse cx="100" cy="56" rx="52" ry="20" fill="${dark}"/>`;
}
