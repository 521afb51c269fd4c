/*
 * Asks for a new name, starting from the present one, and sends it unless it is empty or
 * unchanged.
 */
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { services } from '@/framework/services';
import { BaseView } from '@/framework/view/BaseView';
import type { PetModel } from './PetModel';

/** Gives a pet another name. */
export class PetRenameView extends skinned(BaseView<PetModel>, 'PetRenameViewSkin') {
  override open(pet: { tid: number }): void {
    super.open(pet);
    const { tid, n } = this.model.pet(pet.tid);
    this.nameInput.text = n;
    this.tap(this.okBtn, () => {
      // The spaces around it go first, so a name of nothing but spaces counts as empty.
      const name = String(this.nameInput.text).trim();
      if (!name) services.toast('请输入名字');
      else if (name === n) this.closeSelf();
      else void this.applyFunc(ProtoType.PET_RENAME_REQ, tid, name);
    });
  }
}
