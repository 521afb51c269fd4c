/*
 * Fills one side of a comparison with stars and attributes, for a sword with its skill as well.
 */
import { addFittingStars } from '@/common/display/stars';
import { attrLines } from '@/common/growth/attrLines';
import { joinRich } from '@/engine/text/Rich';
import { Component, skinned } from '@/engine/ui/Component';
import { SwordConfig } from './SwordConfig';
import type { SwordVo } from './SwordModel';
import { ATTR_LINE, showSkinStars, skillTitle, swordModel } from './swordLooks';

/** A sword or a skin before a star, or after it. */
export class SwordStarUpPanel extends skinned(Component, 'SwordStarUpPanelSkin') {
  setData(sword: SwordVo): void {
    const skill = SwordConfig.getSkillData(sword);
    addFittingStars(this.starGp, SwordConfig.maxStar, sword.star, 7);
    // The sum is worked out from the record passed in, not from the sword the model holds now, so
    // an older record shows its older values.
    this.attrLb.textFlow = joinRich(attrLines(ATTR_LINE, swordModel().getLvStarAttr(sword)));
    this.skillImg.source = skill?.icon ?? '';
    this.skillLb.textFlow = skillTitle(skill);
  }

  /**
   * A skin brings its attributes ready from the caller and has no skill, so the skill image and
   * label aren't touched.
   */
  setSkin(star: number, attributes: string | undefined): void {
    showSkinStars(this.starGp, star);
    this.attrLb.textFlow = joinRich(attrLines(ATTR_LINE, attributes));
  }
}
