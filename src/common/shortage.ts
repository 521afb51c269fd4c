import type { Rich } from '@/engine/text/Rich';
import { type Cost, costToPairs, type ItemPair } from '@/framework/helpers/rewards';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { ItemConfig } from './config/ItemConfig';
import { ItemUtils } from './ItemUtils';

const SHORT_OF = 6075;
/** The other text that names what is missing: events and stores have it. */
export const SHORT_OF_ITEM = 13310;

/** What a tap does in place of its act when the player lacks something for it, such as this item. */
export type Shortage = (short: ItemPair | undefined) => void;

/** A toast, which gets the name of the item, in the colour of its quality if asked for. */
export function says(textId = SHORT_OF, isColor = false): Shortage {
  return (short) => {
    const { k = '' } = short ?? {};
    toast(textId, isColor ? ItemConfig.getItemName(k, true) : ItemConfig.getItemName(k));
  };
}

/** The same; then the store that sells the item opens, or its details. */
export function helps(textId = SHORT_OF_ITEM, isColor = false): Shortage {
  return (short) => {
    says(textId, isColor)(short);
    if (short) ItemUtils.showTips(short.k);
  };
}

/** Whether the player can pay a cost, which may be empty. If not, he is told of the first item that he lacks. */
export function canPay(cost: Cost | undefined, shortage: Shortage): boolean {
  const short = firstShort(cost);
  if (short) shortage(short);
  return !short;
}

/** Names the first item that the player lacks for a cost; nothing where he can pay it. */
export function shortOf(cost: Cost | undefined, textId = SHORT_OF): Rich | undefined {
  const short = firstShort(cost);
  return short && trRich(textId, ItemConfig.getItemName(short.k));
}

function firstShort(cost: Cost | undefined): ItemPair | undefined {
  return costToPairs(cost).find((pair) => !ItemUtils.isItemEnough(pair));
}
