import type { Player } from './module';

/** How far the player's role has come; 1 in a test that starts without the module of roles. */
export const levelOf = (player: Player) =>
  Number(player.stateOf<{ l: number } | undefined>('avatar')?.l ?? 1);

/** Whether he begins just now. He is led by the quest, so little else waits to be claimed. */
export const isNewcomer = (player: Player) => levelOf(player) === 1;
