/*
 * Paints open-air scenes as strings of SVG, built up from far to near, since later markup covers
 * earlier; distance is shown by mixing more mist into a colour. Hills come from rocks, painted
 * trees and buildings from thing, and river serves both the gorge and the crater. One random is
 * shared: the constants of a view draw from it first, then the calls in its final template from
 * left to right, so moving a call changes what later ones get. Ids of gradients and clip paths
 * must differ within a scene, because url finds them by id.
 */
import { round } from '../measures';
import { mountain, paintOf } from '../mountains';
import { painted } from '../painted/painted';
import { mix } from '../palette';
import type { Random } from '../random';
import type { Setting } from '../settings';
import { across, bank, cloud, fall, farther, glow, HIGH, inkOf, lantern, type View, WIDE } from './View';

/**
 * Heights run downwards as in SVG, so top is the smaller number. A foot may lie below 1280, which
 * keeps the lower edge of near rocks off the sheet.
 */
type Rock = readonly [x: number, half: number, top: number, foot: number];

/** Rocks of one distance, in their order. */
export function rocks(
  id: string,
  colour: string,
  { mist }: Setting,
  random: Random,
  places: readonly Rock[],
): string {
  // The paint spans the whole group, from its highest top to its lowest foot, so one definition
  // serves all its rocks. An empty list would give Infinity here, so places needs at least one
  // rock.
  const [top, foot] = [
    Math.min(...places.map((rock) => rock[2])),
    Math.max(...places.map((rock) => rock[3])),
  ];
  const [definitions, paint] = paintOf(id, colour, mist, [top, foot]);
  // Here top and foot are those of the single rock and hide the two of the group above, which went
  // into the paint. Later places cover earlier ones.
  const drawn = places.map(([x, half, top, foot]) =>
    mountain({ x, half, top, foot, lean: 0 }, HIGH, true, paint, random),
  );
  return definitions + drawn.join('');
}

/**
 * The picture gets a box 1.3 times as wide as its size, so 150 asks for 195 by 150. Where painted
 * returns nothing, an empty group remains and the rest of the scene still stands.
 */
const thing = (icon: string, x: number, foot: number, size: number, { coat }: Setting, opacity = 1) =>
  `<g opacity="${opacity}">${painted(icon, x, foot, size * 1.3, size, coat) ?? ''}</g>`;

/** How far a river has wound at this share of its way to the viewer: its middle and half its width. */
const windingAt = (near: number): [middle: number, half: number] => [
  360 + Math.sin(near ** 0.6 * 8.2) * (16 + 150 * near),
  26 + 170 * near ** 1.25,
];

/** A river that winds to the viewer: its strand, what flows in it from far to near, and its stones in light and shadow. */
function river(
  strand: string,
  flow: readonly [string, string, string],
  [light, shade]: readonly [string, string],
  random: Random,
): string {
  // The river rises at y 704, where it is 52 wide around x 360, and at near = 1 it has reached
  // 1294, past the lower edge of the sheet, so its end is never seen.
  const heightAt = (near: number) => 704 + 590 * near;
  const shore = (way: number, wider: number) =>
    Array.from({ length: 25 }, (_, index) => {
      const near = index / 24;
      const [middle, half] = windingAt(near);
      return `${round(middle + way * (half + wider * (0.2 + near)))} ${round(heightAt(near))}`;
    });
  // Down the left shore and back up the right one. Without the reverse, the outline would jump
  // from the end of the left shore to the source and cross itself. The extra width is 0.2 of wider
  // at the source and 1.2 of it at the viewer, so the strand broadens too.
  const bed = (wider: number) => `M${shore(-1, wider).join('L')}L${shore(1, wider).reverse().join('L')}Z`;
  const glints = Array.from({ length: 40 }, () => {
    const near = random() ** 0.8;
    const [middle, half] = windingAt(near);
    // A glint is drawn to the right from its start, so starts are shifted to the left, from −0.85
    // to 0.65 of half the width. At near = 1 the last start lies 127 from the middle, and with its
    // length of 60 the glint ends at 187, within the half width of 196.
    const x = middle + (random() * 1.5 - 0.85) * half;
    return `M${round(x)} ${round(heightAt(near))}q${round(8 + near * 22)} ${round(3 + near * 6)} ${round(16 + near * 44)} 0`;
  });
  const stones = Array.from({ length: 22 }, (_, index) => {
    // Each stone has its own stretch of the river, a 22nd of the way before the power bends it,
    // and chance moves it only within that. So stones never bunch up, and they come out from far
    // to near, which lets a near one cover the one behind.
    const near = ((index + random()) / 22) ** 1.1;
    const [middle, half] = windingAt(near);
    const x = middle + (index % 2 ? 1 : -1) * (half + 6 + near * 14);
    const size = 0.25 + near * 1.3 * (0.6 + random() * 0.6);
    return `<g transform="translate(${round(x)} ${round(heightAt(near))}) scale(${size.toFixed(2)})"><path d="M-26 8Q-30 -10 -14 -18Q2 -30 16 -16Q30 -8 27 8Q0 14 -26 8Z" fill="${shade}"/><path d="M-26 4Q-29 -10 -14 -18Q2 -30 14 -17Q2 -12 -2 -4Q-12 2 -26 4Z" fill="${light}"/></g>`;
  });
  return `<path d="${bed(26)}" fill="${strand}" opacity=".75"/>${fall('river', [0, flow[0]], [0.3, flow[1]], [1, flow[2]])}<path d="${bed(0)}" fill="url(#river)"/><path d="${glints.join('')}" stroke="#fff" stroke-opacity=".55" stroke-width="2.4" fill="none" stroke-linecap="round"/>${stones.join('')}`;
}

