/*
 * Makes popup classes for the stages of an activity: the caller's `content` function reads the
 * stages, the progress and the claims from the event, and the popup shows one stage with its
 * reward and claim button. Opening sets which stage that is. Display and taps both go through
 * `#stage`, which works out the state anew at each reading, so no copy of it can grow stale.
 */
import { skinned } from '@/engine/ui/Component';
import { MCUtils } from '@/framework/effects/MCUtils';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import type { ItemPair, Numeric } from '@/framework/helpers/rewards';
import type { RequestTaking } from '@/framework/module/functionTypes';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import type { ActivityBaseModel } from '../activity/ActivityBaseModel';
import { ActivityPage } from '../activity/ActivityPage';
import { AwardState } from '../activity/AwardState';
import { awardState } from '../activity/tiers';

const TEXTS = { title: 13192, notReached: 13200, reached: 13203, below: 13204 };

interface StagesContent {
  stages: readonly { t: number; rw: ItemPair[] }[];
  reached: number;
  /**
   * Compared with a stage's target `t` through `awardState`, so the entries are targets, not
   * places in `stages`.
   */
  claimed: readonly Numeric[];
  /** The text of the line that says what a stage takes. */
  lineText: number;
  /** The request that claims a stage by its target. */
  claimId: RequestTaking<[target: number]>;
}

/** What the box of a stage holds, and the button that claims it. It is opened with the place of the stage, from 0. */
export function stagePopup<Event extends ActivityBaseModel>(content: (event: Event) => StagesContent) {
  // Each call gives a class of its own, bound to the `content` it was called with.
  return class StagePopup extends skinned(ActivityPage<Event>, 'FestivalBossActStageViewSkin') {
    #index = 0;

    override open(index = 0): void {
      super.open();
      this.#index = index;
    }

    override refresh(): void {
      const { t, rw, awdState, reached, lineText } = this.#stage;
      this.dlg.title = tr(TEXTS.title);
      this.tipLb.textFlow = trRich(lineText, t);
      this.rewardRow.show(strToCommIconRenderData(rw));
      // A target counts as reached when the progress equals it: 5 of 5 takes the `reached` text, 4
      // of 5 the `below` one.
      this.progressLb.textFlow = trRich(reached < t ? TEXTS.below : TEXTS.reached, reached, t);
      this.gotImg.visible = awdState === AwardState.HAVE_GOT;
      // A claimed stage shows the picture in place of the button, so a tap finds the stage either
      // claimable or not yet reached.
      this.getBtn.visible = awdState !== AwardState.HAVE_GOT;
      this.getBtn.look = awdState === AwardState.CAN_GET ? 'gold' : 'grey';
      MCUtils.getInstance().setLight(this.getBtn, awdState === AwardState.CAN_GET);
    }

    protected override childrenCreated(): void {
      super.childrenCreated();
      this.tap(this.getBtn, () => {
        const { t, awdState, claimId } = this.#stage;
        // Below the target a tap only tells so, and no request goes out.
        if (awdState === AwardState.CANNOT_GET) toast(TEXTS.notReached);
        else void this.applyFunc(claimId, t);
      });
    }

    get #stage() {
      const shown = content(this.event);
      // A place without a stage gives target 0 and no rewards, so `refresh` has values to show
      // even before the stages are there.
      const { t = 0, rw = [] } = shown.stages[this.#index] ?? {};
      return { ...shown, t, rw, awdState: awardState(t, shown.reached, shown.claimed) };
    }
  };
}
