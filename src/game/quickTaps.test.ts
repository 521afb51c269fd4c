/*
 * Plays the game in a sandbox and checks what quick tapping sends: wanted repeats must get
 * through, while a tap meant for a button that is gone must not pay for something else. Most tests
 * open a screen, tap one place and count the requests; two groups call applyFunc directly and look
 * at the repeated mark. One client serves all the tests, so what a test spends or leaves open is
 * still there for the next.
 */
import type { Container } from 'pixi.js';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { RECLUSE } from '@sandbox/account/Accounts';
import { type Client, Playground } from '@sandbox/game/Playground';
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { GoalItem } from '@/common/goal/GoalItem';
import type { CommTaskItem } from '@/common/label/CommTaskItem';
import type { RowsPanel } from '@/common/pages/RowsPanel';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import type { DragonStoreView } from './module/adventure/dragonadv/DragonStoreView';
import type { ChildNewSkillUpView } from './module/growth/child/ChildNewSkillUpView';
import type { PetView } from './module/growth/pet/PetView';
import type { MainTaskView } from './module/home/maintask/MainTaskView';
import type { GiftBagMainView } from './module/offer/giftbag/GiftBagMainView';
import type { OfferItem } from './module/offer/shared/OfferItem';
import type { OfferScreen } from './module/offer/shared/offerScreens';
import type { NewShopItemView } from './module/player/shop/NewShopItemView';
import type { NewShopView } from './module/player/shop/NewShopView';

/** What a sword is activated with. */
const SHARD = 4187013;

const playground = new Playground();
let client: Client;

// The screen for offline earnings is closed first, so that the tests don't start with it open.
beforeAll(async () => {
  client = await playground.enter(RECLUSE);
  client.App.ViewManager.close(ViewConst.OfflineEarn);
});
afterAll(() => playground.close());

/**
 * Closes what the test before left open, then lets two seconds pass so that the screen is there to
 * be looked up. The type is only claimed by the caller, not checked.
 */
async function open<View>(name: ViewName, ...args: unknown[]): Promise<View> {
  client.App.ViewManager.closeScenceUi();
  client.App.ViewManager.open<number>(ViewConst[name], ...args);
  await client.pass(2000);
  return client.viewOf(name) as View;
}

/** Taps a place several times, so many milliseconds apart, and gives how often something was asked for. */
async function tap(part: Container, times: number, pause: number, request: number): Promise<number> {
  // Worked out once, before the first tap: later taps hit the same point even if the part has
  // moved, gone or been covered, as a finger would.
  const place = part.toGlobal({ x: part.width / 2, y: part.height / 2 });
  // The spy only listens; requests still go out and are answered.
  const send = vi.spyOn(client.App.Socket, 'send');
  for (let count = 0; count < times; count++) {
    client.touch(place);
    await client.pass(pause);
  }
  // Leaves time for what the last tap sets off. Five taps 350 ms apart thus take 2750 ms in all.
  await client.pass(1000);
  const asked = send.mock.calls.filter(([{ type }]) => type === request).length;
  send.mockRestore();
  return asked;
}

// Exactly five requests for five taps: none is swallowed and none sent twice.
test('steady taps raise a thing by one level each', async () => {
  const { panel } = await open<ChildNewSkillUpView>('ChildNewSkillUpView', { type: 1 });
  expect(await tap(panel.upBtn, 5, 350, ProtoType.CHILD_SKILL_UP_REQ)).toBe(5);
});

test('quick taps claim rewards row by row', async () => {
  await open('WonderfulAct', ActivityIds.CHARGESTONE);
  const { panel } = client.viewOf<OfferScreen>('ChargeStone');
  const [row] = panel.itemList.cells as OfferItem[];
  expect(await tap(row!.button, 2, 300, ProtoType.ACT_ACCRECHARGE_REQ)).toBe(2);

  const { tierList } = await open<GiftBagMainView>('GiftBagMainView');
  const [tier] = tierList.cells as CommTaskItem[];
  expect(await tap(tier!.getBtn, 3, 300, ProtoType.GIFTBAG_CLAIM_REWARD_REQ)).toBe(3);
});

