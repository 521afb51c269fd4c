import type { Container } from 'pixi.js';
import { guard } from '@/engine/guard';
import { stage } from '@/engine/Stage';
import type { Component } from '@/engine/ui/Component';
import { whenWhole } from '@/engine/ui/comeWhole';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { BaseClass } from '../BaseClass';
import { ViewConst, type ViewName, viewName } from '../ids/ViewConst';
import type { BaseController } from '../module/BaseController';
import type { BaseModel } from '../module/BaseModel';
import { byItself } from '../module/byItself';
import type { ViewEntry } from '../module/ViewRegistry';
import { MessageCenter } from '../net/MessageCenter';
import { SocketConst } from '../net/SocketConst';
import type { BaseView } from './BaseView';
import { LayerManager } from './layers';
import { NothingToShow } from './NothingToShow';
import type { OpenArguments, OutcomeOf } from './screenTypes';

export type ViewClass = new (controller: BaseController, parent: Container) => BaseView;

interface Registration {
  view: ViewClass;
  controller: BaseController;
  layer: Container;
  kept: boolean;
}

interface SubRegistration extends Registration {
  parentId: number;
}

/** The layers of what fills the stage. */
const PAGES: readonly Container[] = [LayerManager.GAME, LayerManager.UI_Main];

/** Screens that kept opening each other would never end. */
const CLOSING_ROUNDS = 5;

/** Opens and closes screens by view id: a new object at every opening, unless the screen is kept. */
export class ViewManager extends BaseClass {
  readonly #registrations = new Map<number, Registration>();
  readonly #subs = new Map<number, SubRegistration>();
  readonly #open = new Map<number, BaseView>();
  /** Kept screens with the state that they were made for: another account gets new ones. */
  readonly #kept = new Map<number, { screen: BaseView; model: BaseModel | undefined }>();
  /** Who waits for the answer of an open screen. */
  readonly #prompts = new Map<number, (outcome: unknown) => void>();
  #fullDialogs: BaseView[] = [];

