/*
 * Turns the tones of a coat into SVG markup for six pieces of gear. Each function joins a list of
 * strings built from fixed path data, and the list's order is the order of painting: what comes
 * later covers what came before. Fur, pale, far and line follow the coat, while bone, steel and
 * gold keep fixed colours. No state is kept between calls.
 */
import { mirrored } from '../svg';
import { at, brass, type Coat, darkRed, gold, part, patch, red, stroke, wood } from './body';

/** What a spirit beast is armed with. */

const bone = '#fbf0d4';
const boneEdge = '#6a4a24';

/**
 * The highlight scales with the radius: a stone of 20 gets a spot of radius 6, moved 6 left and 7
 * up. It reaches about 0.76 of the radius, so it stays within the rim at any size.
 */
const stone = (x: number, y: number, radius: number, fill: string, line: string) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}" stroke="${line}" stroke-width="2.2"/><circle cx="${x - radius * 0.3}" cy="${y - radius * 0.35}" r="${radius * 0.3}" fill="#fff" opacity=".8"/>`;

/** A helmet with horns for a beast's brow. */
export const hornedHelm = ({ fur, pale, far, line }: Coat) =>
  [
    mirrored(
      part('M52 -152C92 -158 112 -190 104 -246C142 -206 146 -138 84 -104Z', bone, boneEdge) +
        stroke('M84 -146L100 -122M104 -168L124 -152M112 -196L132 -190', boneEdge, 3, 0.5),
    ),
    part('M-88 -116C-92 -184 -50 -212 0 -216S92 -184 88 -116L64 -52L28 -18L0 6L-28 -18L-64 -52Z', fur, line),
    patch('M-76 -120C-78 -172 -46 -196 -14 -200C-40 -166 -48 -122 -40 -52L-56 -58Z', pale, 0.6),
    part('M-16 -214L0 -232L16 -214L24 -116L0 -84L-24 -116Z', gold, brass),
    stone(0, -150, 15, '#6fc6a4', '#1f6b54'),
    mirrored(part('M22 -94L74 -116L62 -78L34 -68Z', '#2a1a1a', line) + stroke('M18 -104L80 -130', gold, 7)),
    mirrored(stroke('M14 -46L38 -58M10 -28L30 -38', far, 6)),
    part('M-10 -70H10L16 -20L0 0L-16 -20Z', far, line),
  ].join('');

/** A collar of jade beads with a bell. */
export const beastCollar = ({ fur, pale, far, line }: Coat) => {
  // Angle 0 is the top of the ring, and the half step keeps beads off the exact top and bottom:
  // the first lies at 11.25 degrees, on 20 -215. Colour comes from the index, so it is set before
  // the sort; every fourth bead is gold. Sorting by y paints upper beads first, so lower ones
  // overlap them.
  const beads = Array.from({ length: 16 }, (_, index) => {
    const angle = ((index + 0.5) / 16) * Math.PI * 2;
    const [x, y] = [Math.sin(angle) * 102, -142 - Math.cos(angle) * 74];
    return { x: Math.round(x), y: Math.round(y), colour: index % 4 ? fur : gold };
  }).sort((one, other) => one.y - other.y);
  // The ellipse shares centre and radii with the ring of beads and runs behind them as their cord,
  // so change both together. Clasp and bell hang in front and follow the beads.
  return [
    `<ellipse cy="-142" rx="102" ry="74" fill="none" stroke="${line}" stroke-width="7"/>`,
    ...beads.map(({ x, y, colour }) => stone(x, y, 20, colour, line)),
    part('M-14 -74H14V-54H-14Z', gold, brass),
    part('M-42 -22C-42 -48 -24 -60 0 -60S42 -48 42 -22Q42 8 0 10T-42 -22Z', gold, brass),
    patch('M-32 -24C-32 -42 -20 -50 -8 -52C-20 -36 -22 -16 -18 2C-28 -4 -32 -14 -32 -24Z', '#fff6cf', 0.9),
    stroke('M-42 -24Q0 -12 42 -24', brass, 4),
    `<circle cy="-4" r="6" fill="${brass}"/>`,
    stroke('M0 2V10', brass, 4),
    stroke('M-66 -34C-74 -20 -74 -8 -66 4M66 -34C74 -20 74 -8 66 4', pale, 5, 0.7),
    stroke('M-86 -40C-98 -20 -98 -4 -88 8M86 -40C98 -20 98 -4 88 8', far, 4, 0.5),
  ].join('');
};

/** A saddle of brocade with its stirrup. */
export const saddle = ({ fur, pale, far, line }: Coat) =>
  [
    part('M-118 -150C-60 -130 60 -130 118 -150L132 -34Q0 -2 -132 -34Z', far, line),
    stroke('M-118 -44Q0 -16 118 -44M-106 -138L-118 -50M106 -138L118 -50', gold, 5),
    part(
      'M-104 -210C-124 -216 -128 -192 -116 -172C-92 -132 92 -132 120 -180C134 -210 116 -238 92 -224C70 -210 56 -186 12 -182C-36 -178 -66 -200 -104 -210Z',
      fur,
      line,
    ),
    patch(
      'M-104 -200C-70 -184 -40 -168 10 -170C58 -174 76 -198 98 -212C84 -176 60 -154 8 -154C-50 -154 -90 -172 -104 -200Z',
      pale,
      0.7,
    ),
    stroke('M-110 -182C-80 -140 84 -140 112 -188', gold, 4),
    stone(102, -214, 12, red, darkRed),
    stone(-106, -196, 9, red, darkRed),
    stroke('M4 -146V-64', brass, 12) + stroke('M4 -146V-64', wood, 7),
    stroke('M4 -62C-40 -50 -34 -6 -28 4H36C42 -6 48 -50 4 -62Z', brass, 14) +
      stroke('M4 -62C-40 -50 -34 -6 -28 4H36C42 -6 48 -50 4 -62Z', gold, 8),
  ].join('');

