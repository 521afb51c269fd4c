/*
 * Shows one drawn number, coloured digit by digit against the winning one, with the grade that its
 * matches make.
 */
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';

const PLACE = 866;
const [MATCH, OTHER] = ['0xb70606', '0xffffff'];
const GRADES = 5;

export interface DrawnNumber {
  /** Which draw it was, from 1. */
  place: number;
  digits: readonly number[];
  winning: readonly number[];
}

/** A drawn number with its matches in red, and the grade that they make. */
export class LandmoneyActNumItem extends skinned(BaseCell<DrawnNumber>, 'LandmoneyActNumItemSkin') {
  protected override dataChanged(): void {
    const { place, digits, winning } = this.data;
    // Digits count only in their own place: 1 3 2 against 1 2 3 has one match, not three.
    const hits = winning.map((digit, at) => digit === digits[at]);
    const matches = hits.filter(Boolean).length;
    this.placeLb.textFlow = trRich(PLACE, place);
    this.numLb.textFlow = new Rich(
      hits.map((isHit, at) => `<font color="${isHit ? MATCH : OTHER}">${Number(digits[at])}</font>`).join(''),
    );
    this.gradeImg.visible = matches > 0;
    // More matches give a lower grade number: five make grade 1, and one makes grade 5.
    if (matches) this.gradeImg.source = `xjqz_fonts_${GRADES + 1 - matches}dj_png`;
  }
}
