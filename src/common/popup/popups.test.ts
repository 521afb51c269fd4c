/*
 * Drives the shared popups as a player would: records open them, taps go through the stage at real
 * positions, and the checks read labels, callbacks and what is still open. Time, pictures, sounds,
 * texts and the player's belongings are replaced, so every result follows from the numbers in a
 * test. The setup before each test closes all views and restores belongings, tables and bag, but
 * the clock, the stage and the list of answers are shared. Tests that use that list empty it
 * themselves.
 */
import '@test/theme';
import '../components';
import type { Container } from 'pixi.js';
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { Touches } from '@test/Touches';
import { clock } from '@/engine/clock';
import { Palette } from '@/engine/Palette';
import { stage } from '@/engine/Stage';
import { Rich } from '@/engine/text/Rich';
import { layOutNow, markStage } from '@/engine/ui/Box';
import { pictures } from '@/engine/ui/pictures';
import { Rect } from '@/engine/ui/Rect';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { BaseModel } from '@/framework/module/BaseModel';
import type { MessageRecord } from '@/framework/net/message';
import { services } from '@/framework/services';
import { SoundManager } from '@/framework/sound/SoundManager';
import { texts } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { LayerManager } from '@/framework/view/layers';
import { AvatarConfig } from '../config/AvatarConfig';
import { DataIdKind } from '../config/DataIdKind';
import { ItemConfig } from '../config/ItemConfig';
import { TipsConfig } from '../config/TipsConfig';
import { confirm } from '../confirm';
import { holdings } from '../item/holdings';
import type { IconText } from '../label/IconText';
import { Toast } from '../Toast';
import { CommonConst } from './CommonConst';
import { CommonController } from './CommonController';
import type { CommonTipView, ConfirmRecord } from './confirm/CommonTipView';
import type { CommBuyView } from './count/CommBuyView';
import type { CommonShopBuyView } from './count/CommonShopBuyView';
import type { NewyearExchangeBuyView } from './count/NewyearExchangeBuyView';
import type { CommTipsView } from './help/CommTipsView';
import type { RewardShowView } from './RewardShowView';

/**
 * Ids of the three items in the tables below. Their order matters for the amounts held: 250, 7 and
 * 0 at the start of each test.
 */
const [JADE, HERB, PILL] = [1, 2, 3];
const touches = new Touches(stage);
const held: Record<number, number> = {};
const said: string[] = [];

pictures.load = () => Promise.resolve(undefined);
// Time moves only when a test moves it, so waits and countdowns are exact. The real clock comes
// back after the last test.
clock.manual();
stage.setSize(720, 1280);
markStage(stage);
// The tutorial's layer is added last and so lies above the popups, which one of the tests relies
// on.
stage.addChild(LayerManager.UI_Popup, LayerManager.GUIDE);
App.readyNotify = true;
App.ControllerManager.register(ControllerConst.Common, new CommonController());
vi.spyOn(SoundManager.getInstance(), 'playEffect').mockReturnValue(undefined);
/**
 * Toasts asked for through the services end up in a list as plain strings, so a refusal can be
 * checked by its text.
 */
const toast = vi.spyOn(services, 'toast').mockImplementation((text) => void said.push(String(text)));
afterAll(() => {
  toast.mockRestore();
  clock.system();
});

beforeEach(() => {
  App.ViewManager.closeAll();
  said.length = 0;
  Object.assign(held, { [JADE]: 250, [HERB]: 7, [PILL]: 0 });
  // The description carries markup, so a label that reads just the name shows that the markup was
  // parsed.
  const item = (name: string) => ({ name, type: DataIdKind.ITEM, desc: `<b>${name}</b>` });
  const tables = {
    item_base: { [JADE]: item('玉'), [HERB]: item('草'), [PILL]: item('丹') },
    tips_tips: { 401: { value: '<b>不足</b>' } },
  };
  for (const config of [AvatarConfig, ItemConfig, TipsConfig]) config.initConfig(tables);
  // A text is its own id and a placeholder. Text 10888 with the argument 10 reads "10888 10", and
  // without an argument "10888 {0}" remains, so a check sees both which text was chosen and what
  // was put in.
  texts.lookup = (id) => `${id} {0}`;
  // Reads the amounts at each call, so a test can change them while a popup is open.
  holdings.counts.set(DataIdKind.ITEM, (id) => held[id] ?? 0);
  holdings.bag.hasSpace = () => true;
});

