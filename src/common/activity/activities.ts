import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import type { ViewClass, ViewClasses } from '@/framework/module/ViewRegistry';

/** A screen of an event. */
export interface ActivityView {
  viewId: number;
  view: ViewClass;
}

/** Where an event is at home. */
interface ActivityPlace {
  /** The module whose model serves it. */
  controllerId: number;
  view?: ActivityView | undefined;
  /** The screen stands alone; else hubs show it inside themselves. */
  isOwnScreen?: boolean;
}

/** The places of all events by their ids. `activity` enters its own; other modules enter what hubs list of them. */
export const activities = new Map<number, ActivityPlace>();

/** The first of some screens by their names in `ViewConst`. */
export function firstView(views: ViewClasses = {}): ActivityView | undefined {
  const [first] = Object.entries(views);
  return first && { viewId: ViewConst[first[0] as ViewName], view: first[1] };
}
