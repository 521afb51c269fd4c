/*
 * Plays the war through a simulated client and server, from the first march to the change of
 * phase. The tests share one client and build on each other: the march to the capital puts the
 * player where the later fights, the puppet and the collecting take place, so their order matters
 * and none of these can run alone. News reaches the client by two ways: push writes straight into
 * the model and notifies the views, while client.tell delivers a message as if the server had sent
 * it. Faults such as refusals, delays and a dropped connection are set up through
 * playground.trouble.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { ItemIds } from '@/common/config/ItemIds';
import type { CommTaskItem } from '@/common/label/CommTaskItem';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import type { CommResultView } from '@/common/popup/result/CommResultView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { CitywarAvatarItem } from './building/CitywarAvatarItem';
import type { CitywarBattleView } from './building/CitywarBattleView';
import type { CitywarStandInUseTips } from './building/CitywarStandInUseTips';
import { CitywarOtherType, CitywarRecordType, CitywarType } from './CitywarConst';
import type { CitywarBody, Occupant } from './citywarRecords';
import type { CitywarPalyerView } from './fight/CitywarPalyerView';
import type { CitywarRecordView } from './fight/CitywarRecordView';
import type { CitywarResultView } from './fight/CitywarResultView';
import type { CitywarMainView } from './map/CitywarMainView';
import type { CitywarBuyView } from './popups/CitywarBuyView';
import type { CitywarEndShowView } from './popups/CitywarEndShowView';
import type { CitywarOtherMainView } from './popups/CitywarOtherMainView';
import type { CitywarRewardItem } from './popups/CitywarRewardItem';
import type { CitywarTaskView } from './popups/CitywarTaskView';

/**
 * Serves both as mid and as tid: paths and moves take it as the building's place, getOccList as
 * its row in the table.
 */
const CAPITAL = 7;
const playground = new Playground();
/**
 * Assigned in beforeAll, so the helpers below are functions that read it when called, not values
 * taken while the module loads.
 */
let client: Client;

const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.Citywar);
const main = () => client.viewOf<CitywarMainView>('CitywarMainView');
const stage = (name: string) => playground.trouble(`stage?contest=仙盟城战&stage=${name}`);

/**
 * Checks the wording before confirming, so a different question that happens to be open fails here
 * instead of being agreed to.
 */
async function agree(words: string): Promise<void> {
  const question = await client.sees<CommonTipView>('CommonTipView');
  expect(String(question.contLb.textFlow)).toContain(words);
  client.tap(question.rightBtn);
}

/**
 * Opening the view doesn't mean that the map has arrived. Until the query is answered buildUis is
 * empty, and a lookup of a building in it would give undefined.
 */
async function enter(): Promise<void> {
  client.App.ViewManager.open(ViewConst.CitywarMainView);
  await client.until(() => main().mapLayer.buildUis.size);
}

/**
 * The model is updated first, so that whoever is notified reads the new state. Nothing passes
 * through the socket, and the simulated server doesn't learn of the change; a reconnection
 * therefore undoes it.
 */
function push(id: number, body: CitywarBody): void {
  model().updateData(body);
  model().notify(id, body);
}

/**
 * Needs the building's view to be open or about to open. Places count from 0, and the player
 * himself stands at 0 in the capital, so his opponents start at 1.
 */
async function challenge(place: number): Promise<CitywarPalyerView> {
  const building = await client.sees<CitywarBattleView>('CitywarBattleView');
  client.tap((building.list.cellAt(place) as CitywarAvatarItem).roleGp);
  return client.sees('CitywarPalyerView');
}

// The random numbers are fixed before the client enters, so that whatever is drawn on entering is
// already predictable.
beforeAll(async () => {
  // Every attack is won, and only one of the others walks about.
  vi.spyOn(Math, 'random').mockReturnValue(0.7);
  client = await playground.enter('chuguan');
});
afterAll(() => playground.close());

