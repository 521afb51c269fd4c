import { Countdown } from '@/framework/module/Countdown';
import { merge } from '@/framework/module/merge';

/** A door task: on offer, running, or ready to be claimed. */
export class DTaskVo {
  uid = '';
  /** Its row of `clan_task`. */
  id = 0;
  /** The disciples who were sent. */
  ds: string[] = [];
  el = new Countdown(0, 'ms');
  /** Its injuries are settled. */
  h = false;
  /** It was finished ahead of its time. */
  s = false;

  updateData(record: object): this {
    return merge(this, record);
  }

  isStart(): boolean {
    return this.ds.length > 0;
  }

  getRemTime(): number {
    return this.el.left();
  }

  getDiscpleIsTask(uid: string): boolean {
    return this.ds.includes(uid);
  }
}
