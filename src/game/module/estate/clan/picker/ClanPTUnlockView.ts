/*
 * Sells one thing at two prices, one for today and one for ever. Whether open got a destination id
 * decides what is sold: refresh takes the matching texts and cost keys and fills both buttons, and
 * a tap leads through the price check to the request that fits.
 */
import { ItemUtils } from '@/common/ItemUtils';
import { canPay, says } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { ClanConfig } from '../ClanConfig';
import { ClanBuyType } from '../ClanConst';
import type { ClanModel } from '../ClanModel';
import { askAndClose } from '../clanScreens';

const ROOM = { tip: 12479, today: 'roomCost', forever: 'roomVip' };
const TRAVEL = { tip: 12487, today: 'wanderCost', forever: 'wanderVip' };
const LABELS = { today: 12480, forever: 12481 };
const COST = 12482;
const NO_MORE_ROOMS = 12633;

/** Buys a protection room or opens a destination, for today or for ever. */
export class ClanPTUnlockView extends skinned(BaseView<ClanModel>, 'ClanPTUnlockViewSkin') {
  #travelId: number | undefined;

  /** Without a destination it is a room. */
  override open(travelId?: number): void {
    super.open();
    this.#travelId = travelId;
  }

  override refresh(): void {
    const offer = this.#travelId === undefined ? ROOM : TRAVEL;
    this.tipLb.textFlow = trRich(offer.tip);
    const buttons = [
      ['today', this.onToday],
      ['forever', this.onForever],
    ] as const;
    for (const [kind, button] of buttons) {
      const cost = ClanConfig.getInitCost(offer[kind]);
      button.data = {
        btnLb: tr(LABELS[kind]),
        itemId: cost.k,
        needNum: cost.v,
        i18id1: COST,
        i18id2: COST,
        // The cost is tested at the tap, and #buy isn't reached when that fails. The gray look set
        // below comes from a separate test made at refresh.
        backcall: () => canPay(cost, says()) && this.#buy(ClanBuyType[kind]),
      };
      button.setBtnGray(!ItemUtils.isItemEnough(cost));
    }
  }

  #buy(kind: number): void {
    // The test is against undefined, so a destination with id 0 would still count as one. The
    // limit on rooms applies to the other branch alone.
    if (this.#travelId !== undefined) askAndClose(this, ProtoType.CLAN_TRAVELBUY_REQ, this.#travelId, kind);
    else if (this.model.clan.bn >= ClanConfig.getInitNumber('buyNum')) toast(NO_MORE_ROOMS);
    else askAndClose(this, ProtoType.CLAN_EXERCISEBUY_REQ, kind);
  }
}