test('crowding, production and the tree of roads follow the tables', async () => {
  const { CitywarConfig } = await import('./CitywarConfig');
  const { hourlyOutput } = await import('./building/hourlyOutput');
  // The counts sit on the edges of the bands: 8 still costs nothing, 9 to 12 cost 10 per cent, 13
  // begins the next band, and 99 shows what a crowd far beyond these pays.
  expect([8, 9, 12, 13, 99].map((count) => CitywarConfig.getValue(count).value)).toEqual([0, 10, 10, 20, 40]);
  // 240 is the yield of a period and 180 the periods in an hour. 100 * (1 + 0.3 - 0.1) * 2 gives
  // 240 when the two guild bonuses add up to 0.3, and 3600 / 180 means a collectTime of 20.
  expect(hourlyOutput(100, { isMine: true, isAlone: true, crowding: 10, ratio: 2 })).toBe(240 * 180);
  const node = (id: number, ...connectNodes: object[]) => ({ id, connectNodes });
  // The tree ends at the goal's depth: node 2 is a leaf here, although the longer tree below shows
  // roads going on from it.
  expect(CitywarConfig.getMoveTidList(1, 2)).toEqual({ 1: node(1, node(2)) });
  // Building 7 stands under both 2 and 3 because either road leads there, and the side roads to 4
  // and 5 stay in the tree as leaves.
  expect(CitywarConfig.getMoveTidList(1, 7)).toEqual({
    1: node(1, node(2, node(4), node(7)), node(3, node(5), node(7))),
  });
});

test('that nobody holds a building, the guild none, or the player has no fights, is said once the war has been loaded', async () => {
  // True means that a label has some text, whatever it says. An empty label is how the view shows
  // that it doesn't know yet.
  const holdings = () => {
    const { myLegionLb, itemList } = client.viewOf<CitywarOtherMainView>('CitywarOtherMainView')!;
    return [myLegionLb, (itemList.cellAt(0) as CitywarRewardItem).legionLb].map(({ text }) => text !== '');
  };
  const said = async () => {
    client.App.ViewManager.open(ViewConst.CitywarOtherMainView, CitywarOtherType.occupy);
    await client.pass(50);
    return [...holdings(), client.viewOf<CitywarRecordView>('CitywarRecordView')!.emptyLb.visible];
  };
  // For the history type the record view ignores the list it is given and reads the model's own,
  // so this empty one only fills the parameter.
  const history = { recordList: [], type: CitywarRecordType.history };
  client.App.ViewManager.open(ViewConst.CitywarRecordView, history);
  // Taken before the map has been entered, when the model has no buildings and the record view
  // still awaits replies; the same views are read again after loading.
  const before = await said();
  await enter();
  expect([before, await said()]).toEqual([
    [false, false, false],
    [true, true, true],
  ]);
  client.App.ViewManager.closeScenceUi();
});

