/*
 * Turns an offer into the settings of the confirm popup that it extends, then adds a row of item
 * cells to that popup's lines. The title, text and button fields go to the base class under its
 * own names; after that come the text area, the row and, where one is given, the cost or item
 * line.
 */
import type { Words } from '@/engine/text/Rich';
import type { Group } from '@/engine/ui/Group';
import type { Numeric } from '@/framework/helpers/rewards';
import { ItemConfig } from '../../config/ItemConfig';
import { setShown } from '../../display/setShown';
import type { CommIconData } from '../../item/CommIconRender';
import { CommonTipView } from '../confirm/CommonTipView';
import { RewardRow } from './RewardRow';

export interface RewardOffer {
  title?: string;
  cont?: Words;
  iconList: readonly CommIconData[];
  leftLb?: string;
  leftBC?: () => void;
  rightLb?: string;
  rightBC?: () => void;
  isHideLeftBtn?: boolean;
  /** What it costs, or an item with a text. */
  icontext?: { itemId: Numeric; isCost?: boolean; needNum?: Numeric; str?: Words };
}

/** A question about rewards, which it shows: whether to buy them back, or just what there is. */
export class CommRewardShowView extends CommonTipView {
  override open(offer: RewardOffer): void {
    const { title, cont, iconList, icontext, isHideLeftBtn = false } = offer;
    super.open({
      title,
      contStr: cont,
      leftBtnStr: offer.leftLb,
      leftCallBack: offer.leftBC,
      rightBtnStr: offer.rightLb,
      rightCallBack: offer.rightBC,
      isLeftBtnShow: !isHideLeftBtn,
    });
    // The parent goes along with the scroller. An empty string counts as no text, just as a
    // missing one does.
    setShown(this.contScr.parent as Group, Boolean(cont));
    const row = this.linesGp.addChild(new RewardRow());
    row.show(iconList);
    setShown(this.linesGp, true);
    if (!icontext) return;
    const { itemId, isCost, needNum = 0, str = '' } = icontext;
    // A cost takes `needNum` and leaves `str` unused; an item with a text does the reverse.
    if (isCost) this.createIconText(null, { itemId, needNum });
    else this.createIconText({ icon: ItemConfig.getItemIcon(itemId), text: str });
  }
}
