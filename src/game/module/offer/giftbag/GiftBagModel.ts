import type { AwardStateValue } from '@/common/activity/AwardState';
import { AwardState } from '@/common/activity/AwardState';
import { isAmong } from '@/framework/helpers/isAmong';
import type { Numeric } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import { set } from '@/framework/module/rules';
import { services } from '@/framework/services';
import type { BagRow, BagTierRow } from './GiftBagConfig';
import { GiftBagConfig } from './GiftBagConfig';

export type BagTier = BagTierRow & { awdState: AwardStateValue };

/** What the player has bought, reached and claimed at the blessing altar. */
export class GiftBagModel extends BaseModel {
  static override readonly rules = { rids: set.notZero, t: set.notZero, ropen: set.notZero };

  /** The tiers that are claimed. */
  rids: Numeric[] = [];
  /** How far the player has grown, by kind. */
  t: Record<string, number> = {};
  /** The products of the bags that are bought. */
  ropen: Numeric[] = [];

  /** The tiers of a bag, in the order in which they are shown. */
  getDatasByType(type: Numeric): BagTier[] {
    return GiftBagConfig.getDatasByType(type)
      .map((tier) => ({ ...tier, awdState: this.#stateOf(tier) }))
      .sort((one, other) => one.awdState - other.awdState || Number(one.id) - Number(other.id));
  }

  isRecharge(type: Numeric): boolean {
    return isAmong(this.ropen, type);
  }

  getValue(kind: Numeric): number {
    return this.t[kind] ?? 0;
  }

  /** Whether the player has asked not to be reminded of a bag. */
  isSilenced(bag: BagRow): boolean {
    const option = GiftBagConfig.optionOf(bag);
    return option !== undefined && services.hasSetting(option) === true;
  }

  /** Whether a tier waits in a bag that is bought or not silenced. */
  isGiftBagEff(): boolean {
    return GiftBagConfig.icon.rows
      .filter((bag) => this.isRecharge(bag.type) || !this.isSilenced(bag))
      .some(({ type }) =>
        GiftBagConfig.getDatasByType(type).some((tier) => this.#stateOf(tier) === AwardState.CAN_GET),
      );
  }

  #stateOf({ id, type2, conditions }: BagTierRow): AwardStateValue {
    if (isAmong(this.rids, id)) return AwardState.HAVE_GOT;
    const value = this.t[type2];
    return value !== undefined && value >= Number(conditions) ? AwardState.CAN_GET : AwardState.CANNOT_GET;
  }
}
