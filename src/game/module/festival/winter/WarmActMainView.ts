import { ActivityIds } from '@/common/activity/ActivityIds';
import { ActivityUtil } from '@/common/activity/ActivityUtil';
import { TabbedActivityView } from '@/common/activity/TabbedActivityView';
import { ViewConst } from '@/framework/ids/ViewConst';

/**
 * The main screen of the winter event. A tab can be asked for by its place, from 1; after the end it opens on the shop,
 * whatever was asked for.
 */
export class WarmActMainView extends TabbedActivityView {
  override open(...args: number[]): void {
    const event = ActivityUtil.getActivityModelById(ActivityIds.WarmAct);
    const tabs = event?.record.tabs?.(event) ?? [];
    super.open(...(event?.isEnd() ? [ViewConst.WarmActShopView] : args.map((id) => tabs[id - 1]?.id ?? id)));
  }
}
