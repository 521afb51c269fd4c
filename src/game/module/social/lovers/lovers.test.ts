/*
 * Checks the companions from the list and the model up to the screens: order and filters, the
 * merging of records, the two logs, and the way from a gift to a release. The first test builds a
 * model of its own, the others drive a client. That client is shared and keeps its state from test
 * to test, until the item test enters the playground anew; the last test goes on with the new one.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { LogType } from '@/common/log/LogType';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { ItemConsumeView } from '@/game/module/player/pack/ItemConsumeView';
import type { LogMakeLoveView } from './LogMakeLoveView';
import type { LoversRoleView } from './LoversRoleView';
import type { LoversRoomView } from './LoversRoomView';
import type { LoversView } from './LoversView';

const playground = new Playground();
let client: Client;

const lovers = () => client.App.ControllerManager.getControllerModel(ControllerConst.Lovers);

/**
 * Lets time pass first, so that a tap doesn't follow directly on the opening of a screen or on the
 * tap before.
 */
async function tap(target: Parameters<Client['tap']>[0]) {
  await client.pass(700);
  client.tap(target);
}

beforeAll(async () => {
  client = await playground.enter();
});
afterAll(() => playground.close());

test('the list has the closest friends first, and records come whole but for the cooldown', async () => {
  const { LoverListFilte, loversList } = await import('./loversList');
  const { LoversModel } = await import('./LoversModel');
  const model = new LoversModel();
  const listed = (filter: number) => loversList(model, filter).map(({ conf }) => conf.npc);
  model.updateData({
    los: [
      { id: 9102, f: 5 },
      { id: 9104, f: 100 },
      { id: 9101, xf: 1, mcd: 9000 },
    ],
  });
  // The rows are `ALL`, `FLY`, `KNOW` and `UNKNOW`. 9101 is in none of them, as its `xf` is 1.
  // 9104 with an `f` of 100 comes before 9102 with 5, and the strangers follow by `conf.id`.
  expect(Object.values(LoverListFilte).map(listed)).toEqual([
    [9104, 9102, 102, 9103, 9105],
    [9104],
    [9104, 9102],
    [102, 9103, 9105],
  ]);
  // This record has neither `xf` nor `mcd`. The old `xf` must go, which empties the residence,
  // while the cooldown of 9000 must stay.
  model.updateData({ los: [{ id: 9101 }] });
  expect([model.getHasLoverInRoom(), model.getLoverVo(9101)?.getMcd()]).toEqual([false, 9000]);
});

test('a log that was on its way when the connection broke comes after the return', async () => {
  // The connection drops at the request for the log, and the rows must still arrive in the view
  // that is opened next.
  await playground.trouble('drop?at=CHAT_LOAD_REQ');
  const { logScroller } = client.App.ViewManager.open(ViewConst.Lovers) as LoversView;
  await client.until(() => logScroller.logCont.children.length > 0);
});

test('news of other logs leave the log of dual cultivations where it is read', async () => {
  const log = client.App.ViewManager.open(ViewConst.LogMakeLove) as LogMakeLoveView;
  // The repeated name makes 60 characters, so that ten such lines are tall enough to be scrolled.
  const line = (log: number) => ({ ups: [log], tid: 1201, fills: ['柳含烟'.repeat(20)], st: 0 });
  await client.pass(500);
  client.tell(ProtoType.CHAT_PUSH, { cpvs: Array.from({ length: 10 }, () => line(LogType.MAKELOVE)) });
  // The layout is settled first, so that the position of 50 is set against the height of the new
  // lines.
  log.scroller.validateNow();
  log.scroller.scrollY = 50;
  client.tell(ProtoType.CHAT_PUSH, { cpvs: [line(LogType.LOVER)] });
  expect(log.scroller.scrollY).toBe(50);
  log.closeSelf();
});

test('a companion is won, moves in, cultivates, rests and is released', async () => {
  const screens = client.App.ViewManager;
  const main = screens.open(ViewConst.Lovers) as LoversView;
  main.select(ViewConst.LoversRoom);
  // Nobody lives there yet, so the tab is refused: the page stays on the list and a toast says
  // why.
  expect([main.pageId, client.toasts.at(-1)]).toEqual([ViewConst.LoversList, '知己居中尚无知己']);

  const role = screens.open(ViewConst.LoversRole, 9101) as LoversRoleView;
  await tap(role.giftBtn);
  await client.until(() => role.homeBtn.enabled);
  expect(role.bubble.talkLb.text).toContain('何须言谢');
  // Another gift would bring nothing.
  expect(role.giftBtn.enabled).toBe(false);
  await tap(role.homeBtn);
  await client.until(() => !screens.isOpen(ViewConst.LoversRole));

  main.select(ViewConst.LoversRoom);
  const room = main.page as LoversRoomView;
  await tap(room.makeBtn);
  await client.until(() => screens.isOpen(ViewConst.LoversMakeLove));
  // `ln` is still 2, so the button is locked by the state of the resident and not for want of
  // attempts.
  expect([lovers().ln, room.makeBtn.enabled]).toEqual([2, false]);
  // The button must come back without any tap, once the rest is over.
  await client.until(() => room.makeBtn.enabled);
  screens.close(ViewConst.LoversMakeLove);

  await tap(room.releaseBtn);
  await tap((screens.getOpenView(ViewConst.CommonTipView) as CommonTipView).rightBtn);
  // With the only resident gone the tab is blocked again, and the host goes back to the list.
  await client.until(() => main.pageId === ViewConst.LoversList);
  expect(client.toasts).toContain('知己居已空无一人');
});

test('an item makes the acquaintance of the one whom it names, and is not used up a second time', async () => {
  client = await playground.enter('chuguan');
  const bag = client.App.ControllerManager.getControllerModel(ControllerConst.Pack);
  const place = bag.gridData.findIndex(({ tid }) => Number(tid) === 1604);
  // Reads the bag anew at each call, as the count changes during the test.
  const held = () => Number(bag.gridData[place]?.num);
  const use = async () => {
    // The number of toasts shows that a new one has come, even if its text were the same as the
    // last.
    const { length } = client.toasts;
    const item = { i: 1604, c: held() };
    const screen = client.App.ViewManager.open(ViewConst.ItemConsume, item, place) as ItemConsumeView;
    await tap(screen.useBtn);
    await client.until(() => client.toasts.length > length);
    return client.toasts.at(-1);
  };
  const before = held();
  expect(await use()).toBe('你与顾长风相识了');
  // The toast alone doesn't prove that the bag and the record are up to date, so both are awaited.
  await client.until(() => held() === before - 1 && lovers().getLoverVo(9104));
  expect(await use()).toBe('此时还不能这样做');
  expect(held()).toBe(before - 1);
});

test('who is selected in the residence stays so when another leaves it', async () => {
  // Moves the given companions in with an `xf` of 1 and out with 0.
  const move = (xf: number, ...ids: number[]) =>
    client.tell(ProtoType.LOVER_PUSH, { los: ids.map((id) => ({ id, f: 100, xf, xt: id })) });
  move(1, 102, 9101, 9102);
  const main = client.App.ViewManager.open(ViewConst.Lovers) as LoversView;
  main.select(ViewConst.LoversRoom);
  const { list, nameLb } = main.page as LoversRoomView;
  await client.pass(700);
  client.tap(list.cellAt(1)!);
  expect(nameLb.text).toBe('柳含烟');
  // One row fewer is left, yet the name must not change: the selection follows the id and not the
  // place in the list.
  move(0, 102);
  expect([list.items.length, nameLb.text]).toEqual([2, '柳含烟']);
});
