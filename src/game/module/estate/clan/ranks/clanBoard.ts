import { RankIds } from '@/common/rank/RankIds';
import type { RankModel, RankRow } from '@/common/rank/RankModel';
import { type Rich, rich } from '@/engine/text/Rich';
import { initAwards, type RankAward } from '@/framework/helpers/awards';
import { trRich } from '@/framework/tr';
import { ClanConfig } from '../ClanConfig';

const MY_PLACE = 1411;
const UNRANKED = 1412;

/** The line below the boards of the clan. */
export function ownPlace(ranking: RankModel): [Rich, Rich] {
  const place = ranking.getMyRank()?.r ?? 0;
  return [place > 0 ? trRich(MY_PLACE, place) : trRich(UNRANKED), rich('')];
}

/** What the places of a board bring. */
export function tiersOf(board: number): RankAward[] {
  if (board === RankIds.clanPVP) return initAwards(ClanConfig.getPVPInitValue('rankReward'));
  return initAwards(ClanConfig.getInitValue(board === RankIds.Disciple ? 'pupilRank' : 'clanRank'));
}

/** A row of these boards: the clan's name and level, and a score. */
export interface ClanRankRow extends RankRow {
  cn?: string;
  clv?: number;
  ps?: number;
}