/** A gorge: a waterfall at its end, and the river that winds from there through meadows. */
export const gorge: View = (setting, random) => {
  const { mist, ridges } = setting;
  const water = mix(ridges[0], '#dff4f2', 0.6);
  // White at the source, so that the river takes up the foam of the waterfall above it, and darker
  // towards the viewer.
  const flow = ['#ffffff', water, mix(ridges[1], water, 0.3)] as const;
  const stones = [mix(ridges[0], mist, 0.3), mix(ridges[1], inkOf(setting), 0.3)] as const;
  const meadow = mix(ridges[1], '#7fa060', 0.3);
  // The share of mist falls from 0.62 over 0.36 to 0.3, and the last two groups have none. A bank
  // of mist covers the foot of the waterfall at 714. The meadow starts at y 700 with opacity 0 and
  // is solid by about 770, so there is no hard line at the horizon; the river must follow it, or
  // the meadow would cover the water.
  return `${rocks('ga', farther(setting, 0.62), setting, random, [
    [150, 240, 250, 640],
    [560, 260, 210, 640],
  ])}${rocks('gw', farther(setting, 0.36), setting, random, [
    [240, 160, 330, 720],
    [480, 170, 300, 720],
    [360, 210, 400, 720],
  ])}${fall('fall', [0, '#fff', 1], [0.8, '#fff', 0.85], [1, mist, 0.2])}<path d="M342 452Q360 440 380 452Q376 540 388 600L404 714H318L334 600Q346 540 342 452Z" fill="url(#fall)"/><path d="M351 456Q353 560 338 704M362 452V708M372 456Q370 560 384 704" fill="none" stroke="${water}" stroke-width="4" opacity=".75"/>${bank(706, 60, 0.9)}${rocks(
    'gb',
    farther(setting, 0.3),
    setting,
    random,
    [
      [20, 270, 190, 860],
      [710, 280, 260, 860],
    ],
  )}${fall('meadow', [0, mist, 0], [0.12, mix(meadow, mist, 0.45)], [1, mix(meadow, inkOf(setting), 0.45)])}<rect y="700" width="720" height="580" fill="url(#meadow)"/>${river(mix(ridges[0], '#e8dfc0', 0.45), flow, stones, random)}${thing('willow-tree', 176, 800, 150, setting)}${thing('pavilion', 566, 812, 130, setting)}${bank(724, 44, 0.85)}${rocks(
    'gc',
    ridges[2],
    setting,
    random,
    [
      [-60, 230, 560, 1290],
      [790, 240, 620, 1290],
    ],
  )}${rocks('gd', inkOf(setting), setting, random, [
    [-10, 180, 1010, 1330],
    [740, 190, 1050, 1330],
  ])}`;
};

