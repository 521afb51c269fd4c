/*
 * Shows one reward tier of the drill, with the text for its places and the icons already prepared
 * by the view that lists it.
 */
import type { CommIconData } from '@/common/item/CommIconRender';
import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';

/** What a range of places in the drill brings. */
export class ClanDrillRewardItem extends skinned(
  BaseCell<{ txt: Rich; reward: CommIconData[] }>,
  'ClanDrillRewardItemSkin',
) {
  protected override dataChanged(): void {
    this.placesLb.textFlow = this.data.txt;
    this.rewards.show(this.data.reward);
  }
}
