/*
 * Lists the qualities of cars, marks the one that the player's next car has, and offers two paid
 * refreshes and the sending. Both paid buttons share one handler, which stops at the best quality
 * before any payment is looked at; after that canPay decides whether the request goes out. Nothing
 * is changed here by a tap: the quality is read from the model at the next refresh.
 */
import { ItemUtils } from '@/common/ItemUtils';
import type { IconTextBtnData } from '@/common/label/IconTextBtn';
import { setList } from '@/common/list/setList';
import { canPay, helps, says } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { CarOption } from './ClanDoorEscortEscortItem';
import { ClanEscortConfig } from './ClanEscortConfig';
import { ClanEscortRefreshType } from './ClanEscortConst';
import type { ClanEscortModel } from './ClanEscortModel';

const REFRESH = 12805;
const ONE_KEY = 12806;
const BEST_ALREADY = 12821;
const LACKS = 1236;

/** The qualities of cars: the player pays for a better one, and sends it. */
export class ClanDoorEscortEscortView extends skinned(
  BaseView<ClanEscortModel>,
  'ClanDoorEscortEscortViewSkin',
) {
  override refresh(): void {
    const { q, isDouble } = this.model;
    const button = (label: number, { k, v }: ItemPair, pay: () => void): IconTextBtnData => ({
      btnLb: tr(label),
      itemId: k,
      needNum: v,
      onlyCost: true,
      // The quality is read from the model at the tap, not taken from the time of drawing, so a
      // button drawn earlier can't pay for a car that has become the best since.
      backcall: () => (this.model.q >= ClanEscortConfig.maxQuailty ? toast(BEST_ALREADY) : pay()),
    });
    setList(
      this.list,
      ClanEscortConfig.escort.entries.map(
        ([key, cfg]): CarOption => ({ cfg, isSelect: Number(key) === q, isDouble }),
      ),
    );
    this.refreshBtn.data = button(REFRESH, ClanEscortConfig.getInitCost('refreshCost'), () =>
      this.#refreshOnce(),
    );
    // The price depends on what the player holds now, so it is worked out anew at a redraw.
    const { cost } = oneKeyPrice();
    this.oneKeyBtn.data = button(ONE_KEY, cost, () => this.#refreshToBest());
    const isBest = q >= ClanEscortConfig.maxQuailty;
    this.refreshBtn.setBtnGray(isBest);
    // Only this button also turns grey when the player can't pay; the ordinary one leaves a
    // shortage to the check at the tap.
    this.oneKeyBtn.setBtnGray(isBest || !ItemUtils.isItemEnough(cost));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.sureBtn, () => this.applyFunc(ProtoType.HUSONG_SEND_REQ));
  }

  #refreshOnce(): void {
    const refresh = () => this.applyFunc(ProtoType.HUSONG_REFRESH_REQ, ClanEscortRefreshType.ordinary, 0);
    if (canPay(ClanEscortConfig.getInitCost('refreshCost'), helps(LACKS))) refresh();
  }

  #refreshToBest(): void {
    // Asked again at the tap, so that the cost checked and the flag sent belong together even if
    // the items changed after drawing.
    const { cost, use } = oneKeyPrice();
    const refresh = () => this.applyFunc(ProtoType.HUSONG_REFRESH_REQ, ClanEscortRefreshType.special, use);
    if (canPay(cost, says(LACKS))) refresh();
  }
}

/** The item for it while the player has that, else the other price. */
function oneKeyPrice(): { cost: ItemPair; use: number } {
  // The flag is 1 with the item and 0 with the other price. That other price is returned
  // unchecked, so callers must still test whether the player can pay it.
  const item = ClanEscortConfig.getInitCost('onekeyItem');
  return ItemUtils.isItemEnough(item)
    ? { cost: item, use: 1 }
    : { cost: ClanEscortConfig.getInitCost('onekeyCost'), use: 0 };
}
