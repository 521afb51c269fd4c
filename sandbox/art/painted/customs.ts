/*
 * Builds SVG markup, as plain strings, for objects of luck, counting and celebration. The exports
 * take the colours of a coat, apart from crackers, whose colours are fixed, and join their pieces
 * into one string. Small inner functions draw a repeated piece around its own origin, and at
 * moves, turns and scales it into place. Later pieces cover earlier ones, so the order in an array
 * is the order of depth. Up is negative y, with the ground near 0, and the SVG that embeds the
 * result must define the gradients glow and fall.
 */
import { mirrored } from '../svg';
import { at, bark, brass, type Coat, darkRed, gold, part, patch, red, stroke, wood } from './body';

/** What people use to ask for luck, to count and to celebrate. */

/** A tube of bamboo with lots; one has risen. */
export const lots = ({ fur, pale, far, line }: Coat) => {
  // The foot of the lot is the origin, so a turn swings it about the point where it stands. The
  // brass mark starts 34 below the shoulder of the tip: on a lot 34 tall it runs from 0 to 20,
  // below the foot, where the front of the tube covers most of it.
  const lot = (x: number, tall: number, turn: number) =>
    at(
      x,
      -120,
      part(`M-9 0V${-tall}Q0 ${-tall - 10} 9 ${-tall}V0Z`, '#f3dfae', brass, 2) +
        part(`M-9 ${-tall + 22}V${-tall}Q0 ${-tall - 10} 9 ${-tall}V${-tall + 22}Z`, red, darkRed, 2) +
        stroke(`M0 ${-tall + 34}V${-tall + 54}`, brass, 3, 0.7),
      turn,
    );
  // The first five lots come before the dark mouth and seem to stand at its back; the last three
  // follow it, and the front of the tube then hides their feet. The risen lot is 118 tall and
  // leans 3 degrees, which carries its tip from x 4 to about 10, the centre of the glow.
  return [
    `<circle cx="10" cy="-222" r="50" fill="url(#glow)"/>`,
    lot(-38, 62, -20),
    lot(38, 60, 20),
    lot(-20, 78, -9),
    lot(24, 74, 10),
    lot(4, 118, 3),
    `<ellipse cy="-128" rx="62" ry="15" fill="#4a2c16" stroke="${line}" stroke-width="2.4"/>`,
    lot(-28, 34, -13),
    lot(30, 30, 13),
    lot(0, 42, -2),
    part('M-62 -128C-40 -108 40 -108 62 -128L56 -6Q0 14 -56 -6Z', fur, line),
    patch('M-56 -116Q-44 -110 -30 -108L-30 2Q-44 0 -50 -6Z', pale, 0.65),
    part(
      'M-61 -104C-40 -86 40 -86 61 -104L60 -88C40 -70 -40 -70 -60 -88ZM-58 -34C-40 -18 40 -18 58 -34L57 -18C40 -2 -40 -2 -57 -18Z',
      far,
      line,
      1.8,
    ),
    part('M0 -78L22 -50L0 -22L-22 -50Z', red, darkRed),
    stroke('M0 -64V-36M-9 -50H9', gold, 4),
  ].join('');
};

