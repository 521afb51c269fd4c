/*
 * Plays the sword views through a client in a playground: presses buttons, then checks the model,
 * the toasts and the open views. One client serves all the tests, so what a test wins stays for
 * those after it, while open views are closed before each. The first test walks a sword from
 * activation through its tabs to the skins; the others check the tap guard, the fetters and the
 * sort box.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import type { FetterItem } from '@/common/growth/FetterItem';
import type { UpgradePanel } from '@/common/growth/UpgradePanel';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseView } from '@/framework/view/BaseView';
import type { SwordActiveView } from './SwordActiveView';
import type { SwordFetterUpgradeView } from './SwordFetterUpgradeView';
import type { SwordFetterView } from './SwordFetterView';
import type { SwordGetView } from './SwordGetView';
import type { SwordMainView } from './SwordMainView';
import type { SwordRaiseView } from './SwordRaiseView';
import type { SwordStarUpView } from './SwordStarUpView';
import type { SwordStarView } from './SwordStarView';
import type { SwordSwordView } from './SwordSwordView';
import type { SwordUnrealView } from './SwordUnrealView';

/** The sword whose pieces suffice to activate it, with two to spare. */
const ZIDIAN = 3;

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
});
// Closes views only; swords, stars and levels in the model are kept.
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.Sword);
/**
 * The assertion only quiets the type. Conditions below still use the result to tell whether the
 * view is open.
 */
const shown = <View extends BaseView>(viewId: number) => client.App.ViewManager.getOpenView<View>(viewId)!;

async function visit<View extends BaseView>(viewId: number, ...args: unknown[]): Promise<View> {
  client.App.ViewManager.open(viewId, ...args);
  // The view is looked up only after the wait, so callers get it once it has had time to open.
  return client.pass(600).then(() => shown<View>(viewId));
}

test('a sword goes through every tab and shows under the figure, unless a skin is worn', async () => {
  // Loaded here, once beforeAll has entered the game; an import at the top would run before that.
  const { figureSources } = await import('@/common/figure/figureSources');
  const sword = () => model().sword(ZIDIAN);
  // The figure's source and the role's record must agree, which is why each expected pair holds
  // the same id twice.
  const figures = () => [
    figureSources.sword(),
    client.App.ControllerManager.getControllerModel(ControllerConst.Avatar).avatarInfo.swordId,
  ];
  await client.press((await visit<SwordActiveView>(ViewConst.SwordActiveView, ZIDIAN)).activeBtn.btn, () =>
    shown(ViewConst.SwordGetView),
  );
  await client.press(shown<SwordGetView>(ViewConst.SwordGetView).triumph);

  const host = await visit<SwordRaiseView>(ViewConst.SwordRaiseView, ViewConst.SwordSwordView, ZIDIAN);
  // The panel is fetched anew after each turn, because every tab has its own page.
  const turnTo = async (tab: number) =>
    client.press(host.tabList.cellAt(tab)).then(() => host.page!.part<UpgradePanel>('panel')!);
  await client.press(shown<SwordSwordView>(ViewConst.SwordSwordView).warBtn, () => sword().isPlay);
  // Going to war must also put the sword first in the list.
  expect([figures(), model().getSwordList(1)[0]?.tid]).toEqual([[2003, 2003], ZIDIAN]);
  // The twin button feeds all there is, so a single press has to carry the level past 2.
  await client.press((await turnTo(1)).twinBtn, () => sword().lv > 2);

  const stars = await turnTo(2);
  // A function, so that each check reads the cell's present data: dark before the tick, lit after
  // it.
  const isTabLit = () => host.tabList.cellAt(2)?.data.isRed;
  expect(isTabLit()).toBe(false);
  await client.press(stars.upBtn);
  // Without the tick the pieces fall short: the press gives a toast and the star stays 0.
  expect([client.toasts.at(-1), sword().star]).toEqual(['紫电碎片不足', 0]);
  // The item detail has to be gone before the page beneath is pressed again.
  client.App.ViewManager.close(ViewConst.ItemDetail);
  await client.pass(700);
  await client.press(shown<SwordStarView>(ViewConst.SwordStarView).tickBtn);
  expect(isTabLit()).toBe(true);
  await client.press(stars.upBtn, () => shown(ViewConst.SwordStarUpView));
  const result = shown<SwordStarUpView>(ViewConst.SwordStarUpView);
  expect([result.leftPanel.skillLb.text, result.rightPanel.skillLb.text]).toEqual(['惊雷 1级', '惊雷 2级']);
  await client.press(result.triumph);

  // Copied after the star was raised, so the gain checked below can come only from the next two
  // tabs.
  const { power } = sword();
  await client.press((await turnTo(3)).upBtn, () => sword().w === 1);
  await client.press((await turnTo(4)).upBtn, () => sword().cuis[1] === 1);
  expect(sword().power).toBeGreaterThan(power);
  // Coming back to the star tab must find the tick still set.
  await turnTo(2);
  expect(shown<SwordStarView>(ViewConst.SwordStarView).tickBtn.data?.isShow).toBe(true);

  const skins = await visit<SwordUnrealView>(ViewConst.SwordUnrealView);
  await client.press(skins.wearBtn, () => model().skinId);
  // A worn skin takes the place of the sword in play, 2005 over 2003; taking it off brings 2003
  // back.
  expect([figures(), client.toasts.at(-1)]).toEqual([[2005, 2005], '幻化成功']);
  await client.press(skins.wearBtn, () => !model().skinId);
  expect(figures()).toEqual([2003, 2003]);
  await client.press(skins.panel.upBtn, () => shown(ViewConst.SwordUnrealStarUpView));
  // The view starts on the first skin of the table, here 10001, and nothing else was tapped in the
  // list.
  expect(model().getUnrealStar(10001)).toBe(1);
});

