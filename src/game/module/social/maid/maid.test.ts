import { afterAll, expect, test } from 'vitest';
import { Playground } from '@sandbox/game/Playground';
import { payAtOnce } from '@sandbox/game/payAtOnce';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { MaidRewardView } from './MaidRewardView';
import type { MaidView } from './MaidView';

const playground = new Playground();
afterAll(() => playground.close());

test('the maid is hired after a question, and hands over the gift of the day', async () => {
  const client = await playground.enter();
  const { ViewManager } = client.App;
  await payAtOnce();
  const view = ViewManager.open(ViewConst.MaidView) as MaidView;
  await client.pass(600);
  client.tap(view.buyBtn);
  await client.pass(600);
  client.tap(ViewManager.getOpenView<CommonTipView>(ViewConst.CommonTipView)!.rightBtn);
  await client.until(() => view.employImg.visible);
  expect([view.buyBtn.visible, view.timeLb.text]).toEqual([false, '侍奉剩余：7天']);
  await client.until(() => /^(茶已温好|洞府都打扫).*。$/.test(view.lineLb.text));

  const reward = ViewManager.open(ViewConst.MaidRewardView) as MaidRewardView;
  await client.pass(600);
  client.tap(reward.claimBtn);
  await client.until(() => view.model.isReceive(1));
  expect([reward.isShow(), view.model.getShowData()]).toEqual([false, undefined]);
});
