import { Countdown } from '@/framework/module/Countdown';
import { merge } from '@/framework/module/merge';
import { countdown } from '@/framework/module/rules';

/** A buff that the role has. */
export class BuffVo {
  static readonly rules = { t: countdown('s') };

  /** Which one it is of all that were ever given, and its row in the table. */
  u = 0;
  i = 0;
  /** How long it still lasts. */
  t = new Countdown();

  constructor(record: object = {}) {
    this.updateBuff(record);
  }

  updateBuff(record: object): void {
    merge(this, record);
  }

  /** The seconds that it still lasts. */
  getTimes(): number {
    return this.t.seconds();
  }
}
