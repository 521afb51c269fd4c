import { cloudHeap, inkCloud } from '../clouds';
import type { Kind, Sketch } from '../Kind';
import { round } from '../measures';
import { palette, toneOf, tones } from '../palette';
import type { Random } from '../random';
import { brush, text } from '../svg';

/** What other things lie on: panels, rows, strips, ribbons, masks and lines. */

/** Gilded metal over the corner of a panel. It ends before the texts, which begin 32 points from the edge. */
const corner = (x: number, y: number, turnX: number, turnY: number) =>
  `<g transform="translate(${x} ${y}) scale(${turnX} ${turnY})"><path d="M0 0H25Q22 8 14 7Q7 7 7 14Q8 22 0 25Z" fill="url(#gold)" stroke="${palette.goldDark}" stroke-width="1.2" stroke-linejoin="round"/><circle cx="5.4" cy="5.4" r="2.3" fill="${palette.jade}" stroke="${palette.goldDark}" stroke-width=".8"/></g>`;

function corners(width: number, height: number): string {
  const [right, bottom] = [width - 6, height - 8];
  return (
    corner(6, 6, 1, 1) + corner(right, 6, -1, 1) + corner(6, bottom, 1, -1) + corner(right, bottom, -1, -1)
  );
}

/** Paper to read on, or lacquer when the name says so, in a rim of polished gold; the corners are set in metal when there is room. */
function panel({ name, width, height, tone }: Sketch): string {
  const dark = tone === 'red' || (tone ?? toneOf(name)) === 'ink';
  const box = (inset: number, radius: number, look: string) =>
    `<rect x="${inset}" y="${inset}" width="${width - 2 * inset}" height="${height - 2 * inset - 2}" rx="${radius}" ${look}/>`;
  const line = (inset: number, radius: number, colour: string, opacity: number, thick = 1) =>
    box(inset, radius, `fill="none" stroke="${colour}" stroke-opacity="${opacity}" stroke-width="${thick}"`);
  if (dark) {
    return `<g filter="url(#drop)">${box(3, 10, `fill="${darkFill(tone)}" fill-opacity=".94" stroke="url(#rim-gold)" stroke-width="3"`)}</g>${line(5.5, 8, '#040b0d', 0.55, 2)}${line(8, 6.5, palette.goldLight, 0.2)}`;
  }
  // What lies in a list on such a panel is a sheet with a thin edge: gold in gold would be heavy.
  if (height < 150) {
    return `<g filter="url(#drop)">${box(3, 9, `fill="url(#sheet)" stroke="#b08a4c" stroke-width="1.6"`)}</g>${line(4.8, 7.6, '#fffefa', 0.9, 1.6)}${line(7.6, 5.6, palette.line, 0.16)}`;
  }
  // Along its rim the paper lies in shade.
  return `<g filter="url(#drop)">${box(2, 11, 'fill="url(#rim-gold)"')}</g>${box(5.5, 8, `fill="url(#paper)" stroke="${palette.brown}" stroke-opacity=".55"`)}${line(8, 7, '#9a7434', 0.12, 5)}${line(7, 7.5, '#9a7434', 0.16, 2.5)}${line(12, 5, palette.line, 0.3)}${width >= 150 ? corners(width, height) : ''}`;
}

/** The back of one list row, a sheet that lies on the panel; every second one may be lighter, unless it has a tone. */
function row({ name, width, height, tone }: Sketch): string {
  const light = !tone && /2$|ggkls|light|weidu/.test(name);
  const [face, opacity] = light ? ['#fffaf0', 0.72] : [palette.paperDark, 0.62];
  const box = (y: number, look: string) =>
    `<rect x="1.5" y="${y}" width="${width - 3}" height="${height - 4}" rx="10" ${look}/>`;
  return `${box(3, `fill="${palette.brown}" fill-opacity=".16"`)}${box(1, `fill="${face}" fill-opacity="${opacity}" stroke="${palette.line}" stroke-opacity=".42"`)}<rect x="3" y="2.5" width="${width - 6}" height="${height - 7}" rx="8.5" fill="none" stroke="#fffdf4" stroke-opacity=".65" stroke-width="1.4"/>`;
}

