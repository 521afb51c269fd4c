/*
 * Plays the result popups through the view manager with simulated touches and a clock moved by
 * hand, and checks what they show, when they close and which callbacks come in which order. The
 * callbacks and the replaced services write to one shared log, which is emptied before each test
 * and by hand between the parts of longer ones. A test opens a view, lets the clock run until the
 * view takes taps, then taps and compares the log.
 */
import type { Container } from 'pixi.js';
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { commonStage } from '@test/common';
import { Touches } from '@test/Touches';
import { clock } from '@/engine/clock';
import { layOutNow } from '@/engine/ui/Box';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseModel } from '@/framework/module/BaseModel';
import { services } from '@/framework/services';
import { LayerManager } from '@/framework/view/layers';
import { FunctionID } from '@/platform/FunctionID';
import type { ShenbingIconBase } from '../../cell/ShenbingIconBase';
import { ItemUtils } from '../../ItemUtils';
import { ViewMapUtils } from '../../ViewMapUtils';
import { CommonController } from '../CommonController';
import type { CommDrawResultView, DrawResultRecord } from './CommDrawResultView';
import type { CommGetView } from './CommGetView';
import type { CommResultView, ResultRecord } from './CommResultView';
import type { FightResLoseView } from './FightResLoseView';
import type { FightResWinView } from './FightResWinView';
import type { FightTipLoseView } from './FightTipLoseView';
import { resultLooks } from './looks';
import { resultSources } from './resultSources';

const [HELD, MISSING] = [1, 2];
/**
 * Texts with these ids come out as the id, a colon and the arguments: 312 with 4 seconds reads
 * '312:4,{1}', where the unused second gap keeps its mark.
 */
const stage = commonStage(103, 312, 10575);
stage.addChild(LayerManager.UI_Popup);
new CommonController();
const touches = new Touches(stage.parent!);
const log: unknown[] = [];
/**
 * Makes a callback that logs its word, so that the log tells the order of the calls as well as
 * their number.
 */
const note = (what: unknown) => () => void log.push(what);
afterAll(() => clock.system());

beforeEach(() => {
  // Has to come before the log is emptied: a defeat that a test left open calls back while it
  // closes, and that would count for the next test.
  App.ViewManager.closeAll();
  log.length = 0;
  services.showItems = (items) => log.push(items);
  resultSources.comfort = note('comfort');
  // Two pieces of advice, since with none the group of jump buttons stays hidden. The second one
  // has a jump of its own below.
  resultSources.advice = () => [
    { jumpId: 8, picture: 'a_png' },
    { jumpId: 9, picture: 'b_png' },
  ];
});

/**
 * Lays out at once, so that places and sizes can be read without waiting for a frame. The type of
 * the view is the caller's word and isn't checked.
 */
function open<View>(name: keyof typeof ViewConst, record: object): View {
  const view = App.ViewManager.open(ViewConst[name], record) as View;
  layOutNow();
  return view;
}

/**
 * Lays out first because the middle of the part is taken from its present size and place.
 */
function tap(part: Container): void {
  layOutNow();
  const { x, y } = part.toGlobal({ x: part.width / 2, y: part.height / 2 });
  touches.tap(x, y);
}

/**
 * Hits the cover near the top of the screen, away from what the panels show.
 */
const tapBeside = () => touches.tap(360, 15);
const isOpen = (name: keyof typeof ViewConst) => App.ViewManager.isOpen(ViewConst[name]);

test('a result gives its rewards and calls back once, when the player closes it', () => {
  const record: ResultRecord = { isSucceed: true, rewardList: '1:5', closeClicked: note('closed') };
  open('CommResultView', record);
  // Too early: the cover gets its handler only when unfold has ended, so this tap does nothing.
  tapBeside();
  expect(isOpen('CommResultView')).toBe(true);
  clock.advance(500);
  tapBeside();
  expect([isOpen('CommResultView'), log]).toEqual([false, ['1:5', 'closed']]);

  log.length = 0;
  const view = open<CommResultView>('CommResultView', {
    ...{ ...record, rewardList: undefined, delayClose: true },
    ...{ isNeedBtn: true, btnClicked: note('button') },
  });
  clock.advance(500);
  tap(view.btn);
  // The button has already begun the closing, so this second wish is ignored. The result stays for
  // 1000 ms after the first: still there at 900, gone at 1100, with one 'closed' in the log.
  tapBeside();
  clock.advance(900);
  expect([isOpen('CommResultView'), log]).toEqual([true, ['button']]);
  clock.advance(200);
  expect([isOpen('CommResultView'), log]).toEqual([false, ['button', 'closed']]);

  log.length = 0;
  open('CommResultView', record);
  // Closed by the manager and not by the player, so nothing is handed over, neither now nor by a
  // timer in the 3000 ms that follow.
  App.ViewManager.close(ViewConst.CommResultView);
  clock.advance(3000);
  expect(log).toEqual([]);
});

