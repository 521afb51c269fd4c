import { accMul } from '@/framework/helpers/decimals';
import type { ItemPair } from '@/framework/helpers/rewards';
import { MarriageActConfig } from '@/game/module/offer/notices/MarriageActConfig';
import { MarriageConfig } from './MarriageConfig';

/** Whether the event runs that makes weddings cheaper. */
export function hasDiscount(): boolean {
  return MarriageActConfig.isRunning();
}

/** The price of a wedding with that event's discount, rounded as told. */
export function discounted(grade: number, round: (count: number) => number): ItemPair {
  const { k, v } = MarriageConfig.getCost(grade);
  const factor = MarriageActConfig.getActDiscout();
  return { k, v: round(accMul(v, factor)) };
}