// Each row gives a request, its arguments, other arguments and, if the other wish has a request of
// its own, its name. For GOD_LV_UP_REQ the calls are 1,1,1 then 1,1,2 then 1,1,1 again, and the
// last alone is marked as repeated.
test.each([
  ['GOD_LV_UP_REQ', [1, 1, 1], [1, 1, 2]],
  ['WEAPON_LV_REQ', [1, 1], [1, 2]],
  ['SWORD_LEVELUP_REQ', [1, 0], [1, 1]],
  ['CHILD_ADVANCE_REQ', [1], [2]],
  ['CHILD_WASH_REQ', [1], [10]],
  ['PET_SACRIFICE_REQ', [1, 1], [1, 10]],
  ['SOULTREASURE_SACRIFICE_REQ', [1, 1, 1], [2, 1, 1]],
  ['SOULTREASURE_ATTR_REQ', [1, 1, 1, 1], [1, 2, 1, 2]],
  ['EMPYREAN_SWEEP_REQ', [1, 1], [2, 1]],
  ['SWORDVALLEY_SWEEP_REQ', [1, 0], [2, 0]],
  ['CLAN_ASSIST_REQ', ['d1', false], ['d2', false]],
  ['SPIRITS_LVUP_REQ', [], [], 'SPIRITS_ONE_LVUP_REQ'],
  ['PETEQUIP_UPLEVEL_REQ', [1], [1], 'PETEQUIP_ONEUPLEVEL_REQ'],
] as const)('%s: another wish is sent too, the same one once', async (name, one, other, otherName?) => {
  const taps = [
    [name, one],
    [otherName ?? name, other],
    [name, one],
  ] as const;
  // Started together without waiting, so the first is still unanswered when the others come.
  const answers = taps.map(([request, args]) => client.applyFunc(ProtoType[request], ...args));
  expect((await Promise.all(answers)).map((answer) => answer?.repeated)).toEqual([
    undefined,
    undefined,
    true,
  ]);
});

// Stricter than the group before, as different arguments don't help here.
// SOULTREASURE_SACRIFICE_REQ stands in both: a change of its first argument is sent, a change of
// its second is held back.
test.each([
  ['PET_TALENTCL_REQ', [1, 1], [2, 1]],
  ['DEMONS_FLESH_REQ', [1, 1], [2, 1]],
  ['SOULTREASURE_SACRIFICE_REQ', [1, 1, 1], [1, 2, 1]],
  ['MINE_ADD_TIME_REQ', [1], [2]],
  ['CLAN_EXERCISEBUY_REQ', [1], [2]],
] as const)('%s: nothing else is paid for until the first is answered', async (name, one, other) => {
  const answers = [one, other].map((args) => client.applyFunc(ProtoType[name], ...args));
  expect((await Promise.all(answers)).map((answer) => answer?.repeated)).toEqual([undefined, true]);
});

test.each([100, 300, 480, 530])('of a triple tap, %i ms apart, only the first can pay', async (pause) => {
  const { oneBtn } = await open<{ oneBtn: { btn: Container } }>('LandmoneyActView');
  expect(await tap(oneBtn.btn, 3, pause, ProtoType.ACT_FAIRYLANDBANK_LOTTERY_REQ)).toBe(1);

  const { goodsList } = await open<NewShopView>('DragonStore');
  const [ware] = goodsList.cells as NewShopItemView[];
  // Nothing is bought by the three taps, as the first merely opens the window for buying, which
  // must still be open afterwards.
  expect(await tap(ware!.exchangeBtn, 3, pause, ProtoType.STORE_DRAGON_REQ)).toBe(0);
  expect(client.isOpen('CommShopBuyView')).toBe(true);
});

test.each([300, 500])('tapping on, %i ms apart, after choosing a tab buys nothing', async (pause) => {
  const { tabList } = await open<DragonStoreView>('DragonStoreView');
  const second = tabList.getTabBtn(2)!;
  // Kept from before the taps, to show below that the tab has moved up and that the later taps
  // therefore met whatever took its place.
  const { y } = second.getGlobalPosition();
  expect(await tap(second, 4, pause, ProtoType.STORE_DRAGON_REQ)).toBe(0);
  expect(second.getGlobalPosition().y).toBeLessThan(y);
});

