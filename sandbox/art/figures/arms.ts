import { mix, palette } from '../palette';
import { border, cloth, edgeOf, fold, hollow, lit } from './cloth';
import type { Person } from './Person';
import { type Point, through } from './turned';

/** Arms in wide sleeves. All are drawn as the left one, and the sleeve hangs from the forearm as its weight wants. */

interface Hold {
  /** The edge of the sleeve from the shoulder to the end of its mouth; the mouth, from there; and the way back. */
  from: readonly Point[];
  mouth: readonly Point[];
  back: readonly Point[];
  /** How far one sees into the mouth, to the left of its direction. */
  deep: number;
  /** Where folds begin, at the elbow, and where they run out. */
  crook: Point;
  folds: readonly Point[];
  /** Where the hand is, and which way it points: 0 is down, and 90 to the left. */
  hand?: readonly [x: number, y: number, turn: number];
}

/** Written as for a polyline. */
const points = (line: string) =>
  line.split(' ').map((point) => point.split(',').map(Number) as [x: number, y: number]);

const holds = {
  hanging: {
    from: points('-23,45 -38,49 -50,66 -56,94 -70,136 -92,186'),
    mouth: points('-92,186 -88,206 -70,219 -48,216'),
    back: points('-48,216 -40,176 -32,132 -26,96'),
    deep: -9,
    crook: [-50, 98],
    folds: points('-83,202 -69,214 -54,213'),
    hand: [-74, 208, 12],
  },
  /** The hand lies on the sash. */
  folded: {
    from: points('-23,45 -39,49 -52,70 -62,98 -71,124 -74,156 -70,190 -60,224'),
    mouth: points('-60,224 -42,206 -26,168 -15,119'),
    back: points('-15,119 -24,117 -29,106 -28,84 -24,62'),
    deep: -9,
    crook: [-46, 114],
    folds: points('-60,208 -47,206 -32,178'),
    hand: [-20, 127, -84],
  },
  /** It reaches out, the palm open. */
  reaching: {
    from: points('-23,45 -39,48 -53,62 -67,84 -89,106'),
    mouth: points('-89,106 -97,134 -96,170 -87,210'),
    back: points('-87,210 -65,188 -46,150 -32,116 -26,94'),
    deep: 9,
    crook: [-57, 90],
    folds: points('-87,198 -76,192 -60,168'),
    hand: [-85, 116, 44],
  },
  /** It holds something up beside the shoulder. */
  raised: {
    from: points('-23,45 -36,50 -43,66 -48,84 -58,78'),
    mouth: points('-58,78 -76,86 -86,124 -84,172'),
    back: points('-84,172 -62,160 -42,134 -30,108 -26,88'),
    deep: 9,
    crook: [-50, 94],
    folds: points('-80,162 -69,157 -53,141'),
    hand: [-66, 82, 168],
  },
  /** The hand is on the back: this one is drawn behind the body. */
  behind: {
    from: points('-20,46 -38,50 -52,70 -61,98 -66,124 -74,156 -86,202'),
    mouth: points('-86,202 -78,220 -58,228 -30,218'),
    back: points('-30,218 -18,140 -18,80'),
    deep: -9,
    crook: [-50, 120],
    folds: points('-76,210 -60,223'),
  },
} satisfies Record<string, Hold>;

export type Arm = keyof typeof holds;

const knuckle = '#c4866c';

/** A hand whose fingers lie together, with its wrist at 0 and its tips below. */
const hand = `<path d="M-6 -6C-8 2 -9 9 -7 15C-6 21 -3 26 0 26.6C3 26 5 22 5.4 17C9 15 9.4 8 7 2L6 -6Z" fill="${palette.skin}" stroke="${knuckle}" stroke-width="1.1" stroke-linejoin="round"/><path d="M-3.6 13L-2.4 23M.4 13L.8 24M5.4 17L4.4 9" fill="none" stroke="${knuckle}" stroke-width=".9" stroke-linecap="round"/>`;

/** How much further the arms of men are from the middle. */
const BROADER = 9;

export function armOf({ woman, outfit: { robe, trim, thread } }: Person, kind: Arm): string {
  const { from, mouth, back, deep, crook, folds, hand: held }: Hold = holds[kind];
  const [first, last] = [mouth[0]!, mouth.at(-1)!];
  const start = ([x, y]: Point) => `M${x} ${y}`;
  // The far side of the mouth stands out beyond the near one.
  const length = Math.hypot(last[0] - first[0], last[1] - first[1]) / deep;
  const rim = mouth.map(
    ([x, y], index): Point =>
      index % (mouth.length - 1)
        ? [x - (last[1] - first[1]) / length, y + (last[0] - first[0]) / length]
        : [x, y],
  );
  const sleeve = [
    `<path d="${start(first)}${through(rim)}${through([...mouth].reverse())}Z" fill="${mix(mix(robe, trim, 0.5), palette.ink, 0.5)}" stroke="${edgeOf(robe)}" stroke-width="1.2"/>`,
    held ? `<g transform="translate(${held[0]} ${held[1]}) rotate(${held[2]})">${hand}</g>` : '',
    cloth(`${start(from[0]!)}${through(from)}${through(mouth)}${through(back)}Z`, robe),
    hollow(folds.map((end, index) => fold(crook, end, 7 - index, 4)).join('')),
    lit(
      folds
        .slice(1)
        .map(([x, y]) => fold(crook, [x - 7, y - 4], 2.4, 4))
        .join(''),
    ),
    border(start(first) + through(mouth), trim, 6.4, thread),
  ].join('');
  return woman ? sleeve : `<g transform="translate(${-BROADER} 0)">${sleeve}</g>`;
}
