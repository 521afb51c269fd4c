/*
 * Builds three rooms and a street as strings of SVG, seen along their middle line. Points are
 * given as distances from the line of sight plus a depth; at and face divide by that depth, so a
 * larger one lies farther off and closer to 360, 500. The rooms begin with what room paints and
 * add their own sides, and later markup covers earlier, so the order counts. Gradients such as
 * glow, red and rim-gold are used by id and must exist in the SVG that takes the string. The ids
 * floor2 and back are fixed, so two rooms in one SVG would clash.
 */
import { round } from '../measures';
import { painted } from '../painted/painted';
import { mix } from '../palette';
import type { Setting } from '../settings';
import { across, at, face, fall, farther, glow, inkOf, lantern, type View } from './View';

/** Where the far wall of a room stands. */
const FAR = 2.1;
const depths = [0.92, 1.14, 1.42, 1.74, FAR] as const;

const wood = ({ ridges }: Setting) => mix(ridges[2], '#5a2c1c', 0.45);

/** Ceiling with its beams, floor and far wall of a room; between its sides. */
function room(setting: Setting, half: number, floor: string): string {
  const { ridges } = setting;
  const [dark, beam] = [inkOf(setting), wood(setting)];
  // Both ends share one depth, so a beam is level and H is enough. With half 330 and depth 2.1 it
  // runs from x 203 to 517 at y 233, which is the upper edge of the far wall.
  const beams = depths.map((depth) => `M${at(-half, -560, depth)}H${360 + half / depth}`);
  const joints = Array.from({ length: 9 }, (_, index) => {
    const x = ((index - 4) / 4) * half;
    return `M${at(x, 620, 0.7)}L${at(x, 620, FAR)}`;
  });
  const rows = Array.from({ length: 8 }, (_, index) => {
    // The power makes the steps in depth grow with distance, from about 0.09 at first. The last
    // row lies at 1.88: index / 8 stays below 1, so no row reaches 2.1, where the far wall stands.
    const depth = 0.74 + (index / 8) ** 1.3 * 1.36;
    return `M${at(-half, 620, depth)}L${at(half, 620, depth)}`;
  });
  // The ceiling starts at depth 0.8, which is y −200, and the floor at 0.7, which is y 1386; both
  // lie outside the sheet, so no front edge shows. The top of the floor is its far end, so the
  // pale stop at 0 falls there and the dark one before the viewer. The golden line is the path of
  // the beams once more, 8 lower.
  return `<rect width="720" height="1280" fill="${dark}"/><path d="${face([-half, -560, 0.8], [half, -560, FAR], false)}" fill="${mix(dark, beam, 0.5)}"/><path d="${beams.join('')}" stroke="${beam}" stroke-width="18"/><path d="${beams.join('')}" stroke="#e2b04a" stroke-opacity=".35" stroke-width="2" transform="translate(0 8)"/>${fall('floor2', [0, mix(floor, '#fff3cf', 0.35)], [1, mix(floor, dark, 0.5)])}<path d="${face([-half, 620, 0.7], [half, 620, FAR], false)}" fill="url(#floor2)"/><path d="${joints.join('')}${rows.join('')}" stroke="${dark}" stroke-opacity=".4" stroke-width="2.4"/>${fall('back', [0, mix(ridges[1], dark, 0.3)], [1, mix(ridges[1], '#f0d8a0', 0.16)])}<path d="M${at(-half, -560, FAR)}L${at(half, -560, FAR)}L${at(half, 620, FAR)}L${at(-half, 620, FAR)}Z" fill="url(#back)"/>`;
}

