/*
 * Turns the description of a four-legged beast into a function that paints it in a given coat. The
 * description holds outlines in one shared space, with the ground at y 0 and the head towards
 * positive x, while skull and face are drawn around the head's own origin. Outlines become pieces,
 * pieces go through inked, and legs, tail and head are tied to joints so that they can move. The
 * paint order in the returned function decides what covers what.
 */
import { joint } from '../figures/joints';
import { at, bone, type Coat, patch } from './body';
import { covered, flow, type Hide, inked, inkOf, licks, type Piece, soft, whiteOf, wisps } from './inked';

/** A beast on four legs in its stride: what all share, and what each has of its own. Outlines are as `flow` takes them. */
interface Beast {
  trunk: string;
  /** What of the trunk is pale. */
  belly: string;
  legs: Legs;
  /** How heavy and how long they are. */
  build?: readonly [wide: number, high: number];
  /** On the trunk, the hind leg and the foreleg. */
  marks?: (coat: Coat) => readonly [trunk: string, hind?: string, fore?: string];
  /** It walks on small clouds. */
  aloft?: boolean;
  hide?: Hide;
  tail: (coat: Coat) => string;
  /**
   * Where the origin of skull and face lands in the space of the trunk. The neck joint is derived
   * from it, so moving the head moves its pivot as well.
   */
  head: readonly [x: number, y: number, turn?: number, size?: number];
  skull: (coat: Coat) => readonly Piece[];
  face: (coat: Coat) => string;
  /** Between the trunk and the head. */
  mane?: (coat: Coat) => string;
}

/**
 * The sole is the x at which the foot begins, usually the first ground point of the outline: -118
 * for the hind paw. Foot marks are measured from it, so the two must change together.
 */
type Leg = readonly [outline: string, sole: number];

interface Legs {
  hind: Leg;
  fore: Leg;
  farHind: Leg;
  farFore: Leg;
  /** What is drawn on a foot whose sole begins here. */
  foot: (x: number, dark: string) => string;
}

export const paws: Legs = {
  hind: [
    '-62 -140, -98 -128, -114 -102, -110 -78, -114 -58, -126 -40, -123 -24, -117 -10, -118 0!, -82 0, -72 -6, -79 -17, -95 -22, -96 -35, -78 -50, -54 -62, -36 -82, -32 -112',
    -118,
  ],
  fore: [
    '48 -142, 30 -112, 36 -88, 50 -70, 64 -52, 75 -34, 82 -18, 84 0!, 121 0, 131 -6, 124 -18, 108 -25, 101 -38, 97 -60, 101 -82, 109 -108, 90 -140',
    84,
  ],
  farHind: [
    '-70 -120, -84 -84, -78 -60, -76 -40, -68 -22, -61 -10, -62 0!, -27 0, -17 -6, -24 -17, -41 -22, -45 -36, -26 -54, -10 -74, -16 -110',
    -62,
  ],
  farFore: [
    '40 -110, 36 -80, 34 -58, 28 -36, 18 -18, 18 0!, 53 0, 63 -6, 56 -17, 43 -22, 50 -40, 64 -64, 84 -100',
    18,
  ],
  foot: (x, dark) =>
    patch(
      licks(`${x + 18} 0 ${x + 14} -5 ${x + 17} -11, ${x + 28} 0 ${x + 25} -5 ${x + 28} -10`, 1.3),
      dark,
    ) +
    patch(licks(`${x + 35} -4 ${x + 41} -4 ${x + 43} 2, ${x + 26} -4 ${x + 31} -3 ${x + 32} 2`, 1.8), bone),
};

/** One foreleg is lifted. */
export const hooves: Legs = {
  hind: [
    '-60 -138, -94 -128, -104 -104, -94 -80, -86 -64, -96 -46, -95 -30, -96 -14, -102 0!, -78 0!, -77 -13, -82 -28, -79 -44, -66 -62, -44 -84, -34 -112',
    -102,
  ],
  fore: [
    '46 -138, 38 -110, 50 -92, 72 -86, 92 -80, 96 -66, 88 -50, 80 -38!, 97 -28!, 103 -42, 106 -58, 112 -76, 108 -92, 92 -100, 92 -114, 84 -138',
    80,
  ],
  farHind: [
    '-64 -120, -72 -88, -62 -64, -66 -46, -60 -30, -57 -14, -62 0!, -38 0!, -38 -13, -44 -28, -48 -44, -36 -62, -14 -84, -16 -110',
    -62,
  ],
  farFore: [
    '46 -110, 46 -84, 52 -62, 52 -48, 52 -30, 52 -14, 48 0!, 72 0!, 71 -14, 66 -30, 68 -48, 70 -64, 80 -84, 86 -110',
    48,
  ],
  // The hoof on the ground, and the lifted one: each leg shows what lies on it.
  foot: (x, dark) => patch(`M${x - 6} -10H${x + 30}V4H${x - 6}ZM74 -42L102 -34 100 -20 74 -30Z`, dark),
};

