import { removeTweens } from '@/engine/motion/tween';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import { HiElevenSpellItemType } from './FourConst';

export interface Piece {
  /** One of `HiElevenSpellItemType`. */
  type: number;
  source: string;
}

/** The room between two pieces, and the milliseconds of a slide. */
export const PIECE_GAP = 5;
export const SLIDE_TIME = 200;

/** Where each slide leads, in columns and rows. */
export const SLIDES = new Map<number, readonly [across: number, down: number]>([
  [HiElevenSpellItemType.up, [0, -1]],
  [HiElevenSpellItemType.down, [0, 1]],
  [HiElevenSpellItemType.left, [-1, 0]],
  [HiElevenSpellItemType.right, [1, 0]],
]);

/** A place of the treasure map. Its piece may slide away before the new one shows. */
export class TreasureMapItem1 extends skinned(BaseCell<Piece>, 'TreasureMapItem1Skin') {
  protected override dataChanged(): void {
    const { icon, sxz_mc_txk_00: flash } = this;
    const { type, source } = this.data;
    const shown = { source, x: 0, y: 0 };
    removeTweens(icon, flash);
    flash.alpha = 0;
    icon.position.set(0, 0);
    const slide = SLIDES.get(type);
    if (slide) {
      const [x, y] = [slide[0] * (this.width + PIECE_GAP), slide[1] * (this.height + PIECE_GAP)];
      this.tween(icon).to({ x, y }, SLIDE_TIME).set(shown);
    } else if (type === HiElevenSpellItemType.wait) {
      this.tween(icon).wait(SLIDE_TIME).set(shown);
      this.tween(flash).wait(SLIDE_TIME).set({ alpha: 1 }).to({ alpha: 0.5 }, 300).to({ alpha: 0 }, 400);
    } else icon.source = source;
  }
}
