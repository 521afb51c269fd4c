import { type Container, updateRenderGroupTransforms } from 'pixi.js';
import { clock } from '@/engine/clock';
import { stage } from '@/engine/Stage';
import { layOutNow } from '@/engine/ui/Box';
import { List } from '@/engine/ui/List';
import { PlainButton } from '@/engine/ui/PlainButton';
import { Scroller } from '@/engine/ui/Scroller';
import { App } from '@/framework/App';
import { viewName } from '@/framework/ids/ViewConst';
import { BaseView } from '@/framework/view/BaseView';
import { nameOf, wayTo } from './names';
import { pass } from './time';

/** The rows of a list do the same with other records, so the first ones stand for all. */
const ROWS = 12;
/** Where a finger may meet something that is partly covered, as shares of its size. */
const SPOTS = [
  [0.5, 0.5],
  [0.2, 0.2],
  [0.8, 0.8],
  [0.5, 0.02],
  [0.5, 0.98],
] as const;
const PRESS = 50;
/** How far a finger moves, in points of the window; in how many steps it swipes, and in how many it drags. */
const STROKE = 200;
const SWIPE = 2;
const DRAG = 8;
/** Milliseconds for which a finger rests at the end of a drag, and in which a throw runs out. */
const REST = 150;
const THROW = 500;

interface Place {
  x: number;
  y: number;
}

/** Something to tap or drag, and the way that leads to it from the stage; a new object at the same place has the same way. */
export interface Target {
  way: string;
  /** The way and what the button says: one that says something else does something else. */
  act: string;
  object: Container;
  isDragged?: boolean;
}

/** What listens to taps or drags below an object, in the order in which it lies on the screen. */
export function targetsIn(object: Container, rows = ROWS, way = ''): Target[] {
  if (!object.visible || !object.renderable || !object.alpha || object.eventMode === 'none') return [];
  const found: Target[] = isButton(object) ? [{ way, act: way + saying(object), object }] : [];
  const drag = `${way}:drag`;
  const dragged = axesOf(object).length ? [{ way: drag, act: drag, object, isDragged: true }] : [];
  if (!object.interactiveChildren) return [...found, ...dragged];
  const children = object instanceof List ? object.cells.slice(0, rows) : object.children;
  for (const [index, child] of children.entries()) {
    found.push(...targetsIn(child, rows, `${way}/${stepTo(child, index)}`));
  }
  return [...found, ...dragged];
}

/**
 * What tells an object from its neighbours. The pages of a screen may share a class, and each has buttons of its own: so
 * a page goes by its view id.
 */
function stepTo(object: Container, index: number): string {
  const viewId = object instanceof BaseView ? App.ViewManager.viewIdOf(object) : undefined;
  return nameOf(object) || viewName(viewId ?? 0) || object.constructor.name + index;
}

/** The words of a button, without its counts. */
function saying(object: Container): string {
  return object instanceof PlainButton ? ` ${object.label.replace(/\d+/g, '')}` : '';
}

/** Gives each record below an object a cell, also those that nobody has scrolled to. */
export function unrollLists(object: Container): void {
  for (const list of rolledIn(object)) if (list.recycle) list.recycle = false;
  // The cells come with the layout.
  layOutNow();
}

function rolledIn(object: Container): List[] {
  if (!object.visible) return [];
  const own = object instanceof List && object.cells.length < object.items.length ? [object] : [];
  return [...own, ...object.children.flatMap(rolledIn)];
}

/** Taps an object as a finger does; false when it can't be reached. `pressed` is called before the finger lifts. */
export async function tap(object: Container, pressed?: () => void): Promise<boolean> {
  const place = reach(object);
  if (!place) return false;
  send('pointerdown', place);
  await pass(PRESS);
  pressed?.();
  send('pointerup', place);
  return true;
}

/** Swipes over an object along each way that it can go, and slowly drags it back. */
export async function drag(object: Container): Promise<void> {
  for (const { x, y } of axesOf(object)) {
    await stroke(object, { x: -x * STROKE, y: -y * STROKE }, SWIPE);
    await stroke(object, { x: x * STROKE, y: y * STROKE }, DRAG, REST);
  }
}

