import { ColorMatrixFilter, type Container } from 'pixi.js';
import { GrayFilter } from '@/engine/ui/filters';

/** How much red and green make up the gray of a picture; blue doesn't count. */
const GRAY = [0.3, 0.6, 0, 0, 0] as const;

let grayFilter: GrayFilter | undefined;

/**
 * Greys a disabled thing, or tints it with a colour; off takes all its filters away. What has a filter already keeps
 * that one instead.
 */
export function setGrayFilter(object: Container, isGray: boolean, tint?: number): void {
  const filters = [object.filters ?? []].flat();
  if (!isGray) {
    if (filters.length) object.filters = [];
  } else if (!filters.length) object.filters = [tint === undefined ? gray() : tintFilter(tint)];
}

/** The same, and the thing takes touches only while it isn't gray. */
export function setGrayFilterE(object: Container, isGray: boolean, tint?: number): void {
  setGrayFilter(object, isGray, tint);
  object.eventMode = isGray ? 'none' : 'static';
}

/** Shows a picture through a colour; black makes it a shadow. */
export function setImageColor(object: Container, colour: number): void {
  object.filters = [tintFilter(colour)];
}

function gray(): GrayFilter {
  // One filter serves all objects, since it has no state of theirs.
  grayFilter ??= Object.assign(new GrayFilter(), {
    matrix: [...GRAY, ...GRAY, ...GRAY, 0, 0, 0, 1, 0],
  });
  return grayFilter;
}

function tintFilter(colour: number): ColorMatrixFilter {
  const [red, green, blue] = [colour >> 16, colour >> 8, colour].map((part) => (part & 255) / 255);
  const filter = new ColorMatrixFilter();
  filter.matrix = [red!, 0, 0, 0, 0, 0, green!, 0, 0, 0, 0, 0, blue!, 0, 0, 0, 0, 0, 1, 0];
  return filter;
}
