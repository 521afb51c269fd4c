import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { payAtOnce } from '@sandbox/game/payAtOnce';
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { CommShopData } from '@/common/cell/CommShopItem';
import type { CommGiftItemData } from '@/common/label/CommGiftItem';
import type { CommTaskItemData } from '@/common/label/CommTaskItem';
import type { DrawLink } from '@/common/lottery/DrawLinkItem';
import type { DrawPanel } from '@/common/lottery/DrawPanel';
import type { RowsPanel } from '@/common/pages/RowsPanel';
import type { NewyearExchangeBuyView } from '@/common/popup/count/NewyearExchangeBuyView';
import type { CommDrawResultView } from '@/common/popup/result/CommDrawResultView';
import type { CommResultView } from '@/common/popup/result/CommResultView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import type { DujieGiftActView } from '@/game/module/offer/dujiegift/DujieGiftActView';
import type { BagRow } from '@/game/module/offer/giftbag/GiftBagConfig';
import type { GiftBagMainView } from '@/game/module/offer/giftbag/GiftBagMainView';
import type { ClanActLuckDrawView } from './clanactivity/ClanActLuckDrawView';
import type { SwordDrawnActMainView } from './sworddrawn/SwordDrawnActMainView';

const playground = new Playground();
let client: Client;
const flown = vi.fn();

beforeAll(async () => {
  client = await playground.enter();
  const { services } = await import('@/framework/services');
  services.showItems = flown;
  await payAtOnce();
});
beforeEach(() => {
  client.App.ViewManager.closeScenceUi();
  flown.mockClear();
});
afterAll(() => playground.close());

const open = (name: ViewName, ...args: unknown[]) =>
  client.App.ViewManager.open<number>(ViewConst[name], ...args);
const close = (name: ViewName) => client.App.ViewManager.close(ViewConst[name]);
const panel = <Panel = RowsPanel>(name: ViewName) => client.viewOf<{ panel: Panel }>(name).panel;
const rows = <Row = CommTaskItemData>(name: ViewName) => panel(name).itemList.items.items as Row[];

async function enterEvent(id: number): Promise<void> {
  const { ActivityUtil } = await import('@/common/activity/ActivityUtil');
  ActivityUtil.openActivity(id);
}

/** Claims the first row of a list, which then stands last. */
async function claimFirst(name: ViewName): Promise<void> {
  rows(name)[0]!.callback!();
  await client.until(() => rows(name).at(-1)!.isReceive);
}

function leaveSeconds(id: number, rs: number): void {
  client.tell(ProtoType.ACTIVITY_REFRESH_PUSH, { id, rs });
}

