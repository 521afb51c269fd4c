/*
 * Draws one cell of the map with the chapter's picture, its coordinates and a mark that changes
 * with the player's reach.
 */
import type { GridPos } from '@/common/map/GridPos';
import { Component, skinned } from '@/engine/ui/Component';
import { ShenmoConfig } from './ShenmoConfig';
import { ApertrueType } from './ShenmoConst';

const MARKS: Readonly<Record<number, string>> = {
  [ApertrueType.yellow]: 'smd_img_hk_png',
  [ApertrueType.blue]: 'smd_img_lk_png',
};

/** A cell of the demon realm. */
export class ShenmoIcon extends skinned(Component, 'ShenmoIconSkin') {
  update(chapter: number, { x, y }: GridPos): void {
    this.bgImg.source = ShenmoConfig.getConfVo(chapter)?.icon ?? '';
    this.lb.text = `${x},${y}`;
  }

  /** Shows a mark of `ApertrueType`, or none. */
  showLattice(kind = 0): void {
    // The map layer passes undefined for a cell out of reach; that becomes 0, which has no entry
    // in `MARKS`.
    this.markImg.source = MARKS[kind] ?? '';
  }
}
