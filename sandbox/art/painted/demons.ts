import { drawPerson } from '../figures/figure';
import { bareHead } from '../figures/head';
import { joint } from '../figures/joints';
import { personOf } from '../figures/Person';
import { robeParts } from '../figures/robe';
import { flipped, mirrored } from '../svg';
import { at, bone, brass, type Coat, darkRed, eye, ink, part, patch, stroke } from './body';

/** Those who stand on two legs: demons, giants of stone and gods in armour. */

const gold = '#e9b44c';

interface Giant {
  /** The head, around its middle. */
  head: (coat: Coat) => string;
  /** What is worn around the hips. */
  skirt?: string;
  /** Over the chest. */
  chest?: (coat: Coat) => string;
  /** In the right hand, which is at 0. */
  weapon?: (coat: Coat) => string;
  behind?: (coat: Coat) => string;
  shoulders?: (coat: Coat) => string;
}

const giant =
  ({ head, skirt = '#7c3a2c', chest, weapon, behind, shoulders }: Giant) =>
  (coat: Coat) => {
    const { fur, pale, far, line } = coat;
    const leg = (colour: string) =>
      part('M8 -66C4 -40 16 -30 12 -12Q6 0 18 0H48Q56 -4 48 -12C46 -30 52 -44 48 -70Z', colour, line) +
      stroke('M26 -1V-8M36 -1V-8', line, 2.4);
    const arm = `${part('M34 -142C66 -150 84 -128 84 -104C84 -90 78 -76 84 -62C90 -48 78 -36 66 -40C54 -46 56 -64 54 -78C50 -96 42 -106 32 -110Z', fur, line)}${stroke('M58 -118C66 -112 68 -100 66 -92', line, 2, 0.5)}`;
    return `${behind?.(coat) ?? ''}${flipped(joint('step', 28, -66, leg(far)))}${joint('step', 28, -66, leg(fur))}${flipped(joint('off', 46, -130, arm, -1))}${part('M-50 -144C-30 -158 30 -158 50 -144C58 -118 46 -92 40 -62H-40C-46 -92 -58 -118 -50 -144Z', fur, line)}${patch('M-26 -116C-16 -124 16 -124 26 -116C30 -96 24 -74 18 -62H-18C-24 -74 -30 -96 -26 -116Z', pale, 0.5)}${stroke('M-38 -124C-26 -112 -8 -112 0 -120C8 -112 26 -112 38 -124M0 -118V-70M-16 -96Q0 -90 16 -96M-14 -80Q0 -74 14 -80', line, 2.2, 0.5)}${chest?.(coat) ?? ''}${part('M-46 -76Q0 -62 46 -76L58 -26 38 -38 28 -18 8 -34 0 -14 -12 -34 -30 -18 -38 -38 -58 -26Z', skirt, line)}${part('M-48 -82Q0 -68 48 -82V-66Q0 -52 -48 -66Z', gold, line, 2)}${part('M-13 -74H13V-52Q0 -44 -13 -52Z', gold, line, 2)}${patch('M-7 -66H7V-56H-7Z', '#b3302c')}${joint('arm', 46, -130, (weapon ? joint('blade', 70, -48, at(70, -48, weapon(coat))) : '') + arm, -1)}${shoulders?.(coat) ?? ''}${joint('head', 0, -140, at(0, -164, head(coat)))}`;
  };

const flames = (colour: string, glow: string) =>
  `<path d="M-44 10C-124 -4 -136 -78 -112 -140C-88 -120 -92 -160 -70 -196C-62 -170 -44 -180 -34 -220C-16 -186 0 -200 8 -236C30 -196 44 -200 56 -214C66 -180 92 -176 98 -140C126 -84 118 -4 44 10Q0 18 -44 10Z" fill="${colour}" opacity=".4"/><path d="M-36 8C-96 -4 -100 -64 -84 -116C-60 -100 -60 -140 -44 -164C-30 -140 -14 -160 -4 -190C16 -160 32 -170 44 -180C52 -150 74 -140 76 -112C96 -66 92 -4 36 8Q0 14 -36 8Z" fill="${glow}" opacity=".36"/>`;

