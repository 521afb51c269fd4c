import { type ItemPair, toPairList } from '@/framework/helpers/rewards';
import { bagOf } from './Bag';
import { LEVELS_OF_A_REALM, levelOf } from './levelOf';
import type { Player, Reply } from './module';

/** Gives a reward, and answers with it and what else has changed. */
export function giving(player: Player, reward: string | undefined, changes: object = {}): Reply {
  const ob = toPairList(reward);
  return { body: { ...changes, ob }, pushes: bagOf(player).give(ob).news() };
}

/** Lets a line that says what has happened fly up ahead of what a reply brings. */
export function saying(line: string, reply: Reply): Reply {
  const { ob = [] } = { ...reply.body } as { ob?: readonly ItemPair[] };
  return { ...reply, body: { ...reply.body, ob: [{ v: line }, ...ob] } };
}

/** A pill for each realm, from the first on. */
const PILLS = [1001, 1002, 1003, 1004, 1005, 1007, 1008, 1010];

/** What a small game or a chest on the way brings: some pills that are of use in the player's realm. */
export function findFor(player: Player): ItemPair[] {
  const realm = Math.floor((levelOf(player) - 1) / LEVELS_OF_A_REALM);
  return [{ k: PILLS[realm] ?? PILLS.at(-1)!, v: 3 }];
}
