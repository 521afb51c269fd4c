import { mix, palette } from '../palette';
import { mirrored } from '../svg';
import { band, border, cloth, lit, shaded } from './cloth';
import { guardingBody, nodding } from './fighter';
import { drawHead, onBody } from './figure';
import { bowing, joint } from './joints';
import type { Outfit } from './outfits';
import { type Person, personOf } from './Person';
import { restingRobe } from './robe';

/**
 * Who may be anybody: a broad hat of bamboo with a veil hides face and hair, and a cloak the clothes. So he stands for
 * all players where a clip knows of them only whether they are men or women. From afar, on maps, he goes without the veil.
 */

const silk: Outfit = {
  robe: '#f3e6e2',
  under: palette.white,
  trim: '#b4526a',
  sash: '#8e3a54',
  thread: palette.goldLight,
  motif: 'petal',
};

const linen: Outfit = {
  robe: '#86a3b1',
  under: '#f0f3ee',
  trim: '#2d5166',
  sash: palette.goldDark,
  thread: palette.goldLight,
};

/** A man or a woman, as the name says, in the clothes of somebody on his way. */
function traveller(name: string): Person {
  const person = personOf(name);
  return { ...person, outfit: person.woman ? silk : linen, pose: 0, armed: true };
}

const straw = { light: '#f4e2b2', colour: '#dcb671', deep: '#85602d' };

/** The hat of women is flat and wide, that of men steep, with a point. */
function hat({ woman, outfit: { trim } }: Person): string {
  const [reach, brim, top] = woman ? [68, -16, -56] : [60, -12, -76];
  const near = (share: number, down = 0.6) =>
    `${Math.round(reach * share)} ${Math.round(top + (brim - top) * down)}`;
  const crown = `M${-reach} ${brim}C-${near(0.62, 0.72)} -${near(0.26, 0.3)} -5 ${top}Q0 ${top - 5} 5 ${top}C${near(0.26, 0.3)} ${near(0.62, 0.72)} ${reach} ${brim}Q0 ${brim + 20} ${-reach} ${brim}Z`;
  const ribs = [-0.74, -0.46, -0.2, 0.06, 0.34, 0.62].map(
    (at) =>
      `M${at * 6} ${top + 2}Q${near(at * 0.46, 0.55)} ${Math.round(reach * at)} ${Math.round(brim + 9 * (1 - at * at))}`,
  );
  const ring = (share: number) => {
    const [x, y] = [Math.round(reach * share), Math.round(top + (brim - top) * share ** 0.75)];
    return `M${-x} ${y}Q0 ${Math.round(y + 19 * share)} ${x} ${y}`;
  };
  return [
    `<path d="M${-reach + 4} ${brim}Q0 ${brim - 13} ${reach - 4} ${brim}Q0 ${brim + 20} ${-reach + 4} ${brim}Z" fill="${straw.deep}"/>`,
    cloth(crown, straw.colour, 1.8),
    `<path d="${ribs.join('')}${ring(0.4)}${ring(0.7)}" fill="none" stroke="${straw.deep}" stroke-opacity=".55" stroke-width="1"/>`,
    `<path d="M-3 ${top + 2}C-${near(0.3, 0.34)} -${near(0.6, 0.74)} ${-reach + 7} ${brim}L${-reach * 0.5} ${brim + 6}C-${near(0.36, 0.74)} -${near(0.14, 0.4)} -1 ${top + 2}Z" fill="${straw.light}" opacity=".6"/>`,
    band(`M${-reach + 1} ${brim + 0.5}Q0 ${brim + 20} ${reach - 1} ${brim + 0.5}`, trim, 3),
    `<path d="M-4 ${top + 1}Q0 ${top - 12} 4 ${top + 1}Z" fill="${trim}" stroke="${mix(trim, palette.ink, 0.5)}"/>`,
  ].join('');
}

/**
 * Thin cloth that hangs from the brim: to the neck of men, and over the shoulders of women. One sees that there is a head
 * behind it, and no more.
 */
