import type { Kind, Sketch } from '../Kind';
import { hues, palette } from '../palette';

/** The parts of lucky wheels. */

const LAMPS = 30;

/** A disc in its tone, with lamps along a golden rim. */
function disc({ width, tone = 'red' }: Sketch): string {
  const [light, colour, deep] = hues[tone];
  const radius = width / 2 - 12;
  const lamps = Array.from(
    { length: LAMPS },
    (_, lamp) =>
      `<circle transform="rotate(${(lamp * 360) / LAMPS})" cy="${-radius}" r="4.5" fill="${lamp % 2 ? palette.cream : light}"/>`,
  );
  return `<g transform="translate(${width / 2} ${width / 2})"><circle r="${radius}" fill="${colour}" stroke="${palette.goldDark}" stroke-width="20"/><circle r="${radius - 11}" fill="${deep}" fill-opacity=".45" stroke="${palette.gold}" stroke-width="3"/><circle r="${radius * 0.58}" fill="${deep}" stroke="${palette.gold}" stroke-width="3"/><circle r="${radius * 0.58}" fill="#000" fill-opacity=".3"/>${lamps.join('')}</g>`;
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
