/*
 * Shows a box with the keys held against the keys needed, and lists the rewards that the config
 * gives for the model's current `lid`. The button asks to open the cell that the view was opened
 * with.
 */
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { SwordValleyConfig } from './SwordValleyConfig';
import type { SwordValleyModel } from './SwordValleyModel';

const SHORT = 12506;
const ENOUGH = 12507;
const NO_KEYS = 12555;

/** A box, what it may hold, and the keys that open it. */
export class SVBoxView extends skinned(BaseView<SwordValleyModel>, 'SVBoxSkin') {
  readonly #needed = SwordValleyConfig.getInitNumber('boxOpen');

  override open(cellId: number): void {
    super.open(cellId);
    this.tap(this.btn, () => void this.applyFunc(ProtoType.SWORDVALLEY_BOX_REQ, cellId));
  }

  override refresh(): void {
    const { kn, lid } = this.model;
    this.boxImg.source = SwordValleyConfig.getInitValue('boxIcon');
    this.keyText.initData(
      SwordValleyConfig.getInitValue('keyIcon'),
      trRich(kn < this.#needed ? SHORT : ENOUGH, kn, this.#needed),
    );
    // Reads the keys anew whenever it is called, instead of keeping the `kn` drawn above. If 3
    // were needed, 2 would be refused and 3 accepted.
    this.btn.setRefusal(() => (this.model.kn < this.#needed ? NO_KEYS : undefined));
    setList(this.list, strToCommIconRenderData(SwordValleyConfig.getBoxRewardByChid(lid)));
  }
}
