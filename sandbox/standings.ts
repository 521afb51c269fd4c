import type { Player } from './module';

/**
 * What a player has himself of what a board of `RankIds` goes by. Who has nothing of it holds no place there:
 *
 *     standings.set(RankIds.ARENA, (player) => player.stateOf<State>('arena').score);
 */
export const standings = new Map<number, (player: Player) => number>();
