import { joint } from '../figures/joints';
import { at, bone, type Coat, eye, furry, ink, part, patch, stroke } from './body';

/** Beasts on four legs: one frame, and what each has of its own. */
interface Beast {
  /** How heavy the body is; 1 is a wolf. */
  bulk?: number;
  /** Length of the legs; 1 is a wolf. */
  legs?: number;
  hooves?: boolean;
  /** Where the head sits. */
  head: readonly [x: number, y: number, size?: number];
  tail: (coat: Coat) => string;
  face: (coat: Coat) => string;
  /** On the body, under the head. */
  marks?: (coat: Coat) => string;
  /** Over the neck, under the face. */
  mane?: (coat: Coat) => string;
}

function quadruped({
  bulk = 1,
  legs = 1,
  hooves,
  head,
  tail,
  face,
  marks,
  mane,
}: Beast): (coat: Coat) => string {
  const hind =
    'M-95 -108C-112 -82 -98 -60 -78 -50C-68 -44 -74 -38 -82 -33C-88 -26 -80 -16 -78 -7Q-78 0 -70 0H-49Q-42 -4 -50 -9L-58 -12C-62 -20 -62 -26 -58 -32C-44 -44 -32 -58 -32 -88Z';
  const fore =
    'M38 -98C36 -70 47 -50 48 -32C49 -20 47 -12 47 -7Q48 0 55 0H76Q83 -4 75 -9L67 -12C64 -22 66 -32 69 -42C74 -56 84 -74 86 -102Z';
  const trunk =
    'M-98 -98C-102 -136 -58 -146 -16 -132C14 -124 40 -146 68 -143C101 -139 104 -98 88 -72C66 -46 28 -56 -6 -69C-28 -77 -46 -70 -58 -62C-84 -58 -96 -74 -98 -98Z';
  return (coat) => {
    const { fur, pale, far, line } = coat;
    const foot = hooves
      ? (x: number) => patch(`M${x} -10H${x + 21}L${x + 30} 0H${x - 1}Z`, line)
      : (x: number) => stroke(`M${x + 14} -1V-7M${x + 22} -1V-6`, line, 1.8);
    const pair = (colour: string, hinds: number) =>
      joint('step', -64, -84, furry(hind, colour, line) + foot(-78), hinds) +
      joint('step', 62, -88, furry(fore, colour, line) + foot(47), -hinds);
    const [x, y, size] = head;
    const lift = 60 * (legs - 1);
    return `${joint('tail', -86, -104, tail(coat))}<g transform="scale(1 ${legs})">${at(24, -3, pair(far, 1), 0, 0.95)}</g>${at(
      0,
      -lift,
      `<g transform="translate(0 -96) scale(${0.5 + bulk / 2} ${bulk}) translate(0 96)">${furry(trunk, fur, line)}${patch('M-52 -66C-24 -88 42 -74 88 -82C66 -48 28 -57 -6 -70C-26 -77 -40 -72 -52 -66Z', pale, 0.8)}</g>${marks?.(coat) ?? ''}`,
    )}<g transform="scale(1 ${legs})">${pair(fur, -1)}${patch('M-90 -104C-98 -82 -84 -62 -70 -54C-50 -58 -38 -74 -36 -94Z', fur)}${patch('M42 -102C42 -84 46 -70 49 -60H73C79 -72 83 -88 83 -104Z', fur)}${stroke('M-86 -78C-84 -68 -78 -60 -70 -55M-40 -84C-42 -72 -48 -62 -54 -56M47 -74C48 -66 50 -58 51 -52M80 -84C78 -74 74 -64 71 -56', line, 1.8, 0.4)}${stroke('M-80 -126l-9 5M-66 -132l-10 4M-50 -134l-10 3M24 -130l-10 2M40 -136l-10 3', pale, 2.2, 0.7)}</g>${at(0, -lift, (mane?.(coat) ?? '') + joint('head', 60, -112, at(x, y, face(coat), 0, size)))}`;
  };
}

