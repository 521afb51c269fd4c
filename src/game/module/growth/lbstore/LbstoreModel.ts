import { type DrawPrice, perDraw } from '@/common/lottery/drawPrice';
import { type ItemPair, toPair } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import { LbstoreConfig } from './LbstoreConfig';

/** Who drew what. */
export interface LbstoreRecord {
  n: string;
  ob: ItemPair;
}

/** The draw for soul treasures. */
export class LbstoreModel extends BaseModel {
  /** The free draws left today. */
  dailyFree = 0;
  fcd: unknown;
  /** How many draws the player has made. */
  at = 0;
  /** The draws of all players, the oldest first. */
  rcos: readonly LbstoreRecord[] = [];

  override updateData(body: { rps?: LbstoreRecord }): void {
    super.updateData(body);
    if (!body.rps) return;
    const isFull = this.rcos.length >= LbstoreConfig.getInitNumber('record');
    this.rcos = [...this.rcos.slice(isFull ? 1 : 0), body.rps];
  }

  /** The draws until the cycle is complete. */
  getLeftCount(): number {
    const cycle = LbstoreConfig.getInitNumber('cumN');
    return cycle && cycle - (this.at % cycle);
  }

  price(draws: number): DrawPrice {
    const [ticket, currency] = ['lotteryItem', 'lotteryCost'].map((key) =>
      toPair(LbstoreConfig.getInitValue(key)),
    );
    return perDraw(ticket, currency, this.dailyFree)(draws);
  }
}
