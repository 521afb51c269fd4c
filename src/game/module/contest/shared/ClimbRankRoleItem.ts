import type { Look } from '@/common/figure/look';
import { showPlace } from '@/common/label/showPlace';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';

/** A row of a ranking across servers. */
export interface CrossRankRow {
  r: number;
  /** The player, with the name of his server. */
  cvo?: Look & { alias?: string };
  /** His points in the tower, or those in the immortal match. */
  clp?: number;
  xdjf?: number;
}

export interface CrossRankData {
  /** Nothing for a place that nobody holds. */
  rankVo?: CrossRankRow;
  /** The number of the place. */
  paiMing: number;
}

/** A place in the ranking of a contest across servers. */
export class ClimbRankRoleItem extends skinned(BaseCell<CrossRankData>, 'ClimbRankRoleItemSkin') {
  protected override dataChanged(): void {
    const { rankVo, paiMing } = this.data;
    showPlace(this.rankImg, this.rankLab, rankVo?.r ?? paiMing);
    this.tipsLab.visible = !rankVo;
    this.avatarIcon.visible = this.nameLab.visible = this.clanLab.visible = Boolean(rankVo);
    if (!rankVo) return;
    const { cvo, clp, xdjf } = rankVo;
    const { n = '', alias = '' } = cvo ?? {};
    this.avatarIcon.update({ fvo: cvo });
    this.nameLab.text = xdjf === undefined ? `${n} ${alias}`.trimEnd() : `${alias}.${n}`;
    this.clanLab.text = clp || xdjf || 0;
  }
}
