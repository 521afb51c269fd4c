/*
 * Copies a star condition onto its line whenever the cell's data changes, with the star picture
 * shown only if `isStar` is set.
 */
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import type { StarCondition } from './ExorcismConfig';

/** A line that says what earns stars. */
export class ExorcismStarItem extends skinned(BaseCell<StarCondition>, 'ExorcismStarItemSkin') {
  protected override dataChanged(): void {
    this.starImg.visible = this.data.isStar;
    this.textLb.textFlow = this.data.str;
  }
}
