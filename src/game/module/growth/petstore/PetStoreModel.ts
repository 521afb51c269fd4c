import { AvatarUtil } from '@/common/AvatarUtil';
import { type ItemPair, toPair } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import type { ServerBody } from '@/framework/module/rows';
import { PetStoreConfig } from './PetStoreConfig';

/** What a draw has won, or the records of what others have. */
export interface PetStoreBody extends ServerBody {
  ob?: ItemPair[];
  /** The places of the good rewards in `ob`. */
  sp?: number[];
  rcos?: { n: string; ob: ItemPair }[];
}

/** Where the player stands in the pet draw. */
export class PetStoreModel extends BaseModel {
  /** 1 while the day's free draw waits. */
  dailyFree = 0;
  /** The draws that count for the cycle. */
  ten = 0;
  /** The server has opened the draw, whatever the day and the level. */
  iop = 0;

  /** The draws until the cycle is full. */
  get drawsLeft(): number {
    const cycle = PetStoreConfig.getInitNumber('goodN') || 1;
    return cycle - (this.ten % cycle);
  }

  isRed(): boolean {
    return this.dailyFree === 1 && AvatarUtil.isPetStoreOpen();
  }

  /** The bonus that comes with so many draws. */
  getOtherItem(draws = 1): ItemPair {
    const { k, v } = toPair(PetStoreConfig.getInitValue('lotteryReward'));
    return { k, v: v * draws };
  }

  /** All that the reply to a draw has brought. */
  gainsOf({ ob = [] }: PetStoreBody): ItemPair[] {
    return ob.length ? [this.getOtherItem(ob.length), ...ob] : [];
  }
}
