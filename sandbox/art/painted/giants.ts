/*
 * Builds standing figures as strings of SVG, from the ground at y 0 upwards. One function takes a
 * set of drawing functions and gives back a function of a coat, which joins their output into one
 * figure. The other functions are the pieces to choose from: limbs, armour, cloth, weapons and
 * things behind the back. Limbs are drawn once, for the right side, and flipped for the left, so
 * both sides share the same coordinates. Later strings cover earlier ones, so the order in which
 * pieces are joined decides what lies in front.
 */
import { joint } from '../figures/joints';
import { mix } from '../palette';
import { flipped, mirrored } from '../svg';
import { at, bone, brass, type Coat, darkRed, gold, part, patch, red, stroke } from './body';

/** The build of heroes, demons and gods on two legs, and what they wear and wield. They are six heads and a half high. */

interface Giant {
  /** The head, around the middle of a face that is 76 high. */
  head: (coat: Coat) => string;
  /**
   * Scale of the head. At the usual 0.54 a face that is 76 high comes out about 41 high.
   */
  headSize?: number;
  /** The arm and the leg on the right. A hand is closed around (76, -80). */
  arm?: (coat: Coat) => string;
  /**
   * Has its hip near (18, -98) and its sole at 0. The figure stretches it upwards by 1.3, so round
   * shapes on it become taller than wide.
   */
  leg?: (coat: Coat) => string;
  /**
   * Has no joint of its own. It has to reach the shoulders near (44, -154), where it covers the
   * inner end of the left arm.
   */
  torso?: (coat: Coat) => string;
  /** What hangs from the belt, with the belt. */
  hips?: (coat: Coat) => string;
  /** In the right hand, which is at 0. */
  weapon?: (coat: Coat) => string;
  /**
   * Drawn before everything else and raised by 30 like the body, so it uses the same coordinates
   * as the torso and the head.
   */
  behind?: (coat: Coat) => string;
  /** Lies on the right shoulder, and goes along a little when the arm is lifted. */
  shoulder?: (coat: Coat) => string;
}

/**
 * Takes the pieces first and the coat later, so one build can be drawn in many colours. Without
 * arm, leg or torso the bare ones are used; hips, weapon, behind and shoulder simply add nothing
 * when they are left out.
 */
export const giant =
  ({
    head,
    headSize = 0.54,
    arm = bareArm,
    leg = bareLeg,
    torso = bareChest,
    hips,
    weapon,
    behind,
    shoulder,
  }: Giant) =>
  (tint: Coat) => {
    // They are of a deeper shade than beasts: light and rims stand out from it.
    const coat = { ...tint, fur: mix(tint.fur, tint.far, 0.5) };
    // The limbs on the left get the far colour as their fur, which sets them back. Patches of far
    // on a bare limb don't show there, since both colours are then the same.
    const shaded = { ...coat, fur: tint.far };
    // The weapon is drawn around 0 and moved to the hand. Its joint turns around the same point
    // (76, -80), so the shaft stays in the fist however it swings.
    const held = weapon ? joint('blade', 76, -80, at(76, -80, weapon(coat)), 1.5) : '';
    // Shares the name and the pivot of the arm below it, but with -0.4 where the arm has -1, so
    // the armour moves less than the arm. Both shoulders use the lighter coat.
    const cover = (name: 'arm' | 'off') => (shoulder ? joint(name, 44, -154, shoulder(coat), -0.4) : '');
    // The shaded left leg comes first, so the right one lies over it where they meet.
    const legs = flipped(joint('step', 18, -98, leg(shaded), -0.7)) + joint('step', 18, -98, leg(coat), -0.7);
    // From back to front: torso, belt, right arm, both shoulder pieces, head. The weapon comes
    // before the arm within the same joint, so that the fingers close over the shaft and the
    // weapon goes along with the arm.
    const body = [
      torso(coat),
      hips?.(coat) ?? '',
      joint('arm', 44, -154, held + arm(coat), -1),
      flipped(cover('off')),
      cover('arm'),
      joint('head', 0, -170, at(0, -192, head(coat), 0, headSize)),
    ].join('');
    // The body goes up by 30 to make room for the longer legs. A hip at -98 is at about -127 after
    // the stretch by 1.3, and the belt line of the body at -98 is at -128, so they still meet. The
    // left arm comes before the body and so lies behind the torso.
    const raised = at(0, -30, flipped(joint('off', 44, -154, arm(shaded), -1)) + body);
    // Only the legs are stretched, from the ground at 0, so the soles stay where they are. Change
    // 1.3 and the lift of 30 together, or a gap opens at the hips.
    return `${behind ? at(0, -30, behind(coat)) : ''}<g transform="scale(1 1.3)">${legs}</g>${raised}`;
  };

