/*
 * Shows a panel with one link: tapping the label opens the host's page, and the clearing of the
 * `CommTap` put on that label is handed to `own`.
 */
import { CommTap } from '@/common/button/CommTap';
import { openHostPage } from '@/common/openHostPage';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import { FireEventType } from '@/platform/FireEventType';

/** Tells what members are granted. */
export class QQBluePrivilegeView extends skinned(BaseView, 'QQBluePrivilegeViewSkin') {
  override open(): void {
    super.open();
    const press = new CommTap(this.linkLb);
    this.own(() => press.clear());
    this.tap(this.linkLb, () => openHostPage(FireEventType.GOTUWEB));
  }
}
