/*
 * Checks the growth widgets and the helpers around them, the pure functions by small tables of
 * cases and the components by what they show after a few ticks. Time moves only when a test
 * advances the manual clock. Taps, toasts and popups leave their traces in the shared `happened`,
 * which is emptied before each test, so its order is the order of events.
 */
import { helps, says } from '../shortage';
import '@test/theme';
import '../components';
import { Container } from 'pixi.js';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { clock } from '@/engine/clock';
import { stage } from '@/engine/Stage';
import { Rich } from '@/engine/text/Rich';
import { markStage } from '@/engine/ui/Box';
import { Image } from '@/engine/ui/Image';
import { Label } from '@/engine/ui/Label';
import { pictures } from '@/engine/ui/pictures';
import { Table } from '@/framework/config/Table';
import { Countdown } from '@/framework/module/Countdown';
import { services } from '@/framework/services';
import { Scope } from '@/framework/view/Scope';
import type { ShenhunTextItem } from '../cell/ShenhunTextItem';
import { AvatarConfig } from '../config/AvatarConfig';
import { ItemUtils } from '../ItemUtils';
import { PopupQueue } from '../PopupQueue';
import { Slots } from '../picker/Slots';
import { UnitTicks } from '../picker/UnitTicks';
import { SettleTimer } from '../SettleTimer';
import { CostRow } from './CostRow';
import { columnsOf } from './columns';
import { typeOut } from './effects';
import { type FetterRow, fettersOf } from './Fetter';
import { GiftShop } from './GiftShop';
import { placeTip } from './placeTip';
import { StepButton } from './StepButton';
import { type StepRule, step } from './step';
import { takeStep } from './takeStep';
import { UpgradePanel } from './UpgradePanel';
import { usefulCount } from './usefulCount';

/**
 * The second argument of `step` tells how many of an item are held; here it is five of whichever
 * is asked for.
 */
const holdingFive = (rule: StepRule) => step(rule, () => 5);
const happened: string[] = [];

/**
 * Goes in steps of 10 ms and yields after each, so that promise callbacks run between ticks. One
 * big advance would fire the timers before any awaited answer could be taken in.
 */
async function pass(milliseconds: number): Promise<void> {
  for (let passed = 0; passed < milliseconds; passed += 10) {
    clock.advance(10);
    await Promise.resolve();
  }
}

beforeEach(() => {
  pictures.load = () => Promise.resolve(undefined);
  clock.manual();
  // Attributes 1 and 2 are called "a" and "b"; the columns test reads these names.
  AvatarConfig.initConfig({ avatar_attribute: { 1: { name: 'a', show: 1 }, 2: { name: 'b', show: 1 } } });
  happened.length = 0;
  // A text id arrives here as the id in braces, so `says(6)` is recorded as "{6}".
  services.toast = (text) => void happened.push(String(text));
});
// This undoes spies such as the one on `ItemUtils.showTips`. The plain assignments to
// `services.toast` and `pictures.load` are not spies and stay until `beforeEach` sets them again.
afterEach(() => void vi.restoreAllMocks());

// Five of each item are held. An item named twice is added up, so "1:3;1:3" needs six and fails; a
// price of 0 doesn't make up for another item that is short; `affordable` overrides the count,
// here five held against nine.
test.each<[StepRule, boolean]>([
  [{ cost: '1:5' }, true],
  [{ cost: '1:3;1:3' }, false],
  [
    {
      cost: [
        { k: 1, v: 0 },
        { k: 2, v: 6 },
      ],
    },
    false,
  ],
  [{ cost: '-1' }, true],
  [{ cost: { k: 1, v: 9 }, affordable: true }, true],
  [{ cost: '1:1', blocked: true }, false],
  [{ top: true }, false],
])('the step %j is ready: %s', (rule, ready) => expect(holdingFive(rule).ready).toBe(ready));

// A block is told before a shortage: with six needed and five held, "no" is the only message. At
// the top a tap does nothing at all.
test.each<[StepRule, string[]]>([
  [{ cost: '1:5' }, ['taken']],
  [{ cost: '1:6' }, ['{6}']],
  [{ cost: '1:6', blocked: 'no' }, ['no']],
  [{ top: true }, []],
])('a tap on the step %j does %j', (rule, expected) => {
  takeStep(holdingFive(rule), () => happened.push('taken'), says(6));
  expect(happened).toEqual(expected);
});

