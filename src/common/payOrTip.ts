import { type Cost, costToPairs } from '@/framework/helpers/rewards';
import { services } from '@/framework/services';
import { trRich } from '@/framework/tr';
import { ItemConfig } from './config/ItemConfig';
import { ItemUtils } from './ItemUtils';

const SHORT_OF = 13310;

/**
 * Does what a cost is for if the player holds all of it. Else a toast says so, by this text or naming what is missing,
 * and the way to get that opens.
 */
export function payOrTip(cost: Cost | undefined, pay?: () => void, textId?: number): boolean {
  const short = costToPairs(cost).find((pair) => !ItemUtils.isItemEnough(pair));
  if (!short) {
    pay?.();
    return true;
  }
  services.toast(textId ? trRich(textId) : trRich(SHORT_OF, ItemConfig.getItemName(short.k)));
  ItemUtils.showTips(short.k, short.v);
  return false;
}
