import { functionIds } from '@/framework/ids/functionIds';

/** The attacks: the battle, the quick one and the heavy one. */
export const BossHit = { NORMAL: 1, QUICK: 2, TRI: 3 } as const;

export type BossHitKind = (typeof BossHit)[keyof typeof BossHit];
/** The attacks that can repeat themselves. */
export type AutoHitKind = typeof BossHit.NORMAL | typeof BossHit.QUICK;

/**
 * `ATTACK` takes a kind of attack, `SWITCH_AUTO` a kind and whether it is to repeat itself. The model tells of
 * `ATTACKS_CHANGED` at that switch and at the end of a cooldown.
 */
export const WorldBossConst = functionIds(['ATTACK', 'SWITCH_AUTO', 'ATTACKS_CHANGED']);
