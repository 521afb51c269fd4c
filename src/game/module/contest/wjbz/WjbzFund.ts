/*
 * Fills a panel with a pool of one item and the three cuts taken from it, each share serving both
 * as a percentage in its label and as a factor for its amount.
 */
import { skinned } from '@/engine/ui/Component';
import { accMul } from '@/framework/helpers/decimals';
import { trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import { WjbzConfig } from './WjbzConfig';

const AMOUNT = 711;
const SHARE = 11578;

/** The prize fund, and the shares of the champion, the finalist and all who held a seat. */
export class WjbzFund extends skinned(BasePart, 'WjbzFundPartSkin') {
  show(pool: number): void {
    const itemId = WjbzConfig.getInitNumber('poolItem');
    const shares = [
      ['chamGold', this.championLb, this.championIT],
      ['endChamGold', this.finalLb, this.finalIT],
      ['joinGold', this.joinLb, this.joinIT],
    ] as const;
    this.poolIT.setItemById(itemId, AMOUNT, pool);
    for (const [key, label, amount] of shares) {
      const share = WjbzConfig.getInitNumber(key);
      label.textFlow = trRich(SHARE, (share * 100).toFixed(1));
      // Rounded down to whole items: a share of 0.25 in a pool of 1001 reads 25.0 above and gives
      // 250 here.
      amount.setItemById(itemId, AMOUNT, Math.floor(accMul(pool, share)));
    }
  }
}
