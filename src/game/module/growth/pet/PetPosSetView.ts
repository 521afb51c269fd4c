/*
 * Offers the battle positions with the pets now in them and asks the server to put the given pet
 * into the one tapped. The model is not changed here.
 */
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';
import { PET_POSITIONS } from './PetConst';
import type { PetModel } from './PetModel';
import type { PetPosData } from './PetPos';

/** Puts one pet into the battle position that the player chooses. */
export class PetPosSetView extends skinned(BaseView<PetModel>, 'PetPosSetViewSkin') {
  #tid = 0;

  override open(pet: { tid: number }): void {
    super.open(pet);
    this.#tid = pet.tid;
  }

  override refresh(): void {
    this.posList.items = PET_POSITIONS.map(
      (pos): PetPosData => ({ pos, vo: this.model.getPetByPos(pos), setBtnCB: () => this.#place(pos) }),
    );
  }

  #place(chosen: number): void {
    this.closeSelf();
    // The pet already stands there, so the view just closes and no request is sent.
    if (this.model.positionOf(this.#tid) === chosen) return;
    void this.applyFunc(ProtoType.PET_POS_REQ, { tid: this.#tid, place: chosen });
  }
}
