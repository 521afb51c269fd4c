import { ActivityIds } from '@/common/activity/ActivityIds';
import { ActivityUtil } from '@/common/activity/ActivityUtil';
import { TabbedActivityView } from '@/common/activity/TabbedActivityView';
import { ViewConst } from '@/framework/ids/ViewConst';

/** The main screen of the winter event. After the end it opens on the shop, whatever was asked for. */
export class WarmActMainView extends TabbedActivityView {
  override open(...args: number[]): void {
    const isOver = ActivityUtil.getActivityModelById(ActivityIds.WarmAct)?.isEnd();
    super.open(...(isOver ? [ViewConst.WarmActShopView] : args));
  }
}
