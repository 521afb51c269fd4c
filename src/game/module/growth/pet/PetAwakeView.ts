/*
 * Shows how far the chosen pet has evolved and offers a common step, a special step and a one-key
 * run. Refresh reads the pet from the model and fills the attributes, the bar, the skills and the
 * buttons. The three buttons meet in #awake, which notes level and experience, waits for the
 * answer and then compares them with the pet as the model has it now. The effects and the gain
 * shown come from that comparison, not from the reply itself.
 */
import { agreesOnce } from '@/common/agreesOnce';
import { ItemConfig } from '@/common/config/ItemConfig';
import { SettingIds } from '@/common/config/SettingIds';
import { setShown } from '@/common/display/setShown';
import { gainPop } from '@/common/growth/effects';
import { GrowthPage } from '@/common/growth/GrowthPage';
import { heroPlace } from '@/common/growth/heroPlace';
import { step } from '@/common/growth/step';
import { say } from '@/common/growth/wording';
import { helps, says } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { Answer } from '@/framework/module/rows';
import { trRich } from '@/framework/tr';
import { experienceGained, playFire, playStateUp } from '@/game/module/growth/shared/experience';
import { PetConfig } from './PetConfig';
import { PetPowerPart, SkillEvoShowState } from './PetConst';
import type { PetModel } from './PetModel';
import type { PetVo } from './PetVo';
import { inSkillColour, SHORT, skillSlot } from './petLooks';

const ONE_KEY = 1599;
const AWAKE = 1646;
const AT_TOP = 700;
const GAINED_AT = 1647;
const BETTER_AT = 11824;
const LEVEL = 1674;
const ALL_AT_ONCE = 1801;

/** A pet's evolution: its attributes, the skills that grow with it, and three ways to take a step. */
export class PetAwakeView extends skinned(GrowthPage<PetModel>, 'PetAwakeViewSkin') {
  override refresh(): void {
    const pet = this.model.pet(this.chosen);
    const { eLv, eExp } = pet;
    const line = pet.row?.evocost;
    const isTop = PetConfig.getIsEvoLvMax(eLv, line);
    const need = PetConfig.getCurrEvoExpMax(eLv, line);
    // The preview assumes one feeding of evoExp. If need were 100 and evoExp 20, a pet at 50 would
    // be previewed at 70 of the same level, while one at 90 would reach 110 and be previewed at
    // the next level with 0; the surplus isn't counted.
    const fed = eExp + PetConfig.getInitNumber('evoExp');
    const next =
      fed >= need
        ? PetConfig.getCurrEvoAttrList(eLv + 1, line, 0)
        : PetConfig.getCurrEvoAttrList(eLv, line, fed);
    this.lvLb.textFlow = trRich(LEVEL, eLv);
    this.powLb.text = `战力 ${pet.getPower(PetPowerPart.evolution)}`;
    this.columns.show({ now: pet.evoAttributes, next: isTop ? undefined : next });
    // At the top the bar is set to 1 of 1, so it stands full whatever experience is left.
    this.expBar.maximum = isTop ? 1 : need;
    this.expBar.value = isTop ? 1 : eExp;
    say(this.expLb, isTop ? undefined : `${eExp}/${need}`);
    this.maxLb.visible = isTop;
    for (const part of [this.oneKeyGp, this.commonGp, this.specialCostGp]) setShown(part, !isTop);
    this.evoBackBtn.visible = this.model.isShowAwake(pet.tid);
    this.#showSkills(pet);
    this.#showButtons(pet);
  }

  /** What the pet before has gained goes with it. */
  protected override thingChanged(): void {
    this.upLb.visible = false;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    // The pet is looked up at the tap, because the handler is bound once while the chosen pet can
    // change.
    this.tap(this.evoBackBtn, () => App.ViewManager.open(ViewConst.PetEvoBack, this.model.pet(this.chosen)));
  }