/** Claws of steel on a paw's plate. */
export const steelClaws = ({ fur, pale, far, line }: Coat) => {
  // Drawn upright around its own origin, then moved, turned and scaled as a whole. The gold socket
  // comes last to cover the root of the blade.
  const claw = (x: number, turn: number, size: number) =>
    at(
      x,
      -112,
      part('M-17 8C-26 -44 -18 -96 26 -140C18 -96 24 -44 17 8Z', '#e6eef0', '#3a4648') +
        patch('M-12 4C-18 -40 -10 -86 18 -124C0 -84 -4 -40 -2 4Z', '#fff', 0.9) +
        part('M-22 -2H22V20H-22Z', gold, brass),
      turn,
      size,
    );
  // The plate follows the claws and hides part of their sockets. The four ellipses lie on a
  // parabola: 20 from the middle gives y -86, 58 gives about -71, so the outer ones sit lower.
  return [
    claw(-68, -26, 0.86),
    claw(-24, -9, 1),
    claw(24, 8, 1),
    claw(68, 24, 0.86),
    part('M-100 -92C-84 -122 84 -122 100 -92C106 -44 74 4 0 4S-106 -44 -100 -92Z', fur, line),
    patch('M-88 -84C-72 -104 -40 -108 -14 -108C-50 -86 -58 -48 -40 -10C-74 -24 -90 -52 -88 -84Z', pale, 0.55),
    ...[-58, -20, 20, 58].map(
      (x) =>
        `<ellipse cx="${x}" cy="${x * x * 0.005 - 88}" rx="13" ry="10" fill="${far}" stroke="${line}" stroke-width="2"/>`,
    ),
    part('M-36 -28C-36 -58 36 -58 36 -28C34 -8 -34 -8 -36 -28Z', far, line),
    stone(0, -32, 10, gold, brass),
  ].join('');
};

/** Fangs set in gold. */
export const goldenFangs = ({ fur, pale, far, line }: Coat) => {
  // The root is at the origin and the tip at y 150, so unturned at full size it ends at -6. Size
  // comes before turn, unlike in the claw of steelClaws; both are numbers, so a swap still
  // compiles.
  const fang = (x: number, size: number, turn: number) =>
    at(
      x,
      -156,
      part('M-26 0C-30 52 -16 112 16 150C24 100 32 48 26 0Z', bone, boneEdge) +
        patch('M-18 2C-20 48 -10 92 8 124C-2 84 -6 44 -4 2Z', '#fff') +
        stroke('M18 30Q20 70 14 104', boneEdge, 2.4, 0.4),
      turn,
      size,
    );
  return [
    mirrored(fang(-78, 1, 10)),
    mirrored(fang(-26, 0.56, 6)),
    part(
      'M-124 -216C-60 -250 60 -250 124 -216C132 -176 124 -152 112 -146C60 -164 -60 -164 -112 -146C-124 -152 -132 -176 -124 -216Z',
      fur,
      line,
    ),
    patch('M-112 -208C-60 -234 20 -238 60 -232C0 -226 -60 -210 -104 -182Z', pale, 0.7),
    stroke('M-116 -160C-60 -180 60 -180 116 -160', gold, 6),
    stone(0, -204, 15, red, darkRed),
    stone(-58, -196, 9, gold, brass) + stone(58, -196, 9, gold, brass),
    stroke('M-90 -196H-84M84 -196H90', far, 6),
  ].join('');
};

/** A horseshoe that leaves a trail of fire. */
export const fieryShoe = ({ fur, pale, far, line }: Coat) => {
  // One closed outline, along the outer edge and back along the inner one, so the middle stays
  // unfilled and the fire painted earlier shows through.
  const shoe =
    'M-96 -8L-106 -28C-152 -120 -104 -226 0 -226S152 -120 106 -28L96 -8H48L44 -30C84 -100 62 -168 0 -168S-84 -100 -44 -30L-48 -8Z';
  // Nails placed by hand on the iron; a new outline for the shoe needs new points here.
  const holes = [
    [-92, -66],
    [-98, -112],
    [-76, -160],
    [76, -160],
    [98, -112],
    [92, -66],
  ];
  // Flames come before the shoe and the gold caps after it, to cover its two ends. The glow is
  // found by its id, so the surrounding SVG has to define it.
  return [
    `<circle cy="-110" r="128" fill="url(#glow)" opacity=".6"/>`,
    patch(
      'M-60 -8C-70 -60 -40 -70 -44 -110C-24 -96 -20 -80 -20 -66C0 -84 0 -116 -6 -142C26 -120 30 -92 26 -70C34 -74 38 -84 38 -94C62 -62 58 -30 44 -8Z',
      '#ff9a3c',
    ),
    patch(
      'M-34 -8C-38 -38 -18 -46 -16 -70C0 -58 0 -44 2 -38C8 -46 10 -56 8 -66C28 -44 30 -24 22 -8Z',
      '#ffe08a',
    ),
    part(shoe, fur, line),
    patch('M-94 -40C-134 -122 -92 -212 -2 -214C-70 -196 -104 -128 -74 -40Z', pale, 0.8),
    patch('M94 -40C124 -110 100 -180 40 -204C92 -170 100 -110 74 -44Z', far, 0.7),
    ...holes.map(
      ([x, y]) => `<circle cx="${x}" cy="${y}" r="7" fill="${gold}" stroke="${brass}" stroke-width="2"/>`,
    ),
    mirrored(part('M44 -28L108 -28L98 -4H48Z', gold, brass)),
  ].join('');
};
