/*
 * Runs the ranking code end to end without a server: requests go through the real controller, are
 * caught at the socket and land in `sent`, while answers are dispatched by hand through the
 * message center. The tests then read the model or an opened `CommRankView`. All of them share one
 * controller, one stage and one `sent` array, so rank data and requests are cleared before each
 * test. Time passes only as the tests move the clock, and labels are read after a frame.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { commonStage } from '@test/common';
import { clock } from '@/engine/clock';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { ArgumentsOf, Callable } from '@/framework/module/functionTypes';
import { MessageCenter } from '@/framework/net/MessageCenter';
import { Socket } from '@/framework/net/Socket';
import { SocketConst } from '@/framework/net/SocketConst';
import { LayerManager } from '@/framework/view/layers';
import { CommonController } from '../popup/CommonController';
import type { CommRankView } from './CommRankView';
import { RankConfig } from './RankConfig';
import { RankConst } from './RankConst';
import { RankController } from './RankController';
import { RankIds } from './RankIds';
import type { RankRow } from './RankModel';

const { ARENA, Sword } = RankIds;
const sent: unknown[] = [];

const stage = commonStage(10399, 11679, 1335, 10395);
stage.addChild(LayerManager.UI_Main);
App.readyNotify = true;
App.ControllerManager.register(ControllerConst.Common, new CommonController());
App.ControllerManager.register(ControllerConst.Rank, new RankController());
// The two boards order by different fields, and only `lp` has a title. ARENA's sort names two
// fields, of which the view test expects the title of `lp`.
RankConfig.initConfig({
  rank_rank: { [ARENA]: { sort: 'time,lp' }, [Sword]: { sort: 'xl' } },
  rank_base: { lp: { title: 'popularity' } },
});
// `push` returns the new length, which is at least 1, so the replaced `send` always reports true.
vi.spyOn(Socket.getInstance(), 'send').mockImplementation(({ body }) => sent.push(body) > 0);
afterAll(() => clock.system());

const model = () => App.ControllerManager.getControllerModel(ControllerConst.Rank);
const ask = <Id extends number>(functionId: Callable<Id>, ...args: ArgumentsOf<Id>) =>
  App.ControllerManager.applyFunc<Id>(ControllerConst.Rank, functionId, ...args);

/**
 * Delivers an answer as if it came from the socket. The tests read the model straight after this
 * returns, so handling must stay synchronous.
 */
function reply(body: object, state = 200): void {
  const protoType = ProtoType.RANK_LOOK_RES;
  MessageCenter.getInstance().dispatch(protoType, { head: { protoType, state }, body });
}

/** A page of two rows; each knows the board and the page that it came with. */
function page(tp: number, currPage: number, allPage = 3, more = {}): object {
  // Page 2 gives places 3 and 4, both with `lp` of `tp * 100 + 2`, so a row found later can be
  // traced to its page.
  const rows = [2 * currPage - 1, 2 * currPage].map(
    (r): RankRow => ({ r, lp: tp * 100 + currPage, n: `n${r}` }),
  );
  return { tp, currPage, allPage, as: rows, ...more };
}

beforeEach(() => {
  ask(RankConst.clearRankInfo);
  // Emptied in place, because the replaced `send` keeps pushing to this same array, and last, so
  // that nothing from the clearing is counted.
  sent.length = 0;
});

test('a board is asked for page by page until its last one', () => {
  ask(ProtoType.RANK_LOOK_REQ, ARENA);
  reply(page(ARENA, 1, 2));
  ask(ProtoType.RANK_LOOK_REQ, ARENA);
  reply(page(ARENA, 2, 2));
  // Page 2 of 2 has come, so this request sends nothing: five requests to the controller give four
  // messages.
  ask(ProtoType.RANK_LOOK_REQ, ARENA);
  ask(RankConst.RANK_LOOK_REQ_1, ARENA, 1, 0);
  reply(page(ARENA, 1, 2));
  ask(RankConst.openBoard, Sword);
  expect(sent).toEqual([
    { type: ARENA, currPage: 1, size: 20 },
    { type: ARENA, currPage: 2, size: 20 },
    { type: ARENA, currPage: 1, size: 7 },
    { type: Sword, currPage: 1, size: 20 },
  ]);
});

test('pages of a board add up, and a page that comes again brings its new values', () => {
  const places = () =>
    model()
      .getRankListDatas()
      .map(({ rank, isMe }) => [rank?.r, rank?.lp, isMe]);
  // Page 2 comes before page 1 on purpose: the list must be ordered by place, not by arrival. The
  // player's place 3 must also outlast the later answers, which carry no `me`.
  reply(page(ARENA, 2, 3, { me: { r: 3 } }));
  reply(page(ARENA, 1));
  // Null says no more than nothing.
  reply({ ...page(ARENA, 2), tp: null, as: [{ r: 3, lp: 1 }] });
  // Place 4 keeps `first + 1` from the first answer, since the repeated page brought only place 3,
  // whose `lp` becomes 1.
  const first = ARENA * 100 + 1;
  expect(places()).toEqual([
    [1, first, false],
    [2, first, false],
    [3, 1, true],
    [4, first + 1, false],
  ]);
  expect(
    model()
      .getRankListByPage(2, 2)
      .map(({ paiMing }) => paiMing),
  ).toEqual([3, 4]);
  // Another board replaces the rows instead of joining them. Its page 2 holds places 3 and 4 only,
  // hence two rows and no first one.
  reply(page(Sword, 2));
  expect([model().tp, places().length, model().getRankByRankId('none')]).toEqual([Sword, 2, 'none']);
  expect(model().getFirstVo()).toBeUndefined();
});

