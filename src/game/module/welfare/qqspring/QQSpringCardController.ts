/*
 * Sends the exchange request when the launch query asks for coupons and the state doesn't yet tell
 * of an exchange. The check hangs on two triggers, a registered function id and `onComingHome`,
 * and both read the query and the state afresh through `#checkJoinGame`.
 */
import { ActivityEventController } from '@/common/activity/ActivityEventController';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ProtoType } from '@/framework/ids/ProtoType';
import { launchQuery, onComingHome } from './launch';
import { QQSpringCardConst } from './QQSpringConst';
import { toldByPanel } from './QQSpringTipsPanel';

/** Claims the campaign's coupons once, for a player who comes by their link. It has no screen. */
export class QQSpringCardController extends ActivityEventController<{ exchange: boolean }> {
  constructor() {
    super({
      name: 'QQSpringCard',
      ids: [ActivityIds.QQSpringCard],
      state: { exchange: false },
      requests: { QQCARD_EXCHANGE_REQ: { ...toldByPanel } },
      show: () => ({ isShow: false }),
    });
    this.registerFunc(QQSpringCardConst.QQSPRINGCARD_JOIN_GAME, () => this.#checkJoinGame());
    onComingHome(() => this.#checkJoinGame(), this);
  }

  #checkJoinGame(): void {
    const query = launchQuery(this.model);
    // The query can also be a plain string, which has no `act` and so never leads to an exchange
    // here.
    const isForCoupons = typeof query === 'object' && query.act === 'coupons';
    if (isForCoupons && !this.model.state.exchange) void this.applyFunc(ProtoType.QQCARD_EXCHANGE_REQ);
  }
}