test('what is short is named, and unless no more is asked for, its store or its details open', () => {
  vi.spyOn(ItemUtils, 'showTips').mockImplementation((id) => void happened.push(`item ${id}`));
  for (const shortage of [says(6), helps(7), undefined])
    takeStep(holdingFive({ cost: '1:6' }), () => {}, shortage);
  // Two of the three shortages leave two entries, first the message and then the details of item
  // 1. `says` leaves only its message, and with no shortage given the message is text 13310.
  expect(happened).toEqual(['{6}', '{7}', 'item 1', '{13310}', 'item 1']);
});

// A step that is blocked or can't be paid keeps its button usable, since the tap is what tells the
// reason. Only the top turns it off here.
test.each<[StepRule, boolean]>([
  [{ cost: '1:6' }, true],
  [{ blocked: 'no' }, true],
  [{ top: true }, false],
])('the button of the step %j is in colour and takes taps: %s', (rule, isUsable) => {
  const button = new StepButton();
  const setGrey = vi.spyOn(button, 'setGrey');
  button.show(holdingFive(rule), { label: 'raise', run: () => {} });
  expect([button.enabled, setGrey.mock.lastCall]).toEqual([isUsable, [!isUsable]]);
});

test('a text that fills a line is read whole, however long', () => {
  const panel = Object.assign(new UpgradePanel(), { width: 600, height: 400 });
  stage.addChild(panel);
  const now = ['攻击 +120', '每次攻击有两成机会使目标眩晕一回合，并附加伤害'].map((text) => new Rich(text));
  panel.show({ step: step({}), now, next: now, button: { label: '', run: () => {} } });
  // The cells get their sizes in the layout, so the clock must move before they are measured.
  clock.advance(20);
  const [short, long] = panel.columns.leftAttr.list.cells as ShenhunTextItem[];
  expect([short!.height, long!.titleLb.isCut]).toEqual([40, false]);
  expect(long!.titleLb.width).toBeLessThan(long!.width);
  expect(long!.titleLb.height).toBeLessThan(long!.height);
  panel.removeFromParent();
});

test('an arrow shows where a cost of many items goes on', () => {
  const row = stage.addChild(Object.assign(new CostRow(), { width: 600 }));
  const arrowsFor = (count: number) => {
    row.showItems(Array.from({ length: count }, (_, i) => ({ item: { i, c: 1 } })));
    clock.advance(20);
    clock.advance(20);
    // Only direct children of the row are counted, so pictures inside the items don't matter.
    return row.children.filter((part) => part instanceof Image && part.visible).length;
  };
  expect([arrowsFor(2), arrowsFor(9)]).toEqual([0, 1]);
  row.removeFromParent();
});

test('the word of success rises above the numbers that have changed', () => {
  const panel = Object.assign(new UpgradePanel(), { y: 700, width: 600, height: 400 });
  stage.addChild(panel);
  panel.show({ step: step({}), now: '1:3', next: '1:4', button: { label: '', run: () => {} } });
  panel.celebrate();
  clock.advance(100);
  // The y is in the panel's own coordinates, where a negative one lies above its top edge. On a
  // stage 1100 high it would be 550 - 305 - 700 = -455.
  expect(panel.effectGp.y).toBeLessThan(-200);
  panel.removeFromParent();
});

test('of the steps towards a level only those that bring it are celebrated', () => {
  const panel = new UpgradePanel();
  const celebrated = [4, 5, 5].map((level) => {
    panel.show({ step: step({}), level, button: { label: '', run: () => {} } });
    // Takes away the effect of the round before, so that the length below tells of this call
    // alone.
    panel.effectGp.removeChildren();
    panel.celebrate();
    return panel.effectGp.children.length > 0;
  });
  // The panel starts from level 0 and compares each level with the one shown before: 4 > 0 and 5 >
  // 4 are celebrated, 5 > 5 is not.
  expect(celebrated).toEqual([true, true, false]);
});

// The step is made while nothing is held, yet the tap succeeds: `takeStep` must count again
// through the function, not trust what the step found when it was made.
test('a tap counts what the player holds by then', () => {
  let held = 0;
  const shown = step({ cost: '1:5' }, () => held);
  held = 5;
  takeStep(shown, () => happened.push('taken'));
  expect(happened).toEqual(['taken']);
});

