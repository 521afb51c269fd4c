/*
 * Plays the ways to grow from tap to reply in one sandbox client. A test opens a screen, taps its
 * parts, may have the server refuse, delay or lose a reply, and then compares the screen with the
 * model. Client and player are shared, so levels, items and settings carry over and several tests
 * build on what an earlier one has left; only the screens are closed before each test. Where a
 * test spies on game code, it takes the spies away at its end if later tests need the real thing.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import type { AvatarIconCircle } from '@/common/figure/AvatarIconCircle';
import type { TabHost } from '@/common/growth/TabHost';
import type { UpgradePanel } from '@/common/growth/UpgradePanel';
import type { Label } from '@/engine/ui/Label';
import type { List } from '@/engine/ui/List';
import { ControllerConst, type ControllerId, type ControllerName } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { SpiritRootItem } from '@/game/module/growth/spiritroot/SpiritRootItem';
import type { HomeBottomView } from '@/game/module/home/home/HomeBottomView';
import type { HomeExtendBtnView } from '@/game/module/home/home/HomeExtendBtnView';

const { Spirit, Qjbm, SpiritRoot, SpiritualBody, Turnjob, SmeltTreasure, Avatar, Gong } = ControllerConst;
const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
});
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

const modelOf = <Name extends ControllerName>(id: ControllerId<Name>) =>
  client.App.ControllerManager.getControllerModel(id);
const viewOf = (id: number) => client.App.ViewManager.getOpenView(id)!;
const panelOf = (id: number) => viewOf(id).part<UpgradePanel>('panel')!;

/**
 * Undefined while no question is open, which the tests use to show that the player wasn't asked.
 */
const question = () =>
  client.App.ViewManager.getOpenView(ViewConst.CommonTipView)?.part<Label>('contLb')?.text;

/**
 * The 600 ms let the opening and the requests it sets off settle before the view is read.
 */
async function open(id: number, ...args: unknown[]) {
  client.App.ViewManager.open(id, ...args);
  await client.pass(600);
  return viewOf(id);
}

async function tap(viewId: number, part: string): Promise<void> {
  client.tap(viewOf(viewId).part(part)!);
  await client.pass(600);
}

async function raise(pageId: number): Promise<void> {
  client.tap(panelOf(pageId).upBtn);
  await client.pass(600);
}

// The sum expected below is 50 + 20 × 21 + 60 = 530. The 21 comes from twelve feeds: five that
// bring 1, five that bring 2 and two that bring 3.
test('the automatic feed spends what the star takes and no more, however late the replies are', async () => {
  await open(ViewConst.SpiritView);
  const panel = panelOf(ViewConst.SpiritStView);
  const tool = modelOf(Spirit).tool(1)!;
  // Its own 50, twelve feeds that bring more under each star, and the completion of the last star only.
  expect(tool.stAttr[301]).toBe(50 + 20 * (5 * 1 + 5 * 2 + 2 * 3) + 60);
  // With late replies, a feed that didn't wait for the one before would send more than the star
  // takes.
  await playground.trouble('delay?at=STOOLS_STARS_REQ&milliseconds=60');
  client.tap(panel.upBtn);
  expect(panel.upBtn.label).toBe('停止');
  await client.until(() => panel.upBtn.label === '自动升星');
  // The button has already gone back to its first label. A feed still under way would show up in
  // this time and change the values below.
  await client.pass(3000);
  // Taken before the reload and compared with the tool after it, so a reply that was counted twice
  // or not at all would show as a difference from the server's state.
  const shown = [tool.st, panel.expBar.value];
  await client.App.ControllerManager.applyFunc(Spirit, ProtoType.STOOLS_LOAD_REQ);
  expect(shown).toEqual([tool.st, tool.e]);
  expect(shown).toEqual([3, 0]);
});

test('a feed that is refused is the last one', async () => {
  await open(ViewConst.SpiritView);
  const tool = modelOf(Spirit).tool(1)!;
  const before = [tool.st, tool.e];
  // Without `times` one request is refused. A feed that went on regardless would succeed with its
  // next request and change the star or the experience.
  await playground.trouble('refuse?at=STOOLS_STARS_REQ');
  await raise(ViewConst.SpiritStView);
  expect([tool.st, tool.e]).toEqual(before);
  expect(panelOf(ViewConst.SpiritStView).upBtn.label).toBe('自动升星');
});

