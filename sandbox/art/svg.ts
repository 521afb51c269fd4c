import { TEXT_FONT, TITLE_FONT } from '@/engine/text/fonts';
import { hues, mix, palette } from './palette';
import { seeded } from './random';

const stops = (...colours: [number, string, number?][]) =>
  colours
    .map(
      ([at, colour, opacity = 1]) =>
        `<stop offset="${at}" stop-color="${colour}" stop-opacity="${opacity}"/>`,
    )
    .join('');
const down = (...colours: [number, string, number?][]) =>
  `<linearGradient x1="0" y1="0" x2="0" y2="1">${stops(...colours)}</linearGradient>`;
const across = (...colours: [number, string, number?][]) =>
  `<linearGradient>${stops(...colours)}</linearGradient>`;
const round = (...colours: [number, string, number?][]) =>
  `<radialGradient>${stops(...colours)}</radialGradient>`;
const blur = (deviation: number) =>
  `<filter x="-50%" y="-80%" width="200%" height="260%"><feGaussianBlur stdDeviation="${deviation}"/></filter>`;

/** Light on the edges that face the upper left: those of a shape that stand out from it when it is moved aside. */
const gleam = (shape: string, x: number, y: number, strength: number, name: string) =>
  `<feOffset in="${shape}" dx="${x}" dy="${y}" result="aside"/><feComposite in="SourceAlpha" in2="aside" operator="out"/><feColorMatrix values="0 0 0 0 1 0 0 0 0 .98 0 0 0 0 .9 0 0 0 ${strength} 0" result="${name}"/>`;

/**
 * Gives a flat shape that is 512 wide a body: its narrow gaps are filled with shadow, it has thickness, and its edges
 * are round and lit from the upper left.
 */
const volume = [
  '<filter filterUnits="userSpaceOnUse" x="-16" y="-16" width="544" height="556" color-interpolation-filters="sRGB">',
  '<feGaussianBlur stdDeviation="11"/><feColorMatrix values=".36 0 0 0 0 0 .3 0 0 0 0 0 .4 0 0 0 0 0 8 -1.4" result="body"/>',
  '<feOffset dy="10" result="thickness"/>',
  '<feGaussianBlur in="SourceAlpha" stdDeviation="14" result="soft"/>',
  // The lower right edges turn away from the light and show a darker shade of their colour.
  '<feOffset dx="-12" dy="-24"/><feComponentTransfer result="lit"><feFuncA type="linear" slope="1.9"/></feComponentTransfer>',
  '<feColorMatrix in="SourceGraphic" values=".6 0 0 0 0 0 .48 0 0 0 0 0 .6 0 0 0 0 0 1 0"/><feComposite in2="lit" operator="out" result="shade"/>',
  gleam('soft', 14, 26, 0.5, 'sheen'),
  gleam('SourceAlpha', 4, 7, 0.8, 'rim'),
  '<feMerge>',
  ...['thickness', 'body', 'SourceGraphic', 'shade', 'sheen', 'rim'].map(
    (layer) => `<feMergeNode in="${layer}"/>`,
  ),
  '</feMerge></filter>',
].join('');

/** Hair as a brush leaves it: strokes that taper, no two alike, some dark and some lit. */
function pelt(): string {
  const random = seeded('pelt');
  const [width, height, columns, rows] = [132, 104, 9, 9];
  const hairs = (fill: string, opacity: number) => {
    const path = Array.from({ length: columns * rows }, (_, index) => {
      if (random() < 0.45) return '';
      const x = ((index % columns) + random() * 0.9) * (width / columns);
      const y = (Math.floor(index / columns) + random() * 0.9) * (height / rows);
      const [long, fall, thick] = [9 + 11 * random(), 3 + 5 * random(), 1 + random()];
      return `M${x.toFixed(1)} ${y.toFixed(1)}q${(-long / 2).toFixed(1)} ${(-thick).toFixed(1)} ${(-long).toFixed(1)} ${fall.toFixed(1)}q${(long / 2).toFixed(1)} ${(thick - fall).toFixed(1)} ${long.toFixed(1)} ${(-fall).toFixed(1)}Z`;
    }).join('');
    return `<path d="${path}" fill="${fill}" fill-opacity="${opacity}"/>`;
  };
  return `<pattern width="${width}" height="${height}" patternUnits="userSpaceOnUse">${hairs(palette.ink, 0.3)}${hairs('#fff', 0.36)}</pattern>`;
}

/** What lies in the shade takes on the colour of the sky. */
const DUSK = '#2c2f66';