/** A ribbon that carries a dialog's title, or the name of a skill, whose small letters need stronger strokes. */
function ribbon({ width, height, text: label, tone }: Sketch): string {
  const slope = Math.min(24, height * 0.4);
  const size = Math.min(38, height * 0.72);
  const strength = size < 36 ? { outline: palette.goldLight, outlineWidth: size / 22 } : {};
  return `<g filter="url(#drop)"><path d="M2 2H${width - 2}L${width - 2 - slope} ${height - 5}H${2 + slope}Z" fill="${darkFill(tone)}" stroke="url(#rim-gold)" stroke-width="3" stroke-linejoin="round"/></g><path d="M10 6H${width - 10}L${width - 14} 15Q${width / 2} 20 14 15Z" fill="#fff" opacity=".1"/>${label && brush(width / 2, height * 0.7, label, { size, fill: palette.goldLight, spacing: 2, ...strength })}`;
}

/** Ink, or the deep red of festive days. */
function darkFill(tone: Sketch['tone']): string {
  return tone === 'red' ? '#7a1c1f' : 'url(#ink)';
}

/** A full-width ink strip with a gold edge: resources above, menu below, titles. */
function strip({ name, width, height, tone }: Sketch): string {
  const y = /bu$|bottom|rkdb|dibu/.test(name) ? 1 : height - 1;
  const inner = y > 1 ? y - 2.5 : y + 2.5;
  return `<rect width="${width}" height="${height}" fill="${darkFill(tone)}"/><path d="M0 ${inner}H${width}" stroke="#040b0d" stroke-opacity=".6" stroke-width="3"/><path d="M0 ${y}H${width}" stroke="${palette.gold}" stroke-width="2"/>`;
}

/** The dark pocket that a number with its icon sits in. */
function slot({ width, height }: Sketch): string {
  const radius = height / 2 - 1;
  return `<rect x="1" y="1" width="${width - 2}" height="${height - 2}" rx="${radius}" fill="#0d191c" fill-opacity=".74" stroke="${palette.line}" stroke-opacity=".8"/><path d="M${radius} ${height - 1.6}H${width - radius}" stroke="${palette.goldLight}" stroke-opacity=".35" stroke-width="1.2"/>`;
}

/** Its tip points down; that of one with words to who says them, at its right. */
function bubble({ width, height, text: words, mirrored }: Sketch): string {
  if (words) {
    const [turn, middle] = [mirrored ? `transform="translate(${width} 0) scale(-1 1)"` : '', height / 2];
    return `<g filter="url(#drop)"><path ${turn} d="M12 2H${width - 22}Q${width - 12} 2 ${width - 12} 12V${middle - 7}L${width - 2} ${middle}L${width - 12} ${middle + 7}V${height - 15}Q${width - 12} ${height - 5} ${width - 22} ${height - 5}H12Q2 ${height - 5} 2 ${height - 15}V12Q2 2 12 2Z" fill="url(#paper)" stroke="${palette.line}" stroke-width="2"/></g>${text(width / 2 + (mirrored ? 5 : -5), middle + 6, words, { size: height * 0.5, fill: palette.ink, bold: true })}`;
  }
  const middle = width / 2;
  return `<g filter="url(#drop)"><path d="M14 3H${width - 14}Q${width - 3} 3 ${width - 3} 14V${height - 28}Q${width - 3} ${height - 17} ${width - 14} ${height - 17}H${middle + 10}L${middle} ${height - 5}L${middle - 10} ${height - 17}H14Q3 ${height - 17} 3 ${height - 28}V14Q3 3 14 3Z" fill="url(#paper)" stroke="${palette.line}" stroke-width="2"/></g>`;
}

/** A hairline that fades at both ends, with a small diamond in its middle when it is long. */
function divider({ width, height }: Sketch): string {
  if (height > width) {
    return `<path d="M${width / 2} 0L${width} ${height / 2}L${width / 2} ${height}L0 ${height / 2}Z" fill="${palette.line}" fill-opacity=".5"/>`;
  }
  const [x, y] = [width / 2, height / 2];
  return `<path d="M0 ${y}L${x} ${y - 0.8}L${width} ${y}L${x} ${y + 0.8}Z" fill="${palette.line}" fill-opacity=".7"/>${width > 300 && height >= 10 ? `<path d="M${x - 7} ${y}L${x} ${y - 4}L${x + 7} ${y}L${x} ${y + 4}Z" fill="${palette.gold}" stroke="${palette.line}" stroke-width=".8"/>` : ''}`;
}

