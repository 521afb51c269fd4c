import type { Look } from '@/common/figure/look';
import type { ItemPair, Numeric, Reward } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import type { MergeOptions } from '@/framework/module/merge';
import { countdown, set } from '@/framework/module/rules';
import { BlessBrayState } from './WorldTreeConst';

/** Somebody's prayer that waits for a blessing. */
export interface Prayer {
  isNpc?: boolean;
  w?: { avo: Look };
}

/** A line of the record book: two names, and the reward. */
export interface TreeRecord {
  p: string;
  w: string;
  r: Reward;
}

export class WorldTreeModel extends BaseModel {
  static override readonly rules = {
    cd: countdown('ms'),
    records: set.as((oldestFirst: TreeRecord[]) => oldestFirst.toReversed()),
  };

  /** Whether it is the time to pray; else it is the time to bless. */
  isPray = false;
  prayState: number = BlessBrayState.canPray;
  prayReward: readonly ItemPair[] = [];
  /** The blessings that the player has given. */
  count = 0;
  /** Until other prayers can be asked for. */
  cd = new Countdown();
  /** By their places, 1 to 5. */
  prayers: Readonly<Record<number, Prayer>> = {};
  records: readonly TreeRecord[] = [];
  /** What was bought of each row of the tree's shop. */
  buyNum: Readonly<Record<Numeric, number>> = {};

  override updateData(body: object, options?: MergeOptions): void {
    if (options?.replace) {
      this.records = [];
      this.prayers = {};
      this.buyNum = {};
    }
    super.updateData(body, options);
  }

  getExchangeNum(rowId: Numeric): number {
    return this.buyNum[rowId] ?? 0;
  }

  /** The prayer at a place needs no more blessing. */
  setProyvoBlessed(place: number): void {
    const { [place]: _blessed, ...others } = this.prayers;
    this.prayers = others;
  }
}