test('zeros are filled in on the left, or dropped', () => {
  const line = (name: string, value: string) => ({ name, value });
  // Attribute 1 is only in the next column, so the first gets it as 0, while attribute 2 keeps its
  // own 3.
  expect(columnsOf({ now: '2:3', next: '1:4;2:5', zeros: 'fill' })[0]).toMatchObject([
    line('a', '0'),
    line('b', '3'),
  ]);
  // Without `next` the result has one column, not a second that is empty.
  expect(columnsOf({ now: '1:0;2:3', zeros: 'drop' })).toMatchObject([[line('b', '3')]]);
});

test('ticks stay with their items when the bag changes, and are cut to what is left', () => {
  let owned = [
    { k: 1, v: 2 },
    { k: 2, v: 3 },
    { k: 3, v: 1 },
  ];
  const ticks = new UnitTicks(() => owned);
  // Item 1 is filtered out, so the three units all come from item 2. With three ticked, a toggle
  // limited to three is refused.
  expect([ticks.fill(3, (item) => item !== 1), ticks.text]).toEqual([true, '2:3']);
  expect(ticks.toggle({ item: 3, unit: 0 }, 3)).toBe(false);
  owned = [
    { k: 1, v: 9 },
    { k: 2, v: 1 },
  ];
  expect([ticks.text, ticks.units.filter((unit) => ticks.has(unit))]).toEqual([
    '2:1',
    [{ item: 2, unit: 0 }],
  ]);
  // Twenty are asked for and only ten owned: all ten are ticked, and the answer is false.
  expect([ticks.fill(20), ticks.text]).toEqual([false, '1:9;2:1']);
});

test('what is taken out of its slot leaves a gap, which the next one fills', () => {
  const slots = new Slots(3, [7, 8]);
  // Taking out 7 empties the first slot, 1 goes there and 2 into the third. Then all three are
  // full, and 4 is refused.
  expect([7, 1, 2, 4].map((id) => slots.toggle(id))).toEqual([true, true, true, false]);
  expect(slots.ids).toEqual([1, 8, 2]);
});

test('fetters: the active first, then those to activate; raising asks the members of the next level', () => {
  const table = new Table<FetterRow>('fetter');
  const rows = [
    [1, 1, '1,9'],
    [2, 1, '1,2'],
    [3, 1, '1'],
    [3, 2, '1,2'],
    [4, 0, '2'],
    [4, 1, '1'],
  ] as const;
  table.fill({ fetter: rows.map(([gid, suitlv, suitid]) => ({ gid, suitlv, suitid, suitstar: suitlv })) });
  const ranks: Record<number, number> = { 1: 2, 2: 0 };
  // Level 0 counts as active and rank 0 as owned; only a missing entry means neither. So fetter 4
  // is listed among the active, and fetter 2 can be activated with member 2 at rank 0.
  const held: Record<number, number> = { 3: 1, 4: 0 };
  const fetters = fettersOf(table, { levelOf: (gid) => held[gid], rankOf: (id) => ranks[id] });
  expect(
    fetters.map(({ gid, lacking, canActivate, canRaise }) => [gid, lacking, canActivate, canRaise]),
  ).toEqual([
    [3, [2], false, false],
    [4, [], false, true],
    [2, [], true, false],
    [1, [9], false, false],
  ]);
});

test('a pack whose product is not sold, and the last one once it is bought, take no taps', () => {
  const shop = new GiftShop();
  shop.show([{ product: 404, items: '' }], 0);
  expect(shop.buyBtn.enabled).toBe(false);
  const pack = { name: 'last', items: '', price: { k: 1, v: 1 }, label: 1, buy: () => {} };
  shop.show([pack], 0);
  expect(shop.buyBtn.enabled).toBe(true);
  // The second argument passes the end of the list of one pack. The shop goes on showing that last
  // pack, with its button off.
  shop.show([pack], 1);
  expect([shop.buyBtn.enabled, shop.buyBtn.label, shop.nameLb.text]).toEqual([false, '{10150}', 'last']);
});