/** A piece of armour with a rim that catches the light. */
export const plate = (path: string, colour: string, line: string, rim = gold) =>
  `<path d="${path}" fill="${colour}" stroke="${line}" stroke-width="5" stroke-linejoin="round"/><path d="${path}" fill="url(#swell)"/><path d="${path}" fill="url(#gloss)" stroke="${rim}" stroke-width="2.2" stroke-linejoin="round"/>`;

/** The same of many small plates that are laced together. */
export const mail = (path: string, colour: string, line: string, rim = gold) =>
  `${part(path, colour, line, 5)}<path d="${path}" fill="url(#lamellae)" stroke="${rim}" stroke-width="2.2" stroke-linejoin="round"/>`;

/**
 * Shading for cloth without an outline, laid over a part that is already painted. The gradient is
 * found by its id, so the page that shows the drawing must define it.
 */
const fold = (path: string) => `<path d="${path}" fill="url(#crease)"/>`;

/**
 * The hand sits around (76, -80), the point where the weapon is fixed. Move it and the shaft no
 * longer runs through the fingers.
 */
export const fist = (colour: string, line: string) =>
  part('M67 -88C73 -94 85 -92 87 -83C88 -74 81 -67 74 -68C65 -69 63 -81 67 -88Z', colour, line, 2) +
  stroke('M72 -84L86 -82M71 -79L86 -77M72 -74L83 -72', line, 1.3, 0.6);

/**
 * Covers the forearm down to the wrist, just above the fist. Its lower edge overlaps the hand a
 * little, so the order of the two decides whether the cuff or the hand is on top.
 */
export const bracer = (colour: string, line: string) =>
  plate('M59 -113L75 -118C82 -110 84 -100 84 -91L69 -87C67 -98 63 -105 59 -113Z', colour, line);

/**
 * Starts at x 32, well inside the chest, while its joint is at (44, -154). That overlap keeps the
 * shoulder closed when the arm turns. The fist comes last and lies over the bracer.
 */
function bareArm({ fur, pale, far, line }: Coat): string {
  return [
    part(
      'M32 -165C50 -175 68 -164 69 -146C75 -137 76 -126 74 -118C83 -110 85 -98 84 -87L69 -84C66 -97 60 -102 55 -110C48 -119 45 -130 43 -140Z',
      fur,
      line,
    ),
    patch('M40 -162C52 -167 62 -158 62 -147C56 -152 47 -150 41 -152Z', pale, 0.6),
    patch(
      'M50 -134C56 -130 64 -132 68 -140C72 -130 72 -122 70 -118L58 -112C52 -118 50 -126 50 -134Z',
      far,
      0.35,
    ),
    stroke('M47 -141C55 -136 64 -139 68 -146M60 -110Q66 -118 73 -117', line, 1.6, 0.6),
    bracer('#4d3a40', line),
    fist(fur, line),
  ].join('');
}

/**
 * Reaches up to -102, above the hip joint at -98, so the belt and the torso hide its upper end
 * when it steps.
 */
