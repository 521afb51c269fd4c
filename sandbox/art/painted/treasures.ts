/*
 * Builds each treasure as a string of SVG markup from the four colours of a coat. Most drawings
 * stand near y 0 and rise into negative y, and their pieces are joined in painting order, so a
 * later piece covers an earlier one and reordering a list changes the picture. Pieces drawn around
 * their own origin are placed, turned and sized with at. Some treasures are built from others: the
 * gold star returns in the heap, the wheel and the opened egg, and the two powers sit inside the
 * trigrams, so a change there shows in those too. Fills with url(#glow) need a gradient of that id
 * in the SVG document that receives the markup.
 */
import { mix } from '../palette';
import { flipped, mirrored } from '../svg';
import {
  at,
  bark,
  bone,
  brass,
  type Coat,
  coatOf,
  darkRed,
  gold,
  part,
  patch,
  red,
  stroke,
  wood,
} from './body';

/** Treasures that immortals keep, and stones that grow in caves. */

const disc = (x: number, y: number, radius: number, fill: string, line: string, width = 2.4) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}" stroke="${line}" stroke-width="${width}"/>`;

/**
 * Hangs from the point x, y: the cord runs down 18, the bead at 20 covers its end, and the fringe
 * starts at 26, just inside the bead's lower edge at 27, so no gap shows.
 */
const tassel = (x: number, y: number) =>
  at(
    x,
    y,
    `${stroke('M0 0V18', red, 4)}${disc(0, 20, 7, gold, brass, 1.8)}${part('M-9 26H9L12 62H-12Z', red, darkRed, 1.8)}`,
  );

/** A bell of bronze with its studs; it rings. */
export const bell = ({ fur, pale, far, line }: Coat) => {
  // Six studs for the right half only; mirrored adds the left ones below. Each lower row moves
  // outward with the flare of the bell: at y -130 the shift is 44 * 0.06 = 2.64, so the stud at 36
  // lands on 38.64.
  const studs = [-174, -152, -130].flatMap((y) =>
    [18, 36].map((x) => disc(x + (y + 174) * 0.06, y, 6, gold, brass, 1.6)),
  );
  // The loop is stroked twice on one path, 16 wide in the line colour and then 10 in gold, which
  // leaves an outline of 3 on each side. The clapper must come before the body: it spans y -37 to
  // -7, and the body's lower edge, at -17 in the middle, hides all but its bottom.
  return [
    stroke('M-104 -140C-122 -110 -122 -76 -108 -46M104 -140C122 -110 122 -76 108 -46', pale, 6, 0.7),
    stroke('M-126 -154C-150 -112 -150 -68 -130 -34M126 -154C150 -112 150 -68 130 -34', pale, 5, 0.4),
    stroke('M-20 -206C-34 -250 34 -250 20 -206', line, 16) +
      stroke('M-20 -206C-34 -250 34 -250 20 -206', gold, 10),
    disc(0, -22, 15, far, line),
    part(
      'M-88 -30C-70 -56 -72 -150 -58 -184C-46 -214 46 -214 58 -184C72 -150 70 -56 88 -30Q0 -4 -88 -30Z',
      fur,
      line,
    ),
    patch(
      'M-72 -38C-60 -70 -60 -150 -48 -180C-42 -194 -28 -200 -16 -202C-34 -170 -36 -84 -44 -28Q-60 -32 -72 -38Z',
      pale,
      0.6,
    ),
    stroke('M-60 -112Q0 -98 60 -112M-66 -72Q0 -56 66 -72', far, 5),
    stroke('M-78 -40Q0 -16 78 -40', gold, 6),
    mirrored(studs.join('')),
    stroke('M0 -196V-112', far, 4),
    stroke('M-18 -84C-18 -100 6 -100 6 -88C6 -78 -6 -80 -6 -86M22 -92Q34 -96 36 -84', gold, 4),
  ].join('');
};

