/*
 * Draws one row of the ranking in either of two layouts, for a camp or for a player, told apart by
 * whether the record has a `c`.
 */
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { fullName } from '@/game/module/contest/shared/Contestant';
import { XianmoUtils } from '../XianmoUtils';
import type { CampPoints, RankRow } from '../xianmoRecords';

const OF_CAMP = 12949;
const MEDALS = ['xm_img_1st_png', 'xm_img_2nd_png', 'xm_img_3rd_png'];

/** A camp or a player in the ranking of the battle. */
export class XianmoRankRenderer extends skinned(
  BaseCell<RankRow | (CampPoints & { r: number })>,
  'XianmoRankRendererSkin',
) {
  protected override dataChanged(): void {
    const { data } = this;
    // Places count from 1, so place 3 takes the medal at index 2; from place 4 on there is none
    // and a player's number shows instead.
    const medal = MEDALS[data.r - 1];
    const isCamp = 'c' in data;
    this.rankImg.source = medal ?? '';
    this.playerGp.visible = !isCamp;
    this.campLb.visible = isCamp;
    // Camps carry their points in `p`, players in `xmjf`.
    this.valueLb.text = (isCamp ? data.p : data.xmjf) ?? 0;
    if (isCamp) {
      this.campLb.textFlow = XianmoUtils.getCampName(data.c);
      return;
    }
    this.avatarIcon.update({ fvo: data.cvo });
    this.rankLb.text = medal ? '' : data.r;
    this.nameLb.text = fullName(data.cvo);
    this.playerCampLb.textFlow = trRich(OF_CAMP, XianmoUtils.getCampName(data.xmzy));
  }
}
