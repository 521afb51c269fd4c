import { backHair, frontHair } from './hair';
import { bareHead, beard, brows, eyes, face, mask, mouth, nose, ornament } from './head';
import { joint } from './joints';
import type { Person } from './Person';
import { restingRobe, robe, underclothes } from './robe';
import { aslant, jutting } from './turned';

/** The canvas of whole figures. */
export const figureSize = [440, 770] as const;

/** How large people are on it: a face is 61 high before. */
export const SCALE = 1.7;

/** Heads are drawn large, since many pictures show nothing else; on a body they are so much smaller. */
export const HEAD = 0.8;

/** What a head is put together from, the rearmost first. */
const headLayers = {
  backhair: (person) => joint('tail', 0, 0, backHair(person)),
  bare: (person) => aslant(bareHead(person)),
  face: (person) => aslant(face(person)),
  brows: (person) => aslant(brows(person)),
  eyes: (person) => aslant(eyes(person)),
  nose: (person) => jutting(nose(person)),
  mouth: (person) => jutting(mouth(person)),
  beard: (person) => jutting(beard(person)),
  hair: (person) => aslant(frontHair(person)),
  ornament: (person) => aslant(ornament(person)),
  mask: (person) => aslant(mask(person)),
} satisfies Record<string, (person: Person) => string>;

export type HeadLayer = keyof typeof headLayers;

/** A head, or some layers of one, around the middle of a face that is 76 high. */
export const drawHead = (person: Person, wanted: readonly HeadLayer[]) =>
  wanted.map((layer) => headLayers[layer](person)).join('');

/** What lies under the head. */
const bodyLayers = {
  body: (person: Person) => underclothes(person) + tilted(person, headLayers.bare(person)),
  clothes: (person: Person) => (person.lift !== undefined ? robe(person) : restingRobe(person)),
} satisfies Record<string, (person: Person) => string>;

export type FigureLayer = HeadLayer | keyof typeof bodyLayers;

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

/** Part of a head in the size that it has on a body. */
export const onBody = (head: string) => `<g transform="scale(${HEAD})">${head}</g>`;

/** Who stands at ease tilts the head, women a little more. */
const tilted = ({ woman }: Person, head: string) =>
  onBody(`<g transform="rotate(${woman ? 4 : 2.4})">${head}</g>`);

/** A person, or some layers of one, around the middle of the face. */
export const drawPerson = (person: Person, wanted: readonly FigureLayer[] = dressed): string =>
  wanted
    .map((layer) =>
      layer === 'body' || layer === 'clothes'
        ? bodyLayers[layer](person)
        : tilted(person, headLayers[layer](person)),
    )
    .join('');

/** Where the middle of the face stands on the canvas of figures; men stand a little lower. */
export const faceOnFigure = ({ woman }: Person) => ({ x: figureSize[0] / 2, y: woman ? 140 : 170 });

/** A drawing in the size of figures, with the middle of the face at this place. */
export const placed = (drawing: string, x: number, y: number) =>
  `<g transform="translate(${x} ${y}) scale(${SCALE})">${drawing}</g>`;

export function drawFigure(person: Person, wanted?: readonly FigureLayer[]): string {
  const { x, y } = faceOnFigure(person);
  return placed(drawPerson(person, wanted), x, y);
}
