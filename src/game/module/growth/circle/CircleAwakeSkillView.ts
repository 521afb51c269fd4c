import type { Container } from 'pixi.js';
import { Rich } from '@/engine/text/Rich';
import { toNumber } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { SkillLevelsTip } from '@/game/module/growth/shared/SkillLevelsTip';
import { CircleConfig } from './CircleConfig';

/** The icon that was tapped, and the level of a type. */
export interface CircleSkillAt {
  disObj?: Container;
  lv: number;
  type: number;
}

/** The levels of a type's awakening skill, from the one it has. */
export class CircleAwakeSkillView extends SkillLevelsTip {
  override open({ disObj, lv, type }: CircleSkillAt): void {
    super.open();
    const skill = CircleConfig.getAwakeSkillCfg(type, lv);
    const rows = CircleConfig.awakeSkill.where('type', type).filter(({ grade }) => toNumber(grade) >= lv - 1);
    const lines = rows.map(({ grade, skillname, skilllv, desc }) => {
      const name = new Rich(`${skillname} ${trRich(749, skilllv)}`);
      return {
        title: toNumber(grade) > lv ? trRich(13325, name, grade) : trRich(711, name),
        des: new Rich(desc),
      };
    });
    this.showSkill({ icon: skill?.icon, name: skill?.skillname, level: trRich(749, skill?.skilllv) }, lines);
    this.tip.hangAt(disObj, 'left');
  }
}
