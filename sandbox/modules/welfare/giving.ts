import { bagOf } from '@sandbox/Bag';
import type { Player, Reply } from '@sandbox/module';
import { toPairList } from '@/framework/helpers/rewards';

export const REFUSED: Reply = { state: 400 };

/** Gives a reward, and answers with it and what else has changed. */
export function giving(player: Player, reward: string, changes: object): Reply {
  const ob = toPairList(reward);
  return { body: { ...changes, ob }, pushes: bagOf(player).give(ob).news() };
}
