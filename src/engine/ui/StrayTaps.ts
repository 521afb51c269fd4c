import { type Container, type FederatedPointerEvent, type PointData, Rectangle } from 'pixi.js';
import { clock } from '../clock';
import { type Area, areaOf, tappedAreas } from './areaOf';
import type { Box } from './Box';
import { Pressable } from './Pressable';
import { FINGER } from './reach';
import { Tapped } from './Tapped';
import { timeOf } from './timeOf';

/** Milliseconds from when something can be seen until a tap is meant for it. */
const MOMENT = 300;
/** Taps that follow each other within so many milliseconds are a double or a triple tap, and all meant for one thing. */
const QUICK = 350;
/** The longest that a triple tap takes: who still taps then means what he sees. */
const LONGEST = 2 * QUICK;
/** For so long, taps that go on without a pause of `LONGEST` buy nothing that has come under the finger. */
const UNASKED = 2000;
/** How far from the last tap, in points, another one is meant for the same. */
const NEAR = 48;

/** Where something else has come under the finger. */
interface Guard {
  readonly areas: readonly Rectangle[];
  /** What was tapped there: where it still says the same, it takes taps. */
  readonly tapped?: Tapped;
  /** When the player could see what has come. */
  seen: number;
  /** For how long from then quick taps are dropped. */
  readonly longest: number;
}

/**
 * When something else comes under the finger, the taps that follow quickly were meant for what was there before. A place
 * where they are dropped is guarded. That goes by itself where a screen opens or closes, and where the button or the row
 * that was tapped says something else, or goes. Presses and drags go through.
 */
class StrayTaps {
  /** Points of the window for one of the stage. */
  scale = 1;
  /** How many things keep an old picture on the screen: what has opened since isn't seen yet. */
  pictureHolds = 0;
  /** Where the finger made the last tap. */
  #place: PointData = { x: Number.NaN, y: Number.NaN };
  /** When it made the tap whose listeners are running. */
  #time: number | undefined;
  /** What the last tap has met. */
  #tapped: Tapped | undefined;
  #guards: Guard[] = [];
  /** When a finger came down last, and how long after the time before. */
  #pressed = Number.NEGATIVE_INFINITY;
  #pause = Number.POSITIVE_INFINITY;
  /** Parts that take every tap, some of them only while their function says so. */
  readonly #free = new WeakMap<object, () => boolean>();
  /** From when on each screen takes taps. */
  readonly #opened = new WeakMap<object, number>();
  /** Where each finger came down, and whether it has been far from there since. */
  readonly #fingers = new Map<number, { start: PointData; isSwipe: boolean }>();

