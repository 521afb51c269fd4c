/*
 * Turns a sketch into the SVG markup of one control, such as a button, tab, bar or arrow. The
 * picture's name does much of the deciding: patterns in it choose the sign, the direction, the lit
 * or empty state and, through `toneFor`, a tone when the sketch gives none. Sizes are mostly
 * derived from the width and height, so one drawing serves pictures of several sizes. The table at
 * the end ties each drawing function to its default size and to sample names. Most patterns are
 * unanchored and tried in a fixed order, so a new name can match an earlier rule by accident.
 */
import type { Kind, Sketch } from '../Kind';
import { hues, mix, palette, toneOf, tones } from '../palette';
import { charm, iconOf } from '../pictogram';
import { glyphOf } from '../reading';
import { brush, text } from '../svg';

/** What is tapped, dragged and filled. */

const toneFor = ({ name, tone }: Sketch, fallback: keyof typeof tones) =>
  tones[tone ?? toneOf(name) ?? fallback];

/** A cushion of enamel in its rim: it has thickness below, and a gleam on its upper half. */
function pill(sketch: Sketch): string {
  const { width, height, text: label } = sketch;
  // An explicit tone wins, then the one `toneOf` reads from the name, and gold comes last.
  const tone = toneFor(sketch, 'gold');
  // The 3 taken off is the inset of the outer box, so at 190 by 62 the radius is 28 and the ends
  // are full half circles.
  const radius = Math.min(width, height) / 2 - 3;
  // The longest label that still gets full size depends on the width: at 190 by 62, five
  // characters fit at 26 and six shrink to about 25.3. The floor of 1 keeps an empty label from
  // dividing by zero.
  const size = Math.min(26, height * 0.46, (width * 0.8) / Math.max(1, label.length));
  // The corner radius shrinks by as much as the inset grows, which keeps nested outlines parallel.
  // Inset 3 gives the plain radius and inset 9 gives 6 less, but never under 2.
  const box = (inset: number, top: number, bottom: number, look: string) =>
    `<rect x="${inset}" y="${top}" width="${width - 2 * inset}" height="${height - top - bottom}" rx="${Math.max(2, radius - inset + 3)}" ${look}/>`;
  // The box in the edge colour ends 3 above the bottom and the face on top of it 6.5 above, so a
  // strip of 3.5 stays visible as the thickness. An empty label adds nothing.
  return `<g filter="url(#drop)">${box(3, 5, 3, `fill="${tone.edge}"`)}${box(3, 2.5, 6.5, `fill="${tone.fill}" stroke="${tone.edge}" stroke-width="2"`)}</g>${box(5.5, 5, 9, 'fill="none" stroke="#fff" stroke-opacity=".55" stroke-width="1.6"')}${box(9, 7, height * 0.52, 'fill="url(#gleam)"')}${label && text(width / 2, height / 2 + size * 0.34 - 1, label, { size, fill: tone.text, bold: true })}`;
}

