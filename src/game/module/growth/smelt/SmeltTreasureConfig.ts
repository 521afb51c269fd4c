import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { type ItemPair, toPair } from '@/framework/helpers/rewards';

/** The prices and prizes of the smelting furnace. */
export class SmeltTreasureConfig extends BaseConfig {
  static readonly init = new Settings('lianbao_init');

  /** What one draw or five cost, and what stands in when that is short. */
  static priceOf(count: number): { ticket: ItemPair; currency: ItemPair } {
    const key = count === 1 ? 'aTime' : 'fTime';
    return { ticket: toPair(this.getInitValue(`${key}1`)), currency: toPair(this.getInitValue(`${key}2`)) };
  }

  /** The bonus that comes with so many prizes. */
  static getOtherItem(times = 1): ItemPair {
    const { k, v } = toPair(this.getInitValue('lotteryReward'));
    return { k, v: v * times };
  }

  /** All that the reply to a draw has brought. */
  static gainsOf({ ob = [] }: { ob?: readonly ItemPair[] }): ItemPair[] {
    return ob.length ? [...ob, this.getOtherItem(ob.length)] : [];
  }
}
