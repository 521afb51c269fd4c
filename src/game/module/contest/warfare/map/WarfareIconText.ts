/*
 * Fills a cell with a picture and a count. Missing fields fall back to an empty source and a scale
 * of 1, so a reused cell keeps nothing of its previous data.
 */
import { type Rich, rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';

export interface IconCount {
  res: string | undefined;
  value: Rich | number;
  /** The scale of the picture. */
  scale?: number;
}

/** A small picture with a count. */
export class WarfareIconText extends skinned(BaseCell<IconCount>, 'WarfareIconTextSkin') {
  protected override dataChanged(): void {
    const { res = '', value, scale = 1 } = this.data;
    this.iconImg.source = res;
    this.iconImg.scale.set(scale);
    this.numLb.textFlow = rich(value);
  }
}
