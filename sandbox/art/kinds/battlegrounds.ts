/*
 * Builds three tall backgrounds as strings of SVG, with colours taken from the setting that
 * belongs to the sketch. paving, wilds and indoors stack their layers from back to front, because
 * later SVG covers earlier: the ground or hall first, then what stands in it, then dusk, then the
 * spotlight. Stone lanterns, where there are any, come last so that the dusk does not dim them.
 * The layers share HORIZON, a share of the height, as the line where the ground begins; moving it
 * moves them together.
 */
import type { Kind, Sketch } from '../Kind';
import { type Look, wishOf } from '../look';
import { round, turn } from '../measures';
import { painted } from '../painted/painted';
import { lightness, mix, palette } from '../palette';
import { settingOf } from '../settings';
import { field, HORIZON, openGround, trigramRing, trodden } from './places';

/** The grounds of battles. Fighters stand in two columns at each side, so the light falls between them. */

/** So far below the horizon a terrace has its railing. */
const RAILING = 34;
/** Slate, on which gold rings and robes of all colours stand out. */
const [STONE, STONE_MARKS] = ['#5f7d80', '#3a5559'];
/** How light such a ground may be. */
const DUSKY = 0.36;

/**
 * Dusk over a battle: its names are small and cream, with a dark rim, and smudged on a light ground. So the lighter it
 * is, the deeper the dusk; it keeps the colour of the place.
 */
function dusk(sketch: Sketch, ground: string): string {
  const { width, height } = sketch;
  // A ground with a lightness of 0.72 gets a depth of 0.5. At 0.36 or darker the result would be
  // zero or negative, so it is held at 0 and the dusk vanishes.
  const depth = Math.max(0, 1 - DUSKY / lightness(ground));
  const dark = mix(settingOf(sketch).ridges[2], '#0b2228', 0.45);
  // The upper part of the picture stays clearer: the dark starts at 0.15, reaches 0.75 at the
  // horizon and is full a tenth of the height below it. The depth then weakens the whole layer
  // evenly.
  return `<linearGradient id="dusk" x1="0" y1="0" x2="0" y2="1"><stop stop-color="${dark}" stop-opacity=".15"/><stop offset="${HORIZON}" stop-color="${dark}" stop-opacity=".75"/><stop offset="${HORIZON + 0.1}" stop-color="${dark}"/></linearGradient><rect width="${width}" height="${height}" fill="url(#dusk)" opacity="${depth.toFixed(2)}"/>`;
}

/** Light that falls on the middle of the ground, and shade at its sides. */
function spotlight({ width, height }: Sketch): string {
  // The side shade fades out at 30 percent of the width from either edge. The warm ellipse sits
  // slightly below the middle, at 0.56 of the height, and reaches both edges with its light
  // already at zero.
  return `<radialGradient id="spot"><stop stop-color="#fff3c8" stop-opacity=".36"/><stop offset=".55" stop-color="#fff3c8" stop-opacity=".13"/><stop offset="1" stop-color="#fff3c8" stop-opacity="0"/></radialGradient><linearGradient id="sides"><stop stop-color="#0a1719" stop-opacity=".5"/><stop offset=".3" stop-color="#0a1719" stop-opacity="0"/><stop offset=".7" stop-color="#0a1719" stop-opacity="0"/><stop offset="1" stop-color="#0a1719" stop-opacity=".5"/></linearGradient><rect width="${width}" height="${height}" fill="url(#sides)"/><ellipse cx="${width / 2}" cy="${height * 0.56}" rx="${width * 0.5}" ry="${height * 0.3}" fill="url(#spot)"/>`;
}

/** What the place is known by, where the ground begins, and what stands at its sides, so far down at the most. */
function sights(sketch: Sketch, nearest: number): string {
  const { width, height } = sketch;
  const edge = height * HORIZON;
  const [far, near] = settingOf(sketch).sights;
  // Places a picture by its foot, counted in units below the horizon. When painted has nothing for
  // the icon, the place stays empty instead of writing "undefined" into the SVG.
  const stands = (look: Look, x: number, foot: number, wide: number, tall = wide) => {
    const { icon = '', tone } = wishOf(look);
    return painted(icon, x, edge + foot, wide, tall, tone) ?? '';
  };
  const side = (share: number, foot: number, size: number) => stands(near, width * share, foot, size);
  // The far sight goes first, and the mist laid across its foot sets it back behind the near ones.
  // Those differ a little in place and size from left to right, so the sides do not mirror each
  // other.
  return `${stands(far, width / 2, 14, 250, 190)}<ellipse cx="${width / 2}" cy="${edge + 14}" rx="${width * 0.42}" ry="26" fill="url(#mist)" opacity=".8"/>${side(0.19, 16, 120)}${side(0.82, 18, 130)}${side(0.02, nearest, 210)}${side(0.99, nearest, 220)}`;
}

