/*
 * Plays the ladder through its real views in one Playground client that all the tests share.
 * Between tests only the open views are closed: places, tries, purchases and claimed tasks carry
 * over, so several expectations depend on the order of the tests. A tap sends a request whose
 * reply changes the model later, hence the many waits with client.until. Faults are arranged with
 * playground.trouble before the request that they are to hit.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { person } from '@sandbox/people';
import { NewShopType } from '@/common/config/NewShopType';
import { PlayId } from '@/common/hubs/PlayId';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import type { CommonShopBuyView } from '@/common/popup/count/CommonShopBuyView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { SocketConst } from '@/framework/net/SocketConst';
import type { NewShopItemView } from '@/game/module/player/shop/NewShopItemView';
import type { NewShopView } from '@/game/module/player/shop/NewShopView';
import type { ArenaPlusAchievementItem } from './ArenaPlusAchievementItem';
import { ArenaPlusTab } from './ArenaPlusConst';
import type { ArenaPlusDetailView } from './ArenaPlusDetailView';
import type { ArenaPlusOtherView } from './ArenaPlusOtherView';
import type { ArenaPlusView } from './ArenaPlusView';

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter('chuguan');
});
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

const ladder = () => client.App.ControllerManager.getControllerModel(ControllerConst.ArenaPlus);

/**
 * Returns only once entries are drawn, so that callers can index dataList straight away.
 */
async function enter(): Promise<ArenaPlusView> {
  (await import('@/common/hubs/playCards')).playCards.get(PlayId.ArenaPlus)?.enter();
  const view = await client.sees<ArenaPlusView>('ArenaPlusView');
  await client.until(() => view.dataList.length > 0);
  return view;
}

test('the ladder stays at its top at the first visit, and later where the player has scrolled it', async () => {
  const { services } = await import('@/framework/services');
  // The late settings give the ladder time to be drawn while hasSetting('ArenaPlus') is still
  // false, which is the case of a first visit.
  await playground.trouble('delay?at=SETTING_SELECT_REQ&milliseconds=100');
  let { ladderScr } = await enter();
  const staysOnTop = async () => {
    ladder().notify();
    // Longer than the 100 that the view waits before it scrolls, so a scroll that was wrongly
    // planned would show by now.
    await client.pass(200);
    return ladderScr.scrollY === 0;
  };
  await client.until(() => services.hasSetting('ArenaPlus'));
  // The setting is there by now, so only the unchanged list of people keeps the view from
  // scrolling.
  expect(await staysOnTop()).toBe(true);

  client.App.ViewManager.closeScenceUi();
  ({ ladderScr } = await enter());
  // Opening the view forgets who stood there before, so the same people now count as a change and
  // the list runs to its end.
  await client.until(() => ladderScr.scrollY > 0);
  ladderScr.scrollY = 0;
  expect(await staysOnTop()).toBe(true);
});

test('the first three have the realm that other boards tell', async () => {
  const { dataList } = await enter();
  expect(dataList.slice(0, 3).map(({ data }) => data.fvo.l)).toEqual(
    [0, 1, 2].map((index) => person(index).l),
  );
});

test('a challenge is replayed and takes the place, though a sweep is sent before its reply', async () => {
  const view = await enter();
  const { services } = await import('@/framework/services');
  // Ends each replay at once, so the result follows without a battle, and counts how many were
  // asked for.
  const replays = vi.spyOn(services, 'playFight').mockImplementation((_report, onEnd) => onEnd?.());
  const [above, below] = [view.dataList[3]!, view.dataList.at(-1)!];
  const [{ r: place, aid: beaten }, logged] = [above.data, ladder().ns.length];
  client.tap(below.personGp);
  expect(client.isOpen('ArenaPlusDetailView')).toBe(false);

  client.tap(above.personGp);
  const detail = await client.sees<ArenaPlusDetailView>('ArenaPlusDetailView');
  client.tap(detail.fightBtn);
  const { attack } = await import('./ladderEntries');
  // Another challenge before the reply isn't sent.
  attack(view.dataList[4]!.data, true);
  // A sweep isn't held back by the challenge that is still waiting.
  attack(below.data, false);
  // One note for the challenge and one for the sweep.
  await client.until(() => ladder().ns.length === logged + 2);
  expect(replays).toHaveBeenCalledOnce();
  expect([ladder().r, ladder().rm]).toEqual([place, place]);
  // The entries come with a reply of their own, so this waits until somebody other than the beaten
  // one is listed at the place.
  await client.until(() => ladder().views.some(({ r, aid }) => r === place && aid !== beaten));
  expect(client.isOpen('CommResultView')).toBe(true);
  replays.mockRestore();
});

