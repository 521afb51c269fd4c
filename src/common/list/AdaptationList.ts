import { type CellClass, List } from '@/engine/ui/List';
import { Scroller } from '@/engine/ui/Scroller';
import { RecordHeights } from './RecordHeights';
import { ScrollArrows } from './ScrollArrows';

/** A row and how high it is. */
export interface AdaptationItem<Data = unknown> {
  height: number;
  itemData: Data;
}

interface AdaptationListParam<Data> {
  /** The class of the cells. */
  objectKey: CellClass;
  showArrow?: boolean;
  gap?: number;
  /** What a row is known by where its record is made anew at every refresh. */
  keyOf?: (data: Data) => unknown;
}

/** Where the rows stand after a refresh: at the first one, or at the newest, the last one. */
export const AdaptationMode = { FIRST: 1, NEWEST: 2 } as const;
type Mode = (typeof AdaptationMode)[keyof typeof AdaptationMode];

/** Closer to the end than this, one reads the newest rows. */
const NEAR = 40;

/**
 * A column of rows of different heights, such as messages, which fills its group. With the newest row last it stays at
 * that one, unless the player has scrolled back to read: then what is read stays in its place.
 */
export class AdaptationList<Data = unknown> extends Scroller {
  readonly #list = new List();
  readonly #heights: RecordHeights;
  readonly #keyOf: (data: Data) => unknown;
  readonly #arrows: ScrollArrows;

  constructor({ objectKey, showArrow = false, gap = 0, keyOf = (data) => data }: AdaptationListParam<Data>) {
    super();
    this.#heights = new RecordHeights(gap);
    this.#keyOf = keyOf;
    this.percentWidth = 100;
    this.percentHeight = 100;
    this.horizontalPolicy = 'off';
    this.#list.layout = this.#heights;
    this.#list.setCell(objectKey);
    this.viewport = this.#list;
    this.#arrows = new ScrollArrows(this);
    this.#arrows.isShown = showArrow;
  }

  /** Replaces all rows. */
  refresh(items: readonly AdaptationItem<Data>[], mode: Mode = AdaptationMode.FIRST): void {
    const before = this.#list.items.items as readonly AdaptationItem<Data>[];
    const isAtEnd = this.maxScrollY - this.scrollY < NEAR;
    const keys = items.map(({ itemData }) => this.#keyOf(itemData));
    const nowAt = before.map(({ itemData }) => keys.indexOf(this.#keyOf(itemData)));
    const firstRead = this.#heights.rowAt(this.scrollY, before.length);
    // The row at the top may be the oldest, which goes for a new one: then the next that stays holds the place.
    const readIndex = nowAt.findIndex((index, wasAt) => wasAt >= firstRead && index >= 0);
    const stays = nowAt[readIndex] ?? -1;
    const scrolledIn = stays < 0 ? 0 : this.scrollY - this.#list.placeOf(readIndex).y;

    this.#heights.setHeights(items.map(({ height }) => height));
    this.#list.items.replaceAll(items);
    if (stays < 0) {
      this.scrollY = mode === AdaptationMode.NEWEST ? this.maxScrollY : 0;
      return;
    }
    this.scrollY = this.#list.placeOf(stays).y + scrolledIn;
    if (isAtEnd && mode === AdaptationMode.NEWEST) this.scrollTo(0, this.maxScrollY);
  }

  override destroy(options?: Parameters<Scroller['destroy']>[0]): void {
    this.#arrows.destroy();
    super.destroy(options);
  }
}
