import type { PageRow } from '@/common/growth/TabHost';
import { TabHost } from '@/common/growth/TabHost';
import { RankModel } from '@/common/rank/RankModel';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { boards } from './boards';
import type { RankSummaryModel } from './RankSummaryModel';
import { RankTabView } from './RankTabView';

/** The height of a row, and of what a page shows below its rows. */
const ROW = 74;
const FOOT = 113;

/** The hall: the first three of a board on a podium, and its pages below. */
export class RankSummaryView extends skinned(TabHost<RankSummaryModel>, 'RankSummarySkin') {
  /** The board of the tab that was tapped hasn't come yet. */
  #isLocked = false;

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_rankSummary');
  }

  override open(): void {
    super.open();
    this.#isLocked = false;
    this.fullDlg.addHomeBottomIds(ViewConst.RankSummaryView);
    this.validateNow();
    this.#measure();
    this.listen(this.contentGp, 'resize', () => this.#fit());
  }

  override select(pageId: number): void {
    if (this.#isLocked || pageId === this.pageId) return;
    this.#isLocked = true;
    super.select(pageId);
  }

  override refresh(): void {
    super.refresh();
    const ranking = App.ControllerManager.getControllerModel(ControllerConst.Rank);
    const board = boards.find(({ page }) => page === this.pageId);
    // A screen over the hall may have asked for another board.
    const hasCome = ranking.currPage === 1 && ranking.tp === board?.id;
    const isMissing = ranking.isEmpty && !this.#isLocked && this.top1.data?.rankType !== board?.id;
    if (hasCome || isMissing) this.#fillPodium(ranking);
  }

  override updateByModel(model: BaseModel): void {
    super.updateByModel(model);
    if (model instanceof RankModel) this.#isLocked = false;
  }

  protected override pages(): PageRow[] {
    return boards.map(({ page, caption }) => ({ id: page, view: RankTabView, caption }));
  }

  #measure(): void {
    this.model.size = Math.max(0, Math.floor((this.contentGp.height - FOOT) / ROW));
  }

  /** With another number of rows the pages are others, so the hall begins anew. */
  #fit(): void {
    const before = this.model.size;
    this.#measure();
    if (this.model.size !== before) this.page?.closeSelf();
    if (this.page) return;
    this.pageId = undefined;
    this.refresh();
  }

  #fillPodium(ranking: RankModel): void {
    const items = ranking.getRankListDatas();
    [this.top1, this.top2, this.top3].forEach((cell, index) => {
      cell.data = ranking.parseRankItemData(items[index], index + 1);
    });
  }
}
