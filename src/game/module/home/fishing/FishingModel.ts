/*
 * Holds the player's fishing state in one FishingVo, which updateData() changes in place, and
 * works out what is left to him today.
 */
import { playerSources } from '@/common/playerSources';
import { BaseModel } from '@/framework/module/BaseModel';
import { FishingConfig } from './FishingConfig';
import { type FishingBody, FishingVo } from './FishingVo';

export class FishingModel extends BaseModel {
  readonly fishingData = new FishingVo();

  override updateData(body: FishingBody): void {
    this.fishingData.updataData(body);
  }

  getFishingLeftTimes(): number {
    // With a limit of 10 and 12 casts told, this gives 0 and not -2.
    return Math.max(0, FishingConfig.getFishTimes() - this.fishingData.num);
  }

  /** Whether the player may have a place fished out at once. */
  isCanMopUp(): boolean {
    const { month, forever } = playerSources.cards();
    return month || forever || playerSources.hasMaid();
  }
}
