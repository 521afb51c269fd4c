/*
 * Tests the fishing rules alone, with small tables and fixed numbers, and the fishing views
 * through a client in a Playground. That client is entered once and shared, so casts, bag and
 * level carry over from one test to the next. For this reason the tests compare with values read
 * beforehand, put back what they overwrite, or close their views at the end.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import type { SectExchangeItem } from '@/common/cell/SectExchangeItem';
import { ItemConfig } from '@/common/config/ItemConfig';
import type { ExchangeView } from '@/common/popup/exchange/ExchangeView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { ItemConsumeView } from '@/game/module/player/pack/ItemConsumeView';
import { Catch } from './catching';
import { FishingConfig } from './FishingConfig';
import type { FishingGameView } from './FishingGameView';
import type { FishingItem } from './FishingItem';
import type { FishingView } from './FishingView';
import { FishingVo } from './FishingVo';

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
});
afterAll(() => playground.close());
beforeEach(() => {
  // Places are parted by semicolons, each as level, fish and count: "20,8002:3" is level 20 with
  // three of fish 8002. Two cells are few enough to fill the bag with one kind of fish.
  const settings = { bagNum: 2, openLv: '1,8001:1;20,8002:3' };
  const rows = Object.entries(settings).map(([key, value]) => [key, { value: String(value) }]);
  FishingConfig.initConfig({ fishing_init: Object.fromEntries(rows) });
  // Fish 8003 has no maxnumber on purpose, so that stackOf() falls back to its huge default.
  ItemConfig.initConfig({ item_base: { 8001: { maxnumber: 99 }, 8002: { maxnumber: 99 }, 8003: {} } });
});

/** Casts, and pulls a fish in that doesn't fight. */
async function haul(game: FishingGameView): Promise<void> {
  const { FishingConfig: config } = await import('./FishingConfig');
  // A width of 100 hundredths makes the still water reach from 0 to 1, so a strike hits wherever
  // the fish is, and with a value of 1 the first hit brings it in.
  const calm = { value: 1, randomMin: 100, randomMax: 100, speed: 1 };
  const fight = vi.spyOn(config, 'getFight').mockReturnValue(calm);
  await client.until(() => game.throwBtn.visible);
  client.tap(game.throwBtn);
  await client.until(() => game.btmGp2.visible);
  // Striking every 300 ms until the group is hidden spares the helper from knowing the right
  // moment, and it returns only when this catch is over.
  while (game.btmGp2.visible) {
    game.storingBtn.emit('pointerdown', {} as never);
    await client.pass(300);
  }
  fight.mockRestore();
}

test('fish fill cell after cell, and what has no room is held all the same', () => {
  const bag = new FishingVo();
  // Integer keys are listed in ascending order whatever the order here, so 8001 fills the bag
  // first: 150 makes 99 and 51. The five of 8002 get no cell, yet the cage still counts them.
  bag.updataData({ cage: { 8002: 5, 8001: 150 } });
  expect(bag.gridData.map(({ tid, num }) => [tid, num])).toEqual([
    [8001, 99],
    [8001, 51],
  ]);
  expect(bag.getBagFishNum(8002)).toBe(5);
  // The second cell has room for 99 - 51 = 48 more, so 48 fit and 49 don't. Without a fish the
  // question is only whether any cell has room.
  expect([
    bag.isFishLimit(),
    bag.isFishLimit({ k: 8001, v: 48 }),
    bag.isFishLimit({ k: 8001, v: 49 }),
  ]).toEqual([false, false, true]);
  // Both cells hold 8001, and room in a cell of another kind is of no use to 8002.
  expect(bag.isFishLimit({ k: 8002, v: 1 })).toBe(true);

  // The table knows no limit for these.
  bag.updataData({ cage: { 8003: 700 } });
  expect(bag.gridData.map(({ num }) => num)).toEqual([700]);
});

