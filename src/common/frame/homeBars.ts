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
