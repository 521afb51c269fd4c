import { ItemConfig } from '@/common/config/ItemConfig';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { ImmortalConfig } from './ImmortalConfig';
import { ImmortalType } from './ImmortalConst';
import { keeperSays } from './speeches';

const NEEDS_TICKET = 609;
const HAS_TICKET = 610;
const BUY = 611;
const DONT_BUY = 612;
const START = 613;
const NOT_YET = 614;
const WITH_BODY = 617;

/** The keeper of the gate sells the ticket for its maps, and lets the player begin. */
export class ImmortalBuyTicketView extends skinned(BaseView, 'ImmortalBuyTicketViewSkin') {
  #kind: number = ImmortalType.dragon;
  #hasBuy = false;

  override open(kind: number): void {
    super.open(kind);
    this.#kind = kind;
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
          choose: () => this.applyFunc(ProtoType.IMMORTAL_BUY_REQ),
        },
        { label: tr(DONT_BUY), choose: leave },
      ]);
      return;
    }
    this.dialog.show(keeperSays(trRich(isRun ? HAS_TICKET : WITH_BODY)), [
      { label: tr(START), choose: () => this.#start() },
      { label: tr(NOT_YET), choose: leave },
    ]);
  }

  override updateByModel(_model: BaseModel, changeId?: number): void {
    this.#hasBuy ||= changeId === ProtoType.IMMORTAL_BUY_RES;
    this.refreshSoon();
  }

  #start(): void {
    void this.applyFunc(ProtoType.IMMORTAL_START_REQ, this.#kind);
    this.closeSelf();
  }
}
