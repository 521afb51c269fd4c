import { round } from '../measures';
import { mix } from '../palette';
import { seeded } from '../random';
import { at, type Coat, ink, patch } from './body';

/**
 * Creatures as a brush draws them: one outline around all parts, thin towards the light and heavy away from it, a lit
 * edge, a soft shade within, and strokes that taper.
 */

type Knot = readonly [x: number, y: number, sharp: boolean];

/** Knots as `x y, x y`; one that ends in `!` is a corner. */
const knotsOf = (text: string): Knot[] =>
  text.split(',').map((knot) => {
    const [x = 0, y = 0] = knot.replace('!', '').trim().split(/\s+/).map(Number);
    return [x, y, knot.includes('!')];
  });

/** A smooth closed outline through its knots. */
export function flow(text: string): string {
  const knots = knotsOf(text);
  const at = (index: number) => knots[(index + knots.length) % knots.length]!;
  const handle = (index: number, to: number) => {
    const [[x, y, sharp], [toX, toY]] = [at(index), at(to)];
    const reach = Math.hypot(toX - x, toY - y) * 0.36;
    const [fromX, fromY] = sharp ? [x, y] : at(2 * index - to);
    const [wayX, wayY] = [toX - fromX, toY - fromY];
    const length = Math.hypot(wayX, wayY) || 1;
    return `${round(x + (wayX / length) * reach)} ${round(y + (wayY / length) * reach)}`;
  };
  const [[startX, startY]] = [at(0)];
  return `M${startX} ${startY}${knots
    .map((_, index) => {
      const [x, y] = at(index + 1);
      return `C${handle(index, index + 1)} ${handle(index + 1, index)} ${x} ${y}`;
    })
    .join('')}Z`;
}

/** Strokes that begin and end in a point: `x y bendX bendY x y` each, so wide in the middle. */
export const licks = (text: string, width: number): string =>
  text
    .split(',')
    .map((lick) => {
      const [x = 0, y = 0, bendX = 0, bendY = 0, endX = 0, endY = 0] = lick.trim().split(/\s+/).map(Number);
      const length = Math.hypot(endX - x, endY - y) || 1;
      const [asideX, asideY] = [(-(endY - y) / length) * width, ((endX - x) / length) * width];
      return `M${x} ${y}Q${round(bendX + asideX)} ${round(bendY + asideY)} ${endX} ${endY}Q${round(bendX - asideX)} ${round(bendY - asideY)} ${x} ${y}Z`;
    })
    .join('');

/**
 * Finds points for a shape that lies in this direction: so far ahead of its root, and so far aside. In a group that is
 * turned the light on it would turn, too.
 */
export function lying(x: number, y: number, angle: number) {
  const way = (angle * Math.PI) / 180;
  const [cos, sin] = [Math.cos(way), Math.sin(way)];
  return (ahead: number, aside: number) =>
    `${round(x + cos * ahead - sin * aside)} ${round(y + sin * ahead + cos * aside)}`;
}

/** Locks of hair, `x y angle length width` each: they leave their root thick and curl up at the tip. */
export const locks = (text: string): string =>
  text
    .split(',')
    .map((lock) => {
      const [x = 0, y = 0, angle = 0, length = 0, width = 0] = lock.trim().split(/\s+/).map(Number);
      const place = lying(x, y, angle);
      const at = (along: number, across: number) => place(along * length, across * width);
      return `M${at(0, -1)}C${at(0.4, -1.2)} ${at(0.72, -0.3)} ${at(1, -1)}C${at(0.86, 0.7)} ${at(0.4, 1.3)} ${at(0, 1)}Z`;
    })
    .join('');

/** Locks all around a point, from one angle to another. */
export function ruff(
  [x, y]: readonly [x: number, y: number],
  [wide, high]: readonly [wide: number, high: number],
  [from, to]: readonly [from: number, to: number],
  [length, width]: readonly [length: number, width: number],
  count: number,
): string {
  return locks(
    Array.from({ length: count }, (_, index) => {
      const angle = from + ((to - from) * index) / (count - 1);
      const way = (angle * Math.PI) / 180;
      const long = length * (index % 2 ? 0.8 : 1);
      return `${round(x + wide * Math.cos(way))} ${round(y + high * Math.sin(way))} ${round(angle)} ${round(long)} ${width}`;
    }).join(),
  );
}

/** The colour of the ink around something: nearly black, with a trace of its tone. */
export const inkOf = ({ line }: Coat) => mix(line, ink, 0.55);

/** The white of bellies and muzzles, with a trace of the tone too. */
export const whiteOf = ({ pale }: Coat) => mix(pale, '#ffffff', 0.5);

/** What covers a beast: hair or scales. */
export type Hide = 'pelt' | 'scales';

/** The mark of a piece that is covered all over. */
export const covered = (hide: Hide) => `<path d="M-300 -300H300V60H-300Z" fill="url(#${hide})"/>`;

