/*
 * Lists the pieces in the bag with their names and base power, and hands its suit on to the
 * resolve view.
 */
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseView } from '@/framework/view/BaseView';
import type { PieceIcon } from './PetEquipIconView';
import type { PetEquipModel } from './PetEquipModel';

/** The pieces that nobody wears. */
export class PetEquipBagView extends skinned(BaseView<PetEquipModel>, 'PetEquipBagSkin') {
  override open(suit = 1): void {
    super.open(suit);
    this.tap(this.doBtn, () => App.ViewManager.open(ViewConst.PetEquipResolveView, suit));
  }

  override refresh(): void {
    const { model } = this;
    // An empty entry of the bag list becomes a record without `i`, which PetEquipIconView draws as
    // a place that ignores taps.
    this.itemGrp.items = model
      .getBagList()
      .map(
        (piece): PieceIcon =>
          piece ? { i: piece.tid, showName: true, pw: model.getPetEquipBaseAttrPw(piece.tid) } : {},
      );
  }
}
