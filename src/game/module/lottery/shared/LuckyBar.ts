/*
 * Places up to five rewards along a progress bar and turns a tap into a claim or a look at the
 * item. `show` keeps its content, and later taps and resizes work from it, so a new count or a
 * fresh claim appears only after another `show`.
 */
import { GameUtils } from '@/common/GameUtils';
import { openItemDetail } from '@/common/item/openItemDetail';
import { skinned } from '@/engine/ui/Component';
import { isAmong } from '@/framework/helpers/isAmong';
import type { Numeric } from '@/framework/helpers/rewards';
import { BasePart } from '@/framework/view/BasePart';
import type { LuckyReward } from './LuckyMark';

interface LuckyContent {
  /** By rising threshold; the first five show. */
  rewards: readonly LuckyReward[];
  /**
   * The count at the bar's full width. With 0, each mark is centred on the left end.
   */
  maximum: number;
  reached: number;
  /** The thresholds whose rewards are claimed. */
  claimed: readonly Numeric[];
  claim(threshold: Numeric): void;
}

/** Rewards along a count. A tap claims one that is reached, and tells about one that isn't. */
export class LuckyBar extends skinned(BasePart, 'LuckyBarSkin') {
  readonly marks = [this.mark0, this.mark1, this.mark2, this.mark3, this.mark4];
  #content: LuckyContent | undefined;

  constructor() {
    super();
    for (const [place, mark] of this.marks.entries()) this.tap(mark, () => this.#tapped(place));
    // Places are worked out from the width, so a new width needs a new layout; before the first
    // `show` there is nothing to lay out.
    this.on('resize', () => this.#content && this.show(this.#content));
  }

  show(content: LuckyContent): void {
    const { rewards, maximum, reached } = content;
    // On a bar 500 wide with a maximum of 100, threshold 60 lies at 300.
    const placeOf = ({ t }: LuckyReward) => (maximum ? (Number(t) / maximum) * this.width : 0);
    // Must be set before the loop, as `#isClaimed` and `#isOpen` read it.
    this.#content = content;
    this.bar.maximum = maximum;
    this.bar.value = reached;
    for (const [place, mark] of this.marks.entries()) {
      const [lucky, next] = rewards.slice(place);
      mark.visible = lucky !== undefined;
      if (!lucky) continue;
      mark.show(lucky, this.#isClaimed(lucky), this.#isOpen(lucky), next && placeOf(next) - placeOf(lucky));
      mark.x = placeOf(lucky) - mark.width / 2;
    }
  }

  #tapped(place: number): void {
    const lucky = this.#content?.rewards[place];
    if (!lucky || this.#isClaimed(lucky)) return;
    if (!this.#isOpen(lucky)) openItemDetail(lucky.reward);
    else if (GameUtils.isBagSpace()) this.#content!.claim(lucky.t);
  }

  #isClaimed({ t }: LuckyReward): boolean {
    return isAmong(this.#content!.claimed, t);
  }

  /**
   * A threshold that equals the count is open.
   */
  #isOpen(lucky: LuckyReward): boolean {
    return Number(lucky.t) <= this.#content!.reached && !this.#isClaimed(lucky);
  }
}