/** A round mirror whose bronze rim is a flower; it shows light. */
export const mirror = ({ fur, pale, far, line }: Coat) => {
  // Eight petals at 45 degrees close the circle around 0, -142. Each is drawn pointing up with its
  // flat base 74 from that centre, so that the rim disc of radius 82, painted later, hides the
  // base.
  const petals = Array.from({ length: 8 }, (_, index) =>
    at(
      0,
      -142,
      part('M-36 -74C-34 -112 34 -112 36 -74Z', fur, line) + disc(0, -88, 6, gold, brass, 1.6),
      index * 45,
    ),
  );
  // The tassel goes first because its cord starts at -42, behind the lowest petal. The discs of
  // 82, 72 and 62 then leave two rings, each 10 wide, around the glass; a change to one radius
  // alters the width of its neighbours.
  return [
    tassel(0, -42),
    ...petals,
    disc(0, -142, 82, fur, line),
    disc(0, -142, 72, far, line, 1.8),
    disc(0, -142, 62, '#cfeaf2', line),
    `<circle cy="-142" r="60" fill="url(#glow)"/>`,
    patch(
      'M-50 -134C-46 -172 -16 -190 12 -192L-22 -96C-36 -102 -48 -116 -50 -134ZM26 -186L38 -180L4 -90L-8 -90Z',
      '#fff',
      0.65,
    ),
    stroke('M-4 -216H4M-4 -68H4', pale, 6),
  ].join('');
};

/** A fan of feathers with a jade handle. */
export const featherFan = ({ fur, pale, far, line }: Coat) => {
  // The root of the feather is the origin, so every turn pivots on 0, -62 and the feathers spread
  // from one point.
  const feather = (turn: number, colour: string) =>
    at(
      0,
      -62,
      part('M-8 0C-30 -60 -32 -130 0 -184C32 -130 30 -60 8 0Z', colour, line) +
        stroke('M0 -6V-168M0 -70L-16 -94M0 -70L16 -94M0 -44L-14 -66M0 -44L14 -66', line, 1.6, 0.45) +
        part('M0 -112C-18 -126 -16 -152 0 -166C16 -152 18 -126 0 -112Z', gold, brass, 1.6) +
        disc(0, -138, 7, '#3f8f7b', '#17453c', 1.6),
      turn,
    );
  // Feathers are laid from the outside inwards, in steps of 22 degrees, so the pale middle one
  // lies on top and the darker pairs recede behind it. The gold plate has to follow them, as it
  // hides the point where all seven roots meet.
  return [
    ...[-66, 66, -44, 44].map((turn) => feather(turn, far)),
    ...[-22, 22].map((turn) => feather(turn, fur)),
    feather(0, pale),
    part('M-40 -74C-30 -96 30 -96 40 -74C34 -52 14 -44 0 -44S-34 -52 -40 -74Z', gold, brass),
    disc(0, -70, 10, red, brass),
    part('M-7 -46H7V-4Q0 4 -7 -4Z', '#6fc6a4', '#1f6b54'),
  ].join('');
};

/** An umbrella of oiled paper, hung with pearls. */
export const parasol = ({ fur, pale, far, line }: Coat) => {
  const pearls = [-112, -56, 0, 56, 112].map((x) => {
    // A parabola that follows the hem of the canopy: x of 112 or -112 gives -112, x of 56 gives
    // -112 + 0.75 * 20 = -97, and the middle gives -92. If the hem changes, this must change with
    // it.
    const y = -112 + (1 - (x / 112) ** 2) * 20;
    // The cord ends at y + 18 and the pearl's top edge is at y + 17, so the two overlap by 1.
    return stroke(`M${x} ${y}V${y + 18}`, gold, 2.4) + disc(x, y + 24, 7, '#fffaf0', brass, 1.6);
  });
  // The inner shift of 124 cancels the outer one of -124, so the umbrella stays where its paths
  // put it, and the turn of 14 degrees happens around 0, -124 and not around the foot. Both
  // numbers must stay equal and opposite.
  return at(
    0,
    -124,
    at(
      0,
      124,
      [
        part('M-5 -100V-14C-5 6 -32 6 -32 -10H-22C-22 -2 -13 -2 -13 -12V-100Z', wood, bark),
        patch('M-112 -112Q-56 -128 0 -100Q56 -128 112 -112L0 -150Z', '#3a2418', 0.8),
        part(
          'M-124 -112C-104 -186 -50 -222 0 -226C50 -222 104 -186 124 -112Q92 -118 66 -98Q34 -112 0 -92Q-34 -112 -66 -98Q-92 -118 -124 -112Z',
          fur,
          line,
        ),
        patch('M0 -224C-30 -190 -56 -140 -66 -100Q-92 -118 -122 -112C-102 -184 -50 -220 0 -224Z', pale, 0.45),
        patch('M0 -224C30 -190 56 -140 66 -100Q92 -118 122 -112C102 -184 50 -220 0 -224Z', far, 0.5),
        stroke('M0 -224C-30 -190 -56 -140 -66 -100M0 -224C30 -190 56 -140 66 -100M0 -224V-94', line, 2, 0.6),
        stroke('M-104 -134C-60 -156 60 -156 104 -134', gold, 4, 0.8),
        part('M-9 -222L0 -250L9 -222Z', gold, brass),
        ...pearls,
      ].join(''),
    ),
    14,
  );
};