// Below, the tip is centred under the target with a gap of 10: x = 300 + 50 - 100 = 250, y = 100 +
// 100 + 10 = 210. At y 900 it would end at 1210, beyond 1100, so it goes above: 900 - 10 - 200 =
// 690. With no room on the left it goes right, to 110, and its y of -50 is raised to 12.
test.each([
  [300, 100, 'below', { x: 250, y: 210 }],
  [300, 900, 'below', { x: 250, y: 690 }],
  [0, 0, 'left', { x: 110, y: 12 }],
] as const)('a tip at %i, %i wished %s stays on the screen', (x, y, side, place) => {
  const room = { width: 720, height: 1100 };
  expect(placeTip({ x, y, width: 100, height: 100 }, { width: 200, height: 200 }, room, side)).toEqual(place);
});

test('a new text stops the one that is being typed', async () => {
  const root = new Container();
  markStage(root);
  const [scope, label] = [new Scope(), root.addChild(new Label())];
  typeOut(scope, label, 'abcdefgh');
  await pass(60);
  // The first letter shows at once and the second after 50 ms.
  expect(label.text).toBe('ab');
  typeOut(scope, label, 'xy');
  await pass(600);
  // A size of 0 means that neither the stopped typing nor the finished one left a timer in the
  // scope.
  expect([label.text, scope.size]).toEqual(['xy', 0]);
});

test('a letter that is typed stays on its line as the next ones come', async () => {
  const root = new Container();
  markStage(root);
  const label = root.addChild(Object.assign(new Label(), { size: 20, width: 100 }));
  const lines = () => label.lines.map(({ pieces }) => pieces.map(({ text }) => text).join(''));
  typeOut(new Scope(), label, '一二三四五六七');
  await pass(300);
  // Five letters fit the width. The line break takes a turn of its own, so after six ticks the
  // count is 7: five letters, the break and one more.
  expect(lines()).toEqual(['一二三四五', '六']);
  await pass(50);
  // Once all is shown, the label holds the original text again, without the break put in while
  // typing.
  expect([lines(), label.text]).toEqual([['一二三四五', '六七'], '一二三四五六七']);
});

test('popups wait for each other', async () => {
  const queue = new PopupQueue();
  let close = () => {};
  const popup = (name: string) => () =>
    new Promise<void>((resolve) => {
      happened.push(name);
      close = resolve;
    });
  for (const name of ['a', 'b', 'c']) queue.add(popup(name));
  // The first popup must have opened during `add`, for `close` is a function without effect until
  // a popup sets it. Clearing the queue while "b" is open drops "c", but leaves "b" to be closed.
  close();
  await pass(20);
  queue.clear();
  close();
  await pass(20);
  expect(happened).toEqual(['a', 'b']);
});

test('the settle timer asks once for a time, never in a loop, never twice at a time, and once more without an answer', async () => {
  let answer = (_lost = false) => {};
  const ask = vi.fn(
    () =>
      new Promise<{ lost: boolean }>((resolve) => {
        answer = (lost = false) => resolve({ lost });
      }),
  );
  const timer = new SettleTimer(ask, { dueAtZero: true });
  const askedAfter = (milliseconds: number) => pass(milliseconds).then(() => ask.mock.calls.length);
  timer.follow(new Countdown(2));
  expect([await askedAfter(1900), await askedAfter(200)]).toEqual([0, 1]);
  timer.follow(new Countdown(1));
  // The second countdown runs out while the first question is still unanswered, so its own
  // question waits for the answer below.
  expect(await askedAfter(3000)).toBe(1);
  answer();
  expect(await askedAfter(100)).toBe(2);
  timer.follow(new Countdown(0));
  answer(true);
  // A lost answer is followed by one more question, the third. When that is lost too, five seconds
  // bring no other.
  expect(await askedAfter(5000)).toBe(3);
  answer(true);
  expect(await askedAfter(5000)).toBe(3);
  timer.follow(new Countdown(1));
  timer.stop();
  expect(await askedAfter(5000)).toBe(3);
});

// The lack is divided by what each unit makes up and rounded up: 42 / 5 gives 9. What is held caps
// it, but the result never falls below 1, even with nothing held or lacking. Where a unit brings
// 0, nothing is divided and all 7 held can be chosen.
test.each([
  [999, 42, 1, 42],
  [999, 42, 5, 9],
  [3, 42, 1, 3],
  [0, 42, 1, 1],
  [999, 0, 1, 1],
  [7, 42, 0, 7],
])(
  'of %i units held, for a lack of %i that each makes %i less, %i can be chosen',
  (held, lack, each, most) => {
    expect(usefulCount(held, lack, each)).toBe(most);
  },
);
