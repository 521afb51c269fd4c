import { BaseView } from '@/framework/view/BaseView';
import type { ProductModel } from './ProductModel';

/** A screen of a building. All of them show what the player holds too, and some what soul treasures add. */
export class ProductScreen extends BaseView<ProductModel> {}
