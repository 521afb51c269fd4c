/*
 * Redraws one ranking row whenever its data changes, with other texts for a place that nobody
 * holds.
 */
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { RankItem } from './RankModel';
import { rankValue } from './rankValue';

const VALUE = 67;
const NOBODY = 10395;
const VALUE_TO_REACH = 10396;

/** A place in a ranking with the portrait of who holds it. */
export class CommRankItem extends skinned(BaseCell<RankItem>, 'XianliPhRankItemSkin') {
  protected override dataChanged(): void {
    const { rank } = this.data;
    // `cvo` stands in for a missing `act`, so below this line `act` is undefined only where
    // neither came.
    const { r = 0, cvo, act = cvo } = rank ?? {};
    // Alias "S1" and name "Li" give "S1.Li"; an empty alias leaves no stray dot.
    const name = cvo ? [cvo.alias, rank?.n ?? cvo.n].filter(Boolean).join('.') : act?.n;
    this.placeMark.place = r;
    this.headIcon.visible = act !== undefined;
    if (act) this.headIcon.update({ fvo: act });
    this.nameLb.textFlow = act ? name : trRich(NOBODY);
    const line = act && this.data.valueLine;
    this.valueLb.textFlow = line ?? trRich(act ? VALUE : VALUE_TO_REACH, rankValue(this.data));
  }
}
