/*
 * Draws a member's head icon with his job, in one of two forms. `dataChanged` asks whether
 * `LegionGongXiuView` is open, so a head already drawn keeps its form until its data changes.
 */
import { setShown } from '@/common/display/setShown';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseCell } from '@/framework/view/BaseCell';
import type { Member } from '../members';

const NAMED_SCALE = 0.9;

/** A member's head with his job; at the group cultivation with his name too. */
export class LegionHead extends skinned(BaseCell<Member>, 'LegionHeadSkin') {
  protected override dataChanged(): void {
    const { avo, j } = this.data;
    const isNamed = App.ViewManager.isOpen(ViewConst.LegionGongXiuView);
    this.headIcon.update({ avo });
    this.headIcon.showJob(j);
    // Both cases set a scale, so new data can't inherit the smaller one.
    this.headIcon.avatarIcon.scale.set(isNamed ? NAMED_SCALE : 1);
    this.nameLb.text = isNamed ? avo.n : '';
    setShown(this.nameLb, isNamed);
  }
}
