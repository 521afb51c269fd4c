/*
 * Sends a `GameTour` through a small arena screen whose buttons come from `fill`, and compares
 * what was tapped, opened, missed and noted. A finger's event goes to the mocked canvas, from
 * there through `touches` to the buttons, and these write to `taps`. Since `fill` runs again when
 * the screen is created anew, state kept outside it decides what a reopened screen still offers.
 * The tests share `taps`, `fill`, `isDecided` and the view manager, so they must run one after
 * another.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Touches } from '@test/Touches';
import { clock } from '@/engine/clock';
import { stage } from '@/engine/Stage';
import { Cell } from '@/engine/ui/Cell';
import { List } from '@/engine/ui/List';
import { PlainButton } from '@/engine/ui/PlainButton';
import { Rect } from '@/engine/ui/Rect';
import { Scroller } from '@/engine/ui/Scroller';
import { TouchBoundary } from '@/engine/ui/TouchBoundary';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { BaseView } from '@/framework/view/BaseView';
import { LayerManager } from '@/framework/view/layers';
import { page } from '@/platform/page';
import type { Client } from './Client';
import { GameTour } from './GameTour';
import type { Leftovers } from './Leftovers';
import { Notes } from './Notes';
import { Tracker } from './Tracker';
import { Wire } from './Wire';

// Vitest lifts this above the imports, so the factory has to build its visit itself instead of
// using a constant of the module.
vi.mock('./visits', () => {
  const visit = { module: 'arena', view: 'ArenaView', openings: [['ArenaView']] };
  return {
    allVisits: () => [
      { ...visit, id: 'ArenaView' },
      { ...visit, id: 'ArenaView-2', plays: 'fight' },
    ],
  };
});

const { UI_Main, UI_Popup, UI_Tips } = LayerManager;

/** What was tapped, and what each test's screen holds. */
const taps: string[] = [];
let fill: (screen: BaseView) => void = () => {};
/** What the player can do only once. */
let isDecided = false;

/**
 * The screen closes before the reward opens, so the tour has to show it again, and then finds
 * neither choice there.
 */
function decide(screen: BaseView): void {
  isDecided = true;
  screen.closeSelf();
  open('ArenaRewardTips');
}

/** Adds a button below those that are there. */
function add(screen: BaseView, label: string, act = () => {}): PlainButton {
  const button = Object.assign(new PlainButton(), { name: label, width: 100, height: 50 });
  button.label = label;
  // The length is read before the button is added: above the `Rect` of an `ArenaView` the first
  // one lies at 60 and the next at 120, so they don't cover each other.
  button.y = screen.children.length * 60;
  button.on('pointertap', () => {
    taps.push(label);
    act();
  });
  return screen.addChild(button);
}

class Row extends Cell<string> {
  constructor() {
    super();
    this.setSize(100, 50);
    this.on('pointertap', () => taps.push(this.data));
  }
}

function listOf(rows: number): List {
  const list = new List();
  list.setCell(Row);
  // The total is part of the text, so that rows at the same place in two lists count as different
  // taps.
  list.items = Array.from({ length: rows }, (_, place) => `row ${place} of ${rows}`);
  return list;
}

class ArenaView extends BaseView {
  protected override childrenCreated(): void {
    // Gives the screen a width even when `fill` adds nothing, as after a decision; otherwise the
    // tour would note that the screen is empty.
    this.addChild(Object.assign(new Rect(), { width: 10, height: 10 }));
    fill(this);
  }
}
class Popup extends BaseView {
  protected override childrenCreated(): void {
    this.eventMode = 'static';
    // Takes touches everywhere, so the buttons beneath can't be reached until the popup is closed.
    this.hitArea = { contains: () => true };
  }
}
class Question extends Popup {
  /**
   * `GameTour` taps `rightBtn` by this name to say yes.
   */
  readonly rightBtn = add(this, 'yes', () => {
    this.closeSelf();
    open('ArenaRewardTips');
  });
}
class Arena extends BaseController {
  constructor() {
    super(ControllerConst.Arena);
    this.views(UI_Main, { ArenaView });
    this.views(UI_Popup, { ArenaRewardTips: Popup, CommonTipView: Question });
    this.views(UI_Tips, { PlotView: Popup, OfflineEarn: Popup });
  }
}

const open = (view: keyof typeof ViewConst) => void App.ViewManager.open<number>(ViewConst[view]);

new Arena();
stage.addChild(UI_Main, UI_Popup, UI_Tips);
const touches = new Touches(stage.parent!);
const fingers = { pointerdown: 'down', pointermove: 'move', pointerup: 'up' } as const;
vi.spyOn(stage, 'renderer', 'get').mockReturnValue({
  events: { rootBoundary: new TouchBoundary(stage.parent!) },
  canvas: {
    dispatchEvent: ({ type, clientX, clientY }: PointerEvent) =>
      touches[fingers[type as keyof typeof fingers]](clientX, clientY),
  },
  render: () => {},
} as never);
// `hitAt` finds nothing outside this window, so what a test adds must fit in it or be scrolled
// into it.
vi.stubGlobal('innerWidth', 720);
vi.stubGlobal('innerHeight', 1280);
vi.stubGlobal(
  'PointerEvent',
  class {
    constructor(type: string, settings: object) {
      Object.assign(this, { type }, settings);
    }
  },
);
page.platform = { fireEvent() {}, qqCreateVideoAd() {}, copyToClipboard() {}, saveLocalData() {} } as never;
const tracker = new Tracker(new Wire());