// The same button on the star page first wakes the tool. Before that, choosing another page leaves
// the host where it is and gives a toast; afterwards the pages open, though raising the skill
// still asks for two stars.
test('a locked tool keeps its other pages shut until it is woken', async () => {
  const host = (await open(ViewConst.SpiritView, 2)) as TabHost;
  host.select(ViewConst.SpiritKView);
  expect([host.pageId, client.toasts.at(-1)]).toEqual([ViewConst.SpiritStView, '请先激活此灵器']);
  await raise(ViewConst.SpiritStView);
  host.select(ViewConst.SpiritKView);
  await raise(ViewConst.SpiritKView);
  expect(host.part<Label>('nameLab')!.text).toBe('凡品 · 定魂灯');
  host.select(ViewConst.SpiritSkView);
  await raise(ViewConst.SpiritSkView);
  expect(client.toasts.at(-1)).toBe('灵器达到2星方可升级');
});

// Each entry is a number of stars and the middle part of their picture's name. Level 7 is five and
// two more, so `2_purple 305` means two purple stars and three of picture `05` from the tier
// before. Level 11 has one red star and four purple ones left.
test('a row of stars fills up with those of the tier before', async () => {
  const { SpiritConfig } = await import('@/game/module/growth/spirit/SpiritConfig');
  const row = (level: number, isSmall = false) =>
    SpiritConfig.getData(level, isSmall)
      .map(({ num, str }) => `${num}${str.slice(11, -4)}`)
      .join(' ');
  expect([row(0), row(3, true), row(7), row(10), row(11)]).toEqual([
    '005 506',
    '305 006',
    '2_purple 305',
    '5_purple 005',
    '1_red 4_purple',
  ]);
});

test('a break-through that is refused or changes nothing gives its button back; one that succeeds does so after its show', async () => {
  await open(ViewConst.PackView);
  await tap(ViewConst.PackView, 'meridianBtn');
  const page = ViewConst.QijingbamaiView;
  await raise(page);
  await raise(page);
  await playground.trouble('refuse?at=MERIDIANS_UPGRADE_REQ');
  await raise(page);
  expect([panelOf(page).upBtn.label, panelOf(page).upBtn.enabled]).toEqual(['突破', true]);
  await playground.trouble('refuse?at=MERIDIANS_UPGRADE_REQ');
  client.tap(panelOf(page).upBtn);
  // A reply without any content, on top of the refusal. It changes nothing in the model, and the
  // button has to come back all the same.
  client.tell(ProtoType.MERIDIANS_UPGRADE_RES);
  await client.pass(600);
  expect(panelOf(page).upBtn.enabled).toBe(true);
  await raise(page);
  // The model already knows of the break-through while the button is still off; it comes back only
  // when the show has ended.
  expect([modelOf(Qjbm).isTupo(1), panelOf(page).upBtn.enabled]).toEqual([true, false]);
  await client.until(() => panelOf(page).upBtn.enabled);
  expect(['lvDesLb', 'lvLb'].map((name) => viewOf(page).part<Label>(name)!.text)).toEqual(['督脉•', '第2重']);
});

test('a root is raised by a tap, and the pool goes on after failed collections, told once', async () => {
  await open(ViewConst.GongMainView);
  await tap(ViewConst.GongMainView, 'rootBtn');
  client.tap(viewOf(ViewConst.SpiritRoot).part<SpiritRootItem>('sp1')!.iconImg);
  await client.until(() => modelOf(SpiritRoot).levelOf(1) === 2);
  // No screen of the roots is open from here on, so the pool has to go on without one.
  client.App.ViewManager.closeScenceUi();
  const { stock } = modelOf(SpiritRoot);
  const told = client.toasts.length;
  // Two collections in a row fail, but the count at the end allows for one more toast only.
  await playground.trouble('refuse?at=ROOT_MANA_REQ&times=2');
  await client.until(() => client.toasts.length > told);
  // A stock above the earlier one proves that a collection has succeeded after the two failures.
  await client.until(() => modelOf(SpiritRoot).num === 25 && modelOf(SpiritRoot).stock > stock);
  expect(client.toasts).toHaveLength(told + 1);
});

