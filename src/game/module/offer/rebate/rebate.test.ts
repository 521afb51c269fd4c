/*
 * Plays one rebate from opening to removal, with a real client against a sandbox server. The steps
 * build on each other: the claim changes the order of the rows, and the later checks by index
 * count on that order. The server's side is steered by push, whose messages the replaced GM_REQ
 * reply sends back to the client.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { Playground } from '@sandbox/game/Playground';
import { defineSandbox } from '@sandbox/module';
import activity from '@sandbox/modules/home/activity';
import rebate from '@sandbox/modules/offer/rebate';
import avatar from '@sandbox/modules/player/avatar';
import pack from '@sandbox/modules/player/pack';
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { TierData } from '@/common/activity/TierItem';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';

const ID = ActivityIds.CULREBATEACT;

const playground = new Playground();
/** The server says whatever a command tells it to. */
const gameMaster = defineSandbox({
  ...avatar,
  replies: { ...avatar.replies, GM_REQ: ({ content }) => ({ pushes: JSON.parse(String(content)) }) },
});

beforeAll(() => playground.start({ avatar: gameMaster, pack, activity, rebate }));
afterAll(() => playground.close());

test('a rebate pays its tiers, and follows the server until that takes it away', async () => {
  for (const method of ['debug', 'log', 'warn', 'error'] as const) {
    vi.spyOn(console, method).mockImplementation(() => {});
  }
  const client = await playground.client('baihe');
  const { App } = client;
  client.pressStart();
  await client.until(() => App.readyNotify && App.ViewManager.isOpen(ViewConst.HomeBase));

  const { services } = await import('@/framework/services');
  const toasts: string[] = [];
  services.toast = (text) => void toasts.push(String(text));
  // Reads the rows afresh on each call, since the page may replace them at any update. Without an
  // open page it gives an empty list. The cast reaches into the panel, which the view's type does
  // not offer.
  const tiers = () => {
    const page = App.ViewManager.getOpenView(ViewConst.CulRebateActView) as unknown as
      | { panel: { itemList: { items: { items: TierData[] } } } }
      | undefined;
    return page?.panel.itemList.items.items ?? [];
  };
  // The keys are names of pushes and the values their contents. They travel as JSON text, which
  // gameMaster parses again.
  const push = (messages: object) =>
    App.ControllerManager.applyFunc(ControllerConst.Avatar, ProtoType.GM_REQ, JSON.stringify(messages));

  App.ViewManager.open(ViewConst.WonderfulAct, ID);
  expect(tiers().map(({ t }) => t)).toEqual([60, 300, 680, 1280, 3280, 6480]);
  // Index 1 is the tier at 300. Once taken it moves to the end, which is what the next line waits
  // for.
  tiers()[1]!.claim();
  await client.until(() => tiers().at(-1)!.t === 300);

  // The rows now run 60, 680, 1280, 3280, 6480, 300, so index 2 is the tier at 1280.
  await push({ ACTIVITY_REFRESH_PUSH: { id: ID, num: 1280 } });
  await client.until(() => tiers()[2]!.t === 1280 && tiers()[2]!.reached === 1280);
  await push({ ACTIVITY_END_PUSH: { id: ID } });
  // Each row holds the same event, so the first will do to see that it has ended. The page is
  // still open here; only the removal below closes it.
  await client.until(() => tiers()[0]!.event!.isEnd());
  await push({ ACTIVITY_REMOVE_PUSH: { id: ID } });
  await client.until(() => !App.ViewManager.isOpen(ViewConst.CulRebateActView));
  // What is still loading would fail with the server.
  await client.pass(1000);
});
