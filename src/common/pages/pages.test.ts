/*
 * Drives the sign-in, prize, box bar and rows panels on a test stage as a player would, and checks
 * what they draw and what they ask for. The sign-in tests share one builder whose callbacks play
 * the server: they note each request, and a claim brings new content before it answers. Taps go
 * straight to a button as events, except where the timing of real touches matters. The other tests
 * build their part directly and read its cells, callbacks or bar values.
 */
import { expect, test, vi } from 'vitest';
import { commonStage } from '@test/common';
import { Touches } from '@test/Touches';
import { clock } from '@/engine/clock';
import { layOutNow } from '@/engine/ui/Box';
import { fatxan_mc_txtx } from '@/framework/effects/descriptors';
import { unsent } from '@/framework/module/unsent';
import { services } from '@/framework/services';
import { texts } from '@/framework/tr';
import { dayToShow, todayOrShown } from '../activity/signIn';
import { BoxBar } from '../boxes/BoxBar';
import type { CommIconData } from '../item/CommIconRender';
import { PrizePanel } from './PrizePanel';
import { RowsPanel } from './RowsPanel';
import { type SignInContent, SignInPanel } from './SignInPanel';

/**
 * A timer runs only after the promise steps already queued, so awaiting this lets a finished
 * answer work its way through the panel.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));
const tap = (part: { emit(event: 'pointertap', data: never): unknown }) =>
  part.emit('pointertap', { stopImmediatePropagation() {} } as never);

/**
 * Days 1 and 2 are missed and cost 10 and 11 of item 1, while 3 and 4 can be claimed. What `more`
 * holds replaces these defaults, and stays in force when a claim redraws the panel.
 */
function signInWith(more: Partial<SignInContent> = {}) {
  vi.spyOn(services, 'toast').mockImplementation(() => {});
  const panel = commonStage().addChild(new SignInPanel());
  const asked: string[] = [];
  const content: SignInContent = {
    event: { isEnd: () => false },
    days: ['1:10', '1:11', '', '', ''].map((price, place) => ({ day: place + 1, reward: '1:1', price })),
    signIn: { ad: 4, logins: [3, 4], loginTake: [] },
    texts: { day: 1, claim: 2, catchUp: 3, toCome: 4 },
    claim: async (day) => {
      asked.push(`claim ${day}`);
      await settled();
      // The new content must come before the answer resolves, because the panel picks its next day
      // from the content it holds by then.
      panel.show({ ...content, signIn: { ...content.signIn, loginTake: [day] } });
      return { ...unsent, ok: true };
    },
    catchUp: async (day) => {
      asked.push(`catch up ${day}`);
      return unsent;
    },
    ...more,
  };
  panel.show(content);
  // Read from the drawn cells, not from `panel.day`, so a choice that was never redrawn would fail
  // the tests.
  const days = () => panel.dayList.items.items as { day: number; isSelect: boolean }[];
  return { panel, asked, chosen: () => days().find(({ isSelect }) => isSelect)?.day };
}

test.each([
  ['brings the next day to claim forward', dayToShow, 3],
  ['that stays on its day does not', todayOrShown, 4],
])('a sign-in %s', async (_, nextDay, next) => {
  const { panel, asked, chosen } = signInWith({ nextDay });
  tap(panel.getBtn);
  // The first wait lets the claim's own timer fire; the second leaves room for the steps that
  // follow its answer.
  await settled();
  await settled();
  expect([asked, chosen()]).toEqual([['claim 4'], next]);
});

test('a day that the player turns to while another is claimed stays chosen', async () => {
  const { panel, chosen } = signInWith();
  tap(panel.getBtn);
  // The claim of day 4 is still under way here. When its answer comes the chosen day is 2, so the
  // panel leaves the choice alone.
  panel.select(2);
  await settled();
  await settled();
  expect(chosen()).toBe(2);
});

test.each([
  ['that the player can pay for', 1, false, ['catch up 1']],
  ['that is too dear', 2, false, []],
  ['after the end', 1, true, []],
])('a missed day %s', (_, day, isOver, sent) => {
  const { panel, asked } = signInWith({ event: { isEnd: () => isOver } });
  panel.select(day);
  tap(panel.getBtn);
  // Nothing is awaited, since the panel asks within the tap itself. An ended event stops it before
  // the price is looked at.
  expect(asked).toEqual(sent);
});