/**
 * Lays the view out at once, since taps and size checks need final positions without waiting for a
 * frame.
 */
function open<View>(name: keyof typeof ViewConst, data: object): View {
  const view = App.ViewManager.open(ViewConst[name], data) as View;
  layOutNow();
  return view;
}

/** A finger on the middle of a part, some milliseconds after what was done before. */
function tap(part: Container, later = 700): void {
  // The default pause is long enough for a freshly opened question to take the tap. Tests about
  // hasty taps pass a shorter one, such as 300.
  clock.advance(later);
  layOutNow();
  const { x, y } = part.toGlobal({ x: part.width / 2, y: part.height / 2 });
  touches.tap(x, y);
}

/** What the last question called back. */
const answers: string[] = [];

const isOpen = (name: keyof typeof ViewConst) => App.ViewManager.isOpen(ViewConst[name]);

// One refusal goes through the services and two through the controller's function, and all three
// end in the same list of toasts. Only 401 has a row in the tables, so the other two show the bare
// number.
test('a refused request tells the text of its state, or the state where there is none', () => {
  const refuse = (state: number) => ({ head: { state }, body: {} }) as MessageRecord;
  services.serverTip(refuse(401));
  for (const state of [500, -3]) {
    App.ControllerManager.applyFunc(ControllerConst.Common, CommonConst.SHOW_TIPS, refuse(state));
  }
  expect(Toast.contentList.map(({ tip }) => tip.txtLb.text)).toEqual([
    '不足',
    '服务端返回错误状态码[500]',
    '服务端返回错误状态码[-3]',
  ]);
  // The list of toasts is static and would otherwise carry over into later tests.
  Toast.closeAllTips();
});

// Without a callback of its own the left button counts as closing. With one, it calls only that,
// while the close button still calls the closing one. The tick is reported only together with a
// confirmation, before it, and a second tap takes it back.
test.each<[answer: string, record: ConfirmRecord, calls: string[]]>([
  ['right', {}, ['confirm']],
  ['left', {}, ['close']],
  ['left', { leftCallBack: () => answers.push('refuse') }, ['refuse']],
  ['close', { leftCallBack: () => answers.push('refuse') }, ['close']],
  ['tick right', {}, ['ask no more', 'confirm']],
  ['tick tick right', {}, ['confirm']],
  ['tick left', {}, ['close']],
])('answering %s', (taps, record, calls) => {
  answers.length = 0;
  const view = open<CommonTipView>('CommonTipView', {
    rightCallBack: () => answers.push('confirm'),
    closeCallBack: () => answers.push('close'),
    tipCallBack: () => answers.push('ask no more'),
    ...record,
  });
  const parts = {
    left: view.leftBtn,
    right: view.rightBtn,
    tick: view.tickBtn,
    close: view.commDlg.btnClose,
  };
  for (const part of taps.split(' ')) tap(parts[part as keyof typeof parts]);
  expect(answers).toEqual(calls);
  expect(isOpen('CommonTipView')).toBe(false);
});