function bareLeg({ fur, pale, far, line }: Coat): string {
  // The skin comes first, then light on the left of the shin and shade on the right, then the
  // guard around the ankle. The claws come last, as they stick out over the edge of the foot.
  return [
    part(
      'M5 -100C2 -78 13 -64 15 -51C11 -38 18 -24 19 -12Q15 0 24 0H53C57 -6 51 -12 42 -14C42 -26 48 -38 43 -50C47 -66 45 -84 36 -102Z',
      fur,
      line,
    ),
    patch('M17 -44C14 -34 20 -24 22 -16L28 -16C24 -28 24 -38 26 -46Z', pale, 0.55),
    patch('M36 -48C42 -38 40 -24 38 -14L32 -14C36 -26 36 -38 32 -48Z', far, 0.4),
    stroke('M18 -52Q28 -46 40 -52', line, 1.6, 0.6),
    plate('M15 -30Q28 -24 43 -30L42 -16Q30 -10 19 -16Z', '#4d3a40', line),
    patch('M30 -5L34 3L25 1ZM40 -6L46 3L36 2ZM49 -6L59 2L46 2Z', bone),
  ].join('');
}

/**
 * Spans 43 to each side at the shoulders and ends at -96, below the top of the legs, so no gap
 * shows at the waist.
 */
function bareChest({ fur, pale, far, line }: Coat): string {
  // Light comes from the left: the left half of the chest has a pale patch of 0.6, the right one
  // of only 0.3 and a far shadow along its side. The lines of the muscles come last, or the
  // patches would dull them.
  return [
    part(
      'M-14 -174Q-32 -172 -43 -164C-48 -146 -39 -128 -29 -112L-31 -96H31L29 -112C39 -128 48 -146 43 -164Q32 -172 14 -174Q0 -164 -14 -174Z',
      fur,
      line,
    ),
    patch('M-38 -158C-28 -165 -12 -162 -4 -156C-5 -143 -26 -138 -38 -147Z', pale, 0.6),
    patch('M36 -158C28 -164 12 -162 5 -156C7 -145 24 -141 36 -148Z', pale, 0.3),
    mirrored(patch('M2 -138Q10 -136 14 -138L13 -129L2 -128ZM2 -126L13 -127L12 -118L2 -117Z', pale, 0.34)),
    patch('M40 -146C38 -130 30 -118 27 -104L18 -102C22 -118 26 -132 40 -146Z', far, 0.45),
    stroke('M-40 -146C-30 -135 -10 -136 0 -143C10 -136 30 -135 40 -146M0 -158V-108', line, 1.8, 0.6),
    stroke(
      'M-14 -128Q0 -124 14 -128M-13 -117Q0 -113 13 -117M-32 -132L-24 -128M32 -132L24 -128',
      line,
      1.5,
      0.45,
    ),
  ].join('');
}

/** A face of gold that bites on a belt. */
const buckle = ({ line }: Coat) =>
  part('M-13 -116C-6 -121 6 -121 13 -116C16 -104 8 -94 0 -92S-16 -104 -13 -116Z', gold, line, 2) +
  mirrored(patch('M3 -110L10 -113L8 -107Z', darkRed)) +
  patch('M-6 -103Q0 -106 6 -103L4 -97H-4Z', darkRed) +
  patch('M-4 -103L-3 -99L-1 -103ZM4 -103L3 -99L1 -103Z', bone);

/** Torn cloth around the hips. */
export const rags = (cloth: string) => (coat: Coat) =>
  [
    part(
      'M-31 -106Q0 -96 31 -106C40 -88 47 -70 51 -50L40 -58L32 -40L18 -54L9 -30L-3 -50L-15 -34L-26 -56L-38 -42L-51 -52C-47 -70 -40 -88 -31 -106Z',
      cloth,
      coat.line,
    ),
    fold('M-24 -98L-38 -46L-30 -54ZM-6 -96L-14 -38L-5 -50ZM12 -96L10 -34L18 -54ZM26 -98L34 -46L42 -58Z'),
    part('M-32 -115Q0 -105 32 -115L33 -101Q0 -90 -33 -101Z', '#5a3826', coat.line, 2),
    stroke('M-31 -112Q0 -102 31 -112M-32 -103Q0 -93 32 -103', gold, 1.8),
    buckle(coat),
  ].join('');

