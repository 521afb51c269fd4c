/*
 * Checks the text helpers through the single StringUtils object that gathers them: placeholder
 * filling, rich text, splitting, numerals, cutting and the purchase-limit line. The tests are
 * independent except for the text table, whose lookup the last one swaps for a stub. Expected
 * strings are compared exactly, so a change in attribute order or in rounding shows up here.
 */
import { afterEach, describe, expect, test } from 'vitest';
import { texts } from '../tr';
import { CollectType } from './CollectType';
import { StringUtils } from './StringUtils';

/**
 * Saved at load time, before a test replaces it, so that the hook below can put the real function
 * back.
 */
const { lookup } = texts;

afterEach(() => {
  texts.lookup = lookup;
});

test('format fills every placeholder in one pass with the values as they are', () => {
  // The value "$&{1}" comes out untouched: it is inserted by a replacer function, so "$&" has no
  // special meaning, and the inserted "{1}" is not scanned again. "{2}" has no value and stays.
  expect(StringUtils.format('{1}{0}{1}{2}', ['$&{1}', 5])).toBe('5$&{1}5{2}');
  // Null reads as empty, but 0 is a value and must be printed.
  expect(StringUtils.format('{0}|{1}', [null, 0])).toBe('|0');
});

describe('rich text', () => {
  test('a style becomes markup around the escaped text', () => {
    const style = { color: '0x38332e', size: 20, bold: true, underline: true, strokeColor: 0xff };
    // The numeric colour 0xff is padded to six hex digits, the string colour passes as given, and
    // an outline asked for by colour alone gets width 2.
    expect(StringUtils.toHtmlStr('A&B', style).markup).toBe(
      '<font color="0x38332e" size="20" b="1" u="1" stroke="2" strokecolor="0x0000ff">A&amp;B</font>',
    );
    // The inner result is already rich text, so it nests without being escaped a second time.
    expect(StringUtils.toHtmlStr(StringUtils.toHtmlStr(3, { size: 9 }), {}).markup).toBe(
      '<font><font size="9">3</font></font>',
    );
  });

  test('log values cannot bring markup of their own', () => {
    const template = '<font color="{0}">{1}</font>来访';
    // Markup in the template survives while "<b>" from the values is escaped.
    expect(StringUtils.MergeHtml(template, [4993914, '<b>']).markup).toBe(
      '<font color="4993914">&lt;b&gt;</font>来访',
    );
    expect(StringUtils.HTML_TEXT_PARSER.parse('<u>协议</u>').markup).toBe('<u>协议</u>');
  });
});

test('splitMuilt nests one list for each separator', () => {
  const { splitMuilt } = StringUtils;
  expect(splitMuilt('1,,3', ',')).toEqual(['1', '', '3']);
  expect(splitMuilt('1:2;3', ';', ':')).toEqual([['1', '2'], ['3']]);
  expect(splitMuilt('1:2,3;4', ';', ',', ':')).toEqual([[['1', '2'], ['3']], [['4']]]);
  // Empty and undefined give an empty list rather than a list with one empty string; a number is
  // read as its text.
  expect([splitMuilt('', ';', ':'), splitMuilt(undefined, ';'), splitMuilt(7, ';')]).toEqual([[], [], ['7']]);
});

test.each([
  [0, '零'],
  [10, '十'],
  [21, '二十一'],
  [110, '一百一十'],
  [1005, '一千零五'],
  [120_000, '十二万'],
  [100_020_003, '一亿零二万零三'],
  [3_000_000_000_000, '三万亿'],
  [-2.05, '负二点零五'],
])('%d in Chinese numerals is %s', (value, expected) => {
  // 100020003 leaves 20003 after 亿, less than a tenth of that unit, hence the first 零; 3 after 万
  // gives the second. 110 keeps its inner 一十, since the 一 is dropped just at the start, as in 10.
  expect(StringUtils.NumberToChinese(value)).toBe(expected);
});

test('the seventh weekday is Sunday, the seventh floor the seventh', () => {
  expect([1, 6, 7].map((day) => StringUtils.NumberToChinese(day, true))).toEqual(['一', '六', '日']);
  expect(StringUtils.NumberToChinese(7)).toBe('七');
});

test.each([
  [12.509, 0.01, 12.5],
  [0.29, 0.01, 0.29],
  [(29 / 100) * 100, 0.01, 29],
  [(1 / 3) * 100, 0.01, 33.33],
  [99.999, 0.1, 99.9],
  [0.00129, 0.0001, 0.0012],
  [-1.29, 0.1, -1.2],
  [17, 5, 15],
  [123_456_789_012_345, 0.01, 123_456_789_012_345],
])('%d cut to steps of %d is %d', (value, step, expected) => {
  // (29 / 100) * 100 is slightly below 29 in binary, and plain truncation would give 28.99. A
  // quotient within rounding noise of a whole number is taken as that number; others are cut
  // towards zero, so -1.29 gives -1.2.
  expect(StringUtils.cutOffNum(value, step)).toBe(expected);
});

test.each([
  [9999, undefined, '9999'],
  [10_000, undefined, '1万'],
  [123_456, undefined, '12.34万'],
  [123_456, 0.1, '12.3万'],
  [123_456, 1, '12.3万'],
  [199_999, 0, '19万'],
  [99_999_999, 0.01, '9999.99万'],
  ['350000000', 0.01, '3.5亿'],
  [2_500_000_000_000, 0.01, '2.5万亿'],
  [-20_000, 0.01, '-2万'],
])('%s in short with precision %s is %s', (value, precision, expected) => {
  // A whole precision counts decimals and a fraction is the step itself, so 1 and 0.1 agree.
  // 99999999 stays 9999.99万 because rounding up to 1亿 would overstate it.
  expect(StringUtils.getResourcesStr(value, precision)).toBe(expected);
});

test('the limit line counts in colour unless there is no limit', () => {
  // The stub echoes the id and leaves the placeholders visible, so each result shows both which
  // text was chosen and what was filled in.
  texts.lookup = (id) => `${id}:{0},{1},{2}`;
  const { getDifI18, getDifI18T } = StringUtils;
  const lines = [
    getDifI18(CollectType.Never, 2, 5),
    getDifI18(CollectType.Day, 2, 5),
    getDifI18(CollectType.Forever, 0, 5),
    getDifI18T(CollectType.Never, 2, 5, 13737, 13738),
    getDifI18T(CollectType.Week, 2, 5, 13737, 13738),
  ];
  // Without a limit no values are passed, so the placeholders remain. Otherwise the first value is
  // the colour: 4993914 (0x4c337a) while something is left, the palette's red at 0.
  expect(lines.map(String)).toEqual([
    '11944:{0},{1},{2}',
    '11945:4993914,2,5',
    '11947:10829099,0,5',
    '13737:{0},{1},{2}',
    '13738:4993914,2,5',
  ]);
});
