/*
 * Builds scenes with one or more people as strings of SVG markup. Looks come from personOf under a
 * fixed name, at times with single traits replaced, and cloth colours come from the coat passed in
 * or are fixed in the scene. Whole figures go through standing, which first lifts a person by 334
 * so that the feet lie at y 0 and then scales, so no size moves them off the ground. Other scenes
 * set a head on a body made of paths. Nothing is kept between calls; what is joined later covers
 * what came before, so the order of the pieces is the stacking order.
 */
import { drawHead, drawPerson, type HeadLayer } from '../figures/figure';
import { backHair } from '../figures/hair';
import { type Person, personOf } from '../figures/Person';
import { robeParts } from '../figures/robe';
import { palette } from '../palette';
import { flipped, mirrored } from '../svg';
import { at, brass, type Coat, coatOf, eye, gold, part, patch, red, stroke } from './body';
import { cutStone } from './riches';

const ink = '#26343a';
const { skin } = palette;
const features: readonly HeadLayer[] = ['face', 'brows', 'eyes', 'nose', 'mouth'];

/** A head of this size, with the middle of its face here; who meditates keeps the eyes closed. */
function headOf(who: Person, x: number, y: number, size: number, dozes = false): string {
  const seen = features.filter((layer) => !dozes || layer !== 'eyes');
  return at(x, y, drawHead(who, ['bare', ...seen, 'hair']), 0, size);
}

/** Somebody whole, with the feet here. */
const standing = (who: Person, x: number, size: number) =>
  `<g transform="translate(${x} 0) scale(${size}) translate(0 -334)">${drawPerson(who)}</g>`;

/** A cultivator who sits with crossed legs, the hands on the knees, in the light that gathers around. */
export const meditator = ({ fur, pale, far, line }: Coat) => {
  const who = personOf('seated_nan1');
  const robe = '#f4f1e6';
  const sleeve = part(
    'M-26 -134C-52 -128 -62 -98 -80 -62C-88 -46 -92 -40 -88 -32C-74 -22 -58 -26 -46 -34C-38 -56 -32 -78 -22 -92Z',
    robe,
    ink,
  );
  // One knee is drawn and mirrored supplies the other. The path runs on to x 20, past the middle,
  // so that the two overlap and leave no gap under the robe.
  const knee = part(
    'M-4 -40C-44 -54 -104 -44 -118 -20C-122 -6 -104 0 -84 0H20C10 -14 4 -30 -4 -40Z',
    robe,
    ink,
  );
  // From back to front. The back hair comes before the robe, yet shares the place and size of the
  // head at the end (0, -176, 0.72); change one without the other and the hair no longer meets the
  // head. The hands follow the sleeves and their hems, so they lie on top of the cloth.
  return [
    `<circle cy="-124" r="96" fill="${pale}" opacity=".2"/><circle cy="-124" r="80" fill="none" stroke="${fur}" stroke-width="3" opacity=".75"/><circle cy="-124" r="88" fill="none" stroke="${pale}" stroke-width="1.6" opacity=".7"/>`,
    at(0, -176, backHair(who), 0, 0.72),
    mirrored(knee),
    mirrored(stroke('M-100 -16Q-60 -36 -16 -22M-84 -6Q-50 -18 -10 -8', ink, 1.8, 0.3)),
    part('M-34 -134Q0 -148 34 -134L40 -40Q0 -20 -40 -40Z', robe, ink),
    patch('M-12 -140L0 -96L12 -140Z', '#fff'),
    stroke('M-15 -140L2 -100M15 -140L-24 -62', far, 8),
    part('M-38 -66Q0 -54 38 -66L39 -52Q0 -38 -39 -52Z', fur, line),
    mirrored(sleeve),
    mirrored(stroke('M-87 -36Q-68 -24 -47 -36', far, 6)),
    mirrored(part('M-80 -30C-86 -20 -76 -12 -66 -14Q-56 -18 -56 -28Z', skin, '#cf9b7e', 1.4)),
    headOf(who, 0, -176, 0.72, true),
  ].join('');
};