test('who taps on when a missed day is made up for does not pay for the one that takes its place', async () => {
  const catchUp = vi.fn(async (_day: number) => ({ ...unsent, ok: true }));
  // Starts on day 2 and turns to day 1 once 2 is made up for, so one missed day follows another
  // under the same button.
  const nextDay = (_signIn: unknown, _count: number, shown?: number) => (shown === 2 ? 1 : 2);
  const { panel } = signInWith({ catchUp, nextDay, mayPay: () => true });
  // The button's place on the stage is only right once the layout has run.
  layOutNow();
  const { x, y } = panel.getBtn.toGlobal({ x: 20, y: 20 });
  const touches = new Touches(panel.parent!.parent!);
  // The first tap pays for day 2, the one 300 later is swallowed by the guard, and the one 1000
  // after that pays for day 1.
  for (const pause of [0, 300, 1000]) {
    clock.advance(pause);
    touches.tap(x, y);
    await settled();
  }
  expect(catchUp.mock.calls).toEqual([[2], [1]]);
});

test('a day behind the tenth has its name in words too', () => {
  const { panel } = signInWith({ days: [{ day: 12, reward: '1:1' }] });
  // With the bare placeholder as the text, the label shows just the number that was put in. The
  // selection below redraws it with this text.
  const text = vi.spyOn(texts, 'lookup').mockReturnValue('{0}');
  panel.select(12);
  expect(panel.dayLb.text).toBe('十二');
  text.mockRestore();
});

test.each([
  ['the chosen one', 8, 8],
  ['the first, where none is chosen', undefined, 7],
  ['the first, where the chosen one is gone', 5, 7],
])('of the prizes %s is marked', (_, chosen, marked) => {
  const panel = commonStage().addChild(new PrizePanel());
  const choose = vi.fn();
  const prizes = [7, 8].map((id) => ({ id, item: { i: 1, c: id } }));
  panel.show({ title: '', label: '', prizes, chosen, choose });
  // The button hands over the marked id, so the call shows which prize was marked.
  tap(panel.chooseBtn);
  expect(choose.mock.calls).toEqual([[marked]]);
});

test('a choice that the server takes late is marked, unless the player has tapped another prize', () => {
  const panel = commonStage().addChild(new PrizePanel());
  const prizes = [7, 8, 9].map((id) => ({ id, item: { i: 1, c: id } }));
  const show = (chosen?: number) => panel.show({ title: '', label: '', prizes, chosen, choose: vi.fn() });
  const marks = () => panel.prizeList.items.items.map((item) => (item as CommIconData).isSel);
  show();
  show(8);
  expect(marks()).toEqual([false, true, false]);
  // From this tap on the player's own choice, prize 9, outweighs the 7 that the next content
  // names.
  panel.prizeList.emit('itemtap', { item: prizes[2] });
  show(7);
  expect(marks()).toEqual([false, false, true]);
});

test.each([
  [0, 0],
  [5, 0.5],
  [55, 1.5],
  [900, 3],
])('a count of %i fills %f of three even stages', (reached, filled) => {
  const bar = commonStage().addChild(new BoxBar());
  // Each stage takes the same length, whatever its span: 55 fills the first and (55 - 10) / (100 -
  // 10) = 0.5 of the second, giving 1.5. Beyond 500 the bar stays at 3.
  bar.isEven = true;
  bar.show(
    [10, 100, 500].map((num) => ({ num, reward: [], isReceive: false })),
    reached,
  );
  expect([bar.bar.value, bar.bar.maximum]).toEqual([filled, 3]);
});

test('the tabs of a list wear the light of its buttons while something waits in them', () => {
  const panel = commonStage().addChild(new RowsPanel());
  panel.show({
    tabs: [
      { name: 'tasks', rows: [] },
      { name: 'packs', rows: [], isRed: true },
    ],
  });
  // The tab buttons are looked up right after this, so the list has to build them now. Positions
  // count from 1.
  panel.tabList.list.validateNow();
  const isLit = (position: number) =>
    panel.tabList.getTabBtn(position)?.children.some(({ name }) => name === fatxan_mc_txtx.mc);
  expect([isLit(1), isLit(2)]).toEqual([false, true]);
});
