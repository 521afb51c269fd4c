/*
 * Draws a card that leads to another view, with a picture, a tip and a glow while there is
 * something to collect.
 */
import { skinned } from '@/engine/ui/Component';
import { fatxan_mc_txtx } from '@/framework/effects/descriptors';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { showGlow } from '../showGlow';

export interface DoorEntry {
  bgSource: string;
  tipsI18n: number;
  viewId: number;
  /** There is something to collect. */
  isEffect: boolean;
}

/** The card of one way out of the door. */
export class ClanDoorItem extends skinned(BaseCell<DoorEntry>, 'ClanDoorItemSkin') {
  protected override dataChanged(): void {
    const { bgSource, tipsI18n, viewId, isEffect } = this.data;
    this.bgImg.source = bgSource;
    this.tipLb.textFlow = trRich(tipsI18n);
    // The button gets the id of the view to open, so the card handles no tap of its own.
    this.goBtn.viewData = [viewId];
    showGlow(this, this.goBtn, fatxan_mc_txtx, isEffect);
  }
}
