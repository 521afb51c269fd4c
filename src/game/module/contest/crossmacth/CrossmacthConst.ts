import type { FightReport } from '@/common/fight/FightReport';
import type { Look } from '@/common/figure/look';
import type { ItemPair, Numeric } from '@/framework/helpers/rewards';

/** How the contest stands. Any other number says that it hasn't begun. */
export const CrossmacthState = { closed: -1, running: 1, settling: 2 } as const;

/** A player with the id of his server. */
export interface Rival extends Look {
  sid?: Numeric;
}

/** What a body brings besides the state. */
export interface MatchBody {
  ob?: ItemPair[];
  fnCd?: number;
  /** Of a march: its report, the player's step afterwards, the opponent and his step. */
  rst?: FightReport;
  r?: number;
  tfv?: Rival;
  tr?: number;
}

export function rivalName({ n = '', sid = '' }: Rival, gap = ''): string {
  return `${n}${gap}s.${sid}`;
}
