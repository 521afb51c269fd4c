import type { Container } from 'pixi.js';
import type { ItemTap, List } from '@/engine/ui/List';
import type { Scroller } from '@/engine/ui/Scroller';
import { App } from '@/framework/App';
import type { EffectDescriptor } from '@/framework/effects/descriptors';
import { toast } from '@/framework/toast';
import type { BaseView } from '@/framework/view/BaseView';
import type { ViewClass } from '@/framework/view/ViewManager';
import { revealCell } from '../list/revealCell';
import type { ActivityView } from './activities';

const NOT_OPEN = 3336;

/** A button of a strip with the page behind it. */
export interface StripEntry {
  /** What the strip knows it by. */
  id: number;
  name: string;
  icon?: string;
  /** The light on it, or the skeleton that plays there, in place of the usual dot. */
  glow?: EffectDescriptor | string | undefined;
  page?: Pick<ActivityView, 'viewId' | 'view'> | undefined;
  /** What the page is opened with. */
  args?: readonly unknown[];
  /** Whether something waits there. Asked after `look`, which may put it out. */
  isLit(): boolean;
}

/** What the cells of a strip's list get. */
export interface StripButton extends Omit<StripEntry, 'isLit'> {
  isSelect: boolean;
  isLast: boolean;
  /** How many buttons there are. */
  count: number;
  /** Something waits there. */
  effect: boolean;
}

/** A screen that has the parts of a strip in its skin. */
interface StripScreen extends BaseView {
  stripScr: Scroller;
  stripList: List;
  contentGp: Container;
  /** Says that an event is over, where its page has closed with it. */
  overLb?: Container;
}

/** What a strip asks its screen. */
interface StripSource {
  /**
   * The buttons that there are now; without any the screen closes. One that stands for several events has the id of the
   * chosen one, if that is among them.
   */
  entries(chosenId?: number): readonly StripEntry[];
  /** Whether the time of its event is over, with which the page may have closed. */
  isOver?(id: number): boolean;
  /** The player looks at the page. */
  look?(id: number): void;
}

/**
 * A row of buttons and below it the page of the one that is chosen. The screen opens and refreshes it. Each refresh works
 * out anew which page is due, and opens it unless it is there. A page whose button is gone stays until it closes by itself.
 */
export class PageStrip {
  /** The chosen button, as it was when its page was opened. */
  #chosen: StripEntry | undefined;
  /** The button whose page wouldn't stay open though its event runs. It is left alone until the player asks for it. */
  #brokenId: number | undefined;

  constructor(
    private readonly screen: StripScreen,
    private readonly source: StripSource,
  ) {
    screen.stripList.on('itemtap', ({ item }: ItemTap) => {
      const { id } = item as StripButton;
      if (id !== this.curId) this.#open(id);
    });
    screen.contentGp.on('childAdded', (page: Container) => this.#follow(page));
    for (const change of ['childAdded', 'childRemoved'] as const) {
      screen.contentGp.on(change, () => screen.refreshSoon());
    }
  }

  /** The id of the chosen button. */
  get curId(): number | undefined {
    return this.#chosen?.id;
  }

  /** Shows the page of this id, or the first one that there is. */
  open(id?: number): void {
    const { screen } = this;
    // The page that a screen above has taken comes back when that closes.
    screen.listen(screen.myParent, 'childRemoved', () => screen.refreshSoon());
    this.#open(id);
  }

  /** Lets every page be opened by its view id before its button is tapped. */
  registerAll(): void {
    for (const { page } of this.source.entries()) if (page) this.#register(page);
  }

  /** Shows the buttons anew, and the page that is due if that isn't there. */
  refresh(): void {
    const { curId, screen } = this;
    const entries = this.source.entries(curId);
    const due = this.#dueAmong(entries, curId);
    if (due && this.#isSettled(due)) this.#draw(entries);
    else this.#show(entries, due);
    if (screen.overLb) screen.overLb.visible = this.#isEmpty && this.#isOver;
  }

  get #isEmpty(): boolean {
    return !this.screen.contentGp.children.length;
  }

  get #isOver(): boolean {
    return this.curId !== undefined && this.source.isOver?.(this.curId) === true;
  }

  /** The button whose page must show when this id is asked for or chosen: its own, or else the first with a page. */
  #dueAmong(entries: readonly StripEntry[], id?: number): StripEntry | undefined {
    return entries.find((entry) => entry.id === id) ?? entries.find(({ page }) => page) ?? entries[0];
  }

  /** Whether nothing needs to open: the page that is due is there, or has a reason not to be. */
  #isSettled({ id, page }: StripEntry): boolean {
    const chosen = this.#chosen;
    if (!chosen) return false;
    if (id !== chosen.id) return !this.#isEmpty;
    if (page?.viewId !== chosen.page?.viewId) return false;
    return !this.#isEmpty || this.#isOver || this.#brokenId === id || this.#isCovered;
  }

  /** A screen above may have taken the page: some events share theirs. */
  get #isCovered(): boolean {
    return this.screen.myParent.children.at(-1) !== this.screen;
  }

  /** A page may also be opened by its view id; then its button is the chosen one. */
  #follow(page: Container): void {
    const viewId = App.ViewManager.viewIdOf(page);
    if (viewId === undefined || viewId === this.#chosen?.page?.viewId) return;
    const entries = this.source.entries(this.curId);
    const entry = entries.find((one) => one.page?.viewId === viewId);
    if (!entry) return;
    this.#chosen = entry;
    this.#draw(entries);
  }

  #open(id?: number): void {
    const entries = this.source.entries(id);
    this.#show(entries, this.#dueAmong(entries, id));
  }

  #show(entries: readonly StripEntry[], due: StripEntry | undefined): void {
    const { screen } = this;
    this.#closePage();
    this.#chosen = due;
    if (!due) {
      App.ViewManager.closeView(screen);
      return;
    }
    this.#draw(entries);
    const place = entries.indexOf(due);
    if (place === 0) screen.stripScr.scrollX = 0;
    revealCell(screen.stripScr, screen.stripList, place);
    this.#openPage(due);
    this.#brokenId = this.#isEmpty && !this.#isOver ? due.id : undefined;
  }

  #draw(entries: readonly StripEntry[]): void {
    const { curId, screen, source } = this;
    if (curId !== undefined) source.look?.(curId);
    screen.stripList.items = entries.map(
      ({ isLit, ...entry }, index): StripButton => ({
        ...entry,
        isSelect: entry.id === curId,
        isLast: index === entries.length - 1,
        count: entries.length,
        effect: isLit(),
      }),
    );
  }

  #openPage({ page, args = [] }: StripEntry): void {
    if (!page) {
      toast(NOT_OPEN);
      return;
    }
    this.#register(page);
    App.ViewManager.open(page.viewId, ...args);
  }

  #register({ viewId, view }: NonNullable<StripEntry['page']>): void {
    const ownId = App.ViewManager.viewIdOf(this.screen)!;
    App.ViewManager.registerSub(ownId, viewId, view as unknown as ViewClass, this.screen.contentGp);
  }

  #closePage(): void {
    for (const page of App.ViewManager.openViews) {
      if (page.myParent === this.screen.contentGp) App.ViewManager.closeView(page);
    }
  }
}
