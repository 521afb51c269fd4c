/*
 * Fixed values of the tower: the kinds of ranking and reward list, and the measures of a floor's
 * map.
 */
import type { MapParam } from '@/common/map/Grid';

export const ClimbRankConst = { DAY: 1, WEEK: 2 } as const;

export const ClimbRankAwardConst = { ScoreAward: 1, DayAward: 2, WeedAward: 3 } as const;

export const ClimbMapConst: MapParam = {
  unitPix: 72,
  colMax: 14,
  rowMax: 16,
  bgWidth: 1200,
  bgHeight: 1400,
  bgIsFixBgGrp: true,
};
