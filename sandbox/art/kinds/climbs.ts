import type { Kind, Sketch } from '../Kind';
import { round } from '../measures';
import { hues, mix, palette } from '../palette';
import { trigramRing } from './places';

/** The sites of the valley, the storeys of the towers and the channels of their puzzles. */

function diamond({ width, height, tone = 'green' }: Sketch): string {
  const [light, colour, deep] = hues[tone];
  const face = `M${width / 2} 3L${width - 8} ${height / 2 - 3}L${width / 2} ${height - 9}L8 ${height / 2 - 3}Z`;
  return `<g stroke-width="2" stroke-linejoin="round"><path d="${face}" transform="translate(0 6)" fill="${deep}"/><path d="${face}" fill="${colour}" stroke="${light}"/></g>`;
}

/** A heap of puffs, too thick to see through. */
function mist({ width, height }: Sketch): string {
  const puffs = [
    [22, 58, 19],
    [38, 42, 20],
    [60, 40, 22],
    [78, 58, 19],
    [50, 64, 28],
  ];
  const heap = puffs
    .map(([x, y, radius]) => `<ellipse cx="${x}" cy="${y}" rx="${radius}" ry="28"/>`)
    .join('');
  return `<g transform="scale(${width / 100} ${height / 100})" opacity=".93"><g fill="#9fb2b8" transform="translate(0 6)">${heap}</g><g fill="#eef3f2">${heap}</g></g>`;
}

/** A hall between two pillars, under eaves in its tone. */
function storey({ width, height, tone = 'jade' }: Sketch): string {
  const [light, colour, deep] = hues[tone];
  const pillar = (x: number) => `<rect x="${x}" y="90" width="24" height="240" fill="${palette.red}"/>`;
  return `<g transform="scale(${width / 720} ${height / 348})"><rect x="100" y="80" width="520" height="268" fill="${deep}"/><rect x="100" y="80" width="520" height="268" fill="#000" fill-opacity=".45"/><circle cx="360" cy="196" r="104" fill="${light}" fill-opacity=".18"/>${pillar(90)}${pillar(606)}<rect x="70" y="326" width="580" height="22" fill="${palette.goldDark}"/><path d="M130 0H590Q630 70 704 62Q680 104 620 104H100Q40 104 16 62Q90 70 130 0Z" fill="${colour}" stroke="${palette.gold}" stroke-width="4"/></g>`;
}

/** A floor of a tower in the heavens, seen from above: flagstones in its tone, with clouds all around. */
function skyTerrace({ width, height, random, tone = 'cyan' }: Sketch): string {
  const [light, colour, deep] = hues[tone];
  const [stone, joint] = [mix(mix(colour, light, 0.3), palette.inkSoft, 0.25), mix(colour, deep, 0.5)];
  const [across, down] = [width - 150, height - 150];
  const lines = (length: number, draw: (at: number) => string) =>
    Array.from({ length: Math.floor(length / 96) }, (_, index) => draw((index + 1) * 96)).join('');
  const joints = `${lines(across, (x) => `M${75 + x} 75v${down}`)}${lines(down, (y) => `M75 ${75 + y}h${across}`)}`;
  const puffs = Array.from({ length: 84 }, (_, index) => {
    const [side, along] = [index % 4, (Math.floor(index / 4) + random() * 0.6) / 21];
    const [x, y] = side < 2 ? [width * along, height * side] : [width * (side - 2), height * along];
    const reach = 62 + random() * 44;
    return `<ellipse cx="${round(x)}" cy="${round(y)}" rx="${round(reach * 1.25)}" ry="${round(reach)}"/>`;
  }).join('');
  /** Clouds that drift over the floor. */
  const wisps = Array.from({ length: 16 }, () => {
    const [x, y, reach] = [width * random(), height * random(), 70 + random() * 60];
    const wisp = [-0.9, -0.1, 0.8].map(
      (way, index) =>
        `<ellipse cx="${round(x + way * reach)}" cy="${round(y - (index % 2) * 16)}" rx="${round(reach)}" ry="${[18, 32, 22][index]}"/>`,
    );
    return `<g opacity=".38">${wisp.join('')}</g>`;
  });
  return `<rect width="${width}" height="${height}" fill="${mix(colour, deep, 0.4)}"/><rect x="62" y="62" width="${across + 26}" height="${down + 26}" fill="${stone}"/><path d="${joints}" stroke="${joint}" stroke-width="3" opacity=".3"/><g transform="translate(${width / 2} ${height / 2})" opacity=".55">${trigramRing(width * 0.3, stone, joint)}</g><g fill="${mix(colour, light, 0.7)}" transform="translate(0 9)">${puffs}</g><g fill="#fbfdfc">${puffs}${wisps.join('')}</g>`;
}

const channel = (way: string) => () =>
  `<g fill="none"><path d="${way}" stroke="${palette.goldDark}" stroke-width="38"/><path d="${way}" stroke="${hues.cyan[0]}" stroke-width="26"/></g>`;

export const climbs = {
  siteDiamond: { size: [208, 104], draw: diamond, samples: ['x_sitediamond_png'] },
  siteMist: { size: [208, 104], draw: mist, samples: ['x_sitemist_png'] },
  towerStorey: { size: [720, 348], draw: storey, samples: ['x_towerstorey_png'] },
  skyTerrace: { size: [1200, 1400], draw: skyTerrace, samples: ['x_skyterrace_png'] },
  straightChannel: { size: [120, 120], draw: channel('M0 60H120'), samples: ['x_straightchannel_png'] },
  bentChannel: { size: [120, 120], draw: channel('M60 0Q60 60 120 60'), samples: ['x_bentchannel_png'] },
} satisfies Record<string, Kind>;
