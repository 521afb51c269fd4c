/*
 * Shows the leaderboard of the catch game from the data of the common rank controller. Opening
 * asks for the board, reaching the end of the scroller asks for more, and refresh copies what the
 * controller's model holds into the labels and the list.
 */
import { CommRankItem } from '@/common/rank/CommRankItem';
import { RankConst } from '@/common/rank/RankConst';
import { RankIds } from '@/common/rank/RankIds';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { wishEvent } from '../WishEvent';

const TEXTS = { place: 13754, noPlace: 13755, score: 13756 };
const BOARD = RankIds.WishSpringGame;

/** The best players of the catch game, page by page. */
export class WishSpringGameRankView extends skinned(BaseView, 'WishSpringGameRankViewSkin') {
  override open(): void {
    super.open();
    this.mainList.setCell(CommRankItem);
    this.mainScr.endCallBack = () => this.#ask(ProtoType.RANK_LOOK_REQ);
    this.#ask(RankConst.openBoard);
  }

  override refresh(): void {
    const board = App.ControllerManager.getControllerModel(ControllerConst.Rank);
    // The model says in `tp` which board it holds. If that is a different one, its rows are left
    // alone and the page stays as it is.
    if (board.tp !== BOARD) return;
    this.myPlaceLb.textFlow = trRich(TEXTS.place, board.getRankByRankId(trRich(TEXTS.noPlace)));
    // The event's own `ds` comes first; if it is 0 or absent, the score from the player's row on
    // the board is used, and failing that 0.
    this.myScoreLb.textFlow = trRich(TEXTS.score, wishEvent().state.ds || Number(board.me?.cyz ?? 0));
    this.mainList.items = board
      .getRankListDatas()
      .map((row) => ({ ...row, value: Number(row.rank?.cyz ?? 0) }));
  }

  #ask(functionId: typeof RankConst.openBoard | typeof ProtoType.RANK_LOOK_REQ): void {
    void this.applyControllerFunc(ControllerConst.Rank, functionId, BOARD);
  }
}
