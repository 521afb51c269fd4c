/*
 * Steps through a four-page guide of pictures and texts. The arrows change one private page number
 * and `refresh` derives the whole display from it.
 */
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';

const PAGES = 4;
/** The texts of the pages follow this id. */
const TEXTS = 11100;

/** Explains the war page by page. */
export class WarfareGuideView extends skinned(BaseView, 'WarfareGuideSkin') {
  #page = 1;

  override refresh(): void {
    // Page 1 reads text 11101. A `#` parts its two halves; without one `second` is undefined and
    // its group is hidden.
    const [first = '', second] = tr(TEXTS + this.#page).split('#');
    this.bgImg.source = `sjfz_img_ydt${this.#page}_jpg`;
    this.txt1Lb.textFlow = new Rich(first);
    this.txt2Lb.textFlow = new Rich(second ?? '');
    this.txtGp.visible = Boolean(second);
    this.leftBtn.visible = this.#page > 1;
    this.rightBtn.visible = this.#page < PAGES;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.leftBtn, () => this.#turn(-1));
    this.tap(this.rightBtn, () => this.#turn(1));
    for (const part of [this.closeBtn, this.rect]) this.tap(part, () => this.closeSelf());
  }

  #turn(step: number): void {
    // Nothing clamps the number here: `refresh` keeps it within 1 to 4 by hiding the arrow that
    // would lead outside.
    this.#page += step;
    this.refresh();
  }
}
