import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';
import { PET_POSITIONS } from './PetConst';
import type { PetModel } from './PetModel';
import type { PetPosData } from './PetPos';
import { positionPairs } from './petLooks';

/** Puts one pet into the battle position that the player chooses. */
export class PetPosSetView extends skinned(BaseView<PetModel>, 'PetPosSetViewSkin') {
  /** All positions as they were sent, until the server has answered: the next request builds on them. */
  static #sent: readonly (number | undefined)[] | undefined;

  #tid = 0;

  override open(pet: { tid: number }): void {
    super.open(pet);
    this.#tid = pet.tid;
  }

  override refresh(): void {
    this.posList.items = PET_POSITIONS.map((pos): PetPosData => {
      const vo = this.model.getPetByPos(pos);
      return { pos, vo, isHeld: vo?.tid === this.#tid, setBtnCB: () => void this.#place(pos) };
    });
  }

  async #place(chosen: number): Promise<void> {
    const before = PetPosSetView.#sent ?? PET_POSITIONS.map((pos) => this.model.getPetByPos(pos)?.tid);
    const tids = PET_POSITIONS.map((pos, index) => {
      const tid = before[index];
      return pos === chosen ? this.#tid : tid === this.#tid ? undefined : tid;
    });
    this.closeSelf();
    if (before[chosen - 1] === this.#tid) return;
    PetPosSetView.#sent = tids;
    await this.applyFunc(ProtoType.PET_POS_REQ, positionPairs(tids).join(';'));
    if (PetPosSetView.#sent === tids) PetPosSetView.#sent = undefined;
  }
}
