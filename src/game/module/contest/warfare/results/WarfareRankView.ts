/*
 * Asks for the ranking of persons on each connection and draws what the model then holds: `as`
 * fills the list, `me` the player's own place and points. Closing the view empties that part of
 * the model, unless the reward view is open and still reads `me`.
 */
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { CrossRankData } from '@/game/module/contest/shared/ClimbRankRoleItem';
import { WarfareRankType } from '../WarfareConst';
import type { WarfareModel } from '../WarfareModel';

const UNRANKED = 1335;
const MY_PLACE = 10616;
const POINTS = 11037;
const TITLE = 11075;

/** The players of the war by their points. */
export class WarfareRankView extends skinned(BaseView<WarfareModel>, 'WarfareRankViewSkin') {
  override open(): void {
    super.open();
    this.commDlg.title = tr(TITLE);
    this.eachConnection(() => void this.applyFunc(ProtoType.WARFARE_LOAD_RANK_REQ, WarfareRankType.person));
    // The rewards may lie below it, and name the own place too.
    this.own(() => App.ViewManager.isOpen(ViewConst.WarfareRewardView) || this.model.clearRankInfo());
  }

  override refresh(): void {
    const { me, as } = this.model;
    // While no list has come and replies are awaited, both labels stay blank, so a place not yet
    // known doesn't pass for unranked.
    const isKnown = as !== undefined || !this.awaitsReplies;
    this.myPaiMingLab.textFlow = isKnown ? trRich(MY_PLACE, me?.r || trRich(UNRANKED)) : '';
    // Points count only together with a place: `r` 9 without `qy` gives 0, and so does `r` 0 with
    // `qy` 50.
    this.totalLab.textFlow = isKnown ? trRich(POINTS, (me?.r && me.qy) || 0) : '';
    this.list.items.replaceAll(
      (as ?? []).map(
        ({ r, act, qy }): CrossRankData => ({
          paiMing: r,
          rankVo: { r, cvo: { ...act, alias: '' }, clp: qy },
        }),
      ),
    );
  }
}
