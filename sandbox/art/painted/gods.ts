/*
 * Puts together gods and guards as strings of SVG in two ways. The armoured ones are giants with a
 * common suit, and differ in face, cloth, weapon and what is behind them. The other two are built
 * from a person, scaled down and moved to stand at y 0. Faces and some ornaments are made once,
 * when the module loads, and reused in each drawing, so the helpers they need must stand above
 * them.
 */
import { drawHead, drawPerson } from '../figures/figure';
import { joint } from '../figures/joints';
import { type Person, personOf } from '../figures/Person';
import { robeParts } from '../figures/robe';
import { aslant } from '../figures/turned';
import { mix, palette } from '../palette';
import { flipped, mirrored } from '../svg';
import { brass, type Coat, darkRed, eye, gold, ink, part, patch, red, stroke } from './body';
import {
  armouredArm,
  axe,
  cape,
  cuirass,
  flames,
  giant,
  greaves,
  plate,
  ribbons,
  spaulder,
  spear,
  tassets,
} from './giants';

/** Gods, and the guards of heaven. */

/** A helmet with the wings of a phoenix and a plume that streams behind it. */
const helmet = ({ fur, pale, line }: Coat) =>
  [
    mirrored(plate('M-34 -14L-27 -12C-28 6 -25 22 -17 34C-28 38 -38 30 -42 18Z', fur, line)),
    plate('M-35 -12C-38 -50 -18 -62 0 -64C18 -62 38 -50 35 -12C20 -22 -20 -22 -35 -12Z', fur, line),
    patch('M-26 -26C-26 -46 -14 -54 -4 -56C-12 -46 -14 -36 -14 -26Z', pale, 0.8),
    mirrored(
      part(
        'M28 -18C44 -30 54 -52 48 -80C62 -68 66 -50 62 -40C68 -44 72 -50 72 -58C80 -40 70 -14 34 -6Z',
        gold,
        brass,
      ) + stroke('M38 -18C52 -28 58 -44 57 -58M46 -16C58 -22 66 -32 69 -42', brass, 1.8, 0.7),
    ),
    part(
      'M-36 -10C-22 -24 -8 -18 0 -8C8 -18 22 -24 36 -10L36 -20C22 -34 8 -30 0 -36C-8 -30 -22 -34 -36 -20Z',
      gold,
      brass,
      2,
    ),
    `<circle cy="-24" r="6.4" fill="${red}" stroke="${brass}" stroke-width="2"/>`,
    part('M-6 -62L0 -86L6 -62Z', gold, brass, 2),
  ].join('');

/**
 * In the coordinates of the face, and fixed at the top of the helmet. It streams to the left and
 * has a joint of its own, so it sways besides moving with the head.
 */
const plume = joint(
  'tail',
  0,
  -76,
  part(
    'M2 -78C-14 -104 -48 -98 -58 -70C-64 -52 -60 -34 -74 -16C-50 -20 -42 -40 -38 -54C-32 -72 -16 -78 0 -66Z',
    red,
    darkRed,
  ) + stroke('M-6 -82C-26 -92 -44 -82 -50 -62M-50 -44L-60 -26', '#ffb59a', 2, 0.8),
  0.8,
);

/**
 * The common face of the generals. Whoever uses it spreads it into a new object and adds beard and
 * hair, so this one stays unchanged.
 */
const warrior: Person = { ...personOf('general_nan4'), eyes: 2, face: 3, stern: true };

/**
 * A head without the layer of hair, as a hat covers it. The order of the names matches the one
 * that burnt splits in two to slip in its colour.
 */
const heroic = (who: Person) => drawHead(who, ['bare', 'face', 'brows', 'eyes', 'nose', 'mouth', 'beard']);

/** A face that sun or fire has coloured. */
const burnt = (who: Person, colour: string) =>
  [
    drawHead(who, ['bare', 'face']),
    aslant(patch('M-29 -16H29C30 10 26 28 12 39Q0 46 -12 39C-26 28 -30 10 -29 -16Z', colour, 0.4)),
    drawHead(who, ['brows', 'eyes', 'nose', 'mouth', 'beard']),
  ].join('');

