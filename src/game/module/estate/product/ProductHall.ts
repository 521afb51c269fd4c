import { TabHost } from '@/common/growth/TabHost';
import { skinned } from '@/engine/ui/Component';
import type { ProductModel } from './ProductModel';
import { ProductScreen } from './ProductScreen';

/** The popup of a building with a tab for each of its pages. */
export class ProductHall extends skinned(TabHost<ProductModel>, 'ProductHallSkin') {
  static override readonly hears = ProductScreen.hears;

  protected setUp(titleId: number, ...resourceGroups: string[]): void {
    this.commDlg.textId = titleId;
    this.setResGp(...resourceGroups);
  }
}
