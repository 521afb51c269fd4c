/*
 * Fills a ranking row with a player, his clan and a value, and lets his head icon ask about that
 * place on the drill board.
 */
import { RankIds } from '@/common/rank/RankIds';
import type { RankItem } from '@/common/rank/RankModel';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { BaseCell } from '@/framework/view/BaseCell';
import { ClanConfig } from '../ClanConfig';
import type { ClanRankRow } from './clanBoard';

/** A place with its player and his clan. */
export class ClanRankItem extends skinned(BaseCell<RankItem & { rank: ClanRankRow }>, 'ClanRankItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    // The place is read on the tap, so the request follows the data the cell holds then.
    this.listen(
      this.headIcon,
      'pointertap',
      () => void applyFunc(ProtoType.CLAN_ARENA_CHECK_REQ, this.data.rank.r),
    );
  }

  protected override dataChanged(): void {
    const { r, act, cn, clv, ps } = this.data.rank;
    this.placeMark.place = r;
    this.headIcon.update({ fvo: act });
    // On other boards the icon takes no pointer events, so the listener above stays silent.
    this.headIcon.eventMode = this.data.rankType === RankIds.clanPVP ? 'static' : 'none';
    this.nameLb.text = act?.n ?? '';
    this.clanLb.text = cn ?? '';
    // A clan level wins over the score; without one, a score of 0 is still shown.
    this.valueLb.text = clv ? ClanConfig.getLvName(clv) : (ps ?? '');
  }
}
