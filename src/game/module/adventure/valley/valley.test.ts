/*
 * Plays the valley through a client on a playground server, then checks replies told by hand, the
 * model's sums and the strip's arithmetic. All tests share one client and its model, and the early
 * ones build on each other: the first enters chapter 5, the next ones beat its guards and use up
 * its cells, until the fall of the middle boss leads to chapter 6. From there on, tests set the
 * model up with updateData, or feed it replies through tell, to reach states that play alone would
 * hardly produce. The last two need neither a screen nor a reply.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { bossId, layouts, sitesOf } from '@sandbox/modules/adventure/valley/tables';
import { loseFight } from '@test/adventures';
import { PlayId } from '@/common/hubs/PlayId';
import type { DragonMonsterView } from '@/common/map/DragonMonsterView';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import type { NewyearExchangeBuyView } from '@/common/popup/count/NewyearExchangeBuyView';
import type { CommResultView } from '@/common/popup/result/CommResultView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { aimedAt, stopsOf } from './chapterStrip';
import type { SVBoxView } from './SVBoxView';
import type { SVCastingView } from './SVCastingView';
import type { SVCwdView } from './SVCwdView';
import type { SVDiffcultySelectItem } from './SVDiffcultySelectItem';
import type { SVDiffcultySelectView } from './SVDiffcultySelectView';
import type { SVDragonView } from './SVDragonView';
import type { SVEventView } from './SVEventView';
import type { SVMonsterView } from './SVMonsterView';
import type { SVMoraView } from './SVMoraView';
import type { SVShopItem } from './SVShopItem';
import type { SVShopView } from './SVShopView';
import { CellKind, MIDDLE_BOSS } from './SwordValleyConst';

const playground = new Playground();
let client: Client;
/**
 * Set by the first test and again by the one that gives a run up; the tests between them tap this
 * same view.
 */
let grid: SVMonsterView;

const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.SwordValley);
/**
 * The right button agrees. The left one declines, as the test of giving up shows.
 */
const agree = async () => client.tap((await client.sees<CommonTipView>('CommonTipView')).rightBtn);
/**
 * Needs the grid to be set and the cell to have an icon there.
 */
const tapCell = (id: number) => client.tap(grid.icons.get(id)!);
/**
 * A cell whose s is 2 counts as used. While the model has no such cell the condition is just
 * false, and the wait goes on.
 */
const used = (id: number) => client.until(() => model().m?.[id]?.s === 2);
const lastToast = () => String(client.toasts.at(-1));
/** Where a thing of the chapter that is played lies, and the only site that no guard keeps. */
const site = (kind: keyof typeof CellKind) => sitesOf(5, CellKind[kind])[0]!;
/**
 * Left out when the other pickups are collected, because taking this cell last is what brings on
 * the middle boss.
 */
const OPEN = 12;

/**
 * Reads the text before the tap that closes the result, and returns it so that a test can close
 * and check in one step.
 */
async function dismissResult(): Promise<string> {
  const result = await client.sees<CommResultView>('CommResultView');
  const text = String(result.descLb.text);
  await client.pass(1000);
  client.tap(result.coverRect);
  return text;
}

beforeAll(async () => {
  client = await playground.enter('chuguan');
});
afterAll(() => playground.close());

test('the card leads to the next chapter of a difficulty, which is entered but not swept', async () => {
  const { playCards } = await import('@/common/hubs/playCards');
  playCards.get(PlayId.SwordValley)?.enter();
  const { list } = await client.sees<SVDiffcultySelectView>('SVDiffcultySelectView');
  // The second entry is the last one without a lock, so its button is the one that leads to the
  // next chapter.
  expect(list.items.items).toMatchObject([false, false, true, true, true].map((lock) => ({ lock })));
  client.tap((list.cellAt(1) as SVDiffcultySelectItem).btn);
  const chapters = await client.sees<SVDragonView>('SVDragonView');
  // Chapter 5 is the second of its strip: its stop is 340 * 2 - 170 = 510.
  expect([chapters.chapterId, chapters.stripScr.scrollX]).toEqual([5, 510]);
  // 850 is the stop of the third chapter, 340 * 3 - 170. It is still locked, so the strip has to
  // return to 510 with a toast.
  chapters.stripScr.scrollX = 850;
  chapters.stripScr.emit('scrollend');
  await client.pass(300);
  expect([chapters.chapterId, chapters.stripScr.scrollX, lastToast()]).toEqual([5, 510, '请先通关当前章节']);
  // A sweep that was accepted would ask for agreement first, so the absence of that popup shows
  // the refusal.
  client.tap(chapters.sweepBtn);
  expect(client.viewOf('CommonTipView')).toBeUndefined();
  client.tap(chapters.challengeBtn);
  await agree();
  grid = await client.sees('SVMonsterView');
  expect([grid.mw12.visible, grid.mw2.visible, grid.icons.get(site('key'))?.visible]).toEqual([
    false,
    true,
    false,
  ]);
});

