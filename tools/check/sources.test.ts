/*
 * Runs the source checks on small files held in strings and compares their findings word for word.
 * The line numbers expected in the messages come from the line breaks within those strings, so
 * reformatting a sample changes its result.
 */
import { expect, test } from 'vitest';
import { unregisteredComponents } from './components';
import { openGaps } from './gaps';
import { SourceFile } from './SourceFile';
import { screensIn } from './screens';
import { unopenedShops } from './shops';

/**
 * Serves two tests: the lists give the table of screens, and `registerComponents` makes Star
 * known. `NoSuchScreen` and the entry under `look` must both stay out of the table.
 */
const controller = new SourceFile(
  'src/arena/ArenaController.ts',
  `import { Rank as RankView } from '@/common/Rank';
  import { ShopView } from './ShopView';
  registerComponents('arena', { Star });
  this.views(layer, { Shop: ShopView, NoSuchScreen: ShopView });
  activity({ popups: { ArenaRankView: RankView }, look: { Help: ShopView } });`,
);

test('the table of screens has those of controllers and of records', () => {
  expect(Object.fromEntries(screensIn([controller]))).toEqual({
    Shop: "typeof import('../src/arena/ShopView').ShopView",
    ArenaRankView: "typeof import('@/common/Rank').Rank",
  });
});

// Row is named by an attribute and Box by its own tag, so both ways of using a component are
// covered.
test('a cell or component that nobody registers is named with its line', () => {
  const skin = new SourceFile(
    'A.xml',
    '<arena:Star/>\n<List itemCell="arena:Row"/>\n<arena:Box></arena:Box>',
  );
  expect(unregisteredComponents([skin], [controller])).toEqual([
    'A.xml:2: no registerComponents names arena:Row',
    'A.xml:3: no registerComponents names arena:Box',
  ]);
});

// A page in the lanterns folder opens the shop, which clears that record. Flowers has no such
// page, and its `shop` stands on the third line.
test('a holiday whose shop nothing opens is named with its line', () => {
  const record = (folder: string) =>
    new SourceFile(`src/${folder}/${folder}.ts`, 'holiday({\n  tabs: [],\n  shop: holidayShop({}),\n});');
  const page = new SourceFile(
    'src/lanterns/GameView.ts',
    'this.tap(this.shopBtn, () => openShop(this.event));',
  );
  expect(unopenedShops([record('lanterns'), page, record('flowers')])).toEqual([
    'src/flowers/flowers.ts:3: no page of this holiday opens its shop: let a button call openShop(this.event), or list the shop in tabs',
  ]);
});

// LEVEL is followed to 174, whose text has the gaps {0} and {1}, so one value is too few. The call
// with `...values` is not reported, nor is text 1, which the table lacks.
test('a text that gets too few values is named with its line', () => {
  const screen = new SourceFile(
    'A.ts',
    `import { tr } from '@/framework/tr';
    const LEVEL = 174;
    const TEXTS = { place: 975 } as const;
    tr(LEVEL, 1, 2); trRich(TEXTS.place, ...values); tr(LEVEL, 1);
    tr(TEXTS.place); toast(975); tr(1);`,
  );
  expect(openGaps([screen], { 174: '{0}/{1}', 975: '第{0}名' })).toEqual([
    'A.ts:4: LEVEL needs 2 values, not 1: text 174 reads "{0}/{1}"',
    'A.ts:5: TEXTS.place needs 1 values, not 0: text 975 reads "第{0}名"',
    'A.ts:5: 975 needs 1 values, not 0: text 975 reads "第{0}名"',
  ]);
});