/** Bride and groom. */
export const couple = () => {
  // Within this function the name hides the imported thread colour: here it is a whole outfit,
  // taken from a third person, so that the two match while each keeps a face of their own. Both
  // are placed at -52, and flipped carries the second one over to the other side.
  const red = personOf('bride_nv7').outfit;
  return (
    standing({ ...personOf('groom_nan3'), outfit: red, pose: 0 }, -52, 0.6) +
    flipped(standing({ ...personOf('bride_nv4'), outfit: red }, -52, 0.58)) +
    patch(
      'M0 -214C-10 -232 -34 -222 -26 -204C-22 -194 -8 -186 0 -178C8 -186 22 -194 26 -204C34 -222 10 -232 0 -214Z',
      '#e2564d',
    )
  );
};

/** Somebody on a long way, with a staff and a bundle. */
export const traveller = ({ fur, line }: Coat) => {
  const who = { ...personOf('far_nan2'), lift: 24 };
  const bundle = part(
    'M-62 -168C-84 -160 -90 -128 -74 -112C-58 -102 -34 -108 -32 -130C-30 -156 -44 -172 -62 -168Z',
    fur,
    line,
  );
  // The bundle comes first and so hangs behind the back, while the staff passes in front. Its two
  // strokes, 8 and 4.4 wide, leave a dark rim of 1.8 on either side.
  return `${bundle}${standing(who, 0, 0.6)}${stroke('M88 0L70 -226', '#4a2f1c', 8)}${stroke('M88 0L70 -226', '#a9794a', 4.4)}${part('M66 -214C52 -206 52 -192 62 -186C58 -176 66 -164 78 -166C88 -168 90 -180 82 -188C86 -198 80 -212 66 -214Z', '#d79a3f', '#6b431a', 1.8)}`;
};

/** A spirit child with the ears of a cat, at full speed. */
export const runner = ({ fur, pale, far, line }: Coat) => {
  const who = personOf('runner_nv2');
  // An outlined limb from one open path: the wide stroke shows 2.5 on either side of the narrow
  // one, as (25 - 20) / 2.
  const leg = (path: string, colour: string) => stroke(path, line, 25) + stroke(path, colour, 20);
  const shoe = (x: number, y: number, turn: number) =>
    at(x, y, part('M-12 -10H8C20 -8 28 0 28 8H-12Z', line, ink), turn);
  const ear =
    part('M-34 -34L-44 -78Q-18 -70 -8 -48Z', who.hair, ink) +
    patch('M-31 -42L-37 -66Q-22 -62 -16 -50Z', '#f3a9a4');
  // The far leg and arm go behind the trunk, the near arm in front. The head takes three passes at
  // one place and size, which must stay equal: back hair, ears and bare head, then the features,
  // then the front hair. Hair style 2 serves behind and style 1 in front, so each pass gets its
  // own copy of the person.
  return [
    stroke('M-34 -70C-74 -66 -84 -100 -110 -92', ink, 13),
    stroke('M-34 -70C-74 -66 -84 -100 -110 -92', who.hair, 8.6),
    leg('M-14 -62L-52 -44L-88 -58', far),
    shoe(-92, -62, 78),
    stroke('M4 -116L-36 -96L-62 -112', line, 20) + stroke('M4 -116L-36 -96L-62 -112', far, 15),
    leg('M14 -60L54 -50L50 -14', fur),
    shoe(52, -8, -8),
    part('M-22 -132C-34 -100 -44 -76 -46 -54C-22 -38 22 -36 46 -50C44 -80 40 -110 30 -134Z', fur, line),
    stroke('M-44 -58C-20 -42 22 -40 45 -54', pale, 6),
    part('M-34 -92Q2 -76 39 -90L41 -76Q0 -62 -39 -78Z', pale, line, 1.8),
    stroke('M18 -118L54 -96L82 -118', line, 20) + stroke('M18 -118L54 -96L82 -118', fur, 15),
    `<circle cx="86" cy="-122" r="9" fill="${skin}" stroke="#cf9b7e" stroke-width="1.6"/>`,
    at(
      10,
      -172,
      at(-5, 4, backHair({ ...who, hairStyle: 2 }), 34, 0.9) + mirrored(ear) + drawHead(who, ['bare']),
      0,
      0.98,
    ),
    at(10, -172, drawHead(who, features), 0, 0.98),
    at(10, -172, drawHead({ ...who, hairStyle: 1 }, ['hair']), 0, 0.98),
  ].join('');
};

