import { isAmong } from '@/framework/helpers/isAmong';
import type { Point } from '@/framework/helpers/MathUtils';
import { toNumber } from '@/framework/helpers/rewards';
import { ofRun } from '@/game/module/festival/shared/holiday/holidayRows';
import { AnniversaryConfig } from './AnniversaryConfig';
import { AnniversaryHuntCol, AnniversaryHuntRow } from './AnniversaryConst';
import type { AnniversaryEvent } from './AnniversaryEvent';

/** How a cell is drawn so that the grid seems to lie flat: the rows behind are smaller and lean to the middle. */
export function perspective({ x, y }: Point): { shrink: number; shift: number } {
  const middle = Math.ceil(AnniversaryHuntCol / 2);
  const step = 2 * (AnniversaryHuntRow - y);
  return {
    shrink: 0.02 * (AnniversaryHuntCol - y),
    shift: (x >= middle ? -(x % middle) : middle - x) * step,
  };
}

/** The cells of the stage at hand, row by row, and whether a monster is still there. */
export function huntCells({ pass, points }: AnniversaryEvent['state']): (Point & { isHave: boolean })[] {
  return Array.from({ length: AnniversaryHuntCol * AnniversaryHuntRow }, (_, place) => {
    const cell = { x: (place % AnniversaryHuntCol) + 1, y: Math.floor(place / AnniversaryHuntCol) + 1 };
    const isHunted = points.some(({ x, y }) => x === cell.x && y === cell.y);
    return { ...cell, isHave: !isHunted && AnniversaryConfig.hasMonster(pass + 1, cell) };
  });
}

/** Whether the reward of a stage waits. */
export function isHuntPassRed(event: AnniversaryEvent): boolean {
  const { pass, huntTake } = event.state;
  return ofRun(AnniversaryConfig.huntReward)(event).some(
    (row) => toNumber(row.pass) <= pass && !isAmong(huntTake, row.id),
  );
}

export function isHuntRed(event: AnniversaryEvent): boolean {
  const { pass, hunts } = event.state;
  return !event.isEnd() && ((pass < AnniversaryConfig.huntMaxNum && hunts > 0) || isHuntPassRed(event));
}
