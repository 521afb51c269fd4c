/*
 * Fills a popup with the icon, name and effect of the skill in row 1, and hangs it above the view
 * that was handed to open.
 */
import type { Container } from 'pixi.js';
import { skinned } from '@/engine/ui/Component';
import { formatTextFlow } from '@/framework/helpers/format';
import { BaseView } from '@/framework/view/BaseView';
import { MarriageConfig } from './MarriageConfig';

/** The skill that a home gives the couple. */
export class MarriageHomeSkillTipView extends skinned(BaseView, 'MarriageHomeSkillSkin') {
  override open(anchor?: { view: Container }): void {
    super.open(anchor);
    // If the table has no such row, name and effect stay undefined and nothing throws.
    const skill = MarriageConfig.skill.get(1);
    this.iconImg.source = MarriageConfig.getSkillIcon();
    this.nameLb.text = skill?.name;
    this.effectLb.textFlow = formatTextFlow(skill?.desc);
    this.tip.hangAt(anchor?.view, 'above');
  }
}
