/*
 * Checks which step is due against a small table, then plays the tutorial and the fingers of
 * quests with whole clients on one shared playground. enterHome brings an account into the game,
 * tutorialOf wraps that client's modules in probes, and follow taps through a list of steps. What
 * an account has done outlives its client, so each test that needs a client takes an account of
 * its own, and one of them enters twice to go on from its records.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { readContent } from '@sandbox/content';
import { type Client, Playground } from '@sandbox/game/Playground';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { DragonView } from '@/game/module/adventure/dragon/DragonView';
import { GuideConfig } from './GuideConfig';
import { stepDueOn } from './steps';

const HOME = 10000;
const BAG = 30001;
const playground = new Playground();

beforeAll(async () => playground.start((await readContent()).modules));
afterAll(() => playground.close());
beforeEach(() => {
  for (const method of ['debug', 'log', 'warn', 'error'] as const) {
    vi.spyOn(console, method).mockImplementation(() => {});
  }
});

test('a screen shows the step that is due on it, and none that is done', () => {
  // Group 1 starts at home, moves to the bag with step 3 and returns home with step 5; steps 2 and
  // 4 name no screen. Group 2 has a single step, on the bag.
  const steps = [
    { step: 1, group: 1, viewid: HOME, fingerid: 12, nextstep: 2 },
    { step: 2, group: 1, fingerid: 15, nextstep: 3 },
    { step: 3, group: 1, viewid: BAG, fingerid: 22, nextstep: 4 },
    { step: 4, group: 1, fingerid: 3, nextstep: 5 },
    { step: 5, group: 1, viewid: HOME },
    { step: 9, group: 2, viewid: BAG },
  ];
  GuideConfig.initConfig({ guide_base: Object.fromEntries(steps.map((step) => [step.step, step])) });
  // Gives the step due at home and the one due on the bag, in this order.
  const due = (...records: [group: number, step: number][]) =>
    [HOME, BAG].map(
      (screen) =>
        stepDueOn(
          screen,
          records.map(([k, v]) => ({ k, v })),
        )?.step,
    );
  // Group 1 hasn't reached the bag yet, so only group 2 has something due there.
  expect(due()).toEqual([1, 9]);
  // A record of 0 counts as nothing done.
  expect(due([1, 0])).toEqual([1, 9]);
  // Where a step names no screen, it goes on where the one before it was.
  expect(due([1, 1])).toEqual([2, 9]);
  // Now step 3 is due on the bag too, and it goes before step 9 of the other group.
  expect(due([1, 2])).toEqual([undefined, 3]);
  expect(due([1, 3], [2, 9])).toEqual([undefined, 4]);
  expect(due([1, 4], [2, 9])).toEqual([5, undefined]);
  // Step 5 has no next one, so group 1 is over and the bag is left to group 2.
  expect(due([1, 5])).toEqual([undefined, 9]);
  // A record of -1 ends the steps of all groups, even when it is kept under a group that the table
  // doesn't have.
  expect(due([7, -1])).toEqual([undefined, undefined]);
});

/** The tutorial as a client has it: each brings its own modules. */
async function tutorialOf({ App }: Client) {
  const { NewGuideManager } = await import('./NewGuideManager');
  // Imported at the call, so that a table set through steps is the one that this client's manager
  // reads, not the one imported at the top.
  const { GuideConfig: steps } = await import('./GuideConfig');
  const { fingerTarget } = await import('@/common/guidedScreens');
  const { LayerManager } = await import('@/framework/view/layers');
  const manager = NewGuideManager.getInstance();
  const { stage } = await import('@/engine/Stage');
  const { DisplayUtils } = await import('@/framework/DisplayUtils');
  const { Touches } = await import('@test/Touches');
  const touches = new Touches(stage.parent!);
  // Widgets stay in the layer, hidden, while their part is out of reach, so counting the children
  // alone would say too much.
  const shown = () => LayerManager.GUIDE.children.filter(({ visible }) => visible);
  return {
    manager,
    steps,
    step: () => manager.currStepId,
    shown,
    isCovering: () => shown().some(({ eventMode }) => eventMode === 'static'),
    /** Touches what the finger points at, through the cover. */
    tap(): void {
      // A step without a finger looks up 0; where that finds nothing the tap goes to the middle of
      // the stage, and the cover itself ends the step.
      const target = fingerTarget(steps.getGuideData(manager.currStepId)!.fingerid ?? 0);
      const { x, y } = DisplayUtils.getCentrePos(target ?? stage);
      touches.tap(x, y);
    },
    records: () => App.ControllerManager.getControllerModel(ControllerConst.Avatar).getGuideRecord(),
  };
}

