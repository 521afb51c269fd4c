import { type Container, updateRenderGroupTransforms } from 'pixi.js';
import { stage } from '@/engine/Stage';
import { layOutNow } from '@/engine/ui/Box';
import { List } from '@/engine/ui/List';
import { Scroller } from '@/engine/ui/Scroller';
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

interface Place {
  x: number;
  y: number;
}

/** Something to tap, and the way that leads to it from the stage; a new object at the same place has the same way. */
export interface Target {
  way: string;
  object: Container;
}

/** What listens to taps below an object, in the order in which it lies on the screen. */
export function targetsIn(object: Container, way = ''): Target[] {
  if (!object.visible || !object.renderable || !object.alpha || object.eventMode === 'none') return [];
  const found: Target[] = isButton(object) ? [{ way, object }] : [];
  if (!object.interactiveChildren) return found;
  const children = object instanceof List ? object.cells.slice(0, ROWS) : object.children;
  for (const [index, child] of children.entries()) {
    found.push(...targetsIn(child, `${way}/${nameOf(child) || child.constructor.name + index}`));
  }
  return found;
}

/** Taps an object as a finger does; false when it can't be reached. */
export async function tap(object: Container): Promise<boolean> {
  reveal(object);
  // Where things are is known without drawing them.
  layOutNow();
  updateRenderGroupTransforms(stage.parent!.renderGroup!, true);
  const place = placeOn(object);
  if (!place) return false;
  send('pointerdown', place);
  await pass(PRESS);
  send('pointerup', place);
  return true;
}

/** What a finger meets in the middle of the object. */
export function coverOf(object: Container): string {
  const { width, height } = object.getSize();
  const { x, y } = object.toGlobal({ x: width / 2, y: height / 2 });
  const hit = hitAt(x, y);
  return hit ? wayTo(hit) : `nothing at ${Math.round(x)}, ${Math.round(y)}`;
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
  return spots.find(({ x, y }) => {
    for (let hit: Container | null = hitAt(x, y); hit; hit = hit.parent) if (hit === object) return true;
    return false;
  });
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
  stage.renderer!.canvas.dispatchEvent(new PointerEvent(type, { ...touch, clientX: x, clientY: y }));
}