test('what a sword has won stays for a quick second tap', async () => {
  // Opened directly, because visit would let 600 pass and the first tap would no longer be an
  // early one.
  client.App.ViewManager.open(ViewConst.SwordGetView, ZIDIAN);
  const { triumph } = shown<SwordGetView>(ViewConst.SwordGetView);
  // The tap right after opening must leave the view; the one 600 later must close it.
  for (const stays of [true, false]) {
    client.tap(triumph);
    expect(client.isOpen('SwordGetView')).toBe(stays);
    await client.pass(600);
  }
});

test('a fetter names the swords that it lacks, and is raised by stars', async () => {
  const view = await visit<SwordFetterView>(ViewConst.SwordFetterView);
  await client.press((view.list.cellAt(2) as FetterItem).actionBtn);
  expect(client.toasts.at(-1)).toBe('还需激活：沧澜、太白');
  const { panel } = await visit<SwordFetterUpgradeView>(ViewConst.SwordFetterUpgradeView, 1);
  // The first raise brings the fetter to 2; the second is refused because the swords' stars do not
  // suffice.
  await client.press(panel.upBtn, () => model().fetterMap[1] === 2);
  await client.press(panel.upBtn);
  expect(client.toasts.at(-1)).toBe('剑灵的星级还不够');
});

test('the box keeps its choice when a change is refused, and only closes when it is only shown', async () => {
  const { sortBox: box } = await visit<SwordMainView>(ViewConst.SwordMainView);
  // Refuses the first change and accepts every later one.
  const check = vi.fn().mockReturnValueOnce([false]).mockReturnValue([true, 7]);
  const standing = () => [box.nameLb.text, box.downGp.visible];
  box.setChangeFunc(check);
  await client.press(box.tapImg);
  await client.press(box.mainList.cellAt(2));
  // After the refusal the old name stands and the list is still down, so the next cell can be
  // pressed without opening it again.
  expect(standing()).toEqual(['品质', true]);
  await client.press(box.mainList.cellAt(2));
  expect(standing()).toEqual(['星级', false]);
  box.onlySetData([{ name: '第一名' }]);
  await client.press(box.tapImg);
  await client.press(box.mainList.cellAt(0));
  // With data that is only shown, a choice folds the list but the name does not become that of the
  // new entry.
  expect(standing()).toEqual(['星级', false]);
});
