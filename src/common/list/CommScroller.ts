import type { Box } from '@/engine/ui/Box';
import type { Collection } from '@/engine/ui/Collection';
import type { Scroller } from '@/engine/ui/Scroller';
import { ScrollArrows } from './ScrollArrows';
import type { ArrowSet } from './SideArrow';

/** Arrows for a scroller of a skin and its content. The screen destroys it when it closes. */
export class CommScroller {
  readonly #arrows: ScrollArrows;

  constructor(
    readonly scroller: Scroller,
    readonly itemGrp: Box,
    showArrows = true,
  ) {
    this.#arrows = new ScrollArrows(scroller);
    this.#arrows.isShown = showArrows;
  }

  get isShowArrow(): boolean {
    return this.#arrows.isShown;
  }

  destroy(): void {
    this.#arrows.destroy();
  }

  setArrowSource(image: string): void {
    this.#arrows.source = image;
  }

  /** Distance of the arrows from the scroller's edges inwards; below 0 they stand outside. */
  setArrowDes(offset: number): void {
    this.#arrows.setOffset(offset);
  }

  /** The height at which the arrows at the sides stand, from the middle of the scroller's parent. */
  setArrowPos(value: number): void {
    this.#arrows.look.middle.y = value;
  }

  /** Where the arrows above and below stand, from the middle of the scroller's parent. */
  setArrowPosM(value: number): void {
    this.#arrows.look.middle.x = value;
  }

  /** Tells where the picture of the arrows points: 0 right, 1 down. */
  setArrowStr(set: ArrowSet): void {
    this.#arrows.look.set = set;
  }

  /** Called at every refresh while the content rests at its end. */
  setEndCallback(callback: (() => void) | undefined): void {
    this.#arrows.endCallBack = callback;
  }

  /** Whether the cells scroll too. */
  setIsNest(isNest: boolean): void {
    this.#arrows.isNest = isNest;
  }

  toTop(): void {
    this.setScrollV(0);
  }
  toLeft(): void {
    this.setScrollH(0);
  }
  setScrollV(position: number): void {
    this.scroller.scrollY = position;
  }
  setScrollH(position: number): void {
    this.scroller.scrollX = position;
  }

  /** Scrolls a row to the start two frames later; the collection may get it until then. */
  toItem<Item>(item: Item | undefined, collection: Collection<Item>): void {
    if (item !== undefined && item !== null) {
      this.#arrows.later(() => this.#arrows.toIndex(collection.indexOf(item)));
    }
  }

  /** Lays scroller and content out at once. */
  validateNow(): void {
    this.scroller.validateNow();
  }

  /** Refreshes the arrows and calls the end callback if the content rests at its end. */
  changeScr(): void {
    this.#arrows.stopNested();
    this.#arrows.refresh();
  }

  showArrow(): void {
    this.isShowArrowFun(true);
  }
  removeArrow(): void {
    this.isShowArrowFun(false);
  }
  isShowArrowFun(show: boolean): void {
    this.#arrows.isShown = show;
  }

  /** Arrow blinking on or off. */
  playAction(on = true): void {
    this.#arrows.blinks = on;
  }
}
