/*
 * Draws one wedding grade with its house and gifts, and in the "price" state also its price before
 * and after the discount. Whoever fills the list decides on the state and the selection.
 */
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { discounted } from './discount';
import { MarriageConfig } from './MarriageConfig';
import { PLAIN_GRADE } from './MarriageConst';

const PLAIN = { picture: 'jh_img_jppl1_png', text: 10995 };
const GRAND = { picture: 'jh_img_hhpl1_png', text: 10996 };

export interface GradeEntry {
  /** The grade. */
  id: number;
  isSeclect: boolean;
  /** "price" shows the price before and after the discount in place of the description. */
  type: 'normal' | 'price';
}

/** A grade of weddings, with its house and its gifts. */
export class MarriageBrideItem extends skinned(BaseCell<GradeEntry>, 'MarriageBrideItemSkin') {
  protected override dataChanged(): void {
    const { id, isSeclect, type } = this.data;
    // Every grade but the plain one gets the grand picture and text.
    const { picture, text } = id === PLAIN_GRADE ? PLAIN : GRAND;
    this.currentState = type;
    this.bgImg.source = picture;
    this.houseImg.source = MarriageConfig.getHomeIcon(id);
    this.descLb.textFlow = trRich(text);
    this.selectImg.visible = isSeclect;
    this.giftRow.show(strToCommIconRenderData(MarriageConfig.getGift(id)));
    if (type !== 'price') return;
    // The cost depends on what the player holds at this moment: `cost2` if he has enough of it,
    // else `cost`. Both price parts then name the same item.
    const { k, v } = MarriageConfig.getCost(id);
    this.oldPrice.initOldPrice(k, v);
    this.nowPrice.initNowPrice(k, discounted(id, Math.round).v);
  }
}
