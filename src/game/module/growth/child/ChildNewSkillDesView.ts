import { setShown } from '@/common/display/setShown';
import { say, type Wording } from '@/common/growth/wording';
import { skinned } from '@/engine/ui/Component';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';

export interface SkillDescription {
  icon: string;
  nameStr: Wording;
  /** The line under the name. */
  lockStr: Wording;
  skillStr: Wording;
  /** What comes next; not shown for another player's child. */
  str?: Wording;
  isZhu?: boolean;
  isRank?: boolean;
}

/** Describes a skill that can't be raised here. */
export class ChildNewSkillDesView extends skinned(BaseView, 'ChildNewSkillSkin') {
  override open({ icon, nameStr, lockStr, skillStr, str, isZhu, isRank }: SkillDescription): void {
    super.open();
    this.commDlg.title = tr(isZhu ? 13873 : 1614);
    this.slot.data = { icon, mark: isZhu ? 'lt_img_zhu_png' : undefined };
    say(this.nameLb, nameStr);
    say(this.kindLb, lockStr);
    say(this.skillLb, skillStr);
    say(this.nextLb, isRank ? undefined : str);
    setShown(this.panelGp, false);
  }
}
