import type { Box } from '@/engine/ui/Box';
import { List } from '@/engine/ui/List';
import type { Scroller } from '@/engine/ui/Scroller';
import { ScrollArrows } from './ScrollArrows';

/**
 * Arrows for a scroller of a skin and its content, which go by themselves when one of both leaves the stage. What comes
 * back there, as the cells of a list do, takes a `CommScroller`, or new ones each time.
 */
export class CommArrow {
  #arrows: ScrollArrows | undefined;

  constructor(scroller: Scroller, content: Box, offset: number | false = 0) {
    this.open(scroller, content, offset);
  }

  get scroller(): Scroller | undefined {
    return this.#arrows?.scroller;
  }
  get itemGp(): Box | undefined {
    return this.#arrows?.content;
  }

  /** Takes a scroller and its content. The offset is that of `setArrowOffset`; false shows no arrows. */
  open(scroller: Scroller, content: Box, offset: number | false = 0, isNest = false): void {
    this.close();
    const arrows = new ScrollArrows(scroller);
    arrows.setOffset(offset || 0);
    arrows.isShown = offset !== false;
    arrows.isNest = isNest;
    this.#arrows = arrows;
    scroller.on('removedFromStage', this.close, this);
    content.on('removedFromStage', this.close, this);
  }

  close(): void {
    if (!this.#arrows) return;
    const { scroller, content } = this.#arrows;
    scroller.off('removedFromStage', this.close, this);
    content?.off('removedFromStage', this.close, this);
    this.#arrows.destroy();
    this.#arrows = undefined;
  }

  /** Called at every refresh while the content rests at its end. */
  setEndCallback(callback: (() => void) | undefined): void {
    if (this.#arrows) this.#arrows.endCallBack = callback;
  }

  setArrowSource(image: string): void {
    if (this.#arrows) this.#arrows.source = image;
  }

  /** Distance of the arrows from the scroller's edges inwards; below 0 they stand outside. */
  setArrowOffset(offset: number): void {
    this.#arrows?.setOffset(offset);
  }

  addArrow(): void {
    if (this.#arrows) this.#arrows.isShown = true;
  }
  cutArrow(): void {
    if (this.#arrows) this.#arrows.isShown = false;
  }

  toTop(): void {
    if (this.scroller) this.scroller.scrollY = 0;
  }
  toLeft(): void {
    if (this.scroller) this.scroller.scrollX = 0;
  }

  /** Scrolls a row to the start soon. */
  toIndex(index: number): void {
    this.#arrows?.later(() => this.moveToItem(index));
  }

  /** Scrolls the row of a record to the start soon. */
  toData(item: unknown): void {
    const content = this.itemGp;
    if (!(content instanceof List)) return void console.warn('不是列表对象，无法使用toData');
    const index = content.items.indexOf(item);
    if (index < 0) return void console.warn('列表对象数据源中没有找到指定对象', item, content.items.items);
    this.toIndex(index);
  }

  /** Scrolls a row to the start. */
  moveToItem(index: number): void {
    if (this.#arrows && !this.#arrows.toIndex(index)) console.warn('未找到指定index对象', index);
  }

  /** Asks for a refresh of the arrows and the end callback. */
  onChangeEnd(): void {
    this.#arrows?.refreshSoon();
  }

  /** Lays scroller and content out at once. */
  validateNow(): void {
    this.scroller?.validateNow();
  }
}
