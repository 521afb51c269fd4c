/*
 * Runs a player's errands against the sandbox server: cards for a new face or name, a sale,
 * settings, gift codes and cricket fights. All tests share one client whose role and bag are not
 * reset, so card counts are compared with those held at the start of a test. Before each test the
 * screens are closed and the list of gains is emptied. That list is filled by a spy on
 * ItemUtils.showItems, which shows whether and when a reward is announced.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { ItemIds } from '@/common/config/ItemIds';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { FacialChooseView } from './avatar/create/FacialChooseView';
import type { ResetNameView } from './avatar/create/ResetNameView';
import type { ItemConsumeView } from './pack/ItemConsumeView';
import type { SettingView } from './setting/SettingView';
import type { PlayQQResultView } from './shop/PlayQQResultView';
import type { QuQuItem } from './shop/QuQuItem';
import type { QuQuView } from './shop/QuQuView';
import type { QuQuVo } from './shop/ShopBodies';
import { PlayMode } from './shop/ShopConst';

const TREASURE_MAP = 1414;

const playground = new Playground();
let client: Client;
/** What has flown up. */
const gains: unknown[] = [];

// The veteran has one of everything, cards included.
beforeAll(async () => {
  client = await playground.enter('chuguan');
  const { ItemUtils } = await import('@/common/ItemUtils');
  // Each call adds one entry, the whole list of its items, and nothing is shown.
  vi.spyOn(ItemUtils, 'showItems').mockImplementation((items) => void gains.push(items));
});
beforeEach(() => {
  client.App.ViewManager.closeScenceUi();
  // Emptied in place, because the spy goes on pushing to this same array.
  gains.length = 0;
});
afterAll(() => playground.close());

const bag = () => client.App.ControllerManager.getControllerModel(ControllerConst.Pack);

/** Opens the screen of a thing as a tap on its grid does. */
async function tapGrid(itemId: number): Promise<ItemConsumeView> {
  // getIndex counts the cells from 1, while gridData counts from 0.
  const place = bag().getIndex(itemId)! - 1;
  const { num, uid } = bag().gridData[place]!;
  const thing = { i: itemId, c: num };
  const screen = client.App.ViewManager.open(ViewConst.ItemConsume, thing, place, uid, false, true);
  await client.pass(300);
  return screen as ItemConsumeView;
}

test('a card changes sex and face, and is used up', async () => {
  const role = client.App.ControllerManager.getControllerModel(ControllerConst.Avatar);
  const [cards, gender] = [bag().getItemNum(ItemIds.RESETFACE), role.getGe()];
  client.tap((await tapGrid(ItemIds.RESETFACE)).useBtn);
  await client.until(() => client.viewOf('FacialChoose'));
  const screen = client.viewOf<FacialChooseView>('FacialChoose');
  // The role must not be female yet, or the wait below for another gender would never end.
  client.tap(screen.femaleGp);
  await client.pass(1000);
  client.tap(screen.saveBtn);
  await client.until(() => role.getGe() !== gender);
  await client.pass(300);
  expect([client.toasts.at(-1), bag().getItemNum(ItemIds.RESETFACE)]).toEqual(['容貌已改', cards - 1]);
  expect(screen.isShow()).toBe(false);
});

test('a card opens its screen while the bag still waits, and is paid from where it lies by then', async () => {
  const role = client.App.ControllerManager.getControllerModel(ControllerConst.Avatar);
  const cards = bag().getItemNum(ItemIds.RENAME);
  // The whole content of the first cell is put into storage, so the cards may lie in another cell
  // by the time one is paid.
  const { tid, num } = bag().gridData[0]!;
  const delay = 1500;
  // Holds up the deposit, so that the bag is still busy while the card's screen is opened and its
  // button tapped.
  await playground.trouble(`delay?at=STORAGE_DEPOSIT_REQ&milliseconds=${delay}`);
  const stored = await tapGrid(Number(tid));
  stored.stepper.value = num;
  client.tap(stored.depositBtn);
  client.tap((await tapGrid(ItemIds.RENAME)).useBtn);
  const screen = client.viewOf<ResetNameView>('ResetName')!;
  await client.pass(300);
  screen.nameInput.text = '听雨';
  client.tap(screen.rightBtn);
  // The deposit is still open, so the bag holds the full number, and the rename waits behind it
  // with its button disabled.
  expect([bag().getItemNum(Number(tid)), screen.rightBtn.enabled]).toEqual([num, false]);
  // In the game's time, which runs faster, the line would pass for dead.
  await new Promise((resolve) => setTimeout(resolve, delay));
  await client.until(() => !screen.isShow());
  expect([role.getName(), bag().getItemNum(ItemIds.RENAME)]).toEqual(['听雨', cards - 1]);
});

