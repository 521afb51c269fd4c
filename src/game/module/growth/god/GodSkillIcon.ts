/*
 * Fills a small cell with a skill's picture, kind, level and name, and chooses the picture for the
 * kind, which the skill's tip uses too.
 */
import { skinned } from '@/engine/ui/Component';
import type { Numeric } from '@/framework/helpers/rewards';
import { toNumber } from '@/framework/helpers/rewards';
import { BaseCell } from '@/framework/view/BaseCell';
import type { GodSkillRow } from './GodConfig';
import { GodSkillType } from './GodConst';

/** A skill of a deity with its kind, level and name. */
export class GodSkillIcon extends skinned(BaseCell<GodSkillRow>, 'GodSkillIconSkin') {
  protected override dataChanged(): void {
    const { icon, type, skilllv, skillname } = this.data;
    this.iconImg.source = icon;
    this.typeImg.source = skillTypeImage(type);
    this.lvLb.text = String(skilllv);
    this.nameLb.text = skillname;
  }
}

export function skillTypeImage(type: Numeric): string {
  // The kind is converted to a number before it is compared. Whatever isn't active gets the second
  // picture.
  return toNumber(type) === GodSkillType.active ? 'lt_com_zdjn_png' : 'img_slxt_bdjn_png';
}