test('news add and take fish, and a reply changes only what it names', () => {
  const bag = new FishingVo();
  bag.updataData({ num: 3, rod: 7, isRatio: true, cage: { 8001: 4 }, ob: [{ k: 8001, v: 1 }] });
  // 8001 falls from 4 to 0 and 8003 from nothing to -1. Both are dropped from the cage, since only
  // counts above 0 are kept.
  bag.updateBag({
    fc: [{ i: 8002, c: 2 }],
    rfc: [
      { i: 8001, c: 4 },
      { i: 8003, c: 1 },
    ],
    num: 4,
  });
  expect([bag.cage, bag.num]).toEqual([{ 8002: 2 }, 4]);
  // isRatio can be switched on but not off by a reply, while ob is replaced each time, even by
  // undefined.
  bag.updataData({ isRatio: false });
  expect([bag.num, bag.rod, bag.isRatio, bag.ob]).toEqual([4, 7, true, undefined]);
  // 0 is a real count and must not be taken for a missing one.
  bag.updataData({ num: 0 });
  expect(bag.num).toBe(0);
  // Null says nothing.
  bag.updataData({ num: null, rod: null, cage: null } as object);
  // Number(null) is 0, so told() hands the null back, and it is the ?? after it that keeps the old
  // value.
  bag.updateBag({ num: null, fc: null, rfc: null } as object);
  expect([bag.num, bag.rod, bag.cage]).toEqual([0, 7, { 8002: 2 }]);
});

test('places are read with their level and fish', () => {
  expect(FishingConfig.getFishingData('openLv')).toEqual([
    { lv: 1, k: 8001, v: 1 },
    { lv: 20, k: 8002, v: 3 },
  ]);
});

test('strikes count in still water only; two at the wrong time free the fish', () => {
  // With random at 0.5 the width is (20 + 20 * 0.5) / 100 = 0.3 and the start (1 - 0.3) * 0.5 =
  // 0.35. It comes out the same after each hit.
  const fight = { value: 2, randomMin: 20, randomMax: 40, speed: 1 };
  // The still water lies from 35 to 65 hundredths of the way.
  const fish = new Catch(fight, () => 0.5);
  // At speed 1 a way takes 1000 ms, so at 1250 ms the fish has turned and is at 2 - 1.25 = 0.75.
  expect([0, 500, 1000, 1250].map((time) => fish.fishAt(time))).toEqual([0, 0.5, 1, 0.75]);
  expect([fish.strike(0), fish.strike(500), fish.isOver]).toEqual([false, true, false]);
  // At 1500 ms the fish is at 0.5 again on its way back, which gives the second of the two hits
  // needed.
  expect([fish.strike(1500), fish.isCaught, fish.isOver]).toEqual([true, true, true]);

  const lucky = new Catch(fight, () => 0.5);
  // At 1000 and 2000 ms the fish is at the ends, 1 and 0, both outside the still water: two misses
  // end the fight without a catch.
  lucky.strike(1000);
  lucky.strike(2000);
  expect([lucky.isOver, lucky.isCaught]).toEqual([true, false]);
});

test('fish are swept up and exchanged, and a better rod is taken up from the bag', async () => {
  const { ViewManager, ControllerManager } = client.App;
  const { fishingData } = ControllerManager.getControllerModel(ControllerConst.Fishing);
  const [SHRIMP, ROD] = [8003, 1607];
  const places = ViewManager.open(ViewConst.FishingView) as FishingView;
  await client.pass(300);
  // Math.random stays at 0 until the five shrimp have come, so that draws made with it meanwhile
  // don't differ from run to run.
  const dice = vi.spyOn(Math, 'random').mockReturnValue(0);
  client.tap((places.itemList.cellAt(0) as FishingItem).sweepBtn);
  await client.until(() => fishingData.getBagFishNum(SHRIMP) === 5);
  dice.mockRestore();

  client.tap(places.btnShop);
  const shop = ViewManager.getOpenView<ExchangeView>(ViewConst.ExchangeView)!;
  await client.pass(300);
  const exchange = async () => {
    client.tap((shop.list.cellAt(0) as SectExchangeItem).exchangeBtn);
    await client.pass(1000);
    return [client.toasts.at(-1), fishingData.getBagFishNum(SHRIMP)];
  };
  // One exchange costs three shrimp: 5 - 3 leaves 2, which is too few for the second, so that one
  // changes nothing.
  expect(await exchange()).toEqual(['兑换成功', 2]);
  expect(await exchange()).toEqual(['所需之物不足', 2]);
  shop.closeSelf();

  const bag = ControllerManager.getControllerModel(ControllerConst.Pack);
  const rods = bag.getItemNum(ROD);
  const use = async () => {
    // Count and place are read anew for each use, because the first use changes the bag.
    const thing = { i: ROD, c: bag.getItemNum(ROD) };
    const place = bag.getIndex(ROD)! - 1;
    const screen = ViewManager.open(
      ViewConst.ItemConsume,
      thing,
      place,
      null,
      false,
      true,
    ) as ItemConsumeView;
    await client.pass(300);
    client.tap(screen.useBtn);
    await client.pass(1000);
    return [client.toasts.at(-1), bag.getItemNum(ROD)];
  };
  // The first rod is used up and shown in the list. The second is no better than the one in hand,
  // so it is refused and stays in the bag.
  expect(await use()).toEqual(['已换上新的钓竿', rods - 1]);
  expect(String(places.descLb.textFlow)).toContain('青竹钓竿');
  expect(await use()).toEqual(['手中的钓竿更好', rods - 1]);
});