/** The round columns of a hall, in pairs from far to near. */
function columns(setting: Setting, half: number): string {
  const red = mix(wood(setting), '#b23a2a', 0.5);
  const shade = `<linearGradient id="column"><stop stop-color="${mix(red, '#ffd9a0', 0.45)}"/><stop offset=".4" stop-color="${red}"/><stop offset="1" stop-color="${mix(red, '#12080a', 0.65)}"/></linearGradient>`;
  // The farthest pair comes first, so that a nearer column covers those behind it. The copy is
  // needed because reverse works in place, and beams read the same list from near to far.
  const drawn = [...depths].reverse().flatMap((depth) =>
    [-1, 1].map((way) => {
      const [x, thick] = [360 + (way * half) / depth, 62 / depth];
      // The foot goes to 632 where the floor lies at 620, so that a column stands on the floor and
      // not on its edge: at depth 2.1 it ends at y 801, and the floor begins at 795.
      const [top, foot] = [500 - 560 / depth, 500 + 632 / depth];
      const band = (y: number, tall: number) =>
        `<rect x="${round(x - thick / 2 - 1)}" y="${round(y)}" width="${round(thick + 2)}" height="${round(tall)}" fill="url(#rim-gold)"/>`;
      return `<rect x="${round(x - thick / 2)}" y="${round(top)}" width="${round(thick)}" height="${round(foot - top)}" fill="url(#column)"/>${band(top + 70 / depth, 15 / depth)}${band(foot - 84 / depth, 10 / depth)}<path d="M${round(x - thick * 0.8)} ${round(foot)}q0 ${round(-30 / depth)} ${round(thick * 0.3)} ${round(-30 / depth)}h${round(thick)}q${round(thick * 0.3)} 0 ${round(thick * 0.3)} ${round(30 / depth)}Z" fill="${mix(setting.ridges[0], '#d8d2c0', 0.4)}"/>`;
    }),
  );
  return shade + drawn.join('');
}

/** The great hall of a sect: red columns, and a round window behind the seat of its master. */
export const hall: View = (setting, random) => {
  const { ridges, mist, light = '#fff1cc' } = setting;
  const lattice = Array.from({ length: 7 }, (_, index) => {
    const y = 300 + index * 36;
    return `M250 ${y}H470M${252 + index * 36} 280V520`;
  });
  const carpet = `M${at(-120, 619, 0.7)}L${at(120, 619, 0.7)}L${at(120, 619, FAR)}L${at(-120, 619, FAR)}Z`;
  // The carpet comes before the columns, which may cover it, and the lanterns hang before
  // everything else. Chance enters this view only here: it lowers each lantern by less than 8, if
  // random stays below 1.
  return `${room(setting, 330, mix(ridges[1], '#8a5a3a', 0.4))}<circle cx="360" cy="400" r="118" fill="${mix(mist, light, 0.6)}"/><path d="M242 430Q290 380 330 424T410 410T478 430A118 118 0 0 1 242 430Z" fill="${farther(setting, 0.6)}"/><clipPath id="pane"><circle cx="360" cy="400" r="118"/></clipPath><path clip-path="url(#pane)" d="${lattice.join('')}" stroke="${wood(setting)}" stroke-opacity=".75" stroke-width="4"/><circle cx="360" cy="400" r="121" fill="none" stroke="url(#rim-gold)" stroke-width="9"/>${glow(360, 400, 300, 0.6)}<path d="${carpet}" fill="#8e2f2c"/><path d="M${at(-104, 619, 0.7)}L${at(-104, 619, FAR)}M${at(104, 619, 0.7)}L${at(104, 619, FAR)}" stroke="#e2b04a" stroke-width="4" stroke-opacity=".8"/>${columns(setting, 318)}${[
    [196, 250, 20],
    [524, 250, 20],
    [118, 170, 34],
    [602, 170, 34],
  ]
    .map(([x, y, size]) => lantern(x!, y! + random() * 8, size!))
    .join('')}`;
};

