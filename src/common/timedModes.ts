/**
 * A contest or map that the server opens for a while. The home screen shows its entry while it is about to open or
 * runs, and leads a player who is in the middle of it back there.
 */
export interface TimedMode {
  /** The picture of its entry. */
  picture: string;
  /** The seconds until it opens, and those until it closes; 0 where nothing counts down. */
  opensIn(): number;
  closesIn(): number;
  /** Whether this player may see the entry, and whether it is early enough to announce it. */
  isOffered?(): boolean;
  /** Whether its entry looks like that of a mode that runs, where that isn't a matter of `closesIn`. */
  looksOpen?(): boolean;
  enter(): void;
  /** Whether the player is in the middle of it, so that his way out into the world leads back there. */
  awaitsReturn?(): boolean;
}

/**
 * All of them by their id in `ActivityIds`; each module enters its own.
 * @filledBy Warfare, Crusade, Climb, Immmatch, Wjbz, Xianmo, GrandHunt, Battlefield
 */
export const timedModes = new Map<number, TimedMode>();
