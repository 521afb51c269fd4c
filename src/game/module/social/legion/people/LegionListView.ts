/*
 * Shows the guild ranking that the `Rank` controller's model holds. Opening asks for the board,
 * dragging the list to its end sends a further request, and `refresh` fills the list from that
 * model; the view keeps no rows of its own.
 */
import { setList } from '@/common/list/setList';
import { onReadToEnd } from '@/common/popup/onReadToEnd';
import { RankConst } from '@/common/rank/RankConst';
import { RankIds } from '@/common/rank/RankIds';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';

/** The guilds of the server by rank. */
export class LegionListView extends skinned(BaseView, 'LegionListViewSkin') {
  override open(): void {
    super.open();
    onReadToEnd(this, this.listScr, () => this.#look(ProtoType.RANK_LOOK_REQ));
    this.#look(RankConst.openBoard);
  }

  override refresh(): void {
    const ranking = App.ControllerManager.getControllerModel(ControllerConst.Rank);
    setList(this.list, ranking.boardOf(RankIds.LEAGUE).getRankListDatas());
  }

  /**
   * Both requests name the `LEAGUE` board, the same one that `refresh` reads.
   */
  #look(functionId: typeof RankConst.openBoard | typeof ProtoType.RANK_LOOK_REQ): void {
    void this.applyControllerFunc(ControllerConst.Rank, functionId, RankIds.LEAGUE);
  }
}
