import type { Container } from 'pixi.js';
import type { ItemTap, List } from '@/engine/ui/List';
import type { Scroller } from '@/engine/ui/Scroller';
import { App } from '@/framework/App';
import { toast } from '@/framework/toast';
import type { BaseView } from '@/framework/view/BaseView';
import type { ViewClass } from '@/framework/view/ViewManager';
import { leaveGame } from '../leaveGame';
import { revealCell } from '../list/revealCell';
import { ScrollArrows } from '../list/ScrollArrows';
import { bringsWhole } from './ActivityBaseModel';
import type { ActivityView } from './activities';

const NOT_BUILT = 3336;

/** A button of a strip with the page behind it. */
export interface StripEntry {
  /** What the strip knows it by. */
  id: number;
  name: string;
  icon?: string;
  /** The skeleton that plays on it while it is lit, in place of a red dot. */
  glow?: string | undefined;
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
  /** The buttons that there are now; without any the screen closes. */
  entries(): readonly StripEntry[];
  /** Whether the page must give way to the first one; without this, when its button is gone. */
  isGone?(id: number): boolean;
  /** Whether the time of its event is over, with which the page may have closed. */
  isOver?(id: number): boolean;
  /** The player looks at the page. */
  look?(id: number): void;
}

/** A row of buttons and below it the page of the one that is chosen. The screen opens and refreshes it. */
export class PageStrip {
  /** The chosen button. */
  curId: number | undefined;
  /** The view id of its page. */
  #pageId: number | undefined;
  #isReturning = false;
  /** An event has begun anew since the buttons were drawn. */
  #isNewRun = false;

  constructor(
    private readonly screen: StripScreen,
    private readonly source: StripSource,
  ) {
    new ScrollArrows(screen.stripScr, screen.stripList).isShown = true;
    screen.stripList.on('itemtap', ({ item }: ItemTap) => {
      const { id } = item as StripButton;
      if (id !== this.curId) leaveGame(() => this.select(id));
    });
    screen.contentGp.on('childAdded', (page: Container) => this.#follow(page));
    for (const change of ['childAdded', 'childRemoved'] as const) {
      screen.contentGp.on(change, () => this.#showEnd());
    }
    screen.contentGp.on('childRemoved', () => this.#isReturning || screen.after(0, () => this.#return()));
  }

  /** Shows the page of this id, or the first one that there is. */
  open(id?: number): void {
    this.#closePage();
    this.curId = id;
    this.#show(this.source.entries(), true);
  }

  /** Lets every page be opened by its view id before its button is tapped. */
  registerAll(): void {
    for (const { page } of this.source.entries()) if (page) this.#register(page);
  }

  select(id: number): void {
    if (id !== this.curId) this.open(id);
  }

  /** Takes the id of a change that the screen hears of: a page that has closed with its event comes back for a new run. */
  hear(changeId = 0): void {
    if (bringsWhole(changeId)) this.#isNewRun = true;
  }

  /** Shows the buttons anew, and another page if the one shown is gone. */
  refresh(): void {
    const { curId } = this;
    const entries = this.source.entries();
    const chosen = entries.find(({ id }) => id === curId);
    const comesBack = this.#isNewRun && this.#isEmpty && !this.#isOver;
    this.#isNewRun = false;
    if (curId !== undefined && (this.source.isGone?.(curId) ?? !chosen)) this.open();
    else if (chosen && (chosen.page?.viewId !== this.#pageId || comesBack)) this.open(curId);
    else this.#show(entries, false);
  }

  get #isEmpty(): boolean {
    return !this.screen.contentGp.children.length;
  }

  get #isOver(): boolean {
    return this.curId !== undefined && this.source.isOver?.(this.curId) === true;
  }

  #showEnd(): void {
    const { overLb } = this.screen;
    if (overLb) overLb.visible = this.#isEmpty && this.#isOver;
  }

  /**
   * A page that has closed to lead elsewhere, as to the store or a popup, is there again when the player comes back. Some
   * events share their pages: one that a screen above has taken comes back when it closes there.
   */
  #return(wasTaken = false): void {
    const { screen } = this;
    if (!this.#isEmpty || this.#isOver || this.#pageId === undefined) return;
    const isCovered = screen.myParent.children.at(-1) !== screen;
    const taken = App.ViewManager.getOpenView(this.#pageId);
    if (isCovered && taken) {
      screen.listen(taken, 'removed', () => screen.after(0, () => this.#return(true)));
      return;
    }
    const hasLedElsewhere = wasTaken || isCovered || App.ViewManager.openViews.at(-1) !== screen;
    if (!hasLedElsewhere) return;
    // One that won't stay is left alone.
    this.#isReturning = true;
    try {
      this.open(this.curId);
    } finally {
      this.#isReturning = false;
    }
  }

  /** A page may also be opened by its view id; then its button is the chosen one. */
  #follow(page: Container): void {
    const viewId = App.ViewManager.viewIdOf(page);
    if (viewId === undefined || viewId === this.#pageId) return;
    const entries = this.source.entries();
    const entry = entries.find((one) => one.page?.viewId === viewId);
    if (!entry) return;
    this.curId = entry.id;
    this.#pageId = viewId;
    this.#show(entries, false);
  }

  #show(entries: readonly StripEntry[], opensPage: boolean): void {
    const { source, screen } = this;
    if (!entries.length) {
      App.ViewManager.closeView(screen);
      return;
    }
    if (opensPage && !entries.some(({ id }) => id === this.curId)) {
      this.curId = (entries.find(({ page }) => page) ?? entries[0]!).id;
      screen.stripScr.scrollX = 0;
    }
    source.look?.(this.curId!);
    screen.stripList.items = entries.map(
      ({ isLit, ...entry }, index): StripButton => ({
        ...entry,
        isSelect: entry.id === this.curId,
        isLast: index === entries.length - 1,
        count: entries.length,
        effect: isLit(),
      }),
    );
    if (!opensPage) return;
    const index = entries.findIndex(({ id }) => id === this.curId);
    revealCell(screen.stripScr, screen.stripList, index);
    this.#openPage(entries[index]!);
  }

  #openPage({ page, args = [] }: StripEntry): void {
    this.#pageId = page?.viewId;
    if (!page) {
      toast(NOT_BUILT);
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
