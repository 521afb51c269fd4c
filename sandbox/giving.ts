import { toPairList } from '@/framework/helpers/rewards';
import { bagOf } from './Bag';
import type { Player, Reply } from './module';

/** Gives a reward, and answers with it and what else has changed. */
export function giving(player: Player, reward: string | undefined, changes: object = {}): Reply {
  const ob = toPairList(reward);
  return { body: { ...changes, ob }, pushes: bagOf(player).give(ob).news() };
}
