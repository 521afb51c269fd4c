import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';

export interface QualityChoice {
  text: Rich;
  isChosen: boolean;
}

/** A quality of equipment that can be sold with one tap. */
export class PackSaleBtn extends skinned(BaseCell<QualityChoice>, 'PackSaleBtnSkin') {
  protected override dataChanged(): void {
    this.nameLb.textFlow = this.data.text;
    this.chosenImg.visible = this.data.isChosen;
  }
}
