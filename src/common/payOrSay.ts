import type { ItemPair } from '@/framework/helpers/rewards';
import { toast } from '@/framework/toast';
import { ItemConfig } from './config/ItemConfig';
import { ItemUtils } from './ItemUtils';

const SHORT_OF = 6075;

/** Whether the player can pay; if not, a toast names what he lacks. */
export function holdsOrSays(price: ItemPair, textId = SHORT_OF): boolean {
  const isEnough = ItemUtils.isItemEnough(price);
  if (!isEnough) toast(textId, ItemConfig.getItemName(price.k));
  return isEnough;
}

/** Does what a price is for if the player can pay it; else a toast names what is missing. */
export function payOrSay(price: ItemPair, pay: () => void): void {
  if (holdsOrSays(price)) pay();
}
