import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import type { Art } from './arts';

export interface Choice extends Art {
  isSelected?: boolean;
  /** The round in which a unique skill stands. */
  round?: number | undefined;
}

/** A learned unique skill or secret art in a popup. */
export class GongChoiceItem extends skinned(BaseCell<Choice>, 'GongChoiceItemSkin') {
  protected override dataChanged(): void {
    const { isSelected = false, round } = this.data;
    this.face.show(this.data);
    this.selectedRect.visible = isSelected;
    this.roundImg.source = round ? `bz_fonts_hh${round}_png` : '';
  }
}