test('a place opens while the player looks at the list', () => {
  const levelUp = (l: number) => client.tell(ProtoType.AVATAR_UPDATE_PUSH, { l });
  levelUp(5);
  const { itemList } = client.App.ViewManager.open(ViewConst.FishingView) as FishingView;
  client.draw();
  // The cell shows nameLb only while its place is locked, so the label tells the state.
  const isLocked = () => (itemList.cellAt(1) as FishingItem).nameLb.visible;
  expect(isLocked()).toBe(true);
  // The list is neither reopened nor refreshed by hand: the push alone has to reach the cell.
  levelUp(50);
  expect(isLocked()).toBe(false);
});

test('a tap on a second place while the first is on its way costs no further cast', async () => {
  const { fishingData } = client.App.ControllerManager.getControllerModel(ControllerConst.Fishing);
  const before = fishingData.num;
  const { itemList } = client.App.ViewManager.open(ViewConst.FishingView) as FishingView;
  await client.pass(700);
  // Both taps fall before any answer can come, so #go() is entered twice. One cast may be counted,
  // and the game must be that of the first place.
  for (const place of [0, 1]) client.tap((itemList.cellAt(place) as FishingItem).goBtn);
  const game = await client.sees<FishingGameView>('FishingGameView');
  expect([fishingData.num, game.dlg.bgImgStr]).toEqual([before + 1, 'dy_bg_dt1_jpg']);
  client.App.ViewManager.closeScenceUi();
});

test('who has turned to another page on the way to the water stays there', async () => {
  const { fishingData } = client.App.ControllerManager.getControllerModel(ControllerConst.Fishing);
  const before = fishingData.num;
  const { itemList } = client.App.ViewManager.open(ViewConst.FishingView) as FishingView;
  await client.pass(700);
  // The delay leaves time to open another page before the answer to the request is there.
  await playground.trouble('delay?at=FISHING_ENTER_REQ&milliseconds=200');
  client.tap((itemList.cellAt(0) as FishingItem).goBtn);
  client.App.ViewManager.open(ViewConst.Setting);
  // The rise of num proves that the cast was granted. The 100 ms after it give a game view that
  // opens wrongly the time to show itself.
  await client.until(() => fishingData.num > before);
  await client.pass(100);
  expect([client.isOpen('FishingGameView'), client.isOpen('Setting')]).toEqual([false, true]);
  client.App.ViewManager.closeScenceUi();
});

test('who has no room for fish pays no cast for the way to them', async () => {
  const { fishingData } = client.App.ControllerManager.getControllerModel(ControllerConst.Fishing);
  // The client is shared, so the real cage is kept here and put back at the end.
  const { cage, num } = fishingData;
  fishingData.cage = { 8001: 99_999 };
  const { itemList } = client.App.ViewManager.open(ViewConst.FishingView) as FishingView;
  await client.pass(700);
  client.tap((itemList.cellAt(0) as FishingItem).goBtn);
  await client.pass(700);
  // #go() returns before the request, so the toast comes and the count of casts stays as it was.
  expect([client.toasts.at(-1), fishingData.num]).toEqual(['行囊已满，请先整理', num]);
  fishingData.cage = cage;
});

