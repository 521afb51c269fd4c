/*
 * Checks first how modules are put together, on small ones made up here, and then whether the real
 * modules agree with each other. The later tests mostly load the content anew, join rows of
 * several tables by id, name or link, and expect the list of offenders to be empty, so that a
 * failure prints the culprits. Many first make sure that there was something to check, since an
 * empty list would pass too.
 */
import { basename } from 'node:path';
import { expect, test } from 'vitest';
import { ItemIds } from '@/common/config/ItemIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { toPairList } from '@/framework/helpers/rewards';
import type { GoodsEntry } from '@/game/module/player/shop/ShopBodies';
import { figureSheet } from './art/figures/figureClips';
import type { PictureWish } from './art/pictures';
import { Wishes } from './art/Wishes';
import { collect, readContent, textClashes } from './content';
import { range } from './growth';
import { defineSandbox, type Player, type Row } from './module';
import items from './modules/common/common-items';
import turnjob from './modules/growth/turnjob';
import { GROWING, usesLeft } from './modules/player/pack';
import shop from './modules/player/shop';

/**
 * Title and picture share one name on purpose: `collect` has to join the words of the one with the
 * kind of the other.
 */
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

test('a row that is defined twice names both files', () => {
  // The second row is empty, yet it clashes: table and key alone decide, not what the rows hold.
  // The file that comes first in the object is named as the owner.
  expect(() => collect({ 'arena.ts': arena, 'rank.ts': { tables: { item_item: { 1001: {} } } } })).toThrow(
    'row of item_item 1001 is defined in arena.ts and in rank.ts',
  );
});

test('of a text or title that is defined again, the first holds', () => {
  const rank = { texts: { 9172: '挑战' }, titles: { jjc_fonts_title_png: '竞技' } };
  // Only the words are compared here; the picture also keeps its kind, which `toMatchObject` lets
  // pass.
  expect(collect({ arena, rank })).toMatchObject({
    texts: { 9172: '开始挑战' },
    pictures: { jjc_fonts_title_png: { text: '论剑台' } },
  });
});

test('texts of one id must read the same, and so must titles of one picture', () => {
  // Text 1 reads the same in both files and so must yield no line, while text 2 and the title
  // differ.
  const modules = {
    'arena.ts': { texts: { 1: '{0}胜{1}', 2: '第{0}名' }, titles: { jjc_fonts_title_png: '论剑台' } },
    'rank.ts': { texts: { 1: '{0}胜{1}', 2: '榜首' }, titles: { jjc_fonts_title_png: '竞技' } },
  };
  expect(textClashes(modules)).toEqual([
    'text 2 reads "第{0}名" in arena.ts, but "榜首" in rank.ts: find words that fit both',
    'title jjc_fonts_title_png reads "论剑台" in arena.ts, but "竞技" in rank.ts: name a picture of its own',
  ]);
});

test('the files of all modules fit together', async () => {
  // Loading is a check in itself, because `readContent` ends in `collect`, which throws at a row
  // that is defined twice.
  const { modules } = await readContent();
  const names = Object.keys(modules).map((path) => basename(path));
  // A name whose first place isn't its own has occurred before. Folders don't tell files apart
  // here, and the common `texts.ts` counts as well.
  expect(names.filter((name, place) => names.indexOf(name) !== place)).toEqual([]);
});

