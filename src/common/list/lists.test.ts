/*
 * Checks the list helpers of this folder as a player meets them: arrows around a scroller, the
 * common list, a message list, a carousel, a drop-down box and the fitting of a scroller. Every
 * test starts on a new stage of 400 by 800, where touches land in stage coordinates. Time stands
 * still until a test advances the clock, so each one acts, advances and only then reads positions.
 * The expected numbers follow from fixed sizes: rows of 200 by 50 and, around the arrows, a view
 * of 200 by 300.
 */
import '@test/theme';
import '../components';
import { Container, Texture, TextureSource } from 'pixi.js';
import { afterAll, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { Touches } from '@test/Touches';
import { clock } from '@/engine/clock';
import { type Box, markStage } from '@/engine/ui/Box';
import { Cell } from '@/engine/ui/Cell';
import { Group } from '@/engine/ui/Group';
import type { Image } from '@/engine/ui/Image';
import { List } from '@/engine/ui/List';
import { pictures } from '@/engine/ui/pictures';
import { Scroller } from '@/engine/ui/Scroller';
import { AdaptationList, AdaptationMode } from './AdaptationList';
import { ArrowScroller } from './ArrowScroller';
import { CircleList } from './CircleList';
import { CommArrow } from './CommArrow';
import { CommonListBase } from './CommonListBase';
import { CommScroller } from './CommScroller';
import { LineupDownBox } from './LineupDownBox';
import { ListDirection } from './ListDirection';
import { setScrollerBest } from './setScrollerBest';

const picture = new Texture({ source: new TextureSource({ width: 40, height: 40 }) });

// The clock is shared, so it goes back to system time after the last test.
beforeAll(() => {
  clock.manual();
  pictures.get = () => picture;
});
afterAll(() => clock.system());

let stage: Group;
let touches: Touches;

beforeEach(() => {
  const root = new Container();
  markStage(root);
  stage = new Group();
  stage.setSize(400, 800);
  root.addChild(stage);
  touches = new Touches(root);
});

/**
 * As wide as the view that `scrolled` makes, and 50 high: 20 rows are 1000 high and scroll by at
 * most 1000 - 300 = 700.
 */
class Row extends Cell<unknown> {
  constructor() {
    super();
    this.setSize(200, 50);
  }
}

/**
 * Each call makes new objects, so a test that needs the same record twice must keep the array.
 */
const rows = (count: number) => Array.from({ length: count }, (_, id) => ({ id }));

/**
 * What is in `set` wins over the default size, and `Class` lets the same setup run with another
 * kind of scroller.
 */
function scrolled(count: number, set: Partial<Scroller> = {}, Class = Scroller) {
  const list = new List();
  list.setCell(Row);
  list.items = rows(count);
  const scroller = Object.assign(new Class(), { width: 200, height: 300, ...set });
  scroller.viewport = list;
  stage.addChild(scroller);
  return { list, scroller };
}

/** The arrows that show, by where they point. */
function arrows(): Record<string, Image> {
  const names: Record<number, string> = { 180: 'up', 0: 'down', 90: 'left', [-90]: 'right' };
  // Arrows lie beside the scroller as children of the stage, not inside it, and are told from it
  // by their pointer cursor.
  const shown = (stage.children as Box[]).filter((child) => child.cursor === 'pointer' && child.visible);
  return Object.fromEntries(shown.map((arrow) => [names[Math.round(arrow.angle)], arrow as Image]));
}

describe('arrows around a scroller', () => {
  it('show where more lies, outside its edges, blink, and go on by a page', () => {
    const { scroller } = scrolled(20, { top: 100, left: 50 });
    const helper = new CommScroller(scroller, scroller.viewport!);
    helper.setArrowDes(-20);
    clock.advance(16);
    expect(Object.keys(arrows())).toEqual(['down']);
    const { down } = arrows();
    // The scroller covers x from 50 to 250 and y from 100 to 400, so its middle is at 150 and 420
    // lies 20 below its lower edge.
    expect([down!.x, down!.y + 20]).toEqual([150, 420]);
    helper.playAction();
    // Rounding leaves 1 for nearly full and 0 for nearly gone, so the two samples catch both ends
    // of a blink.
    const alphas = [1200, 1200].map((time) => {
      clock.advance(time);
      return Math.round(down!.alpha);
    });
    expect(alphas).toEqual([1, 0]);
    // This point is 10 below the scroller, so only the arrow can take the tap. The page is 240 of
    // the 300 in view, which keeps 60 of what was seen before.
    touches.tap(150, 410);
    clock.advance(2000);
    expect([scroller.scrollY, Object.keys(arrows()).sort()]).toEqual([240, ['down', 'up']]);
    // Far past the last position, 700, so nothing more lies below and only the way up remains.
    scroller.scrollY = 9999;
    clock.advance(16);
    expect(Object.keys(arrows())).toEqual(['up']);
    expect(arrows().up!.y - 20).toBe(80);
    // The arrows are no children of the scroller, so they don't vanish with it by themselves.
    scroller.visible = false;
    clock.advance(16);
    expect(arrows()).toEqual({});
    helper.destroy();
    clock.advance(16);
    expect(stage.children).toEqual([scroller]);
  });

  it('belong to a scroller that has them in its skin, also when it comes back', () => {
    const { list, scroller } = scrolled(20, {}, ArrowScroller);
    const shown = () => {
      clock.advance(16);
      return Object.keys(arrows());
    };
    expect(shown()).toEqual(['down']);
    stage.removeChild(scroller);
    expect(shown()).toEqual([]);
    stage.addChild(scroller);
    expect(shown()).toEqual(['down']);
    // Six rows are 6 * 50 = 300 high, exactly the view: nothing is left to scroll to.
    list.items = rows(6);
    expect(shown()).toEqual([]);
  });

  it('a finger on an arrow still scrolls', () => {
    const { scroller } = scrolled(20);
    new CommScroller(scroller, scroller.viewport!);
    clock.advance(16);
    touches.drag([100, 290], [100, 190]);
    expect(scroller.scrollY).toBeGreaterThan(60);
  });

  it('tell when the content rests at its end, also when it is short; an empty one tells nothing', () => {
    const { list, scroller } = scrolled(0);
    const end = vi.fn();
    // With false as the third argument there are no arrows, which the last line checks at a
    // position where one up would otherwise show.
    new CommScroller(scroller, list, false).setEndCallback(end);
    clock.advance(100);
    expect(end).toHaveBeenCalledTimes(0);
    // Three rows take 150 of 300, so the content is at its end without any scrolling and tells so
    // once.
    list.items.replaceAll(rows(3));
    clock.advance(100);
    expect(end).toHaveBeenCalledTimes(1);
    list.items.replaceAll(rows(20));
    clock.advance(100);
    touches.drag([50, 250], [50, 150]);
    clock.advance(100);
    expect(end).toHaveBeenCalledTimes(1);
    // Only this drag and the throw after it reach 700, the end of 20 rows, and bring the second
    // call.
    touches.drag([50, 280], [50, 0], 3);
    clock.advance(5000);
    expect([scroller.scrollY, end.mock.calls.length]).toEqual([700, 2]);
    expect(arrows()).toEqual({});
  });

  it('a row asked for before its data is there comes to the start; grids keep their order', () => {
    const { list, scroller } = scrolled(0);
    const helper = new CommScroller(scroller, list);
    const items = rows(100);
    // The list is still empty here. The collection itself is handed over and filled afterwards, so
    // the record can be found once its data has come.
    helper.toItem(items[30], list.items as never);
    list.items.replaceAll(items);
    clock.advance(64);
    expect(scroller.scrollY).toBe(30 * 50);
    scroller.horizontalPolicy = 'auto';
    scroller.verticalPolicy = 'off';
    list.height = 300;
    // Of the height 300, padding leaves 284: four rows with gaps take 230, five would take 290.
    // Record 30 is thus in column 7, as 30 / 4 is 7 and a rest. Columns are 200 + 10 apart, and
    // the padding of 8 stays in view before the column, so 7 * 210 is expected.
    list.layout = 'tile byColumns=true gap=10 padding=8';
    helper.toItem(items[30], list.items as never);
    clock.advance(64);
    expect([scroller.scrollX, scroller.scrollY]).toEqual([7 * 210, 0]);
  });

  it('go by themselves when their scroller leaves the stage; what was asked for then does not happen', () => {
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
    const { list, scroller } = scrolled(20);
    const helper = new CommArrow(scroller, list, -20);
    clock.advance(16);
    // Neither a foreign object nor index 99 of 20 rows can be found; each request only warns.
    helper.toData({});
    helper.moveToItem(99);
    expect(warn.mock.calls.map(([text]) => text)).toEqual([
      '列表对象数据源中没有找到指定对象',
      '未找到指定index对象',
    ]);
    // Row 5 would be at 250, but the scroller leaves before the clock moves on, so it must stay at
    // 0.
    helper.toIndex(5);
    stage.removeChild(scroller);
    clock.advance(100);
    expect([scroller.scrollY, stage.children.length, helper.scroller]).toEqual([0, 0, undefined]);
    warn.mockRestore();
  });
});

describe('the common list', () => {
  function open(param: Partial<ConstructorParameters<typeof CommonListBase>[0]> = {}) {
    const group = new Group();
    group.setSize(200, 300);
    stage.addChild(group);
    const list = new CommonListBase({ render: Row, width: 200, height: 300, gap: 0, ...param });
    group.addChild(list);
    list.open();
    return list;
  }

  it('asks for one more page after each drag', () => {
    const list = open();
    const page = vi.fn();
    list.setListEndCallback(page);
    list.setIsCanCallback(false);
    list.setListMoveCallBack(() => list.setIsCanCallback(true));
    list.refreshList(rows(40));
    // Scrolling by code asks for no page, a drag asks for one, and waiting on adds none. Each act
    // gets 4 seconds so that a throw can end.
    const counts = [() => list.setScrollV(100), () => touches.drag([50, 250], [50, 100]), () => {}].map(
      (act) => {
        act();
        clock.advance(4000);
        return page.mock.calls.length;
      },
    );
    expect(counts).toEqual([0, 1, 1]);
  });

  it('tells record and place of a tap, draws one record anew, and stays empty after closing', () => {
    const onSelect = vi.fn();
    const list = open({ onSelect });
    list.refreshList(rows(9));
    // At 75 the finger is on the second row, from 50 to 100, which has index 1.
    touches.tap(50, 75);
    const changed = { id: 70 };
    list.updateSingalItem(changed, 1);
    // Index 99 is beyond the nine records, and the next tap must still tell `changed`.
    list.updateSingalItem({ id: 1 }, 99);
    touches.tap(50, 75);
    expect(onSelect.mock.calls).toEqual([
      [{ id: 1 }, 1],
      [changed, 1],
    ]);
    list.removeItemList();
    expect([list.parent, list.DataSource.length]).toEqual([null, 0]);
  });

  it('hides while a row comes into view, and shows again when there is no such row', () => {
    const list = open();
    const items = rows(50);
    // Asked for before the records are there; the list is hidden at 16 ms and shown at 80 ms, with
    // row 20 at 20 * 50 = 1000.
    list.scrollToItem(items[20]);
    list.refreshList(items);
    clock.advance(16);
    expect(list.itemList.visible).toBe(false);
    clock.advance(64);
    expect([list.itemList.visible, list.scContent.scrollY]).toEqual([true, 1000]);
    list.scrollToItem({ id: 20 });
    clock.advance(80);
    expect([list.itemList.visible, list.scContent.scrollY]).toEqual([true, 1000]);
  });

  it('marks a red record that lies beside the view', () => {
    const list = open({
      direction: ListDirection.horizontal,
      redData: { itemWidth: 200, itemGap: 0, itmeNum: 1 },
    });
    // The red record covers 400 to 600 in a view 200 wide: it is to the right at 0, in full view
    // at 400 and to the left at 800.
    list.refreshList(rows(5).map((row) => ({ ...row, red: row.id === 2 })));
    const marks = [0, 400, 800].map((position) => {
      list.setScrollH(position);
      clock.advance(16);
      return [list.leftRed.visible, list.rightRed.visible];
    });
    expect(marks).toEqual([
      [false, true],
      [false, false],
      [true, false],
    ]);
  });
});

it('a list of messages stays at the newest, and keeps what is being read in its place', () => {
  class Message extends Cell<{ height: number }> {
    protected override dataChanged() {
      this.setSize(200, this.data.height);
    }
  }
  const list = new AdaptationList<{ text: number }>({
    objectKey: Message,
    gap: 10,
    // The text is what a message is known by, since every refresh brings new objects.
    keyOf: ({ text }) => text,
  });
  const holder = new Group();
  holder.setSize(200, 300);
  holder.addChild(list);
  stage.addChild(holder);
  const show = (first: number, last: number) => {
    const texts = Array.from({ length: last - first + 1 }, (_, index) => first + index);
    list.refresh(
      texts.map((text) => ({ height: text % 2 ? 40 : 90, itemData: { text } })),
      AdaptationMode.NEWEST,
    );
    clock.advance(2000);
    return list.scrollY;
  };
  list.refresh([], AdaptationMode.NEWEST);
  clock.advance(100);
  expect((list.viewport as List).cells).toEqual([]);
  // A pair of messages takes 40 + 10 + 90 + 10 = 150, and the last one has no gap after it.
  const height = (count: number) => (count / 2) * 150 - 10;
  expect(show(1, 100)).toBe(height(100) - 300);
  expect(show(1, 102)).toBe(height(102) - 300);
  // Ten pairs end at 1500, so this is 15 into message 21. New messages at the end leave it there;
  // losing messages 1 and 2 at the start takes 150 off.
  list.scrollY = 1500 + 15;
  expect(show(1, 104)).toBe(1515);
  expect(show(3, 106)).toBe(1515 - 150);
  // Now message 3 is being read, and the next refresh drops it, so the list goes to its start.
  // When no old message is left at all, it goes to the newest.
  list.scrollY = 15;
  expect(show(5, 108)).toBe(0);
  expect(show(501, 520)).toBe(height(20) - 300);
});

describe('a carousel', () => {
  function carousel(count = 5) {
    const list = new CircleList({ width: 400, height: 200 }, { width: 150, height: 200 }, 100);
    // Returning the index records what it was at the moment of each call, not at the end of the
    // test.
    const moved = vi.fn(() => list.currIndex);
    stage.addChild(list);
    list.setItemCount(count);
    return { list, moved, reports: () => moved.mock.results.map(({ value }) => value) };
  }

  it('reports the cell in the middle after each move, and the first one in whatever order it is set up', () => {
    const { list, moved, reports } = carousel();
    list.setDefaultIndex(2);
    list.setMovedCallback(moved);
    touches.drag([250, 100], [150, 100]);
    clock.advance(500);
    list.jumpToNearly(5);
    clock.advance(500);
    // The carousel is at 5 already, so this adds no report, while going to 1 does. With no cells
    // nothing is reported either; the wish for 3 then ends at 2, the last of two cells.
    list.currIndex = 5;
    list.currIndex = 1;
    list.setItemCount(0);
    list.setDefaultIndex(3);
    expect(reports()).toEqual([2, 3, 5, 1]);
    list.setItemCount(2);
    expect(reports().at(-1)).toBe(2);
  });

  it('stays while moving is not allowed, and within its ends', () => {
    const { list } = carousel();
    const allowed = vi.fn(() => false);
    list.setIsCanMoveCallback(allowed);
    touches.drag([300, 100], [50, 100]);
    list.jumpToNearly(4);
    clock.advance(500);
    expect(list.currIndex).toBe(1);
    allowed.mockReturnValue(true);
    // Cells count from 1, so a drag to the right at the first one has nowhere to go.
    touches.drag([50, 100], [300, 100], 3);
    clock.advance(500);
    expect(list.currIndex).toBe(1);
  });
});

it('a quick second tap on a choice in a drop-down box does nothing to what that has covered', () => {
  const tapped = vi.fn();
  const below = stage.addChild(new Group());
  Object.assign(below, { width: 400, height: 800, eventMode: 'static' });
  below.on('pointertap', tapped);
  const box = stage.addChild(new LineupDownBox());
  box.setData([{ name: '品质' }, { name: '等级' }]);
  // The first tap opens the box and the second chooses. One 300 ms later at the same place must
  // not reach `below`, and one 600 ms after that must.
  for (const [pause, y, times] of [
    [1000, 20, 0],
    [600, 134, 0],
    [300, 134, 0],
    [600, 134, 1],
  ] as const) {
    clock.advance(pause);
    touches.tap(20, y);
    expect(tapped).toHaveBeenCalledTimes(times);
  }
  expect(box.index).toBe(1);
});

// Width is cells * 100 + gaps * 10 + extra. At most 4.3 cells give 430 + 3.3 * 10 = 463, so a part
// of the fifth shows; without cells the gaps count as 0, not -1.
it.each([
  [7, 5, 0, 540],
  [3, 5, 20, 340],
  [7, 4.3, 0, 463],
  [0, 5, 0, 0],
])('a scroller fits %i of at most %f cells', (count, most, extra, width) => {
  const { scroller } = scrolled(0);
  setScrollerBest(scroller, rows(count), most, 100, 10, undefined, false, extra);
  expect(scroller.width).toBe(width);
});
