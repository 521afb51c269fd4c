/*
 * Shows one side skill at its present level beside its next one, and sends the request that raises
 * it. `open` keeps nothing but the skill's type; `refresh` then takes the level from the model and
 * both rows from the config each time, so a raised level appears with the next refresh.
 */
import { step } from '@/common/growth/step';
import { say } from '@/common/growth/wording';
import { skinned } from '@/engine/ui/Component';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { ChildConfig } from './ChildConfig';
import type { ChildModel } from './ChildModel';
import { nextSkillText, skillText, skillTitle, usedAndHeld } from './childTexts';

/** Raises a side skill. */
export class ChildNewSkillUpView extends skinned(BaseView<ChildModel>, 'ChildNewSkillSkin') {
  #type = 0;

  override open({ type }: { type: number }): void {
    super.open();
    this.#type = type;
    this.commDlg.title = tr(13871);
  }

  override refresh(): void {
    const { model } = this;
    const type = this.#type;
    // The row's id is made from type and level. A type without an entry in `fuSkillInfo` counts as
    // level 0, so it still finds a row if the config has one for that level.
    const row = model.getBaseSkillInfo(ChildConfig.getFuSkillId(type, model.fuSkillInfo[type]?.lv ?? 0));
    if (!row) return;
    const next = ChildConfig.getNextSkill(row);
    this.slot.data = { icon: row.icon };
    say(this.nameLb, skillTitle(row));
    say(this.kindLb, 1614);
    say(this.skillLb, skillText(row));
    say(this.nextLb, nextSkillText(next?.desc));
    // Without a next row `top` is true, which tells the panel that there is nothing left to raise.
    this.panel.show({
      step: { ...model.skillStep(type), top: !next },
      now: ChildConfig.getSkillAttr(toNumber(row.skilllv), type),
      next: ChildConfig.getSkillAttr(toNumber(next?.skilllv), type),
      zeros: 'fill',
      costText: usedAndHeld,
      button: {
        label: 754,
        needs: step({}),
        run: () => this.applyFunc(ProtoType.CHILD_SKILL_UP_REQ, type),
      },
      top: { text: 700 },
    });
  }
}
