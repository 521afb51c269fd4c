import type { FeatureRow } from './OpenguideConfig';

interface Progress {
  /** The realm level, and the one at the last look; 0 when there was none. */
  level: number;
  previous: number;
  /** The day of the server's life. */
  day: number;
}

/** The features that the levels since the last look have opened, in the order in which they are shown. */
export function openedByLevel(rows: readonly FeatureRow[], { level, previous, day }: Progress): FeatureRow[] {
  const from = previous || level - 1;
  return from > 0 ? inOrder(rows.filter((row) => row.lv > from && row.lv <= level && day >= row.day)) : [];
}

/** The features that this day has opened to players of the level. */
export function openedByDay(
  rows: readonly FeatureRow[],
  { level, day }: Omit<Progress, 'previous'>,
): FeatureRow[] {
  return inOrder(rows.filter((row) => row.day === day && level >= row.lv));
}

function inOrder(rows: FeatureRow[]): FeatureRow[] {
  return rows.sort((a, b) => a.id - b.id);
}