test('the forge is played from its draws to its shop, and goes dead at its end', async () => {
  const event = client.App.ControllerManager.getControllerModel(ControllerConst.SwordDrawnAct);
  await enterEvent(ActivityIds.SwordDrawnAct);
  const forge = panel<DrawPanel>('SwordDrawnActMainView');
  const [odds, records] = forge.leftList.items.items as DrawLink[];
  const links = () => forge.rightList.items.items as DrawLink[];
  const { ticket, currency } = event.texts.param;
  expect([forge.oneBtn.data, forge.tenBtn.data]).toMatchObject([
    { itemId: ticket.k, needNum: 1 },
    { itemId: currency.k, needNum: 200 },
  ]);

  client.tap(forge.oneBtn.btn);
  await client.until(() => event.state.total === 13);
  expect([forge.tenBtn.btn.enabled, client.isOpen('CommDrawResultView')]).toEqual([false, false]);
  forge.draw.hurry();
  await client.until(() => client.isOpen('CommDrawResultView'));
  client.tap(forge.skipBtn);
  await client.until(() => forge.draw.isSkipped);
  await client.pass(700);
  expect(flown).not.toHaveBeenCalled();
  client.tap(client.viewOf<CommDrawResultView>('CommDrawResultView').againBtn1.btn);
  await client.until(() => event.state.total === 23 && client.isOpen('CommDrawResultView'));
  close('CommDrawResultView');
  expect([flown.mock.calls.length, forge.tenBtn.btn.enabled]).toEqual([2, true]);

  const stage = client.viewOf<SwordDrawnActMainView>('SwordDrawnActMainView').stageBar.boxesGp.children[0]!;
  client.tap(stage);
  await client.until(() => event.state.targets.length);
  client.tap(stage);
  expect(client.isOpen('RewardShow')).toBe(true);
  close('RewardShow');

  for (const [link, name] of [
    [odds, 'SwordDrawnActPreviewRewardView'],
    [records, 'CommRecord'],
  ] as const) {
    link!.open();
    expect(client.isOpen(name)).toBe(true);
    close(name);
  }

  links()[0]!.open();
  expect(rows('SwordDrawnActTaskView').at(-1)).toMatchObject({ cur: 20, needMax: 60, btnState: false });
  for (const tab of [0, 1, 2]) {
    panel('SwordDrawnActTaskView').select(tab);
    await claimFirst('SwordDrawnActTaskView');
  }
  close('SwordDrawnActTaskView');

  expect(links()[1]!.isLit).toBe(true);
  links()[1]!.open();
  const goods = rows<CommShopData>('SwordDrawnActShopView');
  goods[0]!.callback!();
  client.draw();
  expect([links()[1]!.isLit, client.isOpen('NewyearExchangeBuyView')]).toEqual([false, false]);
  goods[2]!.callback!();
  client.tap(client.viewOf<NewyearExchangeBuyView>('NewyearExchangeBuyView').buyBtn);
  await client.until(() => event.state.shops[3] === 1);
  expect(flown).toHaveBeenCalledTimes(7);
  close('SwordDrawnActShopView');

  // The time runs out while the last blade is struck.
  client.tap(forge.skipBtn);
  await client.until(() => !forge.draw.isSkipped);
  client.tap(forge.oneBtn.btn);
  await client.until(() => event.state.total === 24);
  leaveSeconds(event.id, 0);
  forge.draw.hurry();
  await client.until(() => client.isOpen('CommDrawResultView'));
  close('CommDrawResultView');
  links()[0]!.open();
  const tasks = rows('SwordDrawnActTaskView');
  expect(tasks.map(({ needMax }) => needMax)).toEqual([1, 3, 60, 1]);
  expect([forge.oneBtn.enabled, tasks.some(({ btnState }) => btnState)]).toEqual([false, false]);
});

test('the sect celebration is played through its tabs, and warns once before it closes', async () => {
  const event = client.App.ControllerManager.getControllerModel(ControllerConst.ClanAct);
  await enterEvent(ActivityIds.ClanAct);
  const page = client.viewOf<ClanActLuckDrawView>('ClanActLuckDrawView');
  expect([page.mustLb.text, page.oneBtn.btn.label, page.tenBtn.btn.label]).toEqual([
    '38',
    '抽一次',
    '抽十次',
  ]);
  const { ts } = event.state;
  // A best prize would begin the count anew.
  const lots = vi.spyOn(Math, 'random').mockReturnValue(0.9999);
  client.tap(page.tenBtn.btn);
  await client.until(() => event.state.ts === ts + 10);
  lots.mockRestore();
  await client.pass(2000);
  expect([client.isOpen('CommResultView'), page.oneBtn.btn.enabled]).toEqual([false, false]);
  expect(page.mustLb.text).toBe('28');
  await client.pass(200);
  expect([client.isOpen('CommResultView'), page.oneBtn.btn.enabled, page.item5.visible]).toEqual([
    true,
    true,
    true,
  ]);
  await client.pass(1000);
  client.tap(client.viewOf<CommResultView>('CommResultView').coverRect);

  client.tap(page.jlBtn);
  expect(client.isOpen('CommRewardDetailView')).toBe(true);
  close('CommRewardDetailView');
  client.tap(page.ljBtn);
  await claimFirst('ClanRewardView');
  close('ClanRewardView');

  open('ClanactivityMainView', ViewConst.ClanactivityTeHuiView);
  const offer = () => rows<CommGiftItemData>('ClanactivityTeHuiView')[0]!;
  offer().callback!();
  await client.until(() => offer().limitNum === 1);
  for (const name of ['ClanChangeView', 'ClanactivityRiChangView'] as const) {
    open('ClanactivityMainView', ViewConst[name]);
    await claimFirst(name);
  }
  expect(flown).toHaveBeenCalledTimes(5);
  const clan = client.App.ControllerManager.getControllerModel(ControllerConst.Clan);
  const hasClan = vi.spyOn(clan, 'isHaveClan').mockReturnValue(false);
  const tasks = rows('ClanactivityRiChangView');
  tasks.find(({ isClaimable, isReceive }) => !isClaimable && !isReceive)!.callback!();
  expect(client.isOpen('ClanMainView')).toBe(true);
  close('ClanMainView');
  hasClan.mockRestore();

  open('ClanRewardView');
  leaveSeconds(event.id, 7);
  await client.until(() => !client.isOpen('ClanactivityMainView'));
  expect(client.isOpen('ClanRewardView')).toBe(true);
  expect(client.toasts.filter((text) => text === '活动即将结束')).toHaveLength(1);
  expect(event.getShowData().isShow).toBe(false);
});

