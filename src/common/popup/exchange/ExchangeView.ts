/*
 * Looks up the shop for the given type and lists its rows, each with the function that asks for
 * its trade.
 */
import { skinned } from '@/engine/ui/Component';
import { services } from '@/framework/services';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { ExchangeData } from '../../cell/SectExchangeItem';
import { type ExchangeShop, exchangeShops } from './exchangeShops';

/** The exchange shop of several game modes, opened with one of `ExchangeType`. */
export class ExchangeView extends skinned(BaseView, 'ExchangeViewSkin') {
  #shop: ExchangeShop | undefined;

  override open(type: number): void {
    super.open(type);
    this.#shop = exchangeShops.get(type);
    // Stops here, before the title is read from a shop that nobody entered.
    if (!this.#shop) {
      services.toast('类型不存在');
      this.closeSelf();
      return;
    }
    this.commDlg.title = tr(this.#shop.title);
    this.listScr.scrollY = 0;
  }

  override refresh(): void {
    const shop = this.#shop!;
    const exchangeFunc = ({ id }: ExchangeData) => shop.exchange(id);
    // Copies each row, so the shop's own records don't get the added function.
    this.list.items = shop.rows().map((row) => ({ ...row, exchangeFunc }));
  }
}
