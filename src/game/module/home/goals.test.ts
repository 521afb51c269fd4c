/*
 * Claims the rewards of chapters, achievements and daily tasks through the views of a shared
 * Playground client. beforeAll first does the deeds that make goals claimable, then listens at
 * both ends of a claim: Socket.send notes the requests in sent, and ItemUtils.showItems notes the
 * rewards in gains. claimed() hands both out and empties them, so each check sees only what is
 * new. Progress on the server carries over, so the order of the tests matters.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { StripButton } from '@/common/activity/PageStrip';
import type { GoalItem, GoalItemData } from '@/common/goal/GoalItem';
import type { ArenaRewardTips } from '@/common/popup/reward/ArenaRewardTips';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { FlyUpBuildView } from './achievement/FlyUpBuildView';
import type { ActivityMainView } from './activity/ActivityMainView';
import type { DailyTaskActivePoint } from './dailytask/DailyTaskActivePoint';
import type { DailyTaskView } from './dailytask/DailyTaskView';
import type { HomeView } from './home/HomeView';
import type { MainTaskView } from './maintask/MainTaskView';

const { ACHIEVE_REWARD_REQ, ACHIEVE_ADVERTISE_REWARD_REQ } = ProtoType;
const { DAILY_REWARD_REQ, DAILY_ADVERTISE_REWARD_REQ, MISSION_CHAPTER_REWARD_REQ } = ProtoType;
/**
 * Only requests of these types are noted, so that other traffic doesn't get into the comparisons.
 */
const CLAIMS: readonly number[] = [
  ...[ACHIEVE_REWARD_REQ, ACHIEVE_ADVERTISE_REWARD_REQ, MISSION_CHAPTER_REWARD_REQ],
  ...[DAILY_REWARD_REQ, DAILY_ADVERTISE_REWARD_REQ],
];

const playground = new Playground();
const BOOK = 1401;

let client: Client;
/** What has been asked for, and what has flown up. */
const sent: unknown[] = [];
const gains: unknown[] = [];

/** The player has done all that the first chapter asks for, and some of what the day does. */
beforeAll(async () => {
  client = await playground.enter();
  const { Pack, Shop } = ControllerConst;
  const { FishingConst } = await import('./fishing/FishingConst');
  const { ItemUtils } = await import('@/common/ItemUtils');
  const { gridData } = client.App.ControllerManager.getControllerModel(Pack);
  const pill = gridData[1]!.tid;
  const goods = Object.values(client.App.ControllerManager.getControllerModel(Shop).shopDic)[0]!;
  // The 2 is the place of the pill counted from 1, since it was taken from gridData[1]. The book's
  // index gets the same + 1 below.
  const use = [ProtoType.ITEM_BACKPACK_USE_REQ, pill, 10, 2] as const;
  const buy = [ProtoType.STORE_BUY_REQ, goods.type, goods.g, 1] as const;
  // Cells without a uid hold no piece that could be put on; at most four of the rest are worn.
  const pieces = gridData.filter(({ uid }) => uid).slice(0, 4);
  const wears = pieces.map(({ uid }) => [ProtoType.EQUIP_PUTON_REQ, uid] as const);
  const join = [ProtoType.SECTS_JOIN_REQ, 1] as const;
  const look = [ProtoType.ACT_VIEW_REQ, ActivityIds.DAILY] as const;
  const fish = [FishingConst.FISHING_LAGOU_REQ, 1] as const;
  const duel = [ProtoType.COMPETITIVE_MATCH_REQ] as const;
  const answer = [ProtoType.STORY_SELECT_REQ, 0] as const;
  const place = gridData.findIndex(({ tid }) => tid === BOOK);
  const read = [ProtoType.METHOD_UNLOCK_REQ, BOOK, place + 1] as const;
  // The book goes first because its place was worked out before any request, and using or wearing
  // things could move it. Each request is awaited before the next is sent.
  for (const [request, ...args] of [read, answer, use, buy, buy, ...wears, join, look, fish, duel]) {
    await client.applyFunc(request, ...args);
  }

  // Takes the place of the real function, so rewards are noted and not shown.
  vi.spyOn(ItemUtils, 'showItems').mockImplementation((items) => void gains.push(items));
  const { Socket } = client.App;
  // Bound, because the function is called below without its object.
  const send = Socket.send.bind(Socket);
  Socket.send = (request) => {
    if (CLAIMS.includes(Number(request.type))) sent.push([request.type, request.body]);
    // The request still goes out, so the server answers as usual.
    return send(request);
  };
});
// Closes what the test before left open; what has been claimed stays claimed.
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