/** A mountain of fire, and the lava that winds from there over black rock. */
export const crater: View = (setting, random) => {
  const { ridges, mist } = setting;
  const [rock, dark] = [mix(ridges[2], '#2a1a1c', 0.35), inkOf(setting)];
  const smoke = Array.from({ length: 16 }, (_, index) => {
    // From 0 at the crater to 1 at the upper edge of the sheet. On the way a puff drifts by up to
    // 90 to the right, its base radius grows from 34 to 118 and its opacity falls from 0.75 to
    // 0.3, so the smoke spreads and thins out.
    const up = index / 15;
    const [x, y] = [360 + Math.sin(index * 1.7) * 46 * up + 90 * up ** 2, 330 - 330 * up];
    return `<circle cx="${round(x)}" cy="${round(y)}" r="${round(34 + 84 * up + random() * 20)}" fill="${mix(rock, mist, 0.12 + 0.3 * random())}" opacity="${round(0.75 - 0.45 * up)}"/>`;
  });
  const folds = Array.from({ length: 13 }, (_, index) => {
    // Place of a fold across the cone, from −0.5 at the left to just over 0.5 at the right. At its
    // foot a fold is 40 × along + 16 wide: 16 in the middle and 36 at the right, so the shadow
    // gathers on that side.
    const along = (index + random() * 0.6) / 12.4 - 0.5;
    const [x, foot] = [360 + along * 120, 700 + random() * 80];
    return `M${round(x)} 362Q${round(x + along * 90)} ${round(foot - 170)} ${round(x + along * 560)} ${round(foot)}L${round(x + along * 600 + 16)} ${round(foot)}Q${round(x + along * 90 + 14)} ${round(foot - 170)} ${round(x)} 362Z`;
  });
  // Serves as the body of the cone and as its clip path. The folds may reach down to 780 while the
  // cone ends at 760, so without the clip they would stick out.
  const slopes = 'M298 346Q360 376 422 346Q450 560 690 760H30Q270 560 298 346Z';
  const streams =
    'M322 352Q330 420 300 480T258 660Q300 560 326 490T342 356ZM348 358Q352 470 366 540T352 716H396Q392 600 384 530T380 358ZM400 352Q404 420 440 490T516 660Q480 560 456 480T418 350Z';
  return `${rocks('va', farther(setting, 0.45), setting, random, [
    [70, 190, 420, 760],
    [650, 200, 390, 760],
  ])}${smoke.join('')}${glow(360, 330, 250, 0.8)}${fall('cone', [0, mix(rock, mist, 0.35)], [1, rock])}<clipPath id="slopes"><path d="${slopes}"/></clipPath><path d="${slopes}" fill="url(#cone)"/><path clip-path="url(#slopes)" d="${folds.join('')}" fill="${dark}" opacity=".45"/><ellipse cx="360" cy="348" rx="62" ry="15" fill="#ffd27a"/>${fall('lava', [0, '#ffe08a'], [0.4, '#ff9a3c'], [1, '#e2552a'])}<path d="${streams}" fill="url(#lava)"/>${bank(735, 60, 0.7)}${fall('basalt', [0, rock, 0], [0.08, mix(rock, mist, 0.15)], [1, dark])}<rect y="700" width="720" height="580" fill="url(#basalt)"/>${glow(360, 760, 330, 0.35)}${river('#7a2418', ['#ffe08a', '#ff9a3c', '#d2452a'], [mix(rock, mist, 0.3), dark], random)}${bank(722, 34, 0.6)}${rocks(
    'vb',
    dark,
    setting,
    random,
    [
      [-30, 200, 640, 1330],
      [750, 200, 690, 1330],
    ],
  )}`;
};

/** Halls of the immortals on a sea of clouds, before the rising sun. */
export const palace: View = (setting, random) => {
  const { mist, sky, ridges, light = '#fff1cc' } = setting;
  const shades = [
    mix(mist, '#ffffff', 0.4),
    mix(sky[2], ridges[1], 0.15),
    mix(sky[2], ridges[1], 0.5),
  ] as const;
  const rays = Array.from({ length: 18 }, (_, index) => {
    // A ray takes 6 of every 20 degrees, in radians for Math.cos and Math.sin: the second one runs
    // from 17 to 23 degrees.
    const [from, to] = [index * 20 - 3, index * 20 + 3].map((angle) => (angle * Math.PI) / 180) as [
      number,
      number,
    ];
    const end = (angle: number) =>
      `${round(360 + Math.cos(angle) * 900)} ${round(350 + Math.sin(angle) * 900)}`;
    return `M360 350L${end(from)}L${end(to)}Z`;
  });
  // Clouds are drawn in the order of the list, so places must run from far to near. In the lower
  // sea they also widen on the way, from 380 to 600.
  const drifts = (places: readonly [number, number, number][]) =>
    places.map(([x, y, wide]) => cloud(x, y, wide, random, shades)).join('');
  return `<path d="${rays.join('')}" fill="${light}" opacity=".12"/>${glow(360, 350, 420, 0.8)}<circle cx="360" cy="350" r="170" fill="${light}" opacity=".45"/><circle cx="360" cy="350" r="192" fill="none" stroke="${light}" stroke-opacity=".5" stroke-width="4"/>${thing('pagoda', 214, 610, 170, setting, 0.55)}${thing('pagoda', 512, 604, 150, setting, 0.55)}${thing('heaven-gate', 360, 640, 190, setting, 0.8)}${bank(640, 60, 0.8)}<g opacity=".7">${drifts(
    [
      [230, 665, 300],
      [500, 660, 320],
    ],
  )}</g>${thing('great-hall', 84, 720, 230, setting)}${thing('great-hall', 640, 730, 240, setting)}${fall('sea', [0, mist, 0], [0.2, mix(mist, '#e8b070', 0.35), 0.9], [1, farther(setting, 0.25)])}<rect y="700" width="720" height="580" fill="url(#sea)"/><g opacity=".8">${drifts(
    [
      [70, 760, 380],
      [660, 770, 400],
      [360, 860, 420],
      [120, 990, 460],
      [620, 1020, 480],
      [340, 1160, 600],
    ],
  )}</g>`;
};

