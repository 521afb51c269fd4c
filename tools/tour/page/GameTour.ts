import type { Container } from 'pixi.js';
import { gatedViews } from '@/common/AvatarUtil';
import { gates } from '@/common/gates';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { PlainButton } from '@/engine/ui/PlainButton';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseView } from '@/framework/view/BaseView';
import { LayerManager } from '@/framework/view/layers';
import { SceneConsts } from '@/framework/view/SceneManager';
import type { TourPage, TourScreen } from '../TourPage';
import type { Client } from './Client';
import { coverOf, drag, type Target, tap, targetsIn } from './Finger';
import type { Leftovers } from './Leftovers';
import type { Notes } from './Notes';
import { nameOf } from './names';
import { jumpOwners, screenOwners } from './owners';
import { smallTextsIn } from './smallTexts';
import { awaited, draw, paint, pass } from './time';
import { allVisits, type Visit } from './visits';
import { holesIn } from './watch';

/** What would end the visit: leaving the game, the account or the server. */
const UNTOUCHED = ['accountBtn', 'serverBtn'];

/** Game time in which a screen comes to rest after opening, after a tap and after closing; it outlasts `strayTaps`. */
const OPENING = 1000;
const TAPPING = 400;
const CLOSING = 6000;
/** How much longer some take until all of them is seen, while others still stay. */
const PAINTING = 400;

const MOST_TAPS = 100;

/** The way to the home scene, which all visits take. What goes wrong there is told once. */
const START: Visit = { module: 'start', id: 'HomeScene', openings: [] };

/** Lets the tour open the screens of the game, each as a new player at home. */
export class GameTour implements TourPage {
  readonly screens: Visit[] = [START, ...allVisits()];
  #visit = START;
  /** The screens of the home scene, and what is running there. */
  #home: ReadonlySet<BaseView> = new Set();
  #running: ReturnType<Leftovers['running']> = new Map();
  #scene: number | undefined;
  #players = 0;
  /** The broken labels that this visit has named. */
  readonly #holes = new Set<string>();

  constructor(
    private readonly client: Client,
    private readonly notes: Notes,
    private readonly leftovers: Leftovers,
    private readonly account: string,
  ) {}

