/*
 * Gives the acupoints their outer window: the main screen registers the inner view for its content
 * group and opens it whenever it is opened itself.
 */
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseView } from '@/framework/view/BaseView';
import { AcupointConfig } from './AcupointConfig';
import { AcupointView } from './AcupointView';

/** The frame around the acupoints. */
export class AcupointMainView extends skinned(BaseView, 'AcupointMainSkin') {
  override open(): void {
    super.open();
    // The inner view must be registered by then, which childrenCreated does; otherwise it would
    // have no place in contentGp.
    App.ViewManager.open(ViewConst.AcupointView);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    App.ViewManager.registerSub(
      ViewConst.AcupointMainView,
      ViewConst.AcupointView,
      AcupointView,
      this.contentGp,
    );
    this.fullDlg.addHomeHeadIds(AcupointConfig.getInitList('item').map(Number));
    this.fullDlg.addHomeBottomIds(ViewConst.AcupointMainView);
  }
}
