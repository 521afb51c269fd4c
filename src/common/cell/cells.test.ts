/*
 * Tests the rows and cells of lists by giving them data and reading back their labels, pictures
 * and visibility. Before each test, small configs, an empty inventory and a bag with room are set
 * up, and toasts are collected as texts. Tests share these records and change them as they go,
 * such as by giving the player an item, and rely on the setup to reset them. Time moves only where
 * a test advances the clock.
 */
import '@test/theme';
import '../components';
import { Container, type FederatedPointerEvent } from 'pixi.js';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { clock } from '@/engine/clock';
import { markStage } from '@/engine/ui/Box';
import { pictures } from '@/engine/ui/pictures';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { AvatarConfig } from '../config/AvatarConfig';
import { DataIdKind } from '../config/DataIdKind';
import { ItemConfig } from '../config/ItemConfig';
import { holdings } from '../item/holdings';
import { CommRewardItem } from './CommRewardItem';
import { CommShopItem } from './CommShopItem';
import { CommShopItem2 } from './CommShopItem2';
import { HefuTaskItem } from './HefuTaskItem';
import { type ExchangeData, SectExchangeItem } from './SectExchangeItem';
import { ShenbingIconBase } from './ShenbingIconBase';
import { ShenhunTextItem } from './ShenhunTextItem';

const said: string[] = [];
const held: Record<number, number> = {};
let root: Container;

/**
 * Emits the event on the button itself, without a hit test. So it also reaches a hidden button,
 * which the attempts on a used up exchange below depend on.
 */
const tap = (button: Container) => button.emit('pointertap', {} as FederatedPointerEvent);

beforeEach(() => {
  pictures.load = () => Promise.resolve(undefined);
  clock.manual();
  const texts = [
    123, 128, 129, 130, 131, 132, 133, 405, 925, 1029, 3141, 3145, 3561, 6066, 7154, 9232, 9233, 11214, 11215,
  ];
  // Each text consists of its id and two placeholders, so a result tells which text was chosen and
  // with what: "128(1,3)" is text 128 with 1 and 3. A placeholder without an argument stays
  // visible, as in "925(0,{1})".
  AvatarConfig.initConfig({
    avatar_localstrings: Object.fromEntries(texts.map((id) => [id, { value: `${id}({0},{1})` }])),
    avatar_quality: { 3: { quaimage: 'green_png' } },
  });
  ItemConfig.initConfig({
    item_base: {
      1: { type: DataIdKind.ITEM, icon: 'pill_png', quality: 3 },
      2: { type: DataIdKind.ITEM, icon: 'jade_png', name: '九转还魂造化金丹' },
    },
  });
  said.length = 0;
  services.toast = (text) => void said.push(String(text));
  Object.assign(held, { 1: 0, 2: 0 });
  // The count is looked up at each call, so a test only has to change held to make the player
  // richer.
  holdings.counts.set(DataIdKind.ITEM, (id) => held[id] ?? 0);
  holdings.bag.hasSpace = () => true;
  root = new Container();
  markStage(root);
});

afterEach(() => root.destroy({ children: true }));

/**
 * Two of item 1 for five of item 2, had once out of three times.
 */
const exchange: ExchangeData = { id: 7, reward: '1:2', dedicate: '2:5', num: 3, hasExchange: 1 };

// The limit is the expected text, or false where the label is hidden. A count that comes as the
// string "3" must work like a number. With 4 of 3 already had, what is left shows as 0, not as -1.
// With 1 of 3 had, 2 are left.
test.each<[what: string, data: Partial<ExchangeData>, limit: string | false, button: boolean]>([
  ['so many of so many', {}, '128(1,3)', true],
  ['used up', { hasExchange: '3' }, '129(3,3)', false],
  ['no limit', { num: 0 }, false, true],
  ['no limit, said so', { num: -1, isShowNoLimit: true }, '3561({0},{1})', true],
  ['how often is left; the server refuses', { limit: 2, hasExchange: 4 }, '925(0,{1})', true],
  ['how many are left', { limit: 2, isShowCount: true }, '7154(2,{1})', true],
  ['locked', { lockStr: '飞升后开启' }, '飞升后开启', true],
])('the limit of an exchange: %s', (_, data, limit, button) => {
  const row = root.addChild(new SectExchangeItem());
  row.data = { ...exchange, ...data };
  expect([row.exchangLb.visible && String(row.exchangLb.textFlow), row.exchangeBtn.visible]).toEqual([
    limit,
    button,
  ]);
});