// Both sides are switched on at first. While the roots raise themselves no method may be asked
// for; once they are switched off, the next collection goes to the method.
test('each collection raises the lowest root, or else a method', async () => {
  const methods = vi.spyOn(client.App.ControllerManager.getController(Gong)!, 'applyFunc');
  // A fixed id makes the expected request predictable.
  vi.spyOn(modelOf(Gong), 'getGongAuId').mockReturnValue(111);
  modelOf(Gong).updateData({ au: true });
  modelOf(SpiritRoot).isAuto = true;
  // Root 1 was brought to level 2 in the test before, so root 2 reaching that level shows that the
  // lower one was chosen.
  await client.until(() => modelOf(SpiritRoot).levelOf(2) === 2);
  expect(methods).not.toHaveBeenCalled();
  modelOf(SpiritRoot).isAuto = false;
  await client.until(() => methods.mock.calls.length > 0);
  expect(methods).toHaveBeenCalledWith(ProtoType.METHOD_UPGRADE_REQ, 111);
  modelOf(Gong).updateData({ au: false });
  vi.restoreAllMocks();
});

test('a countdown that is over already is waited for a second', async () => {
  const roots = client.App.ControllerManager.getController(SpiritRoot)!;
  // Loaded before the spy is set, so that this request isn't among those counted.
  await roots.applyFunc(ProtoType.ROOT_LOAD_REQ);
  const asked = vi.spyOn(roots, 'applyFunc');
  // A countdown of 0 must not lead to a request at once, nor to a burst of them: none within 900
  // ms, and exactly one after 3.9 seconds.
  client.tell(ProtoType.ROOT_PUSH, { cd: 0 });
  await client.pass(900);
  expect(asked).not.toHaveBeenCalled();
  await client.pass(3000);
  expect(asked.mock.calls).toEqual([[ProtoType.ROOT_MANA_REQ]]);
  vi.restoreAllMocks();
});

// Goes through the cases of `mayToggleAuto`: without a card it offers one, with a card it switches
// on freely, it asks while the other side is on, and it switches off without a question.
test('raising by itself needs a card, and asks while the other side draws on the same store', async () => {
  const { WelfareConfig } = await import('@/game/module/welfare/cards/WelfareConfig');
  const { GongMainView, SpiritRoot: RootView, CommonTipView } = ViewConst;
  await open(RootView);
  await tap(RootView, 'gpAuto');
  expect([question(), modelOf(SpiritRoot).isAuto]).toEqual([expect.stringContaining('月卡'), false]);
  await tap(CommonTipView, 'leftBtn');

  // From here on the player counts as holding the card, and the methods aren't automatic yet, so
  // nothing is asked.
  vi.spyOn(WelfareConfig, 'isBuyForeverCard').mockReturnValue(true);
  await tap(RootView, 'gpAuto');
  expect([question(), modelOf(SpiritRoot).isAuto]).toEqual([undefined, true]);
  await tap(RootView, 'gongBtn');
  await tap(GongMainView, 'autoBtn');
  expect(question()).toContain('灵根正在自动升级');
  await tap(CommonTipView, 'rightBtn');
  expect(modelOf(Gong).au).toBe(true);

  await tap(GongMainView, 'rootBtn');
  // The methods are on by now, but switching the roots off still asks nothing. Only switching them
  // on again does.
  await tap(RootView, 'gpAuto');
  expect([question(), modelOf(SpiritRoot).isAuto]).toEqual([undefined, false]);
  await tap(RootView, 'gpAuto');
  expect(question()).toContain('功法正在自动升级');
  // Declined, so the roots stay off and the collections are free to raise the method that is
  // awaited below.
  await tap(CommonTipView, 'leftBtn');
  const method = modelOf(Gong).getGongAuId()!;
  const { lv } = modelOf(Gong).methodDic[method]!;
  await client.until(() => modelOf(Gong).methodDic[method]!.lv > lv);
  await client.App.ControllerManager.applyFunc(Gong, ProtoType.METHOD_AUTO_REQ);
  vi.restoreAllMocks();
});

