import type { RankLine } from '@/common/rank/CommRankItem2';
import { getResourcesStr } from '@/framework/helpers/numberText';
import type { Numeric } from '@/framework/helpers/rewards';
import type { BossRankRow } from './bossModes';

/** Damage in short. */
export const shortDamage = (damage: number) => getResourcesStr(damage, 0.01);

/** The places of a boss's ranking as the lines of a board. */
export function bossLines(
  rows: readonly BossRankRow[],
  write: (total: number) => Numeric = String,
): RankLine[] {
  return rows.map(({ r, n, d }) => ({ rank: { r, n }, rankType: 0, isMe: false, value: write(d) }));
}
