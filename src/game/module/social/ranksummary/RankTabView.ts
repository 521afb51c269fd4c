import { setList } from '@/common/list/setList';
import { RankConst } from '@/common/rank/RankConst';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { HallBoard } from './boards';
import { boards } from './boards';
import type { RankSummaryModel } from './RankSummaryModel';

const OWN_PLACE = 10616;
const NO_PLACE = 10609;

const ranking = () => App.ControllerManager.getControllerModel(ControllerConst.Rank);

/** One page of a board with the player's own place below it. Its view id says which board. */
export class RankTabView extends skinned(BaseView<RankSummaryModel>, 'RankTabContentSkin') {
  curPage = 1;

  override open(): void {
    super.open();
    this.tap(this.leftBtn, () => this.#turn(-1));
    this.tap(this.rightBtn, () => this.#turn(1));
    this.eachConnection(() => {
      ranking().clearRankInfo();
      void this.#look(Math.max(1, this.curPage));
    });
  }

  /** Without a page nobody knows whether anybody is on the board. */
  override get awaitsReplies(): boolean {
    return ranking().boardOf(this.#board.id).isEmpty;
  }

  override updateByModel(_model: BaseModel, id?: unknown): void {
    // The board of the tab before may still arrive.
    if (ranking().holdsOtherThan(this.#board.id)) return;
    this.curPage = ranking().currPage;
    if (id === ProtoType.RANK_LOOK_RES) this.#show();
  }

  get #board(): HallBoard {
    const viewId = App.ViewManager.viewIdOf(this);
    return boards.find(({ page }) => page === viewId) ?? boards[0];
  }

  #turn(step: number): void {
    const { currPage, allPage } = ranking().boardOf(this.#board.id);
    const page = currPage + step;
    if (page >= 1 && page <= allPage) void this.#look(page);
  }

  /** The hall's tabs wait until they hear of the board, be it that no reply comes. Then the page before stays. */
  async #look(page: number): Promise<void> {
    const { id } = this.#board;
    const answer = await this.applyControllerFunc(ControllerConst.Rank, RankConst.RANK_LOOK_REQ_1, id, page);
    if (answer?.lost) ranking().notify(ProtoType.RANK_LOOK_RES);
  }

  #show(): void {
    const model = ranking();
    const { key, ownText } = this.#board;
    const rows = model
      .getRankListByPage(model.currPage, this.model.size)
      .map((item, index) => model.parseRankItemData(item, index + 1));
    setList(this.list, rows);
    this.pageLb.text = `${Math.max(0, model.currPage)}/${Math.max(0, model.allPage)}`;
    this.leftBtn.setUsable(model.currPage > 1);
    this.rightBtn.setUsable(model.currPage < model.allPage);
    // After a lost reply nobody knows whether he has a place.
    this.placeLb.visible = this.valueLb.visible = model.hasCome;
    this.placeLb.textFlow = trRich(OWN_PLACE, model.me?.r || trRich(NO_PLACE));
    this.valueLb.textFlow = trRich(ownText, model.me?.[key] ?? 0);
  }
}
