/*
 * Checks the pictures at two depths. Cheap cases ask pictureOf for a kind, a size or what is
 * lacking, while costlier ones wrap the body in a file with svg, decode it through loadImage and
 * look at the size or the pixels. The lists of kinds, painted icons and settings are read from the
 * modules themselves, so a new entry there is tested without a change here.
 */
import { createCanvas, loadImage } from '@napi-rs/canvas';
import { expect, test } from 'vitest';
import { shapeOf } from './icons';
import type { Kind } from './Kind';
import { paintedIcons } from './painted/painted';
import { pictureOf } from './pictures';
import { kinds } from './rules';
import { type PlaceName, settings } from './settings';
import { svg } from './svg';

test.each([
  ['com_btn_yellow_png', 'button'],
  ['com_btn_ganlv_png', 'button'],
  ['dl_btn_close_png', 'knob'],
  ['com_btn_ct_png', 'tab'],
  ['hd_btn_xxzl_png', 'badge'],
  ['zjm_btn_sx1_png', 'menu'],
  ['lc_btn_ge_png', 'badge'],
  ['dl_img_gg_png', 'panel'],
  ['com_img_wpkhong_png', 'frame'],
  ['com_img_zzk_png', 'selection'],
  ['com_img_xialajt_png', 'arrow'],
  ['zd_bar_npcah_png', 'bar'],
  ['lq_img_star06_png', 'star'],
  ['txzz_img_pm2_png', 'medal'],
  ['com_img_tyzhezhaodi_jpg', 'backdrop'],
  ['wccf_img_banner1_jpg', 'banner'],
  ['zd_bg_zdcj01_jpg', 'scene'],
  ['wnyd_fonts_sz3_png', 'numeral'],
  ['zd_fonts_baoj_png', 'word'],
  ['com_fonts_czlb_png', 'title'],
  ['tx_f_021_png', 'portrait'],
  ['cj_m_byj_png', 'figure'],
  ['fog13_png', 'fog'],
  // A kind named outright goes before everything else.
  ['arena_btn_panel_png', 'panel'],
  ['99999_png', 'item'],
  ['nobodyknows', 'item'],
])('%s is a %s', (name, kind) => {
  // The order of the rules is under test too: "wnyd_fonts_sz3" also fits the later rule for a die,
  // and "com_img_zzk" the later one for a panel.
  expect(pictureOf(name).kind).toBe(kind);
});

test.each(Object.entries(kinds) as [string, Kind][])('every %s can be shown', async (_, { samples }) => {
  for (const name of samples) {
    const { width, height, body } = pictureOf(name);
    // A missing number or field would land in the markup as one of these words without throwing.
    expect(body()).not.toMatch(/NaN|undefined/);
    const image = await loadImage(Buffer.from(svg(width, height, body())));
    // The name is compared along with the size so that a failure tells which sample broke.
    expect([name, image.width, image.height]).toEqual([name, width, height]);
  }
});

/** How much of a picture reaches its edge, and is cut there, up to 255. */
async function cutAtEdge({ width, height, body }: ReturnType<typeof pictureOf>) {
  expect(body()).not.toMatch(/NaN|undefined/);
  // A new canvas is transparent, so whatever opacity is found at the edge comes from the drawing.
  const context = createCanvas(width, height).getContext('2d');
  context.drawImage(await loadImage(Buffer.from(svg(width, height, body()))), 0, 0);
  const edges = [
    [0, 0, width, 1],
    [0, height - 1, width, 1],
    [0, 0, 1, height],
    [width - 1, 0, 1, height],
  ] as const;
  // Pixels come as red, green, blue and alpha, so every fourth byte, from the fourth on, is an
  // opacity.
  const opacities = edges.flatMap(([x, y, w, h]) =>
    [...context.getImageData(x, y, w, h).data].filter((_, at) => at % 4 === 3),
  );
  return Math.max(...opacities);
}

test.each(paintedIcons)('%s is painted as a whole', async (icon) => {
  // Even a painted icon needs its pictogram, because emblem draws that one at sizes up to 28.
  expect(() => shapeOf(icon)).not.toThrow();
  // Only a glow may reach the edge.
  expect(await cutAtEdge(pictureOf('x_hero_png', { kind: 'hero', icon }))).toBeLessThan(128);
});

// Beyond the last outfit they are worn in other ways.
test.each(
  Array.from({ length: 48 }, (_, index) => `figure_${index % 2 ? 'f' : 'm'}_${(index >> 1) + 1}_png`),
)('hair, sleeves, shawls and what is held fit into %s', async (name) => {
  expect(await cutAtEdge(pictureOf(name))).toBe(0);
});

test('a name always gives the same picture, another name another', () => {
  // Two separate calls for one name show that no random state is carried over from picture to
  // picture.
  const [first, again, other] = ['tx_f_1_png', 'tx_f_1_png', 'tx_f_2_png'].map((name) =>
    pictureOf(name).body(),
  );
  expect(first).toBe(again);
  expect(first).not.toBe(other);
});

test.each([
  ['1001_png', { icon: 'fox' }, 'item', undefined],
  ['x_img_kuang_png', { icon: 'fox' }, 'item', undefined],
  ['hd_btn_yx_png', { icon: 'fox' }, 'badge', undefined],
  ['hd_btn_yx_png', { text: '元宵' }, 'badge', 'icon'],
  ['x_img_yx_png', { place: 'sea' }, 'backdrop', undefined],
  ['x_fonts_title_png', {}, 'title', 'text'],
  ['x_img_yx_png', {}, 'item', 'kind'],
] as const)('%s with %o is a %s that lacks %s', (name, wish, kind, lacks) => {
  // An undefined "lacks" is compared as well, so a picture that reports a guess fails these rows.
  expect(pictureOf(name, wish)).toMatchObject({ kind, lacks });
});

test.each(Object.entries(settings))('%s has its scenery, high and wide', (place, { scenery }) => {
  expect(() => scenery.forEach(shapeOf)).not.toThrow();
  for (const kind of ['scene', 'banner'] as const) {
    const body = pictureOf('x_png', { kind, place: place as PlaceName }).body();
    expect(body).not.toMatch(/NaN|undefined/);
  }
});

test('a module decides what the name leaves open', () => {
  const picture = pictureOf('lylb_btn_ljgm_png', { kind: 'button', text: '立即购买', size: [240, 70] });
  expect(picture).toMatchObject({ kind: 'button', width: 240, height: 70 });
  expect(picture.body()).toContain('立即购买');
  // No rule fits this name, and a text of more than one sign makes it a plate instead of an item.
  expect(pictureOf('jsjm_img_zdsl_png', { text: '战斗胜利' }).kind).toBe('plate');
});