// The same view is reused when one question leads to another, so the closing of the first must not
// take the second with it, and no title, label, tick or price line may remain.
test('an answer may lead to the next question, which shows nothing of the first', () => {
  const first = open<CommonTipView>('CommonTipView', {
    title: '一',
    contStr: '<b>一</b>',
    rightBtnStr: '买',
    tipStr: '不再',
    botTipStr: '剩一次',
    rightCallBack: () => open('CommonTipView', { contStr: new Rich('<b>二</b>') }),
  });
  // Markup in a plain string is shown as it is; only a Rich text is parsed, as the next question
  // shows.
  expect(first.contLb.text).toBe('<b>一</b>');
  first.createIconText(null, { itemId: JADE, needNum: 300 });
  first.setContextLeft();
  tap(first.rightBtn);

  // The tutorial's own question lies above its cover and leaves this one open.
  expect(open<CommonTipView>('GuideAskView', {}).parent).toBe(LayerManager.GUIDE);
  let next = App.ViewManager.getOpenView<CommonTipView>(ViewConst.CommonTipView)!;
  // Comes 200 ms after the question opened, too early to count as an answer.
  tap(next.rightBtn, 200);
  expect(isOpen('CommonTipView')).toBe(true);
  // Reads the variable anew at each call, so it describes whichever question was assigned last.
  const shown = () => [
    next.commDlg.title,
    next.contLb.text,
    next.rightBtn.label,
    [next.leftBtn, next.tickBtn, next.botTipLb, next.linesGp].map(({ visible }) => visible),
    next.rightBtn.horizontalCenter,
  ];
  // What a record with nothing but its text shows: the usual title and label, the right button
  // alone in the middle, and none of the optional parts.
  const plain = ['151 {0}', '二', '220 {0}', [false, false, false, false], 0];
  expect(shown()).toEqual(plain);

  const left = vi.fn();
  next = open('CommonTipView', { title: '三', closeCallBack: left, tipCallBack() {}, leftBtnStr: '否' });
  next.createIconText({ icon: 'x_png', text: '五' });
  tap(next.tickBtn, 600);
  // Opens over a question that is still unanswered. That one counts as closed, so its closing
  // callback runs exactly once.
  next = open('CommonTipView', { contStr: '二' });
  expect(shown()).toEqual(plain);
  expect(next.tickBtn.data.isShow).toBeFalsy();
  expect(left).toHaveBeenCalledOnce();
});

test('pressing on after a question does not answer the next one', () => {
  clock.advance(1000);
  tap(open<CommonTipView>('CommonTipView', {}).rightBtn);
  const next = open<CommonTipView>('CommonTipView', {});
  // Both taps, 300 and 600 ms after the opening, are ignored. The one after a further 700 ms
  // counts.
  for (const pause of [300, 300]) tap(next.rightBtn, pause);
  expect(isOpen('CommonTipView')).toBe(true);
  tap(next.rightBtn);
  expect(isOpen('CommonTipView')).toBe(false);
});

test('a tap that was meant for one question does not answer another that takes its place', () => {
  clock.advance(1000);
  const confirmed = vi.fn();
  // This question is replaced without an answer, so a finger already on its way would land on the
  // button of the next one.
  open('CommonTipView', { rightCallBack() {} });
  const next = open<CommonTipView>('CommonTipView', { rightCallBack: confirmed });
  tap(next.rightBtn, 300);
  expect(confirmed).not.toHaveBeenCalled();
  tap(next.rightBtn);
  expect(confirmed).toHaveBeenCalledOnce();
});

test('a question goes unanswered with the screen on which it is asked', async () => {
  const [page, asker, effect] = [ViewConst.ArenaView, ViewConst.ArenaPlayerView, ViewConst.PowerView];
  const controller = new BaseController(ControllerConst.Arena);
  const { UI_Main, UI_Popup } = LayerManager;
  const views = App.ViewManager;
  for (const [name, layer] of [
    ['ArenaView', UI_Main],
    ['ArenaPlayerView', UI_Popup],
    ['PowerView', UI_Popup],
  ] as const)
    views.register({ name, view: BaseView, layer, controller });
  // Closes a view and tells whether the question went with it. The wait comes first because
  // goWithScreen picks the screen and starts to listen only one microtask after it is called.
  const goes = async (id: number) => {
    await Promise.resolve();
    views.close(id);
    return !isOpen('CommonTipView');
  };
  const asks = (...below: number[]) => {
    for (const id of below) views.open(id);
    return confirm({ closeCallBack: left });
  };
  const left = vi.fn();

  const overPopup = asks(page, asker);
  // The question was asked on the upper popup, so it goes with that one although the page stays.
  // It is answered with false and its closing callback runs once.
  expect([await goes(asker), await overPopup, left.mock.calls.length]).toEqual([true, false, 1]);

  // Whoever asks may close his own screen at once, and an effect plays over everything.
  const overEffect = asks(asker, effect);
  // This line and the next must run in the same step as the asking, before the screen is picked.
  // The effect then lets taps through and the asker is gone, so the question belongs to the page:
  // closing the effect leaves it open, closing the page ends it.
  views.getOpenView(effect)!.eventMode = 'none';
  views.close(asker);
  expect([await goes(effect), await goes(page), await overEffect]).toEqual([false, true, false]);

  views.open(page);
  // A message that only tells something, without callbacks, stays when its screen closes.
  open('CommonTipView', { contStr: '已被夺走' });
  expect(await goes(page)).toBe(false);
});

