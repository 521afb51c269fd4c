import type { Kind, Size } from '../Kind';
import { coatOf } from '../painted/body';
import { flyingDragon } from '../painted/serpents';
import { hues, type ToneName } from '../palette';
import { glow, moved, needle } from './light';

/**
 * What flies to its target with light behind it. It looks to the right, and its head is at 0. Whoever stands right sends it
 * to the left, which turns it upside down, so it is the same on both sides.
 */
interface Missile {
  size: Size;
  /** How far its head is from the right edge. */
  ahead: number;
  draw(): string;
}

/** The light that something leaves on its way: so long, and as high as itself. */
function tail(tone: ToneName, long: number, height: number): string {
  const [light, colour] = hues[tone];
  const streak = (length: number, thick: number, fill: string, opacity: number) => {
    const half = (thick / 2).toFixed(1);
    return `<path d="M${-length} 0Q${-length * 0.4} ${-half} 0 ${-half}Q${half} 0 0 ${half}Q${-length * 0.4} ${half} ${-length} 0Z" fill="${fill}" opacity="${opacity}"/>`;
  };
  return (
    streak(long, height, colour, 0.3) +
    streak(long * 0.86, height * 0.62, colour, 0.6) +
    streak(long * 0.7, height * 0.34, light, 0.85) +
    streak(long * 0.5, height * 0.14, '#fff', 1)
  );
}

/** A sword that flies with its point at 0, in its own light. */
export function flyingSword(tone: ToneName, long: number, trail = 1): string {
  const [light, colour, deep] = hues[tone];
  const s = long / 100;
  const light_ =
    trail > 0.02
      ? `<g opacity="${trail.toFixed(2)}">${moved(-8 * s, 0, tail(tone, 190 * s, 26 * s))}</g>`
      : '';
  return `${light_}<g transform="scale(${s.toFixed(2)})"><path d="M0 0L-14 -4.2H-80V4.2H-14Z" fill="#fff" stroke="${colour}" stroke-width="1.6"/><path d="M-2 0L-14 4.2H-80V0Z" fill="${light}"/><path d="M-79 -9Q-75 0 -79 9L-84 7V-7Z" fill="${colour}" stroke="${deep}" stroke-width="1.2"/><path d="M-84 -2.4H-100V2.4H-84Z" fill="${deep}"/></g>`;
}

const comet = (tone: ToneName, head: string, long: number, height: number): string =>
  tail(tone, long, height) + glow(tone, height * 0.9, 0.95) + head;

const icicle = () => {
  const [light, colour, deep] = hues.cyan;
  return `<g stroke="${deep}" stroke-width="1.5" stroke-opacity=".6"><path d="M40 0L-26 -15L-62 0Z" fill="${light}"/><path d="M40 0L-26 15L-62 0Z" fill="${colour}"/></g>`;
};

const dragon = () =>
  `${tail('blue', 230, 110)}${glow('blue', 110, 0.9, [-50, 0], 0.7)}${flyingDragon(coatOf('blue'))}`;

const qiBolt = () => {
  const rings = [-20, -52, -84].map(
    (x, index) =>
      `<ellipse cx="${x}" rx="${9 - index * 2}" ry="${27 - index * 6}" fill="none" stroke="${hues.mint[0]}" stroke-width="4" opacity="${0.9 - index * 0.2}"/>`,
  );
  return comet('jade', rings.join('') + needle(0, -50, 84, 20, '#fff'), 170, 44);
};

const star = () => {
  const rays = [0, 60, 120, 180, 240, 300].map((angle) => needle(angle, 4, 34, 13, '#fff'));
  return comet('cyan', rays.join(''), 190, 46);
};

const orb = () =>
  comet('gold', `<circle r="17" fill="#fff"/><circle r="17" fill="url(#tint-gold)" opacity=".5"/>`, 150, 54);

/** Three swords, and the light of many behind them. */
const swords = () =>
  [
    [-46, -27, 84],
    [-46, 27, 84],
    [0, 0, 124],
  ]
    .map(([x = 0, y = 0, long = 0]) => moved(x, y, flyingSword('gold', long)))
    .join('');

const thunderSword = () => {
  const spark = (y: number) =>
    `M-20 ${y}l-26 ${-y * 0.7}l-12 ${y}l-30 ${-y * 0.8}l-14 ${y * 0.9}l-34 ${-y * 0.4}`;
  return `${flyingSword('purple', 132)}<path d="${spark(20)}${spark(-20)}" fill="none" stroke="${hues.purple[0]}" stroke-width="3" stroke-linejoin="round"/>`;
};

const missiles = {
  star: { size: [250, 90], ahead: 46, draw: star },
  orb: { size: [220, 110], ahead: 56, draw: orb },
  qi: { size: [230, 90], ahead: 48, draw: qiBolt },
  icicle: { size: [230, 84], ahead: 48, draw: () => comet('cyan', icicle(), 180, 44) },
  thunder: { size: [280, 70], ahead: 10, draw: thunderSword },
  swords: { size: [270, 110], ahead: 10, draw: swords },
  dragon: { size: [320, 170], ahead: 70, draw: dragon },
} as const satisfies Record<string, Missile>;

export type MissileName = keyof typeof missiles;

const pictureOf = (name: string) => `zd_missile_${name}_png`;
const missileOf = (picture: string): Missile =>
  missiles[(/missile_([a-z]+)/.exec(picture)?.[1] ?? 'star') as MissileName] ?? missiles.star;

/** The columns of a skill that sends it. */
export function missile(name: MissileName) {
  const { size, ahead } = missiles[name];
  return { bullet: pictureOf(name), bulletax: size[0] - ahead, bulletay: size[1] / 2 };
}

/** What flies from somebody to his target, head first. */
export const missileKind: Kind = {
  size: (_, name) => missileOf(name).size,
  samples: Object.keys(missiles).map(pictureOf),
  draw({ name, width, height }) {
    const { ahead, draw } = missileOf(name);
    return moved(width - ahead, height / 2, draw());
  },
};
