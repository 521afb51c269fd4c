import { skinned } from '@/engine/ui/Component';
import { registerComponents } from '@/engine/ui/registry';
import { BasePart } from '@/framework/view/BasePart';

/** How the cheers of a match are split: blue for the left player, red for the right one. */
export class CheerBar extends skinned(BasePart, 'CheerBarSkin') {
  show(left: number, right: number, blueWidth: number, dividerX: number): void {
    this.lb0.text = left;
    this.lb1.text = right;
    this.tdzz_bar_red.width = this.width - blueWidth;
    this.tdzz_bar_red.visible = blueWidth < this.width;
    this.tdzz_img_tl.x = dividerX;
  }
}

registerComponents('contest', { CheerBar });
