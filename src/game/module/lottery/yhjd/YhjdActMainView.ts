import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { TabbedActivityView } from '@/common/activity/TabbedActivityView';
import { services } from '@/framework/services';
import type { YhjdEvent } from './YhjdEvent';

/** The eggs and their missions. Gains that came unasked fly up when it closes. */
export class YhjdActMainView extends TabbedActivityView {
  override close(): void {
    super.close();
    const { own } = this.model as ActivityBaseModel as YhjdEvent;
    if (own.ob) services.showItems(own.ob);
    own.ob = undefined;
  }
}