async function enterHome(account: string): Promise<Client> {
  const client = await playground.client(account);
  client.pressStart();
  await client.until(() => client.App.readyNotify);
  const { ControllerManager } = client.App;
  const { Avatar } = ControllerConst;
  if (!ControllerManager.getControllerModel(Avatar).avatarInfo.ff) {
    await ControllerManager.applyFunc(Avatar, ProtoType.AVATAR_CREATEROLE_REQ, account, 1, 1, '1101,');
  }
  return client;
}

/** Follows the fingers, one tap for each of these steps: the first one counts, as soon as anybody reacts. */
async function follow(client: Client, steps: readonly number[]): Promise<void> {
  const tutorial = await tutorialOf(client);
  for (const step of steps) {
    // The number alone isn't enough: currStepId is set even while a step still waits for its
    // screen.
    await client.until(() => tutorial.step() === step && tutorial.isCovering());
    await client.pass(400);
    tutorial.tap();
  }
}

test('fingers lead a new player, who goes on where he was after leaving in the middle', async () => {
  const first = await enterHome('wanderer');
  const before = await tutorialOf(first);
  await first.until(() => before.isCovering());
  // Counts on the first nine steps having consecutive numbers. The seventh, pill, is the last one
  // tapped before the player leaves.
  const steps = Array.from({ length: 9 }, (_, index) => before.step()! + index);
  const [pill, use, sword] = steps.slice(6) as [number, number, number];
  await follow(first, steps.slice(0, 7));
  // The next one shows at once.
  await first.pass(32);
  // The record names the last step finished in the group, not the one at hand.
  expect([before.step(), before.isCovering(), before.records()]).toEqual([use, true, [{ k: 1, v: pill }]]);

  const again = await enterHome('wanderer');
  const after = await tutorialOf(again);
  expect(after.isCovering()).toBe(false);
  const { ViewManager } = again.App;
  // With pill recorded, use is due, but what it points at is missing while the details are closed.
  // #goOnWithout then falls back to the step before, so pill is tapped a second time.
  ViewManager.open(ViewConst.PackView);
  // The details of the pill are closed again.
  await follow(again, [pill, use]);
  await again.until(() => after.step() === sword);
  // Closing the screen takes the cover away but finishes nothing: the record stays at use, from
  // which sword is found due again on reopening.
  ViewManager.close(ViewConst.PackView);
  await again.pass(32);
  expect(after.isCovering()).toBe(false);
  ViewManager.open(ViewConst.PackView);
  await again.until(() => after.isCovering());
  expect([after.step(), after.records()]).toEqual([sword, [{ k: 1, v: use }]]);
});

