/*
 * Checks `textFaultsIn` on small screens put together on the real stage, one fault or harmless
 * neighbour at a time, and then that `longer` leaves parsed texts intact.
 */
import { Texture } from 'pixi.js';
import { expect, test } from 'vitest';
import { stage } from '@/engine/Stage';
import { Group } from '@/engine/ui/Group';
import { Image } from '@/engine/ui/Image';
import { Label } from '@/engine/ui/Label';
import { Scroller } from '@/engine/ui/Scroller';
import { longer } from './longTexts';
import { textFaultsIn } from './textFaults';

/** Someone on a map, with a name. */
function walker(name: string, x: number): Group {
  // Being out of the layout makes the figure free to move, so names of two walkers may overlap.
  const figure = Object.assign(new Group(), { includeInLayout: false, x });
  figure.addChild(label(name, {}));
  return figure;
}

function label(text: string, place: Partial<Label>): Label {
  return Object.assign(new Label(text), { size: 20 }, place);
}

/** A picture that stretches, as panels and buttons do. */
function plate(place: Partial<Image>): Image {
  // With a grid it counts as a plate however much higher than the text it is.
  return Object.assign(new Image(Texture.WHITE), { grid: '1,1' }, place);
}

// Characters are about 20 wide: from 10, three end near 70 and fit a plate of 100, while six end
// near 130, far beyond the tolerance of 4. In the last case the plate drawn between the texts
// hides the lower one.
test.each([
  ['nothing', [plate({ width: 100, height: 30 }), label('一二三', { x: 10 })]],
  ['leaves its frame', [plate({ width: 100, height: 30 }), label('一二三四五六', { x: 10 })]],
  ['is cut', [label('一二三四五六七八', { width: 60, maxLines: 1 })]],
  ['is cut at the edge', [label('一二三', { x: -20 })]],
  ['lies on another', [label('一二三', {}), label('四五六', { x: 30, y: 5 })]],
  ['lies under a picture', [label('一二三四五六', {}), plate({ x: 80, width: 60, height: 40 })]],
  ['nothing', [walker('一二三', 0), walker('四五六', 30)]],
  ['nothing', [label('一二三', {}), plate({ width: 100, height: 40 }), label('四五六', { x: 10, y: 5 })]],
])('%s', (fault, parts) => {
  const screen = new Group();
  screen.addChild(...parts);
  stage.addChild(screen);
  expect(textFaultsIn(screen).map(({ what }) => what)).toEqual(fault === 'nothing' ? [] : [fault]);
  screen.destroy({ children: true });
});

test('what lies behind the edge of a scroller can be scrolled to', () => {
  const content = new Group();
  // The first text crosses the edge at 100, which is excused because the scroller can move down;
  // the second isn't visible at all. Lines are clipped at that edge before they are compared with
  // the text at 110.
  content.addChild(label('一二三', { y: 90 }), label('四五六', { y: 300 }));
  const scroller = Object.assign(new Scroller(), { width: 200, height: 100, viewport: content });
  const screen = new Group();
  screen.addChild(scroller, label('七八九', { y: 110 }));
  stage.addChild(screen);
  expect(textFaultsIn(screen)).toEqual([]);
});

test('longer texts keep the form of what is parsed', () => {
  // Two characters grow by round(2 * 0.6) = 1, a single one stays, and four numerals in a row keep
  // the whole string as it is.
  expect(longer({ a: ['获得{0}个，<b>元宝</b>', '1001:2;3'], b: '零一二三四五' })).toEqual({
    a: ['获得获{0}个，<b>元宝元</b>', '1001:2;3'],
    b: '零一二三四五',
  });
});
