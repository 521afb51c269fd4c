import { AwardState, type AwardStateValue } from '@/common/activity/AwardState';
import { type AchievementRow, AchievementType, AchievementType2 } from './AchievementConfig';

/** What the server says of an achievement. */
export interface AchievementRecord {
  i: number;
  /** The progress. */
  p?: number;
  /** Whether the reward is taken. */
  w?: unknown;
  /** Whether it can be taken again. */
  a?: unknown;
  /** When it was reached. */
  f?: number;
}

export interface Achievement {
  row: AchievementRow;
  state: AwardStateValue;
  p: number;
  f: number;
}

/** How far an achievement is, in the given year of the player's cultivation. */
export function achievementOf(row: AchievementRow, record: AchievementRecord, year: number): Achievement {
  const complete = Number(row.complete) || 1;
  const countsYears = isOf(row, AchievementType.CULT, AchievementType2.XIULIAN);
  const p = countsYears ? Math.min(year, complete) : (record.p ?? 0);
  // A place in the sect is the better the smaller its number.
  const isMet = isOf(row, AchievementType.EXP, AchievementType2.SECTJOB)
    ? p > 0 && p <= complete
    : p >= complete;
  const reached = isMet ? AwardState.CAN_GET : AwardState.CANNOT_GET;
  return {
    row,
    state: record.w ? AwardState.HAVE_GOT : reached,
    p: record.w ? complete : p,
    f: countsYears && (isMet || record.w) ? complete : (record.f ?? 0),
  };
}

/**
 * Those to claim first, then those to reach in the order in which they follow each other, then those taken.
 * What one follows may be any of `all`.
 */
export function inOrder(achievements: readonly Achievement[], all = achievements): Achievement[] {
  const reachedAt = new Map(all.map(({ row, f }) => [row.id, f]));
  const place = ({ state, row, f }: Achievement) =>
    state === AwardState.CANNOT_GET ? (reachedAt.get(row.last ?? 0) ?? 0) : f;
  return [...achievements].sort(
    (one, other) =>
      one.state - other.state ||
      one.row.type2 - other.row.type2 ||
      place(one) - place(other) ||
      one.row.id - other.row.id,
  );
}

function isOf(row: AchievementRow, type: number, kind: number): boolean {
  return Number(row.type) === type && Number(row.type2) === kind;
}
