import { skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import { BaseCell } from '@/framework/view/BaseCell';
import type { RecipeRow } from '../ProductConfig';

export interface FormulaData {
  recipe: RecipeRow;
  isLearned: boolean;
  isSelected: boolean;
  /** How many can be made now. */
  count: number;
}

/** A recipe in the picker of a furnace; gray until it is learned. */
export class MaterialItem extends skinned(BaseCell<FormulaData>, 'MaterialItemSkin') {
  protected override dataChanged(): void {
    const { recipe, isLearned, isSelected, count } = this.data;
    this.m.data = { item: { i: recipe.item, c: count }, showNum: true, enable: true };
    this.selImg.visible = isSelected;
    this.nostudy.visible = !isLearned;
    this.ne.text = recipe.name;
    for (const part of [this.m, this.ne]) setGray(part, !isLearned);
  }
}
