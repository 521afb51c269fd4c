/*
 * Draws one pet cell from its data and routes a tap on it. The tap first records the pet's tid in
 * the Pet controller's model, then opens one of two views, depending on whether the pet is still
 * to be activated.
 */
import { say } from '@/common/growth/wording';
import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseCell } from '@/framework/view/BaseCell';
import { PetGoWarImgStrs } from './PetConst';
import type { PetVo } from './PetVo';

export interface PetItemData {
  petVo: PetVo;
  /** The battle position that it holds. */
  pos?: number | undefined;
  isDark?: boolean;
  pieceStr?: Rich | undefined;
  isEffect?: boolean;
}

/** A pet in the list of all. A tap leads to its details, or to its activation. */
export class PetItem extends skinned(BaseCell<PetItemData>, 'PetItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.btnGp, () => {
      const { petVo } = this.data;
      // Set before either view opens, so whatever reads currDetailPetTid there finds the pet just
      // tapped. PetActivate takes the pet wrapped in an object, the detail view the bare PetVo.
      App.ControllerManager.getControllerModel(ControllerConst.Pet).currDetailPetTid = petVo.tid;
      if (petVo.isUnActivate) App.ViewManager.open(ViewConst.PetActivate, { petVo });
      else App.ViewManager.open(ViewConst.PetMianDetail, petVo);
    });
  }

  protected override dataChanged(): void {
    // The defaults make a cell that gets new data drop the old mark, shade and effect.
    const { petVo, pos = 0, isDark = false, pieceStr, isEffect = false } = this.data;
    this.card.setData(petVo);
    this.warImg.source = PetGoWarImgStrs[pos] ?? '';
    this.darkRect.visible = isDark;
    say(this.pieceLb, pieceStr);
    App.MCUtils.setLight(this.effectGp, isEffect);
  }
}