test('features are promised for the level and day at which they really open, and then announced', async () => {
  const { tables = {} } = collect((await readContent()).modules);
  // A setting without a row counts as 1, which stands for the first level or the first day.
  const setting = (table: string, key: string) => Number(tables[table]?.[key]?.value ?? 1);
  const gates: Record<string, [level: number, day: number]> = {
    历练: [setting('avatar_init', 'condLv'), 1],
    仙盟: [setting('legion_init', 'leagueOpen'), 1],
    ...Object.fromEntries(
      Object.entries({
        ...{ 法宝: 'fabao', 神兵: 'weapon', 灵宝: 'soultreasure', 剑灵: 'sword' },
        ...{ 神灵: 'god', 灵童: 'child', 法阵: 'circle' },
        ...{ 斗法天梯: 'arena', 绝地求仙: 'wanxian', 仙道大会: 'immmatch' },
      }).map(([name, module]) => [
        name,
        [setting(`${module}_init`, 'openLv'), setting(`${module}_init`, 'openDay')],
      ]),
    ),
  };
  // Rows with names that aren't gates are passed over. Level and day must be numbers in these
  // tables, as a string wouldn't equal the number from the settings.
  const told = (table: string) =>
    Object.fromEntries(
      Object.values(tables[table] ?? {}).flatMap(({ name, lv, day }) =>
        String(name) in gates ? [[name, [lv, day]]] : [],
      ),
    );
  expect(told('systemadv_overview')).toEqual(gates);
  // The tournament isn't behind a button of the menu, to which an announcement leads.
  const { 仙道大会: _, ...announced } = gates;
  expect(told('openguide_base')).toEqual(announced);
});

test('what names the market as its source is sold there, or taught by a book that is', async () => {
  const { tables = {} } = collect((await readContent()).modules);
  // The four stores become one list by row key, so of rows with the same key the one from the
  // later store would hold.
  const goods = Object.assign({}, ...[1, 2, 3, 4].map((store) => tables[`store_store${store}`]));
  // A place that holds something else each day has nothing for good.
  const places = shop.state?.({} as Player) as { goods: Record<string, GoodsEntry> };
  const sold = Object.values(places.goods).flatMap(({ g, d }) => (d < 0 ? Number(goods[g]?.item) : []));
  // For a book, `param` is the id of the method it teaches. What other goods yield here does no
  // harm, since the list below only has to contain the methods sought.
  const taught = sold.map((id) => Number(tables.item_base?.[id]?.param));
  // The end of the pattern keeps longer numbers out: if the view were 12, ":12;" and a closing
  // ":12" would match, but ":123" wouldn't.
  const from = new RegExp(`:${ViewMapingIndex.Shop}(;|$)`);
  const named = (table: string) =>
    Object.keys(tables[table] ?? {}).filter((id) => from.test(String(tables[table]?.[id]?.link)));
  for (const table of ['item_base', 'fabao_item', 'weapon_item'])
    expect(sold).toEqual(expect.arrayContaining(named(table).map(Number)));
  expect(taught).toEqual(expect.arrayContaining(named('method_base').map(Number)));
});

test('nothing sells for more stones than it costs at the market', async () => {
  const { tables = {} } = collect((await readContent()).modules);
  const goods = [1, 3].flatMap((store) => Object.values(tables[`store_store${store}`] ?? {}));
  // A lot of 5 that costs 60, of things that sell for 10 each, gains 5 × 10 − 60 = −10. A number
  // of zero or none counts as one piece.
  const gain = ({ item, price, number }: Row) =>
    Number(tables.item_base?.[Number(item)]?.sell ?? 0) * Number(number || 1) - Number(price);
  expect(goods.length).toBeGreaterThan(0);
  // Breaking even is refused as well, so a price has to lie above what the lot sells for.
  expect(goods.filter((row) => gain(row) >= 0)).toEqual([]);
});

test('clothes that the wardrobe seeks at the market lie on a floor that a beginner reaches', async () => {
  const { tables = {} } = collect((await readContent()).modules);
  const sought = Object.values(tables.fashion_clothing ?? {}).filter(
    ({ go, sell }) => go === ViewMapingIndex.Shop && !sell,
  );
  // Goods are turned into names, because the `target` of a garment is compared as a name and not
  // as an id.
  const atHand = [1, 2, 3, 4]
    .flatMap((store) => Object.values(tables[`store_store${store}`] ?? {}))
    .filter(({ floor }) => floor === 1)
    .map(({ item }) => tables.item_base?.[Number(item)]?.name);
  expect(sought.length).toBeGreaterThan(0);
  expect(atHand).toEqual(expect.arrayContaining(sought.map(({ target }) => target)));
});

