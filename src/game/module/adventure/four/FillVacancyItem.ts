/*
 * Shows one square of the word puzzle from the `WordSquare` it is given. The type picks the ground
 * and the font, while a tap runs whatever callback the data carries, so the square knows nothing
 * of the puzzle's state.
 */
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import { FillVancancyType } from './FourConst';

export interface WordSquare {
  /** One of `FillVancancyType`. */
  type: number;
  txt?: string;
  onTap?(): void;
}

const LOOKS: Readonly<Record<number, { ground: string; font?: string }>> = {
  [FillVancancyType.clear]: { ground: 'sxz_img_tcdk_png' },
  [FillVancancyType.none]: { ground: 'sxz_img_tcd1_png', font: 'four_fonts_wxz_fnt' },
  [FillVancancyType.fill]: { ground: 'sxz_img_tcd2_png', font: 'four_fonts_xz_fnt' },
};

/** A square of the word puzzle. */
export class FillVacancyItem extends skinned(BaseCell<WordSquare>, 'FillVacancyItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.bodyGp, () => this.data.onTap?.());
  }

  protected override dataChanged(): void {
    // `notvis` has no entry in LOOKS, so it falls back to an empty ground and no font, and its
    // body is hidden.
    const { ground = '', font } = LOOKS[this.data.type] ?? {};
    this.bodyGp.visible = this.data.type !== FillVancancyType.notvis;
    this.bgImg.source = ground;
    this.lb.visible = font !== undefined;
    this.lb.text = font && this.data.txt;
    if (font) this.lb.font = font;
  }
}
