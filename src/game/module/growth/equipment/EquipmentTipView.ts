/*
 * Fills a small dialog with the quality, name and description of the piece it is opened with, and
 * closes itself on the button.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { ItemConfig } from '@/common/config/ItemConfig';
import { qualityName } from '@/common/item/qualityName';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { EquipmentVo } from './EquipmentVo';

/** What a piece is, in short. */
export class EquipmentTipView extends skinned(BaseView, 'EquipmentTipSkin') {
  override open(piece: EquipmentVo): void {
    super.open(piece);
    // For an item id without data, name and description fall back to empty texts and the quality
    // stays undefined, so the dialog still opens.
    const { name = '', desc = '', quality } = ItemConfig.getItemData(piece.tid) ?? {};
    const look = AvatarConfig.getQualityInfoByQua(quality);
    this.commDlg.title = tr(6089);
    this.icon.update(piece);
    this.lbLv.textFlow = trRich(3002, look?.quaname ?? '');
    this.lbName.textFlow = qualityName(quality, name, 'colour2');
    this.lbDes.textFlow = trRich(3002, new Rich(desc));
    this.tap(this.okBtn, () => this.closeSelf());
  }
}
