/*
 * Lists the goals of the hunt with the reward for each, straight from the config.
 */
import type { CommRewardData } from '@/common/cell/CommRewardItem';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { BaseView } from '@/framework/view/BaseView';
import { NewyearConfig } from '../NewyearConfig';

/** What a hunt brings, by its kills. */
export class NewyearRewardView extends skinned(BaseView, 'NewyearRewardSkin') {
  override refresh(): void {
    // A goal's range is stored as a pair with a comma, so `1,5` is shown as `1-5`. Replacing the
    // first comma is enough for a pair.
    this.list.items = NewyearConfig.goal.rows.map(
      ({ num, reward }): CommRewardData => ({
        txt: String(num).replace(',', '-'),
        reward: strToCommIconRenderData(reward),
        isStr: true,
      }),
    );
  }
}
