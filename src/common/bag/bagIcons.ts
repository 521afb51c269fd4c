import type { Container } from 'pixi.js';
import type { GridCell } from './GridCell';

/** What shows a thing in a grid where an item's icon doesn't say enough. */
export interface BagIcon extends Container {
  /**
   * Shows the thing, or none where its count is 0. A place that the player wears things at gives its number: there the
   * icon tells how far the place has come, and compares nothing.
   */
  show(cell: GridCell, wornAt?: number): void;
}

/** Kinds of things with an icon of their own in bags; their modules enter them by `DataIdKind`. @filledBy Equipment */
export const bagIcons = new Map<number, new () => BagIcon>();