/** A seal of jade on which a small lion lies. */
export const jadeSeal = ({ fur, pale, far, line }: Coat) => {
  // One tint serves both the block and the lion's body, so that they look cut from the same stone.
  const jade = mix(fur, '#fff6d8', 0.25);
  // The ledge overlaps the block by 6 and covers the seam. The lion's body rests on the ledge's
  // top edge at -126, and the paws, which share that base line, come last to lie in front of the
  // body.
  return [
    part('M-92 -10H92V4Q0 14 -92 4Z', red, darkRed),
    part('M-92 -110H92V-10H-92Z', jade, line),
    patch('M-84 -102H-30L-60 -18H-84Z', pale, 0.7),
    part('M-100 -126H100V-104H-100Z', pale, line),
    stroke('M-62 -84H62V-32H-62ZM-46 -44V-72H-18V-56H-32M46 -72V-44H18V-60H32M0 -72V-44', far, 5),
    part('M-66 -126C-74 -164 -52 -184 -24 -184H26C64 -184 80 -160 72 -126Z', jade, line),
    part('M66 -150C92 -160 96 -184 80 -196C84 -180 74 -170 62 -170Z', far, line),
    part('M-74 -168C-86 -208 -56 -238 -24 -234C8 -232 18 -204 8 -178C-2 -156 -60 -146 -74 -168Z', pale, line),
    stroke(
      'M2 -216C18 -214 20 -198 10 -194M8 -190C22 -186 20 -172 8 -172M-20 -234C-16 -246 0 -246 2 -234',
      far,
      6,
    ),
    disc(-50, -202, 5, '#26211f', line, 1) + disc(-26, -204, 5, '#26211f', line, 1),
    stroke('M-58 -182Q-40 -170 -22 -182', line, 3),
    part('M-62 -126C-62 -142 -30 -142 -30 -126ZM30 -126C30 -144 64 -144 64 -126Z', pale, line, 2),
  ].join('');
};

/** A pearl in flames, on a cloud. */
export const flamingPearl = ({ fur, pale, far, line }: Coat) =>
  [
    patch(
      'M0 -36C-80 -40 -110 -96 -92 -148C-84 -136 -76 -132 -70 -134C-76 -172 -56 -200 -30 -212C-34 -194 -26 -184 -16 -186C-14 -214 0 -236 18 -250C16 -222 30 -206 44 -196C50 -202 52 -212 50 -222C78 -200 82 -168 78 -142C86 -146 90 -154 92 -162C112 -104 84 -40 0 -36Z',
      far,
    ),
    patch(
      'M0 -44C-66 -48 -88 -94 -76 -128C-62 -112 -60 -160 -30 -188C-24 -170 -4 -180 12 -220C18 -194 44 -184 52 -166C64 -156 66 -136 68 -126C88 -88 60 -46 0 -44Z',
      '#ff9a3c',
    ),
    disc(0, -104, 58, fur, line),
    patch('M54 -88A56 56 0 0 1 -40 -66C0 -62 34 -76 54 -88Z', far, 0.8),
    `<ellipse cx="-20" cy="-128" rx="20" ry="13" fill="#fff" opacity=".85" transform="rotate(-32 -20 -128)"/>`,
    stroke('M22 -122C38 -112 34 -86 14 -86C0 -86 0 -102 10 -102', pale, 5, 0.9),
    part(
      'M-104 0C-126 -4 -124 -32 -98 -32C-92 -56 -56 -56 -48 -38C-30 -54 30 -54 46 -38C56 -56 92 -54 98 -32C124 -32 126 -4 104 0Z',
      '#f4f8fb',
      '#8fa9c4',
    ),
    stroke(
      'M-84 -18C-84 -30 -64 -30 -64 -18M64 -18C64 -30 84 -30 84 -18M-14 -20C-14 -32 10 -32 10 -20',
      '#8fa9c4',
      3,
    ),
  ].join('');

