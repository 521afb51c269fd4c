/*
 * Fills a card from one pet as it stands at the call, so a changed pet needs `setData` again; a
 * quality outside 1 to 5 gives both backgrounds an empty source.
 */
import { Component, skinned } from '@/engine/ui/Component';
import { PetQuaBgImgStrs, PetQuaLvImgStrs } from './PetConst';
import type { PetVo } from './PetVo';

/** A pet's card: picture, name, level and power. */
export class PetCard extends skinned(Component, 'PetCardSkin') {
  setData(pet: PetVo): void {
    this.bgImg.source = PetQuaBgImgStrs[pet.quality] ?? '';
    this.lvBgImg.source = PetQuaLvImgStrs[pet.quality] ?? '';
    this.petImg.source = pet.getCardStr();
    this.nameLb.text = pet.getName();
    this.lvLb.text = String(pet.lv);
    this.powerLb.text = String(pet.getTotalPower());
  }
}
