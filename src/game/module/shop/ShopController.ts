/*
 * Pairs a new ShopModel with the Shop id by handing both to the base controller; the class holds
 * no state of its own and relies on BaseController for the rest.
 */
import { SectExchangeItem } from '../../../common/cell/SectExchangeItem';
import { ItemUtils } from '../../../common/ItemUtils';
import { holdings } from '../../../common/item/holdings';
import { ControllerConst } from '../../../framework/ids/ControllerConst';
import { BaseController } from '../../../framework/module/BaseController';
import { LayerManager } from '../../../framework/view/layers';
import type { ExchangeBody, StoreBody } from './ShopBodies';
import { ShopModel } from './ShopModel';
import { StoreConfig } from './StoreConfig';

export class ShopController extends BaseController<ShopModel> {
  constructor() {
    super(ControllerConst.Shop, new ShopModel());
  }
}
