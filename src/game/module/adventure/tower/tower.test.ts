/*
 * Plays the towers through their views in a sandbox client, then checks the model's lists with a
 * table of states. The tests run in order and share one client, one open tower view and the
 * player's progress: floor 7 is won first, 8 is given up, then solved, and 9 is lost. A test that
 * changes the model by hand may have to undo it for the next.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { loseFight } from '@test/adventures';
import { PlayId } from '@/common/hubs/PlayId';
import type { DragonMonsterView } from '@/common/map/DragonMonsterView';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import type { CommResultView } from '@/common/popup/result/CommResultView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { TeavenlyTowerDetailView } from './TeavenlyTowerDetailView';
import type { TeavenlyTowerGameView } from './TeavenlyTowerGameView';
import type { TeavenlyTowerItem } from './TeavenlyTowerItem';
import type { MapCellData, TeavenlyTowerMapItem } from './TeavenlyTowerMapItem';
import type { TeavenlyTowerView } from './TeavenlyTowerView';
import type { TowerOtherItem } from './TowerOtherItem';
import type { TowerOtherView } from './TowerOtherView';

const playground = new Playground();
let client: Client;
/**
 * Assigned by the first test; the later ones tap rows of this same view, so they cannot run
 * without it.
 */
let tower: TeavenlyTowerView;

/**
 * A function, because the client exists only once `beforeAll` has run.
 */
const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.tower);
/**
 * Finds a row by its floor, not by its position, which shifts as the player climbs.
 */
const rowOf = (id: number) =>
  (tower.itemList.cells as TeavenlyTowerItem[]).find(({ data }) => data.id === id)!;

/** Reads the result, and closes it. */
async function result() {
  const view = await client.sees<CommResultView>('CommResultView');
  // Read while the window is still open, for the comparison after it has closed. A result without
  // a reward gives undefined.
  const shown = { text: view.descLb.text, reward: view.rewardRow.list.items.at(0) };
  await client.pass(1000);
  client.tap(view.coverRect);
  await client.pass(500);
  return shown;
}

beforeAll(async () => {
  client = await playground.enter('chuguan');
});
afterAll(() => playground.close());

test('a fight pays its floor, and the clouds part over the next', async () => {
  const { playCards } = await import('@/common/hubs/playCards');
  playCards.get(PlayId.TeavenlyTower)?.enter();
  const { list } = await client.sees<TowerOtherView>('TowerOtherView');
  // Place 0 is the first tower, so places 1 and 3 hold types 2 and 4.
  const days = [1, 3].map((place) => (list.cellAt(place) as TowerOtherItem).descLb.text);
  expect(days).toEqual(['每周一、三、五开放', '每周一、四、日开放']);
  client.tap((list.cellAt(0) as TowerOtherItem).bgImg);
  tower = await client.sees('TeavenlyTowerView');
  // Floor 7 is the current one: the floor above lies under clouds and the floor below is passed.
  expect([8, 7, 6].map((id) => rowOf(id).currentState)).toEqual(['unluck', 'battle', 'tongguan']);
  client.tap(rowOf(7).btnBattle);
  client.tap((await client.sees<DragonMonsterView>('DragonMonster')).fightBtn);
  await client.closes('FightBattle');
  expect(await result()).toMatchObject({ text: '通关通天塔7层，胜过46%的道友', reward: { item: { c: 7 } } });
  // Floor 8 is open by now, so only the effect can make its clouds visible. The left one starts at
  // 7 and must be beyond -100 on its way to -418.
  expect([rowOf(8).cloudLeftImg.visible, rowOf(8).cloudLeftImg.x < -100]).toEqual([true, true]);
});

test('a puzzle that is given up counts as lost, and its floor stays', async () => {
  client.tap(rowOf(8).btnBattle);
  const game = await client.sees<TeavenlyTowerGameView>('TeavenlyTowerGameView');
  // Cells have no picture until the game is in play, and only then does giving up ask for
  // confirmation.
  await client.until(() => game.mapList.items.items.some((cell) => (cell as MapCellData).resource));
  client.tap(game.giveUpBtn);
  client.tap((await client.sees<CommonTipView>('CommonTipView')).rightBtn);
  expect((await result()).text).toBe('灵脉未通，破阵失败');
  expect([game.isShow(), rowOf(8).currentState]).toEqual([false, 'battle']);
  // The next puzzle waits for a board of its own.
  model().updateData({ map: {} });
});

test('a puzzle whose last reply was lost with the connection is won after the return', async () => {
  client.tap(rowOf(8).btnBattle);
  const game = await client.sees<TeavenlyTowerGameView>('TeavenlyTowerGameView');
  const { pass, now } = model();
  // Puts the floor among the passed ones without any reply to a turn, which is the state that
  // `comeBack` has to notice.
  model().updateData({ pass: [...pass, 8], now: 9 });
  game.comeBack();
  expect((await result()).text).toContain('通关通天塔8层');
  expect(game.isShow()).toBe(false);
  // Takes the win back, so that the next test plays floor 8 for the first time, and drops the
  // board, so that its wait for channels cannot be met by the old one.
  model().updateData({ pass, now, map: {} });
  model().notify();
});

