import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';
import type { TaskRow } from '@/game/module/festival/shared/TaskRow';

/** A reward for so many draws, or for so much recharged. */
export interface TierRow {
  id: Numeric;
  count: Numeric;
  reward: string;
}

interface OfferRow {
  id: Numeric;
  name: string;
  reward: string;
  /** Its product. */
  recharge: Numeric;
  limit: Numeric;
}

/** The tables of the sect celebration. */
export class ClanactivityConfig extends BaseConfig {
  static readonly init = new Settings('clanactivity_init');
  static readonly tehui = new Table<OfferRow>('clanactivity_tehui');
  static readonly richang = new Table<TaskRow>('clanactivity_richang');
  static readonly jackpot = new Table<{ reward: string; weight: Numeric; best: Numeric }>(
    'clanactivity_jackpot',
  );
  /** The tiers of what was recharged, and of the draws. */
  static readonly tired = new Table<TierRow>('clanactivity_tired');
  static readonly cumulative = new Table<TierRow>('clanactivity_cumulative');

  /** The pool as the popup of odds reads it: the best prizes, then the others. */
  static getRewardStr(): string {
    const group = (isBest: boolean) =>
      this.jackpot.rows
        .filter(({ best }) => (Number(best) === 1) === isBest)
        .map(({ reward, weight }) => `${reward},${weight}`)
        .join(';');
    return `${group(true)}|${group(false)}`;
  }
}