  #showSkills(pet: PetVo): void {
    const skills = this.model.getSkillEvoList(pet, pet.row?.skillevotype).map((entry) => {
      const { skillevoshow: id, showState, talentlv } = entry;
      const isGray = showState === SkillEvoShowState.active;
      // An entry in the hide state gets the skill's name alone; the others tell their talentlv,
      // worded by whether they are grey.
      const text =
        showState === SkillEvoShowState.hide
          ? PetConfig.getSkillBase(id)?.skillname
          : trRich(isGray ? GAINED_AT : BETTER_AT, talentlv);
      return { ...skillSlot(id), entry, isGray, name: inSkillColour(id, text) };
    });
    this.skillList.show(skills, ({ entry }) => {
      const [skill = 0, next] = this.model.getSkillEvoIDs(entry);
      App.ViewManager.open(ViewConst.PetSkillTip, skill, undefined, next);
    });
  }

  #showButtons(pet: PetVo): void {
    // The kinds 1 and 2 go out again in the requests below, so a button's price and its request
    // must keep the same number.
    const [common, special] = [this.model.evoStep(pet, 1), this.model.evoStep(pet, 2)];
    for (const [cell, nameLb, { cost }] of [
      [this.costUi, this.costNameLb, common],
      [this.costUi1, this.costNameLb1, special],
    ] as const) {
      // Without a first cost the cell and its name stay as they were.
      if (!cost[0]) continue;
      cell.setCommCost(cost[0].k, cost[0].v);
      // The two buttons have one name, so what they take tells them apart.
      nameLb.text = ItemConfig.getItemName(cost[0].k);
    }
    this.doBtn.show(common, {
      label: AWAKE,
      run: () => this.#awake(pet, ({ tid, eLv }) => this.applyFunc(ProtoType.PET_EVO_REQ, tid, 1, eLv)),
      short: helps(SHORT),
    });
    this.doBtn1.show(special, {
      label: special.top ? AT_TOP : AWAKE,
      run: () => this.#awake(pet, ({ tid, eLv }) => this.applyFunc(ProtoType.PET_EVO_REQ, tid, 2, eLv)),
      short: says(SHORT),
    });
    // It is given the common step but has needs of its own: the special step if that is
    // affordable, otherwise one jxItem.
    this.doBtn2.show(common, {
      label: ONE_KEY,
      needs: special.affordable ? special : step({ cost: { k: PetConfig.getInitNumber('jxItem'), v: 1 } }),
      run: async () => {
        if (await agreesOnce(SettingIds.petAwake, trRich(ALL_AT_ONCE)))
          await this.#awake(pet, ({ tid, eLv }) => this.applyFunc(ProtoType.PET_EVOONE_REQ, tid, eLv));
      },
      short: helps(SHORT),
    });
  }

  async #awake({ tid }: PetVo, ask: (pet: PetVo) => Promise<Answer> | null): Promise<void> {
    // Fetched anew at the press, so the level sent with the request is the one that the gain is
    // measured from.
    const before = this.model.pet(tid);
    // Taken out before the request, so these stay the old numbers even if the reply changes the
    // pet in place.
    const { eLv, eExp, row } = before;
    if (!(await this.answerTo(ask(before)))) return;
    const pet = this.model.pet(tid);
    // The fire marks a new level; experience within a level plays only the effects below.
    if (pet.eLv > eLv) playFire(this, heroPlace(this));
    playStateUp(this, this.upEffectGp);
    // The callback gives the experience that a level takes, so a gain can be counted across
    // levels: from 80 of 100 to 10 in the next is 20 + 10 = 30.
    const gain = experienceGained({ lv: eLv, exp: eExp }, { lv: pet.eLv, exp: pet.eExp }, (lv) =>
      toNumber(PetConfig.getEvo(lv, row?.evocost)?.exp),
    );
    gainPop(this.scope, this.upLb, `+${gain}`);
  }
}
