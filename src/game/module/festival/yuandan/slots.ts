import type { ItemPair } from '@/framework/helpers/rewards';

/** How many prizes lie on the turntable. */
export const MAXNUM = 8;

/** A prize that can be put on the turntable. */
export interface Slot {
  /** Counted from 1 across all groups; the server knows it by that. */
  id: number;
  item: ItemPair;
  /** Its group, from 1. */
  type: number;
}

export function slotsOf(groups: readonly (readonly ItemPair[])[]): Slot[] {
  return groups
    .flatMap((group, place) => group.map((item) => ({ item, type: place + 1 })))
    .map((slot, place) => ({ ...slot, id: place + 1 }));
}

/** The choice with a prize taken out or put in; undefined when its group, or the turntable, has no room for it. */
export function toggled(chosen: readonly Slot[], slot: Slot, mostOfGroup: number): Slot[] | undefined {
  if (chosen.some(({ id }) => id === slot.id)) return chosen.filter(({ id }) => id !== slot.id);
  const ofGroup = chosen.filter(({ type }) => type === slot.type).length;
  return ofGroup < mostOfGroup && chosen.length < MAXNUM ? [...chosen, slot] : undefined;
}