/** Skirts of laced plates over cloth, which part before the legs. */
export const tassets = (cloth: string) => (coat: Coat) =>
  [
    part(
      'M-30 -104C-42 -80 -54 -56 -58 -34C-46 -26 -40 -36 -30 -30C-18 -24 -10 -32 0 -26C10 -32 18 -24 30 -30C40 -36 46 -26 58 -34C54 -56 42 -80 30 -104Z',
      cloth,
      coat.line,
    ),
    fold('M-36 -80L-50 -32L-42 -31ZM-24 -70L-28 -30L-18 -28ZM24 -70L18 -28L28 -30ZM38 -80L42 -31L51 -31Z'),
    mirrored(
      mail('M8 -104L32 -108C43 -88 50 -70 53 -50Q36 -39 17 -44C16 -64 13 -86 8 -104Z', coat.fur, coat.line),
    ),
    plate('M-9 -104H9L13 -44L0 -30L-13 -44Z', cloth, coat.line),
    stroke('M0 -86L-5 -78L0 -70L5 -78ZM0 -64V-46', gold, 1.8),
    part('M-32 -117Q0 -107 32 -117L34 -102Q0 -91 -34 -102Z', red, coat.line, 2),
    stroke('M-32 -114Q0 -104 32 -114M-33 -104Q0 -94 33 -104', gold, 2),
    buckle(coat),
  ].join('');

/** A breastplate over laced plates, with a mirror that turns evil away. */
export const cuirass = ({ fur, pale, line }: Coat) =>
  [
    mail(
      'M-41 -166Q0 -152 41 -166C45 -146 37 -128 30 -110Q0 -98 -30 -110C-37 -128 -45 -146 -41 -166Z',
      fur,
      line,
    ),
    mirrored(plate('M4 -162L38 -168C42 -152 38 -142 30 -134C20 -130 10 -132 4 -138Z', fur, line)),
    `<circle cy="-144" r="11.5" fill="${gold}" stroke="${line}" stroke-width="2"/><circle cy="-144" r="7.6" fill="${pale}" stroke="${brass}" stroke-width="1.4"/>`,
    patch('M-5 -147Q-2 -151 3 -150L-4 -142Z', '#fff', 0.9),
    stroke('M-28 -120L0 -128L28 -120', red, 3),
  ].join('');

/**
 * Takes the colours of sleeve and hand first and returns what a giant expects as an arm. Those two
 * stay the same on the shaded left side; only the bracer follows the fur of the coat and gets
 * darker. Here the bracer comes after the fist, so the cuff covers the wrist.
 */
export const armouredArm = (cloth: string, hand: string) => (coat: Coat) =>
  [
    part(
      'M34 -165C52 -173 68 -162 70 -146C77 -136 79 -126 76 -116L56 -109C47 -119 44 -130 42 -142Z',
      cloth,
      coat.line,
    ),
    fold('M52 -150L54 -112L62 -114ZM64 -150L70 -116L76 -120Z'),
    fist(hand, '#7a4030'),
    bracer(coat.fur, coat.line),
    stroke('M64 -107L80 -111M67 -98L83 -101', gold, 1.6),
  ].join('');

/**
 * Trousers, boot and then the plate, which overlaps both: it runs from -46 to about -5, while the
 * boot begins at -16. Only the plate takes the fur of the coat, so cloth and boots are equally
 * dark on both legs. The knee disc is a circle here, but is 12.8 wide and about 16.6 high once the
 * leg is stretched.
 */
