/*
 * Opens a titled list of the mileage rewards that belong to the current event, each drawn from one
 * config row.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { skinned } from '@/engine/ui/Component';
import { registerComponents } from '@/engine/ui/registry';
import { tr } from '@/framework/tr';
import { ofRun } from '@/game/module/festival/shared/holiday/holidayRows';
import { PrairieStyleConfig } from './PrairieStyleConfig';
import { PrairieStyleRewardItem } from './PrairieStyleRewardItem';

const TITLE = 14411;

registerComponents('prairiestyle', { PrairieStyleRewardItem });

/** What a run brings, by its miles. */
export class PrairieStyleRewardView extends skinned(ActivityPage, 'PrairieStyleRewardViewSkin') {
  override open(activityId?: number): void {
    super.open(activityId);
    this.mainCD.title = tr(TITLE);
    // The list is filled here once; no refresh override exists to fill it again while the view is
    // open.
    this.mainList.items = ofRun(PrairieStyleConfig.gamereward)(this.event);
  }
}
