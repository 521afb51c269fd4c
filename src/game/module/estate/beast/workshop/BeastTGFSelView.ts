/*
 * Lists the making items that the player holds and reports the chosen one to the model's
 * listeners. A tap on an item changes only #selected and redraws; the button sends the notice and
 * closes. The making screen hears that notice and takes the item over.
 */
import type { CommIconData } from '@/common/item/CommIconRender';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import { BeastConfig } from '../BeastConfig';
import { BeastConst } from '../BeastConst';
import type { BeastModel } from '../BeastModel';

/** Chooses one of the making items that the player holds. */
export class BeastTGFSelView extends skinned(BaseView<BeastModel>, 'BeastTGFSelViewSkin') {
  /** None while there is none, or when it has been used up. */
  #selected: number | undefined;

  override open(itemId?: number): void {
    super.open(itemId);
    const held = this.#held();
    // An item that was asked for but isn't held leaves nothing selected; only a call without an
    // item falls back on the first held one.
    this.#selected = itemId ? held.find((id) => id === Number(itemId)) : held[0];
  }

  override refresh(): void {
    const held = this.#held();
    // Drops the selection once its count has reached 0, so the button can't report an item that is
    // gone.
    this.#selected = held.find((id) => id === this.#selected);
    this.list.items = held.map(
      (i): CommIconData => ({
        item: { i, c: this.model.getItemNum(i) },
        showName: true,
        nameColor: true,
        isSel: i === this.#selected,
        callBack: () => {
          this.#selected = i;
          this.refresh();
        },
      }),
    );
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.btn, () => {
      // With nothing selected the button just closes, and the listener keeps its item.
      if (this.#selected) this.model.notify(BeastConst.beastTGFSel, this.#selected);
      this.closeSelf();
    });
  }

  #held(): number[] {
    // Object keys are strings, while getItemNum and the comparisons here work with numbers.
    return Object.keys(BeastConfig.drawObj)
      .map(Number)
      .filter((itemId) => this.model.getItemNum(itemId) > 0);
  }
}