/**
 * What differs between the generals; the rest of the armour is the same for all of them.
 */
interface General {
  /**
   * For the sleeves and the skirts. The trousers have their own fixed colour.
   */
  cloth: string;
  /**
   * Finished SVG rather than a function, so it can't follow the coat.
   */
  face: string;
  /**
   * Skin unless given; the iron guard has metal here.
   */
  hand?: string;
  /**
   * Drawn with the grip at 0.
   */
  weapon: (coat: Coat) => string;
  /**
   * Gets the coat as the giant has darkened it, and is placed in the coordinates of the body.
   */
  behind: (coat: Coat) => string;
}

/** Gods in gilded armour, whose skin isn't of their tone. */
const general = ({ cloth, face, hand = palette.skin, weapon, behind }: General) => {
  // Set up once for each general; the function below then calls it with each coat.
  const drawn = giant({
    behind,
    weapon,
    torso: cuirass,
    arm: armouredArm(cloth, hand),
    leg: greaves('#4a3a44'),
    hips: tassets(cloth),
    shoulder: spaulder,
    // The plume is behind the face and the helmet in front of it. The helmet is slanted like the
    // face, or it would sit askew on it.
    head: (coat) => plume + face + aslant(helmet(coat)),
  });
  // The giant mixes fur with far once more, so about a quarter of the fur and three quarters of
  // far remain. That keeps the armour dark enough for its gold rims to stand out.
  return (coat: Coat) => drawn({ ...coat, fur: mix(coat.fur, coat.far, 0.5) });
};

/** The light behind the head of a god. */
const halo = `<circle cy="-192" r="46" fill="url(#glow)"/><circle cy="-192" r="43" fill="none" stroke="${gold}" stroke-width="3.4"/><circle cy="-192" r="37" fill="none" stroke="#fff3c4" stroke-width="1.6"/>`;

export const strongGod = general({
  cloth: '#a83a32',
  face: burnt({ ...warrior, beard: 2, hair: '#3a2a26' }, '#b87444'),
  weapon: axe,
  // The halo is farthest back, then the cape, then the ribbons over it. The halo is around -192,
  // where a giant has its head, and is raised together with it.
  behind: ({ line }) => halo + cape('#8a2c2c', line) + ribbons('#5fb8a4', '#1f5a50'),
});

export const fireGod = general({
  cloth: '#7a1f24',
  face: burnt({ ...warrior, beard: 2, hair: '#c23a1e' }, '#d4492c'),
  weapon: spear,
  // The colours of the fire are fixed, so the coat isn't used here.
  behind: () => flames('orange', '#ff6a2c', '#ffd45c') + ribbons('#f7b23c', '#9a4a12'),
});

/** Nobody is inside. */
export const ironGuard = general({
  cloth: '#3f5a6a',
  hand: '#8d979a',
  face: aslant(
    `${part('M-28 -14H28V14L16 40H-16L-28 14Z', '#39444a', ink)}${eye(-13, 0, '#8ff0ff', 5.4)}${eye(13, 0, '#8ff0ff', 5.4)}${part('M-20 14L0 8L20 14L13 38H-13Z', '#8d979a', ink, 2)}${stroke('M-9 20V32M0 18V34M9 20V32', ink, 2.6)}`,
  ),
  weapon: spear,
  behind: ({ line }) => cape('#34505f', line),
});

/** The silk of a goddess floats in an arch behind her, lies over her arms and streams away; its ends go with them. */
const silk = ({ fur, pale, far }: Coat) => {
  // A closed band rather than a line: out along the upper edge and back along the lower one. It is
  // about 10 wide at the top and 5 at the ends.
  const arch =
    'M-54 -90C-128 -112 -124 -214 -30 -222C-10 -224 14 -214 40 -217C112 -222 126 -122 54 -90L50 -95C112 -126 98 -212 38 -208C12 -206 -8 -215 -30 -212C-110 -204 -112 -118 -50 -95Z';
  // The left end only. The right one is the same drawing flipped.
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
  // In two pieces, since the person goes between them: the arch lies behind her and the ends over
  // her arms. The ends carry the names of the two arm joints, so they move when the arms do.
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
  // The transforms work from right to left: 334 on the person goes to 0, is scaled, and then ends
  // at -8, a little above the ground. The person's 0 is at -334 * 0.46 - 8, about -162.
  return `<circle cy="-150" r="62" fill="none" stroke="#ffe9a8" stroke-width="5"/><circle cy="-150" r="74" fill="${coat.pale}" opacity=".3"/>${behind}<g transform="translate(0 -8) scale(.46) translate(0 -334)">${drawPerson(who)}</g>${before}`;
};

