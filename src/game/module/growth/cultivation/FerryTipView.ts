/*
 * Tells the player what a failed breakthrough costs and sends the breakthrough request only on
 * confirmation. Either button closes the view; it doesn't wait for the reply, which FerryView
 * turns into the tribulation.
 */
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { CultivationModel } from './CultivationModel';

const LOSS = 6011;

/** Asks before a tribulation that may fail. */
export class FerryTipView extends skinned(BaseView<CultivationModel>, 'FerryTipSkin') {
  override refresh(): void {
    this.lossLb.textFlow = trRich(LOSS, this.model.loss);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.cancelBtn, () => this.closeSelf());
    this.tap(this.confirmBtn, () => {
      this.applyFunc(ProtoType.CULTIVATION_UPGRADE_BOUNDARY_REQ);
      this.closeSelf();
    });
  }
}
