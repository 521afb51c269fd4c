/*
 * Presents the exchange shops through two lists of tabs, one for categories and one for the shops
 * of the chosen category. Control runs from the category to a shop and on to its goods:
 * `#showCategory` refills the shop tabs and `#showShop` keeps the chosen id. `refresh` draws the
 * goods from that id alone, so the id has to be set before it runs.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { passes } from '@/common/gates';
import { revealCell } from '@/common/list/revealCell';
import { CommTabList } from '@/common/tab/CommTabList';
import { skinned } from '@/engine/ui/Component';
import { toNumber, toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseView } from '@/framework/view/BaseView';
import { type ExchangeEntry, NewShopConfig, type ShopBaseRow } from './NewShopConfig';

/** What the hub is opened with. */
export interface ShopPlace {
  bigType?: number | undefined;
  shopId?: number;
}

/** The exchange shops of all modes, by category. A shop is known by the currency that it takes. */
export class NewShopView extends skinned(BaseView, 'NewShopViewSkin') {
  readonly #categories = new CommTabList();
  readonly #shops = new CommTabList();
  #shopId = 0;

  override open({ bigType, shopId }: ShopPlace = {}): void {
    super.open({ bigType, shopId });
    this.fullDlg.addHomeBottomIds(ViewConst.DragonStore);
    this.eachConnection(() => void this.applyFunc(ProtoType.SHOP_LOAD_REQ));

    const categories = Object.values(NewShopConfig.getTotalShop());
    this.#categories.initData({
      list: this.categoryList,
      names: categories.map(({ name }) => name),
      views: categories.map(({ type }) => type),
      onSelect: (type) => this.#showCategory(type),
      skin: 'NewShopBigTagSkin',
    });
    const first = categories[0]?.type;
    // A given `bigType` wins, then the category of `shopId`, then the first one. A shop missing
    // from the table has no category, and then no tab is chosen.
    const category = bigType ?? (shopId === undefined ? first : NewShopConfig.getShopBigId(shopId));
    if (category !== undefined) this.#showCategory(category, shopId);
  }

  override close(): void {
    super.close();
    this.#categories.release();
    this.#shops.release();
  }

  override refresh(): void {
    this.goodsList.items = NewShopConfig.getShopListByShopId(this.#shopId);
  }

  #showCategory(type: number, shopId?: number): void {
    const rows = NewShopConfig.getShopType(type);
    this.#categories.setBtnSelected(type);
    this.#shops.initData({
      list: this.shopList,
      names: rows.map(nameOf),
      views: rows.map((row) => Number(row.shopid)),
      // The tabs are built from these same rows, so the id of a tapped one is found. Ids may be
      // strings in the table, hence `Number` on each.
      onSelect: (id) => this.#enter(rows.find((row) => Number(row.shopid) === id)!),
      skin: 'NewShopSmTagSkin',
    });
    for (const row of rows) this.#shops.setBtnLock(Number(row.shopid), !isOpen(row));
    // If each shop is locked, the first is shown all the same.
    const open = rows.find((row) => isOpen(row)) ?? rows[0];
    this.#showShop(shopId ?? toNumber(open?.shopid));
  }

  #enter(row: ShopBaseRow): void {
    // A tap passes `tells` as true, while drawing the locks asks the same gate with false.
    if (isOpen(row, true)) this.#showShop(Number(row.shopid));
  }

  #showShop(shopId: number): void {
    this.#shopId = shopId;
    this.#shops.setBtnSelected(shopId);
    // A shop without a tab in this category gives -1, and nothing is scrolled.
    const place = this.#shops.views.indexOf(shopId);
    if (place >= 0) revealCell(this.shopScr, this.shopList, place);
    // Goods priced in 1001, 1001 and 1002 give [1001, 1002], so the third head id below is
    // undefined.
    const currencies = [...new Set(NewShopConfig.getShopListByShopId(shopId).map(currencyOf))];
    this.fullDlg.addHomeHeadIds([currencies[0], currencies[1], currencies[2]]);
    this.refresh();
    this.goodsScr.scrollY = 0;
  }
}

function isOpen({ unlock }: ShopBaseRow, tells = false): boolean {
  return passes({ level: unlock }, tells);
}

/**
 * The first of the goods names the shop by its currency; a shop without goods gets an empty name.
 */
function nameOf({ shopid }: ShopBaseRow): string {
  const [first] = NewShopConfig.getShopListByShopId(shopid);
  return first ? ItemConfig.getItemName(currencyOf(first)) : '';
}

function currencyOf({ dedicate }: ExchangeEntry): number {
  return toPair(dedicate).k;
}
