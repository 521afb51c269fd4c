import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { readContent } from '@sandbox/content';
import { type Client, Playground } from '@sandbox/game/Playground';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { HomeView } from '@/game/module/home/home/HomeView';
import { GuideConfig } from './GuideConfig';
import { turnOf } from './steps';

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

test('a screen shows the step whose turn it is, or the way to it', () => {
  const steps = [
    { step: 1, group: 1, viewid: HOME, fingerid: 12, nextstep: 2 },
    { step: 2, group: 1, viewid: BAG, fingerid: 22, nextstep: 3 },
    { step: 3, group: 1, fingerid: 3, nextstep: 4 },
    { step: 4, group: 1, viewid: HOME },
    { step: 9, group: 2, viewid: BAG },
  ];
  GuideConfig.initConfig({ guide_base: Object.fromEntries(steps.map((step) => [step.step, step])) });
  const turn = (screen: number, ...records: [group: number, step: number][]) => {
    const found = turnOf(
      screen,
      records.map(([k, v]) => ({ k, v })),
    );
    return found && [found.step.step, found.wayTo?.step];
  };
  expect(turn(HOME)).toEqual([1, undefined]);
  expect(turn(HOME, [1, 0])).toEqual([1, undefined]);
  expect(turn(BAG)).toEqual([9, undefined]);
  expect(turn(BAG, [1, 1])).toEqual([2, undefined]);
  expect(turn(HOME, [1, 1])).toEqual([1, 2]);
  // The way to a step that shows anywhere is the one before it.
  expect(turn(BAG, [1, 2], [2, 9])).toEqual([2, 3]);
  expect(turn(HOME, [1, 3])).toEqual([4, undefined]);
  expect(turn(HOME, [1, 4])).toBeUndefined();
  expect(turn(BAG, [7, -1])).toBeUndefined();
});

