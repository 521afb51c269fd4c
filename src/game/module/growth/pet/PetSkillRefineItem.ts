import { AvatarConfig } from '@/common/config/AvatarConfig';
import { say } from '@/common/growth/wording';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import { PetConfig } from './PetConfig';
import { lockPicture } from './petLooks';

const NOT_OPEN = 1668;
const NO_RESULT = 1669;

export interface SkillCell {
  tid: number | null | undefined;
  /** The pet has no skill of its own in this slot. */
  isUnOpen: boolean;
  /** Only slots that can be locked say whether they are. */
  isLock?: boolean;
}

/** A skill slot of a pet: its own skill, or the one that refining has found. */
export class PetSkillRefineItem extends skinned(BaseCell<SkillCell>, 'PetSkillRefineItemSkin') {
  protected override dataChanged(): void {
    const { tid, isUnOpen, isLock } = this.data;
    const skill = PetConfig.getSkillBase(tid ?? undefined);
    const frame = AvatarConfig.skillRBorderImgs[skill?.skilllv ?? 0];
    this.skillIcon.data = { icon: skill?.icon, frame, isLocked: !skill && isUnOpen };
    say(this.nameLb, skill && AvatarConfig.getRefineColor(skill.skilllv, skill.skillname));
    say(this.descLb, skill ? new Rich(skill.desc) : isUnOpen ? NOT_OPEN : NO_RESULT);
    this.lockImg.source = skill && isLock !== undefined ? lockPicture(isLock) : '';
    this.lockedRect.visible = Boolean(skill && isLock);
  }
}
