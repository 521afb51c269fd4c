/*
 * Fills a tip with the skill a type has at soar level `lv` as its head and that type's skill rows
 * as its lines, then hangs it to the left of the object handed in. Everything is built once in
 * open.
 */
import { Rich } from '@/engine/text/Rich';
import { toNumber } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { SkillLevelsTip } from '@/game/module/growth/shared/SkillLevelsTip';
import type { CircleSkillAt } from './CircleAwakeSkillView';
import { CircleConfig } from './CircleConfig';

/** The levels of a type's soar skill, from the one it has. */
export class CircleSoarSkillView extends SkillLevelsTip {
  override open({ disObj, lv, type }: CircleSkillAt): void {
    super.open();
    const skill = CircleConfig.getSoarSkillCfg(type, lv);
    const rows = CircleConfig.soarSkill.where('type', type).filter(({ immlv }) => toNumber(immlv) >= lv - 1);
    const lines = rows.map(({ immlv, skillname, skilllv, desc }) => {
      const stage = CircleConfig.soarMap[type]?.[toNumber(immlv)]?.name;
      // Only rows beyond the present soar level name the stage they wait for: at `lv` 2 the row
      // with `immlv` 2 has no condition, the one with 3 does.
      const condition = toNumber(immlv) > lv ? trRich(14459, stage) : '';
      return { title: new Rich(`${skillname} ${trRich(14430, skilllv)}${condition}`), des: new Rich(desc) };
    });
    this.showSkill(
      { icon: skill?.icon, name: skill?.skillname, level: trRich(14430, skill?.skilllv) },
      lines,
    );
    this.tip.hangAt(disObj, 'left');
  }
}