test('the player marches among others', async () => {
  await enter();
  const { mapLayer } = main();
  // The bubble marks where the player stands: at building 1 or in the capital, or at neither while
  // he walks.
  const bubbles = () => [1, CAPITAL].map((mid) => mapLayer.buildUis.get(mid)!.bubbleGp.visible);
  // The screen closes with his word, whatever the server says.
  await playground.trouble('refuse?at=CITYWAR_MOVE_REQ');
  // The first round meets the refusal and the second gets through. Both must start with the bubble
  // at building 1, which shows that a refused march leaves him where he was.
  for (const _march of ['refused', 'begun']) {
    expect(bubbles()).toEqual([true, false]);
    client.tap(mapLayer.buildUis.get(CAPITAL)!.bodyGp);
    const { actionBtn, costIT } = await client.sees<CitywarBattleView>('CitywarBattleView');
    // The cost has to be on screen before the tap, since the question that follows names it.
    await client.until(() => costIT.visible);
    client.tap(actionBtn);
    await agree('20 粮草，前往凌霄城');
    await client.until(() => !client.isOpen('CitywarBattleView'));
  }
  await client.until(() => mapLayer.isMove);
  client.tap(mapLayer.buildUis.get(2)!.bodyGp);
  expect(client.toasts.at(-1)).toBe('行军途中，请稍候');
  // A task leads to the building that he is marching to.
  const ahead = client.App.ViewManager.open(ViewConst.CitywarBattleView, model().map.get(CAPITAL)!);
  // Drawing lets the view refresh, so the button is read in its current state and not as it was
  // before the model was shown.
  client.draw();
  expect((ahead as CitywarBattleView).actionBtn.enabled).toBe(false);
  client.App.ViewManager.close(ViewConst.CitywarBattleView);
  expect(bubbles()).toEqual([false, false]);
  // With a new phase the map is loaded anew.
  const load = vi.spyOn(mapLayer, 'open');
  client.tell(ProtoType.CITYWAR_QUERY_RES, {});
  await client.until(() => load.mock.results.length);
  // The reload must not end the march: he is still under way and has a bubble at neither end.
  expect([mapLayer.isMove, ...bubbles()]).toEqual([true, false, false]);

  // No tap opens this view: it appears when he arrives, which is why the test merely waits for it.
  const building = await client.sees<CitywarBattleView>('CitywarBattleView');
  expect([building.pageLb.text, building.crowdLb.visible]).toEqual(['1/2', true]);
  client.tap(building.rightBtn);
  expect(building.pageLb.text).toBe('2/2');
  client.tap(building.leftBtn);
  expect(bubbles()).toEqual([false, true]);
  await client.until(() => mapLayer.roleMgr.all.some((figure) => figure.visible));
});

test('a fight is replayed, one against a puppet is told, and several are listed', async () => {
  const { list } = await client.sees<CitywarBattleView>('CitywarBattleView');
  // Remembered now, because this opponent is beaten further down and then can't be looked up in
  // the list.
  const { aid } = (list.cellAt(1) as CitywarAvatarItem).data.occupant!.vo;
  client.tap((await challenge(1)).oneBtn);
  // Five more before the reply aren't paid for too.
  client.App.ControllerManager.applyFunc(ControllerConst.Citywar, ProtoType.CITYWAR_FIGHT_REQ, aid, 5);
  // This opponent fights in person, so the replay comes first and the result follows once it has
  // been closed.
  await client.until(() => client.viewOf('FightBattle'));
  client.App.ViewManager.close(ViewConst.FightBattle);
  expect(String((await client.sees<CommResultView>('CommResultView')).textLb.textFlow)).toContain('剩余 70');
  client.App.ViewManager.close(ViewConst.CommResultView);

  client.tap((await challenge(2)).oneBtn);
  const result = await client.sees<CitywarResultView>('CitywarResultView');
  // The closing tag directly before the puppet's mark shows that the enemy's name has replaced the
  // player's two characters exactly. Losing 30 with 30 left means that the puppet had 60.
  expect(String(result.enemyLb.textFlow)).toContain('</font>傀儡兵力 -30，剩余 30');
  client.tap(result.okBtn);

  const shows = vi.spyOn((await import('@/framework/services')).services, 'showItems');
  client.tap((await challenge(1)).fiveBtn);
  const records = await client.sees<CitywarRecordView>('CitywarRecordView');
  // Five fights were asked for but three took place, as the opponent was beaten by then and is
  // gone from the building below. Their gains arrive in a single call, 3 of the item in all.
  expect(records.list.items.items).toHaveLength(3);
  expect(shows.mock.calls).toEqual([[[{ k: 1301, v: 3 }]]]);
  shows.mockRestore();
  client.tap(records.okBtn);
  expect(
    model()
      .getOccList(CAPITAL)
      .map(({ vo }) => vo.aid),
  ).not.toContain(aid);
  // One fight replayed, one against the puppet and three from the series make 5.
  expect(model().recordList).toHaveLength(5);
});