/** A lamp in which the fire of the sun burns. */
export const sunLamp = ({ fur, pale, far, line }: Coat) =>
  [
    stroke('M0 -214V-244', brass, 6) + disc(0, -248, 10, gold, brass),
    `<circle cy="-112" r="110" fill="url(#glow)" opacity=".8"/>`,
    part('M-58 -162H58L46 -54H-46Z', '#fff1c4', line),
    patch(
      'M0 -62C-36 -66 -34 -100 -14 -118C-14 -106 -4 -104 0 -112C2 -130 -4 -140 8 -152C12 -128 34 -112 30 -88C28 -70 16 -62 0 -62Z',
      '#ee7a2e',
    ),
    patch('M2 -64C-14 -66 -14 -84 0 -98C12 -86 20 -70 2 -64Z', '#ffe08a'),
    stroke(
      'M-58 -162L-46 -54M58 -162L46 -54M-20 -162L-16 -54M20 -162L16 -54M-52 -108H-18M18 -108H52',
      far,
      6,
    ),
    part('M-96 -150C-74 -160 -52 -184 -42 -216H42C52 -184 74 -160 96 -150Q0 -176 -96 -150Z', fur, line),
    patch('M-78 -158C-58 -170 -44 -192 -36 -212H-12C-18 -190 -34 -170 -50 -164Z', pale, 0.8),
    part('M-56 -56H56L68 -36H-68ZM-44 -36H44L58 -4H-58Z', fur, line),
    stroke('M-62 -44H62', gold, 4),
    mirrored(
      stroke('M94 -150V-136', gold, 3) + part('M94 -136L102 -120L94 -104L86 -120Z', red, darkRed, 1.6),
    ),
  ].join('');

/** Crystals that grow out of a rock. */
export const crystals = ({ fur, pale, far, line }: Coat) => {
  // Draws one upright crystal and turns it around its foot at y -14. The point rises 1.5 times the
  // half width above the shoulders: tall 184 and wide 27 give shoulders at -184 and a tip at
  // -224.5. The light and dark facets stop at -0.3 and 0.4 of the half width, here -8.1 and 10.8,
  // and the base colour shows between them.
  const crystal = (x: number, turn: number, tall: number, wide: number) =>
    at(
      x,
      -14,
      part(`M${-wide} 0V${-tall}L0 ${-tall - wide * 1.5}L${wide} ${-tall}V0Z`, fur, line) +
        patch(`M${-wide} 0V${-tall}L0 ${-tall - wide * 1.5}L${-wide * 0.3} ${-tall + 8}V0Z`, pale, 0.85) +
        patch(`M${wide} 0V${-tall}L${wide * 0.4} ${-tall + 8}V0Z`, far) +
        stroke(
          `M${-wide} ${-tall}L${-wide * 0.3} ${-tall + 8}L${wide * 0.4} ${-tall + 8}L${wide} ${-tall}`,
          line,
          1.8,
          0.6,
        ),
      turn,
    );
  // The arms reach 20 from the centre before scaling, so a size of 0.6 gives arms of 12.
  const spark = (x: number, y: number, size: number) =>
    at(x, y, patch('M0 -20L4 -4L20 0L4 4L0 20L-4 4L-20 0L-4 -4Z', '#fff'), 0, size);
  // Large leaning crystals come first, the tall upright one over them, and the short ones in
  // front. The rock follows all crystals because it hides their flat feet; the sparks come last.
  return [
    `<circle cy="-110" r="124" fill="url(#glow)" opacity=".6"/>`,
    crystal(-30, -44, 92, 17),
    crystal(34, 46, 84, 16),
    crystal(-22, -22, 142, 22),
    crystal(28, 24, 128, 21),
    crystal(0, 0, 184, 27),
    crystal(-30, -66, 44, 13),
    crystal(38, 70, 40, 12),
    crystal(14, 10, 70, 15),
    part(
      'M-112 0C-104 -22 -78 -32 -56 -26L-30 -38L8 -28L40 -36L70 -24C92 -24 108 -14 112 0Z',
      '#6c7684',
      '#2b3340',
    ),
    patch('M-92 -8C-84 -20 -66 -22 -52 -18L-30 -28L-14 -18Z', '#fff', 0.22),
    spark(-62, -190, 1),
    spark(70, -176, 0.8),
    spark(20, -238, 0.6),
  ].join('');
};

