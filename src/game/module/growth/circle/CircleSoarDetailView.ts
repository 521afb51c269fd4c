/*
 * Sets a type's soar at one level beside the same type one level further: attributes, skill,
 * condition and cost. Type and level come in through open and are kept in fields, because refresh
 * takes no arguments. The level therefore stays the one given at opening, while the awakening that
 * the condition depends on is read from the model at each refresh.
 */
import type { SlotIcon } from '@/common/growth/SlotIcon';
import { step } from '@/common/growth/step';
import { say } from '@/common/growth/wording';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { Label } from '@/engine/ui/Label';
import { toNumber } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { CircleConfig, type CircleSkillRow } from './CircleConfig';
import type { CircleModel } from './CircleModel';

/** What the next soar of a type brings and asks for. */
export class CircleSoarDetailView extends skinned(BaseView<CircleModel>, 'CircleSoarDetailViewSkin') {
  #type = 0;
  #level = 0;

  override open(type: number, level: number): void {
    super.open(type, level);
    this.#type = type;
    this.#level = level;
  }

  override refresh(): void {
    const [type, level] = [this.#type, this.#level];
    const rows = CircleConfig.soarMap[type];
    // Name and grade belong to the level to be reached, so they come from row `level + 1`. Without
    // such a row the name is undefined and the grade 0.
    const { name, grade = 0 } = rows?.[level + 1] ?? {};
    this.stageImg.source = `fz_img_fs${level + 1}_png`;
    say(this.stageLb, name);
    this.columns.show({
      now: CircleConfig.getSoarAttr(type, level),
      next: CircleConfig.getSoarAttr(type, level + 1),
      zeros: 'fill',
    });
    showSkill(this.nowIcon, this.nowLb, CircleConfig.getSoarSkillCfg(type, level));
    showSkill(this.nextIcon, this.nextLb, CircleConfig.getSoarSkillCfg(type, level + 1));
    // An equal grade is enough: for grade 2, an awakening of 2 picks 14443 and an awakening of 1
    // picks 14444.
    this.conditionLb.textFlow = trRich(this.model.getAwakeLv(type) >= toNumber(grade) ? 14443 : 14444, grade);
    // The cost stands in the row of the level being left, unlike name and grade: going from 0 to 1
    // is paid by row 0.
    this.costRow.show(step({ cost: rows?.[level]?.cost }).cost, [14453, 14454]);
  }
}

/**
 * A missing skill and one at level 0 are treated alike in text: the note is 14450 and the
 * description is emptied, which also clears what an earlier refresh wrote. Icon and name are still
 * passed on when there is a row.
 */
function showSkill(icon: SlotIcon, label: Label, skill: CircleSkillRow | undefined): void {
  const level = toNumber(skill?.skilllv);
  icon.data = { icon: skill?.icon, name: skill?.skillname, note: level ? trRich(14430, level) : 14450 };
  label.textFlow = new Rich(level && skill ? skill.desc : '');
}
