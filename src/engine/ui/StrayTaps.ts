import { type Container, type FederatedPointerEvent, type PointData, Rectangle } from 'pixi.js';
import { clock } from '../clock';
import { type Area, areaOf, tappedAreas } from './areaOf';
import { FormerRows } from './FormerRows';
import { PAUSE_TO_PAY, Rhythm } from './Rhythm';
import { FINGER } from './reach';
import { TappedButton } from './TappedButton';
import { timeOf } from './timeOf';

/** How far from the first tap, in points, another one counts as its repetition. */
const NEAR = 48;
/** How much longer than from tap to tap a finger may be on its way to a button that goes by itself. */
const ON_ITS_WAY = 100;

/** Where in the window, and when, the finger has tapped. */
interface Tap {
  readonly place: PointData;
  readonly time: number;
}

/** Where taps that follow each other quickly are dropped. */
interface Guard {
  readonly areas: readonly Rectangle[];
  /** The taps that are meant for what was there before. */
  taps: Rhythm;
  /** Screens that have opened since then get theirs. */
  readonly since?: number;
  /** The button that has changed or gone there, if it is about one. */
  readonly button?: TappedButton;
}

/**
 * When something else comes under the finger, the taps that follow quickly were meant for what was there before. A place
 * where they are dropped is guarded. That goes by itself where a screen opens or closes, and where the button that was
 * tapped says something else, or goes. Taps on rows that have moved are dropped too, and those of a finger that has moved
 * further than its own width. Presses and drags go through.
 */
class StrayTaps {
  /** Points of the window for one of the stage. */
  scale = 1;
  /** How many things keep an old picture on the screen: what has opened since isn't seen yet. */
  pictureHolds = 0;
  /** The tap whose listeners are running: where and when the finger made it. */
  #current: Tap | undefined;
  /** The tap that has led to what happens now: until the next frame, and again when what it has asked is answered. */
  #cause: Tap | undefined;
  /** The button that it has met, while something may still come of that. */
  #button: TappedButton | undefined;
  #guards: Guard[] = [];
  readonly #fields = new WeakSet<Container>();
  /** Buttons that cost nothing and lead nowhere while their function says so. */
  readonly #claims = new WeakMap<object, () => boolean>();
  /** When each screen was opened, and then when it was first drawn. */
  readonly #opened = new WeakMap<object, number>();
  /** All that the last tap has gone through, and the lists in there that have changed since. */
  #tapped = new WeakSet<object>();
  #former: FormerRows[] = [];
  /** Where each finger came down, and whether it has been far from there since. */
  readonly #fingers = new Map<number, { start: PointData; isSwipe: boolean }>();

  constructor() {
    clock.onFrame('render', () => {
      this.#cause = undefined;
      this.#watchButton();
    });
  }

  /** Whether the listeners of a tap are running. */
  get isTapping(): boolean {
    return this.#current !== undefined;
  }

  /** When the finger made the tap whose listeners are running; now, if none are. */
  get tapTime(): number {
    return this.#current?.time ?? clock.now();
  }

  /**
   * For what is asked now and answered later. What follows when the function is called that this gives has come of the
   * same tap.
   */
  keepCause(): () => void {
    const cause = this.#cause;
    return () => {
      this.#cause = cause;
    };
  }

  /**
   * Guards a part where a price, a choice, a row or news change that the player hasn't seen yet; without one, the place of
   * the tap whose listeners are running.
   */
  guard(part?: Area): void {
    if (part) this.#guardUnseen({ areas: [areaOf(part)] }, ON_ITS_WAY);
    else this.#guardTap();
  }

  /** Guards the place of a tap that has decided something, as on a purchase: no more must follow from pressing on. */
  guardDecision(): void {
    this.#guardTap(PAUSE_TO_PAY, Number.POSITIVE_INFINITY);
  }