test('a quest leads a finger from part to part, with words where it has any', async () => {
  const client = await enterHome('baihe');
  const { ViewManager } = client.App;
  const { fingerTarget } = await import('@/common/guidedScreens');
  const { GuideFingerIds } = await import('@/common/config/GuideFingerIds');
  const { services } = await import('@/framework/services');
  const { shown } = await tutorialOf(client);
  const { shop_2, pack_btn, pack_strengthen, adventure_btn, earth_dungeon, dragon_first, root_first } =
    GuideFingerIds;
  await client.closes('OfflineEarn');

  ViewManager.open(ViewConst.Shop);
  // Side 2 puts a box with words below the first part; side 0 asks for none. So two widgets show
  // at first, then the finger alone, and after the last tap the empty rest of the list clears the
  // scope.
  services.guide.point(`${shop_2},2,看看这边|${pack_btn},0,`);
  await client.pass(100);
  expect(shown()).toHaveLength(2);
  client.tap(fingerTarget(shop_2)!);
  await client.pass(100);
  expect(shown()).toHaveLength(1);
  client.tap(fingerTarget(pack_btn)!);
  await client.pass(100);
  expect(shown()).toHaveLength(0);

  // Where nothing is to be pointed at, it ends.
  ViewManager.closeScenceUi();
  // The shop is closed, so the part isn't found and onMissing clears the scope. Opening the shop
  // afterwards can't bring the finger back.
  services.guide.point(`${shop_2},0,`);
  await client.pass(100);
  ViewManager.open(ViewConst.Shop);
  await client.pass(100);
  expect(shown()).toHaveLength(0);

  // A question that the player reads stays on top.
  ViewManager.closeScenceUi();
  const question = ViewManager.open(ViewConst.GuideAskView, {});
  services.guide.point(`${pack_btn},0,`);
  await client.pass(100);
  // The finger is added after the question, yet #add inserts it at the question's index, which
  // keeps the question last and so on top.
  expect([shown().length, shown().at(-1)]).toEqual([2, question]);
  question?.closeSelf();

  client.tap(fingerTarget(adventure_btn)!);
  await client.until(() => fingerTarget(earth_dungeon));
  client.tap(fingerTarget(earth_dungeon)!);
  const { scroller } = await client.sees<DragonView>('DragonView');
  // Starts from the top of the list, so that the first chapter is in sight when the finger is
  // asked for.
  scroller.scrollY = 0;
  client.draw();
  services.guide.point(`${dragon_first},0,`);
  await client.pass(100);
  expect(shown()).toHaveLength(1);
  // Its chapter goes under the title.
  scroller.scrollY = 0.6 * fingerTarget(dragon_first)!.height;
  // isInReach goes by the middle of the part, so scrolling by 0.6 of its height is enough, though
  // some of it may still be seen.
  await client.pass(100);
  // The part still exists, so onMissing isn't called: the finger is only hidden.
  expect([fingerTarget(dragon_first) !== undefined, shown().length]).toEqual([true, 0]);
  ViewManager.open(ViewConst.SpiritRoot);
  expect(fingerTarget(root_first)).toBeDefined();
  ViewManager.open(ViewConst.PackView);
  expect(fingerTarget(pack_strengthen)).toBeDefined();
});

test('without a breakthrough to make its step is done, and words are left by one tap each', async () => {
  const client = await enterHome('rising');
  const tutorial = await tutorialOf(client);
  // Step 1 shows at once only if its screen is among the open ones. A cover tells that the game
  // has got as far as showing a guided screen.
  await client.until(() => tutorial.isCovering());
  const { jiqi_btn } = (await import('@/common/config/GuideFingerIds')).GuideFingerIds;
  const step = { group: 9, viewid: HOME };
  tutorial.steps.initConfig({
    guide_base: {
      1: { ...step, step: 1, fingerid: jiqi_btn, nextstep: 2 },
      2: { ...step, step: 2, nextstep: 3 },
      3: { ...step, step: 3 },
    },
  });
  // Has to come before step 1 is shown: when its button isn't there, #goOnWithout records the step
  // without any tap.
  await client.App.ControllerManager.applyFunc(ControllerConst.Avatar, ProtoType.GM_REQ, 'exp 0');
  tutorial.manager.showNewGuide(1);
  await client.until(() => tutorial.step() === 2);
  expect(tutorial.records()).toContainEqual({ k: 9, v: 1 });
  // However quickly the next tap follows.
  for (const [pause, next] of [
    [500, 3],
    [200, 3],
    [600, undefined],
  ] as const) {
    // The first tap ends step 2 and starts the guard against stray taps. The one 200 later is
    // swallowed, so step 3 stays; after 600 more it ends, and without a next step none is at hand.
    await client.pass(pause);
    tutorial.tap();
    expect(tutorial.step()).toBe(next);
  }
});

test('a tap ends the step that it was led to, whatever is due on the screen that it opens', async () => {
  const client = await enterHome('hasty');
  const tutorial = await tutorialOf(client);
  await client.until(() => tutorial.isCovering());
  const { pack_btn, bag_btn } = (await import('@/common/config/GuideFingerIds')).GuideFingerIds;
  // Step 4 is there to get in the way: it is due on the bag as soon as that opens, while step 2,
  // whose finger leads there, is just being tapped.
  tutorial.steps.initConfig({
    guide_base: {
      1: { group: 8, step: 1, viewid: HOME, fingerid: pack_btn, nextstep: 2 },
      2: { group: 8, step: 2, fingerid: bag_btn, nextstep: 3 },
      3: { group: 8, step: 3, viewid: BAG },
      4: { group: 9, step: 4, viewid: BAG },
    },
  });
  tutorial.manager.showNewGuide(1);
  await follow(client, [1, 2]);
  // The tap handler finishes the step it was made for, not whatever currStepId holds by then. So 2
  // is recorded and 3 follows, and group 9 has no record.
  expect([tutorial.step(), tutorial.records()]).toEqual([3, [{ k: 8, v: 2 }]]);
});