const fierce = (glow = '#ffd75e') =>
  mirrored(stroke('M4 -12L22 -20', ink, 4.6)) + eye(-12, -5, glow, 4.4) + eye(12, -5, glow, 4.4);

const horn =
  part('M18 -24C34 -28 46 -44 44 -68C62 -48 58 -14 28 -8Z', '#f3e2b8', '#5a4020') +
  stroke('M34 -24L44 -18M42 -36L52 -32', '#5a4020', 2);

const tusked = `${patch('M-18 14Q0 8 18 14Q14 30 0 30T-18 14Z', '#7d1f22')}${patch('M-14 14L-10 4L-5 13ZM14 14L10 4L5 13ZM-8 29L-5 22L-2 30ZM8 29L5 22L2 30Z', bone)}`;

const demonFace = ({ fur, far, line }: Coat) =>
  `${mirrored(horn)}${mirrored(part('M26 -8L48 -20L32 10Z', fur, line))}${part('M-32 -12C-30 -38 30 -38 32 -12C34 14 20 36 0 38S-34 14 -32 -12Z', fur, line)}${patch('M0 -32L8 -18L0 -6L-8 -18Z', '#d9483b')}${fierce('#ff9d3c')}${stroke('M-4 6Q0 10 4 6', line, 2.4)}${tusked}${stroke('M-24 10L-18 20M24 10L18 20', far, 3)}`;

const sabre = ({ line }: Coat) =>
  at(
    4,
    0,
    `${stroke('M0 16V-14', '#5a2a1c', 9)}${part('M-14 -16H18L14 -24H-10Z', gold, line)}${part('M-8 -24C-16 -70 -10 -116 30 -150C34 -104 26 -62 12 -24Z', '#dfe8ea', line)}${patch('M4 -28C0 -70 10 -112 30 -146C32 -104 24 -64 12 -28Z', '#fff', 0.5)}${stroke('M6 -60h8M8 -80h8M12 -100h7', line, 2)}`,
    16,
  );

const pauldrons = ({ line }: Coat) =>
  mirrored(
    `${part('M30 -150C50 -166 82 -154 88 -122C74 -130 50 -128 38 -122Z', '#4d3a52', line)}${part('M56 -156L70 -182L74 -148Z', '#f3e2b8', line, 2)}${stroke('M42 -134C54 -140 70 -138 82 -130', gold, 3)}`,
  );

/** The god of demons, in dark fire. */
export const demonLord = giant({
  behind: ({ far }) => flames(far, '#ff9d3c'),
  skirt: '#3d2a44',
  shoulders: pauldrons,
  weapon: sabre,
  head: (coat) =>
    `${part('M-30 -20L-42 -56 -22 -42 -14 -72 0 -48 14 -72 22 -42 42 -56 30 -20Z', '#2a1d2e', coat.line)}${demonFace(coat)}`,
  chest: ({ line }) =>
    `${part('M-22 -132L0 -118L22 -132L16 -102L0 -90L-16 -102Z', '#4d3a52', line)}<circle cy="-110" r="8" fill="#ff5a3c" stroke="${gold}" stroke-width="3"/>`,
});

export const ogre = giant({
  head: demonFace,
  weapon: ({ line }) =>
    at(
      2,
      0,
      part('M-6 18L-12 -60C-30 -90 -16 -122 6 -122S36 -90 18 -60L8 18Z', '#8a5f38', line) +
        stroke('M-8 -86l-12 -4M16 -92l13 -5M-2 -104l-4 -12M8 -74l12 3', bone, 5),
      14,
    ),
});

