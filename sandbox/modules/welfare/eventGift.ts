import { eventState } from '@sandbox/events';
import { giving } from '@sandbox/giving';
import { REFUSED } from '@sandbox/growth';
import type { Body, Player, Reply } from '@sandbox/module';

/** So long that the event is always on. */
export const FOR_GOOD = 3650 * 86_400;

/** Gives a reward once; a key of the event's state says 1 from then on. */
export function giveOnce(player: Player, id: number, key: string, reward: string | undefined): Reply {
  const state = eventState<Body>(player, id);
  if (state[key]) return REFUSED;
  state[key] = 1;
  return giving(player, reward, { [key]: 1 });
}

/** Gives the reward of a tier once; a list of the event's state holds the tiers that are taken. */
export function giveTier(
  player: Player,
  id: number,
  key: string,
  tier: unknown,
  rewards: Record<number, string>,
): Reply {
  const taken = eventState<Record<string, number[]>>(player, id)[key] ?? [];
  const reward = rewards[Number(tier)];
  if (!reward || taken.includes(Number(tier))) return REFUSED;
  taken.push(Number(tier));
  return giving(player, reward, { [key]: taken });
}
