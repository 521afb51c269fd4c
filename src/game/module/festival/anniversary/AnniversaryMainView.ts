import { TabbedActivityView } from '@/common/activity/TabbedActivityView';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';

export class AnniversaryMainView extends TabbedActivityView {
  /** When the event is taken away this screen says so, and the splash goes without a word. */
  override close(): void {
    if (!this.event.isExist) App.ViewManager.close(ViewConst.AnniversaryTipsView);
    super.close();
  }
}
