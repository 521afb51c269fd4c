/*
 * Shows one reward of a mail in a small dialog: `k` is the item id that the texts and icon are
 * looked up by, and `v` the amount.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { skinned } from '@/engine/ui/Component';
import { formatTextFlow } from '@/framework/helpers/format';
import type { ItemPair } from '@/framework/helpers/rewards';
import { BaseView } from '@/framework/view/BaseView';

/** What a reward of a mail is. */
export class MailTipView extends skinned(BaseView, 'MailTipSkin') {
  override open(reward: ItemPair): void {
    super.open(reward);
    const item = ItemConfig.getItemData(reward.k);
    this.commDlg.title = item?.name ?? '';
    this.iconImg.source = item ? ItemConfig.getItemIcon(reward.k) : '';
    // An id that ItemConfig doesn't know gives undefined here, so no amount stands beside an empty
    // title.
    this.countLb.text = item && reward.v;
    this.descLb.textFlow = formatTextFlow(item?.desc);
  }
}
