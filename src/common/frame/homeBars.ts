/** Up to three items whose amounts the head bar shows; an empty place hides its counter. */
export type HeadIds = readonly (number | string | undefined)[];

/** What frames ask of the bar above all screens. */
export interface HeadBar {
  /** Those that the same frame has asked for before go; what others have asked for since then stays. */
  addHomeHeadIds(ids: HeadIds, former?: HeadIds): void;
  removeHomeHeadIds(ids: HeadIds): void;
  updateView(): void;
}

/** What frames ask of the menu below all screens. */
export interface BottomBar {
  /**
   * The frame's former mark goes, or comes to the top if it is the same. False when another frame has marked the screen
   * already; then that one takes the mark away.
   */
  addHomeBottomIds(viewId: number, former?: number): boolean;
  removeHomeBottomIds(viewId: number): void;
  preventClick(isHeldBack: boolean): void;
}

/**
 * Whom the menu asks before a tap leads elsewhere. A battle map that is running takes the player back or asks him, and
 * answers false.
 * @filledBy Battlefield, Xianmo
 */
export const leaveGuards = new Set<() => boolean>();

/**
 * The screens that need the whole height: there is no menu while one of them is on top.
 * @filledBy Avatar, Cultivation, Fishing
 */
export const screensWithoutMenu = new Set<number>();
