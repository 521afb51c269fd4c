import { type Attributes, mapToPower } from '@/framework/helpers/attributes';
import type { Player, Reply } from './module';

/**
 * What a player has himself of what a board of `RankIds` goes by. Who has nothing of it holds no place there:
 *
 *     standings.set(RankIds.ARENA, (player) => player.stateOf<State>('arena').score);
 */
export const standings = new Map<number, (player: Player) => number>();

/** The combat power of attributes, as the player's screens show it. */
export function powerOf({ tables }: Player, attributes: Attributes): number {
  return Math.floor(mapToPower(attributes, (id) => Number(tables.avatar_attribute?.[id]?.power ?? 0)));
}

/** Changes the player's combat power by so much, and returns the message that tells him. */
export function empower(player: Player, gain: number): Reply['pushes'] {
  if (!gain) return undefined;
  const role = player.stateOf<{ s: number }>('avatar');
  role.s += gain;
  return { AVATAR_UPDATE_PUSH: { s: role.s, cs: gain } };
}
