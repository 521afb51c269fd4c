import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseView } from '@/framework/view/BaseView';

/** Slides in at the edge of the home screen to say that the boss is there. Faded, it stays open unseen. */
export class WorldBossOpenView extends skinned(BaseView, 'WorldBossOpenSkin') {
  override open(): void {
    super.open();
    this.tween(this.contGrp)
      .set({ x: 0, alpha: 1, visible: true })
      .to({ x: -338 }, 500)
      .wait(5000)
      .to({ alpha: 0 }, 1000)
      .set({ visible: false });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.btnCancel, () => this.closeSelf());
    this.tap(this.btnOk, () => {
      App.ViewManager.open(ViewConst.WorldBossView);
      this.closeSelf();
    });
  }
}
