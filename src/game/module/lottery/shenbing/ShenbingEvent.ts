import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { pair, pairs, rows } from '@/common/activity/readers';
import { ItemUtils } from '@/common/ItemUtils';
import type { ItemPair } from '@/framework/helpers/rewards';

/** Somebody has drawn something. */
export interface WeaponRecord {
  n: string;
  ob: ItemPair;
}

export const weaponState = {
  /** 0 while the first kind of draw is free. */
  ftu: 1,
  /** The newest first. */
  rvos: [] as WeaponRecord[],
  /** 2 while gains find no room in the bag. */
  bom: 0,
};

export const weaponTexts = {
  /** For each kind of draw the currency and the ticket. */
  cost: rows({ rsData: pair, itemData: pair }, ';'),
  rank: pairs,
};

/** `newRp`: the records that the last message has added. */
export type ShenbingEvent = ActivityBaseModel<
  typeof weaponState,
  typeof weaponTexts,
  undefined,
  { newRp: WeaponRecord[] }
>;

export function getActEff({ state, texts }: ShenbingEvent): boolean {
  return state.ftu === 0 || texts.cost.some(({ itemData }) => ItemUtils.isItemEnough(itemData));
}
