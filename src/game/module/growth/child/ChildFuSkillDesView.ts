/*
 * Fills a tip for one side skill from the tapped cell's record and hangs it at that cell. The
 * model supplies the skill's row and tells whether its slot is open; the configuration supplies
 * the attributes, or an unlock level takes their place.
 */
import type { Container } from 'pixi.js';
import { Rich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import { toNumber } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { trRich } from '@/framework/tr';
import { SkillLevelsTip } from '@/game/module/growth/shared/SkillLevelsTip';
import { ChildConfig } from './ChildConfig';
import { type ChildSkillData, UIConst } from './ChildConst';
import { attributeLines } from './childTexts';

/** The cell that was tapped, and its record. */
export interface TappedSkill {
  view?: Container;
  data: ChildSkillData;
}

/** A tip at a side skill: what it does and gives, or when it unlocks. */
export class ChildFuSkillDesView extends SkillLevelsTip {
  override open({ view, data }: TappedSkill): void {
    super.open();
    const model = App.ControllerManager.getControllerModel(ControllerConst.Child);
    const { skillId, type } = data.skillData;
    const { icon, skillname, skilllv = 0, desc = '' } = model.getBaseSkillInfo(skillId) ?? {};
    // When data.rank is present, its child's level is held against the slot's openlv, otherwise
    // that of the model's own child. The level for the attributes is looked up from skillId, so
    // another child's skill isn't mixed with the player's own level.
    const gives = model.isJieSuo(type, data.rank)
      ? attributeLines(ChildConfig.getSkillAttr(toNumber(model.getLtskillLineBySkillId(skillId)?.lv), type))
      : trRich(11260, model.getUnLockLv(type));
    this.showSkill({ icon, name: skillname, level: trRich(11250, skilllv) }, [
      { title: 10945, des: new Rich(desc) },
      { title: 11253, des: gives },
    ]);
    this.tip.hangAt(view, data.UI === UIConst.lvUI ? 'above' : 'below');
  }
}