test('he leaves a puppet, refills his troops and collects what the building has produced', async () => {
  const building = await client.sees<CitywarBattleView>('CitywarBattleView');
  // Now that he is inside the building, the button that started the march offers the puppet
  // instead.
  client.tap(building.actionBtn);
  client.tap((await client.sees<CitywarStandInUseTips>('CitywarStandInUseTips')).useBtn);
  await client.until(() => building.troopLb.visible);
  // With a puppet already standing in, a second can't be sent from here.
  expect(building.actionBtn.enabled).toBe(false);
  building.closeSelf();
  await client.pass(600);

  client.tap(main().troopsItem.addBtn);
  const purchase = await client.sees<CitywarBuyView>('CitywarBuyView');
  client.tap(purchase.stepper.mostBtn);
  client.tap(purchase.buyBtn);
  await client.until(() => model().isLimit(3));
  // Set by hand so that the test needn't wait for production; the notification makes the map draw
  // the 20.
  model().ljOb = [{ k: 1301, v: 20 }];
  model().notify(ProtoType.CITYWAR_REWARD_PUSH);
  expect(main().mapLayer.buildUis.get(CAPITAL)!.itemIcon.numLb.text).toBe('20');
  client.tap(main().mapLayer.buildUis.get(CAPITAL)!.itemIcon.baseGp);
  await client.until(() => !model().ljOb.length);
  // The icon lies on the building, and collecting must not count as a tap on the building, which
  // would open its view.
  expect(client.viewOf('CitywarBattleView')).toBeUndefined();
});

test.each([
  ['keyItem', 'key', 10],
  ['foodItem', 'food', 1],
] as const)('the bar %s sells its %s at %i apiece', async (bar, supply, price) => {
  const { ItemUtils } = await import('@/common/ItemUtils');
  const held = () => [model()[supply], ItemUtils.getItemCount(ItemIds.gold)] as const;
  await client.pass(600);
  client.tap(main()[bar].addBtn);
  const purchase = await client.sees<CitywarBuyView>('CitywarBuyView');
  // Read after the view has opened and before the purchase, to have a firm starting point for the
  // comparison.
  const [amount, gold] = held();
  purchase.stepper.value = 3;
  client.tap(purchase.buyBtn);
  // Gold must fall by the exact price, 30 for 3 keys or 3 for 3 food, while the supply is compared
  // with >= because it may also refill by itself in the meantime.
  await client.until(() => held()[1] === gold - 3 * price && held()[0] >= amount + 3);
  expect(client.viewOf('CitywarBuyView')).toBeUndefined();
});

test.each([
  ['key', 'CITYWAR_REFRESH_REQ'],
  ['food', 'CITYWAR_REFRESH_FOOD_REQ'],
] as const)(
  'what has refilled of his %s is asked for once, when its time is over',
  async (supply, request) => {
    // The spy lets requests through to the server, so the reply that raises the supply still
    // comes.
    const send = vi.spyOn(client.App.Socket, 'send');
    const asked = () => send.mock.calls.filter(([{ type }]) => type === ProtoType[request]).length;
    // The server has the time behind it.
    const later = Date.now() + 60_000;
    // The clock is frozen at one moment, so a countdown that relied on Date.now would never end;
    // the 2 seconds have to be measured otherwise.
    const now = vi.spyOn(Date, 'now').mockImplementation(() => later);
    push(ProtoType.CITYWAR_PUSH, { [supply]: 1, [`${supply}cd`]: 2 });
    // At once, before the server tells of it by itself.
    client.skip(1000);
    // One second of two has passed: nothing has been asked yet and the amount isn't raised in
    // advance.
    expect([asked(), model()[supply]]).toEqual([0, 1]);
    // Together 2.5 seconds, just past the end of the countdown.
    client.skip(1500);
    expect(asked()).toBe(1);
    await client.until(() => model()[supply] > 1);
    // Three more seconds show that the reply ends the matter and no second request follows.
    await client.pass(3000);
    expect([asked(), main()[`${supply}Item`].bar.value]).toEqual([1, model()[supply]]);
    // Without restoring it the later tests would run with a clock that stands still.
    now.mockRestore();
    send.mockRestore();
  },
);

