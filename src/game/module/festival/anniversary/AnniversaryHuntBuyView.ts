/*
 * Adapts the common purchase dialog to hunts, which have no item config to draw from. Icon, name,
 * description and quality come from one setting, joined by colons in that order.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { qualityName } from '@/common/item/qualityName';
import { CommonShopBuyView } from '@/common/popup/count/CommonShopBuyView';
import { canPay, says } from '@/common/shortage';
import { Rich } from '@/engine/text/Rich';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr } from '@/framework/tr';
import { AnniversaryConfig } from './AnniversaryConfig';

const BUY = 3182;
const PLAIN_FRAME = 'com_img_wpk1_png';

/** Buys hunts. They are no item: the settings say what they look like. */
export class AnniversaryHuntBuyView extends CommonShopBuyView {
  protected override updateView(): void {
    // Without the setting the split gives a single empty part, so name and desc take their
    // defaults. A colon inside the description would push the quality out of place.
    const [iconStr, name = '', desc = '', quality] = (
      AnniversaryConfig.getInitValue('huntingItem') ?? ''
    ).split(':');
    // An empty image name also falls back to the plain frame.
    const bgStr = AvatarConfig.getQualityInfoByQua(quality)?.quaimage || PLAIN_FRAME;
    this.commDlg.title = name;
    this.itemIcon.data = { iconStr, bgStr, enable: true };
    this.nameLb.textFlow = qualityName(quality, name);
    this.descLb.textFlow = new Rich(desc);
    this.showLine(this.tipsLb, this.data.tipStr);
    this.buyBtn.label = this.data.btnStr ?? tr(BUY);
  }

  protected override clickBuyBtn(): void {
    // A player who cannot pay keeps the dialog open and can lower the number.
    if (this.data.checkCost && !canPay(this.total(), says())) return;
    void this.applyFunc(ProtoType.ANNIVERSARY_BUYHUNTS_REQ, this.useNum);
    this.closeSelf();
  }
}
