/*
 * Gives the pages of the star screen their arrows and the piece to show. Suit and neighbours come
 * from the open host view, while a subclass draws the piece in showPiece. The host's type is
 * imported as a type alone, because the host's module itself loads pages built on this class.
 */
import type { BaseButton } from '@/common/button/BaseButton';
import { GrowthPage } from '@/common/growth/GrowthPage';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { PetEquipModel, Worn } from './PetEquipModel';
import type { PetEquipStarMainView } from './PetEquipStarMainView';

/** A page of the star screen: one worn piece, with arrows to its neighbours. */
export class PiecePage extends GrowthPage<PetEquipModel> {
  /**
   * declare gives the compiler the type without creating a field, which could otherwise overwrite
   * a button already set on the instance.
   */
  declare readonly lBtn: BaseButton;
  declare readonly rBtn: BaseButton;

  override refresh(): void {
    this.lBtn.visible = this.#neighbour(-1) !== undefined;
    this.rBtn.visible = this.#neighbour(1) !== undefined;
    const worn = this.model.worn(this.suit, this.chosen);
    // With an empty slot chosen nothing is drawn anew, and the page keeps its former content.
    if (worn) this.showPiece(worn);
  }

  protected get suit(): number {
    return this.#host?.suit ?? 1;
  }

  protected showPiece(_worn: Worn): void {}

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.lBtn, () => this.#host?.turnTo(this.#neighbour(-1) ?? this.chosen));
    this.tap(this.rBtn, () => this.#host?.turnTo(this.#neighbour(1) ?? this.chosen));
  }

  get #host(): PetEquipStarMainView | undefined {
    return App.ViewManager.getOpenView<PetEquipStarMainView>(ViewConst.PetEquipStarMainView);
  }

  #neighbour(way: number): number | undefined {
    const pieces = this.#host?.pieces ?? [];
    // Steps through worn pieces, not slot numbers: with slots 1, 4 and 6 worn, the right neighbour
    // of 4 is 6. Past either end the index finds nothing. If the chosen slot is not in the list,
    // findIndex gives -1, so right leads to the first piece and left to none.
    return pieces[pieces.findIndex(({ pos }) => pos === this.chosen) + way]?.pos;
  }
}
