/*
 * Draws one row of the ranking. The place is set in any case; without cvo the tip replaces the
 * player and the remaining fields are left as they are. A missing wxjf counts as 0 points.
 */
import { skinned } from '@/engine/ui/Component';
import { tr, trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { RankRecord } from '../BattlefieldModel';

const POINTS = 14110;
const NAME = 14122;

/** A place in the ranking of the period. */
export class BattlefieldRankItem extends skinned(BaseCell<RankRecord>, 'BattlefieldRankItemSkin') {
  protected override dataChanged(): void {
    const { r, cvo, wxjf = 0 } = this.data.rank;
    this.placeMark.place = r;
    this.playerGp.visible = Boolean(cvo);
    this.tipLb.visible = !cvo;
    if (!cvo) return;
    this.avatarIcon.update({ fvo: cvo });
    this.nameLb.text = tr(NAME, cvo.alias, cvo.n);
    this.scoreLb.textFlow = trRich(POINTS, wxjf);
  }
}
