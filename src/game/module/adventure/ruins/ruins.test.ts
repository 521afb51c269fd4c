/*
 * Plays the ruins through the real screens, with a client on a playground whose server can be told
 * to refuse, lose or ignore a request. Helpers walk the usual way: open a floor, tap a cell,
 * agree, collect the reward. Other tests feed replies in by hand to get a timing that play alone
 * would not give. One client serves all tests, and only its screens are closed between them. Runs,
 * swept floors and ranking places carry over, so several tests need the ones before them and the
 * order matters.
 */
import type { Container } from 'pixi.js';
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { EXCHANGES, rightAnswer, TOKEN } from '@sandbox/modules/adventure/ruins/ruinsContent';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import type { CommResultView } from '@/common/popup/result/CommResultView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import type { RuinsBoxView } from './RuinsBoxView';
import type { RuinsBtn } from './RuinsBtn';
import type { RuinsBuyView } from './RuinsBuyView';
import type { RuinsCardView } from './RuinsCardView';
import type { RuinsCodeView } from './RuinsCodeView';
import type { RuinsCell } from './RuinsConst';
import type { RuinsDiceView } from './RuinsDiceView';
import type { RuinsEventView } from './RuinsEventView';
import type { RuinsGuessView } from './RuinsGuessView';
import type { RuinsMapView } from './RuinsMapView';
import type { RuinsPlayChessView } from './RuinsPlayChessView';
import type { RuinsQiYuView } from './RuinsQiYuView';
import type { RuinsRankView } from './RuinsRankView';
import type { RuinsReplyView } from './RuinsReplyView';
import type { RuinsResultView } from './RuinsResultView';
import type { RuinsView } from './RuinsView';

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
  await client.closes('OfflineEarn');
});
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.Ruins);

/**
 * Taps and then lets time pass, 600 ms unless told otherwise; steps with a long animation pass a
 * longer wait.
 */
async function press(part: Container | undefined, wait = 600): Promise<void> {
  client.tap(part!);
  await client.pass(wait);
}

/**
 * Floors count from 1 and list cells from 0, hence fid - 1. Works whether or not another run is
 * under way.
 */
async function enterFloor(fid = 1): Promise<void> {
  client.App.ViewManager.open(ViewConst.RuinsView);
  const entry = await client.sees<RuinsView>('RuinsView');
  await press((entry.floorList.cellAt(fid - 1) as RuinsBtn).enterBtn);
  // It takes the place of the run on another floor.
  const question = client.viewOf<CommonTipView>('CommonTipView');
  // The question comes only if a run on a different floor is open; the right button agrees to give
  // it up.
  if (question) await press(question.rightBtn);
}

/**
 * The events lie in column 3, so the row alone names the cell. The boss has a popup of its own, of
 * which only goBtn is used here. A missing icon shows up as a popup that never comes.
 */
async function goTo(row: number, popup: ViewName = 'RuinsEventView'): Promise<void> {
  (await client.sees<RuinsMapView>('RuinsMapView')).mapLayer.map.icons.get({ x: 3, y: row })?.onClickEvent();
  await press((await client.sees<RuinsEventView>(popup)).goBtn);
}

/**
 * Collecting the reward must also close the game beneath it, as openRewardView hands closeSelf of
 * the game to the popup.
 */
async function takeReward(game: ViewName): Promise<void> {
  await client.sees('CommResultView');
  await client.pass(1000);
  await press(client.viewOf<CommResultView>('CommResultView')?.coverRect);
  expect(client.viewOf(game)).toBeUndefined();
}

test('a run that has ended unseen is forgotten when he wants to go on with it', async () => {
  client.App.ViewManager.open(ViewConst.RuinsView);
  const { floorList } = await client.sees<RuinsView>('RuinsView');
  // Set on the client only, so that it asks to go on with a run the server doesn't have. The
  // refusal has to bring fid back to 0.
  model().fid = 1;
  await press((floorList.cellAt(0) as RuinsBtn).enterBtn);
  expect(model().fid).toBe(0);
});

