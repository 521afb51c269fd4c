import type { Look } from '@/common/figure/look';
import type { Numeric } from '@/framework/helpers/rewards';
import { Countdown } from '@/framework/module/Countdown';
import { countdown } from '@/framework/module/rules';

/** Another player, as listings tell of him. */
export interface Partner extends Look {
  aid: number;
  /** The realm level. */
  l?: number;
}

/** Two players and a time that runs: a proposal, or the card of a wedding that others may bless. */
export class MarriageCardVo {
  static readonly rules = { cd: countdown('ms').notZero };

  /** Who proposed, and to whom. */
  sd: Partner | undefined;
  rd: Partner | undefined;
  grade = 0;
  cd = new Countdown(0, 'ms');
  /** Of a wedding card: its id, and the blessings that it has received. */
  uid: Numeric = 0;
  n = 0;
}
