/*
 * Fills one row of the damage ranking with place, name and damage, and alternates two backgrounds
 * by the row's index so that neighbouring rows differ.
 */
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import type { DamageRow } from '../LegionModel';

/** A member's place and damage. */
export class LegionDemonsRankItem extends skinned(BaseCell<DamageRow>, 'LegionDemonsRankItemSkin') {
  protected override dataChanged(): void {
    const { r, n, h } = this.data;
    this.bgImg.source = this.itemIndex % 2 ? 'dw_img_klst_png' : 'dl_img_ggkls_png';
    this.placeLb.text = r;
    this.nameLb.text = n;
    this.damageLb.text = h;
  }
}
