import { holdings } from '@/common/item/holdings';
import { toast } from '@/framework/toast';

const BAG_FULL = 1764;

/** Whether the bag has a free grid; a toast says so if not. */
export function hasFreeGrid(): boolean {
  const hasRoom = holdings.bag.grids() > 0;
  if (!hasRoom) toast(BAG_FULL);
  return hasRoom;
}
