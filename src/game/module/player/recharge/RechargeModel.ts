import type { Product } from '@/common/products';
import { App } from '@/framework/App';
import type { Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseModel } from '@/framework/module/BaseModel';
import { RechargeType } from './RechargeType';

/** What is sold for money. */
export class RechargeModel extends BaseModel {
  /** In the order of the server. */
  rvs: readonly Product[] = [];

  /** The price of a product. */
  static getRecharge(id: Numeric): Numeric | undefined {
    return App.ControllerManager.getControllerModel(ControllerConst.Recharge).getRecharge(id)?.price;
  }

  getRecharge(id: Numeric): Product | undefined {
    return this.rvs.find((product) => String(product.id) === String(id));
  }

  getMonthCard(): Product | undefined {
    return this.#ofType(RechargeType.monthCard);
  }

  getForverCard(): Product | undefined {
    return this.#ofType(RechargeType.forverCard);
  }

  /** What the store lists under a main tab, whose look the products take on. */
  getShopList(mainType: number): Product[] {
    return this.rvs.filter(({ onShop }) => Number(onShop) === 1).map((product) => ({ ...product, mainType }));
  }

  #ofType(type: number): Product | undefined {
    return this.rvs.find((product) => Number(product.type) === type);
  }
}
