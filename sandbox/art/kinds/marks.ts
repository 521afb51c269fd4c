/*
 * Draws badges, dots, stars, seals and frames as SVG strings, scaled to the width and height of
 * the sketch. Variants are mostly read from the name: its ending or a part of it picks colour,
 * number or state. Many of those patterns are tied to the very end, so they match only when the
 * name comes without the _png that the samples carry. Where a sketch's tone is used for a colour,
 * it goes before the one found in the name. The table at the end ties the drawing functions to
 * their sizes and sample names.
 */
import type { Kind, Sketch } from '../Kind';
import { round } from '../measures';
import { palette, qualities, qualityOf, toneOf, tones } from '../palette';
import { silhouette } from '../pictogram';
import { glyphOf, guessText } from '../reading';
import { brush, text } from '../svg';
import { tick } from './controls';

/** Small signs that say something about the thing they lie on. */

/** The dot that says that something waits. */
export const dot = (x: number, y: number, radius: number) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="#d8392f" stroke="#fff3e0" stroke-width="${round(radius * 0.19)}"/>`;

function redDot({ width, height, text: count }: Sketch): string {
  // The 1.5 leaves room for the rim, half of which lies outside the radius: in 24 by 24 the radius
  // is 10.5.
  const radius = Math.min(width, height) / 2 - 1.5;
  // An empty count adds nothing, because && then yields the empty string itself.
  return `${dot(width / 2, height / 2, radius)}${count && text(width / 2, height / 2 + radius * 0.5, count, { size: radius * 1.3, fill: palette.white, bold: true })}`;
}

/**
 * Drawn around 0, 0 in a box of 48 and scaled to the smaller side. The body comes after the
 * shackle and hides the ends of its legs when closed.
 */
function lock({ name, width, height }: Sketch): string {
  const open = /jsuo|open|kai/.test(name);
  const scale = Math.min(width, height) / 48;
  // Closed, both legs run down to -2, under the body that begins at -4. Open, they stop at -6 and
  // -9, so the shackle floats clear of it.
  return `<g transform="translate(${width / 2} ${height / 2}) scale(${scale})"><path d="M-9 ${open ? -6 : -2}V-9A9 9 0 0 1 9 -9V${open ? -9 : -2}" fill="none" stroke="${palette.goldDark}" stroke-width="5"/><rect x="-15" y="-4" width="30" height="24" rx="5" fill="url(#gold)" stroke="${palette.goldDark}" stroke-width="2"/><circle cy="6" r="3.4" fill="${palette.brown}"/><path d="M0 7V13" stroke="${palette.brown}" stroke-width="3" stroke-linecap="round"/></g>`;
}

/**
 * Corners alternate between the outer and the inner radius, starting straight up and going
 * clockwise, around 0, 0; the caller moves the path into place. Five points give ten corners 36
 * degrees apart: with radii 15 and 7.5 the first is 0.0 -15.0, the second 4.4 -6.1.
 */
export function starPath(points: number, outer: number, inner: number): string {
  const corners = Array.from({ length: points * 2 }, (_, index) => {
    const [angle, radius] = [(index * Math.PI) / points - Math.PI / 2, index % 2 ? inner : outer];
    return `${(Math.cos(angle) * radius).toFixed(1)} ${(Math.sin(angle) * radius).toFixed(1)}`;
  });
  return `M${corners.join('L')}Z`;
}

function star(sketch: Sketch): string {
  const { name, width, height } = sketch;
  const radius = Math.min(width, height) / 2 - 2;
  // An unlit name is tested first, so even a given tone does not light such a star. "06" and "an"
  // count only at the end, "dim" and "gray" anywhere.
  const face = /06$|dim|an$|gray/.test(name)
    ? `fill="${palette.ink}" fill-opacity=".5" stroke="${palette.grayDark}"`
    : `fill="${tones[sketch.tone ?? toneOf(name) ?? 'gold'].fill}" stroke="${palette.goldDark}"`;
  // Moved down by 1 because a five-pointed star reaches a full radius up but only about 0.81 of it
  // down.
  return `<path transform="translate(${width / 2} ${height / 2 + 1})" d="${starPath(5, radius, radius * 0.5)}" ${face} stroke-width="2" stroke-linejoin="round"/>`;
}

/** Gold, silver and bronze for the first three places; a plain shield beyond. */
function medal({ name, width, height }: Sketch): string {
  // Takes the last digit, with or without its English ending: "2nd" gives 2, "pm4" gives 4. A name
  // without one counts as 4 and so gets the plain shield.
  const place = Number(/(\d)(?:st|nd|rd)?$/.exec(name)?.[1] ?? 4);
  // Place 1 is entry 0. From place 4 on the lookup finds nothing and the ink pair after ?? steps
  // in.
  const [face, edge] = [
    ['url(#gold)', palette.goldDark],
    ['url(#gray)', palette.grayDark],
    ['url(#orange)', '#8a4a12'],
  ][place - 1] ?? ['url(#ink)', palette.line];
  const scale = Math.min(width, height) / 64;
  const crown =
    place > 3
      ? ''
      : `<path d="M-13 -17L-15 -28L-7 -23L0 -31L7 -23L15 -28L13 -17Z" fill="${face}" stroke="${edge}" stroke-width="1.6" stroke-linejoin="round"/>`;
  const ribbons = `<path d="M-12 12L-17 31L-9 27L-4 31L-2 14ZM12 12L17 31L9 27L4 31L2 14Z" fill="${place > 3 ? palette.inkSoft : palette.red}"/>`;
  // The ribbons come first so that the disc covers their upper ends; crown and number lie on top.
  return `<g transform="translate(${width / 2} ${height / 2}) scale(${scale})">${ribbons}<circle r="20" fill="${face}" stroke="${edge}" stroke-width="2.4"/><circle r="15.5" fill="none" stroke="#fff" stroke-opacity=".5"/>${crown}${place > 3 ? '' : text(0, 8, String(place), { size: 23, fill: place === 2 ? palette.inkSoft : palette.brown, bold: true })}</g>`;
}

/** A seal pressed on at a slant: claimed, passed, sold out. */
function stamp(sketch: Sketch): string {
  const { name, width, height } = sketch;
  const label = sketch.text || guessText(name);
  // Plain red has its own ink colour; other tones use their edge. A missing tone counts as red, so
  // the lookup with ! runs only when a tone is set.
  const colour = (sketch.tone ?? 'red') === 'red' ? palette.red : tones[sketch.tone!].edge;
  // Three signs on a width of 130 get 100 / 3, about 33; one or two stop at 34.
  const size = Math.min(34, (width - 30) / label.length);
  const tall = size * 1.5;
  // Everything is drawn around 0, 0 so that the slant turns the seal about its middle. The group's
  // stroke is meant for the frames, hence the words switch it off.
  return `<g transform="translate(${width / 2} ${height / 2}) rotate(-14)" fill="none" stroke="${colour}"><rect x="${-width / 2 + 8}" y="${-tall / 2}" width="${width - 16}" height="${tall}" rx="6" fill="${palette.paper}" fill-opacity=".82" stroke-width="3"/><rect x="${-width / 2 + 12}" y="${-tall / 2 + 4}" width="${width - 24}" height="${tall - 8}" rx="3" stroke-opacity=".6"/><g stroke="none">${text(0, size * 0.36, label, { size, fill: colour, bold: true })}</g></g>`;
}

/** A ribbon over the corner of a cell. */
function tag(sketch: Sketch): string {
  const { name, width, height } = sketch;
  const label = sketch.text || glyphOf(sketch);
  const tone = tones[sketch.tone ?? toneOf(name) ?? 'red'];
  // The tightest limit wins: on 64 by 30 one sign gets 16.8 from the height, three get about 15.3
  // from the width.
  const size = Math.min(20, height * 0.56, (width - 18) / label.length);
  // The right side is notched 8 deep, so the words sit 3 left of the middle to look centred.
  return `<path d="M2 2H${width - 2}L${width - 10} ${height / 2}L${width - 2} ${height - 2}H2Z" fill="${tone.fill}" stroke="${tone.edge}" stroke-width="1.5" stroke-linejoin="round"/>${text(width / 2 - 3, height / 2 + size * 0.36, label, { size, fill: tone.text, bold: true })}`;
}

/** A coloured disc with one brush sign: win or loss, an element, a path, a grade. */
function seal(sketch: Sketch): string {
  const { name, width, height, tone } = sketch;
  const radius = Math.min(width, height) / 2 - 3;
  // Endings of names with their tones. The second part must be a key of tones, since the cast
  // below hides a wrong one from the type check and taking its colours would then throw.
  const elements: [RegExp, string][] = [
    [/huo$/, 'red'],
    [/shui$/, 'blue'],
    [/mu$/, 'jade'],
    [/tu$/, 'orange'],
    [/jin$/, 'gold'],
    [/sheng$|sl$/, 'red'],
    [/bai$|sb$/, 'gray'],
  ];
  // A given tone wins, then the endings above, then toneOf, and jade last. A name ending in "shui"
  // turns blue before toneOf is asked.
  const found = tone ?? elements.find(([word]) => word.test(name))?.[1] ?? toneOf(name) ?? 'jade';
  const { fill, edge, text: ink } = tones[found as keyof typeof tones];
  // An icon takes the place of the brush sign. The shadow is put on the outer disc alone, leaving
  // the ring and the sign crisp.
  return `<g filter="url(#drop)"><circle cx="${width / 2}" cy="${height / 2 - 0.5}" r="${radius}" fill="${fill}" stroke="${edge}" stroke-width="2"/></g><circle cx="${width / 2}" cy="${height / 2 - 0.5}" r="${radius * 0.83}" fill="none" stroke="#fff" stroke-opacity=".45"/>${sketch.icon ? silhouette(sketch.icon, width / 2, height / 2, radius * 1.3, ink) : brush(width / 2, height / 2 + radius * 0.46, glyphOf(sketch), { size: radius * 1.36, fill: ink })}`;
}

/** The badge of a house by its rank: more points and a richer colour the higher it is. */
function rank({ name, width, height }: Sketch): string {
  const level = Number(/(\d+)$/.exec(name)?.[1] ?? 1);
  // The colour rises every two levels: 1 and 2 take the first, 3 and 4 the second, 9 the fifth,
  // and it stops at the last one. Level 0 would give index -1 and falls back to the first.
  const colour = qualities[Math.min(qualities.length - 1, Math.floor((level - 1) / 2))] ?? qualities[0];
  const radius = Math.min(width, height) / 2 - 3;
  // The points grow from 7 at level 1 to 12 at level 6 and stay there, while the number goes on.
  return `<g transform="translate(${width / 2} ${height / 2})"><path d="${starPath(6 + Math.min(6, level), radius, radius * 0.84)}" fill="${colour}" stroke="${palette.gold}" stroke-width="2.5" stroke-linejoin="round"/><circle r="${radius * 0.66}" fill="url(#ink)" stroke="${palette.goldLight}" stroke-opacity=".6"/>${text(0, radius * 0.24, String(level), { size: radius * 0.72, fill: palette.goldLight, bold: true })}</g>`;
}

function pageDot({ name, width, height }: Sketch): string {
  // "liang" and "xz" count anywhere in the name, "on" only at its end.
  const lit = /liang|xz|on$/.test(name);
  return `<circle cx="${width / 2}" cy="${height / 2}" r="${Math.min(width, height) / 2 - 2}" fill="${lit ? palette.gold : palette.ink}" fill-opacity="${lit ? 1 : 0.35}" stroke="${palette.line}" stroke-width="1.5"/>`;
}

function selection({ name, width, height }: Sketch): string {
  // Digits at the end are cut off so that qualityOf does not see them. With ?? a quality of 0 is
  // kept; only a name without any takes entry 6.
  const colour = qualities[qualityOf(name.replace(/\d+$/, '')) ?? 6] ?? palette.gold;
  // Both frames share one outline. The jade one is 5 wide over 7, so the quality colour shows as a
  // faint rim of 1 on either side.
  return `<rect x="5" y="5" width="${width - 10}" height="${height - 10}" rx="13" fill="none" stroke="${colour}" stroke-width="7" stroke-opacity=".35"/><rect x="5" y="5" width="${width - 10}" height="${height - 10}" rx="13" fill="none" stroke="${palette.jade}" stroke-width="5"/>`;
}

/** What hangs below a plate: a knot, and under the last one of a row threads. */
function tassel({ name, width, height }: Sketch): string {
  const [middle, knot] = [width / 2, height * 0.34];
  // Four threads fan out from the knot to the lower edge: at a width of 22 they end 2.2 and 6.6 to
  // either side of the middle.
  const threads = [-0.3, -0.1, 0.1, 0.3].map(
    (shift) =>
      `M${middle} ${knot}Q${middle + shift * width * 0.9} ${height * 0.6} ${middle + shift * width} ${height}`,
  );
  const fringe = /2$/.test(name)
    ? `<path d="${threads.join('')}" fill="none" stroke="${palette.red}" stroke-width="3"/>`
    : '';
  // The knot is drawn last and covers the point where cord and threads meet.
  return `${fringe}<path d="M${middle} 0V${knot}" stroke="${palette.gold}" stroke-width="3"/><circle cx="${middle}" cy="${knot}" r="${width * 0.22}" fill="${palette.red}" stroke="${palette.gold}" stroke-width="1.5"/>`;
}

/**
 * Checking with satisfies holds the entries to Kind yet keeps their exact keys. The tick entry
 * wraps its function because that takes two numbers, not a sketch.
 */
export const marks = {
  redDot: { size: [24, 24], draw: redDot, samples: ['com_img_hongdian_png'] },
  lock: { size: [44, 44], draw: lock, samples: ['btn_suo_png', 'jnxl_img_jsuo_png'] },
  tick: { size: [44, 44], draw: ({ width, height }) => tick(width, height), samples: ['com_img_gx_png'] },
  star: {
    size: [34, 34],
    draw: star,
    samples: ['lq_img_star05_png', 'lq_img_star06_png', 'fb_img_staryellow_png', 'x_star_purple_png'],
  },
  medal: {
    size: [64, 64],
    draw: medal,
    samples: ['xm_img_1st_png', 'xm_img_2nd_png', 'xm_img_3rd_png', 'txzz_img_pm4_png'],
  },
  stamp: { size: [130, 90], needs: 'text', draw: stamp, samples: ['jqyd_img_ylq_png'] },
  tag: { size: [64, 30], needs: 'text', draw: tag, samples: ['xfzp_img_jip_png', 'x_tag_jade_png'] },
  seal: {
    size: [60, 60],
    draw: seal,
    samples: [
      'sx_img_jin_png',
      'sx_img_mu_png',
      'sx_img_shui_png',
      'sx_img_huo_png',
      'sx_img_tu_png',
      'dw_fonts_sheng_png',
      'dw_fonts_bai_png',
      'dx_img_z_png',
    ],
  },
  rank: { size: [64, 64], draw: rank, samples: ['zmdj_1_png', 'zmdj_4_png', 'zmdj_9_png'] },
  pageDot: { size: [18, 18], draw: pageDot, samples: ['v1_img_yeqian_liang_png', 'v1_img_yeqian_an_png'] },
  tassel: { size: [22, 30], draw: tassel, samples: ['x_tassel1_png', 'x_tassel2_png'] },
  selection: { size: [110, 110], grid: '24,24', draw: selection, samples: ['com_img_zzk_png'] },
} satisfies Record<string, Kind>;