/** A muzzle in profile with its ears; `snout` is how far it reaches, `jaw` how heavy it is. */
function canine(snout: number, jaw: number, ear: number): (coat: Coat) => string {
  return ({ fur, pale, far, line }) =>
    `${part(`M-18 -20L${-20 - ear * 0.1} ${-26 - ear}Q2 ${-34 - ear * 0.4} 6 -22Z`, far, line)}${part(`M-34 30C-44 6 -36 -20 -8 -26C10 -30 24 -20 32 -10C${snout * 0.7} -8 ${snout - 6} -2 ${snout} 6Q${snout + 3} 14 ${snout - 6} ${14 + jaw * 0.2}C${snout * 0.7} ${18 + jaw * 0.3} 24 ${22 + jaw * 0.4} 10 ${24 + jaw}C-6 ${34 + jaw} -24 40 -34 30Z`, fur, line)}${patch(`M-34 28C-30 10 -8 10 10 8C30 6 ${snout * 0.8} 10 ${snout - 8} 14C${snout * 0.7} 18 24 ${20 + jaw * 0.4} 10 ${22 + jaw}C-6 ${32 + jaw} -24 38 -34 28Z`, pale, 0.9)}${part(`M-14 -18L${-8 - ear * 0.3} ${-28 - ear}Q18 ${-34 - ear * 0.3} 16 -18Z`, fur, line)}${patch(`M-7 -22L${-5 - ear * 0.2} ${-22 - ear * 0.76}Q10 ${-26 - ear * 0.3} 9 -20Z`, line, 0.55)}${stroke(`M${snout - 8} 15Q${snout * 0.6} 18 22 15`, ink, 1.8)}${patch(`M26 16L29 24L32 16ZM${snout - 18} 15l3 7l3 -7Z`, bone)}${patch(`M${snout - 8} -1Q${snout + 6} 0 ${snout + 2} 9Q${snout - 4} 8 ${snout - 8} -1Z`, ink)}`;
}

const plume = (path: string, tip: string) => (coat: Coat) =>
  furry(path, coat.fur, coat.line) + patch(tip, coat.pale, 0.95);

/** A cat's broad head in profile. */
const feline = ({ fur, pale, far, line }: Coat) =>
  `${part('M-24 -24C-34 -46 -12 -52 -4 -30Z', far, line)}${part('M-36 26C-48 0 -36 -34 -2 -38C26 -40 44 -26 50 -8C62 -4 68 4 66 14C66 26 54 30 44 32C34 44 8 50 -12 44Q-30 40 -36 26Z', fur, line)}${patch('M-34 24C-24 8 4 14 24 6C42 -2 62 2 64 14C64 24 54 28 44 30C34 42 8 48 -12 42Q-28 38 -34 24Z', pale, 0.92)}${part('M-6 -32C-8 -56 18 -54 20 -34Z', fur, line)}${patch('M0 -35C0 -48 12 -48 14 -36Z', line, 0.5)}${patch('M52 -6Q66 -6 66 4Q58 10 50 2Z', ink)}${stroke('M58 8Q56 20 40 20Q30 20 22 16', ink, 2)}${patch('M40 20L44 33L48 18ZM26 18l3 8l4 -7Z', bone)}${stroke('M40 10L20 8M40 14L22 16', line, 1, 0.6)}`;

const stripes = (...paths: string[]) => `<path d="${paths.join('')}" fill="${ink}" opacity=".82"/>`;