/** An abacus with its beads, five below and two above. */
export const abacus = ({ fur, pale, far, line }: Coat) => {
  const bead = (x: number, y: number) =>
    `<ellipse cx="${x}" cy="${y}" rx="14" ry="9" fill="${fur}" stroke="${line}" stroke-width="2"/><ellipse cx="${x - 3}" cy="${y - 3}" rx="6" ry="2.6" fill="${pale}"/>`;
  // Rods stand 34 apart and a bead is 28 wide, which leaves 6 between neighbours. The two tables
  // need one entry per rod: the exclamation mark only quiets the type checker, and with a missing
  // entry both comparisons would be false and no bead would shift.
  const rods = [-102, -68, -34, 0, 34, 68, 102].map((x, index) => {
    const up = [0, 1, 0, 2, 1, 0, 1][index]!;
    const counted = [2, 0, 3, 1, 4, 2, 0][index]!;
    // Beads in use lie against the beam, which for the upper pair means down. With up at 1, row 0
    // rests at -186 and row 1 moves from -168 to -154; with 2 both move.
    const upper = [0, 1].map((row) => bead(x, -186 + row * 18 + (row >= 2 - up ? 14 : 0)));
    // Below the beam the counted beads stay up and the rest drop by 14. With 2 counted the rows
    // lie at -112, -94, -62, -44 and -26, and the lowest edge, -17, just clears the frame at -16.
    const lower = [0, 1, 2, 3, 4].map((row) => bead(x, -112 + row * 18 + (row >= counted ? 14 : 0)));
    return stroke(`M${x} -198V-16`, '#e8c48c', 4) + upper.join('') + lower.join('');
  });
  // The frame follows the rods to cover their ends. Its path holds two rectangles, and the evenodd
  // rule makes the inner one a hole whichever way it is drawn. The rule is added by replacing
  // text, so it depends on how part begins its path tag; with no match the string would pass
  // through unchanged and without an error.
  return [
    patch('M-126 -200H126V-14H-126Z', '#3a2418', 0.75),
    ...rods,
    part('M-126 -138H126V-126H-126Z', wood, bark),
    part('M-142 -214H142V2H-142ZM-124 -196V-16H124V-196Z', wood, bark).replaceAll(
      '<path ',
      '<path fill-rule="evenodd" ',
    ),
    mirrored(part('M106 -216H144V-180H132V-204H106ZM106 4H144V-32H132V-8H106Z', gold, brass, 1.8)),
    stroke('M-118 -206H118', far, 3, 0.5),
  ].join('');
};

/** The mallet that closes an auction, on its block. */
export const gavel = ({ fur, pale, far, line }: Coat) =>
  [
    part('M-104 0V-22C-104 -34 44 -34 44 -22V0Q-30 14 -104 0Z', far, line),
    `<ellipse cx="-30" cy="-24" rx="74" ry="12" fill="${fur}" stroke="${line}" stroke-width="2.4"/>`,
    stroke('M-124 -50L-142 -62M-112 -72L-124 -90M58 -44L76 -54', gold, 6),
    at(
      -14,
      -118,
      [
        part('M14 -9H146Q158 0 146 9H14Z', wood, bark),
        part('M120 -12H132V12H120Z', gold, brass),
        part('M-34 -74H34V74H-34Z', fur, line),
        patch('M-28 -70H-10V70H-28Z', pale, 0.75),
        part('M-42 -88H42V-62H-42ZM-42 62H42V88H-42Z', far, line),
        part('M-36 -56H36V-46H-36ZM-36 46H36V56H-36Z', gold, brass, 1.8),
      ].join(''),
      -34,
    ),
  ].join('');

/** Strings of red crackers; the lowest go off. */
export const crackers = () => {
  const tube = (x: number, y: number, turn: number) =>
    at(
      x,
      y,
      part('M-9 0H9V34H-9Z', red, darkRed, 2) + part('M-9 0H9V7H-9ZM-9 27H9V34H-9Z', gold, brass, 1.6),
      turn,
    );
  // The cord ends at 25 times the rows: five rows reach 125 below -206, that is -81, where a burst
  // covers the end. A change in rows therefore calls for a new height of the burst.
  const string = (x: number, rows: number) =>
    at(
      x,
      -206,
      stroke(`M0 -8V${rows * 25}`, brass, 4) +
        Array.from({ length: rows }, (_, row) => tube(-6, row * 25, 42) + tube(6, row * 25, -42)).join(''),
    );
  const bang = (x: number, y: number, size: number) =>
    at(
      x,
      y,
      patch(
        'M0 -40L9 -15L34 -26L18 -4L42 8L15 11L18 38L0 18L-18 38L-15 11L-42 8L-18 -4L-34 -26L-9 -15Z',
        '#ff9a3c',
      ) + patch('M0 -22L6 -6L22 -4L8 5L10 22L0 11L-10 22L-8 5L-22 -4L-6 -6Z', '#fff3b8'),
      0,
      size,
    );
  return [
    part('M-92 -214C-40 -226 40 -226 92 -214L90 -200C40 -212 -40 -212 -90 -200Z', wood, bark),
    string(-52, 5),
    string(52, 5),
    string(0, 6),
    part('M-16 -238H16V-210H-16Z', red, darkRed) + stroke('M-8 -224H8', gold, 5),
    bang(-54, -50, 0.9),
    bang(54, -48, 0.84),
    bang(0, -26, 1.1),
    ...[
      [-92, -20],
      [94, -24],
      [-104, -80],
      [100, -84],
      [-34, -2],
      [40, 2],
    ].map(([x, y], index) => at(x!, y!, patch('M-7 -4H7V4H-7Z', index % 2 ? gold : red), index * 50)),
  ].join('');
};

