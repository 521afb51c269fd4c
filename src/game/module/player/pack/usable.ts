import { EffectType } from '@/common/config/EffectType';
import type { ItemRow } from '@/common/config/ItemConfig';
import { numbersIn } from './numbersIn';

/** Whether an item does something from the bag. A treasure map does so only in the dungeon. */
export function isUsable({ canuse, effecttype }: ItemRow, inDungeon: boolean): boolean {
  if (Number(effecttype) === EffectType.MAP && !inDungeon) return false;
  return Number(canuse) !== 0 || Number(effecttype) === EffectType.PETPIECE;
}

/** How many of an item that the player holds can be used at once, at least 1. */
export function mostUses({ effecttype, param }: ItemRow, held: number, level: number): number {
  const [first = 0, second = 0] = numbersIn(param);
  switch (Number(effecttype)) {
    case EffectType.JINGJIE:
      return level > second ? Math.max(1, held) : 1;
    case EffectType.PETPIECE:
      return Math.max(1, Math.floor(held / (first || 1)));
    default:
      return Math.max(1, held);
  }
}
