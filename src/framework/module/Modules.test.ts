/*
 * Checks two steps of start-up in `Modules`: handing the tables to the configuration classes, and
 * registering controllers. Both tests write what ran into the shared list `done`, which is emptied
 * in place before each.
 */
import { beforeEach, expect, test } from 'vitest';
import { App } from '../App';
import { ControllerConst } from '../ids/ControllerConst';
import { BaseController } from './BaseController';
import { Modules } from './Modules';

class CommonController extends BaseController {
  constructor() {
    super(ControllerConst.Common);
  }
}

const done: string[] = [];
const config = (name: string) => ({ initConfig: () => void done.push(name) });

beforeEach(() => {
  done.length = 0;
});

test('tables are handed out in order, and one class that fails is named', () => {
  const modules = new Modules();
  modules.add({ name: 'Arena texts', configs: [config('arena'), config('rank')] });
  modules.add({ name: 'items', configs: [config('item')] });
  modules.initConfig({});
  expect(done).toEqual(['arena', 'rank', 'item']);
  const broken = () => {
    throw new Error('no rows');
  };
  // The entry's name is put before the error's text, which gives "Pet: Error: no rows".
  modules.add({ name: 'Pet', configs: [{ initConfig: broken }] });
  expect(() => modules.initConfig({})).toThrow('Pet: Error: no rows');
});

test('a controller that is registered already stays, and no second one is made', () => {
  const early = new CommonController();
  App.ControllerManager.register(ControllerConst.Common, early);
  const modules = new Modules();
  modules.add({
    name: 'Common',
    controller: class extends CommonController {
      /**
       * Tells whether the class was constructed at all. The manager would keep the first
       * controller anyway, so only an empty `done` shows that `register` looks before it makes
       * one.
       */
      constructor() {
        super();
        done.push('made');
      }
    },
  });
  modules.register();
  expect([App.ControllerManager.getController(ControllerConst.Common), done]).toEqual([early, []]);
});
