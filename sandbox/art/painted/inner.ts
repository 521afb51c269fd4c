/*
 * Paints four scenes as SVG strings, each a list joined in painting order, from the back to the
 * front. The first two borrow a person from the figures and fit it into the scene by scaling; the
 * stone and the mask consist of paths alone. Light, cloth and stone follow the coat, while skin,
 * bone and gold keep their own colours.
 */
import { drawHead, drawPerson } from '../figures/figure';
import { type Person, personOf } from '../figures/Person';
import { palette } from '../palette';
import { mirrored } from '../svg';
import { at, bone, brass, type Coat, eye, gold, ink, part, patch, stroke } from './body';

/** What a cultivator works on in himself, and what he meets there. */

const { skin } = palette;
const shade = '#b97f62';

/**
 * The 0 is the turn, which has to be given because the size comes after it.
 */
const faceOf = (who: Person, x: number, y: number, size: number) =>
  at(x, y, drawHead(who, ['bare', 'face', 'brows', 'nose', 'mouth', 'hair']), 0, size);

/** A body like iron, with light in its channels, in the tub of its bath. */
export const strongBody = ({ fur, pale, far, line }: Coat) => {
  // Written for one side and mirrored later. The band follows the arm so that it lies around the
  // wrist.
  const arm =
    part(
      'M42 -160C78 -172 104 -146 104 -112C108 -92 112 -74 104 -54C98 -38 78 -34 64 -42C54 -50 62 -66 70 -72C72 -92 62 -108 44 -114Z',
      skin,
      shade,
    ) +
    stroke('M70 -128C82 -118 86 -106 82 -94M66 -70C76 -66 84 -64 94 -66', shade, 2.4, 0.7) +
    part('M62 -60C70 -52 92 -50 104 -62L106 -76C94 -66 76 -66 66 -76Z', far, line, 2);
  // The middle line and the branches of one side; mirrored supplies the other. The branches leave
  // at -128, -100 and -72, where three of the five round nodes sit, so keep both lists in step.
  const light =
    'M0 -156V-44M0 -128C-18 -134 -30 -132 -44 -146M0 -100C-16 -96 -28 -98 -34 -110M0 -72C-12 -70 -20 -72 -26 -80';
  // The ellipse is the inside of the tub and comes before the body, the front wall after it, so
  // the body stands between them. Their edges meet at -37 in the middle and at -52 on both sides;
  // a change to one needs the other.
  return [
    `<circle cy="-110" r="118" fill="${pale}" opacity=".16"/><circle cy="-110" r="104" fill="none" stroke="${fur}" stroke-width="3" opacity=".6"/>`,
    `<ellipse cy="-52" rx="112" ry="15" fill="${pale}" stroke="${line}" stroke-width="3"/>`,
    part(
      'M-58 -164C-30 -178 30 -178 58 -164C66 -130 54 -96 44 -40H-44C-54 -96 -66 -130 -58 -164Z',
      skin,
      shade,
    ),
    mirrored(
      stroke(
        'M4 -126C18 -116 38 -118 50 -134M14 -100H30M12 -82H28M12 -64H26M54 -160C48 -150 46 -142 48 -132',
        shade,
        2.6,
        0.7,
      ),
    ),
    mirrored(stroke(light, gold, 4, 0.85)),
    [-150, -128, -100, -72, -48]
      .map((y) => `<circle cy="${y}" r="6" fill="#fff3c4" stroke="${gold}" stroke-width="2.4"/>`)
      .join(''),
    mirrored(arm),
    part('M-112 -52Q0 -22 112 -52L98 -6Q0 10 -98 -6Z', fur, line),
    stroke('M-72 -42L-64 0M-26 -37L-23 3M26 -37L23 3M72 -42L64 0', line, 2, 0.5),
    part('M-108 -36Q0 -6 108 -36L105 -24Q0 6 -105 -24Z', far, line, 2),
    faceOf(personOf('body_nan4'), 0, -196, 0.66),
  ].join('');
};

