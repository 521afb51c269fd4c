import { accMul } from '@/framework/helpers/decimals';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ask } from '@/framework/module/ask';
import { MarriageConfig } from './MarriageConfig';

interface DiscountEvent {
  actData?: { getActivityLeftCD(): number };
  getActDiscout(): number;
}

/** Whether the event runs that makes weddings cheaper. */
export function hasDiscount(): boolean {
  return (
    (ask(ControllerConst.MarriageAct, (event: DiscountEvent) => event.actData?.getActivityLeftCD()) ?? 0) > 0
  );
}

/** The price of a wedding with that event's discount, rounded as told. */
export function discounted(grade: number, round: (count: number) => number): ItemPair {
  const { k, v } = MarriageConfig.getCost(grade);
  const factor = ask(ControllerConst.MarriageAct, (event: DiscountEvent) => event.getActDiscout()) ?? 1;
  return { k, v: round(accMul(v, factor)) };
}