/** A small round button with a sign on it. */
function knob(sketch: Sketch): string {
  const { name, width, height } = sketch;
  // Red is only the fallback for closing buttons; a tone from the sketch or from `toneOf` still
  // overrides it.
  const tone = toneFor(sketch, /close|guanbi/.test(name) ? 'red' : 'gold');
  const x = width / 2;
  const y = height / 2 - 0.5;
  const radius = Math.min(width, height) / 2 - 3;
  // Signs are built from this half length around the centre, so they grow with the knob: 52 by 52
  // gives a radius of 23 and an arm of about 9.7.
  const arm = radius * 0.42;
  const stroke = `fill="none" stroke="${tone.text}" stroke-width="${radius * 0.17}" stroke-linecap="round" stroke-linejoin="round"`;
  // The first pattern that matches wins, so the order counts. `jian` has to stand before `jia`,
  // which it contains: otherwise `df_btn_jiand_png` would show a plus instead of a minus.
  const signs: [RegExp, string][] = [
    [
      /close|guanbi/,
      `<path d="M${x - arm} ${y - arm}L${x + arm} ${y + arm}M${x + arm} ${y - arm}L${x - arm} ${y + arm}" ${stroke}/>`,
    ],
    [/jian|minus/, `<path d="M${x - arm} ${y}H${x + arm}" ${stroke}/>`],
    [
      /refresh|shuax|sx/,
      `<path d="M${x + arm} ${y - arm * 0.5}A${arm * 1.1} ${arm * 1.1} 0 1 0 ${x + arm * 1.1} ${y + arm * 0.3}M${x + arm * 1.2} ${y - arm * 1.2}V${y - arm * 0.4}H${x + arm * 0.35}" ${stroke}/>`,
    ],
    [
      /left|zuo/,
      `<path d="M${x + arm * 0.4} ${y - arm}L${x - arm * 0.6} ${y}L${x + arm * 0.4} ${y + arm}" ${stroke}/>`,
    ],
    [
      /right|you/,
      `<path d="M${x - arm * 0.4} ${y - arm}L${x + arm * 0.6} ${y}L${x - arm * 0.4} ${y + arm}" ${stroke}/>`,
    ],
    [/help|bangz|wenh/, text(x, y + radius * 0.42, '?', { size: radius * 1.2, fill: tone.text, bold: true })],
    [/jia|plus|add|tj|kekq/, `<path d="M${x - arm} ${y}H${x + arm}M${x} ${y - arm}V${y + arm}" ${stroke}/>`],
  ];
  // A name that matches no pattern leaves the knob without a sign.
  const sign = signs.find(([words]) => words.test(name))?.[1] ?? '';
  return `<g filter="url(#drop)"><circle cx="${x}" cy="${y}" r="${radius}" fill="url(#rim-gold)"/><circle cx="${x}" cy="${y}" r="${radius * 0.88}" fill="${tone.fill}" stroke="${tone.edge}" stroke-width="1.5"/></g><ellipse cx="${x}" cy="${y - radius * 0.42}" rx="${radius * 0.6}" ry="${radius * 0.34}" fill="url(#gleam)"/>${sign}`;
}

/** A round jewel of its tone with its pictogram, and its name below when it has one. Many lie side by side, so the setting is thin. */
function badge(sketch: Sketch): string {
  const { width, height, text: label, icon, tone } = sketch;
  // Spreading the label counts whole characters, not UTF-16 units. A label of a single character
  // gets no caption, so the jewel may use the full height.
  const caption = [...label].length > 1 ? label : '';
  // A caption reserves 26 at the bottom. Both default sizes, 88 by 110 with a caption and 84 by 84
  // without, come out at a radius of 38, so jewels in one row match.
  const radius = Math.min(width, caption ? height - 26 : height) / 2 - 4;
  const x = width / 2;
  const y = radius + 3;
  // At a width of 88, four characters keep size 20 and five shrink to 16.8. Without a caption the
  // division gives Infinity and the result is 20, which goes unused because the plate and the text
  // are dropped together.
  const size = Math.min(20, (width - 4) / caption.length);
  // On a plate of ink the name can be read on paper as well as on a picture.
  const wide = Math.min(width, caption.length * size + 16);
  const plate = `<rect x="${x - wide / 2}" y="${height - 27}" width="${wide}" height="26" rx="9" fill="${palette.ink}" fill-opacity=".86"/>`;
  const disc = (share: number, look: string) => `<circle cx="${x}" cy="${y}" r="${radius * share}" ${look}/>`;
  const face = mix(hues[tone ?? 'jade'][2], palette.ink, 0.45);
  const sign = icon
    ? charm(icon, x, y, radius * 1.46, tone)
    : brush(x, y + radius * 0.38, glyphOf(sketch), { size: radius * 1.06, fill: palette.goldLight });
  return `<g filter="url(#drop)">${disc(0.97, `fill="${palette.ink}"`)}</g>${disc(0.95, `fill="${face}"`)}${disc(0.95, 'fill="url(#orb)"')}${disc(0.96, `fill="none" stroke="${palette.line}" stroke-width="2"`)}${sign}${caption && plate + text(x, height - 7, caption, { size, fill: palette.cream })}`;
}

