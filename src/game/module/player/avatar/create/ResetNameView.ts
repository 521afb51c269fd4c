import { sendCardInTurn } from '@/common/bag/sendInTurn';
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { ItemIds } from '@/common/config/ItemIds';
import { setShown } from '@/common/display/setShown';
import { heldCount, namedPrice } from '@/common/growth/costText';
import { ItemUtils } from '@/common/ItemUtils';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { StoreConfig } from '@/game/module/player/shop/StoreConfig';

const PROMPT = 3032;
const PLAIN = 3002;
const NAMELESS = 3038;
const NOT_FOR_SALE = 3420;

/** Gives the role another name for a card, which is offered in the store to who has none. */
export class ResetNameView extends skinned(BaseView, 'ResetNameSkin') {
  #cardCell: number | undefined;

  /** Opened with the card's cell in the bag, or without one and with the count of cards. */
  override open(cardCell?: number, showsCost = false): void {
    super.open(cardCell, showsCost);
    this.#cardCell = cardCell;
    setShown(this.costIT, showsCost);
  }

  override refresh(): void {
    const card = { k: ItemIds.RENAME, v: 1, held: ItemUtils.getItemCount(ItemIds.RENAME) };
    const amounts = trRich(PLAIN, new Rich(`${heldCount(card)}/${card.v}`));
    this.costIT.initItem(card.k, namedPrice(card, amounts));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.nameInput.prompt = tr(PROMPT);
    this.nameInput.maxChars = AvatarConfig.getInitNumber('nameMax');
    this.tap(this.leftBtn, () => this.closeSelf());
    this.tap(this.rightBtn, () => this.#rename());
  }

  #rename(): void {
    const { text } = this.nameInput;
    if (!ItemUtils.getItemCount(ItemIds.RENAME)) offerCard();
    else if (!text) toast(NAMELESS);
    else void this.#pay(text);
  }

  /**
   * The screen stays until the name is granted, and must not pay for another one meanwhile. It goes when an earlier name
   * is granted, or when the player cancels: then nothing more is paid.
   */
  async #pay(name: string): Promise<void> {
    const ask = (cell?: number) =>
      this.isShow() ? this.applyFunc(ProtoType.AVATAR_RENAME_REQ, name, cell) : undefined;
    this.rightBtn.enabled = false;
    await (this.#cardCell === undefined ? ask() : sendCardInTurn(ItemIds.RENAME, this.#cardCell, ask));
    this.rightBtn.enabled = true;
  }
}

function offerCard(): void {
  const goods = StoreConfig.getShopVoByItemId(ItemIds.RENAME);
  if (goods?.isCanBuy()) App.ViewManager.open(ViewConst.ShopBuy, goods);
  else toast(NOT_FOR_SALE);
}