test('what growing stronger costs leads to where it is had', async () => {
  const { tables = {} } = collect((await readContent()).modules);
  // Each cost is a string of pairs whose `k` is an id. Ids without a row in `item_base` drop out,
  // so only things from that table need a link.
  const costs = ['equip_strpro', 'equip_advpro', 'circle_lv', 'circle_stage', 'sword_upgrade', 'god_piece_lv']
    .flatMap((table) => Object.values(tables[table] ?? {}))
    .flatMap(({ cost }) => toPairList(String(cost)).map(({ k }) => tables.item_base?.[k]))
    .filter((item) => item !== undefined);
  expect(costs.length).toBeGreaterThan(0);
  // A link has to hold a colon followed by a digit from 1 to 9; ":0" fails, and so does a row
  // without a link.
  expect(costs.filter(({ link }) => !/:[1-9]/.test(String(link)))).toEqual([]);
});

test('what magic treasures take is had before the furnace of the immortals opens', async () => {
  const { tables = {} } = collect((await readContent()).modules);
  const leadsTo = (view: number) => (item: Row) => String(item.link).includes(`:${view}`);
  const forged = Object.values(tables.fabao_item ?? {}).filter(leadsTo(ViewMapingIndex.SmeltTreasure));
  expect(forged.length).toBeGreaterThan(0);
  // One link may name several places, so a thing from the furnace passes if the market stands in
  // its link too.
  expect(forged.filter((item) => !leadsTo(ViewMapingIndex.Shop)(item))).toEqual([]);
});

test('every method leads to the sects, which teach it', async () => {
  const { tables = {} } = collect((await readContent()).modules);
  const lessons = Object.values(tables.sects_skill ?? {}).filter(({ skilltype2 }) => skilltype2 === 1);
  const taught = new Set(lessons.map(({ magic }) => magic));
  const methods = Object.values(tables.method_base ?? {});
  expect(methods.length).toBeGreaterThan(0);
  // Either lack makes a method an offender: no lesson with its id, or no link to the sects with a
  // number from 1 up. The set compares strictly, so `magic` and `id` must be of the same type.
  expect(methods.filter(({ id, link }) => !taught.has(id) || !/门派传授:[1-9]/.test(String(link)))).toEqual(
    [],
  );
});

test('every herb, ore and talisman says what is made of it', () => {
  const rows = Object.values(items.tables?.item_base ?? {});
  const materials = rows.filter(
    ({ id, maintype }) => [2, 3, 4].includes(Number(maintype)) && Number(id) < 2000,
  );
  expect(materials.length).toBeGreaterThan(0);
  expect(materials.filter(({ desc }) => !String(desc).includes('可用来'))).toEqual([]);
});

test('whatever adds to an attribute for good does so only so often', async () => {
  const { tables = {} } = collect((await readContent()).modules);
  const taken = Object.values(tables.item_base ?? {}).filter(({ effecttype }) =>
    GROWING.includes(Number(effecttype)),
  );
  expect(taken.length).toBeGreaterThan(0);
  // Asks for somebody who has used nothing yet, which gives the full allowance. Anything but a
  // finite number, such as Infinity for no limit, makes the thing an offender.
  const left = ({ id }: Row) => usesLeft(Number(id), { uses: {}, eps: [] }, { tables });
  expect(taken.filter((row) => !Number.isFinite(left(row)))).toEqual([]);
});

test('no two things in the bag share a name', async () => {
  const { tables = {} } = collect((await readContent()).modules);
  const names = ['item_base', 'item_resource', 'fabao_item'].flatMap((table) =>
    Object.values(tables[table] ?? {}).map(({ name }) => name),
  );
  // The three tables are searched as one list, so a treasure may not bear the name of an item
  // either. Two rows without a name would clash as well.
  expect(names.filter((name, place) => names.indexOf(name) !== place)).toEqual([]);
});