export const greaves = (cloth: string) => (coat: Coat) =>
  [
    part('M4 -100C2 -76 6 -58 12 -44C22 -38 36 -38 45 -46C48 -66 46 -84 36 -102Z', cloth, coat.line),
    part('M18 -16H41C49 -13 60 -10 62 -3Q60 1 54 1H17Q13 -8 18 -16Z', '#33262a', coat.line, 2),
    stroke('M18 -1H56', '#f1e6cc', 2.4),
    plate(
      'M13 -46Q29 -56 45 -47C46 -32 43 -20 41 -10Q30 -5 19 -10C18 -24 13 -34 13 -46Z',
      coat.fur,
      coat.line,
    ),
    stroke('M29 -44V-12', coat.pale, 2, 0.8),
    `<circle cx="29" cy="-47" r="6.4" fill="${gold}" stroke="${coat.line}" stroke-width="1.8"/>`,
  ].join('');

/** Three plates over each other, the uppermost with a curl like a cloud. */
export const spaulder = ({ fur, pale, line }: Coat) =>
  [
    mail('M44 -150L72 -152C80 -142 82 -130 81 -122Q66 -118 54 -124Z', fur, line),
    plate('M36 -158L70 -166C80 -156 82 -146 80 -138Q60 -142 44 -136Z', fur, line),
    plate('M28 -168C42 -184 66 -182 76 -156C62 -158 50 -156 38 -148C32 -154 29 -160 28 -168Z', fur, line),
    patch('M36 -168C46 -177 58 -175 65 -166C54 -168 44 -166 38 -162Z', pale, 0.8),
    stroke('M52 -164C48 -170 58 -174 61 -168C63 -162 56 -160 54 -163', gold, 1.8),
  ].join('');

/** Of black iron, with horns on it. */
export const hornedSpaulder = ({ line }: Coat) =>
  [
    part('M44 -174C50 -190 52 -200 46 -214C62 -206 68 -188 62 -170Z', bone, '#5a4020', 2),
    part('M62 -168C72 -180 78 -186 78 -198C88 -186 86 -168 74 -158Z', bone, '#5a4020', 2),
    stroke('M50 -184L64 -182M52 -194L63 -193', '#5a4020', 1.4, 0.6),
    plate('M38 -156L74 -162C84 -152 86 -142 84 -132Q64 -138 48 -130Z', '#3c2f42', line),
    plate(
      'M28 -168C42 -184 68 -182 79 -154C64 -158 50 -154 38 -146C32 -152 29 -160 28 -168Z',
      '#54425c',
      line,
    ),
  ].join('');

/**
 * A hem replaces the scalloped lower edge. It is pasted into the middle of the path, so it must go
 * on from (-88, 2) and end at (88, 2), where the curve up the right side begins. An empty one
 * gives the scallops.
 */
export const cape = (colour: string, line: string, hem = '') =>
  joint(
    'tail',
    0,
    -162,
    part(
      `M-40 -166C-58 -124 -78 -60 -88 2${hem || 'C-74 -4 -64 10 -48 2C-32 12 -16 2 0 8C16 2 32 12 48 2C64 10 74 -4 88 2'}C78 -60 58 -124 40 -166Z`,
      colour,
      line,
    ) +
      fold('M-44 -140L-76 -2L-64 2ZM-36 -120L-48 2L-36 4ZM36 -120L34 4L48 2ZM44 -140L62 2L76 -2Z') +
      `<path d="M-48 -130L-84 -4L-78 -4ZM46 -130L50 2L56 2Z" fill="url(#ridge)"/>`,
    0.6,
  );

