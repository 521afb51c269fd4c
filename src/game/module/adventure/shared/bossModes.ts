import type { SpecialReward } from '@/common/cell/GrandHuntRewardSpecialItem';
import type { Words } from '@/engine/text/Rich';
import type { Table } from '@/framework/config/Table';
import { type ItemPair, toPairList } from '@/framework/helpers/rewards';

/** The bosses that all players fight together. */
export const SmallRankType = { WorldBoss: 1, Crusade: 2 } as const;

/** Their rankings: of players, and of guilds. */
export const BossRankTab = { PERSON: 0, ALL: 1 } as const;

/** A place, who holds it, and the damage or the points. */
export interface BossRankRow {
  r: number;
  n: Words;
  d: number;
}

/** What a range of places brings; `tip` stands in place of the range. */
export interface BossReward {
  rank1?: string;
  rank2?: string;
  tip?: Words;
  items: readonly ItemPair[];
}

export interface BossRewardRow {
  /** The first and the last place, joined by a comma. */
  rank: string;
  reward: string;
}

/** What the rank and reward screens read of a boss. */
export interface BossMode {
  config: {
    getPersonRw(): BossReward[];
    getClanRw(): BossReward[];
    /** For deeds such as the killing blow. */
    getSpecialRw?(): SpecialReward[];
  };
  /** The best of a `BossRankTab`, as last received, with the place and the total of the player or of his guild. */
  standing(tab: number): { rows: readonly BossRankRow[]; place: number; total: number };
}

/**
 * By `SmallRankType`; each boss enters its own.
 * @filledBy WorldBoss, Crusade
 */
export const bossModes = new Map<number, BossMode>();

/** The rewards of a table, in its order. */
export function bossRewards(table: Table<BossRewardRow>): BossReward[] {
  return table.map(({ rank, reward }) => {
    const [rank1, rank2 = rank1] = String(rank).split(',');
    return { rank1, rank2, items: toPairList(reward) };
  });
}
