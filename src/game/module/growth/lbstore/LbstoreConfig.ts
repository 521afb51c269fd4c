import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { type ItemPair, toPair } from '@/framework/helpers/rewards';
import { splitMuilt } from '@/framework/helpers/splitMuilt';

/** The settings of the draw for soul treasures. */
export class LbstoreConfig extends BaseConfig {
  static readonly init = new Settings('lbstore_init');

  /** What every draw brings besides its prize, for so many draws. */
  static getOtherItem(draws = 1): ItemPair {
    const { k, v } = toPair(this.getInitValue('lotteryReward'));
    return { k, v: v * draws };
  }

  /** The treasures on the wheel. */
  static getShowItem(): number[] {
    return splitMuilt(this.getInitValue('show'), ',').map(Number);
  }
}
