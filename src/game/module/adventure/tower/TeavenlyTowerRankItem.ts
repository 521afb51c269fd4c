import { CultivationConfig } from '@/common/config/CultivationConfig';
import type { Look } from '@/common/figure/look';
import { MEDALS } from '@/common/label/PlaceMark';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';

interface Climber {
  /** The place, who holds it, his level and his highest floor. */
  rank: { r: number; act?: Look; lv?: number; chn?: number };
}

/** A place in the ranking of a tower. */
export class TeavenlyTowerRankItem extends skinned(BaseCell<Climber>, 'TeavenlyTowerRankItemSkin') {
  protected override dataChanged(): void {
    const { r, act, lv, chn = 0 } = this.data.rank;
    this.currentState = 'wide';
    this.rankImg.source = MEDALS[r] ?? '';
    this.rankLb.text = MEDALS[r] ? '' : r;
    this.headIcon.update({ avo: act });
    this.nameLb.text = act?.n ?? '';
    this.lvLb.text = CultivationConfig.getBoundaryName(lv);
    this.numLb.text = chn;
  }
}
