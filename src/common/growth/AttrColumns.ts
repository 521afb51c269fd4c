/*
 * Shows a comparison as two columns, and hides the arrow and the right column when nothing comes
 * next.
 */
import { Component, skinned } from '@/engine/ui/Component';
import { setShown } from '../display/setShown';
import { type Comparison, columnsOf } from './columns';

/** Attributes now and next with an arrow between them. */
export class AttrColumns extends skinned(Component, 'AttrColumnsSkin') {
  show(comparison: Comparison): void {
    const [now, next] = columnsOf(comparison);
    this.leftAttr.setData(comparison.titles?.[0], now);
    // Without a next side the empty list clears lines left from an earlier comparison.
    this.rightAttr.setData(comparison.titles?.[1], next ?? []);
    for (const part of [this.arrowImg, this.rightAttr]) setShown(part, next !== undefined);
  }
}
