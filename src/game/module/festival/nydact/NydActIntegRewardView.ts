/*
 * Lists the event's point bands with their rewards, each labelled by its place among the rows.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { skinned } from '@/engine/ui/Component';
import { registerComponents } from '@/engine/ui/registry';
import { tr } from '@/framework/tr';
import { NydActConfig } from './NydActConfig';
import { type Band, bandLabel, NydActIntegRewardItem } from './NydActIntegRewardItem';

registerComponents('nydact', { NydActIntegRewardItem });

const TITLE = 13666;

/** What a game at the hot pot brings, by its points. */
export class NydActIntegRewardView extends skinned(ActivityPage, 'NydActIntegRewardViewSkin') {
  override refresh(): void {
    const rows = this.event.rowsOf(NydActConfig.integral);
    this.dlg.title = tr(TITLE);
    // Rows must run from lowest to highest: `bandLabel` leaves the first without a lower end and
    // the last without an upper one.
    this.itemList.items = rows.map(
      ({ integral, reward }, place): Band => ({ label: bandLabel(integral, place, rows.length), reward }),
    );
  }
}
