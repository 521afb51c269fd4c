import { Countdown } from '@/framework/module/Countdown';
import type { MineRecord, Miner } from './NewCityWarConst';

/** A mine that somebody holds. */
export class Mine {
  readonly mid: number;
  readonly aid: number;
  readonly fv: Miner;
  /** The occupation and the protection. */
  readonly tcd: Countdown;
  readonly fcd: Countdown;
  /** The milliseconds that extensions have added. */
  readonly at: number;

  constructor({ mid, aid, fv, tcd, fcd, at }: MineRecord) {
    this.mid = Number(mid);
    this.aid = Number(aid);
    this.fv = fv;
    this.tcd = new Countdown(tcd ?? 0, 'ms');
    this.fcd = new Countdown(fcd ?? 0, 'ms');
    this.at = at ?? 0;
  }

  get holderName(): string {
    return `S${this.fv.vo.sid}.${this.fv.vo.n}`;
  }

  get guildId(): number | undefined {
    return this.fv.lvo?.id;
  }
}