/** Pillars of rock above the clouds, with a bridge between two of them. */
export const pillars: View = (setting, random) => {
  const { ridges } = setting;
  const planks = Array.from({ length: 22 }, (_, index) => {
    const along = (index + 0.5) / 22;
    const x = 196 + 330 * along;
    // The same sag as that of the rope below: from 560 to 590 its curve adds 190 × along × (1 −
    // along), so both pass y 622.5 halfway. The post of 34 above each plank ends at the handrail,
    // which is the rope lifted by 34. Change one and the others must follow.
    const y = 560 + 30 * along + 190 * along * (1 - along);
    return `M${round(x - 5)} ${round(y)}h11M${round(x)} ${round(y)}v-34`;
  });
  const rope = (lift: number) => `M190 ${560 - lift}Q361 ${670 - lift} 532 ${590 - lift}`;
  // The bank at 800 lies between the two groups of pillars, so that the far ones rise out of mist.
  // The pavilion and the oak have their feet about 20 below the tops of the near pillars, so they
  // don't hover.
  return `${rocks('pa', farther(setting, 0.66), setting, random, [
    [250, 110, 330, 1100],
    [480, 125, 250, 1100],
    [370, 84, 430, 1100],
    [610, 96, 400, 1100],
    [80, 100, 290, 1100],
  ])}${bank(800, 190, 0.95)}${rocks('pb', farther(setting, 0.22), setting, random, [
    [100, 190, 545, 1160],
    [620, 200, 575, 1180],
  ])}${thing('pavilion', 96, 566, 170, setting)}${thing('oak', 650, 594, 150, setting)}<path d="${rope(0)}" fill="none" stroke="${inkOf(setting)}" stroke-width="6"/><path d="${rope(34)}${planks.join('')}" fill="none" stroke="${mix(ridges[2], '#5a3a22', 0.5)}" stroke-width="3"/><g opacity=".5">${cloud(120, 960, 460, random)}${cloud(600, 1010, 480, random)}${cloud(330, 1130, 560, random)}</g>${bank(1250, 150)}`;
};

