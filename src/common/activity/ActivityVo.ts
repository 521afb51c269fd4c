import { clock } from '@/engine/clock';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { type ItemHolder, type Numeric, toNumber, toPairList } from '@/framework/helpers/rewards';
import { Countdown } from '@/framework/module/Countdown';
import { merge } from '@/framework/module/merge';
import { countdown, set } from '@/framework/module/rules';

/** The texts that the server writes an event with. Each event says how it reads them. */
export interface ActivityTemplate {
  /** Its place in lists, lower first. */
  order?: Numeric;
  name?: string;
  reward?: string;
  rank?: string;
  more?: string;
  cost?: string;
  note?: string;
  desc?: string;
  param?: string;
  /** Which of several configured texts goes with this run. */
  paramVer?: Numeric;
  /** Pictures for its screens, joined by ",". */
  banner?: string;
}

/** What the server says of every event alike: its texts and its time. */
export class ActivityVo {
  static readonly rules = { rs: countdown('s').into('time'), rt: set.as(toNumber) };

  id = 0;
  atmp: ActivityTemplate = {};
  /** The version of the rows that count, in tables that hold several runs of an event. */
  parVer: Numeric = 0;
  /** What is left until the end. */
  time = Countdown.UNNAMED;
  /** The time of day at which the event is taken away, in milliseconds. */
  rt = 0;
  /** 1 while it runs, 2 once the server has ended it. */
  actState: 1 | 2 = 1;

  get order(): number {
    return toNumber(this.atmp.order);
  }
  get name(): string {
    return this.atmp.name ?? '';
  }
  get reward(): string | undefined {
    return this.atmp.reward;
  }
  get rank(): string | undefined {
    return this.atmp.rank;
  }
  get more(): string | undefined {
    return this.atmp.more;
  }
  get cost(): string | undefined {
    return this.atmp.cost;
  }
  get note(): string | undefined {
    return this.atmp.note;
  }
  get desc(): string | undefined {
    return this.atmp.desc;
  }
  get param(): string | undefined {
    return this.atmp.param;
  }

  updateData(record: object, only?: readonly string[]): void {
    // The time left comes as `rs`; a key `time` is the event's own affair.
    merge(this, { ...record, time: undefined }, undefined, { only });
  }

  /** Another run begins, or the last one goes on. The server may name its end. */
  begin(time = Countdown.UNNAMED): void {
    this.actState = 1;
    this.time = time;
  }

  /** The server has ended it, whatever time it had given. */
  end(): void {
    this.actState = 2;
    this.time = new Countdown();
  }

  /** The seconds until the end; infinitely many where the server names none. */
  getActivityLeftCD(): number {
    return this.time.seconds();
  }

  /** The seconds until it is taken away. */
  getActivityRemoveLeftCD(): number {
    return Math.max(0, Math.ceil((this.rt - clock.timeOfDay()) / 1000));
  }

  /** The rewards as item cells; the extra fields go into every cell. */
  getRewards<Extra extends object = object>(extra?: Extra): (ItemHolder & Extra)[] {
    const whole = toPairList(this.reward).filter(({ k, v }) => k && v);
    return strToCommIconRenderData(whole, false, true, false, extra);
  }
}
