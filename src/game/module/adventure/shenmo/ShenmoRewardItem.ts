import { GameUtils } from '@/common/GameUtils';
import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { ItemVo } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { BasePart } from '@/framework/view/BasePart';

export interface RewardBlock {
  txt: Rich;
  items: readonly ItemVo[];
  /** The tier that its button claims, and whether it can. */
  claim?: { id: number; isReceive: boolean };
}

/** A reward of the demon realm, or a line that says that none is left. */
export class ShenmoRewardItem extends skinned(BasePart, 'ShenmoRewardItemSkin') {
  #block: RewardBlock | undefined;

  show(block: RewardBlock | undefined): void {
    this.#block = block;
    this.fullLb.visible = !block;
    this.txtLb.textFlow = block?.txt;
    this.rewardRow.show(block?.items.map((item) => ({ item })) ?? []);
    this.claimBtn.visible = block?.claim !== undefined;
    this.claimBtn.setUsable(block?.claim?.isReceive ?? false);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.claimBtn, () => {
      const { claim, items } = this.#block ?? {};
      if (!claim || GameUtils.isFullBag(items)) return;
      void applyFunc(ProtoType.SHENMO_CLAIM_REQ, claim.id);
    });
  }
}