/** What was asked for and what flew up since the last time, once something has. */
async function claimed(): Promise<[asked: unknown[], gained: unknown[]]> {
  // Waits for the reward and not for the request, as the reward comes later. The second after it
  // lets a surplus request or reward turn up and fail the check.
  await client.until(() => gains.length);
  await client.pass(1000);
  // splice(0) empties the arrays in place. They have to stay the same objects, since the two
  // listeners push into them.
  return [sent.splice(0), gains.splice(0)];
}

function achievement(view: FlyUpBuildView, title: string): GoalItem {
  // Looks among the cells of the list, because a tap needs a button and not just a record.
  return (view.itemList.cells as GoalItem[]).find(({ data }) => (data as GoalItemData).title === title)!;
}

/** Those taken lie at the end of the list, out of sight. */
function recordOf(view: FlyUpBuildView, title: string): GoalItemData {
  return (view.itemList.items.items as GoalItemData[]).find((record) => record.title === title)!;
}

/** Opens what a tap on a gift for the points of the day or the week shows. */
async function tapGift<View>(bar: 'dayBar' | 'weekBar', place: number, viewId: number): Promise<View> {
  const page = client.App.ViewManager.getOpenView<DailyTaskView>(ViewConst.DailyTaskView)!;
  client.tap(page[bar].boxesGp.children[place]!);
  await client.pass(1000);
  return client.App.ViewManager.getOpenView(viewId) as View;
}

test('a chapter gives its reward once, when all its tasks are done', async () => {
  const view = client.App.ViewManager.open(ViewConst.MainTaskView) as MainTaskView;
  client.tap(view.receiveBtn);
  const [asked, gained] = await claimed();
  // One request and one gain: a single tap must not claim twice.
  expect([asked, gained.length]).toEqual([[[MISSION_CHAPTER_REWARD_REQ, { id: 1 }]], 1]);
  expect([view.okImg.visible, view.receiveBtn.visible]).toEqual([true, false]);
});

test('achievements are claimed, those of years too, and bring more for an advert', async () => {
  const view = client.App.ViewManager.open(ViewConst.FlyUpBuild) as FlyUpBuildView;
  const reward = (stones: number, item: number, count: number) => [
    [
      { k: 79001, v: stones },
      { k: item, v: count },
    ],
  ];
  client.tap(achievement(view, '初窥门径').getBtn);
  expect(await claimed()).toEqual([[[ACHIEVE_REWARD_REQ, { id: 1 }]], reward(200, 1002, 2)]);
  expect(recordOf(view, '初窥门径').isReceive).toBe(true);

  client.playHost('qq');
  // The view was drawn under the former host, so it is drawn again before its button is used for
  // an advert.
  view.refresh();
  client.tap(achievement(view, '丹不离口').getBtn);
  const watched = { id: 3, type: 1, ad: 1 };
  expect(await claimed()).toEqual([[[ACHIEVE_ADVERTISE_REWARD_REQ, watched]], reward(1200, 1004, 4)]);
  // Beside the advert button the link still gives the plain reward, so the request carries no ad.
  client.tap(achievement(view, '百年苦修').linkLb);
  expect(await claimed()).toEqual([[[ACHIEVE_REWARD_REQ, { id: 2 }]], reward(400, 1003, 2)]);
  expect(recordOf(view, '百年苦修').link).toBeUndefined();
  // Only time leads to the next one.
  client.tap(achievement(view, '千年苦修').linkLb);
  // Takes this claim out of the arrays too, or the next test would find it among its own.
  await claimed();
  expect(achievement(view, '与天同寿').getBtn.visible).toBe(false);
});

