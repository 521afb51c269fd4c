import { hues, mix, type ToneName } from '../palette';

/** The colours of something painted, from its tone. */
export interface Coat {
  fur: string;
  /** Belly, cheeks and what else is lighter. */
  pale: string;
  /** What lies farther away. */
  far: string;
  line: string;
}

export function coatOf(tone: ToneName): Coat {
  const [light, colour, deep] = hues[tone];
  return {
    fur: mix(colour, light, 0.22),
    pale: mix(colour, light, 0.8),
    far: mix(colour, deep, 0.34),
    line: deep,
  };
}

/** What keeps its colour whatever the coat: gold, red cloth, wood and leaves, each with its edge, bones and pupils. */
export const gold = '#f0c04e';
export const brass = '#7a4a12';
export const red = '#d1463c';
export const darkRed = '#6e1d1f';
export const wood = '#a5703f';
export const bark = '#4a2c16';
export const green = '#6fa86a';
export const darkGreen = '#24503a';
export const bone = '#fdf3da';
export const ink = '#1d1512';

/** A piece of a body: its colour, the light that falls on it, with a bright edge, and an outline. */
export const part = (path: string, colour: string, line: string, width = 2.4) =>
  `<path d="${path}" fill="${colour}" stroke="url(#edge)" stroke-width="${width + 4}" stroke-linejoin="round"/><path d="${path}" fill="url(#swell)" stroke="${line}" stroke-width="${width}" stroke-linejoin="round"/>`;

export const patch = (path: string, colour: string, opacity = 1) =>
  `<path d="${path}" fill="${colour}"${opacity < 1 ? ` opacity="${opacity}"` : ''}/>`;

export const stroke = (path: string, colour: string, width = 2, opacity = 1) =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"${opacity < 1 ? ` opacity="${opacity}"` : ''}/>`;

export const at = (x: number, y: number, drawing: string, turn = 0, size = 1) =>
  `<g transform="translate(${x} ${y})${turn ? ` rotate(${turn})` : ''}${size === 1 ? '' : ` scale(${size})`}">${drawing}</g>`;

/** An eye that glows, with the slit of a beast. */
export const eye = (x: number, y: number, colour = '#ffd75e', size = 5) =>
  `<ellipse cx="${x}" cy="${y}" rx="${size * 2.1}" ry="${size * 1.7}" fill="${colour}" opacity=".28"/><path d="M${x - size * 1.3} ${y + size * 0.2}Q${x} ${y - size * 1.3} ${x + size * 1.3} ${y - size * 0.3}Q${x} ${y + size} ${x - size * 1.3} ${y + size * 0.2}Z" fill="${colour}" stroke="#1d1512" stroke-width="${size * 0.34}"/><ellipse cx="${x + size * 0.2}" cy="${y - size * 0.1}" rx="${size * 0.26}" ry="${size * 0.72}" fill="#1d1512"/>`;

/** A small cloud, on which something stands. */
export const cloud = (x: number, y: number, size: number, colour: string) =>
  at(
    x,
    y,
    part(
      'M-62 0C-84 -4 -82 -30 -58 -30C-56 -54 -20 -58 -12 -38C4 -54 34 -46 32 -26C60 -30 70 -2 48 0Z',
      colour,
      '#8fa9c4',
      1.8,
    ),
    0,
    size,
  );
