/*
 * Writes the four texts of one buff, all in the colour that comes with the record; the row itself
 * decides nothing about whether the buff is reached.
 */
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { toHtmlStr } from '@/framework/helpers/format';
import type { Numeric } from '@/framework/helpers/rewards';
import { BaseCell } from '@/framework/view/BaseCell';

export type TowerBuffData = Record<'lv' | 'all' | 'needVal' | 'buffDesc' | 'color', Numeric>;

/** A blessing of the tower, in one colour. */
export class TowerBuffItem extends skinned(BaseCell<TowerBuffData>, 'TowerBuffItemSkin') {
  protected override dataChanged(): void {
    const { lv, all, needVal, buffDesc, color } = this.data;
    // A missing value becomes empty text instead of the word "undefined" or "null", while 0 is
    // still written as 0.
    const coloured = (value: Numeric) => toHtmlStr(new Rich(String(value ?? '')), { color });
    this.descLb0.textFlow = coloured(lv);
    this.descLb1.textFlow = coloured(all);
    this.descLb2.textFlow = coloured(needVal);
    this.descLb3.textFlow = coloured(buffDesc);
  }
}
