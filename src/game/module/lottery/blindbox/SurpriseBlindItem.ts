import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import type { Pool } from './BlindBoxEvent';

/** The box of a pool, to choose among the others. */
export class SurpriseBlindItem extends skinned(BaseCell<Pool>, 'SurpriseBlindItemSkin') {
  protected override dataChanged(): void {
    this.boxImg.source = `jxmh_img_dt${this.itemIndex + 1}_png`;
    this.nameLb.text = this.data.n;
  }
}
