import { Countdown } from '@/framework/module/Countdown';

/** A training or a task that runs. */
export class SectsTimeVo {
  /** Of a task: its row. */
  id = 0;
  cd = new Countdown(0, 'ms');

  getCd(): number {
    return this.cd.left();
  }
}
