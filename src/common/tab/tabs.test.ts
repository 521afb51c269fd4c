/*
 * Drives the tab bars with simulated taps on a 720 by 400 stage and checks what they report, mark
 * and open. Most tests build a TabList through one helper, which turns keys into parameters with
 * getTabListParam; the others go through showTabs or a CommTabList over a plain List. The
 * sub-screens are real entries of the shared ViewManager, registered once below, so each test
 * starts by closing whatever is still open there.
 */
import '@test/theme';
import '../components';
import { Container } from 'pixi.js';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { Touches } from '@test/Touches';
import { markStage } from '@/engine/ui/Box';
import { Group } from '@/engine/ui/Group';
import { List } from '@/engine/ui/List';
import { pictures } from '@/engine/ui/pictures';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { BaseView } from '@/framework/view/BaseView';
import { LayerManager } from '@/framework/view/layers';
import { ViewManager } from '@/framework/view/ViewManager';
import { CommTabList } from './CommTabList';
import { getCommTabBtnConf, getTabListParam } from './getTabListParam';
import { showTabs } from './showTabs';
import { TabBtnType } from './TabBtnType';
import type { TabKey } from './TabItemData';
import { TabList } from './TabList';

const { GodMainView, GodGodView, GodSpiritView } = ViewConst;
const screens = ViewManager.getInstance();

// Constructing the controller is enough to register the three views under their ids, so the
// instance isn't kept. Without it the ViewManager would have nothing to open for them.
new (class extends BaseController {
  constructor() {
    super(ControllerConst.God);
    this.views(LayerManager.UI_Main, {
      GodMainView: BaseView,
      GodGodView: BaseView,
      GodSpiritView: BaseView,
    });
  }
})();

// No picture is fetched in these tests; each request resolves at once with nothing.
pictures.load = () => Promise.resolve(undefined);

let stage: Group;
let touches: Touches;

beforeEach(() => {
  screens.closeAll();
  const root = new Container();
  markStage(root);
  stage = new Group();
  stage.setSize(720, 400);
  root.addChild(stage);
  touches = new Touches(root);
});

/**
 * The keys double as the names on the tabs. The list joins the stage before it gets its data, so
 * that taps can reach it.
 */
function tabList<Key extends TabKey>(views: readonly Key[], type: TabBtnType, onSelect: (key: Key) => void) {
  const list = new TabList();
  stage.addChild(list);
  list.initData(getTabListParam(views.map(String), views, onSelect, type));
  return list;
}

const states = (list: TabList) => list.list.cells.map((cell) => cell.currentState);

it.each([
  [TabBtnType.TAB_BTN1, 3, { itemW: 178, itemH: 56, gap: 20, hasDir: false }],
  [TabBtnType.TAB_BTN1, 5, { itemW: undefined, itemH: undefined, gap: 0, hasDir: false }],
  [TabBtnType.TAB_BTN5, 3, { itemW: undefined, itemH: undefined, gap: 0, hasDir: true }],
  [TabBtnType.TAB_BTN9, 7, { itemW: 64, itemH: 155, gap: 0, hasDir: false }],
  [TabBtnType.TAB_BTN20, 2, { itemW: undefined, itemH: undefined, gap: 10, hasDir: false }],
])('look %i with %i tabs has its size', (type, count, size) => {
  const names = Array.from({ length: count }, String);
  const param = getTabListParam(names, names, () => {}, type);
  expect(param).toMatchObject(size);
  // The size is looked up a second time by the skin that the first call chose, and both ways must
  // agree. toEqual treats an undefined size like one that is absent.
  expect(getCommTabBtnConf(count, param.skinName!)).toEqual(size);
});