export const fox = quadruped({
  bulk: 0.84,
  head: [92, -156, 0.95],
  tail: ({ fur, pale, line }) =>
    [-58, -30, -4, 24]
      .map((turn, index) =>
        at(
          -82,
          -104,
          part(
            'M0 8C-30 0 -40 -34 -34 -66C-30 -92 -14 -104 2 -116C6 -84 26 -40 12 0Z',
            index % 2 ? fur : fur,
            line,
          ) +
            patch(
              'M-34 -62C-30 -92 -14 -104 2 -116C4 -100 8 -84 12 -70C0 -76 -6 -62 -14 -68 -20 -56 -28 -62 -34 -62Z',
              pale,
            ),
          turn - 26,
          1 - Math.abs(index - 1.5) * 0.05,
        ),
      )
      .join(''),
  face: (coat) =>
    canine(62, 0, 30)(coat) +
    eye(20, -4, '#ffcf5a', 4.4) +
    patch('M4 -18Q8 -26 12 -18Q8 -12 4 -18Z', '#d9483b'),
  mane: ({ fur, pale, line }) =>
    part(
      'M38 -128C44 -160 62 -172 82 -168C100 -150 104 -116 88 -84L74 -96 68 -76 56 -92 46 -80Z',
      fur,
      line,
    ) + patch('M82 -132C94 -126 96 -106 86 -86L74 -98 68 -80 58 -96C64 -116 70 -130 82 -132Z', pale, 0.95),
});

export const wolf = quadruped({
  head: [98, -158, 1.08],
  tail: plume(
    'M-84 -116C-112 -118 -142 -104 -148 -60C-140 -46 -126 -52 -122 -38C-108 -58 -100 -72 -82 -88Z',
    'M-147 -62C-140 -48 -126 -52 -122 -38C-114 -50 -112 -58 -106 -64C-120 -62 -134 -72 -147 -62Z',
  ),
  face: (coat) => canine(70, 5, 22)(coat) + eye(22, -4, '#8fe6ff', 4.6),
  mane: ({ fur, far, line }) =>
    part(
      'M14 -134L26 -156 36 -148 46 -176 58 -166 74 -190C104 -178 116 -140 102 -104L92 -112 90 -84 76 -98 68 -74 54 -92 42 -76 36 -96Z',
      fur,
      line,
    ) + stroke('M36 -136L50 -120M54 -150L66 -128M58 -110L66 -96M76 -122L80 -104', far, 3, 0.7),
  marks: ({ far }) => stroke('M-70 -128L-52 -116M-46 -130L-28 -118M-18 -126L-4 -114', far, 4, 0.6),
});

export const tiger = quadruped({
  bulk: 1.12,
  head: [96, -150, 1.1],
  tail: ({ fur, line }) =>
    `${stroke('M-86 -108C-140 -100 -130 -170 -104 -176', line, 19)}${stroke('M-86 -108C-140 -100 -130 -170 -104 -176', fur, 14)}${stroke('M-118 -114L-114 -128M-130 -128L-118 -138M-130 -148L-116 -152M-122 -166L-112 -164', ink, 5)}`,
  face: (coat) =>
    feline(coat) +
    eye(30, -10, '#ffe25a', 5) +
    stripes(
      'M2 -36L8 -20L12 -37ZM-14 -34L-4 -18L-6 -36ZM-40 0L-18 2L-40 8ZM-38 16L-18 14L-34 24ZM18 -34L18 -24L24 -33Z',
    ),
  marks: () =>
    stripes(
      'M-80 -140L-70 -100L-68 -142ZM-54 -146L-44 -96L-42 -146ZM-28 -144L-20 -98L-16 -142ZM0 -140L6 -98L12 -142ZM26 -146L30 -104L38 -148ZM-64 -62L-56 -84L-52 -62ZM-34 -73L-28 -92L-24 -74ZM6 -67L12 -88L18 -64Z',
    ),
  mane: ({ pale, line }) => part('M52 -108C50 -84 66 -66 84 -70C98 -80 104 -100 100 -118Z', pale, line, 1.6),
});

