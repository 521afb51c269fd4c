/*
 * Builds five gallery pages that put the list classes through long, nested, variable-height,
 * circular and two-way scrolling content. Cells take a record through dataChanged and draw
 * themselves from it, while the page functions make the lists, feed them generated data and wrap
 * them in titled sections. Most lists come from a shared helper that opens the list before its
 * caller refreshes it with rows. State such as message texts or the chosen card lives in the
 * closure of the page function, so building a page again starts afresh.
 */
import { AdaptationList, AdaptationMode } from '@/common/list/AdaptationList';
import { CircleList } from '@/common/list/CircleList';
import { CommArrow } from '@/common/list/CommArrow';
import { CommonListBase } from '@/common/list/CommonListBase';
import { CommScroller } from '@/common/list/CommScroller';
import type { ListBaseParam } from '@/common/list/ListBaseParam';
import { ListDirection } from '@/common/list/ListDirection';
import { Palette } from '@/engine/Palette';
import { Cell } from '@/engine/ui/Cell';
import { skinned } from '@/engine/ui/Component';
import { Group } from '@/engine/ui/Group';
import { Image } from '@/engine/ui/Image';
import { Label } from '@/engine/ui/Label';
import { List } from '@/engine/ui/List';
import { Rect } from '@/engine/ui/Rect';
import { Scroller } from '@/engine/ui/Scroller';
import type { GalleryPage } from '../GalleryPage';
import { GalleryButton, make, page, row, section } from '../parts';

interface Player {
  name: string;
  value: number;
}

/**
 * The remainder picks one of forty icons, 1000 to 1039: a value of 96420 leaves 20 and gives
 * item_1020_png. It needs a value of zero or more, since a negative remainder would fall below
 * 1000.
 */
class PlayerRow extends skinned(Cell<Player>, 'GalleryRowSkin') {
  protected override dataChanged(): void {
    const { name, value } = this.data;
    this.nameLb.text = name;
    this.valueLb.text = value.toLocaleString();
    this.icon.source = `item_${1000 + (value % 40)}_png`;
  }
}

/**
 * The size is fixed in the constructor, before any data arrives, so a layout can measure the cell
 * while it is still empty.
 */
class Reward extends Cell<number> {
  readonly #icon = Object.assign(new Image(), { width: 86, height: 86 });

  constructor() {
    super();
    this.setSize(86, 86);
    this.addChild(this.#icon);
  }
  protected override dataChanged(): void {
    this.#icon.source = `item_${1000 + (this.data % 40)}_png`;
  }
}

const names = ['云中客', '北冥散人', '青莲剑仙', '醉卧长街', '月下听松', '一苇渡江'];
/**
 * Purely computed from the index, so a longer call repeats the shorter one's rows and adds to
 * them; the paging in nested relies on this. Values drop by 7 a row: row 10,000 has 96420 - 9999 *
 * 7 = 26427, and they would turn negative from index 13775.
 */
const players = (count: number): Player[] =>
  Array.from({ length: count }, (_, index) => ({
    name: `${names[index % names.length]}·${index + 1}`,
    value: 96_420 - index * 7,
  }));
const numbers = (count: number) => Array.from({ length: count }, (_, index) => index);

/**
 * The never parameter lets callers pass cells and handlers written for their own record type; the
 * cast then drops that type, so nothing checks that refreshList gets records the cell can read.
 * Because param is spread last, a width or height in it would win over the arguments.
 */
function listIn(
  width: number,
  height: number,
  param: ListBaseParam<never>,
): [Group, CommonListBase<unknown>] {
  const group = new Group();
  group.setSize(width, height);
  const list = new CommonListBase<unknown>({ width, height, ...param } as ListBaseParam<unknown>);
  list.setArrowStr('com_img_xialajt_png', 1);
  list.open();
  group.addChild(list);
  return [group, list];
}

function common(): Group {
  const said = make(Label, { text: '点一行', size: 20, color: Palette.cream });
  const [rows, rowList] = listIn(600, 390, {
    render: PlayerRow,
    gap: 4,
    onSelect: ({ name }: Player, index: number) => {
      said.text = `第${index + 1}行：${name}`;
    },
  });
  rowList.refreshList(players(10_000));
  const [rewards, rewardList] = listIn(500, 90, {
    render: Reward,
    direction: ListDirection.horizontal,
    gap: 14,
  });
  rewardList.refreshList(numbers(30));
  // Six cells of 86 with five gaps of 8 take 556 of the 560 available, so a seventh column does
  // not fit.
  const [grid, gridList] = listIn(560, 280, {
    render: Reward,
    tileLayout: true,
    columnAlign: 'justify',
    gap: 8,
  });
  gridList.refreshList(numbers(400));
  return page(section('一万行', rows, said), section('一行奖励', rewards), section('格子', grid));
}

/** A row that holds a list of its own. */
class GiftRow extends Cell<number> {
  readonly #gifts: CommonListBase<number>;

