import { CommTap } from '@/common/button/CommTap';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import { openHostPage } from '@/game/module/welfare/shared/hostPage';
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