test('a puzzle is solved by turning its channels, and may then be played again', async () => {
  client.tap(rowOf(8).btnBattle);
  const game = await client.sees<TeavenlyTowerGameView>('TeavenlyTowerGameView');
  // Column, row and direction of the channels along the solution, from the entrance in row 2 to
  // the exit in row 4. The bend on 2, 2 in direction 3 opens to the bottom and the left, so the
  // flow comes in from the left and goes down to 2, 3.
  const way = [
    [1, 2, 1],
    [2, 2, 3],
    [2, 3, 1],
    [3, 3, 1],
    [4, 3, 3],
    [4, 4, 1],
    [5, 4, 1],
  ] as const;
  await client.until(() => model().getMapByPoint(1, 1));
  for (const [x, y, direction] of way) {
    // Ends also when `now` leaves 8, for then the floor is won and no further turn is accepted.
    while (model().now === 8 && model().getMapByPoint(x, y)?.v !== direction) {
      const board = model().map;
      // The list is flat with five cells to a row, and coordinates count from 1: column 2 in row 3
      // is (3 - 1) * 5 + 2 - 1 = 11.
      const { touchRect } = game.mapList.cellAt((y - 1) * 5 + x - 1) as TeavenlyTowerMapItem;
      client.tap(touchRect);
      // The board is solved by now, though the player hasn't seen it yet.
      if (x === 5) client.tap(touchRect);
      // A reply puts a new board into the model, so a changed reference means that the turn has
      // come through.
      await client.until(() => model().map !== board);
    }
  }
  expect(await result()).toMatchObject({ text: '通关通天塔8层', reward: { item: { c: 8 } } });
  // The second tap in the last column may follow the winning turn. It has to be dropped in the
  // queue, and this toast would show that it was sent.
  expect(client.toasts).not.toContain('此时还不能这样做');
  client.tap(rowOf(8).btnHelp);
  const detail = await client.sees<TeavenlyTowerDetailView>('TeavenlyTowerDetailView');
  // The records come with a reply of the server, after the view has opened.
  await client.until(() => detail.list.items.length);
  expect(detail.list.items.items).toMatchObject(
    [25, 31, 40].map((time, index) => ({ time, rank: index + 1 })),
  );
  // Floor 8 is a puzzle below the current floor 9, which is what `isReplayable` asks for.
  expect(detail.replayBtn.visible).toBe(true);
  detail.closeSelf();
});

test('a lost fight pays nothing, and its floor stays', async () => {
  client.tap(rowOf(9).btnBattle);
  const { fightBtn } = await client.sees<DragonMonsterView>('DragonMonster');
  await loseFight(client, 'TOWER_START_FIGHT_RES', { rst: { v: 0 } }, () => client.tap(fightBtn));
  expect(await result()).toEqual({
    text: '守塔者技高一筹。再突破一两重，或提升战力，便可取胜',
    reward: undefined,
  });
  expect(rowOf(9).currentState).toBe('battle');
  // The fight has looked for room in the bag, whose news leave the list alone.
  tower.itemScr.scrollY = tower.itemScr.maxScrollY;
  client.App.ControllerManager.getControllerModel(ControllerConst.Pack).notify();
  await client.pass(100);
  // A redraw would scroll to the current floor, so a list still at its bottom shows that news from
  // another model was ignored.
  expect(tower.itemScr.scrollY).toBe(tower.itemScr.maxScrollY);
});

test('a win on the top floor shows the reward of that floor', async () => {
  const { openTowerResView } = await import('./towerResult');
  // For a finished tower `nowMap` holds the top floor itself and not a next one, so the result
  // must name 64 and not 63.
  model().updateData({ nowMap: { 2: 2064 }, apMap: { 2: true } });
  openTowerResView(model(), 2, true);
  expect(await result()).toMatchObject({ text: '通关锻造塔64层', reward: { item: { c: 64 } } });
});

test('who has waited too long for a fight reads how it ended, and its reward flies up', async () => {
  const showItems = vi.spyOn((await import('@/framework/services')).services, 'showItems');
  const fight = () => client.applyFunc(ProtoType.TOWER_START_FIGHT_REQ, 7);
  // The reply arrives too late for the fight to be shown, so the outcome is expected as a toast,
  // with no battle open and the items passed to `showItems`.
  client.tellLate(fight, ProtoType.TOWER_START_FIGHT_RES, { rst: { v: 1 }, now: 8 });
  expect([String(client.toasts.at(-1)), client.isOpen('FightBattle')]).toEqual(['通关通天塔7层', false]);
  expect(showItems.mock.calls[0]?.[0]).toContainEqual({ k: expect.any(Number), v: 7 });
});

// The rows build on each other, since a field that isn't named keeps its value. The first drops
// 2001, which is of another tower; the second has nothing above 64 to add. In the fourth, 0 and
// null leave the passed floors and the current one as they were. In the last, a tower without an
// entry starts at 1000 * 4 + 1 = 4001, and its reached floor stays 1.
test.each([
  [{ pass: [5, 2001, 2, 9], now: 10, ap: false }, 1, [12, 11, 10, 9, 5, 2], 9],
  [{ pass: [63], now: 64 }, 1, [64, 63], 63],
  [{ pass: [63, 64], ap: true }, 1, [64, 63], 64],
  [{ pass: 0, now: null }, 1, [64, 63], 64],
  [{ nowMap: {} }, 4, [4003, 4002, 4001], 1],
])('after %j tower %i lists its floors', (body, type, floors, reached) => {
  model().updateData(body);
  expect([
    model()
      .getDataList(type)
      .map(({ id }) => id),
    model().getFloorReached(type),
  ]).toEqual([floors, reached]);
});