  constructor() {
    super();
    MessageCenter.getInstance().addListener(SocketConst.GAME_RETURN, this.#comeBack, this);
  }

  register(entry: ViewEntry): void {
    const viewId = ViewConst[entry.name as ViewName];
    if (viewId === undefined) throw new Error(`"${entry.name}" is missing in ViewConst`);
    if (this.#registrations.has(viewId)) throw new Error(`"${entry.name}" is registered twice`);
    const { controller, layer, kept = false } = entry;
    this.#registrations.set(viewId, { view: entry.view as unknown as ViewClass, controller, layer, kept });
  }

  /**
   * Enters a screen that shows inside a container of its parent. It holds until the parent closes, and goes before
   * what `register` says of the same view id. It belongs to its parent's module unless another `owner` is named.
   */
  registerSub(
    parentId: number,
    viewId: number,
    view: ViewClass,
    container: Container,
    owner?: BaseController,
  ): void {
    const parent = this.#find(parentId);
    if (!parent) throw new Error(`no screen ${nameOf(parentId)} to hold ${nameOf(viewId)}`);
    const controller = owner ?? parent.controller;
    this.#subs.set(viewId, { view, controller, layer: container, kept: false, parentId });
  }

  isRegistered(viewId: number): boolean {
    return this.#find(viewId) !== undefined;
  }

  /** The view ids of the registered screens with the controller ids of their modules, for tools that walk them. */
  get registered(): ReadonlyMap<number, number> {
    return new Map([...this.#registrations].map(([viewId, { controller }]) => [viewId, controller.id]));
  }

  /**
   * Opens the screen and returns it; one that is open gets the new arguments and comes to the top. The compiler checks
   * them against the screen's own `open`. One that throws while it is made or opened is gone, and costs nobody else anything.
   */
  open<Id extends number>(viewId: Id, ...args: OpenArguments<Id>): BaseView | undefined {
    const registration = this.#find(viewId);
    if (!registration) {
      console.warn(`no screen is registered as ${nameOf(viewId)}`);
      return undefined;
    }
    this.#answer(viewId, undefined);
    try {
      let screen = this.#open.get(viewId);
      if (screen?.myParent === registration.layer) screen.topView();
      else {
        if (screen) this.close(viewId);
        screen = this.#make(viewId, registration);
      }
      const opened = screen;
      strayTaps.screenOpened(opened, opened.isSolid && !this.#subs.has(viewId));
      opened.noting(() => opened.open(...args));
      if (opened.isShow()) guard(() => opened.refresh());
      return opened;
    } catch (error) {
      // A theme that doesn't belong to this client may lack what the screen needs.
      if (!(error instanceof NothingToShow))
        console.error(`${nameOf(viewId)} can't be opened with ${skinOf(registration)}:`, error);
      this.#kept.delete(viewId);
      guard(() => this.close(viewId));
      return undefined;
    }
  }

  /**
   * Opens a popup and resolves to what it closes with; see `closeWith` of `BaseView`. Undefined when it is closed without
   * an answer, or opened for another question.
   */
  prompt<Id extends number>(viewId: Id, ...args: OpenArguments<Id>): Promise<OutcomeOf<Id>>;
  prompt(viewId: number, ...args: unknown[]): Promise<unknown> {
    const screen = this.open(viewId, ...args);
    if (!screen?.isShow()) return Promise.resolve(screen?.outcome);
    return new Promise((resolve) => this.#prompts.set(viewId, resolve));
  }

  close(viewId: number, ...args: unknown[]): void {
    const screen = this.#open.get(viewId);
    if (!screen) return;
    this.#open.delete(viewId);
    this.#answer(viewId, screen.outcome);
    // Quick taps may lead back from page to page, but mustn't press what else comes to light.
    const leadsBack = this.#fullDialogs.includes(screen) && LayerManager.UI_Main.children.length > 1;
    if (!(leadsBack && strayTaps.isTapping) && !this.#isCovered(screen)) strayTaps.screenCloses(screen);
    this.#closeSubsOf(viewId);
    try {
      screen.close(...args);
    } finally {
      // Whatever a screen does wrong while closing, it must not stay on the stage.
      screen.removeFromParent();
      screen.destory();
    }
  }

  closeView(screen: Container): void {
    const viewId = this.viewIdOf(screen);
    if (viewId !== undefined) this.close(viewId);
  }

  viewIdOf(screen: Container): number | undefined {
    for (const [viewId, open] of this.#open) if (open === screen) return viewId;
    return undefined;
  }

  getOpenView<View extends BaseView = BaseView>(viewId: number): View | undefined {
    return this.#open.get(viewId) as View | undefined;
  }

  isOpen(viewId: number): boolean {
    return this.#open.has(viewId);
  }

  /** The view ids of the open screens, the first opened first. */
  get openIds(): number[] {
    return [...this.#open.keys()];
  }

  /** The open screens, the first opened first. */
  get openViews(): readonly BaseView[] {
    return [...this.#open.values()];
  }

  /** Draws now what would be drawn before the next frame. */
  refreshDue(): void {
    for (const screen of this.openViews) guard(() => screen.refreshIfDue());
  }

  /** The topmost full screen or dialog, whatever popups lie above it. */
  get mainScreen(): Container | undefined {
    return LayerManager.UI_Main.children.at(-1);
  }

  /** Whether a screen is the main one, so that nothing but popups covers it. */
  isMainScreen(viewId: number): boolean {
    return this.isOpen(viewId) && this.#open.get(viewId) === this.mainScreen;
  }

  /** Closes the full screens and dialogs, so that the next one stands alone above the home scene. */
  closeScenceUi(): void {
    const layers: Container[] = [LayerManager.UI_Main, LayerManager.UI_Popup];
    this.#closeEach((screen) => layers.includes(screen.myParent));
  }

  /** Closes all screens, and those that open as others close, such as the result of a battle. */
  closeAll(): void {
    for (let round = 0; this.#open.size && round < CLOSING_ROUNDS; round++) this.#closeEach(() => true);
  }

  /** Screens with the full-screen frame enter themselves here, so that an event can change all their frames. */
  addFullDlg(screen: BaseView): void {
    if (!this.#fullDialogs.includes(screen)) this.#fullDialogs.push(screen);
  }
  removeFullDlg(screen: BaseView): void {
    this.#fullDialogs = this.#fullDialogs.filter((entry) => entry !== screen);
  }
  getFullDlg(): readonly BaseView[] {
    return this.#fullDialogs;
  }
  fullDlgReset(): void {
    this.#fullDialogs = [];
  }

  #make(viewId: number, { view, controller, layer, kept }: Registration): BaseView {
    if (this.#subs.has(viewId)) this.#closeEach((other) => other.myParent === layer);
    const { model } = controller;
    const held = this.#kept.get(viewId);
    const screen = held && held.model === model ? held.screen : new view(controller, layer);
    if (kept) this.#kept.set(viewId, { screen, model });
    this.#open.set(viewId, screen);
    screen.addToParent();
    screen.create();
    // The page before stays in sight until this one is whole, though it may have closed.
    if (PAGES.includes(layer)) whenWhole(screen, stage.keepPicture());
    return screen;
  }

  #comeBack(): void {
    for (const screen of this.openViews) if (screen.isShow()) guard(() => byItself(() => screen.comeBack()));
  }

  #answer(viewId: number, outcome: unknown): void {
    this.#prompts.get(viewId)?.(outcome);
    this.#prompts.delete(viewId);
  }

  #find(viewId: number): Registration | undefined {
    return this.#subs.get(viewId) ?? this.#registrations.get(viewId);
  }

  /** Whether taps meet another screen above this one, or the one that it is a part of. */
  #isCovered(screen: BaseView): boolean {
    const stack = Object.values(LayerManager).flatMap(({ children }) => children);
    const above = stack.slice(stack.indexOf(screen) + 1);
    return this.openViews.some((other) => above.includes(other) && other.isSolid);
  }

  /** One that throws while closing is logged; the others, and whatever comes after them, don't suffer for it. */
  #closeEach(isMeant: (screen: BaseView) => boolean): void {
    for (const [viewId, screen] of [...this.#open]) if (isMeant(screen)) guard(() => this.close(viewId));
  }

  #closeSubsOf(parentId: number): void {
    for (const [viewId, sub] of [...this.#subs]) {
      if (sub.parentId !== parentId) continue;
      if (this.#open.get(viewId)?.myParent === sub.layer) guard(() => this.close(viewId));
      this.#subs.delete(viewId);
    }
  }
}

function skinOf({ view }: Registration): string {
  return (view as unknown as typeof Component).skin || 'no skin';
}

function nameOf(viewId: number): string {
  return viewName(viewId) ?? `view ${viewId}`;
}
