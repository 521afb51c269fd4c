import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { MailContentView } from './MailContentView';
import type { MailView } from './MailView';

const EXPIRED = 13;
const DELETED = '书信已删除';

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
});
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.Mail);
const openBox = () => client.App.ViewManager.open(ViewConst.Mail) as MailView;
const read = (id: number) =>
  client.App.ViewManager.open(ViewConst.MailContent, model().getMailById(id)!) as MailContentView;

async function ask(functionId: number, ...args: unknown[]): Promise<void> {
  let isDone = false;
  void client.applyFunc(functionId, ...args)?.then(() => {
    isDone = true;
  });
  await client.until(() => isDone);
}

test('a page that comes a second time does not end the list', async () => {
  const { listData, total } = model();
  const before = () => void ask(ProtoType.MAIL_LOAD_REQ, listData.length - 1);
  client.tellLate(before, ProtoType.MAIL_LOAD_RES, { m: listData.slice(-1), t: total });
  expect([model().listData, model().total]).toEqual([listData, total]);
});

test('a page counts also when a new mail has come before it', async () => {
  const { length } = model().listData;
  const asked = ask(ProtoType.MAIL_LOAD_REQ, length);
  client.tell(ProtoType.MAIL_PUSH, { m: [{ id: 91, mid: 0, o: 0 }] });
  await asked;
  expect(model().listData.length).toBeGreaterThan(length + 1);
  await ask(ProtoType.MAIL_LOAD_REQ);
});

test('a page that was asked for before a mail has gone does not end the list', async () => {
  const { listData, total } = model();
  await playground.trouble('ignore?at=MAIL_LOAD_REQ');
  void client.applyFunc(ProtoType.MAIL_LOAD_REQ, listData.length + 1);
  client.tell(ProtoType.MAIL_LOAD_RES, { m: listData.slice(-1), t: total });
  expect([model().listData, model().hasMore()]).toEqual([listData, true]);
  await ask(ProtoType.MAIL_LOAD_REQ);
});

test('a later mail that is open when the connection is lost can be claimed, then deleted', async () => {
  await ask(ProtoType.MAIL_LOAD_REQ, model().listData.length);
  const view = read(EXPIRED);
  await ask(ProtoType.MAIL_LOAD_REQ);
  expect(model().getMailById(EXPIRED)).toBeUndefined();
  client.tell(ProtoType.MAIL_SYSTEMDEL_PUSH, { ids: [99] });
  expect([view.isShow(), view.isReceive.visible]).toEqual([true, false]);
  client.tell(ProtoType.MAIL_GETITEM_RES, { ids: [EXPIRED] });
  expect(view.isReceive.visible).toBe(true);
});

test('an expired mail goes only once its rewards are claimed', async () => {
  const { ItemUtils } = await import('@/common/ItemUtils');
  const before = ItemUtils.getItemCount(1601);
  await ask(ProtoType.MAIL_LOAD_REQ, model().listData.length);
  await playground.trouble('refuse?at=MAIL_GETITEM_REQ');
  openBox();
  await client.pass(4000);
  expect(model().getMailById(EXPIRED)?.get).toBeFalsy();

  await playground.trouble('delay?at=MAIL_GETITEM_REQ&milliseconds=200');
  openBox();
  await client.until(() => !model().getMailById(EXPIRED));
  await client.until(() => ItemUtils.getItemCount(1601) === before + 2);
});

test('a device whose clock is 40 days ahead throws no mail away', async () => {
  const { clock } = await import('@/engine/clock');
  clock.manual(clock.now(), Date.now() + 40 * 86_400_000);
  const { listData } = model();
  openBox();
  await client.pass(4000);
  expect(model().listData).toEqual(listData);
});

test('the button claims, then deletes; a deletion that is refused brings the mail back', async () => {
  const view = read(1);
  await playground.trouble('delay?at=MAIL_GETITEM_REQ&milliseconds=200');
  client.tap(view.actionBtn);
  await client.until(() => view.isReceive.visible);
  await client.pass(600);
  await playground.trouble('refuse?at=MAIL_DELETE_REQ');
  client.tap(view.actionBtn);
  expect([view.isShow(), model().getMailById(1)]).toEqual([false, undefined]);
  await client.until(() => model().getMailById(1));
  expect(client.toasts).not.toContain(DELETED);

  client.tap(read(1).actionBtn);
  await client.until(() => client.toasts.includes(DELETED));
});

