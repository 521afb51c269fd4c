/*
 * Plays the auction through clients that enter one shared playground. Some tests wait for the
 * playground's own answers, others tell the client a push to set up an exact state. They follow
 * the bid popup, the glow in the hubs and the market page, down to a refused request.
 */
import { afterAll, expect, test } from 'vitest';
import { Playground } from '@sandbox/game/Playground';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { SocketConst } from '@/framework/net/SocketConst';
import type { AuctionActMainView } from './AuctionActMainView';
import type { AuctionActTipView } from './AuctionActTipView';

const playground = new Playground();
afterAll(() => playground.close());

test('a bid leads, is outbid, and is raised by the difference', async () => {
  const client = await playground.enter('chuguan');
  const { ViewManager, ControllerManager } = client.App;
  const { ItemUtils } = await import('@/common/ItemUtils');
  const { AvatarUtil } = await import('@/common/AvatarUtil');
  const event = ControllerManager.getControllerModel(ControllerConst.AuctionAct);
  // Taken before the first bid, so that the end of the test can compare the whole cost.
  const held = ItemUtils.getItemCount(79000);
  // Opens the popup for sale 1 at a starting price of 100 and taps its button at once, without
  // waiting for an answer.
  const confirm = () => {
    const popup = ViewManager.open(ViewConst.AuctionActTipView, 1, { k: 79000, v: 100 }, { k: 1011, v: 1 });
    client.tap((popup as AuctionActTipView).okBtn);
  };
  // The offer request closes the popup, so its disappearance tells that the bid went through.
  const bid = async () => {
    confirm();
    await client.until(() => !ViewManager.isOpen(ViewConst.AuctionActTipView));
    await client.pass(700);
  };
  await bid();
  // The starting price of 100 raised by 10 percent.
  expect(event.state.p[1]).toBe(110);
  // Somebody may have answered by now.
  const a = [{ id: 1, p: 110, fVO: { aid: AvatarUtil.getAid() } }];
  // Puts the player's own id on the highest bid, whatever the playground has answered meanwhile.
  client.tell(ProtoType.ACTIVITY_REFRESH_PUSH, { id: event.id, a });
  // This tap has to end in a toast: the player leads now, so `mayBid` refuses and no offer is
  // sent.
  confirm();
  expect(client.toasts.at(-1)).toBe('你已是最高出价者');
  await client.pass(700);
  void event.applyFunc(ProtoType.BLACK_MARKET_CD_REQ);
  // Somebody else's answer to 110 is again 10 percent more. Asking for the phase brings it to the
  // client.
  await client.until(() => event.state.a[1]?.p === 121);
  await bid();
  // Ten percent above 121 is 133.1. With 110 already put in, the second bid costs 23, and the
  // player's total becomes 133.
  expect(event.state.p[1]).toBe(133);
  // The two bids took 110 and 23. Had the second been charged in full, far more than 133 would be
  // gone.
  expect(ItemUtils.getItemCount(79000)).toBe(held - 133);
});

test('a tap as somebody else bids pays no price that the player has not read', async () => {
  const client = await playground.enter('chuguan');
  const { ViewManager, ControllerManager } = client.App;
  const event = ControllerManager.getControllerModel(ControllerConst.AuctionAct);
  // Pushes a running round in which another role holds the highest bid on sale 1.
  const bid = (p: number) => {
    const a = [{ id: 1, p, fVO: { aid: 5, n: '甲' } }];
    client.tell(ProtoType.ACTIVITY_REFRESH_PUSH, { id: event.id, c: '1:1', cd: 1000, a });
  };
  bid(200);
  await client.closes('OfflineEarn');
  ViewManager.open(ViewConst.AuctionActTipView, 1, { k: 79000, v: 100 }, { k: 1011, v: 1 });
  await client.pass(1000);
  bid(300);
  // Going from 200 to 300 changes the amount that the popup showed, so its refresh guards the
  // button and the touch isn't taken.
  expect(client.touch(client.viewOf<AuctionActTipView>('AuctionActTipView').okBtn)).toBe(false);
});

test('it glows in hubs until the player has looked in, and while a round runs', async () => {
  const client = await playground.enter('chuguan');
  const event = client.App.ControllerManager.getControllerModel(ControllerConst.AuctionAct);
  // Returns both readings of the glow, the kept one and the one for hubs, which have to agree
  // after each push.
  const tell = (body: object) => {
    client.tell(ProtoType.ACTIVITY_REFRESH_PUSH, { id: event.id, ...body });
    return [event.getActEff(), event.getShowData().showEff];
  };
  // No time is left here, so the glow comes from `openRed` alone.
  expect(tell({ c: '1:1', cd: 0 })).toEqual([true, true]);
  await event.applyFunc(ProtoType.BLACK_MARKET_CD_REQ);
  // The answer to the request has cleared `openRed`; now the running round keeps the glow.
  expect(tell({ c: '1:1', cd: 1000 })).toEqual([true, true]);
  // A round under `n` with time left is still awaited, which is no reason to glow.
  expect(tell({ n: '1:2', cd: 1000 })).toEqual([false, false]);
});

test('the market says that nothing is for sale only once the server has answered', async () => {
  const client = await playground.enter('chuguan');
  const { ViewManager, ControllerManager } = client.App;
  // Clears the phase, so the page opens as if the server had not yet told of a round.
  ControllerManager.getControllerModel(ControllerConst.AuctionAct).own.phase = {};
  const market = ViewManager.open(ViewConst.AuctionActMainView) as AuctionActMainView;
  expect([market.saleList.items.length, market.emptyLb.visible]).toEqual([0, false]);
  await client.until(() => market.saleList.items.length > 0);
});

test('after a lost connection it asks again for the round that it was never told', async () => {
  const client = await playground.enter('chuguan');
  const { ViewManager, ControllerManager, MessageCenter } = client.App;
  const { own } = ControllerManager.getControllerModel(ControllerConst.AuctionAct);
  await playground.trouble('refuse?at=BLACK_MARKET_CD_REQ');
  // Counted before the page opens, so that the toast of the refused request is sure to be noticed.
  const told = client.toasts.length;
  ViewManager.open(ViewConst.AuctionActMainView);
  await client.until(() => client.toasts.length > told);
  // A refused request brings no answer, and the answer is what clears the flag.
  expect(own.openRed).toBe(true);
  // Stands for the return of the connection, on which the open page sends its request again.
  MessageCenter.dispatch(SocketConst.GAME_RETURN);
  await client.until(() => !own.openRed);
});
