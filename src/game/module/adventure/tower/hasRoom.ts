import { holdings } from '@/common/item/holdings';
import { toast } from '@/framework/toast';

const BAG_FULL = 10532;

/** No floor is begun with a full bag. */
export function hasRoom(): boolean {
  if (holdings.bag.grids() > 0) return true;
  toast(BAG_FULL);
  return false;
}