// A row checks just the places it names. The last one asks for 285, 290 and 300, closer together
// than the parts are high, so the second and the third are pushed to 14 below the end of the one
// above.
test.each<[string, ResultRecord, { desc?: number; rewards?: number }]>([
  ['rewards alone', {}, { rewards: 310 }],
  ['a place of their own', { descText: '多', itemY: 410 }, { desc: 285, rewards: 410 }],
  ['a defeat', { isSucceed: false, failText: '败' }, { desc: 400 }],
  ['a long text', { isSucceed: true, succeedText: '胜\n'.repeat(8) }, { desc: 285 }],
  ['a text on the rewards', { text: '多', textPoint: 300, descText: '少', itemY: 290 }, {}],
])('nothing lies on anything: %s', (_name, record, places) => {
  const view = open<CommResultView>('CommResultView', { rewardList: '1:5;2:1', ...record });
  const { textLb, descLb, rewardRow, bgImg } = view;
  expect({ desc: descLb.y, rewards: rewardRow.y }).toMatchObject(places);
  // Empty labels have no height and take no room, as when the view places its parts.
  const parts = [textLb, descLb, rewardRow].filter(({ height }) => height > 0).sort((a, b) => a.y - b.y);
  const ends = parts.map(({ y, height }) => y + height);
  for (const [index, { y }] of parts.slice(1).entries()) expect(y).toBeGreaterThan(ends[index]!);
  expect(bgImg.y + bgImg.height).toBeGreaterThan(ends.at(-1)!);
  // The band leaves at most 88 free above its first part. The defeat's words at 400 pull its top
  // down to 312, while a text at 285 leaves it at 222, with 63 free.
  expect(parts[0]!.y - bgImg.y).toBeLessThan(90);
});

test.each(['lingers', 'is open'])(
  'a result that %s still gives and calls back when the next comes',
  (state) => {
    open('CommResultView', { rewardList: '1:5', delayClose: true, closeClicked: note('first') });
    clock.advance(500);
    if (state === 'lingers') tapBeside();
    open('CommResultView', { closeClicked: note('second') });
    // Twice the time for which a result lingers: a timer left from the first would have closed the
    // second by now. The second is still open, so its own callback is missing from the log.
    clock.advance(2000);
    expect([isOpen('CommResultView'), log]).toEqual([true, ['1:5', 'first']]);
  },
);

test('four rewards are 520 wide, also when the first has the count 0', () => {
  // Counts from 0 to 3; if 0 passed for no reward, there would be three cells.
  const rewardList = [0, 1, 2, 3].map((v) => ({ k: HELD, v }));
  const { rewardRow } = open<CommResultView>('CommResultView', { rewardList });
  expect([rewardRow.list.cells.length, rewardRow.scroller.width]).toEqual([4, 520]);
});

test('a result opened again shows nothing of the one before', () => {
  const first = open<CommResultView>('CommResultView', {
    ...{ isSucceed: true, starList: [3, 2], text: '胜', textColor: 0xff0000, descLine: 40 },
    ...{ isNeedBtn: true, btnLb: '再来', isNeedIconText: true, iconID: HELD, iconStr: '1' },
  });
  // The first number is how many stars there are, the second how many of them are lit, so [3, 2]
  // makes three pictures.
  expect(first.starGp.children).toHaveLength(3);
  const second = open<CommResultView>('CommResultView', { isFlat: true, text: '平' });
  // The same view is used again, so whatever an open doesn't set would stay from the record
  // before.
  expect(second).toBe(first);
  expect([second.starGp.children.length, second.btn.visible, second.iconGp.visible]).toEqual([
    0,
    false,
    false,
  ]);
  expect([second.textLb.color, second.descLb.lineSpacing, second.drawGp.visible]).toEqual([
    0xfef4cd,
    6,
    true,
  ]);
});

const drawn = (count: number) => strToCommIconRenderData(Array.from({ length: count }, () => [HELD, 1]));

test('a draw shows one reward after another; a tap shows all, the next one closes', () => {
  const record: DrawResultRecord = { rws: drawn(7), okHandler: note('ok') };
  const view = open<CommDrawResultView>('CommDrawResultView', record);
  const shown = () =>
    view.rewardList.cells.filter((cell) => (cell as ShenbingIconBase).bodyGp.visible).length;
  clock.advance(430);
  layOutNow();
  // With 200 ms for each reward after the first 430, these 500 ms hold two whole steps, so two of
  // the seven are visible.
  clock.advance(500);
  expect([view.rewardList.cells.length, shown(), view.rewardScr.height]).toEqual([7, 2, 320]);
  tapBeside();
  layOutNow();
  expect([shown(), isOpen('CommDrawResultView'), log]).toEqual([7, true, []]);
  tapBeside();
  expect([isOpen('CommDrawResultView'), log]).toEqual([false, ['ok']]);

  const next = open<CommDrawResultView>('CommDrawResultView', record);
  next.resetGpRewardWidth(320);
  expect([next.rewardScr.width, next.againGp.visible]).toEqual([320, false]);
  // 1850 ms, enough for all seven to appear by themselves. One tap then closes the result, where
  // the earlier view needed two.
  clock.advance(430 + 7 * 200 + 20);
  tapBeside();
  expect([isOpen('CommDrawResultView'), log]).toEqual([false, ['ok', 'ok']]);
});

