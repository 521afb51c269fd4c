/*
 * Lists the pets and marks the buttons around the list with red points or grey, from the pet
 * model, the equipment model and the model of the store. A pet that is activated and one that
 * isn't yet get different cell data. The equipment button picks the position to open from the pets
 * that are placed.
 */
import { enter, isOpen } from '@/common/gates';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { toHtmlStr } from '@/framework/helpers/format';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseView } from '@/framework/view/BaseView';
import type { PetEquipModel } from '@/game/module/growth/petequip/PetEquipModel';
import { PET_POSITIONS } from './PetConst';
import type { PetItemData } from './PetItem';
import type { PetModel } from './PetModel';
import type { PetVo } from './PetVo';

/** All pets of the game, and the ways to everything that is done with them. */
export class PetView extends skinned(BaseView<PetModel>, 'PetViewSkin') {
  override open(): void {
    super.open();
    this.fullDlg.addHomeBottomIds(ViewConst.PetView);
  }

  override refresh(): void {
    const { model } = this;
    this.list.items = model.getPets().map((pet) => this.#cell(pet));
    this.posBtn.setRedPoint(Number(model.getHasPetCanPos()));
    this.trainBtn.setRedPoint(Number(model.getHasTrain()));
    this.equipBtn.setRedPoint(Number(this.#suits.getPetEquipRed()));
    this.equipBtn.setGrey(!isOpen(ViewConst.PetEquipUpgradeView));
    this.storeBtn.setGrey(!isOpen(ViewConst.PetStore));
    this.storeBtn.setRedPoint(
      Number(App.ControllerManager.getControllerModel(ControllerConst.PetStore).isRed()),
    );
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.equipBtn, () => {
      // With pets on 1 and 2 and only suit 2 red, position 2 is opened; with no red suit it is 1,
      // the first that is held. With no pet placed, position 1 is opened without a pet's id.
      const held = PET_POSITIONS.filter((one) => this.model.getPetByPos(one));
      // The red point leads to the suit that it is about.
      const pos = held.find((one) => this.#suits.suitRed(one)) ?? held[0] ?? 1;
      enter(ViewConst.PetEquipUpgradeView, this.model.getPetByPos(pos)?.tid, pos);
    });
  }

  get #suits(): PetEquipModel {
    return App.ControllerManager.getControllerModel(ControllerConst.Petequip);
  }

  /**
   * An activated pet shows its position and whether it can be raised. Another one shows its
   * pieces, such as 30/50, and stays dark until its activation step is ready; the same flag
   * chooses the colour of the text and the effect.
   */
  #cell(petVo: PetVo): PetItemData {
    const { model } = this;
    if (petVo.getIsActivated())
      return { petVo, pos: model.positionOf(petVo.tid), isEffect: model.canRaise(petVo) };
    const { ready } = model.activeStep(petVo.tid);
    const color = ready ? Palette.enoughOnInk : Palette.cream;
    return {
      petVo,
      isDark: !ready,
      isEffect: ready,
      pieceStr: toHtmlStr(`碎片 ${petVo.getPieceNums().join('/')}`, { color }),
    };
  }
}