  /**
   * A screen is about to close. What has taken taps there is guarded; where a tap has led to it only its place, since the
   * player goes on elsewhere.
   */
  guardScreen(screen: Container): void {
    const areas = tappedAreas(screen);
    if (this.#cause && areas.length) this.#guardUnseen({ areas: [this.#around(this.#cause)] });
    else this.#guardUnseen({ areas, since: clock.now() }, ON_ITS_WAY);
  }

  /**
   * A screen has opened. Taps made before it was seen aren't meant for it, though a busy client hears of them only
   * later.
   */
  screenOpened(screen: Container): void {
    this.#opened.set(screen, clock.now());
    const isDrawn = () => {
      this.#opened.set(screen, Number.POSITIVE_INFINITY);
      return !screen.parent || !(screen.culled || this.pictureHolds);
    };
    onceSeen(isDrawn, () => this.#opened.set(screen, clock.now()));
  }

  /**
   * The rows of a list are about to change. If the last tap went into it, as to claim something, those that follow were
   * meant for the rows that still stand there.
   */
  rowsChange(list: Container, cells: readonly Container[]): void {
    if (!this.#tapped.has(list)) return;
    let rows = this.#former.find((former) => former.list === list && !former.taps);
    if (!rows) {
      rows = new FormerRows(list);
      this.#former = [...this.#recent(clock.now()), rows];
    }
    rows.note(cells);
  }

  /** Whether the last tap was made in this part, and who tapped hasn't scrolled since. */
  hasTapped(part: Container): boolean {
    return this.#tapped.has(part);
  }

  /** Lets every tap reach the field of a game, and all that lies in it. */
  allow(field: Container): void {
    this.#fields.add(field);
  }

  /**
   * Quick taps on this button go on from row to row of a list for as long as it only gives something: nobody minds the
   * reward that has taken the place of another.
   */
  letClaim(button: Container, isClaim: () => boolean): void {
    this.#claims.set(button, isClaim);
  }

  /** Whether a finger that lifts has moved further than its own width, so that it hasn't tapped. */
  hasSwiped(event: FederatedPointerEvent): boolean {
    this.follow(event);
    return this.#fingers.get(event.pointerId)?.isSwipe === true;
  }

  /** Notes where a finger comes down and moves. */
  follow(event: FederatedPointerEvent): void {
    const { type, pointerId, global } = event;
    // It goes on tapping also while nothing is there that would take the taps.
    if (type === 'pointerdown') for (const { taps } of this.#guardsAt(event)) taps.goOn(timeOf(event));
    const finger = this.#fingers.get(pointerId);
    if (type === 'pointerdown' || !finger)
      this.#fingers.set(pointerId, { start: global.clone(), isSwipe: false });
    else finger.isSwipe ||= this.#isFar(global, finger.start, FINGER);
  }

  /** The finger is gone. Who has scrolled goes by what he sees now. */
  forget(pointerId: number): void {
    if (this.#fingers.get(pointerId)?.isSwipe) {
      this.#tapped = new WeakSet();
      this.#former = [];
      this.#guards = [];
      this.#button = undefined;
    }
    this.#fingers.delete(pointerId);
  }

  /** Hands a tap on, unless it is a stray one. */
  filter(tap: FederatedPointerEvent, deliver: () => void): void {
    if (this.hasSwiped(tap) || this.#isGuarded(tap) || this.#isEarly(tap) || this.#isForFormerRow(tap))
      return;
    const path = tap.composedPath();
    this.#cause = this.#current = { place: tap.global.clone(), time: timeOf(tap) };
    this.#tapped = new WeakSet(path);
    // Who turns to something else means what is there.
    this.#guards = [];
    const button = TappedButton.on(
      path,
      path.find((part) => this.#opened.has(part)),
    );
    // While it waits it may be off, and lets the taps through.
    if (button || !this.#button?.area.contains(tap.global.x, tap.global.y)) this.#button = button;
    try {
      deliver();
    } finally {
      this.#current = undefined;
    }
  }

  #guardTap(pause?: number, longest?: number): void {
    const tap = this.#current;
    if (tap) this.#guards.push({ areas: [this.#around(tap)], taps: new Rhythm(tap.time, pause, longest) });
  }

  /** Guards until the player has seen what comes there, on a busy client a while later, and then as usual. */
  #guardUnseen(where: Omit<Guard, 'taps'>, way = 0): void {
    const guard: Guard = { ...where, taps: new Rhythm(Number.POSITIVE_INFINITY) };
    this.#guards = [...this.#guards.filter(({ taps }) => taps.includes(clock.now())), guard];
    onceSeen(
      () => !this.pictureHolds,
      () => {
        guard.taps = new Rhythm(clock.now() + way);
      },
    );
  }

  #watchButton(): void {
    const button = this.#button;
    if (button?.isOver) this.#button = undefined;
    else if (button?.hasChanged) {
      this.#button = undefined;
      this.#guardUnseen({ areas: [button.area], since: button.time, button });
    }
  }

  #around({ place: { x, y } }: Tap): Rectangle {
    const reach = NEAR * this.scale;
    return new Rectangle(x - reach, y - reach, 2 * reach, 2 * reach);
  }

  #guardsAt(touch: FederatedPointerEvent): Guard[] {
    const { x, y } = touch.global;
    const now = timeOf(touch);
    return this.#guards.filter(
      ({ areas, taps }) => taps.includes(now) && areas.some((area) => area.contains(x, y)),
    );
  }

  #isGuarded(tap: FederatedPointerEvent): boolean {
    // It may have changed since the last frame.
    this.#watchButton();
    const path = tap.composedPath();
    const isNew = (part: object, since = Number.POSITIVE_INFINITY) => (this.#opened.get(part) ?? 0) > since;
    return (
      !this.#isInField(tap) &&
      this.#guardsAt(tap).some(
        ({ since, button }) => !button?.isStillOn(path) && !path.some((part) => isNew(part, since)),
      )
    );
  }