/** The flourish at both sides of a title; the right one is the same mirrored. */
function flourish({ width, height }: Sketch): string {
  const scale = height / 24;
  const end = width / scale;
  return `<g transform="scale(${scale})"><g fill="none" stroke="${palette.gold}" stroke-width="2.4" stroke-linecap="round"><path d="M2 12H${end - 34}"/><path d="M${end - 34} 12C${end - 26} 3 ${end - 16} 4 ${end - 16} 12C${end - 16} 17 ${end - 24} 17 ${end - 23} 12"/></g><path d="M${end - 12} 12L${end - 7} 8L${end - 2} 12L${end - 7} 16Z" fill="${palette.gold}"/></g>`;
}

/** Plum blossom that hangs into a screen from its top corner. */
function blossom({ width, height, random }: Sketch): string {
  const flower = (x: number, y: number, size: number) => {
    const petals = [0, 72, 144, 216, 288].map(
      (turn) =>
        `<ellipse cy="${-size * 0.62}" rx="${size * 0.46}" ry="${size * 0.56}" transform="rotate(${turn})"/>`,
    );
    return `<g transform="translate(${x} ${y}) rotate(${random() * 70})" fill="${palette.redLight}">${petals.join('')}<circle r="${size * 0.28}" fill="${palette.goldLight}"/></g>`;
  };
  const spots = [0.16, 0.3, 0.44, 0.56, 0.7, 0.82, 0.93].map((at, index) =>
    flower(
      width * at,
      height * (0.24 + at * 0.42 + (index % 2 ? 0.12 : -0.08)),
      height * (0.07 + random() * 0.045),
    ),
  );
  return `<g fill="none" stroke="#7d5a40" stroke-linecap="round"><path d="M0 ${height * 0.16}Q${width * 0.4} ${height * 0.22} ${width * 0.92} ${height * 0.7}" stroke-width="6"/><path d="M${width * 0.36} ${height * 0.27}Q${width * 0.5} ${height * 0.56} ${width * 0.56} ${height * 0.72}M${width * 0.55} ${height * 0.4}Q${width * 0.7} ${height * 0.36} ${width * 0.82} ${height * 0.42}" stroke-width="3"/></g>${spots.join('')}`;
}

/** Dims what lies under it; says so when it has a text ("locked", "claimed"). */
function mask({ width, height, text: label }: Sketch): string {
  const size = Math.min(30, (width * 0.8) / Math.max(1, label.length));
  return `<rect width="${width}" height="${height}" rx="${Math.min(12, height / 4)}" fill="#0f191c" fill-opacity=".6"/>${label && text(width / 2, height / 2 + size * 0.35, label, { size, fill: palette.cream, bold: true })}`;
}

/** Lies over a background: what stands at the top and at the bottom comes out of the dark. */
function veil({ width, height }: Sketch): string {
  const stops = [
    [0, 0.5],
    [0.3, 0],
    [0.62, 0],
    [1, 0.6],
  ].map(([at, dark]) => `<stop offset="${at}" stop-color="#101d20" stop-opacity="${dark}"/>`);
  return `<linearGradient id="veil" x1="0" y1="0" x2="0" y2="1">${stops.join('')}</linearGradient><rect width="${width}" height="${height}" fill="url(#veil)"/>`;
}

/** Dusk that rises from the foot of a picture, for the words and buttons that lie there. */
function fade({ width, height }: Sketch): string {
  const stops = [
    [0, 0],
    [0.16, 0.5],
    [1, 0.78],
  ].map(([at, dark]) => `<stop offset="${at}" stop-color="#17262a" stop-opacity="${dark}"/>`);
  return `<linearGradient id="fade" x2="0" y2="1">${stops.join('')}</linearGradient><path d="M0 0H${width}V${height - 14}q0 14 -14 14H14q-14 0 -14 -14Z" fill="url(#fade)"/>`;
}

/** Dark clouds that drift into a screen from its left edge, or from its right one when the name says so. */
function drift({ name, width, height, random }: Sketch): string {
  const heap = (x: number, y: number, wide: number, opacity: number) =>
    `<g transform="translate(${round(width * x)} ${round(height * y)})" opacity="${opacity}">${cloudHeap(width * wide, width * wide * 0.42, random, inkCloud)}</g>`;
  const mirror = /you|right/.test(name) ? ` transform="translate(${width} 0) scale(-1 1)"` : '';
  return `<g${mirror}>${heap(-0.62, 0.5, 1.2, 0.36)}${heap(-0.72, 0.61, 1.6, 0.55)}</g>`;
}