test('gifts of the day and the week are taken once, and once more for an advert', async () => {
  const { platform } = await import('@/platform/platforms');
  client.App.ViewManager.open(ViewConst.ActivityMain, ActivityIds.DAILY);
  // Without adverts a gift opens the plain popup; with them, further down, it opens
  // DailyTaskActivePoint.
  platform.hasAdverts = () => false;
  const plain = await tapGift<ArenaRewardTips>('dayBar', 0, ViewConst.ArenaRewardTips);
  expect(plain.okBtn.label).toBe('领取');
  client.tap(plain.okBtn);
  const [asked, gained] = await claimed();
  expect([asked, gained.length]).toEqual([[[DAILY_REWARD_REQ, { tid: 1 }]], 1]);
  // The same gift again: it has been taken, so the button now merely confirms.
  expect((await tapGift<ArenaRewardTips>('dayBar', 0, ViewConst.ArenaRewardTips)).okBtn.label).toBe('确定');
  client.App.ViewManager.close(ViewConst.ArenaRewardTips);

  client.playHost('qq');
  const again = await tapGift<DailyTaskActivePoint>('dayBar', 0, ViewConst.DailyTaskActivePoint);
  expect([again.getBtn.label, again.receiveLb.visible]).toEqual(['再领一份', false]);
  client.tap(again.getBtn);
  // Type 2 asks for the second share of a gift already taken. The weekly gift below is first taken
  // by advert and goes out as type 1.
  expect((await claimed())[0]).toEqual([[DAILY_ADVERTISE_REWARD_REQ, { tid: 1, type: 2, ad: 1 }]]);

  const weekly = await tapGift<DailyTaskActivePoint>('weekBar', 0, ViewConst.DailyTaskActivePoint);
  client.tap(weekly.getBtn);
  expect((await claimed())[0]).toEqual([[DAILY_ADVERTISE_REWARD_REQ, { tid: 6, type: 1, ad: 1 }]]);
  const rest = await tapGift<DailyTaskActivePoint>('weekBar', 0, ViewConst.DailyTaskActivePoint);
  // The advert share is gone, so its button is off, but the plain share can still be had through
  // the label.
  expect([rest.getBtn.enabled, rest.receiveLb.visible]).toEqual([false, true]);
  client.tap(rest.receiveLb);
  expect((await claimed())[0]).toEqual([[DAILY_REWARD_REQ, { tid: 6 }]]);
  // With both shares taken the popup has to close by itself.
  expect(rest.isShow()).toBe(false);

  const isMarked = () => {
    const events = client.App.ViewManager.getOpenView<ActivityMainView>(ViewConst.ActivityMain)!;
    return (events.stripList.items.items as StripButton[])[0]!.effect;
  };
  // The mark is still there because another gift of the day waits; once gift 2 is taken as well,
  // it must go at the next draw.
  expect(isMarked()).toBe(true);
  await client.applyFunc(DAILY_REWARD_REQ, 2);
  client.draw();
  expect(isMarked()).toBe(false);
});

test('the next day its tasks begin anew, and coming to play counts again', async () => {
  const daily = () => client.App.ControllerManager.getControllerModel(ControllerConst.DailyTask);
  // Makes sure that something has been taken today, or the wait for an empty list would end at
  // once and prove nothing.
  expect(daily().dgs).not.toEqual([]);
  await playground.trouble('clock?hours=24');
  await client.until(() => !daily().dgs.length);
  // Of all tasks only the first is done on the new day, and the 10 points come from it.
  expect([
    daily().ad,
    daily()
      .dts.filter(({ f }) => f)
      .map(({ id }) => id),
  ]).toEqual([10, [1]]);
});

test('no advert is offered for a gift whose points have gone with the day', () => {
  const tell = (ad: number) => client.tell(ProtoType.DAILY_PUSH, { ad, avs: [] });
  // The gift needs 40 points, so a push of 40 just reaches it and a push of 0 takes it out of
  // reach while the popup stays open.
  const gift = { id: 2, num: 40, reward: [], isReceive: false, handler() {} };
  tell(40);
  const popup = client.App.ViewManager.open(ViewConst.DailyTaskActivePoint, gift) as DailyTaskActivePoint;
  expect(popup.getBtn.enabled).toBe(true);
  tell(0);
  expect(popup.getBtn.enabled).toBe(false);
});

test('the bar of the main quest goes when the quest is over', async () => {
  const { DailyTaskConfig } = await import('./dailytask/DailyTaskConfig');
  const [bar] = client.viewOf<HomeView>('HomeBase').realm.questGp.children;
  expect(bar!.visible).toBe(true);
  // Reports each mission as done and taken, and the next line names all chapters from 1, so three
  // rows would give [1, 2, 3]. Nothing is left for the bar to show.
  const update = DailyTaskConfig.mission.rows.map(({ id }) => ({ id, f: 1, g: 1 }));
  const cg = DailyTaskConfig.main.rows.map((_row, index) => index + 1);
  client.tell(ProtoType.MISSION_PUSH, { c: cg.length, cg, update });
  expect(bar!.visible).toBe(false);
});
