/*
 * Holds the settings request open by hand, so that markSeen can be called while an answer is still
 * due and again after it has come.
 */
import { expect, test, vi } from 'vitest';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseController } from '@/framework/module/BaseController';
import { services } from '@/framework/services';
import { markSeen } from './markSeen';

test('what shows twice before the server has answered is marked once, and marked again after a loss', async () => {
  let answer = () => {};
  const flip = vi.fn(() => new Promise<void>((resolve) => (answer = resolve)));
  const settings = new BaseController(ControllerConst.Setting);
  settings.registerFunc(ProtoType.SETTING_SELECT_REQ, flip as never);
  App.ControllerManager.register(ControllerConst.Setting, settings);
  services.hasSetting = () => false;
  expect([markSeen('digong'), markSeen('digong'), markSeen('dujie')]).toEqual([true, false, true]);
  // Each request overwrites `answer`, so this settles only the later one, for 'dujie'. 'digong'
  // stays pending and is refused below, while 'dujie' can be asked again because hasSetting still
  // says false.
  answer();
  expect(flip.mock.calls).toEqual([['digong'], ['dujie']]);
  await new Promise(setImmediate);
  expect([markSeen('dujie'), markSeen('digong')]).toEqual([true, false]);
  services.hasSetting = () => true;
  // This option was never asked for, so only hasSetting can refuse it.
  expect(markSeen('cuiti')).toBe(false);
});
