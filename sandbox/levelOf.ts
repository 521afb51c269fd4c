import type { Player } from './module';

export const LEVELS_OF_A_REALM = 10;
/** The last level of the last realm. */
export const TOP_LEVEL = 14 * LEVELS_OF_A_REALM;

/** The combat power that goes with a level: that of most people who have come so far. */
export const powerAt = (level: number) =>
  level * 1000 + Math.floor((level - 1) / LEVELS_OF_A_REALM) * 1200 + 219 + Math.floor(1.08 ** level);

/** The least shares of its combat power that a breakthrough adds: to the next level, and into another realm. */
const [RISE, LEAP] = [0.06, 0.16];

/** What a breakthrough from this level adds to the combat power of who dares it. In time he leaves his like behind. */
export const gainFrom = (level: number) =>
  Math.max(
    powerAt(level + 1) - powerAt(level),
    Math.round(powerAt(level) * (level % LEVELS_OF_A_REALM ? RISE : LEAP)),
  );

/** The stones that a breakthrough to this level brings: the higher the realm, the dearer is what one needs there. */
export const stonesAt = (level: number) => 100 + level * 10 * Math.ceil(level / LEVELS_OF_A_REALM);

/** How far the player's role has come; 1 in a test that starts without the module of roles. */
export const levelOf = (player: Player) =>
  Number(player.stateOf<{ l: number } | undefined>('avatar')?.l ?? 1);

/** How far, of so many steps, he has come in a way to grow that he has kept up with his realm. */
export const keptUp = (player: Player, steps: number) =>
  Math.ceil((0.8 * steps * levelOf(player)) / TOP_LEVEL);

/** Whether he begins just now. He is led by the quest, so little else waits to be claimed. */
export const isNewcomer = (player: Player) => levelOf(player) === 1;

/**
 * The level of who guards each step of a ladder to the top, counted from 1. They rise as evenly as whole levels allow, so
 * that a breakthrough or two lead from one to the next.
 */
export const guardianLevels = (first: number, steps: number) => (step: number) =>
  Math.round(first + ((TOP_LEVEL - first) * (step - 1)) / (steps - 1));

/** Whether he is a match for who has come so far: by his own level, or by the combat power of those who have that one. */
export const isMatchFor = (player: Player, level: number) => {
  const { s: power = 0 } = player.stateOf<{ s?: number } | undefined>('avatar') ?? {};
  return level <= levelOf(player) || powerAt(level) <= power;
};

/** Whether he wins against who has come so far: not who stands a whole realm above his like. */
export const canBeatLevel = (player: Player, level: number) =>
  isMatchFor(player, level - LEVELS_OF_A_REALM + 1);

/** The same against somebody of the sandbox's people. */
export const canBeat = (player: Player, npc: unknown) => {
  const { npc_base: people, npc_monster: monsters } = player.tables;
  const { level = 1 } = people?.[Number(npc)] ?? monsters?.[Number(npc)] ?? {};
  return canBeatLevel(player, Number(level));
};
