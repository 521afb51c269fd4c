import type { ItemPair } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import { countdown } from '@/framework/module/rules';
import { MaidConfig } from './MaidConfig';

export interface MaidGift {
  day: number;
  ob: readonly ItemPair[];
}

/** The maid's service: how long it runs, and the gift of each of its days. */
export class MaidModel extends BaseModel {
  static override readonly rules = { cd: countdown('ms').notZero };

  cd = new Countdown();
  /** The day of the service. */
  day = 0;
  cgs: Readonly<Record<number, readonly ItemPair[]>> = {};
  /** The days whose reward is claimed. */
  hgs: readonly number[] = [];

  /** The whole seconds of service that are left; above 0 she is hired. */
  getMailCd(): number {
    return Math.floor(this.cd.left() / 1000);
  }

  isReceive(day: number): boolean {
    return this.hgs.includes(day);
  }

  /** The gifts that wait on a day. The first day's still does on the second, the last one's on all later days. */
  getReveiceList(day: number): MaidGift[] {
    const last = MaidConfig.getInitNumber('weekDur');
    const days = day > last ? [last] : day === 2 ? [1, 2] : [day];
    return days.flatMap((due) => {
      const ob = this.cgs[due];
      return ob && !this.isReceive(due) ? { day: due, ob } : [];
    });
  }

  getShowData(day = this.day): MaidGift | undefined {
    return this.getReveiceList(day)[0];
  }
}
