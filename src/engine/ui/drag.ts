import type { Container, FederatedPointerEvent } from 'pixi.js';
import { clock } from '../clock';
import { releasePressed } from './press';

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
  candidates: { target: Container; draggable: Draggable }[];
  taker: { target: Container; draggable: Draggable } | undefined;
  start: { x: number; y: number };
  moves: Move[];
}

/** How far a finger moves before a touch becomes a drag. */
const SLOP = 10;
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
    const finger = fingers.get(event.pointerId) ?? newFinger(event);
    fingers.set(event.pointerId, finger);
    finger.candidates.push({ target, draggable });
  };
  const move = (event: FederatedPointerEvent) => follow(event, target);
  const up = (event: FederatedPointerEvent) => lift(event);
  // A tap that ends a drag is none: it is stopped on the way down, before any listener inside hears it, and
  // at the target itself, where PixiJS asks a lone listener even after the tap was stopped.
  const tap = (event: FederatedPointerEvent) => {
    if (clock.now() <= draggedUntil) event.stopImmediatePropagation();
  };
  target.eventMode = 'static';
  target.on('pointerdown', down);
  target.on('globalpointermove', move);
  target.on('pointerup', up);
  target.on('pointerupoutside', up);
  target.on('pointercancel', up);
  target.on('pointertapcapture', tap);
  target.on('pointertap', tap);
  return () => {
    target.off('pointerdown', down);
    target.off('globalpointermove', move);
    target.off('pointerup', up);
    target.off('pointerupoutside', up);
    target.off('pointercancel', up);
    target.off('pointertapcapture', tap);
    target.off('pointertap', tap);
    for (const finger of fingers.values()) {
      finger.candidates = finger.candidates.filter((entry) => entry.target !== target);
      if (finger.taker?.target === target) finger.taker = undefined;
    }
  };
}

function newFinger(event: FederatedPointerEvent): Finger {
  const start = { x: event.global.x, y: event.global.y };
  return { candidates: [], taker: undefined, start, moves: [{ ...start, time: timeOf(event) }] };
}

function follow(event: FederatedPointerEvent, target: Container): void {
  const finger = fingers.get(event.pointerId);
  // Every draggable hears every move; the taker, or before there is one the innermost, follows it once.
  const leader = finger?.taker ?? finger?.candidates[0];
  if (!finger || leader?.target !== target) return;
  const { x, y } = event.global;
  const last = finger.moves.at(-1)!;
  if (!finger.taker) {
    const dx = x - finger.start.x;
    const dy = y - finger.start.y;
    if (Math.hypot(dx, dy) < SLOP) return;
    finger.taker = finger.candidates.find(({ draggable }) => draggable.takes(dx, dy));
    if (!finger.taker) return;
    releasePressed();
    finger.taker.draggable.dragStart();
    // The way so far only showed what the finger wants; dragging begins here, without a jump.
    finger.moves.push({ x, y, time: timeOf(event) });
    return;
  }
  const scale = scaleOf(finger.taker.target);
  finger.moves.push({ x, y, time: timeOf(event) });
  if (finger.moves.length > 12) finger.moves.shift();
  finger.taker.draggable.dragMove((x - last.x) / scale, (y - last.y) / scale);
}

function lift(event: FederatedPointerEvent): void {
  const finger = fingers.get(event.pointerId);
  fingers.delete(event.pointerId);
  if (!finger?.taker) return;
  // PixiJS sends the tap right after this, in the same event.
  draggedUntil = clock.now() + 5;
  const now = timeOf(event);
  const recent = finger.moves.filter(({ time }) => now - time <= RECENT);
  const first = recent[0];
  const last = recent.at(-1);
  const time = first && last ? last.time - first.time : 0;
  const scale = scaleOf(finger.taker.target) * time;
  finger.taker.draggable.dragEnd(
    time ? (last!.x - first!.x) / scale : 0,
    time ? (last!.y - first!.y) / scale : 0,
  );
}

/** The system took the finger away, for a call or a gesture of its own. PixiJS doesn't tell. */
function cancel({ pointerId }: { pointerId: number }): void {
  const finger = fingers.get(pointerId);
  fingers.delete(pointerId);
  releasePressed();
  finger?.taker?.draggable.dragEnd(0, 0);
}

globalThis.addEventListener?.('pointercancel', cancel);

/** When the finger moved, not when a busy client heard of it: a throw's speed hangs on it. */
function timeOf({ nativeEvent }: FederatedPointerEvent): number {
  return (nativeEvent as Partial<Event>).timeStamp || clock.now();
}

function scaleOf(target: Container): number {
  const { a, b } = target.worldTransform;
  return Math.hypot(a, b) || 1;
}
