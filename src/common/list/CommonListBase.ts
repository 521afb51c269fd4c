import { Collection } from '@/engine/ui/Collection';
import { Component, skinned } from '@/engine/ui/Component';
import type { CellClass, ItemTap, List } from '@/engine/ui/List';
import { LineLayout, TileLayout } from '@/engine/ui/layouts';
import type { ScrollPolicy } from '@/engine/ui/Scroller';
import { scoped } from '@/framework/view/Scope';
import type { ListBaseParam } from './ListBaseParam';
import { ListDirection } from './ListDirection';
import { ScrollArrows } from './ScrollArrows';
import type { ArrowSet } from './SideArrow';

/**
 * The scrolling list that screens build in code: added to a group, opened, given its records, and closed with the
 * screen. It fills its group. Screens make a new one when they open again.
 */
export class CommonListBase<Item = unknown> extends skinned(scoped(Component), 'CommonListBaseSkin', {
  arrowStr: '',
}) {
  readonly dataSource = new Collection<Item>();
  readonly direction: ListDirection;
  readonly isNest: boolean;
  redData: ListBaseParam['redData'];
  onSelectHandler: ListBaseParam<Item>['onSelect'];
  endHandler: (() => void) | undefined;
  changeEndHandler: (() => void) | undefined;
  /** Whether the end callback is armed. */
  isCanCallback = true;
  readonly #arrows: ScrollArrows;
  #moveHandler: (() => void) | undefined;

  constructor(param: ListBaseParam<Item>) {
    super();
    const { width = this.width, height = this.height, innerWidth = width } = param;
    this.setSize(width, height);
    this.percentWidth = 100;
    this.percentHeight = 100;
    this.direction = param.direction ?? ListDirection.vertical;
    this.isNest = param.isNest ?? false;
    this.redData = param.redData;
    this.onSelectHandler = param.onSelect;

    this.scContent.width = innerWidth;
    if (param.innerHeight !== undefined) this.scContent.height = param.innerHeight;
    const isAcross = this.direction === ListDirection.horizontal;
    this.scContent.verticalPolicy = isAcross ? 'off' : 'auto';
    this.scContent.horizontalPolicy = isAcross ? 'auto' : 'off';
    this.itemList.layout = layoutOf(param, isAcross);
    if (isAcross && param.orientation === 'columns') this.itemList.height = param.innerHeight ?? height;
    this.initList(param.render, param.renderSkin);

    const { upArrow: up, downArrow: down, leftArrow: left, rightArrow: right } = this;
    for (const arrow of [up, down]) arrow.scale.set(param.arrowScale ?? 1);
    this.#arrows = new ScrollArrows(this.scContent, { up, down, left, right });
    this.#arrows.look.offset = { vertical: -30, horizontal: -20 };
    this.#arrows.isNest = this.isNest;
    this.#arrows.isShown = true;
    this.#arrows.onDraw = () => this.redData && this.showRed();
  }

  /** The records shown. */
  get DataSource(): Collection<Item> {
    return this.dataSource;
  }
  get listItem(): List {
    return this.itemList;
  }

  /** Whether fingers can scroll. */
  get canScroller(): boolean {
    return this.scContent.touchScroll;
  }

  initList(render: CellClass, renderSkin?: string): void {
    this.itemList.setCell(render);
    if (renderSkin) this.itemList.setCellSkin(renderSkin);
    this.itemList.items = this.dataSource as Collection<unknown>;
  }

  /** Starts listening. */
  open(): void {
    this.beginScope();
    this.listen(this.scContent, 'scrollend', () => this.endScroller());
    this.listen(this.scContent, 'drag', () => this.#moveHandler?.());
    this.listen(this.itemList, 'itemtap', ({ item, index }: ItemTap) =>
      this.onSelectHandler?.(item as Item, index),
    );
  }

  /** Empties the list and stops listening. The caller takes it off its group. */
  close(): void {
    this.endScope();
    this.#arrows.destroy();
    this.dataSource.replaceAll([]);
    this.redData = undefined;
  }

  /** Closes the list and takes it off its group. */
  removeItemList(): void {
    this.close();
    this.removeFromParent();
  }

  /** Replaces all records and goes back to the start when told. */
  refreshList(items: readonly Item[], reset = false): void {
    this.dataSource.replaceAll(items);
    if (reset) this.#toStart();
  }

  /** Puts another record in one place, or draws the same one anew. */
  updateSingalItem(item: Item, index: number): void {
    if (index >= 0 && index < this.dataSource.length) this.dataSource.replace(index, item);
  }

  /** Changes the cells, and the records when some are given. */
  setRender(render: CellClass, items?: readonly Item[]): void {
    this.itemList.setCell(render);
    if (items) this.refreshList(items);
  }

  /**
   * Scrolls the row of a record to the start two frames later; the list may get its records until then. It is hidden
   * meanwhile.
   */
  scrollToItem(item: Item | undefined): void {
    if (item === undefined || item === null) return;
    this.scContent.stop();
    this.itemList.visible = false;
    this.#arrows.later(() => {
      this.scrollToItem2(item);
      this.itemList.visible = true;
    });
  }

  /** Scrolls the row of a record to the start at once. A grid stays where it is. */
  scrollToItem2(item: Item): void {
    if (this.itemList.layout instanceof LineLayout) this.#arrows.toIndex(this.dataSource.indexOf(item));
  }

  scrollToTop(): void {
    this.#toStart();
  }
  scrollToLeft(): void {
    this.#toStart();
  }
  setScrollV(position: number): void {
    this.scContent.scrollY = position;
  }
  setScrollH(position: number): void {
    this.scContent.scrollX = position;
  }

  /** Whether the list is scrolled to its end. */
  getIsBottom(): boolean {
    this.scContent.validateNow();
    const { down, right } = this.scContent.outOfView;
    return (this.direction === ListDirection.horizontal ? right : down) < 1;
  }

  /** The picture of the arrows; it points down, or right with the set 0. */
  setArrowStr(image: string, set: ArrowSet = 1): void {
    this.arrowStr = image;
    this.#arrows.look.set = set;
  }

  /** Distance of the arrows from the edges inwards; below 0 they stand outside. */
  setArrowOff(offset: number): void {
    this.#arrows.setOffset(offset);
  }
  /** The same as `setArrowOff`. */
  setJianTouPoint(offset: number): void {
    this.setArrowOff(offset);
  }

  /** Called once when a scroll comes to rest, then not until `setIsCanCallback` arms it again. */
  setListEndCallback(callback: (() => void) | undefined): void {
    this.endHandler = callback;
  }
  setIsCanCallback(isCanCallback: boolean): void {
    this.isCanCallback = isCanCallback;
  }
  /** Called at every move of a finger that scrolls the list. */
  setListMoveCallBack(callback?: () => void): void {
    this.#moveHandler = callback;
  }
  /** Called whenever a scroll comes to rest. */
  setListChangeEndCallback(callback?: () => void): void {
    this.changeEndHandler = callback;
  }

  /** Switches scrolling by touch on or off. */
  setScollerEnable(enable: boolean): void {
    this.scContent.touchScroll = enable;
  }
  setScrollPolicyV(policy: ScrollPolicy): void {
    this.scContent.verticalPolicy = policy;
  }

  /** Shows all cells and never scrolls. */
  setNoScoller(): void {
    this.setScollerEnable(false);
    const side = this.direction === ListDirection.horizontal ? 'width' : 'height';
    this.scContent[side] = Number.NaN;
  }

  /** The width of what scrolls, to fit a short row of cells. */
  resestScContent(width: number): void {
    this.scContent.width = width;
  }

  /** Ends a running throw. */
  scrollerFinish(): void {
    this.scContent.stop();
  }

  /** What happens when a scroll comes to rest. */
  endScroller(): void {
    this.#arrows.stopNested();
    this.#arrows.draw();
    if (this.endHandler && this.isCanCallback) {
      this.isCanCallback = false;
      this.endHandler();
    }
    this.changeEndHandler?.();
  }

  /** Shows a red marker beside an arrow at the side while a red record lies that way. */
  showRed(): void {
    if (!this.redData) return;
    const { itemWidth, itemGap, itmeNum } = this.redData;
    const first = Math.floor((this.scContent.scrollX + itemGap) / (itemWidth + itemGap));
    const items = this.dataSource.items as readonly { red?: boolean }[];
    const isRed = ({ red }: { red?: boolean }) => Boolean(red);
    const { leftArrow, rightArrow, leftRed, rightRed } = this;
    leftRed.visible = leftArrow.visible && items.slice(0, first).some(isRed);
    rightRed.visible = rightArrow.visible && items.slice(first + itmeNum).some(isRed);
    leftRed.position.set(leftArrow.x, leftArrow.y - 24);
    rightRed.position.set(rightArrow.x, rightArrow.y - 24);
  }

  #toStart(): void {
    this.scContent.scrollX = 0;
    this.scContent.scrollY = 0;
  }
}

function layoutOf(param: ListBaseParam<never>, isAcross: boolean): LineLayout | TileLayout {
  const { gap, horizontalGap = gap, verticalGap = gap, columnAlign = 'start' } = param;
  if (!param.tileLayout) return new LineLayout(!isAcross, { gap: gap ?? 6, align: 'center' });
  return new TileLayout({
    horizontalGap: horizontalGap ?? 6,
    verticalGap: verticalGap ?? 6,
    byColumns: param.orientation === 'columns',
    justify: columnAlign === 'justify',
    align: columnAlign === 'justify' ? 'start' : columnAlign,
  });
}
