/*
 * Draws one entry of the workshop's menu: two pictures, and a button that carries both its text
 * and the screen to open.
 */
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';

export interface WorkshopEntry {
  viewId: number;
  background: string;
  picture: string;
  textId: number;
}

/** The way to one screen of the workshop. */
export class BeastTGFItem extends skinned(BaseCell<WorkshopEntry>, 'BeastTGFItemSkin') {
  protected override dataChanged(): void {
    const { viewId, background, picture, textId } = this.data;
    this.bgImg.source = background;
    this.beastImg.source = picture;
    this.btn.textId = textId;
    // The view id stands in a list, of which it is the first and only part here.
    this.btn.viewData = [viewId];
  }
}
