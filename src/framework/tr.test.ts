/*
 * Checks how a configured text is filled with values, plain and as rich markup. The tests put
 * their own table into the shared `texts` slot.
 */
import { afterEach, expect, test } from 'vitest';
import { toHtmlStr } from './helpers/format';
import { texts, tr, trRich } from './tr';

const { lookup } = texts;

// `texts` is shared, so the real lookup returns after every test.
afterEach(() => {
  texts.lookup = lookup;
});

function configure(table: Record<number, string>): void {
  texts.lookup = (id) => table[id];
}

// In the third row value 0 turns "{0}{1}" into "{1}{1}", and value 1 then fills the first "{1}",
// which gives "x{1}".
test.each([
  ['{0}级', [12.5], '12.5级'],
  ['{0}与{0}', ['甲'], '甲与{0}'],
  ['{0}{1}', ['{1}', 'x'], 'x{1}'],
  ['{0}/{1}', [3], '3/{1}'],
  ['得{0}', ['$&'], '得$&'],
  ['得{0}', [undefined], '得'],
  ['', [1], '{7}'],
])('text %j with %j reads %j', (text, values, expected) => {
  configure({ 7: text });
  expect(tr(7, ...values)).toBe(expected);
});

test('an id without text shows in braces, whatever is filled in', () => {
  configure({});
  expect(tr(9178, 'x')).toBe('{9178}');
  expect(trRich(0, 'x').markup).toBe('{0}');
});

test('rich texts keep their own markup and that of rich values, but escape what players wrote', () => {
  configure({ 7: '<u>{0}</u>获得{1}' });
  const item = toHtmlStr('灵石', { color: 0x00ff00 });
  expect(trRich(7, '<font size="99">{1}', item).markup).toBe(
    '<u>&lt;font size=&quot;99&quot;&gt;{1}</u>获得<font color="0x00ff00">灵石</font>',
  );
});
