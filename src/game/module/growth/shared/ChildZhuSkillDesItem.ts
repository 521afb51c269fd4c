import { setShown } from '@/common/display/setShown';
import { say, type Wording } from '@/common/growth/wording';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';

/** What one level of a skill does. */
export interface SkillLine {
  title: Wording;
  des: Wording;
}

/** A level in the tip of a skill, under a line unless it is the first. */
export class ChildZhuSkillDesItem extends skinned(
  BaseCell<SkillLine & { isFirst?: boolean }>,
  'ChildZhuSkillDesItemSkin',
) {
  protected override dataChanged(): void {
    setShown(this.lineRect, !this.data.isFirst);
    say(this.titleLb, this.data.title);
    say(this.desLb, this.data.des);
  }
}