test('a bag of the altar lights it unless it is silenced, and pays once it is bought', async () => {
  const model = client.App.ControllerManager.getControllerModel(ControllerConst.GiftBag);
  const altar = open('GiftBagMainView') as GiftBagMainView;
  const bags = altar.tabList.items.items as BagRow[];
  const tiers = () => altar.tierList.items.items as CommTaskItemData[];
  const { AvatarUtil } = await import('@/common/AvatarUtil');
  expect(model.getValue(1)).toBe(AvatarUtil.getLv());
  for (const bag of bags.toReversed()) {
    expect(model.isGiftBagEff()).toBe(true);
    altar.select(bag);
    client.tap(altar.skipBtn);
    await client.until(() => altar.skipBtn.data.isShow);
    await client.pass(700);
  }
  expect(model.isGiftBagEff()).toBe(false);

  client.tap(altar.buyBtn);
  await client.until(() => !altar.buyBtn.enabled);
  expect([model.isGiftBagEff(), altar.skipBtn.visible]).toEqual([true, false]);
  tiers()[0]!.callback!();
  await client.until(() => tiers().at(-1)!.isReceive);
  expect(tiers().map(({ isReceive }) => isReceive)).toEqual([false, false, false, true]);
  expect(flown).toHaveBeenCalledTimes(1);
  altar.select(bags[1]!);
  expect([altar.buyBtn.enabled, altar.buyBtn.label]).toEqual([true, expect.stringContaining('68')]);
  altar.select({ ...bags[2]!, rebate: undefined });
  expect(altar.numLb.text).toBe('');
});

test('the gift for the tribulation outlasts a refusal, and its icon goes once it is claimed', async () => {
  const event = client.App.ControllerManager.getControllerModel(ControllerConst.DuJieGiftAct);
  await enterEvent(ActivityIds.DuJieGiftAct);
  const gift = client.viewOf<DujieGiftActView>('DuJieGiftActView');
  const { length } = client.toasts;
  await playground.trouble('refuse?at=ACT_DUJIEGIFT_REWARD_REQ');
  client.tap(gift.getBtn);
  await client.until(() => client.toasts.length > length);
  expect(event.getShowData()).toMatchObject({ isShow: true, showEff: true });
  await client.pass(700);
  client.tap(gift.getBtn);
  await client.until(() => gift.gotImg.visible);
  expect([gift.getBtn.visible, flown.mock.calls.length]).toEqual([false, 1]);
  expect(event.getShowData()).toMatchObject({ isShow: false, showEff: false });
});

/** Events with the task that counts fights in the arena. */
const COUNTING = [
  ['SwordDrawnAct', 4],
  ['ClanAct', 4],
  ['Newyear', 2],
] as const;

test('fights in the arena and payments in the store count for the events whose server is their own', async () => {
  const events = COUNTING.map(([name, fights]) => {
    const { state, own } = client.App.ControllerManager.getControllerModel(ControllerConst[name]);
    return { state, fights: () => Number(own.tasks.find(({ id }) => id === fights)?.p) };
  });
  const counts = () => events.map(({ state, fights }) => [fights(), state.recharge]);
  const before = counts();
  await client.applyFunc(ProtoType.COMPETITIVE_MATCH_REQ);
  await (await import('@/common/products')).buyProduct(2);
  await client.until(() => events[0]!.state.recharge > before[0]![1]!);
  expect(counts()).toEqual(before.map(([fights = 0, recharged = 0]) => [fights + 1, recharged + 300]));
});
