/*
 * Pairs the grade that it is opened with with each value of RedBagType, one row apiece; the rows
 * themselves lead on to sending.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { skinned } from '@/engine/ui/Component';
import { RedBagType } from '../NewyearConst';
import type { NewyearEvent } from '../NewyearEvent';
import type { Grade, Sending } from './redBags';

/** The choice of whom a red bag is for. */
export class NewyearRedSendView extends skinned(ActivityPage<NewyearEvent>, 'NewyearRedSendSkin') {
  override open(redBagData: Grade): void {
    super.open();
    this.list.items = Object.values(RedBagType).map((type): Sending => ({ type, redBagData }));
  }
}
