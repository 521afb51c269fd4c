import type { FlyerLook } from '@/common/figure/Mitsurugi';
import type { Numeric } from '@/framework/helpers/rewards';
import { merge } from '@/framework/module/merge';

/** A player of any server: its short name, and his power. */
export interface Hunter extends FlyerLook {
  aid?: Numeric;
  alias?: string;
  sc?: number;
}

export type PlayerRecord = Partial<Pick<GrandHuntPlayerData, 'vo' | 'x' | 'y' | 's'>> & { aid: Numeric };

/** A player on the map. */
export class GrandHuntPlayerData {
  vo: Hunter = {};
  x = 0;
  y = 0;
  /** He is there at once instead of walking. */
  s = false;

  constructor(readonly aid: Numeric) {}

  updateData(record: PlayerRecord): this {
    this.clearState();
    return merge(this, record);
  }

  clearState(): void {
    this.s = false;
  }
}
