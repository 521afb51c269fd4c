/*
 * Draws one material from a price that already carries the amount held, so the cell does no
 * counting.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import type { Price } from '@/common/growth/step';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';

const ENOUGH = 13001;
const SHORT = 13000;

/** A material with how many the player holds and how many it takes. */
export class MaterialComp extends skinned(BaseCell<Price>, 'MaterialCompSkin') {
  protected override dataChanged(): void {
    const { k, v, held } = this.data;
    // The count is 0 because `ct` shows the amounts.
    this.m.data = { item: { i: k, c: 0 }, isShowEffect: false };
    // An exact match is enough: 5 held of 5 picks text 13001, 4 of 5 picks 13000.
    this.ct.textFlow = trRich(held >= v ? ENOUGH : SHORT, held, v);
    this.ne.textFlow = ItemConfig.getItemName(k, true);
  }
}
