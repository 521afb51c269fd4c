import type { Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { BasePart } from '@/framework/view/BasePart';
import type { DownBoxEntry } from './LineupDownBoxItem';
import { LineupDownBoxItem } from './LineupDownBoxItem';

/** What the box of choices asks before a change: whether it may be, and what its owner is then told along. */
type ChangeCheck = (entry: never) => readonly [accepts: boolean, extra?: unknown];

const rowsHeight = (rows: number, rowHeight: number, gap: number) => rows * rowHeight + (rows - 1) * gap;

/** A head that drops a list: of choices, or of lines that are only shown. It forgets all when it leaves the stage. */
export class LineupDownBox extends skinned(BasePart, 'LineupDownBoxSkin') {
  /** The chosen entry. */
  index = -1;
  isOnlyShow = false;
  #entries: readonly DownBoxEntry[] = [];
  #check: ChangeCheck | undefined;
  #onTap: (() => void) | undefined;
  #onItem: ((entry: never, extra: unknown) => void) | undefined;
  readonly #arrowScale = this.arrowImg.scale.y;

  setData<Entry extends DownBoxEntry>(entries: readonly Entry[], index = 0, extra?: unknown): void {
    this.mainList.items = this.#entries = entries;
    this.setIndex(index, extra);
  }

  /** Lists entries without choosing one. */
  onlySetData<Entry extends DownBoxEntry>(entries: readonly Entry[], isOnlyShow = true): void {
    this.mainList.items = this.#entries = entries;
    this.isOnlyShow = isOnlyShow;
  }

  setIndex(index = 0, extra?: unknown): void {
    this.index = index;
    this.showOrHide();
    const entry = this.#entries[index];
    if (!entry) return;
    this.setName(entry.name);
    this.#onItem?.(entry as never, extra);
  }

  setChangeFunc(check: ChangeCheck): void {
    this.#check = check;
  }

  /** What follows every tap on the head. */
  setTapFunc(onTap: () => void): void {
    this.#onTap = onTap;
  }

  /** What follows whenever an entry becomes the choice. */
  setItemFunc(onItem: (entry: never, extra: unknown) => void): void {
    this.#onItem = onItem;
  }

  showOrHide(show = false): void {
    // A quick second tap would fold it again, or hit what it has covered.
    if (show !== this.downGp.visible) strayTaps.guard();
    this.downGp.visible = show;
    this.arrowImg.scale.y = show ? -this.#arrowScale : this.#arrowScale;
  }

  setName(name: Words): void {
    this.nameLb.textFlow = name;
  }

  /** Makes the drop-down as high as so many rows, and so much more around them. */
  setLDBSSkinHeight(rows: number, rowHeight: number, gap = 0, extra = 0): void {
    this.downScr.height = rowsHeight(rows, rowHeight, gap);
    this.downGp.height = this.downScr.height + extra;
  }

  /** Makes the list as high as so many rows; the room around it stays. */
  setWBDBSkinHeight(rows: number, rowHeight: number, gap = 0): void {
    this.setLDBSSkinHeight(rows, rowHeight, gap, this.downGp.height - this.downScr.height);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.mainList.setCell(LineupDownBoxItem);
    this.tap(this.tapImg, () => {
      this.showOrHide(!this.downGp.visible);
      this.#onTap?.();
    });
    this.listen(this.mainList, 'itemtap', ({ item, index }: ItemTap<never>) => {
      if (this.isOnlyShow) return this.showOrHide();
      if (index === this.index) return;
      const [accepts, extra] = this.#check?.(item) ?? [true, 0];
      if (accepts) this.setIndex(index, extra);
    });
  }

  protected override leaveStage(): void {
    super.leaveStage();
    this.mainList.items = this.#entries = [];
    this.#check = this.#onTap = this.#onItem = undefined;
  }
}