test('no store asks more of the same money for a thing than another', async () => {
  const { tables = {} } = collect((await readContent()).modules);
  // The stores of the mortals, and those of the immortals.
  for (const stores of [range(1, 4), range(5, 8)]) {
    const prices = new Map<string, Set<number>>();
    for (const store of stores)
      for (const { item, price, number } of Object.values(tables[`store_store${store}`] ?? {})) {
        // The currency is part of the key, so the same thing may have unrelated prices in
        // different money.
        const key = `${item} for ${tables.store_init?.[`currency${store}`]?.value}`;
        // Prices are compared by the piece: 5 for 50 and 1 for 10 both come to 10, which the set
        // keeps once. A second value in the set means that two offers differ.
        prices.set(key, (prices.get(key) ?? new Set<number>()).add(Number(price) / Number(number ?? 1)));
      }
    expect(prices.size).toBeGreaterThan(0);
    expect([...prices].filter(([, asked]) => asked.size > 1)).toEqual([]);
  }
});

test('no picture that a table names bears a word that is missing', async () => {
  const { tables = {}, pictures } = collect((await readContent()).modules);
  const wishes = new Wishes(pictures ?? {});
  // Looks through the values of all rows, whatever their column, and lets the ending of a name
  // tell which of them are pictures.
  const named = Object.values(tables).flatMap((table) =>
    Object.values(table).flatMap((row) => Object.values(row)),
  );
  const texts = named
    .filter((value): value is string => /^\w+_(png|jpg)$/.test(String(value)))
    .flatMap((name) => wishes.of(name).text ?? []);
  expect(texts.length).toBeGreaterThan(0);
  // Words put together from an absent name or a failed sum would bear "undefined" or "NaN" in
  // their text.
  expect(texts.filter((text) => /undefined|NaN/.test(text))).toEqual([]);
});

test('nothing in the bag looks like one of the things that everybody has', async () => {
  const { tables = {}, pictures = {} } = collect((await readContent()).modules);
  // A look is the icon together with its tone, so two things may share an icon if their tones
  // differ. Things without a rule for their picture would all look alike.
  const lookOf = ({ icon }: Row) => {
    const { icon: sign, tone } = (pictures[String(icon)] ?? {}) as PictureWish;
    return `${sign} ${tone}`;
  };
  const common = Object.keys(items.tables?.item_base ?? {});
  const taken = [
    ...common.map((id) => lookOf(tables.item_base![id]!)),
    ...[ItemIds.stone, ItemIds.gold].map((id) => lookOf(tables.item_resource![id]!)),
  ];
  const others = Object.entries(tables.item_base ?? {}).filter(([id]) => !common.includes(id));
  expect(others.length).toBeGreaterThan(0);
  expect(others.flatMap(([, item]) => (taken.includes(lookOf(item)) ? [item.name] : []))).toEqual([]);
});

test('phones take the sheets of all figures', async () => {
  const { pictures, tables } = await readContent();
  const wishes = new Wishes(pictures);
  const figures = new Set(Object.values(tables.skin_skin ?? {}).map(({ picture }) => String(picture)));
  // Guards against an empty or wrong list, with which the loop below would prove nothing.
  expect([...figures]).toContain('lt_nan2');
  // That of the fight has the most pictures.
  for (const name of figures) expect(() => figureSheet(`${name}_attack`, wishes.of(name))).not.toThrow();
});

test('what is used from the bag lies there, not among the supplies that take no grid', async () => {
  const { modules } = await readContent();
  const things = collect(modules).tables.item_base ?? {};
  const supplied = Object.values(modules).flatMap(({ supplies = '', firstSupplies = '' }) =>
    toPairList(`${supplies};${firstSupplies}`),
  );
  // Supplies whose id has no row in `item_base` pass, since only a row there can be marked as
  // usable.
  expect(supplied.filter(({ k }) => things[k]?.canuse)).toEqual([]);
});

test.each([
  ['修道', 10383, 10369],
  ['修魔', 10382, 10368],
  ['修仙', 10384, 10367],
])('who %s is hurt less by those whom he hurts more', (_path, counter, reduce) => {
  const { texts = {} } = turnjob;
  // Takes the three characters between 对 and 伤害 in the one text and seeks them between 受 and 伤害 in
  // the other. If the first text doesn't fit the pattern, "undefined" is sought instead, and the
  // test fails.
  const others = texts[counter]?.match(/对(...)伤害/)?.[1];
  expect(texts[reduce]).toContain(`受${others}伤害`);
});
