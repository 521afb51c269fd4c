import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import type { LadderEntry } from './ArenaPlusConst';

const MEDALS = 3;

/** One of the best, with what his place brings. */
export class ArenaPlusRankItem extends skinned(BaseCell<LadderEntry>, 'ArenaPlusRankItemSkin') {
  protected override dataChanged(): void {
    const { r, fvo } = this.data;
    this.rankImg.source = r <= MEDALS ? `txzz_img_pm${r}_png` : '';
    this.rankLb.text = r <= MEDALS ? '' : r;
    this.headIcon.update({ fvo });
    this.nameLb.text = fvo.n ?? '';
    this.placeReward.show(r);
  }
}
