/*
 * Puts labels, buttons and reward rows on a stage, gives them records, taps and time, and checks
 * what they then show. Texts read as an id followed by its arguments, so '175:3,5' is text 175
 * with 3 and 5, and {1} marks an argument that was not given. Many tests fill one row several
 * times, because a cell that is used again must lose what its last record left behind. The stage
 * is made anew for every test, while the clock is shared and is moved by hand.
 */
import type { Container } from 'pixi.js';
import { beforeEach, expect, test, vi } from 'vitest';
import { commonStage } from '@test/common';
import { Touches } from '@test/Touches';
import { clock } from '@/engine/clock';
import { Palette } from '@/engine/Palette';
import type { Cell } from '@/engine/ui/Cell';
import { Group } from '@/engine/ui/Group';
import { Image } from '@/engine/ui/Image';
import { List } from '@/engine/ui/List';
import { scrollersIn } from '@/engine/ui/Scroller';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { BaseModel } from '@/framework/module/BaseModel';
import { services } from '@/framework/services';
import { TimerManager } from '@/framework/timer/TimerManager';
import { CommRewardItem } from '../cell/CommRewardItem';
import { DataIdKind } from '../config/DataIdKind';
import { holdings } from '../item/holdings';
import { CommRewardItem2 } from '../rank/CommRewardItem2';
import { CommBanTimeRender } from './CommBanTimeRender';
import { CommBottomRewardRender } from './CommBottomRewardRender';
import { CommGiftItem } from './CommGiftItem';
import { CommName } from './CommName';
import { CommTaskItem, type CommTaskItemData } from './CommTaskItem';
import { CountStepper } from './CountStepper';
import { IconText } from './IconText';
import { IconTextBtn } from './IconTextBtn';
import { SkipBtn } from './SkipBtn';
import { StarGrpView } from './StarGrpView';

let stage: Group;
const five = [1, 2, 3, 4, 5].map((c) => ({ item: { i: 1, c } }));

beforeEach(() => {
  stage = commonStage(174, 175, 192, 3377, 7144, 10502, 11157, 11214, 11215, 11718);
  // Spies end here, among them the fixed clock.now of the test with quick taps, which would
  // otherwise hold time still for the tests after it.
  vi.restoreAllMocks();
});

test('a cost reads differently when it can be paid, and a tap tells about the item', () => {
  const open = vi.spyOn(App.ViewManager, 'open').mockReturnValue(undefined);
  const line = stage.addChild(new IconText());
  const read = (...cost: Parameters<IconText['setCommCost']>) => {
    line.setCommCost(...cost);
    return line.getLab().text;
  };
  // Ten of item 1 and none of item 2 are held. Without texts of its own a cost takes 174 when it
  // can be paid and 175 when not, also for an amount given as a string. With them, the first
  // stands for enough and the second for too little: 10 of 5 gives 7144, 0 of 5 gives 11718.
  expect([read(1, 10), read(1, '11'), read(2, 5, 7144, 11718), read(1, 5, 7144, 11718)]).toEqual([
    '174:10,10',
    '175:10,11',
    '11718:0,5',
    '7144:10,5',
  ]);
  new Touches(stage.parent as Container).tap(10, 15);
  expect(open).toHaveBeenCalledWith(ViewConst.ItemDetail, 1);
});

