import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { App } from '@/framework/App';
import type { Numeric } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BasePart } from '@/framework/view/BasePart';
import { BeastConst } from '../BeastConst';
import type { BeastVo } from '../BeastVo';
import { workshop } from '../beastModels';
import type { BeastCell } from './BeastIcon';

/** All of the player's beasts in a row, of which one is selected. */
export class BeastTGFGrpView extends skinned(BasePart, 'BeastTGFGrpSkin') {
  #beasts: readonly BeastVo[] = [];
  #selected: BeastVo | undefined;

  /** Fills the row anew, and selects this beast. */
  updateView(uid: Numeric | undefined): void {
    this.#beasts = workshop().getBeastVos();
    this.#selected = workshop().getBeastVo(uid);
    this.updateSel();
  }

  /** Shows the beasts as they are now, each in its place. New ones join at the end. */
  updateSel(): void {
    const owned = workshop().getBeastVos();
    const kept = this.#beasts.filter((beast) => owned.includes(beast));
    this.#beasts = [...kept, ...owned.filter((beast) => !kept.includes(beast))];
    this.list.items = this.#beasts.map(
      (beastVo): BeastCell => ({ beastVo, isSel: beastVo === this.#selected, isUp: beastVo.isUp }),
    );
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(
      this.list,
      'itemtap',
      ({ item }: ItemTap<BeastCell>) => item.beastVo && this.#touch(item.beastVo),
    );
  }

  #touch(beast: BeastVo): void {
    if (!this.#selected || beast === this.#selected) {
      App.ViewManager.open(ViewConst.BeastDetailView, beast);
      return;
    }
    this.#selected = beast;
    this.updateSel();
    workshop().notify(BeastConst.beastTGFSel, beast);
  }
}
