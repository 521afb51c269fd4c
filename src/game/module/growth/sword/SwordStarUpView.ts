/*
 * Sets two records of the same sword side by side, plays the triumph and closes itself when that
 * calls back.
 */
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import { SwordConfig } from './SwordConfig';
import type { SwordVo } from './SwordModel';

/** Shows what a star has changed for a sword. */
export class SwordStarUpView extends skinned(BaseView, 'SwordStarUpViewSkin') {
  override open(before: SwordVo, after: SwordVo): void {
    super.open(before, after);
    const { name = '', model } = SwordConfig.base.get(after.tid) ?? {};
    this.nameLb.text = name;
    this.figure.show(model);
    // `before` still has the old star because the model merges into a copy and doesn't write into
    // the old record.
    this.leftPanel.setData(before);
    this.rightPanel.setData(after);
    this.triumph.play('yj_fonts_sxcg_png', this.contentGp, () => this.closeSelf());
  }
}