test('a finished task is claimed and goes last; one that is not leads to his building', async () => {
  await client.pass(600);
  client.tap(main().taskBtn);
  const tasks = await client.sees<CitywarTaskView>('CitywarTaskView');
  const row = (index: number) => tasks.itemList.cellAt(index) as CommTaskItem;
  client.tap(row(0).getBtn);
  // The claim is settled when the last of the sorted tasks carries the mark g, that is, when the
  // server's answer is in the model.
  await client.until(() => model().sortTaskList().at(-1)!.g);
  expect(
    model()
      .sortTaskList()
      .map(({ id }) => id),
  ).toEqual([2, 3, 4, 1]);
  await client.pass(600);
  // In the new order row 2 is task 4, which isn't finished, so its button leads to the building
  // instead of claiming.
  client.tap(row(2).getBtn);
  const building = await client.sees<CitywarBattleView>('CitywarBattleView');
  expect(model().dotVo!.mid).toBe(CAPITAL);
  building.closeSelf();
  tasks.closeSelf();
});

test('a defender is sent home when his own troops are gone, not his puppet', async () => {
  const [me, foe] = model().getOccList(CAPITAL);
  // The player is the defender here and loses; the two pushes below differ just in whose troops
  // are at 0.
  const fight = { a: foe!.vo, d: me!.vo, isAtkWin: true };
  const { recordList } = model();
  const history = { recordList, type: CitywarRecordType.history };
  const reports = client.App.ViewManager.open(ViewConst.CitywarRecordView, history) as CitywarRecordView;
  // dpb is the puppet's remainder. Its 0 must not bring up the question, as the player's own
  // troops aren't said to be gone.
  push(ProtoType.CITYWAR_FIGHT_PUSH, { rst: [], records: [{ ...fight, dpb: 0 }] });
  expect(client.viewOf('CommonTipView')).toBeUndefined();
  client.draw();
  // recordList is the array from before the push. The sum holds because the model puts a new array
  // in its place; had it appended to the old one, that length would have grown too.
  expect(reports.list.items.items).toHaveLength(recordList.length + 1);
  reports.closeSelf();
  // db is his own remainder, and 0 there sends him back to camp.
  push(ProtoType.CITYWAR_FIGHT_PUSH, { rst: [], records: [{ ...fight, db: 0 }] });
  await agree('退回大营');
});

test('troops and progress of 0 that the server leaves out read 0', () => {
  const [me, foe] = model().getOccList(CAPITAL);
  // db is missing although dbc is -30: the defender has lost everything, and the absent remainder
  // must be shown as 0.
  const record = { a: me!.vo, d: foe!.vo, abc: -5, ab: 40, dbc: -30, isAtkWin: true };
  const result = client.App.ViewManager.open(ViewConst.CitywarResultView, record) as CitywarResultView;
  expect(String(result.enemyLb.textFlow)).toContain('剩余 0');
  result.closeSelf();
  // Task 4 comes without p, which must read as a progress of 0 and not as undefined.
  push(ProtoType.CITYWAR_MISSION_PUSH, { mvo: [{ id: 4 }] });
  const tasks = client.App.ViewManager.open(ViewConst.CitywarTaskView) as CitywarTaskView;
  expect(tasks.itemList.items.items).toContainEqual(expect.objectContaining({ cur: 0 }));
  tasks.closeSelf();
});

test('who comes back from a building that the player has not looked at still has his guild and troops', () => {
  const [, { vo, legionVo, blood }] = model().getOccList(CAPITAL) as [Occupant, Occupant];
  // He walks to building 3 and back with news that carries nothing but his place and path. What
  // was known of him has to travel along, or he would return without guild and troops.
  for (const mid of [3, CAPITAL])
    push(ProtoType.CITYWAR_BATCH_PUSH, { up: [{ aid: vo.aid, mid, path: [mid] }] });
  expect(model().getOccList(CAPITAL)).toContainEqual(expect.objectContaining({ vo, legionVo, blood }));
  // Makes sure that there was a guild to keep; otherwise the match above would prove nothing about
  // it.
  expect(legionVo).toBeDefined();
});