test('a name that is granted late closes its screen too, so that no second card is paid', async () => {
  // Opened without a cell, so the request names none; the last argument shows the cost.
  const screen = client.App.ViewManager.open(ViewConst.ResetName, undefined, true) as ResetNameView;
  await client.pass(300);
  screen.nameInput.text = '晚晴';
  client.tap(screen.rightBtn);
  expect(screen.rightBtn.enabled).toBe(false);
  // The wait for the answer runs out before the name is granted. The grant must close the screen
  // even so.
  client.skip(10_000);
  await client.until(() => !screen.isShow());
  expect(client.App.ControllerManager.getControllerModel(ControllerConst.Avatar).getName()).toBe('晚晴');
});

// The cell is given as a function because this table is built before beforeAll has set the client.
// Without a cell the request goes out directly; with one it takes its turn through sendCardInTurn.
test.each([
  ['options', () => undefined],
  ['bag', () => bag().getIndex(ItemIds.RENAME)],
])('who asks for a name from the %s, and then for another, pays one card', async (_, cell) => {
  const cards = bag().getItemNum(ItemIds.RENAME);
  for (const name of ['云归', '月归']) {
    const screen = client.App.ViewManager.open(ViewConst.ResetName, cell()) as ResetNameView;
    client.skip(700);
    screen.nameInput.text = name;
    client.tap(screen.rightBtn);
    // The first screen is cancelled right after its tap, the second stays open. Whichever name is
    // granted, only one card may be gone.
    if (name === '云归') screen.closeSelf();
  }
  await client.until(() => bag().getItemNum(ItemIds.RENAME) < cards);
  // Waits on after the first payment, so that a second one coming later would be noticed.
  await client.pass(1600);
  expect(bag().getItemNum(ItemIds.RENAME)).toBe(cards - 1);
});

test('a treasure map is found in a chest and sold', async () => {
  const { Dragon } = ControllerConst;
  await client.App.ControllerManager.applyFunc(Dragon, ProtoType.DRAGON_FIGHT_REQ, 1);
  await client.App.ControllerManager.applyFunc(Dragon, ProtoType.DRAGON_MOVE_REQ, '3:2;4:2;5:2;6:2');
  await client.until(() => bag().getItemNum(TREASURE_MAP));
  client.App.ViewManager.closeScenceUi();
  // Drops whatever the way to the chest has put there, so that only the sale is left to compare.
  gains.length = 0;
  client.tap((await tapGrid(TREASURE_MAP)).saleBtn);
  await client.pass(500);
  client.tap(client.viewOf<CommonTipView>('CommonTipView').rightBtn);
  await client.until(() => gains.length);
  await client.pass(300);
  const { sell } = (await import('@/common/config/ItemConfig')).ItemConfig.getItemData(TREASURE_MAP)!;
  // One call with one item makes a list within a list, and the outer brackets pair it with the
  // count of maps left.
  expect([gains, bag().getItemNum(TREASURE_MAP)]).toEqual([[[{ k: ItemIds.stone, v: sell }]], 0]);
});

test('what the server hears beside a tap, or at each full hour, it may not know without a word to the player', async () => {
  // Both messages are made to fail with state 404, so a toast would appear if either failure were
  // told to the player.
  for (const message of ['ACHIEVE_YUJIAN_REQ', 'SETTING_SET_REQ']) {
    await playground.trouble(`refuse?at=${message}&state=404`);
  }
  // Toasts pile up over the tests, so only those from here on are looked at.
  const read = client.toasts.length;
  client.tap((client.App.ViewManager.open(ViewConst.Setting) as SettingView).guideBtn);
  // The tap causes one of the two messages, and the full hour, 5 * 3600 seconds, the other.
  client.tell(ProtoType.AVATAR_UPDATE_PUSH, { ol: 5 * 3600 });
  // Those before it are answered by then.
  await client.applyFunc(ProtoType.SETTING_LOAD_REQ);
  expect([client.isOpen('Help'), client.toasts.slice(read)]).toEqual([true, []]);
});

