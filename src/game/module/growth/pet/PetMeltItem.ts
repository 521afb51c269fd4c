/*
 * Draws one entry of the melting list from a pet and its selection mark. The cell handles no taps
 * itself; PetMeltView listens to the list.
 */
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import { PetQuaBgImgStrs } from './PetConst';
import type { PetVo } from './PetVo';
import { lockPicture } from './petLooks';

export interface PetMeltData {
  petVo: PetVo;
  isSelect: boolean;
}

/** A pet with the pieces that could be melted. */
export class PetMeltItem extends skinned(BaseCell<PetMeltData>, 'PetMeltItemSkin') {
  protected override dataChanged(): void {
    const { petVo, isSelect } = this.data;
    this.bgImg.source = PetQuaBgImgStrs[petVo.quality] ?? '';
    this.petImg.source = petVo.getCardStr();
    this.nameLb.text = petVo.n;
    this.numLb.text = String(petVo.getPieceNums()[0]);
    // An sl of 1 means locked; PetMeltView reads it the same way.
    this.lockImg.source = lockPicture(petVo.sl === 1);
    // The list holds pets not yet activated too, and the cover tells them apart.
    this.coverGp.visible = !petVo.getIsActivated();
    this.selRect.visible = isSelect;
  }
}
