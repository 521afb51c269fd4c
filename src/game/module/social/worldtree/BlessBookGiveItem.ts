/*
 * Fills one row of the givers' list from its rank; when that is missing, place and count become 0
 * and the name stays undefined.
 */
import type { RankItem } from '@/common/rank/RankModel';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';

export class BlessBookGiveItem extends skinned(BaseCell<RankItem>, 'BlessBookGiveItemSkin') {
  protected override dataChanged(): void {
    const { rank } = this.data;
    this.placeMark.place = rank?.r ?? 0;
    this.headIcon.update({ fvo: rank?.act });
    this.nameLb.text = rank?.act?.n;
    this.countLb.text = String(rank?.cf ?? 0);
  }
}
