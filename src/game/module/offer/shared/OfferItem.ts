import { setShown } from '@/common/display/setShown';
import type { Wording } from '@/common/growth/wording';
import { say } from '@/common/growth/wording';
import type { Price } from '@/common/label/PriceLine';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import type { ItemPair, Reward } from '@/framework/helpers/rewards';
import { BaseCell } from '@/framework/view/BaseCell';
import type { OfferAction } from './OfferButton';

export const Stamp = {
  got: 'jqyd_img_ylq_png',
  soldOut: 'com_img_ysq_png',
  learned: 'com_img_yxh_png',
  owned: 'com_img_yyy_png',
} as const;

export interface OfferRow {
  name: Wording | undefined;
  /** A word that praises it, or its discount. */
  tag?: Wording;
  /** How often it can still be had, or how far the player is. */
  limit?: Wording;
  frame?: string;
  /** What stands before the reward: a picture of the pack, or its finest item. */
  picture?: string;
  headline?: ItemPair;
  reward: Reward;
  oldPrice?: Price;
  price?: Price;
  action?: OfferAction;
  /** One of `Stamp`, in place of the button. */
  stamp?: string;
}

/** A row of a list of offers: what is in it, what it costs, and a button or a stamp. */
export class OfferItem extends skinned(BaseCell<OfferRow>, 'OfferItemSkin') {
  protected override dataChanged(): void {
    const { name, tag, limit, frame, picture, headline, reward, oldPrice, price, action, stamp } = this.data;
    this.frameImg.source = frame ?? 'com_panel_row_png';
    say(this.nameLb, name);
    say(this.limitLb, limit);
    say(this.tagLb, tag);
    setShown(this.tagGp, tag !== undefined);
    this.pictureImg.source = picture ?? '';
    setShown(this.pictureImg, picture !== undefined);
    setShown(this.headlineIcon, headline !== undefined);
    if (headline) this.headlineIcon.update({ i: headline.k, c: headline.v });
    this.rewardTray.show(strToCommIconRenderData(reward));
    this.oldPrice.show(oldPrice);
    this.price.show(price);
    setShown(this.priceGp, Boolean(oldPrice ?? price));
    this.button.show(stamp ? undefined : action);
    this.stampImg.source = stamp ?? '';
  }
}