function veil({ woman, outfit: { trim } }: Person): string {
  const gauze = woman ? '#fff8f6' : '#5f7f90';
  const edge = mix(gauze, trim, 0.5);
  const hem = woman ? 'M-61 74C-40 92 -20 96 2 95C24 94 42 88 58 70' : 'M-50 46Q0 63 50 46';
  const all = woman
    ? `${hem}C52 50 37 40 36 18Q36 4 43 -9H-43Q-36 4 -37 20C-39 42 -55 52 -61 74Z`
    : `${hem}C44 28 41 14 43 -9H-43C-41 14 -44 28 -50 46Z`;
  const folds = woman
    ? 'M-34 -4C-26 30 -34 52 -46 82M-19 0C-14 34 -20 60 -26 91M25 -2C18 30 22 58 31 90M33 -4C27 28 34 50 47 78M6 44Q7 70 3 93'
    : 'M-34 -4L-39 48M-24 -3L-27 50M-13 0L-15 53M15 0L17 53M26 -3L29 50M35 -4L41 47';
  return [
    `<path d="M-25 -12C-29 14 -16 36 2 39C20 36 31 14 28 -12Z" fill="${mix(trim, palette.ink, 0.5)}"/>`,
    `<path d="${all}" fill="${gauze}" fill-opacity=".84"/>`,
    `<path d="${all}" fill="url(#aslant)" stroke="${edge}" stroke-linejoin="round"/>`,
    `<path d="${folds}" fill="none" stroke="${edge}" stroke-opacity=".5" stroke-width="2"/>`,
    band(hem, trim, 2.6),
  ].join('');
}

/** The hat with its veil, which hide all of a head. */
const veiled = (person: Person) =>
  `<g transform="rotate(3)">${joint('tail', 0, -10, veil(person), 0.5)}${hat(person)}</g>`;

/** A short cape on the shoulders of men, clasped before the throat. */
function cape({ outfit: { robe, trim, thread } }: Person): string {
  const hem = 'C-74 110 -22 102 -5 82';
  const side = `M-2 40C-18 40 -44 44 -50 56Q-60 70 -60 92${hem}C-8 72 -6 58 -2 40Z`;
  const clasp = `<circle cy="52" r="5" fill="url(#gold)" stroke="${palette.goldDark}"/>`;
  return mirrored(cloth(side, mix(robe, trim, 0.35), 1.6) + border(`M-60 92${hem}`, trim, 4, thread)) + clasp;
}

/** The cloak that flies behind; seen from there, it hides all the rest. */
function mantle({ outfit: { robe, trim, thread } }: Person): string {
  const colour = mix(robe, trim, 0.35);
  const fall =
    'M-4 42C-30 42 -44 54 -46 74C-52 140 -66 220 -98 286C-84 300 -76 288 -62 300C-50 312 -38 300 -24 312C-10 322 4 308 18 314C34 320 46 306 60 310C72 310 80 298 92 296C72 220 58 140 49 74C46 54 30 42 4 42Z';
  return [
    cloth(fall, colour, 2),
    shaded(
      'M-30 80C-34 160 -50 240 -70 296L-56 302C-40 240 -26 160 -22 80ZM-6 70C-8 160 -14 240 -22 310L-8 314C0 240 4 160 4 70ZM24 80C28 160 38 240 48 306L62 304C50 240 36 160 32 80Z',
    ),
    lit(
      'M-40 76C-46 150 -62 230 -88 284L-78 290C-56 230 -40 150 -34 76ZM12 72C14 160 20 240 26 312L36 310C30 240 22 160 18 72Z',
    ),
    border(
      'M-97 284C-84 297 -76 285 -62 297C-50 309 -38 297 -24 309C-10 319 4 305 18 311C34 317 46 303 60 307C72 307 80 295 91 293',
      trim,
      6,
      thread,
    ),
  ].join('');
}

/** From afar the face is seen under the hat, and from behind the hair that falls over the cloak. */
function hatted(person: Person): [coming: string, leaving: string] {
  const worn = `<g transform="rotate(3) translate(0 -15)">${hat(person)}</g>`;
  const hair = joint('tail', 0, -10, onBody(drawHead(person, ['backhair'])), 0.5);
  const nape = `<path d="M-29 -14C-33 16 -24 40 0 44C24 40 33 16 29 -14Z" fill="${person.hair}"/>`;
  const face = onBody(drawHead(person, ['bare', 'face', 'brows', 'eyes', 'nose', 'mouth', 'hair']));
  return [face + worn, nape + hair + worn];
}

/** Somebody who stands at ease, as seen from before and from behind. */
export function wanderer(name: string): [coming: string, leaving: string] {
  const person = traveller(name);
  const clothes = restingRobe(person);
  const cloak = joint('tail', 0, 50, mantle(person), 0.4);
  const [coming, leaving] = hatted(person);
  return [
    cloak + clothes + (person.woman ? '' : cape(person)) + coming,
    `${clothes}<g transform="scale(.86 1)">${cloak}</g>${leaving}`,
  ];
}

/** The same on guard, with a sword. */
export function armedWanderer(name: string): string {
  const person = traveller(name);
  // It lies on the ground around who kneels.
  const fall = `<g style="transform-origin:0 42px;transform:scaleY(calc(1 - .36*var(--kneel,0)))">${mantle(person)}</g>`;
  const cloak = bowing(joint('tail', 0, 50, `<g transform="rotate(11 0 50)">${fall}</g>`, 0.7));
  const [behind, before] = guardingBody(person, cloak);
  return behind + before + nodding(veiled(person));
}