test('an answer that comes late neither takes the next fish off the line nor hangs one on an empty line', async () => {
  const game = client.App.ViewManager.open(ViewConst.FishingGameView, 1) as FishingGameView;
  // Keeps the resolve function of each request, so the test decides when and in which order the
  // answers arrive.
  const answers: ((answer: unknown) => void)[] = [];
  vi.spyOn(game, 'applyFunc').mockImplementation(() => new Promise((done) => answers.push(done)));
  await haul(game);
  await haul(game);
  // The refusal belongs to the first fish, but by now the second hangs on the line and must stay.
  answers[0]({ ok: false });
  await client.pass(100);
  expect(game.catchImg.visible).toBe(true);
  await client.until(() => game.throwBtn.visible);
  client.tap(game.throwBtn);
  // This success comes after the next cast, so its fish must not appear on the new line.
  answers[1]({ ok: true, body: { ob: [{ i: 8001, c: 1 }] } });
  await client.pass(100);
  expect(game.catchImg.visible).toBe(false);
  client.App.ViewManager.closeScenceUi();
});

test('casts follow the news of the bag, and a game that the server has forgotten ends at the next fish', async () => {
  const { ViewManager } = client.App;
  const places = ViewManager.open(ViewConst.FishingView) as FishingView;
  const casts = String(places.failNumLb.textFlow);
  // The push brings no fish, only a new count, and the label of casts has to follow that alone.
  client.tell(ProtoType.ITEM_UPDATE_PUSH, { fc: [], num: 9 });
  expect(String(places.failNumLb.textFlow)).not.toBe(casts);

  const game = ViewManager.open(ViewConst.FishingGameView, 1) as FishingGameView;
  const pull = async () => {
    // The refusal is asked for anew before each haul.
    await playground.trouble('refuse?at=FISHING_PULL_REQ');
    await haul(game);
  };
  await pull();
  await client.until(() => game.throwBtn.visible);
  // With the connection intact, a refused pull costs only the fish: no tip opens and the player
  // can cast again.
  expect([ViewManager.isOpen(ViewConst.CommonTipView), game.catchImg.visible]).toEqual([false, false]);

  // Set to false by hand, so that the wait below ends with the new connection and not at once on
  // the old value.
  client.App.readyNotify = false;
  await playground.trouble('drop?account=baihe');
  await client.until(() => client.App.readyNotify);
  // After the break a refused pull means that the game is gone, so a tip opens and casting is no
  // longer offered.
  await pull();
  await client.until(() => ViewManager.isOpen(ViewConst.CommonTipView));
  expect(game.throwBtn.visible).toBe(false);
});

test('who strikes before a fish bites reads why the line is empty', async () => {
  const game = client.App.ViewManager.open(ViewConst.FishingGameView, 1) as FishingGameView;
  const strike = () => game.storingBtn.emit('pointerdown', {} as never);
  client.tap(game.throwBtn);
  // The strike button shows before the bite, which is what makes a strike too early possible.
  await client.until(() => game.storingBtn.visible);
  strike();
  expect(game.missLb.text).toBe('鱼儿还没咬钩');
  await client.until(() => game.throwBtn.visible);
  // The next cast has to clear the message, or it would stand there while a new fish is awaited.
  client.tap(game.throwBtn);
  expect(game.missLb.text).toBe('');
});

test('after a call the game goes on with the time that was left', async () => {
  const { clock } = await import('@/engine/clock');
  const game = client.App.ViewManager.open(ViewConst.FishingGameView, 1) as FishingGameView;
  // The clock jumps in a single step, as if nothing had run meanwhile. The game must not take the
  // jump for time played and end with a tip.
  clock.advance(600_000, 600_000);
  await client.pass(2000);
  expect([client.isOpen('CommonTipView'), game.throwBtn.visible]).toEqual([false, true]);
  client.App.ViewManager.closeScenceUi();
});
