import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import type { PetVo } from './PetVo';

export interface PetItemIdleData {
  petVo: PetVo;
  clickBtnCB(): void;
}

/** A pet that stands in no battle position, with the button that puts it into one. */
export class PetItemIdle extends skinned(BaseCell<PetItemIdleData>, 'PetItemIdleSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.setBtn, () => this.data.clickBtnCB());
  }

  protected override dataChanged(): void {
    this.card.setData(this.data.petVo);
  }
}
