/*
 * Checks how markup becomes placed lines: text goes through parseMarkup and layoutText, and the
 * outcome is compared as strings, sizes or tapped links. Two helpers set the text size for the
 * markup tests, one returning the whole layout and the other just the text of its lines. Most
 * cases use a width of five Chinese characters, so an expected break can be counted by eye. Where
 * Latin letters are involved their width depends on the installed font, so those checks are
 * looser.
 */
import { describe, expect, it } from 'vitest';
import { findLink, layoutText, type TextBounds } from './layoutText';
import { parseMarkup } from './parseMarkup';
import { defaultFormat } from './TextFormat';

const SIZE = 20;

function layout(markup: string, bounds?: TextBounds) {
  return layoutText(parseMarkup(markup, { ...defaultFormat, size: SIZE }), bounds);
}

/**
 * Joining the pieces hides where one run ends and the next begins, so a case with tags reads like
 * one without.
 */
function lines(markup: string, bounds?: TextBounds): string[] {
  return layout(markup, bounds).lines.map((line) => line.pieces.map((piece) => piece.text).join(''));
}

// A break moves back when a mark would land on the wrong side: in 一二三四五，六七 the comma may not open
// a line, so 五 goes down with it. A space at a break belongs to neither line.
describe('breaks lines', () => {
  // A Chinese character is as wide as the text's size, so these lines hold five.
  it.each([
    ['一二三四五六七', ['一二三四五', '六七']],
    ['一二三四五，六七', ['一二三四', '五，六七']],
    ['一二三四（五）', ['一二三四', '（五）']],
    ['一二三四五六。', ['一二三四', '五六。']],
    ['一二三四五\n六', ['一二三四五', '六']],
    ['一二三 45 级', ['一二三', '45 级']],
    ['一二三四<b>五</b>。六', ['一二三四', '五。六']],
    ['一二\n三\n', ['一二', '三', '']],
    ['hello world', ['hello', 'world']],
    ['一\u202e二&#8238;\u2067三', ['一二三']],
    ['一二三四100级', ['一二三四', '100级']],
    ['hel<b>lo</b> wor<b>ld</b>', ['hello', 'world']],
    ['', []],
  ])('%s', (markup, expected) => {
    expect(lines(markup, { width: SIZE * 5 })).toEqual(expected);
  });

  it('cuts a word that is longer than a line', () => {
    const parts = lines('中abcdefghijklmnopqrstuvwxyz', { width: SIZE * 5 });
    expect(parts.join('')).toBe('中abcdefghijklmnopqrstuvwxyz');
    expect(parts.length).toBeGreaterThan(2);
    expect(layout('wwwwwwwwwwwwwwwwwwwwwww', { width: SIZE * 5 }).width).toBeLessThanOrEqual(SIZE * 5);
  });

  it('ends when not even a character fits', () => {
    expect(lines('一二三', { width: 1 })).toEqual(['一', '二', '三']);
  });

  // With width 1 every word is cut as far as it can be, which shows that joiners and skin tones
  // stay with their picture.
  it('never parts a picture made of several signs', () => {
    expect(lines('👨‍👩‍👧👍🏽', { width: 1 })).toEqual(['👨‍👩‍👧', '👍🏽']);
  });
});

// A count at the end, such as 3/10, outlives the cut only if it belongs to the paragraph being
// cut; after a line end it goes with the rest. A lone line end at the close loses nothing
// readable, so no "…" appears.
it.each([
  ['一二三四五六七', 1, ['一二三四…']],
  ['一二三四五', 1, ['一二三四五']],
  ['一二三四五\n', 1, ['一二三四五']],
  ['一\n二', 1, ['一…']],
  ['一二 abcdefghijklmn', 1, [expect.stringMatching(/^一二 a\w*…$/)]],
  ['一二三四五六七八九十甲乙', 2, ['一二三四五', '六七八九…']],
  ['一二三四五六七八\n九 3/10', 1, ['一二三四…']],
  ['一\n二 3/10', 1, ['一…']],
  ['一二三四五六 3/10', 1, ['一… 3/10']],
  ['一二三四五六 2小时5分', 1, [expect.stringMatching(/2小时5分$/)]],
])('ends %s after %i lines', (markup, maxLines, expected) => {
  expect(lines(markup, { width: SIZE * 5, maxLines })).toEqual(expected);
});

it.each(['!', ''])('cuts a long row of digits that is no count at once, with "%s" at its end', (end) => {
  const start = process.cpuUsage();
  expect(lines(`云中客 ${'6'.repeat(60)}${end}`, { width: SIZE * 5, maxLines: 1 })).toEqual([
    expect.stringMatching(/^云中客 6*…$/),
  ]);
  // Its own time in microseconds, whatever else the machine does.
  expect(process.cpuUsage(start).user).toBeLessThan(1_000_000);
});

it('gives lines their height and place', () => {
  const { lines, width, height } = layout('一二三\n<font size="30">四</font>', {
    lineSpacing: 4,
    align: 'right',
  });
  // Size 20 gives a height of 20 × 1.2 = 24, and with 4 between the lines the second starts at 28.
  // It is 30 wide in a box of 60, so right alignment puts it at 30.
  expect(lines.map(({ x, y, height }) => ({ x, y, height }))).toEqual([
    { x: 0, y: 0, height: 24 },
    { x: 30, y: 28, height: 36 },
  ]);
  expect([width, height]).toEqual([60, 64]);
});

it('spaces letters', () => {
  const spaced = layoutText([{ text: '一二三', format: { ...defaultFormat, size: SIZE, letterSpacing: 5 } }]);
  // The space follows the last letter too: 3 × (20 + 5) = 75.
  expect(spaced.width).toBe(75);
});

it('finds the link under a finger, or close to it', () => {
  const text = layout('一二<font href="a">三四</font>五六七八<font href="b">九</font>');
  // Link a covers x from 40 to 80 and y from 0 to 24. The point 90, 30 is 10 to the right and 6
  // below; the larger counts, and 10 is within the reach of 12.
  expect([findLink(text, 50, 10), findLink(text, 90, 30), findLink(text, 165, 10)]).toEqual(['a', 'a', 'b']);
  expect([findLink(text, 10, 10), findLink(text, 110, 10), findLink(text, 50, 60)]).toEqual(
    Array(3).fill(undefined),
  );
});
