/*
 * Runs hosts, growth pages, slot lists and tips on a bare stage, with views registered under two
 * borrowed names. Time moves only when a test advances the clock. The variables that feed the
 * host, and the views left open, carry over from test to test, so their order matters.
 */
import '@test/theme';
import '../components';
import { Container } from 'pixi.js';
import { beforeAll, expect, test } from 'vitest';
import { Touches } from '@test/Touches';
import { clock } from '@/engine/clock';
import { markStage } from '@/engine/ui/Box';
import { skinned } from '@/engine/ui/Component';
import { Group } from '@/engine/ui/Group';
import { pictures } from '@/engine/ui/pictures';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { BaseModel } from '@/framework/module/BaseModel';
import { services } from '@/framework/services';
import { BaseView } from '@/framework/view/BaseView';
import { LayerManager } from '@/framework/view/layers';
import { GrowthPage } from './GrowthPage';
import { SlotList } from './SlotList';
import { type PageRow, TabHost } from './TabHost';

/**
 * The thing 8 is owned from the start but bars the second page, so choosing it forces a host off
 * that page.
 */
const [FIRST, SECOND, OTHER_MODULE, LOCKED_THING] = [90_001, 90_002, 9002, 8];
const layer = Object.assign(new Group(), { width: 720, height: 1280 });
const other = new BaseController(OTHER_MODULE, new BaseModel());
const said: string[] = [];
let owned = [7, LOCKED_THING];
let isSecondOver = false;

class Host extends skinned(TabHost, 'GrowthHostSkin') {
  protected override pages(): PageRow[] {
    return [
      { id: FIRST, view: GrowthPage },
      {
        id: SECOND,
        view: GrowthPage,
        module: OTHER_MODULE,
        title: 'second_png',
        blocked: (isSecondOver || this.chosen === LOCKED_THING) && 'locked',
      },
    ];
  }
  /**
   * With the second page over, it offers nothing while it is still the current one; the owned
   * things come back once the host has moved to the first page.
   */
  protected override things() {
    return isSecondOver && this.pageId === SECOND ? [] : owned.map((id) => ({ id }));
  }
}

class Tip extends skinned(BaseView, 'TextTipSkin') {}

function open<View extends BaseView>(name: 'WeaponRaiseView' | 'DanTianTips', ...args: unknown[]): View {
  const viewId: number = ViewConst[name];
  return App.ViewManager.open(viewId, ...args) as View;
}

beforeAll(() => {
  // No picture is fetched; whoever waits for one gets undefined.
  pictures.load = () => Promise.resolve(undefined);
  clock.manual();
  const root = new Container();
  markStage(root);
  root.addChild(layer, Object.assign(LayerManager.UI_Main, { width: 720, height: 1280 }));
  services.toast = (text) => void said.push(String(text));
  const controller = new BaseController(9001, new BaseModel());
  // The second page's row names this module, and the first test expects that page to work on its
  // model, not on that of the host's controller.
  App.ControllerManager.register(OTHER_MODULE, other);
  App.ViewManager.register({ name: 'WeaponRaiseView', view: Host, layer, controller });
  App.ViewManager.register({ name: 'DanTianTips', view: Tip, layer: LayerManager.UI_Main, controller });
});

test('a host hands its thing to the pages, and leaves a page that is closed to that thing', () => {
  const host = open<Host>('WeaponRaiseView', SECOND);
  const shown = () => [host.pageId, host.page instanceof GrowthPage && host.page.chosen];
  expect([shown(), host.page?.model === other.model]).toEqual([[SECOND, 7], true]);
  expect(host.fullDlg.titleImgStr).toBe('second_png');
  host.choose(LOCKED_THING);
  host.select(SECOND);
  // Choosing 8 has already moved the host to the first page without a toast; the one 'locked'
  // comes from the attempt to go back. The first row has no title, hence the empty string.
  expect([shown(), said, host.fullDlg.titleImgStr]).toEqual([[FIRST, LOCKED_THING], ['locked'], '']);
  owned = [7];
  host.refresh();
  expect(shown()).toEqual([FIRST, 7]);
  host.select(SECOND);
  isSecondOver = true;
  // Page and thing go in the same refresh: the second page is over and 7 is no longer owned. The
  // host must leave the page first, since only then does it have 9 to choose.
  owned = [9];
  host.refresh();
  expect(shown()).toEqual([FIRST, 9]);
  host.closeSelf();
  expect(App.ViewManager.openViews).toEqual([]);
});

test('a page is given what it has asked for only while it shows the same thing', async () => {
  owned = [7, 9];
  const host = open<Host>('WeaponRaiseView', FIRST);
  const page = host.page as GrowthPage;
  // The reply is a success each time, so only a change of thing can keep its body from the page.
  const ask = () => page.answerTo(Promise.resolve({ ok: true, lost: false, state: 200, body: { lv: 2 } }));
  const left = ask();
  host.choose(9);
  // The first request was made for 7 and is awaited after the change to 9, so it yields nothing;
  // the second is made for 9 and yields its body.
  expect([page.chosen, await left, await ask()]).toEqual([9, undefined, { lv: 2 }]);
  host.closeSelf();
});

test('a list of slots scrolls to the one that it was asked for before it came on the stage', () => {
  const list = Object.assign(new SlotList(), { direction: 'column', width: 120, height: 300 } as const);
  // The list has no slots yet, so it must remember the wish until it is filled and laid out.
  list.reveal(12);
  list.show(Array.from({ length: 20 }, () => ({})));
  layer.addChild(list);
  clock.advance(100);
  expect(list.scroller.scrollY).toBeGreaterThan(1000);
  list.removeFromParent();
});

test('a tip hangs at its target, and its paper follows its text', () => {
  const target = layer.addChild(Object.assign(new Group(), { x: 300, y: 1100, width: 100, height: 100 }));
  const { tip, textLb, bodyGp } = open<Tip>('DanTianTips');
  tip.hangAt(target);
  // The text grows after the tip has been hung, so the place has to be worked out again from the
  // new height.
  textLb.text = 'one\ntwo\nthree';
  clock.advance(50);
  const paper = tip.paperImg;
  // The target's middle is 300 + 100 / 2 = 350. The paper ends 10 above its top, 1100 - 10 = 1090,
  // as there is too little room below.
  expect([paper.x + paper.width / 2, paper.y + paper.height]).toEqual([350, 1090]);
  // The paper reaches 24 beyond the body at the top and 48 in all, which leaves 24 at the bottom.
  expect([bodyGp.y - paper.y, paper.height - bodyGp.height]).toEqual([24, 48]);
});

test('a quick second tap neither closes a tip at once nor opens it again', () => {
  App.ViewManager.close(ViewConst.DanTianTips);
  const touches = new Touches(layer.parent as Container);
  const below = layer.addChild(Object.assign(new Group(), { width: 720, height: 1280 }));
  below.eventMode = 'static';
  below.on('pointertap', () => open('DanTianTips'));
  // Each pause runs before its tap. The tap 200 ms after opening is ignored, the one at 800 ms
  // closes the tip, the next, 200 ms later, doesn't reopen it, and the last does.
  for (const [pause, isOpen] of [
    [1000, true],
    [200, true],
    [600, false],
    [200, false],
    [600, true],
  ] as const) {
    clock.advance(pause);
    touches.tap(20, 20);
    expect(App.ViewManager.isOpen(ViewConst.DanTianTips)).toBe(isOpen);
  }
  below.destroy();
});
