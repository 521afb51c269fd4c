import type { Box } from '../../engine/ui/Box';

/** Up to three items whose amounts the head bar shows; an empty place hides its counter. */
export type HeadIds = readonly (number | string | undefined)[];

/** What frames ask of the bar above all screens. */
export interface HeadBar {
  addHomeHeadIds(ids: HeadIds): void;
  removeHomeHeadIds(ids: HeadIds): void;
}

/** What frames ask of the menu below all screens. */
export interface BottomBar {
  addHomeBottomIds(viewId: number): void;
  removeHomeBottomIds(viewId: number): void;
}

/**
 * Whom the menu asks before a tap leads elsewhere. A battle map that is running takes the player back or asks him, and
 * answers false.
 */
export const leaveGuards = new Set<() => boolean>();

/** The two newest messages of a chat channel, as the home screen and the menu show them. */
export interface ChatStrip extends Box {
  /** What is left out stays as it was: a channel of `ChannelType`, whether to take the tower's list, the screen it shows over. */
  update(channel?: number, ofTower?: boolean, viewId?: number, openedChannel?: number): void;
}

/** The chat module says how a strip is made. */
export const chatStrips = { make: (): ChatStrip | undefined => undefined };
