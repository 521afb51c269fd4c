/*
 * Drives item cells, icons, cost checks and gain tips through their real classes on a few small
 * tables. Before each test the tables are loaded again, the clock is set to move only by
 * `advance`, and a new root takes the cells, which is destroyed afterwards. Cells are filled by
 * assigning `data` and read through the view they put into `gr`; taps are judged by the calls to
 * the replaced `App.ViewManager.open`. Gains go to a column in `LayerManager.UI_Tips` that
 * outlives a test, so the later gain tests call `closeGains` first.
 */
import '@test/theme';
import '@/engine/ui/components';
import { Container } from 'pixi.js';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Touches } from '@test/Touches';
import { clock } from '@/engine/clock';
import { removeAllTweens } from '@/engine/motion/tween';
import { stage } from '@/engine/Stage';
import { joinRich } from '@/engine/text/Rich';
import { layOutNow, markStage } from '@/engine/ui/Box';
import { Component } from '@/engine/ui/Component';
import { List } from '@/engine/ui/List';
import { pictures } from '@/engine/ui/pictures';
import { App } from '@/framework/App';
import { toHtmlStr } from '@/framework/helpers/format';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { LayerManager } from '@/framework/view/layers';
import { AvatarConfig } from '../config/AvatarConfig';
import { DataIdKind } from '../config/DataIdKind';
import { ItemConfig } from '../config/ItemConfig';
import { ItemIds } from '../config/ItemIds';
import { ItemUtils } from '../ItemUtils';
import { ToastTipView } from '../label/ToastTipView';
import { canPay, helps } from '../shortage';
import { Toast } from '../Toast';
import { type CommIconData, CommIconRender } from './CommIconRender';
import { holdings } from './holdings';
import { ItemIconBase } from './ItemIconBase';
import { itemViews } from './ItemView';

const WEAPON = 900;
const PET_RING = 800;
const opened = vi.spyOn(App.ViewManager, 'open').mockReturnValue(undefined);
let root: Container;

beforeEach(() => {
  pictures.load = () => Promise.resolve(undefined);
  clock.manual();
  // The spy is shared by all tests here, so its calls are dropped to let each test count from
  // none.
  opened.mockClear();
  const item = (name: string, type: number, quality?: number) => ({
    name,
    type,
    quality,
    icon: `${name}_png`,
  });
  // The gaps are deliberate cases: quality 9 has no `quaimage` and falls back to the plain frame,
  // and item 3 has no quality, so it sorts first among gains. Gold needs an entry because a cell
  // without an item looks up gold's row and frame.
  const tables = {
    avatar_localstrings: {
      3016: { value: '{0}x{1}' },
      3042: { value: '<font color="{0}">{1}</font>x{2}' },
      13310: { value: '缺{0}' },
    },
    avatar_quality: {
      3: { colour1: '111111', colour2: '333333', quaimage: 'green_png' },
      9: { colour1: '999999', colour2: 'aaaaaa' },
    },
    item_base: {
      1: item('丹', DataIdKind.ITEM, 3),
      2: item('玉', DataIdKind.ITEM, 9),
      3: item('草', DataIdKind.ITEM),
      [WEAPON]: item('剑', DataIdKind.Weapon),
      [PET_RING]: item('圈', DataIdKind.PETEQUIP, 9),
      [ItemIds.gold]: item('仙石', DataIdKind.RES, 3),
    },
  };
  for (const config of [AvatarConfig, ItemConfig]) config.initConfig(tables);
  // The player holds ten times the id: 10 of item 1, 20 of item 2 and 30 of item 3. The cost test
  // counts on these numbers.
  holdings.counts.set(DataIdKind.ITEM, (id) => id * 10);
  root = new Container();
  markStage(root);
});

afterEach(() => {
  layOutNow();
  root.destroy({ children: true });
});

/**
 * The view is read only after `data` is set, since filling the cell is what puts a view into `gr`.
 */
function cellOf(data: CommIconData): { cell: CommIconRender; icon: ItemIconBase } {
  const cell = root.addChild(new CommIconRender());
  cell.data = data;
  return { cell, icon: cell.gr.children[0] as ItemIconBase };
}