test('who has no place yet may challenge everybody', async () => {
  const view = await enter();
  const { r } = ladder();
  ladder().r = 0;
  view.refresh();
  expect(view.placeLb.text).toContain('未上榜');
  expect(view.dataList.some(({ sweepBtn }) => sweepBtn.visible)).toBe(false);
  client.tap(view.dataList.at(-1)!.personGp);
  expect(client.isOpen('ArenaPlusDetailView')).toBe(true);
  // The model outlives this test, so the place has to be put back.
  ladder().r = r;
});

test('a sweep shows its result at once, and a bought try adds to those left', async () => {
  const view = await enter();
  client.tap(view.dataList.at(-1)!.sweepBtn);
  await client.sees('CommResultView');
  expect(client.isOpen('FightBattle')).toBe(false);
  client.App.ViewManager.close(ViewConst.CommResultView);

  client.tap(view.buyBtn);
  client.tap((await client.sees<CommonTipView>('CommonTipView')).rightBtn);
  await client.until(() => ladder().bn === 1);
  // The label adds free and bought tries: with bn at 1 it reads fn + 1 of 5.
  expect(view.triesLb.text).toContain(`${ladder().fn + 1}/5`);
});

test('a try that costs more by the time of the answer is asked about again', async () => {
  client.tap((await enter()).buyBtn);
  const { rightBtn } = await client.sees<CommonTipView>('CommonTipView');
  const words = () => String(client.viewOf<CommonTipView>('CommonTipView')?.contLb.textFlow);
  const before = words();
  // Acts as the reply to another purchase that arrives while the dialog is open. The view compares
  // hbn with the count it asked about and starts over instead of buying.
  ladder().hbn++;
  client.tap(rightBtn);
  // The words differ only if the price rises with the count, as from 40 at 1 to 80 at 2.
  await client.until(() => client.isOpen('CommonTipView') && words() !== before);
});

test('a claimed task goes behind those out of reach', async () => {
  client.App.ViewManager.open(ViewConst.ArenaPlusOtherView, ArenaPlusTab.achievement);
  const view = await client.sees<ArenaPlusOtherView>('ArenaPlusOtherView');
  const order = () =>
    ladder()
      .getTaskList()
      .map(({ id }) => id);
  expect(order()).toEqual([2, 3, 4, 5, 6, 1]);
  client.tap((view.mainList.cellAt(0) as ArenaPlusAchievementItem).getBtn);
  await client.until(() => ladder().isReceive(2));
  // Tasks of equal standing keep the order of the table because the sort is stable, so 1 stays
  // before 2 once both are claimed.
  expect(order()).toEqual([3, 4, 5, 6, 1, 2]);
});

test.each([
  ['ArenaPlusView', 'ARENA_LOADVIEW_REQ', 'views'],
  ['ArenaPlusOtherView', 'ARENA_LOADRANKVIEW_REQ', 'pres'],
] as const)('after a lost connection %s asks again for what never came', async (name, request, list) => {
  await playground.trouble(`refuse?at=${request}`);
  const told = client.toasts.length;
  // Emptied so that only a new reply can fill the list again.
  ladder()[list] = [];
  client.App.ViewManager.open(ViewConst[name]);
  // The toast shows that the first request has failed before the connection is reported as back.
  await client.until(() => client.toasts.length > told);
  client.App.MessageCenter.dispatch(SocketConst.GAME_RETURN);
  await client.until(() => ladder()[list].length > 0);
});

test('a time that is over is asked about once, also when the reply brings no other', async () => {
  await enter();
  const send = vi.spyOn(client.App.Socket, 'send');
  // 1 and not 0, since the view ignores a countdown whose value is 0 or less.
  ladder().updateData({ fnCd: 1 });
  await client.pass(100);
  ladder().notify(ProtoType.ARENA_PUSH);
  const { fnCd } = ladder();
  await client.until(() => ladder().fnCd !== fnCd);
  // Puts the very same object back, as if the reply had brought no new time. The view compares by
  // identity, so a copy would be asked about again.
  ladder().fnCd = fnCd;
  ladder().notify(ProtoType.ARENA_REFRESHNUM_RES);
  // Other modules ask for theirs whenever their time comes.
  const asked = send.mock.calls.filter(([{ type }]) => type === ProtoType.ARENA_REFRESHNUM_REQ);
  expect(asked).toHaveLength(1);
  send.mockRestore();
});

test('a try that the server refused to give back is asked for at the next redraw', async () => {
  await enter();
  await playground.trouble('refuse?at=ARENA_REFRESHNUM_REQ');
  const told = client.toasts.length;
  ladder().updateData({ fnCd: 1 });
  const { fnCd } = ladder();
  ladder().notify(ProtoType.ARENA_PUSH);
  await client.until(() => client.toasts.length > told);
  // Leaves the view time to forget the countdown it asked about; until then a redraw would send
  // nothing.
  await client.pass(100);
  ladder().notify(ProtoType.ARENA_PUSH);
  await client.until(() => ladder().fnCd !== fnCd);
  expect(ladder().fnCd.left()).toBeGreaterThan(0);
});