test('a lost fight says so, and leaves the guard and its fog', async () => {
  client.tap(grid.pos1);
  const { fightBtn } = await client.sees<DragonMonsterView>('DragonMonster');
  // A v of 0 in fr tells of a defeat; the tests of a won battle send 1.
  await loseFight(client, 'SWORDVALLEY_BOSS_RES', { fr: { v: 0 } }, () => client.tap(fightBtn));
  expect(await dismissResult()).toBe('不敌守卫，调息之后再战');
  expect([grid.isShow(), grid.pos1.visible, grid.mw2.visible]).toEqual([true, true, true]);
  await client.pass(500);
});

test('guards keep the fog, and plain cells open at a tap', async () => {
  // Each battle has to close before the next guard is tapped, as all four share the same prompt
  // and battle view.
  for (const guard of [grid.pos1, grid.pos2, grid.pos3, grid.pos4]) {
    client.tap(guard);
    client.tap((await client.sees<DragonMonsterView>('DragonMonster')).fightBtn);
    await client.closes('FightBattle');
    await client.pass(500);
  }
  expect([grid.mw2.visible, grid.pos1.visible, grid.midimg.visible]).toEqual([false, false, true]);
  // Tapped before the key is picked up, to see the refusal; the same box is opened further down,
  // once the key is held.
  tapCell(site('box'));
  const box = await client.sees<SVBoxView>('SVBoxView');
  client.tap(box.btn);
  expect(lastToast()).toBe('钥匙不足');
  box.closeSelf();
  const pickups = sitesOf(5, CellKind.pickup).filter((id) => id !== OPEN);
  // The key comes first because the box needs it, and the buff last because its toast has to be
  // the latest one when the +8% is checked.
  for (const id of [site('key'), ...pickups, site('buff')]) {
    await client.pass(500);
    tapCell(id);
    await used(id);
  }
  expect(lastToast()).toContain('+8%');
  tapCell(site('box'));
  client.tap((await client.sees<SVBoxView>('SVBoxView')).btn);
  await used(site('box'));
  tapCell(site('event'));
  client.tap((await client.sees<SVEventView>('SVEventView')).option2);
  await used(site('event'));
  // What the second option yields is appended to b, the contents of the storage bag.
  expect(model().b.at(-1)).toEqual({ k: 1403, v: 1 });
});

test('a refused guess gives the hands back, a won one pays the chosen prize', async () => {
  tapCell(site('guess'));
  const mora = await client.sees<SVMoraView>('SVMoraView');
  // No prize is chosen yet, so this tap must end in a toast and leave the guess unspent for the
  // taps below.
  client.tap(mora.img1);
  expect(lastToast()).toBe('请先选一件彩头');
  mora.prizes.toggle(1);
  // Makes the server refuse the next guess. The tap on img2 runs into it, and the one on img1 is
  // the guess that counts.
  await playground.trouble('refuse?at=SWORDVALLEY_GUESS_REQ');
  client.tap(mora.img2);
  // The hands are disabled while a guess is under way; only a refusal that enables them again lets
  // this wait end.
  await client.until(() => mora.img1.enabled);
  client.tap(mora.img1);
  await dismissResult();
  expect([lastToast(), model().b.at(-1), mora.isShow()]).toEqual([
    '剑童出了剪刀，你赢了',
    { k: 1008, v: 1 },
    false,
  ]);
});

