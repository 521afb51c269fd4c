import type { ViewClass } from '../../framework/module/ViewRegistry';

/** The screen of an event: a page for hubs, or a screen of its own. */
export interface ActivityView {
  viewId: number;
  view: ViewClass;
  /** Whether it shows only inside of hubs. */
  isPage: boolean;
}

/** Where an event is at home. */
export interface ActivityPlace {
  /** The module whose model serves it. */
  controllerId: number;
  view?: ActivityView | undefined;
}

/** The places of all events by their ids. `activity` enters its own; other modules enter what hubs list of them. */
export const activities = new Map<number, ActivityPlace>();
