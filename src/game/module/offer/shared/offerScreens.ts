import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { type PanelHabits, type PanelScreen, panelPage, panelPopup } from '@/common/pages/panelScreens';
import { registerComponents } from '@/engine/ui/registry';
import { Countdown } from '@/framework/module/Countdown';
import { OfferButton } from './OfferButton';
import type { OfferTime } from './OfferHead';
import { OfferHead } from './OfferHead';
import type { OfferContent } from './OfferPanel';
import { OfferPanel } from './OfferPanel';

registerComponents('offer', { OfferButton, OfferHead });

export type OfferScreen = PanelScreen<OfferPanel>;

/** Says what a screen shows of its event now; where there is nothing left to show, the screen closes. */
type Fill<Event> = (event: Event, screen: OfferScreen) => OfferContent | undefined;
type Habits<Event> = PanelHabits<Event, OfferPanel>;

/** Makes the page of an offer for a hub. */
export function offerPage<Event extends ActivityBaseModel>(fill: Fill<Event>, habits?: Habits<Event>) {
  return panelPage<Event, OfferContent, OfferPanel>(
    () => new OfferPanel(),
    (event, _, screen) => fill(event, screen),
    habits,
  );
}

/** Makes the same in a window of its own. */
export function offerPopup<Event extends ActivityBaseModel>(fill: Fill<Event>, habits?: Habits<Event>) {
  return panelPopup<Event, OfferContent, OfferPanel>(
    () => new OfferPanel(),
    (event, _, screen) => fill(event, screen),
    habits,
  );
}

/** The time that an event has left. */
export function timeOf({ actData }: Pick<ActivityBaseModel, 'actData'>): Countdown {
  return actData?.time ?? new Countdown();
}

/** That time in the words that most pages have for it. */
export function usualTime(event: Pick<ActivityBaseModel, 'actData'>): OfferTime {
  return { left: timeOf(event), textId: 1045, endText: 10231 };
}
