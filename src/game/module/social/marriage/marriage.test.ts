/*
 * Plays the marriage module through a sandbox client: it opens screens, taps their parts, and
 * compares the model, the toasts and the item counts with what should come of it. One client is
 * entered before the tests and serves them all, so what one test leaves behind is there for the
 * next. The wedding in one test opens the home in which the couple of the following test builds
 * and parts, so the order of the tests matters. Troubles such as a lost, delayed or refused
 * request are ordered from the playground before the step that they are to strike.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { person } from '@sandbox/people';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import type { CommBuyView } from '@/common/popup/count/CommBuyView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { MarriageBlessView } from './MarriageBlessView';
import type { BookEntry } from './MarriageBookItem';
import type { MarriageBookView } from './MarriageBookView';
import type { MarriageBrideView } from './MarriageBrideView';
import type { MarriageHomeView } from './MarriageHomeView';
import type { MarriageMainView } from './MarriageMainView';
import type { MarriageProposeView } from './MarriageProposeView';
import type { MarriageShowView } from './MarriageShowView';
import type { MarriageSimpleBrideView } from './MarriageSimpleBrideView';
import type { MarriageTipsView } from './MarriageTipsView';

const playground = new Playground();
let client: Client;

/**
 * Looks the model up at each call, since the client doesn't exist until beforeAll has run.
 */
const marriage = () => client.App.ControllerManager.getControllerModel(ControllerConst.Marriage);
const isOpen = (viewId: number) => client.App.ViewManager.isOpen(viewId);

/** Waits for a screen, and taps a part of it. */
async function tap<View>(viewId: number, part: (view: View) => Parameters<Client['tap']>[0]) {
  // The view is fetched after both waits, so the part that is tapped belongs to the instance open
  // at that moment. A screen that doesn't open fails here rather than at the tap.
  await client.until(() => isOpen(viewId));
  await client.pass(700);
  client.tap(part(client.App.ViewManager.getOpenView(viewId) as View));
}

beforeAll(async () => {
  client = await playground.enter();
  client.keepServerTime();
});
afterAll(() => playground.close());

test('a search by name can follow another, and finds nobody once it is given up', async () => {
  // The second round shows that a new name replaces the one found before: after person 1 and then
  // person 2, the model holds person 2.
  for (const { n } of [person(1), person(2)]) {
    (client.App.ViewManager.open(ViewConst.MarriageTipsView) as MarriageTipsView).nameInput.text = n;
    await tap<MarriageTipsView>(ViewConst.MarriageTipsView, (view) => view.okBtn);
    await client.until(() => !isOpen(ViewConst.MarriageTipsView));
    expect(marriage().curMarriageObj?.n).toBe(n);
  }
  // The matchmaker is opened, used, closed and opened again, so the answer to the first visit
  // arrives while a second visit is on screen.
  const matchmaker = () => client.App.ViewManager.open(ViewConst.MarriageProposeView) as MarriageProposeView;
  const registers = matchmaker();
  client.tap(registers.optionBtn3);
  registers.closeSelf();
  matchmaker();
  const search = client.App.ViewManager.open(ViewConst.MarriageTipsView) as MarriageTipsView;
  // The request is sent but not awaited until the search screen has closed, so its answer finds
  // nobody waiting for it.
  const answer = client.applyFunc(ProtoType.MARRIAGE_QUERY_REQ, person(1).n);
  search.closeSelf();
  // The query itself succeeds. If person 1 is not taken over below, that is because the search was
  // given up, not because the name was unknown.
  expect((await answer)?.ok).toBe(true);
  // Nor does what the player asked for before close the matchmaker, to whom he has turned since.
  expect([client.toasts.at(-1), isOpen(ViewConst.MarriageProposeView)]).toEqual(['已登记在姻缘簿上', true]);
  // As after a lost connection.
  marriage().updateData({}, { replace: true });
  // Still person 2 from the loop above: neither the abandoned search for person 1 nor the emptied
  // data has touched the choice.
  expect(marriage().curMarriageObj?.n).toBe(person(2).n);
});