test('the names of the last rewards can be scrolled into view', () => {
  const { rewardList, rewardsGp } = open<CommDrawResultView>('CommDrawResultView', { rws: drawn(15) });
  clock.advance(500);
  layOutNow();
  const { nameLb } = (rewardList.cells.at(-1) as ShenbingIconBase).icon;
  // Measures the lower edge of the name in the group's own coordinates; it has to end within the
  // group's height.
  expect(rewardsGp.toLocal({ x: 0, y: nameLb.height }, nameLb).y).toBeLessThan(rewardsGp.height);
});

test('drawing again tells what it costs and closes the result', () => {
  const view = open<CommDrawResultView>('CommDrawResultView', {
    rws: drawn(1),
    okHandler: note('ok'),
    btnData: {
      num: 3,
      label: ['一', '二', '三'],
      handler: [undefined, (value?: string) => log.push(value)],
      callObj: [1, 'value'],
    },
    costData: [
      { isFree: true, rsData: { k: HELD, v: 1 } },
      { itemData: { k: MISSING, v: 1 }, rsData: { k: HELD, v: 10 } },
      { itemData: { k: MISSING, v: 1 }, rsData: { k: HELD, v: 11 } },
    ],
  });
  const buttons = [view.againBtn0, view.againBtn1, view.againBtn2];
  const [one, two, most] = buttons.map(({ btn }) => btn.bgStr);
  expect([one === two, one === most]).toEqual([true, false]);
  const prices = () => buttons.map(({ icon }) => icon.textLb.text);
  // The free draw shows no price. The other two show the price in rsData, as the item asked for
  // isn't held, and 11 gets another text than 10.
  expect(prices()).toEqual(['', '10575:10,{1}', '103:11,{1}']);
  // Now one of the item is held, which covers the count of 1, so both prices turn from rsData to
  // the item.
  const held = vi.spyOn(ItemUtils, 'getItemCount').mockReturnValue(1);
  view.updateByModel(new BaseModel());
  clock.frame();
  expect(prices()).toEqual(['', '10575:1,{1}', '10575:1,{1}']);
  held.mockRestore();
  clock.advance(500);
  tap(view.againBtn1.btn);
  // The second handler gets the second entry of callObj, and okHandler comes after it.
  expect([isOpen('CommDrawResultView'), log]).toEqual([false, ['value', 'ok']]);
});

test('something new stays for a quick second tap, and who taps on sees each of several', () => {
  const next = vi.fn(() => void open('CommGet', { itemId: MISSING }));
  open('CommGet', { itemId: HELD, closeCB: next });
  // Taps at 300, 600, 900 and 1200 ms. A view takes taps after its 400 ms of growing, so the first
  // is too early, the second closes it and brings the next, the third is too early for that one,
  // and the fourth closes it.
  const seen = [1, 2, 3, 4].map(() => {
    clock.advance(300);
    tapBeside();
    return [next.mock.calls.length, isOpen('CommGet')];
  });
  expect(seen).toEqual([
    [0, true],
    [1, true],
    [1, true],
    [1, false],
  ]);
});

test('something new goes by itself, and the next may follow', () => {
  const closeCB = vi.fn(() => void open('CommGet', { itemId: MISSING }));
  open('CommGet', { itemId: HELD, descStr: '新', closeCB });
  // Just short of the 5000 ms after which it goes; the 200 below pass that mark and leave the next
  // one open for about 100.
  clock.advance(4900);
  expect(closeCB).not.toHaveBeenCalled();
  clock.advance(200);
  expect(closeCB).toHaveBeenCalledOnce();
  const next = App.ViewManager.getOpenView<CommGetView>(ViewConst.CommGet)!;
  expect([next.nameLb.text, next.descLb.visible, next.attrGp.visible]).toEqual(['item 2', false, false]);
});

