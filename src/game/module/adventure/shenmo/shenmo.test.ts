import { afterAll, expect, test } from 'vitest';
import { Playground } from '@sandbox/game/Playground';
import type { CommResultView } from '@/common/popup/result/CommResultView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { EventType, ShenmoPhase } from './ShenmoConst';
import type { ShenmoMapView } from './ShenmoMapView';
import type { ShenmoView } from './ShenmoView';

const playground = new Playground();
afterAll(() => playground.close());

test('a map is played to its exit, also after a refused move, and its tier is claimed; the next ends in defeat', async () => {
  const client = await playground.enter();
  client.keepServerTime();
  const model = client.App.ControllerManager.getControllerModel(ControllerConst.Shenmo);
  await client.closes('OfflineEarn');
  const entry = client.App.ViewManager.open(ViewConst.ShenmoView) as ShenmoView;
  expect(entry.tierItem.claimBtn.enabled).toBe(false);
  client.tap(entry.goBtn);
  const { mapLayer, titleLb } = await client.sees<ShenmoMapView>('ShenmoMapView');
  const goTo = async (x: number) => {
    await client.until(() => mapLayer.takesMoves);
    mapLayer.tapCell({ x, y: 2 });
  };

  await goTo(4);
  expect(client.toasts.join()).toContain('走不到');
  // A load comes after a lost connection, and the server may know the player on another cell.
  const figure = mapLayer.map.cameraTarget!;
  const stood = { x: figure.x, y: figure.y };
  figure.x = 0;
  await client.applyFunc(ProtoType.SHENMO_LOAD_REQ);
  expect(mapLayer.map.cameraTarget).toMatchObject(stood);
  await playground.trouble('refuse?at=SHENMO_MOVE_REQ');
  await goTo(2);
  expect(mapLayer.takesMoves).toBe(false);
  await goTo(2);
  await client.closes('FightBattle');
  await client.closes('ShenmoBuffSelectView');
  // While the choice is under way, a tap doesn't bring up the offer again.
  mapLayer.tapCell({ x: 3, y: 2 });
  await client.until(() => mapLayer.takesMoves);
  expect(client.viewOf('ShenmoBuffSelectView')).toBeUndefined();
  // The time for the first choice is long over when the next one is offered.
  client.skip(60_000);
  await goTo(3);
  expect(model.getData(3, 3)?.mons?.isBoomer).toBe(true);
  await client.closes('FightBattle');
  await client.closes('CommResultView');
  await client.sees('ShenmoBuffSelectView');
  client.App.ViewManager.open(ViewConst.DiGongBuffDetailView, { vo: undefined });
  await client.pass(100);
  // He has taken too long, and the server chooses for him.
  client.tell(ProtoType.SHENMO_BUFF_PUSH, { buffs: [1, 2], ps: ShenmoPhase.monsters });
  expect(client.viewOf('ShenmoBuffSelectView')).toBeUndefined();
  expect(client.isOpen('DiGongBuffDetailView')).toBe(false);
  await goTo(4);
  expect([model.isBossOver(), model.buffs.length, mapLayer.monsterObj.size]).toEqual([true, 2, 0]);
  // The next map is known before he has reached the exit.
  await client.until(() => model.now === 2);
  expect([mapLayer.monsterObj.size, titleLb.text]).toEqual([0, '第1关']);
  await client.until(() => mapLayer.takesMoves);
  expect([titleLb.text, model.isBossOver(), mapLayer.monsterObj.size]).toEqual(['第2关', false, 4]);
  // Who fell on the way out had the name of one who stands on the next map.
  model.notify(ProtoType.SHENMO_MOVE_RES, {
    player: [{ action: EventType.hide, uid: '玄冰魔兵' }, { action: EventType.exit }],
  });
  await client.until(() => mapLayer.takesMoves);
  expect(mapLayer.monsterObj.size).toBe(4);

  // The server has chosen while the connection was lost.
  client.App.ViewManager.open(ViewConst.ShenmoBuffSelectView, [1, 2, 3]);
  await client.applyFunc(ProtoType.SHENMO_LOAD_REQ);
  expect(client.isOpen('ShenmoBuffSelectView')).toBe(false);

  client.tap(entry.tierItem.claimBtn);
  await client.until(() => model.isReceive(1));
  expect(model.ob).toBeUndefined();

  // What is said at the right edge of the map stands to the left of who says it.
  const boss = mapLayer.monsterObj.get('玄冰魔将')!;
  boss.x = 1400;
  model.notify(ProtoType.SHENMO_PUSH, { mons: [{ action: EventType.speak, uid: '玄冰魔将', txt: 1 }] });
  expect(mapLayer.txtItem.x + mapLayer.txtItem.width).toBeLessThan(boss.x);
  await client.until(() => mapLayer.takesMoves);

  // One monster crosses the boss's cell and fells the player; the other gets no turn.
  const walk = (uid: string, x: number, y: number) => ({ action: EventType.move, uid, pos: { x, y } });
  model.buffs = [1];
  model.notify(ProtoType.SHENMO_MONSTER_MOVE_RES, {
    mons: [
      walk('玄冰魔兵', 3, 2),
      walk('玄冰爆魔', 3, 3),
      walk('玄冰魔兵', 4, 2),
      { action: EventType.fail, uid: '玄冰魔兵' },
    ],
  });
  const defeat = await client.sees<CommResultView>('CommResultView');
  await client.pass(2000);
  expect(
    [model.getData(3, 2), model.getData(4, 2), model.getData(3, 4)].map((cell) => cell?.mons?.uid),
  ).toEqual(['玄冰魔将', '玄冰魔兵', '玄冰爆魔']);
  expect([model.buffs, mapLayer.takesMoves]).toEqual([[], false]);
  expect(defeat.descLb.text).not.toBe('');
  client.tap(defeat.coverRect);
  expect(client.viewOf('ShenmoMapView')).toBeUndefined();
});