test('the book fills once a lost connection is back, and keeps the choice when it comes again', async () => {
  // The first request for the applicants gets lost, so the rows awaited below must come from a
  // later attempt.
  await playground.trouble('lose?at=MARRIAGE_LOADAPPLIES_REQ');
  const book = client.App.ViewManager.open(ViewConst.MarriageBookView) as MarriageBookView;
  await client.until(() => book.list.items.length > 0);
  client.tap(book.list.cellAt(2)!);
  // The clone brings the same rows as new objects, so the choice can't survive just because an old
  // object was kept.
  client.tell(ProtoType.MARRIAGE_LOADAPPLIES_RES, { fvs: structuredClone(marriage().fvs) });
  // The position of the first chosen row: 2 for the cell tapped above, and -1 if the new list had
  // dropped the choice.
  expect(book.list.items.items.map((row) => (row as BookEntry).isSeclect).indexOf(true)).toBe(2);
  client.App.ViewManager.close(ViewConst.MarriageBookView);
});

test('who thinks a proposal over lets the player wait, who has paid the discounted price, and may decline', async () => {
  const { getItemCount } = (await import('@/common/ItemUtils')).ItemUtils;
  const view = client.App.ViewManager.open(ViewConst.MarriageShowView) as MarriageShowView;
  // The partner is set directly on the model, which spares this test the way through matchmaker
  // and book.
  marriage().curMarriageObj = person(1);
  // Holding the answer back for 200 milliseconds leaves time to pick another grade while the
  // request is under way.
  await playground.trouble('delay?at=MARRIAGE_MARRY_REQ&milliseconds=200');
  const { marryBtn, list } = client.App.ViewManager.open(ViewConst.MarriageBrideView) as MarriageBrideView;
  await client.pass(700);
  // The expected price comes from the module's own discount function, for grade 1 and with
  // rounding, as a pair of item k and amount v.
  const price = (await import('./discount')).discounted(1, Math.round);
  // Counted before the first tap, because both the payment and the later refund are measured
  // against it.
  const held = getItemCount(price.k);
  client.tap(marryBtn);
  // Another grade, while the proposal is on its way, is no second one to pay for.
  client.tap(list.cellAt(1)!);
  await client.pass(700);
  client.tap(marryBtn);
  // The grey button is the sign that the proposal has been made and its answer is awaited.
  await client.until(() => view.marryBtn.look === 'grey');
  await client.pass(300);
  // Paid once, and for the grade chosen first. With 500 held and a price of 100, 400 must be left;
  // a second payment would leave 300.
  expect([marriage().mpv.grade, getItemCount(price.k)]).toEqual([1, held - price.v]);
  await client.until(() => client.toasts.includes('这门亲事没有结成，聘礼已退回'));
  client.draw();
  // The refusal undoes everything: the button is gold again, there is no partner, and the count is
  // back at what was held before paying.
  expect([view.marryBtn.look, marriage().sd, getItemCount(price.k)]).toEqual(['gold', undefined, held]);
  // The toast is soon gone, so a letter says so too.
  const { listData } = client.App.ControllerManager.getControllerModel(ControllerConst.Mail);
  expect(listData[0]?.title).toBe('婉谢提亲');
  view.closeSelf();
});

test('the prices of weddings rise when the discount ends', () => {
  const event = client.App.ControllerManager.getControllerModel(ControllerConst.MarriageAct);
  const view = client.App.ViewManager.open(ViewConst.MarriageBrideView) as MarriageBrideView;
  expect(view.list.items.items).toMatchObject([{ type: 'price' }, { type: 'price' }]);
  // The data is ended before the push is told, so whoever reads it in answer to the push finds the
  // discount already over.
  event.actData!.end();
  event.notify(ProtoType.ACTIVITY_END_PUSH);
  client.draw();
  // The view was opened while the discount still ran, so this shows that an open screen changes
  // its rows too, not just one opened later.
  expect(view.list.items.items).toMatchObject([{ type: 'normal' }, { type: 'normal' }]);
  view.closeSelf();
});

