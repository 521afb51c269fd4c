import { setShown } from '@/common/display/setShown';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import type { ItemPair } from '@/framework/helpers/rewards';
import { services } from '@/framework/services';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { DragonConfig } from './DragonConfig';
import type { DragonModel } from './DragonModel';

const CONFIRM = 226;
/** Why the run brings less, by its tier. */
const TIER_TEXTS: Readonly<Record<number, number>> = { 2: 211, 3: 212, 4: 213 };
const SECONDS = 5;

/** What was found on a map. It closes by itself, and then the things fly up. */
export class DragonGetItemView extends skinned(BaseView<DragonModel>, 'DragonGetItemViewSkin') {
  /** Any value in the last place hides the line about the dungeon's tier. */
  override open(
    rewards: ItemPair[],
    afterClose?: (() => void) | null,
    showsContext = false,
    hidesTier?: unknown,
  ): void {
    super.open(rewards);
    this.own(() => {
      afterClose?.();
      services.showItems(rewards);
    });
    setShown(this.contextLb, showsContext);
    this.itemGp.show(strToCommIconRenderData(rewards, true));
    // The run at hand is counted already.
    const { state } = DragonConfig.getDragonRewardState(Math.max(0, this.model.getChallengeNum() - 1));
    const tierText = hidesTier === undefined || hidesTier === null ? TIER_TEXTS[state] : undefined;
    setShown(this.tierLb, Boolean(tierText));
    this.tierLb.textFlow = tierText ? trRich(tierText) : new Rich('');

    let left = SECONDS;
    this.rightBtn.label = tr(CONFIRM, left);
    this.every(1000, () => {
      this.rightBtn.label = tr(CONFIRM, --left);
      if (!left) this.closeSelf();
    });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.rightBtn, () => this.closeSelf());
  }
}
