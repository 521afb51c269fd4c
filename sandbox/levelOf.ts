import type { Player } from './module';

export const LEVELS_OF_A_REALM = 10;
/** The last level of the last realm. */
export const TOP_LEVEL = 14 * LEVELS_OF_A_REALM;

/**
 * The combat power of a level by itself: the higher one stands, the more the next breakthrough adds, and that into
 * another realm twice as much.
 */
export const powerAt = (level: number) =>
  level * 1000 + Math.floor((level - 1) / LEVELS_OF_A_REALM) * 1200 + 219 + Math.floor(1.08 ** level);

/** How far the player's role has come; 1 in a test that starts without the module of roles. */
export const levelOf = (player: Player) =>
  Number(player.stateOf<{ l: number } | undefined>('avatar')?.l ?? 1);

/** Whether he begins just now. He is led by the quest, so little else waits to be claimed. */
export const isNewcomer = (player: Player) => levelOf(player) === 1;

/** Whether he wins against who has come so far: not who stands a whole realm above him. */
export const canBeatLevel = (player: Player, level: number) => level < levelOf(player) + LEVELS_OF_A_REALM;

/** The same against somebody of the sandbox's people. */
export const canBeat = (player: Player, npc: unknown) => {
  const { npc_base: people, npc_monster: monsters } = player.tables;
  const { level = 1 } = people?.[Number(npc)] ?? monsters?.[Number(npc)] ?? {};
  return canBeatLevel(player, Number(level));
};
