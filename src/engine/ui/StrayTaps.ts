import { type Container, type FederatedPointerEvent, type PointData, Rectangle } from 'pixi.js';
import { clock } from '../clock';
import type { Box } from './Box';
import { FormerRows } from './FormerRows';
import { FINGER } from './reach';
import { timeOf } from './timeOf';

/** How far from the first tap, in points, another one counts as its repetition. */
const NEAR = 48;
/** Milliseconds without a tap after which the player means the next one, and the longest that taps are dropped. */
const PAUSE = 400;
const LONGEST = 1000;
/** The pause after a purchase: whoever goes on pressing in that rhythm must not pay for the next thing too. */
const PAUSE_AFTER_DECISION = 1000;
/** How long a finger is still on its way to a button that has gone by itself. */
const ON_ITS_WAY = 500;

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
  #current: { place: PointData; time: number } | undefined;
  #guarded: { place: PointData; last: number; pause: number; end: number } | undefined;
  #gone: { area: Rectangle; end: number } | undefined;
  readonly #fields = new WeakSet<Container>();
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

  /** A screen has opened. Taps made before it was seen aren't meant for it, though a busy client hears of them only later. */
  guardOpened(screen: Container): void {
    this.#opened.set(screen, clock.now());
    // This comes after the drawing, which may take long the first time.
    const stop = clock.onFrame('render', () => {
      const isSeen = !screen.parent || !(screen.culled || this.pictureHolds);
      this.#opened.set(screen, isSeen ? clock.now() : Number.POSITIVE_INFINITY);
      if (isSeen) stop();
    });
  }

  /** Something else lies under the finger now. It counts only when a tap has done that. */
  guard(): void {
    this.#guard(PAUSE, LONGEST);
  }

  /** The same where the tap has decided something, as on a purchase: more must not follow from pressing on. */
  guardDecision(): void {
    this.#guard(PAUSE_AFTER_DECISION, Number.POSITIVE_INFINITY);
  }

  /**
   * The rows of a list are about to change. If the last tap went into it, as to claim something, those that follow were
   * meant for the rows that still stand there.
   */
  guardRows(list: Container, cells: readonly Container[]): void {
    if (!this.#tapped.has(list)) return;
    let rows = this.#former.find((former) => former.list === list && former.end === Number.POSITIVE_INFINITY);
    if (!rows) {
      rows = new FormerRows(list);
      this.#former = [...this.#recent(clock.now()), rows];
    }
    rows.note(cells);
  }

  /** Buttons go by themselves, as at the end of a replay: who taps there in that moment means them. */
  guardGone(buttons: Area): void {
    const { x, y } = buttons.toGlobal({ x: 0, y: 0 });
    const end = buttons.toGlobal({ x: buttons.width, y: buttons.height });
    this.#gone = { area: new Rectangle(x, y, end.x - x, end.y - y), end: clock.now() + ON_ITS_WAY };
  }

  /** Lets every tap reach the field of a game, and all that lies in it. */
  allow(field: Container): void {
    this.#fields.add(field);
  }

  /** Whether a finger that lifts has moved further than its own width, so that it hasn't tapped. */
  hasSwiped(event: FederatedPointerEvent): boolean {
    this.follow(event);
    return this.#fingers.get(event.pointerId)?.isSwipe === true;
  }

  /** Notes where a finger comes down and moves. */
  follow({ type, pointerId, global }: FederatedPointerEvent): void {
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

  #guard(pause: number, longest: number): void {
    if (!this.#current) return;
    const { place, time: last } = this.#current;
    this.#guarded = { place, last, pause, end: last + longest };
  }

  #drops(tap: FederatedPointerEvent): boolean {
    const guarded = this.#guarded;
    const now = timeOf(tap);
    if (this.#gone && now < this.#gone.end && this.#gone.area.contains(tap.global.x, tap.global.y))
      return true;
    if (!guarded || now - guarded.last >= guarded.pause || now >= guarded.end) return false;
    if (this.#isFar(tap.global, guarded.place, NEAR)) {
      // The player has turned to something else.
      this.#guarded = undefined;
      return false;
    }
    if (this.#isInField(tap)) return false;
    guarded.last = now;
    return true;
  }

  #isEarly(tap: FederatedPointerEvent): boolean {
    const time = timeOf(tap);
    return tap.composedPath().some((object) => time < (this.#opened.get(object) ?? time));
  }

  #isForFormerRow(tap: FederatedPointerEvent): boolean {
    this.#former = this.#recent(timeOf(tap));
    const path = tap.composedPath();
    const isReplaced = (rows: FormerRows) => {
      const cell = path[path.indexOf(rows.list) + 1];
      return path.includes(rows.list) && cell !== undefined && rows.isReplacedBy(cell, tap.global);
    };
    return this.#former.some(isReplaced) && !this.#isInField(tap);
  }

  #recent(now: number): FormerRows[] {
    return this.#former.filter(({ end }) => now - end < PAUSE);
  }

  #isInField(tap: FederatedPointerEvent): boolean {
    return tap.composedPath().some((object) => this.#fields.has(object));
  }

  #isFar(one: PointData, other: PointData, points: number): boolean {
    return Math.hypot(one.x - other.x, one.y - other.y) > points * this.scale;
  }
}

export const strayTaps = new StrayTaps();
