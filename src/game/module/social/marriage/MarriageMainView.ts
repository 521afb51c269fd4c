import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseView } from '@/framework/view/BaseView';
import { MarriageConst } from './MarriageConst';

/** The two kinds of bonds: with companions, and with another player. */
export class MarriageMainView extends skinned(BaseView, 'MarriageMainSkin') {
  override refresh(): void {
    const companions = App.ControllerManager.getControllerModel(ControllerConst.Lovers);
    this.daoLvEntry.setRedPoint(Number(companions.isRed));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.marriageEntry, () => this.applyFunc(MarriageConst.ENTER));
  }
}
