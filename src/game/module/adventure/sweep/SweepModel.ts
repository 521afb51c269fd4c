import { ItemUtils } from '@/common/ItemUtils';
import { type Numeric, toNumber, toPair, toPairList } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import type { ServerBody } from '@/framework/module/rows';
import type { MessageRecord } from '@/framework/net/message';
import { type SweepOffer, sweepModes } from '@/game/module/adventure/shared/sweepModes';
import { SweepConfig } from './SweepConfig';

export interface SweepRow extends SweepOffer {
  id: number;
  nameStr: string;
  type: number;
}

export interface SweepBody extends ServerBody {
  /** For each mode its own state and its own reply. */
  list?: readonly { id: Numeric; s: number; r?: ServerBody | null }[];
}

/** What the daily modes offer to be swept. It keeps nothing itself. */
export class SweepModel extends BaseModel {
  getList(): SweepRow[] {
    return SweepConfig.base.entries.flatMap(([key, { name, type }]) => {
      const id = Number(key);
      const offer = sweepModes.get(id)?.offer();
      return offer && offer.num > 0 ? [{ ...offer, id, nameStr: name, type: toNumber(type) }] : [];
    });
  }

  /** How much the player holds of each item that a row costs. */
  getItemIdList(): Map<number, number> {
    const items = this.getList().flatMap(({ cost }) => toPairList(cost));
    return new Map(items.map(({ k }) => [k, ItemUtils.getItemCount(k)]));
  }

  /** The rows that he can pay in turn. One that is too dear still uses up its item for those after it. */
  getPayable(): SweepRow[] {
    const budget = this.getItemIdList();
    return this.getList().filter(({ cost }) => {
      if (!cost) return true;
      const { k, v } = toPair(cost);
      const left = (budget.get(k) ?? 0) - v;
      budget.set(k, left);
      return left >= 0;
    });
  }

  /** Only what is free calls for him. */
  getRedNum(): number {
    return Number(this.getList().some(({ cost }) => !cost));
  }

  /** Hands the result of a mode to its module. */
  getSweepData(id: Numeric, message: MessageRecord): void {
    sweepModes.get(Number(id))?.take(message);
  }
}
