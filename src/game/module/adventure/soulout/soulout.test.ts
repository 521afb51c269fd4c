/*
 * Plays the soul expedition through its views against one sandbox that all tests share, so each
 * test starts from what the earlier ones left in the model. Taps send the requests, `until` waits
 * for the model to show the reply, and `tell` puts a push straight into the client. The last test
 * leaves views and requests aside and checks only how the model merges data.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { useItem } from '@test/adventures';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { SendSellView } from './SendSellView';
import type { SoulOutView } from './SoulOutView';

/** Found on the way, it allows one more run. */
const INCENSE = 1617;

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
  await client.closes('OfflineEarn');
});
afterAll(() => playground.close());

const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.SoulOut);

/** Lets the sandbox's time of day keep up with the game's. */
async function pass(milliseconds: number): Promise<void> {
  // The argument is worked out after the spy is in place, so a second call adds to the moment that
  // the first one set instead of starting from the real clock. From here on `Date.now` stands
  // still at that moment.
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + milliseconds);
  await client.pass(milliseconds);
}

test('the expedition is learnt, sent to the highest cleared chapter, and called back', async () => {
  const view = client.App.ViewManager.open(ViewConst.SoulOut) as SoulOutView;
  expect(
    model()
      .getMapList()
      .map(({ id }) => id),
  ).toEqual([6, 5, 4, 3, 2, 1, 7]);
  client.tap(view.panel.outBtn);
  client.tap((await client.sees<CommonTipView>('CommonTipView')).rightBtn);
  await client.until(() => model().isLearn);
  await client.pass(500);
  // One tap on plus raises the number of journeys from 1 to 2, which comes back below as
  // `nowTotalNum`.
  client.tap(view.plusBtn);
  client.tap(view.panel.outBtn);
  await client.until(() => model().obing);
  // No map was tapped: 6 is the first of the list above, and the view chose it by itself.
  expect(model().obing).toMatchObject({ map: 6, nowTotalNum: 2 });
  await pass(25_000);
  expect([view.panel.outingLb.text, view.chooseGp.visible, view.panel.chooseLb.visible]).toEqual([
    expect.stringContaining('2/2'),
    false,
    false,
  ]);
  client.tap(view.panel.outBtn);
  client.tap((await client.sees<CommonTipView>('CommonTipView')).rightBtn);
  await client.until(() => !model().obing);
  // Two journeys were asked for, but the early return leaves only one as used, and the choice of
  // map and number is offered again from 1.
  expect([model().useNum, view.exploreTimes, view.chooseGp.visible]).toEqual([1, 1, true]);
  await useItem(client, INCENSE);
  await client.until(() => model().addNum === 1);
  expect([client.toasts.at(-1), view.botTipLb.text]).toEqual([
    expect.stringContaining('神游次数 +1'),
    expect.stringContaining('含额外 1 次'),
  ]);
  // The number stands at its upper limit before the push, so that a lower limit must show in it.
  client.tap(view.maxBtn);
  const most = view.exploreTimes;
  client.tell(ProtoType.OB_PUSH_ZERO, { useNum: 0, addNum: 0 });
  // The push takes the extra run back, and the chosen number has to follow at once without another
  // tap.
  expect(view.exploreTimes).toBe(most - 1);
});

test('who calls the soul back just as it comes home by itself pays for no other journey', async () => {
  const { panel } = client.App.ViewManager.open(ViewConst.SoulOut) as SoulOutView;
  client.App.ViewManager.close(ViewConst.OfflineEarn);
  client.tell(ProtoType.OB_PUSH_ZERO, {
    obing: { map: 6, endTime: 9000, interval: 9000, nowTotalNum: 1, pos: 0 },
  });
  await client.pass(1000);
  // The end comes as a push of its own while the button still stands where the player was about to
  // tap. It must not take that touch, or the tap would act on a journey that is already over.
  client.tell(ProtoType.OB_PUSH_END);
  expect(client.touch(panel.outBtn)).toBe(false);
});

test('the qualities that are ticked are saved, unless the server refuses', async () => {
  client.App.ViewManager.open(ViewConst.SendSell);
  const view = await client.sees<SendSellView>('SendSell');
  // The buttons count from 0 and the qualities from 1. Tapping `btn2` before `btn0` shows that the
  // list is saved in ascending order, as 1 and 3, and not in the order of the taps.
  for (const part of [view.btn2.baseGp, view.btn0.baseGp, view.sureBtn]) client.tap(part);
  await client.until(() => client.toasts.join().includes('寄售已设好'));
  expect(model().qList).toEqual([1, 3]);
  client.App.ViewManager.open(ViewConst.SendSell);
  const again = await client.sees<SendSellView>('SendSell');
  await playground.trouble('refuse?at=OB_SELECT_REQ');
  for (const part of [again.btn1.baseGp, again.sureBtn]) client.tap(part);
  // The model takes the new choice over before any reply has come.
  expect(model().qList).toEqual([1, 2, 3]);
  // When the refusal arrives, quality 2 is dropped again and the two saved ones remain.
  await client.until(() => model().qList.length === 2);
  // It may have agreed after the client has given it up, and needn't say to what.
  client.tellLate(() => client.applyFunc(ProtoType.OB_SELECT_REQ, '4,5'), ProtoType.OB_SELECT_RES);
  // The late reply carries no list, so the model can only have taken it from the request, turning
  // '4,5' into numbers.
  expect(model().qList).toEqual([4, 5]);
});

test('an expedition that has ended while the connection was lost is over after the load', () => {
  const obing = { map: 6, endTime: 9000, interval: 9000, nowTotalNum: 1, pos: 0 };
  model().updateData({ obing });
  // An ordinary update leaves out what has not changed, so a missing `obing` must leave the
  // expedition running.
  model().updateData({ addNum: 1 });
  expect(model().obing).toEqual(obing);
  // With `replace` the data is the whole state, so here a missing `obing` means that there is none
  // any more.
  model().updateData({ addNum: 1 }, { replace: true });
  expect(model().obing).toBeUndefined();
});