test('a text that says how much the player holds follows the bag while it is shown', () => {
  let held = 3;
  const controller = new BaseController(ControllerConst.Pack, new BaseModel());
  // The bag is reduced to one number: the test assigns held and then notifies the model, as a
  // change of the bag would.
  holdings.counts.set(DataIdKind.ITEM, () => (controller.model ? held : 0));
  const row = stage.addChild(new Group());
  const [cost, price, amount] = [1, 2, 3].map(() => row.addChild(new IconText()));
  cost!.setCommCost(1, 5);
  price!.initItem(1, '5');
  amount!.setItemById(1, 7144);
  const shown = () => [cost, price, amount].map((line) => line!.getLab().text);
  // Only the cost and the amount depend on the bag; the plain price in the middle has to stay '5'
  // through every change.
  expect(shown()).toEqual(['175:3,5', '5', '7144:3,{1}']);
  held = 6;
  controller.model.notify();
  clock.frame();
  expect(shown()).toEqual(['174:6,5', '5', '7144:6,{1}']);
  stage.removeChild(row);
  held = 2;
  controller.model.notify();
  clock.frame();
  // Off the stage the line does not follow the bag: it still says 6 although 2 are held.
  expect(shown()[0]).toBe('174:6,5');
  stage.addChild(row);
  // Coming back to the stage is enough to catch up, without another notice or frame.
  expect(shown()[0]).toBe('175:2,5');
  // A large holding is written out in full and still compared as a number with the 5 that are
  // needed.
  held = 89_978_295;
  controller.model.notify();
  clock.frame();
  expect(shown()[0]).toBe('174:89978295,5');
});

test('a button with a cost shows what its present record says', () => {
  const button = stage.addChild(new IconTextBtn());
  button.data = { btnLb: '抽', itemId: 2, freeStr: '免费', btnScale: 0.5, btnRes: 'x_png' };
  expect([button.icon.includeInLayout, button.textLb.text, button.btn.scale.x, button.btn.bgStr]).toEqual([
    false,
    '免费',
    0.5,
    'x_png',
  ]);
  // This record leaves out the free text, the scale and the picture, so all three must fall back
  // to their defaults. The button's own label is empty because the cost is shown in its place.
  button.data = { btnLb: '抽', itemId: 2, needNum: 3 };
  expect([button.icon.visible, button.textLb.text, button.btn.scale.x, button.btn.bgStr]).toEqual([
    true,
    '',
    1,
    'com_btn_yellow_png',
  ]);
  expect(button.icon.getLab().text).toBe('11718:0,3');
  const price = (needNum: number) => {
    button.data = { btnLb: '抽', itemId: 2, needNum, onlyCost: true };
    return button.icon.getLab().textFlow.toString();
  };
  // With onlyCost the holding is left out. A price of 0 can be paid and stays plain, while 3 of an
  // item that is not held gets a colour.
  expect([price(0), price(3)]).toEqual(['0', expect.stringMatching(/color=.*>3</)]);
});

// Each row gives the record, the progress text, whether there is a button, and whether it glows.
// Reaching the goal picks text 11214 and the glow, 4 of 5 picks 11215 without it, and a task
// already received swaps its button for a picture. Without numbers there is no progress to show.
test.each<[Partial<CommTaskItemData>, string, boolean, boolean]>([
  [{ cur: 5, needMax: 5 }, '11214:5,/5', true, true],
  [{ cur: 4, needMax: 5, btnState: false }, '11215:4,/5', true, false],
  [{ cur: 5, needMax: 5, isReceive: true }, '11214:5,/5', false, false],
  [{}, '', true, false],
])('a task %o shows its progress and what can be done', (data, progress, hasButton, glows) => {
  const row = stage.addChild(new CommTaskItem());
  row.data = { event: '论剑', ...data };
  expect([row.proLb.visible ? row.proLb.text : '', row.getBtn.visible, row.receiveImg.visible]).toEqual([
    progress,
    hasButton,
    !hasButton,
  ]);
  expect(row.getBtn.children.some(({ name }) => name === 'fatxan_mc_txtx')).toBe(glows);
  expect(row.getBtn.enabled).toBe(data.btnState ?? true);
});