/** Three who travel together. */
export const friends = () =>
  standing(personOf('friend_nv5'), -78, 0.52) +
  flipped(standing(personOf('friend_nan4'), -78, 0.53)) +
  standing(personOf('friend_nan1'), 0, 0.6);

/** Somebody who has won, with lifted arms on the highest step. */
export const champion = ({ fur, pale, line }: Coat) =>
  [
    part('M-112 0V-34H112V0Z', fur, line),
    part('M-44 0V-62H44V0Z', pale, line),
    stroke('M-6 -44L2 -50V-14', line, 6),
    at(0, -60, standing({ ...personOf('winner_nan7'), lift: 118 }, 0, 0.48)),
  ].join('');

/** The old man under the moon, who ties couples together with a red thread. */
export const matchmaker = () => {
  const who = { ...personOf('moon_nan55'), beard: 2, lift: 20 };
  // The transform matches that of standing at size 0.6, written out because two drawings share it.
  // The second one paints the beard alone once more, so that it lies over the rest of the figure;
  // the thread then runs in front of both.
  return [
    `<circle cy="-150" r="92" fill="#fff3c4" opacity=".4"/>`,
    `<g transform="scale(.6) translate(0 -334)">${drawPerson(who)}${drawPerson(who, ['beard'])}</g>`,
    stroke(
      'M-90 -66C-88 -54 -96 -54 -94 -64C-66 -18 -22 -34 0 -34C22 -34 66 -18 94 -64C96 -54 88 -54 90 -66',
      red,
      3,
    ),
    patch('M0 -38C-6 -46 -18 -40 -14 -31C-12 -26 -4 -21 0 -17C4 -21 12 -26 14 -31C18 -40 6 -46 0 -38Z', red),
  ].join('');
};