export const lion = quadruped({
  bulk: 1.05,
  head: [98, -154, 1.06],
  tail: ({ fur, pale, line }) =>
    `${stroke('M-86 -110C-130 -112 -134 -150 -122 -176', line, 14)}${stroke('M-86 -110C-130 -112 -134 -150 -122 -176', fur, 9)}${part('M-122 -164C-146 -168 -144 -196 -122 -196C-118 -210 -96 -200 -102 -184C-90 -172 -104 -156 -122 -164Z', pale, line)}`,
  face: (coat) => feline(coat) + eye(30, -10, '#ffe98a', 5),
  mane: ({ pale, far, line }) =>
    [
      [40, -96],
      [34, -122],
      [40, -150],
      [56, -176],
      [80, -192],
      [104, -194],
      [64, -78],
      [88, -76],
      [60, -104],
      [58, -132],
      [70, -156],
      [92, -176],
      [84, -98],
    ]
      .map(
        ([x, y], index) =>
          `<circle cx="${x}" cy="${y}" r="18" fill="${index % 2 ? pale : far}" stroke="${line}" stroke-width="2"/>${stroke(`M${x! - 8} ${y! + 3}C${x! - 10} ${y! - 10} ${x! + 9} ${y! - 10} ${x! + 8} ${y! + 1}C${x! + 7} ${y! + 8} ${x! - 3} ${y! + 6} ${x! - 1} ${y}`, line, 1.8)}`,
      )
      .join(''),
});

export const bear = quadruped({
  bulk: 1.3,
  legs: 0.92,
  head: [92, -148, 1.16],
  tail: ({ fur, line }) => part('M-92 -124C-112 -128 -112 -104 -94 -104Z', fur, line),
  face: ({ fur, pale, far, line }) =>
    `<circle cx="-20" cy="-30" r="12" fill="${far}" stroke="${line}" stroke-width="2.4"/>${part('M-36 24C-46 -10 -24 -38 6 -36C26 -34 36 -18 40 -8C58 -6 70 2 68 14C66 26 50 28 40 28C28 42 -24 48 -36 24Z', fur, line)}${patch('M30 -4C50 -8 68 0 66 13C64 24 50 26 38 26C22 26 18 4 30 -4Z', pale, 0.95)}<circle cx="4" cy="-34" r="13" fill="${fur}" stroke="${line}" stroke-width="2.4"/><circle cx="4" cy="-33" r="6" fill="${line}" opacity=".5"/>${patch('M56 -4Q70 -4 69 7Q60 10 56 -4Z', ink)}${stroke('M66 12Q58 22 36 18', ink, 2)}${patch('M42 19L45 29L49 18ZM56 18l2 6l3 -7Z', bone)}${eye(24, -10, '#ffb84a', 4.4)}`,
  marks: ({ far }) =>
    stroke('M-72 -136L-60 -122M-40 -142L-30 -126M-6 -138L2 -122M30 -146L38 -130', far, 4, 0.5),
});

export const boar = quadruped({
  bulk: 1.24,
  legs: 0.84,
  hooves: true,
  head: [92, -118, 1.16],
  tail: ({ line }) =>
    stroke('M-92 -116C-112 -122 -108 -142 -120 -136C-128 -130 -116 -120 -124 -112', line, 5),
  face: ({ fur, pale, far, line }) =>
    `${part('M-20 -22L-34 -50Q-6 -52 0 -28Z', far, line)}${part('M-40 26C-52 -8 -30 -36 0 -34C24 -32 40 -12 68 -6Q78 -4 78 8T68 20C44 26 36 40 10 42Q-30 46 -40 26Z', fur, line)}${patch('M-36 26C-20 12 20 20 66 18C44 26 36 38 10 40Q-28 44 -36 26Z', pale, 0.6)}${part('M66 -8Q80 -8 80 7T67 21Q60 8 66 -8Z', '#e7a08c', line)}<circle cx="72" cy="3" r="2.2" fill="${ink}"/><circle cx="72" cy="11" r="2.2" fill="${ink}"/>${part('M-4 -28L0 -58Q24 -46 18 -24Z', fur, line)}${part('M44 20C58 16 64 0 56 -18C52 -4 44 4 34 10Z', bone, ink, 1.8)}${part('M30 24C40 22 46 12 42 0C38 8 32 14 24 16Z', bone, ink, 1.6)}${eye(22, -10, '#ff7a4a', 4.2)}`,
  mane: ({ far, line }) =>
    part(
      'M-60 -136L-56 -168 -40 -150 -30 -178 -14 -154 0 -184 12 -158 30 -184 38 -158 58 -176 60 -150 76 -158 74 -134 30 -122Z',
      far,
      line,
    ),
});