/** Stairs that lead through the woods up to a temple's gate. */
export const stairs: View = (setting, random) => {
  const { ridges, mist } = setting;
  const stone = mix(ridges[0], '#e9e2cc', 0.45);
  const steps = Array.from({ length: 30 }, (_, index) => {
    // The power crowds the steps at the top: the first lies at about y 600 and is 3 high, the last
    // at 1288 and 25 high. Their half width grows from 70 to 266, along the edges of the stone
    // slab beneath, which widens from 70 to 268.
    const near = ((index + 1) / 30) ** 1.7;
    const [y, half, tall] = [round(598 + near * 690), round(70 + near * 196), round(3 + near * 22)];
    return `<path d="M${360 - half} ${y}H${360 + half}v${tall}H${360 - half}Z" fill="${mix(stone, ridges[2], 0.45)}"/><path d="M${360 - half} ${y}H${360 + half}" stroke="#fff8e0" stroke-opacity=".45" stroke-width="${round(1 + near * 2)}"/>`;
  });
  const wall = (way: number) =>
    `<path d="M${360 + way * 70} 592L${360 + way * 268} 1290H${360 + way * 330}L${360 + way * 88} 586Z" fill="${mix(stone, ridges[2], 0.3)}"/><path d="M${360 + way * 88} 586L${360 + way * 330} 1290" stroke="#fff8e0" stroke-opacity=".35" stroke-width="3"/>`;
  const woods = [
    [60, 640, 210],
    [668, 650, 220],
    [-4, 800, 300],
    [724, 820, 310],
  ] as const;
  const lamps = [0.12, 0.32, 0.66].flatMap((near) =>
    [-1, 1].map((way) => {
      // The lamps follow the outer edge of the walls at a small distance. At near = 0.12 a lamp
      // stands 140 from the middle at y 687, where the wall ends at about 123. The light sits 62 ×
      // size higher, in the middle of the pane that reaches from −50 to −74.
      const [x, y, size] = [360 + way * (112 + near * 230), 604 + near * 690, 0.5 + near * 1.1];
      return `${glow(x, y - 62 * size, 74 * size, 0.75)}<g transform="translate(${round(x)} ${round(y)}) scale(${size.toFixed(2)})"><path d="M-15 0H15L10 -10H6V-44H-6V-10H-10ZM-19 -44H19V-50H-19Z" fill="${ridges[2]}"/><path d="M-13 -50H13V-74H-13Z" fill="#ffdf8e"/><path d="M-26 -72Q-10 -78 0 -94Q10 -78 26 -72Z" fill="${inkOf(setting)}"/></g>`;
    }),
  );
  return `${rocks('sa', farther(setting, 0.6), setting, random, [
    [130, 260, 330, 640],
    [600, 270, 290, 640],
    [360, 280, 200, 660],
  ])}${bank(560, 80, 0.9)}${fall('slope', [0, farther(setting, 0.3)], [1, inkOf(setting)])}<path d="M0 560Q200 590 300 584H420Q520 590 720 570V1280H0Z" fill="url(#slope)"/>${thing('temple-gate', 360, 604, 236, setting)}<path d="M290 594H430L628 1290H92Z" fill="${stone}"/>${steps.join('')}${wall(-1)}${wall(1)}${woods.map(([x, foot, size], index) => thing(index % 2 ? 'holy-oak' : 'oak', x, foot, size, setting, 0.94)).join('')}${lamps.join('')}<ellipse cx="360" cy="640" rx="520" ry="50" fill="url(#mist)" opacity=".4"/>${fall('gloom', [0, mist, 0], [1, inkOf(setting), 0.6])}<rect y="900" width="720" height="380" fill="url(#gloom)"/>`;
};

/** Bamboo that light falls through; a path leads into it. */
export const grove: View = (setting, random) => {
  const { ridges, mist } = setting;
  const layer = (id: string, colour: string, count: number, thick: number, foot: number) => {
    const stems = Array.from({ length: count }, (_, index) => {
      // They keep away from the middle the nearer they stand.
      const along = (index + random()) / count;
      // Only the nearest layer, with a thickness of 38, is pushed aside. Its left half is squeezed
      // into 0 to 0.28 of the width and its right half into 0.72 to 1, so no stem has its foot
      // between x 202 and 518.
      const x = thick > 20 ? (along < 0.5 ? along * 0.56 : 1 - (1 - along) * 0.56) * WIDE : along * WIDE;
      const wide = thick * (0.75 + random() * 0.5);
      const lean = (random() - 0.5) * 50;
      // Knots are 6.4 widths apart, so thick stems have fewer: at a width of 38 and a foot of 1130
      // there are five. A stem leans by its full amount at the top and not at all at the foot, and
      // each knot takes its share, or it would slip off the stem.
      const knots = Array.from({ length: Math.ceil(foot / (wide * 6.4)) }, (_, knot) => {
        const y = foot - (knot + 0.6 + random() * 0.1) * wide * 6.4;
        const at = x + (lean * (foot - y)) / foot;
        return `M${round(at - wide * 0.62)} ${round(y)}h${round(wide * 1.24)}`;
      });
      // Leaves grow more slowly than stems: a thickness of 9 gives 8.2 and one of 38 gives 19.5,
      // so the near layer does not fill the view with huge blades.
      const blade = thick ** 0.6 * 2.2;
      const leaves = Array.from({ length: 9 }, () => {
        const y = foot * random() * 0.62;
        const at = x + (lean * (foot - y)) / foot;
        const way = random() < 0.5 ? -1 : 1;
        return `M${round(at)} ${round(y)}q${round(way * blade * 2)} ${round(blade * 0.1)} ${round(way * blade * (3.4 + random() * 2))} ${round(blade * (1.2 + random() * 2))}q${round(-way * blade * 2.4)} ${round(-blade * 0.4)} ${round(-way * blade * 3)} ${round(-blade * 1.4)}Z`;
      });
      return `<path d="M${round(x + lean - wide / 2)} -10h${round(wide)}L${round(x + wide / 2)} ${foot}h${round(-wide)}Z" fill="url(#${id})"/><path d="${knots.join('')}" stroke="${mix(colour, '#07141a', 0.4)}" stroke-width="${round(thick * 0.12 + 0.6)}"/><path d="${leaves.join('')}" fill="${mix(colour, mist, 0.15)}"/>`;
    });
    const light = mix(colour, '#fff6d0', 0.45);
    return `${across(id, [0, light], [0.35, colour], [1, mix(colour, '#07141a', 0.45)])}${stems.join('')}`;
  };
  const [bright, deep] = [mix(ridges[0], mist, 0.3), mix(ridges[2], '#07141a', 0.2)];
  // The two far layers come before the ground and the near one after it. The feet of the second,
  // at 860, vanish behind the moss, whose edge runs between 800 and 830, while those of the first,
  // at 760, are veiled by the bank around 720.
  return `<rect width="720" height="1280" fill="${mist}" opacity=".25"/>${glow(360, 420, 420, 0.8)}${layer('ba', farther(setting, 0.72), 26, 9, 760)}${bank(720, 120, 0.9)}${layer('bb', farther(setting, 0.4), 15, 17, 860)}${fall('moss', [0, mist, 0.2], [0.2, mix(ridges[1], mist, 0.1)], [1, deep])}<path d="M0 830Q360 770 720 830V1280H0Z" fill="url(#moss)"/><path d="M340 806Q420 880 330 960Q200 1080 240 1280H620Q600 1080 470 960Q400 880 384 806Z" fill="${bright}" opacity=".42"/>${bank(840, 60, 0.6)}${layer('bc', mix(ridges[1], ridges[2], 0.5), 8, 38, 1130)}`;
};