/** Short and heavy ones that end in hooves. */
export const trotters: Legs = {
  ...paws,
  // Takes the place of the foot that came with the spread. The hoof runs from 8 before the sole to
  // 52 after it, wider than the foot, to reach both edges.
  foot: (x, dark) =>
    patch(`M${x - 8} 4L${x - 2} -13L${x + 30} -19L${x + 52} -12V4Z`, dark, 0.85) +
    patch(licks(`${x + 24} 1 ${x + 21} -7 ${x + 25} -16`, 1.6), bone, 0.6),
};

export function quadruped(beast: Beast): (coat: Coat) => string {
  const { trunk, belly, legs, build = [1, 1], hide = 'pelt', head, aloft } = beast;
  const [wide, high] = build;
  const [x, y, turn, size] = head;
  // Scaling is anchored at the leg's own x and at the ground, so the feet stay on y 0 whatever the
  // build. With 1.2 wide, a sole at -118 on a leg around -64 goes to -64 - 54 * 1.2 = -128.8. The
  // pivot height follows the build too.
  const leg = (around: number, share: number) => (drawing: string) =>
    joint(
      'step',
      around,
      -106 * high,
      wide === 1 && high === 1
        ? drawing
        : `<g transform="translate(${around} 0) scale(${wide} ${high}) translate(${-around} 0)">${drawing}</g>`,
      share,
    );
  const ofHead = (drawing: string) => joint('head', x - 50, y + 26, at(x, y, drawing, turn, size));
  const moved = (pieces: readonly Piece[], moves: (drawing: string) => string) =>
    pieces.map((piece) => ({ ...piece, moves }));
  return (coat) => {
    const dark = inkOf(coat);
    const white = whiteOf(coat);
    const [onTrunk = '', onHind = '', onFore = ''] = beast.marks?.(coat) ?? [];
    // The hide goes down first, then the leg's own marks, then the foot, which must stay visible
    // over both.
    const limb = (
      [outline, sole]: Leg,
      around: number,
      share: number,
      marks = '',
      colour = coat.fur,
    ): Piece => ({
      shape: flow(outline),
      colour,
      ofBody: true,
      moves: leg(around, share),
      marks: covered(hide) + marks + legs.foot(sole, dark),
    });
    const skull = moved(beast.skull(coat), ofHead);
    // The shares of the swing pair the legs diagonally: near hind and far fore get -0.8, near fore
    // and far hind 0.8.
    const body = [
      {
        shape: flow(trunk),
        ofBody: true,
        marks: [
          covered(hide),
          patch(flow(belly), white, 0.9),
          soft(0, -56, 90, 18, 'shade', 0.8),
          onTrunk,
        ].join(''),
      },
      limb(
        legs.hind,
        -64,
        -0.8,
        soft(-80, -116, 44, 40, 'glow', 0.24) +
          patch(licks('-37 -126 -27 -96 -48 -66, -104 -72 -96 -60 -110 -44', 2.6), dark, 0.6) +
          onHind,
      ),
      limb(
        legs.fore,
        66,
        0.8,
        soft(60, -126, 40, 44, 'glow', 0.24) +
          patch(licks('40 -140 24 -108 50 -74, 96 -104 100 -84 88 -62', 2.6), dark, 0.6) +
          onFore,
      ),
    ];
    // Far legs and tail lie behind the body. A mane has to come between trunk and skull, so these
    // are then inked in two calls; without one they are inked together. The face goes through
    // ofHead like the skull, which keeps both aligned as the head moves.
    return [
      aloft
        ? wisps(
            [
              [-96, 0, 0.8],
              [62, 0, 0.9],
            ],
            white,
            coat.far,
          )
        : '',
      inked([limb(legs.farHind, -50, 0.8, '', coat.far), limb(legs.farFore, 60, -0.8, '', coat.far)], coat),
      joint('tail', -90, -118, beast.tail(coat)),
      beast.mane
        ? inked(body, coat) + beast.mane(coat) + inked(skull, coat)
        : inked([...body, ...skull], coat),
      ofHead(beast.face(coat)),
    ].join('');
  };
}
