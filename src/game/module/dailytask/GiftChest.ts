/*
 * Draws one gift as a chest with its price in points. It keeps the gift's row so that `GiftBar`
 * can look up the state and hand it to `show`.
 */
import { AwardState, type AwardStateValue } from '../../../common/activity/AwardState';
import { CommTap } from '../../../common/button/CommTap';
import { Component, skinned } from '../../../engine/ui/Component';
import { jyan_mc_tx } from '../../../framework/effects/descriptors';
import { MCUtils } from '../../../framework/effects/MCUtils';
import type { DailyGiftRow } from './DailyTaskConfig';

/** A gift over its place on a bar of points. */
export class GiftChest extends skinned(Component, 'GiftChestSkin') {
  constructor(readonly gift: DailyGiftRow) {
    super();
    this.limitLb.text = String(gift.limit);
    this.cursor = 'pointer';
    new CommTap(this);
  }

  /**
   * Only a taken gift looks open. One within reach and one out of reach differ in the effect
   * alone.
   */
  show(state: AwardStateValue): void {
    this.currentState = state === AwardState.HAVE_GOT ? 'open' : '';
    MCUtils.getInstance().setBtnEffect(this.chestImg, jyan_mc_tx, state === AwardState.CAN_GET);
  }
}
