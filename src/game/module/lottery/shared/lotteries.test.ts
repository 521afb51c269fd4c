/*
 * Plays the lotteries in a sandboxed client and checks that each draw pays out once, that its
 * result appears at the right moment and that wheels, slots and cards end on what the server gave.
 * Helpers open a screen and press its buttons, `client.tell` brings messages that nobody asked
 * for, and the spied `showItems` counts the gains that reach the player. One client serves all
 * tests and keeps its state between them, so many expectations compare with values read
 * beforehand.
 */
import type { Container } from 'pixi.js';
import { afterAll, beforeAll, beforeEach, expect, type MockInstance, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { BaseButton } from '@/common/button/BaseButton';
import type { CommTaskItem, CommTaskItemData } from '@/common/label/CommTaskItem';
import type { IconTextBtn } from '@/common/label/IconTextBtn';
import type { DrawPanel } from '@/common/lottery/DrawPanel';
import type { RowsPanel } from '@/common/pages/RowsPanel';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import type { Label } from '@/engine/ui/Label';
import type { List } from '@/engine/ui/List';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import type { FlzpActItem } from '@/game/module/lottery/flzp/FlzpActItem';
import type { ZhaixinglouItem } from '@/game/module/lottery/zhaixinglou/ZhaixinglouItem';
import type { FourNumGuess } from './FourNumGuess';

/** The parts that the screens of the lotteries have between them. */
interface Parts
  extends Record<
    | 'goBtn'
    | 'getBtn'
    | 'lotteryBtn'
    | 'resetBtn'
    | 'watchBtn'
    | 'lightImg'
    | 'buyBtn'
    | 'takeBtn'
    | 'imgBright'
    | 'helpBtn'
    | 'tipGp',
    Container
  > {
  oneBtn: IconTextBtn;
  tenBtn: IconTextBtn;
  drawBtn: IconTextBtn;
  restBtn: IconTextBtn;
  btn0: IconTextBtn;
  btn1: IconTextBtn;
  btn2: IconTextBtn;
  recordBtn: BaseButton;
  cells: FlzpActItem[];
  slots: ZhaixinglouItem[];
  panel: DrawPanel;
  roller: FourNumGuess;
  largeGp: Container;
  largeLb: Label;
  applyFunc(): Promise<unknown>;
  event: ActivityBaseModel;
  dialView: { pointerImg: Container; setRecord(): void };
  eggList: List;
  cardList: List;
  list: List;
  numLb: Label;
  barLb: Label;
  totalLb: Label;
  tipLb: Label;
  xunBaoLab: Label;
}

const playground = new Playground();
let client: Client;
let flown: MockInstance;

beforeAll(async () => {
  client = await playground.enter('chuguan');
  flown = vi.spyOn((await import('@/framework/services')).services, 'showItems');
});
// The spy is cleared last, so gains that appear while the old screens close don't count for the
// next test.
beforeEach(async () => {
  client.App.ViewManager.closeScenceUi();
  await client.pass(700);
  flown.mockClear();
});
afterAll(() => playground.close());

const idOf = (name: ViewName): number => ViewConst[name];
const isOpen = (name: ViewName) => client.App.ViewManager.isOpen(idOf(name));
const partsOf = (name: ViewName) => client.App.ViewManager.getOpenView(idOf(name)) as unknown as Parts;
/**
 * Either of two popups can show a result, so both are asked.
 */
const hasResult = () => isOpen('CommDrawResultView') || isOpen('LandmoneyActResultView');
const controllers = () => client.App.ControllerManager;
const rowsOf = <Row>(list: List) => list.items.items as Row[];

/**
 * Returns the parts right away, so it counts on the view being open as soon as the manager's call
 * returns.
 */
function open(name: ViewName, ...args: unknown[]): Parts {
  client.App.ViewManager.open(idOf(name), ...args);
  return partsOf(name);
}

/**
 * For pages that live inside the hub: the hub is opened with the activity's id, and the page is
 * then found under its own name.
 */
function inHub(name: ViewName, id: number): Parts {
  open('WonderfulAct', id);
  return partsOf(name);
}

/**
 * Waits for a result and dismisses it. Both kinds of popup are closed, so callers needn't know
 * which one their lottery uses.
 */
async function closeResult(): Promise<void> {
  await client.until(hasResult);
  for (const name of ['CommDrawResultView', 'LandmoneyActResultView'] as const)
    client.App.ViewManager.close(idOf(name));
  await client.pass(700);
}

/**
 * Reads the callback when it is pressed, not when the list of presses is made, so it uses the data
 * that the button has by then. It goes past the pointer, and thus past any check on touches.
 */
const press = (button: IconTextBtn) => () => button.data.backcall?.();
const buttons = ({ oneBtn, tenBtn }: Pick<Parts, 'oneBtn' | 'tenBtn'>) => [press(oneBtn), press(tenBtn)];

/**
 * Each row has the request to be refused and a function that opens the screen and returns one
 * press for each way to draw. It is a function because screens can open only once the client runs,
 * long after this table is built.
 */
const DRAWS: [request: string, start: () => (() => void)[]][] = [
  ['YIHUOWHEEL_LOTTERY_REQ', () => buttons(open('FireDialActMainView'))],
  ['PETWHEEL_LOTTERY_REQ', () => buttons(open('PetDialActMainView'))],
  ['FABAOWHEEL_LOTTERY_REQ', () => buttons(open('TreasureDialActMainView'))],
  ['ACT_FAIRYLANDBANK_LOTTERY_REQ', () => buttons(open('LandmoneyActView'))],
  ['ACT_BLESSLANTERN_LOTTERY_REQ', () => buttons(open('SkylanternActView').panel)],
  ['ACT_TGSHENLU_LOTTERY_REQ', () => buttons(inHub('TgslMainView', ActivityIds.TgslAct))],
  ['ACT_MAMMONBLESS_DRAW_REQ', () => [press(open('MammonActView').drawBtn)]],
  [
    'ACT_CONSUMPTION_ROULETTE_REQ',
    () => [inHub('ConsumeTurnAct', ActivityIds.CONSUMETURN).goBtn].map((button) => () => client.tap(button)),
  ],
  [
    'ACT_WEAPON_TURN_REQ',
    () => {
      // The three buttons are three ways to draw, so this row goes through the double tap three
      // times.
      const { btn0, btn1, btn2 } = inHub('ShenbingDrawAct', ActivityIds.SHENBINGDRAW);
      return [btn0, btn1, btn2].map(press);
    },
  ],
  ['ACT_SPRINGROULETTE_LOTTERY_REQ', () => buttons(open('ScxbActMainView') && partsOf('ScxbActDrawView'))],
  ['ACT_LUCKYROULETTE_LOTTERY_REQ', () => buttons(open('XyfwActMainView') && partsOf('XyfwActDrawView'))],
  ['XIANZUNTREASURE_LOTTERY_REQ', () => buttons(open('TreasureLibActMainView'))],
  ['ACT_KINGTREASURE_LOTTERY_REQ', () => buttons(open('XhmbActMainView'))],
  ['STAR_DRAW_REQ', () => [open('ZhaixinglouView').oneBtn, partsOf('ZhaixinglouView').restBtn].map(press)],
  ['YIBAO_LOTTERY_REQ', () => buttons(open('ValuablesActMainView'))],
  ['MONEYTREE_DRAW_REQ', () => buttons(open('CashCowView'))],
  ['WATCHDRAW_DRAW_REQ', () => [open('AdvertrotaryView').drawBtn].map((button) => () => client.tap(button))],
];

// Three stages on one screen: a refused draw, each draw pressed twice, and a draw whose screen
// closes before its effect ends.
test.each(DRAWS)(
  '%s: a refusal, a double tap and closing in mid-effect',
  async (request, start) => {
    const draws = start();
    await playground.trouble(`refuse?at=${request}`);
    // The number of toasts is taken before the press, so the refusal is known by one more.
    const toasts = client.toasts.length;
    draws[0]!();
    await client.until(() => client.toasts.length > toasts);
    await client.pass(700);

    for (const draw of draws) {
      draw();
      // Pressed again while the first draw is still under way; this one must be dropped.
      draw();
      await closeResult();
    }
    // One showing for each way to draw. With two buttons that makes 2, though there were five
    // presses: one refused and two doubled.
    expect(flown).toHaveBeenCalledTimes(draws.length);

    draws[0]!();
    await client.pass(200);
    // The effect must still be running here, or the close below wouldn't fall in the middle of it.
    expect(hasResult()).toBe(false);
    client.App.ViewManager.closeScenceUi();
    await client.until(() => flown.mock.calls.length > draws.length);
    // Long enough for a late popup or a second showing to turn up before the last check.
    await client.pass(4000);
    // The gains still arrive, once, but no result opens over whatever the player has gone on to.
    expect([hasResult(), flown.mock.calls.length]).toEqual([false, draws.length + 1]);
  },
  60_000,
);

// Each row names a reply and the field in which it carries its gains. One reply appears twice,
// because it can bring them in either of two fields.
test.each([
  ['YIHUOWHEEL_LOTTERY_RES', 'rws'],
  ['ACT_FAIRYLANDBANK_LOTTERY_RES', 'ob'],
  ['ACT_BLESSLANTERN_LOTTERY_RES', 'ob'],
  ['ACT_TGSHENLU_LOTTERY_RES', 'ob'],
  ['ACT_MAMMONBLESS_DRAW_RES', 'ob'],
  ['ACT_CONSUMPTION_ROULETTE_RES', 'ob'],
  ['ACT_REBATEROULETTE_LOTTERY_RES', 'ob'],
  ['ACT_GOLDENEGG_LOTTERY_RES', 'ob'],
  ['EIGHT_DIAGRAMS_TURN_CARD_RES', 'ob'],
  ['YIBAO_LOTTERY_RES', 'ob'],
  ['ACT_WEAPON_TURN_RES', 'ob'],
  ['ACT_KINGTREASURE_LOTTERY_RES', 'ob'],
  ['XIANZUNTREASURE_LOTTERY_RES', 'ob'],
  ['XIANZUNTREASURE_LOTTERY_RES', 'ac'],
  ['MONEYTREE_DRAW_RES', 'ob'],
  ['BLINDBOX_DRAW_RES', 'ob'],
  ['ACT_LUCKYROULETTE_LOTTERY_RES', 'ob'],
  ['ACT_SPRINGROULETTE_LOTTERY_RES', 'ob'],
  ['STAR_DRAW_RES', 'ob'],
] as const)('%s: gains that nobody waits for any more fly up', (reply, key) => {
  const gains = [{ k: 1004, v: 1 }];
  // No draw has been asked for, so no screen is waiting to show this reply, and the gains must be
  // shown directly.
  client.tell(ProtoType[reply], { [key]: gains, rids: [1] });
  expect(flown.mock.calls).toEqual([[gains]]);
});

test('the records of a wheel wait until its lights have stopped', async () => {
  const { oneBtn, dialView } = open('FireDialActMainView');
  await client.pass(100);
  // The spy is set after the screen has had time to fill itself, so records shown on opening
  // aren't counted.
  const records = vi.spyOn(dialView, 'setRecord');
  const { state } = controllers().getControllerModel(ControllerConst.FireDialAct);
  // Kept to tell when the reply has come: merging it puts another array in `rids`, which the
  // comparison below notices.
  const won = state.rids;
  press(oneBtn)();
  await client.until(() => state.rids !== won);
  await client.pass(300);
  // The state already holds the draw, but neither the popup nor the records may give it away while
  // the lights run.
  expect([hasResult(), records.mock.calls.length]).toEqual([false, 0]);
  await closeResult();
  expect(records).toHaveBeenCalled();
});

test.each<ViewName>(['CashCowView', 'TreasureLibActMainView'])(
  '%s: the way to the records is shut until the prize has been shown',
  async (name) => {
    const { oneBtn, recordBtn } = open(name);
    press(oneBtn)();
    // Checked without any wait, so the button has to be shut by the press itself and not by the
    // reply.
    expect(recordBtn.enabled).toBe(false);
    await closeResult();
    expect(recordBtn.enabled).toBe(true);
  },
);

test('the total of the money tree rises when the prize has been shown', async () => {
  const { oneBtn, totalLb } = open('CashCowView');
  await client.pass(100);
  const soFar = totalLb.text;
  // Gathers each text that the total shows until the result opens. A set that ends with just the
  // old text proves that the total never moved too early.
  const meanwhile = new Set<string>();
  press(oneBtn)();
  await client.until(() => {
    if (!hasResult()) meanwhile.add(totalLb.text);
    return hasResult();
  });
  await closeResult();
  expect([...meanwhile]).toEqual([soFar]);
  expect(totalLb.text).not.toBe(soFar);
});

test('a box of the money tree stays when the time runs out over it, and the tree goes', () => {
  // Sends the activity a new rest of its time; 0 ends it.
  const news = (rs: number) => client.tell(ProtoType.ACTIVITY_REFRESH_PUSH, { id: ActivityIds.CashCow, rs });
  open('CashCowView');
  open('CashCowStageView');
  news(0);
  expect([isOpen('CashCowView'), isOpen('CashCowStageView')]).toEqual([false, true]);
  // Gives the activity time again, since later tests use the same client and open the tree too.
  news(600);
});

test('records that came while the player had them switched off do not all drift by later', async () => {
  // The same request switches the setting off and on again, so the two flips of this test leave it
  // as it was.
  const flip = () =>
    controllers().applyFunc(ControllerConst.Setting, ProtoType.SETTING_SELECT_REQ, 'WeaponDrawToast');
  await flip();
  const { tipGp } = inHub('ShenbingDrawAct', ActivityIds.SHENBINGDRAW);
  const rps = Array.from({ length: 30 }, () => ({ n: '甲', ob: { k: 1004, v: 1 } }));
  client.tell(ProtoType.ACTIVITY_REFRESH_PUSH, { id: ActivityIds.SHENBINGDRAW, rps });
  expect(tipGp.children).toHaveLength(0);
  await flip();
  client.draw();
  // Of the 30 records that came meanwhile only ten drift by, so a long absence doesn't flood the
  // screen.
  expect(tipGp.children).toHaveLength(10);
});

test('the slots of the tower show what a draw has revealed whose reply came too late', () => {
  const { slots } = open('ZhaixinglouView');
  const obtained = [1004, 1005].map((k) => ({ k, v: 1 }));
  // The reply comes without a draw from this screen, yet its two items must fill two slots.
  client.tell(ProtoType.STAR_DRAW_RES, { obtained });
  expect(slots.filter(({ prizeGp }) => prizeGp.visible)).toHaveLength(2);
});

test('the buttons of lanterns and of Mammon glow while their draws can be paid', () => {
  const { event, panel } = open('SkylanternActView');
  // One lantern pays for a single draw but not for ten, hence true and then false below.
  Object.assign(event.state, { times: 1 });
  event.notify();
  client.draw();
  const { drawBtn } = open('MammonActView');
  expect([panel.oneBtn, panel.tenBtn, drawBtn].map(({ data }) => data.btnEff)).toEqual([true, false, true]);
});

test('pointers and digits end on what the server gave, also when the turn is skipped', async () => {
  const roulette = inHub('ConsumeTurnAct', ActivityIds.CONSUMETURN);
  client.tap(roulette.goBtn);
  await closeResult();
  const { ids } = controllers().getControllerModel(ControllerConst.ConsumeTurnAct).state;
  // Twelve places of 30 degrees, and ids count from 1: id 4 rests at 90.
  expect(roulette.imgBright.angle).toBeCloseTo(30 * (ids.at(-1)! - 1));

  const mammon = open('MammonActView');
  press(mammon.drawBtn)();
  await closeResult();
  const won = controllers().getControllerModel(ControllerConst.MammonAct).state.rcos.at(-1)!.ob.v;
  // Undoes the roller's layout, where a digit rests at -100 times itself plus 2: at -298 a column
  // shows 3. The digits are joined and compared as a number, so zeros in front don't matter.
  expect(Number(mammon.roller.columns.map(({ y }) => (2 - y) / 100).join(''))).toBe(won);
  expect(mammon.largeGp.visible).toBe(false);

  const ob = [{ k: 1004, v: 12345 }];
  // Answers one draw in the server's place, because the test needs an amount with more digits than
  // the roller has columns.
  vi.spyOn(mammon, 'applyFunc').mockResolvedValueOnce({ ok: true, body: { ob } });
  press(mammon.drawBtn)();
  await closeResult();
  // Five digits don't fit on four columns, so the amount stands in a label of its own.
  expect([mammon.largeGp.visible, mammon.largeLb.text]).toEqual([true, '12345']);

  // Switches the wheel's effect off, so the pointer has to get to its place without turning.
  await controllers().applyFunc(ControllerConst.Setting, ProtoType.SETTING_SELECT_REQ, 'treasureDialAct');
  const wheel = open('TreasureDialActMainView');
  const { state } = controllers().getControllerModel(ControllerConst.TreasureDialAct);
  const luck = state.l;
  press(wheel.tenBtn)();
  await client.until(() => state.l > luck);
  await client.pass(50);
  expect(hasResult()).toBe(true);
  // Ten draws add 10 to `l`, so the reply has been merged once.
  expect(state.l).toBe(luck + 10);
  // Ten places of 36 degrees, and the last prize of the ten decides: id 10 rests at 324.
  expect(wheel.dialView.pointerImg.angle).toBeCloseTo(36 * (state.rids.at(-1)! - 1));
});

test('an egg shows its prize after the smash, and the ninth turns the page', async () => {
  open('YhjdActMainView');
  // Reads the rows anew on each call, as a smash or a new page can replace them.
  const eggs = () => rowsOf<{ showItem?: object; smash(): void }>(partsOf('YhjdActDrawView').eggList);
  // Seven smashes fill the page of nine, as two eggs are already open when the test begins.
  for (let smashed = 1; smashed <= 7; smashed++) {
    const place = eggs().findIndex(({ showItem }) => !showItem);
    eggs()[place]!.smash();
    // Another egg is hit while the first is being smashed. It must not count, or the showings
    // would run ahead of `smashed`.
    eggs()[8]!.smash();
    await client.until(() => flown.mock.calls.length === smashed);
    await client.pass(20);
    // The egg shows the very item that flew up. After the seventh smash the page has turned, so
    // there is no open egg left to compare.
    if (smashed < 7) expect([eggs()[place]!.showItem]).toEqual(flown.mock.lastCall![0]);
  }
  expect(eggs().some(({ showItem }) => showItem)).toBe(false);
  // Tapping on doesn't pay for an egg of the new page.
  expect(client.touch(partsOf('YhjdActDrawView').eggList)).toBe(false);
});

test('pairs leave the board, and the next round is dealt when the last result is dismissed', async () => {
  const { cardList } = open('OctagramMainView');
  const cards = () => rowsOf<{ isTurned: boolean; isHidden: boolean; flop(): void }>(cardList);
  // Each step turns the first card that still lies face down, and waits for the result that it
  // brings.
  for (let left = 10; left > 0; left--) {
    cards()
      .find(({ isTurned }) => !isTurned)!
      .flop();
    await client.until(hasResult);
    // While the last result is open the old board must still be there, with its ten hidden cards;
    // the new round waits for the dismissal.
    if (left === 1) expect(cards().filter(({ isHidden }) => isHidden)).toHaveLength(10);
    await closeResult();
  }
  expect(controllers().getControllerModel(ControllerConst.OctagramAct).state.r).toBe(3);
  // A fresh board has no card turned, which shows that the next round has really been dealt.
  expect(cards().some(({ isTurned }) => isTurned)).toBe(false);
  expect(flown).toHaveBeenCalledTimes(10);
});

test('peaches are taken, and only another multiplier than the one in force asks first', async () => {
  const { state } = controllers().getControllerModel(ControllerConst.FlatAct);
  const { takeBtn } = open('FlatActView');
  // The clip lies on the button while there are peaches to take.
  expect(takeBtn.children.at(-1)?.name).toBe('fatxan_mc_txtx');
  client.tap(takeBtn);
  await client.until(() => state.rw.length === 0);
  expect(flown).toHaveBeenCalledOnce();

  const popup = open('FlatActDoubleView');
  const before = state.mulCd;
  await client.pass(700);
  client.tap(popup.buyBtn);
  // The first purchase goes through without a question, and is known by its longer time.
  await client.until(() => state.mulCd > before);
  await client.pass(700);
  rowsOf<{ choose(): void }>(popup.list)[2]!.choose();
  // A push arrives between the choice and the tap, and must not undo the choice.
  client.tell(ProtoType.PEACH_PUSH, { nums: 1 });
  client.tap(popup.buyBtn);
  expect(isOpen('CommonTipView')).toBe(true);
  // The question alone changes nothing: the old multiplier stays in force until the player agrees.
  expect(state.muls).toBe(2);

  client.App.ViewManager.close(idOf('CommonTipView'));
  // Shortens the multiplier's time so that it runs out during the wait below. With none in force,
  // the same choice is bought without a question.
  controllers().getControllerModel(ControllerConst.FlatAct).updateData({ mulCd: 500 });
  await client.pass(700);
  client.tap(popup.buyBtn);
  await client.until(() => state.muls === 5);
});

test.each([
  ['TreasureLibActMainView', 'treasureLibAct', 'TreasureLibAct'],
  ['CashCowView', 'CashCow', 'CashCow'],
  ['ZhaixinglouView', 'zhaixinglou', 'Zhaixinglou'],
] as const)('%s: with the effect skipped the result comes with the reply', async (view, option, name) => {
  await controllers().applyFunc(ControllerConst.Setting, ProtoType.SETTING_SELECT_REQ, option);
  // A merge of the reply is the sign that it has come, so the result can be expected right after,
  // without time for an effect.
  const merged = vi.spyOn(controllers().getControllerModel(ControllerConst[name]), 'updateData');
  press(open(view).oneBtn)();
  await client.until(() => merged.mock.calls.length > 0);
  await client.pass(50);
  expect(hasResult()).toBe(true);
});

test('the rest of a round of stars is revealed together, and cleared when the result is dismissed', async () => {
  const { restBtn, slots } = open('ZhaixinglouView');
  const revealed = () => slots.filter(({ prizeGp }) => prizeGp.visible).length;
  // Earlier tests may have left some slots open. With 2 revealed, the rest of the round is 7
  // draws, and 7 gains must fly up together.
  const left = 9 - revealed();
  press(restBtn)();
  await client.until(hasResult);
  // The full round stays in view under the result, and is cleared only by its dismissal.
  expect(revealed()).toBe(9);
  await closeResult();
  expect(flown.mock.lastCall![0]).toHaveLength(left);
  expect(revealed()).toBe(0);
});

test('a tower that is opened anew while stars are being picked pays for no others, and begins a new round with their gains', async () => {
  press(open('ZhaixinglouView').restBtn)();
  // Closes the tower while the draws for the rest of the round are still on their way.
  client.App.ViewManager.closeScenceUi();
  const { oneBtn, slots } = open('ZhaixinglouView');
  const revealed = () => slots.filter(({ prizeGp }) => prizeGp.visible).length;
  // Pressed while the earlier draws still run, so it must not start another; the single showing
  // below proves it.
  press(oneBtn)();
  await client.until(() => flown.mock.calls.length > 0);
  await client.pass(700);
  // The earlier gains arrive once and without a popup, and the finished round leaves the reopened
  // tower with empty slots.
  expect([revealed(), flown.mock.calls.length, hasResult()]).toEqual([0, 1, false]);
});

test('the rebate and the advert wheel stop on what the server gave', async () => {
  const { cells, drawBtn } = open('FlzpActMainView');
  press(drawBtn)();
  // The second press comes before the reply to the first.
  press(drawBtn)();
  await client.until(() => flown.mock.calls.length > 0);
  const { mrs } = controllers().getControllerModel(ControllerConst.FlzpAct).state;
  // The lit cells, read in their order on the screen, must carry the same multipliers as the
  // state, in the same order.
  expect(cells.filter(({ bianKuangImg }) => bianKuangImg.visible).map(({ bei }) => bei)).toEqual(
    mrs.map(({ times }) => times),
  );

  const wheel = open('AdvertrotaryView');
  await client.pass(700);
  client.tap(wheel.drawBtn);
  await closeResult();
  const { rids } = controllers().getControllerModel(ControllerConst.Advertrotary).state;
  // Eight places of 45 degrees: id 3 rests at 90.
  expect(wheel.lightImg.angle).toBeCloseTo(45 * (rids.at(-1)! - 1));
});

test('blind boxes are opened, and a grade is drawn and claimed, each once for a double tap', async () => {
  for (const draw of buttons(open('SurpriseBlindBoxMainView'))) {
    draw();
    draw();
    await closeResult();
  }
  // One box and then ten, each in a single showing although each was pressed twice.
  expect(flown.mock.calls.map(([gains]) => gains.length)).toEqual([1, 10]);

  client.App.ViewManager.closeScenceUi();
  const { lotteryBtn, getBtn } = open('WelfareRechargeMainView');
  await client.pass(700);
  client.tap(lotteryBtn);
  client.tap(lotteryBtn);
  await client.until(() => getBtn.visible);
  client.tap(getBtn);
  await client.until(() => lotteryBtn.visible);
  expect(controllers().getControllerModel(ControllerConst.WelfareRecharge).state.lt).toBe(1);
  // Two showings came from the boxes, so the grade has added just one.
  expect(flown).toHaveBeenCalledTimes(3);
});

test('a grade is given up for another lottery once the player has confirmed', async () => {
  const { state } = controllers().getControllerModel(ControllerConst.WelfareRecharge);
  const view = open('WelfareRechargeMainView');
  const { lotteryBtn, resetBtn } = view;
  // Looked up on each call, since every tap on the reset button opens a new question; it gives
  // undefined when none is open.
  const question = () => client.App.ViewManager.getOpenView(idOf('CommonTipView')) as CommonTipView;
  await client.pass(700);
  client.tap(lotteryBtn);
  await client.until(() => resetBtn.visible);
  const left = state.lt;
  for (const answer of ['leftBtn', 'rightBtn'] as const) {
    // Also checks the answer before it: in the second round it proves that the left button has
    // kept the grade.
    expect(state.g).toBeGreaterThan(0);
    client.tap(resetBtn);
    await client.pass(700);
    client.tap(question()[answer]);
    await client.pass(700);
  }
  await client.until(() => lotteryBtn.visible);
  // The grade is gone, but the count of lotteries is the same as before, so giving up a grade
  // neither costs nor returns one.
  expect([state.g, state.lt, resetBtn.visible, client.toasts.at(-1)]).toEqual([0, left, false, '重置成功']);

  client.tap(lotteryBtn);
  await client.until(() => resetBtn.visible);
  client.tap(resetBtn);
  await client.pass(700);
  // The grade disappears while the question is still open. Agreeing to it now must send no
  // request, as nothing is left to give up.
  client.tell(ProtoType.WELFARE_CHARGE_DRAW_RES, { g: 0 });
  const asked = vi.spyOn(view, 'applyFunc');
  client.tap(question().rightBtn);
  await client.pass(700);
  expect(asked).not.toHaveBeenCalled();

  // With so high a count no lottery remains, so the reset button answers with a toast and doesn't
  // ask at all.
  client.tell(ProtoType.WELFARE_CHARGE_LOTTERY_RES, { g: 30, lt: 99 });
  client.tap(resetBtn);
  await client.pass(700);
  expect([question(), client.toasts.at(-1)]).toEqual([undefined, '抽取次数已用完']);
});

test.each<[name: ViewName, draws: boolean]>([
  ['XhmbActMainView', true],
  ['TreasureLibActMainView', true],
  ['SurpriseBlindBoxMainView', true],
  ['ValuablesActMainView', false],
])('after its end %s draws: %s', async (name, draws) => {
  const { event, oneBtn } = open(name);
  // Ends the activity's time for this screen alone, without a message from the server.
  const timeLeft = vi.spyOn(event.actData!, 'getActivityLeftCD').mockReturnValue(0);
  press(oneBtn)();
  await client.pass(5000);
  // Put back before the check, so that a failure doesn't leave the model without time for later
  // tests.
  timeLeft.mockRestore();
  // Either a result opens or a toast says that the activity is over, never both.
  expect([hasResult(), client.toasts.includes('活动已结束')]).toEqual([draws, !draws]);
});

test.each(['drop', 'lose'])(
  'an advert counts once, though the connection breaks before the answer: %s',
  async (trouble) => {
    const { platform } = await import('@/platform/platforms');
    const { state } = controllers().getControllerModel(ControllerConst.Advertrotary);
    const watched = state.t;
    const { watchBtn } = open('AdvertrotaryView');
    await client.pass(700);
    await playground.trouble(`${trouble}?at=WATCHDRAW_WATCH_REQ`);
    // Stands in for the platform once and reports the end of the advert at once, so the watch
    // request goes straight into the broken connection.
    vi.spyOn(platform, 'fireEvent').mockImplementationOnce(async (_type, ended) => (ended as () => void)());
    client.tap(watchBtn);
    await client.until(() => state.t > watched);
    // Leaves time for a repeated request to be counted, which would make the total 2 higher.
    await client.pass(1000);
    expect(state.t).toBe(watched + 1);
  },
  60_000,
);

test('an advert that was watched to its end is worth a turn of the wheel', async () => {
  client.playHost('qq');
  const { state } = controllers().getControllerModel(ControllerConst.Advertrotary);
  const { watchBtn, numLb } = open('AdvertrotaryView');
  const [watched, drawn] = [state.t, state.dn];
  await client.pass(700);
  client.tap(watchBtn);
  await client.until(() => state.t > watched);
  // The turns left are the adverts watched less the turns made: with 2 watched and 1 made before,
  // the label now says 2.
  expect([state.t, numLb.text]).toEqual([watched + 1, `可转动 ${watched + 1 - drawn} 次`]);
});

test('the help of a roulette tells its odds, and nothing else opens', () => {
  client.tap(open('ScxbActMainView').helpBtn);
  expect([isOpen('CommTipsView'), isOpen('HelpDetailView')]).toEqual([true, false]);
});

test('the lucky roulette draws nothing while its prizes are being changed', async () => {
  const id = ControllerConst.XyfwAct;
  // Deliberately not awaited, so that the draw below is asked for while the change is still under
  // way.
  const changing = controllers().applyFunc(id, ProtoType.ACT_LUCKYROULETTE_REFRESH_REQ);
  const draw = await controllers().applyFunc(id, ProtoType.ACT_LUCKYROULETTE_LOTTERY_REQ, 1);
  expect([(await changing)?.ok, draw?.ok]).toEqual([true, false]);
});

test('a mission of the lucky roulette brings its reward once and goes last', async () => {
  // The second argument leads straight to the page of missions within the main screen.
  client.App.ViewManager.open(idOf('XyfwActMainView'), idOf('XyfwActMissionView'));
  const { itemList } = partsOf('XyfwActMissionView').panel as unknown as RowsPanel;
  await client.pass(100);
  const { getBtn } = itemList.cellAt(0) as CommTaskItem;
  // A mission that can be claimed has this clip on its button, so the first row is known to be
  // ready.
  expect(getBtn.children.at(-1)?.name).toBe('buttonEff');
  client.tap(getBtn);
  await client.until(() => rowsOf<CommTaskItemData>(itemList).at(-1)!.isReceive);
  // The list sorts the claimed mission to the end, but the state still holds it under its own id,
  // with `g` as the sign that it was taken.
  expect(controllers().getControllerModel(ControllerConst.XyfwAct).state.ms[1]).toMatchObject({ g: 1 });
  expect(flown).toHaveBeenCalledOnce();
});

test.each(['XhmbAct', 'TreasureLibAct'] as const)(
  '%s: a pack paid with money shows what it brings',
  (name) => {
    const hunt = controllers().getControllerModel(ControllerConst[name]);
    // The purchase is paid outside the game's own requests, so its gains come in a push along with
    // the new count of packs.
    hunt.updateActivityByServer({ sBuy: { 1: 1 }, ob: [{ k: 1004, v: 1 }] }, ProtoType.ACTIVITY_REFRESH_PUSH);
    expect(flown).toHaveBeenCalledOnce();
  },
);

test("the king's packs: gains fly once, and looking at them clears their mark", async () => {
  const { platform } = await import('@/platform/platforms');
  const hunt = controllers().getControllerModel(ControllerConst.XhmbAct);
  hunt.updateActivityByServer(
    { cBuy: { 0: 1 }, sBuy: {}, ob: [{ k: 1004, v: 1 }] },
    ProtoType.ACTIVITY_REFRESH_PUSH,
  );
  expect(flown).toHaveBeenCalledOnce();
  // The mark is kept in the platform's local data, and is there as soon as the push has been
  // handled.
  expect(platform.getLocalDataByKey('Xbmb')).toBe('1');
  open('XhmbActGiftView');
  // Opening the packs is enough to remove it; nothing has to be bought.
  expect(platform.getLocalDataByKey('Xbmb')).toBeUndefined();
});

test('the lucky roulette tells of each minute online until the models are reset', () => {
  const notify = vi.spyOn(controllers().getControllerModel(ControllerConst.XyfwAct), 'notify');
  client.skip(60_000);
  expect(notify).toHaveBeenCalledWith(ProtoType.ACTIVITY_REFRESH_PUSH);
  // The reset has to stop the clock as well, or it would go on notifying a model that has been
  // emptied.
  controllers().getController(ControllerConst.XyfwAct)!.onReset();
  // Forgets the calls made so far, so the last check sees only the minute after the reset.
  notify.mockClear();
  client.skip(60_000);
  expect(notify).not.toHaveBeenCalled();
});

test("the furnace's page closes with its time, its hub says why, and a new run brings it back", async () => {
  const furnace = controllers().getControllerModel(ControllerConst.TgslAct);
  const hub = () => client.App.ViewManager.getOpenView(idOf('WonderfulAct')) as unknown as { overLb: Label };
  inHub('TgslMainView', furnace.id);
  expect(hub().overLb.visible).toBe(false);
  furnace.state.num = 1;
  furnace.actData!.end();
  furnace.notify();
  await client.until(() => !isOpen('TgslMainView'));
  // Goes in again after the end: the hub now shows its notice in place of the page, and no popup
  // opens on top.
  inHub('TgslMainView', furnace.id);
  expect([hub().overLb.visible, isOpen('TgslMainView'), isOpen('CommonTipView')]).toEqual([
    true,
    false,
    false,
  ]);
  // Starts a new run while the hub is still open, so the page has to return without being entered
  // again.
  furnace.updateActivityByServer({ rs: 600_000 }, ProtoType.ACTIVITY_RESET_PUSH);
  furnace.notify(ProtoType.ACTIVITY_RESET_PUSH);
  client.draw();
  expect([hub().overLb.visible, isOpen('TgslMainView')]).toEqual([false, true]);
});
