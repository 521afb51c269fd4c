/*
 * Draws one kind of gathering with its cost, its range and a tick for the chosen one. The cell
 * keeps no choice itself: a tap calls choose() of its data, and isChosen comes back with new data.
 */
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { ClanConfig } from '../ClanConfig';

export interface GatherKind {
  kind: number;
  isChosen: boolean;
  choose(): void;
}

const RANGE = 12241;
/** The names of the kinds follow this id. */
const NAME = 12242;
const ENOUGH = 12406;
const SHORT = 12232;

/** A way to pay for gathering, with what it may give. */
export class GatherKindItem extends skinned(BaseCell<GatherKind>, 'GatherKindItemSkin') {
  constructor() {
    super();
    this.tap(this.tickBtn, () => this.data.choose());
  }

  protected override dataChanged(): void {
    const { kind, isChosen } = this.data;
    const { cost, range } = ClanConfig.getGatherKind(kind);
    // The label's id is NAME plus the kind, so kind 1 reads text 12243.
    this.tickBtn.data = {
      text: trRich(NAME + kind),
      isShow: isChosen,
      bgImg: 'zm_img_gxk_png',
      tickImg: 'zm_img_gx_png',
    };
    this.cost.setCommCost(cost.k, cost.v, ENOUGH, SHORT);
    this.rangeLb.textFlow = trRich(RANGE, ...range);
    this.markRect.visible = isChosen;
  }
}