test('a proposal leads to a wedding and a home', async () => {
  client.App.ViewManager.open(ViewConst.MarriageMainView);
  await tap<MarriageMainView>(ViewConst.MarriageMainView, (view) => view.marriageEntry);
  await tap<MarriageShowView>(ViewConst.MarriageShowView, (view) => view.clickGrp);
  await tap<MarriageProposeView>(ViewConst.MarriageProposeView, (view) => view.optionBtn0);
  // The book's button is tapped only once the applicants have been loaded.
  await client.until(() => marriage().fvs.length > 0);
  await tap<MarriageBookView>(ViewConst.MarriageBookView, (view) => view.okBtn);
  await tap<MarriageShowView>(ViewConst.MarriageShowView, (view) => view.marryBtn);
  await tap<MarriageBrideView>(ViewConst.MarriageBrideView, (view) => view.marryBtn);
  await tap<MarriageSimpleBrideView>(ViewConst.MarriageSimpleBrideView, (view) => view.okBtn);
  // No row of the book is tapped on the way, so the partner is person 0, and not person 1, whom an
  // earlier test had put into the model.
  expect([marriage().sd?.n, marriage().isProposalPending]).toEqual([person(0).n, false]);
  // The wedding leads on to the home by itself and takes the show screen away.
  expect([isOpen(ViewConst.MarriageHomeView), isOpen(ViewConst.MarriageShowView)]).toEqual([true, false]);
});

test('the couple builds, cultivates until that is settled, and parts', async () => {
  const { ItemUtils } = await import('@/common/ItemUtils');
  const { MarriageConfig } = await import('./MarriageConfig');
  // A function and not a number, because the count is read again after buying and after building.
  const timber = () => ItemUtils.getItemCount(MarriageConfig.getPair('bulidItem').k);
  const home = ViewConst.MarriageHomeView;
  const agree = () => tap<CommonTipView>(ViewConst.CommonTipView, (view) => view.rightBtn);
  // Starts from the home that the preceding test has left open, and would wait here in vain
  // without it.
  await tap<MarriageHomeView>(home, (view) => view.upAllBtn);
  await client.until(() => marriage().house.lv === 2);
  await tap<MarriageHomeView>(home, (view) => view.upAllBtn);
  // The first use of this button raised the house to level 2; the second ends in the purchase
  // dialog, through which one piece of timber is bought.
  await tap<CommBuyView>(ViewConst.CommBuy, (view) => view.buyBtn);
  await client.until(() => timber() === 1);
  // Read after the purchase and before the next step, so that the gain of that single step can be
  // told apart.
  const { exp } = marriage().house;
  await tap<MarriageHomeView>(home, (view) => view.upBtn);
  // One piece of timber is worth 10: with exp at 30 before, the wait ends at 40 and with no timber
  // left.
  await client.until(() => marriage().house.exp === exp + 10 && !timber());
  await tap<MarriageHomeView>(home, (view) => view.gradeBtn);
  await agree();
  await client.until(() => marriage().house.g === 2);
  const { gradeBtn } = client.App.ViewManager.getOpenView(home) as MarriageHomeView;
  expect(gradeBtn.visible).toBe(false);
  await tap<MarriageHomeView>(home, (view) => view.culBtn);
  await agree();
  await client.until(() => marriage().bv.cd.left() > 0);
  // Shortens the countdown on the client alone. It runs out within the 2500 that pass below, while
  // the server's own time still goes on.
  marriage().updateData({ bv: { cd: 2000 } } as object);
  marriage().notify();
  await client.pass(2500);
  // The server's time isn't over, and its answer to the settlement says so.
  await client.until(() => marriage().bv.cd.left() > 2000);
  await tap<MarriageHomeView>(home, (view) => view.divorceBtn);
  await agree();
  await client.until(() => isOpen(ViewConst.MarriageShowView));
  // Parting clears the partner, closes the home and brings back the show screen.
  expect([marriage().sd, isOpen(home)]).toEqual([undefined, false]);
});

