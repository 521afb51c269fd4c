import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import type { ServerBody } from '@/framework/module/rows';
import { toast } from '@/framework/toast';
import type { ActivityBaseModel } from './ActivityBaseModel';
import { ActivityPage, type TimeTexts } from './ActivityPage';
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
  /** How the time left is shown below the pages. */
  time?: TimeTexts;
  /** The resource group that it needs. */
  group?: string;
  /** The text of the toast when the event is taken away while it is open. */
  goneText?: number;
}

type TabbedEvent = ActivityBaseModel<ServerBody, TemplateReaders, TabbedLook>;

/** The main screen of an event with several pages: those that its record lists as `tabs`. */
export class TabbedActivityView extends skinned(ActivityPage<TabbedEvent>, 'WdfulActMainSkin') {
  readonly #strip = new PageStrip(this, {
    entries: () =>
      this.#tabs().map((tab) => {
        const id = idOf(tab);
        return { id, name: tab.name, icon: tab.icon, page: firstView(tab.page), args: [this.event.id, id] };
      }),
    isLit: (id) => this.#tabs().some((tab) => tab.isRed && idOf(tab) === id),
  });

  /** Opens with a tab, by its id, or the first one. The event's id may stand before it. */
  override open(...args: number[]): void {
    super.open(...args);
    if (this.isShow()) this.#strip.open(args.find((id) => id !== this.event.id));
  }

  override updateByModel(model: BaseModel, ...args: unknown[]): void {
    const { goneText } = this.event.look;
    super.updateByModel(model, ...args);
    if (goneText && !this.isShow()) toast(goneText);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    const { group } = (this.model as TabbedEvent).look;
    if (group) this.setResGp(group);
    for (const part of [this.closeBtn, this.rectBg]) this.tap(part, () => this.closeSelf());
    this.tap(this.helpBtn, () => App.ViewManager.open(ViewConst.HelpDetailView, this.event.look.help ?? ''));
  }

  override refresh(): void {
    const { look } = this.event;
    this.imgTitle.source = look.title;
    this.helpBtn.visible = look.help !== undefined;
    this.currentState = look.time ? 'timed' : '';
    if (look.time) this.showTime(this.timeLb, look.time);
    if (this.#strip.curId !== undefined) this.#strip.refresh();
  }

  #tabs(): readonly ActivityTab[] {
    return this.event.record.tabs?.(this.event) ?? [];
  }
}

function idOf({ id, page }: ActivityTab): number {
  return id ?? firstView(page)?.viewId ?? 0;
}