test('the last free cast gives the event up', async () => {
  tapCell(site('casting'));
  const casting = await client.sees<SVCastingView>('SVCastingView');
  // The third cast fails and three succeed, which is why fc stands at 3 after four casts.
  for (const succeeds of [true, true, false, true]) {
    client.tap(casting.btn.btn);
    // The close button vanishes while a cast runs. Without this wait, the check after a failed
    // cast would pass at once on the button that is still there from before.
    await client.until(() => !casting.commDlg.btnClose.visible);
    // A success ends in a result view that has to be closed. A failure opens none, so the return
    // of the close button is the sign that it is over.
    if (succeeds) await client.closes('CommDrawResultView');
    else await client.until(() => casting.commDlg.btnClose.visible);
  }
  await used(site('casting'));
  expect([model().m?.[site('casting')]?.fc, casting.isShow()]).toEqual([3, false]);
});

test('the shop lists new offers first, sells, and shows what the server offers also when its time is up', async () => {
  tapCell(site('shop'));
  const shop = await client.sees<SVShopView>('SVShopView');
  // Offers 2 and 5 are the new ones and move to the front; within both groups the ids keep rising.
  expect(shop.list.items.items).toMatchObject([2, 5, 1, 3, 4, 6].map((id) => ({ id })));
  client.tap((shop.list.cellAt(0) as SVShopItem).buyBtn);
  client.tap((await client.sees<NewyearExchangeBuyView>('NewyearExchangeBuyView')).buyBtn);
  // The first cell holds offer 2, so the purchase has to be counted under that id and not under
  // its place in the list.
  await client.until(() => model().getShopExchangeNum(2) === 1);
  // Lets the shop's time run out while it is open: the clock must stop at zero, and the six offers
  // must stay.
  model().updateData({ cd: 1000 });
  model().notify();
  await client.pass(3000);
  expect([shop.timeLb.text, shop.list.items.length]).toEqual([expect.stringContaining('00:00:00'), 6]);
  shop.closeSelf();
  await client.until(() => !model().sn.length);
});

test('the last cell opens the middle boss, whose fall leads on though the reply names no chapter', async () => {
  tapCell(OPEN);
  await used(OPEN);
  // The middle picture goes at once, but the boss is not there yet. He can be tapped only after
  // the pause that follows.
  expect([grid.midimg.visible, grid.finalGp.visible]).toEqual([false, false]);
  await client.pass(1100);
  client.tap(grid.finalImg);
  await client.closes('FightBattle');
  expect(await dismissResult()).toBe('通关赤霄剑池（普通）');
  expect([client.viewOf<SVDragonView>('SVDragonView')?.chapterId, model().isInRun]).toEqual([6, false]);
});

test('who has turned to another screen before a win is told stays there, and sees it', () => {
  const { ViewManager } = client.App;
  // Puts the model back into chapter 5, which the test before has left.
  model().updateData({ lid: 5 });
  ViewManager.open(ViewConst.SVMonsterView);
  // Swallows the request, so that no answer comes before the screen has changed; the reply is then
  // told by hand. The spy goes right after the request, for later ones must reach the server.
  const send = vi.spyOn(client.App.Socket, 'send').mockReturnValue(true);
  void client.applyFunc(ProtoType.SWORDVALLEY_BOSS_REQ, bossId(5, MIDDLE_BOSS));
  send.mockRestore();
  ViewManager.open(ViewConst.SoulOut);
  client.tell(ProtoType.SWORDVALLEY_BOSS_RES, { fr: { v: 1 }, lid: null });
  const { SoulOut, SVMonsterView, CommResultView } = ViewConst;
  expect(ViewManager.isMainScreen(SoulOut)).toBe(true);
  // The grid is gone, yet the result still opens on top of the other screen.
  expect([SVMonsterView, CommResultView].map((id) => ViewManager.isOpen(id))).toEqual([false, true]);
  ViewManager.closeAll();
});