/** A place in the menu at the bottom: a small thing and its name, in a light from below when its screen is open. */
function menu(sketch: Sketch): string {
  const { name, width, height, text: label, icon, tone } = sketch;
  // The digit counts only at the very end, so it can match only when the name arrives without the
  // `_png` that the samples carry. The same holds for the other patterns here that end in `$`.
  const lit = /1$|xz|sel/.test(name);
  // Being lit outranks the tone; an unlit place is cream if it has a tone and duller if it has
  // none.
  const fill = lit ? palette.goldLight : tone ? palette.cream : '#d5ddd0';
  const plate = lit
    ? `<rect x="1" y="1" width="${width - 2}" height="${height - 2}" rx="10" fill="url(#lit)"/><path d="M${width * 0.2} ${height - 2}H${width * 0.8}" stroke="${palette.goldLight}" stroke-width="3" stroke-linecap="round"/>`
    : '';
  // With a label the sign moves up and leaves the lower part to the name; without one it sits in
  // the middle. A lit charm is also slightly larger.
  const sign = icon
    ? charm(icon, width / 2, height * (label ? 0.37 : 0.5), height * (lit ? 0.64 : 0.58), tone)
    : brush(width / 2, height * (label ? 0.54 : 0.66), glyphOf(sketch), { size: height * 0.45, fill });
  return `${plate}${sign}${text(width / 2, height * 0.91, label, { size: 22, fill, bold: lit })}`;
}

/**
 * Which corners of a tab are round, from the top left clockwise: it stands on a panel unless its name says more. The
 * common ones (`ct`, `xz`) are as round as the light that runs around them.
 */
function tabCorners(name: string): readonly [number, number, number, number] {
  // This test comes first, so a pill stays round on all corners even if its name also says left or
  // right.
  if (/pill|small|btn_(ct|xz)/.test(name)) return [18, 18, 18, 18];
  if (/left/.test(name)) return [18, 2, 2, 18];
  if (/right/.test(name)) return [2, 18, 18, 2];
  return [12, 12, 0, 0];
}

/**
 * Traces the outline clockwise from below the top left corner. `tab` calls it with growing insets
 * for the face, the inner line and the gleam.
 */
function tabShape(sketch: Sketch, inset: number): string {
  const { name, width, height } = sketch;
  // The radius is capped by the height first and then follows the inset. In a tab 56 high, a
  // corner of 18 stays 18 at inset 2 and becomes 15.5 at inset 4.5. The floor of zero turns small
  // corners square instead of folding them inwards.
  const round = (radius: number) => Math.max(0, Math.min(radius, height / 2 - 2) - inset + 2);
  const [a, b, c, d] = tabCorners(name).map(round) as [number, number, number, number];
  const [right, bottom] = [width - inset, height - inset];
  return `M${inset} ${inset + a}Q${inset} ${inset} ${inset + a} ${inset}H${right - b}Q${right} ${inset} ${right} ${inset + b}V${bottom - c}Q${right} ${bottom} ${right - c} ${bottom}H${inset + d}Q${inset} ${bottom} ${inset} ${bottom - d}Z`;
}

