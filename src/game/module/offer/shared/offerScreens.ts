import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import {
  type ContentOf,
  type PanelHabits,
  type PanelScreen,
  panelPage,
  panelPopup,
} from '@/common/pages/panelScreens';
import { registerComponents } from '@/engine/ui/registry';
import type { Countdown } from '@/framework/module/Countdown';
import { OfferButton } from './OfferButton';
import type { OfferTime } from './OfferHead';
import { OfferHead } from './OfferHead';
import type { OfferContent } from './OfferPanel';
import { OfferPanel } from './OfferPanel';

registerComponents('offer', { OfferButton, OfferHead });

export type OfferScreen = PanelScreen<OfferPanel>;

type Fill<Event> = ContentOf<Event, OfferContent, OfferPanel>;
type Habits<Event> = PanelHabits<Event, OfferPanel>;

/** Makes the page of an offer for a hub. */
export function offerPage<Event extends ActivityBaseModel>(fill: Fill<Event>, habits?: Habits<Event>) {
  return panelPage<Event, OfferContent, OfferPanel>(() => new OfferPanel(), fill, habits);
}

/** Makes the same in a window of its own. */
export function offerPopup<Event extends ActivityBaseModel>(fill: Fill<Event>, habits?: Habits<Event>) {
  return panelPopup<Event, OfferContent, OfferPanel>(() => new OfferPanel(), fill, habits);
}

/** The time that an event has left. */
export function timeOf({ actData }: Pick<ActivityBaseModel, 'actData'>): Countdown {
  return actData!.time;
}

/** That time in the words that most pages have for it. */
export function usualTime(event: Pick<ActivityBaseModel, 'actData'>): OfferTime {
  return { left: timeOf(event), textId: 1045, endText: 10231 };
}