/** A zither of seven strings. */
export const zither = ({ fur, pale, far, line }: Coat) => {
  // Seven separate lines in one path, as each M starts a new subpath, so a single stroke call
  // draws them all. They run from -134 to 128, and both ends lie on the gold bars.
  const strings = [-24, -16, -8, 0, 8, 16, 24].map((y) => `M-134 ${y}H128`).join('');
  // Nine dots, 24 apart from x -96 to 96, placed above the first string at -24.
  const marks = Array.from(
    { length: 9 },
    (_, index) => `<circle cx="${-96 + index * 24}" cy="-33" r="3.4" fill="${pale}"/>`,
  );
  // Everything inside is drawn level around its own centre and then turned by -24 degrees, which
  // lifts the right end. The strings follow the gold bars so that they pass over them. The tassel
  // stays outside the turned group, since it has to hang straight down; its point 136, -160 lies
  // on the raised end.
  return [
    at(
      0,
      -118,
      [
        part(
          'M-150 -34C-156 -40 -150 -44 -140 -44H-88Q-78 -36 -68 -44H74Q84 -34 94 -44H136C152 -44 160 -24 160 0S152 44 136 44H94Q84 34 74 44H-68Q-78 36 -88 44H-140C-150 44 -156 40 -150 34Z',
          fur,
          line,
        ),
        patch(
          'M-142 28H-88Q-78 22 -68 28H74Q84 20 94 28H148Q144 42 136 44H94Q84 34 74 44H-68Q-78 36 -88 44H-140Z',
          far,
          0.8,
        ),
        ...marks,
        part('M-138 -38H-128V38H-138ZM124 -38H134V38H124Z', gold, brass, 1.8),
        stroke(strings, '#fff8dc', 1.8),
      ].join(''),
      -24,
    ),
    tassel(136, -160),
  ].join('');
};

/** A sceptre whose head is a cloud: may all be as one wishes. */
export const ruyi = ({ fur, pale, far, line }: Coat) => {
  // Kept as one path because two strokes of it, 31 and 26 wide, must run exactly alike to leave an
  // even outline of 2.5.
  const stem = 'M-104 -54C-56 -14 -40 -92 -6 -122C18 -144 40 -150 62 -180';
  // The tassel precedes the stem, which covers the start of the cord. The head then hides the
  // stem's upper end at 62, -180, and the gold knot sits on the joint of the stem's curve near -6,
  // -122.
  return [
    `<circle cx="66" cy="-206" r="84" fill="url(#glow)" opacity=".7"/>`,
    tassel(-106, -54),
    stroke(stem, line, 31) +
      stroke(stem, fur, 26) +
      stroke('M-98 -62C-56 -32 -46 -104 -14 -130', pale, 6, 0.8),
    at(
      74,
      -206,
      [
        part(
          'M0 46C-26 54 -44 34 -34 16C-68 22 -84 -20 -54 -38C-50 -76 50 -76 54 -38C84 -20 68 22 34 16C44 34 26 54 0 46Z',
          fur,
          line,
        ),
        patch(
          'M-48 -14C-56 -30 -40 -38 -36 -46C-28 -60 0 -62 14 -58C-14 -48 -30 -28 -32 -4Q-44 -4 -48 -14Z',
          pale,
          0.8,
        ),
        stroke('M-30 4C-48 4 -46 -20 -30 -18M30 4C48 4 46 -20 30 -18M-14 -36C-14 -50 14 -50 14 -36', far, 5),
        disc(0, -4, 16, red, brass),
      ].join(''),
      38,
    ),
    disc(-4, -122, 11, gold, brass),
  ].join('');
};

