/*
 * Checks how `Image` and `ProgressBar` take, measure, cut and swap textures. The loading tests put
 * their own `load` into the shared `pictures` object and keep the resolver of its promise, so that
 * they decide when and in what order pictures arrive. The others hand over textures directly and
 * need no loader. Sizes and cuts that depend on layout are read only after `layOutNow()`, which
 * does at once what would otherwise wait.
 */
import { type NineSliceSprite, Rectangle, Texture, TextureSource } from 'pixi.js';
import { afterEach, expect, test, vi } from 'vitest';
import { stage } from '../Stage';
import { layOutNow } from './Box';
import { skinned } from './Component';
import { Group } from './Group';
import { Image } from './Image';
import { ProgressBar } from './ProgressBar';
import { pictures } from './pictures';
import { registerComponents } from './registry';
import { addTheme } from './theme';

/**
 * `pictures` is one object for the whole module, so a `load` that a test puts there would stay for
 * the next one unless this is put back.
 */
const { load } = pictures;
const source = new TextureSource({ width: 100, height: 100 });
/**
 * The frame starts at x 20 rather than 0, so a cut that forgot the picture's own offset within its
 * source would show in the numbers below.
 */
const sword = new Texture({ source, frame: new Rectangle(20, 0, 80, 40) });

afterEach(() => void Object.assign(pictures, { load }));

test('a picture has its natural size when it is there; a late one that was replaced is dropped', async () => {
  const answers: Record<string, (texture: Texture | undefined) => void> = {};
  // Resolvers are kept by name, which lets the second request be answered before the first.
  pictures.load = (name) => new Promise((resolve) => (answers[name] = resolve));
  const image = new Image('slow_png');
  const loaded = vi.fn();
  image.on('load' as never, loaded);
  image.source = 'sword_png';
  expect(image.width).toBe(0);
  answers.sword_png!(sword);
  // The promise's callbacks run as microtasks, so the image hears of the answer only after this
  // turn.
  await Promise.resolve();
  expect([image.width, image.height, loaded.mock.calls.length]).toEqual([80, 40, 1]);
  // The first request is answered last. By then the source is `sword_png`, so the sword must stay.
  answers.slow_png!(Texture.WHITE);
  await Promise.resolve();
  expect(image.picture).toBe(sword);
  image.source = 'missing_png';
  answers.missing_png!(undefined);
  await Promise.resolve();
  // A picture that can't be had leaves width 0 and sends no `load`: the count is still the 1 from
  // the sword.
  expect([image.width, loaded.mock.calls.length]).toEqual([0, 1]);
});

test('a new source takes the old picture away at once, another look of the same thing when it is there', async () => {
  let answer: (texture: Texture) => void = () => {};
  // Only the latest resolver is kept, so the answer below belongs to `flag_png`; `sword_down_png`
  // never gets one.
  pictures.load = () => new Promise((resolve) => (answer = resolve));
  const image = new Image(sword);
  stage.addChild(image);
  image.look = 'sword_down_png';
  expect(image.picture).toBe(sword);
  image.source = 'flag_png';
  // What lies around it must not move twice.
  expect([image.picture, image.width, image.height]).toEqual([Texture.EMPTY, 80, 40]);
  answer(Texture.WHITE);
  await Promise.resolve();
  expect([image.picture, image.width]).toEqual([Texture.WHITE, 1]);
  image.destroy();

  // What a skin gives a button before anybody sees it replaces the usual picture of all buttons.
  const unseen = new Image(sword);
  // The same assignment kept the sword on the image above, which was on the stage. This one was
  // never added, so the old picture goes at once.
  unseen.look = 'flag_png';
  expect(unseen.picture).toBe(Texture.EMPTY);
});

test('corners, fill and anchor may change while it is shown', () => {
  const image = new Image(sword);
  image.setSize(200, 100);
  layOutNow();
  // Left 10, top 5, right 20; the bottom isn't given and takes the 5 of the top.
  image.grid = '10,5,20';
  const [sliced] = image.children as [NineSliceSprite];
  expect([sliced.leftWidth, sliced.topHeight, sliced.rightWidth, sliced.bottomHeight]).toEqual([
    10, 5, 20, 5,
  ]);
  image.anchor.set(0.5);
  image.width = 300;
  layOutNow();
  // With the anchor in the middle, a width of 300 puts the left edge at -150.
  expect([sliced.anchor.x, sliced.width, image.getBounds().x]).toEqual([0.5, 300, -150]);
  // Without corners the sliced sprite is destroyed, not just hidden, and the image draws the
  // texture itself again.
  image.grid = '';
  expect([sliced.destroyed, image.texture]).toEqual([true, sword]);
});

