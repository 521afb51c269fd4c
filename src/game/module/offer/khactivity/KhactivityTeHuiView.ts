/*
 * Turns the offers in `texts.more` into cells, taking what `state.teHui` counts as bought off the
 * limit: 3 with 1 bought leaves 2, and the result doesn't fall below 0.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { skinned } from '@/engine/ui/Component';
import type { Khactivity } from './carnivalRecord';
import type { SpecialOffer } from './KhactivityTeHuiItem';

/** The carnival's special offers, side by side. */
export class KhactivityTeHuiView extends skinned(ActivityPage<Khactivity>, 'KhactivityTeHuiSkin') {
  override refresh(): void {
    const { state, texts } = this.event;
    this.offerList.items = texts.more.map(
      (offer): SpecialOffer => ({ ...offer, left: Math.max(0, offer.num - (state.teHui[offer.index] ?? 0)) }),
    );
  }
}
