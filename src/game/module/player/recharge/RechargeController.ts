import { RechargeConst } from '@/common/config/RechargeConst';
import { GameUtils } from '@/common/GameUtils';
import { App } from '@/framework/App';
import type { Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { loginState } from '@/framework/loginState';
import { BaseController } from '@/framework/module/BaseController';
import type { Answer } from '@/framework/module/rows';
import { unsent } from '@/framework/module/unsent';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import { SceneConsts } from '@/framework/view/SceneManager';
import { FunctionID } from '@/platform/FunctionID';
import { HTTP1 } from '@/platform/HTTP1';
import { platform } from '@/platform/platforms';
import type { Order, OrderResult } from '@/platform/records';
import { buildOrder } from './buildOrder';
import { RechargeModel } from './RechargeModel';

const NO_ORDER = 9208;

export interface OrderAnswer extends Answer {
  /** Whether the channel has told how the payment ended, once it has nothing more to say of it. */
  till?: Promise<boolean>;
}

/**
 * The one way to pay with money: `RECHARGE_CHECK_REQ` with the id of a product. Buttons do it through `buyProduct`,
 * which keeps a second tap from ordering twice.
 */
export class RechargeController extends BaseController<RechargeModel> {
  constructor() {
    super(ControllerConst.Recharge, new RechargeModel());
    this.requests({ AVATAR_RECHARGE_LOAD_REQ: { load: '加载充值配置完成' } });
    this.registerFunc(RechargeConst.RECHARGE_CHECK_REQ, this.order);
  }

  /**
   * Creates an order at the account server and hands it to the channel, which takes the money and tells how that went.
   * Whatever goes wrong before that, the player reads that there is no order.
   */
  async order(productId: Numeric): Promise<OrderAnswer> {
    const product = this.model.getRecharge(productId);
    if (!product) return unsent;
    const { lastServer } = loginState.accountData;
    if (platform.enableFunc(FunctionID.LOADING_GIF)) GameUtils.openLoading();
    try {
      const { avatarInfo: role } = App.ControllerManager.getControllerModel(ControllerConst.Avatar);
      const { gameCfg: page } = services;
      const { accountData: account } = loginState;
      const order = buildOrder({ productId, product, role, account, page, sdkuser: platform.sdkuser });
      const reply = await this.#create(order);
      // Whoever has left by now would pay for a role that he doesn't play any more, or another account would.
      const isOut = App.SceneManager.getCurrScene() === SceneConsts.SELECTSERVER;
      if (isOut || loginState.accountData.lastServer !== lastServer) throw new Error('the player has left');
      const till = platform.pay(reply, order);
      return { ok: true, lost: false, state: 200, body: { ...reply }, till };
    } catch (error) {
      console.error('创建订单出错!', error);
      toast(NO_ORDER);
      return { ...unsent, error };
    } finally {
      GameUtils.closeLoading();
    }
  }

  /** Money is only taken for an order that the account server knows: an empty or broken answer is none. */
  async #create(order: Order) {
    const { createOrderURI } = services.gameCfg;
    if (!createOrderURI) throw new Error('the page has no address for orders');
    const server = new HTTP1();
    const reply = await server.create<OrderResult>(String(createOrderURI), server.encrypParams({ ...order }));
    if (reply.s !== 0 || !reply.r) throw new Error(`answer ${reply.s ?? reply.state}`);
    return reply;
  }
}
