import { canPay, says } from '@/common/shortage';
import { WorldBossConfig } from './WorldBossConfig';
import type { BossHitKind } from './WorldBossConst';

const SHORT_OF = 1236;

/** Whether the player holds what the quick or the heavy attack costs; a toast names it if not. */
export function canPayAttack(kind: BossHitKind): boolean {
  return canPay(WorldBossConfig.getCost(kind), says(SHORT_OF));
}
