import { ItemUtils } from '@/common/ItemUtils';
import type { ItemPair } from '@/framework/helpers/rewards';
import { toast } from '@/framework/toast';

const BAG_FULL = 3145;

/** Whether rewards fit into the bag; a toast says when they don't. */
export function hasRoomFor(rewards: readonly ItemPair[]): boolean {
  const fits = ItemUtils.getIsHasSpace(rewards);
  if (!fits) toast(BAG_FULL);
  return fits;
}