/** One tab of a row; the selected one is gold. */
function tab(sketch: Sketch): string {
  const { name, width, height, text: label } = sketch;
  // The lookbehind keeps `wxz` from counting as `xz`, so such a name is lit only if another part
  // of the pattern matches.
  const lit = sketch.tone === 'gold' || /(?<!w)xz|sel|liang|on$|1$/.test(name);
  // A lit tab is gold whatever tone was asked for, and an unlit one with an icon is ink; only the
  // rest look up their own tone.
  const tone = lit ? tones.gold : sketch.icon ? tones.ink : toneFor(sketch, 'ink');
  const edge = lit ? palette.goldDark : palette.line;
  // A coloured tab that is not selected is dimmed by a veil of ink, so the gold one stands out.
  // Comparing by identity works because `toneFor` returns the entries of `tones` themselves.
  const shade =
    lit || tone === tones.ink
      ? ''
      : `<path d="${tabShape(sketch, 2)}" fill="${palette.ink}" fill-opacity=".4"/>`;
  const size = Math.min(26, height * 0.46);
  const sign = sketch.icon ? height * 0.62 : 0;
  // Centres icon and label as one block, counting each character as wide as the font size. At 168
  // by 56 with an icon and two characters, the sign is about 34.7 and the label with its gap 57.5,
  // so the block starts at about 37.9.
  const left = (width - sign - (label ? label.length * size + 6 : 0)) / 2;
  // The gleam reuses the outline with 56% of the height, so its corners follow those of the tab.
  return `<path d="${tabShape(sketch, 2)}" fill="${tone.fill}" stroke="${edge}" stroke-width="2"/>${shade}<path d="${tabShape(sketch, 4.5)}" fill="none" stroke="${lit ? '#fff' : palette.goldLight}" stroke-opacity="${lit ? 0.7 : 0.25}" stroke-width="1.4"/><path d="${tabShape({ ...sketch, height: height * 0.56 }, 6)}" fill="url(#gleam)" opacity="${lit ? 0.9 : 0.22}"/>${iconOf(sketch, left + sign / 2, height / 2, sign)}${text((width + sign) / 2, height / 2 + size * 0.36, label, { size, fill: tone.text, bold: true })}`;
}

/** The groove of a progress bar, or what fills it: a rod of jade or another stone. */
function bar(sketch: Sketch): string {
  const { name, width, height } = sketch;
  const radius = height / 2;
  // An explicit tone always makes a filling, even when the name speaks of a groove.
  if (/di$|bg|b$|base|track/.test(name) && !sketch.tone) {
    // The inset of .75 is half the stroke, which keeps the rim from being cut off at the edge of
    // the picture.
    return `<rect x=".75" y=".75" width="${width - 1.5}" height="${height - 1.5}" rx="${radius - 0.75}" fill="#0b1618" fill-opacity=".94" stroke="${palette.line}" stroke-width="1.5"/><path d="M${radius} ${height - 2.2}H${width - radius}" stroke="#fff" stroke-opacity=".16"/>`;
  }
  // Names ending in `al` fall back to red, the others to jade.
  const tone = toneFor(sketch, /al$/.test(name) ? 'red' : 'jade');
  return `<rect width="${width}" height="${height}" rx="${radius}" fill="${tone.fill}"/><rect x=".6" y=".6" width="${width - 1.2}" height="${height - 1.2}" rx="${radius - 0.6}" fill="none" stroke="${tone.edge}" stroke-opacity=".7" stroke-width="1.2"/><rect x="${radius * 0.6}" y="${height * 0.14}" width="${width - radius * 1.2}" height="${height * 0.3}" rx="${height * 0.15}" fill="#fff" fill-opacity=".38"/>`;
}

/**
 * The handle that is dragged. The 3 left free around it hold the outer half of the outline and
 * part of the shadow.
 */
function thumb(sketch: Sketch): string {
  const { width, height } = sketch;
  const tone = toneFor(sketch, 'jade');
  const radius = Math.min(width, height) / 2 - 3;
  return `<g filter="url(#drop)"><circle cx="${width / 2}" cy="${height / 2}" r="${radius}" fill="${tone.fill}" stroke="${tone.edge}" stroke-width="2.5"/></g><ellipse cx="${width / 2}" cy="${height / 2 - radius * 0.4}" rx="${radius * 0.55}" ry="${radius * 0.28}" fill="#fff" fill-opacity=".4"/>`;
}

function checkbox({ name, width, height }: Sketch): string {
  const box = `<rect x="3" y="3" width="${width - 6}" height="${height - 6}" rx="8" fill="url(#paper)" stroke="${palette.line}" stroke-width="2.5"/>`;
  // Empty boxes are the ones that must be named; every other name gets a tick, so `com_img_gx_png`
  // is ticked.
  return /gxd|gxk|box$|off$/.test(name) ? box : `${box}${tick(width, height)}`;
}

/**
 * All points are shares of the box, so the tick can be laid over a box of another size as well.
 */