test('a win that is told too late leads on as well, without a replay', () => {
  model().updateData({ lid: 5 });
  client.App.ViewManager.open(ViewConst.SVMonsterView);
  // With lid null the reply does not say where to go, so chapter 6 has to follow from the chapter
  // 5 that was being played.
  const body = { fr: { v: 1 }, lid: null };
  const attack = () => client.applyFunc(ProtoType.SWORDVALLEY_BOSS_REQ, bossId(5, MIDDLE_BOSS));
  client.tellLate(attack, ProtoType.SWORDVALLEY_BOSS_RES, body);
  expect([client.viewOf('SVMonsterView'), client.viewOf('FightBattle'), model().isInRun]).toEqual([
    undefined,
    undefined,
    false,
  ]);
  expect(client.viewOf<SVDragonView>('SVDragonView')?.chapterId).toBe(6);
});

test('a sweep uses the last free entry and offers the shop; the storage bag is emptied', async () => {
  const chapters = await client.sees<SVDragonView>('SVDragonView');
  // Steps back from chapter 6 to the one already passed, since a chapter that is not passed cannot
  // be swept.
  client.tap(chapters.leftBtn);
  client.tap(chapters.sweepBtn);
  await agree();
  await dismissResult();
  // The first agreement was to the sweep; this one accepts the offer to visit the shop.
  await agree();
  await client.closes('SVShopView');
  expect(chapters.leftlb.visible).toBe(true);
  client.tap(chapters.cwdBtn);
  const bag = await client.sees<SVCwdView>('SVCwdView');
  // Counted before the tap, because taking one item must shorten b by exactly one entry, whatever
  // the earlier tests have left in it.
  const held = model().b.length;
  client.tap(bag.takeBtn);
  await client.until(() => model().b.length === held - 1);
  client.tap(bag.allBtn);
  await client.until(() => !model().b.length);
  // An empty bag still shows its 35 places.
  expect(bag.list.items.length).toBe(35);
  bag.closeSelf();
});

test('a run is given up only when the player confirms, and leads back to its chapter', async () => {
  client.App.ViewManager.open(ViewConst.SVDragonView, 6);
  client.tap((await client.sees<SVDragonView>('SVDragonView')).challengeBtn);
  await agree();
  grid = await client.sees('SVMonsterView');
  client.tap(grid.giveUpBtn);
  // Declining must leave the run as it was, still on the grid and with pt at 1.
  client.tap((await client.sees<CommonTipView>('CommonTipView')).leftBtn);
  await client.pass(500);
  expect([grid.isShow(), model().isInRun, model().pt]).toEqual([true, true, 1]);
  client.tap(grid.giveUpBtn);
  await agree();
  const chapters = await client.sees<SVDragonView>('SVDragonView');
  expect([grid.isShow(), model().isInRun, chapters.chapterId]).toEqual([false, false, 6]);
});

test('news leave the choice in the storage bag alone until its item is taken', () => {
  // Kept to be told again at the end, so that the made-up items do not stay in the model.
  const { b } = model();
  const itemsOf = (...ids: number[]) => ids.map((k) => ({ k, v: 1 }));
  const tell = (held: object) => client.tell(ProtoType.SWORDVALLEY_PUSH, { b: held });
  tell(itemsOf(1003, 1004, 1005));
  const bag = client.App.ViewManager.open(ViewConst.SVCwdView) as SVCwdView;
  client.draw();
  // Chooses 1004, the second item. A new item at the end leaves the choice at 1; once 1004 itself
  // is gone, it falls back to 0.
  bag.items.toggle(1);
  tell(itemsOf(1003, 1004, 1005, 1008));
  expect(bag.items.chosen).toBe(1);
  tell(itemsOf(1003, 1005, 1008));
  expect(bag.items.chosen).toBe(0);
  // Chooses 1008, now the third item. When 1003 goes, 1008 moves up to place 1 and the choice has
  // to move with it: it follows the item, not the place.
  bag.items.toggle(2);
  tell(itemsOf(1005, 1008));
  expect(bag.items.chosen).toBe(1);
  bag.closeSelf();
  tell(b);
});