test('an exchange checks limit, costs and bag in this order before it asks its screen', () => {
  const exchangeFunc = vi.fn();
  const row = root.addChild(new SectExchangeItem());
  // Makes one attempt with fresh data and returns the id of the first toast, or undefined if there
  // was none. The second that passes keeps the button from refusing the tap as a repeated one.
  const attempt = (data: Partial<ExchangeData> = {}) => {
    said.length = 0;
    clock.advance(1000);
    row.data = { ...exchange, exchangeFunc, ...data };
    tap(row.exchangeBtn);
    return said[0]?.split('(')[0];
  };
  // The bag is full from the start, so the refusals about the limit and the costs prove that those
  // are checked before it.
  holdings.bag.hasSpace = () => false;
  expect(attempt({ hasExchange: 3 })).toBe('133');
  expect(attempt({ hasExchange: 3, isNoDayReset: true })).toBeUndefined();
  expect(attempt()).toBe('132');
  // Exactly the five that the exchange costs, so only the bag is left to refuse.
  held[2] = 5;
  expect(attempt()).toBe('3141');
  expect(exchangeFunc).not.toHaveBeenCalled();
  holdings.bag.hasSpace = () => true;
  expect([attempt(), exchangeFunc.mock.calls]).toEqual([undefined, [[row.data]]]);

  // The function is static and so shared by all rows, which is why it is put back at the end. This
  // exchange is both learned and used up, and being learned wins: only its picture shows.
  SectExchangeItem.isLearned = (id) => id === 1;
  row.data = { ...exchange, hasExchange: 3 };
  expect([row.overImg, row.saleOutImg, row.exchangeBtn, row.exchangLb].map(({ visible }) => visible)).toEqual(
    [true, false, false, false],
  );
  SectExchangeItem.isLearned = () => false;
});

test('a shop row asks the bag, then one of its callbacks; with a title the price is on its button', () => {
  const [callback, callback2] = [vi.fn(), vi.fn()];
  const [row, titled] = [root.addChild(new CommShopItem()), root.addChild(new CommShopItem2())];
  const data = {
    exchange: { i: 1, c: 1 },
    needItem: [
      { i: 2, c: 30 },
      { i: 1, c: 4 },
    ],
    callback2,
  };
  // Both callbacks are given here, and only the first may run.
  row.data = { ...data, callback };
  holdings.bag.hasSpace = () => false;
  tap(row.exchangeBtn);
  // The full bag stops the tap with a single toast before either callback is reached.
  expect([callback.mock.calls.length, said.length]).toEqual([0, 1]);
  holdings.bag.hasSpace = () => true;
  clock.advance(1000);
  tap(row.exchangeBtn);
  // The player holds none of item 2 and the callback runs all the same: the row checks the bag
  // only, and the costs are left to the callback.
  expect([callback.mock.calls.length, callback2.mock.calls.length]).toEqual([1, 0]);

  titled.data = data;
  tap(titled.exchangeBtn);
  expect(callback2.mock.calls).toEqual([[titled.data]]);
  const button = () => [titled.exchangeBtn.label, titled.exchangeBtn.imgRes];
  // Of the two costs only the first, 30 of item 2, fits on the button.
  expect(button()).toEqual(['30', 'jade_png']);
  titled.data = { exchange: data.exchange, num: 6, isSellOut: true };
  // Without a cost the button shows num, and the picture of the earlier cost must be gone.
  expect([...button(), titled.exchangeBtn.visible]).toEqual(['6', '', false]);
  titled.data = { exchange: data.exchange, btnLb: '免费' };
  // Without num the label of the record is ignored, and the usual text 405 appears.
  expect(button()[0]).toMatch('405');
});

test.each([
  [2, false, 'txzz_img_pm2_png', ''],
  ['3', false, 'txzz_img_pm3_png', ''],
  ['3-5', false, '', '3-5'],
  [11, false, '', '11'],
  [1, true, '', '1'],
])('the place of a reward: %s', (txt, isStr, medal, text) => {
  const row = root.addChild(new CommRewardItem());
  // The row first shows the medal of place 1, so the second record also proves that an earlier
  // medal or text is cleared.
  row.data = { txt: 1, reward: [] };
  row.data = { txt, isStr, reward: [] };
  expect([row.rankImg.source, String(row.rankLb.textFlow)]).toEqual([medal, text]);
});

