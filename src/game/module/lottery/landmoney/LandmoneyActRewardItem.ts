/*
 * Shows one grade of the bank's prize list: its title, made of the grade as a Chinese numeral and
 * the configured `value`, and its rewards, parsed from text into item icons.
 */
import { skinned } from '@/engine/ui/Component';
import { NumberToChinese } from '@/framework/helpers/chineseNumber';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';

const GRADE = 12274;

export interface Grade {
  grade: number;
  value: string;
  reward: string;
}

/** What a grade wins. */
export class LandmoneyActRewardItem extends skinned(BaseCell<Grade>, 'LandmoneyActRewardItemSkin') {
  protected override dataChanged(): void {
    const { grade, value, reward } = this.data;
    this.nameLb.textFlow = trRich(GRADE, NumberToChinese(grade), value);
    this.rewardRow.show(strToCommIconRenderData(reward));
  }
}
