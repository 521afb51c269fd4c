/*
 * Draws one finished sweep: its number, the two clans, the outcome and the reward. The row arrives
 * complete from the sweep view, so nothing is looked up here.
 */
import type { CommIconData } from '@/common/item/CommIconRender';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { outcomePicture } from './teams';

export interface SweepRow {
  idx: number;
  /** Level and name of the player's clan, and of the other. */
  clv?: number;
  cn?: string;
  dlv?: number;
  dn?: string;
  isWin: boolean;
  items: readonly CommIconData[];
}

const NUMBER = 866;

/** One sweep. */
export class ClanDrillSweepItem extends skinned(BaseCell<SweepRow>, 'ClanDrillSweepItemSkin') {
  protected override dataChanged(): void {
    const { idx, clv, cn, dlv, dn, isWin, items } = this.data;
    this.numberLb.textFlow = trRich(NUMBER, idx);
    // Renames the fields to those of a battle record, which puts the player's clan in the
    // attacker's place on the left.
    this.clans.show({ aclv: clv, acn: cn, dclv: dlv, dcn: dn });
    this.resultImg.source = outcomePicture(isWin);
    this.rewards.show(items);
  }
}