/** The two powers, each with a grain of the other, in their light. */
export const twoPowers = ({ fur, pale, far, line }: Coat) =>
  at(
    0,
    -124,
    [
      `<circle r="124" fill="url(#glow)" opacity=".7"/>`,
      disc(0, 0, 108, gold, brass),
      disc(0, 0, 94, pale, line),
      part('M0 -94A94 94 0 0 1 0 94A47 47 0 0 1 0 0A47 47 0 0 0 0 -94Z', far, line, 1.8),
      disc(0, -47, 15, far, line, 1.8) + disc(0, 47, 15, pale, line, 1.8),
      stroke('M-74 -34A82 82 0 0 1 -34 -74', '#fff', 7, 0.8),
      stroke('M-101 0A101 101 0 0 1 -71 -71M101 0A101 101 0 0 1 71 71', fur, 4),
    ].join(''),
    -24,
  );

/** A star of gold. */
export const goldenStar = ({ fur, pale, far, line }: Coat) =>
  [
    `<circle cy="-120" r="130" fill="url(#glow)"/>`,
    part(
      'M0 -244Q10 -244 16 -230L42 -166L112 -160Q136 -156 118 -138L66 -94L82 -26Q84 -2 62 -12L0 -50L-62 -12Q-84 -2 -82 -26L-66 -94L-118 -138Q-136 -156 -112 -160L-42 -166L-16 -230Q-10 -244 0 -244Z',
      fur,
      line,
    ),
    patch('M0 -236L34 -160L0 -120L-34 -160ZM-118 -152L-34 -160L0 -120L-60 -96Z', pale, 0.8),
    patch('M0 -120L60 -96L74 -22L0 -60ZM0 -120L118 -152L60 -96Z', far, 0.4),
  ].join('');

/** An egg with painted bands. */
export const egg = ({ fur, pale, far, line }: Coat) =>
  [
    `<circle cy="-110" r="124" fill="url(#glow)" opacity=".6"/>`,
    part(
      'M0 -236C60 -236 96 -148 96 -92C96 -36 54 0 0 0S-96 -36 -96 -92C-96 -148 -60 -236 0 -236Z',
      fur,
      line,
    ),
    patch('M-94 -110Q0 -74 94 -110L96 -76Q0 -40 -96 -76Z', far),
    stroke('M-92 -118Q0 -82 92 -118M-95 -68Q0 -32 95 -68', gold, 5),
    stroke('M-74 -88L-56 -68L-36 -76L-16 -56L4 -72L24 -58L42 -76L60 -68L76 -88', pale, 5),
    ...[
      [-30, -170],
      [30, -170],
      [0, -200],
      [0, -140],
    ].map(([x, y]) => disc(x!, y!, 9, red, darkRed, 1.8)),
    patch('M-76 -120C-72 -168 -48 -206 -24 -218C-46 -184 -56 -150 -56 -112Z', '#fff', 0.6),
  ].join('');

/** A dial on which a shadow tells the hour. */
export const sunDial = ({ fur, pale, far, line }: Coat) => {
  // Twelve marks at 30 degrees. The remainder is 0 for indexes 0, 3, 6 and 9, so the marks at the
  // top, right, bottom and left are 8 wide and the others 4.
  const marks = Array.from({ length: 12 }, (_, index) =>
    at(0, 0, stroke('M0 -92V-76', line, index % 3 ? 4 : 8), index * 30),
  );
  // The group squeezes the height to 0.8, so round discs look like a tilted plate: a radius of 116
  // becomes 92.8 upwards. The darker disc 10 lower shows as an edge 8 thick. The marks are inside
  // the group so that they tilt too, while shadow and pointer stay outside and keep their shape.
  // The red hub covers the pointer's foot.
  return [
    part('M-96 0L-84 -24H84L96 0ZM-34 -24L-24 -86H24L34 -24Z', '#b9b5a4', '#33221a'),
    `<g transform="translate(0 -138) scale(1 .8)">${disc(0, 10, 116, far, line)}${disc(0, 0, 116, fur, line)}${disc(0, 0, 100, pale, line, 1.8)}${disc(0, 0, 60, fur, line, 1.8)}${marks.join('')}</g>`,
    patch('M0 -138L72 -98L64 -88Z', '#33221a', 0.5),
    part('M-7 -132L0 -246L7 -132Q0 -124 -7 -132Z', gold, brass),
    disc(0, -132, 11, red, darkRed, 1.8),
  ].join('');
};

