import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { RecipeRow } from '../ProductConfig';
import { production } from '../production';

/** The learned recipes of one level. */
export class DanFangItem extends skinned(BaseCell<readonly RecipeRow[]>, 'DanFangItemSkin') {
  #level: number | undefined;

  protected override dataChanged(): void {
    const [first] = this.data;
    if (first)
      this.titleLb.textFlow = trRich(production().craft(Number(first.type)).kind.texts.levelRow, first.lv);
    setList(this.itemList, this.data);
    // The tick leaves only what can be made now, so another level may stand here.
    if (first?.lv !== this.#level) this.itemSc.scrollX = 0;
    this.#level = first?.lv;
  }
}
