/*
 * Opens the popups of the bag on a bare stage, without a server: pictures load as nothing, time
 * moves only when a test advances it, and the modules are registered once, as the file loads.
 * Requests end in a list or a spy, toasts in a mock. Before each test the screens are closed and
 * the records, the configuration and the bag are set back.
 */
import '@test/theme';
import '@/common/components';
import { Container, EventBoundary, FederatedPointerEvent } from 'pixi.js';
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import type { BaseButton } from '@/common/button/BaseButton';
import { DataIdKind } from '@/common/config/DataIdKind';
import { ItemConfig } from '@/common/config/ItemConfig';
import type { CountStepper } from '@/common/label/CountStepper';
import { CommonController } from '@/common/popup/CommonController';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import type { NumberEntry } from '@/common/popup/count/typeOnPad';
import { clock } from '@/engine/clock';
import { stage } from '@/engine/Stage';
import { markStage } from '@/engine/ui/Box';
import { pictures } from '@/engine/ui/pictures';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { SoundManager } from '@/framework/sound/SoundManager';
import { LayerManager } from '@/framework/view/layers';
import type { CaculatorView } from './CaculatorView';
import { typed } from './CaculatorView';
import { PackController } from './PackController';
import type { PackSaleView } from './PackSaleView';
import type { PackStorageView } from './PackStorageView';

const POUCH = 7;
/**
 * Emptied in place before each test, since the equipment below keeps writing to this same array.
 */
const requests: unknown[][] = [];
const pieces: Record<number, object[]> = { 2: [{ tid: 1 }, { tid: 1, sid: 5 }], 5: [{ tid: 2 }] };
const equipment = {
  model: { getEquipByQua: (quality: number) => pieces[quality] ?? [] },
  hasFunc: () => true,
  applyFunc: (...request: unknown[]) => void requests.push(request),
};

pictures.load = () => Promise.resolve(undefined);
clock.manual();
stage.setSize(720, 1280);
markStage(stage);
stage.addChild(LayerManager.UI_Main, LayerManager.UI_Popup);
App.readyNotify = true;
const bag = new PackController();
App.ControllerManager.register(ControllerConst.Common, new CommonController());
App.ControllerManager.register(ControllerConst.Pack, bag);
App.ControllerManager.register(ControllerConst.Equipment, equipment as never);
vi.spyOn(SoundManager.getInstance(), 'playEffect').mockReturnValue(undefined);
const toast = vi.spyOn(services, 'toast').mockImplementation(() => {});
afterAll(() => {
  toast.mockRestore();
  clock.system();
});

beforeEach(() => {
  App.ViewManager.closeAll();
  requests.length = 0;
  toast.mockClear();
  ItemConfig.initConfig({
    item_base: { [POUCH]: { name: 'pouch', type: DataIdKind.ITEM } },
    equip_base: { 1: { sell: '9:30' }, 2: { sell: '9:50' } },
    item_cap: { 1: { initnum: 5, cost: `${POUCH}:1` }, 2: { initnum: 15, cost: `${POUCH}:1` } },
  });
  // Three pouches at 1 a grid pay for three grids, fewer than the ten between the sizes 5 and 15.
  bag.model.updateData({ clv: 1, item: [{ i: POUCH, c: 3 }] }, { replace: true });
});

/**
 * Sends the event straight to the target, so its place on the screen doesn't matter. The time
 * passes before the tap, which keeps two taps at least that far apart.
 */
function tap(target: Container, pause = 300): void {
  clock.advance(pause);
  target.emit('pointertap', new FederatedPointerEvent(new EventBoundary(new Container())));
}

// 377 is over 50 and becomes 50, and a leading 0 gives way to the next digit, so 0 and then 4 read
// 4. The last row grows to nine digits, as no limit cuts it.
test.each([
  ['3', 7, 50, '37'],
  ['37', 7, 50, '50'],
  ['0', 4, 50, '4'],
  ['', 0, 50, '0'],
  ['99999999', 9, Number.POSITIVE_INFINITY, '999999999'],
])('"%s" and then %d, %d at the most, reads "%s"', (entry, digit, limit, expected) => {
  expect(typed(entry, digit, limit)).toBe(expected);
});

// Without a number the pad starts at 0; a start of 80 is cut to the limit, which may come as text.
test.each<[NumberEntry, number]>([
  [{}, 0],
  [{ selecteNum: 80, maxNumLimit: '50' }, 50],
  [{ selecteNum: 12 }, 12],
])('a number entry opened with %j gives %d when it is confirmed', (request, expected) => {
  const handler = vi.fn();
  const pad = App.ViewManager.open(ViewConst.Caculator, { ...request, handler }) as CaculatorView;
  tap(pad.okBtn);
  expect(handler.mock.calls).toEqual([[expected]]);
  expect(App.ViewManager.isOpen(ViewConst.Caculator)).toBe(false);
});

test('the pad takes every digit, however quickly one types', () => {
  const handler = vi.fn();
  const pad = App.ViewManager.open(ViewConst.Caculator, { handler }) as CaculatorView;
  const keys = pad.digitsGp.children as BaseButton[];
  // The repeated zero is the point: a swallowed tap would leave 100 or less.
  for (const digit of '1000') tap(keys.find(({ label }) => label === digit)!, 100);
  tap(pad.okBtn);
  expect(handler.mock.calls).toEqual([[1000]]);
});

test('no more grids are bought than can be paid', () => {
  const request = vi.spyOn(bag, 'applyFunc').mockReturnValue(undefined as never);
  const screen = App.ViewManager.open(ViewConst.PackStorage, {}) as PackStorageView;
  const stepper = screen.stepper as CountStepper;
  stepper.value = 9;
  tap(screen.buyBtn);
  expect(request.mock.calls).toEqual([[ProtoType.ITEM_BACKPACK_CAPUP_REQ, 3]]);
  request.mockRestore();
});

test('the sale of equipment names the chosen qualities and what they bring', async () => {
  const screen = App.ViewManager.open(ViewConst.PackSale) as PackSaleView;
  tap(screen.sellBtn);
  expect([toast.mock.calls.length, App.ViewManager.isOpen(ViewConst.CommonTipView)]).toEqual([1, false]);
  // Chosen as 5 and then 2, yet the request lists them in ascending order. Quality 1 has the cell
  // 0.
  for (const quality of [5, 2]) tap(screen.list.cellAt(quality - 1)!);
  tap(screen.sellBtn);
  // The sale goes on in promise callbacks after the tap; setImmediate lets them run before the
  // test looks.
  const agree = () => {
    tap(App.ViewManager.getOpenView<CommonTipView>(ViewConst.CommonTipView)!.rightBtn);
    return new Promise(setImmediate);
  };
  // Another piece comes while the player is asked, who is then asked anew.
  pieces[5]!.push({ tid: 2 });
  // The new piece adds 1 to the count and 50 to the gain, so the first consent no longer fits:
  // nothing is sent and a second question opens.
  await agree();
  expect(requests).toEqual([]);
  await agree();
  expect(requests).toEqual([[ProtoType.EQUIP_SELLALL_REQ, '2,5', 1]]);
});
