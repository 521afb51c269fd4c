import { setShown } from '@/common/display/setShown';
import { GameUtils } from '@/common/GameUtils';
import { skinned } from '@/engine/ui/Component';
import type { Numeric } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';
import { PetConfig } from './PetConfig';
import type { PetModel } from './PetModel';
import { type PetRecord, PetVo } from './PetVo';
import { inSkillColour, skillSlot } from './petLooks';

export interface PetPreview {
  /** `{ tid }` is enough for a pet as it begins. */
  petVo: PetRecord;
  /** Offers no activation. */
  justShow?: boolean;
  /** Another player's pet, with the power that the ranking gives it. */
  isRank?: boolean;
  rankPet?: Numeric;
}

/** A pet that isn't the player's: what it is like, and the pieces that activate it. */
export class PetActivateView extends skinned(BaseView<PetModel>, 'PetActivateViewSkin') {
  #preview!: PetPreview;

  override open(preview: PetPreview): void {
    super.open(preview);
    this.#preview = preview;
  }

  override refresh(): void {
    const { petVo, justShow, isRank, rankPet } = this.#preview;
    const pet = new PetVo(petVo);
    const { model, skill } = pet.row ?? {};
    this.commDlg.title = pet.getName();
    this.figure.show(model);
    this.powerLb.text = `${pet.lv}级　战力 ${(isRank ? rankPet : undefined) ?? pet.getTotalPower()}`;
    this.attrList.items = GameUtils.attrMapToData(pet.attributes);
    this.skillIcon.data = skillSlot(skill);
    this.skillNameLb.textFlow = inSkillColour(skill, PetConfig.getSkillBase(skill)?.skillname);
    this.skillLb.textFlow = pet.getSkillDesc(skill);
    const activation = this.model.activeStep(pet.tid);
    setShown(this.actionGp, !justShow && !isRank && !activation.top);
    this.costRow.show(activation.cost);
    this.activeBtn.show(activation, {
      label: '激活',
      run: () => this.applyFunc(ProtoType.PET_ACTPET_REQ, pet.tid),
    });
  }
}
