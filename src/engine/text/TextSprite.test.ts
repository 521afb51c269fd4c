/*
 * Takes texts from markup to painted pixels: markup is parsed, laid out and split into bands, and
 * a sprite paints its band only when `paint` is called. The sprites share one pool of textures, so
 * the tests compare textures by identity and watch whether their sources are destroyed. The pool's
 * resolution outlives a test and is therefore set back to 1 before each.
 */
import { Container, Texture, updateRenderGroupTransforms } from 'pixi.js';
import { beforeEach, expect, it } from 'vitest';
import { clock } from '../clock';
import { layoutText } from './layoutText';
import { parseMarkup } from './parseMarkup';
import { rest, wake } from './restingTexts';
import { splitBands } from './TextBand';
import { defaultFormat } from './TextFormat';
import { TextSprite } from './TextSprite';
import { textTextures } from './textTextures';

function spriteOf(markup: string): TextSprite {
  const sprite = new TextSprite();
  [sprite.band] = splitBands(layoutText(parseMarkup(markup, defaultFormat)));
  return sprite;
}

/** How many pixels of a painted text have this colour. */
function countPixels({ source }: Texture, color: number): number {
  const data: Uint8ClampedArray = source.resource;
  let count = 0;
  for (let at = 0; at < data.length; at += 4) {
    // Only fully opaque pixels count, since the blended edges of letters have other colours.
    if (data[at + 3] === 255 && ((data[at]! << 16) | (data[at + 1]! << 8) | data[at + 2]!) === color) count++;
  }
  return count;
}

beforeEach(() => {
  textTextures.resolution = 1;
});

it('paints when it is to be drawn, and knows its size before', () => {
  const sprite = spriteOf('<font color="0xff0000" stroke="2" strokecolor="0x0000ff">道</font>');
  expect(sprite.texture).toBe(Texture.EMPTY);
  const { width, height } = sprite.getLocalBounds();
  expect(sprite.paint()).toBe(true);
  expect(sprite.paint()).toBe(false);
  expect([sprite.texture.width, sprite.texture.height]).toEqual([width, height]);
  expect(countPixels(sprite.texture, 0xff0000)).toBeGreaterThan(20);
  expect(countPixels(sprite.texture, 0x0000ff)).toBeGreaterThan(20);
});

it('shares the picture of equal texts, and frees none that is still in use', () => {
  const [one, two, other] = [spriteOf('x10'), spriteOf('x10'), spriteOf('<b>x10</b>')];
  for (const sprite of [one, two, other]) sprite.paint();
  expect(two.texture).toBe(one.texture);
  expect(other.texture).not.toBe(one.texture);
  one.destroy();
  // Such as a counter that has come back to the same number.
  two.band = spriteOf('x10').band;
  // The sprite takes the picture it already holds. Were that treated as giving the old one back,
  // the loop below could free it while it is still shown.
  two.paint();
  for (let index = 0; index < 200; index++) {
    const sprite = spriteOf(`${index}`);
    sprite.paint();
    sprite.destroy();
  }
  expect(two.texture.source.destroyed).toBe(false);
  expect(textTextures.size).toBeLessThan(80);
});

it('is painted anew for another resolution', () => {
  const sprite = spriteOf('道友');
  sprite.paint();
  const { width } = sprite.texture;
  const old = sprite.texture.source;
  textTextures.resolution = 1.7;
  expect(sprite.paint()).toBe(true);
  expect(old.destroyed).toBe(true);
  // The source has whole pixels and is rounded up, so its size in points may differ by a fraction
  // from before.
  expect(sprite.texture.source.width).toBe(Math.ceil(width * 1.7));
  expect(sprite.texture.width).toBeCloseTo(width, 0);
  expect(countPixels(sprite.texture, 0xffffff)).toBeGreaterThan(20);
});

it('is painted with more pixels on a figure that is enlarged, and never with fewer', () => {
  const root = new Container({ isRenderGroup: true });
  const widths = [1, 0.5, 1.05, 2, 9].map((scale) => {
    const sprite = root.addChild(new Container({ scale })).addChild(spriteOf('道友'));
    // `paint` reads the world transform to find the enlargement, and without this update the scale
    // of the parent would not be in it.
    updateRenderGroupTransforms(root.renderGroup, true);
    sprite.paint();
    return sprite.texture.source.width / sprite.texture.width;
  });
  // Enlargements up to 1.1 count as 1, larger ones go up in halves and stop at 3: so 0.5 and 1.05
  // give 1, 2 stays 2, and 9 gives 3.
  expect(widths.map(Math.round)).toEqual([1, 1, 1, 2, 3]);
});

it('gives its picture back a minute after it left the stage', () => {
  clock.manual();
  const [gone, back] = [spriteOf('去'), spriteOf('回')];
  for (const sprite of [gone, back]) {
    sprite.paint();
    rest(sprite);
  }
  // Half a minute is too short for either to lose its picture; `back` is woken now, so only `gone`
  // passes the minute at 61 seconds.
  clock.advance(30_000, 1000);
  wake(back);
  expect(gone.texture).not.toBe(Texture.EMPTY);
  clock.advance(31_000, 1000);
  expect(gone.texture).toBe(Texture.EMPTY);
  expect(back.texture).not.toBe(Texture.EMPTY);
  expect(gone.paint()).toBe(true);
});

it('paints a very long text in parts that phones can hold', () => {
  const layout = layoutText(parseMarkup('条款\n'.repeat(499), defaultFormat), { lineSpacing: 3 });
  const bands = splitBands(layout);
  expect(bands.length).toBeGreaterThan(3);
  // Three pixels for a point: a band of at most 1200 points comes to 3600 pixels.
  expect(Math.max(...bands.map((band) => band.height * 3))).toBeLessThan(4096);
  // No line may get lost between bands: 499 line ends make 500 lines, the last one empty.
  expect(bands.flatMap((band) => band.lines).length).toBe(500);
});
