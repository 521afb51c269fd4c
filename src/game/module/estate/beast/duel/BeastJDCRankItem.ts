/*
 * Fills a row with place, name and points, leaves blank whatever the ranking entry lacks, and
 * alternates two backgrounds by the row's index, starting with the second at 0.
 */
import type { RankItem } from '@/common/rank/RankModel';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';

/** A place in the duel's ranking. */
export class BeastJDCRankItem extends skinned(BaseCell<RankItem>, 'BeastJDCRankItemSkin') {
  protected override dataChanged(): void {
    const { rank } = this.data;
    this.bgImg.source = this.itemIndex % 2 ? 'dw_img_klst_png' : 'dl_img_ggkls_png';
    this.rankLab.text = String(rank?.r ?? '');
    this.nameLab.text = String(rank?.n ?? '');
    this.hLab.text = String(rank?.jdjf ?? '');
  }
}
