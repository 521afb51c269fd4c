/*
 * Drives a fresh `ControllerManager` with real controllers and models, and checks what callers get
 * back, when a call counts as slow, what a reset leaves and which screens hear a change. Time
 * comes from the manual clock, so a cost is exact. The console is mocked, which keeps expected
 * failures quiet and lets warnings be counted. Mocks are undone after each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { clock } from '@/engine/clock';
import { App } from '../App';
import { ControllerConst } from '../ids/ControllerConst';
import type { BaseView } from '../view/BaseView';
import { BaseController } from './BaseController';
import { BaseModel } from './BaseModel';
import { ControllerManager } from './ControllerManager';
import type { FunctionId } from './functionTypes';
import { Reading } from './hearing';

const SUM: FunctionId<(a: number, b: number) => number> = 1;
const BROKEN: FunctionId<() => void> = 2;
const MISSING: FunctionId<() => void> = 3;

class Model extends BaseModel {
  count = 0;
  constructor() {
    super();
    // View 1 is listed twice on purpose: the last test expects it to be told once.
    this.addListenerView(1, 2, 1);
  }
}

let manager: ControllerManager;
let warn: ReturnType<typeof vi.spyOn>;

beforeEach(() => {
  clock.manual();
  manager = new ControllerManager();
  warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.spyOn(console, 'debug').mockImplementation(() => {});
  vi.spyOn(console, 'error').mockImplementation(() => {});
});
afterEach(() => {
  vi.restoreAllMocks();
});

test('a call reaches the last handler; a missing one and one that throws give null', () => {
  const controller = new BaseController(7);
  manager.register(7, controller);
  // Ignored, since the first controller of an id stays. If this empty one replaced it, `SUM` would
  // give null instead of 5.
  manager.register(7, new BaseController(7));
  controller.registerFunc(SUM, () => 'first');
  controller.registerFunc(SUM, (a: number, b: number) => a + b);
  controller.registerFunc(BROKEN, () => {
    throw new Error('broken');
  });
  expect(manager.applyFunc(7, SUM, 2, 3)).toBe(5);
  // Three ways to null: the handler throws, the controller has no such function, and no module has
  // id 8.
  expect([manager.applyFunc(7, BROKEN), manager.applyFunc(7, MISSING), manager.applyFunc(8, BROKEN)]).toEqual(
    [null, null, null],
  );
  expect(manager.getControllerModel(8)).toBeNull();
});

// The limit itself is still in time: 15 > 15 is false, 16 > 15 warns.
test.each([
  [15, 0],
  [16, 1],
])('a call of %i ms gives %i warnings', (cost, warnings) => {
  const controller = new BaseController(7);
  controller.registerFunc(BROKEN, () => clock.advance(cost));
  manager.register(7, controller);
  manager.applyFunc(7, BROKEN);
  expect(warn).toHaveBeenCalledTimes(warnings);
});

test('a reset gives every module but the login an empty model, also when one fails to clear', () => {
  const [login, arena, rank] = [ControllerConst.Login, ControllerConst.Arena, ControllerConst.Rank].map(
    (id) => {
      const controller = new BaseController(id, new Model());
      controller.model.count = 5;
      manager.register(id, controller);
      return controller;
    },
  );
  // The reset logs this error and still makes the new model, so the count of this module also
  // drops from 5 to 0.
  arena!.model.clear = () => {
    throw new Error('broken');
  };
  manager.resetModel();
  expect([login, arena, rank].map((controller) => controller!.model.count)).toEqual([5, 0, 0]);
  // The new model is made from the old one's own constructor, so it keeps its subclass.
  expect(rank!.model).toBeInstanceOf(Model);
});

test('open screens hear a change of what they read, the last opened first, even when one throws', () => {
  const told: unknown[] = [];
  const reading = new Reading();
  const controller = new BaseController(7, new Model());
  // View 3 isn't listed by the model. It hears the change only because this read is noted.
  reading.note(() => controller.model.count);
  const screen = (viewId: number) => ({
    hears: (controllerId: number) => viewId === 3 && reading.has(controllerId),
    hear(_model: BaseModel, ...args: unknown[]) {
      told.push(viewId, ...args);
      // Thrown after the entry is pushed, so view 1 coming next shows that one failing screen
      // doesn't stop the others.
      if (viewId === 3) throw new Error('broken');
    },
  });
  vi.spyOn(App.ViewManager, 'getOpenView').mockImplementation((viewId) =>
    viewId === 2 ? undefined : (screen(viewId) as BaseView),
  );
  vi.spyOn(App.ViewManager, 'openIds', 'get').mockImplementation(() => [1, 2, 3, 4]);
  const { model } = controller;
  // Leaves no trace in `told`, as `readyNotify` isn't set yet.
  model.notify('early');
  App.readyNotify = true;
  model.notify('change');
  expect(told).toEqual([3, 'change', 1, 'change']);
});
