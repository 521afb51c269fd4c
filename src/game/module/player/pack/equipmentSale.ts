import { ItemConfig } from '@/common/config/ItemConfig';
import { type Numeric, toNumber, toPair } from '@/framework/helpers/rewards';

/** A piece of equipment in the bag, as far as its sale looks into it. */
export interface BagPiece {
  tid: number;
  /** The skill that it has; a filter keeps such pieces. */
  sid?: Numeric;
}

/** How many of these pieces a sale takes, and what it brings. */
export function equipmentSale(pieces: readonly BagPiece[], keepsSkilled: boolean) {
  const sold = keepsSkilled ? pieces.filter(({ sid }) => toNumber(sid) <= 0) : pieces;
  const prices = sold.map(({ tid }) => toPair(String(ItemConfig.getItemData(tid)?.sell ?? '')).v);
  return { count: sold.length, gain: prices.reduce((sum, price) => sum + price, 0) };
}
