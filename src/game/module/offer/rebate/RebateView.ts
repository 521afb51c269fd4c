/*
 * Fills the page of a rebate from its event: the banner and texts come from look, the amount and
 * the taken tiers from state. refresh writes every part anew and keeps nothing between calls.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import type { TierData } from '@/common/activity/TierItem';
import { tiersInOrder } from '@/common/activity/tiers';
import { enter } from '@/common/gates';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import type { RebateEvent } from './rebates';

/** The page of a rebate: what each amount gives. */
export class RebateView extends skinned(ActivityPage<RebateEvent>, 'CulRebateSkin') {
  override refresh(): void {
    const { event } = this;
    const { look, state, texts } = event;
    this.bannerImg.source = look.banner;
    this.tipLb.textFlow = trRich(look.tip);
    this.descLb.textFlow = trRich(look.description);
    this.showTime(this.timeLb, { textId: 1045, endText: 10231 });
    // Each row carries the event and the amount so far besides its own tier, so it can show
    // progress without asking the page.
    this.tierList.items = tiersInOrder(texts.reward, state.num, state.alGet).map(
      (tier): TierData => ({
        ...tier,
        event,
        title: trRich(look.target, tier.t),
        reached: state.num,
        // look.claim is a message name; ProtoType turns it into the id that ask sends.
        claim: () => void this.ask(ProtoType[look.claim], tier.t),
        go: () => enter(ViewConst.Shop, look.shop),
      }),
    );
  }
}
