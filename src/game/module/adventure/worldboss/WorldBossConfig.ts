import type { SpecialReward } from '@/common/cell/GrandHuntRewardSpecialItem';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { type ItemPair, toPair } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { type BossReward, type BossRewardRow, bossRewards } from '@/game/module/adventure/shared/bossModes';
import { BossHit, type BossHitKind } from './WorldBossConst';

/** The killing blow and the defeat: title, tip and the setting with the reward. */
const SPECIAL_REWARDS = [
  [10342, 12897, 'killReward'],
  [10343, 12898, 'defeatsReward'],
] as const;

/** The tables of the world boss. */
export class WorldBossConfig extends BaseConfig {
  static readonly init = new Settings('worldboss_init');
  static readonly bosshp = new Table('worldboss_bosshp');
  /** The two tables hold each other's rewards: this one those of the players. */
  static readonly rankreward = new Table<BossRewardRow>('worldboss_clanrankreward');
  static readonly clanrankreward = new Table<BossRewardRow>('worldboss_rankreward');

  static getPersonRw(): BossReward[] {
    return bossRewards(this.rankreward);
  }

  static getClanRw(): BossReward[] {
    return bossRewards(this.clanrankreward);
  }

  static getSpecialRw(): SpecialReward[] {
    return SPECIAL_REWARDS.map(([title, tip, key]) => ({
      titleStr: trRich(title),
      tipsStr: trRich(tip),
      reward: strToCommIconRenderData(this.getInitValue(key)),
    }));
  }

  /** The full shield that stands when so many bars are left. Its values are written in reverse order. */
  static getFullShield(bars: number): number | undefined {
    return this.#numbers('shieldValue').reverse()[this.#numbers('shieldRound').indexOf(bars)];
  }

  /** What one attack takes off a shield. */
  static getShieldAttack(kind: BossHitKind): number {
    return this.#numbers('shieldAttack')[kind === BossHit.TRI ? 1 : 0] || 0;
  }

  /** What the quick or the heavy attack costs. */
  static getCost(kind: BossHitKind): ItemPair {
    return toPair(this.getInitValue(kind === BossHit.TRI ? 'trebleAtkCost' : 'quickAtkCost'));
  }

  static #numbers(key: string): number[] {
    return this.getInitList(key).map(Number);
  }
}