/** The tutorial as a client has it: each brings its own modules. */
async function tutorialOf({ App }: Client) {
  const { NewGuideManager } = await import('./NewGuideManager');
  const { GuideConfig: steps } = await import('./GuideConfig');
  const { fingerTarget } = await import('@/common/guidedScreens');
  const { LayerManager } = await import('@/framework/view/layers');
  const { GuideFingerBg } = await import('./GuideFingerBg');
  const manager = NewGuideManager.getInstance();
  const { stage } = await import('@/engine/Stage');
  const { DisplayUtils } = await import('@/framework/DisplayUtils');
  const { Touches } = await import('@test/Touches');
  const touches = new Touches(stage.parent!);
  return {
    step: () => manager.currStepId,
    // The dark of the step before takes no touches.
    isCovering: () => LayerManager.GUIDE.children.some(({ eventMode }) => eventMode === 'static'),
    /** How dark all but the part is that the finger points at: up to 1. */
    darkness: () =>
      LayerManager.GUIDE.children.find((child) => child instanceof GuideFingerBg)?.darkShape.alpha,
    /** Touches what the finger points at, through the cover. */
    tap(fingerid = steps.getGuideData(manager.currStepId)!.fingerid ?? 0): void {
      const target = fingerTarget(fingerid);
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

/** Follows the fingers, one tap for each of these steps. */
async function follow(client: Client, steps: readonly number[]): Promise<void> {
  const tutorial = await tutorialOf(client);
  for (const step of steps) {
    await client.until(() => tutorial.step() === step && tutorial.isCovering());
    await client.pass(500);
    // Meanwhile a pill may have raised the power, which is told first.
    await client.until(() => tutorial.isCovering());
    tutorial.tap();
  }
}

test('fingers lead a new player, who finds the way again after leaving in the middle', async () => {
  const first = await enterHome('wanderer');
  const before = await tutorialOf(first);
  await first.until(() => before.isCovering());
  const [hello, rise, sit, watch, menu, bag, pill, use, sword] = [0, 1, 2, 3, 4, 5, 6, 7, 8].map(
    (step) => before.step()! + step,
  ) as number[];
  await follow(first, [hello, rise, sit, watch, menu, bag, pill] as number[]);
  expect(before.records()).toEqual([{ k: 1, v: pill }]);

  first.App.Socket.close();
  await playground.trouble('clock?hours=1');
  const again = await enterHome('wanderer');
  // What happened meanwhile is read first.
  const news = await tutorialOf(again);
  await again.pass(1000);
  expect([again.App.ViewManager.isOpen(ViewConst.OfflineEarn), news.isCovering()]).toEqual([true, false]);
  again.App.ViewManager.close(ViewConst.OfflineEarn);
  await follow(again, [menu, bag, pill, use]);
  expect([news.step(), news.records()]).toEqual([sword, [{ k: 1, v: use }]]);
  // It is light again before the power is told that the pill brings.
  await again.until(() => Number(news.darkness()) < 0.5);
  expect(again.App.ViewManager.isOpen(ViewConst.PowerView)).toBe(false);
});

test('words leave what opens over their screen alone, and rewards are seen in the light', async () => {
  const client = await enterHome('rewarded');
  const tutorial = await tutorialOf(client);
  await client.until(() => tutorial.isCovering());
  const mails = client.App.ViewManager.open(ViewConst.Mail);
  await client.until(() => !tutorial.isCovering());
  mails?.closeSelf();
  await client.until(() => tutorial.isCovering());

  // A change of power covers nothing.
  client.App.ViewManager.open(ViewConst.PowerView, 225, 1000);
  await client.pass(500);
  expect(tutorial.isCovering()).toBe(true);

  const steps = Array.from({ length: 16 }, (_, index) => tutorial.step()! + index);
  await follow(client, steps.slice(0, 15));
  await client.until(() => Number(tutorial.darkness()) < 0.5);
  // It doesn't flash before it is dark again.
  const seen: number[] = [];
  await client.until(() => seen.push(tutorial.darkness() ?? 0) && seen.at(-1) === 1);
  expect(Math.min(...seen)).toBeCloseTo(0.4);
  expect(tutorial.step()).toBe(steps[15]);
});

test('the button that the first words speak of needs one tap, and what it brings is told before the next finger', async () => {
  const client = await enterHome('eager');
  const { GuideFingerIds } = await import('@/common/config/GuideFingerIds');
  const tutorial = await tutorialOf(client);
  await client.until(() => tutorial.isCovering());
  await client.pass(500);
  const first = tutorial.step()!;
  tutorial.tap(GuideFingerIds.jiqi_btn);
  await client.until(() => tutorial.step() === first + 2);
  expect(tutorial.records()).toEqual([{ k: 1, v: first + 1 }]);
  const isTold = () => client.App.ViewManager.isOpen(ViewConst.PowerView);
  await client.until(() => isTold() || tutorial.isCovering());
  expect([isTold(), tutorial.isCovering()]).toEqual([true, false]);
});

test('who left after taking a reward is not led to tap there again', async () => {
  const first = await enterHome('collector');
  const before = await tutorialOf(first);
  await first.until(() => before.isCovering());
  const steps = Array.from({ length: 17 }, (_, index) => before.step()! + index);
  await follow(first, steps.slice(0, 16));
  await first.until(() => before.step() === steps[16]);

  const again = await enterHome('collector');
  // He was gone for a moment only, in which nothing happened.
  await again.pass(1000);
  expect(again.App.ViewManager.isOpen(ViewConst.OfflineEarn)).toBe(false);
  const [quest, close] = [steps[13]!, steps[16]!];
  await follow(again, [quest, close]);
  expect((await tutorialOf(again)).records()).toEqual([{ k: 1, v: close }]);
});

test('a quest leads a finger from part to part, with words where it has any', async () => {
  const client = await enterHome('baihe');
  const { ViewManager } = client.App;
  const { fingerTarget } = await import('@/common/guidedScreens');
  const { GuideFingerIds } = await import('@/common/config/GuideFingerIds');
  const { LayerManager } = await import('@/framework/view/layers');
  const { services } = await import('@/framework/services');
  const shown = () => LayerManager.GUIDE.children.length;
  const { shop_2, pack_btn, adventure_btn, earth_dungeon, root_first } = GuideFingerIds;
  // What happened meanwhile is read first.
  await client.until(() => ViewManager.isOpen(ViewConst.OfflineEarn));
  ViewManager.close(ViewConst.OfflineEarn);

  services.guide.point(`${shop_2},2,看看这边|${pack_btn},0,`);
  // The screen takes a while to load.
  await client.pass(1500);
  ViewManager.open(ViewConst.Shop);
  await client.until(() => shown() === 2);
  client.tap(fingerTarget(shop_2)!);
  await client.until(() => shown() === 1);
  client.tap(fingerTarget(pack_btn)!);
  await client.pass(400);
  expect(shown()).toBe(0);

  // A screen that comes too late is left to the player.
  ViewManager.closeScenceUi();
  services.guide.point(`${shop_2},0,`);
  await client.pass(6000);
  ViewManager.open(ViewConst.Shop);
  await client.pass(400);
  expect(shown()).toBe(0);

  // A question that the player reads stays on top.
  ViewManager.closeScenceUi();
  const question = ViewManager.open(ViewConst.GuideAskView, {});
  services.guide.point(`${pack_btn},0,`);
  await client.until(() => shown() === 2);
  expect(LayerManager.GUIDE.children.at(-1)).toBe(question);
  question?.closeSelf();

  client.tap(fingerTarget(adventure_btn)!);
  await client.until(() => fingerTarget(earth_dungeon));
  client.tap(fingerTarget(earth_dungeon)!);
  await client.until(() => ViewManager.isOpen(ViewConst.DragonView));
  ViewManager.open(ViewConst.SpiritRoot);
  expect(fingerTarget(root_first)).toBeDefined();
});

test('a finger waits while a breakthrough is celebrated; without one to make, its step is done', async () => {
  const client = await enterHome('rising');
  const { ControllerManager, ViewManager } = client.App;
  const { NewGuideManager } = await import('./NewGuideManager');
  const { GuideConfig: steps } = await import('./GuideConfig');
  const { GuideFingerIds } = await import('@/common/config/GuideFingerIds');
  const tutorial = await tutorialOf(client);
  await client.until(() => tutorial.isCovering());
  const { jiqi_btn, xiulian_btn } = GuideFingerIds;
  const step = { group: 9, viewid: HOME };
  steps.initConfig({
    guide_base: {
      1: { ...step, step: 1, fingerid: jiqi_btn, nextstep: 2 },
      2: { ...step, step: 2, fingerid: xiulian_btn, nextstep: 3 },
      3: { ...step, step: 3, fingerid: jiqi_btn, nextstep: 4 },
      4: { ...step, step: 4, nextstep: 5 },
      5: { ...step, step: 5 },
    },
  });
  const command = (text: string) =>
    ControllerManager.applyFunc(ControllerConst.Avatar, ProtoType.GM_REQ, text);
  const { realm } = ViewManager.getOpenView(ViewConst.HomeBase) as HomeView;
  await command('exp 1000000');
  await client.until(() => realm.jqBtnGp.visible);

  NewGuideManager.getInstance().showNewGuide(1);
  await client.pass(500);
  tutorial.tap();
  await client.pass(20);
  expect(tutorial.isCovering()).toBe(false);
  await client.until(() => realm.isCelebrating);
  await client.pass(1000);
  expect([realm.xiuliangBtn.visible, tutorial.isCovering(), tutorial.step()]).toEqual([true, false, 2]);
  // What it has brought is told before.
  const isTold = () => ViewManager.isOpen(ViewConst.PowerView);
  await client.until(isTold);
  expect(tutorial.isCovering()).toBe(false);
  await client.until(() => tutorial.isCovering());
  expect([realm.isCelebrating, isTold()]).toEqual([false, false]);
  await client.pass(500);
  tutorial.tap();
  await client.until(() => realm.jqBtnGp.visible && tutorial.isCovering());
  expect(tutorial.step()).toBe(3);
  await command('exp 0');
  await client.until(() => tutorial.step() === 4);

  // Words are left by one tap each, however quickly the next one follows.
  for (const [pause, next] of [
    [500, 5],
    [200, 5],
    [500, undefined],
  ] as const) {
    await client.pass(pause);
    tutorial.tap();
    expect(tutorial.step()).toBe(next);
  }
});
