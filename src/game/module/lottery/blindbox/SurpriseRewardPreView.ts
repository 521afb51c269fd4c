/*
 * Hands the parsed pools to a list, one entry for each pool, and does so again on refresh.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { skinned } from '@/engine/ui/Component';
import type { BlindBoxEvent } from './BlindBoxEvent';

/** The odds, pool by pool. */
export class SurpriseRewardPreView extends skinned(ActivityPage<BlindBoxEvent>, 'SurpriseRewardPreSkin') {
  override refresh(): void {
    this.list.items = this.event.texts.reward;
  }
}
