import { type GoalAward, initAwards2 } from '@/framework/helpers/awards';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import { CrossmacthConfig } from './CrossmacthConfig';
import type { Rival } from './CrossmacthConst';

/** What the server has said of the cross-server match. */
export class CrossmacthModel extends BaseModel {
  /** One of `CrossmacthState`. */
  st = 0;
  /** The player's step, and his stars in it. */
  r = 0;
  exp = 0;
  /** His wins, and the tiers of them that he has claimed. */
  wn = 0;
  wgs: readonly number[] = [];
  /** Tries left and bought. */
  fn = 0;
  hbn = 0;
  /** The champion, since when he is it, and when the player last worshipped. */
  firv: Rival | undefined = undefined;
  firT = 0;
  mbt = 0;
  tfv: Rival | undefined = undefined;
  /** The times until the start, the end, the settlement and the next free try. */
  stCd = new Countdown(0, 'ms');
  endCd = new Countdown(0, 'ms');
  rwCd = new Countdown(0, 'ms');
  fnCd = new Countdown(0, 'ms');

  get buysLeft(): number {
    return CrossmacthConfig.getInitNumber('challengeBuyLimte') - this.hbn;
  }

  get mayWorship(): boolean {
    return this.firT > 0 && this.mbt < this.firT;
  }

  isReceive(wins: number): boolean {
    return this.wgs.includes(wins);
  }

  /** The first tier of wins that isn't claimed. */
  getWeekReward(): GoalAward | undefined {
    return initAwards2(CrossmacthConfig.getInitValue('cumulativeWin')).find(
      ({ value }) => !this.isReceive(value),
    );
  }
}
