import { seeded } from './art/random';
import type { Player, Reply } from './module';
import { attributesOf } from './roleAttributes';

/**
 * What a player has himself of what a board of `RankIds` goes by. Who has nothing of it holds no place there:
 *
 *     standings.set(RankIds.ARENA, (player) => player.stateOf<State>('arena').score);
 */
export const standings = new Map<number, (player: Player) => number>();

/**
 * What somebody has on a board with so many places below him, each worth about `step`: neighbours are unevenly far
 * apart. `who` tells those apart who are level.
 */
export const pointsAt = (places: number, step: number, who = places): number =>
  Math.floor(step * (places + seeded(`points ${who}`)()));

/** Changes the player's combat power by so much, and returns the message that tells him, with the attributes that did it. */
export function empower(player: Player, gain: number): Reply['pushes'] {
  if (!gain) return undefined;
  const role = player.stateOf<{ s: number }>('avatar');
  role.s += gain;
  return { AVATAR_UPDATE_PUSH: { s: role.s, cs: gain, ...attributesOf(player) } };
}

/** How often each player has opened each event's board before. */
const looks = new WeakMap<Player, Map<number | string, number>>();

/**
 * What the others on an event's board have gathered since the player first opened it, in places, by the place that each
 * had then. At each further opening one in five has passed two more.
 */
export function gatheredBy(
  player: Player,
  board: number | string,
  opens: boolean,
): (place: number) => number {
  const own = looks.get(player) ?? new Map<number | string, number>();
  looks.set(player, own);
  const looked = own.get(board) ?? -1;
  if (opens) own.set(board, looked + 1);
  return (place) => 2 * Math.floor(((own.get(board) ?? 0) + (place % 5)) / 5);
}
