import type { Kind, Sketch } from '../Kind';
import { hues, palette } from '../palette';

/** The parts of lucky wheels. */

const LAMPS = 30;
const PETALS = 20;
/** How far the hub reaches, as a share of the disc. */
const HUB = 0.58;

const around = (count: number, draw: (place: number) => string) =>
  Array.from(
    { length: count },
    (_, place) => `<g transform="rotate(${(place * 360) / count})">${draw(place)}</g>`,
  ).join('');

/** A disc in its tone, with lamps along a golden rim and petals around the hub. Its text says how many fields it has. */
function disc({ width, text, tone = 'red' }: Sketch): string {
  const [light, colour, deep] = hues[tone];
  const [radius, fields] = [width / 2 - 12, Number(text)];
  const [edge, hub] = [radius - 11, radius * HUB];
  const half = Math.PI / fields;
  const [x, y] = [Math.sin(half), -Math.cos(half)];
  const field = (place: number) =>
    `<path d="M${-x * hub} ${y * hub}L${-x * edge} ${y * edge}A${edge} ${edge} 0 0 1 ${x * edge} ${y * edge}L${x * hub} ${y * hub}Z" fill="${place % 2 ? deep : light}" fill-opacity="${place % 2 ? 0.5 : 0.38}" stroke="${palette.gold}" stroke-width="2.5"/>`;
  const lamp = (place: number) =>
    `<circle cy="${-radius}" r="9" fill="${palette.white}" opacity="${place % 2 ? 0.1 : 0.45}"/><circle cy="${-radius}" r="4.5" fill="${place % 2 ? palette.redLight : palette.white}"/>`;
  const petal = `<path d="M0 ${0.76 - hub}q${hub * 0.13} ${hub * 0.11} 0 ${hub * 0.22}q${-hub * 0.13} ${-hub * 0.11} 0 ${-hub * 0.22}Z" fill="${palette.gold}" opacity=".45"/>`;
  const rim = [
    `<circle r="${radius}" fill="${colour}" stroke="${palette.goldDark}" stroke-width="24"/>`,
    `<circle r="${radius}" fill="none" stroke="url(#gold)" stroke-width="18"/>`,
    `<circle r="${edge}" fill="${deep}" fill-opacity=".3" stroke="${palette.goldDark}" stroke-width="3"/>`,
  ];
  return `<radialGradient id="hub"><stop stop-color="${colour}"/><stop offset="1" stop-color="${deep}"/></radialGradient><g transform="translate(${width / 2} ${width / 2})">${rim.join('')}${fields ? around(fields, field) : ''}<circle r="${hub}" fill="url(#hub)" stroke="url(#gold)" stroke-width="7"/><circle r="${hub}" fill="#000" fill-opacity=".42"/>${around(PETALS, () => petal)}${around(LAMPS, lamp)}</g>`;
}

/** The light on one cell; its tip is the middle of its lower edge. */
function sector({ width, height }: Sketch): string {
  return `<path d="M${width / 2} ${height}L2 13Q${width / 2} -11 ${width - 2} 13Z" fill="${palette.cream}" fill-opacity=".5"/>`;
}

/** Points up from a hub in the middle of the picture. */
function needle({ width, height }: Sketch): string {
  return `<g transform="translate(${width / 2} ${height / 2})" stroke="${palette.goldDark}" stroke-width="4" stroke-linejoin="round"><path d="M0 ${4 - height / 2}L26 -40H-26Z" fill="url(#gold)"/><circle r="${width / 2 - 4}" fill="url(#ink)" stroke="${palette.gold}"/></g>`;
}

function hoop({ width }: Sketch): string {
  return `<circle cx="${width / 2}" cy="${width / 2}" r="${width / 2 - 6}" fill="none" stroke="${palette.cream}" stroke-width="7"/>`;
}

export const dials = {
  dialDisc: { size: [540, 540], draw: disc, samples: ['x_dialdisc_png'] },
  dialSector: { size: [160, 250], draw: sector, samples: ['x_dialsector_png'] },
  dialNeedle: { size: [120, 280], draw: needle, samples: ['x_dialneedle_png'] },
  dialHoop: { size: [120, 120], draw: hoop, samples: ['x_dialhoop_png'] },
} satisfies Record<string, Kind>;
