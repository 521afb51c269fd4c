import type { Container } from 'pixi.js';
import { RECLUSE } from '@sandbox/account/Accounts';
import { gatedViews } from '@/common/AvatarUtil';
import { gates } from '@/common/gates';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import { CommTabList } from '@/common/tab/CommTabList';
import { TabList } from '@/common/tab/TabList';
import { TabListBtn2 } from '@/common/tab/TabListBtn2';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { stage } from '@/engine/Stage';
import { PlainButton } from '@/engine/ui/PlainButton';
import { App } from '@/framework/App';
import { ViewConst, viewName } from '@/framework/ids/ViewConst';
import type { BaseView } from '@/framework/view/BaseView';
import { LayerManager } from '@/framework/view/layers';
import { SceneConsts } from '@/framework/view/SceneManager';
import type { LookFault, TourPage, TourScreen, Traces } from '../TourPage';
import type { Client } from './Client';
import { coverOf, drag, type Target, tap, targetsIn, unrollLists } from './Finger';
import type { LatePictures } from './LatePictures';
import type { Leftovers } from './Leftovers';
import type { Notes } from './Notes';
import { nameOf } from './names';
import { outlineOf } from './outline';
import { jumpOwners, screenOwners } from './owners';
import { Sights } from './Sights';
import { smallTextsIn } from './smallTexts';
import type { Tracker } from './Tracker';
import { textFaultsIn } from './textFaults';
import { awaited, draw, paint, pass, turn } from './time';
import { allVisits, type Visit } from './visits';
import { BAD_ENDS, type BadEnd } from './Wire';
import { holesIn } from './watch';

/** What would end the visit: leaving the game, the account or the server. */
const UNTOUCHED = ['accountBtn', 'serverBtn'];

/**
 * Game time in which a screen comes to rest after opening, after a tap and after closing. What follows a tap
 * outlasts `strayTaps`, also where the tour has closed a screen since.
 */
const OPENING = 1000;
const TAPPING = 700;
const CLOSING = 6000;
/** How much longer some take until all of them is seen, while others still stay. */
const PAINTING = 400;

/** Game time between two looks at what plays by itself. */
const SCENE = 2500;

/** Game time in which a screen gets over a reply that went wrong; it outlasts the pauses between taps. */
const RECOVERING = 3200;

/** The popups that ask before something is done. */
const QUESTIONS = [ViewConst.CommonTipView, ViewConst.CommonTipNewView];

const MOST_TAPS = 100;
/** What the veteran takes, who leaves nothing out. */
const ALL = 400;

/** The way to the home scene, which all visits take. What goes wrong there is told once. */
const START: Visit = { module: 'start', id: 'HomeScene', openings: [] };

export interface TourOptions {
  account: string;
  /** Every request of a tap or an opening first ends badly, in each way. */
  spoils: boolean;
  /** Names the buttons that do nothing or go before their turn comes. */
  seeksIdle: boolean;
  /** Screens are only looked at, in another window. */
  looks?: boolean;
  /** Texts are longer than the samples, and each is looked at. */
  readsTexts?: boolean;
  /** Holds pictures back until a screen has opened, to see what they move. */
  latePictures?: LatePictures | undefined;
}

/** Lets the tour open the screens of the game, each as a new player at home. */
export class GameTour implements TourPage {
  readonly screens: Visit[] = [START, ...allVisits()];
  #visit = START;
  /** The screens of the home scene, and what is running there. */
  #home: ReadonlySet<BaseView> = new Set();
  #running: ReturnType<Leftovers['running']> = new Map();
  #scene: number | undefined;
  #players = 0;
  /** The last tap opened another screen, so what was asked may have been that one's business. */
  #hasLedOn = false;
  /** The broken labels that this visit has named. */
  readonly #holes = new Set<string>();
  #lookFaults: LookFault[] = [];
  #sights = new Sights();
  #tapsLeft = 0;
  /** How often it has looked at what plays by itself. */
  #scenes = 0;
  /** Whether questions are answered with yes. */
  #agrees = false;

  constructor(
    private readonly client: Client,
    private readonly notes: Notes,
    private readonly leftovers: Leftovers,
    private readonly tracker: Tracker,
    private readonly options: TourOptions,
  ) {}

  get requests(): string[] {
    return this.tracker.wire.requests;
  }

