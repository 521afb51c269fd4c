/*
 * Shows the offers, lets the player choose one and a count, and buys it. Only the id of the choice
 * is kept; the cells are made anew from the event's state whenever they are needed, so the count
 * left and the right to buy follow the latest data. A tap on a cell leads through #choose to
 * refresh, and the buy button to #buy, which checks the offer again after any question and before
 * it sends the request.
 */
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityPage } from '@/common/activity/ActivityPage';
import { agreesOnce } from '@/common/agreesOnce';
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemIds } from '@/common/config/ItemIds';
import { SettingIds } from '@/common/config/SettingIds';
import { typeOnPad } from '@/common/popup/count/typeOnPad';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { trRich } from '@/framework/tr';
import { withSpace } from '@/game/module/offer/shared/actions';
import { timeOf } from '@/game/module/offer/shared/offerScreens';
import type { Bargain, BargainCell } from './BargainIcon';
import { balanceLine, CHOOSE_ANOTHER, isUnchanged, knownStamp } from './discounts';

const CHOOSE = 3391;

/** The offers, and how often each was bought. */
export const bargainState = { vos: [] as Bargain[], ext: {} as Record<string, number> };

/** Special offers in a grid, and below them the count and the price of the one that is chosen. */
export class BargainActView extends skinned(
  ActivityPage<ActivityBaseModel<typeof bargainState>>,
  'BargainActSkin',
) {
  /**
   * An id and not the offer itself, since the state may get new offer objects while the view is
   * open.
   */
  #chosenId: number | undefined;
  /** What is read while nothing is chosen. */
  #hint = CHOOSE;

  override open(activityId?: number): void {
    super.open(activityId);
    this.#forget(CHOOSE);
  }

  /**
   * The choice is dropped before the base class handles the message, so whatever it draws finds
   * nothing chosen. After a purchase the hint asks for another offer, after a reset for a first
   * one.
   */
  override updateByModel(model: BaseModel, messageId?: unknown): void {
    if (messageId === ProtoType.ACTIVITY_RESET_PUSH) this.#forget(CHOOSE);
    if (messageId === ProtoType.ACT_PRICE_EXCHANGE_RES) this.#forget(CHOOSE_ANOTHER);
    super.updateByModel(model, messageId);
  }

  override refresh(): void {
    const { event } = this;
    const offer = this.#purchasable;
    this.dlg.title = event.actData?.name ?? '';
    this.head.show({
      banner: 'thxl_img_banner_jpg',
      desc: 3390,
      time: { left: timeOf(event), textId: 3389, endText: 3377 },
    });
    this.offerList.items = this.#offers;
    this.balanceLb.textFlow = balanceLine();
    // A chosen offer that cannot be bought asks for another; with no choice the hint stands.
    this.contentLb.textFlow = trRich(this.#chosenId === undefined ? this.#hint : CHOOSE_ANOTHER);
    this.contentLb.visible = !offer;
    this.buyGp.visible = offer !== undefined;
    if (!offer) return;
    this.nameLb.textFlow = trRich(3393, `${ItemConfig.getItemName(offer.item.k)}*${offer.item.v}`);
    this.leftLb.textFlow = trRich(3394, offer.left);
    // The count cannot go above what is left, so this comes before the total is worked out from
    // it.
    this.stepper.most = offer.left;
    this.#showTotal();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.stepper, 'change', () => this.#showTotal());
    this.tap(this.buyBtn, () => this.#buy());
    typeOnPad(this, this.stepper);
  }

  /**
   * With sto 5 and 2 bought, left is 3. An offer without an entry in ext counts as not bought yet.
   */
  get #offers(): BargainCell[] {
    const { vos, ext } = this.event.state;
    return vos.map((offer) => ({
      ...offer,
      left: offer.sto - (ext[offer.id] ?? 0),
      isSelect: offer.id === this.#chosenId,
      choose: () => this.#choose(offer.id),
    }));
  }

  /** The chosen offer, if it can be bought. */
  get #purchasable(): BargainCell | undefined {
    // Needs all three: chosen, some left, and no stamp from knownStamp for its goods.
    return this.#offers.find(({ isSelect, left, item }) => isSelect && left > 0 && !knownStamp(item.k));
  }

  /**
   * The count goes back to 1 before refresh, which shows the total for it.
   */
  #choose(id: number): void {
    this.#chosenId = id;
    this.stepper.value = 1;
    this.refresh();
  }

  #forget(hint: number): void {
    this.#chosenId = undefined;
    this.#hint = hint;
  }

  /**
   * Runs on each change of the stepper too. A price of 30 and a count of 3 show 90; without an
   * offer to buy, show gets undefined.
   */
  #showTotal(): void {
    const price = this.#purchasable?.p2;
    this.total.show(
      price && { caption: 3396, itemId: price.k, amount: trRich(3387, price.v * this.stepper.value) },
    );
  }

  /**
   * The goods, price and count are fixed here, so the question and the request speak of the same
   * purchase even if the stepper moves meanwhile.
   */
  #buy(): void {
    const offer = this.#purchasable;
    if (!offer || this.event.isEnd(true)) return;
    const { id, item, p2 } = offer;
    const count = this.stepper.value;
    const question = trRich(
      3398,
      `${count * p2.v}${ItemConfig.getItemName(p2.k)}`,
      `${ItemConfig.getItemName(item.k)}*${count * item.v}`,
    );
    withSpace([item], async () => {
      // Only a price in gold is asked about; a refusal ends the purchase.
      if (Number(p2.k) === ItemIds.gold && !(await agreesOnce(SettingIds.bargainJump, question))) return;
      // Other offers may have come while the player was asked.
      const now = this.event.state.vos.find((one) => one.id === id);
      // Compares the goods and price that the player saw with those under the same id now. If the
      // offer is gone, both come out as undefined.
      if (isUnchanged([item, now?.item], [p2, now?.p2]))
        void this.applyFunc(ProtoType.ACT_PRICE_EXCHANGE_REQ, id, count);
    });
  }
}
