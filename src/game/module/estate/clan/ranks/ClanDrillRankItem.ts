/*
 * Fills one row of the drill ranking with a clan's place, level badge, name and score.
 */
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import { levelBadge } from '../clanScreens';
import type { ClanRankRow } from './clanBoard';

/** A clan in the ranking of the drill. */
export class ClanDrillRankItem extends skinned(BaseCell<{ rank: ClanRankRow }>, 'ClanDrillRankItemSkin') {
  protected override dataChanged(): void {
    const { r, cn, clv, ps } = this.data.rank;
    this.placeMark.place = r;
    // A level of 0 or none gets the badge of level 1.
    this.lvImg.source = levelBadge(clv || 1);
    this.nameLb.text = cn ?? '';
    this.scoreLb.text = ps ?? 0;
  }
}