test('when the time is up a notice confirms and a question refuses', () => {
  // Without a left button there is nothing to refuse, so the countdown ends in the right button's
  // callback; otherwise it ends in the left one's. The countdown is shown on that same button.
  for (const [record, button] of [
    [{ isLeftBtnShow: false }, 'rightBtn'],
    [{}, 'leftBtn'],
  ] as const) {
    answers.length = 0;
    const view = open<CommonTipView>('CommonTipView', {
      ...record,
      rightCallBack: () => answers.push('rightBtn'),
      leftCallBack: () => answers.push('leftBtn'),
    });
    view.createTimerHandler(5);
    // After 3 of 5 seconds the label ends in (2). At 4.9 seconds nothing has been answered yet,
    // and at 5.1 the answer has come exactly once.
    clock.advance(3000);
    expect(view[button].label).toMatch(/\(2\)$/);
    clock.advance(1900);
    expect(answers).toEqual([]);
    clock.advance(200);
    expect(answers).toEqual([button]);
  }
});

test('who answers just as the time runs out taps nothing below', () => {
  const tapped = vi.fn();
  // Fills the whole stage beneath the popups, so it would get any tap that they let through.
  const below = Object.assign(new Rect(), { width: 720, height: 1280, eventMode: 'static' });
  stage.addChildAt(below, 0).on('pointertap', tapped);
  open<CommonTipView>('CommonTipView', {}).createTimerHandler(1);
  // The countdown of one second is already over at 1100 ms, yet the tap must not reach what lies
  // below. Half a second later the question is gone.
  tap(below, 1100);
  below.destroy();
  clock.advance(500);
  expect([isOpen('CommonTipView'), tapped.mock.calls]).toEqual([false, []]);
});

test('a shop sells what the player can choose and pay', () => {
  const okHandler = vi.fn();
  // Refuses a count of 2, so a purchase that can be paid can still be turned down by the caller.
  const checkHandler = vi.fn((count: number) => count !== 2);
  const data = {
    itemvo: { item: { i: PILL, c: 1 } },
    canUseNum: 5,
    okHandler,
    checkHandler,
    checkCost: true,
  };
  const cost = [
    { k: JADE, v: 10 },
    { k: HERB, v: 2 },
  ];
  const view = open<CommonShopBuyView>('CommShopBuyView', { ...data, cost });
  const prices = () => (view.costGp.children as IconText[]).map(({ textLb }) => textLb.text);
  expect([view.commDlg.title, view.descLb.text, prices()]).toEqual([
    '丹',
    '3002 丹',
    ['10888 10', '10888 2'],
  ]);

  tap(view.stepper.mostBtn);
  // A tap may lead to what is missing, so the button isn't grey.
  expect([view.useNum, prices(), view.buyBtn.currentState]).toEqual([5, ['10888 50', '10889 10'], '']);
  tap(view.buyBtn);
  // The toast names the item that is short, and the caller hears nothing.
  expect([okHandler.mock.calls, said]).toEqual([[], ['13310 草']]);
  // Two cost 4 of the 7 herbs, so only the caller's check stops this one, and the dialog stays
  // open for another choice.
  view.stepper.value = 2;
  tap(view.buyBtn);
  expect([okHandler.mock.calls, isOpen('CommShopBuyView')]).toEqual([[], true]);
  // Three cost 6 of the 7 herbs and pass the check, so the caller gets the count and the dialog
  // closes.
  view.stepper.value = 3;
  tap(view.buyBtn);
  expect([okHandler.mock.calls, isOpen('CommShopBuyView')]).toEqual([[[3]], false]);

  // A free offer shows its own text in place of the prices, though the record still has a cost.
  const free = open<CommonShopBuyView>('CommShopBuyView', { ...data, cost, freeStr: '免费', canUseNum: 1 });
  expect([free.useNum, free.costGp.visible, free.freeLb.text]).toEqual([1, false, '免费']);
  tap(free.buyBtn);
  expect(okHandler).toHaveBeenLastCalledWith(1);
});