// Walks down rows 2 to 9: seven events, then the boss. Each goTo relies on the event before being
// over, because the next cell is entered from there.
test('a floor is played through all seven events, to the result and the boxes', async () => {
  await enterFloor();
  await goTo(2);
  const { bigBtn, smallBtn } = await client.sees<RuinsDiceView>('RuinsDiceView');
  // Three ones fall, which are small.
  const chance = vi.spyOn(Math, 'random').mockReturnValue(0);
  // No time passes between the two taps, so the one on big comes while the bet on small is still
  // being played.
  client.tap(smallBtn);
  await press(bigBtn, 5500);
  chance.mockRestore();
  expect([client.viewOf('RuinsDiceView'), model().point]).toEqual([undefined, 30]);

  await goTo(3);
  const { cups } = await client.sees<RuinsGuessView>('RuinsGuessView');
  // This tap comes too early, while the cups are still busy, and must bring no points: they stay
  // at the 30 from the dice. After the wait the cup at cupPoint is the right one.
  await press(cups[0], 10_000);
  expect(model().point).toBe(30);
  await press(cups[model().cupPoint]);
  await takeReward('RuinsGuessView');

  await goTo(4);
  const lock = await client.sees<RuinsCodeView>('RuinsCodeView');
  const rules = new Set<string>();
  // 7, 71 and 04 lie outside the range that the tip names, 50 lies inside, and 47 opens the lock.
  // The set merges equal texts, so its single entry proves that the tip read the same after every
  // code.
  for (const code of ['7', '71', '04', '50', '47']) {
    await press(lock.deleteBtn);
    for (const digit of code) lock.enterDigit(Number(digit));
    await press(lock.sureBtn);
    rules.add(lock.tipLb.text);
  }
  expect([...rules]).toEqual(['密码在 10 与 70 之间']);
  expect([client.viewOf('RuinsCodeView'), model().pswTimes]).toEqual([undefined, 3]);

  await goTo(5);
  const { cards } = await client.sees<RuinsCardView>('RuinsCardView');
  await playground.trouble('refuse?at=RUINS_CARD_REQ');
  const faces = Object.values(model().cards);
  // Face 1 stands here twice because the refusal arranged above spoils the first try, and the pair
  // has to be played again.
  for (const face of [1, 1, 2, 3, 4, 5, 6]) {
    await press(cards[faces.indexOf(face)], 400);
    // The two cards of a pair are the first and the last index of its face. The second wait is
    // long enough for the pair to be settled before the next one starts.
    await press(cards[faces.lastIndexOf(face)], 4800);
  }
  const flown = vi.spyOn((await import('@/framework/services')).services, 'showItems');
  await takeReward('RuinsCardView');
  // Five pairs have brought one each, and the last one ten.
  expect(flown).toHaveBeenCalledWith(expect.arrayContaining([{ k: TOKEN, v: 15 }]));
  flown.mockRestore();

  await goTo(6);
  const { squares } = await client.sees<RuinsPlayChessView>('RuinsPlayChessView');
  await client.pass(1500);
  for (const square of [0, 1, 2]) await press(squares[square], 1000);
  await takeReward('RuinsPlayChessView');

  await goTo(7);
  const quiz = await client.sees<RuinsReplyView>('RuinsReplyView');
  // Two right answers and a wrong one make bookSuc 2. The first button stands for answer 1: if the
  // right answer is not 1 and a wrong one is wanted, both sides of the comparison are false, and
  // item0 is pressed.
  for (const isRight of [true, false, true]) {
    // Read anew in each round, since bookNum moves on with every answer.
    const { books, bookNum } = model();
    await press((rightAnswer(books[bookNum]!) === 1) === isRight ? quiz.item0 : quiz.item1);
    await press(quiz.goBtn);
  }
  expect([client.viewOf('RuinsReplyView'), model().bookSuc]).toEqual([undefined, 2]);

  await goTo(8);
  await press((await client.sees<RuinsQiYuView>('RuinsQiYuView')).options.buttons[1]);
  await goTo(9, 'RuinsBossView');
  await client.closes('FightBattle');
  // The victory comes first, then the end of the run.
  (await client.sees('CommResultView')).closeSelf();
  await press((await client.sees<RuinsResultView>('RuinsResultView')).btn);
  // Closing the result has cleared the run, and floor 1 can be swept from now on, which the next
  // test builds on.
  expect([client.viewOf('RuinsMapView'), model().fid, model().state, model().canSweeps]).toEqual([
    undefined,
    0,
    undefined,
    [1],
  ]);

  const vault = await client.sees<RuinsBoxView>('RuinsBoxView');
  await press(vault.commDlg.btnClose);
  // The close button must not work while there are still boxes to choose.
  expect(vault.isShow()).toBe(true);
  const flying = vi.spyOn((await import('@/framework/services')).services, 'showItems');
  for (const box of [3, 4, 5]) await press(vault.chests[box]);
  // Three boxes are tapped, yet all end up open. Items fly only for the three chosen ones.
  await client.until(() => vault.chests.every((box) => box.isOpened));
  expect(flying).toHaveBeenCalledTimes(3);
  flying.mockRestore();
  vault.closeSelf();
});

