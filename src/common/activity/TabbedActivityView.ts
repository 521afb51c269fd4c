import { skinned } from '../../engine/ui/Component';
import { App } from '../../framework/App';
import { ViewConst } from '../../framework/ids/ViewConst';
import type { ServerBody } from '../../framework/module/rows';
import type { ActivityBaseModel } from './ActivityBaseModel';
import { ActivityPage } from './ActivityPage';
import type { ActivityTab } from './ActivityRecord';
import { firstView } from './activities';
import { PageStrip } from './PageStrip';
import type { TemplateReaders } from './readers';

/** What tells the main screens of events apart. */
export interface TabbedLook {
  /** The picture of the title. */
  title: string;
  /** The id of the help text. */
  help?: number;
}

type TabbedEvent = ActivityBaseModel<ServerBody, TemplateReaders, TabbedLook>;

/** The main screen of an event with several pages: those that its record lists as `tabs`. */
export class TabbedActivityView extends skinned(ActivityPage<TabbedEvent>, 'WdfulActMainSkin') {
  readonly #strip = new PageStrip(this, {
    entries: () =>
      this.#tabs().map(({ name, icon, page: views }) => {
        const page = firstView(views);
        return { id: page?.viewId ?? 0, name, icon, page, args: [this.event.id] };
      }),
    isLit: (id) => this.#tabs().some(({ page, isRed }) => isRed && firstView(page)?.viewId === id),
  });

  /** Opens with the page of a view id, or the first one. */
  override open(activityId?: number, pageId?: number): void {
    super.open(activityId, pageId);
    if (this.isShow()) this.#strip.open(pageId);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    for (const part of [this.closeBtn, this.rectBg]) this.tap(part, () => this.closeSelf());
    this.tap(this.helpBtn, () => App.ViewManager.open(ViewConst.HelpDetailView, this.event.look.help));
  }

  override refresh(): void {
    const { look } = this.event;
    this.imgTitle.source = look.title;
    this.helpBtn.visible = look.help !== undefined;
    if (this.#strip.curId !== undefined) this.#strip.refresh();
  }

  #tabs(): readonly ActivityTab[] {
    return this.event.record.tabs?.(this.event) ?? [];
  }
}