export function tick(width: number, height: number): string {
  return `<path d="M${width * 0.24} ${height * 0.54}L${width * 0.43} ${height * 0.73}L${width * 0.78} ${height * 0.28}" fill="none" stroke="${palette.jade}" stroke-width="${width * 0.13}" stroke-linecap="round" stroke-linejoin="round"/>`;
}

/** Points down unless the name says otherwise; a green one rises, a red one falls. */
function arrow({ name, width, height }: Sketch): string {
  const rising = /lvj|up|shang/.test(name);
  const falling = /hongj/.test(name);
  // Both shapes are drawn pointing down, and a turn of 90 makes them point left. The order
  // matters: `sgzb_img_jt` also ends in `_jt` and would point right if the general rule were tried
  // first.
  const turn =
    rising || /gflh_btn_jt1$/.test(name)
      ? 180
      : /left|zuo|jtl$|sgzb_img_jt$/.test(name)
        ? 90
        : /right|you|fyan|_jt$|sgzb_img_jt2$/.test(name)
          ? -90
          : 0;
  const fill = rising ? 'url(#jade)' : falling ? 'url(#red)' : 'url(#gold)';
  const edge = rising ? palette.jadeDark : falling ? palette.redDark : palette.goldDark;
  // Rising and falling arrows have a shaft; the others are a curved chevron.
  const shape =
    rising || falling
      ? 'M-6 -14H6V0H15L0 15L-15 0H-6Z'
      : 'M-16 -9Q-8 -2 0 4Q8 -2 16 -9Q14 4 0 12Q-14 4 -16 -9Z';
  // The shapes are drawn for a square of 36, so a picture of 40 enlarges them by about 1.11.
  const scale = Math.min(width, height) / 36;
  return `<g transform="translate(${width / 2} ${height / 2}) rotate(${turn}) scale(${scale})"><path d="${shape}" fill="${fill}" stroke="${edge}" stroke-width="1.8" stroke-linejoin="round"/></g>`;
}

export const controls = {
  button: {
    size: [190, 62],
    grid: '30,30',
    draw: pill,
    samples: [
      'com_btn_yellow_png',
      'com_btn_yellow2_png',
      'com_btn_red_png',
      'com_btn_ganlv_png',
      'x_button_jade_png',
      'x_button_gray_png',
    ],
  },
  knob: {
    size: [52, 52],
    draw: knob,
    samples: [
      'dl_btn_close_png',
      'df_btn_jiand_png',
      'x_knob_plus_png',
      'x_knob_help_png',
      'btn_refresh_png',
      'x_knob_left_png',
      'x_knob_right_png',
    ],
  },
  badge: {
    // This must use the same test as the caption in `badge`, which takes 26 off the height for any
    // label longer than one character.
    size: (label) => ([...label].length > 1 ? [88, 110] : [84, 84]),
    needs: 'icon',
    draw: badge,
    samples: ['hd_btn_xddh_png', 'hd_btn_dltb_png', 'hd_btn_qxzb_png'],
  },
  menu: {
    size: [100, 100],
    needs: 'icon',
    draw: menu,
    samples: ['zjm_btn_gf_png', 'zjm_btn_gf1_png', 'zjm_btn_sl_png'],
  },
  tab: {
    size: [168, 56],
    grid: '24,20',
    draw: tab,
    samples: ['x_tab_png', 'x_tab_xz_png', 'x_tab_pill_png', 'x_tab_left_xz_png', 'x_tab_right_png'],
  },
  bar: {
    size: [260, 20],
    grid: '10,9',
    draw: bar,
    samples: ['x_bar_di_png', 'com_bar_yellow_png', 'x_bar_jade_png', 'kfzk_bar_red_png', 'zd_bar_npcal_png'],
  },
  thumb: { size: [40, 40], draw: thumb, samples: ['com_btn_huad_png', 'x_thumb_gold_png'] },
  checkbox: { size: [44, 44], draw: checkbox, samples: ['com_img_gxd_png', 'com_img_gx_png'] },
  arrow: {
    size: [40, 40],
    draw: arrow,
    samples: ['com_img_xialajt_png', 'com_img_lvj_png', 'com_img_hongj_png', 'fb_img_jt03_png'],
  },
} satisfies Record<string, Kind>;
