/*
 * Drives a small dial view through its buttons and lucky marks, and watches what it sends, says
 * and opens. Requests end in `sent`, popups in `opened` and refusals in `toast`; the coins come
 * from `held`, which a test sets before it taps. A new dial is built for each test, but `held`
 * keeps its last value, so a test that depends on coins has to set it.
 */
import '@test/theme';
import '../components';
import { afterAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { clock } from '@/engine/clock';
import { layOutNow } from '@/engine/ui/Box';
import { Group } from '@/engine/ui/Group';
import { pictures } from '@/engine/ui/pictures';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { BaseModel } from '@/framework/module/BaseModel';
import { services } from '@/framework/services';
import { DataIdKind } from '../config/DataIdKind';
import { ItemConfig } from '../config/ItemConfig';
import { holdings } from '../item/holdings';
import { CommDialBaseView, type DialModel } from './CommDialBaseView';

const COIN = 7;
const [DRAW, CLAIM, PUSH] = [100_001, 100_002, -2];
/**
 * Reaching 20 gives item 1, 60 gives item 2 and 100 gives item 3, which tells the marks apart
 * below.
 */
const rewards = { 100: { k: 3, v: 30 }, 20: { k: 1, v: 10 }, 60: { k: 2, v: 20 } };

class Event extends BaseModel {
  actData: unknown = {};
  isExist = true;
}

class Dial extends CommDialBaseView {
  readonly turned = vi.fn();

  protected override initView() {
    this.model = this.controller.model as DialModel;
    this.initLucky(rewards, 100);
  }
  protected override updateView() {
    this.setCost({ k: COIN, v: 2 });
  }
  protected override getDialView() {
    return new Group();
  }
  /**
   * The turn lasts as long as the promise that `turned` returns; by default it returns nothing and
   * the turn is over at once.
   */
  protected override async showAction() {
    await this.turned();
  }
}

pictures.load = () => Promise.resolve(undefined);
clock.manual();
const sent = vi.fn();
const toast = vi.spyOn(services, 'toast').mockImplementation(() => {});
const opened = vi.spyOn(App.ViewManager, 'open').mockReturnValue(undefined);
const controller = new BaseController(ControllerConst.God, new Event());
// The id goes in front of the arguments, so one list of calls shows draws and claims in their
// order. Without a queued answer `sent` returns undefined.
for (const id of [DRAW, CLAIM]) controller.registerFunc(id, (...args: unknown[]) => sent(id, ...args));
App.ControllerManager.register(ControllerConst.God, controller);
ItemConfig.initConfig({ item_base: { [COIN]: { name: '天机令', type: DataIdKind.ITEM } } });

const settled = () => new Promise((resolve) => setTimeout(resolve));

let held = 0;
let dial: Dial;
// The count is read through a function, so assigning `held` takes effect without registering it
// again.
holdings.counts.set(DataIdKind.ITEM, () => held);

beforeEach(() => {
  for (const spy of [sent, toast, opened]) spy.mockClear();
  const parent = new Group();
  parent.setSize(720, 1280);
  dial = new Dial(controller, parent, {
    titleStr: '',
    bgStr: '',
    skipId: 'dial',
    controllerId: ControllerConst.God,
    drawId: DRAW,
    receiveId: CLAIM,
    pushId: PUSH,
  });
  dial.addToParent();
  dial.create();
  dial.open();
  layOutNow();
});
afterAll(() => clock.system());

describe('a lucky wheel', () => {
  it.each([
    { coins: 2, free: 0, one: true, ten: false },
    { coins: 0, free: 1, one: true, ten: false },
    { coins: 20, free: 0, one: true, ten: true },
    { coins: 1, free: 0, one: false, ten: false },
  ])(
    'with $coins coins and $free free draws sends one: $one, ten: $ten',
    async ({ coins, free, one, ten }) => {
      held = coins;
      dial.setCost({ k: COIN, v: 2 }, free);
      dial.onOne();
      await settled();
      dial.onTen();
      const draws = [one && [DRAW, false], ten && [DRAW, true]].filter(Boolean);
      // One draw costs 2 coins and ten cost 20. With 2 coins the single draw goes out and the ten
      // are refused, which makes one request and one toast; a free draw never covers ten. The
      // coins are not taken off here, so 20 suffice for both taps.
      expect([sent.mock.calls, toast.mock.calls.length]).toEqual([draws, 2 - draws.length]);
    },
  );

  it('sends nothing into a full bag', () => {
    // Enough coins for either button, so the full bag alone can be what stops the draw.
    held = 20;
    const bag = vi.spyOn(holdings.bag, 'grids').mockReturnValue(0);
    dial.onOne();
    dial.setLucky([], 100);
    dial.onLucky(dial.tipsGp0);
    // Restored before the expectation, so a failure there cannot leave the bag full for the next
    // test.
    bag.mockRestore();
    expect(sent).not.toHaveBeenCalled();
  });

  it('places a reward for each lucky value, lowest first, and claims those that are reached', () => {
    const marks = [dial.tipsGp0, dial.tipsGp1, dial.tipsGp2, dial.tipsGp3];
    dial.setLucky([20], 60);
    expect(marks.map(({ visible }) => visible)).toEqual([true, true, true, false]);
    expect(marks.map(({ lineImg }) => lineImg.visible).slice(0, 3)).toEqual([true, true, false]);
    // At a value of 60 with 20 claimed, the first mark is done, the second is open since reaching
    // the exact value is enough, and the third is still out of reach.
    expect(marks.map(({ isOpen }) => isOpen)).toEqual([false, true, false, false]);
    for (const mark of marks.slice(0, 3)) dial.onLucky(mark);
    expect(sent.mock.calls).toEqual([[CLAIM, 60]]);
    // Tapping the open mark claims 60, tapping the one for 100 only shows its item, and the
    // claimed one does neither.
    expect(opened.mock.calls).toEqual([[ViewConst.ItemDetail, { k: 3, v: 30 }]]);
  });

  it('turns after a draw, or shows the result at once; until then no draw is possible', async () => {
    const enabled = () => [dial.oneBtn.btn.enabled, dial.tenBtn.btn.enabled];
    const drawn = { ok: true, body: { ob: '3:1' } };
    let stop = () => {};
    held = 20;
    // The promise runs its function at once, so `stop` is already the real resolver when the test
    // calls it, and the turn stays open until then.
    dial.turned.mockReturnValue(
      new Promise<void>((resolve) => {
        stop = resolve;
      }),
    );
    sent.mockResolvedValueOnce(drawn).mockResolvedValueOnce(drawn);
    dial.onOne();
    await settled();
    expect([dial.turned.mock.calls.length, enabled()]).toEqual([1, [false, false]]);
    expect(dial.recordBtn.enabled).toBe(false);
    stop();
    await settled();
    expect(dial.recordBtn.enabled).toBe(true);
    expect([opened.mock.calls[0]?.[0], enabled()]).toEqual([ViewConst.CommDrawResultView, [true, true]]);
    // Every option now reads as set, the one that skips the turn included: a second popup opens
    // while `turned` stays at one call.
    const skips = vi.spyOn(services, 'hasSetting').mockReturnValue(true);
    dial.onOne();
    await settled();
    skips.mockRestore();
    expect([dial.turned.mock.calls.length, opened.mock.calls.length, enabled()]).toEqual([
      1,
      2,
      [true, true],
    ]);
  });

  it('closes when its event is gone', () => {
    const close = vi.spyOn(dial, 'closeSelf');
    dial.updateByModel(dial.model!, ProtoType.ACTIVITY_REMOVE_PUSH);
    expect(close).not.toHaveBeenCalled();
    // The push alone closes nothing; the view closes only once the model says that its event no
    // longer exists.
    Object.assign(dial.model!, { isExist: false });
    dial.updateByModel(dial.model!, ProtoType.ACTIVITY_REMOVE_PUSH);
    expect(close).toHaveBeenCalledOnce();
  });
});
