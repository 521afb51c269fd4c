/*
 * Shows a point's holder with icon, name and remaining time, or the look of a free point. A
 * missing holder and one whose time is up are treated alike.
 */
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { ResEntry } from './ExploreDataVo';

const IDLE = 1600;
const FREE = 7134;
const TIME_LEFT = 10013;

/** A resource point, which turns free when its holder's time is up. */
export class BeastResItem extends skinned(BaseCell<ResEntry>, 'BeastResItemSkin') {
  protected override dataChanged(): void {
    const { vo } = this.data;
    if (!vo || vo.isFeel()) {
      this.#showFree();
      return;
    }
    this.bgImg.source = 'com_img_wpk1_png';
    this.iconImg.source = vo.getIcon();
    this.nameLab.text = vo.n;
    // The end of the countdown changes the look by itself, without waiting for new data.
    this.countdown(this.cdLab, vo.cd, { format: 1, textId: TIME_LEFT, onEnd: () => this.#showFree() });
  }

  #showFree(): void {
    this.bgImg.source = 'com_img_wpk3_png';
    this.iconImg.source = 'com_img_kekq_png';
    this.nameLab.textFlow = trRich(FREE);
    this.cdLab.textFlow = trRich(IDLE);
  }
}
