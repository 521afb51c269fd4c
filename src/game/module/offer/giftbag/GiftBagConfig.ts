import { SettingIds } from '@/common/config/SettingIds';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';

export interface BagRow {
  id: Numeric;
  /** Its product, by which its tiers name it too. */
  type: Numeric;
  /** The level from which it has a tab. */
  lv: Numeric;
  /** The two pictures of its tab. */
  icon: string;
  name: string;
  /** A short text on its banner; not every bag has one. */
  rebate?: string;
  txt: string;
}

export interface BagTierRow {
  id: Numeric;
  type: Numeric;
  /** The kind of growth that it measures, and the target. */
  type2: Numeric;
  conditions: Numeric;
  reward: string;
  /** Its label, with a place for the target's name. */
  test: string;
}

/** The bags that the player can ask not to be reminded of. */
export const GiftBagType = { jingjie: 1, fabao: 2, gongde: 3 } as const;

const OPTIONS: Readonly<Record<number, string>> = {
  [GiftBagType.jingjie]: SettingIds.gift_jingjie,
  [GiftBagType.fabao]: SettingIds.gift_fabao,
  [GiftBagType.gongde]: SettingIds.gift_gongde,
};

/** The bags of the blessing altar and their tiers. */
export class GiftBagConfig extends BaseConfig {
  static readonly icon = new Table<BagRow>('giftbag_icon');
  static readonly reward = new Table<BagTierRow>('giftbag_reward');

  static getDatasByType(type: Numeric): readonly BagTierRow[] {
    return this.reward.where('type', type);
  }

  /** The player's option that silences a bag, where it has one. */
  static optionOf({ id }: BagRow): string | undefined {
    return OPTIONS[Number(id)];
  }
}