/** Light behind a prize or a hero. */
function shine({ width, height }: Sketch): string {
  const rays = Array.from({ length: 14 }, (_, index) => {
    const length = index % 2 ? 0.42 : 0.49;
    return `<path transform="rotate(${(index * 360) / 14})" d="M0 0L${-width * 0.035} ${-width * length}H${width * 0.035}Z" fill="url(#glow)"/>`;
  });
  return `<g transform="translate(${width / 2} ${height / 2}) scale(1 ${height / width})"><circle r="${width * 0.48}" fill="url(#glow)"/><g opacity=".55">${rays.join('')}</g></g>`;
}

/** The sky around a rising sun. */
export const dawn = (radius: number) =>
  `<radialGradient id="dawn"><stop stop-color="#fff0c4"/><stop offset=".5" stop-color="#f3bd74" stop-opacity=".8"/><stop offset="1" stop-color="#c9707a" stop-opacity="0"/></radialGradient><circle r="${radius}" fill="url(#dawn)"/>`;

function sunrise({ width, height }: Sketch): string {
  return `<g transform="translate(${width / 2} ${height / 2}) scale(1 ${height / width})">${dawn(width / 2)}</g>`;
}

/** Sparks that fly up to the right in a stream. */
function embers({ width, height, random }: Sketch): string {
  const lights = Array.from({ length: 40 }, () => {
    // Few at the edges, or the stream would end there in a straight line.
    const scattered = () => (random() + random() + random()) / 1.5 - 1;
    const [along, aside, size] = [0.5 + scattered() * 0.42, scattered() * 0.17, 1 + random() * 3];
    const place = `cx="${round(width * (along + aside))}" cy="${round(height * (1 - along + aside))}"`;
    return `<circle ${place} r="${round(size * 4)}" fill="url(#glow)"/><circle ${place} r="${round(size)}" fill="${palette.goldLight}"/>`;
  });
  return lights.join('');
}

/** It strikes down around the middle. */
export function lightning(random: Random, width: number, height: number, thickness = 1): string {
  const knees = Array.from({ length: 11 }, (_, index) => {
    const sway = index < 10 ? (random() - 0.5) * width * 0.5 : 0;
    return `${round(sway)},${round((index / 10 - 0.5) * height * 0.96)}`;
  });
  const line = (colour: string, share: number) =>
    `points="${knees.join(' ')}" fill="none" stroke="${colour}" stroke-width="${share * thickness}" stroke-linejoin="round"`;
  return `<g opacity="${round(0.4 + random() * 0.6)}"><polyline ${line('#8fb4ff', 18)} filter="url(#soft)"/><polyline ${line(palette.white, 5)}/></g>`;
}

/** It fills the sky above a field that must be seen. */
const thunderbolt = ({ random, width, height }: Sketch) =>
  `<g transform="translate(${width / 2} ${height / 2})">${lightning(random, width, height, 0.4)}</g>`;

/** A circle that spreads on water. */
function ripple({ width, height }: Sketch): string {
  const ring = (radius: number, thick: number, opacity: number) =>
    `<ellipse cx="${width / 2}" cy="${height / 2}" rx="${width * radius}" ry="${height * radius}" fill="none" stroke="${palette.jadeLight}" stroke-width="${thick}" stroke-opacity="${opacity}"/>`;
  return ring(0.48, 1.5, 0.7) + ring(0.4, 3, 0.35) + ring(0.3, 1.5, 0.4);
}

/** A shred of mist. */
function haze({ width, height }: Sketch): string {
  const puff = (x: number, y: number, size: number) =>
    `<ellipse cx="${width * x}" cy="${height * y}" rx="${width * size}" ry="${height * size * 0.8}" fill="${palette.mistLight}" fill-opacity=".22" filter="url(#soft)"/>`;
  return puff(0.5, 0.55, 0.36) + puff(0.34, 0.62, 0.24) + puff(0.68, 0.6, 0.26) + puff(0.55, 0.4, 0.22);
}