/** Tours the screen; every player is greeted by a popup. */
async function visit(account: string, seeksIdle = true, id = 'ArenaView') {
  const notes = new Notes();
  const players: string[] = [];
  // The tour calls this whenever it enters the game. Resetting `isDecided` is what makes a new
  // player able to choose again.
  const change = async (player: string) => {
    players.push(player);
    isDecided = false;
    App.ViewManager.closeAll();
    open('OfflineEarn');
  };
  const leftovers = { running: () => new Map(), since: () => [] } as unknown as Leftovers;
  // With `seeksIdle` the tour agrees to questions from the start; without it, they wait until the
  // other buttons are done.
  const options = { account, spoils: false, seeksIdle };
  const tour = new GameTour({ change } as unknown as Client, notes, leftovers, tracker, options);
  await tour.open(tour.screens.find((screen) => screen.id === id)!);
  while (await tour.tapNext());
  const { opened, missed } = tour.traces();
  return { players: players.length, opened, missed, problems: notes.take() };
}

beforeAll(() => void clock.manual());
afterAll(() => void clock.system());
beforeEach(() => {
  taps.length = 0;
});

test('the veteran taps every row of the lists that the last tap has brought', async () => {
  fill = (screen) =>
    add(screen, 'tab', () => {
      screen.addChild(Object.assign(listOf(3), { x: 200 }));
      const scroller = new Scroller();
      screen.addChild(Object.assign(scroller, { x: 400, width: 100, height: 200, viewport: listOf(30) }));
    });
  await visit('chuguan');
  // One tab, 3 rows and 30 rows make 34. The 30 go beyond the 12 rows of a list that other tours
  // take, and most must be scrolled to. A set, as the tab may be tapped again.
  expect(new Set(taps).size).toBe(1 + 3 + 30);
});

test('what was used up another player still has, and what greets him is no way from the screen', async () => {
  fill = (screen) => {
    for (const label of ['accept', 'refuse']) if (!isDecided) add(screen, label, () => decide(screen));
  };
  const { players, opened, problems } = await visit('baihe');
  // The first player accepts, and reopening shows no button, so a second one comes and refuses.
  // The popup that greets him isn't among the opened, because `tracker.ignore` wraps his entry.
  expect([taps, players, opened, problems]).toEqual([['accept', 'refuse'], 2, ['ArenaRewardTips'], []]);
});

test('a question is answered with yes when all else has been tapped', async () => {
  fill = (screen) => {
    add(screen, 'leave', () => open('CommonTipView'));
    add(screen, 'look');
  };
  const { opened, problems } = await visit('baihe', false);
  // The first `leave` merely notes the question, which is then closed; after `look` the tour
  // repeats `leave` and says yes.
  expect([taps, opened, problems]).toEqual([
    ['leave', 'look', 'leave', 'yes'],
    ['CommonTipView', 'ArenaRewardTips'],
    [],
  ]);
});

test('what a tap has hidden is found by the way that led there, and named when it is gone for good', async () => {
  // Unlike `isDecided`, this outlasts a change of player, so not even a new one gets `keep` back.
  let isGone = false;
  fill = (screen) => {
    add(screen, 'choose', () => {
      for (const label of ['attack', 'cancel']) add(screen, label, () => screen.closeSelf());
    });
    for (const label of ['burn', 'keep']) {
      if (!isGone)
        add(screen, label, () => {
          isGone = true;
          screen.closeSelf();
        });
    }
  };
  const { missed, problems } = await visit('baihe');
  // `attack` closes the screen, and `burn` is there when it reopens. `cancel` needs `choose`
  // again, which is left out here because the tour may repeat it as a way back.
  expect([taps.filter((label) => label !== 'choose'), missed, problems]).toEqual([
    ['attack', 'burn', 'cancel'],
    ['keep keep'],
    [],
  ]);
});

test('a story that covers the screen by itself is closed', async () => {
  fill = (screen) => {
    // Later than the two waits of 700 after the tap, so the story comes up when the tour has
    // already gone on to another button.
    add(screen, 'walk', () => screen.after(1500, () => open('PlotView')));
    for (const label of ['one', 'two', 'three']) add(screen, label);
  };
  const { problems } = await visit('baihe', false);
  expect([taps, problems]).toEqual([['walk', 'one', 'two', 'three'], []]);
});

test('what plays by itself is watched to its end, and nothing else tapped', async () => {
  fill = (screen) => {
    add(screen, 'skip');
    add(screen, 'fight', () => screen.after(30_000, () => screen.closeSelf()));
  };
  const keepPicture = vi.fn();
  vi.stubGlobal('window', { keepPicture });
  const { problems } = await visit('baihe', false, 'ArenaView-2');
  expect([taps, problems]).toEqual([['fight'], []]);
  // A look comes every 2500, the last picture at 27,500; at 30,000 the screen has closed, so the
  // twelfth look ends the visit without one.
  expect(keepPicture).toHaveBeenCalledTimes(11);
});
