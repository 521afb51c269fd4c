/*
 * Holds one recipe and draws its wine, its materials in up to three places, and the button that
 * brews it. Tapping selectImg opens the list of wines, whose cells find this page through the view
 * manager and call setWineId. Until then the page shows an invitation and the button is unusable.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { type Price, step } from '@/common/growth/step';
import { richOf } from '@/common/growth/wording';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { formatTextFlow } from '@/framework/helpers/format';
import { toItemVo } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { ProductConfig, type WineRow } from '../ProductConfig';
import { ProductScreen } from '../ProductScreen';
import { brew } from './wines';

const INVITATION = 36;
const CHOOSE = 37;
const ENOUGH = 38;
const SHORT = 39;

/** The slots that one, two and three materials lie in. */
const SLOTS = [[], [1], [0, 2], [0, 1, 2]];

/** The hall's page on which the brewer makes a wine. */
export class WineProductView extends skinned(ProductScreen, 'WineProductViewSkin') {
  /**
   * The chosen row itself, undefined while nothing is chosen. refresh and the make button both
   * depend on it.
   */
  #recipe: WineRow | undefined;

  /**
   * Each opening starts without a wine, so a choice from an earlier visit does not linger.
   */
  override open(): void {
    super.open();
    this.#recipe = undefined;
  }

  override refresh(): void {
    const recipe = this.#recipe;
    const wine = recipe && toItemVo(recipe.item);
    this.#showMaterials(step({ cost: recipe?.req }).cost);
    this.lightImg.visible = this.resIcon.visible = wine !== undefined;
    this.nullImg.visible = !wine;
    this.resIcon.data = { item: wine, enable: true };
    this.resNameLb.textFlow = richOf(wine ? ItemConfig.getItemName(wine.i) : CHOOSE);
    this.descLb.textFlow = wine ? formatTextFlow(ItemConfig.getItemData(wine.i)?.desc) : trRich(INVITATION);
    this.makeBtn.setUsable(wine !== undefined);
    this.allowance.refresh();
  }

  /**
   * An id that the table lacks leaves the recipe undefined, which puts the page back to its state
   * without a choice.
   */
  setWineId(wineId: number): void {
    this.#recipe = ProductConfig.wine.get(wineId);
    this.refresh();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.sectRole.setNpcId(ProductConfig.getInitNumber('wineNpc'));
    this.sectRole.setBgImg(false);
    this.tap(this.selectImg, () => App.ViewManager.open(ViewConst.WineSelect));
    this.tap(this.makeBtn, () => this.#recipe && brew(this.#recipe));
  }

  #showMaterials(materials: readonly Price[]): void {
    // The count is capped at 3 to stay within the table of layouts, so of a longer cost just the
    // first three materials are shown.
    const slots = SLOTS[Math.min(3, materials.length)] ?? [];
    const places = [
      [this.materialIcon1, this.arrowImg1],
      [this.materialIcon2, this.arrowImg2],
      [this.materialIcon3, this.arrowImg3],
    ] as const;
    places.forEach(([cell, arrow], slot) => {
      // Turns the layout round, from place to material. With two materials the layout is [0, 2]:
      // place 0 finds index 0, place 2 finds index 1, and place 1 finds -1, which reads undefined
      // and hides the cell and its arrow.
      const material = materials[slots.indexOf(slot)];
      cell.visible = arrow.visible = material !== undefined;
      if (!material) return;
      const { k, v, held } = material;
      // Held exactly equal to needed counts as enough: 5 of 5 uses the first text, 4 of 5 the
      // second.
      cell.data = {
        item: { i: k, c: held },
        showNum: true,
        numSize: 20,
        numStr: trRich(held >= v ? ENOUGH : SHORT, held, v),
      };
    });
  }
}
