import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemUtils } from '@/common/ItemUtils';
import { toast } from '@/framework/toast';
import { WorldBossConfig } from './WorldBossConfig';
import type { BossHitKind } from './WorldBossConst';

const SHORT_OF = 1236;

/** Whether the player holds what the quick or the heavy attack costs; a toast names it if not. */
export function canPayAttack(kind: BossHitKind): boolean {
  const cost = WorldBossConfig.getCost(kind);
  const isEnough = ItemUtils.isItemEnough(cost);
  if (!isEnough) toast(SHORT_OF, ItemConfig.getItemName(cost.k));
  return isEnough;
}