/** The joints of a floor that runs away from the onlooker. */
function joints({ width, height }: Sketch): string {
  const edge = height * HORIZON;
  const across = Array.from({ length: 7 }, (_, index) => {
    // The power crowds the joints towards the horizon: the first lies at about 0.05 of the floor's
    // depth, the second at 0.14 and the last at 0.83.
    const at = edge + (height - edge) * ((index + 1) / 8) ** 1.4;
    return `M0 ${at}H${width}`;
  });
  const rays = Array.from({ length: 13 }, (_, index) => {
    // Runs from -1 to 1, with 0 for the upright ray in the middle. The rays are twice as far apart
    // at the bottom as at the horizon, and the outer ones start outside the picture so that the
    // corners are filled.
    const side = (index - 6) / 6;
    return `M${width * (0.5 + side * 0.62)} ${edge}L${width * (0.5 + side * 1.25)} ${height}`;
  });
  // Only path data is returned, so the caller chooses the stroke and its opacity.
  return [...across, ...rays].join('');
}

/** The railing of a terrace, with a gap in the middle for its stairs. */
function railing({ width, height }: Sketch, stone: string): string {
  const foot = height * HORIZON + RAILING;
  const [light, dark] = [mix(stone, '#ffffff', 0.3), mix(stone, '#16211f', 0.5)];
  // The gap for the stairs lies between 0.33 and 0.67. The rails below repeat these limits with
  // their starts and their width, so both lists must change together.
  const posts = [0, 0.11, 0.22, 0.33, 0.67, 0.78, 0.89, 1].map((share) => {
    const x = round(width * share);
    return `<path d="M${x - 9} ${foot}V${foot - 46}H${x + 9}V${foot}Z" fill="${stone}"/><path d="M${x - 9} ${foot}V${foot - 46}H${x - 3}V${foot}Z" fill="${light}"/><circle cx="${x}" cy="${foot - 53}" r="9" fill="${light}"/>`;
  });
  const rails = [0, 0.67].map((share) => {
    const [x, w] = [width * share, width * 0.33];
    return `<rect x="${x}" y="${foot - 36}" width="${w}" height="9" fill="${light}"/><rect x="${x}" y="${foot - 24}" width="${w}" height="20" fill="${stone}" opacity=".85"/><rect x="${x}" y="${foot - 4}" width="${w}" height="8" fill="${dark}"/>`;
  });
  // Posts go over the rails and hide where they meet.
  return rails.join('') + posts.join('');
}

/** Long banners on poles at both sides of a terrace. */
function banners({ width, height }: Sketch): string {
  const foot = height * HORIZON + 40;
  // The sign of way mirrors the banner: with 1 the cloth hangs to the right of its pole, with -1
  // to the left, so both point inwards.
  const banner = (share: number, tall: number, way: number) => {
    const [x, top] = [width * share, foot - tall];
    const cloth = `M${x + way * 4} ${top + 16}H${x + way * 50}L${x + way * 47} ${top + tall * 0.62}L${x + way * 27} ${top + tall * 0.7}L${x + way * 6} ${top + tall * 0.62}Z`;
    return `<path d="M${x} ${foot}V${top}M${x - way * 6} ${top + 14}H${x + way * 56}" stroke="${palette.goldDark}" stroke-width="6" stroke-linecap="round"/><path d="${cloth}" fill="url(#red)" stroke="${palette.gold}" stroke-width="2.5"/><circle cx="${x + way * 27}" cy="${top + tall * 0.34}" r="13" fill="none" stroke="${palette.goldLight}" stroke-width="3.5"/><circle cx="${x}" cy="${top - 5}" r="7" fill="${palette.gold}"/>`;
  };
  return banner(0.06, 250, 1) + banner(0.94, 250, -1);
}

