import { ItemConfig } from '@/common/config/ItemConfig';
import { type CostText, heldCount } from '@/common/growth/costText';
import type { SlotData } from '@/common/growth/SlotIcon';
import { SHORT_OF_ITEM, says } from '@/common/shortage';
import type { Rich } from '@/engine/text/Rich';
import { trRich } from '@/framework/tr';
import { WeaponConfig } from './WeaponConfig';

export const HELD_AND_NEEDED = [10453, 10452] as const;

/** A cost with the name of its item. */
export const namedCost: CostText = (price) =>
  trRich(10444, ItemConfig.getItemName(price.k, true), price.v, heldCount(price));

/** Names what is missing in the colour of its quality. */
export const NAMES_ITEM = says(SHORT_OF_ITEM, true);

/** What there is against what it takes, each as a number or by its name. */
export function measured(isEnough: boolean, held: number | string, needed: number | string): Rich {
  return trRich(HELD_AND_NEEDED[isEnough ? 0 : 1], held, needed);
}

/** How many spare weapons are chosen of those that refining takes. */
export function chosenText(chosen: number, needed: number): Rich {
  return trRich(10464, measured(chosen >= needed, chosen, needed));
}

/** A weapon in a slot, in the frame of its item. */
export function weaponSlot(id: number): SlotData {
  return { item: WeaponConfig.base.get(id)?.item, icon: WeaponConfig.iconOf(id) };
}
