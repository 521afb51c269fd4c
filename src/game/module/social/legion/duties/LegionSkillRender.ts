/*
 * Draws a skill's icon and the player's level in it. `setScale` resizes the icon alone and is
 * independent of the data, so drawing other data leaves the factor as it was.
 */
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { SkillTypeRow } from '../LegionConfig';

const LEVEL = 749;

export interface SkillData {
  skilltypeConf: SkillTypeRow;
  lv: number;
}

/** A skill of the guild with the player's level in it. */
export class LegionSkillRender extends skinned(BaseCell<SkillData>, 'LegionSkillRenderSkin') {
  setScale(factor: number): void {
    this.iconImg.scale.set(factor);
  }

  protected override dataChanged(): void {
    this.iconImg.source = this.data.skilltypeConf.icon;
    this.levelLb.textFlow = trRich(LEVEL, this.data.lv);
  }
}