  /**
   * Field initialisers run as soon as super() returns, so the title declared below already exists
   * when it is added here. The back goes in first to lie beneath the others. It is 122 high in a
   * cell of 130, which leaves the 8 between rows that the outer list, with gap 0, does not add.
   */
  constructor() {
    super();
    this.setSize(600, 130);
    const back = Object.assign(new Rect(), { width: 600, height: 122, radius: 8, fillColor: Palette.paper });
    const holder = new Group();
    Object.assign(holder, { width: 420, height: 90, right: 30, top: 16 });
    this.#gifts = new CommonListBase<number>({
      render: Reward,
      width: 420,
      height: 90,
      direction: ListDirection.horizontal,
    });
    holder.addChild(this.#gifts);
    this.#gifts.open();
    this.addChild(back, holder, this.#title);
  }

  readonly #title = make(Label, { size: 24, color: Palette.text, left: 24, top: 46 });

  /**
   * Title and gifts are both derived from the day, so a cell given another day shows nothing of
   * the last one. Data 3 gives 第4日 and the numbers 3 to 11, hence icons 1003 to 1011.
   */
  protected override dataChanged(): void {
    this.#title.text = `第${this.data + 1}日`;
    this.#gifts.refreshList(numbers(9).map((index) => index + this.data));
  }
}

function nested(): Group {
  const [outer, outerList] = listIn(600, 460, { render: GiftRow, isNest: true, gap: 0 });
  outerList.refreshList(numbers(40));
  const scroller = Object.assign(new Scroller(), { width: 600, height: 300, left: 30, top: 20 });
  const list = new List();
  list.layout = 'column gap=4';
  list.setCell(PlayerRow);
  list.items = players(12);
  scroller.viewport = list;
  const box = new Group();
  box.setSize(660, 350);
  box.addChild(scroller);
  const asked = make(Label, { text: '到底再取一页', size: 20, color: Palette.cream });
  const arrows = new CommScroller(scroller, list);
  arrows.setArrowDes(-20);
  // Each call replaces the whole list with one twelve longer, so it grows 12, 24, 36, 48, 60 and
  // then the guard stops it. The label is set after the replacement and so shows the new length.
  arrows.setEndCallback(() => {
    if (list.items.length >= 60) return;
    list.items.replaceAll(players(list.items.length + 12));
    asked.text = `已有${list.items.length}行`;
  });
  const jump = make(GalleryButton, { label: '到第七行' });
  // The seventh row is looked up at the press, not beforehand, because paging swaps in new record
  // objects. It always exists, as the list starts with twelve rows and only grows.
  jump.on('pointertap', () => arrows.toItem(list.items.at(6), list.items));
  return page(section('竖着拖整张表，横着拖一行的奖励', outer), section('到底续页', box, row(jump, asked)));
}

/** A message: its record tells the height. */
class Message extends Cell<{ height: number; itemData: { text: string } }> {
  readonly #text = make(Label, { size: 22, color: Palette.text, left: 20, top: 12, width: 560 });
  readonly #back = Object.assign(new Rect(), { width: 600, radius: 12, fillColor: Palette.paper });

