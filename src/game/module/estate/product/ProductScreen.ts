import { HOLDINGS } from '@/common/activity/activity';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseView } from '@/framework/view/BaseView';
import type { ProductModel } from './ProductModel';

/** A screen of a building. All of them show what the player holds too, and some what soul treasures add. */
export class ProductScreen extends BaseView<ProductModel> {
  static override readonly hears: readonly number[] = [
    ControllerConst.Product,
    ...HOLDINGS,
    ControllerConst.LingBao,
  ];
}
