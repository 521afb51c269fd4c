/*
 * Gives the list one entry for each row of the gift table, in table order. The entries carry the
 * event itself, so the cards work out what is left from its state.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { skinned } from '@/engine/ui/Component';
import { NewyearConfig } from '../NewyearConfig';
import type { NewyearEvent } from '../NewyearEvent';
import type { PackData } from './NewyearBuyItem';

/** The packs: free, for an item, or for money. */
export class NewyearBuyView extends skinned(ActivityPage<NewyearEvent>, 'NewyearBuySkin') {
  override refresh(): void {
    this.list.items = NewyearConfig.gift.rows.map((gift): PackData => ({ event: this.event, gift }));
  }
}
