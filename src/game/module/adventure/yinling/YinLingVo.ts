import type { FightReport } from '@/common/fight/FightReport';
import { DateUtils } from '@/framework/helpers/DateUtils';
import type { Numeric } from '@/framework/helpers/rewards';
import { merge } from '@/framework/module/merge';
import type { ServerBody } from '@/framework/module/rows';
import { set } from '@/framework/module/rules';
/** An event, with the milliseconds that it had left when it arrived. */
export interface YinLingEvent {
  uuid: Numeric;
  cd: number;
}

export interface YinLingBody extends ServerBody {
  day?: number;
  ap?: number;
  eps?: readonly YinLingEvent[] | null;
  /** The player's challenge. */
  rst?: FightReport;
  /** What came of an event: 1 the items in `ob`, 2 the bag was full, 3 it had gone. */
  bom?: number;
}

/** What the server has said of spirit guiding. */
export class YinLingVo {
  static readonly rules = { day: set.notZero, st: set.notZero, ap: set.notZero };

  /** The day of the cycle of seven. */
  day = 0;
  st = 0;
  sps: unknown = undefined;
  /** Above 0 once the player has applied. */
  ap = 0;
  /** The events, and the ids of those that are taken. */
  eps: readonly YinLingEvent[] = [];
  egs: readonly Numeric[] = [];
  /** When the events arrived, in seconds. */
  #lastCd = 0;

  updataData(body: YinLingBody): void {
    // Who has applied has done so for that day's boss.
    if (body.day && body.day !== this.day) this.ap = 0;
    merge(this, body);
    if (body.eps) this.#lastCd = DateUtils.getLoad(2);
  }

  /** The seconds left of an event's time. */
  getCD(milliseconds: number): number {
    return Math.floor(milliseconds / 1000) - (DateUtils.getLoad(2) - this.#lastCd);
  }

  /** The first event that still waits. */
  getEpsData(): YinLingEvent | undefined {
    return this.eps.find(({ uuid, cd }) => !this.egs.includes(uuid) && this.getCD(cd) > 0);
  }
}