test('an answer drops its own card; one that runs out leaves without a blessing', async () => {
  const { MarriageCardVo } = await import('./MarriageCardVo');
  const { ProtoType } = await import('@/framework/ids/ProtoType');
  // The server refuses the answer to a card, yet the screen closed below must not stay open
  // because of that.
  await playground.trouble('refuse?at=MARRIAGE_GIFT_REQ');
  client.App.ViewManager.open(ViewConst.MarriageBlessView, new MarriageCardVo());
  await tap<MarriageBlessView>(ViewConst.MarriageBlessView, (view) => view.commDlg.btnClose);
  await client.until(() => !isOpen(ViewConst.MarriageBlessView));

  // Three cards with times of their own: 9 runs out first, and 0 checks that a uid of zero counts
  // as a real one.
  marriage().updateData({
    cvs: [
      { uid: 9, cd: 5000 },
      { uid: 5, cd: 60_000 },
      { uid: 0, cd: 60_000 },
    ],
  });
  // The second is answered before the reply to the first.
  for (const uid of [5, 0]) void client.applyFunc(ProtoType.MARRIAGE_GIFT_REQ, uid, 2);
  // The answers must take away 5 and 0 and leave 9. Dropping whichever card stands first would
  // have removed 9 instead.
  await client.until(() => marriage().getCardNum() === 1);
  expect(marriage().getFirstCard()?.uid).toBe(9);
  client.App.ViewManager.open(ViewConst.MarriageBlessView, marriage().getFirstCard()!);
  // Nothing is tapped here: the screen closes because the 5000 of card 9 run out.
  await client.until(() => !isOpen(ViewConst.MarriageBlessView));
  // The card is gone although no blessing was sent, so the toast for a sent one must be missing.
  expect([marriage().getCardNum(), client.toasts.includes('祝福已送到')]).toEqual([0, false]);

  // Cards that a late reply brings run out too.
  client.tell(ProtoType.MARRIAGE_GIFT_RES, { cvs: [7, 8].map((uid) => ({ uid, cd: 2000 })) });
  // Both are present at first, which proves that the zero awaited next comes from their running
  // out and not from their being ignored. No screen is open for them.
  expect(marriage().getCardNum()).toBe(2);
  await client.until(() => marriage().getCardNum() === 0);
});

test('a proposal is refused, another accepted, and a wedding of others is blessed', async () => {
  const card = ViewConst.MarriageSimpleBrideView;
  // Clears away the screens of earlier tests, so the proposal card comes up by itself.
  client.App.ViewManager.closeScenceUi();
  await playground.trouble('stage?contest=姻缘&stage=有人提亲');
  await client.until(() => marriage().isProposalPending);
  await tap<MarriageSimpleBrideView>(card, (view) => view.refuseBtn);
  await client.until(() => !marriage().isProposalPending);
  expect([isOpen(card), marriage().sd]).toEqual([false, undefined]);

  client.App.ViewManager.open(ViewConst.MarriageShowView);
  // Opened in advance, to see below that accepting somebody else's proposal closes the book as
  // well.
  client.App.ViewManager.open(ViewConst.MarriageBookView);
  await playground.trouble('stage?contest=姻缘&stage=有人提亲');
  await tap<MarriageSimpleBrideView>(card, (view) => view.acceptBtn);
  const { noteLb } = client.App.ViewManager.getOpenView(card) as MarriageSimpleBrideView;
  await client.until(() => marriage().sd !== undefined);
  // Read once the partner is set, when the label has turned from the proposal's countdown to the
  // wishes.
  const wishes = noteLb.text;
  // The countdown of the proposal doesn't run on over the wedding card.
  await client.pass(2000);
  // A countdown still running would have changed the text, or left a digit in it.
  expect([noteLb.text, /\d/.test(wishes)]).toEqual([wishes, false]);
  await tap<MarriageSimpleBrideView>(card, (view) => view.okBtn);
  expect([isOpen(ViewConst.MarriageHomeView), isOpen(ViewConst.MarriageBookView)]).toEqual([true, false]);
  await tap<MarriageHomeView>(ViewConst.MarriageHomeView, (view) => view.divorceBtn);
  // The question whether to part is left open on purpose, as the partner is about to leave first.
  expect(isOpen(ViewConst.CommonTipView)).toBe(true);
  await playground.trouble('stage?contest=姻缘&stage=道侣离去');
  await client.until(() => !isOpen(ViewConst.MarriageHomeView));
  // The question goes with the home, since there is no longer anybody to part from.
  expect(isOpen(ViewConst.CommonTipView)).toBe(false);
  expect([marriage().sd, marriage().house.g]).toEqual([undefined, 0]);

  await playground.trouble('stage?contest=姻缘&stage=他人大婚');
  await client.until(() => marriage().getCardNum() === 1);
  client.App.ViewManager.open(ViewConst.MarriageBlessView, marriage().getFirstCard()!);
  await tap<MarriageBlessView>(ViewConst.MarriageBlessView, (view) => view.okBtn);
  // Waits for the toast and for the closed screen together, so it doesn't matter which of them
  // comes first.
  await client.until(() => client.toasts.includes('祝福已送到') && !isOpen(ViewConst.MarriageBlessView));
  expect(marriage().getCardNum()).toBe(0);
});