// A count of 0 is still written to the label but hidden, as `showNum` defaults to whether the
// count is above 0. The empty place gets the green frame because gold, of quality 3, stands in for
// the missing id.
test.each<[string, CommIconData, { frame: string; num: string; showsNum: boolean }]>([
  ['an item', { item: { i: 1, c: 5 } }, { frame: 'green_png', num: '5', showsNum: true }],
  ['none of an item', { item: { i: 1, c: 0 } }, { frame: 'green_png', num: '0', showsNum: false }],
  [
    'a quality without a frame',
    { item: { i: 2, c: 20000 } },
    { frame: 'com_img_wpk1_png', num: '20000', showsNum: true },
  ],
  [
    'a frame of its own',
    { item: { i: 1, c: 1 }, bgStr: 'x_png' },
    { frame: 'x_png', num: '1', showsNum: true },
  ],
  ['an empty place', {}, { frame: 'green_png', num: '', showsNum: false }],
])('a cell shows %s', (_, data, expected) => {
  const { icon } = cellOf(data);
  expect({ frame: icon.frameImg.source, num: icon.numLb.text, showsNum: icon.numLb.visible }).toEqual(
    expected,
  );
  // The defaults are written into the record itself with `??=`, so a record used again carries
  // them along.
  expect(data).toMatchObject({ showName: false, showBg: true, showNum: expected.showsNum });
});

test('a cell used again keeps nothing of the record before', () => {
  const { cell, icon } = cellOf({
    ...{ item: { i: 1, c: 2 }, showName: true, newName: '旧', nameColor: true, nameSize: 30, numStr: '3/5' },
    ...{ callBack: () => {}, isRed: true, showImgSource: 'got_png', isSel: true },
  });
  expect([icon.nameLb.text, icon.nameLb.color, icon.numLb.text]).toEqual(['旧', 0x111111, '3/5']);
  expect([cell.tick.visible, cell.changeImg.source]).toEqual([true, 'got_png']);
  // Both items are of the same kind, so the icon is kept and not rebuilt. What the new record
  // leaves out must therefore be undone by `reset` and by setters called with undefined, and the
  // old callback by `clearCallBack`.
  cell.data = { item: { i: 2, c: 4 }, showName: true };
  expect(cell.gr.children).toEqual([icon]);
  expect([icon.nameLb.text, icon.nameLb.color, icon.nameLb.size]).toEqual(['玉', 0x38332e, 20]);
  expect([icon.numLb.text, icon.redGp.visible, icon.selImg.visible, cell.tick.visible]).toEqual([
    '4',
    false,
    false,
    false,
  ]);
  new Touches(root).tap(50, 50);
  expect(opened).toHaveBeenCalledWith(ViewConst.ItemDetail, 2);
});

test('a long count stays on its icon', () => {
  const { cell, icon } = cellOf({ item: { i: 1, c: 1 }, numStr: '1234567890/12345' });
  expect(icon.numLb.width).toBeLessThan(100);
  icon.update({ i: 1, c: 1_234_567_890 });
  expect([icon.numLb.text, icon.numLb.width < 100]).toEqual(['1234567890', true]);
  // Fitting starts from the remembered full size, not from the shrunken one, so a short count
  // returns to 24.
  icon.update({ i: 1, c: 3 });
  expect(icon.numLb.size).toBe(24);
  cell.data = { item: { i: 1, c: 1_234_567_890 }, numSize: 20 };
  expect(icon.numLb.width).toBeLessThan(100);
  // The size 20 of the record before was remembered as the full size; `reset` has to restore that
  // as well as the label, or this text would be fitted from 20.
  cell.data = { item: { i: 1, c: 1 }, numStr: '3/5' };
  expect(icon.numLb.size).toBe(24);
});

test('a tap opens the details, calls back, or is left to the list', () => {
  const callBack = vi.fn();
  const list = root.addChild(new List());
  list.layout = 'row gap=0';
  list.setCell(CommIconRender);
  list.items = [
    { item: { i: WEAPON, c: 1 } },
    { item: { i: 1, c: 1 }, callBack },
    { item: { i: 2, c: 1 }, enable: true, isChangAn: true },
  ];
  const touches = new Touches(root);
  touches.tap(50, 50);
  expect(opened.mock.calls).toEqual([[ViewConst.WeaponDetailView, WEAPON]]);
  touches.tap(150, 50);
  expect(callBack).toHaveBeenCalledWith((list.cellAt(1) as CommIconRender).gr.children[0], { i: 1, c: 1 });
  touches.tap(250, 50);
  expect([opened.mock.calls.length, list.selectedIndex]).toEqual([1, 2]);

  touches.down(250, 50);
  clock.advance(400);
  touches.up(250, 50);
  // Together with the 400 before the release this passes the time that opens the details below, so
  // a timer left running after the release would show up here.
  clock.advance(400);
  expect(opened).toHaveBeenCalledTimes(1);
  // The earlier tap chose this cell. Without a selection, the last check can tell that a long
  // press does not also count as a tap for the list.
  list.selectedIndex = -1;
  touches.down(250, 50);
  clock.advance(600);
  touches.up(250, 50);
  expect([opened.mock.calls.slice(1), list.selectedIndex]).toEqual([[[ViewConst.ItemDetail, 2]], -1]);
});