const ingot = `${part('M-44 -112C-38 -90 -24 -88 -18 -96C-10 -118 10 -118 18 -96C24 -88 38 -90 44 -112C52 -76 32 -58 0 -58S-52 -76 -44 -112Z', '#f7cf63', brass)}${patch('M-14 -98C-8 -110 8 -110 14 -98Q0 -88 -14 -98Z', '#fff6cf', 0.8)}`;

/** An official's hat with its wings, on a face that is 76 high. */
const wingedHat = `${mirrored(`${part('M30 -36C52 -54 84 -56 96 -42C96 -28 62 -22 32 -26Z', '#2b2430', ink)}${stroke('M38 -34Q64 -46 86 -40', gold, 2.4)}`)}${part('M-27 -40C-30 -84 30 -84 27 -40Q0 -50 -27 -40Z', '#2b2430', ink)}${part('M-35 -12Q0 -26 35 -12L37 -42Q0 -56 -37 -42Z', '#c33a30', ink)}${stroke('M-34 -16Q0 -30 34 -16M-36 -39Q0 -52 36 -39', gold, 3)}${patch('M0 -46L9 -34L0 -22L-9 -34Z', '#8fe0c0')}`;

/** The god of wealth: a stately official in red who brings an ingot. */
export const wealthGod = () => {
  // No coat is passed in: the colours come from this person and from fixed values.
  const god = { ...personOf('wealth_nan7'), beard: 2, mouth: 0 };
  const { skirt, torso, front } = robeParts(god);
  // The sleeves are drawn here, apart from the robe, and take its colour to match.
  const { robe } = god.outfit;
  const sleeve =
    'M20 -168C48 -168 68 -146 74 -118C84 -92 86 -62 78 -40C60 -32 42 -40 34 -54C32 -72 26 -86 16 -98C28 -98 36 -106 36 -116C34 -130 28 -142 22 -150Z';
  // The gold hem is a line of 4.6 over one of 7, which leaves 1.2 of brass on each side. The hand
  // comes last, over the cuff.
  const arm = [
    part(sleeve, robe, ink),
    `<path d="M58 -120C66 -92 68 -62 62 -38L74 -38C78 -66 70 -96 62 -120ZM42 -104C50 -84 52 -62 48 -42L56 -39C58 -62 54 -86 46 -106Z" fill="url(#crease)"/>`,
    stroke('M17 -97C27 -85 32 -71 34 -54C42 -40 60 -33 78 -41', brass, 7),
    stroke('M17 -97C27 -85 32 -71 34 -54C42 -40 60 -33 78 -41', gold, 4.6),
    part('M26 -102C16 -106 6 -102 6 -95C8 -88 18 -88 26 -92Z', palette.skin, '#b97f62', 1.6),
  ].join('');
  // The robe is scaled by 0.74 across but only 0.57 upwards, which makes him about 1.3 times as
  // broad. The ingot comes before the arms, so that the hands lie over its lower edge near -90,
  // and the head comes last, over the collar.
  return [
    `<circle cy="-190" r="58" fill="url(#glow)"/><g transform="scale(.74 .57) translate(0 -334)">${skirt}${torso}${front}</g>`,
    `<g transform="translate(0 -48) scale(.72)">${ingot}</g>`,
    flipped(joint('off', 40, -154, arm, -0.3)),
    joint('arm', 40, -154, arm, -0.3),
    joint(
      'head',
      0,
      -166,
      `<g transform="translate(0 -192) scale(.62)">${heroic(god)}${aslant(wingedHat)}</g>`,
    ),
  ].join('');
};
