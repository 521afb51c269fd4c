import { skinned } from '@/engine/ui/Component';
import { tr } from '@/framework/tr';
import { type CommShopData, CommShopItem } from './CommShopItem';

const EXCHANGE = 405;

/** A row of an event's shop with a title and the price on its button. */
export class CommShopItem2 extends skinned(CommShopItem, 'CommShopItem2Skin') {
  protected override showPrice({ title, needItem, num, btnLb }: CommShopData): void {
    const [cost] = needItem ?? [];
    this.titleLb.textFlow = title;
    this.exchangeBtn.setCost(cost);
    if (!cost) this.exchangeBtn.label = num ? btnLb || String(num) : tr(EXCHANGE);
  }
}