/** A plate with a coloured face: result bands, tags, prices. */
function plate(sketch: Sketch): string {
  const { name, width, height, text: label } = sketch;
  const tone = tones[sketch.tone ?? toneOf(name) ?? 'ink'];
  const size = Math.min(24, height * 0.52, (width * 0.8) / Math.max(1, label.length));
  const radius = Math.min(10, height / 4);
  return `<rect x="2" y="2" width="${width - 4}" height="${height - 4}" rx="${radius}" fill="${tone.fill}" stroke="${tone.edge}" stroke-width="2"/><rect x="4" y="4" width="${width - 8}" height="${height - 8}" rx="${radius - 2}" fill="none" stroke="#fff" stroke-opacity=".28"/>${label && text(width / 2, height / 2 + size * 0.36, label, { size, fill: tone.text, bold: true })}`;
}

/** A band that fades to both sides, behind the word that tells how a fight ended. */
export function band({ name, width, height, tone }: Sketch): string {
  const colours = { ink: '#0f191c', gray: palette.grayDark, jade: palette.jade, red: palette.red };
  const colour =
    colours[(tone ?? (/sbd/.test(name) ? 'gray' : /pjd/.test(name) ? 'jade' : '')) as 'gray'] ??
    palette.goldDark;
  const fading = (inner: string, opacity: number) =>
    [0, 0.6, 1, 0.6, 0]
      .map(
        (part, index) =>
          `<stop offset="${index / 4}" stop-color="${inner}" stop-opacity="${part * opacity}"/>`,
      )
      .join('');
  const line = (y: number) => `<rect y="${y}" width="${width}" height="2" fill="url(#edge)"/>`;
  return `<linearGradient id="face">${fading(colour, 0.8)}</linearGradient><linearGradient id="edge">${fading(palette.goldLight, 0.9)}</linearGradient><linearGradient id="dark">${fading(palette.ink, 0.95)}</linearGradient><rect width="${width}" height="${height}" fill="url(#dark)"/><rect y="6" width="${width}" height="${height - 12}" fill="url(#face)"/>${line(10)}${line(height - 12)}`;
}

export const surfaces = {
  panel: { size: [300, 300], grid: '44,44', draw: panel, samples: ['dl_img_gg_png', 'x_panel_ink_png'] },
  row: { size: [640, 92], grid: '14,14', draw: row, samples: ['dw_img_klst_png', 'dl_img_ggkls_png'] },
  ribbon: { size: [340, 64], grid: '40,20', draw: ribbon, samples: ['x_ribbon_png'] },
  strip: {
    size: [720, 76],
    grid: '4,4',
    draw: strip,
    samples: ['zjm_img_ziyuandi_png', 'com_img_zyxbu_png'],
  },
  slot: { size: [180, 36], grid: '18,17', draw: slot, samples: ['zjm_img_ziyuandi2_png'] },
  bubble: { size: [220, 120], grid: '20,20,20,30', draw: bubble, samples: ['zjm_img_qipao_png'] },
  divider: { size: [640, 12], draw: divider, samples: ['zjm_img_yqfgx_png'] },
  flourish: { size: [120, 24], draw: flourish, samples: ['com_img_huawen_png'] },
  blossom: { size: [260, 150], draw: blossom, samples: ['com_img_hua_png'] },
  mask: { size: [120, 120], grid: '14,14', draw: mask, samples: ['x_mask_png'] },
  fade: { size: [664, 178], draw: fade, samples: ['com_fade_foot_png'] },
  veil: { size: [720, 1280], draw: veil, samples: ['com_img_dajz_png'] },
  drift: { size: [170, 530], draw: drift, samples: ['com_img_zuoshu_png', 'com_img_youshu_png'] },
  ripple: { size: [220, 90], draw: ripple, samples: ['x_ripple_png'] },
  haze: { size: [300, 150], draw: haze, samples: ['x_haze_png'] },
  shine: { size: [320, 320], draw: shine, samples: ['x_shine_png'] },
  sunrise: { size: [620, 620], draw: sunrise, samples: ['x_sunrise_png'] },
  embers: { size: [320, 320], draw: embers, samples: ['x_embers_png'] },
  thunderbolt: { size: [360, 640], draw: thunderbolt, samples: ['x_thunderbolt_png'] },
  plate: {
    size: [160, 44],
    grid: '14,14',
    draw: plate,
    samples: ['hd_btn_lan_png', 'hd_btn_huang_png', 'x_plate_red_png'],
  },
  band: { size: [640, 130], draw: band, samples: ['com_img_sld_png', 'com_img_sbd_png'] },
} satisfies Record<string, Kind>;
