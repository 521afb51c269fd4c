import type { ItemPair, Numeric } from '@/framework/helpers/rewards';
import { Countdown } from '@/framework/module/Countdown';
import { merge } from '@/framework/module/merge';

/** The travel of one disciple to a destination. */
export class DTravelVo {
  /** Its row of `clan_travel`. */
  id = 0;
  /** Who travels. */
  uid = '';
  el = new Countdown(0, 'ms');
  /** Its injuries are settled. */
  h = false;
  /** When he left, in milliseconds since the epoch. */
  s = 0;
  /** The notes in their order, and the value of each by its place, from 1. */
  nids: number[] = [];
  rm: Record<number, ItemPair[] | Numeric> = {};

  updateData(record: object): this {
    return merge(this, record);
  }

  getRemTime(): number {
    return this.el.left();
  }
}
