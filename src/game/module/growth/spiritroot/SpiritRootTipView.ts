/*
 * Compares the two costs of the next pool level with what the player holds, and sends the upgrade
 * once it is confirmed. The texts are built on refresh, whereas the button reads the model's step
 * again at the tap, so it decides on the state of that moment.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { takeStep } from '@/common/growth/takeStep';
import { say } from '@/common/growth/wording';
import { ItemUtils } from '@/common/ItemUtils';
import { says } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { SpiritRootConfig } from './SpiritRootConfig';
import type { SpiritRootModel } from './SpiritRootModel';

const TEXTS = { frame: 3002, question: 6032, short: 6033, enough: 6034, tooFew: 6040 };

/** Asks before the pool is raised, and shows what that takes. */
export class SpiritRootTipView extends skinned(BaseView<SpiritRootModel>, 'SpiritRootTipSkin') {
  override refresh(): void {
    this.lbTip.textFlow = trRich(TEXTS.frame, trRich(TEXTS.question));
    // With fewer than two costs in the row, the missing one stays undefined and is passed to its
    // label as such.
    const [first, second] = SpiritRootConfig.getSpiritCost(this.model.spLevel).map(({ k, v }) => {
      const held = ItemUtils.getItemCount(k);
      const textId = held >= v ? TEXTS.enough : TEXTS.short;
      return trRich(textId, ItemConfig.getItemName(k), held, v);
    });
    say(this.lbCost1, first);
    say(this.lbCost2, second);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    // The answer isn't awaited: the dialog closes whether or not the upgrade succeeds.
    const raise = () => {
      void this.applyFunc(ProtoType.ROOT_POOL_UPGRADE_REQ);
      this.closeSelf();
    };
    this.tap(this.rightBtn, () => takeStep(this.model.poolStep, raise, says(TEXTS.tooFew)));
  }
}
