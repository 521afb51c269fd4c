import type { Group } from '@/engine/ui/Group';
import type { ItemTap, List } from '@/engine/ui/List';
import { App } from '@/framework/App';
import type { BaseModel } from '@/framework/module/BaseModel';
import { services } from '@/framework/services';
import { BaseView } from '@/framework/view/BaseView';
import type { ViewClass } from '@/framework/view/ViewManager';
import type { FullDlg } from '../frame/FullDlg';
import { findGate, type Gate, passes } from '../gates';
import { GrowthPage } from './GrowthPage';
import type { HeroLook, HeroStage } from './HeroStage';
import type { PageTabData } from './PageTab';
import type { SlotData } from './SlotIcon';
import type { SlotList } from './SlotList';
import { richOf, type Wording } from './wording';

/** One page of a host. */
export interface PageRow extends Pick<PageTabData, 'caption' | 'pictures' | 'isRed'> {
  /** Its view id and its class. */
  id: number;
  view: ViewClass;
  /** The module whose state the page shows, where that isn't the host's. */
  module?: number;
  /** The picture of the frame's title while the page is shown. */
  title?: string;
  /** What the page asks before it opens; else what `gates` says of its view id. */
  gate?: Gate;
  /** Why it can't be opened for the chosen thing. */
  blocked?: Wording | false | undefined;
}

/** One of the things to choose from. */
export interface Thing extends SlotData {
  id: number;
}

/**
 * A full screen with tabs and the page of the chosen one. A subclass lists its `pages`, and where these show one of
 * several things, its `things` and the `hero`. All are asked at every refresh, so they tell how things are now.
 */
export class TabHost<Model extends BaseModel = BaseModel, Subject = number> extends BaseView<Model> {
  /** The view id of the page shown. */
  pageId: number | undefined;
  /** The id of the thing that the pages show; they get it as their argument. */
  chosen: number | undefined;
  /** Whether it begins with the first page on which something waits, where none is named. */
  protected readonly opensAtLight: boolean = false;
  /** What the host was opened for. Where that is a record instead of an id, the pages get it as their argument. */
  protected subject: Subject | undefined;
  declare readonly tabList: List;
  declare readonly contentGp: Group;
  /** The frame's title before a page brought its own; it comes back for the pages that bring none. */
  #ownTitle: string | undefined;

  /** Opens a page for a thing; the first of each where none is named. */
  override open(pageId?: number, subject?: Subject): void {
    super.open(pageId, subject);
    this.#closePage();
    this.pageId = pageId;
    this.subject = subject;
    this.chosen = typeof subject === 'number' ? subject : undefined;
    this.#settleThing();
    this.#strip?.reveal(this.things().findIndex(({ id }) => id === this.chosen));
  }

  override refresh(): void {
    this.#settleThing();
    const rows = this.pages();
    const open = rows.filter((page) => isOpen(page));
    const lit = this.opensAtLight ? open.find(({ isRed }) => isRed) : undefined;
    const row = open.find(({ id }) => id === this.pageId) ?? lit ?? open[0];
    if (row?.id !== this.pageId) {
      this.#closePage();
      this.pageId = row?.id;
      // Pages may have different things to choose from.
      this.#settleThing();
    }
    this.tabList.items = rows.map(
      (page): PageTabData => ({ ...page, isSelected: page === row, isLocked: !isOpen(page) }),
    );
    const things = this.things().map((thing) => ({ ...thing, isSelected: thing.id === this.chosen }));
    this.#strip?.show(things, ({ id }) => this.choose(id));
    this.part<HeroStage>('heroStage')?.show(this.hero());
    if (row && !this.page) this.#openPage(row);
  }

  /** The page shown. */
  get page(): BaseView | undefined {
    return App.ViewManager.openViews.find(({ myParent }) => myParent === this.contentGp);
  }

  /** Turns to a page, or tells why not. */
  select(pageId: number): void {
    const row = this.pages().find(({ id }) => id === pageId);
    if (!row || pageId === this.pageId || !isOpen(row, true)) return;
    // A page may have a list of its own to choose from.
    if (this.page instanceof GrowthPage) this.chosen = this.page.chosen || this.chosen;
    this.#closePage();
    this.pageId = pageId;
    this.refresh();
  }

  /** Shows another thing. */
  choose(id: number): void {
    if (id === this.chosen) return;
    this.chosen = id;
    this.#handOver();
    this.refresh();
  }

  protected pages(): readonly PageRow[] {
    return [];
  }

  protected things(): readonly Thing[] {
    return [];
  }

  /** How the chosen thing looks above the pages. */
  protected hero(): HeroLook {
    return {};
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.tabList, 'itemtap', ({ item }: ItemTap<PageRow>) => this.select(item.id));
  }

  get #strip(): SlotList | undefined {
    return this.part('thingList');
  }

  /** A thing that is gone gives way to the first one. */
  #settleThing(): void {
    const things = this.things();
    if (!things[0] || things.some(({ id }) => id === this.chosen)) return;
    this.chosen = things[0].id;
    this.#handOver();
  }

  #handOver(): void {
    const { page, chosen } = this;
    const isShown = this.pages().some((row) => row.id === this.pageId && isOpen(row));
    if (isShown && page instanceof GrowthPage && chosen !== undefined) page.setData(chosen);
    else this.#closePage();
  }

  #openPage({ id, view, module, title }: PageRow): void {
    const screens = App.ViewManager;
    const ownId = screens.viewIdOf(this);
    if (ownId === undefined) return;
    const frame = this.part<FullDlg>('fullDlg');
    if (frame && (title || this.#ownTitle !== undefined)) {
      this.#ownTitle ??= frame.titleImgStr;
      frame.titleImgStr = title ?? this.#ownTitle;
    }
    const controller = module === undefined ? undefined : App.ControllerManager.getController(module);
    screens.registerSub(ownId, id, view, this.contentGp, controller);
    screens.open(id, this.chosen ?? this.subject);
  }

  #closePage(): void {
    this.page?.closeSelf();
  }
}

function isOpen({ id, gate = findGate(id), blocked }: PageRow, tells = false): boolean {
  if (gate && !passes(gate, tells)) return false;
  if (blocked && tells) services.toast(richOf(blocked));
  return !blocked;
}