/** Stars by threes. */
export const starHeap = (coat: Coat) =>
  at(-74, -4, goldenStar(coat), -12, 0.62) +
  at(74, -4, goldenStar(coat), 12, 0.62) +
  at(0, -84, goldenStar(coat), 0, 0.68);

/** Stars that wheel around a light. */
export const starWheel = (coat: Coat) => {
  // The coat colours only the arms, the ring and the middle; the stars are gold whatever coat is
  // given.
  const { fur, pale } = coat;
  const arms = [0, 120, 240].map((turn) =>
    at(0, -124, stroke('M10 -6C44 -20 56 -62 24 -88C-6 -110 -52 -104 -76 -78', fur, 10, 0.75), turn),
  );
  const stars = Array.from({ length: 7 }, (_, index) => {
    // Index 0 is at the top, and the stars go on clockwise, because x uses the sine and y
    // subtracts the cosine.
    const angle = (index / 7) * Math.PI * 2;
    const [x, y] = [Math.sin(angle) * 98, -124 - Math.cos(angle) * 98];
    // A star's own middle is about 120 above its origin, which at size 0.2 makes 24, so adding 24
    // puts that middle on the ring. Index 1 has the ring point 76.6, -185.1 and is placed at 77,
    // -161. Another size needs another offset.
    return at(Math.round(x), Math.round(y + 24), goldenStar(coatOf('gold')), 0, 0.2);
  });
  // The ring's radius and centre repeat the 98 and -124 used to place the stars; change them
  // together or the stars leave the ring.
  return [
    `<circle cy="-124" r="124" fill="url(#glow)" opacity=".7"/><circle cy="-124" r="98" fill="none" stroke="${pale}" stroke-width="3" opacity=".7"/>`,
    ...arms,
    disc(0, -124, 22, pale, fur),
    ...stars,
  ].join('');
};

/** Bars of iron that fell from the sky. */
export const ironBars = ({ fur, pale, far, line }: Coat) => {
  // The front face stands on y 0; the top and side faces reuse its upper and right edges, so a
  // moved corner such as 54, -52 has to be moved in each face.
  const bar = (x: number, y: number) =>
    at(
      x,
      y,
      part('M-70 0L-54 -52H54L70 0Z', fur, line) +
        part('M-54 -52L-34 -70H70L54 -52Z', pale, line, 1.8) +
        part('M54 -52L70 -70L88 -18L70 0Z', far, line, 1.8) +
        stroke('M-22 -36H22V-16H-22Z', far, 4),
    );
  // The third bar is last, and its base at -56 falls within the top faces of the lower two, which
  // span -52 to -70, so it seems to rest on them.
  return [
    `<circle cy="-90" r="124" fill="url(#glow)" opacity=".6"/>`,
    bar(-78, 0),
    bar(68, 0),
    bar(-6, -56),
  ].join('');
};

/** The eight trigrams around the two powers. */
export const trigrams = (coat: Coat) => {
  // The coat is also kept whole, because twoPowers needs all of it below.
  const { fur, far, line } = coat;
  const signs = Array.from({ length: 8 }, (_, index) => {
    // The three lowest bits of the index choose the bars, so indexes 0 to 7 give each combination
    // of whole and broken bars once.
    const bars = [0, 1, 2].map((row) => {
      const y = -112 + row * 13;
      // A set bit gives a whole bar, a clear one two pieces with a gap of 10. Index 5 is 101 in
      // binary: whole, broken, whole, from the outer row inwards.
      return (index >> row) % 2 ? `M-21 ${y}H21` : `M-21 ${y}H-5M5 ${y}H21`;
    });
    return at(0, -124, stroke(bars.join(''), gold, 7), index * 45);
  });
  // The octagon reaches 123 from 0, -124, the centre around which the signs turn. The two powers
  // have their middle at -124 too; scaled by 0.46 that is about -57, so the shift of -67 brings it
  // back to the same centre.
  return [
    `<circle cy="-124" r="124" fill="url(#glow)"/>`,
    part('M-51 -247H51L123 -175V-73L51 -1H-51L-123 -73V-175Z', far, line),
    stroke('M-47 -238H47L114 -171V-77L47 -10H-47L-114 -77V-171Z', fur, 4),
    ...signs,
    at(0, -67, twoPowers(coat), 0, 0.46),
  ].join('');
};

