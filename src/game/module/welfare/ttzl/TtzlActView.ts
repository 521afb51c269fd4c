/*
 * Marks the gift as seen on opening and, on a refresh, joins the remembered progress of the tiers
 * with their configured rewards into rows for TtzlActItem.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { TtzlTier } from './TtzlActItem';
import type { TtzlEvent } from './ttzlAct';

/** Both tiers of the gift, side by side. */
export class TtzlActView extends skinned(ActivityPage<TtzlEvent>, 'TtzlActSkin') {
  override open(): void {
    super.open();
    this.event.setSeen();
  }

  override refresh(): void {
    const { own, texts } = this.event;
    // The rows are copies, so a later change to own shows only after another refresh.
    this.tierList.items = own.map(
      (tier): TtzlTier => ({
        ...tier,
        reward: texts.reward.find(({ type }) => type === tier.type)?.reward,
        claim: () => void this.applyFunc(ProtoType.ACT_TIANTINGGIFT_REWARD_REQ, tier.type),
      }),
    );
  }
}