/** Where players meet: a terrace with a ring of trigrams. */
function paving(sketch: Sketch): string {
  const { width, height } = sketch;
  const [land, growth] = settingOf(sketch).ground;
  // The slate takes on some of the land's colours. The same base goes to the field, the railing
  // and the dusk, so the dusk is measured against the floor that is really drawn.
  const [base, marks] = [mix(STONE, land, 0.3), mix(STONE_MARKS, growth, 0.3)] as const;
  // The sights get a foot of 24, which is 10 above the foot of the railing, so they stand behind
  // it. The ring is squeezed to 0.8 of its height to lie flat on the floor.
  return `${field(sketch, [base, marks])}${sights(sketch, RAILING - 10)}<path d="${joints(sketch)}" stroke="${marks}" stroke-width="3" opacity=".6"/>${railing(sketch, base)}${banners(sketch)}<g transform="translate(${width / 2} ${height * 0.64}) scale(1 .8)">${trigramRing(width * 0.47, mix(base, '#ffffff', 0.12), mix(marks, '#1d2b2f', 0.45))}<circle r="${width * 0.455}" fill="none" stroke="${palette.gold}" stroke-width="4"/><circle r="${width * 0.3}" fill="none" stroke="${palette.gold}" stroke-width="3"/></g>${foreground(sketch)}${dusk(sketch, base)}${spotlight(sketch)}${lanterns(sketch)}`;
}

/** What grows and lies around a clearing, the nearer the larger: grass, stones and flowers by turns. */
function border(sketch: Sketch, [x, y]: readonly [number, number], index: number): string {
  const { height } = sketch;
  const { ridges, ground } = settingOf(sketch);
  // Size follows the place in the picture: at 0.61 of the height it is about 1.05, and it grows by
  // 0.26 with each further tenth.
  const size = round(0.5 + (y / height - 0.4) * 2.6);
  const grass = `<path d="M-26 4Q-30 -16 -40 -26Q-20 -18 -16 0Q-16 -24 -22 -42Q-4 -26 -4 0Q0 -30 8 -46Q12 -24 8 0Q16 -20 32 -30Q24 -12 24 4Z" fill="${mix(ridges[1], ground[1], 0.5)}"/>`;
  const stone = `<ellipse cx="4" cy="4" rx="34" ry="9" fill="#0a1719" opacity=".3"/><path d="M-28 4L-20 -18L2 -28L24 -14L32 4Z" fill="${mix(ridges[0], ridges[1], 0.5)}"/><path d="M-20 -18L2 -28L8 -10L-8 -6Z" fill="#fff" opacity=".3"/>`;
  const bloom = (at: number, top: number) =>
    `<path d="M${at} 2V${top}" stroke="${ridges[1]}" stroke-width="2.5"/><circle cx="${at}" cy="${top}" r="6" fill="${palette.redLight}"/><circle cx="${at}" cy="${top}" r="2.4" fill="${palette.goldLight}"/>`;
  const flowers = grass + bloom(-14, -30) + bloom(4, -40) + bloom(18, -24);
  // The flowers contain the grass, so two of the three turns bring a tuft.
  const things = [grass, stone, flowers];
  return `<g transform="translate(${round(x)} ${round(y)}) scale(${size})">${things[index % things.length]}</g>`;
}

