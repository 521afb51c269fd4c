import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemUtils } from '@/common/ItemUtils';
import type { Numeric } from '@/framework/helpers/rewards';
import { toast } from '@/framework/toast';

const TOO_FEW = 13822;

/** Whether the player holds so many of a cheer item; a toast says so if not. */
export function holdsOrSays(itemId: Numeric, count: number): boolean {
  const isEnough = ItemUtils.getItemCount(itemId) >= count;
  if (!isEnough) toast(TOO_FEW, ItemConfig.getItemName(itemId));
  return isEnough;
}
