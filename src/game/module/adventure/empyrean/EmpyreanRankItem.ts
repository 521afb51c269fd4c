/*
 * Draws one row of a ranking, switching between the holder's details and a hint for a place that
 * nobody holds.
 */
import { showPlace } from '@/common/label/showPlace';
import type { RankItem } from '@/common/rank/RankModel';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';

const NAME_AND_POWER = 13990;

/** A place on the board, held or empty. */
export class EmpyreanRankItem extends skinned(BaseCell<RankItem>, 'EmpyreanRankItemSkin') {
  protected override dataChanged(): void {
    const { rank, paiMing = 0 } = this.data;
    // The number comes from the entry's `r`; `paiMing` stands in where there is none, as in an
    // empty row, and is 0 if missing too.
    showPlace(this.rankImg, this.rankLb, rank?.r ?? paiMing);
    this.holderGp.visible = rank !== undefined;
    this.tipsLab.visible = !rank;
    if (!rank) return;
    if (rank.act) this.headIcon.update({ fvo: rank.act });
    this.nameLab.textFlow = trRich(NAME_AND_POWER, rank.act?.n ?? '', rank.xl ?? 0);
    this.clanLab.text = String(rank.ctmxs ?? 0);
  }
}