test('the gains of a sweep fly up when the ladder is left before the reply, however late that is', async () => {
  const view = await enter();
  const shows = vi.spyOn((await import('@/framework/services')).services, 'showItems');
  client.tap(view.dataList.at(-1)!.sweepBtn);
  view.closeSelf();
  await client.until(() => shows.mock.calls.length > 0);
  // With the view gone nobody opens the result, so the gains must appear by themselves, and only
  // once.
  expect([shows.mock.calls.length, client.isOpen('CommResultView')]).toEqual([1, false]);

  const [protoType, ob] = [ProtoType.ARENA_FIGHT_RES, [{ k: 1301, v: 2 }]];
  // The same message without any request before it, as a very late reply would come.
  client.tell(protoType, { ob });
  expect(shows).toHaveBeenLastCalledWith(ob);
  shows.mockRestore();
});

test('a full log keeps its length, and the best are sorted', () => {
  const notes = (count: number) => Array.from({ length: count }, (_, r) => ({ r, rc: 0 }));
  // The limit is 20 here: 19 notes grow to 20, 20 lose their oldest, and 23 stay 23 because an
  // update drops one note at most.
  for (const [held, kept] of [
    [19, 20],
    [20, 20],
    [23, 23],
  ] as const) {
    // The note is added after ns has been merged, so it goes on top of the list sent along with
    // it.
    ladder().updateData({ ns: notes(held), addVo: { r: 99, rc: 1 }, pres: notes(3).reverse() });
    expect([ladder().ns.length, ladder().ns[0]?.r]).toEqual([kept, 99]);
  }
  expect(ladder().pres.map(({ r }) => r)).toEqual([0, 1, 2]);
});

test('a log without fights says so', () => {
  ladder().ns = [];
  client.App.ViewManager.open(ViewConst.ArenaPlusOtherView, ArenaPlusTab.log);
  expect(client.viewOf<ArenaPlusOtherView>('ArenaPlusOtherView').emptyLb.text).toBe('暂无记录');
});

test('prices, rewards and forecasts follow the tables', async () => {
  const { ArenaPlusConfig } = await import('./ArenaPlusConfig');
  expect([0, 1, 2, 7].map((bought) => ArenaPlusConfig.getBygPrice(bought))).toEqual([20, 40, 80, 80]);
  expect(ArenaPlusConfig.getRewardByRank(1001)).toBeUndefined();
  expect(ArenaPlusConfig.getExchangeList(1).map(({ id }) => id)).toEqual([1, 3]);
  // Finds the row by its text, so a text used by two rows would give the id of the first.
  const rowOf = (atk: number, def: number) => {
    const text = ArenaPlusConfig.getText({ atk, def }, { atk: 200, def: 100 });
    return ArenaPlusConfig.des.find({ des: text })?.id;
  };
  const found = [
    rowOf(900, 200),
    rowOf(400, 100),
    rowOf(200, 100),
    rowOf(100, 100),
    rowOf(120, 100),
    rowOf(260, 100),
  ];
  expect(found).toEqual([1, 2, 3, 4, 5, 6]);
});

test('the first of all looks too strong, and whoever stands next above the player his equal', async () => {
  // Earlier tests move the player, so the entries are loaded afresh before his neighbours are
  // picked.
  await client.applyFunc(ProtoType.ARENA_LOADVIEW_REQ);
  const above = ladder().views.filter(({ r }) => r < ladder().r);
  const [first, next] = [above[0]!, above.at(-1)!].map((opponent) => {
    const view = client.App.ViewManager.open(ViewConst.ArenaPlusDetailView, opponent);
    return (view as ArenaPlusDetailView).forecastLb.text;
  });
  expect([first, next]).toEqual([expect.stringContaining('取胜极难'), expect.stringContaining('旗鼓相当')]);
});

test('an exchange in the hub counts towards the limit of its row', async () => {
  const shopId = NewShopType.ARENA;
  client.App.ViewManager.open(ViewConst.DragonStore, { shopId });
  const hub = await client.sees<NewShopView>('DragonStore');
  // Looks the cell up on each call, so the checks after the purchase read what the list shows
  // then.
  const ware = () => hub.goodsList.cellAt(0) as NewShopItemView;
  const { id, hasExchange } = ware().data;
  client.tap(ware().exchangeBtn);
  const dialog = await client.sees<CommonShopBuyView>('CommShopBuyView');
  dialog.stepper.value = 3;
  client.tap(dialog.buyBtn);
  await client.until(() => ware().data.hasExchange === hasExchange + 3);
  // Expects exactly 3, so nothing may have been bought from this row before.
  expect([ladder().getExchangeNum(Number(id)), ware().limitLb.text]).toEqual([
    3,
    expect.stringContaining('3/10'),
  ]);
});
