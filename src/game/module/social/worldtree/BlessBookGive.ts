/*
 * Lists the givers of the BlessGive board and loads more as the player scrolls. Opening asks for
 * the board, reaching the end of the list asks for more, and refresh rebuilds the list from what
 * the Rank model holds by then.
 */
import { setList } from '@/common/list/setList';
import { RankConst } from '@/common/rank/RankConst';
import { RankIds } from '@/common/rank/RankIds';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';

/** Who has blessed most. The player stands last until the pages reach him. */
export class BlessBookGive extends skinned(BaseView, 'BlessBookGiveSkin') {
  override open(): void {
    super.open();
    this.#ask(RankConst.openBoard);
    this.listScr.endCallBack = () => this.#ask(ProtoType.RANK_LOOK_REQ);
  }

  override refresh(): void {
    const board = App.ControllerManager.getControllerModel(ControllerConst.Rank).boardOf(RankIds.BlessGive);
    const rows = board.getRankListDatas();
    const rank = board.getMyRank();
    // The own row is added only while no loaded row is marked isMe, so he never stands there
    // twice. A player without a rank isn't added.
    if (rank && !rows.some(({ isMe }) => isMe)) rows.push({ rank, rankType: board.tp, isMe: true });
    setList(this.list, rows);
  }

  #ask(functionId: typeof RankConst.openBoard | typeof ProtoType.RANK_LOOK_REQ): void {
    void this.applyControllerFunc(ControllerConst.Rank, functionId, RankIds.BlessGive);
  }
}