const antler =
  'M-4 -28C-14 -50 -36 -58 -34 -86C-28 -76 -24 -70 -16 -66C-20 -82 -14 -94 -4 -104C-6 -90 -4 -82 -2 -72C4 -84 14 -90 26 -92C16 -82 10 -70 8 -58C14 -52 8 -40 4 -28Z';

export const deer = quadruped({
  bulk: 0.78,
  legs: 1.16,
  hooves: true,
  head: [88, -174, 0.8],
  tail: ({ pale, line }) => part('M-90 -122C-112 -134 -118 -112 -104 -100L-92 -106Z', pale, line),
  face: ({ fur, pale, far, line }) =>
    `${at(-10, 4, part(antler, far, line), -16)}${part('M-12 -16L-44 -28Q-34 -4 -12 -6Z', fur, line)}${part('M-24 30C-34 0 -20 -26 4 -26C24 -24 34 -4 54 4Q62 10 56 18C36 24 20 24 8 32Z', fur, line)}${patch('M54 5Q61 10 55 17C40 22 28 22 18 24C26 12 40 4 54 5Z', pale)}${part(antler, '#f7dfa8', line)}${patch('M54 4Q62 8 58 14Q52 12 54 4Z', ink)}${eye(14, -8, '#bff0ff', 4.6)}`,
  mane: ({ fur, pale, line }) =>
    part('M34 -120C46 -146 52 -170 66 -182L100 -152C92 -130 94 -108 84 -84Z', fur, line) +
    patch('M94 -148C88 -128 92 -108 82 -88L72 -96C80 -116 82 -136 94 -148Z', pale, 0.9),
  marks: ({ pale }) =>
    [
      [-70, -116],
      [-52, -126],
      [-50, -104],
      [-30, -116],
      [-12, -124],
      [-8, -104],
      [12, -114],
      [30, -122],
    ]
      .map(([x, y]) => `<circle cx="${x}" cy="${y}" r="5" fill="${pale}"/>`)
      .join(''),
});

export const rhino = quadruped({
  bulk: 1.34,
  legs: 0.86,
  hooves: true,
  head: [92, -124, 1.16],
  tail: ({ fur, line }) =>
    stroke('M-94 -118C-110 -110 -108 -90 -112 -74', line, 8) +
    stroke('M-94 -118C-110 -110 -108 -90 -112 -74', fur, 4),
  face: ({ fur, pale, far, line }) =>
    `${part('M-16 -26L-30 -54Q-8 -54 0 -30Z', far, line)}${part('M-40 28C-48 -8 -24 -34 6 -32C26 -30 42 -14 66 -10Q80 -4 78 12Q74 26 56 24C36 28 20 40 0 42Q-34 46 -40 28Z', fur, line)}${part('M44 -16C54 -30 64 -52 84 -66C86 -40 84 -20 72 -8Z', pale, line)}${part('M18 -26C24 -36 30 -44 40 -52C42 -40 40 -28 36 -20Z', pale, line)}${stroke('M70 14Q56 18 44 14M-10 20Q-16 -4 -6 -22', line, 2)}${eye(22, -8, '#ffb84a', 4)}`,
  marks: ({ far, line }) =>
    stroke(
      'M-48 -150C-40 -122 -42 -90 -52 -64M34 -152C26 -124 26 -92 34 -62M-8 -148C-4 -120 -4 -92 -8 -62',
      line,
      2.6,
    ) +
    [-76, -62, -30, -18, 8, 18]
      .map((x) => `<circle cx="${x}" cy="${-108 + (x % 3) * 8}" r="4" fill="${far}"/>`)
      .join(''),
});

