/*
 * Dresses a plate of the event list from its strip button's data, anew whenever that data is set.
 */
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import { setNewImg } from '../display/marks';
import type { StripButton } from './PageStrip';

/** The plate of an event in the list of events. */
export class ActivityTitleItem extends skinned(BaseCell<StripButton>, 'ActivityTitleItemSkin') {
  protected override dataChanged(): void {
    const { name, isSelect, isLast, effect } = this.data;
    this.nameLb.text = name;
    // Colour and pictures are set in either case, so a plate that was selected before doesn't keep
    // that look.
    this.nameLb.color = isSelect ? 0x933400 : 0x1c4b43;
    this.bgImg.source = isSelect ? 'hd_btn_huang_png' : 'hd_btn_lan_png';
    this.tailImg.source = isLast ? 'xsg_img_sz2_png' : 'xsg_img_sz1_png';
    setNewImg(effect, this.bgImg);
  }
}
