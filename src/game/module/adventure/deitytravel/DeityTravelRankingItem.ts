import { CultivationConfig } from '@/common/config/CultivationConfig';
import type { RankRow } from '@/common/rank/RankModel';
import { type Rich, rich } from '@/engine/text/Rich';
import { StageRankItem } from '@/game/module/adventure/shared/StageRankItem';

/** A player with his realm and the furthest stage that he has reached. */
export class DeityTravelRankingItem extends StageRankItem {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.currentState = 'wide';
  }

  protected describe({ lv, sygq }: RankRow): [Rich, unknown] {
    return [rich(CultivationConfig.getBoundaryName(Number(lv))), sygq];
  }
}