/** Where monsters are met: a clearing, from which a way leads to what the place is known by. */
function wilds(sketch: Sketch): string {
  const { width, height, random } = sketch;
  const middle = height * 0.61;
  const points = Array.from({ length: 15 }, (_, index) => {
    // Gives an uneven rim: each corner lies between 0.88 and 1.08 of the ellipse's radius. The
    // corners stay in order around the ring, which the outline relies on.
    const [angle, reach] = [(index / 15) * turn, 0.88 + random() * 0.2];
    const [x, y] = [Math.cos(angle) * width * 0.47, Math.sin(angle) * height * 0.17];
    return [width / 2 + x * reach, middle + y * reach] as const;
  });
  // The midpoint between a corner and the next, wrapping from the last to the first. The outline
  // curves from midpoint to midpoint with the corners as control points, which makes the joins
  // smooth; it starts at midpoint 14 and ends there too.
  const between = (index: number) => {
    const [one, other] = [points[index % 15]!, points[(index + 1) % 15]!];
    return `${round((one[0] + other[0]) / 2)} ${round((one[1] + other[1]) / 2)}`;
  };
  const outline = points.map(([x, y], index) => `Q${round(x)} ${round(y)} ${between(index)}`);
  const at = (x: number, y: number) => `${round(width * x)} ${round(height * y)}`;
  // Two pieces: one from the horizon down to half the height, the other from 0.7 to the bottom
  // edge. Both run in under the clearing, which hides their blunt ends.
  const way = `M${at(0.485, HORIZON)}C${at(0.44, 0.33)} ${at(0.56, 0.36)} ${at(0.4, 0.5)}L${at(0.66, 0.5)}C${at(0.66, 0.38)} ${at(0.5, 0.33)} ${at(0.515, HORIZON)}ZM${at(0.3, 0.7)}C${at(0.36, 0.82)} ${at(0.2, 0.88)} ${at(0.16, 1)}H${width * 0.66}C${at(0.62, 0.88)} ${at(0.72, 0.82)} ${at(0.66, 0.7)}Z`;
  const paths = `<g opacity=".6">${trodden(sketch, `<path d="${way}"/><path d="M${between(14)}${outline.join('')}Z"/>`)}</g>`;
  // Sorted by height in the picture, farthest first, so nearer things overlap those behind. The
  // copy leaves points in ring order, and the index given to border is the sorted one, so the
  // kinds take turns by depth and not around the ring.
  const around = points.toSorted(([, one], [, other]) => one - other);
  return `${openGround(sketch, paths)}${sights(sketch, 56)}${around.map((point, index) => border(sketch, point, index)).join('')}${foreground(sketch)}${dusk(sketch, settingOf(sketch).ground[0])}${spotlight(sketch)}`;
}

/** Under a roof: a floor of slabs between pillars, with light behind lattice windows. */
function indoors(sketch: Sketch): string {
  const { width, height } = sketch;
  const { sky, ridges, ground } = settingOf(sketch);
  const [base, marks] = ground;
  const [edge, dark] = [height * HORIZON, mix(ridges[2], '#0d1214', 0.35)];
  const windows = [0.2, 0.5, 0.8].map((share) => {
    // 72 is half of the 144, which centres a window on its share. The windows end at 0.82 of the
    // way down to the horizon, leaving a strip of wall below.
    const [x, top, w, h] = [width * share - 72, edge * 0.3, 144, edge * 0.52];
    const bars = [0.25, 0.5, 0.75].map(
      (at) => `M${x + w * at} ${top}V${top + h}M${x} ${top + h * at}H${x + w}`,
    );
    return `<ellipse cx="${x + w / 2}" cy="${top + h / 2}" rx="${w}" ry="${h}" fill="url(#glow)" opacity=".55"/><rect x="${x}" y="${top}" width="${w}" height="${h}" rx="8" fill="${sky[3]}" stroke="${dark}" stroke-width="9"/><path d="${bars.join('')}" stroke="${dark}" stroke-width="5"/><path d="M${x - 14} ${height}L${x + 10} ${edge}H${x + w - 10}L${x + w + 14 + (share - 0.5) * 200} ${height}Z" fill="#fff" opacity=".07"/>`;
  });
  // x is the middle of the pillar and foot the line it stands on; the base and the band near the
  // top are wider than the shaft and scale with it.
  const pillar = (x: number, w: number, foot: number) =>
    `<rect x="${x - w / 2}" width="${w}" height="${foot}" fill="${ridges[1]}"/><rect x="${x - w / 2}" width="${w * 0.3}" height="${foot}" fill="#fff" opacity=".12"/><rect x="${x + w * 0.2}" width="${w * 0.3}" height="${foot}" fill="#000" opacity=".2"/><rect x="${x - w * 0.72}" y="${foot - w * 0.4}" width="${w * 1.44}" height="${w * 0.5}" rx="6" fill="${dark}"/><rect x="${x - w * 0.62}" y="${edge * 0.16}" width="${w * 1.24}" height="${w * 0.3}" rx="4" fill="${palette.goldDark}"/>`;
  const carpet = `M${width * 0.36} ${edge}H${width * 0.64}L${width * 0.82} ${height}H${width * 0.18}Z`;
  // The slim inner pillars stand just past the wall's edge, and the broad outer ones come after
  // them with a foot at 0.36 of the height, which makes them look nearer.
  return `<linearGradient id="field" x1="0" y1="0" x2="0" y2="1"><stop stop-color="${marks}"/><stop offset=".5" stop-color="${base}"/><stop offset="1" stop-color="${marks}"/></linearGradient><rect width="${width}" height="${edge}" fill="${ridges[2]}"/><rect width="${width}" height="${edge * 0.16}" fill="${dark}"/><path d="M0 ${edge * 0.16}H${width}" stroke="${palette.goldDark}" stroke-width="5"/>${windows.join('')}<rect y="${edge}" width="${width}" height="${height - edge}" fill="url(#field)"/><path d="${joints(sketch)}" stroke="${dark}" stroke-width="3" opacity=".3"/><path d="${carpet}" fill="${palette.redDark}" opacity=".5"/><path d="${carpet}" fill="none" stroke="${palette.gold}" stroke-width="5" opacity=".4"/><rect y="${edge - 7}" width="${width}" height="14" fill="${dark}"/>${[0.35, 0.65].map((share) => pillar(width * share, 34, edge + 10)).join('')}${[0.02, 0.98].map((share) => pillar(width * share, 66, height * 0.36)).join('')}${dusk(sketch, base)}${spotlight(sketch)}${lanterns(sketch)}`;
}