// The first step is refused: progress stays at 3/10 and no toast of success may have come.
test('the body tells of success only when it has come, and breaks through at the end of a meridian', async () => {
  await open(ViewConst.PackView);
  await tap(ViewConst.PackView, 'spiritualBodyBtn');
  const page = ViewConst.SpiritualBodyView;
  const progress = () => viewOf(page).part<Label>('upLevelLabel')!.text;
  await playground.trouble('refuse?at=SPIRITS_LVUP_REQ');
  await tap(page, 'castbtn');
  expect([progress(), client.toasts.includes('升级成功')]).toEqual(['3/10', false]);
  await tap(page, 'castbtn');
  await client.until(() => progress() === '4/10');
  // The reply to this step is lost, yet the screen has to arrive at 5/10.
  await playground.trouble('lose?at=SPIRITS_LVUP_REQ');
  await tap(page, 'castbtn');
  await client.until(() => progress() === '5/10');
  // Tapped without a pause in between. Together they may go to the end of this meridian and no
  // further.
  for (const button of ['castbtn', 'onebtn']) client.tap(viewOf(page).part(button)!);
  await client.until(() => progress() === '10/10');
  // At 10/10 the step button makes way for the one that breaks through.
  expect(viewOf(page).part<Label>('castbtn')!.visible).toBe(false);
  await tap(page, 'tpbtn');
  await client.until(() => progress() === '1/10');
  expect([modelOf(SpiritualBody).jtIndex, client.toasts.at(-1)]).toEqual([1, '突破成功']);
  // What opens by itself is followed too: the cost below is that of the next one.
  client.tell(ProtoType.SPIRITS_PUSH, { id: 13 });
  expect(progress()).toBe('3/10');
  // Looks back at the finished meridian. Pushes and loads must then leave the page where the
  // player has turned it, while the reply to the player's own step below brings it to the current
  // one.
  await tap(page, 'btnLeft');
  for (const news of [ProtoType.SPIRITS_PUSH, ProtoType.SPIRITS_LOAD_RES]) client.tell(news, { id: 14 });
  expect([modelOf(SpiritualBody).jtIndex, progress()]).toEqual([0, '10/10']);
  client.tell(ProtoType.SPIRITS_LVUP_RES, { id: 14 });
  expect(modelOf(SpiritualBody).jtIndex).toBe(1);
  // Ten ids make a meridian: 13 was 3/10 at index 1, and 31 is 1/10 with the index starting again
  // at 0.
  client.tell(ProtoType.SPIRITS_PUSH, { id: 31 });
  expect([modelOf(SpiritualBody).jtIndex, progress()]).toEqual([0, '1/10']);
  // A step after one key, or one key after the last step, would open acupoints of a meridian that nobody has seen yet.
  const send = vi.spyOn(client.App.Socket, 'send');
  // At 12 the one key fills the meridian, so the step after it has to be dropped. At 19 the step
  // reaches 20, the last of the meridian, so the one key has to be dropped. Four taps make two
  // requests.
  for (const [id, ...buttons] of [
    [12, 'onebtn', 'castbtn'],
    [19, 'castbtn', 'onebtn'],
  ] as const) {
    client.tell(ProtoType.SPIRITS_PUSH, { id });
    for (const button of buttons) client.tap(viewOf(page).part(button)!);
    await client.pass(600);
  }
  expect(send.mock.calls.map(([{ type }]) => type)).toEqual([
    ProtoType.SPIRITS_ONE_LVUP_REQ,
    ProtoType.SPIRITS_LVUP_REQ,
  ]);
  send.mockRestore();
});

test('a path is chosen, raised and broken through, and a roll counts once', async () => {
  // Takes the path away again, so that there is one to choose.
  modelOf(Avatar).avatarInfo.job = 0;
  const attack = modelOf(Avatar).avatarAttrs[301]!;
  const hub = (await open(ViewConst.MeridianMainView, ViewConst.TurnjobView)) as TabHost;
  await tap(ViewConst.TurnjobView, 'btn3');
  await tap(ViewConst.CommonTipView, 'rightBtn');
  await tap(ViewConst.TurnjobSuccessView, 'mark');
  // The third button leads to path 2, and the hub has turned to the upgrade page by itself.
  expect([modelOf(Turnjob).getJob(), hub.pageId]).toEqual([2, ViewConst.TurnjobUpgradeView]);
  expect(modelOf(Avatar).avatarAttrs[301]).toBeGreaterThan(attack);
  expect(viewOf(ViewConst.HomeBase).part<AvatarIconCircle>('avaIconGp')!.jobImg.source).toBe('dx_img_m_png');
  for (let times = 0; times < 3; times++) await raise(ViewConst.TurnjobUpgradeView);
  // Level 6 is reached past the break-through, which is kept in `breaks` under the level where it
  // took place, 5.
  expect([modelOf(Turnjob).level, modelOf(Turnjob).breaks]).toEqual([6, [5]]);
  hub.select(ViewConst.TurnjobSkillView);
  await raise(ViewConst.TurnjobSkillView);
  expect(panelOf(ViewConst.TurnjobSkillView).headingLb.text).toBe('证道等级 6/36');
  // The roll in `p` is already part of `zdaos`: 2 + 1 = 3. Adding it again would give 5.
  modelOf(Turnjob).updateData({ zdaos: { 1: 2, 2: 1 }, p: { k: 1, v: 2 } } as object);
  expect(modelOf(Turnjob).zdaoLv).toBe(3);
});