export const imp = giant({
  skirt: '#5b4632',
  head: (coat) => `<g transform="translate(0 4) scale(1.22)">${demonFace(coat)}</g>`,
  weapon: ({ line }) =>
    at(
      2,
      10,
      stroke('M0 30V-110', '#6b4526', 8) + part('M-16 -104L0 -150L16 -104L0 -114Z', '#dfe8ea', line),
      8,
    ),
});

/** A king of demons with the head of a bull. */
export const bullDemon = giant({
  skirt: darkRed,
  shoulders: pauldrons,
  weapon: ({ line }) =>
    at(
      4,
      0,
      `${stroke('M0 34V-120', '#6b4526', 8)}${part('M-6 -120C-40 -120 -52 -90 -44 -62C-30 -78 -20 -80 -6 -80ZM6 -120C40 -120 52 -90 44 -62C30 -78 20 -80 6 -80Z', '#dfe8ea', line)}`,
      10,
    ),
  head: ({ fur, pale, line }) =>
    `${mirrored(part('M16 -26C40 -26 62 -40 60 -72C86 -44 70 -6 26 -6Z', '#f3e2b8', '#5a4020'))}${mirrored(part('M26 -8L52 -8L30 10Z', fur, line))}${part('M-30 -20C-20 -38 20 -38 30 -20C32 0 22 12 20 22C18 38 -18 38 -20 22C-22 12 -32 0 -30 -20Z', fur, line)}${patch('M-20 16C-12 6 12 6 20 16C18 36 -18 36 -20 16Z', pale, 0.95)}${patch('M-10 18a3.4 3.4 0 1 0 .1 0ZM10 18a3.4 3.4 0 1 0 .1 0Z', ink)}<circle cy="30" r="8" fill="none" stroke="${gold}" stroke-width="3.6"/>${fierce('#ff6a4a')}`,
});

export const bog = (coat: Coat) =>
  `${part('M-96 0C-112 -40 -74 -60 -72 -100C-70 -150 -36 -184 0 -184S70 -150 72 -100C74 -60 112 -40 96 0C80 8 70 -12 56 0S30 -10 16 2 -14 -10 -28 2 -60 -12 -72 0 -92 8 -96 0Z', coat.fur, coat.line)}${patch('M-50 -110C-46 -144 -24 -166 0 -168C-22 -150 -32 -130 -34 -100Q-46 -94 -50 -110Z', '#fff', 0.35)}${eye(-24, -116, '#fff07a', 8)}${eye(24, -116, '#fff07a', 8)}${patch('M-44 -84Q0 -100 44 -84Q40 -44 0 -40T-44 -84Z', '#4a1216')}${patch('M-36 -86L-28 -66L-20 -89ZM-12 -90L-4 -70L4 -91ZM14 -90L22 -68L32 -87ZM-22 -46L-16 -60L-8 -42ZM10 -42L16 -60L24 -48Z', bone)}${stroke('M-66 -60V-36M66 -70V-44M-84 -20V-8M50 -30V-16', coat.pale, 7, 0.7)}`;

const boulders = (cracks: string) =>
  giant({
    skirt: '#6b6a5c',
    head: ({ fur, pale, line }) =>
      `${part('M-30 -22L-14 -38H16L32 -20L30 18L14 32H-16L-30 18Z', fur, line)}${patch('M-30 -22L-14 -38H16L4 -20Z', pale, 0.7)}${patch('M-22 -8H-4V4H-18ZM22 -8H4V4H18Z', ink)}${eye(-12, -2, '#8ff0ff', 3.6)}${eye(12, -2, '#8ff0ff', 3.6)}${stroke('M-12 18H12', line, 4)}`,
    chest: ({ pale, line }) =>
      `${part('M-44 -142L-6 -148L-12 -112L-46 -108ZM46 -142L0 -148L-4 -112L46 -106ZM-42 -102L-6 -106L-8 -76H-40ZM2 -106L42 -100L38 -76H0Z', pale, line, 2)}${stroke(cracks, '#8ff0ff', 3.4)}`,
    shoulders: ({ fur, pale, line }) =>
      mirrored(
        `${part('M32 -156L62 -170L92 -146L88 -118L54 -110L34 -124Z', fur, line)}${patch('M32 -156L62 -170L92 -146L60 -148Z', pale, 0.7)}${part('M56 -70L86 -76L96 -44L78 -26L54 -36Z', fur, line)}`,
      ),
  });