test('however much an offer says, its buttons stay on the screen', () => {
  // Twelve lines make the dialog taller, and the lower edge of the buy button must still lie
  // within the stage's height of 1280.
  const tipStr = new Rich('限<br/>'.repeat(12));
  const offer = { itemvo: { i: PILL, c: 1 }, canUseNum: 5, tipStr };
  const { buyBtn } = open<CommonShopBuyView>('CommShopBuyView', offer);
  expect(buyBtn.toGlobal({ x: 0, y: buyBtn.height }).y).toBeLessThan(stage.height);
});

test('no more can be chosen than is left by then', () => {
  const offer = { itemvo: { i: PILL, c: 1 }, canUseNum: 5 };
  // The record comes from a function here, so the view can ask again and see a limit that has
  // changed since it opened.
  const view = open<CommonShopBuyView>('CommShopBuyView', () => ({ ...offer }));
  view.stepper.value = 4;
  const chosen = [2, 0].map((left) => {
    offer.canUseNum = left;
    view.updateByModel(new BaseModel());
    clock.frame();
    return [view.canUseNum, view.useNum];
  });
  // A chosen 4 falls to the 2 that are left. With none left the limit is 0, but the count stays at
  // 1, its lowest value.
  expect(chosen).toEqual([
    [2, 2],
    [0, 1],
  ]);
});

test('digits are typed on the number pad', () => {
  const view = open<CommonShopBuyView>('CommShopBuyView', { itemvo: { i: PILL, c: 1 }, canUseNum: 5 });
  // Returns a view, which typeOnPad takes as a pad that has opened, so it doesn't turn to the
  // host's keyboard.
  const pad = vi.spyOn(App.ViewManager, 'open').mockReturnValue(view);
  tap(view.stepper.countInput.parent!);
  const [id, request] = pad.mock.calls[0] as [number, { handler: (count: number) => void }];
  pad.mockRestore();
  expect([id, request]).toMatchObject([ViewConst.Caculator, { selecteNum: 1, maxNumLimit: 5 }]);
  request.handler(4);
  expect(view.useNum).toBe(4);
  // The stepper corrects what the pad hands back: 0 becomes 1.
  request.handler(0);
  expect(view.useNum).toBe(1);
});

// The limit is the smallest of what the row allows and what each price allows. With 250 jade at 10
// and 7 herbs at 3 that is 2, from 5, 25 and 2. With 64 points at 20 each it is 3. With nothing
// held the count still stays at 1.
test.each<[name: string, cost: object, maxNum: number, most: number, total: string[]]>([
  [
    'the scarcest item',
    {
      costItems: [
        { i: JADE, c: 10 },
        { i: HERB, c: 3 },
      ],
    },
    5,
    2,
    ['11166 20', '11166 6'],
  ],
  ['the row', { costItems: [{ i: JADE, c: 10 }] }, 3, 3, ['11166 30']],
  ['points', { costList: [64, 20] }, 999, 3, ['11166 60']],
  ['nothing held', { costItems: [{ i: PILL, c: 1 }] }, 5, 1, ['11166 1']],
])('an event shop offers no more than %s allows', (_name, cost, maxNum, most, total) => {
  const buyCallBack = vi.fn();
  const data = { tid: 7, getItem: { i: PILL, c: 1 }, maxNum, buyCallBack, ...cost };
  const view = open<NewyearExchangeBuyView>('NewyearExchangeBuyView', data);
  tap(view.stepper.mostBtn);
  expect((view.costGp.children as IconText[]).map(({ textLb }) => textLb.text)).toEqual(total);
  // A full bag stops the purchase before the dialog closes, so the same button works once there is
  // room.
  holdings.bag.hasSpace = () => false;
  tap(view.buyBtn);
  expect([buyCallBack.mock.calls, said]).toEqual([[], ['3145 {0}']]);
  holdings.bag.hasSpace = () => true;
  tap(view.buyBtn);
  expect(buyCallBack.mock.calls).toEqual([[data, most]]);
});

