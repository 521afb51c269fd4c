/*
 * Draws one card that can be asked for and sends the request for it or its withdrawal. Both the
 * look and the tap depend on `#asked`, which is derived from `begTid` in the state, so the cell
 * keeps no flag of its own.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemUtils } from '@/common/ItemUtils';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { NewyearEvent } from '../NewyearEvent';
import { askableCards } from './cards';

const HELD = 11856;
const ASK = 11908;
const WITHDRAW = 11871;
const TOO_SOON = 11872;
const WAIT = 11874;

export interface AskableCard {
  event: NewyearEvent;
  card: number;
}

/** A card to ask for. While one request is open, only its row has a button, which withdraws it. */
export class NewyearGetOneItem extends skinned(BaseCell<AskableCard>, 'NewyearGetOneItemSkin') {
  constructor() {
    super();
    this.tap(this.askBtn, () => this.#askOrWithdraw());
  }

  protected override dataChanged(): void {
    const { event, card } = this.data;
    const isAsked = this.#asked === card;
    this.cardCell.update({ i: card, c: 1 }, false);
    this.nameLb.text = ItemConfig.getItemName(card);
    this.heldLb.textFlow = trRich(HELD, ItemUtils.getItemCount(card));
    // With card 5 asked for, row 5 shows the button to withdraw and the other rows show none; with
    // no request open, each row offers to ask.
    this.askBtn.visible = isAsked || !this.#asked;
    this.askBtn.label = tr(isAsked ? WITHDRAW : ASK);
    this.askBtn.look = isAsked ? 'jade' : 'gold';
    this.timeLb.visible = isAsked;
    // Checked again at each call, so withdrawing is refused only while the countdown has time
    // left.
    this.askBtn.setRefusal(() => (this.#asked === card && event.state.begcd.left() ? TOO_SOON : undefined));
    const onEnd = () => this.askBtn.setGrey(false);
    if (isAsked)
      this.countdown(this.timeLb, event.state.begcd, { textId: WAIT, format: 7, endText: '', onEnd });
  }

  /** The card of the player's open request. */
  get #asked(): number | undefined {
    // A `begTid` that matches no askable card, such as the initial 0, counts as no open request.
    return askableCards().find((card) => card === Number(this.data.event.state.begTid));
  }

  #askOrWithdraw(): void {
    const { event, card } = this.data;
    if (!this.#asked) void event.applyFunc(ProtoType.ACT_HAPPY_ASK_REQ, card);
    else void event.applyFunc(ProtoType.ACT_HAPPY_WITHDRAWAL_REQ);
  }
}
