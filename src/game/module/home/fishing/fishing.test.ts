import { afterAll, beforeEach, expect, test } from 'vitest';
import { Playground } from '@sandbox/game/Playground';
import { ItemConfig } from '@/common/config/ItemConfig';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { Catch } from './catching';
import { FishingConfig } from './FishingConfig';
import type { FishingGameView } from './FishingGameView';
import type { FishingView } from './FishingView';
import { FishingVo } from './FishingVo';

const playground = new Playground();

afterAll(() => playground.close());
beforeEach(() => {
  const settings = { bagNum: 2, openLv: '1,8001:1;20,8002:3' };
  const rows = Object.entries(settings).map(([key, value]) => [key, { value: String(value) }]);
  FishingConfig.initConfig({ fishing_init: Object.fromEntries(rows) });
  ItemConfig.initConfig({ item_base: { 8001: { maxnumber: 99 }, 8002: { maxnumber: 99 }, 8003: {} } });
});

test('fish fill cell after cell, and what has no room is held all the same', () => {
  const bag = new FishingVo();
  bag.updataData({ cage: { 8002: 5, 8001: 150 } });
  expect(bag.gridData.map(({ tid, num }) => [tid, num])).toEqual([
    [8001, 99],
    [8001, 51],
  ]);
  expect(bag.getBagFishNum(8002)).toBe(5);
  expect([
    bag.isFishLimit(),
    bag.isFishLimit({ k: 8001, v: 48 }),
    bag.isFishLimit({ k: 8001, v: 49 }),
  ]).toEqual([false, false, true]);
  expect(bag.isFishLimit({ k: 8002, v: 1 })).toBe(true);

  // The table knows no limit for these.
  bag.updataData({ cage: { 8003: 700 } });
  expect(bag.gridData.map(({ num }) => num)).toEqual([700]);
});

test('news add and take fish, and a reply changes only what it names', () => {
  const bag = new FishingVo();
  bag.updataData({ num: 3, rod: 7, isRatio: true, cage: { 8001: 4 }, ob: [{ k: 8001, v: 1 }] });
  bag.updateBag({
    fc: [{ i: 8002, c: 2 }],
    rfc: [
      { i: 8001, c: 4 },
      { i: 8003, c: 1 },
    ],
    num: 4,
  });
  expect([bag.cage, bag.num]).toEqual([{ 8002: 2 }, 4]);
  bag.updataData({ isRatio: false });
  expect([bag.num, bag.rod, bag.isRatio, bag.ob]).toEqual([4, 7, true, undefined]);
  bag.updataData({ num: 0 });
  expect(bag.num).toBe(0);
});

test('places are read with their level and fish', () => {
  expect(FishingConfig.getFishingData('openLv')).toEqual([
    { lv: 1, k: 8001, v: 1 },
    { lv: 20, k: 8002, v: 3 },
  ]);
});

test('strikes count in still water only; two at the wrong time free the fish', () => {
  const fight = { value: 2, randomMin: 20, randomMax: 40, speed: 1 };
  // The still water lies from 35 to 65 hundredths of the way.
  const fish = new Catch(fight, () => 0.5);
  expect([0, 500, 1000, 1250].map((time) => fish.fishAt(time))).toEqual([0, 0.5, 1, 0.75]);
  expect([fish.strike(0), fish.strike(500), fish.isOver]).toEqual([false, true, false]);
  expect([fish.strike(1500), fish.isCaught, fish.isOver]).toEqual([true, true, true]);

  const lucky = new Catch(fight, () => 0.5);
  lucky.strike(1000);
  lucky.strike(2000);
  expect([lucky.isOver, lucky.isCaught]).toEqual([true, false]);
});

test('casts follow the news of the bag, and a game that the server has forgotten ends at the next fish', async () => {
  const client = await playground.enter();
  const { ViewManager, ControllerManager } = client.App;
  const places = ViewManager.open(ViewConst.FishingView) as FishingView;
  const casts = String(places.failNumLb.textFlow);
  const { takeItemUpdate } = await import('@/common/bag/itemUpdates');
  takeItemUpdate({ fc: [], num: 9 });
  ControllerManager.getControllerModel(ControllerConst.Pack).notify();
  expect(String(places.failNumLb.textFlow)).not.toBe(casts);

  const game = ViewManager.open(ViewConst.FishingGameView, 1) as FishingGameView;
  const pull = async () => {
    await playground.trouble('refuse?at=FISHING_PULL_REQ');
    await client.until(() => game.throwBtn.visible);
    client.tap(game.throwBtn);
    await client.until(() => game.btmGp2.visible);
    while (game.btmGp2.visible) {
      game.storingBtn.emit('pointerdown', {} as never);
      await client.pass(300);
    }
  };
  await pull();
  await client.until(() => game.throwBtn.visible);
  expect(ViewManager.isOpen(ViewConst.CommonTipView)).toBe(false);

  client.App.readyNotify = false;
  await playground.trouble('drop?account=yunke');
  await client.until(() => client.App.readyNotify);
  await pull();
  await client.until(() => ViewManager.isOpen(ViewConst.CommonTipView));
  expect(game.throwBtn.visible).toBe(false);
});
