/*
 * Draws one region's cell from plain data, taking both its icon and its effect from the region's
 * id: region 2 shows xw_region2_png and plays acu2.
 */
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';

export interface DanTianData {
  id: number;
  lv: number;
  nameImg: string;
  select: boolean;
}

/** A region of the dantian in its light. */
export class DanTianItem extends skinned(BaseCell<DanTianData>, 'DanTianItemSkin') {
  protected override dataChanged(): void {
    const { id, lv, nameImg, select } = this.data;
    this.nameImg.source = nameImg;
    this.iconImg.source = `xw_region${id}_png`;
    this.lvLb.text = `Lv.${lv}`;
    this.selectImg.visible = select;
    this.clip(this.effectGp, `acu${id}`, { x: -52, y: -56 });
  }
}