/** The beast of New Year's Eve: a lion with scales and one horn. */
const newYearBeast: Omit<Beast, 'head'> = {
  tail: ({ pale, line }) =>
    part(
      'M-86 -118C-118 -110 -136 -134 -128 -168C-120 -150 -110 -152 -108 -178C-96 -160 -84 -164 -80 -184C-68 -150 -74 -130 -80 -108Z',
      pale,
      line,
    ),
  face: (coat) =>
    `${part('M-2 -34C4 -60 24 -78 44 -84C40 -62 34 -46 22 -32Z', '#f7d277', coat.line)}${stroke('M8 -46L24 -40M16 -58L32 -52', coat.line, 1.8)}${feline(coat)}${patch('M42 21C54 24 62 20 64 16L60 36C50 44 36 40 30 30Z', '#b3302c')}${patch('M44 21L47 32L51 20ZM56 19L58 28L62 17Z', bone)}${eye(28, -12, '#ffef7a', 6)}${stroke('M14 -24Q28 -32 42 -20', '#e8622f', 5)}`,
  mane: ({ pale, far, line }) =>
    part(
      'M8 -138L20 -164 34 -156 40 -188 56 -174 68 -204 84 -186 104 -204 108 -176 100 -130 92 -78 78 -94 66 -70 54 -92 38 -78 36 -102 18 -104Z',
      '#ea6a35',
      line,
    ) +
    stroke('M40 -140L54 -126M58 -158L70 -134M52 -112L62 -100', pale, 3, 0.8) +
    patch('M60 -180L70 -160L78 -180Z', far, 0.5),
  marks: ({ pale }) =>
    [-72, -50, -28, -6, 16]
      .flatMap((x, index) => [
        stroke(`M${x} ${-122 + (index % 2) * 4}q9 12 18 0`, pale, 2.6),
        stroke(`M${x + 9} ${-104 + (index % 2) * 4}q9 12 18 0`, pale, 2.6),
      ])
      .join(''),
};

export const nian = quadruped({ ...newYearBeast, bulk: 1.2, head: [94, -150, 1.22] });
export const nianCub = quadruped({ ...newYearBeast, bulk: 1, legs: 0.74, head: [72, -146, 1.62] });

/** A long head in profile, as of a horse; `ear` is how long its ears are. */
const equine =
  (ear: number) =>
  ({ fur, pale, far, line }: Coat) =>
    `${part(`M-16 -18C-24 ${-30 - ear} -10 ${-38 - ear} -2 -22Z`, far, line)}${part('M-34 30C-38 0 -24 -28 4 -28C24 -26 34 -8 56 10Q70 18 66 32Q60 44 44 38C28 34 16 30 4 38Z', fur, line)}${patch('M50 8Q70 18 65 31Q60 42 46 37C36 32 40 14 50 8Z', pale)}${part(`M-6 -22C-8 ${-34 - ear} 10 ${-40 - ear} 12 -20Z`, fur, line)}${patch('M56 18q5 -1 5 5q-5 1 -5 -5Z', ink)}${stroke('M62 32Q54 34 46 30', ink, 1.8)}<ellipse cx="16" cy="-4" rx="4.6" ry="5.6" fill="${ink}"/><circle cx="17.6" cy="-6" r="1.8" fill="#fff"/>`;

export const horse = quadruped({
  bulk: 0.96,
  legs: 1.2,
  hooves: true,
  head: [96, -190, 0.98],
  tail: ({ far, line }) =>
    part(
      'M-84 -122C-118 -138 -140 -104 -132 -58C-128 -44 -136 -34 -144 -28C-118 -24 -104 -48 -102 -72C-100 -92 -92 -100 -82 -100Z',
      far,
      line,
    ),
  face: (coat) =>
    equine(10)(coat) + part('M-8 -30C6 -40 22 -30 26 -10C16 -16 8 -18 0 -16Z', coat.far, coat.line, 1.8),
  mane: ({ fur, far, line }) =>
    part('M28 -116C42 -150 52 -188 70 -208L104 -172C96 -140 98 -112 86 -82Z', fur, line) +
    part(
      'M86 -222C62 -222 46 -200 40 -180L30 -176 34 -160 20 -152 26 -136 10 -126C30 -116 46 -128 52 -146C58 -170 70 -190 90 -204Z',
      far,
      line,
    ),
});