// Needs the run of the test before: only floor 1 has been played through, so only its sweep button
// shows.
test('a floor that was played through can be swept', async () => {
  client.App.ViewManager.open(ViewConst.RuinsView);
  const { floorList, energyLb } = await client.sees<RuinsView>('RuinsView');
  // Looks the cells up at each call, as a redraw gives the list new items.
  const floors = () => floorList.cells as RuinsBtn[];
  expect(floors().map(({ sweepBtn }) => sweepBtn.visible)).toEqual([true, false, false]);
  const { energy } = model();
  const showItems = vi.spyOn((await import('@/framework/services')).services, 'showItems');
  await press(floors()[0]?.sweepBtn);
  await client.until(() => energyLb.text === `体力：${energy - 1}`);
  expect(showItems).toHaveBeenCalledOnce();
  showItems.mockRestore();
});

// Both floors have the same events on the cells used here, so one script serves for the two.
test.each([2, 3])(
  'on floor %i a trap holds the player back once, and a refused cup is played again',
  async (fid) => {
    await enterFloor(fid);
    const { map } = (await client.sees<RuinsMapView>('RuinsMapView')).mapLayer;
    const tapCell = async (x: number, y: number) => {
      map.icons.get({ x, y })?.onClickEvent();
      await client.pass(1500);
    };
    // The place of the player is read from where the camera aims, the centre of his cell.
    const standsOn = (x: number, y: number) =>
      expect(map.cameraTarget).toMatchObject(map.look.lattice.centreOf({ x, y }));

    await tapCell(4, 2);
    await press((await client.sees<RuinsEventView>('RuinsEventView')).goBtn, 1500);
    // The trap costs blood, down to 80, and leaves him on the cell he came from. The second tap on
    // the same cell takes him there without a popup.
    expect([model().fid, model().blood]).toEqual([fid, 80]);
    standsOn(3, 1);
    await tapCell(4, 2);
    standsOn(4, 2);
    await tapCell(3, 1);
    await tapCell(3, 2);
    // Skipping the event still moves him onto its cell, which opens the way to row 3.
    await press((await client.sees<RuinsEventView>('RuinsEventView')).skipBtn, 1500);
    standsOn(3, 2);

    await goTo(3);
    const { cups } = await client.sees<RuinsGuessView>('RuinsGuessView');
    await client.pass(10_000);
    // The refused choice closes the game without finishing it, so a tap on the same cell has to
    // bring it up again.
    await playground.trouble('refuse?at=RUINS_CUP_REQ');
    await press(cups[model().cupPoint], 3000);
    expect(client.viewOf('RuinsGuessView')).toBeUndefined();
    await tapCell(3, 3);
    expect(client.viewOf('RuinsGuessView')).toBeDefined();
  },
);

test('a run gives way to another floor only when the player agrees', async () => {
  await enterFloor();
  // Closes the map but not the run: fid stays 1, which is what makes floor 2 ask.
  client.App.ViewManager.closeScenceUi();
  client.App.ViewManager.open(ViewConst.RuinsView);
  const { floorList } = await client.sees<RuinsView>('RuinsView');
  await press((floorList.cellAt(1) as RuinsBtn).enterBtn);
  // The left button declines, so the run on floor 1 stays and no map opens.
  await press((await client.sees<CommonTipView>('CommonTipView')).leftBtn);
  expect([model().fid, client.isOpen('RuinsMapView')]).toEqual([1, false]);
});

