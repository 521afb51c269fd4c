import { Ease } from '@/engine/motion/Ease';
import { removeTweens } from '@/engine/motion/tween';
import { skinned } from '@/engine/ui/Component';
import { makeDraggable } from '@/engine/ui/drag';
import { BasePart } from '@/framework/view/BasePart';
import type { EmojiRow } from './ChatConfig';
import { EmojiPageItemView } from './EmojiPageItemView';

/** In points per millisecond: a swipe that is faster turns the page, and how fast a page snaps into place. */
const SWIPE = 0.7;
const SNAP = 4;

/**
 * Pages of emoji side by side, of which one shows. Only that one and its neighbours exist. Emits `page` with the
 * one under the middle, and `pick` with a tapped emoji.
 */
export class EmojiPageView extends skinned(BasePart, 'EmojiPageSkin') {
  /** The page on which the last snap ended. */
  curPage = 0;
  #pages: readonly (readonly EmojiRow[])[] = [];
  readonly #placed = new Map<number, EmojiPageItemView>();
  readonly #spare: EmojiPageItemView[] = [];

  show(pages: readonly (readonly EmojiRow[])[]): void {
    this.#pages = pages;
    removeTweens(this.grpContent);
    for (const page of this.#placed.keys()) this.#takeOff(page);
    this.curPage = this.grpContent.x = 0;
    this.#follow();
  }

  rollToPage(wanted: number): void {
    const page = this.#clamp(wanted);
    const x = -this.width * page;
    this.tween(this.grpContent, { onChange: () => this.#follow() })
      .to({ x }, Math.abs(x - this.grpContent.x) / SNAP, Ease.quintOut)
      .call(() => {
        this.curPage = page;
        this.#follow();
      });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.windowGp.mask = this.maskRect;
    makeDraggable(this, {
      takes: (dx, dy) => Math.abs(dx) > Math.abs(dy),
      dragStart: () => removeTweens(this.grpContent),
      dragMove: (dx) => {
        this.grpContent.x += dx;
        this.#follow();
      },
      dragEnd: (speed) =>
        this.rollToPage(Math.abs(speed) > SWIPE ? this.curPage - Math.sign(speed) : this.#middle),
    });
  }

  get #middle(): number {
    return this.#clamp(Math.round(-this.grpContent.x / this.width));
  }

  #clamp(page: number): number {
    return Math.max(0, Math.min(this.#pages.length - 1, page));
  }

  #follow(): void {
    const middle = this.#middle;
    for (const page of this.#placed.keys()) if (Math.abs(page - middle) > 1) this.#takeOff(page);
    for (const page of [middle - 1, middle, middle + 1]) this.#place(page);
    this.emit('page', middle);
  }

  #place(page: number): void {
    const emojis = this.#pages[page];
    if (!emojis || this.#placed.has(page)) return;
    const view = this.#spare.pop() ?? new EmojiPageItemView((emoji) => this.emit('pick', emoji));
    view.refreshDatas(emojis);
    this.#placed.set(
      page,
      this.grpContent.addChild(Object.assign(view, { x: this.width * page, visible: true })),
    );
  }

  #takeOff(page: number): void {
    this.#spare.push(Object.assign(this.#placed.get(page)!, { visible: false }));
    this.#placed.delete(page);
  }
}
