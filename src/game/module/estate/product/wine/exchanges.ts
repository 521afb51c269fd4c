import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import { ProductConfig } from '../ProductConfig';
import { ProductScreen } from '../ProductScreen';

/** The exchange for materials as a popup of the winery. */
export class WineYuanJiangView extends skinned(ProductScreen, 'WineYuanJiangSkin') {
  override refresh(): void {
    setList(this.list, ProductConfig.wineshop.rows);
  }
}

/** The same as a page of the hall. */
export class WineMaterialView extends skinned(BaseView, 'WineMaterialViewSkin') {
  override refresh(): void {
    setList(this.list, ProductConfig.wineshop.rows);
  }
}
