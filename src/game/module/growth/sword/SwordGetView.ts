/*
 * Fills a one-off greeting from the config row of a sword or a skin, then plays the triumph and
 * closes the view when that calls back.
 */
import { attrLines, inTwoColumns } from '@/common/growth/attrLines';
import { say } from '@/common/growth/wording';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import { SwordConfig } from './SwordConfig';
import { ATTR_LINE } from './swordLooks';

/** Greets a sword spirit that has just been activated, or a skin. */
export class SwordGetView extends skinned(BaseView, 'SwordGetViewSkin') {
  override open(id: number, isUnreal = false): void {
    super.open(id, isUnreal);
    // Swords and skins have separate tables, so `isUnreal` has to fit the id. An id without a row
    // still opens, with no model or attributes.
    const { name = '', model, attr } = (isUnreal ? SwordConfig.unreal : SwordConfig.base).get(id) ?? {};
    const lines = attrLines(ATTR_LINE, attr);
    this.nameLb.text = name;
    if (isUnreal) this.figure.fly(model);
    else this.figure.show(model);
    const [left, right] = inTwoColumns(lines);
    this.leftLb.textFlow = left;
    // With fewer than two lines there is nothing for a second column, so the right label is handed
    // undefined.
    say(this.rightLb, lines.length > 1 ? right : undefined);
    this.triumph.play('com_fonts_jhcg_png', this.contentGp, () => this.closeSelf());
  }
}
