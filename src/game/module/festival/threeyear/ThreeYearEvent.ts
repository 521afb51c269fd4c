/*
 * Works out from the event's state how many free games are left and whether the game deserves a
 * red dot.
 */
import type { JubileeEvent } from '@/game/module/festival/shared/jubilee/jubilee';
import { ThreeYearConfig } from './ThreeYearConfig';

/** `gn` counts the games that were started. */
export type ThreeYearEvent = JubileeEvent<{ gn: number }>;

/**
 * Never below 0: 3 free games and 5 started give 0.
 */
export function freeGames({ state }: ThreeYearEvent): number {
  return Math.max(0, ThreeYearConfig.gameCount - state.gn);
}

export function isGameRed(event: ThreeYearEvent): boolean {
  return !event.isDark && freeGames(event) > 0;
}