  async open({ module, id }: TourScreen): Promise<void> {
    const last = this.#visit;
    this.#visit = this.screens.find((screen) => screen.module === module && screen.id === id)!;
    this.notes.doing = 'entering the game';
    this.tracker.begin();
    this.#sights = new Sights();
    this.#scenes = 0;
    this.#tapsLeft = this.#takesAll ? ALL : MOST_TAPS;
    this.#agrees = this.#takesAll || this.options.spoils || this.options.seeksIdle;
    // Who only looked at screens can go on to the next, unless one of them needs a player of its own.
    const isSame = this.#onlyLooks && this.#home.size && last.place === undefined;
    if (!isSame || this.#visit.place !== undefined) await this.#enter();
    if (this.#visit === START) return;
    this.options.latePictures?.hold();
    this.tracker.begin();
    this.notes.take();
    this.#holes.clear();
    this.notes.doing = 'opening';
    const viewId = viewIdOf(this.#visit);
    if (viewId && gatedViews.has(viewId) && !gates.has(viewId)) {
      this.notes.add('AvatarUtil asks for its gate and `gates` has none, so it is open to every level');
    }
    if (this.options.spoils) await this.#openBadly();
    await this.#open();
    const { latePictures } = this.options;
    if (latePictures) this.#lookFaults.push(...(await latePictures.release(this.#shownScreens)));
  }

  async tapNext(): Promise<boolean> {
    if (this.#visit.plays) return this.#watch(this.#visit.plays);
    if (this.#onlyLooks) {
      await this.#turnPages();
      return false;
    }
    const next = this.#tapsLeft-- > 0 ? await this.#next() : undefined;
    if (!next) return this.#returnToQuestions();
    this.#sights.tap(next);
    await this.#try(next);
    return true;
  }

  traces(): Traces {
    return this.tracker.traces;
  }

  async close(): Promise<void> {
    if (!this.#onlyLooks) await this.#jump();
    this.notes.doing = 'closing';
    this.#closeAllBut();
    if (this.#onlyLooks) return pass(TAPPING);
    // A draw or a game that is cut short shows its result after its screen has gone.
    for (const time of [TAPPING, CLOSING]) {
      await pass(time);
      this.#closeAllBut();
    }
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

  lookFaults(): LookFault[] {
    return this.#lookFaults.splice(0);
  }

  problems(): string[] {
    if (awaited.size) this.notes.add(`still waits for ${[...awaited.values()].join(', ')}`);
    return this.notes.take();
  }

  get #screen(): BaseView | undefined {
    const viewId = viewIdOf(this.#visit);
    return viewId === undefined ? undefined : App.ViewManager.getOpenView(viewId);
  }

  /** Whether the tour is about how screens look, with other texts and pictures. */
  get #onlyLooks(): boolean {
    return Boolean(this.options.looks || this.options.readsTexts || this.options.latePictures);
  }

  /** The veteran comes for the ways that a newcomer doesn't see. */
  get #takesAll(): boolean {
    return this.options.account.startsWith(RECLUSE);
  }

  async #enter(): Promise<void> {
    const account = `${this.options.account}-${++this.#players}`;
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
    // Touches are found by what was drawn last.
    draw();
    this.#running = this.leftovers.running();
  }

  async #open(): Promise<void> {
    await this.#show();
    // One that closes by itself has done so since its replies were spoiled.
    if (!this.#screen && this.options.spoils) await this.#show();
    this.#check();
  }

  #check(): void {
    const screen = this.#screen;
    if (!screen) this.notes.add('the screen is not there');
    else if (!screen.getBounds().width) this.notes.add('the screen is empty');
    else this.#readLabels();
  }

  /** Starts what the button promises, if it takes one, then looks at it from time to time; false when it is over. */
  async #watch(button: string | true): Promise<boolean> {
    const scene = this.#scenes++;
    this.notes.doing = `watching scene ${scene}`;
    if (!scene && button !== true) {
      const start = this.#targets().find(({ object }) => nameOf(object) === button);
      if (!start || !(await tap(start.object))) this.notes.add(`no finger can reach ${button}`);
    }
    await pass(SCENE);
    if (!this.#screen) return false;
    draw();
    this.#readLabels();
    paint();
    await window.keepPicture(`scene${String(scene).padStart(2, '0')}`);
    return true;
  }

  async #next(): Promise<Target | undefined> {
    const sights = this.#sights;
    let targets = this.#targets();
    sights.see(targets);
    if (!sights.hasNew(targets) && sights.waiting.length) targets = await this.#findAgain(sights);
    // What came last goes with the next tab. The quick tour taps something of it first, the others all of it.
    const next = sights.next(targets, this.#agrees);
    if (next) return next;
    const { idle = {} } = this.#visit;
    const isMeant = (button: string) => button.split(' ').some((word) => word in idle);
    this.tracker.missed = sights.missedButtons.filter((button) => !isMeant(button));
    return undefined;
  }

  /** Yes may end what else there is to tap, so it is said when the rest is done; false where nothing was asked. */
  async #returnToQuestions(): Promise<boolean> {
    if (this.#agrees || !this.#sights.repeatQuestions()) return false;
    this.#agrees = true;
    this.#tapsLeft = MOST_TAPS;
    // What the last tap began, such as a fight, may cover the buttons until it is over.
    await pass(CLOSING);
    await this.#comeBack();
    return true;
  }

  /**
   * Seeks what was there and hasn't been tapped: it has gone with its tab or with the screen, for a while, or for good.
   * Gives all that is there then.
   */
  async #findAgain(sights: Sights): Promise<Target[]> {
    const isFound = () => sights.hasNew(this.#targets());
    // What a tap has ended, such as a stay in a tower, doesn't go on.
    const isOver = !this.#screen && this.#visit.place !== undefined;
    this.#closeAllBut();
    if (!isOver || !this.#agrees) await this.#show();
    // One that closes by itself by now has nothing left to show, as after the sale of the thing that it is about.
    if (!this.#screen && (this.#visit.place !== undefined || this.#agrees)) await this.#comeAnew();
    this.#check();
    // Controls that went for a scene, such as a flight, come back when it is over.
    if (!isFound()) await pass(CLOSING);
    if (!isFound()) await this.#goBack(sights);
    // What was used up, such as a task that has been given back, another player still has.
    if (this.#agrees && !isOver && !isFound()) {
      await this.#comeAnew();
      if (!isFound()) await this.#goBack(sights);
    }
    const targets = this.#targets();
    sights.see(targets);
    return targets;
  }

  /** Takes the ways that had led to what is missing, such as a tab or the choice of a place, until one leads there. */
  async #goBack(sights: Sights): Promise<void> {
    for (const way of sights.waysBack()) {
      for (const act of way) {
        const target = this.#targets().find((other) => other.act === act);
        if (!target || target.isDragged) continue;
        await tap(target.object);
        await pass(TAPPING);
        await this.#comeBack();
        if (!this.#screen) await this.#show();
        if (sights.hasNew(this.#targets())) return;
      }
    }
  }

  /** Opens the screen as another player, for whom nothing has been done yet. */
  async #comeAnew(): Promise<void> {
    await this.tracker.ignore(() => this.#enter());
    await this.#show();
  }

  async #show(): Promise<void> {
    for (const [view, ...parameters] of this.#visit.openings) {
      const isHost = ViewConst[view] !== viewIdOf(this.#visit);
      if (!App.ViewManager.isOpen(ViewConst[view])) this.tracker.open(view, parameters, isHost);
      await pass(OPENING);
    }
    if (!this.#onlyLooks) draw();
  }

  /** Opens the screen once for each bad end of what it then asks, and not again if it asks nothing. */
  async #openBadly(): Promise<void> {
    for (const badEnd of BAD_ENDS) {
      this.notes.doing = `opening, ${badEnd}`;
      const spoiled = await this.tracker.wire.spoil(badEnd, () => this.#show());
      await pass(spoiled.length ? RECOVERING : 0);
      await this.#takeLate(spoiled);
      this.#readLabels();
      if (!spoiled.length) break;
      this.#closeAllBut();
      await pass(TAPPING);
    }
    this.notes.doing = 'opening';
  }

  /** The screen that is visited, and what has opened above it. */
  get #shownScreens(): BaseView[] {
    return App.ViewManager.openViews.filter((view) => view === this.#screen || !this.#home.has(view));
  }

  /** Reads the screen, and what has opened or risen above it. */
  #readLabels(): void {
    const screens = this.#shownScreens;
    for (const hole of [...screens, LayerManager.UI_Tips].flatMap(holesIn)) {
      if (!this.#holes.has(hole)) this.notes.add(hole);
      this.#holes.add(hole);
    }
    if (this.options.readsTexts) this.#lookFaults.push(...screens.flatMap(textFaultsIn));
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
    if (!screen) return [];
    const isWanted = ({ object }: Target) => !UNTOUCHED.includes(nameOf(object));
    if (this.#takesAll) {
      unrollLists(screen);
      const pages = this.#pagesIn(screen);
      const isOwn = ({ object }: Target) => !pages.some((page) => holds(page, object));
      return targetsIn(screen, ALL).filter((target) => isWanted(target) && isOwn(target));
    }
    return targetsIn(screen).filter(isWanted);
  }

  /** The screens inside another, such as the pages of a hub, that have visits of their own. */
  #pagesIn(screen: BaseView): BaseView[] {
    const visited = new Set(this.screens.map(viewIdOf));
    return App.ViewManager.openViews.filter(
      (view) => view !== screen && holds(screen, view) && visited.has(App.ViewManager.viewIdOf(view)),
    );
  }

  /** Taps the tabs of the screen, since those who only look at it needn't try its buttons. */
  async #turnPages(): Promise<void> {
    const tabs = targetsIn(this.#screen ?? stage).filter(
      ({ object, isDragged }) => !isDragged && isTab(object),
    );
    for (const [index, target] of tabs.entries()) {
      if (!isSeen(target.object)) continue;
      this.options.latePictures?.hold();
      await this.#tap(target);
      const faults = await this.options.latePictures?.release(this.#shownScreens);
      this.#lookFaults.push(...(faults ?? []));
      await this.paint();
      await window.keepPicture(`tab${index + 1}`);
    }
  }

  /** Taps for real; where the tour spoils replies, after a tap for each bad end, if the first has sent anything. */
  async #try(first: Target): Promise<void> {
    if (!this.options.spoils || first.isDragged) return void (await this.#tap(first));
    let target: Target | undefined = first;
    /** What the last tap asked in vain, if it changed nothing else: the same tap must ask that again. */
    let owed: string | undefined;
    for (const badEnd of BAD_ENDS) {
      const { object }: Target = target;
      const screen = this.#screen!;
      const before = outlineOf(screen);
      const spoiled = await this.#tap(target, badEnd);
      if (!spoiled.length) return owed ? this.notes.add(`stays locked after ${owed}`) : undefined;
      if (!this.#screen) await this.#show();
      const targets = this.#targets();
      // A list may have moved its rows meanwhile, as one that puts what is claimed last.
      target =
        targets.find(({ way }) => way === first.way) ?? targets.find((other) => other.object === object);
      const isOpen = screen === this.#screen && (badEnd === 'refused' || badEnd === 'lost');
      const what = `${spoiled[0]} was ${badEnd}`;
      if (isOpen && !target && isSeen(object)) this.notes.add(`stays locked after ${what}`);
      if (!target) return;
      owed = isOpen && !this.#hasLedOn && outlineOf(screen) === before ? what : undefined;
    }
    await this.#tap(target);
  }

  /** Gives the requests that the tap sent and that ended badly. */
  async #tap({ way, object, isDragged }: Target, badEnd?: BadEnd): Promise<string[]> {
    const name = way
      .replace(/:drag$/, '')
      .split('/')
      .filter(Boolean)
      .slice(-2)
      .join(' ');
    this.notes.doing = `${isDragged ? 'dragging' : 'tapping'} ${name}`;
    const before = [...App.ViewManager.openViews];
    let isReached = true;
    const spoiled = await this.tracker.wire.spoil(badEnd, async () => {
      if (isDragged) await drag(object);
      else isReached = (await this.#press(object, name)) || (await this.#pressAgain(object, name));
    });
    if (!isReached) {
      // What lies around a window is often covered by it, a button never should be.
      if (object instanceof PlainButton)
        this.notes.add(`no finger can reach it, it meets ${coverOf(object)}`);
      return [];
    }
    if (spoiled.length) this.notes.doing += `, ${spoiled[0]} ${badEnd}`;
    await pass(spoiled.length ? RECOVERING : TAPPING);
    if (!this.#onlyLooks) draw();
    this.#readLabels();
    this.#hasLedOn = App.ViewManager.openViews.some((view) => !before.includes(view));
    await this.#comeBack();
    if (badEnd === 'late') {
      await this.#takeLate(spoiled);
      await this.#comeBack();
    }
    return spoiled;
  }

  /** By the time of a late reply the player is busy with something else: it may end a screen, but puts none before him. */
  async #takeLate(requests: readonly string[]): Promise<void> {
    if (!requests.length) return;
    const before = [...App.ViewManager.openViews];
    this.tracker.wire.deliver();
    // What the state calls for later, as the next choice of a game that goes on, may open.
    await turn();
    const now = [...App.ViewManager.openViews];
    await pass(TAPPING);
    // Where one has closed, as that of a run which is over, the next leads back from there.
    if (before.some((view) => !now.includes(view))) return;
    for (const view of now) {
      const isNew = !before.some((other) => other === view || holds(other, view));
      const name = viewName(App.ViewManager.viewIdOf(view) ?? 0);
      if (isNew) this.notes.add(`a late reply to ${requests.join(', ')} opens ${name}`);
    }
  }

  /** Taps, and answers the question that may follow. */
  async #press(object: Container, name: string): Promise<boolean> {
    const part = name.slice(name.lastIndexOf(' ') + 1);
    const mayBeIdle = !this.options.seeksIdle || part in (this.#visit.idle ?? {});
    if (!(await (mayBeIdle ? tap(object) : this.tracker.tap(object, name)))) return false;
    await turn();
    const question = QUESTIONS.map((view) => App.ViewManager.getOpenView<CommonTipView>(view)).find(Boolean);
    if (!question || question === this.#screen) return true;
    if (!this.#agrees) {
      this.#sights.noteQuestion();
      return true;
    }
    await pass(TAPPING);
    if (question.isShow()) await tap(question.rightBtn);
    await turn();
    return true;
  }

  /** Closes what has come up over the screen by itself, and taps what that covered if it is still there. */
  async #pressAgain(object: Container, name: string): Promise<boolean> {
    if (!this.#above(this.#screen).length) return false;
    this.#closeAllBut(this.#screen);
    await pass(TAPPING);
    return !isSeen(object) || this.#press(object, name);
  }

  async #comeBack(): Promise<void> {
    const scene = App.SceneManager.getCurrScene();
    // A newcomer comes home at last; nobody else goes anywhere.
    if (scene !== this.#scene && scene !== SceneConsts.HOME) {
      this.notes.add(
        'ends the game; if it must, its name belongs to UNTOUCHED in tools/tour/page/GameTour.ts',
      );
    }
    if (scene !== this.#scene) await this.#comeAnew();
    this.#closeAllBut(this.#screen);
    await pass(TAPPING);
    // The result of a fight comes up when its replay has gone.
    if (!this.#above(this.#screen).length) return;
    this.#closeAllBut(this.#screen);
    await pass(TAPPING);
  }

  #closeAllBut(kept?: BaseView): void {
    for (const view of this.#above(kept)) App.ViewManager.closeView(view);
  }

  /** What is open above the home scene, the last first, save for a screen with those around, inside and below it. */
  #above(kept?: BaseView): BaseView[] {
    const [host] = this.#visit.openings;
    const below = host && App.ViewManager.getOpenView(ViewConst[host[0]]);
    const isKept = (view: BaseView) =>
      kept !== undefined && (view === below || holds(kept, view) || holds(view, kept));
    return App.ViewManager.openViews.filter((view) => !this.#home.has(view) && !isKept(view)).reverse();
  }
}

function viewIdOf({ openings }: Visit): number | undefined {
  const [view] = openings.at(-1) ?? [];
  return view && ViewConst[view];
}

function isTab(object: Container): boolean {
  for (let at: Container | null = object; at; at = at.parent) {
    if (at instanceof TabList || at instanceof CommTabList || at instanceof TabListBtn2) return true;
  }
  return false;
}

function isSeen(object: Container): boolean {
  for (let at: Container | null = object; at?.visible; at = at.parent) if (at === stage) return true;
  return false;
}

function holds(outer: Container, inner: Container): boolean {
  for (let at: Container | null = inner; at; at = at.parent) if (at === outer) return true;
  return false;
}