test('the last level of a path can still be broken through, for which no light goes on', async () => {
  const { TurnjobConfig } = await import('@/game/module/growth/turnjob/TurnjobConfig');
  // With the item in the bag the step is ready, so the light that stays off below isn't off for
  // want of the cost.
  await playground.trouble(`give?item=${TurnjobConfig.getInitNumber('breakItem')}&count=9`);
  const model = modelOf(Turnjob);
  const level = TurnjobConfig.base.size;
  model.updateData({ level, breaks: [] } as object);
  await client.until(() => model.levelStep.ready);
  expect(model.isUpgrade()).toBe(false);
  // The level stays the same; only the entry in `breaks` turns the step into the top.
  model.updateData({ breaks: [level] } as object);
  expect(model.levelStep.top).toBe(true);
});

test('the furnace draws once for two taps, and its prizes show also when the screen closes', async () => {
  const { services } = await import('@/framework/services');
  const shown = vi.spyOn(services, 'showItems');
  await open(ViewConst.SmeltTreasure);
  await tap(ViewConst.SmeltTreasure, 'oneBtn');
  await client.until(() => shown.mock.calls.length === 1);
  await tap(ViewConst.SmeltTreasure, 'fiveBtn');
  // This tap falls into the running draw of five and counts for nothing: 1 + 5 = 6 in the pack.
  // Each showing has one gain more than the draw has prizes, hence 2 and 6.
  await tap(ViewConst.SmeltTreasure, 'oneBtn');
  client.App.ViewManager.close(ViewConst.SmeltTreasure);
  await client.pass(4000);
  expect([
    modelOf(SmeltTreasure).smeltPack.length,
    shown.mock.calls.map(([gains]) => (gains as unknown[]).length),
  ]).toEqual([6, [2, 6]]);
  const bag = await open(ViewConst.SmeltTreasureBag);
  await tap(ViewConst.SmeltTreasureBag, 'takeOutBtn');
  // The pack is empty, but the list still has its 40 places.
  expect([modelOf(SmeltTreasure).getBagLen(), bag.part<List>('itemList')!.items.items.length]).toEqual([
    false,
    40,
  ]);
});

test('without its item the furnace asks about gold first, and only then counts it', async () => {
  const { ItemUtils } = await import('@/common/ItemUtils');
  const { ItemIds } = await import('@/common/config/ItemIds');
  const { SmeltTreasure: Furnace, CommonTipView } = ViewConst;
  const held: Record<number, number> = { [ItemIds.Smelt]: 0, [ItemIds.gold]: 0 };
  const count = ItemUtils.getItemCount.bind(ItemUtils);
  // `??` lets a held 0 count as an answer; only other ids go on to the real count.
  vi.spyOn(ItemUtils, 'getItemCount').mockImplementation((id) => held[Number(id)] ?? count(id));
  await open(Furnace);
  await tap(Furnace, 'fiveBtn');
  // The price of five is asked about although the player has no gold. The shortage comes up after
  // the yes, and a second yes leads to the shop with nothing drawn.
  expect(question()).toContain('225');
  await tap(CommonTipView, 'rightBtn');
  expect(question()).toContain('不足');
  await tap(CommonTipView, 'rightBtn');
  expect([viewOf(ViewConst.Shop) !== undefined, modelOf(SmeltTreasure).getBagLen()]).toEqual([true, false]);

  // Exactly the price is enough. The pack then holds 5, as the test before has emptied it.
  held[ItemIds.gold] = 225;
  await open(Furnace);
  await tap(Furnace, 'fiveBtn');
  await tap(CommonTipView, 'rightBtn');
  expect([question(), modelOf(SmeltTreasure).smeltPack.length]).toEqual([undefined, 5]);
  vi.restoreAllMocks();
});