/** A merchant under a hood, who opens his cloak for a moment: it is lined with what he has. */
export const hoodedMerchant = ({ fur, pale, far, line }: Coat) => {
  const { outfit, ...looks } = personOf('merchant_nan1');
  // Three colours are replaced and whatever else the outfit holds stays. The spread makes a new
  // object, so the one from personOf is not altered.
  const dress = { ...outfit, robe: '#c79a5a', under: '#f1e2bd', trim: '#5a3a5a' };
  const who: Person = { ...looks, outfit: dress, mouth: 2, beard: 1 };
  const { skirt, torso, front } = robeParts(who);
  const flask = (x: number, y: number, glass: string) =>
    at(
      x,
      y,
      stroke('M0 -17V-11', gold, 2) +
        part('M-3 -12H3V-6C10 -3 11 8 5 11H-5C-11 8 -10 -3 -3 -6Z', glass, ink, 1.6) +
        patch('M-5 0Q-5 -3 -2 -4V6Q-5 5 -5 0Z', '#fff', 0.7),
    );
  const scroll = (x: number, y: number, turn: number) =>
    at(x, y, part('M-5 -13H5V13H-5Z', '#f3e3b8', ink, 1.6) + stroke('M-5 0H5', red, 4), turn);
  const gem = (x: number, y: number, tone: 'cyan' | 'red' | 'green', size: number) =>
    at(x, y, cutStone(coatOf(tone)), 0, size);
  const hand = (x: number, y: number, turn: number) =>
    at(x, y, part('M-8 -5C-3 -10 8 -9 10 -3C11 4 5 8 -2 8C-9 7 -11 0 -8 -5Z', skin, '#b97f62', 1.6), turn);
  // Lining, robe and wares come first, then the two cloak halves that frame them, and the hood
  // last. The half-opaque shadow must follow the head to darken the upper face, and the bright
  // eyes must follow the shadow, or it would dim them too. The fills crease, ridge and glow are
  // looked up by id, so the document that takes this markup has to define them.
  return [
    part(
      'M-30 -170C-66 -156 -100 -110 -110 -2Q-50 12 0 4Q50 12 92 0C88 -70 66 -140 30 -170Z',
      '#3a2233',
      line,
    ),
    `<path d="M-60 -130L-92 0L-78 2ZM-48 -120L-60 4L-46 4Z" fill="url(#crease)"/>`,
    `<g transform="scale(.54 .58) translate(0 -334)">${skirt}${torso}${front}</g>`,
    flask(-54, -104, '#7fd0a8') + scroll(-72, -84, 12) + flask(-52, -66, '#f08a6a'),
    gem(-74, -42, 'red', 0.1) + scroll(-54, -30, -8) + flask(-88, -18, '#9a8af0'),
    part(
      'M-24 -172C-60 -168 -88 -146 -98 -118C-110 -80 -114 -40 -112 0L-99 3C-99 -40 -96 -76 -86 -106C-74 -126 -54 -136 -28 -140Z',
      fur,
      line,
    ),
    stroke('M-96 -108C-103 -70 -104 -36 -103 0', gold, 2.4),
    hand(-92, -112, -50),
    part('M10 -170C46 -168 62 -140 74 -100C86 -62 94 -30 94 0Q66 12 36 4C40 -60 34 -120 6 -156Z', fur, line),
    `<path d="M44 -130L50 6L64 7ZM60 -110L72 6L84 4Z" fill="url(#crease)"/><path d="M30 -150L42 6L48 6ZM66 -112L86 2L90 1Z" fill="url(#ridge)"/>`,
    stroke('M9 -156C36 -118 42 -60 38 4', gold, 3),
    `<circle cx="62" cy="-128" r="46" fill="url(#glow)"/>`,
    gem(62, -112, 'cyan', 0.17),
    part('M26 -142C44 -138 52 -122 54 -108L74 -106C76 -92 60 -82 46 -86C30 -92 22 -110 20 -126Z', far, line),
    hand(66, -103, 10),
    part(
      'M0 -254C-34 -250 -46 -214 -40 -180C-46 -172 -44 -160 -34 -156Q0 -138 34 -156C44 -160 46 -172 40 -180C46 -214 34 -250 0 -254Z',
      fur,
      line,
    ),
    patch('M-4 -248C-30 -240 -38 -212 -34 -182L-28 -184C-30 -212 -22 -234 -4 -248Z', pale, 0.7),
    part('M0 -236C-22 -232 -29 -206 -25 -182Q0 -158 25 -182C29 -206 22 -232 0 -236Z', '#1d1a26', line),
    at(0, -198, drawHead(who, ['bare', ...features, 'beard']), 0, 0.54),
    patch('M0 -236C-22 -232 -29 -206 -25 -190Q0 -208 25 -190C29 -206 22 -232 0 -236Z', '#1d1a26', 0.72),
    eye(-7, -197, '#ffd75e', 2.6) + eye(7, -197, '#ffd75e', 2.6),
    part('M-14 -156L0 -148L14 -156L9 -142H-9Z', gold, brass, 1.8),
  ].join('');
};

/** Two who give each other their hands. */
export const handshake = ({ fur, pale, far, line }: Coat) => {
  // Drawn for the left side, with flipped making the right one. The hem starts at x -76, before
  // the cloth ends at -60, and so covers the seam.
  const sleeve = (cloth: string, hem: string) =>
    part('M-146 -176C-120 -168 -96 -152 -72 -140L-60 -58C-92 -44 -120 -40 -146 -24Z', cloth, line) +
    part('M-76 -142L-56 -136L-44 -62L-64 -56Z', hem, line, 1.8);
  const finger = (path: string) => stroke(path, '#b97f62', 25) + stroke(path, skin, 20);
  // The palm hides the inner ends of both sleeves. The three fingers lie about 20 apart but are 25
  // wide with their rims, so each later one overlaps the one before and the dark edge between them
  // stays visible.
  return [
    `<circle cy="-104" r="110" fill="url(#glow)" opacity=".7"/>`,
    sleeve(fur, gold),
    flipped(sleeve(far, pale)),
    part('M-52 -128C-20 -146 16 -142 52 -126V-70C20 -52 -16 -50 -48 -66Z', skin, '#b97f62'),
    finger('M34 -118L-20 -116'),
    finger('M38 -99L-26 -96'),
    finger('M38 -80L-20 -76'),
    finger('M-30 -124Q-8 -146 18 -138'),
  ].join('');
};
