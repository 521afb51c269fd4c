/*
 * Shows up to three offerings with the award each brings, remembers which one is chosen, and sends
 * the blessing for one prayer. The prayer's place arrives through open and is kept beside the
 * choice until the submit button sends both. A tap on a cell stores its number and redraws, so the
 * selection marks follow from the stored choice. When the model's phase turns to praying, the view
 * closes itself.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { canPay, says } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { toPairList } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { WorldTreeConfig } from './WorldTreeConfig';
import type { WorldTreeModel } from './WorldTreeModel';

const CHOOSE_FIRST = 1319;
const BRINGS = 1320;
const NOT_ENOUGH = 1321;

/** With which of three offerings the player blesses a prayer, and what each brings him. */
export class BlessGiveSelView extends skinned(BaseView<WorldTreeModel>, 'BlessGiveSelViewSkin') {
  readonly #offerings = toPairList(WorldTreeConfig.getInitValue('deplete'));
  /** From 1; 0 until one is chosen. */
  #chosen = 0;
  #place = 0;

  override open(place: number): void {
    super.open(place);
    this.#chosen = 0;
    this.#place = place;
  }

  override updateByModel(): void {
    if (this.model.isPray) this.closeSelf();
    else this.refreshSoon();
  }

  override refresh(): void {
    const awards = toPairList(WorldTreeConfig.getInitValue('blessingAward'));
    const labels = [this.itemLb1, this.itemLb2, this.itemLb3];
    for (const [index, cell] of [this.item1, this.item2, this.item3].entries()) {
      const [offering, award] = [this.#offerings[index], awards[index]];
      const callBack = () => {
        this.#chosen = index + 1;
        this.refresh();
      };
      cell.data = {
        item: offering && { i: offering.k, c: offering.v },
        isSel: index + 1 === this.#chosen,
        callBack,
      };
      if (award) labels[index]!.textFlow = trRich(BRINGS, award.v, ItemConfig.getItemName(award.k));
    }
    // The choice is read when the function runs, so the refusal ends with the first chosen cell
    // without being set again.
    this.submitBtn.setRefusal(() => (this.#chosen ? undefined : CHOOSE_FIRST));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.submitBtn, () => this.#bless());
  }

  #bless(): void {
    // The choice counts from 1 and the list from 0, so choice 2 reads entry 1. With nothing chosen
    // the index is -1, which gives undefined, and nothing is sent.
    const offering = this.#offerings[this.#chosen - 1];
    if (offering && canPay(offering, says(NOT_ENOUGH))) {
      void this.applyFunc(ProtoType.WORLDTREE_BLESSING_REQ, this.#place, this.#chosen);
      this.closeSelf();
    }
  }
}
