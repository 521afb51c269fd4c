/*
 * Spreads the reward marks along a bar in proportion to their thresholds and handles taps on them.
 * updaView has to be called with the event first; until then a tap finds no tier and does nothing.
 */
import { GameUtils } from '@/common/GameUtils';
import { openItemDetail } from '@/common/item/openItemDetail';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BasePart } from '@/framework/view/BasePart';
import type { SkylanternEvent } from './SkylanternEvent';

/** Up to five rewards along the running count. */
export class SkyLanternActTotalItem extends skinned(BasePart, 'SkyLanternActTotalItemSkin') {
  readonly marks = [this.mark0, this.mark1, this.mark2, this.mark3, this.mark4];
  #event: SkylanternEvent | undefined;

  constructor() {
    super();
    for (const [place, mark] of this.marks.entries()) this.tap(mark, () => this.#take(place));
  }

  updaView(event: SkylanternEvent): void {
    const { count, hasGot } = event.state;
    const { tiers } = event.texts.cost;
    // The last tier sets the full length, so the tiers must rise towards the end. Without tiers it
    // is 0, and the places aren't divided by it.
    const maximum = Number(tiers.at(-1)?.threshold ?? 0);
    // Thresholds 10, 50 and 100 on a width of 400 stand at 40, 200 and 400.
    const places = tiers.map(({ threshold }) =>
      maximum ? (Number(threshold) / maximum) * this.marksGp.width : 0,
    );
    this.#event = event;
    this.goldLb.text = count;
    this.bar.maximum = maximum;
    this.bar.value = count;
    for (const [index, mark] of this.marks.entries()) {
      const [tier, x = 0, next] = [tiers[index], places[index], places[index + 1]];
      mark.visible = tier !== undefined;
      if (!tier) continue;
      // The second argument is the distance to the next mark, such as 200 - 40 = 160. The last
      // mark gets undefined.
      mark.show(
        { id: Number(tier.threshold), reward: { i: tier.reward.k, c: tier.reward.v } },
        next && next - x,
      );
      // The thresholds taken may come as strings, while the id of a mark is a number.
      mark.update(hasGot.map(Number), count);
      mark.x = x - mark.width / 2;
    }
  }

  #take(place: number): void {
    const [mark, tier] = [this.marks[place], this.#event?.texts.cost.tiers[place]];
    if (!tier || !mark || mark.isClaimed) return;
    // A mark that isn't open yet shows its reward. An open one is claimed, provided the bag has
    // space, and its threshold is sent as the text it was read as.
    if (!mark.isOpen) openItemDetail(tier.reward);
    else if (GameUtils.isBagSpace())
      void this.#event?.applyFunc(ProtoType.ACT_BLESSLANTERN_TAKE_REQ, tier.threshold);
  }
}
