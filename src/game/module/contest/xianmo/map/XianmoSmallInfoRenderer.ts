/*
 * Fills one row of the standings with place, name and points; a record that has `c` is taken for a
 * camp, any other for a player.
 */
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import { XianmoUtils } from '../XianmoUtils';
import type { CampPoints, PlayerPoints } from '../xianmoRecords';

/** A camp or a player in the standings on the map. */
export class XianmoSmallInfoRenderer extends skinned(
  BaseCell<PlayerPoints | (CampPoints & { r: number })>,
  'XianmoSmallInfoRendererSkin',
) {
  protected override dataChanged(): void {
    const { data } = this;
    this.placeLb.text = data.r;
    this.nameLb.textFlow = 'c' in data ? XianmoUtils.getCampName(data.c) : data.n;
    // Points that the record leaves out read as 0.
    this.valueLb.text = data.p ?? 0;
  }
}
