/*
 * Turns the activity's reward pool, passed as the only group, into cells and flattens them into
 * one list.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { oddsCells } from '@/common/popup/reward/oddsCells';
import { skinned } from '@/engine/ui/Component';
import type { FlatEvent } from './FlatEvent';

/** The odds of the pool. */
export class FlatActRewardView extends skinned(ActivityPage<FlatEvent>, 'FlatActRewardSkin') {
  override refresh(): void {
    this.list.items = oddsCells([this.event.texts.reward]).flat();
  }
}