/** Shelves up to the ceiling, full of books and scrolls, and a window at the end that lets dust shine. */
export const library: View = (setting, random) => {
  const { ridges, mist, light = '#fff1cc' } = setting;
  const spines = [
    mix(ridges[0], '#c9a468', 0.55),
    mix(ridges[1], '#8a5a3a', 0.55),
    mix(ridges[1], '#3c6a66', 0.5),
    mix(ridges[2], '#8e2f2c', 0.55),
    mix(ridges[0], '#efe2c0', 0.6),
  ];
  const [plank, dark] = [wood(setting), inkOf(setting)];
  const shelves = [-1, 1].map((way) => {
    // One list for each colour of spines, under the same index, so that a wall full of books needs
    // five paths and not one for each book.
    const books = spines.map(() => [] as string[]);
    for (let shelf = 0; shelf < 8; shelf++) {
      const foot = -420 + shelf * 140;
      // Thickness is a share of the depth, from 0.02 to 0.038, so steps grow with distance. From
      // 0.96 to 2.07 a shelf has room for about 18 to 34 books. Even a random of 0 gives a
      // thickness above 0, so the loop always ends.
      for (let depth = 0.96; depth < FAR - 0.03; ) {
        const thick = (0.02 + random() * 0.018) * depth;
        const tall = 74 + random() * 40;
        // Here and there a gap.
        if (random() > 0.12) {
          // random has to stay below 1; at 1 the index would be 5, for which there is no list.
          books[Math.floor(random() * spines.length)]!.push(
            face([way * 330, foot - tall, depth], [way * 330, foot, depth + thick]),
          );
        }
        // This stands outside the condition on purpose: a skipped book still uses up its place.
        // Inside it, the same place would be tried again and no gap would appear.
        depth += thick * 1.16;
      }
    }
    // A plank reaches from 6 above the feet of the books to 8 below, and is painted after them, so
    // their lower edges disappear behind it. Books are at most 114 tall and shelves 140 apart,
    // which leaves air above them.
    const planks = Array.from({ length: 9 }, (_, shelf) =>
      face([way * 330, -426 + shelf * 140, 0.8], [way * 330, -412 + shelf * 140, FAR]),
    );
    const posts = [0.94, 1.2, 1.5, 1.82, FAR - 0.03].map((depth) =>
      face([way * 326, -560, depth], [way * 326, 620, depth + 0.03 * depth]),
    );
    return `<path d="${face([way * 330, -560, 0.8], [way * 330, 620, FAR])}" fill="${mix(dark, plank, 0.25)}"/>${books.map((paths, index) => `<path d="${paths.join('')}" fill="${spines[index]}"/>`).join('')}<path d="${planks.join('')}${posts.join('')}" fill="${mix(plank, '#c98d52', 0.25)}"/>`;
  });
  const rungs = Array.from({ length: 13 }, (_, index) => {
    // Share of the way up the ladder. At 0 a rung would lead from 116 1010 to 168 984, at 1 from
    // 174 290 to 218 274: these are the ends of the two rails, so rungs fit between them at any
    // height. Change the rails and these numbers together.
    const up = (index + 0.7) / 13.6;
    return `M${round(116 + 58 * up)} ${round(1010 - 720 * up)}l${round(52 - 8 * up)} ${round(-26 + 10 * up)}`;
  });
  const ladder = `<g fill="none" stroke="${mix(plank, '#d9a062', 0.4)}" stroke-linecap="round"><path d="M116 1010L174 290M168 984L218 274" stroke-width="9"/><path d="${rungs.join('')}" stroke-width="6"/></g>`;
  const bars = Array.from(
    { length: 6 },
    (_, index) => `M${284 + index * 30} 292V548M270 ${310 + index * 44}H450`,
  );
  return `${room(setting, 330, mix(ridges[1], '#7a4a2a', 0.5))}<rect x="270" y="290" width="180" height="260" fill="${mix(mist, light, 0.7)}"/><path d="${bars.join('')}" stroke="${plank}" stroke-width="5"/><rect x="264" y="284" width="192" height="272" fill="none" stroke="${plank}" stroke-width="13"/>${shelves.join('')}${glow(360, 420, 330, 0.75)}<path d="M270 540L60 1280H560L450 540Z" fill="${light}" opacity=".1"/>${ladder}${lantern(222, 150, 28)}${lantern(498, 150, 28)}`;
};

