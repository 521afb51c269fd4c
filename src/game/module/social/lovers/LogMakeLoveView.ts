/*
 * Requests the log on opening and shows it ten lines at a time. `refresh` derives the page count,
 * the buttons and the text from the stored log and `#page`, so turning a page only changes the
 * number and draws again.
 */
import { LogConfig } from '@/common/log/LogConfig';
import { LogType } from '@/common/log/LogType';
import { joinRich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { formatTextFlow } from '@/framework/helpers/format';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';

const PAGE = 3152;
const LINES = 10;

/** The log of dual cultivations, page by page. */
export class LogMakeLoveView extends skinned(BaseView, 'LogMakeLoveViewSkin') {
  #page = 1;

  override open(): void {
    super.open();
    this.#page = 1;
    void this.applyControllerFunc(ControllerConst.Log, ProtoType.CHAT_LOAD_REQ, LogType.MAKELOVE);
  }

  override refresh(): void {
    const log = App.ControllerManager.getControllerModel(ControllerConst.Log).allLogDic[LogType.MAKELOVE];
    const records = log ?? [];
    // 23 records give 3 pages; an empty log still counts as 1, so the label never reads page 1 of
    // 0.
    const pages = Math.max(1, Math.ceil(records.length / LINES));
    // Keeps the page within the log if it has become shorter since the last draw.
    this.#page = Math.min(this.#page, pages);
    this.prevBtn.setUsable(this.#page > 1);
    this.nextBtn.setUsable(this.#page < pages);
    this.pageLb.textFlow = trRich(PAGE, this.#page, pages);
    // Page 2 takes the records at index 10 to 19; the last page may hold fewer.
    const lines = records
      .slice((this.#page - 1) * LINES, this.#page * LINES)
      .map(({ tid, fills }) => formatTextFlow(LogConfig.getLogById(tid)?.content, ...(fills ?? [])));
    this.linesLb.textFlow = joinRich(lines);
    // An undefined log has not been loaded yet, so the notice appears only for one that is there
    // and empty.
    this.emptyLb.visible = log?.length === 0;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_lovelog');
    this.tap(this.prevBtn, () => this.#turn(-1));
    this.tap(this.nextBtn, () => this.#turn(1));
  }

  #turn(pages: number): void {
    this.#page += pages;
    this.scroller.scrollY = 0;
    this.refresh();
  }
}
