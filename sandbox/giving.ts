import { type ItemPair, toPairList } from '@/framework/helpers/rewards';
import { bagOf } from './Bag';
import { LEVELS_OF_A_REALM, levelOf } from './levelOf';
import type { Player, Reply } from './module';
import { usesLeft } from './modules/player/pack';

/** Gives a reward, and answers with it and what else has changed. */
export function giving(player: Player, reward: string | undefined, changes: object = {}): Reply {
  const ob = toPairList(reward);
  return { body: { ...changes, ob }, pushes: bagOf(player).give(ob).news() };
}

/** A pill for each realm, from the first on. */
const PILLS = [1001, 1002, 1003, 1004, 1005, 1007, 1008, 1010];

/**
 * What a small game or a chest on the way brings: pills of the player's realm, or others once he holds as many of those
 * as have an effect.
 */
export function findFor(player: Player): ItemPair[] {
  const realm = Math.floor((levelOf(player) - 1) / LEVELS_OF_A_REALM);
  const pills = [...PILLS.slice(0, realm + 1).reverse(), ...PILLS.slice(realm + 1)];
  const helps = (pill: number) => usesLeft(pill, player.stateOf('pack'), player) > bagOf(player).count(pill);
  return [{ k: pills.find(helps) ?? pills[0]!, v: 3 }];
}
