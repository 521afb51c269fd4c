import type { Container, FederatedPointerEvent } from 'pixi.js';
import { clock } from '../clock';
import { releasePressed } from './press';
import { timeOf } from './timeOf';

/** Something that a finger can drag: a scroller, a slider, a map. */
export interface Draggable {
  /** Asked once the finger has moved: would this drag move anything here? */
  takes(dx: number, dy: number): boolean;
  dragStart(): void;
  /** The way since the last call, in the target's own points. */
  dragMove(dx: number, dy: number): void;
  /** The speed at the end in points per millisecond. */
  dragEnd(speedX: number, speedY: number): void;
}

interface Move {
  x: number;
  y: number;
  time: number;
}

/** One finger on the screen and who may follow it, innermost first. */
interface Finger {
  /** The event that it came down with. */
  press: unknown;
  candidates: { target: Container; draggable: Draggable }[];
  taker: { target: Container; draggable: Draggable } | undefined;
  isDragging: boolean;
  start: { x: number; y: number };
  moves: Move[];
}

/** How far a finger moves before a touch becomes a drag. */
const SLOP = 10;
/** Moves further apart than this, in milliseconds, come late. */
const BUSY = 50;
/** Moves older than this say nothing about the speed of a throw. */
const RECENT = 80;

const fingers = new Map<number, Finger>();
let draggedUntil = Number.NEGATIVE_INFINITY;

/**
 * Lets fingers drag a display object. Where several lie over each other, the innermost that the movement would
 * move takes the drag, and whatever looked pressed springs back. Returns a function that ends it.
 */
export function makeDraggable(target: Container, draggable: Draggable): () => void {
  const down = (event: FederatedPointerEvent) => {
    let finger = fingers.get(event.pointerId);
    // What is left of an earlier touch, whose end nobody saw, has no part in this one.
    if (finger?.press !== event.nativeEvent) finger = newFinger(event);
    fingers.set(event.pointerId, finger);
    finger.candidates.push({ target, draggable });
  };
  // A tap that ends a drag is none: it is stopped on the way down, before any listener inside hears it, and
  // at the target itself, where PixiJS asks a lone listener even after the tap was stopped.
  const tap = (event: FederatedPointerEvent) => {
    if (clock.now() <= draggedUntil) event.stopImmediatePropagation();
  };
  const listeners: Record<string, (event: FederatedPointerEvent) => void> = {
    pointerdown: down,
    globalpointermove: (event) => follow(event, target),
    pointerup: lift,
    pointerupoutside: lift,
    pointercancel: lift,
    pointertapcapture: tap,
    pointertap: tap,
  };
  target.eventMode = 'static';
  for (const [event, listener] of Object.entries(listeners)) target.on(event, listener);
  return () => {
    for (const [event, listener] of Object.entries(listeners)) target.off(event, listener);
    for (const finger of fingers.values()) {
      finger.candidates = finger.candidates.filter((entry) => entry.target !== target);
      if (finger.taker?.target === target) finger.taker = undefined;
    }
  };
}

function newFinger(event: FederatedPointerEvent): Finger {
  const start = { x: event.global.x, y: event.global.y };
  return {
    press: event.nativeEvent,
    candidates: [],
    taker: undefined,
    isDragging: false,
    start,
    moves: [{ ...start, time: timeOf(event) }],
  };
}

function follow(event: FederatedPointerEvent, target: Container): void {
  const finger = fingers.get(event.pointerId);
  // Every draggable hears every move; the taker, or before there is one the innermost, follows it once.
  const leader = finger?.taker ?? finger?.candidates[0];
  if (!finger || leader?.target !== target) return;
  const { x, y } = event.global;
  const time = timeOf(event);
  const last = finger.moves.at(-1)!;
  let from: { x: number; y: number } = last;
  if (!finger.taker) {
    const dx = x - finger.start.x;
    const dy = y - finger.start.y;
    const way = Math.hypot(dx, dy);
    if (way < SLOP) return;
    const taker = finger.candidates.find(({ draggable }) => draggable.takes(dx, dy));
    // One finger at a time: with two, what they drag would go twice as far.
    const isTaken = [...fingers.values()].some((other) => other.taker?.draggable === taker?.draggable);
    if (!isTaken) finger.taker = taker;
    // The way so far only showed what the finger wants; dragging begins here, without a jump. But a busy client hears
    // of a whole flick in one move: then all but the first steps counts.
    const isLate = finger.moves.length === 1 && time - last.time > BUSY;
    from = isLate ? { x: last.x + (dx * SLOP) / way, y: last.y + (dy * SLOP) / way } : { x, y };
  }
  finger.moves.push({ x, y, time });
  if (finger.moves.length > 12) finger.moves.shift();
  if (!finger.taker) return;
  const { target: taker, draggable } = finger.taker;
  if (!finger.isDragging) {
    finger.isDragging = true;
    releasePressed();
    draggable.dragStart();
  }
  const scale = scaleOf(taker);
  draggable.dragMove((x - from.x) / scale, (y - from.y) / scale);
}

function lift(event: FederatedPointerEvent): void {
  const finger = fingers.get(event.pointerId);
  fingers.delete(event.pointerId);
  if (!finger?.taker) return;
  // PixiJS sends the tap right after this, in the same event.
  draggedUntil = clock.now() + 5;
  const isCancelled = event.type === 'pointercancel';
  const { x, y } = isCancelled ? { x: 0, y: 0 } : speedOf(finger.moves, timeOf(event));
  const scale = scaleOf(finger.taker.target);
  finger.taker.draggable.dragEnd(x / scale, y / scale);
}

/** A finger is gone, whoever heard of it: a screen may have closed under it. */
export function forgetFinger(pointerId: number): void {
  fingers.delete(pointerId);
}

/** The speed of the last moves, unless the finger has stood still since. */
function speedOf(moves: readonly Move[], now: number): { x: number; y: number } {
  const last = moves.at(-1)!;
  const first = moves.find(({ time }) => last.time - time <= RECENT)!;
  const from = first === last ? moves.at(-2) : first;
  const time = from ? last.time - from.time : 0;
  if (!from || !time || now - last.time > RECENT) return { x: 0, y: 0 };
  return { x: (last.x - from.x) / time, y: (last.y - from.y) / time };
}

function scaleOf(target: Container): number {
  const { a, b } = target.worldTransform;
  return Math.hypot(a, b) || 1;
}
