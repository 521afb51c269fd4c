import { type Attributes, mapToPower } from '@/framework/helpers/attributes';
import type { Player } from './module';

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