  async open({ module, id }: TourScreen): Promise<void> {
    this.#visit = this.screens.find((screen) => screen.module === module && screen.id === id)!;
    this.notes.doing = 'entering the game';
    await this.#enter();
    if (this.#visit === START) return;
    this.notes.take();
    this.#holes.clear();
    this.notes.doing = 'opening';
    const viewId = viewIdOf(this.#visit);
    if (viewId && gatedViews.has(viewId) && !gates.has(viewId)) {
      this.notes.add('AvatarUtil asks for its gate and `gates` has none, so it is open to every level');
    }
    await this.#open();
  }

  async tapAll(): Promise<void> {
    const seen = new Map<string, Target>();
    const tapped = new Set<string>();
    for (let taps = 0; taps < MOST_TAPS; taps++) {
      let targets = this.#targets();
      // Some are gone since another tab was chosen, or since the screen has closed.
      const isMissing = [...seen.keys()].some((way) => !tapped.has(way));
      if (isMissing && !targets.some(({ way }) => !tapped.has(way))) {
        this.#closeAllBut();
        await this.#open();
        targets = this.#targets();
        for (const way of seen.keys()) if (!targets.some((target) => target.way === way)) tapped.add(way);
      }
      const waiting = targets.filter(({ way }) => !tapped.has(way));
      // What the last tap has brought may go with the next one.
      const next = waiting.find(({ way }) => !seen.has(way)) ?? waiting[0];
      if (!next) return;
      for (const target of targets) seen.set(target.way, target);
      tapped.add(next.way);
      await this.#tap(next);
    }
  }

  async close(): Promise<void> {
    await this.#jump();
    this.notes.doing = 'closing';
    this.#closeAllBut();
    // A draw that is cut short shows its result after its screen has gone.
    await pass(TAPPING);
    this.#closeAllBut();
    await pass(CLOSING);
    draw();
    // Banners that wait their turn take longer, yet end by themselves.
    if (this.leftovers.since(this.#running).length) await pass(CLOSING);
    for (const line of this.leftovers.since(this.#running)) this.notes.add(line);
    this.notes.doing = '';
  }

  async paint(): Promise<void> {
    await pass(PAINTING);
    paint();
  }

  remarks(): string[] {
    const screen = this.#screen;
    return screen ? smallTextsIn(screen) : [];
  }

  problems(): string[] {
    if (awaited.size) this.notes.add(`still waits for ${[...awaited.values()].join(', ')}`);
    return this.notes.take();
  }

  get #screen(): BaseView | undefined {
    const viewId = viewIdOf(this.#visit);
    return viewId === undefined ? undefined : App.ViewManager.getOpenView(viewId);
  }

  /** Whether a popup has come up over the screen by itself, as at the end of a walk that an earlier tap began. */
  get #isInterrupted(): boolean {
    const views = [...App.ViewManager.openViews];
    const later = views.slice(views.indexOf(this.#screen!) + 1);
    return later.some(({ myParent }) => myParent === LayerManager.UI_Popup);
  }

  async #enter(): Promise<void> {
    const account = `${this.account}-${++this.#players}`;
    const { module, place } = this.#visit;
    if (place !== undefined)
      await fetch(`/sandbox/given?${new URLSearchParams({ account, module, visit: String(place) })}`);
    await this.client.change(account);
    await pass(OPENING);
    this.#scene = App.SceneManager.getCurrScene();
    // What greets the player stands in the way.
    const { GAME, FIXED_UI } = LayerManager;
    const isHome = ({ myParent }: BaseView) => myParent === GAME || myParent === FIXED_UI;
    this.#home = new Set(App.ViewManager.openViews.filter(isHome));
    this.#closeAllBut();
    await pass(CLOSING);
    this.#running = this.leftovers.running();
  }

  async #open(): Promise<void> {
    for (const [view, ...parameters] of this.#visit.openings) {
      if (!App.ViewManager.isOpen(ViewConst[view])) App.ViewManager.open(ViewConst[view], ...parameters);
      await pass(OPENING);
    }
    draw();
    const screen = this.#screen;
    if (!screen) this.notes.add('the screen is not there');
    else if (!screen.getBounds().width) this.notes.add('the screen is empty');
    else this.#readLabels();
  }

  /** Reads the screen, and what has opened or risen above it. */
  #readLabels(): void {
    const screens = App.ViewManager.openViews.filter(
      (view) => view === this.#screen || !this.#home.has(view),
    );
    for (const hole of [...screens, LayerManager.UI_Tips].flatMap(holesIn)) {
      if (!this.#holes.has(hole)) this.notes.add(hole);
      this.#holes.add(hole);
    }
  }

  /**
   * Takes the jumps by which tables lead to the screen. Those that a function makes may lead anywhere; they are taken
   * with the first screen of their module.
   */
  async #jump(): Promise<void> {
    const owners = screenOwners();
    const ownerOf = (visit: Visit) => owners.get(viewIdOf(visit) ?? 0);
    const owner = ownerOf(this.#visit);
    const isFirst = this.screens.find((visit) => ownerOf(visit) === owner) === this.#visit;
    for (const [jumpId, target] of ViewMapUtils.jumps) {
      const isOfModule = isFirst && jumpOwners.get(jumpId) === owner;
      if (typeof target === 'number' ? target !== viewIdOf(this.#visit) : !isOfModule) continue;
      this.notes.doing = `jumping to ${jumpId}`;
      this.#closeAllBut();
      ViewMapUtils.jumpToDlg(jumpId);
      await pass(OPENING);
      draw();
      this.#readLabels();
    }
  }

  #targets(): Target[] {
    const screen = this.#screen;
    return screen ? targetsIn(screen).filter(({ object }) => !UNTOUCHED.includes(nameOf(object))) : [];
  }

  async #tap({ way, object, isDragged }: Target): Promise<void> {
    const name = way
      .replace(/:drag$/, '')
      .split('/')
      .filter(Boolean)
      .slice(-2)
      .join(' ');
    this.notes.doing = `${isDragged ? 'dragging' : 'tapping'} ${name}`;
    if (isDragged) await drag(object);
    else if (!(await tap(object))) {
      if (this.#isInterrupted) this.#closeAllBut(this.#screen);
      // What lies around a window is often covered by it, a button never should be.
      else if (object instanceof PlainButton)
        this.notes.add(`no finger can reach it, it meets ${coverOf(object)}`);
      return;
    }
    await pass(TAPPING);
    draw();
    this.#readLabels();
    const scene = App.SceneManager.getCurrScene();
    // A newcomer comes home at last; nobody else goes anywhere.
    if (scene !== this.#scene && scene !== SceneConsts.HOME) {
      this.notes.add(
        'ends the game; if it must, its name belongs to UNTOUCHED in tools/tour/page/GameTour.ts',
      );
    }
    if (scene !== this.#scene) await this.#enter();
    this.#closeAllBut(this.#screen);
    await pass(TAPPING);
  }

  /** Closes all that is open above the home scene, save for a screen with those around and inside it. */
  #closeAllBut(kept?: Container): void {
    for (const view of [...App.ViewManager.openViews].reverse()) {
      if (!this.#home.has(view) && !(kept && (holds(kept, view) || holds(view, kept))))
        App.ViewManager.closeView(view);
    }
  }
}

function viewIdOf({ openings }: Visit): number | undefined {
  const [view] = openings.at(-1) ?? [];
  return view && ViewConst[view];
}

function holds(outer: Container, inner: Container): boolean {
  for (let at: Container | null = inner; at; at = at.parent) if (at === outer) return true;
  return false;
}
