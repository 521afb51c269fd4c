import { say, type Wording } from '@/common/growth/wording';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import { ChildZhuSkillDesItem, type SkillLine } from './ChildZhuSkillDesItem';

/** Base of the tips that hang at a skill's icon and tell what its levels do. */
export class SkillLevelsTip extends skinned(BaseView, 'ChildZhuSkillDesSkin') {
  protected showSkill(
    head: { icon?: string; name?: string; level: Wording },
    lines: readonly SkillLine[],
  ): void {
    this.iconImg.source = head.icon ?? '';
    say(this.nameLb, head.name);
    say(this.lvLb, head.level);
    this.list.items = lines.map((line, index) => ({ ...line, isFirst: index === 0 }));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.list.setCell(ChildZhuSkillDesItem);
  }
}
