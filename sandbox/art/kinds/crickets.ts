/*
 * Draws the fighters and their pots as SVG, each around its own centre and scaled to the shorter
 * side of the picture. Names choose the colour of a cricket and whether a pot is open.
 */
import type { Kind, Sketch } from '../Kind';
import { palette, toneOf } from '../palette';

/** What the cricket fight needs: the fighters, and the pots that they sit in. */

const bodies = { red: '#b8453c', green: '#5f9a4c', blue: '#3f6fa8', gold: '#d9a13a' };

/** Seen from above, its head up. */
function cricket({ name, width, height, tone }: Sketch): string {
  // An explicit tone comes first. Green is looked for in the name before `toneOf` is asked, and
  // gold is the last resort.
  const key = (tone ?? (/green/.test(name) ? 'green' : toneOf(name)) ?? 'gold') as keyof typeof bodies;
  // The cast above lets through tones that have no body colour here; those crickets turn gold.
  const fill = bodies[key] ?? bodies.gold;
  const dark = palette.hair;
  const legs = 'M-12 -12L-30 -26L-36 -38M-13 0L-34 -4L-44 6M-12 12L-40 -8L-46 40';
  // Only the left legs, feeler and tail are drawn; the picture below mirrors them for the right
  // side.
  const side = `<g fill="none" stroke="${dark}" stroke-width="4" stroke-linecap="round" stroke-linejoin="round"><path d="${legs}"/><path d="M-5 -34Q-16 -52 -34 -56" stroke-width="2.5"/><path d="M-5 38L-10 54" stroke-width="3"/></g>`;
  // The limbs are painted first, so the body hides where they join. The drawing is laid out for a
  // square of 124, so 104 scales it by about 0.84.
  return `<g transform="translate(${width / 2} ${height / 2}) scale(${Math.min(width, height) / 124})" filter="url(#drop)">${side}<g transform="scale(-1 1)">${side}</g><ellipse cy="10" rx="16" ry="30" fill="${fill}" stroke="${dark}" stroke-width="2.5"/><path d="M0 -14V38M-13 0Q0 6 13 0M-14 14Q0 20 14 14" fill="none" stroke="${dark}" stroke-opacity=".45" stroke-width="2"/><ellipse cy="-26" rx="13" ry="11" fill="${fill}" stroke="${dark}" stroke-width="2.5"/><circle cx="-7" cy="-30" r="3.4" fill="${dark}"/><circle cx="7" cy="-30" r="3.4" fill="${dark}"/><ellipse cx="-6" cy="2" rx="4" ry="14" fill="#fff" fill-opacity=".22"/></g>`;
}

/** A clay pot from above: under its lid, or open. */
function pot({ name, width, height }: Sketch): string {
  const radius = Math.min(width, height) / 2 - 5;
  const isOpen = /fk|open/.test(name);
  // Both states share the rim and the 0.8 circle, so a pot keeps its outline when it opens.
  const inside = isOpen
    ? `<circle r="${radius * 0.8}" fill="#efe2c0" stroke="${palette.line}" stroke-width="2"/><circle r="${radius * 0.8}" fill="url(#glow)"/>`
    : `<circle r="${radius * 0.8}" fill="url(#bronze)" stroke="${palette.goldDark}" stroke-width="2"/><circle r="${radius * 0.56}" fill="none" stroke="${palette.goldLight}" stroke-opacity=".4" stroke-width="2"/><circle r="${radius * 0.16}" fill="${palette.gold}" stroke="${palette.goldDark}" stroke-width="2"/>`;
  return `<g transform="translate(${width / 2} ${height / 2})"><g filter="url(#drop)"><circle r="${radius}" fill="url(#ink)" stroke="${palette.gold}" stroke-width="3"/></g>${inside}</g>`;
}

export const crickets = {
  cricket: {
    size: [104, 104],
    draw: cricket,
    samples: ['x_cricket_red_png', 'x_cricket_green_png', 'x_cricket_blue_png', 'x_cricket_gold_png'],
  },
  pot: { size: [150, 150], draw: pot, samples: ['x_pot_png', 'x_pot_open_png'] },
} satisfies Record<string, Kind>;