/** A wall with a round gate, in which the hero of a screen stands; behind it lies a pond. */
export const garden: View = (setting, random) => {
  const { ridges, mist, light = '#fffaf0' } = setting;
  const plaster = mix(mix(ridges[0], '#f4ecd8', 0.72), mist, 0.1);
  const tiles = Array.from({ length: 25 }, (_, index) => `M${index * 30} 246v40a13 13 0 0 0 26 0v-40Z`);
  const reeds = Array.from({ length: 9 }, (_, index) => {
    const [x, y] = [190 + index * 42 + random() * 20, 770 + random() * 60];
    return `<ellipse cx="${round(x)}" cy="${round(y)}" rx="${round(18 + random() * 16)}" ry="6"/>`;
  });
  const stone = (x: number, foot: number, size: number) =>
    `<g transform="translate(${x} ${foot}) scale(${size})"><path d="M-70 0Q-84 -50 -52 -74Q-74 -120 -36 -150Q-34 -208 6 -214Q44 -206 34 -160Q70 -140 52 -98Q86 -60 70 0Z" fill="${mix(ridges[1], '#cfd6cf', 0.3)}"/><path d="M-52 -74Q-74 -120 -36 -150Q-34 -208 6 -214Q-10 -170 -20 -130Q-30 -90 -34 -40Q-60 -40 -70 0Q-84 -50 -52 -74Z" fill="#fff" opacity=".22"/><path d="M-8 -150q20 -14 22 12q-14 22 -22 -12ZM-30 -66q26 -22 32 8q-16 30 -32 -8ZM24 -70q22 -10 18 16q-18 14 -18 -16Z" fill="${inkOf(setting)}" opacity=".7"/></g>`;
  const paving = Array.from({ length: 11 }, (_, index) => {
    const near = (index + 1) / 8;
    return `<ellipse cx="${round(360 + Math.sin(index * 1.4) * 34 * near)}" cy="${round(930 + near ** 1.3 * 320)}" rx="${round(70 + near * 90)}" ry="${round(7 + near * 12)}"/>`;
  });
  // The whole scene is moved up by 180, so numbers here are 180 larger than places on the sheet:
  // the gate at 610 appears at 430, and the lawn must go down to 1460 to reach 1280. The wall is
  // painted over the pond, and evenodd turns the circle of 238 into a hole in it. The clip path
  // uses the same circle, and the frame, from 237 to 257, hides the seam. Change these radii
  // together.
  return `<g transform="translate(0 -180)">${rocks('na', farther(setting, 0.6), setting, random, [
    [200, 250, 130, 700],
    [560, 240, 90, 700],
  ])}<clipPath id="gate"><circle cx="360" cy="610" r="238"/></clipPath><g clip-path="url(#gate)"><rect y="360" width="720" height="500" fill="${mist}" opacity=".5"/><circle cx="430" cy="490" r="46" fill="${light}"/>${rocks('nb', farther(setting, 0.45), setting, random, [[250, 190, 480, 730]])}${fall('pond', [0, mist], [1, mix(ridges[1], '#3c8a90', 0.4)])}<rect y="716" width="720" height="160" fill="url(#pond)"/>${thing('pavilion', 292, 742, 160, setting)}${thing('willow-tree', 490, 760, 240, setting)}<g fill="${mix(ridges[1], '#3f8f6b', 0.5)}">${reeds.join('')}</g></g>${fall('plaster', [0, mix(plaster, '#ffffff', 0.2)], [1, mix(plaster, ridges[1], 0.35)])}<path fill-rule="evenodd" d="M0 258H720V916H0ZM598 610A238 238 0 1 0 122 610A238 238 0 1 0 598 610Z" fill="url(#plaster)"/><circle cx="360" cy="610" r="247" fill="none" stroke="${mix(ridges[2], '#8f9a94', 0.3)}" stroke-width="20"/><circle cx="360" cy="610" r="256" fill="none" stroke="#fff" stroke-opacity=".3" stroke-width="3"/><g transform="translate(0 118) scale(1 .6)"><rect y="222" width="720" height="30" fill="${inkOf(setting)}"/><path d="${tiles.join('')}" fill="${mix(ridges[2], '#07141a', 0.1)}" stroke="#fff" stroke-opacity=".16" stroke-width="2"/></g><rect y="297" width="720" height="10" fill="#07141a" opacity=".22"/>${fall('lawn', [0, mix(ridges[1], mist, 0.2)], [1, inkOf(setting)])}<path d="M0 906H720V1460H0Z" fill="url(#lawn)"/><g fill="${mix(plaster, ridges[1], 0.25)}">${paving.join('')}</g>${stone(84, 960, 1.25)}${thing('bamboo', 664, 968, 330, setting)}${stone(640, 990, 0.66)}${lantern(64, 410, 30)}</g>`;
};