test('a task is gold to claim, jade to go and grey while it waits, in a row that is used again', () => {
  const row = stage.addChild(new CommTaskItem());
  // The three records go through one row in turn, so each colour must replace the one before. At 4
  // of 5 a label makes the button green and its absence gray; 5 of 5 makes it yellow.
  const looks = [{ cur: 4, btnLb: '前往' }, { cur: 4 }, { cur: 5 }].map((data) => {
    row.data = { event: '论剑', needMax: 5, ...data };
    return row.getBtn.bgStr;
  });
  expect(looks).toEqual(['com_btn_green_png', 'com_btn_gray_png', 'com_btn_yellow_png']);
});

test('quick taps on one place claim one task after another, and stop before what leads away', () => {
  const list = stage.addChild(new List());
  list.setCell(CommTaskItem);
  const done: string[] = [];
  const names = ['采药', '炼丹', '论剑', '云游'];
  const show = () => {
    // A claimed task drops out of the list, so the next one moves up under the finger.
    list.items = names
      .filter((name) => !done.includes(name))
      .map((name) => ({
        ...{ event: name, btnLb: name === '云游' ? '前往' : '领取', isClaimable: name !== '云游' },
        callback: () => done.push(name),
      }));
    clock.frame();
  };
  show();
  const touches = new Touches(stage.parent as Container);
  const { getBtn } = list.cellAt(0) as CommTaskItem;
  // The point is taken once, from the first row, and is tapped throughout whatever task stands
  // there.
  const { x, y } = getBtn.toGlobal({ x: getBtn.width / 2, y: getBtn.height / 2 });
  const now = vi.spyOn(clock, 'now');
  // Six taps, 300 ms apart, meet four tasks. The first three claim; the other three fall on the
  // task that leads away, which must not join the list of those done.
  for (let tap = 0; tap < 6; tap++) {
    now.mockReturnValue(20_000 + 300 * tap);
    touches.tap(x, y);
    show();
  }
  expect(done).toEqual(['采药', '炼丹', '论剑']);
});

test('an offer that is sold out is gray and takes no taps', () => {
  const row = stage.addChild(new CommGiftItem());
  const callback = vi.fn();
  // For type 1 the price is an item and its amount: '2:30' gives the label 30 and the picture of
  // item 2. A limit of 0 disables the button.
  row.data = { name: '礼包', reward: '1:2', type: 1, dedicate: '2:30', limitNum: 0, callback };
  expect([row.buyBtn.label, row.buyBtn.imgRes, row.buyBtn.enabled]).toEqual(['30', '2_png', false]);
  // For type 2 the price is the id of a recharge, and only 30 is known here. The unknown 31 leaves
  // the button empty and disabled, then 30 brings the price 6 and enables it in the same row.
  const sold = { getRecharge: (id: number) => (id === 30 ? { price: 6 } : undefined) };
  vi.spyOn(App.ControllerManager, 'getControllerModel').mockReturnValue(sold as never);
  const looks = [31, 30].map((dedicate) => {
    row.data = { name: '礼包', reward: '1:2', type: 2, dedicate, limitNum: 1, callback };
    return [row.buyBtn.label, row.buyBtn.imgRes, row.buyBtn.enabled];
  });
  expect(looks).toEqual([
    ['', '', false],
    ['11157:6,{1}', '', true],
  ]);
  row.buyBtn.emit('pointertap', { stopImmediatePropagation() {} } as never);
  expect(callback).toHaveBeenCalledOnce();
});

test('a price on a button is red while the player has too little for it, and no longer when money is asked', () => {
  const row = stage.addChild(new CommGiftItem());
  const offer = { name: '礼包', reward: '1:2', type: 1, limitNum: 1 } as const;
  // Ten of item 1 just cover '1:10', while '1:11;1:1' asks for more than that. The money price
  // comes last, to show that the red does not stay on the row.
  const colours = [{ dedicate: '1:10' }, { dedicate: '1:11;1:1' }, { dedicate: 30, type: 2 as const }].map(
    (price) => {
      row.data = { ...offer, ...price };
      return row.buyBtn.colour;
    },
  );
  expect(colours).toEqual([Palette.brown, Palette.red, Palette.brown]);
});