/** The soul that leaves its body: it shines, and ends in wisps. */
export const soul = ({ fur, pale, far }: Coat) => {
  // The spread makes a copy, so the object from personOf keeps its own lift.
  const who = { ...personOf('soul_nan1'), lift: 34 };
  const wisps =
    'M-38 -112C-66 -76 -40 -46 -62 -8C-38 -20 -32 -40 -14 -46C-18 -22 -2 -14 2 6C14 -14 8 -36 24 -44C28 -24 44 -18 60 -4C58 -42 62 -76 38 -112Q0 -84 -38 -112Z';
  // The transform works from right to left: the figure goes up by 334, is halved, then goes up by
  // 40, so its y 334 lands on -40 and its 0 on -207. Opacity on the group fades the figure as a
  // whole, without its overlapping parts showing through each other. The wisps come later and veil
  // its lower end.
  return [
    `<circle cy="-130" r="112" fill="${pale}" opacity=".22"/><circle cy="-130" r="92" fill="${pale}" opacity=".22"/>`,
    stroke('M-104 -60C-132 -120 -98 -196 -50 -216M104 -60C132 -120 98 -196 50 -216', fur, 4, 0.6),
    `<g opacity=".86" transform="translate(0 -40) scale(.5) translate(0 -334)">${drawPerson(who)}</g>`,
    patch(wisps, fur, 0.7) + patch(wisps, '#fff', 0.35),
    [
      [-78, -190, 7],
      [86, -170, 5],
      [-92, -104, 5],
      [74, -92, 7],
      [0, -244, 6],
    ]
      .map(
        ([x, y, size]) =>
          `<circle cx="${x}" cy="${y}" r="${size}" fill="#fff" stroke="${far}" stroke-width="1.6"/>`,
      )
      .join(''),
  ].join('');
};

/** A stone in which a god sleeps. */
export const godStone = ({ fur, pale, far, line }: Coat) => {
  // Points up from the origin, which is then put at the centre of the halo. Twelve turns of 30
  // degrees close the circle, and each ray starts at 96, just outside the ring of 88.
  const ray = patch('M-6 -96L0 -126L6 -96Z', pale, 0.7);
  // The light and dark facets reuse corners of the stone's outline, and the thin lines run along
  // their edges. Moving a corner means changing all of these paths.
  return [
    `<circle cy="-126" r="92" fill="url(#glow)"/><circle cy="-126" r="88" fill="none" stroke="${pale}" stroke-width="2.4" opacity=".6"/>`,
    ...Array.from({ length: 12 }, (_, index) => at(0, -126, ray, index * 30)),
    mirrored(part('M44 -150L72 -116V-62L52 -34L30 -60Z', far, line)),
    part('M0 -238L48 -190V-66L0 -14L-48 -66V-190Z', fur, line),
    patch('M0 -238L-48 -190V-66L-16 -82V-178Z', '#fff', 0.4),
    patch('M48 -190V-66L0 -14V-70L20 -84V-176Z', far, 0.7),
    stroke(
      'M0 -238L-16 -178V-82L0 -14M0 -238L20 -176V-84L0 -14M-48 -190L-16 -178L20 -176L48 -190',
      line,
      1.8,
      0.6,
    ),
    patch('M-4 -160C-12 -140 -12 -118 2 -104C16 -118 14 -140 6 -160Z', '#fff', 0.75),
  ].join('');
};

/** The face that demons wear. */
export const demonMask = ({ fur, pale, far, line }: Coat) =>
  [
    mirrored(
      part('M38 -176C70 -186 96 -214 92 -256C130 -224 128 -160 76 -138Z', bone, '#5a4020') +
        stroke('M76 -186L94 -172M88 -206L108 -194', '#5a4020', 2.4),
    ),
    mirrored(part('M70 -130L118 -152L104 -96L74 -84Z', far, line)),
    part('M-78 -150C-70 -196 70 -196 78 -150C86 -96 62 -30 0 -4C-62 -30 -86 -96 -78 -150Z', fur, line),
    patch(
      'M-64 -148C-54 -178 -20 -184 0 -182C-34 -160 -50 -120 -50 -76C-62 -98 -70 -124 -64 -148Z',
      pale,
      0.45,
    ),
    part('M0 -184L18 -152L0 -124L-18 -152Z', gold, brass),
    mirrored(
      part('M10 -126C26 -150 54 -156 72 -144C62 -134 44 -122 14 -112Z', ink, line, 2) +
        eye(36, -106, '#ffd75e', 10),
    ),
    part('M-12 -92Q0 -104 12 -92L16 -74Q0 -64 -16 -74Z', far, line, 2),
    patch('M-46 -60Q0 -74 46 -60Q34 -24 0 -20T-46 -60Z', '#4a1216'),
    patch('M-40 -62L-32 -34L-22 -66ZM40 -62L32 -34L22 -66ZM-14 -67L-8 -52L0 -68L8 -52L14 -67Z', bone),
    mirrored(stroke('M58 -80C54 -62 46 -50 40 -42', gold, 4)),
  ].join('');
