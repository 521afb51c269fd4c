/*
 * Lists the recipes of one stove level for one craft, and either hands on the id of the picked one
 * or shows the item that teaches it. `open` stores level and craft and preselects a recipe; a tap
 * on a row moves the selection and redraws. Only the id of the selection is kept, so rows, learned
 * flags and counts are worked out from the model whenever they are read.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { step } from '@/common/growth/step';
import { openItemDetail } from '@/common/item/openItemDetail';
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { formatTextFlow } from '@/framework/helpers/format';
import type { RecipeRow } from '../ProductConfig';
import { DanFangConst, Furnace } from '../ProductConst';
import { ProductScreen } from '../ProductScreen';
import type { FormulaData } from './MaterialItem';

/** Picks the recipe or drawing of the next run among those of a stove's level. */
export class FormulaSelectView extends skinned(ProductScreen, 'FormulaSelectSkin') {
  #level = 0;
  #kind: number = Furnace.MEDICINESTOVE;
  #selected: number | undefined;

  override open(level: number, kind: number): void {
    super.open(level, kind);
    this.#level = level;
    this.#kind = kind;
    // The getter reads `#level` and `#kind`, so both must be set before this line. A learned
    // recipe is preselected if the level has one.
    this.#selected = this.#formulas[0]?.recipe.id;
    this.commDlg.title = kind === Furnace.MEDICINESTOVE ? '选择丹方' : '选择图纸';
  }

  override refresh(): void {
    const formulas = this.#formulas;
    const chosen = formulas.find(({ isSelected }) => isSelected);
    setList(this.list, formulas);
    this.descLb.textFlow = formatTextFlow(ItemConfig.getItemData(chosen?.recipe.item)?.desc);
    this.materials.show(step({ cost: chosen?.recipe.req }).cost);
    this.okBtn.label = chosen?.isLearned === false ? '须参悟残卷' : '选用';
    // An unlearned recipe can still be confirmed if some item teaches it, but the button stays
    // gray, because the tap then opens that item. With an empty list nothing is chosen and the
    // button is off.
    this.okBtn.enabled = chosen?.isLearned || this.#scrollFor(chosen?.recipe) !== undefined;
    this.okBtn.setGrey(!chosen?.isLearned);
  }

  updateSelectData({ recipe }: FormulaData): void {
    this.#selected = recipe.id;
    this.refresh();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.list, 'itemtap', ({ item }: ItemTap<FormulaData>) => this.updateSelectData(item));
    this.tap(this.okBtn, () => {
      const choice = this.#kind === Furnace.MEDICINESTOVE ? DanFangConst.ITEM_ID : DanFangConst.LQ_ITEM_ID;
      const chosen = this.#formulas.find(({ isSelected }) => isSelected);
      const scroll = chosen?.isLearned ? undefined : this.#scrollFor(chosen?.recipe);
      // The picker stays open here, and no recipe is handed on.
      if (scroll !== undefined) {
        openItemDetail(scroll);
        return;
      }
      if (chosen) this.applyFunc(choice, chosen.recipe.id);
      this.closeSelf();
    });
  }

  /** The item that teaches a recipe: a scroll of its own, or one that may teach any. */
  #scrollFor(recipe: RecipeRow | undefined): number | undefined {
    const scrolls = ItemConfig.getEffectTypeData(this.model.craft(this.#kind).kind.teaching);
    // An item without a parameter matches whatever the recipe. The first match wins, so such an
    // item is returned before the recipe's own scroll if it comes earlier in the list.
    return recipe && scrolls.find(({ param }) => !param || Number(param) === recipe.id)?.id;
  }

  /** Learned ones first. */
  get #formulas(): FormulaData[] {
    const craft = this.model.craft(this.#kind);
    const knows = ({ id }: RecipeRow) => craft.learned.includes(id);
    const recipes = [...craft.kind.recipes.where('lv', this.#level)];
    // With recipes 3, 5 and 9, of which 5 and 9 are learned, the order is 5, 9, 3.
    recipes.sort((a, b) => Number(knows(b)) - Number(knows(a)) || a.id - b.id);
    return recipes.map((recipe) => ({
      recipe,
      isLearned: knows(recipe),
      isSelected: recipe.id === this.#selected,
      count: knows(recipe) ? craft.maxAmount(recipe) : 0,
    }));
  }
}
