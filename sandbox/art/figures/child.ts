import { palette } from '../palette';
import { blinking, guardingBody } from './fighter';
import { drawHead, drawPerson, onBody } from './figure';
import { boysHair } from './hair';
import { joint } from './joints';
import type { Person } from './Person';
import { aslant } from './turned';

/**
 * Boys and girls have round cheeks, large eyes and their hair in two knots, and wear stronger colours than those who raise
 * them.
 */
function youngOf({ outfit: { over: _, ...dress }, ...who }: Person): Person {
  const outfit = { ...dress, robe: dress.trim, trim: palette.goldLight, sash: palette.red };
  return { ...who, outfit, hairStyle: who.woman ? 1 : 3 };
}

function headOf(young: Person): string {
  const girl: Person = { ...young, woman: true, hairStyle: 1, face: 1, brows: 0, eyes: 0, mouth: 0 };
  return [
    drawHead(girl, ['bare', 'face', 'brows']),
    `<g transform="translate(0 4) scale(1.06 1.16)">${blinking(drawHead(girl, ['eyes']))}</g>`,
    // Nose and mouth are smaller in their places, which lie to the right of the middle.
    `<g transform="translate(4.5 8) scale(.64)">${drawHead(girl, ['nose'])}</g>`,
    `<g transform="translate(3.7 9.6) scale(.7)">${drawHead({ ...girl, mouth: 1 }, ['mouth'])}</g>`,
    young.woman ? drawHead(girl, ['hair', 'ornament']) : aslant(boysHair(young)),
  ].join('');
}

/** The head of a grown-up on a short body: 280 high in all, with the face 205 above the ground. */
export function child(who: Person): string {
  const young = youngOf(who);
  const body = `<g transform="translate(0 40) scale(.82 .56) translate(0 -40)">${guardingBody(young).join('')}</g>`;
  // With short legs one comes down less on the knees.
  return `<g style="transform:translateY(calc(-16px*var(--kneel,0)))">${body}${joint('head', 0, 40, headOf(young))}</g>`;
}

/** A child as portraits show it, around the middle of the face. */
export function childBust(who: Person): string {
  const young = youngOf(who);
  const body = drawPerson(young, ['backhair', 'clothes']);
  return `<g transform="translate(0 32) scale(.78) translate(0 -32)">${body}</g>${onBody(headOf(young))}`;
}
