import type { Numeric } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { PriceLine } from './PriceLine';

/** What a wedding costs while weddings are cheaper: as a rule, or now. */
export class MarriageActivePriceView extends PriceLine {
  initOldPrice(itemId: Numeric, amount: number): void {
    this.show({ caption: 10992, itemId, amount: trRich(11002, amount), isOld: true });
  }

  initNowPrice(itemId: Numeric, amount: number): void {
    this.show({ caption: 10993, itemId, amount: trRich(11001, amount) });
  }
}