describe('tabs', () => {
  it('are as long as their tabs, tell of a tap on another one, and only the screen marks it', () => {
    const tapped = vi.fn();
    const list = tabList([0, 1, 2, 3], TabBtnType.TAB_BTN1, tapped);
    list.openSeclect(0);
    // Four tabs share 570 pixels, so x 20 falls on tab 0, which is already selected and reports
    // nothing, and x 200 on tab 1.
    for (const x of [20, 200]) touches.tap(x, 20);
    expect([list.width, list.height]).toEqual([570, 56]);
    expect(tapped.mock.calls).toEqual([[1]]);
    // The tap on tab 1 was reported, yet the mark stays on tab 0 until openSeclect moves it.
    expect([states(list), list.list.selectedIndex]).toEqual([['selected', 'normal', 'normal', 'normal'], 0]);
    list.openSeclect(1);
    list.setBtnLock(2, true);
    // No tab has the key 9; locking it must pass without an error.
    list.setBtnLock(9, true);
    expect(states(list)).toEqual(['normal', 'selected', 'normal', 'normal']);
    expect(list.getTabBtn(3)?.part('imgLock')?.visible).toBe(true);
  });

  it.each([3, 5, 7])('in a dialog fit into it: %i of them', (count) => {
    const list = new TabList();
    stage.addChild(list);
    const choose = vi.fn();
    showTabs(list, Array.from({ length: count }, String), 0, choose);
    expect(list.width).toBeGreaterThan(560);
    expect(list.width).toBeLessThanOrEqual(574);
    // The point lies left of the smallest width allowed above, 560, so it hits the last tab for
    // each count. The single call also shows that showTabs doesn't report its own opening choice.
    touches.tap(555, 20);
    expect(choose.mock.calls).toEqual([[count - 1]]);
  });

  it('have ends where their look has some', () => {
    const list = tabList([0, 1, 2], TabBtnType.TAB_BTN5, () => {});
    list.openSeclect(2);
    // A tap near the bottom right corner of the stage must leave the marks as openSeclect set
    // them.
    touches.tap(700, 390);
    // Only the first tab takes the left end; the middle one looks like the last.
    expect(states(list)).toEqual(['normal_left', 'normal_right', 'selected_right']);
  });

  it('open one sub-screen at a time and close on release only what they opened', () => {
    const debug = vi.spyOn(console, 'debug').mockImplementation(() => {});
    const views = [GodGodView, GodSpiritView];
    // The callback may name the list before it is assigned, because it runs on a tap and not while
    // the list is being built.
    const list = tabList(views, TabBtnType.TAB_BTN1, (key) => list.openSeclectView(key));
    const open = () => [GodMainView, ...views].filter((view) => screens.isOpen(view));
    list.openSeclectView(GodMainView);
    // GodMainView is a registered screen but not one of this list's tabs, so the request is logged
    // and opens nothing.
    expect([open(), debug.mock.calls]).toEqual([[], [['视图不存在:', GodMainView]]]);
    list.openSeclectView(GodGodView);
    const first = screens.getOpenView(GodGodView);
    list.openSeclectView(GodGodView);
    // Choosing the open tab again keeps the same view object instead of opening a new one.
    expect(screens.getOpenView(GodGodView)).toBe(first);
    // This tap lands on the second of two tabs. Its callback opens GodSpiritView, and GodGodView
    // has to close on the way.
    touches.tap(400, 20);
    expect([open(), list.getCurView()]).toEqual([[GodSpiritView], GodSpiritView]);
    list.release();
    expect([open(), list.isInited]).toEqual([[], false]);

    const again = tabList(views, TabBtnType.TAB_BTN1, () => {});
    // Here the screen is opened past the list, and openSeclect merely marks its tab. The list
    // therefore doesn't own the screen, and its release must leave it open.
    screens.open(GodGodView);
    again.openSeclect(GodGodView);
    again.release();
    expect(open()).toEqual([GodGodView]);
    debug.mockRestore();
  });

  it('of a list in a skin replace those before, and take skin and size from the table on request', () => {
    const debug = vi.spyOn(console, 'debug').mockImplementation(() => {});
    const list = new List();
    list.layout = 'row gap=3';
    stage.addChild(list);
    const tabs = new CommTabList();
    const onSelect = vi.fn();
    tabs.initData({ list, names: ['甲', '乙'], views: ['a', 'b'], onSelect });
    // Second data without a release in between: the old tabs must go, and the message checked
    // below tells of it.
    tabs.initData({
      list,
      names: ['丙', '丁', '戊'],
      views: ['c', 'd', 'e'],
      skin: 'TabListBtn2Skin',
      isUseComm: true,
      onSelect,
    });
    expect(debug.mock.calls).toEqual([['初始化没有清空旧数据']]);
    // One tab of 168, a gap of 20 and 5 more pixels lead into the second tab, whose key is d.
    touches.tap(168 + 20 + 5, 20);
    // Three tabs and two gaps of 20 make 544. With the gap of 3 from the layout above it would be
    // 510, so the table has replaced it.
    expect([onSelect.mock.calls, list.width]).toEqual([[['d']], 168 * 3 + 40]);
    tabs.setBtnSkin('d', '丁丁');
    expect(tabs.getTabParam('d')?.name).toBe('丁丁');
    tabs.release();
    expect([list.items.length, tabs.list]).toEqual([0, undefined]);
    debug.mockRestore();
  });
});

it('keeps the dot of a tab in its corner, however wide the tab is', () => {
  const fromTheRight = [2, 4].map((count) => {
    const views = Array.from({ length: count }, (_, place) => place);
    const tabs = tabList(views, TabBtnType.TAB_BTN1, () => {});
    tabs.setBtnEff(0, null, jyan_mc_tx, true);
    // Lays the cells out now, since their widths are read in the next lines.
    tabs.list.validateNow();
    const cell = tabs.list.cells[0]!;
    // Measured from the right edge, because the cells of two and of four tabs may differ in width
    // while the dot must keep its distance.
    return cell.width - cell.children.find(({ name }) => name === jyan_mc_tx.mc)!.x;
  });
  expect(fromTheRight[0]).toBe(fromTheRight[1]);
});