/** A street at dusk, with shops and lanterns at both sides and a tower at its end. */
export const market: View = (setting, random) => {
  const { ridges, mist } = setting;
  const [dark, beam] = [inkOf(setting), wood(setting)];
  // Far houses come first, so near ones cover them. Each ends at 1.3 times its depth, just before
  // the next one begins: the house at 2.05 reaches 2.665, and the one behind it starts at 2.7.
  const houses = [2.7, 2.05, 1.55, 1.17, 0.88].flatMap((near, index) =>
    [-1, 1].map((way) => {
      const far = near * 1.3;
      // Eaves lie at −250, −320 or −390. The two sides of a row differ by 2 before the remainder
      // of 3 is taken, so they never get the same height: in the farthest row the left has −250
      // and the right −390.
      const tall = -250 - ((index * 2 + way + 1) % 3) * 70;
      const [x, out] = [way * 330, way * 262];
      const wall = mix(mix(ridges[1], '#8a5a3a', 0.45), mist, index === 0 ? 0.4 : 0.24 - index * 0.05);
      const front = (from: number, to: number, top: number, foot: number) =>
        face([x, top, near + (far - near) * from], [x, foot, near + (far - near) * to]);
      const windows = [0.1, 0.4, 0.7].map((from) => front(from, from + 0.2, tall + 70, tall + 150));
      const roof = (y: number) =>
        `M${at(out, y + 34, near * 0.97)}L${at(out, y + 34, far)}L${at(x * 1.3, y - 66, far)}L${at(x * 1.3, y - 66, near * 0.97)}Z`;
      const tiles = Array.from({ length: 9 }, (_, tile) => {
        const depth = near + ((far - near) * tile) / 8;
        return `M${at(out, 14, depth)}L${at(x * 1.3, -86, depth)}M${at(out, tall + 34, depth)}L${at(x * 1.3, tall - 66, depth)}`;
      });
      // The point comes back as text, already rounded, and is taken apart again for the lantern.
      // It hangs at 270 from the middle, just outside the edge of the awning at 262.
      const [lampX, lampY] = at(out + way * 8, 40, near * 1.1)
        .split(' ')
        .map(Number) as [number, number];
      const awning = mix(
        ['#b23a2a', '#2f7a6c', '#c98d2e'][(index + (way > 0 ? 1 : 0)) % 3]!,
        ridges[1],
        0.25,
      );
      return `<path d="${face([x, tall, near], [x, 620, far])}" fill="${wall}"/><path d="${windows.join('')}" fill="#ffd98a"/><path d="${front(0.08, 0.92, 60, 430)}" fill="#ffc56a" opacity=".85"/><path d="${front(0.08, 0.92, 300, 620)}${front(0.3, 0.34, 60, 620)}${front(0.64, 0.68, 60, 620)}" fill="${beam}"/><path d="${roof(tall)}" fill="${dark}"/><path d="${roof(-20)}" fill="${awning}"/><path d="${tiles.join('')}" stroke="#fff" stroke-opacity=".14" stroke-width="${round(4 / near)}"/>${lantern(lampX, lampY, 30 / near)}`;
    }),
  );
  const stones = Array.from({ length: 70 }, () => {
    const depth = 0.72 + random() ** 1.4 * 2.6;
    const x = (random() * 2 - 1) * 300;
    const size = 26 / depth;
    return `M${at(x, 620, depth)}h${round(size * 1.7)}l${round(size * 0.3)} ${round(size * 0.3)}h${round(-size * 2)}Z`;
  });
  const string = [1.25, 1.9].map(
    (depth) => `M${at(-262, -210, depth)}Q360 ${round(500 - 60 / depth)} ${at(262, -210, depth)}`,
  );
  const flags = [1.25, 1.9].flatMap((depth) =>
    [0.2, 0.4, 0.6, 0.8].map((along) => {
      // This is the curve of the string worked out at one point: its ends are at −210 and its
      // control point at −60, which gives −210 + 300 × along × (1 − along). At 0.4 and depth 1.25
      // that is −138, so y is 389.6. If the string changes, this has to follow, or the lanterns
      // float beside it.
      const y = 500 - (210 - 300 * along * (1 - along)) / depth;
      return lantern(360 + ((along - 0.5) * 524) / depth, y + 8, 17 / depth);
    }),
  );
  return `${painted('pagoda', 360, 700, 170, 250, setting.coat) ?? ''}<ellipse cx="360" cy="660" rx="300" ry="90" fill="url(#mist)" opacity=".8"/>${fall('street', [0, mix(ridges[0], '#f0c88a', 0.4)], [1, mix(ridges[2], '#3a2a22', 0.4)])}<path d="M${at(-330, 620, 0.6)}L${at(-330, 620, 3.4)}L${at(330, 620, 3.4)}L${at(330, 620, 0.6)}Z" fill="url(#street)"/><path d="${stones.join('')}" fill="${dark}" opacity=".22"/>${houses.join('')}<path d="${string.join('')}" fill="none" stroke="${dark}" stroke-width="2.4"/>${flags.join('')}`;
};