test('read mails that the server keeps come back, though they cannot be loaded anew', async () => {
  const view = openBox();
  await client.pass(600);
  const { listData } = model();
  expect(model().isDeletable()).toBe(true);
  for (const request of ['MAIL_DELETE_REQ', 'MAIL_LOAD_REQ'])
    await playground.trouble(`refuse?at=${request}`);
  client.tap(view.deleteBtn);
  expect([model().isDeletable(), view.deleteBtn.enabled]).toEqual([false, false]);
  await client.until(() => view.deleteBtn.enabled);
  // The page that the shorter list has asked for may be there too.
  expect(model().listData).toEqual(expect.arrayContaining([...listData]));
});

test('a request for a mail without id, which would mean all, is not sent', async () => {
  const { MailConst } = await import('./MailConst');
  const { total } = model();
  await ask(MailConst.CLAIM_MAIL, {});
  await ask(MailConst.DELETE_MAIL, { id: '' });
  await ask(ProtoType.MAIL_LOAD_REQ, 0);
  expect([model().total, model().isReceivable()]).toEqual([total, true]);
});

test('a page that brings nothing new ends the list, whatever the server counts', async () => {
  const { MailModel } = await import('./MailModel');
  const [held, box] = [model().listData.slice(0, 2), new MailModel()];
  box.mailLoad({ m: held, t: 5 }, false);
  expect(box.hasMore()).toBe(true);
  box.mailLoad({ m: held, t: 5 }, true);
  expect([box.hasMore(), box.listData]).toEqual([false, held]);
});

test('the box counts what is left when the server deletes mails that have not come yet', async () => {
  await ask(ProtoType.MAIL_LOAD_REQ);
  const view = openBox();
  const { listData, total } = model();
  expect(model().hasMore()).toBe(true);
  client.tell(ProtoType.MAIL_SYSTEMDEL_PUSH, { ids: listData.map(({ id }) => id) });
  expect(view.notYet.visible).toBe(false);
  await client.until(() => model().listData.length);
  expect(model().total).toBe(total);
});

test('gifts that lie further down than the mails held are looked for, so that they can be claimed', async () => {
  await ask(ProtoType.MAIL_LOAD_REQ);
  const gifts = model().listData.filter(({ r }) => r);
  client.tell(ProtoType.MAIL_GETITEM_RES, { ids: gifts.map(({ id }) => id) });
  expect([model().isReceivable(), model().hasMore()]).toEqual([false, true]);
  openBox();
  await client.until(() => !model().hasMore());
  await ask(ProtoType.MAIL_LOAD_REQ);
});

test('deleting all spares what is unread or unclaimed', async () => {
  await ask(ProtoType.MAIL_READ_REQ, 2);
  client.tap(openBox().deleteBtn);
  await client.until(() => model().listData.length === 2 && model().total === 2);
  expect(model().listData.map(({ id }) => id)).toEqual([2, 3]);
});

test('the open mail closes when the server deletes it, wherever it stands by then', () => {
  const view = read(3);
  client.tell(ProtoType.MAIL_PUSH, { m: [{ id: 90, mid: 0, o: 0 }] });
  client.tell(ProtoType.MAIL_SYSTEMDEL_PUSH, { ids: [2] });
  expect(view.isShow()).toBe(true);
  client.tell(ProtoType.MAIL_SYSTEMDEL_PUSH, { ids: [90, 3] });
  expect(view.isShow()).toBe(false);
});

test('who takes all gifts at once has read the letters that brought them', async () => {
  const { MailConst } = await import('./MailConst');
  await ask(ProtoType.MAIL_LOAD_REQ);
  const letter = model().getMailById(2)!;
  letter.o = 0;
  await ask(MailConst.RECEIVE_ALL);
  expect(letter).toMatchObject({ get: 1, o: 1 });
  // So has who hears of it late.
  letter.o = 0;
  client.tell(ProtoType.MAIL_GETITEM_RES, { ids: [2] });
  expect(letter.o).toBe(1);
  // None waits for the one before it, so that all are read for the server before it deletes what is.
  const send = vi.spyOn(client.App.Socket, 'send');
  for (const mail of model().listData.slice(0, 2)) {
    mail.o = 0;
    void client.applyFunc(ProtoType.MAIL_READ_REQ, mail.id);
  }
  expect(send).toHaveBeenCalledTimes(2);
  // One that lies below the mails held comes read with its page.
  client.tell(ProtoType.MAIL_GETITEM_RES, { ids: [99] });
  expect(send).toHaveBeenCalledTimes(3);
  send.mockRestore();
});
