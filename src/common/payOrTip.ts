import { type Cost, costToPairs } from '@/framework/helpers/rewards';
import { ItemUtils } from './ItemUtils';
import { helps } from './shortage';

/**
 * Does what a cost is for if the player holds all of it. Else a toast names what is missing, by this text if there is
 * one, and the way to get that opens.
 */
export function payOrTip(cost: Cost | undefined, pay?: () => void, textId?: number): boolean {
  const short = costToPairs(cost).find((pair) => !ItemUtils.isItemEnough(pair));
  if (short) helps(textId)(short);
  else pay?.();
  return !short;
}
