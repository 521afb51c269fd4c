/*
 * Draws gears, a machine's head, a hammer and a split shield as SVG markup, and turns any beast
 * drawing into a mechanical one. The toothed wheel is the common piece: the gears and the hammer
 * use it directly, and clockwork sets it into the beast's body. Clockwork takes a beast and the
 * places of its works, and gives back a function from coat to markup, so its result can stand
 * wherever a plain beast drawing is used.
 */
import { mix } from '../palette';
import { flipped, mirrored } from '../svg';
import { at, bark, brass, type Coat, eye, gold, part, patch, stroke, wood } from './body';

/** What mechanical beasts are made of and with. */

const disc = (radius: number, fill: string, line: string, width = 2.4) =>
  `<circle r="${radius}" fill="${fill}" stroke="${line}" stroke-width="${width}"/>`;

/** A wheel with so many teeth around its middle. */
function wheel(radius: number, teeth: number, { fur, pale, far, line }: Coat): string {
  // The tooth starts at 0.9 of the radius, under the disc painted later, and ends at 1.2. A wheel
  // of radius 50 therefore needs 60 of room.
  const tooth = part(
    `M${-radius * 0.16} ${-radius * 0.9}L${-radius * 0.11} ${-radius * 1.2}H${radius * 0.11}L${radius * 0.16} ${-radius * 0.9}Z`,
    far,
    line,
  );
  // Repeats a drawing at equal angles around the origin; 12 copies stand 30 degrees apart.
  const around = (count: number, drawing: string) =>
    Array.from({ length: count }, (_, index) => at(0, 0, drawing, (index * 360) / count)).join('');
  return [
    around(teeth, tooth),
    disc(radius, fur, line),
    disc(radius * 0.76, far, line, 1.8),
    around(4, part(`M-7 0L-5 ${-radius * 0.78}H5L7 0Z`, fur, line, 1.8)),
    stroke(
      `M${-radius * 0.86} ${-radius * 0.12}A${radius * 0.87} ${radius * 0.87} 0 0 1 ${radius * 0.12} ${-radius * 0.86}`,
      pale,
      5,
    ),
    disc(radius * 0.27, gold, brass),
    disc(radius * 0.1, brass, brass),
  ].join('');
}

/** Two wheels of brass that turn each other. */
export const gears = (coat: Coat) => at(66, -190, wheel(50, 9, coat), 26) + at(-30, -98, wheel(82, 12, coat));

/** The head of a beast of wood and brass. */
export const machineHead = ({ fur, pale, far, line }: Coat) =>
  [
    mirrored(part('M52 -206C82 -236 122 -232 128 -196C112 -206 92 -196 84 -172Z', gold, brass)),
    mirrored(part('M76 -160H112V-104H76Z', far, line) + stroke('M86 -150V-114M100 -150V-114', line, 3, 0.6)),
    part('M-80 -190Q0 -250 80 -190L88 -96L54 -30H-54L-88 -96Z', fur, line),
    patch('M-66 -186Q-40 -212 -8 -216L-16 -146L-72 -120Z', pale, 0.5),
    part('M-16 -224H16L22 -150L0 -126L-22 -150Z', gold, brass),
    mirrored(part('M22 -150L74 -164L70 -124L34 -112Z', '#22303a', line) + eye(50, -136, '#7fe6f0', 8)),
    part('M-46 -92H46L36 -44H-36Z', far, line),
    stroke('M-30 -92L-25 -44M-10 -92V-44M10 -92V-44M30 -92L25 -44', line, 3),
    part('M-62 -30H62L50 0H-50Z', wood, bark),
    stroke('M-54 -15H54', bark, 2, 0.6),
    [
      [-70, -100],
      [70, -100],
      [-52, -180],
      [52, -180],
      [-44, -16],
      [44, -16],
    ]
      .map(([x = 0, y = 0]) => at(x, y, disc(5, gold, brass, 1.6)))
      .join(''),
  ].join('');

/** A hammer and the wheel that it has made. */
export const gearHammer = (coat: Coat) =>
  at(-20, -92, wheel(76, 12, coat)) +
  at(
    44,
    -110,
    part('M-8 -56H8L11 106H-11Z', wood, bark) +
      stroke('M-9 64H9M-9 78H9M-9 92H9', bark, 3) +
      part('M-52 -104H40L58 -92V-66L40 -54H-52Z', '#8fa3ab', '#2b3638') +
      patch('M-46 -98H38L48 -90H-46Z', '#fff', 0.5) +
      part('M-58 -108H-42V-50H-58Z', gold, brass),
    34,
  );

