/*
 * Shows a skill with its icon, names and effect, and the effect of the next one if its id is
 * passed.
 */
import { setShown } from '@/common/display/setShown';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import { PetConfig } from './PetConfig';
import { skillSlot } from './petLooks';

/** One skill of a pet, and what it becomes. */
export class PetSkillTipView extends skinned(BaseView, 'PetSkillTipViewSkin') {
  override open(id: number, description?: Rich, nextId?: number): void {
    super.open(id, description, nextId);
    const { skillname = '', name = '', desc = '' } = PetConfig.getSkillBase(id) ?? {};
    this.skillIcon.data = skillSlot(id, 'com_img_jnk_png');
    this.nameLb.text = skillname;
    this.kindLb.text = name;
    // A description from the caller goes before the configured text.
    this.effectLb.textFlow = description ?? new Rich(desc);
    setShown(this.nextGp, nextId !== undefined);
    // This is set even while the group is hidden; without a next skill it becomes empty.
    this.nextLb.textFlow = new Rich(PetConfig.getSkillBase(nextId)?.desc ?? '');
  }
}