/** Two carps that circle after each other: may there be more than enough. */
export const carps = ({ fur, pale, far, line }: Coat) => {
  const carp = (body: string, spots: string) =>
    [
      part('M-72 26C-104 28 -120 52 -112 78C-98 66 -90 66 -82 72C-84 54 -74 42 -58 40Z', spots, line, 2),
      part('M-6 -58C4 -86 -14 -100 -32 -98C-28 -84 -34 -72 -40 -60Z', spots, line, 2),
      part('M38 -8C60 4 62 28 50 40C42 28 28 20 18 16Z', spots, line, 2),
      part(
        'M88 -34C74 -66 30 -78 -10 -66C-52 -54 -78 -16 -76 32C-70 40 -62 42 -54 40C-40 14 -10 14 22 8C58 2 92 -8 88 -34Z',
        body,
        line,
      ),
      patch(
        'M30 -70C10 -48 -14 -50 -22 -62C-4 -70 14 -72 30 -70ZM-46 -44C-30 -30 -36 -4 -62 6C-66 -14 -58 -32 -46 -44Z',
        spots,
      ),
      stroke(
        'M50 -62C40 -44 44 -20 56 -4M14 -44Q22 -36 14 -26M-8 -36Q0 -28 -8 -18M-30 -22Q-22 -14 -30 -4',
        line,
        2,
        0.5,
      ),
      `<circle cx="66" cy="-42" r="6" fill="#26211f"/><circle cx="68" cy="-44" r="2.2" fill="#fff"/>`,
      stroke('M88 -30C98 -28 102 -20 100 -12M84 -22C90 -16 90 -10 86 -4', line, 2.4),
    ].join('');
  // The carps lie at (4, -166) and (-4, -74), evenly about (0, -120), the centre of the pearl, and
  // the second is turned by 180. The two arcs keep the same symmetry, so moving one piece alone
  // breaks the circle.
  return [
    stroke('M-120 -120A120 108 0 0 1 -40 -222M120 -120A120 108 0 0 1 40 -18', pale, 5, 0.5),
    at(4, -166, carp('#fffaf0', fur)),
    at(-4, -74, carp(fur, far), 180),
    `<circle cy="-120" r="10" fill="${gold}" stroke="${brass}" stroke-width="2"/>`,
  ].join('');
};

/** Rockets of a firework and the flowers of fire that they make. */
export const fireworks = ({ fur, line }: Coat) => {
  const flower = (x: number, y: number, size: number, colour: string) => {
    // The ray carries a short pale streak turned by 15 degrees, so twelve copies in steps of 30
    // put a streak halfway between each two long rays.
    const ray =
      stroke('M0 -22V-62', colour, 6) +
      `<circle cy="-74" r="6" fill="${colour}"/>` +
      at(0, 0, stroke('M0 -14V-38', '#fff6cf', 4), 15);
    return at(
      x,
      y,
      `<circle r="78" fill="url(#glow)" opacity=".7"/>${Array.from({ length: 12 }, (_, index) => at(0, 0, ray, index * 30)).join('')}`,
      0,
      size,
    );
  };
  const rocket = (x: number, turn: number, colour: string, size = 1) =>
    at(
      x,
      0,
      stroke('M0 0V-60', wood, 6) +
        part('M-16 -40H16V-112H-16Z', colour, line) +
        patch('M-12 -44H-4V-108H-12Z', '#fff', 0.45) +
        part('M-16 -52H16V-62H-16ZM-16 -92H16V-102H-16Z', gold, brass, 1.8) +
        part('M-22 -110L0 -146L22 -110Z', gold, brass),
      turn,
      size,
    );
  return [
    flower(-58, -176, 0.86, '#ffb04a'),
    flower(62, -190, 0.7, '#f08ab0'),
    flower(104, -108, 0.4, '#8fd8e8'),
    rocket(-40, -16, '#4f8fd6', 0.84),
    rocket(46, 16, '#7cbc58', 0.84),
    rocket(2, 0, fur),
  ].join('');
};