/** What pictures share: fills and filters, by the name they are used with in `url(#name)`. */
const definitions: Record<string, string> = {
  gold: down([0, '#fdf0c2'], [0.5, '#efc667'], [1, '#cf9233']),
  jade: down([0, '#a6dcc4'], [0.5, '#55a98f'], [1, '#2f7766']),
  red: down([0, '#f4b49c'], [0.5, '#d2614f'], [1, '#9a3530']),
  rose: down([0, '#fbe0d2'], [0.5, '#f0b09b'], [1, '#d98470']),
  mint: down([0, '#e0f3e6'], [0.5, '#a5d8bf'], [1, '#6fb89c']),
  bronze: down([0, '#b98145'], [0.5, '#8f5a28'], [1, '#643a15']),
  gray: down([0, '#d9dbd4'], [1, '#9da39d']),
  blue: down([0, '#b5d5f2'], [0.5, '#6da3dc'], [1, '#3a6fae']),
  purple: down([0, '#d9bff0'], [0.5, '#a877d6'], [1, '#7443a3']),
  orange: down([0, '#fad0a0'], [0.5, '#e99a48'], [1, '#bb6a20']),
  paper: down([0, '#fbf5e4'], [1, '#ecdfbf']),
  sheet: down([0, '#fffcf2'], [1, '#f3e8cd']),
  ink: down([0, '#2f474b'], [1, '#17262a']),
  glow: round([0, '#fff7d6', 0.95], [0.35, '#fff1c0', 0.35], [1, '#fff1c0', 0]),
  halo: round([0, '#fff7d6', 0], [0.62, '#fff1c0', 0.1], [0.8, '#fff1c0', 0.85], [1, '#fff1c0', 0]),
  /** A ring of polished gold, a ball of glass, and the light on a chosen place. */
  'rim-gold': down([0, '#f5dc98'], [0.35, '#d9a443'], [0.62, '#8f5f1c'], [0.85, '#e9bd5e'], [1, '#b27c2a']),
  orb: `<radialGradient cx=".5" cy="1.02" r="1">${stops([0, '#fff', 0.4], [0.42, '#fff', 0.08], [0.62, '#fff', 0], [0.86, '#fff', 0.06], [1, '#fff', 0.34])}</radialGradient>`,
  /** On the upper half of what is polished. */
  gleam: down([0, '#fff', 0.62], [1, '#fff', 0.06]),
  lit: down([0, '#f0c45e', 0], [0.6, '#f0c45e', 0.2], [1, '#f7d479', 0.62]),
  shade: round([0, palette.ink, 0.55], [1, palette.ink, 0]),
  /** The bright edge that light from the upper left leaves on what is painted. */
  edge: `<linearGradient x2=".8" y2="1">${stops([0, '#fffbe8', 0.95], [0.4, '#fffbe8', 0.3], [0.55, '#fffbe8', 0])}</linearGradient>`,
  /** Light from above, laid over a colour. */
  fall: down([0, '#fff', 0.3], [0.45, '#fff', 0], [1, palette.ink, 0.22]),
  /** The same on a body that swells towards the viewer, and turns from the light below and to the right. */
  swell: `<radialGradient cx=".34" cy=".22" r=".95">${stops([0, '#fff', 0.42], [0.36, '#fff', 0.06], [0.54, '#1a2048', 0.03], [1, '#1a2048', 0.55])}</radialGradient>`,
  /** On faces: the shadow of the hair, the chin that turns from the light, the far side, and colour on a cheek. */
  brow: down([0, '#c98468', 0.5], [0.74, '#c98468', 0]),
  chin: down([0.6, '#d99478', 0], [1, '#d99478', 0.42]),
  flank: `<linearGradient x2="1" y2="1">${stops([0.6, '#d99478', 0], [0.95, '#d99478', 0.5])}</linearGradient>`,
  /** On an eye: the shadow of the lid, and the light that gathers below. */
  iris: down([0, '#1c0f14', 0.8], [0.56, '#1c0f14', 0], [0.56, '#ffedc8', 0], [1, '#ffedc8', 0.66]),
  blush: round([0, '#f0705f', 0.42], [1, '#f0705f', 0]),
  /** Laid over hair and cloth: a gleam below their upper edge and depth towards the lower one; light from the left. */
  gloss: down([0, '#fff', 0.02], [0.22, '#fff', 0.26], [0.46, '#fff', 0], [1, '#0d1014', 0.34]),
  aslant: across([0, '#fff', 0.38], [0.3, '#fff', 0.06], [0.56, DUSK, 0], [1, DUSK, 0.34]),
  /** Folds in cloth, which deepen as they fall, and the edges between them that catch the light. */
  crease: down([0, DUSK, 0], [0.4, DUSK, 0.26], [1, DUSK, 0.34]),
  hollow: down([0, DUSK, 0.34], [1, DUSK, 0]),
  ridge: down([0, '#fff', 0], [0.35, '#fff', 0.42], [0.75, '#fff', 0.3], [1, '#fff', 0]),
  /** Small plates that are laced together row by row, each with light on its left edge. */
  lamellae: `<pattern width="8" height="13" patternUnits="userSpaceOnUse"><path d="M0 0V4.6Q4 8 8 4.6V0M-4 6.5V11Q0 14.6 4 11V6.5M4 6.5V11Q8 14.6 12 11V6.5" fill="none" stroke="${palette.ink}" stroke-opacity=".5"/><path d="M1.5 .6V4.4M5.5 7.1V10.8" stroke="#fff" stroke-opacity=".6" stroke-width="1.1"/></pattern>`,
  ...Object.fromEntries(
    Object.entries(hues).flatMap(([tone, [light, colour, deep]]) => [
      [`tint-${tone}`, down([0, light], [1, colour])],
      [`body-${tone}`, down([0, mix(light, colour, 0.2)], [0.6, colour], [1, mix(colour, deep, 0.25)])],
      // White in its middle, as what shines so brightly that its colour is only seen around it.
      [`light-${tone}`, round([0, '#fff', 0.95], [0.2, light, 0.8], [0.5, colour, 0.34], [1, colour, 0])],
      [`shock-${tone}`, round([0.62, colour, 0], [0.8, colour, 0.4], [0.9, light, 0.95], [1, colour, 0])],
      [`fog-${tone}`, round([0, light, 0.9], [0.5, mix(light, colour, 0.5), 0.6], [1, colour, 0])],
    ]),
  ),
  volume,
  /** Hair that lies backwards. */
  pelt: pelt(),
  scales: `<pattern width="18" height="16" patternUnits="userSpaceOnUse"><path d="M0 0Q1 8 9 8Q17 8 18 0M-9 8Q-8 16 0 16Q8 16 9 8Q10 16 18 16Q26 16 27 8" fill="none" stroke="${palette.ink}" stroke-opacity=".34" stroke-width="1.6"/><path d="M3 3Q5 6 9 6M12 11Q14 14 18 14" fill="none" stroke="#fff" stroke-opacity=".4" stroke-width="1.4"/></pattern>`,
  /** A thin dark rim and a shadow below it. */
  lift: `<filter x="-20%" y="-20%" width="140%" height="150%"><feMorphology in="SourceAlpha" operator="dilate" radius="1"/><feColorMatrix values="0 0 0 0 .05 0 0 0 0 .1 0 0 0 0 .12 0 0 0 .85 0" result="rim"/><feOffset dy="2.5"/><feGaussianBlur stdDeviation="1.4" result="shadow"/><feMerge><feMergeNode in="shadow"/><feMergeNode in="rim"/><feMergeNode in="SourceGraphic"/></feMerge></filter>`,
  soft: blur(3),
  drop: `<filter x="-20%" y="-20%" width="140%" height="160%"><feDropShadow dx="0" dy="2" stdDeviation="1.6" flood-color="#0d1b1d" flood-opacity=".45"/></filter>`,
};