  constructor() {
    clock.onFrame('render', () => this.#watch());
  }

  /** Whether the listeners of a tap are running. */
  get isTapping(): boolean {
    return this.#time !== undefined;
  }

  /** When the finger made the tap whose listeners are running; now, if none are. */
  get tapTime(): number {
    return this.#time ?? clock.now();
  }

  /**
   * Guards a part where a price, a choice, a row or news change that the player hasn't seen yet; without one, the place of
   * the last tap, where something opens, closes or moves.
   */
  guard(part?: Area): void {
    const area = part ? areaOf(part) : this.#around();
    // What was tapped in the part is something else now, though it may say the same.
    if (part && area.contains(this.#place.x, this.#place.y)) this.#tapped = undefined;
    this.#guard([area], undefined, part && UNASKED);
  }

  /** A screen is about to close. Where a tap does that only its place is guarded: the player goes on elsewhere. */
  screenCloses(screen: Container): void {
    // What was tapped there goes along, and would be guarded as far as its list reaches.
    if (this.#tapped?.path.includes(screen)) this.#tapped = undefined;
    if (this.isTapping) this.guard();
    else this.#guard(tappedAreas(screen));
  }

  /**
   * A screen has opened, or a part of one that fades in later. One that covers the others leaves nothing of what was there
   * before.
   */
  screenOpened(screen: Box, covers = false): void {
    this.#opened.set(screen, Number.POSITIVE_INFINITY);
    const isDrawn = () => !screen.onStage || (screen.alpha > 0 && !screen.culled && !this.pictureHolds);
    onceSeen(isDrawn, () => this.#opened.set(screen, clock.now() + MOMENT));
    if (!covers) return;
    this.#forgetTap();
    this.guard();
  }

  /** Lets every tap reach the field of a game, and all that lies in it. */
  allow(field: Container): void {
    this.#free.set(field, () => true);
  }

  /** Quick taps on this button go on from row to row of a list for as long as it only gives something. */
  letClaim(button: Container, isClaim: () => boolean): void {
    this.#free.set(button, isClaim);
  }

  /** Whether a finger that lifts has moved further than its own width, so that it hasn't tapped. */
  hasSwiped(event: FederatedPointerEvent): boolean {
    this.follow(event);
    return this.#fingers.get(event.pointerId)?.isSwipe === true;
  }

  /** Notes where a finger comes down and moves. */
  follow(event: FederatedPointerEvent): void {
    const { type, pointerId, global } = event;
    const isDown = type === 'pointerdown';
    if (isDown) {
      const time = timeOf(event);
      this.#pause = time - this.#pressed;
      this.#pressed = time;
    }
    const finger = this.#fingers.get(pointerId);
    if (isDown || !finger) this.#fingers.set(pointerId, { start: global.clone(), isSwipe: false });
    else
      finger.isSwipe ||=
        Math.hypot(global.x - finger.start.x, global.y - finger.start.y) > FINGER * this.scale;
  }

  /** The finger is gone. Who has scrolled goes by what he sees now. */
  forget(pointerId: number): void {
    if (this.#fingers.get(pointerId)?.isSwipe) this.#forgetTap();
    this.#fingers.delete(pointerId);
  }

  /** Hands a tap on, unless it is a stray one. */
  filter(tap: FederatedPointerEvent, deliver: () => void): void {
    // What it meets may have changed since the last frame.
    this.#watch();
    const path = tap.composedPath();
    const time = timeOf(tap);
    const isEarly = path.some((part) => time < (this.#opened.get(part) ?? time));
    if (this.hasSwiped(tap) || isEarly || this.#isGuarded(tap, path, time)) return;
    const tapped = Tapped.on(path);
    // While it waits for a reply it may be off, and lets the taps through.
    if (tapped || !this.#tapped?.area.contains(tap.global.x, tap.global.y)) this.#tapped = tapped;
    this.#place = tap.global.clone();
    this.#time = time;
    // Who turns to something else means what is there.
    if (tapped) this.#guards = [];
    try {
      deliver();
    } finally {
      this.#time = undefined;
    }
  }

  #guard(areas: readonly Rectangle[], tapped?: Tapped, longest = LONGEST): void {
    const guard: Guard = { areas, tapped, seen: Number.POSITIVE_INFINITY, longest };
    this.#guards = [...this.#guards.filter(({ seen }) => clock.now() < seen + UNASKED), guard];
    onceSeen(
      () => !this.pictureHolds,
      () => {
        guard.seen = clock.now();
      },
    );
  }

  #watch(): void {
    const tapped = this.#tapped;
    if (tapped?.noticesChange()) this.#guard([tapped.area], tapped);
  }

  #forgetTap(): void {
    this.#tapped = undefined;
    this.#guards = [];
  }

  #around(): Rectangle {
    const { x, y } = this.#place;
    const reach = NEAR * this.scale;
    return new Rectangle(x - reach, y - reach, 2 * reach, 2 * reach);
  }

  #isGuarded({ global }: FederatedPointerEvent, path: readonly Container[], time: number): boolean {
    if (path.some((part) => this.#free.get(part)?.())) return false;
    const isUnasked =
      this.#pause < LONGEST &&
      path.some((part) => part instanceof Pressable && part.costs) &&
      this.#around().contains(global.x, global.y);
    // A finger strays a little, and reaches what is small also from beside it.
    const reach = isUnasked ? NEAR * this.scale : 0;
    return this.#guards.some(
      ({ areas, tapped, seen, longest }) =>
        time < seen + (isUnasked ? UNASKED : this.#pause < QUICK ? longest : MOMENT) &&
        areas.some((area) => area.clone().pad(reach).contains(global.x, global.y)) &&
        !tapped?.isStillAt(global, path),
    );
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
