/*
 * Checks which runs come out of markup, both well formed and broken. Each run is reduced to its
 * text and the settings that differ from the default format, so a table row states just what its
 * tags changed. The last test sends a value through rich and back through the parser, to show that
 * tags inside it stay text.
 */
import { expect, it } from 'vitest';
import { parseMarkup } from './parseMarkup';
import { rich } from './Rich';
import { defaultFormat } from './TextFormat';

/** Runs as text with what differs from the plain look. */
function read(markup: string) {
  return parseMarkup(markup, defaultFormat).map(({ text, format, href }) => {
    // An attribute that sets a value equal to the default leaves no trace here, so cases need
    // values that differ.
    const changed = Object.entries(format).filter(
      ([key, value]) => defaultFormat[key as keyof typeof format] !== value,
    );
    return [text, { ...Object.fromEntries(changed), ...(href === undefined ? {} : { href }) }];
  });
}

// A line break is a run of its own. The decimal colour 2860338 equals 0x2ba532, and &amp;lt; is
// decoded just once, to &lt;.
it.each([
  ['plain', [['plain', {}]]],
  [
    '战力<font color="0x4c773a" size="30" b="1">100</font>点',
    [
      ['战力', {}],
      ['100', { color: 0x4c773a, size: 30, bold: true }],
      ['点', {}],
    ],
  ],
  [
    "<font color='#ff0000' stroke=2 strokecolor=0x00ff00>a</font>",
    [['a', { color: 0xff0000, stroke: 2, strokeColor: 0x00ff00 }]],
  ],
  ['<font color="2860338">a</font>', [['a', { color: 0x2ba532 }]]],
  ['<font size = 30>a</font>', [['a', { size: 30 }]]],
  [
    '<b>1<i>2<u>3</u></i></b>4<br/>5',
    [
      ['1', { bold: true }],
      ['2', { bold: true, italic: true }],
      ['3', { bold: true, italic: true, underline: true }],
      ['4', {}],
      ['\n', {}],
      ['5', {}],
    ],
  ],
  ['<font href="event:shop,3" u="1">去</font>', [['去', { href: 'shop,3', underline: true }]]],
  ['&lt;b&gt; &amp;lt; &quot;&#39;', [['<b> &lt; "\'', {}]]],
])('reads %s', (markup, runs) => {
  expect(read(markup)).toEqual(runs);
});

// Unreadable attribute values leave the look as it was. A stray closing tag still splits the text
// into two runs, though both look the same.
it.each([
  ['a < b, 1<2>', [['a < b, 1<2>', {}]]],
  ['</font>a</b>', [['a', {}]]],
  ['<font color="red" size="x">a', [['a', {}]]],
  [
    '<b>a</font>b',
    [
      ['a', { bold: true }],
      ['b', { bold: true }],
    ],
  ],
  ['<bold>a', [['<bold>a', {}]]],
  ['<font color="0xff0000"', [['<font color="0xff0000"', {}]]],
])('makes the best of %s', (markup, runs) => {
  expect(read(markup)).toEqual(runs);
});

it('shows a value that a player wrote as it stands', () => {
  const name = '<font size="99">"&lt;\'</font>';
  expect(read(`${rich(name)}`)).toEqual([[name, {}]]);
  // Wrapping a wrapped value must not escape it a second time, or the player would see the
  // entities.
  expect(rich(rich(name)).markup).toBe(rich(name).markup);
});
