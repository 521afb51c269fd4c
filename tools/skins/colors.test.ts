/*
 * Checks, through a whole skin compilation, which colour values become numbers, which stay and
 * which are refused.
 */
import { expect, test } from 'vitest';
import { compileSkin } from './compile';

const compile = (attributes: string) =>
  compileSkin(`<Skin name="A" states="up,down">\n<Label ${attributes}/></Skin>`, () => 'Label').data
    .children[0];

test('names of colours become numbers, also in states; other values stay', () => {
  expect(compile('text="gold" color="black" strokeColor="0x123456" color.down="gold" tint="{own}"')).toEqual({
    tag: 'Label',
    set: { text: 'gold', color: '0x000000', strokeColor: '0x123456', tint: '{own}' },
    states: { down: { color: '0xe2b04a' } },
  });
});

// The first value is neither a palette name nor a readable colour; the second is readable, but the
// palette has a name for it.
test.each([
  ['color="golden"', 'no colour "golden"'],
  ['color="0xFFFFFF"', 'write "white"'],
])('%s is refused', (attributes, message) => {
  expect(() => compile(attributes)).toThrow(message);
});