export const stoneGiant = boulders('M-4 -146L0 -126L-8 -112L2 -96L-4 -78');
export const iceGiant = (coat: Coat) =>
  `${mirrored(part('M30 -150L52 -206L60 -156ZM60 -150L92 -192L84 -140Z', coat.pale, coat.line))}${boulders('M-4 -146L0 -126L-8 -112L2 -96L-4 -78M-30 -132L-18 -122M24 -98L34 -88')(coat)}`;

/** A king that is nothing but bones. */
export const boneKing = giant({
  behind: ({ far }) =>
    part(
      'M-60 -148C-90 -90 -100 -40 -92 -4L-60 -16 -30 0 0 -14 30 0 60 -16 92 -4C100 -40 90 -90 60 -148Z',
      far,
      ink,
    ),
  skirt: '#3a2748',
  weapon: sabre,
  shoulders: pauldrons,
  chest: ({ line }) =>
    `${patch('M-40 -140H40L34 -78H-34Z', '#1f1a26')}${stroke('M0 -140V-78M-34 -130Q0 -116 34 -130M-32 -114Q0 -100 32 -114M-28 -98Q0 -84 28 -98', bone, 7)}${stroke('M-34 -130Q0 -116 34 -130', line, 1.4)}`,
  head: () =>
    `${part('M-30 -28L-34 -62 -16 -46 0 -72 16 -46 34 -62 30 -28Z', gold, ink)}${part('M-32 -8C-32 -34 32 -34 32 -8C34 6 24 12 20 18V34H-20V18C-24 12 -34 6 -32 -8Z', bone, ink)}${patch('M-22 -8Q-12 -16 -4 -6Q-8 8 -18 6ZM22 -8Q12 -16 4 -6Q8 8 18 6ZM0 8L5 18H-5Z', ink)}${eye(-12, -3, '#7affc8', 3.4)}${eye(12, -3, '#7affc8', 3.4)}${stroke('M-12 24V34M-4 24V34M4 24V34M12 24V34', ink, 2)}`,
});

const helmet = ({ fur, line }: Coat) =>
  `${part('M-4 -42C-22 -60 -12 -84 0 -94C14 -84 24 -60 4 -42Z', '#d9483b', line)}${part('M-34 -14C-34 -56 34 -56 34 -14L40 26 24 18V-8H-24V18L-40 26Z', fur, line)}${part('M-36 -18H36V-6H-36Z', gold, line, 2)}${patch('M0 -46L8 -32L0 -20L-8 -32Z', '#b3302c')}`;

const manly = `${part('M-24 -10H24V12Q20 34 0 38T-24 12Z', '#f0c8a4', '#6a4028')}${mirrored(stroke('M5 -4L18 -9', ink, 4))}${mirrored(patch('M8 3a3 3 0 1 0 .1 0Z', ink))}${stroke('M-7 22Q0 19 7 22', '#8a4a3a', 2.6)}`;

const plates = ({ fur, pale, line }: Coat) =>
  `${part('M-46 -146Q0 -128 46 -146L42 -76Q0 -60 -42 -76Z', fur, line)}${stroke('M-42 -100Q0 -84 42 -100M-40 -88Q0 -72 40 -88', line, 2, 0.6)}${mirrored(`<circle cx="20" cy="-122" r="14" fill="${gold}" stroke="${line}" stroke-width="2.4"/><circle cx="20" cy="-122" r="7" fill="${pale}"/>`)}`;

