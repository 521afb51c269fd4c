/*
 * Follows a draw from the tap to the gains: which payment is chosen, when a request goes out, and
 * that a prize is shown once however the draw ends. `drawWith` builds a draw around a given
 * answer, with an effect that stays open until it is cut, so a test can look at the state in
 * between. The usual path is `start`, `settled` to let the answer arrive, `hurry` to end the
 * effect, and `settled` again before reading the popup's records or the gains that flew up.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { commonStage } from '@test/common';
import { App } from '@/framework/App';
import type { Answer, ReplyBody } from '@/framework/module/rows';
import { unsent } from '@/framework/module/unsent';
import { services } from '@/framework/services';
import { Scope } from '@/framework/view/Scope';
import { holdings } from '../item/holdings';
import type { DrawResultRecord } from '../popup/result/CommDrawResultView';
import { Draw, type DrawRules } from './Draw';
import { paymentFor, perDraw } from './drawPrice';
import { showDrawn } from './showDrawn';

/**
 * The payment table needs between 10 and 19 of `HELD` in stock: ten draws at 1 are payable, ten at
 * 2 are not.
 */
const [HELD, MISSING] = [1, 2];
const WON: Answer<ReplyBody> = { ...unsent, ok: true, body: { ob: '1:3' } };

/**
 * A timer fires only after the pending promise callbacks have run, so a draw has gone as far as it
 * can by then.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));
const opened = vi.spyOn(App.ViewManager, 'open').mockReturnValue(undefined);
const flown = vi.spyOn(services, 'showItems').mockImplementation(() => {});
const results = () => opened.mock.calls.map(([, record]) => record as DrawResultRecord);

beforeEach(() => {
  commonStage();
  vi.spyOn(holdings.bag, 'grids').mockReturnValue(5);
  // Clearing drops the recorded calls but keeps the replaced behaviour, so no popup really opens
  // in later tests either.
  for (const spy of [opened, flown]) spy.mockClear();
});

const scopes: Scope[] = [];
afterEach(() => {
  for (const scope of scopes.splice(0)) scope.end();
});

/** A draw whose effect never ends by itself. */
function drawWith(answer: Answer<ReplyBody> | null, rules: Partial<DrawRules> = {}) {
  const owner = { scope: new Scope(), refreshSoon: vi.fn() };
  scopes.push(owner.scope);
  const send = vi.fn(async () => answer);
  const undone = vi.fn();
  const button = { enabled: true };
  const draw = new Draw(owner, {
    rules: () => ({ event: undefined, price: perDraw({ k: HELD, v: 1 }), send, again: [1, 10], ...rules }),
    // `undone` belongs to the scope of the effect, so its calls count how often the effect was
    // ended.
    effect: (_body, scope) => new Promise(() => void scope.own(undone)),
    buttons: [button],
  });
  return { draw, owner, send, undone, button };
}

test.each([
  ['a free draw first', 1, perDraw({ k: HELD, v: 1 }, undefined, 1), 'free', true],
  ['never ten for free', 10, perDraw({ k: HELD, v: 2 }, undefined, 20), 'ticket', false],
  ['tickets while they suffice', 1, perDraw({ k: HELD, v: 2 }, { k: MISSING, v: 1 }), 'ticket', true],
  [
    'the currency when they are short',
    10,
    perDraw({ k: HELD, v: 2 }, { k: MISSING, v: 1 }),
    'currency',
    false,
  ],
  ['the currency for who has it', 10, perDraw({ k: MISSING, v: 1 }, { k: HELD, v: 1 }), 'currency', true],
])('a player pays with %s', (_, count, price, kind, isEnough) => {
  expect(paymentFor(count, price(count))).toMatchObject({ kind, isEnough });
});

test.each<[string, Partial<DrawRules>, number]>([
  ['after the end', { event: { isEnd: () => true } }, 0],
  ['that the player cannot pay', { price: perDraw({ k: MISSING, v: 1 }) }, 0],
  ['whose price is left to the server', { price: perDraw({ k: MISSING, v: 1 }), may: () => true }, 1],
  ['that is tapped twice', {}, 1],
])('a draw %s is sent so often', (_, rules, times) => {
  const { draw, send } = drawWith(WON, rules);
  // Neither tap is awaited. `start` locks before its first `await`, so the second finds the draw
  // busy; ten at 1 of `HELD` would be payable, so in the last row nothing but the lock holds it
  // back.
  draw.start(1);
  draw.start(10);
  expect(send).toHaveBeenCalledTimes(times);
});

