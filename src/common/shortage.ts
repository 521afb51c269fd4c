import type { ItemPair } from '@/framework/helpers/rewards';
import { toast } from '@/framework/toast';
import { ItemConfig } from './config/ItemConfig';
import { ItemUtils } from './ItemUtils';

const SHORT_OF = 13310;

/** What a tap does in place of its act when the player lacks something for it, such as this item. */
export type Shortage = (short: ItemPair | undefined) => void;

/** A toast, which gets the name of the item. */
export function says(textId: number): Shortage {
  return (short) => toast(textId, short ? ItemConfig.getItemName(short.k) : '');
}

/** The same; then the store that sells the item opens, or its details. */
export function helps(textId = SHORT_OF): Shortage {
  return (short) => {
    says(textId)(short);
    if (short) ItemUtils.showTips(short.k);
  };
}