/** A hill in which the swords of the fallen stand, before a large moon. */
export const blades: View = (setting, random) => {
  const { ridges, mist, light = '#fdf6dc' } = setting;
  const sword = (x: number, foot: number, tall: number, colour: string) =>
    `<g transform="translate(${round(x)} ${round(foot)}) rotate(${round((random() - 0.5) * 34)}) scale(${(tall / 200).toFixed(3)})"><path d="M-8 12L-9 -138H9L8 12Z" fill="${colour}"/><path d="M-9 -138H-2V12H-8Z" fill="${mix(colour, light, 0.5)}"/><path d="M-30 -146Q0 -128 30 -146L26 -134Q0 -118 -26 -134ZM-5 -140H5V-188H-5Z" fill="${mix(colour, '#07141a', 0.35)}"/><circle cy="-193" r="8" fill="${mix(colour, '#e2b04a', 0.5)}"/><path d="M4 -190Q26 -170 18 -146" fill="none" stroke="${mix(colour, '#bf4949', 0.6)}" stroke-width="4"/></g>`;
  const rows = [
    [17, 640, 66, 0.5],
    [11, 770, 120, 0.26],
    [6, 950, 215, 0],
  ] as const;
  const hills = rows.map(([count, foot, tall, far], row) => {
    const colour = farther(setting, far);
    const swords = Array.from({ length: count }, (_, index) => {
      // A sword keeps to the middle 0.7 of its share of the row, so neighbours never meet at the
      // foot. In the row of 17 they stand at least 12.7 apart.
      const along = (index + 0.15 + random() * 0.7) / count;
      // The nearest stand at the sides.
      const x = (row === 2 ? (along < 0.5 ? along * 0.6 : 1 - (1 - along) * 0.6) : along) * WIDE;
      // Swords start below the crest of their hill, which is painted after them and hides their
      // points. In the middle the crest lies at foot + 3 and the sword at foot + 16; at the edge
      // of the sheet it is foot + 56 against foot + 59. A flatter or steeper hill needs another
      // factor than 0.12.
      return sword(x, foot + 16 + Math.abs(x - 360) * 0.12, tall * (0.75 + random() * 0.5), colour);
    });
    return `${swords.join('')}${fall(`hill${row}`, [0, colour], [1, mix(colour, mist, 0.35)])}<path d="M0 ${foot + 56}Q360 ${foot - 50} 720 ${foot + 56}V1280H0Z" fill="url(#hill${row})"/>${bank(foot + 110, 50, 0.35)}`;
  });
  return `<circle cx="360" cy="420" r="330" fill="url(#glow)" opacity=".7"/><circle cx="360" cy="420" r="176" fill="${light}" opacity=".9"/><path d="M270 330q50 -20 70 20t-40 50t-50 -20ZM400 450q50 0 50 40t-60 30t10 -70Z" fill="${mix(light, ridges[0], 0.3)}" opacity=".5"/>${rocks(
    'wa',
    farther(setting, 0.66),
    setting,
    random,
    [
      [40, 240, 380, 700],
      [690, 250, 340, 700],
    ],
  )}${hills.join('')}`;
};