// The place is that of the tab before the popup grows; 200 ms later the same point must take no
// tap.
test('a quick tap after a tab that lets its popup grow meets no row', async () => {
  const { panel } = await open<{ panel: RowsPanel }>('WishSpringDrawExchangeView', 2);
  const first = panel.tabList.getTabBtn(1)!;
  const place = first.toGlobal({ x: first.width / 2, y: first.height / 2 });
  const chooses = client.touch(place);
  await client.pass(200);
  expect([chooses, client.touch(place)]).toEqual([true, false]);
});

test('tapping on after the way to melting melts no pieces', async () => {
  const { meltBtn } = await open<PetView>('PetView');
  expect(await tap(meltBtn, 4, 500, ProtoType.PET_SACRIFICE_REQ)).toBe(0);
});

test('tapping on after 激活 with too little buys no shards', async () => {
  const { ItemUtils } = await import('@/common/ItemUtils');
  // Bound before the spy is set, because the replacement calls it for all other items and would
  // otherwise call itself without end.
  const count = ItemUtils.getItemCount.bind(ItemUtils);
  const held = vi.spyOn(ItemUtils, 'getItemCount').mockImplementation((id) => (id === SHARD ? 0 : count(id)));
  await open('SwordActiveView', 3);
  expect(await tap(buttonReading('激活'), 4, 500, ProtoType.STORE_BUY_REQ)).toBe(0);
  expect(client.isOpen('ShopBuy')).toBe(true);
  held.mockRestore();
});

// Opened without the usual two seconds, as the early moments matter here. The taps come 650, 850,
// 1050 and 1750 ms after opening, and only the last one counts.
test('the quests take taps once they can be seen', async () => {
  client.App.ViewManager.closeScenceUi();
  const { itemList } = client.App.ViewManager.open(ViewConst.MainTaskView) as MainTaskView;
  const counts: boolean[] = [];
  for (const pause of [650, 200, 200, 700]) {
    await client.pass(pause);
    counts.push(client.touch((itemList.cells as GoalItem[])[0]!.getBtn));
  }
  expect(counts).toEqual([false, false, false, true]);
});

/** The first button in the open screens that reads so. */
function buttonReading(words: string): Container {
  // A hidden part rules out everything inside it. Parents come before their children, so the first
  // match is the outermost.
  const look = (part: Container): Container[] =>
    part.visible ? [...(part.label === words ? [part] : []), ...part.children.flatMap(look)] : [];
  return client.App.ViewManager.openViews.flatMap(look)[0]!;
}

// A count of 0 means that the first tap only leads elsewhere; with 1 it makes the request itself,
// and the three taps after it must add none.
test.each<[string, keyof typeof ProtoType, number, ViewName, ...unknown[]]>([
  ['前往提升', 'EQUIP_STRENGTH_REQ', 0, 'OpenServiceAct', ActivityIds.DUANZAOPHACT],
  ['前往', 'ACT_GOLDENEGG_LOTTERY_REQ', 0, 'YhjdActMainView', ViewConst.YhjdActMissionView],
  ['妖事随记', 'DADV_BOSSTASK_REQ', 0, 'FengYaoView'],
  ['解锁扫荡', 'PALACE_SWEEP_REQ', 0, 'DiGongTipView', 1],
  ['合成', 'EQUIP_MERGERUNE_REQ', 1, 'EquipmentHcView'],
  ['免费领取', 'XIANSHIGIFT_GIFTBUY_REQ', 1, 'WonderfulAct', ActivityIds.FlashGiftAct],
])('tapping on after %s pays for nothing else', async (words, request, asked, screen, ...args) => {
  await open(screen, ...args);
  expect(await tap(buttonReading(words), 4, 500, ProtoType[request])).toBe(asked);
});

test('tapping on after the way to the store orders nothing there', async () => {
  await open('MelonFieldSummerMainView', ViewConst.MelonFieldSummerGiveView);
  const { RechargeConst } = await import('@/common/config/RechargeConst');
  const apply = vi.spyOn(client.App.ControllerManager, 'applyFunc');
  // The count is of no interest here, so the request type is a mere 0; the spy on applyFunc gives
  // the answer instead.
  await tap(buttonReading('去充值'), 4, 500, 0);
  const ordered = apply.mock.calls.filter(([, id]) => id === RechargeConst.RECHARGE_CHECK_REQ);
  apply.mockRestore();
  expect([client.isOpen('Shop'), ordered]).toEqual([true, []]);
});