test('an ascended player finds each way behind the menu or on the island', async () => {
  const { playerSources } = await import('@/common/playerSources');
  const { BottomBtnIds } = await import('@/common/config/BottomBtnIds');
  const screens = client.App.ViewManager;
  vi.spyOn(playerSources, 'hasAscended').mockReturnValue(true);
  for (const [button, view] of [
    ['LINGQI', 'SpiritView'],
    ['SWORD', 'SwordMainView'],
    ['LINGBAO', 'LingBaoMainView'],
    ['CHILD', 'ChildMainView'],
    ['CIRCLE', 'CircleMainView'],
  ] as const) {
    client.tap(
      screens.getOpenView<HomeBottomView>(ViewConst.HomeBottom)!.getBtnById(BottomBtnIds.CULTIVATE)!,
    );
    client.tap(
      screens.getOpenView<HomeExtendBtnView>(ViewConst.HomeExtendBtnView)!.getBtn(BottomBtnIds[button])!,
    );
    await client.pass(600);
    // The second argument names the view, so a failure in the loop tells which entry it was.
    expect(screens.isOpen(ViewConst[view]), view).toBe(true);
  }
  for (const [building, view] of [
    ['flyBuild2', 'LbstoreMainView'],
    ['flyBuild4', 'SmeltTreasure'],
  ] as const) {
    await open(ViewConst.Immortal);
    await tap(ViewConst.Immortal, building);
    expect(screens.isOpen(ViewConst[view]), view).toBe(true);
  }
  vi.restoreAllMocks();
});

test('each full screen behind the menu takes the light from the button of home', async () => {
  const { BottomBtnIds } = await import('@/common/config/BottomBtnIds');
  const { menuButtons } = await import('@/common/hubs/menuButtons');
  const menu = client.App.ViewManager.getOpenView<HomeBottomView>(ViewConst.HomeBottom)!;
  const isHomeLit = () => menu.getBtnById(BottomBtnIds.XIULIAN)!.bgStr.endsWith('1_png');
  // Gathered instead of asserted in the loop, so that one failure lists all buttons concerned.
  const silent: string[] = [];
  for (const { picture, view } of menuButtons.values()) {
    const id = typeof view === 'function' ? view() : view;
    client.App.ViewManager.closeScenceUi();
    // Home has to be lit again after closing, or the result of one screen would spill over to the
    // next.
    expect(isHomeLit()).toBe(true);
    if (!id || id === ViewConst.HomeBase) continue;
    // Only screens with a `fullDlg` part count; smaller windows may leave home lit.
    const isFull = (await open(id)).part('fullDlg') !== undefined;
    if (isFull && isHomeLit()) silent.push(picture);
  }
  expect(silent).toEqual([]);
});

test('every button, icon and place that leads to modules has been filed by one', async () => {
  const { BottomBtnIds } = await import('@/common/config/BottomBtnIds');
  const { MainiconIds } = await import('@/common/config/MainiconIds');
  const { menuButtons } = await import('@/common/hubs/menuButtons');
  const { sideIcons } = await import('@/common/hubs/sideIcons');
  const { cavePlaces } = await import('@/common/hubs/cavePlaces');
  const { islandBuildings } = await import('@/common/hubs/islandBuildings');
  const { homeButtons } = await import('@/common/hubs/homeButtons');
  // `fly` is taken out, as no side icon is expected under its id.
  const { fly, ...icons } = MainiconIds;
  // `Object.values` isn't sorted here, so `BottomBtnIds` has to list its ids in rising order.
  expect([...menuButtons.keys()].sort((a, b) => a - b)).toEqual(Object.values(BottomBtnIds));
  expect([...sideIcons.keys()].sort((a, b) => a - b)).toEqual(Object.values(icons).sort((a, b) => a - b));
  // These counts have to change together with the modules that file a place, a building or a
  // button.
  expect([cavePlaces.size, islandBuildings.size, homeButtons.size]).toEqual([9, 5, 7]);
  // Some buttons give their view by a function, which is called here, and those without a view
  // drop out through the empty array.
  const screens = [
    ...[...menuButtons.values()].flatMap(({ view }) => (typeof view === 'function' ? view() : (view ?? []))),
    ...[...sideIcons.values(), ...islandBuildings.values()].map(({ view }) => view),
    ...cavePlaces.values(),
  ];
  expect(screens.filter((viewId) => !client.App.ViewManager.isRegistered(viewId))).toEqual([]);
});

test('a bag of the meridians comes the way that the server has named last', async () => {
  const { services } = await import('@/framework/services');
  const gains = vi.spyOn(services, 'showItems');
  const ob = [{ k: 1002, v: 1 }];
  // Replies without `bom` follow the one before them: the four make two pairs, and only one pair
  // shows its gains, hence two calls.
  for (const news of [{ bom: 1, ob }, { ob }, { bom: 2, ob }, { ob }])
    client.tell(ProtoType.MERIDIANS_BUY_RES, news);
  expect(gains).toHaveBeenCalledTimes(2);
  gains.mockRestore();
});
