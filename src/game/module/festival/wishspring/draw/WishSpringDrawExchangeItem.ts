/*
 * Draws an exchange row whose price cells show how many of the item the player holds next to how
 * many are needed. Each cell counts the holding anew when its data changes, and picks one of two
 * texts by whether the count falls short.
 */
import { type CommShopData, CommShopItem } from '@/common/cell/CommShopItem';
import { ItemUtils } from '@/common/ItemUtils';
import { IconText } from '@/common/label/IconText';
import { getResourcesStr } from '@/framework/helpers/numberText';
import { toNumber } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';

const SHORT = 13780;
const ENOUGH = 13781;

class HeldAndNeeded extends IconText {
  protected override dataChanged(): void {
    const { itemId, showNum } = this.data;
    const held = ItemUtils.getItemCount(itemId);
    this.initItem(itemId, trRich(held < toNumber(showNum) ? SHORT : ENOUGH, getResourcesStr(held), showNum));
  }
}

/** A row of the exchange, whose prices also say what the player holds. */
export class WishSpringDrawExchangeItem extends CommShopItem {
  protected override showPrice(data: CommShopData): void {
    // The cell class is set first, so that the inherited drawing fills cells of this kind.
    this.costList.setCell(HeldAndNeeded);
    super.showPrice(data);
  }
}