test('a picture with corners has no smaller copies, which would be drawn where its middle is squeezed', () => {
  // Setting corners changes the source, not just the image, so this test has a source of its own.
  const button = new TextureSource({ width: 100, height: 100, autoGenerateMipmaps: true });
  const image = new Image(new Texture({ source: button }));
  image.setSize(40, 40);
  layOutNow();
  expect(button.autoGenerateMipmaps).toBe(true);
  image.grid = '19,19';
  expect(button.autoGenerateMipmaps).toBe(false);
});

// The share is (85 - 40) / (100 - 40) = 0.75, so 60 of the picture's 80 pixels are drawn over 150
// of the bar's 200. Growing left, the cut begins 20 pixels further in, at 20 + 20 = 40, and the
// drawing at 50.
test.each([
  ['right', [20, 0, 60, 40], [0, 0, 150, 50]],
  ['left', [40, 0, 60, 40], [50, 0, 200, 50]],
] as const)('a progress bar grows %s and shows its share of the picture', (direction, cut, drawn) => {
  registerComponents('', { Image, Group });
  addTheme({
    skins: {
      BarSkin: {
        children: [
          { tag: 'Image', id: 'thumb' },
          { tag: 'Group', id: 'labelDisplay' },
        ],
      },
    },
  });
  const listeners = source.listenerCount('resize');
  const bar = new (skinned(ProgressBar, 'BarSkin' as never))() as ProgressBar & { thumb: Image };
  Object.assign(bar.thumb, { source: sword, width: 200, height: 50 });
  // Many changes in a row, so that a listener left behind by each new cut would add up in the
  // count at the end.
  for (let value = 0; value < 50; value++) bar.value = value;
  Object.assign(bar, { direction, value: 85, minimum: 40 });
  bar.create();
  layOutNow();
  const { frame } = bar.thumb.texture;
  const { minX, minY, maxX, maxY } = bar.thumb.visualBounds;
  expect([frame.x, frame.y, frame.width, frame.height]).toEqual(cut);
  expect([minX, minY, maxX, maxY]).toEqual(drawn);
  // The label shows the value and the maximum as they are, not the share above the minimum.
  expect(bar.part<Group & { text: string }>('labelDisplay')!.text).toBe('85/100');
  // What hangs on the picture's file would stay as long as the file, which is for ever.
  expect(source.listenerCount('resize')).toBe(listeners);
});

test('a background keeps its proportions in a taller box: its sides are cropped', () => {
  const image = new Image(sword);
  image.fill = 'cover';
  image.setSize(100, 100);
  layOutNow();
  // A square box needs a square cut: the full height of 40 and 40 of the 80 across, with 20 off
  // each side, so x is 20 + 20.
  expect(image.texture.frame).toMatchObject({ x: 40, y: 0, width: 40, height: 40 });
  image.setSize(160, 80);
  layOutNow();
  // 160 by 80 has the picture's own proportions, so the whole frame returns; the earlier crop must
  // not be cropped again.
  expect(image.texture.frame).toMatchObject({ x: 20, y: 0, width: 80, height: 40 });
});

test('a panel that lies behind what its group holds is as large as that, also where its picture is larger', () => {
  const [group, panel, held] = [new Group(), new Image(sword), new Group()];
  // Otherwise the panel's natural 80 by 40 would count in the group's size. Now `held` alone sets
  // 50 by 10, and the four zero distances stretch the panel to that.
  panel.backs = true;
  Object.assign(panel, { left: 0, right: 0, top: 0, bottom: 0 });
  held.setSize(50, 10);
  group.addChild(panel, held);
  layOutNow();
  expect([group.width, group.height, panel.width, panel.height]).toEqual([50, 10, 50, 10]);
});