/** A whole picture file; shared fills and filters come along when the body uses them. */
export function svg(width: number, height: number, body: string): string {
  const used = Object.keys(definitions).filter((name) => body.includes(`url(#${name})`));
  const shared = used
    .map((name) => definitions[name]?.replace(/^<\w+/, (tag) => `${tag} id="${name}"`))
    .join('');
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${shared && `<defs>${shared}</defs>`}${body}</svg>`;
}

/** A shape turned to the other side of x = 0. */
export const flipped = (shape: string) => `<g transform="scale(-1 1)">${shape}</g>`;

/** A shape and the same on the other side. */
export const mirrored = (shape: string) => shape + flipped(shape);

export function escapeText(value: string): string {
  return value.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);
}

interface Lettering {
  size: number;
  fill?: string;
  /** Colour of an outline drawn under the letters. */
  outline?: string;
  outlineWidth?: number;
  anchor?: 'start' | 'middle' | 'end';
  bold?: boolean;
  spacing?: number;
}

function letters(font: string, x: number, y: number, value: string, style: Lettering): string {
  const {
    size,
    fill = palette.text,
    outline,
    outlineWidth = size / 6,
    anchor = 'middle',
    bold,
    spacing = 0,
  } = style;
  const edge = outline
    ? ` stroke="${outline}" stroke-width="${outlineWidth}" stroke-linejoin="round" paint-order="stroke"`
    : '';
  return `<text x="${x + spacing / 2}" y="${y}" font-family='${font}' font-size="${size}" fill="${fill}" text-anchor="${anchor}"${bold ? ' font-weight="700"' : ''}${spacing ? ` letter-spacing="${spacing}"` : ''}${edge}>${escapeText(value)}</text>`;
}

/** Text that is read; `y` is the base line. */
export const text = (x: number, y: number, value: string, style: Lettering) =>
  letters(TEXT_FONT, x, y, value, style);

/** Brush script; `y` is the base line. */
export const brush = (x: number, y: number, value: string, style: Lettering) =>
  letters(TITLE_FONT, x, y, value, style);