test('a gift code is redeemed, and a wrong one refused', async () => {
  const screen = client.App.ViewManager.open(ViewConst.Setting) as SettingView;
  expect(screen.codeGp.visible).toBe(true);
  const redeem = async (code: string) => {
    screen.codeInput.text = code;
    await client.pass(1000);
    client.tap(screen.codeBtn);
    await client.pass(300);
    return client.toasts.at(-1);
  };
  // An empty, a valid and an unknown code follow each other. Their toasts all differ, so one left
  // over from the step before would fail the check.
  expect(await redeem('')).toBe('请输入礼包码');
  expect(await redeem('xianyuan')).toBe('礼包已领取，请到信箱查收');
  const mailbox = client.App.ControllerManager.getControllerModel(ControllerConst.Mail);
  expect(mailbox.listData[0]).toMatchObject({ title: '仙缘礼包' });
  expect(await redeem('nothing')).toBe('此礼包码无效');
});

test('the cricket that the player picks fights once, and its reward comes as the result closes', async () => {
  const screen = client.App.ViewManager.open(ViewConst.QuQuView) as QuQuView;
  const shop = client.App.ControllerManager.getControllerModel(ControllerConst.Shop);
  const plays = shop.getQuQuLeftNum();
  await client.pass(500);
  client.tap(screen.observeBtn);
  await client.until(() => screen.watchGp.visible);
  const slots = [2, 4].map((index) => screen.part<QuQuItem>(`slot${index}`)!);
  // The second tap comes while the first pick is under way and must not start another fight: the
  // plays left go down by just one.
  for (const slot of slots) client.tap(slot);
  await client.until(() => client.viewOf('PlayQQResultView'));
  // The result is on screen, but its reward must wait until the player takes it.
  expect(gains).toEqual([]);
  await client.pass(500);
  client.tap(client.viewOf<PlayQQResultView>('PlayQQResultView').takeBtn);
  await client.pass(500);
  expect([gains.length, screen.startGp.visible, screen.observeBtn.enabled]).toEqual([1, true, true]);
  expect(shop.getQuQuLeftNum()).toBe(plays - 1);
});

test('a cricket fight of whose end nothing is said is a draw', async () => {
  // The answer gets lost, so the request is not awaited, and the result is told by hand below.
  await playground.trouble('lose?at=STORE_PALYQQ_REQ');
  void client.applyFunc(ProtoType.STORE_PALYQQ_REQ, PlayMode.QUICK);
  // Without a win in the body the fight counts as a draw, and the result opens all the same.
  client.tell(ProtoType.STORE_PALYQQ_RES, { crickets: { npcQq: 2, avaQq: 2 } });
  expect(client.isOpen('PlayQQResultView')).toBe(true);
});

test('a cricket fight that is told of too late brings its reward all the same', () => {
  const screen = client.App.ViewManager.open(ViewConst.QuQuView) as QuQuView;
  // Speaks for the server with no request pending, like an answer that comes after the wait for it
  // has ended.
  const tellLate = (protoType: number, crickets: QuQuVo) => client.tell(protoType, { crickets });
  tellLate(ProtoType.STORE_PALYQQ_RES, { qvo: { qqs: [1, 2, 3, 1, 2, 3], npcQq: 2 } });
  // The crickets are known but none is picked, so there is something to watch and nothing gained
  // yet.
  expect([screen.watchGp.visible, gains]).toEqual([true, []]);
  const ob = [{ k: ItemIds.prestige, v: 800 }];
  tellLate(ProtoType.STORE_SELECTQQ_RES, { npcQq: 2, avaQq: 1, win: 1, ob });
  expect(gains).toEqual([ob]);
  // The reward was given as the message came, so a screen opened afresh must not bring up the
  // result for it.
  screen.closeSelf();
  client.App.ViewManager.open(ViewConst.QuQuView);
  expect(client.isOpen('PlayQQResultView')).toBe(false);
});