/** The sun comes up over a sea of clouds. */
export const sunriseClouds = ({ fur, pale, far }: Coat) => {
  // Eleven steps of 18 run from -90 to 90, with index 5 upright. Even rays are gold and reach 160
  // times 1.1, or 176; odd ones reach about 150 and start near 98, still outside the sun with its
  // radius of 88.
  const rays = Array.from({ length: 11 }, (_, index) =>
    at(
      0,
      -62,
      patch('M-7 -104L0 -160L7 -104Z', index % 2 ? pale : gold),
      index * 18 - 90,
      index % 2 ? 0.94 : 1.1,
    ),
  );
  const cloud = (x: number, y: number, size: number, colour: string) =>
    at(
      x,
      y,
      part(
        'M-92 0C-120 -4 -118 -36 -88 -36C-84 -66 -40 -72 -28 -46C-8 -68 36 -60 36 -32C70 -44 96 -2 66 0Z',
        colour,
        '#c79a7a',
        2,
      ) + stroke('M-62 -16C-62 -32 -40 -32 -40 -18M-2 -14C-2 -30 20 -30 20 -16', '#c79a7a', 2.6, 0.7),
      0,
      size,
    );
  // Clouds come last, the tinted pair before the pale three, and hide the flat cut of the sun at y
  // -8.
  return [
    `<circle cy="-70" r="150" fill="url(#glow)" opacity=".8"/>`,
    ...rays,
    part('M-66 -8A88 88 0 1 1 66 -8Z', fur, far) + patch('M-50 -20A74 74 0 1 1 50 -20Z', pale, 0.55),
    cloud(-84, -20, 0.8, '#fde6d0'),
    cloud(104, -18, 0.84, '#fde6d0'),
    cloud(10, 0, 1.04, '#fffaf0'),
    cloud(-102, 2, 0.64, '#fffaf0'),
    cloud(116, 2, 0.56, '#fffaf0'),
  ].join('');
};

/** A gong in its frame, and what strikes it. */
export const gong = ({ fur, pale, far, line }: Coat) =>
  [
    mirrored(part('M104 0V-226H120V0ZM88 4V-12H136V4Z', red, darkRed)),
    part('M-142 -236C-80 -222 80 -222 142 -236L134 -214C80 -206 -80 -206 -134 -214Z', red, darkRed),
    mirrored(part('M132 -234C148 -240 150 -256 140 -262C138 -250 128 -246 118 -242Z', gold, brass)),
    stroke('M-40 -212L-30 -184M40 -212L30 -184', gold, 5),
    `<circle cy="-108" r="84" fill="${far}" stroke="${line}" stroke-width="2.4"/><circle cy="-108" r="72" fill="${fur}" stroke="${line}" stroke-width="1.8"/><circle cy="-108" r="72" fill="url(#fall)"/><circle cy="-108" r="30" fill="${pale}" stroke="${line}" stroke-width="1.8"/>`,
    stroke('M-56 -132A62 62 0 0 1 -16 -166', '#fff', 7, 0.8),
    at(
      64,
      -54,
      part('M-5 0H5V96H-5Z', wood, bark) +
        part('M-20 -28H20Q26 -14 20 0H-20Q-26 -14 -20 -28Z', red, darkRed) +
        stroke('M-20 -14H20', gold, 4),
      -48,
    ),
  ].join('');