/** A shield that a blow has split. */
export const crackedShield = ({ fur, pale, far, line }: Coat) => {
  // Only the left half, with the jagged break on its right side.
  const half = [
    part(
      'M-8 -226C-44 -218 -80 -214 -108 -218C-112 -130 -92 -52 -10 0L8 -42L-12 -88L10 -132L-14 -176Z',
      fur,
      line,
    ),
    patch(
      'M-22 -206C-50 -200 -74 -198 -92 -200C-92 -126 -78 -70 -22 -22L-12 -46L-30 -90L-8 -130L-30 -174Z',
      far,
    ),
    stroke('M-94 -202C-94 -130 -78 -70 -20 -22', pale, 4, 0.8),
    part('M-70 -140L-50 -154L-30 -140L-44 -116Z', gold, brass),
  ].join('');
  // The flipped copy has the same break in mirror image. Turns of -7 and 9 degrees around the feet
  // open the crack towards the top.
  return (
    at(-16, 0, half, -7) +
    at(16, -8, flipped(half), 9) +
    patch('M-30 -238L-22 -250L-16 -236ZM30 -244L42 -240L32 -230ZM2 -20L10 -10L0 -4Z', pale)
  );
};

/**
 * The foot of the stem is the origin, so a turn swings the key around the place where it enters
 * the body.
 */
const key =
  stroke('M0 4V-20', brass, 9) +
  stroke('M0 4V-20', gold, 5) +
  stroke(
    'M0 -22C-26 -20 -28 -46 -12 -46C-2 -46 0 -34 0 -22C0 -34 2 -46 12 -46C28 -46 26 -20 0 -22Z',
    brass,
    9,
  ) +
  stroke(
    'M0 -22C-26 -20 -28 -46 -12 -46C-2 -46 0 -34 0 -22C0 -34 2 -46 12 -46C28 -46 26 -20 0 -22Z',
    gold,
    5,
  );

/** Where the works of a beast are seen: the key that winds it up, its core, and wheels with their radius. */
export interface Works {
  key: readonly [x: number, y: number, turn?: number];
  core: readonly [x: number, y: number];
  /**
   * The radius is a base measure, not the outer edge: the plate behind the wheel reaches 1.42
   * times as far.
   */
  wheels: readonly (readonly [x: number, y: number, radius: number])[];
}

/** A beast that somebody has built: of metal with rivets, driven by wheels, with a light inside. */
export const clockwork =
  (beast: (coat: Coat) => string, { key: [keyX, keyY, turn], core, wheels }: Works) =>
  ({ fur, pale, far, line }: Coat): string => {
    // The beast is painted with these blended colours instead of the coat itself, so it still
    // differs from coat to coat.
    const metal: Coat = {
      fur: mix(fur, '#8f8a7c', 0.42),
      pale: mix(pale, '#e9cf94', 0.6),
      far: mix(far, '#4d4238', 0.5),
      line: mix(line, '#2a1d12', 0.6),
    };
    const bolt = `<circle r="3.4" fill="${gold}" stroke="${brass}" stroke-width="1.4"/>`;
    const works = wheels.map(([x, y, radius]) => {
      // A radius of 20 gives a plate of 28.4, bolts at 26 and teeth that end at about 22, inside
      // the bolts.
      const plate = disc(radius * 1.42, metal.far, metal.line, 2);
      // The inner call moves the bolt outwards and the outer one swings it to its corner; turning
      // the bolt alone would leave it in place.
      const bolts = [45, 135, 225, 315].map((angle) => at(0, 0, at(radius * 1.3, 0, bolt), angle)).join('');
      return at(
        x,
        y,
        plate + wheel(radius * 0.92, 8, { ...metal, fur: gold, far: '#b9822f', line: brass }) + bolts,
      );
    });
    const [x, y] = core;
    const light = `<circle r="24" fill="#7ff0ff" opacity=".3"/>${disc(12, metal.line, brass)}${disc(8, '#7ff0ff', '#eaffff', 1.6)}`;
    // The key comes first so that the body hides its foot; wheels and light must follow the beast
    // or it would cover them.
    return at(keyX, keyY, key, turn) + beast(metal) + works.join('') + at(x, y, light);
  };
