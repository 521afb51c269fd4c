import { ShopType } from '@/common/config/ShopType';
import { enter } from '@/common/gates';
import { ItemUtils } from '@/common/ItemUtils';
import { buyProduct, findProduct, priceLabel } from '@/common/products';
import type { ItemPair, Numeric } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { tr } from '@/framework/tr';
import type { OfferAction } from './OfferButton';

/** The two texts that say that the bag is full. */
export const NoSpace = { forTier: 3141, forGoods: 3145 } as const;

/** Acts if the bag has room for a reward; else a toast says so. */
export function withSpace(
  reward: readonly ItemPair[],
  act: () => unknown,
  textId: number = NoSpace.forGoods,
): void {
  if (ItemUtils.getIsHasSpace(reward)) act();
  else toast(textId);
}

export function toRecharge(): void {
  enter(ViewConst.Shop, ShopType.CZ);
}

/** The button that leads to a tab of the store, and leaves the screen if one is given. */
export function storeAction(
  textId: number,
  leaves?: { closeSelf(): void },
  tab: number = ShopType.CZ,
): OfferAction {
  return {
    label: tr(textId),
    look: 'jade',
    tap: () => {
      enter(ViewConst.Shop, tab);
      leaves?.closeSelf();
    },
  };
}

/**
 * The button of something that is sold for money. It waits while that isn't sold. A tap first asks whether it is still on
 * offer, which tells the player if not; leave that out where the server decides it.
 */
export function buyAction(productId: Numeric, textId?: number, isOnOffer = () => true): OfferAction {
  return {
    label: priceLabel(productId, textId),
    isForMoney: true,
    isUsable: findProduct(productId) !== undefined,
    tap: () => void (isOnOffer() && buyProduct(productId)),
  };
}

/** A button that only says that all is done. */
export function doneAction(textId: number): OfferAction {
  return { label: tr(textId), isUsable: false, tap: () => {} };
}
