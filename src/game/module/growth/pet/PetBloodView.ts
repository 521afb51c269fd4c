/*
 * Draws the bloodline page of the chosen pet: its skill now and one level ahead, the attributes of
 * both levels, and the button that asks for the next one. Each redraw reads the pet afresh from
 * the model by the chosen id. The button only sends a request, so a new level shows once a model
 * update has scheduled another refresh.
 */
import { GrowthPage } from '@/common/growth/GrowthPage';
import { heroPlace } from '@/common/growth/heroPlace';
import { step } from '@/common/growth/step';
import { say } from '@/common/growth/wording';
import { Palette } from '@/engine/Palette';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { toHtmlStr } from '@/framework/helpers/format';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { trRich } from '@/framework/tr';
import { playFire } from '@/game/module/growth/shared/experience';
import { PetConfig } from './PetConfig';
import { PetPowerPart } from './PetConst';
import type { PetModel } from './PetModel';

const TITLE = 12738;
const BLOOD_LEVEL = 12740;
const LEVEL = 1674;
const RAISE = 10831;
const AT_TOP = 700;

/** A pet's bloodline, which also strengthens its own skill. */
export class PetBloodView extends skinned(GrowthPage<PetModel>, 'PetBloodViewSkin') {
  override updateByModel(model: BaseModel): void {
    // News of another model still redraws the page, but only the page's own model sets off the
    // fire.
    if (model === this.model) playFire(this, heroPlace(this));
    this.refreshSoon();
  }

  override refresh(): void {
    const pet = this.model.pet(this.chosen);
    const { tid, xLv } = pet;
    const skill = pet.row?.skill;
    // Undefined when the table has no row above the current level; the second skill line and the
    // next attributes are then undefined too.
    const next = PetConfig.getBloodConf(xLv + 1, tid);
    // With `xLv` at 3, `line(0)` names level 3 and `line(1)` level 4, each with the skill
    // described for that level.
    const line = (ahead: number) =>
      new Rich(
        `${toHtmlStr(trRich(LEVEL, xLv + ahead), { color: Palette.enough })} ${pet.getSkillDesc(skill, ahead)}`,
      );
    this.skillImg.source = PetConfig.getSkillBase(skill)?.icon ?? '';
    say(this.skillLb1, line(0));
    say(this.skillLb2, next && line(1));
    this.panel.show({
      step: this.model.bloodStep(pet),
      heading: new Rich(`${trRich(TITLE)}　战力 ${pet.getPower(PetPowerPart.blood)}`),
      titles: [trRich(BLOOD_LEVEL, xLv), trRich(BLOOD_LEVEL, xLv + 1)],
      now: pet.bloodAttributes,
      next: next?.attr,
      button: { label: RAISE, needs: step({}), run: () => this.applyFunc(ProtoType.PET_XUEMAI_REQ, tid) },
      top: { button: AT_TOP },
    });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.skillImg, () => {
      // Looked up at the tap, since the chosen pet can change after the children are created.
      const pet = this.model.pet(this.chosen);
      const skill = toNumber(pet.row?.skill);
      App.ViewManager.open(ViewConst.PetSkillTip, skill, pet.getSkillDesc(skill));
    });
  }
}