/** Ribbons of the gods float behind their shoulders and stream away at both sides. */
export const ribbons = (colour: string, line: string) => {
  // The left ribbon, from the shoulder at (-34, -156) outwards. The other side is the same string
  // flipped.
  const end =
    part(
      'M-34 -160C-72 -196 -118 -178 -118 -136C-118 -108 -100 -92 -106 -66C-110 -46 -126 -36 -144 -38C-130 -24 -98 -30 -94 -58C-90 -82 -106 -104 -104 -134C-102 -162 -72 -168 -40 -140Z',
      colour,
      line,
      2,
    ) +
    patch(
      'M-118 -136C-118 -108 -100 -92 -106 -66C-110 -46 -126 -36 -144 -38C-128 -32 -106 -38 -101 -62C-98 -86 -112 -106 -112 -134Z',
      line,
      0.3,
    ) +
    stroke('M-46 -164C-76 -184 -108 -172 -112 -144', '#fff', 1.8, 0.7);
  // Mirroring reverses the sense of a turn. The flipped ribbon therefore has -0.8 against 0.8, so
  // that both stream the same way instead of opening and closing like wings.
  return joint('tail', -34, -156, end, 0.8) + flipped(joint('tail', -34, -156, end, -0.8));
};

/** Tongues of fire around somebody, in a colour that glows from within. */
export const flames = (tone: string, outer: string, inner: string) => {
  // One flame with its root at 0 and its tip at -78, so turn and size work from the root at (x,
  // y). With size 0.9 the tip is about 70 above the root.
  const tongue = (x: number, y: number, turn: number, size: number) =>
    at(
      x,
      y,
      patch(
        'M-17 0C-34 -26 -8 -42 -18 -78C2 -64 4 -50 2 -42C10 -48 12 -56 10 -64C30 -42 28 -14 15 0Q0 8 -17 0Z',
        outer,
        0.8,
      ) + patch('M-9 0C-18 -16 -4 -28 -7 -48C6 -36 6 -26 5 -22C18 -14 14 -4 8 0Q0 4 -9 0Z', inner, 0.85),
      turn,
      size,
    );
  // The left side from the bottom up. Each tongue covers the tip of the one below it where they
  // overlap.
  const side = [
    tongue(-64, 20, -14, 0.9),
    tongue(-84, -40, -18, 0.94),
    tongue(-74, -112, -14, 1.05),
    tongue(-44, -156, -8, 0.9),
  ].join('');
  // The tone is part of the id of a gradient: orange looks for light-orange, which the page has to
  // define. The light is outside the joint, so it stays still while the tongues sway around (0,
  // -20).
  return `<ellipse cy="-112" rx="124" ry="128" fill="url(#light-${tone})" opacity=".75"/>${joint('tail', 0, -20, side + flipped(side), 0.3)}`;
};

/**
 * Shared by axe, spear and trident, so that their metal doesn't change with the coat of the
 * bearer.
 */
const steel = '#dfe8ea';

/**
 * The hand is at 0, so top is negative. The rings at -20 and 20 frame the fist, which reaches
 * about 14 up and down from there; a third one is 22 below the top. The butt at 102 hangs at 102 -
 * 80 - 30 = -8 on a giant at rest, just above the ground.
 */
const pole = (top: number, colour = '#6b3226') =>
  part(`M-3.6 88V${top}H3.6V88Z`, colour, '#2a1712', 1.8) +
  part('M-5 86L0 102L5 86Z', gold, brass, 1.6) +
  stroke(`M-3.4 -20H3.4M-3.4 20H3.4M-3.4 ${top + 22}H3.4`, gold, 3);

/**
 * A white line for the sharp side of a blade. It belongs after the blade, which would cover it.
 */
const edge = (path: string) => stroke(path, '#fff', 2.6, 0.9);

/** An axe that splits mountains. */
export const axe = ({ line }: Coat) =>
  [
    pole(-126),
    part('M3 -120C18 -120 32 -130 42 -146C62 -120 62 -86 40 -60C32 -76 18 -84 3 -86Z', steel, line),
    patch('M12 -112C26 -112 36 -120 41 -130C48 -112 48 -94 40 -76C32 -88 24 -93 12 -94Z', '#8fa6b0', 0.7),
    edge('M43 -140C57 -118 57 -90 42 -66'),
    part('M-3 -116L-30 -124C-26 -110 -26 -98 -32 -84L-3 -90Z', steel, line),
    part('M-7 -122H7V-84H-7Z', gold, brass, 1.8),
    `<circle cy="-103" r="4.4" fill="${red}"/>`,
    part('M-6 -124L0 -150L6 -124Z', steel, line, 2),
  ].join('');

