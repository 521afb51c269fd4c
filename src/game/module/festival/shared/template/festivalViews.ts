import { ActivityIds } from '@/common/activity/ActivityIds';
import { totalsOf } from '@/common/pages/DuanWuTotalView';
import { drawPage, goalsPage, goalsPopup, oddsPopup, packsPage, shopPage } from '@/common/pages/pages';
import type { FestivalEvent } from './FestivalRecord';
import { festivalDraw, festivalOdds } from './festivalDraw';
import { festivalPacks, festivalShop } from './festivalOffers';
import { festivalTasks } from './festivalTasks';

// The screens of all festivals, under whichever view ids each has them.

/** It may stay open after the end, when nobody is to get tickets for it any more. */
export const FestivalDrawView = drawPage((event: FestivalEvent) => festivalDraw(event, { event }));
/** Behind the id of its tab it may be opened with the place of an inner one. */
export const DuanWuDiscView = goalsPage((event: FestivalEvent, { args: [, innerTab] }) => ({
  ...(event.look.shows?.tasks ?? festivalTasks)(event),
  firstTab: typeof innerTab === 'number' ? innerTab : 0,
}));
export const DuanWuGiftview = packsPage((event: FestivalEvent) =>
  (event.look.shows?.packs ?? festivalPacks)(event),
);
export const DuanWuShopView = shopPage((event: FestivalEvent) =>
  (event.look.shows?.shop ?? festivalShop)(event),
);
export const FestivalTotalView = goalsPopup(totalsOf);
export const FestivalOddsView = oddsPopup(festivalOdds);

/** The odds of the festival whose id it is given, else those of the dragon boat. */
export class DuanWuRewardView extends FestivalOddsView {
  override open(activityId: number = ActivityIds.DuanWu): void {
    super.open(activityId);
  }
}