/** A clear night: the river of stars, and a terrace from which they are watched. */
export const stars: View = (setting, random) => {
  const { ridges, mist, light = '#fdf6dc' } = setting;
  const dots = Array.from({ length: 190 }, () => {
    const size = 0.8 + random() ** 4 * 3.2;
    // A circle as one arc that stops 0.1 short of closing, since SVG leaves out an arc whose ends
    // coincide. This lets all the stars share one path. The fourth power in their size keeps large
    // ones rare: 0.5 gives a radius of 1, and 0.9 gives 2.9.
    return `M${round(random() * WIDE)} ${round(random() ** 1.2 * 820)}a${round(size)} ${round(size)} 0 1 0 .1 0Z`;
  });
  const river = Array.from({ length: 26 }, (_, index) => {
    const along = index / 25;
    // From the lower left at 60, 760 to the upper right at 700, 60, each patch up to 30 off that
    // line. The patches are turned by −46 degrees, close to the slope of the line, so they melt
    // into one band.
    const [x, y] = [60 + along * 640 + (random() - 0.5) * 60, 760 - along * 700 + (random() - 0.5) * 60];
    return `<ellipse cx="${round(x)}" cy="${round(y)}" rx="${round(90 + random() * 90)}" ry="${round(34 + random() * 40)}" transform="rotate(-46 ${round(x)} ${round(y)})" opacity="${round(0.12 + random() * 0.2)}"/>`;
  });
  const dipper = [
    [120, 250],
    [184, 214],
    [238, 232],
    [292, 262],
    [306, 330],
    [384, 346],
    [398, 276],
  ] as const;
  // After the seventh star the line returns to the fourth, which closes the bowl. Its place is
  // written out again here, so move both if that star moves.
  const lines = `M${dipper.map((point) => point.join(' ')).join('L')}L292 262`;
  // The stars reach down to y 820 and are drawn before the mountains, which therefore cover the
  // low ones. The pagoda has its foot at 940, about 20 below the edge of the terrace there, and
  // comes before it, so the terrace hides its base.
  return `<rect width="720" height="900" fill="#060c1c" opacity=".35"/><g fill="url(#mist)">${river.join('')}</g><path d="${dots.join('')}" fill="${light}" opacity=".85"/><path d="${lines}" fill="none" stroke="${light}" stroke-opacity=".45" stroke-width="2"/>${dipper.map(([x, y]) => `${glow(x, y, 26, 0.9)}<circle cx="${x}" cy="${y}" r="4.5" fill="#fff"/>`).join('')}<path d="M160 500a62 62 0 1 1 -62 -62a48 48 0 1 0 62 62Z" fill="${light}"/>${glow(108, 500, 190, 0.4)}${rocks(
    'ta',
    farther(setting, 0.4),
    setting,
    random,
    [
      [150, 260, 640, 900],
      [520, 300, 690, 900],
    ],
  )}${bank(880, 80, 0.6)}${fall('terrace', [0, mix(ridges[1], mist, 0.2)], [1, inkOf(setting)])}${thing('pagoda', 610, 940, 260, setting, 0.9)}<path d="M0 930Q360 890 720 930V1280H0Z" fill="url(#terrace)"/><g fill="none" stroke="${light}" stroke-opacity=".28" stroke-width="3"><ellipse cx="360" cy="1080" rx="270" ry="82"/><ellipse cx="360" cy="1080" rx="190" ry="56"/><path d="M90 1080H630M170 1025L550 1135M550 1025L170 1135"/></g>`;
};
