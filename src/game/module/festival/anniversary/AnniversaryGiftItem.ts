/*
 * Shows one pack for sale and handles its purchase. A pack can carry an item cost, a money product
 * or both, and gets a button for whichever it has. Items go through a request of this event, money
 * through the common product purchase, and both are refused once the event has ended.
 */
import { type Limited, limitLine, type Stock } from '@/common/activity/offers';
import { setShown } from '@/common/display/setShown';
import { buyProduct, showPrice } from '@/common/products';
import { canPay, SHORT_OF_ITEM, says } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseCell } from '@/framework/view/BaseCell';
import type { GiftRow } from './AnniversaryConfig';
import type { AnniversaryEvent } from './AnniversaryEvent';

const LIMIT = { unlimited: 13423, limited: 13424 };
const PRICE = 13480;
/**
 * Must match the number of columns in the list, or the shelves are drawn in the wrong places.
 */
const ON_A_SHELF = 3;

export interface GiftData extends Limited, Stock {
  event: AnniversaryEvent;
  cfg: GiftRow;
}

/** A pack for items, for money or for either. A tap on its picture shows what is in it. */
export class AnniversaryGiftItem extends skinned(BaseCell<GiftData>, 'AnniversaryGiftItemSkin') {
  constructor() {
    super();
    this.tap(this.iconImg, () =>
      App.ViewManager.open(ViewConst.AnniversaryGiftShowView, this.data.cfg.giftreward),
    );
    // The handlers are bound once and read data at the tap, so a cell that is given another row
    // buys that row's pack.
    this.tap(this.swapBtn, () => {
      const { event, cfg, id } = this.data;
      // The end is tested first, so a player who is also short of items is not told about the
      // shortage.
      if (!event.isEnd(true) && canPay(cfg.cost, says(SHORT_OF_ITEM)))
        void event.applyFunc(ProtoType.ANNIVERSARY_BUYGIFTS_REQ, id);
    });
    this.tap(this.buyBtn, () => {
      const { event, cfg } = this.data;
      if (!event.isEnd(true) && cfg.buy) void buyProduct(cfg.buy);
    });
  }

  protected override dataChanged(): void {
    const { cfg, isSoldOut } = this.data;
    // One cell draws the shelf for its whole row: indexes 0, 3 and 6 show it, the others hide it.
    this.shelfImg.visible = this.itemIndex % ON_A_SHELF === 0;
    this.iconImg.source = cfg.icon;
    this.nameLb.text = this.label = cfg.giftname;
    this.limitLb.textFlow = limitLine(this.data, LIMIT);
    setShown(this.swapBtn, !isSoldOut && Boolean(cfg.cost));
    setShown(this.buyBtn, !isSoldOut && Boolean(cfg.buy));
    setShown(this.sellImg, isSoldOut);
    if (cfg.cost) this.swapBtn.setCost(cfg.cost);
    if (cfg.buy) showPrice(this.buyBtn, cfg.buy, PRICE);
  }
}
