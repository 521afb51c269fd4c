import type { Rich } from '@/engine/text/Rich';
import { type Cost, costToPairs } from '@/framework/helpers/rewards';
import { services } from '@/framework/services';
import { trRich } from '@/framework/tr';
import { ItemConfig } from './config/ItemConfig';
import { ItemUtils } from './ItemUtils';

const SHORT_OF = 6075;

/** Names the first item that the player lacks for a cost; nothing where he can pay it. */
export function shortOf(cost: Cost | undefined, textId = SHORT_OF): Rich | undefined {
  const short = costToPairs(cost).find((pair) => !ItemUtils.isItemEnough(pair));
  return short && trRich(textId, ItemConfig.getItemName(short.k));
}

/** Whether the player can pay; if not, a toast names what he lacks. */
export function holdsOrSays(price: Cost | undefined, textId?: number): boolean {
  const short = shortOf(price, textId);
  if (short) services.toast(short);
  return !short;
}

/** Does what a price is for if the player can pay it; else a toast names what is missing. */
export function payOrSay(price: Cost | undefined, pay: () => void, textId?: number): void {
  if (holdsOrSays(price, textId)) pay();
}