export interface Piece {
  shape: string;
  colour?: string;
  /** What is painted on it, and ends where it ends. */
  marks?: string;
  /** How it moves. */
  moves?: (drawing: string) => string;
  /** It is lit as part of the body, which stands on 0. All other pieces are lit each by itself. */
  ofBody?: boolean;
}

const idOf = (content: string) => `b${Math.floor(seeded(content)() * 2 ** 32).toString(36)}`;

/** A colour in three tones: in the light, by itself, and in its shade. */
function lit(colour: string, { pale, line }: Coat, ofBody = false): [fill: string, definition: string] {
  const reach = ofBody
    ? 'gradientUnits="userSpaceOnUse" x1="-10" y1="-172" x2="14" y2="0"'
    : 'x1=".3" x2=".5" y2="1"';
  const tones = [
    [0, mix(colour, pale, 0.62)],
    [ofBody ? 0.3 : 0.4, mix(colour, pale, 0.08)],
    [ofBody ? 0.46 : 0.6, colour],
    [ofBody ? 0.7 : 1, mix(colour, line, ofBody ? 0.36 : 0.26)],
  ]
    .map(([at, tone]) => `<stop offset="${at}" stop-color="${tone}"/>`)
    .join('');
  const id = idOf(reach + tones);
  return [`url(#${id})`, `<linearGradient id="${id}" ${reach}>${tones}</linearGradient>`];
}

/** Pieces that grow out of each other, in one outline. */
export function inked(pieces: readonly Piece[], coat: Coat, weight = 4): string {
  const passes: ((piece: Piece) => string)[] = [
    ({ shape }) =>
      `<path d="${shape}" transform="translate(.8 1.2)" fill="${inkOf(coat)}" stroke="${inkOf(coat)}" stroke-width="${weight}" stroke-linejoin="round"/>`,
    ({ shape }) => patch(shape, whiteOf(coat)),
    ({ shape, colour = coat.fur, marks = '', ofBody }) => {
      const id = idOf(shape);
      const [fill, definition] = lit(colour, coat, ofBody);
      return `${definition}<clipPath id="${id}"><path d="${shape}"/></clipPath><g clip-path="url(#${id})"><path d="${shape}" transform="translate(1.6 2.6)" fill="${fill}"/>${marks}</g>`;
    },
  ];
  return passes.map((draw) => pieces.map((piece) => (piece.moves ?? String)(draw(piece))).join('')).join('');
}

/** A soft patch of shadow or light. */
export const soft = (x: number, y: number, width: number, height: number, fill = 'shade', opacity = 1) =>
  `<ellipse cx="${x}" cy="${y}" rx="${width}" ry="${height}" fill="url(#${fill})" opacity="${opacity}"/>`;

/** An eye that looks ahead from under a straight lid; it shines a little. */
export const glare = (x: number, y: number, colour = '#ffd75e', size = 1) =>
  at(
    x,
    y,
    `<ellipse rx="17" ry="13" fill="${colour}" opacity=".2"/>${patch('M-14 -7C-6 -9 6 -4 13 5C6 8 -4 8 -9 3Z', ink)}${patch('M-9 -4C-3 -5 5 -1 9 4C3 6 -4 5 -7 1Z', colour)}${patch('M-1 -4C3 -3 4 0 2 5C-1 4 -2 0 -1 -4Z', ink)}<circle cx="-3" cy="-1.6" r="1.3" fill="#fff"/>`,
    0,
    size,
  );

/** A mild eye: large and dark, with its lashes. */
export const gaze = (x: number, y: number, colour = '#7fd8ff', size = 1) =>
  at(
    x,
    y,
    `${patch('M-10 -1C-6 -9 5 -9 10 2C5 7 -5 7 -10 -1Z', ink)}${patch('M-5 1C-2 5 4 5 7 2C5 -2 -2 -3 -5 1Z', colour)}<circle cx="-1" cy="-3" r="2" fill="#fff"/>${patch(licks('-16 -4 -4 -12 11 2', 1.6), ink)}`,
    0,
    size,
  );

/** Small clouds that a spirit walks on. */
export const wisps = (
  places: readonly (readonly [x: number, y: number, size: number])[],
  colour: string,
  line: string,
) =>
  places
    .map(([x, y, size]) =>
      at(
        x,
        y,
        `${soft(0, -8, 62, 24, 'glow', 0.55)}${patch(flow('-58 3!, -34 -3, -30 -15, -16 -19, -5 -11, 6 -25, 25 -23, 31 -8, 46 -5, 66 3!, 10 5'), colour, 0.86)}<path d="M-34 1C-24 0 -12 -2 -14 -10C-16 -15 -24 -13 -22 -8M4 1C20 1 28 -6 23 -14C18 -20 9 -15 13 -9" fill="none" stroke="${line}" stroke-width="2" stroke-linecap="round" opacity=".5"/>`,
        0,
        size,
      ),
    )
    .join('');
