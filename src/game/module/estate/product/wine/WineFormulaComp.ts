/*
 * Draws one recipe with its mark of selection. The key of the recipe's item pair is the wine's id,
 * from which name and icon follow.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { skinned } from '@/engine/ui/Component';
import { toPair } from '@/framework/helpers/rewards';
import { BaseCell } from '@/framework/view/BaseCell';
import type { WineRow } from '../ProductConfig';
import { WineType } from '../ProductConst';

const NORMAL = 0x4fa5dc;
const SUPER = 0xc34fdc;

export interface WineFormula {
  recipe: WineRow;
  isSelected: boolean;
}

/** A wine in the picker of formulas. */
export class WineFormulaComp extends skinned(BaseCell<WineFormula>, 'WineFormulaCompSkin') {
  protected override dataChanged(): void {
    const { recipe, isSelected } = this.data;
    const wine = toPair(recipe.item).k;
    this.ne.text = ItemConfig.getItemName(wine);
    // Number lets the strict comparison hold for a type stored as text too. Whatever is not the
    // normal type gets the second colour.
    this.ne.color = Number(recipe.type) === WineType.normal ? NORMAL : SUPER;
    this.icon.source = ItemConfig.getItemIcon(wine);
    this.selimg.visible = isSelected;
  }
}
