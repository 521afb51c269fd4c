/*
 * Lists what the ruins sell, as wares that RuinsShopItem draws. The row given to open decides the
 * mode and is kept, because refresh and updateByModel need it later. Exchange goods open a
 * purchase popup, while discount goods are requested directly. Leaving the discount shop takes a
 * round trip: the close button only sends a request, and the reply closes the screen.
 */
import { GameUtils } from '@/common/GameUtils';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { RuinsConfig, type RuinsDiscountRow, type RuinsEventRow } from './RuinsConfig';
import type { RuinsModel } from './RuinsModel';
import type { RuinsWare } from './RuinsShopItem';
import { RuinsUtil } from './RuinsUtil';

const TITLE = 12333;
const HELD = 12332;
const HELD_IN_EVENT = 12341;
const EVENT_NOTE = 12378;
const NO_ROOM = 1697;
const HELD_COLOUR = 0xecdd37;

/** The exchange shop, or with the row of an event the discount shop on a cell, which ends when it is closed. */
export class RuinsShopView extends skinned(BaseView<RuinsModel>, 'RuinsShopSkin') {
  /**
   * Undefined means the exchange shop; set in open before the list can be built from it.
   */
  #event: RuinsEventRow | undefined;

  override open(event?: RuinsEventRow): void {
    super.open(event);
    this.#event = event;
    this.commDlg.title = event?.name ?? tr(TITLE);
    this.commDlg.setCloseHandler(() =>
      event ? RuinsUtil.settle(applyFunc(ProtoType.RUINS_CLOSE_REQ)) : this.closeSelf(),
    );
    this.hasLb.textFlow = trRich(event ? HELD_IN_EVENT : HELD);
    this.descLb.textFlow = event ? trRich(EVENT_NOTE, event.value) : '';
  }

  override refresh(): void {
    const wares = this.#event ? this.#discounts() : this.#exchanges();
    this.list.items = wares;
    // The held amount is shown for the currency of the first ware alone. An empty shop has no
    // first ware, so the counter is hidden and left unset.
    const { k: currency } = toPair(wares[0]?.conf.dedicate);
    this.iconText.visible = wares.length > 0;
    if (!wares.length) return;
    this.iconText.initCount(currency, String);
    this.iconText.color(HELD_COLOUR);
  }

  override updateByModel(_model: BaseModel, message?: number): void {
    // The server has ended the event, so the result gets its chance to open before this screen
    // goes. A push redraws the exchange shop but not the discount shop.
    if (message === ProtoType.RUINS_CLOSE_RES) {
      this.model.openResultView();
      this.closeSelf();
    } else if (!this.#event || message !== ProtoType.RUINS_PUSH) this.refreshSoon();
  }

  #exchanges(): RuinsWare[] {
    return RuinsConfig.getShopList().map((conf) => ({
      state: 'type1',
      conf,
      cur: this.model.getShopBuyNum(conf.id),
      isSellOut: this.model.isShopSellOut(conf.id),
      callback: () => App.ViewManager.open(ViewConst.RuinsBuyView, conf),
    }));
  }

  /**
   * An id without a row in the discount table drops out of the list instead of making an empty
   * ware.
   */
  #discounts(): RuinsWare[] {
    return this.model.storeShop
      .flatMap((id) => RuinsConfig.discountstore.get(id) ?? [])
      .map((conf) => ({
        state: 'type2',
        conf,
        isSellOut: this.model.isSellOut(conf.id),
        callback: () => this.#buy(conf),
      }));
  }

  #buy({ id, num }: RuinsDiscountRow): void {
    // Room is checked first, so a full bag costs no request.
    if (GameUtils.isFullBag([{ k: Number(id), v: Number(num) }])) toast(NO_ROOM);
    else void RuinsUtil.settle(applyFunc(ProtoType.RUINS_STORE_REQ, Number(id)));
  }
}