test('who has asked to go to a cell is asked about no other one until he is there', async () => {
  await enterFloor();
  const { icons } = (await client.sees<RuinsMapView>('RuinsMapView')).mapLayer.map;
  icons.get({ x: 3, y: 2 })?.onClickEvent();
  // A bare tap without a wait, so that the next cell is tapped while the move is still unanswered.
  // RuinsUtil.move has set isMove by then, and no second popup may appear.
  client.tap((await client.sees<RuinsEventView>('RuinsEventView')).goBtn);
  icons.get({ x: 4, y: 2 })?.onClickEvent();
  expect(client.isOpen('RuinsEventView')).toBe(false);
  await client.sees('RuinsDiceView');
});

test('a tap on a second floor while the first is on its way costs no further energy', async () => {
  client.App.ViewManager.open(ViewConst.RuinsView);
  const { floorList } = await client.sees<RuinsView>('RuinsView');
  // With no run known to the client neither tap brings up the question, and both go straight to
  // the request. Only the first may count: floor 1 is entered and one energy is spent.
  model().fid = 0;
  const { energy } = model();
  for (const floor of [0, 1]) client.tap((floorList.cellAt(floor) as RuinsBtn).enterBtn);
  await client.sees('RuinsMapView');
  expect([model().fid, model().energy]).toEqual([1, energy - 1]);
});

// First a reply is lost on its way, and settle sends the map to ask for the state of the run. Then
// replies are told by hand, after which the screen has to follow the cells.
test('a game whose last reply was lost or comes late gives way to the map, which is played on', async () => {
  await enterFloor();
  await goTo(2);
  const dice = await client.sees<RuinsDiceView>('RuinsDiceView');
  await playground.trouble('lose?at=RUINS_GUESS_REQ');
  client.tap(dice.bigBtn);
  await client.until(() => !client.viewOf('RuinsDiceView'));
  expect(model().point).toBeGreaterThan(0);
  await goTo(3);
  const cups = await client.sees('RuinsGuessView');
  const reply = (upGrids: readonly RuinsCell[]) => {
    client.tell(ProtoType.RUINS_CUP_RES, { upGrids });
    return client.viewOf('RuinsGuessView');
  };
  const later = reply([]);
  // A reply that leaves the game running gives a guess screen, but a new one in place of the old.
  expect([later === undefined, later === cups]).toEqual([false, false]);
  // Once the cell itself is reported with state 5, no guess screen may be left.
  expect(reply([{ key: '3:3', type: 3, event: 9, state: 5 }])).toBeUndefined();
});

test('a run that ends in a game shows its result when the game is over', async () => {
  await enterFloor();
  // No cell is tapped here: the cup game that the test before began still runs on the server, as
  // its ending was told to the client alone. Entering the floor brings it up again.
  const { cups } = await client.sees<RuinsGuessView>('RuinsGuessView');
  await client.pass(10_000);
  // Swallows the next message, so the server doesn't answer the tap and the reply below is the
  // only one.
  vi.spyOn(client.App.Socket, 'send').mockReturnValueOnce(true);
  client.tap(cups[1]);
  client.tell(ProtoType.RUINS_CUP_RES, { state: 1 });
  // Right after the reply the game is still being shown, and the result has to wait for it.
  expect([client.isOpen('RuinsGuessView'), client.isOpen('RuinsResultView')]).toEqual([true, false]);
  await press((await client.sees<RuinsResultView>('RuinsResultView')).btn);
  expect(client.isOpen('RuinsGuessView')).toBe(false);
});

