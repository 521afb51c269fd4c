import { palette } from '../palette';
import { cloth, lit, shaded } from './cloth';
import { drawHead, type HeadLayer, onBody } from './figure';
import { backHair } from './hair';
import { bowing, breathing, joint } from './joints';
import type { Person } from './Person';
import { blade, lifted, robeParts } from './robe';
import { between, rounded, type Turn, turned } from './turned';

/**
 * Somebody on guard, who looks to the right at his foe and is seen aslant: one shoulder is nearer than the other, the
 * sword is in the hand ahead, and the other hand guards the chest.
 */

/** Below the waist the robe follows the legs: the knee ahead bends, and the rear foot stands far back. */
const bodyTurn: Turn = (x, y) => {
  const down = between(0, (y - 126) / 200, 1);
  const stance = x > 0 ? 17 * Math.sin(down * 2.8) : -32 * down ** 1.5;
  return [rounded(x * 0.93, 46 + down * 32, 9) + stance * Math.min(1, Math.abs(x) / 24), y];
};

/** Who kneels has his feet under him. */
const boot = (x: number, share: number) =>
  joint(
    'step',
    x * 0.4,
    170,
    `<g style="opacity:calc(1 - 6*var(--kneel,0))"><path transform="translate(${x} 0)" d="M-13 262L-14 322Q-15 335 -6 335H20Q23 327 12 323Q5 319 6 310L8 262Z" fill="${palette.inkSoft}" stroke="${palette.ink}"/><path transform="translate(${x} 0)" d="M-13 332H20" stroke="${palette.white}" stroke-width="3.4"/></g>`,
    share,
  );

export const blinking = (eyes: string) => `<g style="opacity:calc(1 - var(--blink,0))">${eyes}</g>`;

export const nodding = (head: string) => breathing(bowing(joint('head', 0, 38, head)));

const fist = `<path d="M-7.4 -5C-10 4 -9.6 13 -3 16C4 18 9.6 13 9 4L7.4 -5Z" fill="${palette.skin}" stroke="#c4866c" stroke-width="1.2" stroke-linejoin="round"/><path d="M-7 5.4H2.4M-6.4 10H2" stroke="#c4866c" stroke-width="1" stroke-linecap="round"/>`;

interface Hold {
  shoulder: readonly [x: number, y: number];
  /** How the upper arm and the forearm are held on guard, in degrees; below 0 is ahead. */
  upper: number;
  fore: number;
  held?: string;
}

/** An arm that bends at the elbow. The wide sleeve hangs from the forearm, and swings. */
function arm(
  person: Person,
  name: 'arm' | 'off',
  { shoulder: [x, y], upper, fore, held = '' }: Hold,
): string {
  const { robe, trim } = person.outfit;
  const [ahead, elbow] = name === 'arm' ? ([-1, 'elbow'] as const) : ([1, 'fold'] as const);
  const sleeve =
    'M-15 -6C-19 12 -34 30 -58 44C-70 52 -70 62 -60 68C-40 74 -14 72 10 64C14 40 16 14 14 -6Q0 -17 -15 -6Z';
  const forearm = [
    held,
    `<g transform="translate(0 66)">${fist}</g>`,
    `<g style="transform:skewY(calc(.7deg*var(--tail,0)))">${cloth(sleeve, robe)}${shaded('M-12 8C-18 28 -36 44 -54 58L-44 64C-30 50 -14 34 -8 10Z')}${lit('M8 -4C10 20 8 44 5 62L-4 64C0 44 3 20 1 -2Z')}<path d="M-64 55Q-60 66 -44 67.4C-28 69 -8 67 9.4 61" fill="none" stroke="${trim}" stroke-width="6.4"/></g>`,
  ].join('');
  const whole =
    cloth('M-17 -4C-20 20 -19 44 -15 66Q0 76 15 64C18 44 18 18 15 -6Q0 -18 -17 -4Z', robe) +
    lit('M9 -6C12 16 12 40 9 62L1 66C4 44 5 20 2 -8Z') +
    `<g transform="translate(0 60) rotate(${fore})">${joint(elbow, 0, 0, forearm, ahead)}</g>`;
  return breathing(
    bowing(`<g transform="translate(${x} ${y}) rotate(${upper})">${joint(name, 0, 0, whole, ahead)}</g>`),
  );
}

/** The ends of the sash that fly behind. */
const ribbons = ({ outfit: { sash } }: Person) =>
  joint(
    'tail',
    -20,
    126,
    cloth(
      'M-18 122C-46 128 -56 150 -78 152C-92 154 -98 166 -112 164C-100 178 -86 170 -74 168C-50 166 -42 146 -16 134Z',
      sash,
      1,
    ) +
      cloth(
        'M-18 126C-36 140 -40 166 -58 178C-70 186 -70 200 -84 206C-68 212 -58 200 -50 188C-34 172 -30 150 -14 136Z',
        sash,
        1,
      ),
    1.5,
  );

/** The hair of somebody on guard, as it falls on his back. */
const hairBehind = (person: Person) =>
  nodding(onBody(joint('tail', 0, 0, `<g transform="translate(-5 0) skewX(-7)">${backHair(person)}</g>`)));

/** All but the face: what is behind the neck, with what falls on the back, and what hides it. */
export function guardingBody(person: Person, onBack = hairBehind(person)): [behind: string, before: string] {
  const { skirt, torso, front, mantle } = robeParts(person);
  const { woman, armed } = person;
  const wide = woman ? 22 : 29;
  const sword = `<g transform="translate(0 74) rotate(104) translate(0 -15)">${blade(person)}</g>`;
  const held = armed ? joint('point', 0, 74, sword, -1) : '';
  const upper = armed ? -4 : 14;
  return [
    ribbons(person) + onBack + arm(person, 'arm', { shoulder: [wide - 3, 60], upper, fore: -76, held }),
    [
      boot(-50, 0.3) + boot(27, -0.3),
      lifted(`<g transform="translate(0 5) scale(1 .962)">${turned(skirt, bodyTurn)}</g>`),
      breathing(bowing(turned(torso, bodyTurn))),
      lifted(turned(front, bodyTurn)),
      arm(person, 'off', { shoulder: [-wide, 62], upper: 22, fore: -104 }),
      breathing(bowing(turned(mantle, bodyTurn))),
    ].join(''),
  ];
}

/** The extras are for those who wear them. */
export function fighter(person: Person, extras: readonly HeadLayer[] = []): string {
  const [behind, before] = guardingBody(person);
  const worn = (layer: HeadLayer) => (extras.includes(layer) ? drawHead(person, [layer]) : '');
  const head = [
    drawHead(person, ['face', 'brows']) + blinking(drawHead(person, ['eyes'])),
    drawHead(person, ['nose', 'mouth']) + worn('beard'),
    drawHead(person, ['hair']) + worn('ornament'),
  ].join('');
  return behind + nodding(onBody(drawHead(person, ['bare']))) + before + nodding(onBody(head));
}
