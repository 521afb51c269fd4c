import type { ItemPair } from '@/framework/helpers/rewards';
import { toast } from '@/framework/toast';
import { ItemConfig } from './config/ItemConfig';
import { ItemUtils } from './ItemUtils';

const SHORT_OF = 6075;

/** Does what a price is for if the player can pay it; else a toast names what is missing. */
export function payOrSay(price: ItemPair, pay: () => void): void {
  if (ItemUtils.isItemEnough(price)) pay();
  else toast(SHORT_OF, ItemConfig.getItemName(price.k));
}