test('the card of an enemy shows the troops that he has now, and stays when he leaves the building', () => {
  // The card looks for current troops in the building being looked at, so that building has to be
  // opened first.
  client.App.ViewManager.open(ViewConst.CitywarBattleView, model().map.get(CAPITAL)!);
  const foe = model().getOccList(CAPITAL)[1]!;
  const card = client.App.ViewManager.open(ViewConst.CitywarPalyerView, foe) as CitywarPalyerView;
  const { aid } = foe.vo;
  push(ProtoType.CITYWAR_BATCH_PUSH, { up: [{ aid, mid: CAPITAL, blood: 7, puppetBlood: 0 }] });
  client.draw();
  // With the puppet at 0 the bar changes over to his own troops, 7, and the puppet's label goes.
  expect([card.bar.value, card.puppetLb.visible]).toEqual([7, false]);
  // He is no longer among the occupants, so the card falls back on what it was opened with.
  push(ProtoType.CITYWAR_BATCH_PUSH, { rp: [aid] });
  client.draw();
  expect(client.isOpen('CitywarPalyerView')).toBe(true);
  card.closeSelf();
  client.App.ViewManager.close(ViewConst.CitywarBattleView);
});

test('news leave as it was what they leave out, and the winner stays until the results are over', () => {
  // A copy, because a model that merges news into the same object would otherwise change the
  // expected value as well.
  const before = { ...model().map.get(CAPITAL)! };
  const lvo = { id: 5, n: '新主' };
  push(ProtoType.CITYWAR_BATCH_PUSH, { ud: [{ mid: CAPITAL, lvo }] });
  // This push names no holder, and the one told just before has to remain.
  push(ProtoType.CITYWAR_OCCPY_PUSH, { tid: CAPITAL });
  expect(model().map.get(CAPITAL)).toEqual({ ...before, lvo });

  // A second model of the same class, so that the war on the screen isn't disturbed by these
  // updates.
  const war = new (model().constructor as new () => ReturnType<typeof model>)();
  const winner = { sid: 1, n: '新主' };
  war.updateData({ s: 3, winner, ljOb: [{ k: 1301, v: 5 }] } as CitywarBody);
  // Repeating s as 3 without winner and ljOb keeps both; the change to 1 below is what makes the
  // winner go.
  war.updateData({ s: 3 } as CitywarBody);
  expect([war.getLegion(), war.ljOb]).toEqual([winner, [{ k: 1301, v: 5 }]]);
  war.updateData({ s: 1 } as CitywarBody);
  expect(war.getLegion()).toBeUndefined();
});

test("after a lost connection the map shows the server's picture, and who is removed from it leaves", async () => {
  const { aid } = model().getOccList(CAPITAL)[0]!.vo;
  // Falsifies the client's picture on purpose: after the reconnection the player must be back in
  // the capital, where the server has him.
  push(ProtoType.CITYWAR_BATCH_PUSH, { up: [{ aid, mid: 1, blood: 0 }] });
  await playground.trouble('drop');
  await client.until(() => model().getMyDotVo()?.mid === CAPITAL);
  expect(main().mapLayer.buildUis.get(CAPITAL)!.bubbleGp.visible).toBe(true);
  client.App.ViewManager.open(ViewConst.CitywarTaskView);
  // up is null and not absent, so the model has to cope with null lists too.
  client.tell(ProtoType.CITYWAR_BATCH_PUSH, { up: null, rp: [aid] });
  expect([client.viewOf('CitywarMainView'), client.viewOf('CitywarTaskView')]).toEqual([
    undefined,
    undefined,
  ]);
  await agree('离开城战');
});