const sleeves = ({ fur, pale, line }: Coat) =>
  mirrored(
    `${part('M30 -152C54 -166 86 -154 92 -118L74 -106L54 -118L38 -122Z', fur, line)}${patch('M40 -148C56 -156 76 -150 84 -130C70 -140 54 -142 40 -148Z', pale, 0.8)}${stroke('M44 -132C58 -136 72 -132 84 -122', gold, 3)}`,
  );

const ribbons = (colour: string) =>
  `${stroke('M-66 -130C-130 -150 -120 -60 -140 -30M66 -130C130 -160 116 -70 142 -40', '#3a2a26', 13)}${stroke('M-66 -130C-130 -150 -120 -60 -140 -30M66 -130C130 -160 116 -70 142 -40', colour, 9)}`;

/** Gods in gilded armour, whose skin isn't of their tone. */
const general = (extra: Pick<Giant, 'weapon' | 'behind'>, face = manly) => {
  const drawn = giant({
    ...extra,
    skirt: '#a83a32',
    chest: plates,
    shoulders: sleeves,
    head: (coat) => face + helmet(coat),
  });
  return (coat: Coat) => drawn(coat);
};

const axe = ({ line }: Coat) =>
  at(
    2,
    0,
    `${stroke('M0 40V-130', '#6b4526', 8)}${part('M4 -126C40 -140 60 -110 56 -76C40 -90 24 -90 4 -84Z', '#dfe8ea', line)}${part('M-4 -118L-26 -104L-4 -92Z', '#dfe8ea', line)}`,
    8,
  );

const spear = ({ line }: Coat) =>
  at(
    2,
    0,
    `${stroke('M0 44V-130', '#a83a32', 7)}${part('M-11 -126L0 -178L11 -126L0 -114Z', '#dfe8ea', line)}${part('M-10 -112Q0 -84 10 -112Q0 -104 -10 -112Z', '#d9483b', line, 2)}`,
    6,
  );

export const strongGod = general({ behind: () => ribbons('#e9b44c'), weapon: axe });
export const fireGod = general({
  behind: () => flames('#ff6a2c', '#ffd45c') + ribbons('#f3a43c'),
  weapon: spear,
});
export const ironGuard = general(
  { weapon: spear },
  `${part('M-24 -10H24V12L14 34H-14L-24 12Z', '#8d979a', ink)}${eye(-10, 2, '#8ff0ff', 4)}${eye(10, 2, '#8ff0ff', 4)}${stroke('M-10 22H10M-6 27H6', ink, 2.4)}`,
);

/** The silk of a goddess floats in an arch behind her, lies over her arms and streams away; its ends go with them. */
const silk = ({ fur, pale, far }: Coat) => {
  const arch =
    'M-54 -90C-128 -112 -124 -214 -30 -222C-10 -224 14 -214 40 -217C112 -222 126 -122 54 -90L50 -95C112 -126 98 -212 38 -208C12 -206 -8 -215 -30 -212C-110 -204 -112 -118 -50 -95Z';
  const end =
    patch(
      'M-40 -101C-58 -92 -70 -88 -82 -92C-104 -98 -118 -84 -112 -62C-107 -44 -118 -32 -138 -34C-120 -22 -98 -30 -98 -54C-98 -72 -90 -78 -76 -76C-60 -74 -46 -78 -34 -86Z',
      fur,
    ) +
    patch(
      'M-112 -62C-107 -44 -118 -32 -138 -34C-124 -26 -104 -34 -104 -58C-104 -70 -100 -78 -92 -80C-104 -80 -114 -74 -112 -62Z',
      far,
      0.5,
    ) +
    stroke('M-38 -94C-54 -84 -68 -82 -80 -84C-94 -86 -104 -80 -104 -64', pale, 1.6, 0.9);
  return {
    behind:
      patch(arch, fur, 0.85) +
      stroke('M-60 -96C-120 -122 -114 -208 -30 -217C-8 -219 14 -209 40 -212', pale, 1.6, 0.9),
    before: joint('off', -18, -133, end) + flipped(joint('arm', -18, -133, end)),
  };
};