test('in a skin a cell is filled by hand, and what the screen sets there stays', () => {
  const callBack = vi.fn();
  const cell = root.addChild(new CommIconRender());
  cell.setCallBack(callBack);
  cell.showBg(false);
  // Each `update` makes a new record, so the count's visibility is worked out again: hidden for 0,
  // shown for 7. The background and callback come from what was set on the cell before.
  cell.update({ i: 1, c: 0 });
  cell.update({ i: 1, c: 7 });
  const icon = cell.gr.children[0] as ItemIconBase;
  expect([icon.frameImg.visible, icon.numLb.visible, icon.numLb.text]).toEqual([false, true, '7']);
  cell.showNum(false);
  expect(icon.numLb.visible).toBe(false);
  clock.advance(1000);
  new Touches(root).tap(50, 50);
  expect(callBack).toHaveBeenCalledTimes(1);
});

test('a kind of item may bring its own view', () => {
  class RingView extends Component {
    readonly calls: unknown[] = [];
    update(item: unknown): void {
      this.calls.push(item);
    }
    clearCallBack(): void {}
    setCallBack(callBack: unknown): void {
      if (callBack) this.calls.push('called');
    }
  }
  itemViews.set(DataIdKind.PETEQUIP, RingView);
  const { cell, icon } = cellOf({ item: { i: 1, c: 1 } });
  cell.data = { item: { i: PET_RING, c: 3 }, showName: true, callBack: () => {} };
  const [view] = cell.gr.children as [RingView];
  // A view that is not an `ItemIconBase` gets a bare item with the id alone, so the count 3 is
  // missing. The callback follows after the update.
  expect(view.calls).toEqual([{ i: PET_RING }, 'called']);
  expect(icon.destroyed).toBe(true);
  cell.data = { item: { i: 2, c: 1 } };
  expect(cell.gr.children[0]).toBeInstanceOf(ItemIconBase);
  // The map belongs to the module, so an entry left here would change the cells of later tests.
  itemViews.clear();
});

test('costs are checked with what the modules hold, and the first shortage is named', () => {
  const toast = vi.spyOn(services, 'toast').mockImplementation(() => {});
  holdings.warehouse = () => [
    { tid: 1, num: 5 },
    { tid: 2, num: 1 },
    { tid: 1, num: 2 },
  ];
  // Item 1 lies in two grids of the warehouse, 5 and 2; with the flag they are added to the 10
  // held, which makes 17.
  expect([ItemUtils.getItemCount('1'), ItemUtils.getItemCount(1, true), ItemUtils.getItemCount(404)]).toEqual(
    [10, 17, 0],
  );
  expect(ItemUtils.isItemEnough({ k: 1, v: 11 }, 3)).toBe(false);
  // Holding exactly the cost is enough: 20 of item 2 pays for 20 but not for 21. An empty list
  // gives false here and undefined gives true, while `canPay` below accepts both.
  expect(
    [
      '1:10;2:20',
      '1:10;2:21',
      [],
      undefined,
      [{ i: 1, c: 11 }],
      [{ item: { i: 1, c: 10 } }],
      { k: 1, v: 11 },
    ].map((cost) => ItemUtils.isAllItemsEnough(cost)),
  ).toEqual([true, false, false, true, false, true, false]);
  expect(toast).not.toHaveBeenCalled();

  const goods = { id: 3, itemId: 1, price: 5, iconId: 2, stockType: 0, storage: 0, n: 0 };
  holdings.goods = (id) => (id === 2 ? goods : undefined);
  expect([[], undefined, '1:10'].map((cost) => canPay(cost, helps()))).toEqual([true, true, true]);
  // Items 2 and 3 are both short, 20 of 21 and 30 of 99, but only the first is named and has its
  // goods opened.
  expect(canPay('1:10;2:21;3:99', helps(13310, true))).toBe(false);
  expect(toast.mock.calls.map(([text]) => String(text))).toEqual(['缺<font color="0x999999">玉</font>']);
  ItemUtils.showTips(1);
  expect(opened.mock.calls).toEqual([
    [ViewConst.ShopBuy, goods],
    [ViewConst.ItemDetail, 1],
  ]);
});

