/*
 * Pages through one board, drawing from the same held board that the main screen fills. A tap on
 * an arrow goes to #turnTo, which sets the page and asks for it, and refresh draws whatever is
 * held for that page.
 */
import { RankConst } from '@/common/rank/RankConst';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { formatTextFlow } from '@/framework/helpers/format';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { heldBoard, placeLine } from '@/game/module/offer/shared/boards';
import { OpenSevenActConfig, OpenSevenRankPageSubNum } from './OpenSevenActConfig';

/** The board of a day: its first three, and all others a page at a time. */
export class OpenSevenRankView extends skinned(BaseView, 'OpenSevenRankViewSkin') {
  #board = 0;
  #page = 1;

  override open(board: number): void {
    super.open(board);
    this.#board = board;
    this.#page = 1;
  }

  /** The page that was turned to may have been lost. */
  override comeBack(): void {
    void this.#turnTo(this.#page);
  }

  override refresh(): void {
    const row = OpenSevenActConfig.ranking.get(this.#board);
    const ranking = heldBoard(this.#board);
    const top = ranking.getTopRoleData(true);
    const rows = ranking.getRankListByPage(this.#page, OpenSevenRankPageSubNum);
    this.dlg.title = row?.rankname ?? '';
    this.conditionLb.textFlow = trRich(12930, formatTextFlow(row?.describe));
    // The index is the place, so the list gets second, first, third, with the winner in the
    // middle.
    this.topList.items = [top[2], top[1], top[3]];
    this.topList.visible = ranking.hasCome;
    this.list.items = rows;
    this.nobodyLb.visible = rows.length === 0 && ranking.hasCome;
    // An empty board reads 0 of 0 rather than page 1 of 0.
    this.pageLb.textFlow =
      ranking.allPage < 1 ? trRich(12923, 0, 0) : trRich(12923, this.#page, ranking.allPage);
    this.leftBtn.setUsable(this.#page > 1);
    this.rightBtn.setUsable(this.#page < ranking.allPage);
    this.placeLb.textFlow = placeLine(12929, this.#board, 12931);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.leftBtn, () => void this.#turnTo(this.#page - 1));
    this.tap(this.rightBtn, () => void this.#turnTo(this.#page + 1));
  }

  /** Instead of a page that doesn't come the first one shows, which the screen behind asks for again and again. */
  async #turnTo(page: number): Promise<void> {
    // Also covers comeBack: with allPage at 0 no page passes, so nothing is asked for.
    if (page < 1 || page > heldBoard(this.#board).allPage) return;
    // Set before the wait, so that a second quick tap counts on from the new page and the check
    // below can tell which request is the latest.
    this.#page = page;
    const answer = await this.applyControllerFunc(
      ControllerConst.Rank,
      RankConst.RANK_LOOK_REQ_1,
      this.#board,
      page,
      OpenSevenRankPageSubNum,
    );
    // After quick taps from 2 to 3 to 4, a failed answer for page 3 changes nothing, since #page
    // is already 4.
    const isStillWanted = this.isShow() && page === this.#page;
    // When isConnecting is false the page number is kept, so that comeBack can ask for the same
    // page again.
    if (answer?.ok || !isStillWanted || !App.Socket.isConnecting()) return;
    this.#page = 1;
    this.refresh();
  }
}