/** A goddess is a person, in the air before her halo. */
export const goddess = (coat: Coat) => {
  const { behind, before } = silk(coat);
  const who = { ...personOf('goddess_nv8'), hairStyle: 3, lift: 18 };
  return `<circle cy="-150" r="62" fill="none" stroke="#ffe9a8" stroke-width="5"/><circle cy="-150" r="74" fill="${coat.pale}" opacity=".3"/>${behind}<g transform="translate(0 -8) scale(.46) translate(0 -334)">${drawPerson(who)}</g>${before}`;
};

const ingot = `${part('M-44 -112C-38 -90 -24 -88 -18 -96C-10 -118 10 -118 18 -96C24 -88 38 -90 44 -112C52 -76 32 -58 0 -58S-52 -76 -44 -112Z', '#f7cf63', brass)}${patch('M-14 -98C-8 -110 8 -110 14 -98Q0 -88 -14 -98Z', '#fff6cf', 0.8)}`;

/** An official's hat with its wings, on a face that is 76 high. */
const wingedHat = `${mirrored(`${part('M30 -36C52 -54 84 -56 96 -42C96 -28 62 -22 32 -26Z', '#2b2430', ink)}${stroke('M38 -34Q64 -46 86 -40', gold, 2.4)}`)}${part('M-27 -40C-30 -84 30 -84 27 -40Q0 -50 -27 -40Z', '#2b2430', ink)}${part('M-35 -12Q0 -26 35 -12L37 -42Q0 -56 -37 -42Z', '#c33a30', ink)}${stroke('M-34 -16Q0 -30 34 -16M-36 -39Q0 -52 36 -39', gold, 3)}${patch('M0 -46L9 -34L0 -22L-9 -34Z', '#8fe0c0')}`;

/** The god of wealth: a stout official in red who brings an ingot. */
export const wealthGod = () => {
  const god = { ...personOf('wealth_nan7'), beard: 2, mouth: 0 };
  const { back, front } = robeParts(god);
  const arm = `${part('M26 -136C62 -132 90 -104 86 -70C66 -50 40 -52 22 -62L26 -90C34 -92 40 -98 36 -108Z', god.outfit.robe, ink)}${stroke('M24 -90L21 -63', gold, 6)}`;
  return `<g transform="scale(.74 .46) translate(0 -334)">${back}${front}</g>${mirrored(arm)}<g transform="translate(0 -170) scale(.98)">${bareHead(god)}${drawPerson(god, ['face', 'brows', 'eyes', 'nose', 'mouth', 'beard'])}${wingedHat}</g>${ingot}`;
};

export const ghost = ({ fur, pale, far, line }: Coat) =>
  `${part('M-40 -150C-96 -140 -116 -96 -104 -70C-92 -84 -80 -78 -66 -90C-70 -50 -50 -30 -70 -4C-46 -14 -34 6 -16 -8C4 -20 20 4 40 -10C56 -18 76 -6 92 -22C64 -36 66 -66 62 -92C78 -80 92 -90 104 -76C110 -104 90 -142 40 -150Z', pale, line)}${stroke('M-30 -120C-36 -80 -20 -60 -32 -24M26 -120C32 -80 18 -60 34 -26M0 -100V-30', far, 3, 0.5)}${part('M-42 -110C-60 -170 -40 -206 0 -208S60 -170 42 -110L30 -124V-84L14 -104L0 -78L-14 -104L-30 -84V-124Z', '#2a2433', line)}${part('M-24 -168C-22 -190 22 -190 24 -168C26 -142 14 -124 0 -120C-14 -124 -26 -142 -24 -168Z', '#eef2ec', line, 1.6)}${eye(-10, -158, fur, 5)}${eye(10, -158, fur, 5)}${patch('M-9 -140Q0 -146 9 -140Q6 -126 0 -126T-9 -140Z', '#4a1216')}`;