/** What a finger meets in the middle of the object. */
export function coverOf(object: Container): string {
  const { width, height } = object.getSize();
  const { x, y } = object.toGlobal({ x: width / 2, y: height / 2 });
  const hit = hitAt(x, y);
  return hit ? wayTo(hit) : `nothing at ${Math.round(x)}, ${Math.round(y)}`;
}

async function stroke(object: Container, way: Place, steps: number, rest = 0): Promise<void> {
  const from = object.destroyed ? undefined : reach(object);
  if (!from) return;
  const at = (share: number) => ({ x: from.x + way.x * share, y: from.y + way.y * share });
  send('pointerdown', from);
  for (let step = 1; step <= steps; step++) {
    await pass(PRESS);
    send('pointermove', at(step / steps));
  }
  await pass(rest);
  send('pointerup', at(1));
  await pass(THROW);
}

/** The directions in which a finger can move the object, or something on it. */
function axesOf(object: Container): Place[] {
  const follows = ['globalpointermove', 'pointermove'].some((event) => object.listenerCount(event) > 0);
  if (!follows || !object.isInteractive()) return [];
  const [across, down] = object instanceof Scroller ? [object.maxScrollX, object.maxScrollY] : [1, 1];
  return [...(across > 0 ? [{ x: 1, y: 0 }] : []), ...(down > 0 ? [{ x: 0, y: 1 }] : [])];
}

/** Where a finger meets the object, once it is scrolled into sight. */
function reach(object: Container): Place | undefined {
  reveal(object);
  // Where things are is known without drawing them.
  layOutNow();
  updateRenderGroupTransforms(stage.parent!.renderGroup!, true);
  return placeOn(object);
}

function isButton(object: Container): boolean {
  return (
    object.isInteractive() &&
    !(object instanceof Scroller) &&
    (object.listenerCount('pointertap') > 0 || object.listenerCount('pointerdown') > 0)
  );
}

/** Scrolls until the object is seen. */
function reveal(object: Container): void {
  for (let at = object.parent; at; at = at.parent) {
    if (!(at instanceof Scroller) || !at.viewport) continue;
    const { x, y } = at.viewport.toLocal({ x: 0, y: 0 }, object);
    const { width, height } = object.getSize();
    if (x < at.scrollX || x + width > at.scrollX + at.width) at.scrollX = x;
    if (y < at.scrollY || y + height > at.scrollY + at.height) at.scrollY = y;
  }
}

function placeOn(object: Container): Place | undefined {
  const { width, height } = object.getSize();
  const spots = SPOTS.map(([across, down]) => object.toGlobal({ x: width * across, y: height * down }));
  const isFree = ({ x, y }: Place) =>
    wayUp(hitAt(x, y)).find((hit) => hit === object || hit instanceof PlainButton) === object;
  // A cell is tapped between its buttons, if there is room.
  return spots.find(isFree) ?? spots.find(({ x, y }) => wayUp(hitAt(x, y)).includes(object));
}

/** The object and all that hold it. */
function wayUp(object: Container | null): Container[] {
  return object ? [object, ...wayUp(object.parent)] : [];
}

/** What a touch would reach, if anything. */
function hitAt(x: number, y: number): Container | null {
  if (x < 0 || y < 0 || x >= innerWidth || y >= innerHeight) return null;
  const { rootBoundary } = stage.renderer!.events;
  rootBoundary.rootTarget = stage.parent!;
  return rootBoundary.hitTest(x, y);
}

function send(type: string, { x, y }: Place): void {
  const touch = { pointerId: 1, pointerType: 'touch', isPrimary: true, bubbles: true, cancelable: true };
  const event = new PointerEvent(type, { ...touch, clientX: x, clientY: y });
  // The speed of a finger is measured in the game's time, which runs faster here.
  Object.defineProperty(event, 'timeStamp', { value: clock.now() });
  stage.renderer!.canvas.dispatchEvent(event);
}