test('a further page that is refused leaves a board that nobody is on', () => {
  ask(ProtoType.RANK_LOOK_REQ, ARENA);
  reply(page(ARENA, 1));
  ask(ProtoType.RANK_LOOK_REQ, ARENA);
  // The two rows of page 1 are dropped too, yet the board counts as answered.
  reply({}, 500);
  expect([model().getRankListDatas(), model().hasCome, model().holdsOtherThan(ARENA)]).toEqual([
    [],
    true,
    false,
  ]);
});

test.each([200, 500])(
  'a board across servers that comes after another one leaves that alone: %i',
  (state) => {
    const protoType = ProtoType.CROSS_RECHARGE_RANK_RES;
    const body = page(RankIds.CBCrossRecharge, 1);
    ask(RankConst.openBoard, RankIds.CBCrossRecharge);
    ask(RankConst.openBoard, ARENA);
    reply(page(ARENA, 1));
    // Dispatched directly because `reply` uses another message type. The answer belongs to the
    // board opened first, while ARENA is already the current one.
    MessageCenter.getInstance().dispatch(protoType, { head: { protoType, state }, body });
    expect([model().tp, model().getRankListDatas().length]).toEqual([ARENA, 2]);
  },
);

test('a ranking shows its own board only, and asks for more at its end', () => {
  const view = App.ViewManager.open(ViewConst.CommRankView, { type: ARENA, value: 5 }) as CommRankView;
  const names = () => view.list.items.items.map((row) => (row as { rank: RankRow }).rank.n);
  expect(view.valueLb.text).toBe('popularity');
  expect(view.emptyLb.text).toBe('');
  expect(view.myPlaceLb.text).not.toContain('1335');
  reply({ tp: ARENA, currPage: 1, allPage: 1, as: [] });
  clock.frame();
  expect(view.emptyLb.text).not.toBe('');
  // A place of 0 means that the player is not on the board, so the text is the one for having no
  // place.
  reply(page(ARENA, 1, 3, { me: { r: 0 } }));
  clock.frame();
  expect(view.emptyLb.visible).toBe(false);
  expect(names()).toEqual(['n1', 'n2']);
  expect(view.myPlaceLb.text).toMatch(/^10399:1335/);
  // Two rows leave room for more.
  clock.advance(32);
  // Page 1 was asked for by opening the view, page 2 by the list once it had spare room.
  expect(sent).toEqual([1, 2].map((currPage) => ({ type: ARENA, currPage, size: 20 })));
  reply(page(Sword, 3));
  expect(names()).toEqual(['n1', 'n2']);
  // So is the other one's refusal.
  reply({}, 500);
  expect(names()).toEqual(['n1', 'n2']);
});

test("the player's own points on a ranking follow what a draw brings behind it", () => {
  let points = 80;
  const record = { type: ARENA, value: () => points };
  const view = App.ViewManager.open(ViewConst.CommRankView, record) as CommRankView;
  reply(page(ARENA, 1, 1));
  clock.frame();
  expect(view.myValueLb.text).toContain('80');
  points = 180;
  // No answer arrives here; the notice alone must make the view call `value` again, so the
  // function may not be read just once.
  model().notify();
  clock.frame();
  expect(view.myValueLb.text).toContain('180');
  App.ViewManager.close(ViewConst.CommRankView);
});

test('a first page that never comes is asked for once more, and again after the return of the connection', async () => {
  const isConnected = vi.spyOn(App.Socket, 'isConnecting').mockReturnValue(true);
  App.ProxyUserKey = 'session key';
  const open = () => App.ViewManager.open(ViewConst.CommRankView, { type: ARENA, value: 5 });
  const wait = async () => {
    // Eleven steps of one second, then a turn of the real event loop, so that pending promise
    // callbacks run before the next check.
    for (let second = 0; second < 11; second++) clock.advance(1000);
    await new Promise(setImmediate);
  };
  const comeBack = () => App.MessageCenter.dispatch(SocketConst.GAME_RETURN);
  open();
  for (let tries = 0; tries < 3; tries++) await wait();
  // The opening request and one repeat; the remaining waits add nothing.
  expect(sent).toHaveLength(2);
  isConnected.mockReturnValue(false);
  open();
  for (let tries = 0; tries < 2; tries++) await wait();
  // With the connection reported as down, opening again adds one request but no repeat.
  expect(sent).toHaveLength(3);
  isConnected.mockReturnValue(true);
  comeBack();
  expect(sent).toHaveLength(4);
  reply(page(ARENA, 1, 1));
  await wait();
  comeBack();
  // The first page is there by now, so another return of the connection asks for nothing.
  expect(sent).toHaveLength(4);
  App.ViewManager.close(ViewConst.CommRankView);
  isConnected.mockRestore();
});

test('the player is said to be without a place once the server has answered, if only by a refusal', () => {
  const view = App.ViewManager.open(ViewConst.CommRankView, { type: ARENA, value: 5 }) as CommRankView;
  const other = () => model().boardOf(RankIds.clan);
  const held = () => [model().hasCome, model().getRankByRankId('none'), other().hasCome];
  const texts = () => [view.emptyLb.text, view.myPlaceLb.text, view.myValueLb.text];
  expect([held(), texts()]).toEqual([
    [false, '', false],
    ['', '', ''],
  ]);
  reply({}, 500);
  clock.frame();
  expect(held()).toEqual([true, 'none', false]);
  // A refusal leaves the empty text blank, unlike a successful answer without rows, but fills in
  // the player's place and value.
  expect(texts()).toEqual(['', expect.stringMatching(/^10399:1335/), expect.stringMatching(/./)]);
  App.ViewManager.close(ViewConst.CommRankView);
});
