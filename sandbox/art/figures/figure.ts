import { backHair, frontHair } from './hair';
import { bareHead, beard, brows, eyes, face, mask, mouth, nose, ornament } from './head';
import { joint } from './joints';
import type { Person } from './Person';
import { robe, underclothes } from './robe';

/** The canvas of whole figures. */
export const figureSize = [440, 770] as const;

/** How large people are on it: a face is 76 high before. */
export const SCALE = 1.7;

/** What a figure is put together from, the rearmost first. */
const layers = {
  backhair: (person) => joint('tail', 0, 0, backHair(person)),
  body: (person: Person) => underclothes(person) + bareHead(person),
  clothes: robe,
  face,
  brows,
  eyes,
  nose,
  mouth,
  beard,
  hair: frontHair,
  ornament,
  mask,
} satisfies Record<string, (person: Person) => string>;

export type FigureLayer = keyof typeof layers;

const dressed: FigureLayer[] = [
  'backhair',
  'body',
  'clothes',
  'face',
  'brows',
  'eyes',
  'nose',
  'mouth',
  'hair',
];

/** A person, or some layers of one, around the middle of a face that is 76 high. */
export function drawPerson(person: Person, wanted: readonly FigureLayer[] = dressed): string {
  return wanted.map((layer) => layers[layer](person)).join('');
}

/** Where the middle of the face stands on the canvas of figures; men stand a little lower. */
export const faceOnFigure = ({ woman }: Person) => ({ x: figureSize[0] / 2, y: woman ? 140 : 170 });

/** A drawing in the size of figures, with the middle of the face at this place. */
export const placed = (drawing: string, x: number, y: number) =>
  `<g transform="translate(${x} ${y}) scale(${SCALE})">${drawing}</g>`;

export function drawFigure(person: Person, wanted?: readonly FigureLayer[]): string {
  const { x, y } = faceOnFigure(person);
  return placed(drawPerson(person, wanted), x, y);
}
