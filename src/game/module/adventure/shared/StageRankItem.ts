import { showPlace } from '@/common/label/showPlace';
import type { RankItem, RankRow } from '@/common/rank/RankModel';
import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';

/** A place in a ranking by stages or stars. A subclass may wear a skin with the same parts elsewhere. */
export abstract class StageRankItem extends skinned(BaseCell<RankItem>, 'ExorcismRankItemSkin') {
  /** What is said of the player beside the name, and how far he has come. */
  protected abstract describe(rank: RankRow): [detail: Rich, value: unknown];

  protected override dataChanged(): void {
    const { rank } = this.data;
    if (!rank) return;
    const [detail, value] = this.describe(rank);
    showPlace(this.rankImg, this.rankLb, rank.r);
    if (rank.act) this.headIcon.update({ fvo: rank.act });
    this.nameLb.text = String(rank.n ?? '');
    this.detailLb.textFlow = detail;
    this.valueLb.text = String(value ?? 0);
  }
}