test('gains rise from the middle one after another, the lowest quality first, at the end of a replay', () => {
  const { UI_Tips } = LayerManager;
  stage.addChild(UI_Tips);
  const column = () => UI_Tips.children[0]!;
  const tips = () => (column().children as ToastTipView[]).map(({ txtLb }) => txtLb.text);
  const top = () => column().y + column().children[0]!.y;

  ItemUtils.showItems([
    { k: 2, v: 4 },
    { k: 3, v: 1 },
  ]);
  expect(tips()).toEqual(['草x1']);
  // Sorting happens within one call only, so this gain of quality 3 still comes after the waiting
  // one of quality 9.
  ItemUtils.showItems({ k: 1, v: 2 });
  clock.advance(290, 10);
  expect(tips()).toEqual(['草x1']);
  clock.advance(10);
  // The first tip starts 48 below the middle and the column climbs 48 in 300 milliseconds, so its
  // top is now exactly at the middle.
  expect([tips(), top()]).toEqual([['草x1', '玉x4'], stage.height / 2]);
  clock.advance(300, 10);
  expect(tips()).toEqual(['草x1', '玉x4', '丹x2']);
  clock.advance(3000, 10);
  expect(tips()).toEqual([]);

  ItemUtils.showItems(['一', '二', '三'], { showType: 3, showBg: false });
  // The emptied column stays the first child of the layer, so the tips of the burst begin at index
  // 1. They stand 100 to either side of 360, left first.
  const burst = UI_Tips.children.slice(1);
  expect(burst.map((tip) => Math.round(tip.x + tip.width / 2))).toEqual([260, 460, 260]);
  clock.advance(1700, 10);
  expect(UI_Tips.children).toHaveLength(1);
  ItemUtils.showItems([]);
  ItemUtils.showItems(undefined);
  expect(tips()).toEqual([]);

  const atEnd: (() => void)[] = [];
  const fight = vi.spyOn(services, 'tellAfterFight').mockImplementation((tell) => void atEnd.push(tell));
  ItemUtils.showItems('1:2');
  expect(tips()).toEqual([]);
  fight.mockRestore();
  for (const tell of atEnd) tell();
  expect(tips()).toEqual(['丹x2']);

  // Another server is chosen while the column climbs: later gains come as ever.
  ItemUtils.showItems(['一', '二', '三']);
  clock.advance(400, 10);
  // This also removes the step that would start the next lift, while the column still counts as
  // lifting. Unless `closeGains` ends that state, later gains would only queue.
  removeAllTweens();
  ItemUtils.closeGains();
  expect(tips()).toEqual([]);
  ItemUtils.showItems(['四', '五']);
  clock.advance(310, 10);
  expect(tips()).toEqual(['四', '五']);
});

test('a gain stays below the toast that answers the same tap', () => {
  ItemUtils.closeGains();
  App.readyNotify = true;
  ItemUtils.showItems('1:2');
  Toast.showTipsDownToUp('成了');
  const [holder] = Toast.contentList;
  const column = LayerManager.UI_Tips.children.at(-1)!;
  // A tip lives 150 + 1050 + 200 = 1400 milliseconds, so the loop ends while the column still has
  // its child. As y grows downwards, the tip's top may not be less than the toast's bottom.
  for (let time = 0; time < 1300; time += 50) {
    const bottom = holder!.y + holder!.tip.y + holder!.tip.height;
    expect(column.y + column.children[0]!.y).toBeGreaterThanOrEqual(bottom);
    clock.advance(50, 10);
  }
});

test('a name on a toast has the light colour of its quality', () => {
  const tip = new ToastTipView();
  const red = toHtmlStr('红', { color: 0xff0000 });
  tip.setTipStr(joinRich([ItemConfig.getItemName(1, true), ItemConfig.getItemName(3, true), red], ''));
  // Item 1 takes `colour2` of its quality here, where the name on an icon takes `colour1`. Item 3
  // has no quality and gets no colour, and the red text keeps its own.
  expect(String(tip.txtLb.textFlow)).toBe(
    '<font color="0x333333">丹</font><font>草</font><font color="0xff0000">红</font>',
  );
});

test('of many that wait, those of the same thing are added up, and the column goes faster', () => {
  ItemUtils.closeGains();
  stage.addChild(LayerManager.UI_Tips);
  const tell = vi.spyOn(ToastTipView.prototype, 'setTipStr');
  const told = () => tell.mock.calls.map(([text]) => String(text).replace(/<.*?>/g, ''));

  ItemUtils.showItems('1:2;1:2');
  clock.advance(1000);
  expect(told()).toEqual(['丹x2', '丹x2']);

  tell.mockClear();
  // The first 草 is shown at once, the rest waits and is added up whenever more than 10 lines are
  // queued. After the last round exactly 10 wait; the two texts make 12 and set off the final sum.
  // 玉 leads because it was queued first, and the texts stay apart as they have no item id.
  for (let letter = 0; letter < 2000; letter++) ItemUtils.showItems('3:1;2:0.1');
  ItemUtils.showItems(['完', '完']);
  clock.advance(3000);
  expect(told()).toEqual(['草x1', '玉x200', '草x1999', '完', '完']);

  tell.mockClear();
  const words = Array.from({ length: 100 }, (_, index) => `第${index}`);
  ItemUtils.showItems(words);
  // Texts cannot be added up, so only the pace helps: with 100 waiting a lift takes 300 × 10 / 100
  // = 30 milliseconds, and it slows to 300 once 10 or fewer wait. The last text appears after
  // about 9.5 seconds; at the steady pace it would take 29.7.
  clock.advance(12_000);
  expect(told()).toEqual(words);
});
