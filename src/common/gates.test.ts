/*
 * Checks when a gate lets the player through and which refusals it tells, then how the screens
 * behind gates follow. A faked Avatar model hands out the one `role` object, toasts land in
 * `said`, and the text lookup gives back the id with a placeholder, so the reason '10410 5' is a
 * text id and what was filled in. Tests change `role` and `gates` in place, and these changes last
 * into later tests.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseController } from '@/framework/module/BaseController';
import { services } from '@/framework/services';
import { texts } from '@/framework/tr';
import { AvatarUtil } from './AvatarUtil';
import { CultivationConfig } from './config/CultivationConfig';
import { type Gate, gates, passes } from './gates';
import { playerSources } from './playerSources';

const said: string[] = [];
const role = { l: 0, sod: 0 };

App.ControllerManager.register(ControllerConst.Avatar, {
  model: { avatarInfo: role },
} as unknown as BaseController);
vi.spyOn(services, 'toast').mockImplementation((text) => void said.push(String(text)));
texts.lookup = (id) => `${id} {0}`;
// Names the realm of level 20, so a gate that asks for 20 is refused with 筑基十重.
CultivationConfig.initConfig({
  cultivation_boundary: { 1: { level: 20, boundaryrank: '筑基', boundarylv: '十重' } },
});

beforeEach(() => {
  said.length = 0;
  // The last test lets the player ascend; every test starts without that.
  playerSources.hasAscended = () => false;
});

const forge: Gate = { day: '5', level: '20', texts: { level: 10302 } };
/**
 * Its obstacle is a bare id with nothing to fill in, so the placeholder stays in the expected
 * '10700 {0}'.
 */
const contest: Gate = { level: 20, day: 5, tellsAll: true, obstacle: () => 10700 };
const draw: Gate = { level: 20, day: 5, ascension: '1', texts: { day: 11465, ascension: 11466 } };

test.each<[name: string, gate: Gate, level: number, day: number, reasons: string[]]>([
  ['the first thing missing', forge, 1, 1, ['10410 5']],
  ['its own text with the realm', forge, 19, 5, ['10302 筑基十重']],
  ['nothing at the exact level and day', forge, 20, 5, []],
  ['everything missing where it says all', contest, 1, 1, ['744 筑基十重', '10410 5']],
  ['what else is in the way only then', contest, 20, 5, ['10700 {0}']],
  ['the usual realm text', draw, 1, 5, ['744 筑基十重']],
  ['the day in its own words', draw, 20, 4, ['11465 5']],
  ['that only immortals enter', draw, 20, 5, ['11466 1']],
  ['nothing to whom it is open already', { ...draw, isOpened: () => 1 }, 1, 1, []],
  ['nothing where the table asks for nothing', { level: undefined, day: '0', ascension: 0 }, 1, 0, []],
])('a gate tells %s', (_name, gate, l, sod, reasons) => {
  Object.assign(role, { l, sod });
  const isOpen = reasons.length === 0;
  // The silent call comes first: `said` must still be empty here, or the next line would count its
  // toasts too.
  expect([passes(gate), said]).toEqual([isOpen, []]);
  expect([passes(gate, true), said]).toEqual([isOpen, reasons]);
});

test('a screen without a gate is open once it exists', () => {
  Object.assign(role, { l: 20, sod: 5 });
  expect([AvatarUtil.isPetStoreOpen(), said]).toEqual([false, []]);
  // No gate is filed for this screen, so the refusal comes from its not being registered.
  expect([AvatarUtil.isOpen(ViewConst.PetStore), said]).toEqual([false, ['3336 {0}']]);
  vi.spyOn(App.ViewManager, 'isRegistered').mockReturnValue(true);
  expect(AvatarUtil.isPetStoreOpen()).toBe(true);
});

test('the divine soul stands behind the gate of the meridians', () => {
  // Filed under the meridians only; level 19 against 20 then shuts the other screen as well.
  gates.set(ViewConst.MeridianMainView, { level: 20 });
  Object.assign(role, { l: 19 });
  expect([AvatarUtil.isOpen(ViewConst.ShenHunView), said]).toEqual([false, ['744 筑基十重']]);
});

test('the way to a screen opens it, or says why not', () => {
  const open = vi.spyOn(App.ViewManager, 'open').mockReturnValue(undefined);
  gates.set(ViewConst.TeavenlyTowerView, { ascension: 1 });
  AvatarUtil.openTowerView();
  expect([open.mock.calls, said]).toEqual([[], ['9143 1']]);
  // `said` keeps the first refusal from here on, so the second try is judged by the calls of
  // `open` alone.
  playerSources.hasAscended = () => true;
  AvatarUtil.openTowerView();
  expect(open.mock.calls).toEqual([[ViewConst.TeavenlyTowerView, 1]]);
});
