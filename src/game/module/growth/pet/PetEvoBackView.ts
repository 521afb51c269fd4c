import { confirm } from '@/common/confirm';
import { ItemUtils } from '@/common/ItemUtils';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { PetModel } from './PetModel';

const SURE = 1696;
const NO_ROOM = 1697;
const RETURN_CELLS = 2;

/** Undoes the evolution of a pet, and gives back what it took. */
export class PetEvoBackView extends skinned(BaseView<PetModel>, 'PetEvoBackViewSkin') {
  /** The pet that is marked, and the place in the list, which stays when that pet has left it. */
  #tid = 0;
  #place = 0;
  #openedFor = 0;

  override open(pet: { tid: number }): void {
    super.open(pet);
    this.#tid = pet.tid;
    this.#openedFor = pet.tid;
    this.#place = 0;
    this.#revealMarked();
  }

  override updateByModel(_model: BaseModel, change?: unknown): void {
    const isMarked = this.model.getAwakeList().some(({ tid }) => tid === this.#tid);
    // The one that was reset has left the list; another that the player has marked since stays so.
    if (change === ProtoType.PET_EVOBACK_RES && !isMarked) {
      this.#tid = this.#openedFor;
      this.#revealMarked();
    }
    this.refreshSoon();
  }

  override refresh(): void {
    const pets = this.model.getAwakeList();
    const marked = pets.findIndex(({ tid }) => tid === this.#tid);
    this.#place = marked < 0 ? Math.max(0, Math.min(this.#place, pets.length - 1)) : marked;
    const pet = pets[this.#place];
    // Later news may move it within the list.
    if (pet) this.#tid = pet.tid;
    const slots = pets.map(({ tid, slot, n }, place) => ({
      ...slot,
      tid,
      name: n,
      isSelected: place === this.#place,
    }));
    this.petList.show(slots, ({ tid }) => {
      this.#tid = tid;
      this.refresh();
    });
    this.emptyLb.visible = !pet;
    this.returnRow.show(strToCommIconRenderData(pet?.ecs.slice(0, RETURN_CELLS) ?? []));
    this.resetBtn.setUsable(pet !== undefined);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.resetBtn, () => this.#reset());
  }

  #revealMarked(): void {
    this.petList.reveal(this.model.getAwakeList().findIndex(({ tid }) => tid === this.#tid));
  }

  async #reset(): Promise<void> {
    const pet = this.model.getAwakeList()[this.#place];
    if (!pet) return;
    if (!ItemUtils.getIsHasSpace(pet.ecs)) toast(NO_ROOM);
    else if (await confirm({ contStr: trRich(SURE) }))
      void this.applyFunc(ProtoType.PET_EVOBACK_REQ, pet.tid);
  }
}