test('a guess and a cast that are told too late pay once, and a cast ends what it has used up', async () => {
  const showItems = vi.spyOn((await import('@/framework/services')).services, 'showItems');
  // Made-up cells, put into the model directly. The casting has fc and fft at 2, one short of the
  // 3 that ends it.
  const [guess, casting] = [
    { id: 15, t: 4, s: 1 },
    { id: 22, t: 8, s: 1, fc: 2, fft: 2 },
  ];
  const ab = [{ k: 1008, v: 1 }];
  model().updateData({ lid: 5, m: { 15: guess, 22: casting } });
  client.App.ViewManager.open(ViewConst.SVMoraView, 15);
  // Told without a request from this client, as a reply would arrive that comes after its request
  // was given up.
  client.tell(ProtoType.SWORDVALLEY_GUESS_RES, { ab, gr: { v: 0, k: 1 }, um: { 15: { ...guess, s: 2 } } });
  client.App.ViewManager.open(ViewConst.SVCastingView, 22);
  client.tell(ProtoType.SWORDVALLEY_FOUND_RES, { ab, um: { 22: { ...casting, fc: 3, fft: 3 } } });
  await client.pass(3000);
  // One call for each reply: a second one would show the same gain twice. A late cast also opens
  // no result view.
  expect([showItems.mock.calls, client.viewOf('CommDrawResultView')]).toEqual([[[ab], [ab]], undefined]);
  await client.closes('SVCastingView');
  showItems.mockRestore();
});

test('what a reply brings flies up also when it comes too late, and a lost connection closes all that the grid has opened', async () => {
  const showItems = vi.spyOn((await import('@/framework/services')).services, 'showItems');
  const [ab, ob] = [[{ k: 1008, v: 1 }], [{ k: 1403, v: 2 }]];
  client.tell(ProtoType.SWORDVALLEY_BOX_RES, { ab, ob });
  // No box view is open here, yet both gains are shown, ab before ob and in calls of their own.
  expect(showItems.mock.calls).toEqual([[ab], [ob]]);
  client.App.ViewManager.open(ViewConst.SVMonsterView);
  client.tap((await client.sees<SVMonsterView>('SVMonsterView')).pos1);
  const prompt = await client.sees('DragonMonster');
  const box = client.App.ViewManager.open(ViewConst.SVBoxView, 10)!;
  await playground.trouble('drop');
  await client.until(() => !box.isShow());
  // Not waited for: by the time the box has closed, the prompt of the guard must be closed as
  // well.
  expect(prompt.isShow()).toBe(false);
});

test('a merchant calls nobody back who has left the run before the reply', async () => {
  client.App.ViewManager.closeScenceUi();
  // Swallows only the next request; the reply is told by hand once the run's screens are closed.
  vi.spyOn(client.App.Socket, 'send').mockReturnValueOnce(true);
  void client.applyFunc(ProtoType.SWORDVALLEY_SHOP_REQ, site('shop'));
  client.tell(ProtoType.SWORDVALLEY_SHOP_RES, {});
  await client.pass(500);
  expect(client.viewOf('SVShopView')).toBeUndefined();
});

test('no two chapters have their finds on the same sites', () => {
  // Compared as text, since a Set would take two layouts with equal contents for different
  // objects.
  const all = Object.values(layouts).map((layout) => JSON.stringify(layout));
  expect(new Set(all).size).toBe(all.length);
});

test('buffs of one attribute add up, and the last price holds for all later entries', () => {
  model().updateData({ gb: { k: 101, v: 0.05 } });
  // The new share is added to the old one: 0.05 - 0.02 must give exactly 0.03, where plain
  // floating-point subtraction leaves a tiny remainder. A pt of 9 is past the listed prices, so
  // the last one, 80, applies.
  model().updateData({ gb: { k: 101, v: -0.02 }, pt: 9 });
  expect([model().buffs, model().entryCost.v]).toEqual([[{ k: 101, v: 0.03 }], 80]);
});

// The stops are 170, 510 and 850. 320 is 150 away from the first and aims at 4, and 341 is 169
// away from the second and aims at 5. 340 is exactly 170 from both, which is not near enough to
// either, so the current chapter 6 stays. -200 and 1500 lie beyond the ends and aim at the
// outermost chapters.
test.each([
  [-200, 4],
  [320, 4],
  [340, 6],
  [341, 5],
  [1500, 6],
])('a drag from the third chapter that ends at %i aims at %i', (position, chapter) => {
  expect(aimedAt(stopsOf([4, 5, 6]), position, 6)).toBe(chapter);
});
