import { expect, test } from 'vitest';
import { collect, readContent } from './content';
import { defineSandbox } from './module';

const arena = defineSandbox({
  tables: { item_item: { 1001: { name: '丹' } } },
  texts: { 9172: '开始挑战' },
  titles: { jjc_fonts_title_png: '论剑台' },
  pictures: { jjc_fonts_title_png: { kind: 'word' } },
});

test('modules share tables, and texts become rows of the text table', () => {
  const bag = defineSandbox({ tables: { item_item: { 1002: { name: '玉' } } } });
  const { tables, pictures } = collect({ arena, bag });
  expect(tables).toEqual({
    item_item: { 1001: { name: '丹' }, 1002: { name: '玉' } },
    avatar_localstrings: { 9172: { value: '开始挑战' } },
  });
  expect(pictures).toEqual({ jjc_fonts_title_png: { text: '论剑台', kind: 'word' } });
});

test.each([
  ['text 9172', { texts: { 9172: '挑战' } }],
  ['title jjc_fonts_title_png', { titles: { jjc_fonts_title_png: '竞技' } }],
  ['row of item_item 1001', { tables: { item_item: { 1001: {} } } }],
])('%s defined twice names both files', (what, module) => {
  expect(() => collect({ 'arena.ts': arena, 'rank.ts': module })).toThrow(
    `${what} is defined in arena.ts and in rank.ts`,
  );
});

test('the files of all modules fit together', async () => {
  await expect(readContent()).resolves.toBeDefined();
});
