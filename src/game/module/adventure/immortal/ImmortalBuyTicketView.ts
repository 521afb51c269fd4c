/*
 * Offers the ticket and then the start of a run as dialogs, both drawn by `refresh` from the kind
 * passed to `open` and a flag for the purchase. The dragon way first shows the price. The reply to
 * a purchase sets the flag through `updateByModel`, and the next refresh offers the start instead.
 * Other kinds skip the sale. Starting closes the dialog, sends the kind and, if let in, opens the
 * next screen according to the model.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { letsIn } from '@/common/hubs/letsIn';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { ImmortalConfig } from './ImmortalConfig';
import { ImmortalType } from './ImmortalConst';
import type { ImmortalModel } from './ImmortalModel';
import { keeperSays } from './speeches';

const NEEDS_TICKET = 609;
const HAS_TICKET = 610;
const BUY = 611;
const DONT_BUY = 612;
const START = 613;
const NOT_YET = 614;
const WITH_BODY = 617;

/** The keeper of the gate sells the ticket for its maps, and lets the player begin. */
export class ImmortalBuyTicketView extends skinned(BaseView<ImmortalModel>, 'ImmortalBuyTicketViewSkin') {
  #kind: number = ImmortalType.dragon;
  #hasBuy = false;

  override open(kind: number): void {
    super.open(kind);
    this.#kind = kind;
    // A purchase counts for one opening: without this reset, a view opened again would skip the
    // price.
    this.#hasBuy = false;
  }

  override refresh(): void {
    const isRun = this.#kind === ImmortalType.dragon;
    const leave = () => this.closeSelf();
    if (isRun && !this.#hasBuy) {
      const { k, v } = ImmortalConfig.getTicketPrice();
      this.dialog.show(keeperSays(trRich(NEEDS_TICKET)), [
        {
          label: tr(BUY, ItemConfig.getItemName(k), v),
          // The dialog isn't closed here; the reply leads back to `refresh`, which replaces the
          // offer with the start.
          choose: () => this.applyFunc(ProtoType.IMMORTAL_BUY_REQ),
        },
        { label: tr(DONT_BUY), choose: leave },
      ]);
      return;
    }
    this.dialog.show(keeperSays(trRich(isRun ? HAS_TICKET : WITH_BODY)), [
      { label: tr(START), choose: () => void this.#start() },
      { label: tr(NOT_YET), choose: leave },
    ]);
  }

  override updateByModel(_model: BaseModel, changeId?: number): void {
    // `||=` keeps the flag once it is set, so later changes with other ids don't bring the price
    // back.
    this.#hasBuy ||= changeId === ProtoType.IMMORTAL_BUY_RES;
    this.refreshSoon();
  }

  /** Leads onto the map of the way, or straight to the questions. */
  async #start(): Promise<void> {
    this.closeSelf();
    if (!(await letsIn(this.applyFunc(ProtoType.IMMORTAL_START_REQ, this.#kind)))) return;
    App.ViewManager.open(this.model.dvo ? ViewConst.ImmortalMap : ViewConst.ImmortalSelReward);
  }
}