/** A spear with a tassel of red hair, whose blade may burn. */
export const spear = ({ line }: Coat) =>
  [
    pole(-116, '#8a2f2a'),
    part(
      'M-8 -116H8C18 -106 18 -92 12 -82L6 -90L0 -78L-6 -90L-12 -82C-18 -92 -18 -106 -8 -116Z',
      red,
      darkRed,
      1.8,
    ),
    part('M-5 -116C-16 -128 -8 -136 -10 -144L0 -166L10 -144C8 -136 16 -128 5 -116Z', steel, line, 2),
    patch('M0 -162L9 -143C7 -136 14 -128 4 -118H0Z', '#8fa6b0', 0.8),
    part('M-7 -119H7V-112H-7Z', gold, brass, 1.6),
  ].join('');

/**
 * The prongs cover the upper end of the pole, and the gold collar then hides where both meet. The
 * glint runs along the left prong only, as the light comes from there.
 */
export const trident = ({ line }: Coat) =>
  [
    pole(-104),
    part(
      'M-4 -100C-22 -102 -24 -118 -20 -142L-13 -120C-12 -114 -8 -112 -4 -112L0 -156L4 -112C8 -112 12 -114 13 -120L20 -142C24 -118 22 -102 4 -100Z',
      steel,
      line,
      2,
    ),
    edge('M-18 -130C-19 -116 -16 -108 -8 -105'),
    part('M-7 -104H7V-95H-7Z', gold, brass, 1.6),
  ].join('');

/** A wide blade with teeth on its back and rings that clatter. */
export const sabre = ({ line }: Coat) =>
  at(
    0,
    0,
    [
      stroke('M0 26V-12', '#2a1712', 9),
      stroke('M0 24V-12', darkRed, 6),
      part('M-6 24H6L0 36Z', gold, brass, 1.8),
      part(
        'M-9 -18C-18 -60 -14 -92 -22 -108L-8 -104L-4 -124L8 -114L20 -136C38 -100 26 -56 12 -18Z',
        '#b9c4ca',
        line,
      ),
      patch('M20 -132C36 -98 24 -56 11 -20L4 -20C14 -56 22 -92 14 -124Z', '#fff', 0.85),
      stroke('M-2 -28C-4 -60 0 -84 0 -100', '#5d2030', 3.4),
      stroke('M-2 -34C-4 -60 0 -84 0 -96', '#ff6a4a', 1.4),
      part('M-18 -22C-8 -16 8 -16 20 -24L16 -10Q0 -4 -14 -10Z', gold, brass, 2),
    ].join(''),
    24,
  );

/**
 * Drawn upright with the grip around 0 and then turned by 20, so it leans outwards without leaving
 * the hand. The spikes come last: some stick out beyond the wood, others sit on its front.
 */
export const club = ({ line }: Coat) =>
  at(
    0,
    0,
    part('M-5 26L-8 -30C-24 -60 -20 -104 2 -108S28 -64 10 -28L7 26Z', '#7c5134', line) +
      patch('M-12 -52C-16 -76 -10 -98 0 -102C-6 -82 -6 -60 -4 -40Z', '#c08c5c', 0.7) +
      part('M-13 -44Q0 -36 15 -46L13 -34Q2 -26 -10 -32Z', '#5d6468', line, 1.8) +
      patch(
        'M-16 -62L-28 -66L-16 -72ZM18 -60L30 -66L18 -72ZM-14 -86L-24 -96L-9 -96ZM16 -84L28 -92L12 -96ZM-3 -106L2 -120L7 -106ZM-2 -58L4 -68L8 -56ZM0 -82L5 -92L9 -80Z',
        bone,
      ),
    20,
  );
