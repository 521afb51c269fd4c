/*
 * Shows how many puppets the player has used out of the configured limit and lets him put one in
 * his place. The numbers come from the model on refresh, while the tap sends the request and
 * closes at once without waiting for the reply.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { CitywarConfig } from '../CitywarConfig';
import type { CitywarModel } from '../CitywarModel';

const USED = 12219;

/** Asks whether a puppet is to fight in the player's place. */
export class CitywarStandInUseTips extends skinned(BaseView<CitywarModel>, 'CitywarStandInUseTipsSkin') {
  override refresh(): void {
    const { puppetUsed } = this.model;
    const limit = CitywarConfig.getInitNumber('puppetLimit');
    this.puppetImg.source = ItemConfig.getItemIcon(CitywarConfig.getInitNumber('puppetItem'));
    this.limitLb.textFlow = trRich(USED, puppetUsed, limit);
    // The limit itself already shuts the button: with 2 used of 2, 2 < 2 is false.
    this.useBtn.setUsable(puppetUsed < limit);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.useBtn, () => {
      this.applyFunc(ProtoType.CITYWAR_USEPUPPET_REQ);
      this.closeSelf();
    });
  }
}
