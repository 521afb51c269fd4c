import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { MCUtils } from '@/framework/effects/MCUtils';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import type { ItemPair } from '@/framework/helpers/rewards';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { ItemUtils } from '../ItemUtils';
import type { ActivityBaseModel } from './ActivityBaseModel';
import { AwardState, type AwardStateValue } from './AwardState';
import type { Tier } from './tiers';

/** The progress below the target and at it, and the button's two labels. */
const TEXTS = { below: 10221, reached: 10222, claim: 1029, go: 309 };
const NO_SPACE = 3141;

/** A tier of an event with what its button does. */
export interface TierData extends Tier {
  /** The event whose end refuses taps. */
  event?: Pick<ActivityBaseModel, 'isEnd'>;
  title: Rich;
  rw: readonly ItemPair[];
  awdState: AwardStateValue;
  /** How far the player is. */
  reached: number;
  claim: () => void;
  /** Leads to where the target is reached; without it the button waits. */
  go?: (() => void) | undefined;
  /** The text ids that differ from the usual ones. */
  texts?: Partial<typeof TEXTS>;
  /** False where a tap doesn't ask whether the bag has room. */
  checksBag?: boolean;
}

/** A reward that an event gives for reaching a target. */
export class TierItem extends skinned(BaseCell<TierData>, 'CulRebateActItemSkin') {
  constructor() {
    super();
    strayTaps.letClaim(this.getBtn, () => this.data.awdState === AwardState.CAN_GET);
    this.tap(this.getBtn, () => tapTier(this.data));
  }

  protected override dataChanged(): void {
    const { title, rw, t, reached, awdState, go } = this.data;
    const texts = { ...TEXTS, ...this.data.texts };
    const isClaimable = awdState === AwardState.CAN_GET;
    this.titleLb.textFlow = title;
    this.progressLb.textFlow = trRich(
      reached < t ? texts.below : texts.reached,
      Math.min(reached, t),
      `/${t}`,
    );
    this.rewardTray.show(strToCommIconRenderData(rw));
    this.getBtn.visible = awdState !== AwardState.HAVE_GOT;
    this.gotImg.visible = awdState === AwardState.HAVE_GOT;
    this.getBtn.label = tr(isClaimable ? texts.claim : texts.go);
    this.getBtn.setUsable(isClaimable || go !== undefined);
    this.getBtn.look = isClaimable ? 'gold' : 'jade';
    MCUtils.getInstance().setLight(this.getBtn, isClaimable);
  }
}

/** Claims the tier or leads on, unless the event is over or the bag has no room, which a toast then says. */
export function tapTier(tier: Omit<TierData, 'title' | 'reached' | 't'>): void {
  const { event, awdState, rw, claim, go, checksBag = true } = tier;
  if (event?.isEnd(true)) return;
  if (awdState === AwardState.CANNOT_GET) go?.();
  else if (awdState === AwardState.CAN_GET) {
    if (!checksBag || ItemUtils.getIsHasSpace(rw)) claim();
    else toast(NO_SPACE);
  }
}
