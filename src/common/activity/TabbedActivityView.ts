import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { viewName } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import type { ServerBody } from '@/framework/module/rows';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { openHelp } from '../popup/help/openHelp';
import type { ActivityBaseModel } from './ActivityBaseModel';
import { ActivityPage, type TimeTexts } from './ActivityPage';
import type { ActivityTab } from './ActivityRecord';
import { firstView } from './activities';
import { PageStrip } from './PageStrip';
import type { TemplateReaders } from './readers';

/** What tells the main screens of events apart. */
export interface TabbedLook {
  /** The pictures of the title, and behind everything, in the event's colours. */
  title: string;
  background?: string;
  /** The picture above the tabs, with the event's hero on its right. Without any the tabs stand right under the title. */
  banner?: string;
  /** The text of the line on the banner. */
  line?: number;
  /** The ids of the help text and of its title. */
  help?: number;
  helpTitle?: number;
  /** The texts of the time left, where they aren't the usual ones. */
  time?: Partial<TimeTexts>;
  /** The skeleton that plays on a tab where something waits, in place of the usual dot. */
  tabGlow?: string;
  /** The text of the toast when the event is taken away while it is open. */
  goneText?: number;
}

type TabbedEvent = ActivityBaseModel<ServerBody, TemplateReaders, TabbedLook>;

/** The main screen of an event with several pages: its banner, and below it those that its record lists as `tabs`. */
export class TabbedActivityView extends skinned(ActivityPage<TabbedEvent>, 'TabbedActivitySkin') {
  readonly #strip = new PageStrip(this, {
    entries: () =>
      this.#tabs().map((tab) => {
        const id = idOf(tab);
        const args = [this.event.id, id, ...this.#forPage];
        return {
          id,
          name: tab.name,
          icon: tab.icon,
          glow: this.event.look.tabGlow,
          page: firstView(tab.page),
          args,
          isLit: () => Boolean(tab.isRed) && !this.event.isDark,
        };
      }),
    isOver: (id) => {
      const page = firstView(this.#tabOf(id)?.page);
      return page !== undefined && this.event.hasClosed(viewName(page.viewId)!);
    },
    look: (id) => this.#showBanner(this.#tabOf(id)),
  });
  /** The tabs as of the last change: the strip asks for them many times. */
  #known: readonly ActivityTab[] | undefined;
  /** What the first page is opened with besides. */
  #forPage: readonly number[] = [];

  /**
   * Opens with a tab, by its id or its place from 1, or with the first one. The event's id may stand before it; what follows
   * is for the page.
   */
  override open(...args: number[]): void {
    super.open(...args);
    this.#known = undefined;
    const [asked = 0, ...forPage] = args.filter((id) => id !== this.event.id);
    this.#forPage = forPage;
    const tabs = this.#tabs();
    const tab = tabs.find((each) => idOf(each) === asked) ?? tabs[asked - 1];
    this.#strip.open(tab && idOf(tab));
    this.#forPage = [];
  }

  override updateByModel(model: BaseModel, ...args: unknown[]): void {
    const { goneText } = this.event.look;
    this.#known = undefined;
    super.updateByModel(model, ...args);
    if (goneText && !this.isShow()) toast(goneText);
  }

  override refresh(): void {
    const { title, background, help } = this.event.look;
    this.imgTitle.source = title;
    if (background) this.bgImg.source = background;
    this.helpBtn.visible = help !== undefined;
    if (this.#strip.curId !== undefined) this.#strip.refresh();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    for (const part of [this.closeBtn, this.rectBg]) this.tap(part, () => this.closeSelf());
    this.tap(this.helpBtn, () => this.showHelp());
  }

  protected showHelp(): void {
    const { help, helpTitle } = this.event.look;
    openHelp(help!, helpTitle);
  }

  #showBanner(tab: ActivityTab | undefined): void {
    // The page of a tab that is gone keeps its banner.
    if (!tab) return;
    const { banner, line, time } = this.event.look;
    const desc: Rich | undefined = line ? trRich(line) : undefined;
    const shown = {
      banner,
      desc,
      model: this.event,
      i18: time?.textId,
      endText: time?.endText,
      ...tab.banner,
    };
    this.currentState = shown.banner ? '' : 'plain';
    this.banner.currentState = shown.banner ? '' : 'plain';
    this.banner.updateTime(shown);
  }

  #tabOf(id: number): ActivityTab | undefined {
    return this.#tabs().find((tab) => idOf(tab) === id);
  }

  #tabs(): readonly ActivityTab[] {
    this.#known ??= this.event.record.tabs?.(this.event) ?? [];
    return this.#known;
  }
}

function idOf({ id, page }: ActivityTab): number {
  return id ?? firstView(page)?.viewId ?? 0;
}
