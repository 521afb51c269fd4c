/*
 * Fills one group with pooled star pictures, group after group in the order given. Each update
 * clears the former stars first, and leaving the stage clears them too, so a view that comes back
 * needs a new update.
 */
import { Component, skinned } from '@/engine/ui/Component';
import { type Alignment, LineLayout } from '@/engine/ui/layouts';
import { clearImages, popImage } from '../display/pool';
import { ListDirection } from '../list/ListDirection';
import { type StarGroup, sources } from './sources';

const ALIGNMENT: Readonly<Record<string, Exclude<Alignment, 'stretch'>>> = {
  left: 'start',
  top: 'start',
  center: 'center',
  middle: 'center',
  right: 'end',
  bottom: 'end',
};

/** A row of star pictures. */
export class StarGrpView extends skinned(Component, 'StarGrpSkin') {
  setStarGrpLay(
    direction: ListDirection,
    gap = 0,
    horizontalAlign = 'center',
    verticalAlign = 'middle',
  ): void {
    const isVertical = direction === ListDirection.vertical;
    const [pack, align] = [verticalAlign, horizontalAlign].map((name) => ALIGNMENT[name] ?? 'center');
    // The layout packs along its line and aligns across it, so the two names swap roles in a row.
    // For 'left' and 'bottom' a row packs at 'start' and aligns at 'end'; a column does the
    // reverse.
    const turned = isVertical ? { pack, align } : { pack: align, align: pack };
    this.starGrp.layout = new LineLayout(isVertical, { gap, ...turned });
  }

  updateView(stars: readonly StarGroup[]): void {
    clearImages(this.starGrp);
    for (const { str, num } of stars) {
      for (let index = 0; index < num; index++) this.starGrp.addChild(popImage(str));
    }
  }

  /** Shows the stars of a spirit tool. */
  updateViewBySpiritVo(spirit: { st: number }, flag = false): void {
    this.updateView(sources.spiritStars(spirit.st, flag));
  }

  protected override leaveStage(): void {
    super.leaveStage();
    clearImages(this.starGrp);
  }
}
