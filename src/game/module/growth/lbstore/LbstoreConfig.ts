import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { type ItemPair, type Reward, strArraytoPair, toPair } from '@/framework/helpers/rewards';
import type { ReplyBody } from '@/framework/module/rows';

/** What the reply to a draw brings. */
export interface LbstoreBody extends ReplyBody {
  /** The soul treasures among the prizes by their ids, in the order in which they were won. */
  sp?: readonly number[];
}

/** The settings of the draw for soul treasures. */
export class LbstoreConfig extends BaseConfig {
  static readonly init = new Settings('lbstore_init');

  /** What every draw brings besides its prize, for so many draws. */
  static getOtherItem(draws = 1): ItemPair {
    const { k, v } = toPair(this.getInitValue('lotteryReward'));
    return { k, v: v * draws };
  }

  /** All that the reply to a draw has brought. */
  static gainsOf({ ob }: ReplyBody): ItemPair[] {
    const prizes = strArraytoPair(ob as Reward | undefined);
    return [this.getOtherItem(prizes.length), ...prizes].filter(({ k }) => k);
  }

  /** The treasures on the wheel. */
  static getShowItem(): number[] {
    return this.getInitList('show').map(Number);
  }
}
