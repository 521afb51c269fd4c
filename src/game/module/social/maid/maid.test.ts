/*
 * Drives the maid's screens in a client whose payments go through at once. Both tests share this
 * client, so the first one waits until its short service is over; otherwise the second would find
 * no button to hire her.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { payAtOnce } from '@sandbox/game/payAtOnce';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { MaidRewardView } from './MaidRewardView';
import type { MaidView } from './MaidView';

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
  await payAtOnce();
});
afterAll(() => playground.close());

test('nobody pays twice when the maid comes while the question stands there', async () => {
  const { ViewManager } = client.App;
  const view = ViewManager.open(ViewConst.MaidView) as MaidView;
  await client.pass(600);
  client.tap(view.buyBtn);
  await client.pass(600);
  // The service begins while the question is open, so the yes that follows must buy nothing.
  client.tell(ProtoType.WAITRESS_PUSH, { cd: 5000 });
  client.tap(ViewManager.getOpenView<CommonTipView>(ViewConst.CommonTipView)!.rightBtn);
  // The load request is a marker: its answer shows that the client has had a full exchange with
  // the server since the yes.
  let isAnswered = false;
  void view.applyFunc(ProtoType.WAITRESS_LOAD_REQ)?.then(() => {
    isAnswered = true;
  });
  await client.until(() => isAnswered);
  // Only the 5 seconds from the push may be running. A purchase would have brought days, and this
  // wait would not end in time.
  await client.until(() => view.model.getMailCd() === 0);
  view.closeSelf();
});

test('the maid is hired after a question, and hands over the gift of the day', async () => {
  const { ViewManager } = client.App;
  const view = ViewManager.open(ViewConst.MaidView) as MaidView;
  await client.pass(600);
  client.tap(view.buyBtn);
  await client.pass(600);
  client.tap(ViewManager.getOpenView<CommonTipView>(ViewConst.CommonTipView)!.rightBtn);
  await client.until(() => view.employImg.visible);
  // A week just bought, less the second held back, is rounded up to 7 days.
  expect([view.buyBtn.visible, view.timeLb.text]).toEqual([false, '侍奉剩余：7天']);
  // The line is typed out bit by bit, so the pattern waits for its closing full stop.
  await client.until(() => /^(茶已温好|洞府都打扫).*。$/.test(view.lineLb.text));

  const reward = ViewManager.open(ViewConst.MaidRewardView) as MaidRewardView;
  await client.pass(600);
  client.tap(reward.claimBtn);
  await client.until(() => view.model.isReceive(1));
  expect([reward.isShow(), view.model.getShowData()]).toEqual([false, undefined]);
});
