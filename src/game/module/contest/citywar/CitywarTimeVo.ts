import { Countdown } from '@/framework/module/Countdown';
import { merge } from '@/framework/module/merge';
import { countdown } from '@/framework/module/rules';
import { CitywarTime } from './CitywarConst';

const running = countdown('s').notZero;

/** The countdowns of the war. One that a message leaves out, or gives as 0, runs on. */
export class CitywarTimeVo {
  static readonly rules = Object.fromEntries(
    ['end', 'jz', 'zs', 'foodcd', 'keycd', 'fcd', 'rewardCd', 'fc'].map((key) => [key, running]),
  );

  /** Until the war, its final phase and the show of its results are over. */
  end = new Countdown();
  jz = new Countdown();
  zs = new Countdown();
  /** Until food and keys next refill. */
  foodcd = new Countdown();
  keycd = new Countdown();
  fcd = new Countdown();
  rewardCd = new Countdown();
  fc = new Countdown();

  updateTime(body: object): void {
    merge(this, body);
  }

  getStateCd(phase: number | undefined): Countdown {
    if (phase === CitywarTime.start) return this.end;
    if (phase === CitywarTime.jz) return this.jz;
    return phase === CitywarTime.end ? this.zs : new Countdown();
  }
}
