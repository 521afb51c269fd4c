/*
 * Plays the mailbox through a real client against the playground, which can be told to refuse or
 * delay a given request. One client serves the whole file, and only the open views are closed
 * between tests, so the model carries over from one test to the next. Tests that need a certain
 * part of the list therefore load it first, and the order of the tests matters.
 */
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { MailContentView } from './MailContentView';
import type { MailView } from './MailView';

const EXPIRED = 13;

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
});
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.Mail);
const openBox = () => client.App.ViewManager.open(ViewConst.Mail) as MailView;
/**
 * The mail must be in the model already: the `!` only quiets the type check, and an unknown id
 * would open the view with undefined.
 */
const read = (id: number) =>
  client.App.ViewManager.open(ViewConst.MailContent, model().getMailById(id)!) as MailContentView;

/**
 * Waits through client.until on a flag instead of awaiting the promise itself. If applyFunc
 * returns nothing, the flag is never set, so this suits only functions that give a promise.
 */
async function ask(functionId: number, ...args: unknown[]): Promise<void> {
  let isDone = false;
  void client.applyFunc(functionId, ...args)?.then(() => {
    isDone = true;
  });
  await client.until(() => isDone);
}

test('an expired mail stays as it is while it is read', async () => {
  // Passing the number of held mails asks for those that follow, so that the expired one is held
  // too.
  await ask(ProtoType.MAIL_LOAD_REQ, model().listData.length);
  const { MailConst } = await import('./MailConst');
  read(EXPIRED);
  await ask(MailConst.EXPIRE_MAIL, model().getMailById(EXPIRED));
  expect(model().getMailById(EXPIRED)?.get).toBeFalsy();
});

test('an expired mail goes only once its rewards are claimed', async () => {
  const { ItemUtils } = await import('@/common/ItemUtils');
  const before = ItemUtils.getItemCount(1601);
  await ask(ProtoType.MAIL_LOAD_REQ, model().listData.length);
  // With the claim refused, the mail must stay unclaimed, although opening the box has tried to
  // clear it.
  await playground.trouble('refuse?at=MAIL_GETITEM_REQ');
  openBox();
  await client.pass(4000);
  expect(model().getMailById(EXPIRED)?.get).toBeFalsy();

  await playground.trouble('delay?at=MAIL_GETITEM_REQ&milliseconds=200');
  openBox();
  await client.until(() => !model().getMailById(EXPIRED));
  // Measured against the count from before the refused try: the mail's two pieces of item 1601
  // must arrive exactly once.
  await client.until(() => ItemUtils.getItemCount(1601) === before + 2);
});

test('further letters come when the player has scrolled to the end, not by themselves', async () => {
  await ask(ProtoType.MAIL_LOAD_REQ);
  const view = openBox();
  await client.pass(2000);
  const held = model().listData.length;
  expect(model().hasMore()).toBe(true);
  // The 2000 before this showed that an open box alone loads nothing; only the scroll may make the
  // list grow.
  view.mailScr.scrollTo(0, view.mailScr.maxScrollY);
  await client.until(() => model().listData.length > held);
  expect(model().hasMore()).toBe(false);
  await ask(ProtoType.MAIL_LOAD_REQ);
});

test('a device whose clock is 40 days ahead throws no mail away', async () => {
  const { clock } = await import('@/engine/clock');
  // Only the device's time moves, by 40 × 86,400,000 = 3,456,000,000 ms; the game's own time is
  // passed on as it was.
  clock.manual(clock.now(), Date.now() + 40 * 86_400_000);
  // The model replaces its array instead of changing it, so this one still lists every mail held
  // before the box opened.
  const { listData } = model();
  openBox();
  await client.pass(4000);
  expect(model().listData).toEqual(listData);
});

test('the button claims, then deletes, and waits for no answer to that', async () => {
  const view = read(1);
  client.tap(view.actionBtn);
  await client.until(() => view.isReceive.visible);
  await client.pass(600);
  await playground.trouble('refuse?at=MAIL_DELETE_REQ');
  client.tap(view.actionBtn);
  // Nothing is awaited after the tap, so the view must close, the mail go and the toast appear at
  // once, even with the deletion set to be refused.
  expect([view.isShow(), model().getMailById(1), client.toasts.at(-1)]).toEqual([
    false,
    undefined,
    '书信已删除',
  ]);
});

test('a request for a mail without id, which would mean all, is not sent', async () => {
  const { MailConst } = await import('./MailConst');
  const { total } = model();
  await ask(MailConst.CLAIM_MAIL, {});
  client.applyFunc(MailConst.DELETE_MAIL, { id: '' });
  expect([model().total, model().isReceivable()]).toEqual([total, true]);
});

test('a list that the server has emptied asks for what is left', async () => {
  await ask(ProtoType.MAIL_LOAD_REQ);
  const view = openBox();
  expect(model().hasMore()).toBe(true);
  client.tell(ProtoType.MAIL_SYSTEMDEL_PUSH, { ids: model().listData.map(({ id }) => id) });
  // The held mails are gone but the total is still above zero, so the box must not claim to be
  // empty.
  expect(view.notYet.visible).toBe(false);
  await client.until(() => model().listData.length);
});

test('letters whose gifts are taken all at once are still to be read, and no deletion takes them', async () => {
  const { MailConst } = await import('./MailConst');
  const view = openBox();
  await ask(MailConst.RECEIVE_ALL);
  const letter = model().getMailById(2);
  // Claiming sets `get` but leaves `o` unset, and the bulk deletion takes only mails that have
  // both behind them.
  expect([letter?.get, letter?.o]).toEqual([1, undefined]);
  client.tap(view.deleteBtn);
  await client.until(() => !model().hasMore());
  expect(model().listData.map(({ id }) => id)).toEqual([1, 2, 3]);
});

test('the open mail closes when the server deletes it, wherever it stands by then', () => {
  const view = read(3);
  // Mail 90 arrives and mail 2 goes, so mail 3 may change its place in the list; the view has to
  // follow the id, not the position.
  client.tell(ProtoType.MAIL_PUSH, { m: [{ id: 90, mid: 0, o: 0 }] });
  client.tell(ProtoType.MAIL_SYSTEMDEL_PUSH, { ids: [2] });
  expect(view.isShow()).toBe(true);
  client.tell(ProtoType.MAIL_SYSTEMDEL_PUSH, { ids: [90, 3] });
  expect(view.isShow()).toBe(false);
});
