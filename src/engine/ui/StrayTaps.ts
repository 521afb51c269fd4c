import { type Container, type FederatedPointerEvent, type PointData, Rectangle } from 'pixi.js';
import { clock } from '../clock';
import type { Box } from './Box';
import { FormerRows } from './FormerRows';
import { PAUSE_TO_PAY, Rhythm } from './Rhythm';
import { FINGER } from './reach';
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

/** Any box, as far as its place and size go. */
export type Area = Pick<Box, 'toGlobal' | 'width' | 'height'>;

/**
 * When a tap has changed what lies under the finger, the taps that follow quickly were meant for what was there before.
 * They are dropped, as are those of a finger that has moved further than its own width. Presses and drags go through.
 */
export class StrayTaps {
  /** Points of the window for one of the stage. */
  scale = 1;
  /** How many things keep an old picture on the screen: what has opened since isn't seen yet. */
  pictureHolds = 0;
  /** The tap whose listeners are running: where and when the finger made it. */
  #current: Tap | undefined;
  #guarded: { place: PointData; taps: Rhythm } | undefined;
  #gone: { area: Rectangle; taps: Rhythm }[] = [];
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

  /** When the finger made the tap whose listeners are running; now, if none are. */
  get tapTime(): number {
    return this.#current?.time ?? clock.now();
  }

  /**
   * A screen has opened. Taps made before it was seen aren't meant for it, though a busy client hears of them only
   * later.
   */
  guardOpened(screen: Container): void {
    this.#opened.set(screen, clock.now());
    const isDrawn = () => {
      this.#opened.set(screen, Number.POSITIVE_INFINITY);
      return !screen.parent || !(screen.culled || this.pictureHolds);
    };
    onceSeen(isDrawn, () => this.#opened.set(screen, clock.now()));
  }

  /** Something else lies under the finger now. It counts only when a tap has done that. */
  guard(): void {
    this.#guard((time) => new Rhythm(time));
  }

  /** The same where the tap has decided something, as on a purchase: more must not follow from pressing on. */
  guardDecision(): void {
    this.#guard((time) => new Rhythm(time, PAUSE_TO_PAY, Number.POSITIVE_INFINITY));
  }

  /**
   * The rows of a list are about to change. If the last tap went into it, as to claim something, those that follow were
   * meant for the rows that still stand there.
   */
  guardRows(list: Container, cells: readonly Container[]): void {
    if (!this.#tapped.has(list)) return;
    let rows = this.#former.find((former) => former.list === list && !former.taps);
    if (!rows) {
      rows = new FormerRows(list);
      this.#former = [...this.#recent(clock.now()), rows];
    }
    rows.note(cells);
  }

  /**
   * Buttons go by themselves, as at the end of a replay: who taps there in that moment, and goes on, means them, and
   * for as long as they are `away` if they come back. The moment is when the player sees them go, on a busy client a
   * while later.
   */
  guardGone(buttons: Area, away?: number): void {
    const { x, y } = buttons.toGlobal({ x: 0, y: 0 });
    const end = buttons.toGlobal({ x: buttons.width, y: buttons.height });
    const area = new Rectangle(x, y, end.x - x, end.y - y);
    const gone = { area, taps: new Rhythm(Number.POSITIVE_INFINITY) };
    this.#gone = [...this.#gone.filter(({ taps }) => taps.includes(clock.now())), gone];
    onceSeen(
      () => !this.pictureHolds,
      () => {
        gone.taps = new Rhythm(clock.now() + ON_ITS_WAY, undefined, away);
      },
    );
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
    if (type === 'pointerdown') this.#isForGone(event);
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
    }
    this.#fingers.delete(pointerId);
  }

  /** Hands a tap on, unless it is a stray one. */
  filter(tap: FederatedPointerEvent, deliver: () => void): void {
    if (this.hasSwiped(tap) || this.#drops(tap) || this.#isEarly(tap) || this.#isForFormerRow(tap)) return;
    this.#current = { place: tap.global.clone(), time: timeOf(tap) };
    this.#tapped = new WeakSet(tap.composedPath());
    try {
      deliver();
    } finally {
      this.#current = undefined;
    }
  }

  #guard(tapsFrom: (time: number) => Rhythm): void {
    if (!this.#current) return;
    const { place, time } = this.#current;
    this.#guarded = { place, taps: tapsFrom(time) };
  }

  #drops(tap: FederatedPointerEvent): boolean {
    if (this.#isForGone(tap)) return true;
    const guarded = this.#guarded;
    const now = timeOf(tap);
    if (!guarded?.taps.includes(now)) return false;
    if (this.#isFar(tap.global, guarded.place, NEAR)) {
      // The player has turned to something else.
      this.#guarded = undefined;
      return false;
    }
    if (this.#isInField(tap)) return false;
    guarded.taps.goOn(now);
    return true;
  }

  /** Whether a finger still means the buttons that are gone. */
  #isForGone(touch: FederatedPointerEvent): boolean {
    const now = timeOf(touch);
    const { x, y } = touch.global;
    const meant = this.#gone.filter(({ area, taps }) => taps.includes(now) && area.contains(x, y));
    for (const { taps } of meant) taps.goOn(now);
    return meant.length > 0;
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
