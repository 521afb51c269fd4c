/*
 * Draws one goal of the book: its title with the points it asks for, its attributes in lines of
 * three, and a colour that tells whether it is reached.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { joinRich, Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { attributeRows, attrStrToMap } from '@/framework/helpers/attributes';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { LingBaoConfig } from './LingBaoConfig';
import { bonusText, lingBaoModel } from './lingBaoLooks';

const TITLE = 11442;
const REACHED = 0x4c7f3a;
const AHEAD = 0x66615b;
/** So many attributes stand in a line. */
const IN_A_LINE = 3;

/** A goal of the book, by its id. */
export class LingBaoBookAttrItem extends skinned(BaseCell<number>, 'LingBaoBookAttrItemSkin') {
  protected override dataChanged(): void {
    const { name, goalvalue, attr } = LingBaoConfig.bookgoal.get(this.data) ?? {};
    this.titleLab.textFlow = joinRich([trRich(TITLE, name, goalvalue), new Rich(':')], '');
    this.attrLab.text = attributeRows(attrStrToMap(attr))
      .map(({ k, v }, index) => {
        // Index 0 gets no gap, 1 and 2 a wide space, and 3 a line break, so the fourth attribute
        // begins the second line.
        const gap = index % IN_A_LINE ? '　' : '\n';
        return `${index ? gap : ''}${AvatarConfig.getAttrNameById(k)}+${bonusText(v)}`;
      })
      .join('');
    // Goals are reached in the order of their ids, so a comparison is enough: while the current
    // goal is 3, goals 1 and 2 have the reached colour and 3 itself does not yet.
    this.titleLab.color = this.attrLab.color = this.data < lingBaoModel().currentGoal ? REACHED : AHEAD;
  }
}