test('a button glows no more after the end', () => {
  const glowing = (hasEnded: boolean) =>
    drawWith(WON, { event: { isEnd: () => hasEnded }, glows: () => true }).draw.button(1).btnEff;
  expect([glowing(false), glowing(true)]).toEqual([true, false]);
});

test.each([
  ['is refused', { ...unsent, state: 400 }],
  ['is lost', { ...unsent, lost: true }],
  ['the player calls off', null],
  ['brings nothing', { ...WON, body: {} }],
])('a draw that %s shows nothing and frees its buttons', async (_, answer) => {
  const { draw, button } = drawWith(answer);
  draw.start(1);
  await settled();
  // An empty body still counts as a successful answer, so its effect plays and has to be ended
  // here. After a null answer no effect has started, and this call does nothing.
  draw.hurry();
  await settled();
  expect([draw.isBusy, button.enabled, results()]).toEqual([false, true, []]);
});

test.each([
  ['a tap', ({ draw }: ReturnType<typeof drawWith>) => draw.hurry(), [2]],
  ['closing', ({ owner }: ReturnType<typeof drawWith>) => owner.scope.end(), []],
])(
  '%s cuts the effect short, and what was won comes once: after closing without a result',
  async (_, cut, buttons) => {
    const made = drawWith(WON);
    made.draw.start(1);
    await settled();
    expect([made.draw.isBusy, made.button.enabled, results()]).toEqual([true, false, []]);
    cut(made);
    await settled();
    // One refresh comes from locking, the other from unlocking.
    expect([made.button.enabled, made.owner.refreshSoon.mock.calls.length]).toEqual([true, 2]);
    made.owner.scope.end();
    await settled();
    expect([made.draw.isBusy, made.undone.mock.calls.length]).toEqual([false, 1]);
    expect(results().map(({ btnData }) => btnData?.num)).toEqual(buttons);
    expect(flown).toHaveBeenCalledTimes(1 - buttons.length);
    // After a tap the popup offers two buttons, for 1 and 10 draws, and confirming it sends the
    // gains up. After closing there is no popup and they have flown already. Both ways end with a
    // single flight of 3 of item 1.
    results()[0]?.okHandler?.();
    expect(flown.mock.calls).toEqual([[[{ k: 1, v: 3 }]]]);
  },
);

test('what was won flies up without a result when the screen closes while single prizes are shown', async () => {
  // The effect ends while the screen is open, then `announce` closes it, so the check made just
  // before the result must notice the change.
  const made = drawWith(WON, { announce: async () => made.owner.scope.end() });
  made.draw.start(1);
  await settled();
  made.draw.hurry();
  await settled();
  expect([results(), flown.mock.calls]).toEqual([[], [[[{ k: 1, v: 3 }]]]]);
});

test('where nothing was drawn, what waits for the popup goes on at once', () => {
  const closed = vi.fn();
  showDrawn([], { closed });
  expect([closed.mock.calls.length, results()]).toEqual([1, []]);
});

test('who would draw again is told when the time has run out behind the result', async () => {
  const isEnd = vi.fn((_tells?: boolean) => false);
  const { draw, owner, send } = drawWith(WON, { event: { isEnd } });
  draw.start(1);
  await settled();
  draw.hurry();
  await settled();
  owner.scope.end();
  // The reset forgets the call from the first `start`; the one counted below comes from the
  // popup's button, which asks the event anew and passes `true`.
  isEnd.mockReset().mockReturnValue(true);
  results()[0]!.btnData!.handler![0]!();
  expect([isEnd.mock.calls, send.mock.calls.length]).toEqual([[[true]], 1]);
});

test('the result knows both ways to pay, since the tickets of the draw may go only now', async () => {
  const price = perDraw({ k: HELD, v: 1 }, { k: MISSING, v: 60 }, 1);
  const { draw } = drawWith(WON, { price });
  draw.start(1);
  await settled();
  draw.hurry();
  await settled();
  expect(results()[0]!.costData).toEqual([
    { isFree: true, itemData: { k: HELD, v: 1 }, rsData: { k: MISSING, v: 60 } },
    { isFree: false, itemData: { k: HELD, v: 10 }, rsData: { k: MISSING, v: 600 } },
  ]);
});
