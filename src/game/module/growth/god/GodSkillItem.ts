/*
 * Draws one row of a skill's tip from a title and a description that arrive already worded.
 */
import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';

export interface GodSkillData {
  title: Rich;
  desc: Rich;
}

/** One level of a skill in its tip. */
export class GodSkillItem extends skinned(BaseCell<GodSkillData>, 'GodSkillItemSkin') {
  protected override dataChanged(): void {
    this.titleLb.textFlow = this.data.title;
    this.descLb.textFlow = this.data.desc;
    // The line separates a row from the one above, so the first row has none.
    this.lineRect.visible = this.itemIndex > 0;
  }
}