  constructor() {
    super();
    this.width = 600;
    this.addChild(this.#back, this.#text);
  }
  /**
   * The height comes with the record and is not measured from the text, so whoever builds the
   * records must give enough room. The back needs the same height, or it would not cover the cell.
   */
  protected override dataChanged(): void {
    this.height = this.data.height;
    this.#back.height = this.data.height;
    this.#text.text = this.data.itemData.text;
  }
}

/**
 * Shares its name with the label inside common, which hides this array there.
 */
const said = [
  '今日论剑台见！',
  '有没有一起去秘境的道友？缺一位治疗。',
  '恭喜青莲剑仙渡劫成功，霞光漫天，群山齐贺，百里之内皆可见其异象。',
];

function messages(): Group {
  const list = new AdaptationList<{ text: string }>({ objectKey: Message, gap: 10, showArrow: true });
  const holder = new Group();
  holder.setSize(600, 560);
  holder.addChild(list);
  const all = Array.from({ length: 300 }, (_, index) => ({ text: `${index + 1}. ${said[index % 3]}` }));
  // Heights and texts both go by index modulo 3, which keeps the longest text on the 80 high cell.
  // Changing the order or number of the texts means changing the heights with them.
  const show = () =>
    list.refresh(
      all.map((itemData, index) => ({ height: [52, 52, 80][index % 3]!, itemData })),
      AdaptationMode.NEWEST,
    );
  show();
  const more = make(GalleryButton, { label: '来一条' });
  more.on('pointertap', () => {
    // Both uses of the length are read before the push: with 300 messages the new one is numbered
    // 301 and takes text 300 % 3 = 0, matching the height show gives index 300.
    all.push({ text: `${all.length + 1}. ${said[all.length % 3]}` });
    show();
  });
  return page(section('停在最新一条；往回翻时不动', holder, more));
}

function carousel(): Group {
  const chosen = make(Label, { size: 24, color: Palette.cream });
  const list = new CircleList({ width: 672, height: 400 }, { width: 280, height: 380 }, 190);
  list.setItemCallback((cell, index) => {
    // A cell that already has its card is left alone, so repeated calls do not stack cards. The
    // title keeps the index of the first call.
    if (cell.children.length) return;
    const card = Object.assign(new Image('com_panel_png'), { width: 280, height: 380, grid: '44,44' });
    const title = make(Label, {
      text: `洞天${index + 1}`,
      size: 40,
      fontFamily: 'title',
      color: Palette.brown,
    });
    Object.assign(title, { horizontalCenter: 0, top: 40 });
    cell.addChild(card, title);
  });
  list.setItemCount(7);
  list.setMovedCallback(() => {
    chosen.text = `当前：洞天${list.currIndex}`;
  });
  list.setDefaultIndex(3);
  // The current index is read at the press, so one button keeps stepping from wherever the circle
  // stands. No bounds are applied here; the sum goes to jumpToNearly as it is.
  const step = (label: string, way: number) => {
    const button = make(GalleryButton, { label });
    button.on('pointertap', () => list.jumpToNearly(list.currIndex + way));
    return button;
  };
  return page(section('轮转', list, row(step('上一处', -1), step('下一处', 1)), chosen));
}

/** Arrows of a scroller that is tied to the bottom, and of one that lies across. */
function arrowsAround(): Group {
  const holder = new Group();
  holder.setSize(660, 330);
  const scroller = Object.assign(new Scroller(), {
    horizontalCenter: 0,
    bottom: 30,
    width: 500,
    height: 260,
  });
  const list = new List();
  // Eight cells of 86 with seven gaps of 8 make 744 in both directions, more than the 500 by 260
  // scroller, so there is something to scroll to on all four sides.
  list.layout = 'tile columns=8 gap=8';
  list.setCell(Reward);
  list.items = numbers(64);
  scroller.viewport = list;
  holder.addChild(scroller);
  new CommArrow(scroller, list, -24);
  return page(section('四面都有', holder));
}

/**
 * Holds the functions themselves, so importing this list builds no page.
 */
export const listPages: GalleryPage[] = [
  { module: 'common', name: '长列表', make: common },
  { module: 'common', name: '套列表', make: nested },
  { module: 'common', name: '消息', make: messages },
  { module: 'common', name: '轮转', make: carousel },
  { module: 'common', name: '箭头', make: arrowsAround },
];