test('an attack that ends after the map has closed shows its gains, and a late answer still brings the map', async () => {
  const aid = (await import('@/common/AvatarUtil')).AvatarUtil.getAid();
  const shows = vi.spyOn((await import('@/framework/services')).services, 'showItems').mockReturnValue();
  const ob = [{ k: 1301, v: 2 }];
  // Two identical gains, one from the player's own attack and one from somebody else's; a single
  // call below proves that just his own are shown.
  for (const attacker of [aid, 5])
    client.tell(ProtoType.CITYWAR_FIGHT_PUSH, { records: [{ a: { aid: attacker } }], ob });
  expect(shows.mock.calls).toEqual([[ob]]);
  shows.mockRestore();

  await playground.trouble('refuse?at=CITYWAR_QUERY_REQ');
  const toasts = client.toasts.length;
  client.App.ViewManager.open(ViewConst.CitywarMainView);
  await client.until(() => client.toasts.length > toasts);
  // The refusal leaves the map open but empty, ready for the answer that is told next.
  expect(main().mapLayer.buildUis.size).toBe(0);
  client.tell(ProtoType.CITYWAR_QUERY_RES, {});
  await client.until(() => main().mapLayer.buildUis.size);
  main().closeSelf();
});

test('the ranking has the player, however late it comes, and the end shows the winner with the timetable until the next phase', async () => {
  await enter();
  await client.pass(600);
  await playground.trouble('refuse?at=CITYWAR_LOAD_RANK_REQ');
  const toasts = client.toasts.length;
  client.tap(main().rankBtn);
  const ranking = await client.sees<CitywarOtherMainView>('CitywarOtherMainView');
  await client.until(() => client.toasts.length > toasts);
  expect(ranking.myRankLb.text).toBe('');
  // Told without any request pending, as a late answer would be; the label must take the 5 all the
  // same.
  client.tell(ProtoType.CITYWAR_LOAD_RANK_RES, { me: { r: 5 } });
  expect(String(ranking.myRankLb.textFlow)).toContain('5');
  client.App.ViewManager.open(ViewConst.CitywarOtherMainView);
  // Opening the view again asks anew, and the server's 22 replaces the 5.
  await client.until(() => String(ranking.myRankLb.textFlow).includes('22'));

  // Who has given up the kills isn't shown them among the goods.
  await playground.trouble('delay?at=CITYWAR_LOAD_RANK_REQ&milliseconds=4000');
  client.App.ViewManager.open(ViewConst.CitywarOtherMainView, CitywarOtherType.killRank);
  await client.pass(11_000);
  client.App.ViewManager.open(ViewConst.CitywarOtherMainView, CitywarOtherType.produceRank);
  // every is true for an empty list, so the length is checked as well.
  const showsGoods = () => model().as.length > 0 && model().as.every(({ cc }) => cc);
  await client.meanwhile(showsGoods);
  // Another second gives a belated answer about kills the chance to overwrite the goods, which it
  // must not do.
  await client.pass(1000);
  expect(showsGoods()).toBe(true);
  ranking.closeSelf();

  client.App.ViewManager.open(ViewConst.CitywarTaskView);
  client.App.ViewManager.open(ViewConst.CitywarBuyView, CitywarType.battle);
  await stage('结算');
  await client.until(() => client.isOpen('CitywarEndShowView'));
  const end = client.viewOf<CitywarEndShowView>('CitywarEndShowView')!;
  expect(client.isOpen('CitywarBuyView')).toBe(false);
  // What stays open leads to purchases that would come too late.
  client.App.ViewManager.open(ViewConst.CitywarBuyView, CitywarType.battle);
  expect([client.isOpen('CitywarBuyView'), client.toasts.at(-1)]).toEqual([false, '活动已结束']);
  // The last child is drawn on top, so the task view that was open stays above the end view.
  expect(end.myParent.children.at(-1)).toBe(client.viewOf('CitywarTaskView'));
  expect(end.legionLb.text).toMatch(/^S\d\./);
  // The timetable is one component that moves between parents: into the end view while the map is
  // hidden, and back to topGp with the next phase.
  expect([main().noticeItem.parent === end.mainGp, main().mapLayer.visible]).toEqual([true, false]);
  await stage('争夺');
  await client.until(() => !client.viewOf('CitywarEndShowView'));
  expect(main().noticeItem.parent === main().topGp).toBe(true);
});
