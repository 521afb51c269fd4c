import { ItemUtils } from '@/common/ItemUtils';
import { skinned } from '@/engine/ui/Component';
import { wdsg_hsswpk, wdsg_huswpk } from '@/framework/effects/descriptors';
import type { ItemPair } from '@/framework/helpers/rewards';
import { BaseCell } from '@/framework/view/BaseCell';

/** The bubbles of the finest qualities, by the lights of those. */
const BUBBLES = { [wdsg_huswpk.mc]: 'zmsd_img_qpj_png', [wdsg_hsswpk.mc]: 'zmsd_img_qph_png' };

/** A prize of the hunt in its bubble. */
export class XhmbActDrawItem extends skinned(
  BaseCell<{ item: ItemPair; isJiPin: number }>,
  'XhmbActDrawItemSkin',
) {
  protected override dataChanged(): void {
    const { item, isJiPin } = this.data;
    this.countLab.text = item.v;
    this.jiPinImg.visible = isJiPin !== 0;
    this.itemShow.data = { item: { i: item.k, c: item.v }, showBg: false, showNum: false };
    this.bgImg.source = BUBBLES[ItemUtils.getMcData(item.k)?.mc ?? ''] ?? this.bgImg.source;
  }
}
