/*
 * Fills one line with a member's name, contribution, power and time away; a missing power reads 0.
 */
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { Member } from '../members';
import { offlineText } from '../members';

const CONTRIBUTION = 957;

/** An ordinary member in one line. */
export class LegionMemItem extends skinned(BaseCell<Member>, 'LegionMemItemSkin') {
  protected override dataChanged(): void {
    const { avo, mc, cd } = this.data;
    // Indexes 1, 3, 5 and so on get the stripe, so neighbouring lines differ.
    this.stripeRect.visible = this.itemIndex % 2 === 1;
    this.nameLb.text = avo.n;
    this.contributionLb.textFlow = trRich(CONTRIBUTION, mc);
    this.powerLb.text = avo.sc ?? 0;
    this.offlineLb.textFlow = offlineText(cd);
  }
}