test('buying for a currency names what stands in the way', () => {
  const sumbitCB = vi.fn();
  const data = { buyId: PILL, costId: JADE, costPriceOne: 100, sumbitCB };
  // Opens the dialog with some changes, taps buy and returns the limit, the count and the first
  // toast. The preparation runs between opening and tapping, so it can change what the purchase
  // meets.
  const refused = (change: object, prepare?: () => void) => {
    said.length = 0;
    const view = open<CommBuyView>('CommBuy', { ...data, ...change });
    prepare?.();
    tap(view.buyBtn);
    return [view.canUseNum, view.useNum, said[0]];
  };
  // One costs 300 and 250 are held, so the limit is 0 and its own text comes.
  expect(refused({ costPriceOne: 300 })).toEqual([0, 1, '856 {0}']);
  // A limit given by the record replaces the calculated one. Three at 100 are then more than the
  // 250 held, and the toast names the currency.
  expect(refused({ canUseNum: 99, useNum: 3 })).toEqual([99, 3, '855 玉']);
  const full = () => {
    holdings.bag.hasSpace = () => false;
  };
  // 250 held at 100 each give a limit of 2, so here only the bag is in the way.
  expect(refused({}, full)).toEqual([2, 1, '1697 {0}']);
  expect([sumbitCB.mock.calls, isOpen('CommBuy')]).toEqual([[], true]);
  holdings.bag.hasSpace = () => true;
  expect(refused({ useNum: 2 })).toEqual([2, 2, undefined]);
  expect([sumbitCB.mock.calls, isOpen('CommBuy')]).toEqual([[[2]], false]);
});

test('a price follows what the player holds, and the chosen count stays', () => {
  const data = { buyId: PILL, costId: JADE, costPriceOne: 100, sumbitCB: vi.fn() };
  const view = open<CommBuyView>('CommBuy', data);
  const bag = new BaseModel();
  const seen = () => {
    view.updateByModel(bag);
    clock.frame();
    const [price] = view.costGp.children as IconText[];
    return [view.useNum, view.canUseNum, price?.textLb.text, price?.textLb.color];
  };
  view.stepper.value = 2;
  held[JADE] = 520;
  // With 520 held the limit rises from 2 to 5, while the chosen 2 and their price of 200 stay.
  // With none held the count falls to 1, and its price of 100 gets another colour.
  expect(seen()).toEqual([2, 5, '200', Palette.text]);
  held[JADE] = 0;
  expect(seen()).toEqual([1, 0, '100', 0xc8250b]);
});

test('texts that a record leaves out are those of the skin again', () => {
  const view = open<CommTipsView>('CommTipsView', {});
  const plain = view.descLb.text;
  open('CommTipsView', { descLb: new Rich('<b>十连必得</b>') });
  // The skin's text must not be empty, or the comparison after the next opening would prove
  // little.
  expect([plain, view.descLb.text]).toEqual([expect.stringMatching(/./), '十连必得']);
  open('CommTipsView', { title: '抽奖' });
  expect([view.descLb.text, view.commDlg.title]).toEqual([plain, '抽奖']);
});

// The sizes are the top, width and height of the rewards and the height of the frame, which is
// always top plus height plus 232: 37 + 210 + 232 = 479. A heading moves the rewards down by 50.
// Three cells 120 high need one row, and 200 rewards stop at a height of 700.
test.each([
  [5, {}, [37, 440, 210, 479]],
  [5, { topLab: '十连胜' }, [87, 440, 210, 529]],
  [3, { renderSize: { width: 150, height: 120 } }, [37, 480, 120, 389]],
  [200, {}, [37, 440, 700, 969]],
])('%i rewards fit into their popup', (count, data, size) => {
  const handler = vi.fn();
  const renderData = Array.from({ length: count }, () => ({ item: { i: PILL, c: 1 } }));
  const view = open<RewardShowView>('RewardShow', { renderData, btnData: { handler }, ...data });
  const { top, width, height } = view.itemGroup;
  expect([top, width, height, view.dlg.dlgHeight]).toEqual(size);
  tap(view.btn);
  expect([handler.mock.calls.length, isOpen('RewardShow')]).toEqual([1, false]);
});