test('quick taps tell packs without a name apart by what they hold', () => {
  const things = ['1:2', '1:3'].map((reward) => {
    const row = stage.addChild(new CommGiftItem());
    row.data = { name: '', reward, type: 1, dedicate: '2:30', limitNum: 1 };
    // Both names are empty, so the labels can differ only by the reward, 2 or 3 of the same item.
    return row.label;
  });
  expect(new Set(things).size).toBe(2);
});

test.each([
  ['task', CommTaskItem, { event: '', iconList: five }],
  ['offer', CommGiftItem, { name: '', type: 1, dedicate: '1:1', limitNum: 1, reward: '1:1;1:2;1:3;1:4;1:5' }],
  ['bar with two buttons', CommBottomRewardRender, { title: '', rewardList: five, sBtnLb: '', bBtnLb: '' }],
  ['place', CommRewardItem, { txt: 1, reward: five }],
  ['range of places', CommRewardItem2, { txt: '4-10', reward: five }],
] as [string, new () => Cell, object][])(
  'five prizes are seen whole in the row of a %s',
  (_row, Row, data) => {
    const row = stage.addChild(new Row());
    row.data = data;
    const [scroller] = scrollersIn(row);
    scroller!.validateNow();
    // The width proves that the prizes were laid out; an empty scroller would also have nothing
    // out of view on the right.
    expect([scroller!.contentWidth > 500, scroller!.outOfView.right]).toEqual([true, 0]);
  },
);

test.each([
  ['task', CommTaskItem, (iconList: object[]) => ({ event: '', iconList })],
  ['range of places', CommRewardItem2, (reward: object[]) => ({ txt: '4-10', reward })],
  ['bar', CommBottomRewardRender, (rewardList: object[]) => ({ title: '', rewardList, sBtnLb: '' })],
] as const)(
  'the row of a %s with more prizes than are seen points to them, and shows others from the first on',
  (_row, Row, dataOf) => {
    const row = stage.addChild(new Row());
    const scroller = scrollersIn(row)[0]!;
    const arrows = [five, [...five, ...five]].map((prizes) => {
      row.data = dataOf(prizes) as never;
      clock.advance(50);
      // Arrows are the visible pictures beside the scroller in its parent: none for five prizes,
      // one for ten.
      return scroller.parent!.children.filter((part) => part instanceof Image && part.visible).length;
    });
    expect(arrows).toEqual([0, 1]);

    scroller.scrollX = 100;
    // The first pass gives the same ten prizes in a new array and must keep the place at 100. The
    // second gives fifteen, which are other contents, and goes back to 0.
    const scrolled = [five, [...five, ...five]].map((more) => {
      row.data = dataOf([...five, ...more]) as never;
      return scroller.scrollX;
    });
    expect(scrolled).toEqual([100, 0]);
  },
);

test('a banner counts down once or again and again, and stops when it is gone', () => {
  const timers = TimerManager.getInstance();
  const before = timers.running.length;
  const banner = stage.addChild(new CommBanTimeRender());
  const actData = { getActivityLeftCD: () => 2 };
  // The text ends in ',{1}', four characters, so the fifth from the end is the last digit of the
  // time.
  const seconds = () => banner.timeLb.text.slice(-5, -4);
  banner.updateTime({ model: { actData }, time: 3 });
  const shown = [seconds()];
  for (let step = 0; step < 4; step++) {
    clock.advance(1000, 100);
    shown.push(seconds());
  }
  // With a time of 3 the countdown starts over: 2, 1, 0, one more second at 0, then 2 again.
  expect(shown).toEqual(['2', '1', '0', '0', '2']);
  banner.updateTime({ model: { actData } });
  clock.advance(2100, 100);
  // Without a time it runs once; after 2.1 seconds the text has lost its time and does not begin
  // anew.
  expect(banner.timeLb.text).toBe('3377:{0},{1}');
  banner.updateTime({ model: {} });
  expect(banner.timeGrp.visible).toBe(false);
  banner.updateTime({ model: { actData } });
  stage.removeChild(banner);
  // The countdown was started again just before the banner left, so an equal number of timers
  // shows that leaving the stage ended it.
  expect(timers.running).toHaveLength(before);
});