test('the end of a fight counts down, and only a tap on the button confirms a victory', () => {
  const record = { closeCB: note('closed'), successStr: '胜' };
  // The second round shows that the count starts anew when the view is opened again.
  for (let round = 0; round < 2; round++) {
    const view = open<FightResWinView>('FightResWin', record);
    const labels = [view.okBtn.label];
    for (let second = 0; second < 4; second++) {
      clock.advance(1000);
      labels.push(view.okBtn.label);
    }
    // The first step runs on opening, so the count begins at 4 and not at 5. The fifth second
    // takes it below 0, which closes the view without closeCB.
    expect(labels).toEqual([4, 3, 2, 1, 0].map((left) => `312:${left},{1}`));
    clock.advance(1000);
  }
  expect([isOpen('FightResWin'), log]).toEqual([false, []]);
  const view = open<FightResWinView>('FightResWin', record);
  // Sooner, a tap may still be meant for the button that has just gone by itself.
  clock.advance(600);
  tap(view.okBtn);
  expect([isOpen('FightResWin'), log]).toEqual([false, ['closed']]);

  log.length = 0;
  open('FightResLose', record);
  clock.advance(5010);
  // A defeat differs from a victory here: running out of time calls comfort, and closing it in
  // whatever way calls closeCB.
  expect([isOpen('FightResLose'), log]).toEqual([false, ['comfort', 'closed']]);
});

test('a defeat leads to what helps', () => {
  ViewMapUtils.jumps.set(9, note('jump'));
  // Carries the callback under both names, as one view reads closeCB and the other closeCallBack.
  const record = { closeCB: note('closed'), closeCallBack: note('closed'), contStr: '败' };
  for (const name of ['FightResLose', 'FightTipLose'] as const) {
    log.length = 0;
    const { jumpGp } = open<FightResLoseView | FightTipLoseView>(name, record);
    clock.advance(500);
    tap(jumpGp.buttonsGp.children[1]!);
    // No 'comfort' here: a jump closes the view without passing through what the button and the
    // end of the time do.
    expect([isOpen(name), log]).toEqual([false, ['jump', 'closed']]);
  }

  log.length = 0;
  const failMore = [{ str: '助战', ver: 20, callBack: note('help') }];
  const view = open<FightResLoseView>('FightResLose', { ...record, failMore });
  expect(view.jumpGp.visible).toBe(false);
  clock.advance(500);
  tap(view.linesGp.children[0]!);
  expect([isOpen('FightResLose'), log]).toEqual([false, ['help', 'closed']]);

  const feature = vi.spyOn(services, 'hasFeature');
  // The advice still has two entries, so it is this feature alone that hides the jumps.
  feature.mockImplementation((id) => id === FunctionID.WEIXIN_EXAMINE_VERIFY_SERVER);
  expect(open<FightResLoseView>('FightResLose', {}).jumpGp.visible).toBe(false);
  feature.mockRestore();
});

test('only an end that is said is one: a score of 0 and rewards that are all 0 look like others', () => {
  // A defeat needs isSucceed to be false, not just absent. The last two records name no end, so
  // they get the plain title whatever their score or rewards.
  const ends = [
    { isSucceed: false },
    { isFlat: true },
    { rewardList: '1:0' },
    { text: '得分 0', rewardList: [] },
  ];
  const words = ends.map((end) => open<CommResultView>('CommResultView', end).titleGp.data.word);
  const { defeat, draw, plain } = resultLooks;
  expect(words).toEqual([defeat.word, draw.word, plain.word, plain.word]);
});

test('a tap anywhere closes a result, save on what answers it', () => {
  const reward = { item: { i: HELD, c: 1 } };
  const won = open<CommResultView>('CommResultView', { isSucceed: true, text: '胜', rewardList: '1:5' });
  clock.advance(500);
  // With a single reward the middle of the row is the reward itself, which answers the tap, so the
  // result stays.
  tap(won.rewardRow);
  expect(isOpen('CommResultView')).toBe(true);
  // Of two rewards the middle lies between them.
  const ended = { isSucceed: true, text: '胜', rewardList: '1:5;2:1' };
  for (const part of ['titleGp', 'textLb', 'bgImg', 'closeImg', 'rewardRow'] as const) {
    const result = open<CommResultView>('CommResultView', ended);
    clock.advance(1500);
    // The middle of the band lies behind texts and rewards, so the tap goes to its left edge, 60
    // below its top.
    if (part === 'bgImg') touches.tap(30, result.bgImg.toGlobal({ x: 0, y: 60 }).y);
    else tap(result[part]);
    expect([part, isOpen('CommResultView')]).toEqual([part, false]);
  }

  const drawn = open<CommDrawResultView>('CommDrawResultView', { rws: [reward] });
  clock.advance(1500);
  tap(drawn.rewardList);
  expect(isOpen('CommDrawResultView')).toBe(true);
  // A spot near the left edge of the scroller, beside the single reward, where a tap closes the
  // result.
  const { x, y } = drawn.rewardScr.toGlobal({ x: 20, y: 60 });
  touches.tap(x, y);
  expect(isOpen('CommDrawResultView')).toBe(false);
});
