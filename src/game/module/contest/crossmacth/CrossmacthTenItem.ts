import { showPlace } from '@/common/label/showPlace';
import type { RankRow } from '@/common/rank/RankModel';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { CrossmacthConfig } from './CrossmacthConfig';
import { rivalName } from './CrossmacthConst';

const NO_GRADE = 10570;

export interface BestPlace {
  rank: number;
  /** Who holds it: `mar` is his step, `mae` his stars. */
  rankVo: RankRow | undefined;
  /** Whether the board has come. Until then nobody knows who holds it. */
  isKnown: boolean;
}

/** One of the best places. */
export class CrossmacthTenItem extends skinned(BaseCell<BestPlace>, 'CrossmacthTenItemSkin') {
  protected override dataChanged(): void {
    const { rank, rankVo, isKnown } = this.data;
    showPlace(this.rankImg, this.rankLb, rank);
    this.nobodyLb.visible = isKnown && !rankVo;
    this.gradeLb.visible = this.starsLb.visible = isKnown;
    this.nameLb.text = rankVo?.cvo ? rivalName(rankVo.cvo, ' ') : '';
    this.gradeLb.textFlow = rankVo ? CrossmacthConfig.getMyLvStr(Number(rankVo.mar)) : trRich(NO_GRADE);
    this.starsLb.text = Number(rankVo?.mae ?? 0);
  }
}
