import { CommScroller } from '@/common/list/CommScroller';
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import type { CellClass } from '@/engine/ui/List';
import { BasePart } from '@/framework/view/BasePart';

/** A part of a list screen. What it holds is asked anew at every change. */
export interface Section {
  title: string;
  cell: CellClass;
  records(): readonly unknown[];
  /** How many of them the player has learned. */
  learned(): number;
}

const OPEN_HEIGHT = 500;
/** Milliseconds in which it folds, and after which an opened one has come to rest. */
const FOLD = 300;
const REST = 150;

/** A heading that unfolds into a list. Emits `unfolding` when it begins to, and `unfolded` when it is done. */
export class GongOutItem extends skinned(BasePart, 'GongOutItemSkin') {
  #isOpen = false;

  constructor(private readonly section: Section) {
    super();
    this.titleLb.text = section.title;
    this.list.setCell(section.cell);
    this.tap(this.headGp, () => (this.#isOpen ? this.fold() : this.unfold()));
  }

  get isOpen(): boolean {
    return this.#isOpen;
  }

  refresh(): void {
    const records = this.section.records();
    this.countLb.text = `${this.section.learned()}/${records.length}`;
    setList(this.list, this.#isOpen ? records : []);
    if (!this.#isOpen) this.scroller.scrollY = 0;
  }

  unfold(): void {
    this.emit('unfolding');
    this.#move(true)
      .wait(REST)
      .call(() => {
        const arrows = new CommScroller(this.scroller, this.list);
        arrows.setArrowSource('fb_img_jt03_png');
        this.own(() => arrows.destroy());
        this.emit('unfolded');
      });
  }

  fold(): void {
    if (this.#isOpen) this.#move(false);
  }

  #move(isOpen: boolean) {
    this.beginScope();
    this.#isOpen = isOpen;
    this.arrowImg.source = isOpen ? 'gflh_btn_jt1_png' : 'gflh_btn_jt2_png';
    this.refresh();
    return this.tween(this.contentGp).to({ height: isOpen ? OPEN_HEIGHT : 0 }, FOLD);
  }
}
