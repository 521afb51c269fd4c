/** Runs in the page: finds where a finger has to come down, and waits until a tap there would arrive. */
import type { Container, PointData } from 'pixi.js';
import type { GridPos } from '@/common/map/GridPos';
import { MapLayer } from '@/common/map/MapLayer';
import { clock } from '@/engine/clock';
import { stage } from '@/engine/Stage';
import { isBox, layOutNow } from '@/engine/ui/Box';
import { BaseView } from '@/framework/view/BaseView';
import { GuideFinger } from '@/game/module/home/guide/GuideFinger';
import { GuideFingerBg } from '@/game/module/home/guide/GuideFingerBg';

/** A part by its name in the skin and what it shows, a text or a picture; the tutorial's finger; a cell of the map. */
export type Target = { name: string; shows: string } | { finger: true } | { cell: GridPos };

/** Milliseconds for which a target must have stood still: what comes under a finger takes no tap for half a second. */
const STILL = 600;
/** So far it may sway meanwhile, in points. */
const SWAY = 2;

/** The place of the target, once it stands still with nothing over it; nothing if that takes more looks than given. */
export async function aim(target: Target, looks: number): Promise<PointData | undefined> {
  let first: PointData | undefined;
  let since = 0;
  for (let look = 0; look < looks; look++) {
    await new Promise((drawn) => requestAnimationFrame(() => requestAnimationFrame(drawn)));
    layOutNow();
    const place = placeOf(target);
    const isStill = place && first && Math.hypot(place.x - first.x, place.y - first.y) <= SWAY;
    if (!isStill) {
      first = place;
      since = 0;
    } else if (!since) {
      // Only now it has been drawn there.
      since = clock.now();
    } else if (clock.now() - since >= STILL) return place;
  }
  return undefined;
}

/** The screens that are shown, for the report of a failure. */
export function openScreens(): string[] {
  return shownParts().flatMap((part) => (part instanceof BaseView ? [part.constructor.name] : []));
}

function placeOf(target: Target): PointData | undefined {
  const parts = shownParts();
  if ('finger' in target) {
    const tip = parts.find((part) => part instanceof GuideFinger)?.getGlobalPosition();
    return tip && !(touchedAt(tip) instanceof GuideFingerBg) ? tip : undefined;
  }
  if ('cell' in target) {
    const map = parts.find((part) => part instanceof MapLayer);
    if (map?.walk.state !== 'idle') return undefined;
    return reachable(map, map.unitGroup.toGlobal(map.grid.centreOf(target.cell)));
  }
  return parts
    .filter((part) => isBox(part) && part.name === target.name && shownBy(part).includes(target.shows))
    .map((part) => reachable(part, part.toGlobal({ x: part.width / 2, y: part.height / 2 })))
    .find(Boolean);
}

function shownParts(root: Container = stage): Container[] {
  return root.visible && root.renderable && root.alpha > 0
    ? [root, ...root.children.flatMap((child) => shownParts(child))]
    : [];
}

function shownBy(part: Container): string {
  return String(('text' in part && part.text) || ('source' in part && part.source) || '');
}

/** The place, if a touch there goes to the screen of the part. */
function reachable(part: Container, place: PointData): PointData | undefined {
  return screenOf(touchedAt(place)) === screenOf(part) ? place : undefined;
}

function touchedAt({ x, y }: PointData): Container | null {
  const boundary = stage.renderer!.events.rootBoundary;
  boundary.rootTarget = stage.parent!;
  return boundary.hitTest(x, y);
}

/** The screen that a part lies in, or else the whole of what lies on a layer. */
function screenOf(part: Container | null): Container | null {
  if (!part || part instanceof BaseView || part.parent?.parent === stage) return part;
  return screenOf(part.parent);
}
