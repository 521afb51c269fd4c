import type { FightReport } from '@/common/fight/FightReport';
import type { Look } from '@/common/figure/look';
import type { ItemPair } from '@/framework/helpers/rewards';
import type { ServerBody } from '@/framework/module/rows';
import type { Strength } from './ArenaPlusConfig';

/** The tabs of `ArenaPlusOtherView`. */
export const ArenaPlusTab = { rank: 0, achievement: 1, log: 2 } as const;

/** Somebody on the ladder. */
export interface LadderEntry extends Strength {
  /** His place; 1 is the top. */
  r: number;
  aid: number;
  /** His look, with his realm level. */
  fvo: Look & { l?: number };
}

/** A fight of the player's. */
export interface LadderNote extends Pick<Look, 'n' | 'ge' | 'ics'> {
  /** Whether the player attacked, and whether the attacker won. */
  ia?: boolean;
  iw?: boolean;
  /** The place afterwards, and how it changed. */
  r: number;
  rc: number;
}

/** What the reply to a fight brings besides the state. */
export interface LadderFight extends ServerBody {
  rst?: FightReport;
  ob?: ItemPair[];
}
