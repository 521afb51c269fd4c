import { setShown } from '@/common/display/setShown';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import type { ItemPair } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';

const FIRST_VISIT = 9212;
const LAYER_WON = 9213;

/** Greets the player at his first visit, and shows the rewards of a layer that he has won. Any tap closes it. */
export class DiGongGuideView extends skinned(BaseView, 'DiGongGuideSkin') {
  override open(rewards?: readonly ItemPair[]): void {
    super.open(rewards);
    this.titleLb.textFlow = trRich(rewards ? LAYER_WON : FIRST_VISIT);
    this.itemGp.show(strToCommIconRenderData(rewards));
    setShown(this.seekBtn, Boolean(rewards));
    setShown(this.continueLb, !rewards);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    for (const part of [this.coverRect, this.seekBtn]) this.tap(part, () => this.closeSelf());
  }
}
