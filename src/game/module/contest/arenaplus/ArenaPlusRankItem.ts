/*
 * Fills one row of the ranking from a ladder entry, with place, head and name.
 */
import { showPlace } from '@/common/label/showPlace';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import type { LadderEntry } from './ArenaPlusConst';

/** One of the best, with what his place brings. */
export class ArenaPlusRankItem extends skinned(BaseCell<LadderEntry>, 'ArenaPlusRankItemSkin') {
  protected override dataChanged(): void {
    const { r, fvo } = this.data;
    showPlace(this.rankImg, this.rankLb, r);
    this.headIcon.update({ fvo });
    this.nameLb.text = fvo.n ?? '';
    // The reward is looked up by the place number alone; the entry doesn't carry it.
    this.placeReward.show(r);
  }
}
