/*
 * Plays the server's part and checks how events pass from its records into their models and on to
 * hubs, tabbed screens, popups, lists and home icons. A few sample events are registered once, and
 * `server` or `list` then feeds them records and runs a frame before the test looks at models and
 * views. The clock is manual, so countdowns and ends come when a test advances it. Configuration,
 * stored values, open views and models are set up anew before each test, while the registered
 * modules and `held` are shared.
 */
import '@test/theme';
import '@/common/components';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { ActEnterConfig, EntryId, HomeActEnterType } from '@/common/activity/ActEnterConfig';
import { ActivityBaseView } from '@/common/activity/ActivityBaseView';
import { ActivityConst } from '@/common/activity/ActivityConst';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ActivityPage } from '@/common/activity/ActivityPage';
import { ActivityUtil } from '@/common/activity/ActivityUtil';
import { activity } from '@/common/activity/activity';
import { HomeActView } from '@/common/activity/HomeActView';
import { TabbedActivityView } from '@/common/activity/TabbedActivityView';
import { hasTierToClaim, tierRows } from '@/common/activity/tiers';
import { isAnniversary } from '@/common/frame/anniversary';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { clock } from '@/engine/clock';
import { stage } from '@/engine/Stage';
import { Label } from '@/engine/ui/Label';
import { pictures } from '@/engine/ui/pictures';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { type MessageName, ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { Countdown } from '@/framework/module/Countdown';
import { Modules } from '@/framework/module/Modules';
import { RequestQueue } from '@/framework/module/RequestQueue';
import { services } from '@/framework/services';
import { tr } from '@/framework/tr';
import { LayerManager } from '@/framework/view/layers';
import { FunctionID } from '@/platform/FunctionID';
import { platform } from '@/platform/platforms';
import { ActivityController } from './ActivityController';
import type { ActivityBody } from './ActivityModel';

/**
 * The new names tell the part that an id plays here: TIERS has rewards to claim, NEWS glows and is
 * loaded, OFFER has a countdown, FESTIVAL and JUBILEE have tabs. The two that keep their names
 * share one module.
 */
const {
  CHARGESTONE: TIERS,
  TunnelEver: NEWS,
  ACCUMULATEACT: OFFER,
  CBLingGen,
  CBJingShi,
  Springtide: FESTIVAL,
  Anniversary: JUBILEE,
} = ActivityIds;
const { ChargeStone, WonderfulAct, ActivityMain } = ViewConst;
const { one, more } = HomeActEnterType;

class Page extends ActivityPage {
  readonly timeLb = new Label();

  override open(...args: unknown[]): void {
    super.open(...args);
    // Text 1 stands while the event runs and text 2 once it is over; the test of the shown time
    // compares the label with both.
    this.showTime(this.timeLb, { textId: 1, endText: 2 });
  }
}
class OtherPage extends ActivityPage {}

/**
 * Stands for something outside the event that its red dot depends on. Tests count its calls to
 * learn whether the dot was worked out or remembered.
 */
const held = { count: vi.fn(() => 0) };

const events = [
  activity({
    name: 'ChargeStone',
    ids: [TIERS],
    page: { ChargeStone: Page },
    state: { r: 0, hasGot: [] as number[] },
    texts: { reward: tierRows },
    requests: { ACT_ACCRECHARGE_REQ: { body: (id: number) => ({ id }), claims: 'hasGot' } },
    // With the tiers 10 and 50 of TIER_RECORD, r = 0 leaves this dark and r = 20 lights it,
    // because tier 10 is reached and not yet in hasGot.
    red: ({ state, texts }) => hasTierToClaim(texts.reward, state.r, state.hasGot),
    darkAtEnd: true,
  }),
  activity({
    name: 'TunnelEver',
    ids: [NEWS],
    page: { CulRebateActView: Page },
    isNewsworthy: true,
    load: 'PEACH_GETDRAWS_REQ',
    requests: { PEACH_GETDRAWS_REQ: {} },
  }),
  activity({
    name: 'AccumulateAct',
    ids: [OFFER],
    popups: { QQBlueTipsView: Page },
    state: { cd: new Countdown() },
    // The offer can go before its event does: with 600 seconds for the event and 30 for cd, isShow
    // turns false after 30.
    show: ({ state }) => ({ cd: state.cd.seconds(), isShow: state.cd.left() > 0 }),
  }),
  activity({
    name: 'Springtide',
    ids: [FESTIVAL],
    screens: { SpringtideMainView: TabbedActivityView },
    look: { title: 'festival_png' },
    state: { waiting: 0, points: 0, gained: 0 },
    requests: { ACT_SEASONPASS_TASK_REQ: { body: (tid: number) => ({ tid }) } },
    // Works out the gain from the state before the record. The list of a login is left out, or a
    // first record with 5 points would count as a gain of 5; a later 9 gives 9 - 5 = 4.
    taken: ({ state }, _body, messageId, before) => {
      if (messageId !== ProtoType.ACTIVITY_LOADOPERATE_RES) state.gained = state.points - before.points;
    },
    popups: { SpringtideDrawTotalView: Page },
    // Daily and weekly share one page, so their ids 1 and 2 are what tells them apart when the
    // screen is opened at a tab.
    tabs: ({ state }) => [
      { name: 'login', icon: '', page: { SpringtideLoginView: Page }, isRed: state.waiting > 0 },
      { name: 'daily', icon: '', page: { SpringtideTaskView: Page }, id: 1 },
      { name: 'weekly', icon: '', page: { SpringtideTaskView: Page }, id: 2 },
      { name: 'shop', icon: '', page: { SpringtideShopView: OtherPage } },
    ],
  }),
  activity({
    name: 'Anniversary',
    ids: [JUBILEE],
    screens: { SummerFairMainView: TabbedActivityView },
    popups: { SpringtideDrawTotalView: Page, SummerFairRatioView: Page },
    look: { title: 'jubilee_png' },
    own: { isTicked: false },
    isAnniversary: true,
    closesAtEnd: ['SummerFairRatioView'],
    // The model is read for the sake of the reading: its notifications then make the red dot be
    // asked again. The number itself comes from held.count.
    red: () => App.ControllerManager.getControllerModel(ControllerConst.Activity) && held.count(),
    // The draw tab drops out at the end, which makes the shop the first and sole tab while the
    // page of the draw may still be open.
    tabs: (event) => [
      ...(event.isEnd() ? [] : [{ name: 'draw', page: { SummerFairDrawView: Page } }]),
      { name: 'shop', page: { SummerFairShopView: OtherPage } },
    ],
  }),
  activity({
    name: 'BeastMasterAct',
    ids: [CBLingGen, CBJingShi],
    page: { ConRebateActView: Page },
    state: { n: 0 },
    closesAtEnd: ['ConRebateActView'],
    red: ({ state }) => state.n,
  }),
];

// Loads resolve at once with nothing, so no test waits for a picture.
pictures.load = () => Promise.resolve(undefined);
// From here on time stands still between calls of frame and advance, which makes the seconds in
// the tests exact.
clock.manual();
stage.addChild(LayerManager.GAME, LayerManager.UI_Main, LayerManager.UI_Popup);
// Registration happens once for the whole run; resetModel gives each test fresh models without
// registering again.
Modules.getInstance().add({ name: 'Activity', controller: ActivityController }, ...events);
Modules.getInstance().register();

/**
 * The parameter `more` hides the entrance type of the same name here. It is spread last, so its
 * fields would win over id and enter.
 */
const enterRow = (id: number, enter: number, more: object = {}) => ({ [id]: { id, enter, ...more } });
/**
 * Takes the place of the platform's local storage and is emptied before each test.
 */
const memory = new Map<string, string>();

beforeEach(() => {
  // The hub holds NEWS before TIERS by their index, and OFFER has an entrance of its own that
  // comes before the hub. FESTIVAL, JUBILEE and the two ids of the shared module have no entrance,
  // which the test of the list relies on.
  ActEnterConfig.initConfig({
    entries_enter: {
      [EntryId.WONDERFUL]: { type: more, img: 'hub_png', jump: EntryId.WONDERFUL, index: 2 },
      7: { type: one, jump: OFFER, index: 1, time: 1 },
    },
    entries_activity: {
      ...enterRow(TIERS, EntryId.WONDERFUL, { index: 2, img: 'tiers_png' }),
      ...enterRow(NEWS, EntryId.WONDERFUL, { index: 1, img: 'news_png' }),
      ...enterRow(OFFER, 7, { img: 'offer_png' }),
    },
  });
  App.readyNotify = true;
  // Assigned anew each time because the test of the store reviews puts its own function here and
  // doesn't take it back.
  services.hasFeature = () => false;
  memory.clear();
  vi.spyOn(platform, 'getLocalDataByKey').mockImplementation((key) => memory.get(key));
  // Values are kept as strings, so a test that reads them back has to compare with '2' and not 2.
  vi.spyOn(platform, 'saveLocalData').mockImplementation((key, value) => void memory.set(key, String(value)));
  // Views go before the models that they show are replaced, so that no view of the last test is
  // left holding an old event.
  App.ViewManager.closeAll();
  App.ControllerManager.resetModel();
});

/** The server says something. */
function server(name: MessageName, body: object): void {
  // State 200 is a success. The claim tests use 300 for a refusal.
  const head = { protoType: ProtoType[name], state: 200 };
  App.MessageCenter.dispatch(ProtoType[name], { head, body });
  // Gives views that follow on the next frame their chance, so that callers can look at them right
  // away.
  clock.frame();
}

/** The server names all events that there are. */
function list(...records: ActivityBody[]): void {
  // Goes straight to the model instead of dispatching a message. An event that exists but isn't
  // among the records gets removed, so a test has to name again what should stay; without any
  // record nothing changes.
  App.ControllerManager.getControllerModel(ControllerConst.Activity).initActivityData({ list: records });
  clock.frame();
}

const isOpen = (viewId: number) => App.ViewManager.isOpen(viewId);
/**
 * The model of a registered event is there before the server has named the event and after its
 * removal; isExist tells the difference. That is why the result can be taken as present.
 */
const eventOf = (id: number) => ActivityUtil.getActivityModelById(id)!;
const buttons = (viewId: number = WonderfulAct) => {
  // Hubs, the list of events and tabbed screens all keep their buttons in a stripList, which the
  // cast reaches. The view must be open.
  const hub = App.ViewManager.getOpenView(viewId) as unknown as {
    stripList: { items: { items: unknown[] } };
  };
  return hub.stripList.items.items as { id: number; isSelect: boolean; effect: boolean }[];
};

/**
 * Has tiers at 10 and 50 and 600 seconds left. It leaves out r on purpose of its users: a fresh
 * run then starts at 0, while a repeated record in the same run keeps what was there.
 */
const TIER_RECORD = { id: TIERS, rs: 600, atmp: { name: 'tiers', reward: '10,1:1|50,2:1' } };

/**
 * The target is the threshold of a tier, such as 10, and travels as the id in the body of the
 * request.
 */
const claim = (target: number) =>
  App.ControllerManager.applyFunc(ControllerConst.ChargeStone, ProtoType.ACT_ACCRECHARGE_REQ, target)!;

describe('an event while its hub is open', () => {
  test('appears, changes, ends and disappears', () => {
    list({ id: NEWS, rs: 600, atmp: { name: 'news' } });
    App.ViewManager.open(WonderfulAct);
    server('ACTIVITY_START_PUSH', TIER_RECORD);
    // The buttons follow the configured index, 1 for NEWS and 2 for TIERS. A start also sets
    // firstLoginRedNum to 1, yet TIERS, which isn't declared newsworthy, stays dark.
    expect(buttons().map(({ id, effect }) => [id, effect])).toEqual([
      [NEWS, false],
      [TIERS, false],
    ]);

    // A refresh may carry just what has changed; name and tiers stay from the start. The 20
    // reaches the tier at 10 but not the one at 50.
    server('ACTIVITY_REFRESH_PUSH', { id: TIERS, r: 20 });
    expect(buttons().at(-1)!.effect).toBe(true);

    // Opening a hub that is already open turns it to the page of the given event.
    App.ViewManager.open(WonderfulAct, TIERS);
    expect([isOpen(ChargeStone), eventOf(TIERS).isEnd()]).toEqual([true, false]);
    server('ACTIVITY_END_PUSH', { id: TIERS });
    // An end alone leaves the page open, so that the player can still see it; the removal below is
    // what closes it.
    expect([isOpen(ChargeStone), eventOf(TIERS).isEnd()]).toEqual([true, true]);

    server('ACTIVITY_REMOVE_PUSH', { id: TIERS });
    // With the chosen event gone, the hub selects the first that is left.
    expect([isOpen(ChargeStone), buttons().map(({ id, isSelect }) => [id, isSelect])]).toEqual([
      false,
      [[NEWS, true]],
    ]);
    // The last event takes the hub with it, as there is no page left to show.
    server('ACTIVITY_REMOVE_PUSH', { id: NEWS });
    expect(isOpen(WonderfulAct)).toBe(false);
  });

  test('is gone when the server no longer names it after a lost connection', () => {
    list(TIER_RECORD, { id: NEWS, rs: 600, atmp: {} });
    App.ViewManager.open(WonderfulAct, TIERS);
    // Leaves out TIERS, which counts as its removal and closes its page.
    list({ id: NEWS, rs: 600, atmp: {} });
    // A list without any event says nothing of them.
    list();
    // NEWS still exists after the empty list, because initActivityData returns before it compares
    // any ids.
    expect([isOpen(ChargeStone), eventOf(TIERS).isExist, eventOf(NEWS).isExist]).toEqual([
      false,
      false,
      true,
    ]);
  });

  test('opens nothing when it is gone', () => {
    const logged = vi.spyOn(console, 'error').mockImplementation(() => {});
    // This popup belongs to OFFER, which no list has named here. Refusing to open is a normal
    // outcome, so nothing may be logged either.
    App.ViewManager.open(ViewConst.QQBlueTipsView);
    expect([isOpen(ViewConst.QQBlueTipsView), logged.mock.calls]).toEqual([false, []]);
    logged.mockRestore();
  });

  // The two ways in which a run finishes: a list that leaves the event out, which removes it, and
  // an end push, after which it still exists.
  test.each<[string, () => void]>([
    ['was gone', () => list({ id: NEWS, rs: 600, atmp: {} })],
    ['was over', () => server('ACTIVITY_END_PUSH', { id: TIERS })],
  ])(
    'that %s keeps nothing of its last run when a lost connection has kept the news of the next',
    (_case, finish) => {
      list({ ...TIER_RECORD, r: 20 });
      // The same run goes on, so the r = 20 of the record before survives one without r and the
      // tier at 10 stays lit.
      list(TIER_RECORD);
      expect(eventOf(TIERS).getActEff()).toBe(true);
      finish();
      // No start push arrives in between, as if it had been lost with the connection. The list
      // alone has to begin the new run with r = 0, or the old 20 would light the tier again.
      list(TIER_RECORD);
      expect(eventOf(TIERS).getActEff()).toBe(false);
    },
  );
});

test('what is new glows until the player has looked at it, but for the rest of the session once it has started', () => {
  list({ id: NEWS, rs: 600, atmp: {} }, TIER_RECORD);
  const news = eventOf(NEWS);
  // Does by hand what the first login of a day does to events.
  news.setUnseen();
  expect(news.getActEff()).toBe(true);
  const told = vi.spyOn(news, 'notify');
  App.ViewManager.open(WonderfulAct, NEWS);
  expect([news.getActEff(), memory.get(`activity_${NEWS}`)]).toEqual([false, '2']);
  // Looking tells just this one change, which HubView.updateByModel skips; otherwise a hub would
  // refresh because of its own looking.
  expect(told.mock.calls).toEqual([[ActivityConst.CHOOSE_ACT_CHILD]]);

  // A start sets firstLoginRedNum to 1, and looking at the page doesn't take that back. The glow
  // therefore outlasts the second opening.
  server('ACTIVITY_START_PUSH', { id: NEWS });
  App.ViewManager.open(WonderfulAct, NEWS);
  expect(news.getActEff()).toBe(true);
});

test('an event is over once it is gone, or after an end that the server has named; a list still lets players in', () => {
  // The time left of an event for which the server has named no end.
  const endless = Number.POSITIVE_INFINITY;
  // Each row has the message, its body, the seconds left afterwards and whether players are let
  // in. The rows build on one another: a list after an end gives 0 seconds but opens, while a
  // refresh with rs 60 after an end brings back 60 seconds but doesn't open.
  const story = [
    ['ACTIVITY_LOADOPERATE_RES', {}, endless, true],
    ['ACTIVITY_END_PUSH', {}, 0, false],
    ['ACTIVITY_START_PUSH', {}, endless, true],
    ['ACTIVITY_END_PUSH', { rs: 60 }, 0, false],
    ['ACTIVITY_RESET_PUSH', {}, endless, true],
    ['ACTIVITY_END_PUSH', {}, 0, false],
    ['ACTIVITY_LOADOPERATE_RES', {}, 0, true],
    ['ACTIVITY_LOADOPERATE_RES', { rs: 0 }, 0, true],
    ['ACTIVITY_RESET_PUSH', {}, endless, true],
    ['ACTIVITY_END_PUSH', {}, 0, false],
    ['ACTIVITY_REFRESH_PUSH', { rs: 60 }, 60, false],
    ['ACTIVITY_RESET_PUSH', {}, 60, true],
    ['ACTIVITY_END_PUSH', {}, 0, false],
    ['ACTIVITY_REFRESH_PUSH', { rs: 60 }, 60, false],
    ['ACTIVITY_START_PUSH', {}, endless, true],
    ['ACTIVITY_END_PUSH', {}, 0, false],
    ['ACTIVITY_LOADOPERATE_RES', { rs: 60 }, 60, true],
    ['ACTIVITY_REMOVE_PUSH', {}, 0, false],
  ] as const;
  const known = story.map(([message, body]) => {
    const record = { id: NEWS, ...body };
    // The three forms in which records arrive: a full list goes to the model, a reset wraps its
    // records in a list, and the other messages carry one record bare.
    if (message === 'ACTIVITY_LOADOPERATE_RES') list(record);
    else server(message, message === 'ACTIVITY_RESET_PUSH' ? { list: [record] } : record);
    const event = eventOf(NEWS);
    // isEnd is asked first, so an event that is over counts as 0 whatever its countdown would say.
    const left = event.isEnd() ? 0 : event.actData!.getActivityLeftCD();
    return [message, body, left, ActivityUtil.isActOpen(NEWS, false)];
  });
  // Results repeat message and body, so a mismatch shows at which step the story went wrong.
  expect(known).toEqual(story);
});

// A start with 10 seconds left of the old run begins a new one and drops the 20; with 11 left it
// merely prolongs the run. A reset keeps the 20 even with 1 second left.
test.each([
  ['ACTIVITY_START_PUSH', 10, 0],
  ['ACTIVITY_START_PUSH', 11, 20],
  ['ACTIVITY_RESET_PUSH', 1, 20],
] as const)('%s with %i seconds left of a run leaves %i recharged', (push, rs, recharged) => {
  list({ ...TIER_RECORD, rs, r: 20 });
  // Has no r, so whatever is recharged afterwards comes from the old state.
  const record = { id: TIERS, rs: 600 };
  server(push, push === 'ACTIVITY_RESET_PUSH' ? { list: [record] } : record);
  const { state, actData } = eventOf(TIERS);
  expect([state.r, actData!.getActivityLeftCD()]).toEqual([recharged, 600]);
});

test('a reset that opens an event again after its end leaves what the player has in it', () => {
  list({ ...TIER_RECORD, r: 20 });
  server('ACTIVITY_END_PUSH', { id: TIERS });
  // Here the reset differs from a list, which after an end would start the event at r = 0.
  server('ACTIVITY_RESET_PUSH', { list: [{ id: TIERS, rs: 60 }] });
  expect([eventOf(TIERS).isEnd(), eventOf(TIERS).state.r]).toEqual([false, 20]);
});

test('what is wrong with one event costs the others nothing', () => {
  const logged = vi.spyOn(console, 'error').mockImplementation(() => {});
  // Throws from within the update of one event, which guard has to catch and log without stopping
  // the loop over the records.
  const broken = vi.spyOn(eventOf(TIERS), 'updateActivityByServer').mockImplementation(() => {
    throw new Error('broken record');
  });
  // The null is filtered out before any id is read, so it causes no error. The one that is logged
  // comes from TIERS.
  list(TIER_RECORD, null as never, { id: NEWS, rs: 600, atmp: {} });
  expect([eventOf(NEWS).isExist, logged.mock.calls.length]).toEqual([true, 1]);
  broken.mockRestore();
  logged.mockRestore();

  const taken = vi.spyOn(eventOf(FESTIVAL).record, 'taken');
  list({ id: FESTIVAL, points: 5, miss: null });
  // Fields that are null are dropped before `taken` gets the body as its second argument, so miss
  // isn't there.
  expect(taken.mock.calls[0]![1]).toEqual({ id: FESTIVAL, points: 5 });
});

test('an event is loaded when it is listed, reset or started, and never while the server lacks it', () => {
  // Each request is given up at once, so none stays waiting and holds back the next load.
  const send = vi.spyOn(RequestQueue.getInstance(), 'send').mockImplementation((_, __, { lose }) => lose());
  list(TIER_RECORD);
  // TIERS declares no load, so its beginning sends nothing.
  expect(send).not.toHaveBeenCalled();
  list({ id: NEWS, rs: 600, atmp: {} });
  server('ACTIVITY_RESET_PUSH', { list: [{ id: NEWS }] });
  server('ACTIVITY_START_PUSH', { id: NEWS });
  // One load each for the list, the reset and the start, since all three pass through the same
  // beginning.
  expect(send).toHaveBeenCalledTimes(3);
  server('ACTIVITY_REFRESH_PUSH', { id: NEWS });
  server('ACTIVITY_REMOVE_PUSH', { id: NEWS });
  // A refresh and a removal update the event without beginning it, so the count stays at 3.
  expect(send).toHaveBeenCalledTimes(3);
});

test('a claim marks its tier when the reply lacks the list, and a second tap sends nothing', async () => {
  list({ ...TIER_RECORD, r: 20 });
  const sent: { body: unknown; take: (reply: object) => void }[] = [];
  // Keeps the requests unanswered until the test calls take, which leaves time for a second tap.
  vi.spyOn(RequestQueue.getInstance(), 'send').mockImplementation(({ body }, _reply, { take }) => {
    sent.push({ body, take: take as never });
  });
  const showItems = vi.spyOn(services, 'showItems').mockImplementation(() => {});

  const first = claim(10);
  const second = claim(10);
  void claim(50);
  // Two taps on tier 10 make one request while the first is waiting; tier 50 is a claim of its
  // own.
  expect(sent.map(({ body }) => body)).toEqual([{ id: 10 }, { id: 50 }]);
  const ob = [{ k: 1, v: 1 }];
  // The reply has rewards but no hasGot, so the tier must be marked from the target of the
  // request.
  sent[0]!.take({ head: { protoType: -1, state: 200 }, body: { ob } });
  expect((await first).ok).toBe(true);
  expect(await second).toMatchObject({ ok: true, repeated: true });
  expect(eventOf(TIERS).state.hasGot).toEqual([10]);
  // Both taps got an answer, but the rewards are shown once.
  expect(showItems.mock.calls).toEqual([[ob]]);
  // A refusal leaves tier 50 unmarked.
  sent[1]!.take({ head: { protoType: -1, state: 300 }, body: {} });
  expect(eventOf(TIERS).state.hasGot).toEqual([10]);
  // Once the reply is in, nothing is waiting for tier 10 any more, and a new claim is sent again
  // as the third request.
  void claim(10);
  expect(sent.length).toBe(3);
  // What still waits would take in the next test's claim.
  sent[2]!.take({ head: { protoType: -1, state: 300 }, body: {} });
});

test('a claim whose reply comes too late marks its tier too, once', async () => {
  list({ ...TIER_RECORD, r: 60, hasGot: [10] });
  const send = vi.spyOn(RequestQueue.getInstance(), 'send').mockReturnValue();
  const answer = claim(50);
  // The third argument of send holds the callbacks with which the test decides the fate of the
  // request.
  const [, , waiting] = send.mock.lastCall!;
  // The caller learns that the request is lost, yet a late reply can still arrive through
  // takeLate.
  waiting.lose();
  expect(await answer).toMatchObject({ lost: true });
  const head = { protoType: ProtoType.ACT_ACCRECHARGE_RES, state: 200, len: 0, pid: 0, ver: 0 };
  // The same late reply comes twice; tier 50 must be in the list once, not twice.
  for (let replies = 0; replies < 2; replies++) waiting.takeLate({ head, body: {} });
  expect(eventOf(TIERS).state.hasGot).toEqual([10, 50]);
});

test('a claim that is answered only in the next run marks no tier there', () => {
  list({ ...TIER_RECORD, r: 60 });
  // Does nothing, so both claims stay unanswered until the loop below takes them from the recorded
  // calls.
  const send = vi.spyOn(RequestQueue.getInstance(), 'send').mockImplementation(({ body }) => void body);
  void claim(50);
  server('ACTIVITY_END_PUSH', { id: TIERS });
  // After the end this start begins a new run. Its r = 60 reaches both tiers, so a mark on 50
  // would be possible and has to come from the reply alone.
  server('ACTIVITY_START_PUSH', { ...TIER_RECORD, r: 60 });
  void claim(10);
  const head = { protoType: ProtoType.ACT_ACCRECHARGE_RES, state: 200, len: 0, pid: 0, ver: 0 };
  // Both replies succeed, but the one for 50 belongs to the run before and is dropped, which
  // leaves [10].
  for (const [, , { take }] of send.mock.calls) take({ head, body: {} });
  expect(eventOf(TIERS).state.hasGot).toEqual([10]);
});

test('several ids of one module are events of their own', () => {
  list(
    { id: CBLingGen, rs: 60, atmp: { name: 'roots' }, n: 1 },
    { id: CBJingShi, rs: 90, atmp: { name: 'stones' }, n: 2 },
  );
  server('ACTIVITY_REFRESH_PUSH', { id: CBLingGen, n: 5 });
  server('ACTIVITY_REMOVE_PUSH', { id: CBLingGen });
  const both = [eventOf(CBLingGen), eventOf(CBJingShi)];
  // A removal switches isExist off but leaves name and state readable, so n = 5 is still there.
  // The other id of the module is untouched.
  expect(both.map(({ actData, isExist, state }) => [actData?.name, isExist, state.n])).toEqual([
    ['roots', false, 5],
    ['stones', true, 2],
  ]);
});

test('an event with several pages shows one at a time and closes when it is taken away', () => {
  const { SpringtideMainView, SpringtideLoginView, SpringtideShopView } = ViewConst;
  list({ id: FESTIVAL, rs: 60, atmp: {} });
  ActivityUtil.openActivity(FESTIVAL);
  server('ACTIVITY_REFRESH_PUSH', { id: FESTIVAL, waiting: 1 });
  const marks = buttons(SpringtideMainView).map(({ effect }) => effect);
  // waiting = 1 lights the login tab alone, and that is enough for the event as a whole to glow.
  expect([isOpen(SpringtideLoginView), marks]).toEqual([true, [true, false, false, false]]);
  expect(eventOf(FESTIVAL).getActEff()).toBe(true);
  // The 2 is the id of a tab and selects weekly, although daily leads to the same page.
  App.ViewManager.open(SpringtideMainView, 2);
  expect(buttons(SpringtideMainView).filter(({ isSelect }) => isSelect)).toMatchObject([{ name: 'weekly' }]);
  // An event id followed by a view id opens the tab that has this page, and the page shown before
  // gives way.
  App.ViewManager.open(SpringtideMainView, FESTIVAL, SpringtideShopView);
  expect([isOpen(SpringtideLoginView), isOpen(SpringtideShopView)]).toEqual([false, true]);
  server('ACTIVITY_REMOVE_PUSH', { id: FESTIVAL });
  expect([SpringtideMainView, SpringtideShopView].map(isOpen)).toEqual([false, false]);
});

test('an event follows up on replies as on records, and its popups know it without being told', () => {
  list({ id: FESTIVAL, rs: 60, atmp: {}, points: 5 });
  expect(eventOf(FESTIVAL).state.gained).toBe(0);
  const head = { protoType: ProtoType.ACT_SEASONPASS_TASK_RES, state: 200 };
  // A plain reply, not an activity push, and its points go into the event too: 9 - 5 = 4 gained.
  App.MessageCenter.dispatch(head.protoType, { head, body: { points: 9 } });
  expect(eventOf(FESTIVAL).state.gained).toBe(4);
  server('ACTIVITY_REFRESH_PUSH', { id: FESTIVAL, points: 10 });
  expect(eventOf(FESTIVAL).state.gained).toBe(1);

  // The 7 isn't the id of the event to show. Two events declare this popup, and the popup settles
  // on FESTIVAL, the one that the server has listed.
  const popup = App.ViewManager.open(ViewConst.SpringtideDrawTotalView, 7) as Page;
  expect([popup.isShow(), popup.event.id]).toEqual([true, FESTIVAL]);
});

test('a popup of several events shows the one that it is opened for', () => {
  list({ id: FESTIVAL, rs: 60, atmp: {} }, { id: JUBILEE, rs: 60, atmp: {} });
  const shown = (id: number) =>
    (App.ViewManager.open(ViewConst.SpringtideDrawTotalView, id) as Page).event.id;
  expect([JUBILEE, FESTIVAL].map(shown)).toEqual([JUBILEE, FESTIVAL]);
});

test('a red dot is asked again only when its event or what that asks has changed', () => {
  // Sends isTicked both bare and inside own; neither may reach the event's own values, as the last
  // check shows.
  list({ id: JUBILEE, rs: 60, atmp: {}, isTicked: true, own: { isTicked: true } });
  const event = eventOf(JUBILEE);
  // The first asking works the number out and remembers it.
  event.getRedNum();
  const told = vi.spyOn(event, 'notify');
  held.count.mockClear().mockReturnValue(2);
  // The count would now be 2, but nothing has announced a change, so the remembered 0 is returned
  // without a call.
  expect([event.getRedNum(), held.count.mock.calls.length]).toEqual([0, 0]);
  const heard = App.ControllerManager.getControllerModel(ControllerConst.Activity);
  heard.notify();
  expect(event.getRedNum()).toBe(2);
  heard.notify();
  clock.frame();
  // Two notifications before the frame end in a single message that the red dot has changed.
  expect(told.mock.calls).toEqual([[ActivityConst.ACTIVITY_RED_CHANGED]]);
  expect(event.own).toEqual({ isTicked: false });
});

test('an event that another account has replaced works out no red dot any more', () => {
  list({ id: JUBILEE, rs: 60, atmp: {}, isTicked: true });
  const event = eventOf(JUBILEE);
  event.getRedNum();
  // Leaves the old event with a red dot to work out on the next frame, which the reset must call
  // off.
  App.ControllerManager.getControllerModel(ControllerConst.Activity).notify();
  App.ControllerManager.resetModel();
  held.count.mockClear();
  clock.frame();
  expect([eventOf(JUBILEE) === event, held.count.mock.calls.length]).toEqual([false, 0]);
});

test('when its time runs out, the page of a tab that goes stays, screens that end with it close, and the festive look goes', () => {
  const { SummerFairMainView, SummerFairDrawView, SummerFairShopView, SummerFairRatioView } = ViewConst;
  const shown = () => [
    ...[SummerFairDrawView, SummerFairShopView, SummerFairRatioView].map(isOpen),
    isAnniversary(),
  ];
  list({ id: JUBILEE, rs: 60, atmp: {} });
  App.ViewManager.open(SummerFairMainView);
  App.ViewManager.open(SummerFairRatioView);
  clock.advance(59_000);
  // With 59 of 60 seconds gone, the draw page, the popup and the festive look are all still there.
  expect(shown()).toEqual([true, false, true, true]);
  clock.advance(1000);
  // The draw page stays though its tab is gone. The popup closes because closesAtEnd names it.
  expect(shown()).toEqual([true, false, false, false]);
});

test('after its end only an event whose screen still opens lets players in, and glows unless its record says otherwise', () => {
  list(
    { id: CBLingGen, rs: 60, atmp: {}, n: 1 },
    { id: FESTIVAL, rs: 60, atmp: {}, waiting: 1 },
    { ...TIER_RECORD, rs: 60, r: 10 },
  );
  const shown = () =>
    [CBLingGen, FESTIVAL, TIERS].map((id) => [eventOf(id).getActEff(), ActivityUtil.isActOpen(id)]);
  expect(shown()).toEqual([
    [true, true],
    [true, true],
    [true, true],
  ]);
  clock.advance(60_000);
  // The single page of CBLingGen closes at the end, so that event neither opens nor glows.
  // FESTIVAL keeps both, and TIERS still opens but is dark because of darkAtEnd.
  expect(shown()).toEqual([
    [false, false],
    [true, true],
    [false, true],
  ]);
});

test('a server key reaches neither the workings of an event nor its accessors', () => {
  // JSON.parse makes `__proto__` an ordinary key of the object, which an object literal would not;
  // that is how such a key arrives from a server.
  const bad = JSON.parse(
    '{"name":"x","notify":"x","getShowData":1,"constructor":1,"__proto__":{"polluted":1}}',
  );
  list({ ...TIER_RECORD, ...bad, id: TIERS });
  const event = eventOf(TIERS);
  // The name comes from atmp and not from the bare key, and getShowData can still be called.
  expect([event.actData!.name, event.getShowData().isShow]).toEqual(['tiers', true]);
  expect('polluted' in event.state).toBe(false);
});

describe('the home screen', () => {
  const home = new HomeActView();
  const icons = () => home.list.items.items as { img: string; cd?: number; showEff: boolean }[];

  beforeEach(() => {
    LayerManager.GAME.addChild(home);
  });

  test('has an icon for each event or for a whole hub, which follow the events', () => {
    list(TIER_RECORD, { id: OFFER, rs: 600, cd: 30, atmp: {} });
    clock.advance(16);
    // OFFER comes first with index 1. TIERS has no icon of its own but is behind that of the hub.
    expect(icons().map(({ img, cd, showEff }) => [img, cd, showEff])).toEqual([
      ['offer_png', 30, false],
      ['hub_png', undefined, false],
    ]);
    server('ACTIVITY_REFRESH_PUSH', { id: TIERS, r: 10 });
    clock.advance(16);
    // One lit event is enough to light the icon of its hub.
    expect(icons()[1]!.showEff).toBe(true);
  });

  test('takes an offer away when its countdown has run out', () => {
    list({ id: OFFER, rs: 600, cd: 30, atmp: {} });
    clock.advance(16);
    expect(icons()).toHaveLength(1);
    // Runs past the 30 seconds of cd, while the event itself has 600.
    clock.advance(31_000);
    expect(icons()).toEqual([]);
  });

  test.each([
    ['a store reviews the game', FunctionID.WEIXIN_EXAMINE_VERIFY_SERVER, []],
    ['another store does', FunctionID.IOS_EXAMINE_VERIFY_SERVER, ['review_png']],
  ])('offers little while %s', (_, feature, shown) => {
    // Replaces the entrances of the set-up, so that neither the hub nor an offer can add an icon.
    ActEnterConfig.initConfig({ entries_enter: { 10001: { type: one, img: 'review_png' } } });
    list(TIER_RECORD);
    clock.advance(16);
    // The host may say so only now.
    services.hasFeature = (id) => id === feature;
    services.featureSwitched();
    clock.advance(16);
    expect(icons().map(({ img }) => img)).toEqual(shown);
  });
});

test('the list holds what has no entrance, behind the three rows that are always there', () => {
  list(
    { id: CBLingGen, rs: 60, atmp: { name: 'second', order: 2 } },
    { id: CBJingShi, rs: 60, atmp: { name: 'first', order: 1 } },
    TIER_RECORD,
  );
  const { DAILY, SWEEP, RECOVERY } = ActivityIds;
  const ids = ActivityUtil.getActivityList().map(({ actId }) => actId);
  // The rows from the server follow their order, so the one with 1 comes before the one with 2.
  // TIERS is missing because it has an entrance.
  expect(ids).toEqual([DAILY, SWEEP, RECOVERY, CBJingShi, CBLingGen]);
  const workOut = vi.spyOn(ActivityUtil, 'getActivityList');
  App.ViewManager.open(ActivityMain);
  // For the first light, for the opening and for the refresh that follows it, not for each button.
  expect(workOut).toHaveBeenCalledTimes(3);
  expect(isOpen(ViewConst.ConRebateActView)).toBe(true);
  clock.advance(60_000);
  expect(isOpen(ViewConst.ConRebateActView)).toBe(false);
  // The open list takes in an event that starts again and shows its page without being opened
  // anew.
  server('ACTIVITY_START_PUSH', { id: CBJingShi, rs: 60 });
  expect(isOpen(ViewConst.ConRebateActView)).toBe(true);
});

test('a hub opens on any race of a group, behind the one button of the group', () => {
  ActEnterConfig.initConfig({
    entries_enter: { [EntryId.WONDERFUL]: { type: more } },
    entries_activity: {
      ...enterRow(CBLingGen, EntryId.WONDERFUL, { group: 1 }),
      ...enterRow(CBJingShi, EntryId.WONDERFUL, { group: 1 }),
    },
  });
  expect([ActivityUtil.hasAct(), ActivityUtil.isActExist(CBJingShi)]).toEqual([false, false]);
  list({ id: CBLingGen, rs: 60, atmp: {} }, { id: CBJingShi, rs: 60, atmp: {} });
  expect([ActivityUtil.hasAct(), ActivityUtil.isActExist(CBJingShi)]).toEqual([true, true]);
  const shown = () => (App.ViewManager.getOpenView(ViewConst.ConRebateActView) as Page).event.id;
  App.ViewManager.open(WonderfulAct, CBJingShi);
  // Two events, one button: withMember puts the chosen race in place of the one that the button
  // would otherwise lead to.
  expect([shown(), buttons().map(({ isSelect }) => isSelect)]).toEqual([CBJingShi, [true]]);
  server('ACTIVITY_REMOVE_PUSH', { id: CBJingShi });
  // The chosen race no longer exists, so the button falls back to the race that is left.
  expect(shown()).toBe(CBLingGen);
});

test('a hub turns to its first event when the chosen race of a group is taken away', () => {
  ActEnterConfig.initConfig({
    entries_enter: { [EntryId.WONDERFUL]: { type: more } },
    entries_activity: {
      ...enterRow(NEWS, EntryId.WONDERFUL, { index: 1 }),
      ...enterRow(CBLingGen, EntryId.WONDERFUL, { group: 1, index: 2 }),
      ...enterRow(CBJingShi, EntryId.WONDERFUL, { group: 1, index: 2 }),
    },
  });
  list(...[NEWS, CBLingGen, CBJingShi].map((id) => ({ id, rs: 60, atmp: {} })));
  const chosen = () => buttons().find(({ isSelect }) => isSelect)?.id;
  App.ViewManager.open(WonderfulAct, CBLingGen);
  expect(chosen()).toBe(CBLingGen);
  server('ACTIVITY_REMOVE_PUSH', { id: CBLingGen });
  // The hub turns to NEWS, its first button, and not to the other race. There are still 2 buttons,
  // as the group lives on with CBJingShi.
  expect([chosen(), buttons().length]).toEqual([NEWS, 2]);
});

test('a jump to a hub says so when that has nothing to show', () => {
  const toast = vi.spyOn(services, 'toast').mockReturnValue();
  const jumped = () => {
    ViewMapUtils.jumpToDlg(EntryId.WONDERFUL);
    // The toasts add up over both jumps, so the second 1 means that the successful jump said
    // nothing.
    return [isOpen(WonderfulAct), toast.mock.calls.length];
  };
  expect(jumped()).toEqual([false, 1]);
  list({ id: NEWS, rs: 600, atmp: {} }, TIER_RECORD);
  expect(jumped()).toEqual([true, 1]);
  toast.mockRestore();
});

test('a hub that is opened at a page opens no other, and that one once', () => {
  list({ id: NEWS, rs: 600, atmp: {} }, TIER_RECORD);
  // The spy lets the calls through, so the views really open.
  const opened = vi.spyOn(App.ViewManager, 'open');
  for (const id of [TIERS, NEWS]) {
    App.ViewManager.open(WonderfulAct, id);
    // Leaves time for a belated second opening to show up in the calls.
    clock.advance(100);
  }
  // Copied first, since restoring the spy may clear what it has recorded.
  const calls = [...opened.mock.calls];
  opened.mockRestore();
  expect(calls).toEqual([
    [WonderfulAct, TIERS],
    [ChargeStone, TIERS],
    [WonderfulAct, NEWS],
    [ViewConst.CulRebateActView, NEWS],
  ]);
});

test('a page that closes while its event runs is there again, but one that fails is tried once', () => {
  list(TIER_RECORD);
  App.ViewManager.open(WonderfulAct);
  App.ViewManager.close(ChargeStone);
  // The page comes back on a later frame, not within the call that closes it.
  clock.frame();
  expect(isOpen(ChargeStone)).toBe(true);

  const logged = vi.spyOn(console, 'error').mockImplementation(() => {});
  const failing = vi.spyOn(Page.prototype, 'open').mockImplementation(() => {
    throw new Error('a part is missing');
  });
  App.ViewManager.close(ChargeStone);
  // Long enough for many frames; a page that was tried again on each would be counted more than
  // once.
  clock.advance(100);
  const tries = failing.mock.calls.length;
  failing.mockRestore();
  logged.mockRestore();
  expect([tries, isOpen(ChargeStone)]).toEqual([1, false]);
  // The failure isn't held against the page for good: opening the hub at it tries again.
  App.ViewManager.open(WonderfulAct, TIERS);
  expect(isOpen(ChargeStone)).toBe(true);
});

test('the time that a screen shows follows the event', () => {
  list({ id: FESTIVAL, rs: 10, atmp: {} });
  const { timeLb } = App.ViewManager.open(ViewConst.SpringtideDrawTotalView, FESTIVAL) as Page;
  server('ACTIVITY_REFRESH_PUSH', { id: FESTIVAL, rs: 60 });
  // Beyond the first 10 seconds but within the new 60, so the label must still show the running
  // text.
  clock.advance(20_000);
  const running = timeLb.text;
  server('ACTIVITY_END_PUSH', { id: FESTIVAL });
  clock.advance(1000);
  expect([running, timeLb.text]).toEqual([tr(1), tr(2)]);
});

test('the window of an event outlasts a prolongation, but not an end', () => {
  list({ ...TIER_RECORD, rs: 2 });
  const frame = LayerManager.UI_Main.addChild(new ActivityBaseView());
  const close = vi.fn(() => frame.removeFromParent());
  frame.setCloseHandler(close);
  frame.setModel(eventOf(TIERS));
  // Prolongs the event before its 2 seconds are up; the 5 seconds that follow would otherwise have
  // closed the window.
  server('ACTIVITY_REFRESH_PUSH', { id: TIERS, rs: 60 });
  clock.advance(5000);
  expect(close).not.toHaveBeenCalled();
  server('ACTIVITY_END_PUSH', { id: TIERS });
  // A little over a second, which gives a check that runs once a second time to notice the end.
  clock.advance(1100);
  expect(close).toHaveBeenCalledOnce();
});