/** Two stone lanterns at the sides. */
function lanterns(sketch: Sketch): string {
  const { width, height } = sketch;
  // Takes the last ridge however many the setting has, whereas the dusk reads the third by its
  // index.
  const dark = settingOf(sketch).ridges.at(-1);
  const lantern = (x: number) =>
    `<g transform="translate(${x} ${height * 0.845})"><circle cy="-8" r="80" fill="url(#glow)" opacity=".7"/><path d="M-38 -34L0 -62L38 -34L26 -28H-26ZM-24 12H24L30 24H-30ZM-10 24H10L14 104H-14ZM-24 -28H-17V12H-24ZM17 -28H24V12H17Z" fill="${dark}"/><path d="M-17 -28H17V12H-17Z" fill="${palette.goldLight}"/></g>`;
  return lantern(width * 0.09) + lantern(width * 0.91);
}

/** Rocks and grass between the onlooker and a battle. */
function foreground(sketch: Sketch): string {
  const { width, height, random } = sketch;
  const dark = settingOf(sketch).ridges.at(-1);
  const rocks = [-0.02, 0.2, 0.46, 0.74, 1.02].map((share, index) => {
    const [x, reach] = [width * share, width * (0.13 + random() * 0.08)];
    // The middle rock stays lower, at 0.965, to keep the view open. It also skips a random number,
    // so changing this case shifts the values that all later rocks and blades receive.
    const top = height * (index === 2 ? 0.965 : 0.925 + random() * 0.02);
    return `<path d="M${x - reach} ${height}L${x - reach * 0.7} ${top + 26}L${x - reach * 0.2} ${top}L${x + reach * 0.35} ${top + 12}L${x + reach} ${height}Z"/>`;
  });
  const blades = Array.from({ length: 46 }, () => {
    // The roots lie between 0.955 and 1.005 of the height, so some blades grow from just below the
    // picture.
    const [x, y, tall] = [random() * width, height * (0.955 + random() * 0.05), 34 + random() * 46];
    const lean = (random() - 0.5) * 40;
    return `<path d="M${x - 4} ${y}Q${x} ${y - tall * 0.6} ${x + lean} ${y - tall}Q${x + 6} ${y - tall * 0.5} ${x + 4} ${y}Z"/>`;
  });
  return `<g fill="${dark}">${rocks.join('')}${blades.join('')}</g>`;
}

/**
 * Lengths such as the banners' 250 or the windows' 144 are fixed and do not grow with the sketch,
 * so another size here needs those checked as well. The satisfies clause checks the entries
 * against Kind but keeps their exact names in the type.
 */
export const battlegrounds = {
  paving: {
    size: [720, 1280],
    draw: paving,
    samples: ['x_paving_png', 'x_paving_night_png', 'x_paving_fire_png'],
  },
  wilds: { size: [720, 1280], draw: wilds, samples: ['x_wilds_png', 'x_wilds_snow_png'] },
  indoors: { size: [720, 1280], draw: indoors, samples: ['x_indoors_png', 'x_indoors_fire_png'] },
} satisfies Record<string, Kind>;
