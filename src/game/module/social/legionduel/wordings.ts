import type { Rich } from '@/engine/text/Rich';
import { NumberToChinese } from '@/framework/helpers/chineseNumber';
import { trRich } from '@/framework/tr';
import { LegionDuelTeamType } from './LegionDuelConst';
import type { LegionDuelModel } from './LegionDuelModel';
import type { LegionDuelMatchVo } from './records';
import { present } from './records';

const GROUP_LINE = 14295;
const PEAK_LINE = 14296;
const NO_GROUP = 14299;
const NO_PEAK = 14300;
const ROUND = 14315;
const IMMORTALS = 14271;
const DEMONS = 14272;
const PLACES = 14312;
const BYE = 14342;

/** How the player's guild has fared in the groups and at the peak. */
export function standingLines({ sg, dn }: LegionDuelModel): [group: Rich, peak: Rich] {
  return [trRich(GROUP_LINE, sg || trRich(NO_GROUP)), trRich(PEAK_LINE, dn || trRich(NO_PEAK))];
}

export function roundTitle(camp: number | undefined, round = 0): Rich {
  return trRich(
    ROUND,
    trRich(camp === LegionDuelTeamType.immortal ? IMMORTALS : DEMONS),
    NumberToChinese(round),
  );
}

/** The two places that a match of the peak is for. */
export function peakTitle(
  { rk = 0, left, right }: LegionDuelMatchVo,
  isBye = !present(left) || !present(right),
): Rich {
  return isBye ? trRich(BYE) : trRich(PLACES, rk, rk + 1);
}