/** A charm on yellow paper that binds demons. */
export const charm = ({ far }: Coat) =>
  [
    `<circle cy="-124" r="124" fill="url(#glow)"/>`,
    at(
      0,
      -124,
      part('M-58 -118H58V112L40 104L20 114L0 104L-20 114L-40 104L-58 112Z', '#ffd97a', brass) +
        stroke('M-48 -108H48V98M-48 -108V98', red, 3, 0.8) +
        stroke('M-26 -90H26M0 -98V-74M-30 -70H30M-22 -58H22V-22H-22ZM-22 -40H22M0 -58V-22', red, 6) +
        stroke('M0 -14C-34 0 34 10 0 24C-34 38 34 48 0 62C-20 72 -12 86 0 88', red, 6) +
        stroke('M-30 4V70M30 4V70', far, 4, 0.7),
      8,
    ),
  ].join('');

/** An egg that has been opened, and what shines in it. */
export const openEgg = ({ fur, pale, far, line }: Coat) =>
  [
    `<circle cy="-120" r="110" fill="url(#glow)"/>`,
    `<ellipse cy="-106" rx="92" ry="22" fill="${far}" stroke="${line}" stroke-width="2.4"/>`,
    at(0, -78, goldenStar(coatOf('gold')), 0, 0.42),
    part(
      'M-96 -104L-70 -82L-46 -106L-20 -80L4 -104L30 -80L54 -106L76 -84L96 -104C98 -40 54 0 0 0S-98 -40 -96 -104Z',
      fur,
      line,
    ),
    patch('M-84 -82L-70 -72L-56 -84C-58 -50 -44 -26 -24 -12C-60 -22 -82 -48 -84 -82Z', pale, 0.8),
    stroke('M-88 -56Q0 -20 88 -56', gold, 5),
    at(
      88,
      -150,
      part('M-40 12L-20 -6L0 14L20 -4L40 14C38 -30 20 -52 0 -52S-38 -30 -40 12Z', fur, line),
      42,
      0.9,
    ),
  ].join('');

/** A mask with the faces of an immortal and of a demon. */
export const twoFacedMask = ({ far, line }: Coat) => {
  const half = 'M0 -236C64 -240 104 -214 104 -160C104 -84 64 -26 0 0Z';
  const brow = (colour: string) => stroke('M22 -150C40 -166 66 -166 82 -152', colour, 8);
  return [
    `<circle cy="-124" r="124" fill="url(#glow)" opacity=".7"/>`,
    part('M54 -222C78 -246 112 -250 128 -238C122 -210 110 -190 92 -180Z', bone, line),
    part(half, far, line),
    flipped(
      part(half, '#fdf8ec', line) +
        brow('#5a86b8') +
        patch('M24 -128C38 -146 66 -146 80 -130C66 -120 40 -118 24 -128Z', '#26343a'),
    ),
    stroke('M20 -166L84 -144', gold, 9),
    patch('M24 -124L82 -140C80 -118 44 -108 24 -124Z', '#ffd75e') +
      `<circle cx="54" cy="-127" r="6" fill="${red}"/>`,
    stroke('M-44 -58Q-22 -44 0 -50', red, 7),
    patch('M0 -66L52 -76Q40 -36 0 -34Z', '#3a1216') +
      patch('M8 -65L16 -44L24 -68ZM32 -71L36 -52L44 -73Z', bone),
    part('M0 -222L12 -200L0 -178L-12 -200Z', red, darkRed, 1.8),
    stroke('M0 -176V-84', line, 3, 0.5),
  ].join('');
};