  #isEarly(tap: FederatedPointerEvent): boolean {
    const time = timeOf(tap);
    return tap.composedPath().some((object) => time < (this.#opened.get(object) ?? time));
  }

  /**
   * Whether a tap was meant for a row whose place another has taken. Who goes on claiming there means the next one too
   * after a while, but pays no price for it before he has paused.
   */
  #isForFormerRow(tap: FederatedPointerEvent): boolean {
    const now = timeOf(tap);
    this.#former = this.#recent(now);
    const path = tap.composedPath();
    if (path.some((object) => this.#claims.get(object)?.())) return false;
    // A button that reads figures tells a price.
    const isPrice = /\d/.test(tap.target.label);
    const meant = this.#former.find((rows) => {
      const cell = path.find(({ parent }) => parent === rows.list);
      if (!cell || !rows.isReplacedBy(cell, tap)) return false;
      return !rows.taps || rows.taps.includes(now) || (isPrice && this.#tapped.has(cell));
    });
    if (!meant || this.#isInField(tap)) return false;
    meant.taps?.goOn(now);
    return true;
  }

  /** The rows after whose change there has been no pause yet, not even the one before a purchase. */
  #recent(now: number): FormerRows[] {
    return this.#former.filter(({ taps }) => !taps || taps.goesOn(now, PAUSE_TO_PAY));
  }

  #isInField(tap: FederatedPointerEvent): boolean {
    return tap.composedPath().some((object) => this.#fields.has(object));
  }

  #isFar(one: PointData, other: PointData, points: number): boolean {
    return Math.hypot(one.x - other.x, one.y - other.y) > points * this.scale;
  }
}

/**
 * Calls back when the player sees what a frame has drawn, the first one after which it is there. That is when the system
 * is ready for the next frame, on a slow phone half a second later.
 */
function onceSeen(isDrawn: () => boolean, call: () => void): void {
  const stopDrawing = clock.onFrame('render', () => {
    if (!isDrawn()) return;
    stopDrawing();
    const stopWaiting = clock.onFrame('timers', () => {
      stopWaiting();
      call();
    });
  });
}

export const strayTaps = new StrayTaps();