/** A horse of heaven, with the wings of a crane. */
export const skyHorse = (coat: Coat) => {
  const wing = (colour: string) =>
    part(
      'M22 -128C4 -150 -30 -158 -52 -196C-64 -214 -66 -236 -60 -256C-46 -232 -34 -226 -16 -222C-2 -218 8 -208 14 -198C30 -188 44 -160 42 -130Z',
      colour,
      coat.line,
    ) +
    stroke(
      'M-46 -206C-30 -190 -6 -182 14 -176M-30 -176C-12 -166 8 -160 26 -156M-8 -150Q10 -144 28 -138',
      coat.line,
      2,
      0.6,
    );
  return at(26, -6, wing(coat.far), 10, 0.94) + horse(coat) + wing(coat.pale);
};

export const donkey = quadruped({
  bulk: 0.94,
  legs: 1,
  hooves: true,
  head: [92, -160, 1],
  tail: ({ fur, far, line }) =>
    stroke('M-92 -118C-112 -108 -112 -88 -110 -70', line, 8) +
    stroke('M-92 -118C-112 -108 -112 -88 -110 -70', fur, 4.4) +
    part('M-114 -74Q-104 -76 -104 -52Q-112 -38 -118 -52Z', far, line, 1.8),
  face: equine(30),
  mane: ({ fur, far, line }) =>
    part('M30 -112C42 -136 52 -160 68 -178L100 -146C94 -124 94 -104 84 -82Z', fur, line) +
    part(
      'M78 -192L64 -190 60 -176 48 -172 46 -156 34 -150 34 -134 24 -126L40 -118C50 -146 62 -164 82 -180Z',
      far,
      line,
      1.8,
    ),
  marks: ({ pale, line }) =>
    part('M-46 -142C-34 -150 0 -150 12 -142L18 -92Q-16 -80 -52 -92Z', '#c9463a', line) +
    stroke('M-49 -100Q-16 -90 16 -100', pale, 4),
});

export const camel = quadruped({
  bulk: 1,
  legs: 1.22,
  head: [122, -208, 0.82],
  tail: ({ fur, far, line }) =>
    stroke('M-92 -130C-110 -118 -108 -100 -108 -84', line, 8) +
    stroke('M-92 -130C-110 -118 -108 -100 -108 -84', fur, 4.4) +
    part('M-112 -88Q-102 -90 -102 -70Q-110 -58 -116 -70Z', far, line, 1.8),
  face: equine(-2),
  mane: ({ fur, pale, line }) =>
    part(
      'M40 -124C62 -92 96 -98 108 -130C116 -152 112 -176 124 -188L100 -214C80 -200 88 -160 70 -146Q54 -138 40 -124Z',
      fur,
      line,
    ) + patch('M60 -104C84 -96 102 -112 108 -134C96 -118 76 -112 60 -104Z', pale, 0.9),
  marks: ({ fur, far, line }) =>
    part('M-84 -126C-84 -168 -62 -186 -48 -182C-30 -176 -26 -148 -16 -128Z', fur, line) +
    part('M-12 -128C-6 -164 10 -180 24 -176C40 -170 42 -146 52 -130Z', fur, line) +
    stroke('M-66 -172Q-52 -176 -40 -162M8 -168Q20 -172 32 -158', far, 4, 0.7) +
    part('M-32 -142Q-14 -128 4 -142L8 -92Q-14 -82 -36 -92Z', '#c9463a', line) +
    stroke('M-34 -102Q-14 -92 6 -102', '#ffd98a', 4),
});