test('a count never leaves its limits, however it is chosen', () => {
  const stepper = stage.addChild(Object.assign(new CountStepper(), { most: 30 }));
  const touches = new Touches(stage.parent as Container);
  const changed = vi.fn();
  stepper.on('change', changed);
  for (let tap = 0; tap < 3; tap++) touches.tap(430, 30);
  // The count starts at 1, and each of the three taps adds one and reports one change.
  expect([stepper.value, changed.mock.calls.length]).toEqual([4, 3]);
  touches.down(430, 30);
  // Holding the button for five seconds runs the count up to its limit of 30. The five seconds
  // after the release show that nothing goes on past it.
  clock.advance(5000);
  touches.up(430, 30);
  clock.advance(5000);
  expect([stepper.value, stepper.countInput.text]).toEqual([30, '30']);
  stepper.countInput.text = 99;
  stepper.countInput.emit('blur');
  expect(stepper.countInput.text).toBe('30');
  // A number still being typed, without a blur, must survive when the same limit is set again, as
  // a refresh of the owner may do.
  stepper.countInput.text = 12;
  stepper.most = 30;
  expect(stepper.countInput.text).toBe('12');
  // The lower limit of 1 wins over an upper limit of 0, for the count and the slider alike, and a
  // further tap cannot raise it.
  stepper.most = 0;
  expect([stepper.value, stepper.slider.sliderValue]).toEqual([1, 1]);
  touches.tap(430, 30);
  expect(stepper.value).toBe(1);
});

test('a name wears the badge where the channel has one, or where it is told to', () => {
  vi.spyOn(services, 'hasFeature').mockReturnValue(true);
  const name = stage.addChild(new CommName());
  name.setMsg('<b>', true, true, true, 3);
  // The name stays as it was typed, so '<b>' is not read as markup. The 3 passed as the level
  // appears in the badge's picture.
  expect([name.text, name.blueImg.visible, name.blueImg.source, name.yearImg.source]).toEqual([
    '<b>',
    true,
    'lztq_img_hhlz3_png',
    'lztq_img_nian_png',
  ]);
  name.isShowBlue = false;
  name.setMy();
  expect(name.blueImg.visible).toBe(false);
  // A row that is filled again may be a place that nobody holds.
  for (const nobody of ['', undefined]) {
    // A name is put in first, since an empty label would pass even if setMsg ignored an empty or
    // undefined name.
    name.text = '云中客';
    name.setMsg(nobody);
    expect(name.text).toBe('');
  }
});

test('a check box is reached by a finger beside it', () => {
  const tapped = vi.fn();
  const box = stage.addChild(Object.assign(new SkipBtn(), { left: 100, top: 100 }));
  box.data = { text: '跳过' };
  box.on('pointertap', tapped);
  const touches = new Touches(stage);
  // Later than the taps of all tests above.
  clock.manual(60_000);
  // The box begins at y 100, so 85 lies 15 above it and 78 lies 22 above. Two of the four taps
  // must count: the reach goes beyond the box, but not without end.
  for (const y of [78, 85, 163, 175]) touches.tap(120, y);
  expect(tapped).toHaveBeenCalledTimes(2);
});

test('stars are replaced, not added', () => {
  const view = stage.addChild(new StarGrpView());
  view.updateView([{ str: 'a', num: 2 }]);
  view.updateView([
    { str: 'a', num: 3 },
    { str: 'b', num: 2 },
  ]);
  // The joined names check number and order at once; stars left from the first update would give
  // 'aaaaabb'.
  expect(view.starGrp.children.map((star) => (star as { source?: string }).source).join('')).toBe('aaabb');
});
