import { TabHost } from '@/common/growth/TabHost';
import { richOf } from '@/common/growth/wording';
import { skinned } from '@/engine/ui/Component';
import { services } from '@/framework/services';
import type { ProductModel } from './ProductModel';

/** The popup of a building with a tab for each of its pages. */
export class ProductHall extends skinned(TabHost<ProductModel>, 'ProductHallSkin') {
  /** Who is led to a page that is shut learns why, and sees the first one. */
  override open(pageId?: number): void {
    super.open(pageId);
    const blocked = this.pages().find(({ id }) => id === pageId)?.blocked;
    if (blocked) services.toast(richOf(blocked));
  }

  protected setUp(titleId: number, ...resourceGroups: string[]): void {
    this.commDlg.textId = titleId;
    this.setResGp(...resourceGroups);
  }
}
