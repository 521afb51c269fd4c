/*
 * Plays the hub through one client that all tests share: it enters once, and before each test the
 * open views are closed. Cards and events are filed in the game's own registries and stay there,
 * so a later test that files under the same key replaces the earlier entry. Time moves by
 * client.pass, which the tests use to run cooldowns, drifts and replies.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { PlayType } from '@/common/hubs/PlayType';
import type { PlayCard } from '@/common/hubs/playCards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { EarthView } from './EarthView';
import type { ExperienceView } from './ExperienceView';
import type { PlayCollItem } from './PlayCollItem';
import type { PlayCollView } from './PlayCollView';

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
});
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

const list = () => client.App.ViewManager.getOpenView<PlayCollView>(ViewConst.PlayCollView);
/**
 * Its notify serves the cooldown tests as the change that makes a shown card look at its mode
 * again.
 */
const arena = () => client.App.ControllerManager.getControllerModel(ControllerConst.Arena);

/** Opens the first list with its first card filed like this. */
async function showCard(card: Partial<PlayCard>) {
  const { playCards } = await import('@/common/hubs/playCards');
  const { PlayCollConfig } = await import('./PlayCollConfig');
  const enter = vi.fn();
  // The list shows its rows in the order of getConfList, so the first row's card is the one in
  // cell 0. The given fields come last and win over the defaults.
  playCards.set(Number(PlayCollConfig.getConfList(PlayType.LUNHUI)[0]!.id), {
    enter,
    isRed: () => arena().buy > 0,
    ...card,
  });
  client.App.ViewManager.open(ViewConst.PlayCollView);
  // The cells need a moment after the opening before cellAt can find one.
  await client.pass(100);
  return { enter, cell: list()!.list.cellAt(0) as PlayCollItem };
}

test('the mortal world has a way into every list; heaven is shut before the ascension', async () => {
  const view = client.App.ViewManager.open(ViewConst.Experience) as ExperienceView;
  // Has to be refused: the lines below need Earth to be the open world.
  client.tap(view.btn2);
  const earth = client.App.ViewManager.getOpenView<EarthView>(ViewConst.Earth)!;
  const types = [earth.playBuild, earth.ArenaPlusBuild, earth.emptyBuild3, earth.worldBossBuild].map(
    (building) => {
      client.tap(building);
      return (list()!.list.items.items[0] as { type: number }).type;
    },
  );
  // Compares in order, so the buildings above must stand in the order of PlayType's values.
  expect(types).toEqual(Object.values(PlayType));
});

test('the pictures that name the modes are asked for before a list opens', async () => {
  const { resources } = await import('@/engine/loader/resources');
  const { PlayCollConfig } = await import('./PlayCollConfig');
  // Set before the view opens, because Earth asks for the pictures while it opens.
  const load = vi.spyOn(resources, 'loadAll');
  client.App.ViewManager.open(ViewConst.Experience);
  // Each call passes a list of names, so the lists are joined first. Other pictures may be among
  // them.
  expect(load.mock.calls.flatMap(([names]) => names)).toEqual(
    expect.arrayContaining(PlayCollConfig.play.rows.map(({ icon }) => icon)),
  );
  load.mockRestore();
});

// Each row holds the card's fields, whether the lock shows, and how often a tap enters. Level 9999
// shows the lock and still enters once; day 9999 shows none and doesn't enter.
test.each([
  [{}, false, 1],
  [{ level: 9999 }, true, 1],
  [{ day: 9999 }, false, 0],
])(
  'the level of the card %j only shows its lock, the day keeps the player out',
  async (card, isLocked, entered) => {
    const { cell, enter } = await showCard(card);
    client.tap(cell.btn);
    expect([cell.lockGp.visible, enter.mock.calls.length]).toEqual([isLocked, entered]);
  },
);

test('a cooldown greys the button until it is over', async () => {
  const { clock } = await import('@/engine/clock');
  const end = clock.now() + 2500;
  const { cell } = await showCard({ cooldown: () => end - clock.now() });
  // A change in the middle of the wait must leave the time visible and the button grey.
  arena().notify();
  client.draw();
  expect([cell.cdGp.visible, cell.btn.enabled]).toEqual([true, false]);
  // With the 100 milliseconds spent in showCard, about 2700 have passed, which is beyond the 2500
  // of the cooldown.
  await client.pass(2600);
  expect([cell.cdGp.visible, cell.btn.enabled]).toEqual([false, true]);
});

test('a mode bars its button by its own changes', async () => {
  const { clock } = await import('@/engine/clock');
  // At 0 the card first appears neither waiting nor barred; only the later change starts the 1500
  // milliseconds.
  let end = 0;
  const cooldown = () => Math.max(0, end - clock.now());
  const { cell } = await showCard({ cooldown, isBarred: () => cooldown() > 0 });
  end = clock.now() + 1500;
  arena().notify();
  await client.pass(50);
  // Time is left, but the bar hides it, so both are false.
  expect([cell.cdGp.visible, cell.btn.enabled]).toEqual([false, false]);
  await client.pass(2000);
  // At the end the cell asks isBarred again, gets false with the cooldown at 0, and frees the
  // button.
  expect([cell.cdGp.visible, cell.btn.enabled]).toEqual([false, true]);
});

test('an event drifts over the world until its time is up', async () => {
  const { worldEvents } = await import('@/common/hubs/worldBuildings');
  // A null answer ends the meeting quietly, so only the number of calls matters.
  const meet = vi.fn(() => null);
  worldEvents.set(ControllerConst.YinLing, () => ({ effect: 'yinLing', secondsLeft: 2, meet }));
  const { effGp } = client.App.ViewManager.open(ViewConst.Experience) as ExperienceView;
  await client.pass(1000);
  client.tap(effGp);
  // A way of 500 takes 4000 milliseconds, so an even drift stands near 125 after 1000.
  expect(effGp.x).toBeGreaterThan(100);
  await client.pass(1100);
  // After 2100 milliseconds the event's 2 seconds are over. This tap must go nowhere, which leaves
  // the count at 1.
  client.tap(effGp);
  expect([effGp.x, effGp.visible, meet.mock.calls.length]).toEqual([0, false, 1]);
});

test('what an event brings is shown also to who has left the world before the reply', async () => {
  const { worldEvents } = await import('@/common/hubs/worldBuildings');
  // A bom of 1 with a gain in ob is the case that opens the view of gains.
  const answer = { ok: true, lost: false, state: 200, body: { bom: 1, ob: [{ k: 1002, v: 1 }] } };
  worldEvents.set(ControllerConst.YinLing, () => ({
    ...{ effect: 'yinLing', secondsLeft: 9 },
    meet: () => client.pass(1000).then(() => answer),
  }));
  const view = client.App.ViewManager.open(ViewConst.Experience) as ExperienceView;
  await client.pass(500);
  client.tap(view.effGp);
  // Closes the world while the reply is still 1000 milliseconds away, so the gains must open
  // without it.
  view.closeSelf();
  await client.sees('DragonGetItem');
});