// In the first case the map is closed before the reply comes, in the second right after it.
test.each([false, true])(
  'a run that ends as the player leaves its map (%s) still shows its result',
  async (walks) => {
    await enterFloor(2);
    const map = await client.sees<RuinsMapView>('RuinsMapView');
    map.mapLayer.map.icons.get({ x: 3, y: 2 })?.onClickEvent();
    const asks = [client.isOpen('RuinsEventView')];
    if (!walks) map.closeSelf();
    const showItems = vi.spyOn((await import('@/framework/services')).services, 'showItems');
    const ob = [{ k: 1003, v: 1 }];
    // Here ob holds what the last fight brought and resultOb what the whole run did. With 200
    // points there is no further grade, so the line about the next one is empty and hidden.
    const body = { gid: '2:3', ob, state: 1, point: 200, rst: {}, resultOb: [{ k: 1004, v: 1 }] };
    vi.spyOn(client.App.Socket, 'send').mockReturnValueOnce(true);
    // Sent so that the reply told below has a request waiting for it, although the message itself
    // never leaves.
    void client.applyFunc(ProtoType.RUINS_MOVE_REQ, '2:3');
    client.tell(ProtoType.RUINS_MOVE_RES, body);
    map.closeSelf();
    expect([...asks, client.isOpen('RuinsEventView')]).toEqual([true, false]);
    // The victory popup comes only if the map was still open at the reply; it has to go before the
    // result shows.
    if (walks) await press((await client.sees<CommResultView>('CommResultView')).coverRect);
    await client.until(() => showItems.mock.calls.length);
    // So far only the items of the fight have flown. Those of the run follow when the result
    // closes, as the second call below.
    expect(showItems.mock.calls).toEqual([[ob]]);
    const result = await client.sees<RuinsResultView>('RuinsResultView');
    // The points of the last fight are among those that he reads there, and lead to the top.
    expect(result.allLb.visible).toBe(false);
    await press(result.btn);
    expect([model().state, model().fid, showItems.mock.calls[1]]).toEqual([undefined, 0, [body.resultOb]]);
    showItems.mockRestore();
  },
);

test('a late page of the floor before stays out of the ranking', async () => {
  const look = (fid: number) => {
    model().clearRankInfo();
    void client.applyFunc(ProtoType.RUINS_RANK_REQ, fid);
  };
  // Both requests leave without a pause, so the page of floor 1 arrives when floor 2 is already
  // wanted. The rows expected are those of floor 2 alone.
  look(1);
  look(2);
  await client.pass(1000);
  expect([model().as?.length, model().as?.[0]?.tsz]).toEqual([20, 595]);
  // His own run through the first floor has a place there.
  look(1);
  await client.until(() => model().me?.r);
});

test('a ranking of which the server says nothing has nobody on it', async () => {
  // The server stays silent, which keeps the labels blank until the empty reply is told. No answer
  // yet and an answer with nobody in it must look different.
  await playground.trouble('ignore?at=RUINS_RANK_REQ');
  const view = client.App.ViewManager.open(ViewConst.RuinsRankView) as RuinsRankView;
  const said = () => [view.emptyLb, view.myPlaceLb].map(({ text }) => text);
  const before = said();
  client.tell(ProtoType.RUINS_RANK_RES, {});
  await client.pass(100);
  expect([before, said()]).toEqual([
    ['', ''],
    ['暂时无人上榜', '我的名次：未上榜'],
  ]);
});

test('the purchase popup tells how many of how many were bought; goods without a limit are offered by their whole number', async () => {
  // Bought so far, by row. 3 of 5 leaves 2 and 1 of 1 leaves none; row 2 has no limit, so its 99
  // purchases take nothing off the 99 on offer and no count is shown.
  model().exchange = { 1: 3, 2: 99, 3: 1 };
  const offers: unknown[] = [];
  for (const row of EXCHANGES.slice(0, 3)) {
    client.App.ViewManager.open(ViewConst.RuinsBuyView, row);
    const dialog = await client.sees<RuinsBuyView>('RuinsBuyView');
    offers.push([dialog.canUseNum, /\d+.\d+$/.exec(dialog.tipsLb.text)?.[0]]);
    dialog.closeSelf();
  }
  expect(offers).toEqual([
    [2, '3/5'],
    [99, undefined],
    [0, '1/1'],
  ]);
});

test('points tell their change, but not at a full load, and lead to the next grade', () => {
  const told = client.toasts.length;
  // The body with grids is a full load and sets 10 silently. Then 25 tells +15, the same 25 again
  // tells nothing, and 20 tells -5.
  for (const body of [{ grids: [], point: 10 }, { point: 25 }, { point: 25 }, { point: 20 }])
    model().updateData(body);
  expect(client.toasts.slice(told).map((text) => /：.*?([+-]\d+)/.exec(String(text))?.[1])).toEqual([
    '+15',
    '-5',
  ]);
  const next = (point: number) => {
    // Sent as a full load, so trying out points raises no toasts.
    model().updateData({ grids: [], point });
    return model().getNextGradeConf()?.under;
  };
  // A threshold that is just reached no longer counts as the next: 99 leads to 100, but 100 leads
  // to 200, and at 200 there is none left.
  expect([0, 99, 100, 200].map(next)).toEqual([30, 100, 200, undefined]);
});
