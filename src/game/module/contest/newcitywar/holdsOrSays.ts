import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemUtils } from '@/common/ItemUtils';
import type { ItemPair } from '@/framework/helpers/rewards';
import { toast } from '@/framework/toast';

const SHORT_OF = 13933;

/** Whether the player can pay; if not, a toast names what he lacks. */
export function holdsOrSays(price: ItemPair): boolean {
  const isEnough = ItemUtils.isItemEnough(price);
  if (!isEnough) toast(SHORT_OF, ItemConfig.getItemName(price.k));
  return isEnough;
}
