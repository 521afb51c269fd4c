/*
 * Writes the name and description of one skill, and dims both while the skill isn't active.
 * Whoever fills the list decides `isActivate`; the cell just draws it.
 */
import { say } from '@/common/growth/wording';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { FaBaoSkillRow } from './FaBaoConfig';

export interface FaBaoSkillData {
  skillConf: FaBaoSkillRow;
  isActivate: boolean;
}

/** A skill of a treasure, gray until the treasure has its level. */
export class FaBaoSkillItem extends skinned(BaseCell<FaBaoSkillData>, 'FaBaoSkillItemSkin') {
  protected override dataChanged(): void {
    const { skillConf, isActivate } = this.data;
    const { name, needupgrade, desc } = skillConf;
    // Only the title of a locked skill is given `needupgrade`, the level at which it becomes
    // active.
    say(this.titleLb, isActivate ? trRich(742, name) : trRich(743, name, needupgrade));
    say(this.descLb, new Rich(desc));
    for (const label of [this.titleLb, this.descLb]) {
      setGray(label, !isActivate);
      label.alpha = isActivate ? 1 : 0.6;
    }
  }
}
