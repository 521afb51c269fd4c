import { skinned } from '@/engine/ui/Component';
import type { ActivityBaseModel } from '../activity/ActivityBaseModel';
import { ActivityPage } from '../activity/ActivityPage';
import { type CommShopData, CommShopItem } from '../cell/CommShopItem';
import { CommGiftItem, type CommGiftItemData } from '../label/CommGiftItem';
import { CommTaskItem, type CommTaskItemData } from '../label/CommTaskItem';
import { type DrawContent, DrawPanel } from '../lottery/DrawPanel';
import { type OddsContent, showOdds } from '../popup/reward/showOdds';
import { type PrizeContent, PrizePanel } from './PrizePanel';
import { type ContentOf, panelPage, panelPopup } from './panelScreens';
import { listOf, type RowsContent } from './RowsPanel';
import { type SignInContent, SignInPanel } from './SignInPanel';

// Each of these makes the class of a screen from a function that says what it shows of its event; see docs/event.md.

export type GoalsContent = RowsContent<CommTaskItemData>;
export type PacksContent = RowsContent<CommGiftItemData>;
export type ShopContent = RowsContent<CommShopData>;

/** Goals and tasks, from `goalRow` and `taskRow`. */
export function goalsPage<Event extends ActivityBaseModel>(content: ContentOf<Event, GoalsContent>) {
  return panelPage<Event, GoalsContent>(listOf(CommTaskItem), content);
}

/** The same in a popup: the running totals of a draw, the stages of a game. */
export function goalsPopup<Event extends ActivityBaseModel>(content: ContentOf<Event, GoalsContent>) {
  return panelPopup<Event, GoalsContent>(listOf(CommTaskItem), content);
}

/** Packs, from `packRow`. */
export function packsPage<Event extends ActivityBaseModel>(content: ContentOf<Event, PacksContent>) {
  return panelPage<Event, PacksContent>(listOf(CommGiftItem), content);
}

export function packsPopup<Event extends ActivityBaseModel>(content: ContentOf<Event, PacksContent>) {
  return panelPopup<Event, PacksContent>(listOf(CommGiftItem), content);
}

/** A shop, from `shopRow`. It follows what the player holds. */
export function shopPage<Event extends ActivityBaseModel>(content: ContentOf<Event, ShopContent>) {
  return panelPage<Event, ShopContent>(listOf(CommShopItem), content);
}

export function shopPopup<Event extends ActivityBaseModel>(content: ContentOf<Event, ShopContent>) {
  return panelPopup<Event, ShopContent>(listOf(CommShopItem), content);
}

/** The days of a sign-in. */
export function signInPage<Event extends ActivityBaseModel>(content: ContentOf<Event, SignInContent>) {
  return panelPage<Event, SignInContent>(() => new SignInPanel(), content);
}

/** A draw around a hero picture. One with an effect of its own extends `DrawPanel`. */
export function drawPage<Event extends ActivityBaseModel>(
  content: ContentOf<Event, DrawContent>,
  Panel: new () => DrawPanel = DrawPanel,
) {
  return panelPage<Event, DrawContent>(() => new Panel(), content);
}

/** The choice of the prize that a draw is for. */
export function prizePopup<Event extends ActivityBaseModel>(content: ContentOf<Event, PrizeContent>) {
  return panelPopup<Event, PrizeContent>(() => new PrizePanel(), content);
}

/** The odds of a draw, under a view id of the event's own; without one, open `CommRewardDetailView`. */
export function oddsPopup<Event extends ActivityBaseModel>(content: (event: Event) => OddsContent) {
  return class OddsPopup extends skinned(ActivityPage<Event>, 'WomanActRewardSkin') {
    override open(activityId?: number): void {
      super.open(activityId);
      showOdds(this, content(this.event));
    }
  };
}
