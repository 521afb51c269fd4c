/*
 * Shows the ranking and loads more of it when the scroller reaches its end. The loaded ranking is
 * cleared before the first request and again through own, so a new visit starts from the
 * beginning.
 */
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { BattlefieldConst } from '../BattlefieldConst';
import type { BattlefieldModel } from '../BattlefieldModel';

const MY_PLACE = 14118;
const MY_POINTS = 14119;
const UNRANKED = 14120;

/** The players of the period by their points, page by page. */
export class BattlefieldRankView extends skinned(BaseView<BattlefieldModel>, 'BattlefieldRankViewSkin') {
  override open(): void {
    super.open();
    const clear = () => void this.applyFunc(BattlefieldConst.WAN_XIAN_CLEAR_RANK);
    clear();
    this.own(clear);
    this.rankLookReq();
    // A falsy as stops further loading.
    this.scroller.endCallBack = () => this.model.as && this.rankLookReq();
  }

  override refresh(): void {
    const { trk, tt, me, as } = this.model;
    this.list.items.replaceAll(this.model.getRankList());
    const isKnown = trk > 0 || as !== undefined;
    // The player's own trk goes first, then the place in me, then the unranked text: trk 0 with
    // me.r 12 shows 12.
    this.rankLb.textFlow = isKnown ? trRich(MY_PLACE, trk || (me && me.r > 0 ? me.r : trRich(UNRANKED))) : '';
    this.scoreLb.textFlow = isKnown ? trRich(MY_POINTS, tt || me?.wxjf || 0) : '';
  }

  rankLookReq(): void {
    void this.applyFunc(ProtoType.WAN_XIAN_LOAD_RANK_REQ);
  }
}
