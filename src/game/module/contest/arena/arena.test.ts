/*
 * Plays the arena through a real client against a playground server: challenges, the news log,
 * throws at stars and failed requests. The tests share one client, so what one leaves in the model
 * is there for the next, and those that need a free challenge set `cn` to 0 first. Views are
 * closed before each test, but the model is not reset.
 */
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import type { ArenaRewardTips } from '@/common/popup/reward/ArenaRewardTips';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { ArenaPlayerItem } from './ArenaPlayerItem';
import type { ArenaPlayerView } from './ArenaPlayerView';
import type { ArenaView } from './ArenaView';

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
});
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

/**
 * Looked up at each call, so that the tests see the present state.
 */
const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.Arena);
const open = <View>(name: keyof typeof ViewConst) => client.App.ViewManager.open(ViewConst[name]) as View;

test('a challenge finds somebody, shows the fight and leaves the player injured for a while', async () => {
  const view = open<ArenaView>('ArenaView');
  const before = model().records.length;
  const count = view.countLb.text;
  client.tap(view.startBtn);
  // The count is redrawn while the search is still on, which shows that the reply has come before
  // the fight opens.
  await client.until(() => view.countLb.text !== count);
  expect([view.matchGp.visible, client.isOpen('FightBattle')]).toEqual([true, false]);
  await client.until(() => client.isOpen('FightBattle'));
  expect([view.matchGp.visible, view.opponentNameLb.text]).toEqual([true, model().records[0]!.cp.n]);
  // No face of the search is left on the opponent.
  expect([view.opponentGp.visible, view.opponentIcon.visible]).toEqual([true, false]);
  await client.closes('FightBattle');
  await client.until(() => !view.matchGp.visible);
  expect(model().records.length).toBe(before + 1);
  // The rule for `injury` counts in seconds, whereas `left()` below is in milliseconds.
  model().updateData({ injury: 20 });
  model().notify();
  client.draw();
  expect(view.startBtn.enabled).toBe(false);
  // One second past the end lets the countdown's `onEnd` run, which makes the start button usable
  // again.
  await client.pass(model().injury.left() + 1000);
  expect([view.startBtn.enabled, view.injuryLb.text]).toEqual([true, '']);
});

test('who reads older news is left there while no new ones come', () => {
  const { logCont } = open<ArenaView>('ArenaView').newsLog;
  const [line] = logCont.children;
  model().notify();
  client.draw();
  // The same line object must still be first: a log that was rebuilt would have new children and
  // lose the reader's place.
  expect([logCont.children.length > 1, logCont.children[0] === line]).toEqual([true, true]);
});

test('a fight whose opponent is known is shown also when the player leaves', async () => {
  model().updateData({ cn: 0 });
  const view = open<ArenaView>('ArenaView');
  await playground.trouble('clock?hours=1');
  client.tap(view.startBtn);
  // The name is set when the faces stop, so the view is closed during the pause before the fight,
  // and leaving must end that pause.
  await client.until(() => view.opponentNameLb.text !== '');
  view.closeSelf();
  await client.until(() => client.isOpen('FightBattle'));
});

test('who has waited too long for an opponent learns that he has won, too', async () => {
  const view = open<ArenaView>('ArenaView');
  model().updateData({ cn: 0 });
  // Borrows the opponent of an earlier record, so at least one must exist; the 12 comes back as
  // "+12" in the toast.
  const fight = { ...model().records[0]!, s: 12 };
  const told = client.toasts.length;
  client.tellLate(() => client.tap(view.startBtn), ProtoType.COMPETITIVE_MATCH_RES, {
    records: fight,
    rst: { v: 1 },
  });
  expect(client.toasts.slice(told).join()).toContain('论剑得胜，积分 +12');
  expect(client.isOpen('FightBattle')).toBe(false);
});

test('a flower lifts a star, and the tribute for it opens a box', async () => {
  const view = open<ArenaPlayerView>('ArenaPlayerView');
  await client.pass(100);
  const cell = view.starList.cells[1] as ArenaPlayerItem;
  const { score } = cell.data;
  const box = view.boxBar.boxesGp.children[0]!;
  client.tap(cell.flowerBtn);
  await client.until(() => cell.data.f);
  expect([cell.data.score > score, cell.flowerBtn.enabled]).toEqual([true, false]);
  // The sign " +" followed by the configured points of a flower.
  expect(cell.changeLb.text).toBe(' +10');
  // Fresh copies of the stars make the list take new data while the effect plays; the text must
  // stay opaque and the clip in place, as only another throw or leaving the stage ends them.
  model().updateData({ starList: model().starList.map((star) => ({ ...star })) });
  model().notify();
  await client.pass(300);
  expect([cell.changeLb.alpha, cell.effectGp.children.length]).toEqual([1, 1]);
  client.tap(box);
  const tips = client.App.ViewManager.getOpenView<ArenaRewardTips>(ViewConst.ArenaRewardTips)!;
  // The tip stays open while `ct` goes from 0 to 1, so its button must follow the tribute.
  const labels = [0, 1].map((ct) => {
    client.tell(ProtoType.COMPETITIVE_UPDATE_RES, { ct });
    return tips.okBtn.label;
  });
  expect(labels).toEqual(['确定', '领取']);
  await client.pass(1000);
  client.tap(tips.okBtn);
  await client.until(() => model().rewards[1]);
  open('ArenaView');
  const board = client.App.ControllerManager.getControllerModel(ControllerConst.Rank);
  // The second star stands second in the ranking, where `lp` carries the same value as its score.
  await client.until(() => board.getRankInfor(2)?.lp === model().starList[1]!.score);
});

test.each(['refuse', 'lose'])(
  'a challenge that the server answers with "%s" can be made again',
  async (trouble) => {
    const view = open<ArenaView>('ArenaView');
    await playground.trouble(`${trouble}?at=COMPETITIVE_MATCH_REQ`);
    client.tap(view.startBtn);
    // Shown at once on the tap, before any answer; without a usable reply the search ends and no
    // fight opens.
    expect(view.matchGp.visible).toBe(true);
    await client.until(() => !view.matchGp.visible);
    expect(client.isOpen('FightBattle')).toBe(false);
  },
);
