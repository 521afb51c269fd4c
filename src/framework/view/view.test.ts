/*
 * Runs ViewManager, its screens and SceneManager through opening, refreshing, closing and scene
 * changes. The screens come from one factory and write each step into a shared log, whose order
 * the tests compare. The clock is set by hand, so waits, repeated calls and refreshes before a
 * frame happen only when a test moves it on. Everything is closed before each test, since manager,
 * controller and layers are shared by all of them.
 */
import type { Container } from 'pixi.js';
import { afterAll, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { clock } from '@/engine/clock';
import { stage } from '@/engine/Stage';
import { layOutNow } from '@/engine/ui/Box';
import { Group } from '@/engine/ui/Group';
import { List } from '@/engine/ui/List';
import { ControllerConst } from '../ids/ControllerConst';
import { ViewConst } from '../ids/ViewConst';
import { BaseController } from '../module/BaseController';
import { BaseModel } from '../module/BaseModel';
import { isByItself } from '../module/byItself';
import { MessageCenter } from '../net/MessageCenter';
import { SocketConst } from '../net/SocketConst';
import { ResourceUtils } from '../ResourceUtils';
import { BaseCell } from './BaseCell';
import { BaseScene } from './BaseScene';
import { BaseView } from './BaseView';
import { LayerManager } from './layers';
import { SceneConsts, SceneManager } from './SceneManager';
import { ViewManager } from './ViewManager';

const log: string[] = [];

/**
 * Each call gives a new class whose steps go into the log under `name`. `extra` runs as the last
 * step of `open`, so a test can start timers there, replace a method, close the screen or throw in
 * the middle of an opening.
 */
function screen(name: string, extra: (view: BaseView) => void = () => {}) {
  return class extends BaseView {
    constructor(controller: BaseController, parent: Container) {
      super(controller, parent);
      log.push(`made ${name}`);
      this.setResGp(`${name} group`);
    }
    protected override childrenCreated() {
      log.push(`created ${name}`);
    }
    /**
     * The arguments are joined into the line, so `open(GodMainView, 1)` logs "open main 1", and an
     * opening without any logs "open main " with a blank at its end.
     */
    override open(...args: unknown[]) {
      super.open(...args);
      log.push(`open ${name} ${args.join()}`);
      extra(this);
    }
    override refresh() {
      log.push(`refresh ${name}`);
    }
    override close() {
      super.close();
      log.push(`close ${name}`);
    }
  };
}

const { GodMainView, GodGodView, GodSpiritView, HomeBase } = ViewConst;
/**
 * The container of the sub-screens in several tests, which count its children. It must be empty
 * again after each, which closing the parent screen sees to.
 */
const holder = new Group();
const views = ViewManager.getInstance();
const ticks = vi.fn();

class Controller extends BaseController {
  constructor() {
    super(ControllerConst.God);
    // Starts the ticking at every opening, also when the screen is already open, which shows
    // whether the ticking of the opening before has ended.
    this.views(LayerManager.UI_Main, { GodMainView: screen('main', (view) => view.every(1000, ticks)) });
    this.views(LayerManager.UI_Main, { HomeBase: screen('kept') }, { kept: true });
  }
}

beforeAll(() => {
  clock.manual();
  new Controller();
});
afterAll(() => clock.system());
beforeEach(() => {
  // Closing writes to the log as well, so the log is emptied only after it.
  views.closeAll();
  log.length = 0;
  ticks.mockClear();
});

describe('a screen', () => {
  it('never goes on with what waited when it closed', async () => {
    const done: string[] = [];
    for (const name of ['stays', 'closes']) {
      // In the second round this finds the screen of the first still open and begins it anew.
      const view = views.open(GodMainView)!;
      void view.wait(500).then(() => done.push(name));
      if (name === 'closes') view.closeSelf();
      clock.advance(600);
      // Gives the callback of a finished wait its turn before the next round.
      await Promise.resolve();
    }
    expect(done).toEqual(['stays']);
  });

  it('is made anew at every opening, begins anew while open, and ends what it started', () => {
    const first = views.open(GodMainView, 1);
    // The ticks at 1000 and 2000 make two. The second opening starts the count afresh, so the next
    // 1100 ms add one and the sum is 3. Had the first ticking gone on too, it would have added
    // another at 3000.
    clock.advance(2100);
    expect(views.open(GodMainView, 2)).toBe(first);
    expect(first!.parent).toBe(LayerManager.UI_Main);
    clock.advance(1100);
    expect(ticks.mock.calls.length).toBe(3);
    views.closeView(first!);
    clock.advance(5000);
    expect(ticks.mock.calls.length).toBe(3);
    expect(views.open(GodMainView)).not.toBe(first);
    expect(log).toEqual([
      'made main',
      'created main',
      'open main 1',
      'refresh main',
      'open main 2',
      'refresh main',
      'close main',
      'made main',
      'created main',
      'open main ',
      'refresh main',
    ]);
  });

  it('refreshes once before a frame for all that it hears, and never once it has closed itself', () => {
    const view = views.open(GodMainView)!;
    // The opening refreshes too, so its line is dropped to count only what follows.
    log.length = 0;
    const hear = (times: number) => {
      for (let time = 0; time < times; time++) view.updateByModel(view.model);
    };
    // Three messages before one frame make one refresh. Then a direct refresh also settles the
    // message that was waiting, so the next frame adds none. The last message is dropped by the
    // closing, which leaves two lines in all.
    hear(3);
    clock.frame();
    hear(1);
    view.refresh();
    clock.frame();
    hear(1);
    view.closeSelf();
    clock.frame();
    // Closes itself while it is being opened, so the refresh that follows an opening must not
    // come.
    class Shy extends screen('shy', (shy) => shy.closeSelf()) {}
    views.register({ name: 'GodGodView', view: Shy, layer: holder, controller: view.controller });
    views.open(GodGodView);
    expect(log.filter((line) => line.startsWith('refresh'))).toEqual(['refresh main', 'refresh main']);
  });

  it('hears of what only its cells ask, from their first record on', () => {
    // A module that the board itself never asks. Only the row reads its model, and that reading
    // has to make the board hear of it.
    const other = new BaseController(ControllerConst.Sect, new BaseModel());
    class Row extends BaseCell<number> {
      protected override dataChanged() {
        log.push(`row of ${other.model.controllerId}`);
      }
    }
    const list = new List();
    list.setCell(Row);
    views.open(GodMainView);
    views.registerSub(
      GodMainView,
      GodSpiritView,
      screen('board', (view) => view.addChild(list)),
      stage,
    );
    const board = views.open(GodSpiritView)!;
    // The records arrive after the opening, so the first cell is made only in the layout below.
    // What it asks then must still count for the board.
    list.items = [1];
    layOutNow();
    expect([list.cells.length, board.hears(other.id)]).toEqual([1, true]);
  });

  it('stays when it is kept, until the state of its module is replaced', () => {
    const first = views.open(HomeBase);
    views.close(HomeBase);
    // A kept screen leaves its layer and counts as closed, but the same object returns at the next
    // opening.
    expect([first!.parent, views.isOpen(HomeBase)]).toEqual([null, false]);
    expect(views.open(HomeBase)).toBe(first);
    views.close(HomeBase);
    // Replaced while the screen is closed. The kept object was made for the old state, so the next
    // opening must make another.
    first!.controller.model = new BaseModel();
    expect(views.open(HomeBase)).not.toBe(first);
  });

  it('tells the server anew after each lost connection, by itself, as often as it was told at the last opening', () => {
    const tell = vi.fn(isByItself);
    const comeBack = () => MessageCenter.getInstance().dispatch(SocketConst.GAME_RETURN);
    // Each opening tells once at once, which gives two times false. The second opening drops what
    // the first had registered, so the lost connection brings one call from `eachConnection` and
    // one from `comeBack`, both by themselves. With the first still registered there would be
    // three.
    for (let openings = 0; openings < 2; openings++) views.open(GodMainView)!.eachConnection(tell);
    views.getOpenView(GodMainView)!.comeBack = tell;
    comeBack();
    expect(tell.mock.results.map(({ value }) => value)).toEqual([false, false, true, true]);
    views.close(GodMainView);
    comeBack();
    expect(tell).toHaveBeenCalledTimes(4);
  });

  it('counts its resources once from opening to closing', () => {
    const utils = ResourceUtils.getInstance();
    const count = vi.spyOn(utils, 'recodeGroup');
    const release = vi.spyOn(utils, 'destroyGroup');
    views.open(GodMainView);
    views.open(GodMainView);
    views.close(GodMainView);
    // The second opening of an open screen must not count the group again, or the one release at
    // closing would leave it in use.
    expect([count.mock.calls, release.mock.calls]).toEqual([[['main group']], [['main group']]]);
  });

  it('leaves the stage even if it throws while closing', () => {
    const view = views.open(GodMainView)!;
    // Stands in for the whole method, so the base class doesn't get to do its part either. The
    // manager has to take the screen off by itself, and the error still reaches the caller.
    view.close = () => {
      throw new Error('broken');
    };
    expect(() => views.close(GodMainView)).toThrow('broken');
    expect([view.parent, views.isOpen(GodMainView)]).toEqual([null, false]);
  });
});

it('one that throws while closing keeps no other open, neither its parent nor the next screen', () => {
  const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
  const main = views.open(GodMainView)!;
  const breaks = screen('breaks', (view) => {
    view.close = () => {
      throw new Error('closed badly');
    };
  });
  views.registerSub(GodMainView, GodGodView, breaks, holder);
  views.registerSub(GodMainView, GodSpiritView, screen('next'), holder);
  // It throws twice: first when the next sub-screen takes its place in the holder, then in
  // `closeAll`. Both are logged instead of thrown, hence two errors at the end.
  views.open(GodGodView);
  expect(views.open(GodSpiritView)!.parent).toBe(holder);
  views.open(GodGodView);
  views.open(HomeBase);
  views.closeAll();
  expect([views.openViews, main.parent, main.isShow()]).toEqual([[], null, false]);
  expect(errors).toHaveBeenCalledTimes(2);
});

it.each(['made', 'created', 'opened'])(
  'one that throws while it is %s is gone, and named in the log',
  (when) => {
    // The spy may still hold the calls of an earlier test, and the comparison below wants exactly
    // one.
    const errors = vi
      .spyOn(console, 'error')
      .mockImplementation(() => {})
      .mockClear();
    const fail = (now: string) => {
      if (now === when) throw new Error('no slot3');
    };
    class Broken extends screen('broken', () => fail('opened')) {
      static override readonly skin = 'OldSkin';
      /**
       * A field is set right after the parent's constructor has run, so this throws when the
       * screen is half made.
       */
      readonly made = fail('made');
      protected override childrenCreated() {
        fail('created');
      }
    }
    views.open(GodMainView);
    views.registerSub(GodMainView, GodGodView, Broken, holder);
    expect([views.open(GodGodView), views.isOpen(GodGodView), holder.children.length]).toEqual([
      undefined,
      false,
      0,
    ]);
    expect(errors.mock.calls).toEqual([["GodGodView can't be opened with OldSkin:", new Error('no slot3')]]);
  },
);

it('sub-screens show one at a time in their container and close with their parent', () => {
  views.open(GodMainView);
  views.registerSub(GodMainView, GodGodView, screen('one'), holder);
  views.registerSub(GodMainView, GodSpiritView, screen('two'), holder);
  views.open(GodGodView);
  views.open(GodSpiritView);
  expect([views.isOpen(GodGodView), holder.children.length]).toEqual([false, 1]);
  views.close(GodMainView);
  expect([views.isOpen(GodSpiritView), holder.children.length]).toEqual([false, 0]);
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  // A sub-screen can't open without its parent, which was closed above.
  expect(views.open(GodSpiritView)).toBeUndefined();
});

it('what opens as others close is closed with them', () => {
  // The function runs when the screen ends, so HomeBase opens in the middle of `closeAll`, which
  // must go on until nothing is left.
  views.open(GodMainView)!.own(() => views.open(HomeBase));
  views.closeAll();
  expect(views.openViews).toEqual([]);
});

it('a scene change closes screens, empties layers and keeps what stands on the fixed one', () => {
  const scenes = SceneManager.getInstance();
  const stray = new Group();
  class Home extends BaseScene {
    override onEnter() {
      super.onEnter();
      this.addLayer(LayerManager.UI_Main);
      this.addLayer(LayerManager.FIXED_UI);
      this.addLayer(stray);
    }
  }
  scenes.register(SceneConsts.HOME, new Home());
  scenes.register(SceneConsts.SELECTSERVER, new BaseScene());
  scenes.runScene(SceneConsts.HOME);
  const bar = new Group();
  LayerManager.FIXED_UI.addChild(bar);
  LayerManager.UI_Main.addChild(new Group());
  views.open(GodMainView);
  expect(stray.parent).toBeNull();
  // No scene has this number, so the scene before stays the current one.
  scenes.runScene(99);
  expect(scenes.getCurrScene()).toBe(SceneConsts.HOME);
  scenes.runScene(SceneConsts.SELECTSERVER);
  expect(log.at(-1)).toBe('close main');
  // The new scene adds no layers. The group put on the main layer is gone with the screen, while
  // the bar stays on the fixed layer although that layer has left the stage.
  expect([LayerManager.UI_Main.children.length, LayerManager.FIXED_UI.children]).toEqual([0, [bar]]);
  expect([LayerManager.FIXED_UI.parent, scenes.getCurrScene()]).toEqual([null, SceneConsts.SELECTSERVER]);
});
