import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { GongArtItem } from './GongArtItem';
import type { GongItem } from './GongItem';
import type { GongJueXueConfComp } from './GongJueXueConfComp';
import type { GongJueXueConfView } from './GongJueXueConfView';
import type { GongListView } from './GongListView';
import type { GongMainView } from './GongMainView';
import type { GongMifaConfView } from './GongMifaConfView';
import type { GongSelectView } from './GongSelectView';
import type { GongSkillView } from './GongSkillView';

const { Gong, Pack } = ControllerConst;

const playground = new Playground();
let client: Client;

const model = () => client.App.ControllerManager.getControllerModel(Gong);
const shown = <View>(viewId: number) => client.App.ViewManager.getOpenView(viewId) as View;

async function open<View>(viewId: number, ...args: unknown[]): Promise<View> {
  client.App.ViewManager.open(viewId, ...args);
  await client.pass(600);
  return shown(viewId);
}

async function agree(): Promise<void> {
  await client.pass(600);
  client.tap(
    shown<import('@/common/popup/confirm/CommonTipView').CommonTipView>(ViewConst.CommonTipNewView).rightBtn,
  );
}

function drag(slot: GongJueXueConfComp, dx: number, dy = 0): Promise<void> {
  slot.dragStart();
  slot.dragMove(dx, dy);
  return slot.dragEnd();
}

beforeAll(async () => {
  client = await playground.enter();
});
beforeEach(() => client.App.ViewManager.closeAll());
afterAll(() => playground.close());

test('a method is learned from a book and raised, and its type shows both', async () => {
  const main = await open<GongMainView>(ViewConst.GongMainView);
  expect([main.gong1.countLb.text, main.gong1.attrLb.text]).toEqual(['1/9', '真元 +18']);
  const grid = client.App.ControllerManager.getControllerModel(Pack).getIndex(1401);
  client.App.ControllerManager.applyFunc(Gong, ProtoType.METHOD_UNLOCK_REQ, 1401, grid);
  await client.until(() => model().getHasGong(111));
  expect(model().getGongAuId()).toBe(111);

  const { sections } = await open<GongListView>(ViewConst.GongView, 1);
  client.tap((sections[0]!.list.cellAt(0) as GongItem).raise.upBtn);
  await client.until(() => model().getGongVo(111)?.lv === 2);
  expect([main.gong1.countLb.text, main.gong1.attrLb.text]).toEqual(['2/9', '真元 +30']);
  client.tap(sections[1]!.headGp);
  expect(sections.map(({ isOpen }) => isOpen)).toEqual([false, true, false]);
});

test('a slot is bought, and the method in one forgotten', async () => {
  const view = await open<GongSkillView>(ViewConst.GongSkillView);
  client.tap(view.addBtn);
  await agree();
  await client.until(() => model().capacity === 3);
  client.tap((view.list.cellAt(0) as GongItem).forgetBtn);
  await agree();
  await client.until(() => view.emptyLb.visible);
  expect(view.countLb.text).toContain('0/3');
});

test('a unique skill is raised to its top', async () => {
  const { sections } = await open<GongListView>(ViewConst.GongZsView);
  const cell = () => sections[0]!.list.cellAt(1) as GongArtItem;
  for (const lv of [3, 4, 5]) {
    await client.pass(600);
    client.tap(cell().raise.upBtn);
    await client.until(() => model().mls[2] === lv);
  }
  await client.pass(50);
  expect([cell().raise.cappedLb.visible, cell().raise.raiseGp.visible]).toEqual([true, false]);
});

test('rounds are filled in order, and a drag swaps with the place that it covers most', async () => {
  const view = await open<GongJueXueConfView>(ViewConst.GongJueXueConfView);
  client.tap(view.comp4);
  expect(client.toasts.at(-1)).toContain('前一回合');
  client.tap(view.comp3);
  await client.pass(600);
  client.tap(shown<GongSelectView>(ViewConst.GongJueXueSelectView).selectBtn);
  await client.until(() => !shown(ViewConst.GongJueXueSelectView));
  expect(model().mArr).toEqual({ 1: 2, 2: 3, 3: 4 });

  const send = vi.spyOn(client.App.ControllerManager, 'applyFunc');
  void drag(view.comp1, 220);
  expect(send.mock.calls).toEqual([[Gong, ProtoType.METHOD_ARR_CHANGE_REQ, 1, 3]]);
  await client.until(() => view.comp1.x === 0);
  expect(model().mArr).toEqual({ 1: 4, 2: 3, 3: 2 });

  await playground.trouble('refuse?at=METHOD_ARR_CHANGE_REQ');
  void drag(view.comp1, 143);
  expect(view.comp1.x).toBe(143);
  await client.until(() => view.comp1.x === 0);
  await drag(view.comp1, 0, 150);
  expect([view.comp1.y, client.toasts.at(-1)]).toEqual([0, expect.stringContaining('无法调换')]);
  expect(model().mArr).toEqual({ 1: 4, 2: 3, 3: 2 });
});

test('a secret art is taken out by its type, and another put to use', async () => {
  const view = await open<GongMifaConfView>(ViewConst.GongMifaConfView);
  client.tap(view.comp3);
  expect(client.toasts.at(-1)).toContain('开启');
  client.tap(view.comp1);
  await client.pass(600);
  const choice = shown<GongSelectView>(ViewConst.GongMifaSelectView);
  client.tap(choice.selectBtn);
  await client.until(() => !model().smfs[1]);
  await client.pass(600);
  client.tap(choice.list.cellAt(1)!);
  client.tap(choice.selectBtn);
  await client.until(() => model().getCurMf(2));
  expect(view.comp1.nameLb.text).toContain('嗜血');
});