test('a goal that is reached is claimed, any other is led to', () => {
  const row = root.addChild(new HefuTaskItem());
  // Returns the ids of the button's text and the progress line. 5 of 5 is reached and gives 1029
  // to claim; 3 of 5 gives 6066 to go there. A missing cur counts as 0.
  const label = (cur?: number) => {
    row.data = { event: '', cur, needMax: 5, iconList: [] };
    return [row.getBtn.label.split('(')[0], String(row.proLb.textFlow)];
  };
  expect([label(5), label(3), label()]).toEqual([
    ['1029', '11214(5,/5)'],
    ['6066', '11215(3,/5)'],
    ['6066', '11215(0,/5)'],
  ]);
});

test('an attribute line wears the skin of its record', () => {
  const line = root.addChild(new ShenhunTextItem());
  const look = () => [line.skinName, line.valueLb.text, line.bgImg.visible, line.valueLb.textAlign];
  // A value of 0 must appear as "0" and not as an empty label.
  line.data = { name: '攻击', value: 0, noBg: true };
  expect(look()).toEqual(['ShenhunTextItemSkin', '0', false, 'left']);
  // This record doesn't mention noBg, so the strip that the one before has hidden must come back
  // along with the new skin.
  line.data = { name: '攻击', value: '5%', skinName: 'SwordAttrItemSkin' };
  expect(look()).toEqual(['SwordAttrItemSkin', '5%', true, 'right']);
});

test('the items of a draw come one after another, or all at once on request', () => {
  // The draw starts in 50 ms. The cells then wait 50, 250 and 450 ms for their flash, and their
  // items follow 150 ms later, at 200, 400 and 600.
  const time = clock.timeOfDay() + 50;
  const cells = [0, 1, 2].map((index) => {
    const cell = root.addChild(new ShenbingIconBase());
    cell.data = { data: { item: { i: 1, c: 3 }, showNum: false, bgStr: 'prize_png' }, index, time };
    return cell;
  });
  const shown = (milliseconds = 0) => {
    clock.advance(milliseconds, 10);
    return cells.filter(({ bodyGp }) => bodyGp.visible).length;
  };
  // The clock stands at 0, 190, 210 and 410 here, just before or after an item is due.
  expect([shown(), shown(190), shown(20), shown(200)]).toEqual([0, 0, 1, 2]);
  // The record has showNum set to false, yet the number is visible, because the cell goes by the
  // item's count of 3.
  expect([cells[0]!.icon.numLb.visible, cells[0]!.icon.numLb.text]).toEqual([true, '3']);
  // Also in a frame that all prizes share, its rarity is seen.
  expect([cells[0]!.icon.frameImg.source, cells[0]!.rarityImg.source]).toEqual(['prize_png', 'green_png']);
  // At 410 ms this cell isn't due before 600, so only isShow can bring it out. Its frame is the
  // same as that of its rarity, which is therefore not drawn a second time.
  cells[2]!.data = { ...cells[2]!.data, data: { item: { i: 1, c: 3 }, bgStr: 'green_png' }, isShow: true };
  expect(cells[2]!.rarityImg.source).toBe('');
  expect(shown()).toBe(3);
  cells[2]!.data = { ...cells[2]!.data, data: { item: { i: 2, c: 1 } } };
  const { nameLb } = cells[2]!.icon;
  // The long name has to fit on two lines without being cut, which depends on the height that the
  // cell allows its label.
  expect([nameLb.lines.length, nameLb.isCut]).toEqual([2, false]);
  // A cell that is used again later has nothing to wait for.
  cells[1]!.data = { ...cells[1]!.data };
  // The clock is 360 ms past the start of the draw, so the wait of cell 1 comes to 200 - 360 =
  // -160, and a negative wait shows the item at once.
  expect(shown()).toBe(3);
  const open = vi.spyOn(App.ViewManager, 'open').mockReturnValue(undefined);
  tap(cells[0]!.icon.baseGp);
  // The player holds none of item 1, so the 3 can only be the number won.
  expect(open.mock.calls).toEqual([[ViewConst.ItemDetail, { k: 1, v: 3 }]]);
});
