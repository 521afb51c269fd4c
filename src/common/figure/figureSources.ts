import type { Look } from './look';

/** What figures and portraits show of game modules, which fill it in. */
export const figureSources = {
  /** The player's role; nothing before it is loaded. */
  role: (): Look | undefined => undefined,
  /** What the fashion module knows of the player's dress, for what the role's record leaves out. @filledBy Fashion */
  worn: (): Pick<Look, 'cw' | 'mw' | 'vw' | 'tw' | 'hi'> => ({}),
  /** The figure of the sword that the player flies on, or of the one in a battle array. @filledBy Sword */
  sword: (_lineup?: number): number | undefined => undefined,
  /** The figure of the boss of an NPC group. */
  bossModel: (_group: number | string): number | string | undefined => undefined,
  /** Whether players follow a path already, and which one the player does: 1 to 3. @filledBy Turnjob */
  hasPaths: (): boolean => false,
  /** @filledBy Turnjob */
  job: (): number => 0,
  /** What a position in a guild is called, and its badge. @filledBy Legion */
  guildPosition: (_position: number): { name: string; icon: string } => ({ name: '', icon: '' }),
};
