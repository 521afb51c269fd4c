import { skinned } from '@/engine/ui/Component';
import type { Numeric } from '@/framework/helpers/rewards';
import { BaseCell } from '@/framework/view/BaseCell';
import type { Look } from '../figure/look';
import { MEDALS } from '../label/PlaceMark';

interface HefuRankData {
  rank: {
    /** The place, from 1. */
    r: number;
    /** Nobody on a place that isn't held. */
    act?: Look;
    /** Combat power. */
    xl?: Numeric;
    /** What was recharged or spent. */
    czxs?: number;
    xfxs?: number;
  };
}

/** A player in the ranking of an event. */
export class HefuRankItem extends skinned(BaseCell<HefuRankData>, 'TeavenlyTowerRankItemSkin') {
  protected override dataChanged(): void {
    const { r, act, xl = '', czxs, xfxs = 0 } = this.data.rank;
    const medal = MEDALS[r] ?? '';
    this.rankImg.source = medal;
    this.rankLb.text = medal ? '' : String(r);
    this.headIcon.update({ fvo: act });
    this.nameLb.text = act?.n ?? '';
    this.lvLb.text = String(xl);
    this.numLb.text = String(czxs || xfxs);
  }
}
