/*
 * Sends steering commands to a running game and checks what the client's own modules then report;
 * the later tests build a `World` themselves and need no connection. The order counts in the first
 * half: `client` is shared, the test of the lights replaces it with each further account, and the
 * tests of events and gifts go on with the last one. Client modules are imported inside the tests,
 * after the first player has entered. Which events run is shared as well, so each later test sets
 * up those that it needs.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ItemIds } from '@/common/config/ItemIds';
import { Accounts, HALFWAY, VETERAN, WANDERER } from '../account/Accounts';
import { eventRecords, keepUsualEvents, runEvents, runsFor, switchEvent } from '../events';
import { type Client, Playground } from '../game/Playground';
import { World } from '../game/World';
import { defineSandbox } from '../module';

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter(VETERAN);
});
afterAll(() => playground.close());

test('the veteran passes every gate, and has room in his bag', async () => {
  const { gates, passes } = await import('@/common/gates');
  const { GameUtils } = await import('@/common/GameUtils');
  // Keeps the gates themselves instead of a yes or no, so that a failure names those that are
  // shut.
  const shut = [...gates].filter(([, { level, day }]) => !passes({ level, day }));
  expect(shut).toEqual([]);
  expect(GameUtils.isFullBag([{ k: 3001, v: 20 }])).toBe(false);
});

test.each([VETERAN, HALFWAY, WANDERER])(
  'a handful of lights on the home screen tell %s what is left to do',
  async (account) => {
    // The veteran is already in the game from `beforeAll`; the other two have to enter first.
    if (account !== VETERAN) client = await playground.enter(account);
    const { homeEntries } = await import('@/common/activity/homeEntries');
    const { isEntranceRed } = await import('@/common/hubs/Entrance');
    const { sideIcons } = await import('@/common/hubs/sideIcons');
    const { getIsBtnRed, menuIds } = await import('@/game/module/home/home/bottomButtons');
    const lit = [
      ...homeEntries().filter(({ showEff, showLoginEff }) => showEff || showLoginEff),
      ...[...sideIcons.values()].filter(isEntranceRed),
      ...menuIds().filter(getIsBtnRed),
    ];
    expect(lit.length).toBeGreaterThanOrEqual(5);
    expect(lit.length).toBeLessThanOrEqual(9);
  },
);

test('an event goes and comes back while the game runs', async () => {
  const { ActivityUtil } = await import('@/common/activity/ActivityUtil');
  // Off first and then on, so the event runs again for the tests that follow. Each round begins by
  // checking the state that the previous one left.
  for (const isOn of [false, true]) {
    expect(ActivityUtil.isActOpen(ActivityIds.CULREBATEACT)).toBe(!isOn);
    await playground.trouble(`event?id=${ActivityIds.CULREBATEACT}&on=${Number(isOn)}`);
    // The change reaches the client over its connection, possibly after the command was answered,
    // so the test waits for it.
    await client.until(() => ActivityUtil.isActOpen(ActivityIds.CULREBATEACT) === isOn);
  }
});

test('a gift and a new day reach the player; what makes no sense does nothing', async () => {
  const { ownRole } = await import('@/common/gates');
  const { xs = 0, sod = 0 } = ownRole();
  // The first two counts are refused, -5 as less than 1 and `many` as no number, so 7 is what
  // arrives. The 100 for another account must not show up in this player's sum either.
  for (const count of [-5, 'many', 7]) await playground.trouble(`give?item=${ItemIds.gold}&count=${count}`);
  await playground.trouble(`give?item=${ItemIds.gold}&count=100&account=another`);
  const before = Date.now();
  // 48 hours pass two midnights, hence `sod` grows by 2. `Date.now()` itself has moved too, by at
  // least 172,800,000 milliseconds.
  await playground.trouble('clock?hours=48');
  await client.until(() => ownRole().sod === sod + 2);
  expect(ownRole()).toMatchObject({ xs: Number(xs) + 7 });
  expect(Date.now() - before).toBeGreaterThanOrEqual(48 * 3_600_000);
});

test('a stage holds for players who come later', () => {
  const war = defineSandbox({
    state: () => ({ stage: 0 }),
    stages: { war: { fight: (state) => ({ AVATAR_UPDATE_PUSH: { stage: (state.stage = 2) } }) } },
  });
  const world = new World({ war });
  // Every plain object inherits `toString`, so a bare lookup of the stage would find something; it
  // must count as unknown.
  expect(world.chooseStage('war', 'toString')).toBeUndefined();
  // Nobody plays yet, so the stage can't be told to anyone now. The player made in the next line
  // must still begin with 2 instead of the 0 of a fresh state.
  world.chooseStage('war', 'fight');
  expect(world.player(new Accounts().signIn('late'), 1).stateOf('war')).toEqual({ stage: 2 });
});

test('a new account begins in an ordinary week, also where all events run', () => {
  runEvents({ 76: { atmp: { name: '庙会' } } });
  const world = new World({});
  const accounts = new Accounts();
  const meets = (name: string) => {
    const player = world.player(accounts.signIn(name), 1);
    return [ActivityIds.sevenDayLogin, 76].map((id) => runsFor(player, id));
  };
  // Both accounts get the seven-day login, but event 76, though it was made to run, reaches just
  // the first of them.
  expect([meets('baihe-1'), meets('somebody')]).toEqual([
    [true, true],
    [true, false],
  ]);
});

test('an event that is off runs for who visits its screen, until it is switched', () => {
  const tables = runEvents({ 77: { atmp: { name: '灯会' }, icon: 'fox amber' } });
  expect(tables.entries_enter).toMatchObject({ 77: { jump: 77 } });
  const world = new World({ lantern: { tables, visits: [['HomeBase']] } });
  const accounts = new Accounts();
  keepUsualEvents();
  // Must come before the players are made: it ties the account `visitor` to visit 0 of the module,
  // which opens `HomeBase`.
  world.give('visitor', 'lantern', 0);
  const players = ['visitor', 'other'].map((name) => world.player(accounts.signIn(name), 1));
  // Reads the records afresh at each call, so the same players can be compared before and after
  // the switch.
  const runs = () => players.map((player) => eventRecords(player).some(({ id }) => id === 77));
  expect(runs()).toEqual([true, false]);
  // `switchEvent` returns a function that changes one player, the same that steering hands to
  // `game.tell`. Switching off outweighs the visit, so the visitor loses the event too.
  players.forEach(switchEvent(77, false));
  expect(runs()).toEqual([false, false]);
});
