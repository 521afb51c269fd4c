/*
 * Lets the player pick one side of a match and cheer on him with an amount of the cheer item.
 * `open` stores the two seats, model updates replace them with fresh ones from the bracket, and
 * `refresh` builds the data of both cells from them. A pick lives only in this view until the
 * amount is confirmed in a second view, which sends the request.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { CheerSide } from './WjbzCheerItem';
import { WjbzConfig } from './WjbzConfig';
import type { FrontSeat } from './WjbzConst';
import type { WjbzModel } from './WjbzModel';

const CHEER = 11608;
const HAS_CHEERED = 11612;
const AMOUNT_TITLE = 11610;
const PICK_FIRST = 11647;
const TOO_MUCH = 11648;
const BAR = 504;

/** A bet on one of the two players of a match. */
export class WjbzCheerView extends skinned(BaseView<WjbzModel>, 'WjbzCheerSkin') {
  #sides: readonly [FrontSeat, FrontSeat] | undefined;
  /** The place of the one who is picked. */
  #picked: number | undefined;

  override open(left?: FrontSeat, right?: FrontSeat): void {
    super.open(left, right);
    this.#picked = undefined;
    // If either side is missing, this stays undefined and `refresh` closes the view.
    this.#sides = left && right && [left, right];
  }

  override updateByModel(): void {
    if (!this.#sides) return;
    // Not only at cheers: what the server tells after a lost connection may hold one whose reply was lost.
    const anew = (seat: FrontSeat) => this.model.bracket?.getFrontSeatVo(seat.afterVo?.p ?? 0) ?? seat;
    // The seats are snapshots with their cheer figures, so they are fetched again by place; a seat
    // stays as it is while there is no bracket.
    this.#sides = [anew(this.#sides[0]), anew(this.#sides[1])];
    this.refreshSoon();
  }

  override refresh(): void {
    if (!this.#sides) {
      this.closeSelf();
      return;
    }
    const [left, right] = this.#sides;
    const hasCheered = this.model.isSelfZuwei();
    const sideOf = (posVo: FrontSeat, other: FrontSeat): CheerSide => ({
      posVo,
      odds: WjbzConfig.getOdds(posVo.cheerNum, other.cheerNum),
      isSelect: this.#picked !== undefined && posVo.afterVo?.p === this.#picked,
      isSelfGameCheer: hasCheered,
      callback: () => {
        // Stores the place rather than the seat, because the seat objects are replaced on updates.
        // The refresh redraws both sides, which also takes the mark off the other one.
        this.#picked = posVo.afterVo?.p;
        this.refresh();
      },
    });
    this.leftItem.data = sideOf(left, right);
    this.rightItem.data = sideOf(right, left);
    const total = left.cheerNum + right.cheerNum;
    // The left side's share of the bar, rounded up: 30 against 10 gives 30 / 40 * 504 = 378.
    // Without cheers the total is 0, so the bar is halved at 252 instead of dividing by it.
    const blue = total ? Math.ceil((left.cheerNum / total) * BAR) : BAR / 2;
    this.cheerBar.show(left.cheerNum, right.cheerNum, blue, blue - 10);
    this.cheerBtn.textId = hasCheered ? HAS_CHEERED : CHEER;
    this.cheerBtn.setUsable(!hasCheered);
    // An earlier bet, on another match, may count only now.
    if (hasCheered) App.ViewManager.close(ViewConst.LingBaoAttrUpView);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.cheerBtn, () =>
      this.#picked === undefined ? toast(PICK_FIRST) : this.#askAmount(this.#picked),
    );
  }

  #askAmount(position: number): void {
    // `position` is fixed from here on: a later pick doesn't change whom this amount goes to.
    const { k: itemId, v: most } = WjbzConfig.getCheerCost();
    // An amount above the limit sends nothing. Otherwise the item comes from the table, not from
    // the callback's first argument: 30 of item 1 is sent as `1:30`.
    const cheer = (_itemId: number, amount: number) => {
      if (amount > most) toast(TOO_MUCH);
      else void this.applyFunc(ProtoType.OVERLORD_CHEER_REQ, position, `${itemId}:${amount}`);
    };
    const title = tr(AMOUNT_TITLE, `${most}${ItemConfig.getItemName(itemId)}`);
    const items = [{ i: itemId, c: most }];
    App.ViewManager.open(ViewConst.LingBaoAttrUpView, undefined, items, cheer, title);
  }
}
