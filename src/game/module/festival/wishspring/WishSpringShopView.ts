import { ActivityPage } from '@/common/activity/ActivityPage';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import type { WishEvent } from './WishEvent';
import { WishSpringConfig } from './WishSpringConfig';
import { offersOf } from './wishRules';

/** The words of the first booth; those of the others follow. */
const FIRST_TIP = 13698;

/** The booths of the fair with their packs. The arrows go round from booth to booth. */
export class WishSpringShopView extends skinned(ActivityPage<WishEvent>, 'WishSpringShopViewSkin') {
  #booth = 0;

  override open(): void {
    super.open();
    this.#booth = 0;
    this.tap(this.leftBtn, () => this.#walk(-1));
    this.tap(this.rightBtn, () => this.#walk(1));
  }

  override refresh(): void {
    const booth = this.#booth;
    this.tipLb.textFlow = trRich(FIRST_TIP + booth);
    this.titleImg.source = WishSpringConfig.getInitList('boothName')[booth] ?? '';
    this.mainList.items = offersOf(WishSpringConfig.booths[booth] ?? [], this.event.state.gifts);
  }

  #walk(step: number): void {
    const count = WishSpringConfig.booths.length || 1;
    this.#booth = (this.#booth + step + count) % count;
    this.mainScr.scrollY = 0;
    this.refresh();
  }
}
