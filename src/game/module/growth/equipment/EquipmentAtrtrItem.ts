import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { PieceAttribute } from './EquipmentVo';

export interface ComparedAttribute extends PieceAttribute {
  /** What the worn piece has of it. */
  worn: number | undefined;
}

/** An attribute of a piece, its top value, and whether it beats that of the worn one. */
export class EquipmentAtrtrItem extends skinned(BaseCell<ComparedAttribute>, 'EquipmentAtrrSkin') {
  protected override dataChanged(): void {
    const { name, value, show, topValue, worn = value } = this.data;
    this.attrLb.textFlow = trRich(6170, name, `${value}${show === 0 ? '%' : ''}`);
    this.lbTop.textFlow = trRich(6090, topValue);
    this.arrowImg.visible = worn !== value;
    this.arrowImg.source = worn < value ? 'com_img_lvj_png' : 'com_img_hongj_png';
  }
}