/** A smithy: weapons lean at its walls, and the fire of the furnace lies on the floor. */
export const smithy: View = (setting, random) => {
  const { ridges } = setting;
  const [dark, beam] = [inkOf(setting), wood(setting)];
  const [stone, steel] = [mix(ridges[1], '#6a5648', 0.5), mix(ridges[0], '#dfe3e0', 0.55)];
  const walls = [-1, 1].map((way) => {
    const x = way * 330;
    const [shafts, heads]: [string[], string[]] = [[], []];
    // Depth grows by a factor, not by a fixed step, as do the widths below, so gaps and weapons
    // shrink alike towards the far wall. From 1 to below 2 this gives nine weapons on a wall.
    for (let depth = 1; depth < FAR - 0.1; depth *= 1.085) {
      const [tip, thick] = [-190 - random() * 90, 0.022 * depth];
      const wide = (0.018 + random() * 0.014) * depth;
      shafts.push(face([x, tip + 120, depth - thick / 2], [x, 560, depth + thick / 2]));
      heads.push(
        `M${at(x, tip, depth)}L${at(x, tip + 70, depth + wide)}L${at(x, tip + 130, depth)}L${at(x, tip + 70, depth - wide)}Z`,
      );
    }
    const rails = [20, 400].map((y) => face([x, y, 0.8], [x, y + 26, FAR]));
    return `<path d="${face([x, -560, 0.8], [x, 620, FAR])}" fill="url(#side${way > 0 ? 'Right' : 'Left'})"/><path d="${shafts.join('')}" fill="${mix(beam, '#d9a062', 0.5)}"/><path d="${heads.join('')}" fill="${steel}"/><path d="${rails.join('')}" fill="${mix(beam, '#c98d52', 0.2)}"/>`;
  });
  const bricks = Array.from({ length: 11 }, (_, row) => {
    const y = 420 + row * 34;
    const joints = [0, 1, 2, 3].map((joint) => `M${250 + joint * 62 + (row % 2) * 31} ${y}v34`);
    return `M236 ${y}H484${joints.join('')}`;
  });
  // The warm tone belongs to the end of a wall near the furnace. On the left wall that end is on
  // the right of the sheet and on the right wall on the left, hence two gradients with their stops
  // swapped.
  const [wallFar, wallNear] = [mix(stone, '#ffb060', 0.25), mix(stone, dark, 0.7)];
  // A flame stands on y 782 and its tip leans a little to the right. With 360, 168 and 44 it spans
  // 316 to 404 and ends at y 614, still below the top of the opening at 588.
  const flame = (x: number, tall: number, half: number) =>
    `M${x - half} 782Q${x - half * 1.3} ${782 - tall * 0.5} ${x + half * 0.1} ${782 - tall}Q${x + half * 1.4} ${782 - tall * 0.4} ${x + half} 782Z`;
  const anvil =
    'M-84 -104H58Q84 -104 96 -92Q74 -70 40 -66Q30 -44 46 -30H-46Q-30 -44 -40 -66Q-72 -70 -84 -104ZM-52 -26H52L60 44H-60Z';
  return `${room(setting, 330, mix(stone, '#4a3a32', 0.5))}${across('sideLeft', [0, wallNear], [1, wallFar])}${across('sideRight', [0, wallFar], [1, wallNear])}${walls.join('')}${across('oven', [0, mix(stone, '#fff0d0', 0.2)], [0.5, stone], [1, mix(stone, dark, 0.6)])}<path d="M232 802V510Q232 410 306 384V233H414V384Q488 410 488 510V802Z" fill="url(#oven)"/><clipPath id="bricks"><path d="M232 802V510Q232 410 306 384H414Q488 410 488 510V802Z"/></clipPath><path clip-path="url(#bricks)" d="${bricks.join('')}" stroke="${dark}" stroke-opacity=".35" stroke-width="2.4" fill="none"/><path d="M226 500H494V516H226ZM300 372H420V388H300Z" fill="url(#rim-gold)"/><path d="M284 800V672Q284 588 360 588T436 672V800Z" fill="#4a1410" stroke="${mix(stone, dark, 0.5)}" stroke-width="14"/><path d="${flame(322, 110, 34)}${flame(398, 118, 34)}${flame(360, 168, 44)}" fill="#f0762e"/><path d="${flame(330, 64, 22)}${flame(392, 70, 22)}${flame(360, 112, 28)}" fill="#ffd76a"/>${glow(360, 710, 300, 0.85)}<ellipse cx="360" cy="880" rx="330" ry="110" fill="url(#glow)" opacity=".55"/><g transform="translate(176 1010)"><ellipse cy="48" rx="96" ry="16" fill="#07090c" opacity=".4"/><path d="${anvil}" fill="${mix(steel, dark, 0.62)}"/><path d="M-84 -104H58Q84 -104 96 -92L-78 -94Z" fill="#ffd9a0" opacity=".7"/></g>`;
};
